// Players' pictures and the frames around them. A frame is 134 wide and leaves a round opening of 106.
import { TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  castShadow,
  disc,
  fillShape,
  hollow,
  pearl,
  pebble,
  pen,
  placed,
  ring,
  slab,
  solid,
  sparkle,
  star,
  vertical,
} from '../base/solid.mjs';
import { shell } from '../kit/frames.mjs';
import { bustOf } from '../kit/portraits.mjs';

/**
 * The order gives the picture numbers, from captain as head_1 to surfer as head_6. Reordering
 * would change which face belongs to a number.
 */
const WHO = ['captain', 'diver', 'fisher', 'pirate', 'princess', 'surfer'];

/**
 * Starts at the top and goes clockwise, since the canvas y axis points down. The end is not drawn
 * twice: with 12 the step is 30 degrees and the last stands at 330.
 */
const around = (count, draw, start = -Math.PI / 2) => {
  for (let i = 0; i < count; i++) draw(start + (i / count) * TAU, i);
};

/** What sits on the ring of a frame. */
const ORNAMENTS = {
  plain(c) {
    placed(c, 0, -57, 0, 0.5, () => shell(c, tones.gold, 24));
    pearl(c, 0, -56, 5);
  },
  feast(c) {
    // An even count keeps the two colours alternating where the circle closes.
    around(12, (angle, i) =>
      solid(c, disc(Math.cos(angle) * 59, Math.sin(angle) * 59, 4.4), i % 2 ? tones.red : tones.sky, {
        x: Math.cos(angle) * 59,
        y: Math.sin(angle) * 59,
        r: 4,
        rim: 1.6,
        edge: 0.5,
      }),
    );
    // One loop of the bow is drawn as is and once mirrored, and the gold knot then covers the
    // point where they meet.
    for (const side of [-1, 1])
      placed(c, 0, 56, 0, [side, 1], () =>
        solid(c, pen('M0 0C6 -12 24 -14 26 -3C27 8 10 9 0 0Z'), tones.red, { x: 13, r: 14, rim: 2 }),
      );
    solid(c, disc(0, 56, 5), tones.gold, { y: 56, r: 5, rim: 1.8 });
  },
  stone(c) {
    // Angles are in radians, with -1.57 at the top. Teeth are longest there: 27 times 0.46 is
    // about 12.4 units, against 9.2 for the outer ones.
    for (const [angle, long] of [
      [-2.5, 20],
      [-2.1, 24],
      [-1.57, 27],
      [-1.04, 24],
      [-0.64, 20],
    ]) {
      // The tooth is drawn pointing up, so a quarter turn is added to its angle to make it point
      // away from the centre.
      placed(c, Math.cos(angle) * 57, Math.sin(angle) * 57, angle + Math.PI / 2, 1, () =>
        solid(c, pen(`M-6 5L0 ${-long * 0.46}L6 5Z`), tones.paper, { y: -3, r: 10, rim: 2 }),
      );
    }
    placed(c, 0, 55, 0.2, 1, () =>
      solid(
        c,
        pen('M-18 -3C-25 -10 -27 0 -21 2C-26 6 -20 13 -15 7L15 7C20 13 26 6 21 2C27 0 25 -10 18 -3Z'),
        tones.pearl,
        { r: 20, rim: 2 },
      ),
    );
  },
  dragon(c) {
    for (const side of [-1, 1]) {
      // The mirror applies to the whole side, so horn and spikes are given for the right half
      // only.
      placed(c, 0, 0, 0, [side, 1], () => {
        solid(c, pen('M16 -56C22 -64 20 -68 30 -70C30 -64 34 -62 40 -63C34 -56 30 -52 24 -48Z'), tones.paper, {
          x: 27,
          y: -58,
          r: 12,
          rim: 2,
        });
        for (const [angle, size] of [
          [-0.5, 1],
          [-0.1, 1.1],
          [0.3, 1],
          [0.7, 0.9],
        ])
          placed(c, Math.cos(angle) * 57, Math.sin(angle) * 57, angle + 0.5, size, () =>
            solid(c, pen('M-8 -5C2 -9 10 -4 14 3C4 4 -4 6 -8 5Z'), tones.red, { r: 9, rim: 1.8 }),
          );
      });
    }
    solid(
      c,
      pebble(
        [
          [0, -68],
          [9, -58],
          [0, -47],
          [-9, -58],
        ],
        2,
      ),
      tones.leaf,
      { y: -58, r: 10, rim: 2 },
    );
  },
  wings(c) {
    for (const side of [-1, 1]) {
      placed(c, side * 46, 34, 0, [side, 1], () => {
        // Feathers fan out from one root, from the lowest to the steepest, each lying over the one
        // before. The length also sets the curve's control points at 0.7 of it, so longer feathers
        // keep their shape.
        for (const [turn, long] of [
          [0.5, 18],
          [0.05, 23],
          [-0.4, 25],
          [-0.85, 24],
        ])
          placed(c, 0, 0, turn - 0.3, 1, () =>
            solid(c, pen(`M-6 -5Q${long * 0.7} -9 ${long} -1Q${long * 0.7} 7 -6 5Z`), tones.pearl, {
              x: 8,
              r: 12,
              rim: 1.8,
            }),
          );
      });
    }
    solid(c, star(0, -56, 11, 5.4), tones.gold, { y: -56, r: 10, rim: 2 });
  },
  coral(c) {
    // Each third place holds a shell, at i 0, 3 and 6, and pearls fill the other six. A count that
    // is no multiple of three would space the shells unevenly.
    around(9, (angle, i) =>
      placed(c, Math.cos(angle) * 58, Math.sin(angle) * 58, angle + Math.PI / 2, 1, () =>
        i % 3 ? solid(c, disc(0, 0, 4), tones.pearl, { r: 4, rim: 1.5, edge: 0.5 }) : shell(c, tones.coral, 12, 4),
      ),
    );
  },
};

const frame = (tone, trim, ornament) => (c) => {
  // Save and restore keep the shadow to this one ring, or the rings and ornaments after it would
  // cast it too.
  c.save();
  castShadow(c, 'rgba(2,10,40,.5)', 4, 0, 2);
  fillShape(c, ring(0, 0, 61, 53), tone.rim);
  c.restore();
  solid(c, ring(0, 0, 60, 53), tone, { r: 60, rim: 2 });
  solid(c, ring(0, 0, 57.6, 55.4), trim, { r: 56, rim: 0.4, edge: 0.3 });
  // Looked up only when drawn, so a wrong ornament name shows up then and not at load.
  ORNAMENTS[ornament](c);
};

const FRAMES = {
  71001: frame(tones.gold, tones.red, 'feast'),
  71002: frame(tones.bronze, tones.wood, 'stone'),
  71003: frame(tones.gold, tones.leaf, 'dragon'),
  71004: frame(tones.silver, tones.sky, 'wings'),
  71005: frame(tones.coral, tones.pearl, 'coral'),
};

/** The panel of a seat in the room: its picture sits at the left, name and coins in the glass. */
const panel = (tone, gem) => ({
  size: [206, 66],
  // Unlike the frames, which are centred on the origin, a panel is drawn in its own pixels from
  // the top left corner.
  draw(ctx) {
    solid(ctx, slab(5, 5, 194, 52, 20), tone, { x: 102, y: 31, r: 96, rim: 2 });
    // Reaches 1.5 units past the glass on each side and shows as a dark line between glass and
    // border.
    fillShape(ctx, slab(10.5, 10.5, 183, 41, 15.5), tone.rim);
    const glass = slab(12, 12, 180, 38, 14);
    fillShape(ctx, glass, vertical(ctx, 8, 54, '#0A2458', '#1A56B4'));
    hollow(ctx, glass, 'rgba(0,6,30,.8)', 6, 0, 3);
    // The plain room panels pass no gem and stop here, so they go without the sparkle as well.
    if (!gem) return;
    solid(
      ctx,
      pebble(
        [
          [188, 22],
          [198, 31],
          [188, 40],
          [178, 31],
        ],
        1.6,
      ),
      gem,
      { x: 188, y: 31, r: 10, rim: 2 },
    );
    sparkle(ctx, 20, 12, 8, '#FFF6C8');
  },
});

/**
 * Moves the origin to (70, 71) in a square of 140. The dragon's horns reach up to -70 and so land
 * at y 1, which leaves ornaments almost no room to grow upwards.
 */
const whole = (draw) => ({ size: [140, 140], draw: (ctx) => placed(ctx, 70, 71, 0, 1, draw) });

/**
 * The busts are enlarged by 55/32, so that a drawing of radius 32 fills the 110 square. A frame
 * and its seat panel share an id, 71001 to 71005, under different prefixes, so a new frame needs
 * an entry in both places.
 */
export const pictures = {
  ...Object.fromEntries(
    WHO.map((who, i) => [
      `head_${i + 1}`,
      { size: [110, 110], draw: (ctx) => placed(ctx, 55, 55, 0, 55 / 32, () => bustOf(ctx, who)) },
    ]),
  ),
  nhall_roleKuang: whole(frame(tones.gold, tones.gold, 'plain')),
  ...Object.fromEntries(Object.entries(FRAMES).map(([id, draw]) => [`goodsicon_${id}`, whole(draw)])),
  roomui_coinbg2: panel(tones.gold),
  SpecialRoomui_coinbg1: panel(tones.sky),
  rgoods_71001: panel(tones.red, tones.gold),
  rgoods_71002: panel(tones.bronze, tones.teal),
  rgoods_71003: panel(tones.leaf, tones.red),
  rgoods_71004: panel(tones.silver, tones.sky),
  rgoods_71005: panel(tones.coral, tones.pearl),
};
