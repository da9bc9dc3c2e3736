// The sea god's cards: his trident on the back, blue faces for numbers, golden ones for what multiplies them.
import { fade } from '../base/colour.mjs';
import { glow } from '../base/light.mjs';
import { polar, TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  contour,
  disc,
  fillShape,
  hollow,
  pearl,
  pen,
  placed,
  radial,
  rays,
  slab,
  solid,
  sparkle,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { shell } from '../kit/frames.mjs';

const [WIDE, HIGH] = [172, 242];
/**
 * The inner face, 148 by 218 around 0, 0. card clips to it and edges it, and the faces fill it as
 * their ground, so the parts line up by sharing it.
 */
const FIELD = slab(-WIDE / 2 + 12, -HIGH / 2 + 12, WIDE - 24, HIGH - 24, 13);

/** The card's body with its rim; what is inside comes from `draw`. */
const card = (tone, trim, draw) => (ctx) => {
  solid(ctx, slab(-WIDE / 2, -HIGH / 2, WIDE, HIGH, 22), tone, { r: 120, rim: 4 });
  // Inset by 9 against 12 for FIELD, so a dark ring 3 wide stays between body and face.
  fillShape(ctx, slab(-WIDE / 2 + 9, -HIGH / 2 + 9, WIDE - 18, HIGH - 18, 15), tone.rim);
  // What draw paints ends at the edge of FIELD; shade and trim come after and cover that edge.
  // Parts that stand over the face, such as plate and corners, are painted by the callers once
  // card is done.
  within(ctx, FIELD, () => draw(ctx));
  hollow(ctx, FIELD, fade(tone.rim, 0.75), 10, 0, 4);
  tube(ctx, FIELD, 4.5, trim, 1.6);
};
const corners = (ctx, tone, size) => {
  for (const [x, y, turn] of [
    [-1, -1, -0.125],
    [1, -1, 0.125],
    [-1, 1, -0.375],
    [1, 1, 0.375],
  ])
    placed(ctx, x * (WIDE / 2 - 19), y * (HIGH / 2 - 19), turn * TAU, 1, () => {
      shell(ctx, tone, size);
      pearl(ctx, 0, 1, size * 0.24);
    });
};

/** Rows of scales, as on a fish. */
const scales = (ctx, colour) => {
  // Odd rows move by 12, half a step of 24, so their scales sit between those of the row above.
  // The arc from 0.15 to just under pi is the lower half of a circle, as y grows downwards.
  for (let row = 0; row < 13; row++)
    for (let i = -4; i <= 4; i++)
      contour(ctx, (c) => c.arc((i + (row % 2) / 2) * 24, -118 + row * 19, 15, 0.15, Math.PI - 0.15), colour, 2);
};

/** Upright and bold, its middle at 0, 0. */
const trident = (ctx) => {
  const { gold, teal } = tones;
  tube(ctx, pen('M0 -10L0 62'), 9, gold, 2.6);
  tube(ctx, pen('M-26 -38C-30 2 30 2 26 -38'), 9, gold, 2.6);
  for (const side of [-1, 1])
    solid(ctx, pen(`M${side * 14} -34L${side * 28} -64L${side * 38} -34Z`), gold, { y: -46, r: 14, rim: 2.6 });
  solid(ctx, pen('M-5 -10L-5 -50L-14 -50L0 -78L14 -50L5 -50L5 -10Z'), gold, { y: -44, r: 26, rim: 2.6 });
  solid(ctx, disc(0, -10, 9), teal, { y: -10, r: 9, rim: 2.4 });
};

/** A crest of waves along the foot of a face. */
const surf = (ctx, y, colours) => {
  colours.forEach((colour, i) => {
    // Later waves lie 15 lower and over the earlier ones; the shift by half a crest keeps
    // neighbouring waves out of step.
    const level = y + i * 15;
    const shift = i % 2 ? 20 : 0;
    fillShape(
      ctx,
      (c) => {
        // The path closes at y 140, below the foot of FIELD at 109, so its bottom edge stays out
        // of sight.
        c.moveTo(-120, 140);
        c.lineTo(-120 - shift, level);
        // A crest is 40 wide. Its second curve runs back from x + 28 to x + 25 and makes the tip
        // curl over; the third returns to level, where the next crest begins. Without the shift
        // six crests reach 120, with it seven reach 140.
        for (let x = -120 - shift; x < 120; x += 40) {
          c.quadraticCurveTo(x + 12, level - 17, x + 28, level - 9);
          c.quadraticCurveTo(x + 18, level - 5, x + 25, level + 3);
          c.quadraticCurveTo(x + 34, level + 5, x + 40, level);
        }
        c.lineTo(120, 140);
      },
      colour,
    );
  });
};

export const back = (ctx) => {
  card(tones.gold, tones.gold, () => {
    fillShape(ctx, FIELD, radial(ctx, 0, 0, 150, '#2C86F0', '#1648B8', '#0B1E6E'));
    scales(ctx, 'rgba(120,200,255,.22)');
    rays(ctx, 0, 0, 130, '#7FDCFF', { count: 14 });
  })(ctx);
  solid(ctx, disc(0, 0, 57), tones.gold, { r: 57, rim: 3 });
  fillShape(ctx, disc(0, 0, 48), '#071B3F');
  fillShape(ctx, disc(0, 0, 46), radial(ctx, -8, -12, 62, '#7FF0F0', '#1FA0D0', '#0C4C9C'));
  // Radius 52.4 is about the middle of the gold ring between 48 and 57.
  for (let i = 0; i < 12; i++) pearl(ctx, ...polar((i / 12) * TAU, 52.4), 3.6);
  placed(ctx, 0, 2, 0.2, 1.12, () => trident(ctx));
  corners(ctx, tones.gold, 22);
};

export const numberFace = (ctx) => {
  card(tones.sky, tones.pearl, () => {
    fillShape(ctx, FIELD, vertical(ctx, -120, 120, '#8CE6FF', '#2E9CF4', '#1650C8'));
    rays(ctx, 0, -10, 150, '#FFFFFF', { count: 10 });
    surf(ctx, 76, ['#BFF4FF', '#4FC4F8', '#1E7CE0']);
  })(ctx);
  plate(ctx, '#0E2C86', '#1A4CB8', tones.pearl);
  placed(ctx, 0, -78, 0, 1, () => shell(ctx, tones.pearl, 34));
  pearl(ctx, 0, -77, 8);
};

export const factorFace = (ctx) => {
  card(tones.red, tones.gold, () => {
    fillShape(ctx, FIELD, radial(ctx, 0, -6, 150, '#FFFBD8', '#FFD23C', '#F08A10'));
    rays(ctx, 0, -6, 170, '#FFFFFF', { count: 14 });
    surf(ctx, 76, ['#FFF3B0', '#FFA82E', '#E0561A']);
  })(ctx);
  plate(ctx, '#7A0E2E', '#B81E3C', tones.gold);
  placed(ctx, 0, -70, 0, 1, () => shell(ctx, tones.gold, 36));
  pearl(ctx, 0, -69, 8.5);
  corners(ctx, tones.gold, 17);
};

/** The ground under a number, so that it reads on any face. */
function plate(ctx, deep, bright, trim) {
  const shape = pen('M-64 -40Q0 -50 64 -40Q74 0 64 40Q0 50 -64 40Q-74 0 -64 -40Z');
  fillShape(ctx, shape, vertical(ctx, -44, 44, deep, bright));
  hollow(ctx, shape, 'rgba(10,4,40,.7)', 9, 0, 4);
  tube(ctx, shape, 5, trim, 1.8);
}

/** Light that escapes around the edge before a golden face shows. */
export const gleam = (ctx) => {
  // The three slabs lie one on another, so the light is strongest near the card: 1 - 0.86 * 0.74 *
  // 0.5 gives about 0.68. The corner radius grows along, which keeps the bands evenly wide.
  for (const [grow, alpha] of [
    [30, 0.14],
    [20, 0.26],
    [10, 0.5],
  ])
    fillShape(
      ctx,
      slab(-WIDE / 2 - grow, -HIGH / 2 - grow, WIDE + grow * 2, HIGH + grow * 2, 22 + grow),
      fade('#FFE27A', alpha),
    );
};

export const drop = (ctx) => {
  glow(ctx, 0, 0, 20, '#8CE6FF', 0.8, 'source-over');
  sparkle(ctx, 0, 0, 15, '#FFFFFF');
};
