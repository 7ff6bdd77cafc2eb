import { at, confetti, gift, picture, stage, stages, star } from '../games.mjs';

export default picture(
  327,
  400,
  () =>
    stage(327, 400, stages.violet, { y: 106, rings: 4 }) +
    confetti(327, 240, 40, { x: 163, y: 106, r: 74 }) +
    at(103, 44, gift(), 1.2) +
    at(80, 76, star(12), 1, -16) +
    at(250, 68, star(14), 1, 14),
);
