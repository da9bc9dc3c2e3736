// The banner of a great win: carved letters slam onto their plaque, coins burst, and the amount rolls.

import {
  blow,
  burst,
  crowd,
  flashing,
  hop,
  inTurn,
  later,
  popIn,
  popOut,
  sine,
  slam,
  twinkle,
} from '../../tools/pack/armature/moves.mjs';
import { amount, bloom, fin, letters, light, plate, ROLLS, shell } from './parts/bigwin.mjs';
import { coin, star } from './parts/lights.mjs';

/**
 * Each name is paired by index with an entry of the imported letters, which gives its place and
 * drawing. In popIn they start at 0.36, 0.61 and 0.86, and each jolts the banner 0.22 later; the
 * last jolt, at 1.08, is the moment the board begins to drop.
 */
const LETTERS = ['letter1', 'letter2', 'letter3'];
const FINS = ['finLeft', 'finRight'];
const coins = crowd('coin', 48, { parent: 'stage', at: [0, -20], draw: coin });
/**
 * These coins are listed ahead of the fins, shell and letters, and the first eight after them, so
 * a burst passes both behind and in front of the banner.
 */
const behind = Object.entries(coins.slots).slice(8);
const before = Object.entries(coins.slots).slice(0, 8);
/**
 * Deals the coins out in turn (0, 3, 6 and so on go to the first group), so each group has 16, two
 * or three of them from the front eight. The loop's showers start 0.75 apart but live 1.5, so they
 * overlap and must not share a coin.
 */
const showers = [0, 1, 2].map((own) => coins.names.filter((_, i) => i % 3 === own));
/**
 * In the loop the last shower starts at 0.1 + 2 × 0.75 = 1.6 and is spent at 3.1, just inside
 * LOOP; a longer life would be cut off at the wrap.
 */
const shower = (i) =>
  burst(showers[i], {
    spread: 320,
    speed: 3300,
    weight: 1500,
    calm: 0.24,
    life: 1.5,
    flips: 1.4,
    size: 1.4,
    seed: i * 16,
  });
/**
 * Measured from the banner, since the glints hang from it and move with it. The length of this
 * list also sets how many glints there are.
 */
const GLINTS = [
  [-250, -110],
  [86, -150],
  [330, -60],
  [-318, 190],
  [310, 250],
  [-60, 100],
];
const glints = crowd('glint', GLINTS.length, { parent: 'banner', draw: star('#FFF3B0') });
glints.names.forEach((name, i) => {
  glints.bones[name].at = GLINTS[i];
});

// The rays look the same after a quarter turn.
const LOOP = 3.2;
/**
 * A loop ends at 90 degrees and starts again at 0, which shows no jump only because of that
 * likeness.
 */
const turning = (time) => (time / LOOP) * 90;

/**
 * Number lists are pairs of time and value, with an optional easing word after a pair. The award
 * event at 1.3 goes out just as the board starts rolling through its frames; the last one is
 * reached at 2.5 and then held by loop and out.
 */
export const bigwin = {
  light: '#FFFDF0',
  bones: {
    stage: {},
    light: { parent: 'stage', at: [0, -30], scale: 2 },
    bloom: { parent: 'stage', at: [0, -30], scale: 2 },
    banner: { parent: 'stage', at: [0, -50] },
    shell: { parent: 'banner', at: [0, -44] },
    board: { parent: 'banner', at: [0, 240] },
    finRight: { parent: 'banner', at: [300, -6] },
    finLeft: { parent: 'banner', at: [-300, -6], scale: [-1, 1] },
    ...Object.fromEntries(LETTERS.map((name, i) => [name, { parent: 'banner', at: letters[i].at }])),
    ...glints.bones,
    ...coins.bones,
  },
  slots: {
    light: { draw: light, additive: true, detail: 0.4 },
    bloom: { draw: bloom, detail: 0.3 },
    ...Object.fromEntries(behind),
    finLeft: { draw: fin },
    finRight: { draw: fin },
    shell: { draw: shell },
    board: { draw: amount, frames: ROLLS, detail: 0.7 },
    plate: { bone: 'banner', draw: plate },
    ...Object.fromEntries(LETTERS.map((name, i) => [name, { draw: letters[i].draw }])),
    ...glints.slots,
    ...Object.fromEntries(before),
  },
  animations: {
    popIn: {
      length: 2.8,
      events: { award: 1.3 },
      moves: [
        {
          light: {
            // Counts backwards from the end: the rays start at -78.75 degrees and reach 0 at 2.8,
            // exactly where loop takes over at the same speed.
            turn: (time) => turning(time - 2.8),
            alpha: [0, 0, 0.5, 1],
            size: [0, 0.3, 0.6, 1, 'out'],
          },
        },
        {
          bloom: {
            alpha: [0, 0, 0.15, 1],
          },
        },
        popIn('bloom', 0.8),
        popIn('banner', 0.6),
        later(0.16, {
          shell: {
            y: [0, 130, 0.22, -16, 0.4, 5, 0.55, 0],
            turn: [0, -14, 0.3, 4, 0.5, 0],
          },
        }),
        later(
          0.2,
          FINS.map((each) => ({
            [each]: {
              turn: [0, 80, 0.24, -14, 0.42, 6, 0.6, 0],
              wide: [0, 0.2, 0.26, 1.1, 0.5, 1],
            },
          })),
        ),
        inTurn(LETTERS, 0.25, (each) => later(0.36, [slam(each), later(0.22, { banner: { y: blow(18, 0.2, 0.1) } })])),
        later(1.08, {
          board: {
            y: [0, -170, 0.2, 22, 0.36, -6, 0.5, 0],
            high: [0, 0.5, 0.16, 1.12, 0.26, 0.92, 0.42, 1],
          },
        }),
        {
          board: {
            frame: [1.3, 0, 2.5, ROLLS - 1],
          },
        },
        inTurn([0, 1, 2], 0.07, (i) => later(1.1, shower(i))),
        inTurn(glints.names, 0.16, (each) => later(1.4, twinkle(each))),
      ],
    },
    loop: {
      length: LOOP,
      times: 0,
      moves: [
        {
          light: { turn: turning },
          bloom: { size: (time) => 1 + sine(0.06, LOOP / 2)(time) },
          board: { frame: ROLLS - 1 },
        },
        { banner: { y: sine(5, LOOP) }, shell: { turn: sine(1.6, LOOP) } },
        FINS.map((each) => ({ [each]: { turn: sine(5, LOOP / 2) } })),
        inTurn(LETTERS, 0.13, (each) => later(0.1, [hop(each), later(0.4, flashing([each], 0.5, 0.3))])),
        inTurn([0, 1, 2], 0.75, (i) => later(0.1, shower(i))),
        inTurn(glints.names, 0.42, (each) => later(0.3, twinkle(each))),
      ],
    },
    out: {
      length: 0.9,
      events: { end: 0.9 },
      moves: [
        {
          light: {
            turn: turning,
            alpha: [0.2, 1, 0.7, 0],
          },
          bloom: {
            alpha: [0.2, 1, 0.7, 0],
          },
        },
        {
          board: {
            frame: ROLLS - 1,
            y: [0, 0, 0.1, 12, 0.3, -170, 'in'],
            alpha: [0.28, 1, 0.3, 0],
          },
        },
        inTurn(LETTERS, 0.07, (each) => later(0.1, popOut(each))),
        later(0.36, [
          popOut('banner', 0.45),
          {
            banner: {
              turn: [0, 0, 0.2, -4, 0.45, 10],
            },
          },
        ]),
      ],
    },
  },
};
