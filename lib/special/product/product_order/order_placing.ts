import { parseJson } from '#core/base/data_mix.ts';
import { int, many, maybe, model, real, text } from '#core/base/model.ts';
import type { BaseView } from '#core/base/view.ts';
import type { Answer } from '#core/http.ts';
import { wait } from '#core/within.ts';
import { preferences } from '#platform/preferences.ts';
import { aloneAmongWindows } from '#platform/windows.ts';
import type { Order } from '../../base/model/order.ts';
import { isRefused } from '../../reward/mix/outcome.ts';
import type { ProductCart } from '../model/product_cart.ts';
import { ProductCarts } from '../product_carts.ts';
import type { OrderForm } from '../product_context.ts';
import { ProductPKG } from '../product_package.ts';

const storageKey = 'SENT_ORDER';

/** The server may still be at work when the connection breaks. */
const patience = [0, 2000];

/** Clocks differ. */
const tolerance = 5 * 60_000;

class SentLine extends model({ identity: text('identity'), variantId: int('variant_id'), count: int('count') }) {}

/** An order that was sent, until the app knows what has become of it. */
class Sent extends model({
  at: real('at'),
  /** The customer's newest order before it; undefined when the server didn't tell. */
  newest: maybe(int('newest')),
  lines: many('lines', () => SentLine),
}) {}

/** The order, if the customer has it; "unknown" when the server doesn't say. */
export type Found = Order | 'none' | 'unknown';

/**
 * What came of sending: the order, the answer that refuses it, or nothing when nobody can tell yet. `earlier` is an order of
 * the same goods that another window has placed since the last look: nothing was sent.
 */
export type Placed = { order: Order } | { earlier: Order } | { refusal: Answer<unknown> } | undefined;

/** How many of each variant, whatever the order of the lines. */
function goodsOf(lines: readonly { variantId: unknown; count?: number }[]) {
  const goods = new Map<string, number>();
  for (const { variantId, count = 0 } of lines)
    goods.set(String(variantId), (goods.get(String(variantId)) ?? 0) + count);
  return JSON.stringify([...goods].sort());
}

function isSame({ id = 0, createdAt, orderItems }: Order, { at, newest, lines }: Sent) {
  const isNew = newest === undefined ? (createdAt?.getTime() ?? 0) > at - tolerance : id > newest;
  const ordered = orderItems.map(({ variantId, quantity }) => ({ variantId, count: quantity }));
  return isNew && goodsOf(ordered) === goodsOf(lines);
}

/** What has left the cart can't be sent again. */
function readSent() {
  const sent = new Sent(parseJson(preferences.getString(storageKey)));
  const isInCart = sent.lines.some(({ identity }) => ProductCarts.lines.some((line) => line.identity === identity));
  return isInCart ? sent : undefined;
}

/**
 * Sends orders so that none is placed twice. The phone remembers each one until its answer has come, also when the app
 * is closed in between; an order whose answer was lost is looked for among the customer's own.
 */
export class OrderPlacing {
  readonly #view: BaseView;
  #newest: number | undefined;

  constructor(view: BaseView) {
    this.#view = view;
  }

  get isUnanswered() {
    return readSent() !== undefined;
  }

  /** Looks for the order that was sent last, if its answer never came. Each new one is sent after a look. */
  async findLast(): Promise<Found> {
    const { body } = await ProductPKG.of(this.#view).getNewestOrders();
    this.#newest = body && Math.max(0, ...body.data.map(({ id = 0 }) => id));
    const sent = readSent();
    if (!sent) return 'none';
    return body ? (body.data.find((order) => isSame(order, sent)) ?? 'none') : 'unknown';
  }

  /** Windows of one browser show the same cart, so they send one after the other. */
  send(form: OrderForm, lines: readonly ProductCart[]) {
    return aloneAmongWindows('order', () => this.#send(form, lines));
  }

  async #send(form: OrderForm, lines: readonly ProductCart[]): Promise<Placed> {
    const sent = Object.assign(new Sent(), { at: Date.now(), newest: this.#newest });
    sent.lines = lines.map(({ identity, variantId, count }) =>
      Object.assign(new SentLine(), { identity, variantId, count }),
    );
    await preferences.set(storageKey, JSON.stringify(sent));
    const { body } = await ProductPKG.of(this.#view).getNewestOrders();
    const earlier = body?.data.find((order) => isSame(order, sent));
    if (earlier) return { earlier };
    const answer = await ProductPKG.of(this.#view).order(form);
    const order = answer.body?.data;
    if (order?.id) return { order };
    if (isRefused(answer)) {
      await this.forget();
      return { refusal: answer };
    }
    return this.#lookFor(answer);
  }

  /** The order exists: its lines leave the cart, whatever becomes of the payment. */
  async settle() {
    const { lines = [] } = readSent() ?? {};
    const ordered = ProductCarts.lines.flatMap((line) => {
      const sent = lines.find(({ identity }) => identity === line.identity);
      return sent ? line.with({ count: sent.count }) : [];
    });
    ProductCarts.removeOrdered(ordered);
    await this.forget();
  }

  forget() {
    return preferences.remove(storageKey);
  }

  async #lookFor(answer: Answer<unknown>): Promise<Placed> {
    let found: Found = 'unknown';
    for (const time of patience) {
      await wait(time);
      found = await this.findLast();
      if (typeof found === 'object') return { order: found };
    }
    return found === 'none' ? { refusal: answer } : undefined;
  }
}
