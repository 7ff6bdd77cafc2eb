/** Runs the action while no other window of the browser runs one of that name. Phones have a single window. */
export const aloneAmongWindows = <T>(name: string, action: () => Promise<T>): Promise<T> =>
  navigator.locks ? (navigator.locks.request(name, action) as Promise<T>) : action();
