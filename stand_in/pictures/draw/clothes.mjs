/** What one wears or carries, lying flat and seen from above. */
import { at, blur, clip, darker, down, fade, group, lighter, line, linear, path, texture } from './ink.mjs';

/**
 * The gradient runs from light at the upper left to dark at the lower right. The black copy of the
 * outline is painted above it and carries the weave through the attributes from texture; left
 * plain, it would hide the gradient.
 */
const woven = (body, color) =>
  path(body, linear([0, lighter(color, 0.34), 0.45, color, 1, darker(color, 0.34)], [0, 0, 1, 1])) +
  group(path(body, 'black'), texture(darker(color, 0.55), '0.42 0.5', { opacity: 0.4, contrast: 1.5, octaves: 2 }));

/** Soft waves in the cloth, from pairs of a dark and a light line. */
const folds = (lines, color) =>
  lines
    .map(
      (d) =>
        line(d, darker(color, 0.6), 15, `opacity="0.34" ${blur(7)}`) +
        at(-11, -4, line(d, lighter(color, 0.8), 11, `opacity="0.42" ${blur(6)}`)),
    )
    .join('');

/** A T-shirt, 480 wide and 500 high around its middle. */
export function shirt(color, mark) {
  // The outline is closed because it serves three times: as the shadow, as the cloth and as the
  // clip that cuts off fold lines and their blur at the edge.
  const body =
    'M-78 -238C-40 -206 40 -206 78 -238C118 -228 152 -210 172 -186L246 -78C232 -52 204 -34 174 -26L140 -72C146 40 142 150 150 244C60 262 -60 262 -150 244C-142 150 -146 40 -140 -72L-174 -26C-204 -34 -232 -52 -246 -78L-172 -186C-152 -210 -118 -228 -78 -238Z';
  // The collar nearly follows the neckline: its middle dips to -213.5 and that of the body to
  // -214. Change both curves together.
  const collar = 'M-66 -230C-36 -208 36 -208 66 -230';
  return (
    at(22, 26, path(body, '#52260a', `opacity="0.5" ${blur(14)}`)) +
    path('M-78 -238C-50 -254 50 -254 78 -238C40 -206 -40 -206 -78 -238Z', darker(color, 0.6)) +
    woven(body, color) +
    clip(
      `<path d="${body}"/>`,
      folds(
        [
          'M-140 -76C-112 -20 -122 70 -96 150',
          'M140 -72C104 -10 122 90 84 210',
          'M-60 240C-40 170 -70 120 -40 60',
          'M172 -180C150 -140 142 -110 140 -72',
          'M-172 -180C-150 -140 -142 -110 -140 -72',
        ],
        color,
      ) + path(body, linear([0, fade('#fff', 0.2), 0.5, fade('#fff', 0), 1, fade('#52260a', 0.3)], [0, 0, 1, 1])),
    ) +
    line(collar, darker(color, 0.4), 20) +
    line(collar, lighter(color, 0.16), 15) +
    line(
      'M-238 -70C-222 -48 -200 -36 -178 -30M238 -70C222 -48 200 -36 178 -30M-148 232C-60 250 60 250 148 232',
      darker(color, 0.5),
      2.6,
      'stroke-dasharray="7 5" opacity="0.6"',
    ) +
    at(0, -52, mark)
  );
}

/** A cloth bag with two straps, 360 wide and 400 high. */
export function tote(color, mark) {
  const body = 'M-172 -140C-60 -130 60 -130 172 -140L186 236C70 252 -70 252 -186 236Z';
  // The curve peaks at -280, a quarter of -130 plus three quarters of -330. Its ends lie just
  // under the bag's top edge, so the cloth can cover them.
  const strap = 'M-86 -130C-104 -330 104 -330 86 -130';
  // The strap comes before the cloth so that its ends vanish behind it. The 22 wide stroke over
  // the 28 wide one leaves a dark border of 3 on either side. The mark goes last, above folds and
  // stitches.
  return (
    at(22, 24, path(body, '#52260a', `opacity="0.5" ${blur(14)}`)) +
    at(14, 12, line(strap, '#52260a', 26, `opacity="0.4" ${blur(8)}`)) +
    line(strap, darker(color, 0.34), 28) +
    line(strap, lighter(color, 0.2), 22) +
    woven(body, color) +
    clip(
      `<path d="${body}"/>`,
      folds(
        ['M-120 -130C-96 0 -140 110 -110 240', 'M124 -130C92 -20 136 120 96 240', 'M-20 244C0 190 -24 160 4 120'],
        color,
      ) + path(body, down([0, fade('#fff', 0.14), 0.5, fade('#fff', 0), 1, fade('#52260a', 0.26)])),
    ) +
    line('M-172 -118C-60 -108 60 -108 172 -118', darker(color, 0.5), 2.6, 'stroke-dasharray="7 5" opacity="0.6"') +
    at(0, 52, mark)
  );
}
