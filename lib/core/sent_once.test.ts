import { beforeEach, expect, test } from 'vitest';
import { preferences } from '#platform/preferences.ts';
import type { Answer } from './http.ts';
import { SentOnce } from './sent_once.ts';

const lost: Answer<string> = { state: 'unclear', status: 0, redirectUrl: '' };
const refused: Answer<string> = { state: 'refused', status: 422, redirectUrl: '' };
const done: Answer<string> = { state: 'done', status: 200, redirectUrl: '', body: 'done' };
const blank: Answer<string> = { state: 'done', status: 200, redirectUrl: '', body: 'blank' };

/** What the server's list holds at each look; undefined when it doesn't answer. */
type Looks = readonly (readonly string[] | undefined)[];

beforeEach(() => preferences.clear());

test.each<[string, Answer<string>[], Looks, string, number]>([
  ['goes out once when it is answered', [done], [['old']], 'done', 1],
  ['is refused', [refused], [['old']], 'failed', 1],
  ['has arrived though the answer was lost', [lost], [['old'], ['new', 'old']], 'new', 1],
  ['has arrived though the answer says nothing', [blank], [['old'], ['new', 'old']], 'new', 1],
  ['arrives while the app is already looking', [lost], [['old'], ['old'], ['new', 'old']], 'new', 1],
  ['hasn’t arrived, and goes out at the next try', [lost, done], [['old'], ['old'], ['old'], ['old']], 'done', 2],
  ['isn’t sent again before the server tells', [lost], [['old'], undefined, undefined, undefined], 'unclear', 1],
  ['turns out to have arrived at the next try', [lost], [['old'], undefined, undefined, ['new', 'old']], 'new', 1],
])('what must arrive once %s', { timeout: 10_000 }, async (_name, answers, looks, result, sent) => {
  let [posts, looked] = [0, 0];
  let last: string | undefined;
  while (looked < looks.length) {
    // Each try as after a new start of the app.
    const stamp = (id: string) => ({ id, madeAt: undefined });
    const wish = new SentOnce<string>({ name: 'gift', look: async () => looks[looked++], stamp });
    const { state, found, body } = await wish.send(
      async () => answers[posts++] ?? lost,
      undefined,
      (body) => body !== 'blank',
    );
    last = found ?? body ?? state;
  }
  expect([last, posts]).toEqual([result, sent]);
});

test('where nobody could look before, the time tells the new from the old', { timeout: 10_000 }, async () => {
  const old = { id: 1, madeAt: new Date(0) };
  for (const [things, result] of [
    [[old, { id: 2, madeAt: new Date() }], 'done'],
    [[old], 'failed'],
  ] as const) {
    let looked = 0;
    const look = async () => (looked++ ? things : undefined);
    const wish = new SentOnce({ name: 'gift', look, stamp: (thing) => thing });
    expect((await wish.send(async () => lost)).state).toBe(result);
  }
});
