import { log } from './base/logger.ts';

/** An event between screens: its class is the type, its name picks the handler. */
export class BusData<T = unknown> {
  readonly name: string;
  readonly data: T;

  constructor(name: string, data?: T) {
    this.name = name;
    this.data = data as T;
  }
}

export type EventType<T extends BusData> = new (name: string, data?: never) => T;
export type Handlers<T extends BusData> = Record<string, (event: T) => unknown>;

interface BusKey {
  key: string;
  deliver(event: BusData): void;
}

/** The events of one feature package. Handlers run after `fire` has returned. */
export class Bus {
  readonly keysByType: Map<EventType<BusData>, BusKey[]>;

  constructor(types: readonly EventType<BusData>[]) {
    this.keysByType = new Map(types.map((type) => [type, []]));
  }

  listen<T extends BusData>(type: EventType<T>, handlers: Handlers<T>, key = '') {
    this.#keys(type)?.push({ key, deliver: (event) => handlers[event.name]?.(event as T) });
  }

  fire(event: BusData) {
    const type = event.constructor as EventType<BusData>;
    for (const entry of this.#keys(type) ?? []) {
      log.info(() => `fire: ${entry.key}`);
      queueMicrotask(() => {
        if (this.keysByType.get(type)?.includes(entry)) entry.deliver(event);
      });
    }
  }

  /** Takes away the subscriptions under the key, or all of the type when none is given. */
  destroy(type: EventType<BusData>, key?: string) {
    const keys = this.#keys(type);
    if (keys) this.keysByType.set(type, key === undefined ? [] : keys.filter((entry) => entry.key !== key));
  }

  #keys(type: EventType<BusData>) {
    const keys = this.keysByType.get(type);
    if (keys) log.info(type.name);
    else log.warning(`Not found: ${type.name}`);
    return keys;
  }
}
