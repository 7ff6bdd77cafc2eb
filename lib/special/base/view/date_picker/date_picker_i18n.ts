import { BaseTrans } from '../../package/base_trans.ts';

export type DateTimePickerLocale = 'vi' | 'en_us';

const days = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'] as const;
const months = [
  ...(['january', 'february', 'march', 'april', 'may', 'june'] as const),
  ...(['july', 'august', 'september', 'october', 'november', 'december'] as const),
];

/** "vi" takes its names from the app's texts, so they follow the language that the customer chose. */
const texts = {
  vi: {
    weeksShort: () => days.map((day) => BaseTrans.get(day)),
    weeksFull: () => ['Thứ Hai', 'Thứ Ba', 'Thứ Tư', 'Thứ Năm', 'Thứ Sáu', 'Thứ Bảy', 'Chủ Nhật'],
    months: () => months.map((month) => BaseTrans.get(month)),
    done: () => BaseTrans.$confirm,
    cancel: () => '',
  },
  en_us: {
    weeksShort: () => ['Mon', 'Tue', 'Wed', 'Thur', 'Fri', 'Sat', 'Sun'],
    weeksFull: () => ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'],
    months: () => [
      ...['January', 'February', 'March', 'April', 'May', 'June'],
      ...['July', 'August', 'September', 'October', 'November', 'December'],
    ],
    done: () => 'Done',
    cancel: () => 'Cancel',
  },
};

/** What the date picker says: weeks begin on Monday, years in January. */
export const DatePickerI18n = {
  getLocaleWeeks: (locale: DateTimePickerLocale, full = true) =>
    full ? texts[locale].weeksFull() : texts[locale].weeksShort(),
  getLocaleMonths: (locale: DateTimePickerLocale) => texts[locale].months(),
  getLocaleDone: (locale: DateTimePickerLocale) => texts[locale].done(),
  getLocaleCancel: (locale: DateTimePickerLocale) => texts[locale].cancel(),
};

/** What the current language calls a part of a date: "Tháng", "Month". */
export const dateFieldName = (field: 'year' | 'month' | 'day' | 'hour' | 'minute' | 'second') =>
  BaseTrans.get(`date_${field}`);
