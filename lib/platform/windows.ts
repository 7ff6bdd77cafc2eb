/** Runs the action unless another window of the browser runs one of that name; then gives "taken" at once. */
export const unlessTaken = <T>(name: string, action: () => Promise<T>): Promise<T | 'taken'> =>
  navigator.locks
    ? navigator.locks.request(name, { ifAvailable: true }, async (lock) => (lock ? action() : 'taken'))
    : action();

/** Runs the action while no other window of the browser runs one of that name. Phones have a single window. */
export const aloneAmongWindows = <T>(name: string, action: () => Promise<T>): Promise<T> =>
  navigator.locks ? (navigator.locks.request(name, action) as Promise<T>) : action();
