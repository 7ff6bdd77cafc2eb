/** Portraits: drawn in a square of 400. */
import { at, blur, circle, clip, darker, ellipse, group, lighter, line, linear, path, radial, rect } from './ink.mjs';
import { bokeh } from './room.mjs';

/**
 * Colours must be hex, since lighter() and darker() read their digits. `behind` and `front` are
 * required functions of the hair colour, usually spread in from a hair style below; `collar`,
 * `beard` and `extra` are finished markup.
 */
function portrait({ back, skin, hair, wear, collar = '', behind, front, beard = '', extra = '' }) {
  // Symmetric about x 200, from 128 to 272, with the chin at 276. It also clips blush, hair shadow
  // and beard, so hair styles and glasses are fitted to these numbers.
  const face = 'M128 176C124 108 160 84 200 84S276 108 272 176C270 238 238 276 200 276S130 238 128 176Z';
  // The order is the depth: back hair lies under the clothes, the collar over the neck, and the
  // face over the inner halves of the ears. Front hair covers the brow, and `extra` comes last so
  // that glasses and earrings stay on top. Both eyes have their glint at x - 2, not mirrored,
  // because one light falls on both.
  return (
    rect(0, 0, 400, 400, linear([0, lighter(back, 0.5), 1, darker(back, 0.25)], [0, 0, 1, 1])) +
    bokeh(400, 400, [lighter(back, 0.7), '#ffe6ae', back], 12, 46) +
    behind(hair) +
    path(
      'M40 420C44 334 110 318 158 302H242C290 318 356 334 360 420Z',
      linear([0, lighter(wear, 0.35), 0.5, wear, 1, darker(wear, 0.4)], [0, 0, 1, 0.6]),
    ) +
    path(
      'M164 236H236V296C236 330 164 330 164 296Z',
      linear([0, darker(skin, 0.42), 0.6, darker(skin, 0.12), 1, skin]),
    ) +
    collar +
    ellipse(127, 186, 13, 22, darker(skin, 0.16)) +
    ellipse(273, 186, 13, 22, darker(skin, 0.3)) +
    path(face, radial([0, lighter(skin, 0.42), 0.55, skin, 1, darker(skin, 0.3)], [0.45, 0.45, 0.66], [0.34, 0.3])) +
    clip(
      `<path d="${face}"/>`,
      ellipse(156, 212, 24, 15, '#e8694a', `opacity="0.34" ${blur(8)}`) +
        ellipse(246, 212, 24, 15, '#e8694a', `opacity="0.34" ${blur(8)}`) +
        ellipse(200, 92, 90, 34, darker(hair, 0.1), `opacity="0.4" ${blur(12)}`) +
        beard,
    ) +
    [164, 236]
      .map(
        (x) =>
          ellipse(x, 179, 14, 8.5, '#fffaf2') +
          circle(x + 1, 179, 8, '#3a1d10') +
          circle(x - 2, 176, 2.6, '#fff') +
          line(`M${x - 16} 178Q${x} 163 ${x + 16} 177`, darker(hair, 0.4), 4) +
          line(`M${x - 19} 155Q${x} 145 ${x + 19} 154`, darker(hair, 0.1), 6, 'opacity="0.9"'),
      )
      .join('') +
    line('M200 184C196 202 192 212 200 215', darker(skin, 0.42), 3.5, 'opacity="0.75"') +
    ellipse(196, 196, 5, 12, '#fff', `opacity="0.35" ${blur(4)}`) +
    path('M172 234Q200 246 228 234Q218 260 200 260T172 234Z', '#b23c34') +
    path('M178 237Q200 246 222 237Q214 245 200 246T178 237Z', '#fffaf2') +
    front(hair) +
    extra
  );
}

/**
 * Called while a portrait is drawn, not at loading, because begin() empties the store of gradients
 * and an id made earlier would be lost.
 */
const strands = (hair) => linear([0, lighter(hair, 0.34), 0.4, hair, 1, darker(hair, 0.5)], [0, 0, 1, 0.7]);

/** How hair falls: what lies behind the head, and what before it. */
const long = {
  // Reaches down to 372, well below the chin; the clothes are painted over it, so it shows beside
  // the neck and behind the shoulders.
  behind: (hair) =>
    path(
      'M104 190C92 96 146 50 204 50S312 96 298 196C296 260 318 300 304 352C262 372 136 372 98 350C84 300 108 250 104 190Z',
      strands(hair),
    ),
  // The outline runs over the crown and comes back along the hairline, which leaves the face open
  // below the parting.
  front: (hair) =>
    path(
      'M122 190C116 110 150 66 206 64C262 66 290 116 278 190C272 150 254 128 226 108C206 134 160 142 138 146C128 160 126 176 122 190Z',
      strands(hair),
    ) + line('M150 92C172 76 206 74 232 84', lighter(hair, 0.7), 5, `opacity="0.5" ${blur(3)}`),
};
/**
 * Nothing shows behind the head, but `behind` must still return an empty string: portrait() calls
 * it for each style, and undefined would be written into the picture as a word.
 */
const short = {
  behind: () => '',
  // The second, lighter path is a sheen laid on the crown.
  front: (hair) =>
    path(
      'M124 168C112 96 150 56 204 54C262 52 294 98 276 168C272 148 268 136 258 124C224 128 178 124 152 112C138 128 130 146 124 168Z',
      strands(hair),
    ) + path('M146 110C150 70 214 44 262 84C240 74 186 78 146 110Z', lighter(hair, 0.28), 'opacity="0.7"'),
};
const knotted = {
  // The knot spans heights 18 to 106, and its lower part vanishes under the face and front hair.
  // The ellipse reaches 108 to 292, which leaves a rim of 20 on each side of the face.
  behind: (hair) =>
    circle(200, 62, 44, radial([0, lighter(hair, 0.4), 1, darker(hair, 0.3)], [0.5, 0.5, 0.6], [0.3, 0.3])) +
    ellipse(200, 150, 92, 88, darker(hair, 0.2)),
  // The hairline is highest in the middle, at 110, and drops to 182 at the temples to cover the
  // edge of the face.
  front: (hair) =>
    path('M120 182C114 104 150 72 200 72S286 104 280 182C274 146 250 116 200 110S126 146 120 182Z', strands(hair)) +
    line('M146 108C170 88 226 86 252 106', lighter(hair, 0.6), 5, `opacity="0.5" ${blur(3)}`),
};
/** To the chin, with a fringe. */
const bobbed = {
  behind: (hair) =>
    path(
      'M102 236C88 108 140 52 200 52S312 108 298 236C284 262 262 266 250 262H150C138 266 116 262 102 236Z',
      strands(hair),
    ),
  // The fringe's lower edge sags to about 157 in the middle. That hides the brows, which lie near
  // 150, and stops short of the eyes, whose whites begin at 170.5.
  front: (hair) =>
    path(
      'M116 214C106 104 148 62 200 62S294 104 284 214C276 182 274 164 270 148C226 160 174 160 130 148C126 164 124 182 116 214Z',
      strands(hair),
    ) + line('M150 96C172 80 226 80 250 96', lighter(hair, 0.65), 5, `opacity="0.5" ${blur(3)}`),
};
const swept = {
  behind: () => '',
  // Lopsided by design: the hairline is lowest on the left and rises to 96 at the parting, so it
  // can't be mirrored like the bun's.
  front: (hair) =>
    path(
      'M124 172C108 104 132 64 176 50C232 34 298 74 276 172C272 150 266 132 252 116C236 122 200 118 176 96C168 116 140 124 132 142C126 152 126 160 124 172Z',
      strands(hair),
    ) + line('M186 66C220 58 250 74 262 100', lighter(hair, 0.5), 6, `opacity="0.5" ${blur(3)}`),
};

/**
 * Clothes and the vein of the leaf badge share this colour, so the vein looks like cloth showing
 * through.
 */
const linen = '#8fa58c';

/** A therapist in the spa's linen, with its leaf. */
const therapist = (look) => () =>
  portrait({
    wear: linen,
    collar:
      path('M156 304L200 356L244 304L256 316L206 382V420H194V382L144 316Z', '#f6ecd8') +
      at(286, 366, path('M0 16C-15 3 -12 -12 0 -24C12 -12 15 3 0 16Z', '#f6ecd8') + line('M0 14V-14', linen, 2)),
    ...look,
  });

/**
 * Each entry is a function, so its gradients and blurs are registered when the portrait is asked
 * for and belong to the picture then being drawn.
 */
export const people = {
  linh: () =>
    portrait({
      back: '#e8b468',
      skin: '#f2c198',
      hair: '#3a2018',
      wear: '#f7ead4',
      ...long,
      collar: path('M156 304L200 352L244 304L252 316L204 376L148 316Z', '#da8d17'),
      extra: circle(126, 218, 5, '#f6c44a') + circle(274, 218, 5, '#f6c44a'),
    }),
  // The glasses are centred on 164 and 236, the eye positions in portrait(), and must move with
  // them. The beard repeats the hair's hex value by hand; change both together.
  khoa: () =>
    portrait({
      back: '#7fa08c',
      skin: '#dfa477',
      hair: '#241712',
      wear: '#2f4a44',
      ...short,
      beard: path(
        'M126 200C132 286 268 286 274 200C262 238 244 226 200 226S138 238 126 200Z',
        '#241712',
        `opacity="0.32" ${blur(4)}`,
      ),
      collar: path('M158 302L200 344L180 366L142 314ZM242 302L200 344L220 366L258 314Z', '#f3e6d0'),
      extra: group(
        [164, 236].map((x) => circle(x, 180, 25, 'none', 'stroke="#4a2a16" stroke-width="4.5"')).join('') +
          line('M189 178Q200 172 211 178M139 176L126 172M261 176L274 172', '#4a2a16', 4),
      ),
    }),
  // The two bands mirror each other about x 200 and run to 420, past the lower edge of the square,
  // so that no end shows.
  mai: () =>
    portrait({
      back: '#d98a72',
      skin: '#eab48a',
      hair: '#4a2718',
      wear: '#da8d17',
      ...knotted,
      collar:
        path('M134 312L160 302V420H120ZM266 312L240 302V420H280Z', '#5a3018') +
        path('M160 302Q200 350 240 302L244 330Q200 366 156 330Z', '#fff3dc'),
    }),
};

/**
 * therapist() merely stores the look here and draws when the entry is called. The styles are
 * spread at loading, however, so they must be defined above this line.
 */
export const therapists = {
  thuy: therapist({ back: '#c9b48a', skin: '#eebc92', hair: '#2c1a14', ...knotted }),
  hanh: therapist({ back: '#a9c0b0', skin: '#f3c7a0', hair: '#5a3320', ...bobbed }),
  bao: therapist({ back: '#d9a98a', skin: '#dda175', hair: '#1f1612', ...swept }),
  yen: therapist({ back: '#e3c7a4', skin: '#f0c096', hair: '#38211a', ...long }),
  son: therapist({ back: '#8ea9a0', skin: '#cf9468', hair: '#2a1d17', ...short }),
  dung: therapist({ back: '#d8b0a0', skin: '#efbd94', hair: '#6a3c22', ...knotted }),
};
