import { stages, title } from '../games.mjs';

export default title(
  204,
  [
    ['LUCKY', 88, 88],
    ['BOX', 174, 92],
  ],
  stages.violet,
  [
    [24, 60, 13, -14],
    [308, 40, 11, 18, '#ffffff'],
    [272, 160, 15, 12],
    [58, 156, 11, -10, '#ffffff'],
  ],
);
