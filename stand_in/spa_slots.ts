import type { SpaPlace, SpaStaff } from './content/spa_places.ts';
import { minutesOf } from './content/spa_treatments.ts';
import type { SpaVisit } from './content/spa_visits.ts';

const minute = 60_000;
const step = 30;

/** What is to be booked: at a day of the spa, yyyy-MM-dd, with one therapist or with any of a room. */
interface Wanted {
  place: SpaPlace;
  date: string;
  minutes: number;
  room?: number;
  staff?: number;
}

interface Slot {
  time: string;
  /** When it begins. */
  at: number;
  /** Who has time; none where nobody has. A place without therapists has time for one guest at once. */
  free: readonly (SpaStaff | null)[];
}

const twoDigits = (number: number) => String(Math.floor(number)).padStart(2, '0');

/** Other customers have booked too: some hours of each day, each day others. */
const isTakenByOthers = ({ id }: SpaStaff, at: number) => (id * 7 + Math.floor(at / (90 * minute)) * 11) % 10 < 3;

function hasTime(staff: SpaStaff | null, { place, minutes }: Wanted, at: number, visits: readonly SpaVisit[]) {
  const end = at + minutes * minute;
  const meets = (visit: SpaVisit) => {
    const start = Date.parse(visit.reserved_at);
    return start < end && at < start + minutesOf(visit.treatment) * minute;
  };
  const isWith = (visit: SpaVisit) => visit.place.id === place.id && visit.staff?.id === staff?.id;
  const open = visits.filter(({ state }) => state !== 'cancelled' && state !== 'done');
  return !(staff && isTakenByOthers(staff, at)) && !open.some((visit) => isWith(visit) && meets(visit));
}

/** The times of a day, every half hour while the spa is open. */
export function slotsOf(wanted: Wanted, visits: readonly SpaVisit[]): Slot[] {
  const { place, date, minutes } = wanted;
  const midnight = Date.parse(`${date}T00:00:00+07:00`);
  const weekday = new Date(`${date}T00:00:00Z`).getUTCDay();
  if (Number.isNaN(midnight) || weekday === place.closed_on) return [];
  const staff = place.rooms
    .filter(({ id }) => !wanted.room || id === wanted.room)
    .flatMap((room) => room.staff)
    .filter(({ id }) => !wanted.staff || id === wanted.staff);
  const last = place.closes * 60 - minutes;
  const count = Math.max(0, Math.floor((last - place.opens * 60) / step) + 1);
  return Array.from({ length: count }, (_, index) => {
    const start = place.opens * 60 + index * step;
    const at = midnight + start * minute;
    const who = staff.length > 0 ? staff : wanted.staff ? [] : [null];
    const free = at > Date.now() ? who.filter((one) => hasTime(one, wanted, at, visits)) : [];
    return { time: `${twoDigits(start / 60)}:${twoDigits(start % 60)}`, at, free };
  });
}
