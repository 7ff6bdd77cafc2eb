import { stages, title } from '../games.mjs';

export default title(
  190,
  [
    ['LUCKY', 84, 80],
    ['NUMBER', 160, 76],
  ],
  stages.night,
  [
    [34, 50, 13, -14],
    [300, 36, 11, 18, '#ffffff'],
    [308, 166, 14, 12],
  ],
);
