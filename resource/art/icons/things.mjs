/*
 * Draws objects a player can own: cards, chests, warheads, shards, wings and a lock. CHESTS and
 * WARHEADS pair a kind with its tones, and chest and warhead take one such entry, so a new kind
 * needs an entry and no new drawing code. The chest tones also colour the large open chest in the
 * shop's heaps. The functions keep no state, and overlap is settled by painting order. Mirrored
 * parts are written for the right side and repeated with a horizontal scale of -1.
 */
import { TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  at,
  contour,
  disc,
  eye,
  fillShape,
  pebble,
  pen,
  placed,
  ring,
  slab,
  solid,
  sparkle,
  tube,
  vertical,
} from '../base/solid.mjs';
import { face, gun, STAR } from './signs.mjs';

export function renameCard(c) {
  placed(c, -2, 1, -0.1, 1, () => {
    solid(c, slab(-27, -19, 52, 38, 6), tones.sky, { r: 30 });
    fillShape(c, slab(-22, -12, 42, 26, 3), '#F4FBFF');
    fillShape(c, slab(-19, -9, 15, 19, 3), '#9AD6FF');
    fillShape(c, disc(-11.5, -2.5, 4.4), '#1B6CDB');
    fillShape(c, pen('M-18.5 10C-18 2.5 -5 2.5 -4.5 10Z'), '#1B6CDB');
    fillShape(c, slab(0, -7, 17, 4, 2), '#5E8FC9');
    fillShape(c, slab(0, 0, 11, 4, 2), '#A9C8E8');
  });
  // The pencil is drawn upright with its point at 0, 17. A turn of 0.72, about 41 degrees
  // clockwise, swings the point to the lower left, over the card.
  placed(c, 14, 9, 0.72, 1, () => {
    solid(c, slab(-4.5, -24, 9, 8, 3), tones.coral, { y: -20, r: 6 });
    solid(
      c,
      pebble(
        [
          [-4.5, -17],
          [4.5, -17],
          [4.5, 8],
          [0, 17],
          [-4.5, 8],
        ],
        1,
      ),
      tones.gold,
      { r: 10 },
    );
    // Ends at 16.5, just short of the wooden tip at 17, so the lead stays within the outline.
    fillShape(c, pen('M-2.4 11.5L2.4 11.5L0 16.5Z'), tones.gold.rim);
  });
}

/** A standing crystal with three faces; the left one catches the light. */
export function crystal(c, x, foot, w, h, turn, tone) {
  // The middle of the base is at 0, 0, so the crystal turns about its foot and its base stays put
  // whatever the lean.
  placed(c, x, foot, turn, 1, () => {
    // w is half the width and h the full height. With w = 11 and h = 48 the peak is at -1.1, -48,
    // the shoulders are near -34.6 and -31.7, and the base runs from -8.8 to 8.8.
    solid(
      c,
      pebble(
        [
          [-w, -h * 0.72],
          [-w * 0.1, -h],
          [w, -h * 0.66],
          [w * 0.8, 0],
          [-w * 0.8, 0],
        ],
        1,
      ),
      tone,
      { y: -h / 2, r: h / 2 },
    );
    // The left face, inset slightly from the outline so the rim stays visible. With the shaded
    // right face below, it leaves a strip of the body tone between them as the third face.
    fillShape(
      c,
      pebble(
        [
          [-w * 0.96, -h * 0.7],
          [-w * 0.1, -h * 0.97],
          [-w * 0.2, -h * 0.6],
          [-w * 0.25, -1],
          [-w * 0.75, -1],
        ],
        0.5,
      ),
      tone.light,
    );
    fillShape(
      c,
      pebble(
        [
          [w * 0.42, -h * 0.56],
          [w * 0.96, -h * 0.64],
          [w * 0.77, -1],
          [w * 0.35, -1],
        ],
        0.5,
      ),
      tone.shade,
    );
  });
}

export function forgeStone(c) {
  // The two side crystals lean outwards and go first, the tall one stands before them, and the
  // rock is painted last because it hides the three bases at 20 and 22.
  crystal(c, -9, 20, 9, 32, -0.42, tones.violet);
  crystal(c, 11, 20, 8, 28, 0.5, tones.violet);
  crystal(c, 1, 22, 11, 48, 0.03, { light: '#F3DBFF', body: '#C77BFF', shade: '#7A35E0', rim: '#3A0F86' });
  solid(
    c,
    pebble(
      [
        [-25, 17],
        [-10, 13],
        [4, 17],
        [16, 13],
        [25, 18],
        [21, 27],
        [-20, 27],
      ],
      4,
    ),
    tones.stone,
    { y: 20, r: 18 },
  );
  sparkle(c, -8, -15, 7);
}

/** Chests grow dearer with their wood, their fittings and the jewel in the lock. */
export const CHESTS = {
  wood: { wood: tones.wood, metal: tones.silver, jewel: tones.teal },
  silver: { wood: tones.navy, metal: tones.silver, jewel: tones.coral },
  gold: { wood: tones.red, metal: tones.gold, jewel: tones.sky },
};

/**
 * A closed chest in three tones. The box comes first, then the lid, and the metal bar and lock go
 * over the seam between them.
 */
export function chest(c, { wood, metal, jewel }) {
  solid(
    c,
    pebble(
      [
        [-25, 0],
        [25, 0],
        [23, 25],
        [-23, 25],
      ],
      4,
    ),
    wood,
    { y: 12, r: 22 },
  );
  // The straps follow the box as it narrows: one at 17 ends at 17 * 0.97, about 16.5.
  for (const x of [-17, 17])
    solid(
      c,
      pebble(
        [
          [x - 4, 0],
          [x + 4, 0],
          [x * 0.97 + 4, 25],
          [x * 0.97 - 4, 25],
        ],
        1,
      ),
      metal,
      { x, y: 12, r: 14, rim: 1.5, edge: 0.8 },
    );
  solid(c, pen('M-28 1C-28 -16 -20 -24 -10 -24L10 -24C20 -24 28 -16 28 1Z'), wood, { y: -11, r: 24 });
  contour(
    c,
    (k) => {
      k.moveTo(-8, -13);
      k.lineTo(8, -13);
    },
    wood.shade,
    1.6,
  );
  // The curved corner fitting is written for the right side, and the mirror gives the left one.
  for (const side of [-1, 1])
    placed(c, 0, 0, 0, [side, 1], () =>
      solid(c, pen('M13 1C13 -12 10 -20 6 -24L12 -24C19 -21 22 -11 22 1Z'), metal, {
        x: 15,
        y: -10,
        r: 14,
        rim: 1.5,
        edge: 0.8,
      }),
    );
  // Covers -3 to 4, and with it the box's top edge at 0 and the lid's lower edge at 1.
  solid(c, slab(-29, -3, 58, 7, 3), metal, { r: 26, rim: 2 });
  solid(
    c,
    pebble(
      [
        [-8, -7],
        [8, -7],
        [8, 6],
        [0, 13],
        [-8, 6],
      ],
      3,
    ),
    metal,
    { y: 1, r: 10, rim: 2 },
  );
  solid(c, disc(0, 1, 4.4), jewel, { y: 1, r: 4, rim: 1.2, edge: 0.6 });
}

/**
 * fallout is set for one kind only. For the others it is undefined, which counts as false and
 * gives them the star instead.
 */
export const WARHEADS = {
  bronze: { shell: tones.bronze, fins: tones.teal, band: tones.wood },
  silver: { shell: tones.silver, fins: tones.sky, band: tones.navy },
  gold: { shell: tones.gold, fins: tones.red, band: tones.red },
  nuke: { shell: tones.leaf, fins: tones.navy, band: tones.gold, fallout: true },
};

export function warhead(c, { shell: metal, fins, band, fallout }) {
  // Drawn upright with its nose at -35, which is beyond the usual 32 units. The turn of 45 degrees
  // and the shift bring the nose to about 26.7, -26.7, back inside the square.
  placed(c, 2, -2, Math.PI / 4, 1, () => {
    for (const side of [-1, 1])
      placed(c, 0, 0, 0, [side, 1], () =>
        solid(c, pen('M10 5L21 14C22 19 21 24 19 27L9 23Z'), fins, { x: 14, y: 17, r: 11 }),
      );
    // Fins and nozzle are painted before the body, which covers their inner edges.
    solid(c, slab(-7, 21, 14, 8, 2), tones.stone, { y: 25, r: 6 });
    const body = pen('M0 -35C10 -27 15 -17 15 -6L13 25L-13 25L-15 -6C-15 -17 -10 -27 0 -35Z');
    solid(c, body, metal, { r: 25 });
    solid(
      c,
      pebble(
        [
          [-15, 2],
          [15, 2],
          [14, 15],
          [-14, 15],
        ],
        1,
      ),
      band,
      { y: 8, r: 13, rim: 1.4, edge: 0.8 },
    );
    // The dark mouth goes under the white zigzag of teeth. Both are placed on the right of the
    // nose, with the eye on the left.
    fillShape(c, pen('M4 -29C14 -22 13 -10 5 -3C8 -12 8 -20 4 -29Z'), '#6E0A24');
    fillShape(c, pen('M5 -27L9.5 -22L7 -20.5L11 -16L7.6 -14.5L9.6 -10L6.4 -8C8 -14 7.6 -21 5 -27Z'), '#fff');
    eye(c, -4.5, -13, 4.6, 0.3);
    tube(
      c,
      (k) => {
        k.moveTo(-10, -13.5);
        k.lineTo(-3.5, -19.5);
      },
      2.6,
      { light: metal.rim, body: metal.rim, shade: metal.rim, rim: metal.rim },
      0.3,
    );
    if (fallout) {
      for (let i = 0; i < 3; i++)
        fillShape(
          c,
          (k) => {
            k.moveTo(0, 8.5);
            // Three wedges of 1.05 radians, about 60 degrees, set a third of a circle apart, so
            // the gaps are as wide as the wedges. The first spans -2.1 to -1.05 and points
            // straight up. Starting from the centre is what makes them wedges.
            k.arc(0, 8.5, 6, (i * TAU) / 3 - 2.1, (i * TAU) / 3 - 1.05);
            k.closePath();
          },
          tones.gold.rim,
        );
    } else {
      fillShape(c, at(STAR, 0, 8.5, 0.55), band.light);
    }
  });
}

export function portraitFrame(c) {
  fillShape(c, disc(0, 2, 20), vertical(c, -18, 22, '#A8EBFF', '#1C6FD6'));
  face(c, 0, 6, 14.5, tones.orange);
  // The ring follows the face, whose chin reaches 20.5 while the opening ends at 20, so it trims
  // the overlap.
  solid(c, ring(0, 2, 25, 18), tones.gold, { r: 26 });
  // The gems sit at radius 21.5, the middle of a band from 18 to 25. The angles lie in the lower
  // half, as y grows downwards, and leave the top free for the crown.
  for (const angle of [0.5, 2.64, Math.PI / 2]) {
    const x = Math.cos(angle) * 21.5;
    const y = 2 + Math.sin(angle) * 21.5;
    solid(c, disc(x, y, 4), tones.coral, { x, y, r: 4, rim: 1.5, edge: 0.6 });
  }
  solid(
    c,
    pebble(
      [
        [-13, -28],
        [-6, -22],
        [0, -31],
        [6, -22],
        [13, -28],
        [10, -14],
        [-10, -14],
      ],
      1.5,
    ),
    tones.gold,
    { y: -22, r: 12 },
  );
  solid(c, disc(0, -19, 3), tones.sky, { y: -19, r: 3, rim: 1.2, edge: 0.5 });
}

export function wings(c) {
  // Turn and length, from the lowest and shortest feather to the highest. A positive turn is
  // clockwise and points down. The order is also the painting order, so upper feathers overlap
  // lower ones.
  const feathers = [
    [0.62, 17],
    [0.2, 24],
    [-0.2, 29],
    [-0.6, 32],
    [-1, 32],
  ];
  for (const side of [-1, 1]) {
    placed(c, side * 3, 9, 0, [side, 1], () => {
      for (const [turn, length] of feathers) {
        placed(c, 0, 0, turn, 1, () =>
          solid(
            c,
            pen(`M0 -4C${length * 0.4} -9 ${length * 0.9} -9 ${length} -3C${length * 0.95} 5 ${length * 0.5} 7 0 5Z`),
            { light: '#FFFFFF', body: '#D8F1FF', shade: '#6DB7F5', rim: '#1B4C9C' },
            { x: length / 2, r: length * 0.55, rim: 2 },
          ),
        );
      }
    });
  }
  // The body is painted last because it hides the roots of both wings at x = -3 and 3.
  solid(
    c,
    pebble(
      [
        [0, -5],
        [8, 8],
        [0, 25],
        [-8, 8],
      ],
      2,
    ),
    tones.gold,
    { y: 9, r: 13 },
  );
  solid(c, disc(0, 9, 4), tones.coral, { y: 9, r: 4, rim: 1.4, edge: 0.6 });
}

export function gunShard(c) {
  // A puzzle piece with tabs at the top and right, a notch cut into the bottom and a straight left
  // side. The gun goes on top at 0.6 of its size, which keeps it within the piece.
  solid(
    c,
    pen(
      'M-24 -18Q-24 -21 -21 -21L-7 -21C-4 -21 -8 -30 0 -30C8 -30 4 -21 7 -21L19 -21Q22 -21 22 -18L22 -6C22 -3 30 -7 30 1C30 9 22 5 22 8L22 21Q22 24 19 24L6 24C3 24 7 16 0 16C-7 16 -3 24 -6 24L-21 24Q-24 24 -24 21Z',
    ),
    tones.sky,
    { r: 28 },
  );
  placed(c, -1, -1, 0.6, 0.6, () => gun(c, tones.navy, tones.gold));
}

export function padlock(c) {
  // Up the left side, over the top from π to 0 clockwise, and down the right. Both ends stop at
  // -4, below the lock body's top edge at -6, so the body must be painted after the shackle to
  // hide them.
  const shackle = (k) => {
    k.moveTo(-11, -4);
    k.lineTo(-11, -13);
    k.arc(0, -13, 11, Math.PI, 0);
    k.lineTo(11, -4);
  };
  tube(c, shackle, 5.4, tones.silver, 2);
  solid(c, slab(-20, -6, 40, 33, 8), tones.gold, { y: 10, r: 22, rim: 2.4 });
  // A disc and a wedge in the same flat colour overlap and merge into one keyhole.
  fillShape(c, disc(0, 7, 5), tones.gold.rim);
  fillShape(c, pen('M-2.6 8L2.6 8L4 18L-4 18Z'), tones.gold.rim);
}
