import { expect, onTestFinished, test, vi } from 'vitest';
import { bought } from '../../../../testing/spa.ts';
import { dateToString } from '../../base/util/utils.ts';
import { SpaPackage } from '../model/spa_package.ts';
import { nextVisitDay } from './next_visit.ts';

test.each([
  [null, '12/03/2026'],
  ['2026-03-20T23:59:00+07:00', '12/03/2026'],
  ['2026-03-09T23:59:00+07:00', '09/03/2026'],
  ['2026-03-04T23:59:00+07:00', '06/03/2026'],
])('a week after a visit on 5 March comes the next one, of a package that expires at %s', (expired_at, next) => {
  vi.useFakeTimers({ now: Date.parse('2026-03-06T03:00:00Z') });
  onTestFinished(() => void vi.useRealTimers());
  expect(dateToString(nextVisitDay(new SpaPackage({ ...bought.toJson(), expired_at })))).toBe(next);
});
