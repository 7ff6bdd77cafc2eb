/** The answer, or undefined when it takes longer than that many milliseconds. Its work goes on. */
export const within = <T>(time: number, answer: Promise<T>): Promise<T | undefined> =>
  Promise.race([answer, new Promise<undefined>((resolve) => setTimeout(resolve, time))]);

/** Waits until the customer's own doings need nothing. */
export const idle = () => new Promise<unknown>((resolve) => requestIdleCallback(resolve));

/** Lets some milliseconds pass. */
export const wait = (time: number) => new Promise<void>((resolve) => setTimeout(resolve, time));
