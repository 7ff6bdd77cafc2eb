import { log } from './logger.ts';

/** The events of one kind by their names, written as functions of their data: `{ reload(): void; navigate(tab: number): void }`. */
export type Events<E> = { [Name in keyof E]: (data: never) => void };
type AnyOf<E extends Events<E>> = { [Name in keyof E]: [name: Name, ...data: Parameters<E[Name]>] }[keyof E];

/** An event between screens. Each class of them has its own names, and who listens has a function for some of these. */
export class BusData<E extends Events<E>> {
  readonly name: keyof E;
  readonly data: unknown;

  constructor(...[name, data]: AnyOf<E>) {
    this.name = name;
    this.data = data;
  }

  deliver(handlers: Partial<E>) {
    handlers[this.name]?.(this.data as never);
  }
}

type Class = new (...args: never) => unknown;
export type EventType<E extends Events<E>> = new (...event: never) => BusData<E>;

interface BusKey {
  key: string;
  deliver(event: unknown): void;
}

/** The events of one feature package. Handlers run after `fire` has returned. */
export class Bus {
  readonly keysByType: Map<Class, BusKey[]>;

  constructor(types: readonly Class[]) {
    this.keysByType = new Map(types.map((type) => [type, []]));
  }

  listen<E extends Events<E>>(type: EventType<E>, handlers: Partial<E>, key = '') {
    this.#keys(type)?.push({ key, deliver: (event) => (event as BusData<E>).deliver(handlers) });
  }

  fire<E extends Events<E>>(event: BusData<E>) {
    const type = event.constructor as Class;
    for (const entry of this.#keys(type) ?? []) {
      log.info(() => `fire: ${entry.key}`);
      queueMicrotask(() => {
        if (this.keysByType.get(type)?.includes(entry)) entry.deliver(event);
      });
    }
  }

  /** Takes away the subscriptions under the key, or all of the type when none is given. */
  destroy(type: Class, key?: string) {
    const keys = this.#keys(type);
    if (keys) this.keysByType.set(type, key === undefined ? [] : keys.filter((entry) => entry.key !== key));
  }

  #keys(type: Class) {
    const keys = this.keysByType.get(type);
    if (keys) log.info(type.name);
    else log.warning(`Not found: ${type.name}`);
    return keys;
  }
}
