import { stages, title } from '../games.mjs';

export default title(
  204,
  [
    ['LUCKY', 88, 88],
    ['WHEEL', 172, 88],
  ],
  stages.red,
  [
    [24, 60, 13, -14],
    [308, 40, 11, 18, '#ffffff'],
    [300, 176, 14, 12],
  ],
);
