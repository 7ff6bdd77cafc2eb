import { LoadMoreProvider } from '#core/base/load_more_provider.ts';
import type { Answer } from '#core/http.ts';
import { type SpaData, SpaPKG } from '../spa_package.ts';
import type { SpaItemType } from './held_lists.ts';

export interface CountedList<T> {
  /** Missing where the server doesn't count. */
  total: number | undefined;
  data: readonly T[];
}

/** One of two lists of the customer's, which tells the title of its tab how much is in it. */
export abstract class SpaListProvider<T> extends LoadMoreProvider<T, { type: SpaItemType }> {
  override readonly forCustomers = true;
  #total: number | undefined;

  protected abstract ask(page: number): Promise<Answer<CountedList<T>>>;
  protected abstract readonly Count: typeof SpaData;

  override onInit() {
    this.view.route?.observers.add(this);
  }

  override dispose() {
    super.dispose();
    this.view.route?.observers.delete(this);
  }

  /** The spa has gone on while the phone lay in a pocket. Who needs a code at the counter doesn't wait for the answer. */
  override resume() {
    super.resume();
    if (this.view.route?.isTop) void this.didPopNext();
  }

  /** So it has while a row stood open. */
  override didPopNext() {
    return this.onFetch({ hideLoading: true });
  }

  override async onFetchByAPI(page: number) {
    const { body } = await this.ask(page);
    if (body) this.#total = body.total;
    return body?.data;
  }

  override onListChanged(items: readonly T[]) {
    SpaPKG.bus.fire(new this.Count(`count${this.view.props.type}`, this.#total ?? items.length));
  }
}
