/**
 * How the games look: a lit stage in flat steps of one colour, and on it chunky enamelled things with gold edges and lamps.
 * Large surfaces stay flat, since gradients are what makes a PNG heavy; small things may shine.
 */
import {
  at,
  begin,
  circle,
  darker,
  definitions,
  ellipse,
  group,
  lighter,
  line,
  linear,
  mix,
  path,
  random,
  rect,
  times,
} from '../../stand_in/pictures/draw/ink.mjs';

export * from '../../stand_in/pictures/draw/ink.mjs';

/** Each game's stage, from its far edge to its light, and the ink of its outlines and shadows. */
export const stages = {
  red: { edge: '#7d1233', light: '#e8503c', ink: '#4a0a22' },
  violet: { edge: '#2f2479', light: '#7d6bec', ink: '#1b144d' },
  night: { edge: '#1d0c40', light: '#7a3fc4', ink: '#12062b' },
  beer: { edge: '#e88a12', light: '#ffd35c', ink: '#7a3a06' },
};

export const gold = { light: '#fff0b0', main: '#ffc233', dark: '#e0851a', deep: '#a9540f' };
export const papers = ['#ffd34d', '#ffffff', '#ff8f7a', '#7fd6ff', '#8fe3a2'];

/** A whole picture. `box` shows another part than the one from 0 0. */
export function picture(width, height, draw, box = `0 0 ${width} ${height}`) {
  begin(width * 31 + height);
  const content = draw();
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${box}"><defs>${definitions()}</defs>${content}</svg>`;
}

const wedge = (reach, half) => {
  const side = Math.tan((half * Math.PI) / 180) * reach;
  return `M0 0L${-side.toFixed(1)} ${-reach}H${side.toFixed(1)}Z`;
};

/** Light from one point: rings that grow darker, and rays through them. */
export function stage(width, height, { edge, light }, { x = width / 2, y = height / 2, rings = 5, rays = 12 } = {}) {
  const reach = Math.hypot(Math.max(x, width - x), Math.max(y, height - y)) + 10;
  const ring = (i) =>
    circle(x, y, reach * (1 - (i + 1) / (rings + 1)) ** 1.25, mix(edge, light, ((i + 1) / rings) ** 1.15));
  return (
    rect(0, 0, width, height, edge) +
    times(rings, ring) +
    at(
      x,
      y,
      group(
        times(rays, (i) =>
          path(wedge(reach, 90 / rays), mix(light, '#fff6dc', 0.3), `transform="rotate(${(i * 360) / rays})"`),
        ),
        'opacity="0.11"',
      ),
    )
  );
}

const points = (count, outer, inner) =>
  Array.from({ length: count * 2 }, (_, i) => {
    const [r, a] = [i % 2 ? inner : outer, (i * Math.PI) / count];
    return `${(Math.sin(a) * r).toFixed(2)} ${(-Math.cos(a) * r).toFixed(2)}`;
  }).join('L');

/** A plump star of the given radius around 0 0. */
export const star = (r, color = gold.main) =>
  path(`M${points(5, r, r * 0.54)}Z`, color, `stroke="${color}" stroke-width="${r * 0.24}" stroke-linejoin="round"`) +
  path(`M${points(5, r * 0.62, r * 0.34)}Z`, lighter(color, 0.55), 'opacity="0.75"');

/** Papers in the air, each folded once. `free` keeps a disc clear of them. */
export function confetti(width, height, count, free) {
  return times(count, (i) => {
    const [x, y] = [random(0, width), random(0, height)];
    if (free && Math.hypot(x - free.x, y - free.y) < free.r) return '';
    const color = papers[i % papers.length];
    const piece = i % 3 ? rect(-5, -3, 5, 6, color) + rect(0, -3, 5, 6, darker(color, 0.25)) : circle(0, 0, 3, color);
    return at(x, y, piece, random(0.7, 1.25), random(0, 180));
  });
}

/** A gold edge for boards and rims, as a paint. */
export const shine = () =>
  linear([0, gold.light, 0.35, gold.main, 0.6, gold.dark, 0.8, gold.main, 1, gold.light], [0, 0, 1, 1]);

/** Letters as on a fairground sign: [text, middle, baseline, size, turn in degrees] for each line. */
export function sign(lines, ink) {
  const rows = (dy = 0) =>
    lines
      .map(
        ([text, x, y, size, turn = -2]) =>
          `<g transform="rotate(${turn} ${x} ${y})"><?text ${x} ${y + dy} ${size} ${text}?></g>`,
      )
      .join('');
  const size = lines[0][3];
  const outlined = (color, width, dy) =>
    `<g fill="${color}" stroke="${color}" stroke-width="${(size * width).toFixed(1)}" stroke-linejoin="round">${rows(dy)}</g>`;
  return (
    outlined(ink, 0.27, size * 0.1) +
    outlined('#fff', 0.15, 0) +
    outlined(gold.deep, 0.05, size * 0.035) +
    `<g fill="${linear([0, '#ffe873', 0.5, gold.main, 0.52, '#ffae22', 1, '#f58a17'])}">${rows()}</g>`
  );
}

/** A game's name under stars: [text, baseline, size] for each line, [x, y, size, turn in degrees, colour] for each star. */
export const title = (height, lines, { ink }, stars) =>
  picture(
    330,
    height,
    () =>
      sign(
        lines.map(([text, y, size]) => [text, 165, y, size]),
        ink,
      ) + stars.map(([x, y, size, turn, color]) => at(x, y, star(size, color), 1, turn)).join(''),
  );

/** Whatever it holds, within an edge of ink. */
export const edged = (content, ink, width) =>
  `<filter id="edge" x="-20%" y="-20%" width="140%" height="140%"><feMorphology in="SourceAlpha" operator="dilate" radius="${width}" result="wide"/>` +
  `<feFlood flood-color="${ink}"/><feComposite in2="wide" operator="in"/><feMerge><feMergeNode/><feMergeNode in="SourceGraphic"/></feMerge></filter>` +
  group(content, 'filter="url(#edge)"');

/** What a standing thing throws on the ground. */
export const footing = (x, y, r, ink) => ellipse(x, y, r, r * 0.16, ink, 'opacity="0.35"');

/** A wrapped box in a square of 100, seen a little from above. Sad when `face` is set, and then without its colours. */
export function gift({ box = '#e2402f', ribbon = gold.main, face = false } = {}) {
  const [side, lid] = [darker(box, 0.2), lighter(box, 0.16)];
  const loop = 'M50 27C40 4 17 8 23 21C27 29 41 29 50 27Z';
  return (
    path(loop, ribbon) +
    at(100, 0, path(loop, darker(ribbon, 0.12)), [-1, 1]) +
    path('M44 24C38 15 29 14 30 19C31 23 38 25 44 24Z', darker(ribbon, 0.5)) +
    at(100, 0, path('M44 24C38 15 29 14 30 19C31 23 38 25 44 24Z', darker(ribbon, 0.55)), [-1, 1]) +
    path('M15 44H85V85Q85 92 78 92H22Q15 92 15 85Z', box) +
    path('M67 44H85V85Q85 92 78 92H67Z', side) +
    path('M15 46H85V54H15Z', '#000', 'opacity="0.16"') +
    (face ? '' : path('M42 46H58V92H42Z', ribbon) + path('M53 46H58V92H53Z', darker(ribbon, 0.22))) +
    rect(8, 29, 84, 18, lid, 'rx="5"') +
    path('M70 29H87Q92 29 92 34V42Q92 47 87 47H70Z', box) +
    path('M42 29H58V47H42Z', lighter(ribbon, 0.25)) +
    path('M53 29H58V47H53Z', ribbon) +
    line('M14 34H34', '#fff', 3, 'opacity="0.55"') +
    ellipse(50, 26, 7, 6, lighter(ribbon, 0.3)) +
    (face
      ? circle(37, 64, 3.6, '#2a2f52') +
        circle(63, 64, 3.6, '#2a2f52') +
        line('M40 80Q50 71 60 80', '#2a2f52', 3.6) +
        path('M70 68C76 76 75 82 70 82S64 76 70 68Z', '#8fdcff')
      : '')
  );
}

/** What stands behind the name of a prize: a gift in the light, with stars and confetti around it. */
export const prizeCard = (colors, wrapping) =>
  picture(
    327,
    400,
    () =>
      stage(327, 400, colors, { y: 106, rings: 4 }) +
      confetti(327, 240, 40, { x: 163, y: 106, r: 74 }) +
      at(103, 44, gift(wrapping), 1.2) +
      at(80, 76, star(12), 1, -16) +
      at(250, 68, star(14), 1, 14),
  );

/** The ring around a wheel: enamel between two gold edges, `wide` from its inner radius outwards. Its lamps are lit by the app. */
export function rim(size, inner, wide, { edge, light, ink }) {
  const middle = size / 2;
  const ring = (r, width, color, more = '') =>
    `<circle cx="${middle}" cy="${middle}" r="${r}" fill="none" stroke="${color}" stroke-width="${width}" ${more}/>`;
  return (
    ring(inner - 4, 8, ink, 'opacity="0.22"') +
    ring(inner + wide / 2, wide, edge) +
    ring(inner + wide * 0.64, wide * 0.4, mix(edge, light, 0.35)) +
    ring(inner + 2, 4.5, shine()) +
    ring(inner + wide - 2, 6, shine()) +
    ring(inner + wide - 0.5, 1, gold.deep)
  );
}

/** The button in a wheel's middle. */
export function hub(size, { ink }) {
  const [middle, r] = [size / 2, size / 2 - 1];
  const red = linear([0, '#ff7a5c', 0.5, '#e5383b', 1, '#b81d3a']);
  return (
    circle(middle, middle + 0.5, r, ink, 'opacity="0.35"') +
    circle(middle, middle, r * 0.95, shine()) +
    circle(middle, middle, r * 0.79, '#8f1230') +
    circle(middle, middle - r * 0.03, r * 0.74, red) +
    ellipse(middle, middle - r * 0.42, r * 0.46, r * 0.2, '#fff', 'opacity="0.35"') +
    `<g fill="#7d1029"><?text ${middle} ${middle + r * 0.3} ${r * 0.76} GO?></g>` +
    `<g fill="#fff"><?text ${middle} ${middle + r * 0.25} ${r * 0.76} GO?></g>`
  );
}
