/** Houses, streets and rivers. */

import { glow, leaf } from './calm.mjs';
import { cupMark } from './gifts.mjs';
import {
  across,
  at,
  blur,
  circle,
  clip,
  darker,
  down,
  ellipse,
  group,
  lighter,
  line,
  linear,
  mix,
  path,
  radial,
  random,
  rect,
  texture,
  times,
} from './ink.mjs';

/** A warm room behind glass: lamps, shelves, people at tables. */
function inside(width, height, warm = 1) {
  // Places across the room as shares of its width. The index also picks the clothes from a list of
  // four, so a fifth person needs a fifth colour.
  const people = [0.16, 0.32, 0.68, 0.86];
  // Most sizes are shares of the room, so it fits windows of many shapes. The jars take 3 * 9 * 2
  // = 54 numbers from the shared random run; adding one changes whatever is drawn at random
  // afterwards. `warm` affects just the glare on the glass: 1 gives an opacity of 0.2.
  return (
    rect(0, 0, width, height, down([0, '#ffe0a0', 0.5, '#e9a654', 1, '#8a4a1c'])) +
    times(
      3,
      (i) =>
        rect(width * 0.36, height * (0.16 + i * 0.14), width * 0.3, 4, '#7a3f18') +
        times(9, (k) =>
          rect(
            width * (0.37 + k * 0.032),
            height * (0.16 + i * 0.14) - random(10, 20),
            width * 0.018,
            22,
            ['#c96a3a', '#f6e2bf', '#6f8a5c', '#8a4a1e'][Math.floor(random(0, 4))],
            'rx="2"',
          ),
        ),
    ) +
    rect(width * 0.34, height * 0.62, width * 0.36, height * 0.4, linear([0, '#8f5428', 1, '#5a2c10'])) +
    rect(width * 0.33, height * 0.6, width * 0.38, 8, '#f3d6a2') +
    group(
      people
        .map((x, i) =>
          at(
            width * x,
            height * (0.74 + (i % 2) * 0.03),
            circle(0, -height * 0.16, height * 0.052, '#4a2410') +
              path(
                `M${-height * 0.1} ${height * 0.3}C${-height * 0.11} ${-height * 0.1} ${height * 0.11} ${-height * 0.1} ${height * 0.1} ${height * 0.3}Z`,
                ['#7a3a1c', '#3f4a3a', '#8a5a2c', '#5a2c22'][i],
              ),
          ),
        )
        .join(''),
      blur(1.6),
    ) +
    [0.2, 0.5, 0.8]
      .map(
        (x) =>
          line(`M${width * x} 0V${height * 0.16}`, '#3a1c0c', 2) +
          at(
            width * x,
            height * 0.2,
            glow(height * 0.34, '#fff0bd') +
              path('M-15 0C-14 -17 14 -17 15 0Z', '#3a1c0c') +
              ellipse(0, 0, 14, 4, '#fffbe2'),
          ),
      )
      .join('') +
    path(
      `M0 0H${width * 0.26}L${width * 0.1} ${height}H0ZM${width * 0.34} 0H${width * 0.4}L${width * 0.24} ${height}H${width * 0.18}Z`,
      '#fff',
      `opacity="${0.2 * warm}"`,
    )
  );
}

/**
 * `x` and `y` are the upper left corner. `arch` is the height of the curved top, and 0 gives a
 * plain rectangle.
 */
export const framed = (x, y, width, height, frame = '#4a2a16', bars = 2, arch = 0) => {
  // The arc has radii width / 2 and arch, so it peaks at height 0 in the middle: a width of 100
  // with an arch of 50 is a true half circle.
  const shape = arch
    ? `M0 ${height}V${arch}A${width / 2} ${arch} 0 0 1 ${width} ${arch}V${height}Z`
    : `M0 0H${width}V${height}H0Z`;
  // The room is clipped to the opening, then the frame is stroked over the cut edge, half of it
  // outside. Bars split the width evenly: 300 with 2 bars puts them at 100 and 200.
  return at(
    x,
    y,
    clip(`<path d="${shape}"/>`, inside(width, height)) +
      path(shape, 'none', `stroke="${frame}" stroke-width="11"`) +
      times(bars, (i) => line(`M${(width / (bars + 1)) * (i + 1)} 0V${height}`, frame, 7)) +
      line(`M0 ${height * 0.24}H${width}`, frame, 6) +
      path(
        shape,
        'none',
        `stroke="${lighter(frame, 0.4)}" stroke-width="2.5" transform="translate(-4 -4)" opacity="0.6"`,
      ),
  );
};

/**
 * `width` is that of the lower edge; the upper edge is 18 shorter at each end, which makes the
 * cloth seem to slope forward. The scallops hang 15 below `depth`.
 */
export const awning = (x, y, width, depth, color, pale = '#fff1d6') =>
  at(
    x,
    y,
    rect(0, depth, width, 46, '#2a1004', `opacity="0.42" ${blur(10)}`) +
      times(12, (i) => {
        // The 12 must match the count of strips, and the 6 and 5 in the path below are half of it
        // and one less.
        const w = width / 12;
        // Even strips take the colour and odd ones the pale tone, so the awning begins with colour
        // and ends pale.
        const tone = i % 2 ? pale : color;
        // A strip's upper right corner, (i + 1) * w + (5 - i) * 3, is the next one's upper left,
        // so there are no gaps.
        return path(
          `M${i * w + (6 - i) * 3} 0H${(i + 1) * w + (5 - i) * 3}L${(i + 1) * w} ${depth}A${w / 2} 15 0 0 1 ${i * w} ${depth}Z`,
          down([0, lighter(tone, 0.2), 0.7, tone, 1, darker(tone, 0.24)]),
        );
      }),
  );

/**
 * `x` and `y` are the centre. The cup reaches higher above its origin than below it, hence the
 * small shift down by 0.06 of the radius; at a radius of 92 it is drawn at its own size.
 */
export const sign = (x, y, r, color = '#da8d17') =>
  at(
    x,
    y,
    circle(6, 9, r, '#2a1004', `opacity="0.45" ${blur(5)}`) +
      circle(0, 0, r, linear([0, lighter(color, 0.4), 1, darker(color, 0.2)], [0, 0, 1, 1])) +
      circle(0, 0, r * 0.87, 'none', 'stroke="#fff3dc" stroke-width="2.5"') +
      at(0, r * 0.06, cupMark('#fff3dc', r / 92)),
  );

/** A crown of leaves, lit from the left. */
export function bush(r, color = '#4f7f3c', dense = 300) {
  // Later leaves lie over earlier ones. Each takes six random numbers, so a change in `dense` also
  // alters what is drawn after the bush.
  return times(dense, (i) => {
    // The square root spreads leaves evenly over the area; without it they would crowd in the
    // middle. A draw of 0.25 lands at half the radius, so a quarter of the leaves fill the inner
    // quarter of the area.
    const [turn, far] = [random(0, 6.283), Math.sqrt(random()) * r];
    // Heights are squeezed to 0.82, which makes the crown wider than it is tall.
    const [x, y] = [Math.cos(turn) * far, Math.sin(turn) * far * 0.82];
    // Brighter to the upper left and for later leaves, which lie on top. With r 100, a leaf at
    // -60, -40 gets 0.5 + 124 / 340, about 0.86, before the order adds up to 0.25 and chance
    // shifts it.
    const light = 0.5 - (x + y * 1.6) / (r * 3.4) + (i / dense) * 0.25 + random(-0.12, 0.12);
    // The light is held between 0 and 1, because mix() would otherwise run past its two colours
    // and could write a broken hex value. Half a turn is enough, since an ellipse looks the same
    // after 180 degrees.
    return at(
      x,
      y,
      ellipse(
        0,
        0,
        r * random(0.09, 0.17),
        r * random(0.05, 0.085),
        mix(darker(color, 0.62), mix(color, '#fff0a0', 0.42), Math.max(0, Math.min(1, light))),
      ),
      1,
      random(0, 180),
    );
  });
}
/**
 * Leaves go from the outermost pair inward, so the one listed as 0 lies in front. The size handed
 * to leaf() grows from 0.5 to 0.72 of the height. The pot is painted last and hides the leaves'
 * starting point at 0.36 of the height.
 */
export const potted = (height = 130, color = '#4f8a48', pot = '#c9743f') =>
  ellipse(18, 2, 46, 9, '#2a1004', `opacity="0.5" ${blur(5)}`) +
  [-78, 78, -60, 62, -44, 46, -30, 30, -14, 16, 0]
    .map((turn, i) =>
      at(
        0,
        -height * 0.36,
        leaf(mix(color, '#c9d66a', (i % 3) * 0.16), height * (0.5 + (i % 4) * 0.05 + i * 0.012)),
        1,
        turn - 90,
      ),
    )
    .join('') +
  path(
    `M${-height * 0.2} ${-height * 0.38}H${height * 0.2}L${height * 0.145} 0H${-height * 0.145}Z`,
    across([0, darker(pot, 0.2), 0.3, lighter(pot, 0.45), 1, darker(pot, 0.45)]),
  ) +
  rect(-height * 0.22, -height * 0.42, height * 0.44, height * 0.08, lighter(pot, 0.15), 'rx="3"');

/** A round table with two chairs and two cups. */
export const terrace = (color = '#6b3a1c', seat = '#da8d17') =>
  ellipse(16, 4, 130, 17, '#2a1004', `opacity="0.5" ${blur(7)}`) +
  [-1, 1]
    .map((side) =>
      at(
        side * 92,
        0,
        line('M-22 0L-18 -52H18L22 0M-18 -52', color, 5) +
          rect(-24, -60, 48, 10, seat, 'rx="4"') +
          path(`M${side * 18} -56L${side * 26} -124`, 'none', `stroke="${color}" stroke-width="5"`) +
          rect(side * 24 - 6, -128, 12, 40, seat, 'rx="5"'),
      ),
    )
    .join('') +
  line('M0 -4V-78M-24 0H24', color, 7) +
  ellipse(0, -80, 62, 11, lighter(color, 0.55)) +
  ellipse(0, -83, 62, 11, lighter(color, 0.8)) +
  [-22, 20]
    .map((x) =>
      at(x, -84, path('M-10 -13H10C10 -3 6 0 0 0S-10 -3 -10 -13Z', '#fffaf0') + ellipse(0, -13, 10, 2.6, '#7a3f18')),
    )
    .join('');

/**
 * `sag` is how far the cord's middle drops. A quadratic curve goes half way to its control point,
 * so that point is put at twice the sag: 40 gives 80 there and 40 on the cord.
 */
export const lights = (x1, y1, x2, y2, sag, count = 9) =>
  line(`M${x1} ${y1}Q${(x1 + x2) / 2} ${(y1 + y2) / 2 + sag * 2} ${x2} ${y2}`, '#3a1c0c', 2.4) +
  times(count, (i) => {
    // The half step keeps bulbs off both ends: nine of them run from about 0.06 to 0.94, with the
    // fifth in the middle.
    const k = (i + 0.5) / count;
    // The same curve as the cord's path, written out as a formula, with bulbs hung 9 below it.
    // Change both together or the lights leave the cord.
    return at(
      (1 - k) ** 2 * x1 + 2 * k * (1 - k) * ((x1 + x2) / 2) + k * k * x2,
      (1 - k) ** 2 * y1 + 2 * k * (1 - k) * ((y1 + y2) / 2 + sag * 2) + k * k * y2 + 9,
      glow(42, '#ffd884') + circle(0, 0, 6, '#fff8dc'),
    );
  });

/**
 * Placed by the middle of its body; the cord rises to -70 and the tassels fall to 66. A rib bulges
 * half as far as its control point, so 20 * 1.6 = 32 gives 16.
 */
export const lantern = (color = '#e2492f', size = 1) =>
  at(
    0,
    0,
    line('M0 -70V-34', '#3a1c0c', 2.5) +
      glow(90, '#ff9a4a') +
      ellipse(0, 0, 31, 35, radial([0, '#fff0b8', 0.4, lighter(color, 0.22), 1, darker(color, 0.35)])) +
      [-20, -10, 10, 20]
        .map((x) => line(`M0 -34Q${x * 1.6} 0 0 34`, darker(color, 0.3), 1.5, 'opacity="0.6"'))
        .join('') +
      rect(-12, -39, 24, 8, '#8a5a1c', 'rx="2"') +
      rect(-12, 31, 24, 8, '#8a5a1c', 'rx="2"') +
      line('M0 39V66M-5 39V58M5 39V58', '#e8b04a', 2),
    size,
  );

/** Still water that doubles what stands above its edge. */
export const water = (w, h, edge, above, color, strength = 0.5) =>
  rect(0, edge, w, h - edge, down([0, lighter(color, 0.3), 0.25, color, 1, darker(color, 0.5)])) +
  clip(
    `<rect x="0" y="${edge}" width="${w}" height="${h - edge}"/>`,
    group(at(0, edge * 2, above, [1, -1]), `opacity="${strength}" ${blur(3)}`),
  ) +
  group(
    times(44, () => {
      // Begins 6 below the edge to keep the shoreline clear, so `h` has to lie well beneath
      // `edge`.
      const y = random(edge + 6, h);
      // Nearness to the viewer: about 0 at the shore and 1 at the bottom.
      const k = (y - edge) / (h - edge);
      // Glints grow longer and thicker as they come nearer: half way down, the length is
      // multiplied by 0.85 and the thickness is 2.8. Starting as far left as -60 lets some enter
      // from outside the picture.
      return rect(
        random(-60, w),
        y,
        random(30, 200) * (0.35 + k),
        1.2 + k * 3.2,
        '#fff2cc',
        `opacity="${random(0.1, 0.34).toFixed(2)}" rx="2"`,
      );
    }),
    blur(0.8),
  );

/** Paving that runs to the house. */
export const pavement = (w, h, edge, color = '#c9a981') =>
  rect(0, edge, w, h - edge, down([0, darker(color, 0.24), 0.2, color, 1, darker(color, 0.3)])) +
  times(13, (i) =>
    line(
      `M${w * 0.5 + (i - 6) * w * 0.085} ${edge}L${w * 0.5 + (i - 6) * w * 0.2} ${h}`,
      darker(color, 0.5),
      2,
      'opacity="0.35"',
    ),
  ) +
  [0.16, 0.38, 0.68]
    .map((k) => line(`M0 ${edge + (h - edge) * k}H${w}`, darker(color, 0.5), 1.4 + k * 1.6, 'opacity="0.35"'))
    .join('') +
  rect(0, edge, w, h - edge, 'black', texture(darker(color, 0.6), '0.04 0.12', { opacity: 0.3, contrast: 1.3 }));

/**
 * Opacity is set on the group and not on each puff, so overlaps don't show as denser patches. The
 * blur scales with `size` as well; at 1 the cloud is about 263 wide before blurring.
 */
export const cloud = (size, color = '#fff4e0') =>
  group(
    [
      [0, 0, 60],
      [-58, 14, 42],
      [56, 12, 46],
      [-24, -20, 44],
      [30, -16, 38],
      [104, 22, 26],
      [-104, 24, 24],
    ]
      .map(([x, y, r]) => ellipse(x, y, r * 1.1, r * 0.62, color))
      .join(''),
    `opacity="0.75" transform="scale(${size})" ${blur(9)}`,
  );
