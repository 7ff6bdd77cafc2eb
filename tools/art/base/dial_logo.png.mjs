import { at, picture, sign, stages, star } from '../games.mjs';

export default picture(
  330,
  190,
  () =>
    sign(
      [
        ['LUCKY', 165, 84, 80],
        ['NUMBER', 165, 160, 76],
      ],
      stages.night.ink,
    ) +
    at(34, 50, star(13), 1, -14) +
    at(300, 36, star(11, '#ffffff'), 1, 18) +
    at(308, 166, star(14), 1, 12),
);
