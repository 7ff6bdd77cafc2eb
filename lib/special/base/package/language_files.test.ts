import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';

const texts = (module: string, language: string): Record<string, string> =>
  JSON.parse(readFileSync(new URL(`../../${module}/asset/language/${language}.json`, import.meta.url), 'utf8'));

/** How many words each text waits for, in its forms for one and for many alike. */
const placeholders = (table: Record<string, string>) =>
  Object.fromEntries(
    Object.entries(table).map(([key, text]) => {
      const counts = new Set(text.split('|').map((form) => form.split('{}').length - 1));
      return [key, [...counts].join(' or ')];
    }),
  );

test.each(['base', 'reward', 'blog', 'location', 'announcement', 'product', 'spa', 'topup'])(
  '%s says the same things in Vietnamese and English',
  (module) => {
    const vi = texts(module, 'vi');
    const en = texts(module, 'en');
    expect(placeholders(en)).toEqual(placeholders(vi));
    expect([...Object.entries(vi), ...Object.entries(en)].filter(([, text]) => !text.trim())).toEqual([]);
  },
);
