type Fault = 'input_phone' | 'tooShortPhoneNumber' | 'enter_phone_request_message' | 'invalidFormatPhoneNumber';

type ReadNumber = { phone: string; fault?: undefined } | { phone?: undefined; fault: Fault };

const vietnam = '+84';
/** What people write between the digits, and the invisible marks that come along from other apps. */
const separators = /[\s.,()/\-–]|\p{Cf}/gu;

/** The number as its country writes it, from whatever a customer types or pastes; Vietnamese ones begin with 0. */
export function readPhoneNumber(text: string, countryCode: string): ReadNumber {
  const written = text.replace(separators, '').replace(/^00/, '+');
  if (!written) return { fault: 'input_phone' };
  const digits = written.startsWith(countryCode) ? written.slice(countryCode.length) : written;
  if (!/^\d+$/.test(digits)) return { fault: 'invalidFormatPhoneNumber' };
  return countryCode === vietnam
    ? readVietnamese(digits)
    : measured(digits, 8 - countryCode.length, 16 - countryCode.length);
}

function readVietnamese(digits: string) {
  const own = digits.replace(/^84(?=\d{9})/, '').replace(/^0/, '');
  if (own.startsWith('0')) return { fault: 'invalidFormatPhoneNumber' } as const;
  const length = own.startsWith('2') ? 10 : 9;
  return measured(`0${own}`, length + 1, length + 1);
}

function measured(phone: string, shortest: number, longest: number): ReadNumber {
  if (phone.length < shortest) return { fault: 'tooShortPhoneNumber' };
  return phone.length > longest ? { fault: 'enter_phone_request_message' } : { phone };
}

/** What is wrong with a number to reach somebody by. That of another country begins with "+" or "00". */
export function phoneFault(typed: string) {
  const isForeign = /^(\+|00)(?!84)/.test(typed.replace(separators, ''));
  return readPhoneNumber(typed, isForeign ? '+' : vietnam).fault;
}

/** How to reach somebody by what was typed: a number of another country stays as it is. */
export const plainPhone = (typed: string) => readPhoneNumber(typed, vietnam).phone ?? typed.trim();

/** How the rest of the world dials it. */
export const internationalNumber = (phone: string, countryCode: string) =>
  countryCode + (countryCode === vietnam ? phone.replace(/^0/, '') : phone);
