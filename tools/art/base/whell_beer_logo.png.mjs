import { at, edged, picture, sign, stages } from '../games.mjs';

const mug = '<?part beer?>';

export default picture(
  300,
  176,
  () =>
    edged(at(12, 74, mug, 1.05, -14) + at(288, 74, mug, [-1.05, 1.05], 14), stages.beer.ink, 3) +
    sign(
      [
        ['1·2·3', 150, 70, 68, -3],
        ['DÔ!', 150, 156, 76, -3],
      ],
      stages.beer.ink,
    ),
);
