/**
 * Dates in digits, read and written by the usual pattern letters. Small enough for the first script; month names and the
 * like come from date-fns, in the screens that show them.
 */
const parts = {
  yyyy: (date: Date) => date.getFullYear(),
  MM: (date: Date) => date.getMonth() + 1,
  dd: (date: Date) => date.getDate(),
  HH: (date: Date) => date.getHours(),
  hh: (date: Date) => date.getHours() % 12 || 12,
  mm: (date: Date) => date.getMinutes(),
  ss: (date: Date) => date.getSeconds(),
};
type Part = keyof typeof parts;

const letters = /yyyy|MM|dd|HH|hh|mm|ss/g;
const zoned = /^\d{4}-\d\d-\d\dT\d\d:\d\d(:\d\d(\.\d+)?)?(Z|[+-]\d\d(:?\d\d)?)$/;
const local = ['yyyy-MM-ddTHH:mm:ss', 'yyyy-MM-ddTHH:mm', 'yyyy-MM-dd'];

export const writeDate = (date: Date, pattern: string) =>
  pattern.replace(letters, (part) => String(parts[part as Part](date)).padStart(part.length, '0'));

/** The date that the text is by the pattern, and undefined when there is no such day or time. */
export function readDate(text: string, pattern: string) {
  const shape = pattern.replace(/[^\w\s]/g, '\\$&').replace(letters, (part) => `(?<${part}>\\d{${part.length}})`);
  const found = text.match(new RegExp(`^${shape}$`))?.groups;
  if (!found) return undefined;
  const number = (part: Part, start: number) => Number(found[part] ?? start);
  const day = [number('yyyy', 1970), number('MM', 1) - 1, number('dd', 1)] as const;
  const date = new Date(...day, number('HH', 0), number('mm', 0), number('ss', 0));
  return writeDate(date, pattern) === text ? date : undefined;
}

/** An ISO date, with "T" or a blank before the time; without a zone the time is local. */
export function readIsoDate(text: string) {
  const iso = text
    .trim()
    .replace(' ', 'T')
    .replace(/ (?=[+-])/, '');
  if (zoned.test(iso)) {
    const date = new Date(iso.replace(/([+-]\d\d)(\d\d)$/, '$1:$2').replace(/([+-]\d\d)$/, '$1:00'));
    return Number.isNaN(date.getTime()) ? undefined : date;
  }
  const whole = iso.replace(/\.\d+$/, '');
  return local.map((pattern) => readDate(whole, pattern)).find((date) => date !== undefined);
}
