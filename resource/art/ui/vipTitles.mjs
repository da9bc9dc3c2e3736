// The titles of high VIP levels: a winged plaque over which a light runs.
import { lettering } from '../base/lettering.mjs';
import { inks, tones } from '../base/palette.mjs';
import { glint, pebble, pen, placed, slab, solid, sparkle, within } from '../base/solid.mjs';

/**
 * Draws three looping title plaques from one recipe. `title` takes the text, colours and feather
 * count of a rank and returns a clip whose draw step paints back to front: wings, crown, plaque,
 * text, then the moving lights. The lights depend on `phase` alone, so frames can be drawn in any
 * order.
 */
const WIDTH = 320;
const HEIGHT = 124;
const FEATHERS = [
  [0.5, 46],
  [0.14, 58],
  [-0.22, 62],
  [-0.58, 54],
];
const CROWN = [
  [-26, -54],
  [-12, -42],
  [0, -60],
  [12, -42],
  [26, -54],
  [21, -29],
  [-21, -29],
];

/**
 * Feathers are drawn once for the right side; a `side` of -1 flips the same shapes to the left.
 * `count` takes feathers from the start of the list.
 */
const wings = (ctx, count, metal) => {
  for (const side of [-1, 1]) {
    placed(ctx, side * 84, 4, 0, [side, 1], () => {
      for (const [turn, long] of FEATHERS.slice(0, count)) {
        placed(ctx, 0, 0, turn, 1, () =>
          solid(ctx, pen(`M-6 -10Q${long * 0.7} -15 ${long} -2Q${long * 0.7} 11 -6 10Z`), metal, { r: 30, rim: 2 }),
        );
      }
    });
  }
};

const title = ({ text, tone, ink, metal, feathers, crowned }) => ({
  rate: 10,
  frames: 16,
  size: [WIDTH, HEIGHT],
  origin: [0, 0],
  labels: { play: 1 },
  draw(ctx, phase) {
    placed(ctx, WIDTH / 2, HEIGHT / 2 + 10, 0, 1, () => {
      wings(ctx, feathers, metal);
      // Drawn before the plaque, whose top at -32 covers the crown's foot at -29.
      if (crowned) solid(ctx, pebble(CROWN, 2), tones.gold, { y: -44, r: 24, rim: 2.4 });
      solid(ctx, slab(-104, -32, 208, 64, 30), metal, { r: 100, rim: 2.6 });
      const face = slab(-97, -25, 194, 50, 23);
      solid(ctx, face, tone, { r: 90, rim: 1.8 });
      lettering(ctx, text, 0, 0, { size: 38, ink });
      // The centre goes from -150 to 270 while the face spans -97 to 97, so the clip hides the
      // jump when the loop restarts.
      within(ctx, face, () => glint(ctx, -150 + 420 * phase, 0, 46, 11, -1.2, 0.4));
      for (const [x, y, at] of [
        [-92, -26, 0],
        [96, 20, 0.4],
        [58, -30, 0.7],
      ]) {
        // Adding 1 keeps the remainder from going negative: at phase 0.1 a start of 0.7 gives 0.4.
        // A sparkle swells and fades within 1/2.4, about 0.42, of the loop, then stays at zero.
        const life = Math.sin(Math.PI * Math.min(1, ((phase - at + 1) % 1) * 2.4));
        if (life > 0.05) sparkle(ctx, x, y, 13 * life);
      }
    });
  },
});

export const sheets = {
  viptitlemc: {
    clips: {
      title10: title({ text: '海域贵族', tone: tones.sky, ink: inks.onBlue, metal: tones.silver, feathers: 2 }),
      title11: title({ text: '深海领主', tone: tones.violet, ink: inks.onViolet, metal: tones.gold, feathers: 3 }),
      title12: title({
        text: '潮汐之王',
        tone: tones.red,
        ink: inks.title,
        metal: tones.gold,
        feathers: 4,
        crowned: true,
      }),
    },
  },
};
