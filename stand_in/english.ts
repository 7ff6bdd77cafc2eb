import { readdirSync, readFileSync } from 'node:fs';
import type { MiddlewareHandler } from 'hono';

const folder = new URL('./english/', import.meta.url);

/** What the servers say in Vietnamese, by the same in English. "{}" stands for whatever is filled in. */
const sentences = new Map<string, string>();
const patterns: [RegExp, string][] = [];

for (const file of readdirSync(folder)) {
  const table: Record<string, string> = JSON.parse(readFileSync(new URL(file, folder), 'utf8'));
  for (const [vietnamese, english] of Object.entries(table)) {
    sentences.set(vietnamese, english);
    if (!vietnamese.includes('{}')) continue;
    const parts = vietnamese.split('{}').map((part) => part.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'));
    patterns.push([new RegExp(`^${parts.join('(.+?)')}$`, 's'), english]);
  }
}

export function inEnglish(text: string): string {
  const whole = sentences.get(text);
  if (whole !== undefined) return whole;
  for (const [pattern, english] of patterns) {
    const values = pattern.exec(text)?.slice(1).map(inEnglish);
    if (values) return english.replaceAll('{}', () => values.shift() ?? '');
  }
  return text;
}

function translated(value: unknown): unknown {
  if (typeof value === 'string') return inEnglish(value);
  if (Array.isArray(value)) return value.map(translated);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([key, entry]) => [key, translated(entry)]));
}

/** The content is written in Vietnamese; who asks in English is answered in English. */
export const language: MiddlewareHandler = async (c, next) => {
  await next();
  const isJson = c.res.headers.get('Content-Type')?.includes('json');
  if (!isJson || c.req.header('Locale') !== 'en') return;
  const { status } = c.res;
  const body = translated(await c.res.json());
  c.res = undefined;
  c.res = Response.json(body, { status });
};
