import { SpaTrans } from './spa_trans.ts';

/** 75 minutes read "1 giờ 15 phút". Nothing is said where nobody knows how long it takes. */
export function durationText(minutes: number) {
  const hours = Math.floor(minutes / 60);
  const rest = minutes % 60;
  return [hours && SpaTrans.$hours([String(hours)]), rest && SpaTrans.$minute([String(rest)])]
    .filter(Boolean)
    .join(' ');
}
