import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';

const texts = (module: string, language: string): Record<string, string> =>
  JSON.parse(readFileSync(new URL(`../../${module}/asset/language/${language}.json`, import.meta.url), 'utf8'));

const placeholders = (table: Record<string, string>) =>
  Object.fromEntries(Object.entries(table).map(([key, text]) => [key, text.split('{}').length - 1]));

test.each(['base', 'reward', 'blog', 'location', 'announcement', 'product', 'spa', 'topup'])(
  '%s says the same things in Vietnamese and English',
  (module) => {
    const vi = texts(module, 'vi');
    const en = texts(module, 'en');
    expect(placeholders(en)).toEqual(placeholders(vi));
    expect([...Object.entries(vi), ...Object.entries(en)].filter(([, text]) => !text.trim())).toEqual([]);
  },
);
