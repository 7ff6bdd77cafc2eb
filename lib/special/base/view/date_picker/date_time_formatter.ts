import { format as formatFns, getISODay } from 'date-fns';
import { DatePickerI18n, type DateTimePickerLocale } from './date_picker_i18n.ts';

export type DateTimePickerMode = 'date' | 'time' | 'datetime';

const separators = /[|,\-._: ]+/;
const tokens = /yyyy|yy?|M{1,4}|dd?|E+|HH?|mm?|ss?/g;

function write(format: string, locale: DateTimePickerLocale, valueAt: (letter: string) => number | undefined) {
  return format.replace(tokens, (token) => {
    const value = valueAt(token[0]!);
    if (value === undefined) return token;
    if (token === 'yy') return String(value).slice(-2);
    if (token === 'MMMM') return DatePickerI18n.getLocaleMonths(locale)[value - 1]!;
    if (token === 'MMM') return DatePickerI18n.getLocaleMonths(locale)[value - 1]!.slice(0, 3);
    if (token[0] === 'E') return DatePickerI18n.getLocaleWeeks(locale, token === 'EEEE')[value - 1]!;
    return String(value).padStart(token.length, '0');
  });
}

export const DateTimeFormatter = {
  /** One format for each wheel. In the mode "datetime" the first one writes the whole date. */
  splitDateFormat(dateFormat: string, mode?: DateTimePickerMode) {
    if (!dateFormat) return [];
    const pieces = dateFormat.split(separators);
    if (mode !== 'datetime') return pieces;
    const date = /[yMdE]([^Hms]*[yMdE])?/.exec(dateFormat)?.[0] ?? 'yyyy-MM-dd';
    return [date, ...pieces.filter((piece) => /[Hms]/.test(piece))];
  },

  /** The label of one value, such as 5 as "05" or "May". */
  formatDateTime(value: number, format: string, locale: DateTimePickerLocale) {
    const text = write(format, locale, () => value);
    return text === format ? String(value) : text;
  },

  formatDate(date: Date, format: string, locale: DateTimePickerLocale) {
    const values: Record<string, number> = {
      y: date.getFullYear(),
      M: date.getMonth() + 1,
      d: date.getDate(),
      E: getISODay(date),
    };
    const text = write(format, locale, (letter) => values[letter]);
    return text === format ? formatFns(date, 'yyyy-MM-dd HH:mm:ss.SSS') : text;
  },
};
