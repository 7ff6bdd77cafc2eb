/** Where things stand: walls, tables, light. */
import {
  across,
  at,
  blur,
  circle,
  curve,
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
  radial,
  random,
  rect,
  shade,
  texture,
  times,
} from './ink.mjs';

/** A twig of long leaves as its shadow falls on a wall. */
export function frond(length, color, leaves = 9) {
  // The leaf grows from 0,0 with its tip at x = `size`, so the turn given to `at` swings it about
  // its stalk end. The upper edge bulges by up to 0.16 of the size in its control points and the
  // lower by 0.12, which keeps the two sides from being mirror images.
  const one = (size) =>
    path(
      `M0 0C${size * 0.3} ${-size * 0.16} ${size * 0.75} ${-size * 0.12} ${size} 0C${size * 0.7} ${size * 0.1} ${size * 0.3} ${size * 0.12} 0 0Z`,
      color,
    );
  return (
    line(`M0 0Q${length * 0.5} ${-length * 0.12} ${length} 0`, color, length * 0.012) +
    times(leaves, (i) => {
      // The half added to the divisor keeps the last pair short of the stem's tip: with 9 leaves
      // `along` runs from 1 / 9.5 = 0.105 to 9 / 9.5 = 0.947.
      const along = (i + 1) / (leaves + 0.5);
      // The sine makes leaves longest about two fifths of the way along, where 0.22 + 0.41 * 0.68
      // is close to 0.5 and the size is 0.42 of `length`. With 9 leaves the first has 0.79 of that
      // size and the last 0.41.
      const size = length * 0.42 * Math.sin(Math.PI * (0.22 + along * 0.68));
      const [x, y] = [length * along, -length * 0.24 * along * (1 - along) * 2];
      // One leaf on either side of the stem, turned by opposite angles. The angle closes towards
      // the tip, from about 49 at the first pair to about 24 at the last when there are 9.
      return at(x, y, one(size), 1, -52 + along * 30) + at(x, y, one(size), 1, 52 - along * 30);
    })
  );
}

/** Morning light through a window with bars, thrown slantwise on a wall. */
export function windowLight(x, y, width, height, strength = 0.5, lean = 0.35) {
  // Draws one of six panes, `column` 0 or 1 and `row` 0 to 2, as a parallelogram whose upper and
  // lower edges fall by 0.12 of a pane's width.
  const pane = (column, row) => {
    // `gap` is taken off the right and lower side of a pane, and those strips left without light
    // are the bars.
    const [w, h, gap] = [width / 2, height / 3, width * 0.035];
    // The steps between panes follow the same slopes as their edges, so the bars run straight
    // across the window. With a width of 200, a height of 300 and a lean of 0.35, the pane in
    // column 1, row 2 starts at x + 170, y + 212.
    const [left, top] = [x + column * w + row * h * lean, y + row * h + column * w * 0.12];
    return path(
      `M${left} ${top}l${w - gap} ${w * 0.12}l${(h - gap) * lean} ${h - gap}l${gap - w} ${-w * 0.12}Z`,
      '#fff3d4',
    );
  };
  // The index counts row by row: 5 gives column 1, row 2. Opacity and blur sit on the group, so
  // the panes soften as one patch, and the blur stays at 3 or more however narrow the window.
  return group(
    times(6, (i) => pane(i % 2, Math.floor(i / 2))),
    `opacity="${strength}" ${blur(Math.max(3, width * 0.016))}`,
  );
}

/** Light through a slatted blind. */
const blindLight = (w, h, strength = 0.5) =>
  group(
    times(11, (i) =>
      path(
        `M${w * 0.06} ${h * (i * 0.085 - 0.06)}L${w * 0.78} ${h * (i * 0.085 + 0.1)}V${h * (i * 0.085 + 0.142)}L${w * 0.06} ${h * (i * 0.085 - 0.018)}Z`,
        '#fff1c8',
      ),
    ),
    `opacity="${strength}" ${blur(w * 0.005)}`,
  );

/**
 * The shadows `wall` picks by its `leaves` option. The fronds start just outside the picture,
 * above it or past a side, and are turned back inward, so their cut ends stay out of sight. A new
 * entry must take the same three arguments and return text, since `wall` calls it without a check.
 */
const falls = {
  palm: (w, h, tone) =>
    at(w * 1.04, h * 0.02, frond(w * 0.66, tone), 1, 156) + at(w * 1.06, h * 0.36, frond(w * 0.5, tone), 1, 184),
  olive: (w, h, tone) =>
    at(w * 0.98, -h * 0.06, frond(w * 0.8, tone, 15), 1, 128) +
    at(w * 0.62, -h * 0.1, frond(w * 0.55, tone, 12), 1, 108) +
    at(w * 1.06, h * 0.3, frond(w * 0.46, tone, 11), 1, 172),
  corner: (w, h, tone) =>
    at(-w * 0.05, -h * 0.02, frond(w * 0.55, tone, 8), 1, 34) + at(w * 1.05, h * 0.1, frond(w * 0.5, tone, 10), 1, 170),
  // An entry for no leaves spares `wall` a special case: the lookup still finds a function to
  // call.
  none: () => '',
};

/** What the sun does on the wall: `light` window, blind, spot or none, and the `leaves` that sway before it. */
function wall(w, h, color, { light = 'window', leaves = 'palm', glow = 0.5 } = {}) {
  // These are functions so that just the light asked for gets drawn. `light` has to be one of
  // these keys; with another name the lookup gives undefined and calling it throws.
  const shine = {
    window: () => windowLight(w * 0.02, -h * 0.1, w * 0.72, h * 0.86, glow),
    blind: () => blindLight(w, h, glow),
    spot: () =>
      ellipse(w * 0.42, h * 0.36, w * 0.4, h * 0.36, '#fff1c8', `opacity="${glow * 0.85}" ${blur(w * 0.045)}`),
    // The legs stand at 0.2 and 0.76 of the width, 0.56 apart, which is twice the radius of 0.28.
    // The top is therefore an exact half circle; change a leg and the radius must change too.
    arch: () =>
      path(
        `M${w * 0.2} ${h}V${h * 0.42}A${w * 0.28} ${w * 0.28} 0 0 1 ${w * 0.76} ${h * 0.42}V${h}Z`,
        '#fff1c8',
        `opacity="${glow}" ${blur(w * 0.006)}`,
      ),
    none: () => '',
  };
  return (
    rect(0, 0, w, h, linear([0, color, 0.5, darker(color, 0.1), 1, darker(color, 0.38)], [0, 0, 1, 0.8])) +
    shine[light]() +
    group(falls[leaves](w, h, darker(color, 0.8)), `opacity="0.34" ${blur(w * 0.005)}`)
  );
}

/** A table top seen from its front: wood unless it is told a smooth one. */
export function table(w, h, edge, color, { wood = true, from = 4 } = {}) {
  // One shape shared by the three layers of grain. It begins at `edge`, so the grain does not run
  // up the wall.
  const top = rect(0, edge, w, h - edge, 'black');
  // Seams between boards, drawn in perspective: a seam lies 2.5 times as far from the middle at
  // the bottom as at `edge`. For 0.72 it runs from 0.80 of the width to 1.26. They show when
  // `wood` is the word 'boards'; plain true gives grain without seams.
  const boards = [-1.1, -0.42, 0.16, 0.72, 1.5]
    .map((far) =>
      line(
        `M${w * (0.5 + far * 0.42)} ${edge}L${w * (0.5 + far * 1.05)} ${h}`,
        darker(color, 0.8),
        2.5,
        'opacity="0.5"',
      ),
    )
    .join('');
  // Colour comes first, then grain, then the slanting patch of light, so the light lies over the
  // wood. The thin dark strip is last and straddles `edge` by 3 units on both sides, hiding the
  // line where wall and table meet. The grains take `from`, `from` + 5 and `from` + 3 so that they
  // differ.
  return (
    rect(
      0,
      edge,
      w,
      h - edge,
      down([0, darker(color, 0.22), 0.1, lighter(color, 0.1), 0.55, color, 1, darker(color, 0.35)]),
    ) +
    (wood
      ? group(top, texture(darker(color, 0.85), '0.006 0.3', { opacity: 0.5, contrast: 1.5, octaves: 5, from })) +
        group(
          top,
          texture(darker(color, 0.6), '0.003 0.045', { opacity: 0.5, contrast: 1.5, octaves: 3, from: from + 5 }),
        ) +
        group(
          top,
          texture(lighter(color, 0.5), '0.004 0.09', { opacity: 0.26, contrast: 1.5, octaves: 4, from: from + 3 }),
        ) +
        (wood === 'boards' ? boards : '')
      : '') +
    path(
      `M${w * -0.1} ${edge}L${w * 0.62} ${edge}L${w * 1.02} ${h}L${w * 0.12} ${h}Z`,
      '#ffe9bd',
      `opacity="0.3" ${blur(w * 0.008)}`,
    ) +
    rect(-20, edge - 3, w + 40, 6, darker(color, 0.7), `opacity="0.6" ${blur(2.5)}`)
  );
}

/** Lamps and leaves far behind, out of focus. */
export const bokeh = (w, h, colors, count = 22, size = w * 0.05) =>
  group(
    times(count, (i) => {
      // Kept in a variable so the radius is drawn before the place. With a `size` of 58 it falls
      // between 23.2 and 58.
      const r = random(size * 0.4, size);
      // The disc is stronger near its rim (0.7) than in its middle (0.55) and then drops to
      // nothing, as lamps look through an unfocused lens. Colours are taken in turn, so `colors`
      // needs at least one entry.
      return circle(
        random(0, w),
        random(0, h),
        r,
        radial([
          0,
          fade(colors[i % colors.length], 0.55),
          0.82,
          fade(colors[i % colors.length], 0.7),
          1,
          fade(colors[i % colors.length], 0),
        ]),
      );
    }),
    blur(size * 0.05),
  );

/** A dusk at the corners draws the eye to the middle. */
export const vignette = (w, h, strength = 0.35) =>
  rect(0, 0, w, h, radial([0.55, fade('#52260a', 0), 1, fade('#52260a', strength)], [0.48, 0.46, 0.78])) +
  rect(0, 0, w, h, radial([0, fade('#ffe9b8', 0.22), 1, fade('#ffe9b8', 0)], [0.12, 0.05, 0.75]));

/** A product on a table against a sunlit wall. */
export const studio =
  ({ wall: behind = '#e9cfa8', table: top = '#b4763f', edge = 0.64, wood = true, ...sky }, draw) =>
  (w, h, left = 0) => {
    // `left` moves what `draw` returns and nothing else: wall, table and vignette still fill the
    // whole width. That lets a drawing laid out for a square stand in the middle of a wider
    // picture.
    const content = at(left, 0, draw(w, h));
    return wall(w, h, behind, sky) + table(w, h, h * edge, top, { wood }) + content + vignette(w, h, 0.26);
  };

/** A photographer's paper backdrop of one colour, with plinths of the same. */
export const backdrop =
  ({ color, edge = 0.66, ...sky }, draw) =>
  (w, h, left = 0) => {
    // The same contract as `studio`: `draw` gets the full size, and `left` shifts its result
    // without moving the background.
    const content = at(left, 0, draw(w, h));
    // The paper's floor starts fully transparent at the edge and gains its colour over the next
    // tenth, so wall and floor run into each other without the hard line that `table` draws.
    return (
      wall(w, h, color, sky) +
      rect(
        0,
        h * edge,
        w,
        h * (1 - edge),
        down([
          0,
          fade(darker(color, 0.24), 0),
          0.1,
          darker(color, 0.1),
          0.45,
          lighter(color, 0.18),
          1,
          darker(color, 0.18),
        ]),
      ) +
      path(
        `M${-w * 0.1} ${h * edge}L${w * 0.7} ${h * edge}L${w * 1.05} ${h}L${w * 0.1} ${h}Z`,
        '#fff0cc',
        `opacity="0.3" ${blur(w * 0.012)}`,
      ) +
      content +
      vignette(w, h, 0.24)
    );
  };

/** A round block to stand things on, its top at height 0. */
export function plinth(radius, height, color, flat = 0.24) {
  // The sides and the rounded foot; the flat upper edge gets hidden by the ellipse drawn last. The
  // foot reaches below `height` by `radius * flat`: a block of radius 236 and height 130 ends at
  // 130 + 56.6 = 186.6 under its origin.
  const body = `M${-radius} 0V${height}A${radius} ${radius * flat} 0 0 0 ${radius} ${height}V0Z`;
  return (
    at(0, height, shade(radius, height * 1.1)) +
    path(
      body,
      across([
        0,
        darker(color, 0.22),
        0.22,
        lighter(color, 0.32),
        0.5,
        color,
        0.85,
        darker(color, 0.42),
        1,
        darker(color, 0.34),
      ]),
    ) +
    path(body, down([0, fade('#7a4412', 0), 1, fade('#7a4412', 0.22)])) +
    ellipse(
      0,
      0,
      radius,
      radius * flat,
      linear([0, lighter(color, 0.62), 0.6, lighter(color, 0.34), 1, lighter(color, 0.1)], [0, 0, 1, 0.4]),
    )
  );
}

/** Cloth or paper seen from above. */
export function board(w, h, color, kind = 'linen') {
  const all = rect(0, 0, w, h, 'black');
  // `kind` must be one of these keys, as the result is called unchecked. Linen lays the same
  // texture twice with its two numbers swapped, which gives threads both ways; wood adds five
  // planks, a dark groove with a light line just under it.
  const weave = {
    linen: () =>
      group(all, texture(darker(color, 0.5), '0.004 0.35', { opacity: 0.2, contrast: 1.2, octaves: 2 })) +
      group(all, texture(darker(color, 0.5), '0.35 0.004', { opacity: 0.16, contrast: 1.2, octaves: 2, from: 8 })),
    wood: () =>
      group(all, texture(darker(color, 0.6), '0.002 0.06', { opacity: 0.6, contrast: 1.7 })) +
      group(all, texture(lighter(color, 0.5), '0.003 0.1', { opacity: 0.3, contrast: 1.5, from: 9 })) +
      times(
        5,
        (i) =>
          rect(0, (h / 5) * i - 1.5, w, 3, darker(color, 0.7), `opacity="0.55" ${blur(1)}`) +
          rect(0, (h / 5) * i + 2, w, 2, '#fff', 'opacity="0.12"'),
      ),
    stone: () =>
      group(all, texture(darker(color, 0.4), '0.006 0.011', { opacity: 0.4, contrast: 1.6, octaves: 5 })) +
      group(all, texture('#ffffff', '0.02', { opacity: 0.25, contrast: 1.4, octaves: 4, from: 5 })),
  };
  return (
    rect(0, 0, w, h, linear([0, lighter(color, 0.3), 0.6, color, 1, darker(color, 0.2)], [0, 0, 1, 1])) + weave[kind]()
  );
}

/** A quarter of a city far away: towers in rows, paler the farther they are. */
export function skyline(w, base, height, color, rows = 3, lit = '', haze = '#fbe3bd') {
  // Row 0 is the farthest and is drawn first, so nearer rows cover it.
  return times(rows, (row) => {
    // The haze share falls with nearness: 0.62, 0.38, 0.14 for three rows. A fourth would take it
    // below zero.
    const tone = mix(color, haze, 0.62 - row * 0.24);
    // Starting left of the picture avoids a bare strip at its edge.
    let x = -20;
    let towers = '';
    // The loop ends because `x` grows. A tower is at least 0.028 of `w` wide and may overlap the
    // next by 4, so `w` has to be above about 143 for a sure step forward.
    while (x < w) {
      // Nearer rows are lower, which lets the far ones show above them.
      const [width, tall] = [random(w * 0.028, w * 0.07), height * random(0.35, 1) * (1 - row * 0.2)];
      towers += rect(x, base - tall, width, tall + 4, down([0, mix(tone, haze, 0.1), 1, mix(tone, haze, 0.45)]));
      towers += rect(x + width * 0.68, base - tall, width * 0.32, tall + 4, darker(tone, 0.3), 'opacity="0.25"');
      // Without a `lit` colour the windows are skipped. Floors are 16 apart, and rounding down
      // keeps the lowest window inside: a tower of 100 has 6 floors, the last window ending at 95.
      if (lit)
        towers += times(Math.floor(tall / 16), (floor) =>
          times(3, (column) =>
            random() < 0.42
              ? rect(
                  x + width * (0.16 + column * 0.26),
                  base - tall + 8 + floor * 16,
                  width * 0.14,
                  7,
                  lit,
                  `opacity="${random(0.4, 0.95).toFixed(2)}"`,
                )
              : '',
          ),
        );
      x += width + random(-4, w * 0.012);
    }
    return towers;
  });
}

/** Rolling land: a smooth ridge down to the foot of the picture. */
export function ridge(w, h, y, wave, fill, phase = 0) {
  // Nine points in eight steps put the first and last exactly on the picture's sides. Two waves of
  // different length are added, so the line strays from `y` by at most 1.4 times `wave`; `phase`
  // gives ridges of one picture different shapes.
  const points = Array.from({ length: 9 }, (_, i) => [
    (w / 8) * i,
    y + Math.sin(i * 1.1 + phase) * wave + Math.sin(i * 2.3 + phase * 2) * wave * 0.4,
  ]);
  return path(`${curve(points)}L${w} ${h}L0 ${h}Z`, fill);
}

/**
 * The halo is five times as wide as the disc and drawn first, so the disc stays clear on top.
 */
export const sun = (x, y, r, color = '#fff3cf') =>
  circle(x, y, r * 5, radial([0, fade(color, 0.75), 0.3, fade(color, 0.3), 1, fade(color, 0)])) +
  circle(x, y, r, radial([0, '#ffffff', 0.8, color, 1, fade(color, 0.6)]));

/** Steam that rises and thins. */
export const steam = (height, strength = 0.5) =>
  group(
    line(
      `M-14 0C-46 ${-height * 0.25} 24 ${-height * 0.45} -10 ${-height * 0.72}S6 ${-height} 2 ${-height}`,
      linear([0, fade('#fff', 0), 0.25, fade('#fff', 0.9), 1, fade('#fff', 0)], [0, 1, 0, 0]),
      height * 0.07,
    ) +
      line(
        `M22 0C50 ${-height * 0.2} -10 ${-height * 0.4} 24 ${-height * 0.62}S30 ${-height * 0.86} 22 ${-height * 0.88}`,
        linear([0, fade('#fff', 0), 0.25, fade('#fff', 0.8), 1, fade('#fff', 0)], [0, 1, 0, 0]),
        height * 0.05,
      ),
    `opacity="${strength}" ${blur(height * 0.03)}`,
  );
