import { at, circle, path, picture, random, stage, stages, times } from '../games.mjs';

const bubble = () => {
  const r = random(3, 9);
  return at(
    random(0, 375),
    random(130, 812),
    circle(0, 0, r, '#fff3c4') + circle(-r * 0.3, -r * 0.3, r * 0.35, '#fff'),
  );
};

const foam =
  'M0 0H375V64C362 84 338 84 326 68C314 92 280 94 266 72C252 98 214 98 200 74C186 92 158 92 146 70C132 96 96 94 84 70C72 88 46 90 36 70C26 82 10 80 0 66Z';

export default picture(
  375,
  812,
  () =>
    stage(375, 812, stages.beer, { y: 420 }) +
    times(30, bubble) +
    path(foam, '#f3c76a', 'transform="translate(0 -15)"') +
    path(foam, '#fffaf0', 'transform="translate(0 -22)"'),
);
