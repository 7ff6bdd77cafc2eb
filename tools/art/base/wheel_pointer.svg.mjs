import { circle, gold, line, path, picture, shine, stages } from '../games.mjs';

const drop = 'M20 50L6.5 25A15.5 15.5 0 1 1 33.5 25Z';

/** Hangs from its pin, which is in the middle of its upper half. */
export default picture(
  40,
  54,
  () =>
    path(drop, stages.red.ink, 'opacity="0.35" transform="translate(0 2.5)"') +
    path(drop, shine(), 'stroke="#fff" stroke-width="2.5" stroke-linejoin="round"') +
    line('M10 18Q10 9 18 7.5', gold.light, 2.5) +
    circle(20, 18, 7, '#c9283c') +
    circle(18, 16, 2.2, '#ff9d8d'),
);
