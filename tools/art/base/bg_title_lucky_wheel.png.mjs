import { at, picture, sign, stages, star } from '../games.mjs';

export default picture(
  330,
  204,
  () =>
    sign(
      [
        ['LUCKY', 165, 88, 88],
        ['WHEEL', 165, 172, 88],
      ],
      stages.red.ink,
    ) +
    at(24, 60, star(13), 1, -14) +
    at(308, 40, star(11, '#ffffff'), 1, 18) +
    at(300, 176, star(14), 1, 12),
);
