import { at, circle, darker, gold, line, mix, path, picture, rect, shine, stages, times } from '../games.mjs';

const { edge, light } = stages.red;
const board = (inset, color, radius) =>
  rect(34 + inset, 20 + inset, 297 - 2 * inset, 118 - 2 * inset, color, `rx="${radius}"`);
const lamps = (y) => times(11, (i) => circle(60 + i * 24.5, y, 3.6, i % 2 ? gold.main : '#fff6dc'));

/** The machine. Ten digits stand in its window, from 54 to 311 across and from 54 to 114 down; the lever takes the rest. */
export default picture(
  375,
  148,
  () =>
    rect(322, 74, 28, 30, darker(edge, 0.15), 'rx="6"') +
    line('M343 90V32', '#aeb6cf', 8) +
    line('M341 88V34', '#ffffff', 2.5, 'opacity="0.8"') +
    circle(343, 26, 13, light) +
    at(338.5, 21.5, circle(0, 0, 4, '#ffffff', 'opacity="0.75"')) +
    path('M28 134H337L346 147H19Z', darker(edge, 0.35)) +
    board(0, shine(), 20) +
    board(5, edge, 16) +
    rect(39, 25, 287, 62, mix(edge, light, 0.4), 'rx="16"') +
    lamps(36) +
    lamps(126) +
    rect(46, 46, 273, 70, shine(), 'rx="10"') +
    rect(50, 50, 265, 62, stages.night.ink, 'rx="7"'),
);
