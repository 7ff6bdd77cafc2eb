/** Cakes, breads and fruit. Each stands with its foot at 0, 0 unless it says that it lies flat. */
import {
  across,
  at,
  blur,
  circle,
  clip,
  curve,
  darker,
  down,
  ellipse,
  fade,
  group,
  lighter,
  line,
  linear,
  mask,
  path,
  radial,
  random,
  rect,
  rough,
  shade,
  texture,
  times,
  turned,
} from './ink.mjs';

/** A crescent of rolled dough, 330 wide. */
export function croissant() {
  // The outer lobes come first and the middle one last, so each lobe overlaps its outer neighbour.
  const lobes = [-3, 3, -2, 2, -1, 1, 0].map((i) => {
    const far = Math.abs(i);
    // This is 0 for the middle lobe, which therefore gets no sideways shift and stays symmetrical.
    const side = Math.sign(i);
    // The power lets the row sink slowly at first and then fast, which bends it into a crescent.
    // The middle lobe sits at -58, the next ones at about -53.6 and the tips at about -13.8, some
    // 127.5 to the side.
    const [x, y] = [i * 41 + side * far * 1.5, -58 + far ** 2.1 * 4.4];
    // Lobes shrink towards the tips, from 58 by 72 in the middle to 37 by 34.5 at the ends. Both
    // measures are taken from the lobe's own middle.
    const [wide, tall] = [58 - far * 7, 72 - far * 12.5];
    const body = `M${-wide} ${tall * 0.34}C${-wide * 1.06} ${-tall * 0.5} ${-wide * 0.6} ${-tall} 0 ${-tall}S${wide * 1.06} ${-tall * 0.5} ${wide} ${tall * 0.34}C${wide * 0.6} ${tall * 0.86} ${-wide * 0.6} ${tall * 0.86} ${-wide} ${tall * 0.34}Z`;
    // Subtracting 3.5 centres the eight lines, as k runs from 0 to 7. They start 0.3 of wide apart
    // and end 0.09 apart, so for the middle lobe 17.4 narrows to 5.2 and the creases gather at the
    // top.
    const fold = (k) =>
      `M${-side * wide * 0.2 + (k - 3.5) * wide * 0.3} ${tall * 0.9}C${(k - 3.5) * wide * 0.42} ${tall * 0.1} ${(k - 3.5) * wide * 0.34} ${-tall * 0.66} ${side * wide * 0.12 + (k - 3.5) * wide * 0.09} ${-tall}`;
    // The dark copy is pushed 5 outwards, so it falls on the neighbour that is already painted.
    // The clip is needed because the creases begin below the lobe's lower edge. Each step from the
    // middle turns a lobe by 16 degrees, up to 48 at the tips.
    return at(
      x,
      y,
      path(body, '#5b2507', `opacity="0.55" transform="translate(${side * 5} 2)" ${blur(4)}`) +
        path(
          body,
          radial(
            [0, '#ffd486', 0.28, '#f2a944', 0.62, '#cf7622', 0.88, '#8f420d', 1, '#672c06'],
            [0.48, 0.44, 0.62],
            [0.36, 0.16],
          ),
        ) +
        clip(
          `<path d="${body}"/>`,
          group(
            times(8, (k) => line(fold(k), k % 2 ? '#7c3809' : '#ffe0a0', k % 2 ? 1.5 : 2.4, 'opacity="0.42"')),
            rough(4, 0.03),
          ) +
            group(path(body, 'black'), texture('#7c3809', '0.045', { opacity: 0.4, contrast: 1.4 })) +
            ellipse(-wide * 0.2, -tall * 0.66, wide * 0.5, tall * 0.15, '#fff6da', `opacity="0.85" ${blur(4)}`),
        ),
      1,
      i * 16,
    );
  });
  return ellipse(22, 4, 172, 24, '#52260a', `opacity="0.6" ${blur(9)}`) + lobes.join('');
}

/**
 * Nine points make eight equal steps, so the line spans exactly from 0 to width. Each height
 * strays from y by no more than wave.
 */
const edgeWave = (y, width, wave) => Array.from({ length: 9 }, (_, i) => [(width / 8) * i, y + random(-wave, wave)]);

/** A cut of something layered: [colour, share of its height], top first. Its front is `width` by `height`. */
function block(width, height, depth, layers, top, more = '') {
  // The direction in which depth recedes, to the right and up: a depth of 100 gives 72 across and
  // -42 in height. The top, the side and the shadow are all built on this pair.
  const [dx, dy] = [depth * 0.72, -depth * 0.42];
  // A running height that starts at the top edge and that each band moves down by its share. The
  // shares should add up to 1 for the last band to end at the foot.
  let y = -height;
  const bands = layers.map(([color, share]) => {
    // The upper edge has to be taken before y moves on to the next band.
    const from = edgeWave(y, width, 2.2);
    y += height * share;
    // Each band runs 6 past its lower edge, and the next one is painted over that strip. Since the
    // edges stray by just 2.2, no gap opens between them. The last band is held at 0 so that it
    // doesn't pass the foot.
    return path(
      `${curve(from)}L${width} ${Math.min(0, y + 6)}L0 ${Math.min(0, y + 6)}Z`,
      down([0, lighter(color, 0.22), 0.3, color, 1, darker(color, 0.14)]),
    );
  });
  // Kept as markup because it is the clip for the front; the curves near its end round off the two
  // lower corners.
  const front = `<path d="M0 ${-height}H${width}V-4Q${width} 0 ${width - 5} 0H5Q0 0 0 -4Z"/>`;
  // The side reuses the front's bands, squeezed to dx and skewed by about -30 degrees so that they
  // climb with the receding edge. The replace call slips the skew in before the first scale in the
  // text, so it depends on at writing one there ahead of the bands. In that order a point on the
  // far edge lands dx to the right and dy higher. The brown sheet then darkens the side, and more
  // is painted over everything.
  return (
    path(
      `M6 4L${width} 4L${width + dx} ${dy + 4}L${width + dx + 90} ${dy - 8}L${width + 50} 14Z`,
      '#52260a',
      `opacity="0.4" ${blur(8)}`,
    ) +
    path(`M0 2H${width}L${width + dx} ${dy}V${dy + 6}L${width} 9H4Z`, '#52260a', `opacity="0.5" ${blur(4)}`) +
    path(`M0 ${-height}L${dx} ${dy - height}H${width + dx}L${width} ${-height}Z`, top, 'stroke-linejoin="round"') +
    clip(
      `<path d="M${width} ${-height}L${width + dx} ${dy - height}V${dy}L${width} 0Z"/>`,
      at(width, 0, bands.join(''), [dx / width, 1]).replace(
        'scale(',
        `skewY(${(Math.atan(dy / dx) * 180) / Math.PI}) scale(`,
      ) + rect(width, dy - height, dx, height - dy, '#7a4412', 'opacity="0.42"'),
    ) +
    clip(
      front,
      bands.join('') +
        rect(0, -height, width, height, 'black', texture('#7a4412', '0.06', { opacity: 0.3, contrast: 1.2 })) +
        rect(
          0,
          -height,
          width,
          height,
          linear([0, fade('#fff4d6', 0.3), 0.4, fade('#fff4d6', 0), 1, fade('#7a4412', 0.2)], [0, 0, 1, 0.4]),
        ),
    ) +
    line(`M2 ${-height}H${width}L${width + dx} ${dy - height}`, '#fff4dc', 2.5, 'opacity="0.55"') +
    more
  );
}

export function tiramisu(width = 230) {
  const cream = '#fff0d2';
  const cake = '#b77a43';
  const top = down([0, '#7a4220', 1, '#4f240d']);
  const [depth, height] = [width * 0.78, width * 0.62];
  // The same factors as in block, which keeps them to itself. If they differ, the dusting no
  // longer fits the top face. A width of 230 gives a depth of 179.4, a dx of about 129 and a dy of
  // about -75.
  const [dx, dy] = [depth * 0.72, -depth * 0.42];
  const dust = `<path d="M0 ${-height}L${dx} ${dy - height}H${width + dx}L${width} ${-height}Z"/>`;
  // The shares add up to 1. As dy is negative, the dusted strip uses -dy to get a positive height.
  // The two grain layers and the light streak are clipped to the top face, while the 14 loose
  // crumbs stay outside that clip so that they can fall up to 7 over the front edge.
  return block(
    width,
    height,
    depth,
    [
      ['#5a2c12', 0.06],
      [cream, 0.22],
      [cake, 0.17],
      ['#7d4520', 0.05],
      [cream, 0.2],
      [cake, 0.2],
      ['#6d3917', 0.1],
    ],
    top,
    clip(
      dust,
      rect(0, dy - height, width + dx, -dy, 'black', texture('#2c1105', '0.22', { opacity: 0.75, contrast: 2 })) +
        rect(
          0,
          dy - height,
          width + dx,
          -dy,
          'black',
          texture('#c98d5c', '0.3', { opacity: 0.6, contrast: 2, from: 7 }),
        ) +
        path(
          `M0 ${-height}L${dx} ${dy - height}L${dx + width * 0.5} ${dy - height}L${width * 0.35} ${-height}Z`,
          '#ffd9a0',
          `opacity="0.22" ${blur(10)}`,
        ),
    ) +
      at(
        width * 0.06,
        -height,
        times(14, (_i) => circle(random(0, width * 0.9), random(-1, 7), random(1.2, 2.6), '#3c1808', 'opacity="0.8"')),
      ),
  );
}

export function strawberry(size = 50) {
  // The fruit is drawn for a size of 50 and scaled as a whole at the end, so a size of 84 enlarges
  // it 1.68 times, strokes and blurs included.
  const s = size / 50;
  // The seeds lie in four rows of four, with every second row moved by 7. The test narrows the
  // rows towards the tip: the limits 30, 24, 18 and 12 let 4, 3, 2 and 2 seeds through, and a
  // refused place becomes an empty string. The six leaves stand 60 degrees apart and cover the top
  // of the fruit.
  return at(
    0,
    0,
    ellipse(12, 2, 34, 9, '#52260a', `opacity="0.45" ${blur(4)}`) +
      path(
        'M0 2C-16 -2 -36 -28 -34 -46C-32 -60 -14 -64 0 -58C14 -64 32 -60 34 -46C36 -28 16 -2 0 2Z',
        radial([0, '#ff8d76', 0.35, '#ea3a34', 0.8, '#b91322', 1, '#7d0616'], [0.5, 0.5, 0.6], [0.32, 0.28]),
      ) +
      times(16, (i) =>
        at(
          -24 + (i % 4) * 15 + (Math.floor(i / 4) % 2) * 7 - 2,
          -48 + Math.floor(i / 4) * 12,
          Math.abs(-24 + (i % 4) * 15) < 30 - Math.floor(i / 4) * 6
            ? ellipse(0, 0, 1.6, 2.6, '#ffd98c') + ellipse(0.6, 1.6, 2, 2.6, '#7d0616', 'opacity="0.4"')
            : '',
        ),
      ) +
      ellipse(-14, -46, 8, 5, '#fff', `opacity="0.6" ${blur(2.4)}`) +
      times(6, (i) =>
        at(0, -59, path('M0 0C6 -4 14 -4 22 2C14 6 6 6 0 0Z', i % 2 ? '#5f9338' : '#3f7226'), 1, i * 60 + 12),
      ) +
      line('M0 -60C2 -68 6 -72 8 -74', '#5f9338', 3),
    s,
  );
}

/** A wedge of a tall round cake, its cut side to the viewer and its round back turned away. */
function wedge(layers, top, dressing = '', width = 320, height = 170) {
  // The far corner of the top: a width of 320 puts it at 224 across and 96 up from the front edge.
  const [backX, backY] = [width * 0.7, -width * 0.3];
  const face = `M0 0L${width} 0V${-height}L0 ${-height}Z`;
  let y = -height;
  // Works as in block, with shares that should add up to 1. The last band runs 5 below the foot
  // here, and the clip to the face cuts that off.
  const bands = layers.map(([color, share]) => {
    const from = edgeWave(y, width, 2.4);
    y += height * share;
    return path(
      `${curve(from)}L${width} ${y + 5}L0 ${y + 5}Z`,
      down([0, lighter(color, 0.25), 0.4, color, 1, darker(color, 0.12)]),
    );
  });
  // The dressing is painted last and in the wedge's own coordinates, so the front edge of the top
  // lies at -height, which is -170 by default. It isn't clipped and may hang over the cut side.
  return (
    path(
      `M0 4H${width}L${width * 1.36} ${backY * 0.55}L${width * 1.1} ${backY * 0.9}L${width} ${backY * 0.5}Z`,
      '#52260a',
      `opacity="0.45" ${blur(8)}`,
    ) +
    clip(
      `<path d="${face}"/>`,
      bands.join('') +
        group(path(face, 'black'), texture('#7a3c12', '0.08', { opacity: 0.26, contrast: 1.2 })) +
        path(face, linear([0, fade('#fff4d6', 0.35), 0.5, fade('#fff4d6', 0), 1, fade('#7a4412', 0.16)], [0, 0, 1, 0])),
    ) +
    path(
      `M0 ${-height}L${backX} ${backY - height}C${width * 0.92} ${backY * 0.86 - height} ${width * 1.02} ${backY * 0.42 - height} ${width} ${-height}Z`,
      top,
    ) +
    line(`M1 ${-height}H${width}`, '#fff', 2.5, 'opacity="0.5"') +
    dressing
  );
}

/**
 * The sauce, its highlights and the berries are placed for the default width of 320 and height of
 * 170. Passing other measures to wedge would leave them floating or sunk. The layers come out 136
 * and 34 high.
 */
export const cheesecake = () =>
  wedge(
    [
      ['#fff0cf', 0.8],
      ['#b06a33', 0.2],
    ],
    linear([0, '#f0525a', 0.5, '#cf2437', 1, '#98102a'], [0, 0, 1, 0.6]),
    path(
      'M30 -172C36 -140 48 -140 52 -170C60 -120 78 -118 84 -170C96 -146 108 -148 114 -170C126 -104 148 -104 156 -170C168 -150 180 -150 186 -170C198 -122 220 -124 226 -170C240 -150 250 -152 258 -170C270 -132 288 -132 294 -172Z',
      linear([0, '#d9293c', 1, '#a31229'], [0, 0, 0, 1]),
    ) +
      line(
        'M62 -168C64 -150 70 -136 72 -136M130 -168C134 -140 142 -124 146 -122M204 -166C208 -150 212 -140 216 -138',
        '#ff9ca0',
        4,
        `opacity="0.7" ${blur(1)}`,
      ) +
      path('M70 -186L206 -246C216 -246 210 -232 196 -226L116 -188Z', '#fff', `opacity="0.3" ${blur(5)}`) +
      at(186, -206, strawberry(60), 1, 10) +
      at(236, -186, strawberry(84)) +
      at(156, -182, strawberry(62), 1, -14),
  );

/** A wheel of citrus, lying flat, 100 across. */
export function citrus(color = '#ff9d2e', size = 50) {
  // One segment, its point 5 from the middle and its round end just under 40 out. That leaves a
  // pale ring inside the pith's radius of 44.
  const flesh = `M0 -5L-17 -36A40 40 0 0 1 17 -36Z`;
  // Nine segments at 40 degrees close the full circle, so change the count and the angle together.
  // The light stroke marks where neighbours meet.
  return at(
    0,
    0,
    circle(0, 0, 50, darker(color, 0.1)) +
      circle(0, 0, 49, radial([0, lighter(color, 0.2), 0.9, color, 1, darker(color, 0.25)])) +
      circle(0, 0, 44, '#fff2d2') +
      times(9, (i) =>
        at(
          0,
          0,
          path(
            flesh,
            radial([0, lighter(color, 0.62), 0.6, color, 1, darker(color, 0.08)], [0.5, 1, 1]),
            `stroke="${lighter(color, 0.3)}" stroke-width="2" stroke-linejoin="round"`,
          ) + line('M-4 -16L-9 -32M4 -14L8 -30', '#fff', 1.6, 'opacity="0.5"'),
          [0.86, 1],
          i * 40,
        ),
      ) +
      circle(0, 0, 4, '#fff2d2'),
    size / 50,
  );
}

/**
 * The size is no width here: at 60 nothing is scaled, and the round of the fruit is 100 across.
 */
export function peach(size = 60) {
  return at(
    0,
    0,
    ellipse(16, 4, 52, 12, '#52260a', `opacity="0.45" ${blur(5)}`) +
      circle(
        0,
        -46,
        50,
        radial([0, '#ffe3a6', 0.35, '#ffb765', 0.72, '#ee6f4b', 1, '#a82f33'], [0.5, 0.5, 0.58], [0.28, 0.3]),
      ) +
      line('M6 -94C-12 -76 -10 -40 6 -6', '#b23c36', 5, `opacity="0.5" ${blur(2.5)}`) +
      ellipse(-20, -66, 13, 9, '#fff', `opacity="0.5" ${blur(5)}`) +
      line('M4 -94C4 -102 8 -106 12 -108', '#6b3a19', 4) +
      at(8, -100, leafSmall('#5f9338', 54), 1, -24),
    size / 60,
  );
}

/**
 * As with the peach, a size of 60 gives the drawn width of 100. The red skin is a stroke that
 * keeps about 1 inside the upper curve.
 */
export const peachSlice = (size = 60) =>
  at(
    0,
    0,
    path(
      'M-50 8C-40 -34 40 -34 50 8C30 22 -30 22 -50 8Z',
      radial([0, '#ffe7a0', 0.55, '#ffc04f', 1, '#f08a2c'], [0.5, 0.7, 0.7]),
    ) +
      line('M-49 8C-38 -33 38 -33 49 8', '#e4573d', 5) +
      line('M-34 8C-20 -8 20 -8 34 8', '#f5793a', 5, `opacity="0.45" ${blur(2)}`) +
      ellipse(-16, -12, 14, 4, '#fff', `opacity="0.6" ${blur(2)}`),
    size / 60,
  );

/**
 * The leaf grows from its stalk at 0, 0 along the x axis, so a turn given to at swings it about
 * the stalk. The stops at 0.48 and 0.52 lie close together and set a light half against a dark one
 * along the midrib.
 */
export function leafSmall(color = '#5b8f3a', length = 60, vein = true) {
  const l = length;
  // The five pairs of side veins start at 0.18 of the length and go on in steps of 0.14, up to
  // 0.74, so the last tips end at 0.88 and stay short of the leaf's point.
  return (
    path(
      `M0 0C${l * 0.2} ${-l * 0.34} ${l * 0.72} ${-l * 0.32} ${l} 0C${l * 0.7} ${l * 0.24} ${l * 0.22} ${l * 0.26} 0 0Z`,
      linear([0, lighter(color, 0.45), 0.48, color, 0.52, darker(color, 0.2), 1, darker(color, 0.42)], [0, 0, 0, 1]),
    ) +
    (vein
      ? line(`M${l * 0.04} 0Q${l * 0.5} ${-l * 0.04} ${l * 0.94} 0`, lighter(color, 0.6), l * 0.018, 'opacity="0.8"') +
        times(5, (i) =>
          line(
            `M${l * (0.18 + i * 0.14)} ${-l * 0.01}L${l * (0.29 + i * 0.14)} ${-l * 0.15}M${l * (0.18 + i * 0.14)} 0L${l * (0.29 + i * 0.14)} ${l * 0.12}`,
            lighter(color, 0.4),
            l * 0.01,
            'opacity="0.55"',
          ),
        )
      : '')
  );
}

/**
 * The list names the top leaf first, and reversing it paints that leaf last. As leafSmall points
 * to the right, 90 is taken off each turn so that 0 points up. The reversal acts on a fresh array
 * on each call.
 */
export const mint = (size = 40, color = '#5da045') =>
  [
    [0, 1],
    [60, 0.9],
    [-64, 0.92],
    [118, 0.7],
    [-122, 0.72],
    [180, 0.6],
  ]
    .reverse()
    .map(([turn, scale]) => at(0, 0, leafSmall(color, size), scale, turn - 90))
    .join('');

/**
 * The stick lies along the x axis from 0 to length. The grain lines start as far in as 26 and may
 * stop 30 before the end, so a length under 56 could make some of them run backwards.
 */
export function cinnamon(length = 150) {
  const bark = down([0, '#d98d4f', 0.35, '#a85a26', 0.6, '#6f3411', 0.7, '#b4662f', 1, '#5e2a0c']);
  return (
    rect(6, 6, length, 24, '#52260a', `rx="10" opacity="0.4" ${blur(4)}`) +
    rect(0, -12, length, 26, bark, 'rx="5"') +
    times(7, (i) => line(`M${8 + i * 3} ${-9 + i * 3.4}H${length - random(4, 30)}`, '#5e2a0c', 1, 'opacity="0.4"')) +
    ellipse(length, 1, 5, 13, '#8a4a1e') +
    line(
      `M${length} -8C${length + 5} -4 ${length + 4} 6 ${length} 6C${length - 3} 4 ${length - 3} -2 ${length} -2`,
      '#4e2009',
      2,
    )
  );
}

/** A round loaf, 300 wide, dusted and slashed. */
export function loaf() {
  const body = 'M-150 -30C-156 -96 -80 -136 0 -136S156 -96 150 -30C146 0 100 6 0 6S-146 0 -150 -30Z';
  // The slashes are one shape set 66 apart and roughened. The flour comes after them and so
  // settles on them too; its mask lets it through where it is white and holds it back where it is
  // black.
  return (
    ellipse(40, 2, 180, 26, '#52260a', `opacity="0.5" ${blur(9)}`) +
    path(body, radial([0, '#f3c078', 0.4, '#cf8638', 0.8, '#8f4a16', 1, '#5b2808'], [0.5, 0.45, 0.66], [0.34, 0.18])) +
    group(path(body, 'black'), texture('#5b2808', '0.05', { opacity: 0.5, contrast: 1.5 })) +
    [-74, -8, 58]
      .map((x) =>
        at(
          x,
          -88,
          group(
            path('M-8 44C-30 10 -14 -34 24 -40C10 -12 8 20 -8 44Z', '#ffe6b8') +
              line('M-8 44C-30 10 -14 -34 24 -40', '#7a3a10', 5),
            rough(5),
          ),
        ),
      )
      .join('') +
    mask(
      rect(-160, -140, 320, 150, linear([0, '#fff', 0.55, '#444', 0.8, '#000'])),
      group(path(body, 'black'), texture('#fff6e2', '0.03', { opacity: 0.8, contrast: 1.2, octaves: 5, from: 11 })),
    ) +
    ellipse(-60, -108, 50, 12, '#fff3cf', `opacity="0.4" ${blur(9)}`)
  );
}

export function macaron(color = '#e9a1a0', size = 50) {
  const half = (flip) =>
    path(
      'M-50 0C-50 -26 -30 -34 0 -34S50 -26 50 0Z',
      radial([0, lighter(color, 0.6), 0.5, color, 1, darker(color, 0.28)], [0.5, 0.6, 0.7], [0.3, 0.1]),
      flip,
    );
  // Painted from the lower shell upwards, so each part covers the top of the one beneath it. The
  // rough strips are 102 wide against the shells' 100 and stick out by 1 on either side. A size of
  // 50 leaves the drawing unscaled at that width.
  return at(
    0,
    0,
    ellipse(12, 0, 54, 12, '#52260a', `opacity="0.45" ${blur(5)}`) +
      at(0, -18, path('M-50 0C-50 18 -30 20 0 20S50 18 50 0Z', darker(color, 0.18))) +
      group(rect(-51, -24, 102, 9, darker(color, 0.1), 'rx="4"'), rough(5, 0.2)) +
      rect(-46, -32, 92, 11, '#fff2dc', 'rx="5"') +
      group(rect(-51, -40, 102, 10, color, 'rx="4"'), rough(5, 0.2)) +
      at(0, -36, half()),
    size / 50,
  );
}

/** A dish on a foot, 360 across, its plate at height 0. */
export function cakeStand(color = '#f3e6d0', height = 120) {
  // The stand's foot lies at height, below the origin, so a cake placed at 0, 0 rests on the
  // plate. The stem is painted before the rim and the plate, which hide its upper end. Its points
  // must run downwards, which fails once height drops below about 14.3, where 0.72 of it passes
  // height - 4.
  return (
    at(
      0,
      height,
      shade(86, 60) + ellipse(0, 0, 88, 20, linear([0, lighter(color, 0.6), 1, darker(color, 0.3)], [0, 0, 1, 0])),
    ) +
    path(
      turned(
        [
          [24, 0],
          [13, height * 0.4],
          [18, height * 0.72],
          [74, height - 4],
        ],
        0.2,
      ),
      across([0, darker(color, 0.3), 0.3, lighter(color, 0.7), 0.6, color, 1, darker(color, 0.42)]),
    ) +
    path(
      'M-180 0V10A180 40 0 0 0 180 10V0Z',
      across([0, darker(color, 0.2), 0.3, lighter(color, 0.6), 0.65, color, 1, darker(color, 0.4)]),
    ) +
    ellipse(
      0,
      0,
      180,
      40,
      linear([0, lighter(color, 0.8), 0.6, lighter(color, 0.2), 1, darker(color, 0.12)], [0, 0, 1, 0.3]),
    ) +
    ellipse(0, 1, 162, 34, darker(color, 0.07))
  );
}

/** A whole cake, 260 across: [colour, height] layers from the top, and a glaze that runs over its edge. */
export function wholeCake(color, glaze, height = 130, dressing = '') {
  // A straight wall, flattened by 0.22. That makes the curve 28.6 deep, which the top ellipse
  // rounds to 29 and the glaze to 28.
  const side = turned(
    [
      [130, -height],
      [130, 0],
    ],
    0.22,
  );
  // Starting points from -130 to 130 in steps of 20. The last drip runs on to 150, beyond the
  // cake, and the clip removes it.
  const drip = Array.from({ length: 14 }, (_, i) => -130 + i * 20);
  // Each drip hangs from the front curve of the rim, deepest in the middle: at 130 high the rim
  // there is at -102, and a drip ends between -77 and -35. The max with 0 matters for points past
  // 130, where the root of a negative number would give NaN and break the path.
  const run = `M-130 ${-height}${drip
    .map((x) => {
      const [long, y] = [random(16, 58), Math.sqrt(Math.max(0, 1 - ((x + 10) / 130) ** 2)) * 28 - height];
      return `C${x} ${y + long} ${x + 4} ${y + long + 9} ${x + 10} ${y + long + 9}S${x + 19} ${y + long} ${x + 20} ${Math.sqrt(Math.max(0, 1 - ((x + 20) / 130) ** 2)) * 28 - height + 8}`;
    })
    .join('')}L130 ${-height}Z`;
  // The top ellipse comes after the drips and covers their straight upper edge. The dressing is
  // moved up by height, so its own 0, 0 is the middle of the cake's top.
  return (
    ellipse(30, 4, 150, 34, '#52260a', `opacity="0.42" ${blur(9)}`) +
    path(side, across([0, darker(color, 0.24), 0.26, lighter(color, 0.6), 0.55, color, 1, darker(color, 0.45)])) +
    clip(
      `<path d="${side}"/>`,
      path(run, across([0, darker(glaze, 0.2), 0.26, lighter(glaze, 0.35), 0.55, glaze, 1, darker(glaze, 0.4)])),
    ) +
    ellipse(0, -height, 130, 29, linear([0, lighter(glaze, 0.5), 0.5, glaze, 1, darker(glaze, 0.25)], [0, 0, 1, 0.4])) +
    ellipse(-40, -height - 8, 46, 8, '#fff', `opacity="0.4" ${blur(5)}`) +
    at(0, -height, dressing)
  );
}
