import { Hono } from 'hono';
import type { Profile } from './content/customers.ts';
import { type GiftCard, gift_cards } from './content/wallet.ts';
import { brandService } from './guard.ts';
import { fault, movement, type WalletCall, wallets } from './wallet.ts';
import type { Env, World } from './world.ts';

/** Given and still to be used, the oldest first. */
export const giftCards = (_world: World): GiftCard[] => structuredClone(gift_cards);

const ownCards = ({ var: { customer, world } }: WalletCall) =>
  world.part(giftCards).filter(({ to }) => to.id === customer?.profile.id);

export const nameOf = ({ last_name, first_name }: Profile) => `${last_name} ${first_name}`.trim();

const owner = ({ to }: GiftCard) => ({ fullName: nameOf(to), phone: to.phone, email: to.email });

const detail = (card: GiftCard) => ({
  id: card.id,
  transactionId: card.transactionId,
  ...owner(card),
  fullNameFrom: nameOf(card.from),
  phoneFrom: card.from.phone,
  emailFrom: card.from.email,
  topup: card.topup,
  created_at: card.created_at,
  userId: card.to.id,
});

export const giftCardCalls = new Hono<Env>()
  .use(brandService)
  .get('/api/giftcard/group', (c) => {
    const groups = Map.groupBy(ownCards(c), ({ topup }) => topup.id);
    return c.json({
      data: [...groups.values()].map((cards) => ({ ...cards[0]!.topup, total: cards.length, ...owner(cards[0]!) })),
    });
  })
  .get('/api/giftcard/groupbyid', (c) =>
    c.json({
      data: ownCards(c)
        .filter(({ topup }) => topup.id === c.req.query('idTopup'))
        .map(detail),
    }),
  )
  .get('/api/giftcard/getbyid', (c) => {
    const card = ownCards(c).find(({ id }) => id === c.req.query('id'));
    return card ? c.json({ data: detail(card) }) : fault(c, 'Thẻ quà tặng này đã được sử dụng');
  })
  /** The named payment's card, or the oldest one of the package. */
  .post('/api/giftcard/use', async (c) => {
    const { topupIds, transactionId } = await c.req.json();
    const card = ownCards(c).find(
      (one) => one.topup.id === topupIds?.[0] && (!transactionId || one.transactionId === transactionId),
    );
    const { customer, world } = c.var;
    if (!customer || !card) return fault(c, 'Thẻ quà tặng này đã được sử dụng');
    const cards = world.part(giftCards);
    cards.splice(cards.indexOf(card), 1);
    const amount = card.topup.getAmount;
    customer.wallet.balance += amount;
    world.part(wallets).unshift(movement(customer.profile, { type: 1, type_label: 'Nạp từ thẻ quà tặng', amount }));
    return c.json({ data: { amount: customer.wallet.balance, message: 'Đã nạp thẻ quà tặng', status: 'success' } });
  });
