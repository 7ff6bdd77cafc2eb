import { numberToCurrency } from '../../../base/util/utils.ts';

/** More digits than anyone tops up, and few enough to count exactly. */
const longest = 10;

/** Keeps the digits of what was typed or pasted, in groups of three: "12a34" is 1.234 */
export function grouped(typed: string) {
  const digits = typed.replaceAll(/\D/g, '').slice(0, longest);
  return digits && numberToCurrency(Number(digits), '');
}
