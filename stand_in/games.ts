import { Hono } from 'hono';
import { grant } from './accounts.ts';
import { type Customer, khoa, linh } from './content/customers.ts';
import { day, now } from './content/day.ts';
import {
  type Game,
  gift_box,
  gift_box_draws,
  gift_box_wins,
  lucky_number,
  lucky_phones,
  type NumberDraw,
  number_draws,
  type Prize,
  wheel,
  wheel_draws,
  wheel_wins,
} from './content/games.ts';
import { brandService, customerOnly } from './guard.ts';
import { purchases } from './purchases.ts';
import { pageOf } from './requests.ts';
import { type Env, refuse, type World } from './world.ts';

const firstTurns = 5;

interface Won {
  id: number;
  customer_id: number;
  campaign_id: number | null;
  mini_game_reward_id: number;
  mini_game_reward: { id: number; name: string; ended_at: string };
  mini_game: Omit<Game, 'mini_game_rewards'>;
  mini_game_id: number;
  type: string;
  used_at: string | null;
  created_at: string;
  updated_at: string;
}

function win(id: number, game: Game, prize: Prize, customerId: number, at: string, used = false): Won {
  const { mini_game_rewards, ...mini_game } = game;
  return {
    id,
    customer_id: customerId,
    campaign_id: prize.reward?.reward_campaign.id ?? null,
    mini_game_reward_id: prize.id,
    mini_game_reward: {
      id: prize.id,
      name: prize.name,
      ended_at: prize.reward?.reward_campaign.expired_at ?? day(30, '23:59'),
    },
    mini_game,
    mini_game_id: game.id,
    type: prize.type,
    used_at: used ? at : null,
    created_at: at,
    updated_at: at,
  };
}

/** A game of turns, in which the server draws. */
class PrizeGame {
  readonly #game: Game;
  readonly #draws: number[];
  readonly #wins: Won[];
  readonly #turns = new Map<number, { total_turns: number; usage_turns: number; orders: number; today: string }>();

  constructor(game: Game, draws: number[], before: typeof wheel_wins) {
    this.#game = game;
    this.#draws = draws;
    this.#wins = before.map(([days, place, used], index) =>
      win(game.id * 1000 - index, game, game.mini_game_rewards[place]!, linh.profile.id, day(days, '08:30'), used),
    );
  }

  /** The first order brings the first turns, each later one another turn, and each new day some more. */
  #turnsOf(customerId: number, orders = 0) {
    const today = day(0);
    const first = { total_turns: firstTurns, usage_turns: 0, orders: orders || 1, today };
    const turns = this.#turns.get(customerId) ?? first;
    this.#turns.set(customerId, turns);
    if (turns.today !== today) turns.total_turns += this.#game.daily_turns;
    turns.today = today;
    turns.total_turns += Math.max(0, orders - turns.orders);
    turns.orders = Math.max(orders, turns.orders);
    return turns;
  }

  /** Who has never bought anything must order first. For one customer the boxes are over, so that this can be seen too. */
  stateFor(world: World, customer: Customer) {
    const { id } = customer.profile;
    const isOver = this.#game === gift_box && id === khoa.profile.id;
    const bought = world
      .part(purchases)
      .orders.filter((order) => order.customer_id === id && order.status_id === 'completed').length;
    const { total_turns, usage_turns } = this.#turnsOf(id, bought);
    return {
      mini_game: isOver ? { ...this.#game, status: 'closed', status_name: 'đã kết thúc' } : this.#game,
      customer_game: {
        id: this.#game.id * 10_000 + id,
        customer_id: id,
        mini_game_id: this.#game.id,
        total_turns,
        usage_turns,
        order_quantity: bought ? 0 : 1,
        message: bought ? '' : `Hoàn thành đơn hàng đầu tiên để nhận ${firstTurns} lượt chơi nhé!`,
      },
    };
  }

  /** Takes a turn and gives what it won, or nothing when there is no turn left. */
  play(customer: Customer) {
    const turns = this.#turnsOf(customer.profile.id);
    if (turns.usage_turns >= turns.total_turns) return undefined;
    const prize = this.#game.mini_game_rewards[this.#draws[turns.usage_turns++ % this.#draws.length]!]!;
    if (prize.type === 'add_turn') turns.total_turns++;
    if (prize.reward) {
      const won = win(this.#game.id * 1000 + this.#wins.length, this.#game, prize, customer.profile.id, now());
      this.#wins.unshift(won);
      grant(customer, prize.reward);
    }
    return prize;
  }

  /** Each use of a prize's reward since then counts for one prize. */
  winsOf({ profile, used_rewards }: Customer) {
    const uses = [...used_rewards];
    return this.#wins
      .filter((won) => won.customer_id === profile.id)
      .map((won) => {
        const isUse = ({ reward, used_at }: (typeof uses)[number]) =>
          reward.reward_campaign.id === won.campaign_id && used_at > won.created_at;
        const index = won.used_at ? -1 : uses.findIndex(isUse);
        return index < 0 ? won : { ...won, used_at: uses.splice(index, 1)[0]!.used_at };
      });
  }
}

const wheelGame = (_world: World) => new PrizeGame(wheel, wheel_draws, wheel_wins);
const boxGame = (_world: World) => new PrizeGame(gift_box, gift_box_draws, gift_box_wins);

const prizeGame = (game: (world: World) => PrizeGame) =>
  new Hono<Env>()
    .get('/', customerOnly, (c) => c.json({ data: c.var.world.part(game).stateFor(c.var.world, c.var.customer) }))
    .post('/spin', customerOnly, (c) => {
      const played = c.var.world.part(game);
      const { mini_game, customer_game } = played.stateFor(c.var.world, c.var.customer);
      if (mini_game.status !== 'opened') return refuse(c, 422, `${mini_game.name} ${mini_game.status_name}`);
      if (customer_game.order_quantity > 0) return refuse(c, 422, customer_game.message);
      const prize = played.play(c.var.customer);
      return prize ? c.json({ data: prize }) : refuse(c, 422, 'Bạn đã hết lượt chơi hôm nay');
    });

/** Each minute calls one winner. */
function drawnAt({ day: days, special, normal }: NumberDraw) {
  const length = (special.length + normal.length) * 60_000;
  return days === 0 ? new Date(Math.floor(Date.now() / length) * length).toISOString() : day(days, '20:00');
}

const luckyNumber = () => ({
  ...lucky_number,
  lucky_number_events: number_draws.map((draw) => ({
    id: draw.id,
    name: draw.name,
    started_at: day(draw.day - 7, '08:00'),
    ended_at: drawnAt(draw),
    lucky_number_coupons: [...draw.special, ...draw.normal].map(({ id, code, customer, order_id }) => ({
      id,
      code,
      customer_id: customer.id,
      customer,
      order_id,
    })),
  })),
});

const drawnPhones = (_world: World) =>
  lucky_phones.slice(0, 2).map((phone, index) => ({ id: index + 1, lucky_phone: { id: index + 1, phone } }));

export const games = new Hono<Env>()
  .route('/v1/mini-games/lucky-circle', prizeGame(wheelGame))
  .route('/v1/lucky-boxes', prizeGame(boxGame))
  .get('/v1/lucky-number', customerOnly, (c) => c.json({ data: [luckyNumber()] }))
  .get('/v1/lucky-phone-sessions', customerOnly, (c) => c.json({ data: c.var.world.part(drawnPhones) }))
  .post('/v1/lucky-phone-random', customerOnly, (c) => {
    const drawn = c.var.world.part(drawnPhones);
    const phone = lucky_phones[drawn.length];
    if (!phone) return refuse(c, 422, 'Đã hết lượt quay số hôm nay');
    const id = drawn.length + 1;
    drawn.push({ id, lucky_phone: { id, phone } });
    return c.json({ data: phone });
  });

const wins = (game: (world: World) => PrizeGame) =>
  new Hono<Env>().get('/:customer', brandService, (c) => {
    const { customer } = c.var;
    if (String(customer?.profile.id) !== c.req.param('customer')) return refuse(c, 403, 'Tài khoản không khớp');
    return c.json({ data: pageOf(c, c.var.world.part(game).winsOf(customer!)) });
  });

export const gameHistories = new Hono<Env>()
  .route('/lucky-circle/histories', wins(wheelGame))
  .route('/lucky-box/histories', wins(boxGame))
  .get('/lucky-number/histories', brandService, (c) => {
    const draw = number_draws.find(({ id }) => String(id) === c.req.query('game_event_id'));
    return c.json({ data: draw?.[c.req.query('is_special') === 'true' ? 'special' : 'normal'] ?? [] });
  });
