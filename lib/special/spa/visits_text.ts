import { upperCaseFirst } from '#core/text_case.ts';
import { SpaTrans } from './spa_trans.ts';

/** How many visits: "5 Lần". */
export const visitsText = (count: number) =>
  `${count} ${upperCaseFirst(count === 1 ? SpaTrans.$time : SpaTrans.$times)}`;

/** Which visit it is: "Đá nóng 60 phút lần 2 tại NORVIK Spa". One that was cancelled has no number. */
export const visitLine = (name: string, number: number, place = '') =>
  [number > 0 ? SpaTrans.$visitNumber([name, String(number)]) : name, place && `${SpaTrans.$at} ${place}`]
    .filter(Boolean)
    .join(' ')
    // Without a name: "Lần 2 tại NORVIK Spa".
    .replace(/^[, ]+./, (start) => start.slice(-1).toUpperCase());
