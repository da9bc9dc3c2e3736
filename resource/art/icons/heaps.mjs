/*
 * Paints the shop's piles of treasure, from a few coins up to a full chest. coinHeap picks one row
 * of HEAPS by step and paints it from back to front: open chest, sacks, stacks, loose coins, gems,
 * then two sparkles. The helpers keep no state and draw straight onto the canvas they get, so
 * whatever is painted later covers what is already there, and the order of calls is part of the
 * picture. Shapes are drawn around a local 0, 0 and put in place by placed.
 */
import { tones } from '../base/palette.mjs';
import { contour, disc, fillShape, pebble, pen, placed, slab, solid, sparkle, tube } from '../base/solid.mjs';
import { coin, diamond } from './money.mjs';
import { CHESTS } from './things.mjs';

/**
 * The foot of the stack stands at x, y and the pile grows upwards, so its top is at a negative y:
 * a count of 3 gives top = -21.
 */
function coinStack(c, x, y, count) {
  const [wide, deep, thick] = [20, 7.6, 7];
  const top = -count * thick;
  // Running anticlockwise from π to 0 passes through the bottom on a canvas, so this traces just
  // the front half of a coin's edge at the given level.
  const foot = (level) => (k) => k.ellipse(0, level, wide, deep, 0, Math.PI, 0, true);
  placed(c, x, y, 0, 1, () => {
    // The side wall is one shape for the whole stack. Its flat upper edge is hidden later by the
    // top coin, so that coin must be drawn after it.
    solid(
      c,
      (k) => {
        k.moveTo(-wide, top);
        foot(0)(k);
        k.lineTo(wide, top);
        k.closePath();
      },
      tones.gold,
      { y: top / 2, r: 22, rim: 2.2 },
    );
    // Draws the seams between coins, a dark line with a pale one beside it. The foot and the top
    // get none: with a count of 3 the levels are -7 and -14, and a single coin has no seam.
    for (let level = -thick; level > top; level -= thick) {
      contour(c, foot(level), '#B45C00', 1.5);
      contour(c, foot(level), '#FFF0A0', 1, 0, 1.4);
    }
    solid(
      c,
      disc(0, top, wide, deep),
      { ...tones.gold, body: '#FFE06A', shade: '#FFBE2E' },
      { y: top, r: 20, rim: 1, edge: 0.5 },
    );
    contour(c, disc(0, top, wide * 0.64, deep * 0.6), tones.gold.shade, 1.6);
  });
}

/**
 * The gathered neck goes first, the body covers its lower end, and the gold tie hides the join at
 * y = -24. A small coin serves as the badge.
 */
function sack(c, x, y, scale) {
  placed(c, x, y, 0, scale, () => {
    solid(c, pen('M-12 -24C-18 -32 -14 -36 -8 -34C-4 -38 4 -38 8 -34C14 -36 18 -32 12 -24Z'), tones.orange, {
      y: -30,
      r: 14,
    });
    solid(c, pen('M-11 -24C-30 -12 -36 8 -30 20C-26 28 26 28 30 20C36 8 30 -12 11 -24Z'), tones.orange, {
      y: 2,
      r: 30,
    });
    tube(
      c,
      (k) => {
        k.moveTo(-12, -24);
        k.quadraticCurveTo(0, -20, 12, -24);
      },
      5,
      tones.gold,
      1.8,
    );
    placed(c, 0, 3, 0, 0.56, coin);
  });
}

/**
 * Works from the back forwards: lid, its straps, the dark inside, the coins, and then the front
 * wall. The coins have to come before the front, which cuts off their lower parts and makes them
 * seem to lie in the box.
 */
function openChest(c, { wood, metal, jewel }) {
  solid(c, pen('M-50 -8L-46 -42C-44 -52 44 -52 46 -42L50 -8Z'), wood, { y: -28, r: 44 });
  // The straps lean outwards going down, as the lid widens: one at x = 34 ends at 34 * 1.06, about
  // 36.
  for (const x of [-34, 34])
    solid(
      c,
      pebble(
        [
          [x - 6, -46],
          [x + 6, -46],
          [x * 1.06 + 6, -8],
          [x * 1.06 - 6, -8],
        ],
        2,
      ),
      metal,
      { x, y: -28, r: 20, rim: 1.8 },
    );
  fillShape(c, pen('M-45 -10L-41 -36C-38 -42 38 -42 41 -36L45 -10Z'), '#5A1410');
  for (const [x, y, turn] of [
    [-30, -12, -0.4],
    [30, -12, 0.5],
    [-12, -20, 0.2],
    [12, -22, -0.3],
    [0, -8, 0.1],
    [-22, -4, 0.3],
    [22, -4, -0.2],
  ])
    placed(c, x, y, turn, 0.52, coin);
  solid(
    c,
    pebble(
      [
        [-50, -2],
        [50, -2],
        [45, 38],
        [-45, 38],
      ],
      6,
    ),
    wood,
    { y: 18, r: 42 },
  );
  // Here the factor is below 1 because the front narrows downwards, so a strap at 34 ends at about
  // 32.
  for (const x of [-34, 34])
    solid(
      c,
      pebble(
        [
          [x - 6, -2],
          [x + 6, -2],
          [x * 0.94 + 6, 38],
          [x * 0.94 - 6, 38],
        ],
        2,
      ),
      metal,
      { x, y: 18, r: 22, rim: 1.8 },
    );
  // This bar covers the seam between lid and front, and the lock plate and jewel then sit on top
  // of it.
  solid(c, slab(-54, -7, 108, 11, 4), metal, { r: 50, rim: 2.2 });
  solid(
    c,
    pebble(
      [
        [-13, -10],
        [13, -10],
        [13, 12],
        [0, 22],
        [-13, 12],
      ],
      4,
    ),
    metal,
    { y: 4, r: 16 },
  );
  solid(c, disc(0, 4, 7), jewel, { y: 4, r: 7, rim: 1.6 });
}

/** Each step looks dearer than the one before: stacks, then sacks, then chests. */
const HEAPS = [
  { stacks: [[-20, 34, 3]], coins: [[18, 14, 0.95, 0.1]] },
  {
    stacks: [
      [-34, 32, 6],
      [8, 36, 3],
    ],
    coins: [[46, 20, 0.85, 0.15]],
  },
  {
    stacks: [
      [-6, 22, 9],
      [-46, 34, 5],
      [34, 36, 5],
    ],
    coins: [[66, 26, 0.7, 0.2]],
  },
  {
    stacks: [
      [-26, 18, 9],
      [18, 18, 11],
      [-62, 32, 5],
      [-4, 38, 6],
      [54, 32, 8],
    ],
    coins: [[38, 36, 0.6, 0.1]],
  },
  {
    sacks: [[-12, 12, 1.4]],
    stacks: [[50, 36, 6]],
    coins: [
      [-56, 28, 0.75, -0.2],
      [22, 38, 0.6, 0.2],
    ],
  },
  {
    sacks: [
      [-38, 6, 1.25],
      [34, 6, 1.25],
    ],
    stacks: [[-4, 40, 6]],
    coins: [
      [-62, 34, 0.65, -0.2],
      [40, 36, 0.75, 0.2],
    ],
  },
  {
    chest: CHESTS.silver,
    size: 1.12,
    coins: [
      [-64, 34, 0.75, -0.3],
      [62, 36, 0.7, 0.2],
      [44, 42, 0.5, 0],
    ],
  },
  {
    chest: CHESTS.gold,
    size: 1.16,
    stacks: [
      [-72, 38, 6],
      [74, 38, 8],
    ],
    coins: [
      [-44, 40, 0.65, 0.2],
      [46, 42, 0.6, -0.2],
    ],
    gems: [
      [-26, -26],
      [2, -34],
      [30, -24],
    ],
  },
];

/** A heap of coins around 0, 0 for the shop's steps 1 to 8. */
export function coinHeap(c, step) {
  // Steps count from 1, and a step outside the table throws here because there is no row to
  // unpack. Sacks, stacks and gems may be left out of a row, but coins has no default and must be
  // given, and size is needed wherever there is a chest.
  const { chest: box, size, sacks = [], stacks = [], coins, gems = [] } = HEAPS[step - 1];
  if (box) placed(c, 0, 2, 0, size, () => openChest(c, box));
  for (const [x, y, scale] of sacks) sack(c, x, y, scale);
  for (const [x, y, count] of stacks) coinStack(c, x, y, count);
  // Rows hold scale before turn, while placed wants turn before scale, so the two swap places
  // here.
  for (const [x, y, scale, turn] of coins) placed(c, x, y, turn, scale, coin);
  // Gems lean away from the middle in proportion to x: at 30 the turn is 30 / 70, about 0.43
  // radians.
  for (const [x, y] of gems) placed(c, x, y, x / 70, 0.6, diamond);
  sparkle(c, -34, -32, 10);
  sparkle(c, 52, -16, 7);
}
