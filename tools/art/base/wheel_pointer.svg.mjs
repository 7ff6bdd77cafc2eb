import { circle, gold, line, path, picture, shine, stages } from '../games.mjs';

/** Hangs from its pin, which is in the middle of its upper half. */
export default picture(
  40,
  52,
  () =>
    path('M20 51L5 21A16.5 16.5 0 1 1 35 21Z', stages.red.ink, 'opacity="0.3" transform="translate(0 1)"') +
    path('M20 48L6 20A15.5 15.5 0 1 1 34 20Z', shine(), 'stroke="#fff" stroke-width="2.5" stroke-linejoin="round"') +
    line('M11 20Q11 9 20 8', gold.light, 2.5) +
    circle(20, 16, 7, '#c9283c') +
    circle(18, 14, 2.2, '#ff9d8d'),
);
