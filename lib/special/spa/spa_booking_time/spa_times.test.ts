import { expect, test } from 'vitest';
import { SpaBookingtimes } from '../model/spa_slots.ts';
import { fromFirstFree } from './spa_times.ts';

/** "x" is a taken time, "o" a free one. */
const shown = (day: string) => {
  const { data } = new SpaBookingtimes({ data: [...day].map((slot) => ({ time: slot, status: slot === 'o' })) });
  return fromFirstFree(data)
    .map(({ time }) => time)
    .join('');
};

test.each([
  ['xxxxxoxo', 'xxxoxo'],
  ['xxoo', 'xxoo'],
  ['oxxo', 'oxxo'],
  ['xxxxx', 'xxxxx'],
  ['', ''],
])('of a day with %s one sees %s', (day, seen) => {
  expect(shown(day)).toBe(seen);
});
