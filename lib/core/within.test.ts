import { setImmediate } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { within } from './within.ts';

/** An answer that is there, but takes a few turns to read, as the body of a call does. */
async function arrived() {
  for (let turn = 0; turn < 5; turn++) await setImmediate();
  return 'answer';
}

test('an answer that has come while the phone was busy counts, one that never comes is given up', async () => {
  const answer = within(300, arrived());
  const start = performance.now();
  while (performance.now() - start < 900);
  expect(await answer).toBe('answer');
  expect(await within(300, new Promise(() => {}))).toBeUndefined();
});
