import { at, circle, darker, gold, mix, picture, rim, shine, stages, star, times } from '../games.mjs';

const { edge, light } = stages.red;
const middle = 140;

const around = (count, r, draw) =>
  times(count, (i) => {
    const angle = (i * 2 * Math.PI) / count;
    return draw(middle + Math.sin(angle) * r, middle - Math.cos(angle) * r, i);
  });

const lamp = (x, y, i) => circle(x, y, 4.2, i % 2 ? '#fff6dc' : gold.main);
const ball = (x, y, digit) =>
  circle(x, y + 2, 20, darker(edge, 0.2)) +
  circle(x, y, 19.5, '#ffffff') +
  `<g fill="${mix(edge, light, 0.3)}"><?text ${x} ${y + 10} 29 ${digit}?></g>`;

/** A dial with the ten digits. */
export default picture(
  280,
  280,
  () =>
    circle(middle, middle, 110, mix(edge, light, 0.75)) +
    circle(middle, middle, 84, light) +
    rim(280, 108, 30, stages.red) +
    around(30, 127, lamp) +
    around(10, 79, ball) +
    circle(middle, middle + 2, 45, edge) +
    circle(middle, middle, 44, shine()) +
    circle(middle, middle, 36, '#fff3cf') +
    at(middle, middle + 1, star(25, gold.dark)),
);
