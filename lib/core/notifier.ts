type Listener = () => void;

/** A value that tells its listeners when it changes. */
export class BaseNotifier<T> {
  #value: T;
  readonly #listeners = new Set<Listener>();

  constructor(value: T) {
    this.#value = value;
  }

  get value() {
    return this.#value;
  }

  set value(next: T) {
    if (Object.is(next, this.#value)) return;
    this.#value = next;
    for (const listener of [...this.#listeners]) listener();
  }

  listen = (listener: Listener) => {
    this.#listeners.add(listener);
    return () => {
      this.#listeners.delete(listener);
    };
  };
}

export class BaseListNotifier<T> extends BaseNotifier<readonly T[]> {
  /** Replaces one element and tells the listeners. */
  setItem(index: number, item: T) {
    this.value = this.value.with(index, item);
    return item;
  }
}

/** True while anything that began hasn't ended. */
export class BusyNotifier extends BaseNotifier<boolean> {
  #runs = 0;

  constructor() {
    super(false);
  }

  begin() {
    this.value = ++this.#runs > 0;
  }

  end() {
    this.#runs = Math.max(0, this.#runs - 1);
    this.value = this.#runs > 0;
  }
}
