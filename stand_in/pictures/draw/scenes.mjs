/** One drawing for every picture of the demo brand. Products have no family name and are square. */
import * as c from './calm.mjs';
import { shirt, tote } from './clothes.mjs';
import * as d from './drinks.mjs';
import * as f from './food.mjs';
import * as g from './gifts.mjs';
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
  sunlit,
  texture,
  times,
} from './ink.mjs';
import { people, therapists } from './people.mjs';
import * as p from './places.mjs';
import * as r from './room.mjs';
import { visits } from './visits.mjs';
import { saying } from './words.mjs';

/**
 * An accent shared by pouches, ribbons, awnings, seats and the house logo. Some drawings write the
 * same colour out in full, and those do not follow a change made here.
 */
const honey = '#da8d17';

/**
 * Drinks are flat lists of an offset and a colour in turn, with offsets rising from 0 to 1, as
 * `d.glass` takes them for its `layers`. Stops set close together make a quick change, as between
 * 0.6 and 0.8 here; stops set far apart make a slow one.
 */
const milkCoffee = [0, '#3a1404', 0.42, '#632a0b', 0.6, '#a55c22', 0.74, '#dfa45c', 0.8, '#f2cb8c', 1, '#f7d9a2'];
const coldBrew = [0, '#4a1d08', 0.5, '#6b2c0b', 0.85, '#9a4a12', 1, '#c9741f'];
const peachTea = [0, '#f08a3a', 0.5, '#f5a24a', 1, '#ffc978'];
const hibiscus = [0, '#d4304a', 0.5, '#e5566a', 1, '#ffb0a0'];
const kiwi = [0, '#8fb53a', 0.5, '#aecb55', 1, '#e4e79a'];
/**
 * The quick change from green to cream lies between 0.4 and 0.7, so the two read as separate
 * layers.
 */
const matchaMilk = [0, '#6f9a35', 0.4, '#86ad48', 0.56, '#c3d396', 0.7, '#f6f1dc', 1, '#fffaf0'];

/**
 * A piece is written as x, y, drawing, turn, size, with the last two optional. Turn comes before
 * size here because it is given more often, while `at` wants size first, hence the swap in the
 * call.
 */
const floating = (pieces) =>
  pieces.map(([x, y, piece, turn = 0, size = 1]) => at(x, y, group(piece, 'opacity="0.9"'), size, turn)).join('');
/**
 * The places are in the glass's own units, with up being negative, so a caller can scale the whole
 * drink with one `at` and the fruit stays where it belongs: 1.72 as a product, 1.34 as a reward,
 * 1.5 in the banner. It is a function, so a call draws a new glass.
 */
const peachGlass = () =>
  d.glass({
    layers: peachTea,
    cubes: 6,
    within: floating([
      [-30, -190, f.peachSlice(38), 20],
      [28, -140, f.citrus('#ff9d2e', 36)],
      [-24, -90, f.peachSlice(40), -30],
      [30, -60, f.peachSlice(34), 60],
    ]),
    afloat: at(-34, -8, f.mint(46), [1, 0.66]),
    over: at(66, -312, f.citrus('#ff9d2e', 46), 1, 12),
    stir: d.straw('#f7ead2', 14),
  });
/**
 * Built like `peachGlass` on the same slots, which lets the two stand in one picture at a similar
 * scale. The pair given as size squashes the mint to 0.66 of its height so that it seems to lie on
 * the drink.
 */
const berryGlass = () =>
  d.glass({
    layers: hibiscus,
    cubes: 6,
    within: floating([
      [-26, -180, f.strawberry(34), 20],
      [28, -120, f.citrus('#f7d23c', 32)],
      [-20, -60, f.strawberry(36), -20],
    ]),
    afloat: at(-28, -8, f.mint(44), [1, 0.66]),
    over: at(62, -300, f.strawberry(52), 1, 12),
    stir: d.straw('#ffe1d6', 12),
  });
/**
 * The garnish and the straw lean to the left here, at -66 and -12, where the peach and berry
 * glasses have them on the right. That gives a row of the three some variety.
 */
const kiwiGlass = () =>
  d.glass({
    layers: kiwi,
    cubes: 6,
    within: floating([
      [-26, -170, f.citrus('#b9d23c', 36)],
      [30, -110, f.citrus('#f7d23c', 32)],
      [-22, -56, f.citrus('#b9d23c', 34)],
    ]),
    afloat: at(30, -8, f.mint(46), [1, 0.66]),
    over: at(-66, -312, f.citrus('#b9d23c', 44), 1, 12),
    stir: d.straw('#f4f2d0', -12),
  });
/**
 * Cubes and straw are not set, so the glass falls back on whatever `d.glass` does by itself.
 * `over` takes one piece of text, so the orange and the cinnamon are joined into it.
 */
const orangeBrew = () =>
  d.glass({
    layers: coldBrew,
    within: floating([
      [-28, -170, f.citrus('#ff9d2e', 40), 10],
      [30, -96, f.citrus('#ff9d2e', 38), 40],
    ]),
    over: at(64, -314, f.citrus('#ff9d2e', 48), 1, 8) + at(-40, -318, f.cinnamon(130), 0.9, -112),
  });
/**
 * The filter is added after the whole glass and so covers its rim. The thin line of falling coffee
 * starts at -312, 12 units below the filter's own origin, and stops at -160, just above the
 * `level` of -150. Move one of these and the others need to follow.
 */
const phinGlass = () =>
  d.glass({
    layers: [0, '#2e1306', 0.55, '#43200c', 0.62, '#e8cfa6', 1, '#fcecca'],
    level: -150,
    cubes: 0,
    wet: 0,
    over: line('M0 -312V-160', '#2e1306', 3.4, 'opacity="0.9"'),
  }) + at(0, -324, d.phin());

/**
 * The origin is where bowl and handle meet: the bowl reaches 96 to the left and the handle runs
 * `length` to the right. A longer spoon therefore grows at the handle alone, and a turn swings it
 * about that joint. The blurred bar is the handle's shadow and has to come first.
 */
const spoon = (length = 200) =>
  at(
    0,
    0,
    rect(6, 5, length, 7, '#4a1a05', `rx="4" opacity="0.4" ${blur(3)}`) +
      path(
        `M0 -1C-20 -4 -30 -24 -62 -22S-96 -10 -96 1S-80 22 -62 22S-20 8 0 5L${length} 5V-2Z`,
        down([0, '#fff6e2', 0.4, '#e3b25c', 1, '#8f5c1a']),
      ) +
      ellipse(-60, 0, 27, 14, '#8f5c1a', 'opacity="0.42"'),
  );
const plate = (radius, color = '#f6ead6') => d.saucer(radius, color);
/**
 * Handed to `d.cup` as a function for its `art`, not as finished text. It is drawn round its own
 * origin with a radius of 100; the speckled layer stops at 98, which leaves a thin smooth rim. The
 * pale swirl goes on last so that the speckles do not cover it.
 */
const eggFoam = () =>
  circle(0, 0, 100, radial([0, '#fff3c4', 0.6, '#fbd983', 1, '#e0a845'], [0.42, 0.4, 0.62])) +
  circle(0, 0, 98, 'black', texture('#7a3c12', '0.09', { opacity: 0.75, contrast: 1.5 })) +
  line('M-60 10C-40 -40 40 -50 50 -4S-20 50 -30 10S10 -16 16 6', '#fff8dc', 9, `opacity="0.85" ${blur(2)}`);
/**
 * The second colour is reached at 0.62 of the height, about where many of these pictures put their
 * horizon, and it pales further below.
 */
const sunset = (w, h, top = '#f7b267', low = '#ffe3b0') =>
  rect(0, 0, w, h, down([0, top, 0.62, low, 1, lighter(low, 0.4)]));
/**
 * The warm colours are crowded into the lower part, from 0.72 down. A scene whose horizon lies
 * higher passes a smaller `h`, as the one by the river in `stores` does with 0.62 of it, and so
 * squeezes the glow up to its skyline.
 */
const night = (w, h) =>
  rect(0, 0, w, h, down([0, '#14203f', 0.45, '#3a3f6b', 0.72, '#a8607a', 0.88, '#f0a070', 1, '#f9c98c']));

/** Cloth on cloth, seen from above, with a twig for company. */
const flat =
  (ground, draw) =>
  (w, h, left = 0) =>
    r.board(w, h, ground) +
    at(left + 690, 800, c.eucalyptus(300), 1, -24) +
    at(left + 390, 400, draw(), 1.34, -5) +
    r.vignette(w, h, 0.24);

/**
 * The things are placed for a picture of 800 by 800, with most of them standing between 600 and
 * 750 down. All entries come from `r.backdrop`, `r.studio` or `flat`, which accept a third
 * argument, `left`. `given` depends on it, so a product written as a plain function of width and
 * height would not be centred when it is shown as a reward.
 */
const products = {
  iced_milk_coffee: r.backdrop(
    { color: '#e6a548' },
    () =>
      at(360, 612, r.plinth(236, 130, '#efbb6c')) +
      sunlit(0.4, () => at(360, 622, d.glass({ layers: milkCoffee, wet: 34 }), 1.62)) +
      at(642, 716, d.phin(), 1.02) +
      at(120, 742, d.beans(9, 70, 18, 21)),
  ),
  latte: r.studio(
    { wall: '#eec88f', table: '#b06a35', light: 'window', leaves: 'olive' },
    () =>
      at(370, 650, d.cup(), 1.8) +
      at(370, 372, r.steam(280, 0.7)) +
      at(668, 724, d.beans(9, 70, 26, 21)) +
      at(84, 742, spoon(170), 1.1, -14),
  ),
  cold_brew: r.backdrop(
    { color: '#3f7d78', light: 'blind', leaves: 'none', glow: 0.32 },
    () =>
      at(392, 690, orangeBrew(), 1.74) +
      at(644, 716, f.citrus('#ff9d2e', 92), [1, 0.42]) +
      at(92, 726, f.cinnamon(190), 1, -9),
  ),
  egg_coffee: r.backdrop(
    { color: '#b4552f', light: 'arch', leaves: 'none', glow: 0.4 },
    () =>
      at(380, 656, d.cup({ color: '#3c2a22', saucerColor: '#e9c48c', fill: '#fbd983', art: eggFoam }), 1.78) +
      at(380, 372, r.steam(250, 0.55)) +
      at(566, 734, spoon(190), 1.1, -12),
  ),
  peach_tea: r.backdrop(
    { color: '#f6a97c', light: 'spot', leaves: 'palm', glow: 0.6 },
    () =>
      at(380, 690, peachGlass(), 1.72) +
      at(650, 700, f.peach(112)) +
      at(120, 716, f.peach(84)) +
      at(214, 748, f.peachSlice(66), 1, -8),
  ),
  lotus_tea: r.backdrop(
    { color: '#b7c79f', light: 'window', leaves: 'corner' },
    () =>
      at(400, 600, r.plinth(330, 130, '#c9d6b2', 0.2)) +
      sunlit(
        0.3,
        () =>
          at(360, 616, c.teapot('#f3ead6', c.lotus('#e58ca0', 0.42)), 1.75) + at(612, 640, c.teacup('#f3ead6'), 1.3),
      ) +
      at(136, 752, c.lotus('#ef94a8', 1.02)),
  ),
  matcha: r.backdrop(
    { color: '#e9dcb4', light: 'window', leaves: 'olive', glow: 0.7 },
    () =>
      at(350, 690, d.glass({ layers: matchaMilk, cubes: 6 }), 1.72) +
      at(
        628,
        712,
        c.bowl(
          '#3f4a3c',
          group(
            ellipse(0, 0, 110, 26, '#7fa53c') +
              ellipse(-14, -12, 70, 20, '#9cc052') +
              ellipse(0, -2, 106, 24, 'black', texture('#4f7420', '0.2', { opacity: 0.45 })),
          ),
          90,
          116,
        ),
      ) +
      at(600, 600, c.whisk(), 1.05, 24),
  ),
  tiramisu: r.backdrop(
    { color: '#d9a878', light: 'blind', leaves: 'none', glow: 0.6 },
    () =>
      at(400, 668, plate(330)) +
      at(196, 690, f.tiramisu(268)) +
      at(590, 704, d.beans(6, 40, 16, 19)) +
      at(160, 722, f.mint(54), 1, 20),
  ),
  croissant: r.backdrop(
    { color: '#8fb3ac', light: 'window', leaves: 'corner', glow: 0.45 },
    () =>
      at(400, 660, plate(344, '#fbf3e4')) +
      at(402, 684, f.croissant(), 1.72) +
      at(
        640,
        744,
        times(16, () =>
          at(random(-60, 60), random(-14, 14), rect(-4, -2, random(5, 12), 5, '#d98a35', 'rx="2"'), 1, random(0, 180)),
        ),
      ),
  ),
  cheesecake: r.backdrop(
    { color: '#f2ada0', light: 'arch', leaves: 'corner', glow: 0.7 },
    () =>
      at(392, 648, plate(336, '#fffaf2')) + at(208, 668, f.cheesecake(), 1.22) + at(640, 748, f.strawberry(86), 1, 12),
  ),
  coffee_beans: r.backdrop(
    { color: '#d3703c', light: 'window', leaves: 'palm', glow: 0.42 },
    () =>
      at(390, 672, g.pouch('#2f241f', honey, g.cupMark('#fff3dc', 0.86)), 1.5) +
      at(176, 726, d.beans(34, 150, 30, 23)) +
      at(620, 742, d.beans(22, 120, 24, 23)),
  ),
  mug: r.studio(
    { wall: '#9fb08c', table: '#a9683a', light: 'window', leaves: 'olive', glow: 0.42 },
    () => at(360, 690, g.mug({ fill: '#5a2c12' }), 2.1) + at(360, 280, r.steam(230, 0.6)),
  ),
  massage_oil: r.backdrop(
    { color: '#dcc59c', light: 'blind', leaves: 'none', glow: 0.62 },
    () =>
      at(640, 560, c.eucalyptus(440), 1, 14) +
      at(560, 640, c.towel(250, 62, '#fbf1e0')) +
      at(
        360,
        690,
        c.bottle({
          dropper: true,
          mark: path('M0 26C-22 4 -18 -16 0 -34C18 -16 22 4 0 26Z', '#7f9c6a') + line('M0 22V-20', '#f6e6c9', 2),
        }),
        2,
      ) +
      at(
        130,
        722,
        c.stones([
          [104, 62],
          [74, 46],
        ]),
      ) +
      at(600, 736, c.frangipani(74)),
  ),
  gift_box: r.backdrop(
    { color: '#f0cf98', light: 'arch', leaves: 'olive', glow: 0.7 },
    () => at(110, 670, g.box(360, 250, 250, '#8c2f1f'), 1) + at(560, 734, g.box(124, 90, 90, '#2f5d50', '#f6e2bf')),
  ),
  fruit_tea: r.backdrop(
    { color: '#cfd88a', light: 'window', leaves: 'palm', glow: 0.6 },
    () =>
      at(390, 690, kiwiGlass(), 1.72) +
      at(640, 716, f.citrus('#f7d23c', 78)) +
      at(150, 724, f.citrus('#b9d23c', 70)) +
      at(236, 752, f.mint(56)),
  ),
  phin: r.studio({ wall: '#d9b98a', table: '#8a4f28', light: 'blind', leaves: 'olive', glow: 0.5 }, () =>
    at(390, 690, phinGlass(), 1.22),
  ),
  shirt_moss: flat('#e6d3ac', () => shirt('#3f5a47', g.cupMark('#fff3dc', 0.9))),
  shirt_cream: flat('#b9845a', () => shirt('#efe3cc', g.cupMark('#8c4a1f', 0.9))),
  shirt_coffee: flat('#d8c3a0', () => shirt('#5a3a26', g.cupMark('#f6d9a0', 0.9))),
  tote: flat('#9fb08c', () => tote('#f0e2c6', g.cupMark('#a8502e', 1.3))),
};

/** Leaves the left of a banner, and the top of a pop-up, to what it says. */
const beside = (w, h, content) =>
  h > w ? at(w * 0.08, h * 0.2, content, 0.84) : at(w * 0.41, h * 0.34, content, 0.62);
/**
 * A backdrop whose contents go through `beside`, so the places inside `draw` are in a scaled space
 * of their own while the wall behind uses the real size. In a banner 1200 wide, x = 860 lands at
 * 492 + 860 * 0.62 = 1025. Whatever `draw` returns is shrunk, confetti included.
 */
const offer = (sky, draw) => r.backdrop(sky, (w, h) => beside(w, h, draw(w, h)));

/**
 * The names here are repeated in the call to `saying` at the end, which gives a colour for each of
 * them. Four are built by `offer`; the first lays its own background and calls `beside` itself.
 */
const banners = {
  // Built from far to near: sky, sun, blurred city, window posts, table, breakfast. The city
  // starts at 0.48 of the width, behind a post. Its foot is at 0.66 of the height and the posts
  // end at 0.68, both below the table's edge at 0.64, so the table hides where they stop. The
  // outer posts are centred on the picture's sides, which cuts them in half.
  banner_morning: (w, h) =>
    sunset(w, h, '#f6a85c', '#ffe2ad') +
    r.sun(w * 0.64, h * 0.3, 44) +
    at(w * 0.48, 0, group(r.skyline(w * 0.52, h * 0.66, h * 0.4, '#b5764a'), blur(1.6))) +
    [0, 0.48, 0.74, 1]
      .map((x) => rect(w * x - 11, 0, 22, h * 0.68, across([0, '#8a5228', 0.4, '#5a2f14', 1, '#3a1c0a'])))
      .join('') +
    rect(0, h * 0.08, w, 12, '#5a2f14') +
    r.table(w, h, h * 0.64, '#b06a35') +
    beside(
      w,
      h,
      at(890, 594, d.cup(), 1.2) +
        at(890, 414, r.steam(210, 0.8)) +
        at(516, 612, f.croissant(), 1.02) +
        sunlit(1, () => at(250, 606, phinGlass(), 1.06)) +
        at(1096, 640, d.beans(10, 60, 18, 17)),
    ) +
    r.vignette(w, h, 0.26),
  banner_fruit_tea: offer(
    { color: '#35877f', edge: 0.7, light: 'window', leaves: 'corner', glow: 0.3 },
    () =>
      at(352, 596, berryGlass(), 1.32) +
      at(860, 596, kiwiGlass(), 1.32) +
      at(606, 626, peachGlass(), 1.5) +
      at(1060, 622, f.peach(98)) +
      at(146, 624, f.citrus('#ff9d2e', 84), [1, 0.5]) +
      at(206, 640, f.strawberry(74), 1, -14) +
      at(980, 650, f.citrus('#b9d23c', 54), [1, 0.5]),
  ),
  banner_spa: offer(
    { color: '#a9ba98', edge: 0.68, light: 'spot', leaves: 'none', glow: 0.7 },
    () =>
      at(1030, 560, c.monstera('#3f7a4d', 2.1), 1, 34) +
      at(860, 500, c.monstera('#579664', 1.7), 1, -6) +
      at(560, 574, c.folded(380, 6, ['#fbf1e0', '#e4c08a'])) +
      at(740, 372, c.frangipani(80)) +
      at(440, 610, c.bottle({ mark: c.lotus('#c98a5a', 0.3) }), 1.78) +
      at(236, 616, c.candle(76, 150)) +
      at(
        1040,
        616,
        c.stones([
          [128, 78],
          [94, 58],
          [60, 42],
        ]),
      ) +
      at(110, 640, c.frangipani(76)),
  ),
  banner_cakes: offer(
    { color: '#eea79a', edge: 0.66, light: 'arch', leaves: 'corner', glow: 0.55 },
    () =>
      at(610, 470, f.cakeStand('#fffaf2', 130), 1.16) +
      at(
        610,
        472,
        f.wholeCake(
          '#fff0d2',
          '#6b3013',
          150,
          times(7, (i) => at(Math.cos(i * 0.9) * 86, Math.sin(i * 0.9) * 17, f.strawberry(44))),
        ),
        1.12,
      ) +
      at(230, 520, f.cakeStand('#f6d9a8', 90), 0.86) +
      at(132, 522, f.cheesecake(), 0.62) +
      at(990, 520, f.cakeStand('#cfe0d2', 90), 0.86) +
      at(900, 528, f.tiramisu(150)) +
      [
        ['#f2c45a', 392],
        ['#9fc08c', 470],
        ['#d98a72', 772],
        ['#f5dfc0', 850],
      ]
        .map(([tone, x], i) => at(x, 636 - (i % 2) * 8, f.macaron(tone, 46)))
        .join(''),
  ),
  banner_gifts: offer(
    { color: '#2f5f52', edge: 0.68, light: 'spot', leaves: 'palm', glow: 0.4 },
    (w, h) =>
      g.confetti(w, h * 0.6, ['#f4c257', '#e8a03a', '#fff0cf'], 34) +
      at(764, 566, g.pouch('#c8693a', '#fff0d2', g.cupMark('#c8693a', 0.8)), 1.16) +
      at(190, 598, g.box(330, 216, 220, '#f3e2c2', honey)) +
      at(630, 626, g.mug(), 0.96) +
      at(946, 630, g.box(140, 104, 100, '#b23a26', '#f6d58a')) +
      at(110, 646, d.beans(10, 50, 14, 17)),
  ),
};

/**
 * Three arches, each 0.28 of the width, run without a break from 0.08 to 0.92. `y` is the upper
 * side of the deck. The control points stand 104 above it, but a curve of this kind reaches three
 * quarters of that, 78, and the hangers are worked out from that number.
 */
const bridge = (w, y) =>
  rect(0, y, w, 9, '#3a2a3c') +
  times(
    3,
    (i) =>
      path(
        `M${w * (0.08 + i * 0.28)} ${y}C${w * (0.13 + i * 0.28)} ${y - 104} ${w * (0.31 + i * 0.28)} ${y - 104} ${w * (0.36 + i * 0.28)} ${y}`,
        'none',
        'stroke="#f4b04a" stroke-width="7"',
      ) +
      times(9, (k) => {
        // Nine hangers at t = 0.1 to 0.9; the ends are left out since their length would be zero.
        // `4 * t * (1 - t)` is 1 in the middle, so the hanger there is 78 long and meets the top
        // of the arch, while the one at t = 0.1 is 28.
        const t = (k + 1) / 10;
        return line(
          `M${w * (0.08 + i * 0.28 + t * 0.28)} ${y}v${-78 * 4 * t * (1 - t)}`,
          '#f8d08a',
          1.6,
          'opacity="0.8"',
        );
      }),
  ) +
  times(30, (i) => circle((w / 30) * i, y - 3, 3, '#fff3c4'));

/**
 * A jug seen from above, in circles of 100, 88 and 80 for wall, inner side and milk. The inner
 * side's shading runs from dark to light, against that of the wall, which makes it look hollow.
 * Shadow and spout come before the circles so that the body covers where the spout joins.
 */
const pitcher = () =>
  circle(20, 28, 106, '#2a1004', `opacity="0.5" ${blur(12)}`) +
  path('M-100 0A100 100 0 1 1 70 71L128 96L72 56A100 100 0 0 1 -100 0Z', '#d5cec6') +
  circle(0, 0, 100, linear([0, '#ffffff', 0.4, '#a9a29b', 0.6, '#efeae4', 1, '#77706a'], [0, 0, 1, 1])) +
  circle(0, 0, 88, linear([0, '#77706a', 1, '#e9e4dd'], [0, 0, 1, 1])) +
  circle(2, 4, 80, radial([0, '#ffffff', 0.8, '#fdf3e0', 1, '#d9c4a2'])) +
  path('M-170 -26H-96V18H-170Q-190 -4 -170 -26Z', linear([0, '#f4efe9', 1, '#8d867f']));

/**
 * Grounds and horizons are mostly shares of `w` and `h`, but the things on them stand at fixed
 * points, some beyond x = 1100. Another picture size would move the first and not the second, so
 * the two have to be checked together.
 */
const articles = {
  article_riverside: (w, h) => {
    // Built once and used twice, in the view and again in the water. The skyline takes random
    // numbers, so calling it a second time could give the water other towers than those standing
    // above it.
    const far = r.skyline(w, h * 0.56, h * 0.36, '#1c2040', 3, '#ffd98a', '#6a5a80') + bridge(w, h * 0.56);
    return (
      night(w, h) +
      far +
      p.water(w, h, h * 0.57, far, '#2b3158', 0.55) +
      rect(0, h * 0.86, w, h * 0.14, down([0, '#8a5228', 1, '#43220f'])) +
      line(`M0 ${h * 0.86}H${w}`, '#d99a5a', 5) +
      p.lights(-20, 60, w * 0.55, 70, 40) +
      p.lights(w * 0.55, 70, w + 20, 44, 44) +
      at(330, 626, p.terrace('#4a2612'), 1.5) +
      at(860, 632, p.terrace('#4a2612', '#b23a26'), 1.5) +
      at(1120, 636, p.potted(220)) +
      at(70, 636, p.potted(200, '#4f7f5a', '#8a4a2c')) +
      r.vignette(w, h, 0.3)
    );
  },
  // Everything here is seen from above, hence a board and `cupFromAbove` in place of a table and
  // `d.cup`. The window light comes after the things so that it falls across cups and wood alike,
  // and is kept faint at 0.16 so as not to wash them out.
  article_latte_art: (w, h) =>
    r.board(w, h, '#b8763f', 'wood') +
    at(330, 330, d.cupFromAbove({ turn: -18 }), 1.34) +
    at(736, 196, d.cupFromAbove({ color: '#3f6f64', art: d.heartArt, turn: 12 }), 0.94) +
    at(760, 520, d.cupFromAbove({ color: '#da8d17', turn: 30 }), 0.9) +
    at(1040, 372, pitcher(), 1.02, 24) +
    at(560, 60, d.beans(18, 70, 50, 16)) +
    at(1130, 620, d.beans(24, 90, 60, 16)) +
    at(60, 620, d.beans(20, 80, 60, 16)) +
    r.windowLight(160, -60, 900, 760, 0.16) +
    r.vignette(w, h, 0.36),
  // The hills are listed from far to near as share of the height, wave, tone and phase. A band of
  // haze follows each ridge, and the next ridge covers its lower part, so the order must stay.
  // Lower rows of bushes are larger, and odd rows are shifted by half a step. A row has two bushes
  // more than its step needs: at a width of 1200 the first row steps by 92 and its fifteenth bush
  // stands at 1292, past the edge.
  article_highland: (w, h) =>
    sunset(w, h, '#f2a65e', '#ffe9bd') +
    r.sun(w * 0.64, h * 0.3, 40) +
    at(260, 120, p.cloud(1.2)) +
    at(960, 90, p.cloud(0.9)) +
    [
      [0.42, 26, '#d9b48c', 0],
      [0.5, 34, '#b3ad7c', 1.2],
      [0.6, 38, '#86995a', 2.6],
      [0.72, 34, '#5f8343', 4],
    ]
      .map(
        ([y, wave, tone, phase]) =>
          r.ridge(w, h, h * y, wave, down([0, lighter(tone, 0.2), 0.5, tone, 1, darker(tone, 0.3)]), phase) +
          rect(0, h * (y + 0.05), w, 60, '#fff3d6', `opacity="0.34" ${blur(22)}`),
      )
      .join('') +
    times(7, (row) =>
      times(15 + row, (i) =>
        at(
          (w / (13 + row)) * (i + (row % 2) * 0.5),
          h * (0.77 + row * 0.036) + Math.sin(i * 0.7) * 9,
          ellipse(3, 6, 30 + row * 5, 9, '#2c4a1c', 'opacity="0.5"') +
            ellipse(
              0,
              -6,
              27 + row * 5,
              14 + row * 2,
              radial([0, '#a9c26a', 0.5, '#5d8a3a', 1, '#2f5a24'], [0.5, 0.5, 0.6], [0.3, 0.2]),
            ),
        ),
      ),
    ) +
    at(-20, 640, c.coffeeTwig(560), 1.08, -16) +
    r.vignette(w, h, 0.26),
  // Beans lie on a grid of 35 by 30, each pushed and turned at random to hide the pattern. 36
  // columns and 24 rows reach about 1225 by 690; beyond that the dark ground shows. The scoop's
  // inner outline is written twice, once for the hollow and once for the clip that holds its
  // beans, and the outer one twice for shadow and body, so the copies must change together.
  article_roast: (w, h) =>
    rect(0, 0, w, h, '#2a1206') +
    times(24, (row) =>
      times(36, (i) => at(i * 35 + random(-9, 9), row * 30 + random(-8, 8), d.bean(21), 1, random(0, 360))),
    ) +
    at(
      660,
      330,
      path(
        'M-250 -112C-90 -168 150 -146 176 0C150 146 -90 168 -250 112C-200 40 -200 -40 -250 -112Z',
        '#1a0a03',
        `opacity="0.6" transform="translate(26 34)" ${blur(18)}`,
      ) +
        path(
          'M-250 -112C-90 -168 150 -146 176 0C150 146 -90 168 -250 112C-200 40 -200 -40 -250 -112Z',
          linear([0, '#f0bf7c', 0.5, '#c98542', 1, '#7a421a'], [0, 0, 1, 1]),
        ) +
        path(
          'M-216 -84C-80 -128 118 -112 140 0C118 112 -80 128 -216 84C-176 30 -176 -30 -216 -84Z',
          linear([0, '#7a421a', 1, '#c98542'], [0, 0, 1, 1]),
        ) +
        rect(166, -24, 330, 48, down([0, '#f3c888', 0.5, '#c98542', 1, '#7a421a']), 'rx="24"') +
        clip(
          '<path d="M-216 -84C-80 -128 118 -112 140 0C118 112 -80 128 -216 84C-176 30 -176 -30 -216 -84Z"/>',
          at(-30, 0, d.beans(300, 170, 116, 20)),
        ),
      1.06,
      -24,
    ) +
    group(rect(0, 0, w, h, radial([0, fade('#ffb45a', 0.34), 1, fade('#ffb45a', 0)], [0.2, 0.1, 0.8]))) +
    r.vignette(w, h, 0.6),
  article_phin: r.studio(
    { wall: '#cfa877', table: '#7f4722', light: 'window', leaves: 'palm', glow: 0.6, edge: 0.7 },
    () =>
      at(420, 622, phinGlass(), 1.2) +
      at(
        730,
        626,
        c.bowl(
          '#f3e6d0',
          times(8, () =>
            at(
              random(-70, 70),
              random(-12, 6),
              rect(-16, -14, 32, 28, '#fffaf0', 'rx="5" stroke="#e0cda8"'),
              1,
              random(-30, 30),
            ),
          ),
          62,
          92,
        ),
      ) +
      at(1010, 636, p.potted(360, '#4f8a48', '#b5623a')) +
      at(160, 648, d.beans(26, 110, 20, 18)),
  ),
  // The lights are centred in the upper 0.66 of the picture, but a disc can reach 58 lower. The
  // table is drawn after them from 0.7 down and covers what would hang over its top. Stones are
  // given as pairs of sizes, from the largest to the smallest.
  article_hot_stone: (w, h) =>
    rect(0, 0, w, h, linear([0, '#5a3a24', 0.5, '#3a2417', 1, '#1d110a'], [0, 0, 1, 1])) +
    r.bokeh(w, h * 0.66, ['#ffbf5a', '#f08f3a', '#ffe0a0'], 24, 58) +
    r.table(w, h, h * 0.7, '#6b3f22') +
    at(
      590,
      610,
      c.stones(
        [
          [170, 96],
          [126, 74],
          [86, 56],
          [52, 40],
        ],
        '#4d4644',
      ),
    ) +
    at(260, 600, c.candle(60, 150)) +
    at(900, 596, c.candle(52, 96)) +
    at(1006, 622, c.candle(42, 62)) +
    at(390, 636, c.frangipani(74)) +
    at(786, 640, c.frangipani(60)) +
    at(-60, 604, c.towel(220, 60)) +
    r.vignette(w, h, 0.4),
  article_herbal_bath: r.backdrop(
    { color: '#8fa888', edge: 0.62, light: 'window', leaves: 'none', glow: 0.4 },
    () =>
      at(1130, 520, c.eucalyptus(460), 1, 12) +
      at(1050, 540, c.eucalyptus(380), 1, -8) +
      at(
        560,
        560,
        c.tub(
          at(-140, 4, f.citrus('#ffd23e', 44), [1, 0.4]) +
            at(-40, 24, f.citrus('#ff9d2e', 42), [1, 0.4]) +
            at(70, -6, c.frangipani(40)) +
            at(150, 18, c.frangipani(34)) +
            at(-196, -12, c.frangipani(30)) +
            at(20, -26, f.mint(26), [1, 0.5]) +
            c.ripples(90, 14, 90, 0.28, 4),
        ),
        1.16,
      ) +
      at(560, 330, r.steam(300, 0.7)) +
      at(700, 340, r.steam(240, 0.5)) +
      at(130, 606, c.candle(48, 90)) +
      at(1000, 630, c.folded(150, 3, ['#fbf1e0', '#e4c08a'])),
  ),
  article_cold_brew: r.backdrop(
    { color: '#2f6470', edge: 0.7, light: 'blind', leaves: 'none', glow: 0.36 },
    () =>
      at(440, 616, orangeBrew(), 1.36) +
      at(700, 636, orangeBrew(), 1.22) +
      at(960, 612, c.bottle({ glass: '#5a2a0c', mark: g.cupMark(honey, 0.36) }), 1.66) +
      at(190, 622, f.citrus('#ff9d2e', 96), [1, 0.46]) +
      at(110, 590, f.citrus('#ff9d2e', 70), [1, 0.46]) +
      at(1060, 640, f.cinnamon(120), 1, -10) +
      at(850, 648, d.beans(9, 50, 12, 16)),
  ),
  // The water starts at 0.44 of the height and is drawn after the bushes set at 0.45, so it hides
  // their feet. Pads grow as they come nearer, and the second, fourth and sixth carry a flower;
  // stalk and flower share the pad's size and so stay on it. Along the top, five fronds go from
  // right to left, each 26 shorter than the last and turned 5 further.
  article_lotus_tea: (w, h) =>
    sunset(w, h, '#c9d8a8', '#f6efcf') +
    r.sun(w * 0.72, h * 0.16, 34) +
    group(r.ridge(w, h, h * 0.3, 20, '#b4c99c', 1) + r.ridge(w, h, h * 0.37, 18, '#7fa678', 3), blur(3)) +
    times(9, (i) => at(30 + i * 142, h * 0.45, p.bush(46 + (i % 3) * 16, '#5f8f55', 150))) +
    p.water(w, h, h * 0.44, '', '#8fb39a') +
    [
      [160, 330, 0.5],
      [430, 344, 0.6],
      [980, 334, 0.56],
      [740, 372, 0.7],
      [1120, 420, 0.9],
      [250, 440, 1],
    ]
      .map(
        ([x, y, size], i) =>
          at(x, y, c.pad('#5d8a4a'), size) +
          (i % 2 ? at(x - 10, y, line('M0 0V-40', '#5d8a4a', 6) + at(0, -34, c.lotus('#f08fa6')), size) : ''),
      )
      .join('') +
    r.table(w, h, h * 0.78, '#a9683a') +
    at(560, 622, c.teapot('#f6ecd8', c.lotus('#e58ca0', 0.4)), 1.34) +
    at(800, 632, c.teacup('#f6ecd8'), 1.2) +
    at(930, 646, c.teacup('#f6ecd8'), 1.2) +
    at(250, 650, c.lotus('#ef94a8', 1.1)) +
    group(
      [0, 1, 2, 3, 4]
        .map((i) => at(w - 30 - i * 64, -20, r.frond(250 - i * 26, '#4f7f4a', 12), 1, 96 + i * 5))
        .join(''),
      'opacity="0.9"',
    ) +
    r.vignette(w, h, 0.22),
  // Dish and egg are drawn round their own origin, so the food on a dish is placed from the dish's
  // middle and moves along with it.
  article_brunch: (w, h) => {
    // Shadow, rim and well. The well is 0.76 of the radius, 179 for the large dish of 236, and its
    // shading runs dark to light against the rim's light to dark, so it looks sunken.
    const dish = (radius, color) =>
      circle(18, 26, radius, '#4a1a05', `opacity="0.4" ${blur(14)}`) +
      circle(0, 0, radius, linear([0, lighter(color, 0.7), 0.6, color, 1, darker(color, 0.2)], [0, 0, 1, 1])) +
      circle(0, 0, radius * 0.76, linear([0, darker(color, 0.1), 1, lighter(color, 0.5)], [0, 0, 1, 1]));
    // Finished text, not a function, as it takes no settings. The yolk's bright point is set up
    // and to the left, on the same side as the small highlight drawn over it.
    const egg =
      path(
        'M-70 6C-78 -50 -30 -66 10 -58S82 -24 70 22S6 76 -26 62S-66 40 -70 6Z',
        radial([0, '#ffffff', 0.85, '#fff6e4', 1, '#ecd6b0']),
      ) +
      circle(4, 0, 27, radial([0, '#ffd75a', 0.7, '#f9a51f', 1, '#d97a0c'], [0.5, 0.5, 0.56], [0.32, 0.28])) +
      ellipse(-5, -9, 8, 5, '#fff', `opacity="0.8" ${blur(1.6)}`);
    // The window light lies over the dishes and under the vignette. Within the large dish the
    // order is plate, croissant, egg, berries, and later ones overlap earlier ones.
    return (
      r.board(w, h, '#e3c79c', 'linen') +
      at(
        560,
        350,
        dish(236, '#f6ead6') +
          at(0, 52, f.croissant(), 1.06, -14) +
          at(-96, 134, egg, 0.9) +
          at(90, 150, f.strawberry(56), 1, 10) +
          at(136, 138, f.strawberry(48), 1, 40),
      ) +
      at(960, 222, d.cupFromAbove({ turn: 20, color: '#3f6f64' }), 0.98) +
      at(
        980,
        540,
        dish(112, '#e9a05a') +
          at(
            0,
            0,
            times(8, (i) => at(Math.cos(i) * 44, Math.sin(i * 1.7) * 40 + 20, f.strawberry(38), 1, i * 40)),
          ),
      ) +
      at(180, 200, dish(120, '#8fb3ac') + f.citrus('#ff9d2e', 72) + at(50, 46, f.citrus('#ff9d2e', 54))) +
      at(170, 530, c.eucalyptus(300), 1, 50) +
      at(236, 640, spoon(190), 1, -42) +
      r.windowLight(60, -100, 1000, 820, 0.2) +
      r.vignette(w, h, 0.24)
    );
  },
};

/**
 * These are laid out for a lower picture than the products, with things standing at about 500 to
 * 550 down. The keys share the `reward_` prefix with those made from `asGifts`; in `scenes` this
 * object is spread later, so on an equal key the drawing from here would win.
 */
const rewards = {
  reward_coffee: r.backdrop(
    { color: '#8a4a26', edge: 0.7, light: 'window', leaves: 'palm', glow: 0.4 },
    () =>
      at(520, 520, d.glass({ layers: milkCoffee, wet: 34 }), 1.3) +
      at(270, 536, d.phin(), 1.16) +
      at(780, 528, d.beans(40, 130, 24, 20)) +
      at(120, 544, d.beans(9, 60, 12, 18)),
  ),
  reward_cake: r.backdrop(
    { color: '#e3b07e', edge: 0.66, light: 'spot', leaves: 'corner', glow: 0.6 },
    () =>
      at(360, 484, plate(250)) +
      at(218, 500, f.tiramisu(200)) +
      at(740, 500, d.cup({ color: '#7d3a20', art: d.heartArt }), 1.02) +
      at(740, 350, r.steam(170, 0.6)),
  ),
  reward_tea: r.backdrop(
    { color: '#f4c24a', edge: 0.68, light: 'arch', leaves: 'palm', glow: 0.6 },
    () =>
      at(500, 540, peachGlass(), 1.34) +
      at(760, 524, f.peach(96)) +
      at(880, 534, f.peach(74)) +
      at(240, 528, f.citrus('#ff9d2e', 88), [1, 0.46]) +
      at(140, 508, f.citrus('#ff9d2e', 60), [1, 0.46]) +
      at(330, 548, f.mint(54)),
  ),
  // The ripples are centred at 440, close to the foot of the stones, and drawn before them, so the
  // rings seem to spread from the pile. Water starts at 0.6 of the height and covers the lower
  // ends of the lights behind.
  reward_spa: (w, h) =>
    rect(0, 0, w, h, linear([0, '#3f6f64', 1, '#16332e'], [0, 0, 1, 1])) +
    r.bokeh(w, h * 0.6, ['#ffcf7a', '#8fc0a8'], 16, 46) +
    p.water(w, h, h * 0.6, '', '#2f5f56', 0.3) +
    c.ripples(440, 480, 330, 0.2, 6) +
    at(
      440,
      490,
      c.stones([
        [140, 80],
        [100, 60],
        [64, 44],
      ]),
    ) +
    at(440, 318, c.frangipani(46)) +
    at(740, 490, c.candle(50, 104)) +
    at(846, 512, c.candle(40, 60)) +
    at(200, 510, c.pad('#5d8a4a'), 0.9) +
    at(200, 506, c.frangipani(50)) +
    r.vignette(w, h, 0.36),
  reward_gift: r.backdrop(
    { color: '#e88f3a', edge: 0.86, light: 'spot', leaves: 'none', glow: 0.6 },
    (w, h) =>
      g.confetti(w, h * 0.8, ['#fff0cf', '#b23a26', '#2f5d50', '#f8d27a'], 34) +
      at(560, 246, g.ticket('#fff8ea', '#2f5d50', g.cupMark('#2f5d50', 0.76)), 1.02, 10) +
      at(110, 176, g.ticket('#fff3dc', '#b23a26', g.cupMark(honey, 0.8)), 1.3, -9) +
      at(640, 172, g.box(110, 76, 80, '#b23a26', '#f6d58a'), 1, -8),
  ),
  // The road starts at the skyline's base, 0.74 of the height, and covers the 4 units by which the
  // towers go below it. The tree trunks are covered in the same way. Road marks are 110 long and
  // 210 apart, the first beginning at -40 so that the row seems to come from outside. The pale
  // strokes trail to the left of the scooter.
  reward_delivery: (w, h) =>
    sunset(w, h, '#f59f56', '#ffe6b4') +
    r.sun(w * 0.7, h * 0.36, 42) +
    r.skyline(w, h * 0.74, h * 0.5, '#c07a50') +
    [90, 250, 790, 930]
      .map((x, i) =>
        at(x, h * 0.7, line('M0 30V-30', '#5a3418', 9) + at(0, -70, p.bush(i % 2 ? 60 : 76, '#6a8a3c', 130))),
      )
      .join('') +
    rect(0, h * 0.74, w, h * 0.26, down([0, '#d9b48a', 0.16, '#8f6a54', 1, '#5a3f34'])) +
    times(6, (i) => path(`M${i * 210 - 40} 498h110l-14 12h-110Z`, '#fff0cf', 'opacity="0.8"')) +
    group(
      [
        [40, 330],
        [0, 366],
        [64, 402],
      ]
        .map(([x, y]) => line(`M${x} ${y}h130`, '#fff', 5))
        .join(''),
      `opacity="0.6" ${blur(1.5)}`,
    ) +
    at(510, 478, g.scooter(), 1.12) +
    r.vignette(w, h, 0.2),
  reward_mug: r.studio(
    { wall: '#e4cba0', table: '#9a5b30', light: 'blind', leaves: 'none', glow: 0.6, edge: 0.72 },
    () =>
      [
        ['#c9781c', 220],
        ['#4f7358', 500],
        ['#f3ead8', 780],
      ]
        .map(([glaze, x]) => sunlit(0.6, () => at(x, 506, g.mug({ glaze, clay: '#e0c39a' }), 1.22)))
        .join(''),
  ),
  reward_bread: r.studio(
    { wall: '#b9653a', table: '#8b5230', light: 'window', leaves: 'none', glow: 0.5, edge: 0.66 },
    () =>
      at(290, 496, f.loaf(), 1.22) +
      at(720, 506, f.croissant(), 1.02) +
      at(900, 526, f.macaron('#e9c08a', 44)) +
      at(530, 538, f.mint(40)),
  ),
};

/**
 * The pavement has to come after the sky, because towers based on the same edge reach a little
 * below it. Both callers use 640 for the two.
 */
const skyAndStreet = (w, h, sky, edge, paving) => sky + p.pavement(w, h, edge, paving);

/** A shop of one house: its colours, its windows and its light make it one of many. */
function shophouse({
  sky,
  far,
  wall,
  trim,
  frame,
  cloth,
  left = 170,
  width = 860,
  floor = 330,
  arch = 0,
  plant,
  seat,
}) {
  // How many windows of 130 fit upstairs: about 190 is allowed for each after 120 is set aside. A
  // width of 860 gives 740 / 190, rounded down to 3; 960 gives 4. Under 310 there would be none.
  const upper = Math.floor((width - 120) / 190);
  // What the windows leave over is shared equally between them and the two ends. For 860 that is
  // (860 - 390) / 4 = 117.5, and the last window ends just as far from the right corner.
  const gap = (width - upper * 130) / (upper + 1);
  const door = width * 0.16;
  // The 160 is four margins of 40: before the first pane, on both sides of the door and after the
  // second pane. With a width of 860 the door takes 137.6 and each pane 281.2.
  const pane = (width - door - 160) / 2;
  // Measures are worked out once per shop, and drawing happens when the picture is asked for.
  // `floor` moves the line between the storeys, yet panes and door still end at 640, on the
  // pavement: with 330 a pane starts at 390 and is 250 high. The upper windows end 28 above
  // `floor`, leaving room for the sign and the awning.
  return (w, h) =>
    skyAndStreet(w, h, sunset(w, h, ...sky) + r.skyline(w, 640, 480, far, 2), 640, '#cbb08c') +
    rect(left, 130, width, 512, linear([0, lighter(wall, 0.3), 0.6, wall, 1, darker(wall, 0.3)], [0, 0, 1, 0.4])) +
    rect(left - 18, 108, width + 36, 30, trim) +
    rect(left, 138, width, 14, '#4a1a05', `opacity="0.4" ${blur(6)}`) +
    times(upper, (i) => p.framed(left + gap + i * (130 + gap), 172, 130, floor - 200, frame, 1, arch)) +
    p.framed(left + 40, floor + 60, pane, 580 - floor, frame, 1, arch) +
    p.framed(left + 80 + pane, floor + 40, door, 600 - floor, frame, 0, arch) +
    p.framed(left + 120 + pane + door, floor + 60, pane, 580 - floor, frame, 1, arch) +
    p.awning(left + 20, floor + 4, width - 40, 66, cloth) +
    p.sign(left + width / 2, floor - 16, 44) +
    at(left + 40, 716, p.potted(180, plant)) +
    at(left + width - 30, 720, p.potted(150, plant)) +
    at(left + width * 0.3, 742, p.terrace(frame, seat), 1.14) +
    at(left + width * 0.7, 748, p.terrace(frame, seat), 1.16) +
    r.vignette(w, h, 0.22);
}

/**
 * The shops made by `shophouse` have `left` and `width` chosen so that their middle is at x = 600,
 * as with 240 and 720 or 120 and 960; one keeps the defaults, 170 and 860. Change one and the
 * other has to follow, or the house slides off centre. `sky` is a pair, upper colour and lower.
 */
const stores = {
  store_bakery: shophouse({
    sky: ['#9ac3cf', '#ffeccb'],
    far: '#b8a288',
    wall: '#f6e3d3',
    trim: '#8a4a3a',
    frame: '#7a3f30',
    cloth: '#c9624a',
    left: 240,
    width: 720,
    plant: '#6a9a4a',
    seat: '#c9624a',
  }),
  store_oven: shophouse({
    sky: ['#86aebf', '#fbdcae'],
    far: '#8f9a94',
    wall: '#5f8a86',
    trim: '#2f4f4c',
    frame: '#f3e6cc',
    cloth: '#e8b04a',
    left: 200,
    width: 800,
    floor: 300,
    plant: '#7aa04f',
    seat: '#e8b04a',
  }),
  store_spa: shophouse({
    sky: ['#a9cfc4', '#fdf3d8'],
    far: '#9fb39a',
    wall: '#e3e8d6',
    trim: '#5f7a5a',
    frame: '#4a6a4a',
    cloth: '#7fa07a',
    arch: 60,
    plant: '#4f8a48',
    seat: '#8fb08a',
  }),
  store_corner: shophouse({
    sky: ['#7fa9c4', '#ffdcb0'],
    far: '#a08f86',
    wall: '#c97a52',
    trim: '#5a2a18',
    frame: '#3a2016',
    cloth: '#f0dcb8',
    left: 120,
    width: 960,
    floor: 350,
    plant: '#5f8f45',
    seat: honey,
  }),
  store_lake: shophouse({
    sky: ['#8fbfd4', '#fff0d0'],
    far: '#8aa6ac',
    wall: '#dfe6e6',
    trim: '#3f6074',
    frame: '#34506a',
    cloth: '#4f7f9a',
    left: 210,
    width: 780,
    arch: 40,
    plant: '#6a9a5a',
    seat: '#4f7f9a',
  }),
  // Set out by hand, as its sign hangs off the side of the house: a short bracket bridges the gap
  // from the wall's end at 990 to the sign beyond it. Doors and windows start at 372 and are 268
  // high, so they stand on the pavement at 640. The awning comes after them and covers their upper
  // part.
  store_saigon: (w, h) =>
    skyAndStreet(w, h, sunset(w, h, '#7fb4c9', '#ffe3b4') + r.skyline(w, 640, 560, '#a8947c', 3), 640, '#d0ad82') +
    rect(150, 150, 840, 492, linear([0, '#fbf0dc', 0.6, '#ecd3ac', 1, '#b98a5a'], [0, 0, 1, 0.4])) +
    rect(130, 128, 880, 30, '#7a4020') +
    rect(130, 158, 880, 14, '#4a1a05', `opacity="0.4" ${blur(6)}`) +
    [210, 400, 590, 780]
      .map((x) =>
        rect(
          x,
          186,
          140,
          96,
          linear([0, '#bfe0e6', 0.5, '#f9e6c0', 1, '#7fa0a8'], [0, 0, 1, 1]),
          'stroke="#5a3018" stroke-width="8"',
        ),
      )
      .join('') +
    p.framed(190, 372, 390, 268) +
    p.framed(620, 372, 120, 268, '#4a2a16', 0) +
    p.framed(780, 372, 180, 268, '#4a2a16', 1) +
    p.awning(172, 318, 800, 74, honey) +
    p.sign(1052, 300, 58) +
    line('M1008 300H990', '#4a2a16', 8) +
    at(320, 726, p.terrace(), 1.16) +
    at(600, 744, p.terrace(), 1.2) +
    at(870, 716, p.potted(170)) +
    at(128, 716, p.potted(200)) +
    at(1050, 756, g.scooter('#4f7f74'), 0.52) +
    r.vignette(w, h, 0.22),
  // The tile lines follow the roof's slope: each is 22 higher and 55 shorter at both ends, close
  // to the 370 across by 150 up of the roof itself, so they stay inside it. Trees are drawn before
  // the house and low bushes after it, which puts the house between them. Fallen petals are
  // scattered at random round three points, nine at each.
  store_garden: (w, h) =>
    sunset(w, h, '#9cc8c4', '#fdf0cc') +
    at(260, 120, p.cloud(1.3)) +
    [80, 300, 900, 1130]
      .map((x, i) => at(x, 300, line('M0 340V20', '#6b4526', 22) + p.bush(170 + (i % 2) * 30, '#5f8f45', 260)))
      .join('') +
    p.pavement(w, h, 640, '#c7bd92') +
    path('M230 300L600 150L970 300Z', down([0, '#b5623a', 1, '#7f3a1e'])) +
    times(6, (i) => line(`M${236 + i * 55} ${298 - i * 22}H${964 - i * 55}`, '#5a2612', 2, 'opacity="0.4"')) +
    rect(262, 300, 676, 342, linear([0, '#fffaf0', 0.7, '#f0dcba', 1, '#c49a6a'], [0, 0, 1, 0.4])) +
    rect(262, 300, 676, 14, '#4a1a05', `opacity="0.45" ${blur(6)}`) +
    p.framed(296, 350, 210, 290, '#5a3a20', 1, 100) +
    p.framed(540, 350, 120, 290, '#5a3a20', 0, 60) +
    p.framed(694, 350, 210, 290, '#5a3a20', 1, 100) +
    p.sign(600, 244, 44) +
    [
      [150, 660, 90],
      [240, 690, 60],
      [1000, 664, 96],
      [1110, 690, 70],
      [60, 700, 80],
    ]
      .map(([x, y, size]) => at(x, y, p.bush(size, '#6a9a4a', 150)))
      .join('') +
    at(380, 744, p.terrace('#6b4526', '#6f9a5a'), 1.16) +
    at(820, 750, p.terrace('#6b4526', '#6f9a5a'), 1.2) +
    p.lights(120, 210, 560, 310, 44, 8) +
    p.lights(640, 310, 1090, 200, 44, 8) +
    [
      [210, 668],
      [1040, 640],
      [120, 690],
    ]
      .map(([x, y]) => times(9, () => circle(x + random(-60, 60), y + random(-30, 30), random(4, 8), '#ffb7a8')))
      .join('') +
    r.vignette(w, h, 0.2),
  // A yellow house between two neighbours. The neighbours reach 10 units under its walls on either
  // side and are drawn first, so no sky shows between them.
  store_hanoi: (w, h) => {
    // `x` and `y` are the window's corner, not its middle. The shutters stand 2 units clear of the
    // 110 wide frame on both sides, so the whole spans from x - 56 to x + 166. At steps of 257
    // that leaves 35 between one window's shutters and the next's.
    const shutters = (x, y) =>
      at(
        x,
        y,
        p.framed(0, 0, 110, 150, '#2f5a48', 1) +
          [-56, 112]
            .map(
              (side) =>
                rect(side, -4, 54, 158, linear([0, '#5a9478', 1, '#2a5040'], [0, 0, 1, 0])) +
                times(11, (i) => line(`M${side + 7} ${8 + i * 13}H${side + 47}`, '#1f3d30', 4, 'opacity="0.55"')),
            )
            .join(''),
      );
    // The worn plaster repeats the rect of the wall, and the two must keep the same measures or
    // the stains would spill over or fall short. The climbing plant goes on after the wall,
    // awnings and lanterns; its first, fourth and seventh tufts are green and the others pink.
    return (
      sunset(w, h, '#8fb9c4', '#ffe9c0') +
      at(980, 110, p.cloud(1.1)) +
      p.pavement(w, h, 650, '#b9a284') +
      rect(-20, 240, 190, 412, linear([0, '#cf8a6a', 1, '#9a5a42'], [0, 0, 1, 0])) +
      rect(1030, 200, 200, 452, linear([0, '#a8b8a8', 1, '#6f8478'], [0, 0, 1, 0])) +
      rect(160, 110, 880, 542, linear([0, '#f9cf62', 0.55, '#eeb13a', 1, '#b97a22'], [0, 0, 1, 0.4])) +
      group(
        rect(160, 110, 880, 542, 'black'),
        texture('#9a5a1a', '0.012 0.02', { opacity: 0.35, contrast: 1.5, octaves: 4 }),
      ) +
      path('M140 112L200 62H1000L1060 112Z', down([0, '#a8502e', 1, '#6f2c16'])) +
      times(28, (i) => line(`M${200 + i * 29} 64L${146 + i * 33} 112`, '#4a1a0c', 2.4, 'opacity="0.45"')) +
      rect(160, 112, 880, 12, '#4a1a05', `opacity="0.45" ${blur(5)}`) +
      rect(160, 356, 880, 15, '#fff0cf') +
      [288, 545, 802].map((x) => shutters(x, 168)).join('') +
      p.framed(230, 420, 270, 230, '#2f5a48', 2) +
      p.framed(545, 400, 120, 250, '#2f5a48', 0, 60) +
      p.framed(710, 420, 270, 230, '#2f5a48', 2) +
      p.awning(216, 384, 298, 56, '#b23a26') +
      p.awning(696, 384, 298, 56, '#b23a26') +
      p.sign(605, 322, 42) +
      [250, 520, 690, 960].map((x) => at(x, 470, p.lantern('#e2492f', 0.72))).join('') +
      [
        [1040, 120, 60],
        [985, 104, 44],
        [1074, 190, 56],
        [1030, 214, 44],
        [1090, 280, 44],
        [1056, 330, 34],
        [930, 96, 34],
        [1094, 370, 30],
      ]
        .map(([x, y, size], i) => at(x, y, p.bush(size, i % 3 ? '#d93f78' : '#6a9a4a', 150)))
        .join('') +
      at(350, 748, p.terrace('#4a2612', '#2f6a54'), 1.14) +
      at(850, 752, p.terrace('#4a2612', '#2f6a54'), 1.14) +
      at(600, 708, p.potted(110)) +
      at(150, 724, p.potted(170, '#4f7f4a', '#8a4a2c')) +
      r.vignette(w, h, 0.24)
    );
  },
  store_danang: (w, h) => {
    // Kept for two uses, as in the riverside article, so that city and water get the same towers.
    // The towers and the bridge stand on 440 and the water begins at 446.
    const far = r.skyline(w, 440, 240, '#1c2040', 2, '#ffd98a', '#6a5a80') + bridge(w, 440);
    // The sky is drawn to 0.62 of the height, which brings its warm end up near the skyline. Panes
    // and door end at 642, where the blurred patches of light on the pavement begin, so the light
    // seems to come out of them. The railing fills the side left of the house, up to its wall at
    // 520; nine posts 62 apart put the last at 506.
    return (
      night(w, h * 0.62) +
      far +
      p.water(w, h, 446, far, '#2b3158', 0.5) +
      p.pavement(w, h, 640, '#8a6a5a') +
      rect(520, 150, 640, 494, linear([0, '#7a4a34', 0.5, '#5a3226', 1, '#33190f'], [0, 0, 1, 0])) +
      rect(500, 138, 680, 20, '#2a140c') +
      p.framed(552, 192, 576, 150, '#2a140c', 4) +
      p.framed(552, 408, 250, 234, '#2a140c', 1) +
      p.framed(830, 408, 104, 234, '#2a140c', 0) +
      p.framed(960, 408, 170, 234, '#2a140c', 1) +
      p.awning(534, 360, 612, 58, honey) +
      p.sign(470, 250, 50) +
      line('M520 250H500', '#2a140c', 8) +
      group(path('M552 642H802L760 780H440ZM960 642H1130L1190 790H930Z', '#ffc76a'), `opacity="0.34" ${blur(14)}`) +
      p.lights(0, 150, 520, 170, 54, 9) +
      at(230, 740, p.terrace('#2f1a10', '#da8d17'), 1.36) +
      at(640, 752, p.terrace('#2f1a10', '#da8d17'), 1.2) +
      at(1010, 736, p.potted(180)) +
      at(440, 706, p.potted(150)) +
      line('M0 642H520', '#2a140c', 7) +
      times(9, (i) => line(`M${i * 62 + 10} 642V590`, '#2a140c', 4)) +
      line('M0 592H520', '#2a140c', 6) +
      r.vignette(w, h, 0.3)
    );
  },
};

/**
 * Pop-ups are taller than wide, so `beside` scales them by 0.84. In one 900 wide, x = 450 stays in
 * the middle: 72 + 378. On the birthday cake, eight berries at steps of 0.785, an eighth of a
 * turn, go once round an ellipse of 92 by 18. The candles follow the berries in the same text and
 * so stand in front; every second one is set 6 lower.
 */
const popups = {
  popup_weekend: offer(
    { color: '#f3855c', edge: 0.76, light: 'arch', leaves: 'corner', glow: 0.6 },
    () =>
      at(300, 1000, peachGlass(), 2.1, -5) +
      at(610, 1030, berryGlass(), 1.92, 4) +
      at(136, 1090, f.peach(118)) +
      at(812, 1110, f.strawberry(110), 1, 12) +
      at(470, 1130, f.citrus('#ff9d2e', 92), [1, 0.46]) +
      at(300, 1140, f.mint(72)),
  ),
  popup_birthday: offer(
    { color: '#f1bd62', edge: 0.74, light: 'spot', leaves: 'none', glow: 0.7 },
    (w, h) =>
      g.confetti(w, h * 0.7, ['#b23a26', '#2f5d50', '#fff6e0', '#e88f3a'], 60) +
      [
        ['#e2574c', 150, 260, 1.7],
        ['#2f6a5a', 330, 170, 1.5],
        ['#fff0d2', 560, 210, 1.6],
        ['#e88f3a', 760, 300, 1.8],
      ]
        .map(([tone, x, y, size]) => at(x, y, g.balloon(tone, size, 330)))
        .join('') +
      at(450, 890, f.cakeStand('#fffaf2', 130), 1.5) +
      at(
        450,
        894,
        f.wholeCake(
          '#fff0d2',
          '#c9384a',
          160,
          times(8, (i) => at(Math.cos(i * 0.785) * 92, Math.sin(i * 0.785) * 18, f.strawberry(40))) +
            [-44, -15, 15, 44]
              .map((x, i) =>
                at(
                  x,
                  (i % 2) * 6 - 4,
                  rect(-5, -118, 10, 118, linear([0, '#fff', 1, ['#2f6a5a', '#e88f3a'][i % 2]]), 'rx="3"') +
                    at(0, -120, c.flame(17)),
                ),
              )
              .join(''),
        ),
        1.5,
      ) +
      at(60, 1130, g.box(170, 120, 120, '#2f5d50', '#f6d58a')) +
      at(660, 1140, g.box(150, 110, 104, '#b23a26', '#fff0d2')),
  ),
  popup_spa: offer(
    { color: '#3f6a58', edge: 0.72, light: 'arch', leaves: 'none', glow: 0.42 },
    () =>
      at(820, 700, c.monstera('#4f9160', 2.7), 1, 22) +
      at(90, 690, c.monstera('#3f7a4d', 2.4), 1, -26) +
      at(450, 960, r.plinth(330, 150, '#cfd8b8', 0.2)) +
      sunlit(
        0.3,
        () =>
          at(330, 960, c.bottle({ mark: c.lotus('#c98a5a', 0.3) }), 1.9) +
          at(
            560,
            984,
            c.stones([
              [130, 78],
              [96, 60],
              [64, 44],
              [38, 30],
            ]),
          ),
      ) +
      at(560, 770, c.frangipani(54)) +
      at(140, 1130, c.candle(64, 112)) +
      at(770, 1130, c.candle(54, 80)) +
      at(450, 1140, c.frangipani(86)),
  ),
};

/**
 * Ring and mark are centred on 200, 200 whatever the size given, so a logo must be drawn 400 by
 * 400. A mark has to be drawn round its own origin, and has to fit inside the ring's radius of
 * 158.
 */
const badge = (color, mark) => (w, h) =>
  rect(0, 0, w, h, linear([0, lighter(color, 0.3), 0.5, color, 1, darker(color, 0.24)], [0, 0, 1, 1])) +
  circle(200, 200, 158, 'none', 'stroke="#fff3dc" stroke-width="6" opacity="0.9"') +
  group(at(200, 200, mark), '');
/**
 * One ear drawn once and mirrored: the size pair `[side, 1]` flips it, and the shift of 16 keeps
 * the two stalks apart. Six pairs of grains climb by 26, from y = 40 to -90, ending beside the
 * stalk's tip at -92. This is text built when the module loads, not a function.
 */
const wheat = [-1, 1]
  .map((side) =>
    at(
      side * 16,
      0,
      line('M-14 104C22 50 36 -10 30 -92', '#fff3dc', 7) +
        times(6, (i) =>
          at(
            24 + Math.sin(i * 0.5 + 0.4) * 8,
            40 - i * 26,
            path('M0 0C26 -4 36 -22 36 -40C14 -38 0 -24 0 0Z', '#fff3dc') +
              path('M0 0C-18 -6 -24 -22 -21 -38C-8 -35 3 -22 0 0Z', '#fff3dc'),
          ),
        ),
      [side, 1],
    ),
  )
  .join('');
/**
 * One petal turned about its foot at y = 62. The outer petals come first and the upright one last,
 * so it lies in front. Their outline has the same colour as the badge of `logo_spa` and parts the
 * petals like a gap; a new badge colour needs a new outline.
 */
const bloom = [-62, 62, -32, 32, 0]
  .map((turn) =>
    at(
      0,
      62,
      path('M0 0C-38 -34 -34 -96 0 -138C34 -96 38 -34 0 0Z', '#fff3dc', 'stroke="#6f8f78" stroke-width="6"'),
      1,
      turn,
    ),
  )
  .join('');

/**
 * The cup is moved by 4 and 12 before it is passed on, as `badge` places the mark's origin, not
 * its visible middle, at the centre.
 */
const logos = {
  logo_house: badge(honey, at(4, 12, g.cupMark('#fff3dc', 1.72))),
  logo_spa: badge('#6f8f78', bloom),
  logo_bakery: badge('#a8502e', wheat),
};

/** A product as a reward: in the middle of a wide picture. */
const given = (name) => (w, h) => {
  // The height that products are laid out for, whatever the size of the reward.
  const side = 800;
  // The width that has the reward's proportions at that height: 900 by 600 gives 1200.
  const width = (w * side) / h;
  // The product is drawn at that size and then scaled to fit. For 900 by 600 its contents move
  // right by (1200 - 800) / 2 = 200 and everything shrinks by 0.75, back to 900 by 600. The wall
  // fills the full width. If the picture is taller than wide the shift is negative, and both sides
  // lose the same amount.
  return at(0, 0, products[name](width, side, (width - side) / 2), h / side);
};

/**
 * Each name must be a key of `products`. The lookup happens when the picture is drawn, so a
 * misspelt name would load without complaint and throw later.
 */
const asGifts = [
  ...['croissant', 'cheesecake', 'coffee_beans', 'massage_oil', 'matcha', 'egg_coffee', 'peach_tea', 'latte'],
  ...['gift_box', 'tote', 'shirt_moss'],
];

/**
 * Maps a picture's name to what draws it. Of two equal keys the later one wins, so the order of
 * the spreads counts. Banners and pop-ups go in through `saying`, with a colour per name, and not
 * directly. The `staff_` entries follow the keys of `therapists`, so a new one there appears by
 * itself, while the `avatar_` entries are listed by hand.
 */
export const scenes = {
  ...Object.fromEntries(asGifts.map((name) => [`reward_${name}`, given(name)])),
  ...products,
  ...saying(banners, {
    banner_morning: '#4a1d08',
    banner_fruit_tea: '#fffaf0',
    banner_spa: '#1f3d2c',
    banner_cakes: '#6b1a1a',
    banner_gifts: '#fff3d6',
  }),
  ...articles,
  ...rewards,
  ...stores,
  ...saying(popups, { popup_weekend: '#551a08', popup_birthday: '#54260a', popup_spa: '#fff3d6' }),
  ...logos,
  avatar_linh: people.linh,
  avatar_khoa: people.khoa,
  avatar_mai: people.mai,
  ...Object.fromEntries(Object.entries(therapists).map(([name, draw]) => [`staff_${name}`, draw])),
  ...visits,
};
