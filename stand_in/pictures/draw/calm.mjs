/** Stones, towels, oils, candles, flowers and leaves. */

import { leafSmall } from './food.mjs';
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
  path,
  radial,
  random,
  rect,
  rough,
  round,
  shade,
  texture,
  times,
  turned,
} from './ink.mjs';

export const leaf = leafSmall;

/** A river stone, lying. */
function stone(wide, tall, color = '#4a4341') {
  const body = `M${-wide} ${-tall * 0.5}C${-wide * 0.96} ${-tall * 1.12} ${wide * 0.9} ${-tall * 1.16} ${wide} ${-tall * 0.52}C${wide * 1.02} ${tall * 0.02} ${wide * 0.6} 0 0 0S${-wide * 1.04} ${tall * 0.02} ${-wide} ${-tall * 0.5}Z`;
  return (
    ellipse(wide * 0.16, 0, wide * 0.96, tall * 0.2, '#2a1004', `opacity="0.6" ${blur(tall * 0.1)}`) +
    path(
      body,
      radial(
        [0, lighter(color, 0.5), 0.4, lighter(color, 0.1), 0.8, darker(color, 0.35), 1, darker(color, 0.6)],
        [0.5, 0.5, 0.62],
        [0.32, 0.1],
      ),
    ) +
    group(path(body, 'black'), texture('#f5e4cc', '0.35', { opacity: 0.28, contrast: 1.8, octaves: 2 })) +
    ellipse(-wide * 0.3, -tall * 0.8, wide * 0.4, tall * 0.12, '#fff4dc', `opacity="0.5" ${blur(tall * 0.08)}`)
  );
}
export const stones = (sizes, color) => {
  let y = 0;
  return sizes
    .map(([wide, tall], i) => {
      const drawn = at((i % 2 ? 1 : -1) * wide * 0.05, y, stone(wide, tall, color));
      y -= tall * 0.86;
      return drawn;
    })
    .join('');
};

/** A rolled towel seen from its end and side. */
export function towel(length = 260, r = 46, color = '#f5e7d2') {
  const body = `M0 ${-2 * r}H${length}A${r * 0.5} ${r} 0 0 1 ${length} 0H0A${r * 0.55} ${r} 0 0 1 0 ${-2 * r}Z`;
  return (
    rect(0, -12, length + 50, 20, '#52260a', `rx="10" opacity="0.5" ${blur(8)}`) +
    group(
      path(body, down([0, lighter(color, 0.5), 0.28, lighter(color, 0.7), 0.6, color, 1, darker(color, 0.45)])),
      rough(5, 0.16),
    ) +
    group(path(body, 'black'), texture(darker(color, 0.5), '0.16', { opacity: 0.5, contrast: 1.5 })) +
    ellipse(0, -r, r * 0.55, r, linear([0, lighter(color, 0.5), 1, darker(color, 0.22)]), rough(4, 0.16)) +
    group(
      [0.82, 0.62, 0.42, 0.22]
        .map((k) =>
          ellipse(
            r * 0.03,
            -r,
            r * 0.55 * k,
            r * k,
            'none',
            `stroke="${darker(color, 0.5)}" stroke-width="3.4" opacity="0.6"`,
          ),
        )
        .join(''),
      rough(3, 0.1),
    )
  );
}
/** Folded towels, a pile. */
export const folded = (width, layers, colors) =>
  times(layers, (i) => {
    const [color, y] = [colors[i % colors.length], -i * 34];
    const body = `M4 ${y}H${width - 10}Q${width + 4} ${y - 17} ${width - 10} ${y - 34}H4Q-8 ${y - 17} 4 ${y}Z`;
    return (
      (i ? '' : rect(6, -8, width + 50, 16, '#52260a', `rx="8" opacity="0.5" ${blur(8)}`)) +
      group(path(body, down([0, lighter(color, 0.6), 0.5, color, 1, darker(color, 0.4)])), rough(4, 0.14)) +
      group(path(body, 'black'), texture(darker(color, 0.5), '0.16', { opacity: 0.45, contrast: 1.5 })) +
      line(`M14 ${y - 17}H${width - 16}`, darker(color, 0.6), 2.4, `opacity="0.5" ${blur(1)}`)
    );
  });

export const glow = (r, color = '#ffc45e') =>
  circle(0, 0, r, radial([0, fade(color, 0.85), 0.25, fade(color, 0.38), 1, fade(color, 0)]));

export const flame = (size = 30) =>
  at(
    0,
    0,
    glow(130) +
      path(
        'M0 4C-12 -2 -13 -18 0 -44C13 -18 12 -2 0 4Z',
        radial([0, '#ffffff', 0.4, '#fff0a8', 0.8, '#ffb43a', 1, '#f47a1c'], [0.5, 0.72, 0.5]),
      ) +
      ellipse(0, -2, 4, 6, '#6fa0ff', 'opacity="0.4"'),
    size / 30,
  );

/** A jar candle, or a bare one, burning. */
export function candle(r = 50, height = 110, color = '#f6e2bf', jar = '') {
  const body = turned(
    [
      [r, -height],
      [r, 0],
    ],
    0.24,
  );
  return (
    shade(r, height * 1.2) +
    path(
      body,
      jar
        ? round(jar, 0.4)
        : across([0, darker(color, 0.25), 0.3, lighter(color, 0.55), 0.6, color, 1, darker(color, 0.35)]),
    ) +
    path(body, down([0, fade('#ffb54a', 0.6), 0.45, fade('#ffb54a', 0.08), 1, fade('#7a4412', 0.2)])) +
    ellipse(0, -height, r, r * 0.24, darker(jar || color, 0.14)) +
    ellipse(0, -height + 2, r * 0.9, r * 0.2, radial([0, '#fff4c4', 0.5, '#ffd27a', 1, darker(color, 0.2)])) +
    line(`M0 ${-height}V${-height - 11}`, '#3a1a0a', 3.4) +
    at(0, -height - 10, flame(r * 0.62))
  );
}

/** A brown bottle with a cork or a dropper, 110 wide and 250 high. */
export function bottle({ glass = '#8a4413', label = '#f6e6c9', cap = '#d9a566', dropper = false, mark = '' } = {}) {
  const body = turned(
    [
      [20, -212],
      [21, -196],
      [50, -172],
      [55, -146],
      [55, -16],
      [50, 0],
    ],
    0.22,
  );
  return (
    shade(52, 220, 26, 0.8) +
    path('M30 -10L150 -34C170 -30 160 -14 140 -8L40 10Z', '#e08a2c', `opacity="0.5" ${blur(8)}`) +
    path(
      body,
      across([
        0,
        darker(glass, 0.5),
        0.1,
        lighter(glass, 0.22),
        0.3,
        lighter(glass, 0.42),
        0.42,
        glass,
        0.8,
        darker(glass, 0.5),
        0.94,
        lighter(glass, 0.12),
        1,
        darker(glass, 0.4),
      ]),
    ) +
    path(body, down([0, fade('#ffb454', 0), 0.7, fade('#ff9a2e', 0.14), 1, fade('#ffb454', 0.55)])) +
    path(
      'M-55 -128V-44A55 12 0 0 0 55 -44V-128A55 12 0 0 1 -55 -128Z',
      across([0, darker(label, 0.3), 0.28, lighter(label, 0.7), 0.6, label, 1, darker(label, 0.4)]),
    ) +
    at(-4, -76, mark) +
    (dropper
      ? path(
          turned(
            [
              [15, -268],
              [17, -246],
              [13, -238],
            ],
            0.3,
          ),
          round('#3a2a22', 0.4),
        ) +
        path(
          turned(
            [
              [23, -240],
              [24, -204],
            ],
            0.22,
          ),
          round('#d6a24a', 0.7),
        )
      : path(
          turned(
            [
              [21, -246],
              [21, -204],
            ],
            0.24,
          ),
          round(cap, 0.4),
        ) + ellipse(0, -246, 21, 5, lighter(cap, 0.4))) +
    clip(
      `<path d="${body}"/>`,
      line('M-43 -160V-20', '#fff', 8, `opacity="0.65" ${blur(2)}`) +
        line('M45 -150V-20', '#fff', 3, `opacity="0.4" ${blur(1.4)}`),
    )
  );
}

/** White petals around a yellow heart, seen a little from the side. */
export function frangipani(size = 50, color = '#fff8ea') {
  return at(
    0,
    0,
    ellipse(8, 12, 48, 22, '#52260a', `opacity="0.4" ${blur(6)}`) +
      group(
        times(5, (i) =>
          at(
            0,
            0,
            path(
              'M0 0C-26 -12 -30 -46 -6 -58C18 -60 22 -26 0 0Z',
              radial([0, '#ffb629', 0.28, '#ffdf7a', 0.55, color, 1, darker(color, 0.13)], [0.5, 1, 1]),
            ) + line('M2 -2C14 -24 12 -48 -2 -57', darker(color, 0.3), 1.6, 'opacity="0.55"'),
            1,
            i * 72,
          ),
        ),
        'transform="scale(1 .72)"',
      ),
    size / 50,
  );
}

/** A lotus from the side, 240 wide. */
export function lotus(color = '#f3a5b4', scale = 1) {
  const petal = (wide, tall, tone) =>
    path(
      `M0 0C${-wide} ${-tall * 0.26} ${-wide * 0.8} ${-tall * 0.76} 0 ${-tall}C${wide * 0.8} ${-tall * 0.76} ${wide} ${-tall * 0.26} 0 0Z`,
      linear([0, darker(tone, 0.06), 0.3, tone, 1, '#fff6ee'], [0, 0, 0, 1]),
    ) +
    times(5, (k) =>
      line(
        `M0 -4C${(k - 2) * wide * 0.3} ${-tall * 0.35} ${(k - 2) * wide * 0.24} ${-tall * 0.72} 0 ${-tall * 0.94}`,
        darker(tone, 0.2),
        0.9,
        'opacity="0.35"',
      ),
    );
  const ring = (angles, wide, tall, tone) => angles.map((turn) => at(0, 0, petal(wide, tall, tone), 1, turn)).join('');
  return at(
    0,
    0,
    ring([-74, 74, -50, 50, -25, 25, 0], 34, 118, darker(color, 0.12)) +
      at(
        0,
        -34,
        ellipse(0, -18, 26, 16, '#f2c14a') + times(14, () => circle(random(-22, 22), random(-32, -10), 2.4, '#fff0b0')),
      ) +
      ring([-62, 62, -36, 36, -12, 12], 32, 96, color) +
      ring([-84, 84], 28, 108, darker(color, 0.05)) +
      ring([-46, 46, -20, 20, 0], 30, 68, lighter(color, 0.3)),
    scale,
  );
}

/** A round leaf on water, 200 wide. */
export const pad = (color = '#5d8a4a', wide = 100) =>
  ellipse(8, 6, wide, wide * 0.3, '#17301f', `opacity="0.4" ${blur(5)}`) +
  ellipse(
    0,
    0,
    wide,
    wide * 0.3,
    radial([0, lighter(color, 0.45), 0.7, color, 1, darker(color, 0.35)], [0.45, 0.4, 0.6]),
  ) +
  times(14, (i) =>
    line(
      `M0 0L${wide * 0.94 * Math.cos(i * 0.449)} ${wide * 0.28 * Math.sin(i * 0.449)}`,
      lighter(color, 0.5),
      1.2,
      'opacity="0.5"',
    ),
  );

/** A standing twig with round leaves. */
export function eucalyptus(length = 260, color = '#7f9c80', pairs = 8) {
  return (
    line(
      `M0 0C${length * 0.06} ${-length * 0.4} ${-length * 0.04} ${-length * 0.7} 0 ${-length}`,
      '#8a6a48',
      length * 0.014,
    ) +
    times(pairs, (i) => {
      const [y, size] = [-length * (0.14 + i * (0.84 / pairs)), length * (0.17 - i * 0.009)];
      return [-1, 1]
        .map((side) =>
          at(
            0,
            y,
            ellipse(
              side * size * 0.56,
              -size * 0.12,
              size * 0.5,
              size * 0.4,
              linear([0, lighter(color, 0.5), 0.6, color, 1, darker(color, 0.35)], [0, 0, 1, 1]),
              `transform="rotate(${side * -16})"`,
            ) + line(`M0 0L${side * size} ${-size * 0.3}`, lighter(color, 0.5), 1.2, 'opacity="0.6"'),
          ),
        )
        .join('');
    })
  );
}

/** A split leaf from the tropics, 220 long. */
export function monstera(color = '#3f7a4d', size = 1) {
  const half =
    'M0 0C-30 -10 -92 -34 -104 -88L-52 -84L-110 -104C-112 -134 -100 -158 -90 -168L-42 -122L-82 -178C-66 -196 -44 -208 -30 -210L-20 -156L-18 -214C-8 -222 0 -228 0 -232Z';
  const fill = linear([0, lighter(color, 0.42), 0.5, color, 1, darker(color, 0.5)], [0, 0, 1, 1]);
  return at(
    0,
    0,
    path(half, fill, 'stroke-linejoin="round"') +
      at(0, 0, path(half, linear([0, color, 1, darker(color, 0.45)], [0, 0, 1, 1])), [-1, 1]) +
      line('M0 0V-226', lighter(color, 0.6), 3, 'opacity="0.8"') +
      [
        [-94, -86],
        [-100, -108],
        [-84, -160],
        [-36, -200],
      ]
        .map(([x, y]) =>
          line(
            `M0 ${y * 0.72}L${x * 0.84} ${y}M0 ${y * 0.72}L${-x * 0.84} ${y}`,
            lighter(color, 0.5),
            1.6,
            'opacity="0.5"',
          ),
        )
        .join(''),
    size,
  );
}

/** A low bowl with something in it, 240 across. */
export function bowl(color, content = '', height = 90, r = 120) {
  const body = turned(
    [
      [r, -height],
      [r * 0.92, -height * 0.5],
      [r * 0.55, -height * 0.1],
      [r * 0.42, 0],
    ],
    0.27,
  );
  return (
    shade(r * 0.46, height * 1.5, r) +
    path(body, round(color, 0.4)) +
    path(body, down([0, fade('#fff', 0.08), 1, fade('#52260a', 0.4)])) +
    ellipse(0, -height, r, r * 0.27, linear([0, lighter(color, 0.6), 1, lighter(color, 0.1)], [0, 0, 1, 0])) +
    ellipse(0, -height + 1, r * 0.94, r * 0.245, darker(color, 0.45)) +
    clip(
      `<ellipse cx="0" cy="${-height + 1}" rx="${r * 0.94}" ry="${r * 0.245}"/><rect x="${-r}" y="${-height - 200}" width="${r * 2}" height="200"/>`,
      at(0, -height + 8, content),
    )
  );
}

/** Rings that run over still water, seen from above or aslant. */
export const ripples = (x, y, r, flat = 0.3, count = 6) =>
  group(
    times(count, (i) =>
      ellipse(
        x,
        y,
        r * ((i + 1) / count),
        r * flat * ((i + 1) / count),
        'none',
        `stroke="#fff" stroke-width="${5 - i * 0.6}" opacity="${(0.55 - i * 0.08).toFixed(2)}"`,
      ),
    ),
    blur(1.6),
  );

/** A wooden tub with hoops, 560 across. */
export function tub(content = '') {
  const body = 'M-280 -170L-250 0A250 70 0 0 0 250 0L280 -170Z';
  const wood = across([0, '#7a421d', 0.22, '#d99a5a', 0.5, '#b87538', 0.85, '#71390f', 1, '#5a2a0a']);
  return (
    ellipse(60, 40, 330, 70, '#2a1004', `opacity="0.55" ${blur(20)}`) +
    path(body, wood) +
    group(path(body, 'black'), texture('#4a2008', '0.05 0.004', { opacity: 0.6, contrast: 1.5 })) +
    times(15, (i) => {
      const x = -1 + (i + 0.5) / 7.5;
      return line(
        `M${x * 280} ${-170 + Math.sqrt(1 - x * x) * 76}L${x * 250} ${Math.sqrt(1 - x * x) * 70}`,
        '#4a2008',
        2,
        'opacity="0.5"',
      );
    }) +
    [-118, -34]
      .map((y) =>
        path(
          `M${-250 + y * 0.176} ${y}A266 72 0 0 0 ${250 - y * 0.176} ${y}V${y + 16}A264 72 0 0 1 ${-250 + y * 0.176} ${y + 16}Z`,
          across([0, '#5b3a1c', 0.26, '#f0c888', 0.5, '#a8763d', 1, '#4b2a10']),
        ),
      )
      .join('') +
    ellipse(0, -170, 280, 78, '#c98a4b') +
    ellipse(0, -170, 262, 70, '#5a2c10') +
    clip(
      '<ellipse cx="0" cy="-166" rx="260" ry="68"/>',
      ellipse(0, -158, 262, 66, linear([0, '#f6d9a0', 0.4, '#c9a56a', 1, '#6f6a3c'], [0, 0, 1, 0.6])) +
        at(0, -158, content),
    )
  );
}

/** The brush that beats matcha. */
export const whisk = () =>
  times(26, (i) => {
    const x = (i - 12.5) / 12.5;
    return line(`M${x * 15} -96C${x * 46} -70 ${x * 46} -26 ${x * 30} 0`, i % 2 ? '#e9cf9c' : '#c9a466', 2.2);
  }) +
  rect(-17, -168, 34, 76, across([0, '#b98a4c', 0.3, '#f6e0b0', 0.6, '#dcb877', 1, '#94662c']), 'rx="6"') +
  line('M-17 -100H17M-17 -106H17', '#3a2a22', 3) +
  ellipse(0, -168, 17, 5, '#f6e6c0');

/** A round pot for tea, 260 across with its spout. */
export function teapot(color = '#9db39a', sign = '') {
  const body = turned(
    [
      [34, -150],
      [70, -138],
      [98, -92],
      [94, -44],
      [62, -8],
      [54, 0],
    ],
    0.24,
  );
  const pour = 'M82 -70C124 -72 126 -112 150 -142L170 -136C156 -98 150 -44 84 -34Z';
  const ear = 'M-86 -120C-150 -146 -166 -62 -92 -48';
  return (
    shade(66, 150, 92) +
    path(pour, linear([0, lighter(color, 0.3), 1, darker(color, 0.42)], [0, 0, 0.5, 1])) +
    ellipse(160, -139, 11, 4, darker(color, 0.6)) +
    line(ear, darker(color, 0.5), 19) +
    line(ear, lighter(color, 0.15), 14) +
    path(body, round(color, 0.6)) +
    clip(
      `<path d="${body}"/>`,
      at(0, -74, sign) +
        path(body, down([0, fade('#fff', 0.1), 0.5, fade('#fff', 0), 1, fade('#7a4412', 0.4)])) +
        line('M-62 -120C-78 -96 -76 -60 -60 -36', '#fff', 13, `opacity="0.6" ${blur(4)}`),
    ) +
    ellipse(0, -148, 48, 12, darker(color, 0.4)) +
    path('M-46 -150C-40 -174 40 -174 46 -150A46 11 0 0 1 -46 -150Z', round(color, 0.6)) +
    circle(0, -178, 12, radial([0, lighter(color, 0.7), 1, darker(color, 0.25)], [0.5, 0.5, 0.6], [0.3, 0.25]))
  );
}
export function teacup(color = '#9db39a', tea = '#d9a03c') {
  const body = turned(
    [
      [46, -56],
      [44, -34],
      [28, -7],
      [22, 0],
    ],
    0.27,
  );
  return (
    shade(24, 56, 46) +
    path(body, round(color, 0.55)) +
    ellipse(0, -56, 46, 12.5, lighter(color, 0.55)) +
    ellipse(0, -55, 42, 11, darker(color, 0.2)) +
    clip(
      '<ellipse cx="0" cy="-55" rx="42" ry="11"/>',
      ellipse(0, -51, 41, 10.5, radial([0, lighter(tea, 0.4), 1, darker(tea, 0.15)])),
    )
  );
}

/** A twig of the coffee tree with ripe and ripening cherries. */
export function coffeeTwig(length = 420) {
  const cherry = (color) =>
    circle(
      0,
      0,
      16,
      radial([0, lighter(color, 0.65), 0.35, color, 1, darker(color, 0.5)], [0.5, 0.5, 0.56], [0.3, 0.26]),
    ) + circle(3, 13, 2.6, darker(color, 0.7));
  return (
    line(`M0 0Q${length * 0.5} ${-length * 0.16} ${length} ${-length * 0.06}`, '#6b4a24', 9) +
    times(5, (i) => {
      const k = 0.12 + i * 0.19;
      const [x, y] = [length * k, -length * 0.32 * k * (1 - k) - length * 0.06 * k];
      return (
        at(x, y, leaf('#3f7a35', 150), 1, -64 + i * 9) +
        at(x, y, leaf('#4f8f3f', 140), 1, 52 + i * 5) +
        [
          [-20, 4],
          [8, 20],
          [-6, -14],
          [22, 2],
          [-30, 24],
        ]
          .map(([dx, dy]) =>
            at(x + dx, y + dy, cherry(random() < 0.7 ? '#cf2a22' : random() < 0.5 ? '#e8862a' : '#8aa238')),
          )
          .join('')
      );
    }) +
    at(length, -length * 0.06, leaf('#5a9a45', 130), 1, -8)
  );
}
