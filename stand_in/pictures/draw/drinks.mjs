/** Cups, glasses and what is in them. Each stands with its foot at 0, 0. */
import {
  across,
  at,
  blur,
  circle,
  clip,
  darker,
  down,
  ellipse,
  fade,
  group,
  lighter,
  line,
  linear,
  mix,
  path,
  pick,
  radial,
  random,
  rect,
  round,
  shade,
  times,
  turned,
} from './ink.mjs';

/**
 * Bare markup for use as a clip shape, so it needs no colour. The height follows from the
 * flattening: a radius of 93 at 0.3 gives 27.9.
 */
const inside = (r, y, flat) => `<ellipse cx="0" cy="${y}" rx="${r}" ry="${r * flat}"/>`;

/** The leaf that a steady hand pours, as seen from above on a disc of radius 100. */
function leafArt(cream = '#fff1d8') {
  // One curved stripe, 14 thick in the middle, its tips swept upwards. With y 56 and wide 50 the
  // middle runs from 55 to 69, while the tips sit at 48 to either side and at height 32.
  const feather = (y, wide) =>
    path(
      `M0 ${y + 13}C${-wide * 0.5} ${y + 8} ${-wide} ${y - 12} ${-wide * 0.96} ${y - 24}C${-wide * 0.6} ${y - 8} ${-wide * 0.3} ${y - 6} 0 ${y - 1}C${wide * 0.3} ${y - 6} ${wide * 0.6} ${y - 8} ${wide * 0.96} ${y - 24}C${wide} ${y - 12} ${wide * 0.5} ${y + 8} 0 ${y + 13}Z`,
      cream,
    );
  // The opacity belongs to the group, so stripes that meet fade as one shape and show no seams.
  // The brown line comes last because it has to split the stripes and the cream tip above them.
  return (
    group(
      [
        [56, 50],
        [35, 62],
        [14, 64],
        [-7, 58],
        [-28, 46],
        [-47, 31],
      ]
        .map(([y, wide]) => feather(y, wide))
        .join(''),
      'opacity="0.96"',
    ) +
    path('M0 -78C-13 -70 -15 -58 0 -50C15 -58 13 -70 0 -78Z', cream) +
    line('M0 -70L0 74', '#a8652f', 3.4, 'opacity="0.7"')
  );
}
/**
 * Three hearts, each inside the one before: cream, a faint brown, then cream again, which leaves a
 * tinted ring. Like leafArt it works without arguments, which is how cup and cupFromAbove call
 * their art.
 */
export const heartArt = (cream = '#fff1d8') =>
  path('M0 70C-16 42 -66 22 -62 -20C-58 -56 -18 -58 0 -28C18 -58 58 -56 62 -20C66 22 16 42 0 70Z', cream) +
  path(
    'M0 50C-12 28 -46 16 -44 -14C-41 -38 -14 -40 0 -14C14 -40 41 -38 44 -14C46 16 12 28 0 50Z',
    '#c98a4b',
    'opacity="0.35"',
  ) +
  path('M0 36C-10 20 -32 10 -30 -10C-28 -26 -10 -28 0 -8C10 -28 28 -26 30 -10C32 10 10 20 0 36Z', cream);

/**
 * The stops darken towards the edge. Both cups fall back on this when fill is null or undefined.
 */
const coffeeFace = () =>
  radial([0, '#c58446', 0.62, '#b06c32', 0.88, '#8a4a1e', 0.97, '#6b3413', 1, '#552709'], [0.45, 0.4, 0.62]);

/**
 * Every size is a share of r, and the plate is flattened to 0.3, the same as the cup, so both seem
 * to lie on one table. With r 160 the plate is 48 high from its middle, and its underside shows
 * 9.6 lower.
 */
export function saucer(r, color) {
  return (
    ellipse(r * 0.2, r * 0.13, r * 1.12, r * 0.36, '#7a4412', `opacity="0.5" ${blur(r * 0.05)}`) +
    ellipse(0, r * 0.06, r, r * 0.3, darker(color, 0.4)) +
    ellipse(0, 0, r, r * 0.3, linear([0, lighter(color, 0.7), 0.45, color, 1, darker(color, 0.3)], [0, 0, 1, 0.5])) +
    ellipse(0, r * 0.012, r * 0.9, r * 0.26, linear([0, darker(color, 0.18), 1, lighter(color, 0.4)], [0, 0, 1, 0.6])) +
    ellipse(r * 0.1, r * 0.03, r * 0.6, r * 0.17, '#7a4412', `opacity="0.35" ${blur(r * 0.04)}`)
  );
}

/** A wide cup: 200 across and 150 high at scale 1. */
export function cup({ color = '#f4ead9', art = leafArt, fill, saucerColor = color, handle = 1, glaze = '' } = {}) {
  // The wall, the rim, the opening, the drink and its art all use this one ratio. A different
  // value in one of them would make the drink look tilted against the rim.
  const flat = 0.3;
  // Pairs of radius and height from the rim to the foot, with up being negative. The first pair
  // has to match the ellipse of the rim, which is drawn with radius 100 at -150.
  const body = turned(
    [
      [100, -150],
      [99, -110],
      [90, -66],
      [70, -28],
      [50, -9],
      [47, 0],
    ],
    flat,
  );
  // The upper end starts at 88, inside the wall, which is about 99 from the middle at that height.
  // The body is painted afterwards and hides the joint.
  const ear = 'M88 -118C134 -130 160 -104 150 -76C141 -48 106 -38 80 -46';
  // An undefined saucerColor becomes the cup's colour, so pass null or an empty string to get just
  // a shadow. A handle of -1 mirrors the ear to the left. The art is turned first and flattened by
  // the outer call, so it turns within the surface instead of tipping. The drink sits 8 below the
  // opening that clips it: its far edge at -168 leaves about 9 of the inner wall in view, and its
  // near edge at -114 is cut off at about -121.
  return (
    (saucerColor ? at(0, 6, saucer(160, saucerColor)) : shade(52, 150, 90)) +
    group(
      line(ear, darker(color, 0.45), 25) +
        line(ear, across([0, darker(color, 0.3), 0.55, color, 1, darker(color, 0.2)]), 21) +
        at(0, -3, line(ear, lighter(color, 0.75), 6, `opacity="0.85" ${blur(1.4)}`)),
      `transform="scale(${handle} 1)"`,
    ) +
    path(body, round(color)) +
    (glaze ? clip(`<path d="${body}"/>`, glaze) : '') +
    path(body, down([0, fade('#fff', 0.1), 0.45, fade('#fff', 0), 1, fade('#7a4412', 0.42)])) +
    clip(`<path d="${body}"/>`, line('M-62 -140C-64 -100 -58 -64 -44 -34', '#fff', 13, `opacity="0.55" ${blur(4)}`)) +
    ellipse(
      0,
      -150,
      100,
      100 * flat,
      linear([0, lighter(color, 0.85), 0.5, lighter(color, 0.35), 1, darker(color, 0.1)], [0, 0, 1, 0.4]),
    ) +
    ellipse(
      0,
      -149,
      93,
      93 * flat - 0.5,
      across([0, darker(color, 0.5), 0.6, darker(color, 0.12), 1, lighter(color, 0.3)]),
    ) +
    clip(
      inside(93, -149, flat),
      ellipse(0, -141, 90, 90 * flat, fill ?? coffeeFace()) +
        at(0, -141, at(0, 0, art(), 0.88, -24), [1, flat]) +
        ellipse(-6, -172, 100, 22, '#7a4412', `opacity="0.28" ${blur(6)}`) +
        ellipse(-38, -136, 30, 5, '#fff', `opacity="0.25" ${blur(3)}`),
    )
  );
}

/** The same cup from above, 200 across without its saucer. */
export function cupFromAbove({ color = '#f4ead9', art = leafArt, fill, turn = 0, plate = true } = {}) {
  // The handle starts at 86, under the cup's circle of 100, so its inner end stays hidden. The art
  // reaches 92 after scaling and is trimmed to the drink's 86. The wide blurred ring is set off to
  // the upper left, so the clip lets it darken just the lower right of the drink. Without plate,
  // the plate's own shadow goes too.
  return (
    (plate
      ? circle(26, 34, 168, '#7a4412', `opacity="0.42" ${blur(16)}`) +
        circle(0, 0, 160, linear([0, lighter(color, 0.75), 0.5, color, 1, darker(color, 0.22)], [0, 0, 1, 1])) +
        circle(0, 0, 146, linear([0, darker(color, 0.12), 1, lighter(color, 0.55)], [0, 0, 1, 1])) +
        circle(0, 0, 140, color)
      : '') +
    circle(20, 26, 104, '#7a4412', `opacity="0.5" ${blur(12)}`) +
    at(
      0,
      0,
      rect(86, -13, 74, 26, down([0, lighter(color, 0.8), 0.5, color, 1, darker(color, 0.3)]), 'rx="13"'),
      1,
      38,
    ) +
    circle(0, 0, 100, linear([0, '#ffffff', 0.5, color, 1, darker(color, 0.28)], [0.1, 0, 0.9, 1])) +
    circle(0, 0, 91, linear([0, darker(color, 0.45), 1, lighter(color, 0.5)], [0.1, 0, 0.9, 1])) +
    circle(2, 3, 86, fill ?? coffeeFace()) +
    clip(
      '<circle cx="2" cy="3" r="86"/>',
      at(2, 3, art(), 0.92, turn) +
        circle(-6, -10, 96, 'none', `stroke="#7a4412" stroke-width="22" opacity="0.3" ${blur(8)}`),
    ) +
    at(-40, -46, ellipse(0, 0, 24, 8, '#fff', `opacity="0.35" ${blur(5)}`), 1, -40)
  );
}

/**
 * The default turn is drawn anew on each call, so cubes made without one lie at different angles.
 */
function ice(size, color = '#ffffff', turn = random(-30, 30)) {
  const s = size / 2;
  // Turns coordinates between -1 and 1 into drawing units. For a size of 60, the corner -0.95,
  // -0.45 becomes -28.5, -13.5.
  const corner = (x, y) => `${(x * s).toFixed(1)} ${(y * s).toFixed(1)}`;
  // The stroke in the face's own colour rounds its corners and widens it by half the stroke, 2.1
  // for a size of 60. The opacity covers fill and stroke together, so no darker seam appears where
  // they overlap.
  const face = (points, opacity) =>
    path(
      `M${points.map(([x, y]) => corner(x, y)).join('L')}Z`,
      color,
      `opacity="${opacity}" stroke="${color}" stroke-width="${size * 0.07}" stroke-linejoin="round"`,
    );
  // The three faces differ in opacity alone, from 0.62 on top to 0.15 on the right, which gives
  // the cube its form in a single colour. Blurs and strokes grow with the size, and the glint
  // turns along with the cube.
  return at(
    0,
    0,
    group(
      face(
        [
          [-0.95, -0.45],
          [0.1, -1],
          [0.95, -0.55],
          [-0.05, 0],
        ],
        0.62,
      ) +
        face(
          [
            [-0.95, -0.38],
            [-0.08, 0.08],
            [-0.06, 1],
            [-0.85, 0.52],
          ],
          0.3,
        ) +
        face(
          [
            [0.02, 0.08],
            [0.95, -0.45],
            [0.85, 0.5],
            [0.02, 1],
          ],
          0.15,
        ),
      blur(size * 0.018),
    ) +
      line(
        `M${corner(-0.6, -0.42)}L${corner(0.05, -0.78)}`,
        '#fff',
        size * 0.07,
        `opacity="0.9" ${blur(size * 0.025)}`,
      ),
    1,
    turn,
  );
}

/**
 * Scatters beads between two heights, each with a bright spot at its upper left. With a width of
 * 82 they reach 77.9 to either side, more than the glass has near its foot, so glass clips them to
 * its outline.
 */
const drops = (count, width, top, bottom) =>
  times(count, () => {
    const [x, y, r] = [random(-width, width) * 0.95, random(top, bottom), random(1.2, 4.2)];
    return (
      ellipse(x, y, r, r * 1.25, radial([0, fade('#fff', 0.15), 0.7, fade('#fff', 0.25), 1, fade('#3a1d0a', 0.35)])) +
      circle(x - r * 0.3, y - r * 0.45, r * 0.34, '#fff', 'opacity="0.95"')
    );
  });

/**
 * A tall tumbler: 180 across and 320 high at scale 1. `layers` are stops from the surface down,
 * `within` hangs in the drink, `afloat` lies on it, `over` sits on the glass's rim.
 */
export function glass({
  layers,
  level = -268,
  within = '',
  afloat = '',
  over = '',
  behind = '',
  stir = '',
  cubes = 7,
  wet = 60,
  surface,
}) {
  const flat = 0.24;
  // The straight slope of the wall, from 68 at the foot to 90 at the rim. At the default level of
  // -268 it gives about 86.4, and whatever touches the drink's surface is sized from that.
  const radius = (y) => 68 + (-y / 320) * 22;
  const outer = turned(
    [
      [90, -320],
      [84, -220],
      [76, -90],
      [69, -8],
      [66, 0],
    ],
    flat,
  );
  // The drink stays 3.5 to 5 inside the wall and ends at -22, which leaves a thick glass base. The
  // heights must run downwards, so level has to be less than -150; otherwise the profile doubles
  // back.
  const inner = turned(
    [
      [radius(level) - 3.5, level],
      [radius(-150) - 4.5, -150],
      [radius(-22) - 5, -22],
    ],
    flat,
  );
  // Offsets and colours alternate in layers, so index 1 is the colour at the surface and index 3
  // the second colour, which tints the sunken ice. At least two stops are therefore needed.
  const top = surface ?? layers[1];
  // The last colour is the one at the bottom; it also tints the glass base and the light thrown on
  // the table.
  const lit = layers.at(-1);
  // The order builds depth: far rim, behind, drink, stir, sunken ice and within, surface, floating
  // ice, afloat, near rim, over. The sunken cubes go down in pairs 42 apart, so 7 of them fill
  // four rows, starting 40 below the surface. Zero cubes also removes the three floating ones. The
  // origin of afloat is the middle of the surface, whereas the other extras count from the foot.
  return (
    shade(68, 230, 84, 0.75) +
    path('M30 -12L130 -30C150 -28 146 -14 126 -8L40 10Z', lit, `opacity="0.6" ${blur(8)}`) +
    ellipse(0, -320, 89, 89 * flat, '#fff', 'opacity="0.1"') +
    line(`M-89 -320A89 ${89 * flat} 0 0 1 89 -320`, '#fff', 2.2, 'opacity="0.55"') +
    path(
      outer,
      across([
        0,
        fade('#ffffff', 0.55),
        0.05,
        fade('#ffffff', 0.16),
        0.5,
        fade('#ffffff', 0.05),
        0.94,
        fade('#ffffff', 0.12),
        1,
        fade('#ffffff', 0.5),
      ]),
    ) +
    behind +
    path(inner, down(layers)) +
    path(
      inner,
      across([
        0,
        fade('#7a4412', 0.42),
        0.1,
        fade('#7a4412', 0.08),
        0.26,
        fade('#fff', 0.2),
        0.5,
        fade('#fff', 0),
        0.8,
        fade('#7a4412', 0.2),
        0.93,
        fade('#7a4412', 0.36),
        1,
        fade('#fff', 0.2),
      ]),
    ) +
    stir +
    clip(
      `<path d="${inner}"/>`,
      times(cubes, (i) =>
        at(
          random(-1, 1) * radius(level) * 0.6,
          level + 40 + Math.floor(i / 2) * 42 + random(-6, 10),
          group(ice(random(50, 66), mix(layers[3], '#ffd9a0', 0.55)), 'opacity="0.42"'),
        ),
      ) + within,
    ) +
    ellipse(
      0,
      level,
      radius(level) - 4,
      (radius(level) - 4) * flat,
      linear([0, mix(top, '#ffd9a0', 0.3), 1, top], [0, 0, 1, 0.5]),
    ) +
    (cubes
      ? [
          [-34, 2, 60],
          [28, -4, 56],
          [2, 12, 50],
        ]
          .map(([x, y, size]) => at(x, level + y, ice(size, mix(top, '#ffe9c4', 0.82))))
          .join('')
      : '') +
    path(
      turned(
        [
          [radius(-22) - 5, -22],
          [66, 0],
        ],
        flat,
      ),
      across([
        0,
        fade('#fff', 0.9),
        0.2,
        fade('#fff', 0.35),
        0.45,
        fade(lit, 0.5),
        0.7,
        fade('#5a2c10', 0.35),
        1,
        fade('#fff', 0.75),
      ]),
    ) +
    ellipse(-6, -3, 44, 8, '#fff', `opacity="0.5" ${blur(3)}`) +
    clip(
      `<path d="${outer}"/>`,
      line('M-69 -300C-66 -200 -60 -90 -54 -30', '#fff', 13, `opacity="0.62" ${blur(3)}`) +
        path('M-60 -296L-46 -294L-40 -120L-48 -122Z', '#fff', `opacity="0.5" ${blur(1.2)}`) +
        line('M78 -290C75 -190 69 -90 62 -40', '#fff', 5, `opacity="0.6" ${blur(1.5)}`) +
        drops(wet, 82, -240, -12),
    ) +
    at(0, level, afloat) +
    line(
      `M-89 -320A89 ${89 * flat} 0 0 0 89 -320`,
      across([0, fade('#fff', 1), 0.35, fade('#fff', 0.95), 0.6, fade('#fff', 0.35), 1, fade('#fff', 0.9)]),
      3.2,
    ) +
    over
  );
}

/**
 * The straw is drawn upright and then leans about a point 60 above the foot. With a lean of 16 its
 * tip ends near 112 to the right and 387 up, well clear of a rim at 320.
 */
export const straw = (color = '#f7ead2', lean = 16) =>
  at(
    18,
    -60,
    rect(
      -6,
      -340,
      12,
      330,
      across([0, darker(color, 0.25), 0.35, lighter(color, 0.8), 1, darker(color, 0.35)]),
      'rx="5"',
    ) + ellipse(0, -340, 6, 2.6, darker(color, 0.6)),
    1,
    lean,
  );

/** The small steel filter that sits on a glass: 130 across. */
export function phin() {
  // Bright and dark stops alternate to look like reflections in polished metal. The brim, the
  // body, the lid and the knob share this paint, so they look like one piece.
  const steel = across([
    0,
    '#6f6a66',
    0.1,
    '#d9d4cd',
    0.24,
    '#ffffff',
    0.36,
    '#b5afa8',
    0.6,
    '#8a847e',
    0.78,
    '#e6e1d9',
    0.92,
    '#9a948d',
    1,
    '#5f5a56',
  ]);
  // Height 0 is the brim, whose half width of 102 covers a glass rim of 89. The parts are painted
  // from the brim up to the knob, each hiding the top of the one below. The body's outline is
  // drawn twice, first in steel and then with a shade that deepens towards its foot; keep the two
  // lists of points equal.
  return (
    ellipse(0, 8, 104, 22, '#7a4412', `opacity="0.4" ${blur(5)}`) +
    ellipse(0, 3, 102, 23, '#77716b') +
    ellipse(0, 0, 102, 23, steel) +
    ellipse(0, -1, 90, 18, across([0, '#8f8983', 0.5, '#d5cfc7', 1, '#7f7973'])) +
    path(
      turned(
        [
          [62, -104],
          [61, -40],
          [58, 0],
        ],
        0.22,
      ),
      steel,
    ) +
    path(
      turned(
        [
          [62, -104],
          [61, -40],
          [58, 0],
        ],
        0.22,
      ),
      down([0, fade('#fff', 0), 1, fade('#7a4412', 0.4)]),
    ) +
    line('M60 -72C92 -76 96 -40 60 -36', '#8d8780', 9) +
    line('M60 -74C90 -77 93 -44 62 -38', '#f2eee8', 3) +
    ellipse(0, -104, 66, 15, '#89837c') +
    ellipse(0, -108, 66, 15, steel) +
    ellipse(0, -110, 58, 12, across([0, '#b9b3ab', 0.35, '#ffffff', 1, '#8f8983'])) +
    ellipse(0, -118, 13, 5, '#5f5a56') +
    path(
      turned(
        [
          [9, -134],
          [11, -116],
        ],
        0.3,
      ),
      steel,
    ) +
    ellipse(0, -134, 9, 3.4, '#efebe4')
  );
}

/**
 * The size is half the length: 20 gives a bean 40 long and 26.4 wide. The crease is a dark line
 * with a thin light one just below it, which makes it look cut in.
 */
export function bean(size = 20, color = pick(['#5a2f14', '#6b3a19', '#4a240e', '#734320'])) {
  const half = size * 0.66;
  return (
    ellipse(size * 0.14, size * 0.2, size, half, '#1a0a03', `opacity="0.5" ${blur(2.5)}`) +
    ellipse(
      0,
      0,
      size,
      half,
      radial(
        [0, lighter(color, 0.5), 0.35, lighter(color, 0.12), 0.8, color, 1, darker(color, 0.5)],
        [0.5, 0.5, 0.55],
        [0.32, 0.24],
      ),
    ) +
    line(
      `M${-size * 0.86} ${size * 0.05}C${-size * 0.4} ${-size * 0.28} ${-size * 0.1} ${size * 0.26} ${size * 0.86} ${-size * 0.03}`,
      darker(color, 0.75),
      size * 0.13,
    ) +
    line(
      `M${-size * 0.8} ${size * 0.13}C${-size * 0.4} ${-size * 0.16} ${-size * 0.1} ${size * 0.36} ${size * 0.8} ${size * 0.07}`,
      lighter(color, 0.35),
      size * 0.05,
      'opacity="0.6"',
    )
  );
}

/**
 * Places are drawn first and sorted from far to near, so that lower beans overlap those above
 * them. The sorting has to happen before the beans become markup. Both wide and deep are measured
 * from the middle, and a count of 0 gives an empty string.
 */
export const beans = (count, wide, deep, size = 17) =>
  Array.from({ length: count }, () => [random(-wide, wide), random(-deep, deep)])
    .sort((a, b) => a[1] - b[1])
    .map(([x, y]) => at(x, y, bean(size * random(0.85, 1.1)), [1, 0.86], random(0, 360)))
    .join('');
