/** What is sold in a box, a bag or a mug, and how it comes to the customer. */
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
  path,
  radial,
  random,
  rect,
  round,
  shade,
  texture,
  times,
  turned,
} from './ink.mjs';

/** A looped bow, 200 wide. */
function bow(color = '#da8d17') {
  // Drawn to the left of the knot alone, since the right half is a mirrored copy. The second path
  // is the dark hollow of the loop and must follow the first to lie on it.
  const loop =
    path(
      'M0 0C-24 -46 -84 -72 -100 -38C-108 -6 -50 10 0 0Z',
      linear([0, lighter(color, 0.55), 0.5, color, 1, darker(color, 0.45)], [0, 0, 0.6, 1]),
    ) + path('M-10 -6C-34 -34 -72 -46 -80 -28C-82 -10 -44 0 -10 -6Z', darker(color, 0.55), 'opacity="0.75"');
  // Starts a little right of the middle, at x 8, so the two mirrored tails overlap there and the
  // knot covers the join.
  const tail = path(
    'M0 0C-20 20 -40 46 -66 58L-52 76C-26 62 -4 34 8 6Z',
    linear([0, color, 1, darker(color, 0.35)], [0, 0, 1, 1]),
  );
  // Paint order is depth: tails, then loops, then the knot over the point where they all meet. The
  // scale [-1, 1] flips x about 0, which turns the gradient round with the shape.
  return (
    tail +
    at(0, 0, tail, [-1, 1]) +
    loop +
    at(0, 0, loop, [-1, 1]) +
    ellipse(0, -2, 17, 14, radial([0, lighter(color, 0.6), 1, darker(color, 0.3)], [0.5, 0.5, 0.6], [0.3, 0.25]))
  );
}

/** A box with a lid and a ribbon, its front to the viewer's left. */
export function box(width, height, depth, color, ribbon = '#da8d17', withBow = true) {
  // The step from a front corner to the back corner behind it: a depth of 100 gives 62 to the
  // right and 40 up, up being negative. The faces, the ribbon and the shadow all lean by this
  // pair.
  const [dx, dy] = [depth * 0.62, -depth * 0.4];
  // The lid takes its share from the full height and adds nothing: at height 100 it covers -100 to
  // -74, over a body that is also 100 high.
  const lid = height * 0.26;
  // Draws a right face and a front face together. `y` is the lower edge and `tall` goes up from
  // it; `out` widens the front at both ends, so the lid with 6 is 12 wider than the body. The
  // right face is toned darker than the front.
  const side = (y, tall, out, tone) =>
    path(
      `M${width + out} ${y}l${dx} ${dy}v${-tall}l${-dx} ${-dy}Z`,
      down([0, darker(tone, 0.34), 1, darker(tone, 0.55)]),
    ) +
    rect(
      -out,
      y - tall,
      width + out * 2,
      tall,
      linear([0, lighter(tone, 0.28), 0.6, tone, 1, darker(tone, 0.14)], [0, 0, 1, 1]),
    );
  // One unit above the front's upper edge at -height. The top face, the ribbon across it and the
  // bow are all placed from here.
  const top = -height - 1;
  const band = width * 0.15;
  // Painted from back to front. The blurred strip goes between body and lid, so the lid hides its
  // upper edge and it reads as the lid's shadow. The crossing ribbon takes the stretch from 0.4 to
  // 0.6 of the depth and then turns down the right face at the lid's overhang of 6. The bow sits
  // on the middle of the top; being 200 wide and scaled by width / 210, it spans about 95% of the
  // front.
  return (
    path(
      `M8 4H${width}l${dx} ${dy}h${height * 0.6}L${width + height * 0.5} 14Z`,
      '#52260a',
      `opacity="0.42" ${blur(9)}`,
    ) +
    side(0, height, 0, color) +
    rect(0, -height + lid, width, 12, '#7a4412', `opacity="0.4" ${blur(4)}`) +
    side(-height + lid, lid, 6, lighter(color, 0.1)) +
    path(
      `M-6 ${top}l${dx} ${dy}h${width + 12}l${-dx} ${-dy}Z`,
      linear([0, lighter(color, 0.5), 1, lighter(color, 0.1)], [0, 0, 1, 0.5]),
    ) +
    rect(
      width / 2 - band / 2,
      -height,
      band,
      height,
      across([0, darker(ribbon, 0.2), 0.35, lighter(ribbon, 0.5), 1, darker(ribbon, 0.2)]),
    ) +
    path(`M${width / 2 - band / 2} ${top}l${dx} ${dy}h${band}l${-dx} ${-dy}Z`, lighter(ribbon, 0.25)) +
    path(
      `M${-6 + dx * 0.4} ${top + dy * 0.4}l${dx * 0.2} ${dy * 0.2}h${width + 12}l${-dx * 0.2} ${-dy * 0.2}Z`,
      lighter(ribbon, 0.15),
    ) +
    path(
      `M${width + 6 + dx * 0.4} ${top + dy * 0.4}l${dx * 0.2} ${dy * 0.2}v${height}l${-dx * 0.2} ${-dy * 0.2}Z`,
      darker(ribbon, 0.36),
    ) +
    (withBow
      ? at(
          width / 2 + dx / 2,
          top + dy / 2 + 2,
          ellipse(10, 8, 70, 16, '#52260a', `opacity="0.35" ${blur(5)}`) + bow(ribbon),
          width / 210,
        )
      : '')
  );
}

/** A tall paper bag of coffee, 260 wide and 380 high. */
export function pouch(color = '#2f241f', label = '#da8d17', mark = '') {
  // Used twice, as the painted bag and as the clip for its highlights, so a change here moves
  // both. It stands on height 0, with the mouth at -372.
  const body =
    'M-118 -372L118 -372L122 -330C130 -210 134 -110 128 -12Q126 2 110 2H-110Q-126 2 -128 -12C-134 -110 -130 -210 -122 -330Z';
  // The shade comes first so that the bag stands on it. Seal and soft highlights are clipped
  // because blurring would carry them past the paper's edge. The label runs from -282 to -106, so
  // `mark`, ready-made markup drawn around its own middle, is set at -194; an empty mark leaves an
  // empty group.
  return (
    shade(118, 300, 110, 0.9) +
    path(
      body,
      across([
        0,
        darker(color, 0.3),
        0.1,
        lighter(color, 0.24),
        0.22,
        color,
        0.5,
        lighter(color, 0.12),
        0.8,
        darker(color, 0.2),
        0.93,
        lighter(color, 0.12),
        1,
        darker(color, 0.4),
      ]),
    ) +
    clip(
      `<path d="${body}"/>`,
      path('M-122 -330H122V-372H-122Z', down([0, lighter(color, 0.24), 1, darker(color, 0.3)])) +
        line('M-122 -346H122M-122 -336H122', '#fff', 1.6, 'opacity="0.22"') +
        group(
          path(
            'M-96 -330C-110 -220 -104 -100 -118 0L-96 0C-88 -100 -92 -220 -84 -330ZM92 -330C100 -220 96 -110 110 0L96 0C84 -110 86 -220 84 -330Z',
            '#fff',
            'opacity="0.16"',
          ),
          blur(5),
        ) +
        path(
          'M-118 -120C-70 -132 -40 -96 10 -112S90 -118 130 -100V-70C80 -92 40 -80 0 -84S-80 -100 -130 -86Z',
          '#fff',
          `opacity="0.07" ${blur(6)}`,
        ),
    ) +
    rect(
      -74,
      -282,
      148,
      176,
      linear([0, lighter(label, 0.3), 0.5, label, 1, darker(label, 0.14)], [0, 0, 1, 1]),
      'rx="8"',
    ) +
    at(0, -194, mark) +
    circle(0, -306, 7, darker(color, 0.5)) +
    circle(0, -306, 4, lighter(color, 0.3)) +
    path('M-120 -14Q0 12 120 -14L118 2H-118Z', '#52260a', `opacity="0.4" ${blur(5)}`)
  );
}

/** A thick mug, 190 across and 200 high, with a glaze that ran. */
export function mug({ clay = '#e7cfa9', glaze = '#c9781c', fill = '' } = {}) {
  // Pairs of radius and height, rim first, as turned() needs them. A flatness of 0.25 makes the
  // rim's arc 92 * 0.25 = 23 deep, which is the ry of the rim ellipse below; change these together
  // or the rim comes away from the body.
  const body = turned(
    [
      [92, -200],
      [95, -130],
      [94, -60],
      [86, -12],
      [78, 0],
    ],
    0.25,
  );
  // Both ends lie inside the body's outline, so the body, painted later, covers them and the
  // handle seems to grow out of it.
  const ear = 'M88 -158C146 -168 158 -128 152 -98C146 -62 116 -48 86 -50';
  // The top and sides reach beyond the mug on purpose and are cut off by the clip; what shows is
  // the wavy lower edge, where the glaze stopped running.
  const run =
    'M-110 -210H110V-96C98 -70 88 -70 78 -88S60 -96 52 -66S28 -50 18 -82S-6 -92 -16 -58S-44 -48 -52 -84S-74 -88 -82 -70S-104 -74 -110 -96Z';
  // The handle is stroked 31 wide in a dark tone and then 27 wide, which leaves a 2 unit outline
  // on either side. The black shapes under texture() lend their outline but not their colour,
  // since the filter puts its own tinted noise in their place. `fill` is a paint for the drink:
  // its ellipse lies 8 lower than the opening and is clipped to it, so a strip of inner wall shows
  // at the back. Without a fill the mug stays empty.
  return (
    shade(84, 200, 92) +
    line(ear, darker(glaze, 0.6), 31) +
    line(ear, linear([0, lighter(glaze, 0.2), 1, darker(glaze, 0.35)], [0, 0, 0, 1]), 27) +
    line('M92 -162C140 -168 148 -132 143 -104', lighter(glaze, 0.7), 6, `opacity="0.8" ${blur(2)}`) +
    path(body, round(clay, 0.35)) +
    group(path(body, 'black'), texture('#7a4a22', '0.18', { opacity: 0.4, contrast: 1.7 })) +
    clip(
      `<path d="${body}"/>`,
      group(
        path(run, '#52260a', `opacity="0.4" transform="translate(3 7)" ${blur(3)}`) + path(run, round(glaze, 0.5)),
        '',
      ) +
        group(path(run, 'black'), texture(lighter(glaze, 0.7), '0.03 0.01', { opacity: 0.5, contrast: 1.4 })) +
        path(
          'M-66 -186C-70 -140 -68 -110 -62 -76L-46 -80C-52 -110 -52 -146 -48 -184Z',
          '#fff',
          `opacity="0.6" ${blur(2.5)}`,
        ),
    ) +
    ellipse(
      0,
      -200,
      92,
      23,
      linear([0, lighter(glaze, 0.55), 0.6, lighter(glaze, 0.1), 1, darker(glaze, 0.2)], [0, 0, 1, 0]),
    ) +
    ellipse(0, -199, 82, 19.5, across([0, darker(clay, 0.6), 1, darker(clay, 0.12)])) +
    (fill ? clip('<ellipse cx="0" cy="-199" rx="82" ry="19.5"/>', ellipse(0, -191, 80, 18, fill)) : '')
  );
}

/** Small bright papers in the air. */
export const confetti = (w, h, colors, count = 40) =>
  times(count, (i) =>
    at(
      random(0, w),
      random(0, h),
      rect(-7, -4, random(9, 17), random(5, 9), colors[i % colors.length], 'rx="1.5"'),
      1,
      random(0, 180),
    ),
  );

/**
 * The origin is inside the balloon, which reaches from -80 to its knot near 62. `string` is the
 * height at which the string ends, not its length: 260 leaves 198 below the knot. `size` scales
 * the string too, so at 0.5 it ends at 130.
 */
export function balloon(color, size = 1, string = 260) {
  // The string goes first so that the knot hides its upper end. Its bends follow its length: at
  // 260 they pull at heights 130 and 182, to opposite sides.
  return at(
    0,
    0,
    line(`M0 62C-16 ${string * 0.5} 18 ${string * 0.7} 0 ${string}`, darker(color, 0.4), 1.8, 'opacity="0.7"') +
      path(
        'M0 62C-40 40 -56 4 -52 -28C-46 -66 -22 -80 0 -80S46 -66 52 -28C56 4 40 40 0 62Z',
        radial(
          [0, lighter(color, 0.75), 0.35, lighter(color, 0.12), 0.8, darker(color, 0.18), 1, darker(color, 0.42)],
          [0.5, 0.5, 0.6],
          [0.32, 0.24],
        ),
      ) +
      path('M-6 70L0 60L6 70Z', darker(color, 0.3)) +
      ellipse(-22, -46, 9, 16, '#fff', `opacity="0.65" transform="rotate(24 -22 -46)" ${blur(2.4)}`),
    size,
  );
}

/** A ticket with a notch at each side, 360 by 170, blank but for its mark. */
export function ticket(color = '#fff3dc', stripe = '#da8d17', mark = '') {
  // The notches are half circles of radius 14 around x 250, in the upper and lower edges. Their
  // sweep flag of 0 bends them into the card; 1 would make them bulge out.
  const shape =
    'M12 0H236A14 14 0 0 0 264 0H348Q360 0 360 12V158Q360 170 348 170H264A14 14 0 0 0 236 170H12Q0 170 0 158V12Q0 0 12 0Z';
  // The stripe and the dotted line both start at x 250 to meet the notches. The stripe is drawn 10
  // past the card's edge, and the clip gives it the rounded corners. Dashes 1 long look like dots
  // because line() rounds its ends.
  return (
    path(shape, '#52260a', `opacity="0.45" transform="translate(14 20)" ${blur(11)}`) +
    path(shape, linear([0, lighter(color, 0.6), 1, darker(color, 0.08)], [0, 0, 1, 1])) +
    clip(
      `<path d="${shape}"/>`,
      rect(250, 0, 120, 170, linear([0, lighter(stripe, 0.3), 1, darker(stripe, 0.15)], [0, 0, 1, 1])) +
        line('M250 22V150', '#b98a4c', 3, 'stroke-dasharray="1 10"') +
        path('M0 0H150L60 170H0Z', '#fff', 'opacity="0.25"'),
    ) +
    at(124, 85, mark)
  );
}

/** A rider's scooter with a box behind the seat, 420 long, its wheels at height 0. */
export function scooter(color = '#da8d17', box = '#f6e8cf') {
  // The hub is at -44 and the tyre's radius is 44, so the wheel touches height 0. Spokes are
  // turned about the hub in steps of 60 degrees. In this function `box` is a colour and hides the
  // box() above.
  const wheel =
    circle(0, -44, 44, '#2b2220') +
    circle(0, -44, 33, radial([0, '#f4efe8', 0.7, '#b9b0a6', 1, '#6b635d'])) +
    circle(0, -44, 24, '#4b423d') +
    circle(0, -44, 10, '#d8d0c6') +
    times(6, (i) => at(0, -44, rect(-2.5, -31, 5, 22, '#d8d0c6'), 1, i * 60));
  // Shared by the body and the front mudguard; the gradient is measured against each shape's own
  // bounds, so each gets the full run from light to dark.
  const paint = linear([0, lighter(color, 0.5), 0.45, color, 1, darker(color, 0.42)], [0, 0, 0.4, 1]);
  // Wheels and fork come before the body, which covers their upper parts. The carrier's bar at
  // -140 lies just under the box, whose lower edge is -146 + 4 = -142.
  return (
    ellipse(26, 4, 240, 20, '#2a1004', `opacity="0.55" ${blur(8)}`) +
    at(-138, 0, wheel) +
    at(150, 0, wheel) +
    line('M150 -46L108 -196L92 -236', '#8f877f', 15) +
    line('M148 -46L106 -196L90 -236', '#efe9e1', 5) +
    path(
      'M-206 -96C-214 -150 -150 -168 -96 -160L-20 -158C4 -156 10 -130 12 -104C14 -82 24 -74 46 -74H76L100 -200Q112 -214 130 -198L150 -96C152 -66 130 -44 94 -42H-60C-76 -42 -80 -62 -92 -76C-116 -104 -160 -104 -182 -74Z',
      paint,
    ) +
    path(
      'M-198 -112C-190 -148 -140 -158 -96 -152L-24 -150',
      'none',
      `stroke="#fff" stroke-width="6" stroke-linecap="round" opacity="0.55" ${blur(2)}`,
    ) +
    path('M102 -94C104 -128 178 -132 200 -88C182 -94 164 -96 150 -94Z', paint) +
    rect(-150, -186, 134, 26, linear([0, '#7a4a2c', 1, '#3d2010']), 'rx="12"') +
    circle(118, -176, 17, radial([0, '#fffbe6', 0.6, '#ffe08a', 1, '#a8842f'])) +
    line('M92 -238L62 -248M92 -238L118 -252', '#3a302b', 11) +
    circle(124, -276, 13, '#8f877f') +
    circle(124, -276, 9.5, '#dfeaf0') +
    line('M116 -252L123 -266', '#8f877f', 4) +
    line('M-196 -140H-262M-250 -140L-190 -110', '#4b423d', 8) +
    at(
      -278,
      -146,
      rect(0, -118, 132, 122, linear([0, lighter(box, 0.5), 0.5, box, 1, darker(box, 0.28)], [0, 0, 1, 1]), 'rx="12"') +
        rect(0, -118, 132, 22, darker(color, 0.05), 'rx="10"') +
        at(66, -42, circle(0, 0, 25, color) + cupMark('#fff3dc', 0.34)),
    )
  );
}

/** The house's sign: a cup with a leaf of steam. Drawn 100 wide around its middle. */
export function cupMark(color = '#fff3dc', size = 1) {
  // Cup, handle and steam share one flat colour and read as a single shape. `size` scales about
  // the origin, so callers place the sign by its middle.
  return at(
    0,
    0,
    path('M-46 -2H34C36 32 16 52 -6 52S-48 32 -46 -2Z', color) +
      line('M34 8C60 2 58 32 26 32', color, 8) +
      path('M-8 -12C-34 -34 -14 -58 14 -66C18 -40 8 -20 -8 -12Z', color) +
      line('M-8 -12C-4 -32 4 -46 12 -60', '#000', 0),
    size,
  );
}
