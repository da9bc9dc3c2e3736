// The button that starts the game. Its middle is 0, 0.
import { burst, crowd, flashing, hop, inTurn, later, sine, twinkle } from '../../tools/pack/armature/moves.mjs';
import { lettering } from '../art/base/lettering.mjs';
import { inks } from '../art/base/palette.mjs';
import { fillShape, pearl, pen, slab, within } from '../art/base/solid.mjs';
import { button } from '../art/kit/buttons.mjs';
import { bubble } from './parts/lights.mjs';
import { glintsOn, halo } from './parts/ribbons.mjs';

/**
 * The plate, the clip of the sweep, the pearls and both boxes are reckoned from these, with 0, 0
 * as the middle. The letters and glints have fixed places and don't follow a change.
 */
const [WIDE, HIGH] = [330, 100];
const TEXT = '开始游戏';
/**
 * Names letter1 to letter4. Their bones stand at (i - 1.5) * 54, that is -81, -27, 27 and 81,
 * which is centred for four letters only.
 */
const LETTERS = [...TEXT].map((_, i) => `letter${i + 1}`);
const LOOP = 3.2;
/**
 * The sweep's frame track runs to SWEEPS - 1, and its drawing divides by the same number, so the
 * light crosses fully whatever the count.
 */
const SWEEPS = 9;

/**
 * The button gets an empty text because the letters are slots of their own; that lets each one hop
 * and flash alone.
 */
const body = (ctx) => {
  button(ctx, '', -WIDE / 2, -HIGH / 2, WIDE, HIGH);
  for (const side of [-1, 1]) pearl(ctx, side * (WIDE / 2 - 2), 0, 12);
};
/** A light that runs over the button and never leaves it. */
const sweep = (ctx, frame) => {
  // Runs from -240 at frame 0 to 240 at frame 8, in steps of 60. At both ends the two bands lie
  // wholly outside the clip, so the sweep enters and leaves unseen.
  const x = (frame / (SWEEPS - 1)) * (WIDE + 150) - WIDE / 2 - 75;
  // The clip is 310 by 76, from -42 to 34 in height, so it leaves more of the lower edge free than
  // of the upper.
  within(ctx, slab(10 - WIDE / 2, 8 - HIGH / 2, WIDE - 20, HIGH - 24, 36), () => {
    fillShape(ctx, pen(`M${x - 10} 60L${x + 30} -60L${x + 66} -60L${x + 26} 60Z`), 'rgba(255,255,255,.5)');
    // A thinner band, 12 wide against 36, with the same slant and trailing the first by 24.
    fillShape(ctx, pen(`M${x - 34} 60L${x + 6} -60L${x + 18} -60L${x - 22} 60Z`), 'rgba(255,255,255,.35)');
  });
};

/**
 * Idle starts them from eight columns 44 apart, between -154 and 154. The step of 5 modulo 8 uses
 * each column once and keeps successive bubbles from rising side by side. Their negative weight
 * carries them upward.
 */
const bubbles = crowd('bubble', 8, { parent: 'stage', draw: bubble });
/**
 * Bound to the button, so they stay on its face while it breathes.
 */
const glints = glintsOn('button', [
  [-126, -38],
  [118, 30],
  [140, -34],
]);

export const armatures = {
  ksyx: {
    light: '#FFFFFF',
    box: [-WIDE / 2, -HIGH / 2, WIDE / 2, HIGH / 2],
    bones: {
      stage: {},
      halo: { parent: 'stage', scale: [0.72, 0.5] },
      button: { parent: 'stage' },
      ...Object.fromEntries(LETTERS.map((name, i) => [name, { parent: 'button', at: [(i - 1.5) * 54, -4] }])),
      ...glints.bones,
      ...bubbles.bones,
    },
    slots: {
      halo: { draw: halo('win'), detail: 0.25 },
      ...bubbles.slots,
      button: { draw: body },
      sweep: {
        bone: 'button',
        draw: sweep,
        frames: SWEEPS,
        alpha: 0,
        detail: 0.5,
        box: [-WIDE / 2, -HIGH / 2, WIDE / 2, HIGH / 2],
      },
      ...Object.fromEntries(
        LETTERS.map((name, i) => [
          name,
          { draw: (ctx) => lettering(ctx, TEXT[i], 0, 0, { size: 54, ink: inks.onGold }) },
        ]),
      ),
      ...glints.slots,
    },
    animations: {
      idle: {
        length: LOOP,
        times: 0,
        moves: [
          {
            halo: { size: (time) => 1 + sine(0.1, LOOP / 2)(time), alpha: (time) => 0.85 + sine(0.15, LOOP / 2)(time) },
          },
          {
            button: {
              // Width grows while height shrinks by the same amount, so the button seems to
              // breathe without changing its bulk: 1.016 * 0.984 is nearly 1. Both must keep the
              // same period and size for that.
              wide: (time) => 1 + sine(0.016, LOOP / 2)(time),
              high: (time) => 1 - sine(0.016, LOOP / 2)(time),
            },
          },
          inTurn(LETTERS, 0.1, (each) => later(0.3, [hop(each, 15, 0.55), later(0.3, flashing([each], 0.35, 0.25))])),
          { sweep: { alpha: [1.55, 0, 1.6, 1, 2.2, 1, 2.25, 0], frame: [1.6, 0, 2.2, SWEEPS - 1, 'linear'] } },
          inTurn(glints.names, 0.7, (each) => later(0.5, twinkle(each, { size: 0.6 }))),
          inTurn(bubbles.names, 0.25, (each, seed) =>
            later(
              0.1,
              burst([each], {
                seed,
                from: [((seed * 5) % 8) * 44 - 154, -24],
                spread: 40,
                speed: 70,
                weight: -150,
                life: 1.2,
                size: 0.7,
              }),
            ),
          ),
        ],
      },
    },
  },
};
