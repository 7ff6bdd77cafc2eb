import { isMap } from './base/data_mix.ts';

export type Scope<T> = T & {
  /** Takes the feature's part of the brand's record: missing means all defaults, anything but an object changes nothing. */
  set(part: unknown): void;
  /** Takes the defaults anew, which an edition settles after its code has loaded. */
  renew(): void;
};

/** A feature's flags as one object for the whole run; each record of the brand replaces all of its values. */
export function loyaltyScope<T extends object>(Flags: new (json?: unknown) => T): Scope<T> {
  const scope = new Flags() as Scope<T>;
  let held: unknown;
  scope.renew = () => Object.assign(scope, new Flags(held));
  scope.set = (part) => {
    if (part !== undefined && !isMap(part)) return;
    held = part;
    scope.renew();
  };
  return scope;
}
