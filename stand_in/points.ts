import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import { html, raw } from 'hono/html';
import QRCode from 'qrcode';
import { accounts, memberNumber } from './accounts.ts';
import type { Customer } from './content/customers.ts';
import { now } from './content/day.ts';
import { reward_brands } from './content/rewards.ts';
import { stores } from './content/stores.ts';
import { speaker } from './english.ts';
import { brandService, customerOnly } from './guard.ts';
import { credit } from './purchases.ts';
import { fieldsOf, invalid, needs } from './requests.ts';
import { type Env, refuse, type World } from './world.ts';

const dongForPoint = 10_000;
const pointsFor = (amount: number) => Math.floor(amount / dongForPoint);

/** The bills that have given their points, and those that customers have sent in, by number. */
const bills = (_world: World) => ({ used: new Set<string>(), sent: new Set<string>() });

/** A cash register prints one for each bill: "CUKCUK|HD20511|185000". */
const tillCode = /^CUKCUK\|(\w+)\|(\d+)$/;
/** Hangs at the counter of a store. */
const storeCode = (id: number) => `NORVIK&service8&${id}`;
const brandCode = (id: number) => `NORVIK-TH-${id}`;
/** What the brand's staff type or tell. */
const brandPin = (id: number) => `246${id}`;

/** Gives a bill's points, once; 0 when it has given them before. */
function collect(world: World, customer: Customer, bill: string, amount: number) {
  const { used } = world.part(bills);
  if (used.has(bill)) return 0;
  used.add(bill);
  const points = pointsFor(amount);
  const kind = { type: 'order_created', category: 'order' };
  credit(world, customer, points, { ...kind, description: `Hóa đơn ${bill}` });
  return points;
}

/** How long the demo store takes to look at a bill that was typed in. */
const checkingTime = 20_000;

export const qrServices = new Hono<Env>()
  .use(brandService)
  .post('/services', needs('phone', 'qr_code'), async (c) => {
    const fields = await fieldsOf(c);
    const { customer, world } = c.var;
    if (!customer || customer.profile.phone !== fields.phone) return refuse(c, 403, 'Tài khoản không khớp');
    const [, bill, amount] = tillCode.exec(String(fields.qr_code)) ?? [];
    if (!bill) return c.json({ success: false, data: 'Mã hóa đơn không đúng' });
    const points = collect(world, customer, bill, Number(amount));
    if (points === 0) return c.json({ success: false, data: `Hóa đơn ${bill} đã được tích điểm rồi` });
    return c.json({ success: true, data: `Bạn nhận được ${points} điểm từ hóa đơn ${bill}` });
  })
  /** A paper bill, whose points come when the store has looked at it. */
  .post('/services/order', needs('locationId', 'orderNumber', 'customerId', 'customerName', 'qrCode'), async (c) => {
    const fields = await fieldsOf(c);
    const { customer, world } = c.var;
    const { locationId, orderNumber, customerId, qrCode } = fields;
    const totalAmount = Number(fields.totalAmount);
    const store = stores.find(({ id }) => String(id) === locationId);
    if (!customer || customer.profile.id !== customerId) return refuse(c, 403, 'Tài khoản không khớp');
    if (!store || qrCode !== storeCode(store.id)) return invalid(c, { qrCode: 'Mã cửa hàng không đúng' });
    if (!(totalAmount > 0)) return invalid(c, { totalAmount: 'Số tiền trên hóa đơn chưa đúng' });
    const { sent, used } = world.part(bills);
    const bill = String(orderNumber);
    if (sent.has(bill) || used.has(bill)) return invalid(c, { orderNumber: `Hóa đơn ${bill} đã được gửi rồi` });
    sent.add(bill);
    setTimeout(() => collect(world, customer, bill, totalAmount), checkingTime).unref();
    return c.json({ data: { createdAt: now(), orderNumber: bill, totalAmount } });
  });

/** Whether a customer stands at the brand's counter: its code and the PIN that its staff know. */
export const brandPins = new Hono<Env>().post(
  '/v2/reward-brands/verify',
  customerOnly,
  needs('brand_uid', 'brand_pin', 'brand_id'),
  async (c) => {
    const fields = await fieldsOf(c);
    const brand = reward_brands.find(({ id }) => id === fields.brand_id);
    if (!brand || fields.brand_uid !== brandCode(brand.id))
      return invalid(c, { brand_uid: 'Mã thương hiệu không đúng với ưu đãi này' });
    if (fields.brand_pin !== brandPin(brand.id)) return invalid(c, { brand_pin: 'Mã PIN của cửa hàng chưa đúng' });
    return c.body(null);
  },
);

const style = `
  * { box-sizing: border-box }
  body { margin: 0; min-height: 100vh; padding: 32px 16px; font: 16px/1.45 system-ui, sans-serif; color: #1b2733;
    background: #faf3e6; text-align: center }
  main { display: flex; flex-wrap: wrap; justify-content: center; gap: 24px; max-width: 1100px; margin: 0 auto }
  section { width: 100%; max-width: 320px; padding: 24px; border-radius: 16px; background: #fff;
    box-shadow: 0 8px 24px rgb(90 60 10 / 12%) }
  h1 { margin: 0 0 24px; font-size: 24px }
  h2 { margin: 0 0 4px; font-size: 17px }
  p { margin: 0 0 16px; font-size: 14px; color: #5f6872 }
  strong { display: block; margin: 8px 0 20px; font-size: 40px; color: #9a5f06 }
  svg { display: block; width: 100%; height: auto }
  button { width: 100%; min-height: 48px; border: 0; border-radius: 12px; background: #9a5f06; color: #fff;
    font: 700 16px system-ui, sans-serif; cursor: pointer }
`;

const page = (lang: string, title: string, body: unknown) => html`<!doctype html>
  <html lang="${lang}">
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width">
    <title>${title}</title>
    <style>${raw(style)}</style>
    <h1>${title}</h1>
    <main>${body}</main>
  </html>`;

const money = new Intl.NumberFormat('vi-VN');

/** Who has opened a bill's page, by the ticket in its form. */
const tickets = (_world: World) => new Map<string, Customer>();

/** Pages that give the points of a bill. The app tells in headers who opens one, and watches for its end. */
export const billPages = new Hono<Env>()
  .get('/:bill/:amount{[0-9]+}', (c) => {
    const { world } = c.var;
    const id = Number(c.req.header('X-Client-User-Id'));
    const customer = world.part(accounts).customers.find(({ profile }) => profile.id === id);
    const { bill, amount } = c.req.param();
    const address = `/stand_in/${world.name}/bills`;
    if (!customer) return c.redirect(`${address}/failed`);
    const { lang, say } = speaker(c);
    const ticket = randomUUID();
    world.part(tickets).set(ticket, customer);
    return c.html(
      page(
        lang,
        'NORVIK',
        html`<section>
          <h2>${say(`Hóa đơn ${bill}`)}</h2>
          <p>${money.format(Number(amount))} ₫ · ${memberNumber(id)}</p>
          <strong>+${pointsFor(Number(amount))}</strong>
          <form method="post" action="${address}/${bill}/${amount}/${ticket}"><button>${say('Nhận điểm')}</button></form>
        </section>`,
      ),
    );
  })
  .post('/:bill/:amount{[0-9]+}/:ticket', (c) => {
    const { world } = c.var;
    const { bill, amount, ticket } = c.req.param();
    const customer = world.part(tickets).get(ticket);
    const points = customer ? collect(world, customer, bill, Number(amount)) : 0;
    return c.redirect(`/stand_in/${world.name}/bills/${points > 0 ? 'success' : 'failed'}`, 303);
  })
  .get('/:end{success|failed}', (c) => c.html(page('vi', 'NORVIK', '')));

/** What hangs and is printed at the demo brand's counters, for trying the scanner. */
export const counter = new Hono<Env>().get('/', async (c) => {
  const bill = () => `HD${20_000 + Math.floor(Math.random() * 9000)}`;
  const { protocol, host } = new URL(c.req.url);
  // The app opens only pages from where it has come itself. On another device the counter has another address.
  const { headers } = c.var.world.calls.findLast(({ path }) => path.startsWith('api/')) ?? { headers: { host } };
  const billAddress = `${protocol}//${headers.host}/stand_in/${c.var.world.name}/bills`;
  const { lang, say } = speaker(c);
  const brand = reward_brands[2];
  const codes = [
    ['Hóa đơn của quầy', 'Quét để nhận 18 điểm', `CUKCUK|${bill()}|185000`],
    ['Hóa đơn có trang riêng', 'Mở trang tích điểm', `${billAddress}/${bill()}/320000`],
    [stores[0]!.name, 'Khách tự nhập hóa đơn giấy', storeCode(stores[0]!.id)],
    [brand.title, `Để dùng ưu đãi riêng. Mã PIN: ${brandPin(brand.id)}`, brandCode(brand.id)],
  ] as const;
  const sections = codes.map(
    async ([title, note, code]) => html`<section>
      <h2>${say(title)}</h2><p>${say(note)}</p>${raw(await QRCode.toString(code, { type: 'svg', margin: 0 }))}
    </section>`,
  );
  return c.html(page(lang, say('Quầy NORVIK'), await Promise.all(sections)));
});
