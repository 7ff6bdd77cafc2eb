import { expect, test } from 'vitest';
import type { Answer } from '#core/http.ts';
import { Sending } from './sending.ts';

const lost: Answer<string> = { status: 0, redirectUrl: '' };
const refused: Answer<string> = { status: 422, redirectUrl: '' };
const done: Answer<string> = { status: 200, redirectUrl: '', body: 'done' };

test.each([
  ['goes out once when it is answered', [done], [], 'done', 1],
  ['is refused', [refused], [], 422, 1],
  ['has arrived though the answer was lost', [lost], ['there'], 'there', 1],
  ['hasn’t arrived, and goes out at the next try', [lost, done], [null], 'done', 2],
  ['isn’t sent again before the server tells', [lost], [undefined, undefined], 0, 1],
  ['turns out to have arrived at the next try', [lost], [undefined, 'there'], 'there', 1],
  ['turns out to be missing, and goes out', [lost, done], [undefined, null], 'done', 2],
])('what must arrive once %s', async (_name, answers, finds, result, sent) => {
  const found = [...finds];
  const sending = new Sending(async () => found.shift());
  let posts = 0;
  const send = async () => {
    const { answer, found } = await sending.send(async () => answers[posts++]!);
    return found ?? answer?.body ?? answer?.status;
  };
  const tries = Math.max(1, finds.length, answers.length);
  let last: unknown;
  for (let one = 0; one < tries; one++) last = await send();
  expect([last, posts]).toEqual([result, sent]);
});
