import { afterEach, expect, test, vi } from 'vitest';
import { dateToString } from '../base/util/utils.ts';
import { SpaBooking } from './model/spa_booking.ts';
import { daysAfter, spaToday } from './spa_clock.ts';

const shown = (date: Date | undefined) => dateToString(date, 'dd/MM/yyyy HH:mm');
const reserved = (reserved_at: string) => shown(new SpaBooking({ reserved_at }).reservedAt);

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

test.each(['Asia/Ho_Chi_Minh', 'America/New_York', 'Pacific/Auckland', 'UTC'])(
  'a phone in %s reads the spa’s clock',
  (zone) => {
    vi.stubEnv('TZ', zone);
    for (const written of [
      '2027-12-31T17:30:00Z',
      '2028-01-01T00:30:00+07:00',
      '2028-01-01 00:30:00',
      '2028-01-01T00:30',
    ])
      expect(reserved(written)).toBe('01/01/2028 00:30');
    expect(shown(new SpaBooking(new SpaBooking({ reserved_at: '2027-12-31T17:30:00Z' }).toJson()).reservedAt)).toBe(
      '01/01/2028 00:30',
    );
    vi.useFakeTimers({ now: Date.parse('2027-12-31T17:30:00Z') });
    expect(shown(spaToday())).toBe('01/01/2028 00:00');
  },
);

test('days are counted by the calendar, also where a night is an hour longer or shorter', () => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  const days = (start: Date) => [0, 1, 2].map((days) => shown(daysAfter(start, days)));
  expect(days(new Date(2027, 2, 27))).toEqual(['27/03/2027 00:00', '28/03/2027 00:00', '29/03/2027 00:00']);
  expect(days(new Date(2027, 9, 30))).toEqual(['30/10/2027 00:00', '31/10/2027 00:00', '01/11/2027 00:00']);
  expect(days(new Date(2027, 11, 30))).toEqual(['30/12/2027 00:00', '31/12/2027 00:00', '01/01/2028 00:00']);
});
