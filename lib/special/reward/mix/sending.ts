import type { Answer } from '#core/http.ts';
import { isUnclear } from './outcome.ts';

/**
 * Sends what must arrive only once. When an answer is lost, the server is asked what it has: at once, and if it doesn't
 * tell, before the next try.
 */
export class Sending<T> {
  /** Null when nothing has arrived, undefined when the server doesn't tell. */
  readonly #find: () => Promise<T | null | undefined>;
  #lost: Answer<unknown> | undefined;

  constructor(find: () => Promise<T | null | undefined>) {
    this.#find = find;
  }

  /** Nobody knows yet whether it has arrived. */
  get isUnsettled() {
    return this.#lost !== undefined;
  }

  /** Gives the answer, or what has arrived in spite of a lost one. */
  async send<A>(post: () => Promise<Answer<A>>): Promise<{ answer?: Answer<A>; found?: T }> {
    const earlier = this.#lost as Answer<A> | undefined;
    const answer = earlier ?? (await post());
    if (answer.body || !isUnclear(answer)) return { answer };
    const found = await this.#find();
    this.#lost = found === undefined ? answer : undefined;
    if (earlier && found === null) return this.send(post);
    return found ? { found } : { answer };
  }
}
