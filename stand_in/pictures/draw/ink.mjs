/** Colours, gradients, filters and shapes that every piece is drawn with. */

let defs = new Map();
let seed = 1;
let low = 1;

/** A picture of its own: the same random numbers at each run, and only the paints that it uses. */
export function begin(from) {
  defs = new Map();
  seed = from;
}
/** How long the shades in `draw` are: 1 is a low morning sun. */
export function sunlit(length, draw) {
  const before = low;
  low = length;
  const drawn = draw();
  low = before;
  return drawn;
}
export const definitions = () => [...defs.values()].join('');

export function random(low = 0, high = 1) {
  seed = (seed * 16807) % 2147483647;
  return low + ((seed - 1) / 2147483646) * (high - low);
}
export const times = (count, draw) => Array.from({ length: count }, (_, index) => draw(index)).join('');
export const pick = (list) => list[Math.floor(random(0, list.length))];
const n = (value) => Number(value.toFixed(2));

function define(key, write) {
  const known = defs.get(key);
  const id = known ? known.match(/id="([^"]+)"/)[1] : `d${defs.size}`;
  if (!known) defs.set(key, write(id));
  return id;
}

const channels = (hex) =>
  hex.length === 4
    ? [1, 2, 3].map((at) => Number.parseInt(hex[at].repeat(2), 16))
    : [1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16));
export function mix(from, to, amount) {
  const [a, b] = [channels(from), channels(to)];
  return `#${a
    .map((value, i) =>
      Math.round(value + (b[i] - value) * amount)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;
}
export const lighter = (color, amount) => mix(color, '#fff6e6', amount);

/** Shadows keep a strong colour's own hue; pale things, such as china and cream, turn to warm tan and never to grey. */
export function darker(color, amount) {
  const parts = channels(color);
  const strong = Math.min(1, (1 - Math.min(...parts) / Math.max(...parts, 1)) / 0.42);
  const keep = [0.58 - 0.28 * strong, 0.25 - 0.05 * strong, 0.13 * strong];
  return `#${parts
    .map((value, i) =>
      Math.round(value * (1 - amount * (1 - keep[i])))
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;
}

/** A colour that lets through what is behind it. */
export const fade = (color, opacity) =>
  `${mix(color, color, 0)}${Math.round(opacity * 255)
    .toString(16)
    .padStart(2, '0')}`;

/** Stops are told as place, colour, place, colour … */
const stopsOf = (stops) =>
  stops.map((at, i) => (i % 2 ? '' : `<stop offset="${at}" stop-color="${stops[i + 1]}"/>`)).join('');

export function linear(stops, [x1, y1, x2, y2] = [0, 0, 0, 1], whole = false) {
  const units = whole ? ' gradientUnits="userSpaceOnUse"' : '';
  const id = define(
    `l${JSON.stringify([stops, x1, y1, x2, y2, whole])}`,
    (own) =>
      `<linearGradient id="${own}" x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}"${units}>${stopsOf(stops)}</linearGradient>`,
  );
  return `url(#${id})`;
}
export const across = (stops) => linear(stops, [0, 0, 1, 0]);
export const down = (stops) => linear(stops);
export function radial(stops, [cx, cy, r] = [0.5, 0.5, 0.5], focus = [cx, cy]) {
  const id = define(
    `r${JSON.stringify([stops, cx, cy, r, focus])}`,
    (own) =>
      `<radialGradient id="${own}" cx="${cx}" cy="${cy}" r="${r}" fx="${focus[0]}" fy="${focus[1]}">${stopsOf(stops)}</radialGradient>`,
  );
  return `url(#${id})`;
}

/** Light falls from the left: a round body is brightest a quarter in and catches some light back at its right edge. */
export const round = (color, shine = 0.55) =>
  across([
    0,
    darker(color, 0.28),
    0.12,
    color,
    0.3,
    lighter(color, shine),
    0.5,
    color,
    0.82,
    darker(color, 0.36),
    0.95,
    darker(color, 0.42),
    1,
    darker(color, 0.26),
  ]);

export function blur(amount) {
  const id = define(
    `b${amount}`,
    (own) =>
      `<filter id="${own}" x="-100%" y="-100%" width="300%" height="300%"><feGaussianBlur stdDeviation="${amount}"/></filter>`,
  );
  return `filter="url(#${id})"`;
}

/** A surface of its own: speckled, veined or fibrous, laid over what it is put on. */
export function texture(color, frequency, { contrast = 1, octaves = 3, opacity = 0.5, from = 3 } = {}) {
  const [r, g, b] = channels(color).map((value) => n(value / 255));
  const id = define(
    `t${JSON.stringify([color, frequency, contrast, octaves, opacity, from])}`,
    (own) =>
      `<filter id="${own}" x="0" y="0" width="100%" height="100%"><feTurbulence type="fractalNoise" baseFrequency="${frequency}" numOctaves="${octaves}" seed="${from}"/>` +
      `<feColorMatrix values="0 0 0 0 ${r} 0 0 0 0 ${g} 0 0 0 0 ${b} ${contrast * 2} ${contrast} 0 0 ${n(-1.25 * contrast)}"/>` +
      `<feComponentTransfer><feFuncA type="linear" slope="${opacity}"/></feComponentTransfer><feComposite in2="SourceGraphic" operator="in"/></filter>`,
  );
  return `filter="url(#${id})"`;
}

/** Frays an edge, so that bread, cream and crumbs aren't cut with a ruler. */
export function rough(size, frequency = 0.05, from = 2) {
  const id = define(
    `w${size},${frequency},${from}`,
    (own) =>
      `<filter id="${own}" x="-10%" y="-10%" width="120%" height="120%"><feTurbulence type="fractalNoise" baseFrequency="${frequency}" numOctaves="2" seed="${from}"/>` +
      `<feDisplacementMap in="SourceGraphic" scale="${size}" xChannelSelector="R" yChannelSelector="G"/></filter>`,
  );
  return `filter="url(#${id})"`;
}

export function clip(shape, content) {
  const id = define(`c${shape}`, (own) => `<clipPath id="${own}">${shape}</clipPath>`);
  return `<g clip-path="url(#${id})">${content}</g>`;
}

/** Fades what it holds by a white-on-black drawing. */
export function mask(shape, content) {
  const id = define(`m${shape}`, (own) => `<mask id="${own}">${shape}</mask>`);
  return `<g mask="url(#${id})">${content}</g>`;
}

export const path = (d, fill, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`;
export const line = (d, color, width, more = '') =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;
export const ellipse = (cx, cy, rx, ry, fill, more = '') =>
  `<ellipse cx="${n(cx)}" cy="${n(cy)}" rx="${n(rx)}" ry="${n(ry)}" fill="${fill}" ${more}/>`;
export const circle = (cx, cy, r, fill, more = '') => ellipse(cx, cy, r, r, fill, more);
export const rect = (x, y, width, height, fill, more = '') =>
  `<rect x="${n(x)}" y="${n(y)}" width="${n(width)}" height="${n(height)}" fill="${fill}" ${more}/>`;
export const group = (content, more = '') => `<g ${more}>${content}</g>`;
export const at = (x, y, content, scale = 1, turn = 0) =>
  `<g transform="translate(${n(x)} ${n(y)})${turn ? ` rotate(${n(turn)})` : ''}${scale === 1 ? '' : ` scale(${[scale].flat().join(' ')})`}">${content}</g>`;

/** A smooth curve through points. */
export function curve(points, closed = false) {
  const of = (i) =>
    closed ? points[(i + points.length) % points.length] : points[Math.max(0, Math.min(points.length - 1, i))];
  let d = `M${n(points[0][0])} ${n(points[0][1])}`;
  for (let i = 0; i < points.length - (closed ? 0 : 1); i++) {
    const [a, b, c, e] = [of(i - 1), of(i), of(i + 1), of(i + 2)];
    d += `C${n(b[0] + (c[0] - a[0]) / 6)} ${n(b[1] + (c[1] - a[1]) / 6)} ${n(c[0] - (e[0] - b[0]) / 6)} ${n(c[1] - (e[1] - b[1]) / 6)} ${n(c[0])} ${n(c[1])}`;
  }
  return d + (closed ? 'Z' : '');
}

/** How flat a round opening looks from where the viewer sits. */
const tilt = 0.27;

/** The outline of a turned body, from [radius, height] pairs, top first. Its foot stands at height 0, up is negative. */
export function turned(profile, flat = tilt) {
  const [top, foot] = [profile[0], profile.at(-1)];
  const left = curve(profile.map(([r, y]) => [-r, y]));
  const right = curve(profile.map(([r, y]) => [r, y]).reverse()).replace(/^M[^C]+/, '');
  return `${left}A${n(foot[0])} ${n(foot[0] * flat)} 0 0 0 ${n(foot[0])} ${n(foot[1])}${right}A${n(top[0])} ${n(top[0] * flat)} 0 0 0 ${n(-top[0])} ${n(top[1])}Z`;
}

/**
 * The shade that a standing thing throws in low sun: sharp at its foot, softer and paler to the far right.
 * `head` is the radius at its top.
 */
export function shade(foot, height, head = foot, strength = 1) {
  const [dx, dy, flat] = [height * 0.82 * low, -height * 0.15 * low, 0.26];
  const hull = `M${n(-foot * 0.2)} ${n(-foot * flat)}L${n(dx - head * 0.2)} ${n(dy - head * flat)}A${n(head)} ${n(head * flat)} 0 0 1 ${n(dx + head * 0.2)} ${n(dy + head * flat)}L${n(foot * 0.2)} ${n(foot * flat)}A${n(foot)} ${n(foot * flat)} 0 0 1 ${n(-foot * 0.2)} ${n(-foot * flat)}Z`;
  return (
    path(
      hull,
      across([
        0,
        fade('#7a4412', 0.62 * strength),
        0.35,
        fade('#7a4412', 0.46 * strength),
        1,
        fade('#7a4412', 0.12 * strength),
      ]),
      blur(n(foot * 0.07)),
    ) +
    ellipse(
      foot * 0.06,
      foot * 0.05,
      foot * 1.03,
      foot * 0.29,
      '#52260a',
      `opacity="${n(0.6 * strength)}" ${blur(n(foot * 0.05))}`,
    )
  );
}
