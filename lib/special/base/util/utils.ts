import { format, isSameDay, isValid, parseISO } from 'date-fns';
import { launcher } from '#platform/launcher.ts';

export { assetExists } from '#core/asset.ts';
export { upperCaseFirst, upperCaseFullFirst } from '#core/text_case.ts';

const money = new Intl.NumberFormat('vi-VN', { maximumFractionDigits: 0 });

/** 150000 is written 150.000₫ */
export const numberToCurrency = (amount: number, symbol = '₫') => money.format(amount) + symbol;
export const numberToDecimal = (amount: number) => money.format(amount);

/** 1500 is written 1.5 K */
export function numericFormat(amount: number) {
  const [unit, suffix] = amount > 999_999_999 ? [1e9, ' B'] : amount > 999_999 ? [1e6, ' M'] : [1e3, ' K'];
  return amount < 1000 ? String(amount) : (amount / unit).toFixed(1).replace(/\.0$/, '') + suffix;
}

/** A price text such as 1.500.000 becomes 1.5m; what is below the shown unit is cut. */
export function getPriceByVietNamFormat(price: string) {
  if (price.length < 4) return price;
  let thousands = price.replaceAll('.', '').slice(0, -3);
  for (const [index, suffix] of ['k', 'm'].entries()) {
    if (thousands.length < 4) return thousands + suffix;
    if (thousands.length === 4) return Number(thousands) / 1000 + ['m', 'b'][index]!;
    thousands = thousands.slice(0, -3);
  }
  return `${thousands}b`;
}

export const dateToString = (date: Date | undefined, pattern = 'dd/MM/yyyy') =>
  date && isValid(date) ? format(date, pattern) : '';

/** ISO with "T" or a blank (no zone means local time), or a pattern of digits such as "dd-MM-yyyy". */
export function stringToDate(text: string, pattern?: string) {
  const date = pattern ? readByPattern(text, pattern) : parseISO(text.trim().replace(' ', 'T'));
  return date && isValid(date) ? date : undefined;
}

function readByPattern(text: string, pattern: string) {
  const shape = pattern
    .replace(/[^\w\s]/g, '\\$&')
    .replace(/yyyy|MM|dd|HH|mm|ss/g, (part) => `(?<${part}>\\d{${part.length}})`);
  const parts = text.match(new RegExp(`^${shape}$`))?.groups;
  if (!parts) return undefined;
  const [year = 1970, month = 1, day = 1, ...time] = ['yyyy', 'MM', 'dd', 'HH', 'mm', 'ss'].map((part) =>
    parts[part] === undefined ? undefined : Number(parts[part]),
  );
  const [hours = 0, minutes = 0, seconds = 0] = time;
  const date = new Date(year, month - 1, day, hours, minutes, seconds);
  return date.getMonth() === month - 1 && date.getHours() === hours ? date : undefined;
}

export const stringDateToStringDate = (text: string, { from, to }: { from?: string; to?: string } = {}) =>
  dateToString(stringToDate(text, from), to);

/** The same day, whatever the time; false when a date is missing. */
export const compareDate = (a: Date | undefined, b: Date | undefined) => !!a && !!b && isSameDay(a, b);

/** The date that birthday pickers open with: 1 January, eighteen years ago. */
export const initDateTime = () => new Date(new Date().getFullYear() - 18, 0, 1);

/** A Vietnamese mobile number, with or without the country's code before it. */
export const validatePhone = (text: string) => /(09|03|07|08|05)+([0-9]{8})\b/.test(text);

export const isHexColor = (text: string | undefined) => /^#+([a-fA-F0-9]{6}|[a-fA-F0-9]{3})$/.test(text ?? '');

/** The colour of the six digits after the first character; the brand's own when they aren't one. */
export const hexToColor = (text: string | undefined) =>
  /^.[a-f0-9]{6}/i.test(text ?? '') ? `#${text!.slice(1, 7)}` : 'var(--primary)';

/** The QR code as SVG text. */
export async function generateQRCode(code = '') {
  const QRCode = await import('qrcode');
  return QRCode.toString(code || ' ', { type: 'svg', margin: 0, width: 100 });
}

/** Links that would run a program inside the app or read the device. */
const unsafeLink = /^(javascript|data|vbscript|blob|file|content|intent|about|filesystem):/i;

/** Opens a link outside the app: web pages in the browser, other schemes (tel:, mailto:, messengers) by the system. */
export async function launchURL(link: string) {
  const url = link.replace(/\s/g, '');
  const opened =
    !unsafeLink.test(url) &&
    URL.canParse(url, location.origin) &&
    (await launcher.canOpen(url)) &&
    (await launcher.open(url));
  if (!opened) throw new Error(`Could not launch ${url}`);
}

/** The same for a tap: a link that nothing can open does nothing. */
export const openLink = (link: string) => launchURL(link).catch(() => {});
