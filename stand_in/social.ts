import { createHash, randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import { html, raw } from 'hono/html';
import { speaker } from './english.ts';

interface Person {
  id: string;
  firstName: string;
  lastName: string;
  /** Missing for someone who keeps it to themselves. */
  email?: string;
}

const networks: Record<string, { title: string; colour: string; people: Person[] }> = {
  google: {
    title: 'Google',
    colour: '#1a73e8',
    people: [
      { id: '108204519736625401873', firstName: 'Minh Anh', lastName: 'Nguyễn', email: 'minhanh.nguyen@gmail.com' },
      { id: '114970663281450982216', firstName: 'Quốc Bảo', lastName: 'Trần', email: 'tranquocbao88@gmail.com' },
      { id: '102358817460092375541', firstName: 'Thu Hà', lastName: 'Lê', email: 'lethuha.saigon@gmail.com' },
    ],
  },
  facebook: {
    title: 'Facebook',
    colour: '#1877f2',
    people: [
      { id: '2841907365120847', firstName: 'Ngọc Trâm', lastName: 'Phạm', email: 'ngoctram.pham@yahoo.com' },
      { id: '3019586274416203', firstName: 'Hoàng Long', lastName: 'Vũ', email: 'vuhoanglong.hn@gmail.com' },
      { id: '2750063198842175', firstName: 'Bích Ngọc', lastName: 'Đặng' },
    ],
  },
  apple: {
    title: 'Apple',
    colour: '#111',
    people: [
      { id: '000531.7c1e94b0a2.0847', firstName: 'Gia Hân', lastName: 'Hoàng', email: 'giahan.hoang@icloud.com' },
      {
        id: '001822.03fa6d81ce.1425',
        firstName: 'Đức Thịnh',
        lastName: 'Bùi',
        email: 'x7kq2m@privaterelay.appleid.com',
      },
    ],
  },
};

const fullName = ({ firstName, lastName }: Person) => `${firstName} ${lastName}`;
const facebookToken = ({ id }: Person) => `facebook-${id}`;

function idToken(person: Person) {
  const claims = {
    sub: person.id,
    email: person.email,
    name: fullName(person),
    given_name: person.firstName,
    family_name: person.lastName,
  };
  const encode = (part: unknown) => Buffer.from(JSON.stringify(part)).toString('base64url');
  return `${encode({ alg: 'none' })}.${encode(claims)}.stand-in`;
}

function ticket(network: string, person: Person) {
  if (network === 'facebook') return { accessToken: facebookToken(person) };
  return { idToken: idToken(person), name: fullName(person) };
}

const style = `
  body { margin: 0; padding: 32px 24px; font: 16px/1.4 system-ui, sans-serif; color: #202124; background: #fff }
  h1 { margin: 0 0 4px; font-size: 22px }
  p { margin: 0 0 24px; color: #5f6368 }
  button { display: flex; align-items: center; gap: 16px; width: 100%; padding: 12px 8px; border: 0;
    border-bottom: 1px solid #e0e0e0; background: none; font: inherit; text-align: left; cursor: pointer }
  button:hover { background: #f6f8fc }
  i { flex: none; width: 40px; height: 40px; border-radius: 50%; color: #fff; background: var(--colour);
    font-style: normal; line-height: 40px; text-align: center }
  small { display: block; color: #5f6368 }
  .cancel { justify-content: center; margin-top: 24px; border: 0; color: var(--colour) }
`;

/** The page answers only the window that opened it, and only on its own origin. */
const script = `
  addEventListener('click', ({ target }) => {
    const button = target.closest('button');
    if (!button) return;
    if (button.value) opener?.postMessage(JSON.parse(button.value), location.origin);
    else close();
  });
`;

function accountRow(network: string, person: Person, say: (text: string) => string) {
  return html`<button value="${JSON.stringify(ticket(network, person))}">
    <i>${person.firstName[0]}</i>
    <span>${person.lastName} ${person.firstName}<small>${person.email ?? say('Không chia sẻ email')}</small></span>
  </button>`;
}

function invalidPhone(digits: string) {
  const [shortest, longest] = digits.startsWith('84') ? [11, 12] : [8, 15];
  if (digits.length < shortest) return 'TOO_SHORT';
  return digits.length > longest ? 'TOO_LONG' : undefined;
}

const refuse = (code: string, message: string) => ({ code: `auth/${code}`, message });

/** One for each number, as Firebase keeps it. */
const uidOf = (phoneNumber: string) => createHash('sha256').update(phoneNumber).digest('base64url').slice(0, 28);

/** Sign-in with other networks and by phone, as development plays it. */
export const social = new Hono()
  .post('/phone/send', async (call) => {
    const { phoneNumber = '' } = await call.req.json();
    const digits = String(phoneNumber).replace(/\D/g, '');
    const fault = invalidPhone(digits);
    if (fault) return call.json(refuse('invalid-phone-number', fault), 400);
    if (digits.endsWith('000429')) return call.json(refuse('too-many-requests', 'Too many codes for this number'), 429);
    return call.json({ verificationId: `${digits}.${randomUUID()}` });
  })
  .post('/phone/confirm', async (call) => {
    const { verificationId = '', code } = await call.req.json();
    if (code !== '123456') return call.json(refuse('invalid-verification-code', 'The code is wrong'), 400);
    return call.json({ uid: uidOf(String(verificationId).split('.')[0]!) });
  })
  .get('/:network', (call) => {
    const network = networks[call.req.param('network')];
    if (!network) return call.notFound();
    const { lang, say } = speaker(call);
    return call.html(html`<!doctype html>
      <html lang="${lang}" style="--colour: ${network.colour}">
        <meta name="viewport" content="width=device-width">
        <title>${say(`Đăng nhập bằng ${network.title}`)}</title>
        <style>${raw(style)}</style>
        <h1>${say(`Chọn tài khoản ${network.title}`)}</h1>
        <p>${say('để tiếp tục đến ứng dụng')}</p>
        ${network.people.map((person) => accountRow(call.req.param('network'), person, say))}
        <button class="cancel">${say('Hủy')}</button>
        <script>${raw(script)}</script>
      </html>`);
  });

/** Tells who a Facebook token belongs to. */
export const graph = new Hono().get('/v2.12/me', (call) => {
  const person = networks.facebook!.people.find((one) => facebookToken(one) === call.req.query('access_token'));
  if (!person) return call.json({ error: { message: 'Invalid OAuth access token.', code: 190 } }, 400);
  const { id, firstName, lastName, email } = person;
  return call.json({ id, name: fullName(person), first_name: firstName, last_name: lastName, email });
});
