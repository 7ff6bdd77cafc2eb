const vietnam = 7 * 3_600_000;
const written = (moment: number) => new Date(moment).toISOString().replace(/\.\d+/, '');

/** The moment `days` from today at a time in Vietnam, as the servers write it. */
export function day(days: number, time = '09:00') {
  const today = new Date(Date.now() + vietnam).toISOString().slice(0, 10);
  return written(Date.parse(`${today}T${time}:00+07:00`) + days * 86_400_000);
}

export const minutesAgo = (minutes: number) => written(Date.now() - minutes * 60_000);

/** The moment that many minutes after another. */
export const later = (moment: string, minutes: number) => written(Date.parse(moment) + minutes * 60_000);

export const now = () => minutesAgo(0);

/** A time that the app sends without its zone, such as "2027-01-02 08:30", as the servers write it. */
export const inVietnam = (time: string) =>
  time.includes('T') ? time : written(Date.parse(`${time.replace(' ', 'T')}+07:00`));
