import { linear, picture, rect } from '../games.mjs';

/** A drum behind a digit. */
export default picture(22, 38, () =>
  rect(0, 0, 22, 38, linear([0, '#b9b4d0', 0.25, '#ffffff', 0.75, '#ffffff', 1, '#b9b4d0']), 'rx="3.5"'),
);
