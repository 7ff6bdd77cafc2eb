/**
 * What the oldest supported phones lack (`tools/oldest_phones.json`), as far as the language promises it to the code.
 * Each line goes when no supported phone needs it.
 */
const add = <T extends object>(to: T, missing: Partial<Record<keyof T, unknown>>) => {
  for (const [name, value] of Object.entries(missing))
    if (!(name in to)) Object.defineProperty(to, name, { value, writable: true, configurable: true });
};

type List = ArrayLike<unknown>;
type Test = (value: unknown, index: number, list: List) => unknown;

function at(this: List, index: number) {
  const place = Math.trunc(index) || 0;
  return this[place < 0 ? this.length + place : place];
}

function findLastIndex(this: List, test: Test, self?: unknown) {
  let index = this.length - 1;
  while (index >= 0 && !test.call(self, this[index], index, this)) index--;
  return index;
}

function findLast(this: List, test: Test, self?: unknown) {
  return this[findLastIndex.call(this, test, self)];
}

add(Array.prototype, {
  at,
  findLast,
  findLastIndex,
  toReversed(this: unknown[]) {
    return [...this].reverse();
  },
  toSorted(this: unknown[], compare?: (a: unknown, b: unknown) => number) {
    return [...this].sort(compare);
  },
  toSpliced(this: unknown[], ...change: [number, number, ...unknown[]]) {
    const changed = [...this];
    changed.splice(...change);
    return changed;
  },
  with(this: unknown[], index: number, value: unknown) {
    const changed = [...this];
    changed[index < 0 ? this.length + index : index] = value;
    return changed;
  },
});
add(Object.getPrototypeOf(Uint8Array.prototype), { at, findLast, findLastIndex });
add(String.prototype, { at });

function groups<K>(items: Iterable<unknown>, keyOf: (item: unknown, index: number) => K) {
  const found = new Map<K, unknown[]>();
  let index = 0;
  for (const item of items) {
    const key = keyOf(item, index++);
    found.set(key, [...(found.get(key) ?? []), item]);
  }
  return found;
}

add(Map, { groupBy: groups });
add(Object, {
  hasOwn: (record: object, name: PropertyKey) => Object.getOwnPropertyDescriptor(record, name) !== undefined,
  groupBy: (items: Iterable<unknown>, keyOf: (item: unknown, index: number) => PropertyKey) =>
    Object.assign(Object.create(null), Object.fromEntries(groups(items, keyOf))),
});

add(Promise, {
  withResolvers() {
    let settle: object = {};
    const promise = new Promise((resolve, reject) => {
      settle = { resolve, reject };
    });
    return { promise, ...settle };
  },
});

const parse = (url: string, base?: string) => {
  try {
    return new URL(url, base);
  } catch {
    return null;
  }
};

add(URL, { parse, canParse: (url: string, base?: string) => parse(url, base) !== null });

add(AbortSignal, {
  timeout(milliseconds: number) {
    const controller = new AbortController();
    setTimeout(() => controller.abort(new DOMException('Too late', 'TimeoutError')), milliseconds);
    return controller.signal;
  },
  any(signals: Iterable<AbortSignal>) {
    const controller = new AbortController();
    for (const signal of signals) {
      if (signal.aborted) controller.abort(signal.reason);
      signal.addEventListener('abort', () => controller.abort(signal.reason), { once: true });
    }
    return controller.signal;
  },
});

add(globalThis, { requestIdleCallback: (run: () => unknown) => setTimeout(run, 200) });

add(crypto, {
  randomUUID() {
    const bytes = crypto.getRandomValues(new Uint8Array(16));
    bytes[6] = (bytes[6]! & 0x0f) | 0x40;
    bytes[8] = (bytes[8]! & 0x3f) | 0x80;
    const text = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
    return text.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
  },
});

add(globalThis, {
  reportError: (error: unknown) =>
    dispatchEvent(new ErrorEvent('error', { error, message: String(error), cancelable: true })),
  structuredClone: copyOf,
});

/** Of plain records, lists, dates, maps and sets; files and the like are never changed, so they stay themselves. */
function copyOf(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(copyOf);
  if (value instanceof Date) return new Date(value);
  if (value instanceof Map) return new Map([...value].map(([key, held]) => [copyOf(key), copyOf(held)]));
  if (value instanceof Set) return new Set([...value].map(copyOf));
  if (Object.prototype.toString.call(value) !== '[object Object]') return value;
  return Object.fromEntries(Object.entries(value as object).map(([key, held]) => [key, copyOf(held)]));
}

/** Covered pages and hidden tabs are out of reach of touch, keyboard and screen readers. */
function fillInert() {
  const style = document.createElement('style');
  style.textContent = '[inert], [inert] * { pointer-events: none !important }';
  document.head.append(style);
  const mark = 'data-inert';
  const follow = () => {
    for (const hidden of document.querySelectorAll(`[inert]:not([aria-hidden], [${mark}])`)) {
      hidden.setAttribute(mark, '');
      hidden.setAttribute('aria-hidden', 'true');
    }
    for (const shown of document.querySelectorAll(`[${mark}]:not([inert])`)) {
      shown.removeAttribute(mark);
      shown.removeAttribute('aria-hidden');
    }
  };
  new MutationObserver(follow).observe(document, { subtree: true, childList: true, attributeFilter: ['inert'] });
  addEventListener('focusin', ({ target }) => {
    if (target instanceof HTMLElement && target.closest('[inert]')) target.blur();
  });
}

if (globalThis.HTMLElement && !('inert' in HTMLElement.prototype)) fillInert();
