/*
 * Paints small icons, each function drawing at once into the context c and returning nothing.
 * Shapes go down from back to front, so moving a call changes what covers what. The x, y and r
 * handed to solid follow the outline's own place and size, as with the disc at -3, 16 of radius 7,
 * so the two are changed together. bust and bentArrow are parts: switchAccount is built from both,
 * autoFire takes the arrow. Angles grow clockwise, since y points down.
 */
import { TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  contour,
  disc,
  fillShape,
  pebble,
  pen,
  placed,
  radial,
  slab,
  solid,
  sparkle,
  star,
  tube,
} from '../base/solid.mjs';

// Like the kit's icons: around 0, 0 within 32 units.
export const bust = (c, tone) => {
  solid(c, pen('M-23 27C-24 10 -12 5 0 5C12 5 24 10 23 27Q0 31 -23 27Z'), tone, { y: 16, r: 22 });
  solid(c, disc(0, -10, 14.5), tone, { y: -10, r: 14 });
};

/** An arrow bent around the middle, from one angle to another. */
function bentArrow(c, r, from, to, width, tone) {
  // The head sits where the arc ends. For the first arrow of autoFire, r 24 and to -0.55, that is
  // about 20.5, -12.5.
  const [x, y] = [Math.cos(to) * r, Math.sin(to) * r];
  tube(c, (k) => k.arc(0, 0, r, from, to), width, tone, 2);
  // A quarter turn past the end angle is the heading of clockwise travel, the way k.arc runs here,
  // so the head would point backwards on an arc drawn the other way. It begins 2 behind the arc's
  // end to leave no gap.
  placed(c, x, y, to + Math.PI / 2, 1, () =>
    solid(
      c,
      pebble(
        [
          [-2, -width * 1.35],
          [width * 1.7, 0],
          [-2, width * 1.35],
        ],
        1.4,
      ),
      tone,
      { r: width, rim: 2 },
    ),
  );
}

export function noticeBoard(c) {
  for (const x of [-17, 17]) solid(c, slab(x - 3.5, 8, 7, 22, 2), tones.wood, { x, y: 18, r: 9 });
  solid(c, slab(-28, -23, 56, 40, 6), tones.wood, { y: -2, r: 28 });
  solid(c, pen('M-20 -16L20 -18L21 10L-19 11Z'), tones.paper, { y: -3, r: 22, rim: 1.4 });
  // y is the middle of a line, hence the 1.6 taken off for its height of 3.2.
  for (const [y, w] of [
    [-5, 28],
    [1, 28],
    [7, 17],
  ])
    fillShape(c, slab(-14, y - 1.6, w, 3.2, 1.6), '#C79A62');
  solid(c, disc(0, -16, 5), tones.coral, { y: -16, r: 5, rim: 1.7, edge: 0.6 });
}

export function cannon(c) {
  // Built upright with the mouth at negative y, then leaned to the right as one piece by 0.62
  // radians. The mount is drawn later and covers the lower end.
  placed(c, 3, -3, 0.62, 1, () => {
    solid(
      c,
      pebble(
        [
          [-8.5, -24],
          [8.5, -24],
          [11.5, 12],
          [-11.5, 12],
        ],
        4,
      ),
      tones.sky,
      { y: -6, r: 20 },
    );
    solid(
      c,
      pebble(
        [
          [-12, -32],
          [12, -32],
          [10, -21],
          [-10, -21],
        ],
        3,
      ),
      tones.gold,
      { y: -27, r: 13 },
    );
    fillShape(c, disc(0, -31, 7.4, 2.4), '#5A1E00');
    solid(c, slab(-11.6, -7, 23.2, 6, 2), tones.gold, { y: -4, r: 13, rim: 1.8 });
  });
  solid(c, pen('M-27 27C-27 8 -14 2 -3 2C8 2 21 8 21 27Z'), tones.gold, { x: -3, y: 16, r: 22 });
  solid(c, disc(-3, 16, 7), tones.red, { x: -3, y: 16, r: 7, rim: 2, edge: 0.8 });
}

export function anvil(c) {
  solid(c, pen('M-30 -2L22 -2C22 8 10 9 7 14L9 20L17 28L-17 28L-9 20L-8 13C-14 9 -27 9 -30 -2Z'), tones.stone, {
    y: 12,
    r: 24,
  });
  fillShape(c, slab(-24, 0.6, 42, 3, 1.5), '#ffffffa0');
  // Handle and head share one turn of 0.72; the head comes second and covers the handle's top,
  // which starts at -8, by 1 unit.
  placed(c, 5, -8, 0.72, 1, () => {
    solid(c, slab(-3.4, -8, 6.8, 30, 3), tones.wood, { y: 6, r: 14 });
    solid(c, slab(-14, -22, 28, 15, 4), tones.gold, { y: -14, r: 15 });
  });
  for (const [x, y, r] of [
    [-17, -12, 7],
    [-25, -22, 4.6],
    [-10, -22, 4],
  ])
    sparkle(c, x, y, r, '#FFE27A');
}

export function medal(c) {
  // One ribbon is written for the right, and a width scale of -1 mirrors it for the left. Starting
  // at x 3 leaves a gap of 6 at the top, which the star drawn next covers.
  for (const side of [-1, 1])
    placed(c, 0, 0, 0, [side, 1], () =>
      solid(c, pen('M3 4L17 -1L26 26L16 23L10 31Z'), side < 0 ? tones.red : tones.coral, { x: 14, y: 14, r: 15 }),
    );
  solid(c, star(0, -6, 25, 21, 12, 2), tones.gold, { y: -6, r: 24 });
  solid(c, disc(0, -6, 16), tones.sky, { y: -6, r: 16, rim: 2 });
  solid(c, star(0, -6, 11, 5.4), tones.gold, { y: -6, r: 10, rim: 1.9, edge: 0.7 });
}

const LITTLE_FISH = pen('M-11 0C-7 -7.5 3 -7.5 7 -2L12.5 -7C11 -2.5 11 2.5 12.5 7L7 2C3 7.5 -7 7.5 -11 0Z');

export function album(c) {
  solid(c, pen('M-30 -18L0 -12L30 -18L30 22L0 28L-30 22Z'), tones.violet, { r: 30 });
  for (const side of [-1, 1])
    placed(c, 0, 0, 0, [side, 1], () =>
      solid(c, pen('M0 -15C8 -22 20 -23 26 -21L26 17C18 16 8 17 0 23Z'), tones.paper, { x: 12, r: 22, rim: 1.6 }),
    );
  placed(c, 13, -3, -0.08, 0.82, () => solid(c, LITTLE_FISH, tones.orange, { r: 11, rim: 2, edge: 0.8 }));
  // Placed by hand in the icon's own units, outside the turn and scale of the fish: its nose comes
  // to 13 - 11 * 0.82, about 4, and the eye sits 3 behind it. Moving the fish means moving this
  // too.
  fillShape(c, disc(7, -4.6, 1.2), '#3A1608');
  for (const [y, w] of [
    [-11, 15],
    [-5, 15],
    [1, 10],
  ])
    placed(c, -20, y, 0.06, 1, () => fillShape(c, slab(0, -1.5, w, 3, 1.5), '#C9A06A'));
  solid(
    c,
    pebble(
      [
        [-21, 6],
        [-9, 8],
        [-9, 13],
        [-21, 11],
      ],
      1,
    ),
    tones.leaf,
    { x: -15, y: 9, r: 6, rim: 1.3, edge: 0.5 },
  );
}

export function wheel(c) {
  const slices = [tones.red, tones.gold, tones.leaf, tones.sky, tones.violet, tones.orange, tones.teal, tones.coral];
  solid(c, disc(0, 2, 28), tones.gold, { y: 2, r: 28 });
  slices.forEach((tone, i) => {
    // Eight tones give slices of TAU / 8, about 0.785. The slices follow the length of the list,
    // but the dots on the rim count to a fixed 8, so another tone needs both changed.
    const from = (i / slices.length) * TAU;
    fillShape(
      c,
      (k) => {
        // Starting from the middle makes a wedge; the arc alone would close with a straight cut
        // between its ends.
        k.moveTo(0, 2);
        k.arc(0, 2, 22.5, from, from + TAU / slices.length);
        k.closePath();
      },
      radial(c, -6, -6, 34, tone.light, tone.body, tone.shade),
    );
  });
  contour(c, disc(0, 2, 22.5), tones.gold.rim, 1.8);
  for (let i = 0; i < 8; i++)
    fillShape(c, disc(Math.cos((i / 8) * TAU) * 25.6, 2 + Math.sin((i / 8) * TAU) * 25.6, 1.6), '#fff');
  solid(c, disc(0, 2, 7), tones.pearl, { y: 2, r: 7, rim: 1.8, edge: 0.7 });
  // The tip at y -15 reaches 5.5 into the slices, whose top lies at 2 - 22.5 = -20.5.
  solid(
    c,
    pebble(
      [
        [-7, -31],
        [7, -31],
        [0, -15],
      ],
      2,
    ),
    tones.red,
    { y: -25, r: 8, rim: 2 },
  );
}

export function autoFire(c) {
  // The second arrow is the first after half a turn: -2.7 + 3.14 = 0.44. About 1 radian stays free
  // between them, and a head 10.2 long takes some 0.43 of it.
  bentArrow(c, 24, -2.7, -0.55, 6, tones.gold);
  bentArrow(c, 24, 0.44, 2.6, 6, tones.gold);
  solid(c, pen('M0 -15C7 -9 8 -3 8 3L7 13L-7 13L-8 3C-8 -3 -7 -9 0 -15Z'), tones.red, { r: 13 });
  solid(c, slab(-8.6, 4, 17.2, 5, 2), tones.gold, { y: 6, r: 9, rim: 1.4, edge: 0.6 });
}

export function switchAccount(c) {
  placed(c, 0, 1, 0, 0.56, () => bust(c, tones.pearl));
  bentArrow(c, 25, -2.8, -0.5, 5.6, tones.gold);
  bentArrow(c, 25, 0.35, 2.65, 5.6, tones.gold);
}

export function crownIcon(c) {
  const points = [
    [-28, -14],
    [-13, -2],
    [0, -25],
    [13, -2],
    [28, -14],
    [23, 17],
    [-23, 17],
  ];
  solid(c, pebble(points, 2), tones.gold, { r: 28 });
  solid(c, slab(-24, 12, 48, 11, 4), tones.gold, { y: 18, r: 24, rim: 2 });
  // The middle jewel, at x 0, gets radius 5 and the two beside it 3.6.
  for (const [x, y, tone] of [
    [0, 3, tones.red],
    [-14, 6, tones.sky],
    [14, 6, tones.sky],
  ])
    solid(c, disc(x, y, x ? 3.6 : 5), tone, { x, y, r: 5, rim: 1.6, edge: 0.5 });
  // Two units above the upper tips in points; a tip that moves needs its pearl moved as well.
  for (const [x, y] of [
    [-28, -16],
    [0, -27],
    [28, -16],
  ])
    solid(c, disc(x, y, 4), tones.pearl, { x, y, r: 4, rim: 1.6, edge: 0.5 });
}

export function menuDots(c) {
  for (const [x, y, tone] of [
    [-13, -13, tones.gold],
    [13, -13, tones.sky],
    [-13, 13, tones.leaf],
    [13, 13, tones.coral],
  ])
    solid(c, slab(x - 11, y - 11, 22, 22, 6), tone, { x, y, r: 13 });
}

/** A bowl that gold grows in. */
export function bowl(c) {
  // The coins come before the bowl, which hides the lower edge of the front ones so that they seem
  // to lie in it.
  for (const [x, y] of [
    [-13, -9],
    [13, -9],
    [0, -15],
    [-5, -5],
    [8, -5],
  ])
    solid(c, disc(x, y, 9.5), tones.gold, { x, y, r: 9 });
  solid(c, pen('M-29 -5L29 -5C28 14 18 24 0 24C-18 24 -28 14 -29 -5Z'), tones.red, { y: 8, r: 28 });
  solid(c, slab(-31, -8, 62, 7, 3.4), tones.gold, { y: -4, r: 30, rim: 2 });
  solid(c, star(0, 9, 8, 4), tones.gold, { y: 9, r: 8, rim: 1.7, edge: 0.5 });
}

export function diceIcon(c) {
  placed(c, -3, 3, -0.16, 1, () => {
    solid(c, slab(-22, -22, 44, 44, 9), tones.pearl, { r: 28 });
    for (const [x, y] of [
      [-11, -11],
      [11, -11],
      [0, 0],
      [-11, 11],
      [11, 11],
    ])
      solid(c, disc(x, y, 4.2), tones.red, { x, y, r: 4, rim: 0.8, edge: 0.4 });
  });
}

/** A lamp with a light in it, for old powers. */
export function relic(c) {
  solid(
    c,
    pebble(
      [
        [0, -31],
        [15, -14],
        [11, 15],
        [-11, 15],
        [-15, -14],
      ],
      3,
    ),
    tones.teal,
    { y: -8, r: 24 },
  );
  solid(c, star(0, -8, 11, 4.4, 4, 0.8), tones.pearl, { y: -8, r: 10, rim: 1.6 });
  // The sign goes into the numbers of the path instead of a mirrored context, so solid's x needs
  // side as well. For -1 the path starts at -8, 14.
  for (const side of [-1, 1])
    solid(
      c,
      pen(
        `M${side * 8} 14C${side * 22} 12 ${side * 27} -2 ${side * 22} -14C${side * 32} 0 ${side * 28} 22 ${side * 10} 24Z`,
      ),
      tones.gold,
      { x: side * 20, y: 6, r: 16, rim: 2 },
    );
  // Drawn last to cover the body's lower edge at 15 and the roots of the golden arms.
  solid(c, slab(-18, 14, 36, 12, 4), tones.gold, { y: 20, r: 18 });
}
