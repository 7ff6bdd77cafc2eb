import { at, picture, sign, stages, star } from '../games.mjs';

export default picture(
  330,
  204,
  () =>
    sign(
      [
        ['LUCKY', 165, 88, 88],
        ['BOX', 165, 174, 92],
      ],
      stages.violet.ink,
    ) +
    at(24, 60, star(13), 1, -14) +
    at(308, 40, star(11, '#ffffff'), 1, 18) +
    at(272, 160, star(15), 1, 12) +
    at(58, 156, star(11, '#ffffff'), 1, -10),
);
