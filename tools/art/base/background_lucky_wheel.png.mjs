import { confetti, picture, stage, stages } from '../games.mjs';

export default picture(
  375,
  812,
  () => stage(375, 812, stages.red, { y: 440 }) + confetti(375, 812, 34, { x: 187, y: 440, r: 210 }),
);
