import { readdirSync, readFileSync } from 'node:fs';
import type { Context, MiddlewareHandler } from 'hono';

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

function byPattern(text: string) {
  for (const [pattern, english] of patterns) {
    const values = pattern.exec(text)?.slice(1).map(inEnglish);
    if (values) return english.replaceAll('{}', () => values.shift() ?? '');
  }
  return text;
}

/** What parts a text into sentences; links and bold words stay inside theirs. */
const blocks = /(<\/?(?:p|h\d|ul|ol|li|table|tr|t[hd]|blockquote|fig\w+|br|img|iframe|video)\b[^>]*>|\n)/;

const pageInEnglish = (page: string) =>
  page
    .split(blocks)
    .map((part) =>
      blocks.test(part)
        ? part.replace(/(?<=alt=")[^"]+/, inEnglish)
        : part.replace(/\S.*\S/s, (sentence) => inEnglish(sentence)),
    )
    .join('');

/** Long lists come again and again; each of their texts is looked up once. */
const known = new Map<string, string>();

export function inEnglish(text: string): string {
  let english = known.get(text) ?? sentences.get(text);
  if (english === undefined) english = blocks.test(text) ? pageInEnglish(text) : byPattern(text);
  known.set(text, english);
  return english;
}

function translated(value: unknown): unknown {
  if (typeof value === 'string') return inEnglish(value);
  if (Array.isArray(value)) return value.map(translated);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([key, entry]) => [key, translated(entry)]));
}

/** How a page speaks to whoever opens it, in the app or in a browser. */
export function speaker({ req }: Context) {
  const asked = req.query('lang') ?? req.header('Locale') ?? req.header('Accept-Language') ?? '';
  return asked.startsWith('en') ? { lang: 'en', say: inEnglish } : { lang: 'vi', say: (text: string) => text };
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
