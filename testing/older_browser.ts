import { parseAst } from 'vite';

/** What iOS 15 or the oldest supported web view of Android lacks, as far as the app or its packages may ask for it. */
const lacking = {
  'Array.prototype': ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced', 'with'],
  'Object.getPrototypeOf(Uint8Array.prototype)': ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'with'],
  'String.prototype': ['at', 'isWellFormed', 'toWellFormed'],
  Array: ['fromAsync'],
  Object: ['hasOwn', 'groupBy'],
  Map: ['groupBy'],
  Promise: ['withResolvers', 'try'],
  URL: ['parse', 'canParse'],
  AbortSignal: ['timeout', 'any', 'abort'],
  'AbortSignal.prototype': ['throwIfAborted'],
  'Crypto.prototype': ['randomUUID'],
  'Navigator.prototype': ['locks'],
  'HTMLElement.prototype': ['inert', 'showPopover'],
  'Element.prototype': ['checkVisibility'],
  'Set.prototype': ['union', 'intersection', 'difference', 'isSubsetOf', 'isSupersetOf'],
  'Iterator.prototype': ['map', 'filter', 'toArray', 'some', 'every', 'find', 'forEach', 'reduce', 'take', 'drop'],
  globalThis: ['structuredClone', 'reportError', 'OffscreenCanvas', 'BroadcastChannel', 'scheduler', 'Iterator'],
};

/** To run before a page's own scripts. */
export const growOld = Object.entries(lacking)
  .flatMap(([owner, names]) => names.map((name) => `delete ${owner}.${name};`))
  .join('\n');

interface Node {
  type: string;
  start: number;
  regex?: { pattern: string; flags: string };
  value?: unknown;
  operator?: string;
  left?: Node;
}

function fault({ type, regex, value, operator, left }: Node) {
  const pattern = regex?.pattern ?? (typeof value === 'string' ? value : '');
  if (type === 'Literal' && /\(\?<[=!]/.test(pattern)) return 'look-behind';
  if (regex && /v/.test(regex.flags)) return 'the flag v';
  if (type === 'StaticBlock') return 'a static block';
  if (operator === 'in' && left?.type === 'PrivateIdentifier') return 'a test for a private name';
  return undefined;
}

/** The places of a script that keep an older phone from reading it; one is enough for a blank screen. */
export function unreadable(script: string) {
  const found: string[] = [];
  const visit = (node: unknown) => {
    if (node === null || typeof node !== 'object') return;
    const what = 'type' in node && fault(node as Node);
    if (what) found.push(`${what}: ${script.slice((node as Node).start).slice(0, 60)}`);
    for (const part of Object.values(node)) visit(part);
  };
  visit(parseAst(script));
  return found;
}

/** Rules that an older phone drops, though the look of a page hangs on them. */
export const unknownRules = (css: string) =>
  css.match(/:has\(|color-mix\(|@layer|@container|@scope|[;{](translate|rotate|scale):/g) ?? [];
