/** What web views of phones a few years old lack. Each line goes when no supported phone needs it. */
const add = <T extends object>(to: T, missing: Partial<Record<keyof T, unknown>>) => {
  for (const [name, value] of Object.entries(missing))
    if (!(name in to)) Object.defineProperty(to, name, { value, writable: true, configurable: true });
};

const parse = (url: string, base?: string) => {
  try {
    return new URL(url, base);
  } catch {
    return null;
  }
};

add(URL, { parse, canParse: (url: string, base?: string) => parse(url, base) !== null });

add(Promise, {
  withResolvers() {
    let settle: object = {};
    const promise = new Promise((resolve, reject) => {
      settle = { resolve, reject };
    });
    return { promise, ...settle };
  },
});

add(AbortSignal, {
  timeout(milliseconds: number) {
    const controller = new AbortController();
    setTimeout(() => controller.abort(new DOMException('Too late', 'TimeoutError')), milliseconds);
    return controller.signal;
  },
});

add(Array.prototype, {
  toReversed(this: unknown[]) {
    return [...this].reverse();
  },
  with(this: unknown[], index: number, value: unknown) {
    return Object.assign([...this], { [index]: value });
  },
});
