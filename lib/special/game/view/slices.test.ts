import { expect, test } from 'vitest';
import { sliceAt, turnsTo } from './slices.ts';

test.each([1, 2, 7, 8, 30])('each of %i slices can be stopped at, from edge to edge', (count) => {
  const places = Array.from({ length: count }, (_, index) => index);
  for (const random of [0, 0.3, 0.5, 0.999])
    expect(places.map((index) => sliceAt(turnsTo(index, count, random), count))).toEqual(places);
  expect(sliceAt(turnsTo(-1, count), count), 'a prize that isn’t on the wheel').toBe(count - 1);
});
