/** What therapists photograph during a visit: drawn 800 by 600. */
import * as c from './calm.mjs';
import * as f from './food.mjs';
import { at, blur, darker, ellipse, lighter, line, linear, path, radial, rect, texture, times } from './ink.mjs';
import * as r from './room.mjs';

/** A lying back with a towel over its lower half, seen from the side. */
function back(skin = '#eebc92') {
  // The outline overshoots the 800 by 600 drawing, from x -20 to 840 and down to y 640, so its
  // side and bottom edges stay out of view. The towel reaches the same limits and has to be
  // painted after the skin. It also hides the right end of the blurred highlight, which stops at x
  // 560, while the towel's edge at that height is near x 543. The towel's shape is painted twice,
  // first with its gradient and then with the texture on top.
  const body = 'M-20 470C40 400 150 356 300 350C430 344 560 356 660 372C740 384 800 380 840 376V640H-20Z';
  const cloth = 'M560 352C650 366 740 384 840 372V640H500C520 540 520 440 560 352Z';
  return (
    path(body, linear([0, lighter(skin, 0.4), 0.4, skin, 1, darker(skin, 0.4)])) +
    line('M60 452C190 396 360 386 560 396', lighter(skin, 0.7), 20, `opacity="0.5" ${blur(10)}`) +
    path(cloth, linear([0, '#fffaf0', 1, '#d8c2a0'])) +
    path(cloth, 'black', texture('#a08258', '0.14'))
  );
}

/**
 * This covers the full w by h with opaque colour, so it must come first in a picture's string;
 * whatever came before it would be hidden.
 */
const dim = (w, h, from, to) => rect(0, 0, w, h, linear([0, from, 1, to], [0, 0, 1, 1]));

/**
 * SVG paints in the order of the string, so later items in a list cover earlier ones: steam goes
 * after the vessel it rises from. The lists end in join('') because an array turned into text
 * would put commas between the pieces. The callbacks take no size, so their positions are fixed
 * and fit 800 by 600 alone. In the foot bath, i % 2 staggers the flowers: x -130, -40, 60 and 150
 * get y -10, 18, -10 and 18.
 */
export const visits = {
  visit_foot_bath: r.backdrop({ color: '#9fb295', edge: 0.55, light: 'window', leaves: 'none', glow: 0.5 }, () =>
    [
      at(700, 420, c.eucalyptus(360), 1, 10),
      at(
        370,
        500,
        c.tub(
          [-130, -40, 60, 150].map((x, i) => at(x, i % 2 ? 18 : -10, c.frangipani(34))).join('') +
            at(10, -24, f.citrus('#ff9d2e', 40), [1, 0.4]) +
            c.ripples(40, 10, 110, 0.28, 4),
        ),
      ),
      at(340, 300, r.steam(240, 0.7)),
      at(700, 540, c.folded(140, 3, ['#fbf1e0', '#e4c08a'])),
    ].join(''),
  ),
  // Unlike its neighbours, this one does without r.backdrop and layers its own scene: dark ground,
  // lights, candle, back, stones, and the vignette last so that it lies over them all. The stones
  // must follow back(), or the skin would cover them. Their centres run along the highlight on the
  // skin and end at x 510, short of the towel. Each is 0.6 as high as its size, so 62 gives 37.2.
  // Ground, lights and vignette follow w and h, but the rest stays put.
  visit_stones: (w, h) =>
    dim(w, h, '#6b4a30', '#2a180e') +
    r.bokeh(w, h * 0.6, ['#ffbf5a', '#f08f3a', '#ffe0a0'], 18, 50) +
    at(690, 330, c.candle(40, 110)) +
    back() +
    [
      [150, 424, 62],
      [268, 392, 68],
      [394, 380, 66],
      [510, 388, 58],
    ]
      .map(([x, y, size]) => at(x, y, c.stones([[size, size * 0.6]], '#4d4644')))
      .join('') +
    r.vignette(w, h, 0.36),
  visit_ginger_tea: r.backdrop({ color: '#e0b878', edge: 0.6, light: 'blind', leaves: 'olive', glow: 0.6 }, () =>
    [
      at(290, 480, c.teapot('#8fa58c', c.lotus('#f6e6c9', 0.34)), 1.5),
      at(560, 500, c.teacup('#8fa58c', '#e0952c'), 1.7),
      at(560, 390, r.steam(170, 0.6)),
      at(680, 540, f.citrus('#f7d23c', 50), [1, 0.46]),
      at(130, 548, c.frangipani(54)),
    ].join(''),
  ),
  visit_oil: r.backdrop({ color: '#c9b48a', edge: 0.62, light: 'window', leaves: 'none', glow: 0.5 }, () =>
    [
      at(720, 420, c.eucalyptus(380), 1, 8),
      at(440, 520, c.towel(300, 58, '#fbf1e0')),
      at(270, 530, c.bottle({ dropper: true, mark: c.lotus('#7f9c6a', 0.26) }), 1.55),
      at(450, 560, c.bowl('#6b4a30', ellipse(0, 0, 104, 22, radial([0, '#ffe6a0', 1, '#d99a2c'])), 70, 108), 0.8),
      at(110, 560, c.frangipani(58)),
    ].join(''),
  ),
  visit_mask: r.backdrop({ color: '#c3d0a0', edge: 0.6, light: 'window', leaves: 'olive', glow: 0.6 }, () =>
    [
      at(
        380,
        520,
        c.bowl(
          '#f3ead6',
          ellipse(0, 0, 110, 26, '#8fb04c') +
            ellipse(-16, -8, 64, 15, '#b3cc72') +
            ellipse(0, -2, 106, 24, 'black', texture('#4f7420', '0.2', { opacity: 0.4 })),
        ),
        1.5,
      ),
      at(440, 380, c.whisk(), 1.1, 30),
      at(660, 540, c.folded(150, 3, ['#fbf1e0', '#c9d6b2'])),
      at(130, 556, c.lotus('#ef94a8', 0.7)),
    ].join(''),
  ),
  visit_coffee_scrub: r.backdrop({ color: '#c98f5a', edge: 0.6, light: 'blind', leaves: 'none', glow: 0.5 }, () =>
    [
      at(
        360,
        520,
        c.bowl(
          '#f3ead6',
          ellipse(0, 0, 110, 26, '#4a2410') +
            path('M-84 0C-50 -54 46 -58 84 0Z', '#5b2f16') +
            path('M-84 0C-50 -54 46 -58 84 0Z', 'black', texture('#b87538', '0.5', { opacity: 0.8, contrast: 1.6 })),
        ),
        1.5,
      ),
      at(640, 520, c.bottle({ glass: '#e3c48a', cap: '#6b3a1c', mark: c.lotus('#6b3a1c', 0.26) }), 1.2),
      at(560, 566, c.coffeeTwig(240), 0.7, 8),
    ].join(''),
  ),
  visit_hair_wash: r.backdrop({ color: '#8fa888', edge: 0.58, light: 'window', leaves: 'palm', glow: 0.45 }, () =>
    [
      at(
        400,
        520,
        c.bowl(
          '#7a4a28',
          ellipse(0, 0, 110, 26, '#3a2a18') +
            times(5, (i) => at(-70 + i * 34, i % 2 ? 8 : -6, c.leaf('#5b8f3a', 40), 1, i * 50)) +
            at(30, 2, f.citrus('#d6dc6a', 30), [1, 0.4]),
        ),
        1.8,
      ),
      at(400, 400, r.steam(220, 0.6)),
      at(690, 540, c.folded(140, 4, ['#fbf1e0', '#c9d6b2'])),
      at(110, 556, c.frangipani(56)),
    ].join(''),
  ),
};
