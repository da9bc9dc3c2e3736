// What the forge proclaims: a hammer strikes the words out of glowing metal, or they drop cold and one of them breaks.
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  ripple,
  slam,
  squash,
} from '../../../tools/pack/armature/moves.mjs';
import { drawn } from '../../art/base/figure.mjs';
import { glow } from '../../art/base/light.mjs';
import { contour, fillShape, pen, vertical } from '../../art/base/solid.mjs';
import { hammer as hammerOf } from '../../art/heroes/gear.mjs';
import { heavy } from '../parts/letters.mjs';
import { coin, ring, star } from '../parts/lights.mjs';
import { dust } from '../parts/sand.mjs';

/**
 * Size of a letter; it is smaller than STEP, which leaves 14 between neighbours.
 */
const SIZE = 128;
/**
 * Distance from one letter to the next. Around the middle this puts them at -213, -71, 71 and 213.
 */
const STEP = 142;
/**
 * The place in this list is the frame number of the letters: 0 for success, 1 for failure, 2 for
 * the doubled reward. Each word needs exactly four characters, one for each letter slot, and a
 * further word also needs a higher `frames` there.
 */
const WORDS = [
  ['锻造成功', 'gold'],
  ['锻造失败', 'stone'],
  ['奖励翻倍', 'gold'],
];
/**
 * Left to right, which is also the order in which inTurn lets them follow one another. The digit
 * at the end is read as a number when the hammer strikes.
 */
const LETTERS = ['letter1', 'letter2', 'letter3', 'letter4'];
/**
 * A slot keeps its place and changes its word by the frame: place 3 on frame 1 draws the last
 * character of the failure, in stone.
 */
const letter = (place) => (ctx, word) => heavy(WORDS[word][0][place], WORDS[word][1], SIZE)(ctx);

/** A stroke of a broad brush: calm ground for the words. */
const STROKE = pen(
  'M-392 -8L-330 -46L-352 -54L-250 -74C-80 -88 120 -84 262 -72L340 -60L322 -50L392 -22L350 -6L372 18L300 34L318 46L210 66C60 82 -140 80 -262 66L-338 52L-312 40L-384 22L-346 8Z',
);
const band = (ctx, frame) => {
  // Frame 0 is the warm band, for success and the doubled reward alike; frame 1 is the cold one
  // for failure.
  const [top, low, edge] = frame ? ['#2C3A5C', '#141C36', '#8CA4D0'] : ['#8E1038', '#3E0626', '#FFC24A'];
  fillShape(ctx, STROKE, vertical(ctx, -80, 80, top, low));
  contour(ctx, STROKE, edge, 4);
};
const hammer = drawn(hammerOf, 5.6);
/** The glowing bar out of which the words are struck. */
const bar = (ctx) => {
  // The flattening is meant for the glow alone and turns its radius of 130 into an oval of 286 by
  // 104. Without the restore the bar below would be stretched as well.
  ctx.save();
  ctx.scale(2.2, 0.8);
  glow(ctx, 0, 0, 130, '#FF8A2E', 1, 'source-over');
  ctx.restore();
  const shape = pen('M-150 -26Q0 -40 150 -26L162 22Q0 38 -162 22Z');
  // The curve reaches from -33 to 30, so a gradient from -34 to 32 spends its full range on the
  // bar, white above and orange below.
  fillShape(ctx, shape, vertical(ctx, -34, 32, '#FFFFFF', '#FFF0A0', '#FFA02E'));
  contour(ctx, shape, '#C8421E', 5);
};

/**
 * Success throws all fourteen, the doubled reward only the first eight.
 */
const sparks = crowd('spark', 14, { parent: 'stage', draw: star('#FFC24A'), detail: 0.6 });
const dusts = crowd('dust', 5, { parent: 'stage', draw: dust, detail: 0.5 });
const coins = crowd('coin', 12, { parent: 'stage', draw: coin });

const shown = (word) => LETTERS.map((each) => ({ [each]: { frame: word } }));
/**
 * The band stands from `from` to `to` and closes as the clip ends, since the callers pass the
 * clip's length as `to`. Opening takes 0.28 and closing 0.16, so it needs more than 0.44 seconds
 * between them, or the keys would fall out of order.
 */
const unrolled = (word, from, to) => ({
  band: {
    frame: word === 1 ? 1 : 0,
    alpha: [from, 0, from + 0.02, 1, to - 0.02, 1, to, 0],
    wide: [from, 0.1, from + 0.14, 1.06, from + 0.26, 1, to - 0.16, 1, to, 0.3, 'in'],
    high: [from, 0.3, from + 0.16, 1.1, from + 0.28, 1, to - 0.16, 1, to, 0.1, 'in'],
  },
});
/** One after the other they jump up and are gone. */
const leave = (at) =>
  inTurn(LETTERS, 0.03, (each) =>
    later(at, { [each]: { size: [0, 1, 0.07, 1.12, 0.2, 0, 'in'], y: [0, 0, 0.2, -50] } }),
  );

/**
 * The moment of the blow. The bar disappears, the letters appear, the band opens and the sound
 * starts by it. The hammer's neighbouring keys are plain numbers, the nearest at 0.26 and 0.54,
 * and HIT has to stay between them.
 */
const HIT = 0.4;
/**
 * The letters hang on the bone called words, so a blow shakes them together while each keeps its
 * own jumps and turns; band and bar stay still. The letter slots aren't hidden by default, so a
 * clip that wants them to come later has to key their alpha from 0.
 */
const luckydb_tsljtxy = {
  light: '#FFFBE4',
  box: [-400, -200, 400, 200],
  bones: {
    stage: {},
    band: { parent: 'stage' },
    ring: { parent: 'stage' },
    bar: { parent: 'stage' },
    words: { parent: 'stage' },
    ...Object.fromEntries(LETTERS.map((each, i) => [each, { parent: 'words', at: [(i - 1.5) * STEP, -2] }])),
    hammer: { parent: 'stage', at: [250, 40] },
    ...dusts.bones,
    ...sparks.bones,
    ...coins.bones,
  },
  slots: {
    band: { draw: band, frames: 2, alpha: 0, detail: 0.5 },
    ring: { draw: ring('#FFD27A'), alpha: 0, detail: 0.3, additive: true },
    ...coins.slots,
    bar: { draw: bar, alpha: 0, detail: 0.34 },
    ...Object.fromEntries(LETTERS.map((each, i) => [each, { draw: letter(i), frames: 3, detail: 0.82 }])),
    ...dusts.slots,
    hammer: { draw: hammer, alpha: 0, detail: 0.7 },
    ...sparks.slots,
  },
  animations: {
    murvartuplevel: {
      length: 1.8,
      events: { murvartjd: HIT, murvartjsg2: 0.6, murvartjksf: 1.1 },
      moves: [
        shown(0),
        unrolled(0, HIT, 1.8),
        {
          bar: {
            alpha: [0, 0, 0.04, 1, HIT, 1, HIT + 0.02, 0],
            size: [0, 0.2, 0.16, 1.1, 0.26, 1],
            y: [0, 60, 0.16, 0],
          },
          hammer: {
            alpha: [0.04, 0, 0.08, 1, 0.78, 1, 0.84, 0],
            x: [0.04, 190, 0.22, 60, HIT, -170, 'in', 0.56, -60, 0.84, 420, 'in'],
            y: [0.04, -20, 0.24, -150, HIT, -60, 'in', 0.54, -170, 0.84, -330, 'in'],
            turn: [0.04, 40, 0.26, 58, HIT, -78, 'in', 0.54, -20, 0.84, 120],
          },
        },
        inTurn(LETTERS, 0, (each) => {
          // From -1.5 for letter1 to 1.5 for letter4, the same factor that sets the bones apart.
          // Only the last character is read, so it works for single digits.
          const place = Number(each.at(-1)) - 2.5;
          // The letters start crowded within the bar and fly home. letter1 begins 170 to the right
          // of its place, at about -43, shoots 24 past it to the left, swings back 7.5 and rests.
          // The alpha key at -0.01 keeps it hidden until the blow, and the flash lets it cool from
          // white within half a second.
          return later(HIT, {
            [each]: {
              alpha: [-0.01, 0, 0, 1],
              x: [0, -place * STEP * 0.8, 0.14, place * 16, 'out', 0.28, -place * 5, 0.4, 0],
              high: [0, 0.3, 0.1, 1.25, 0.22, 0.9, 0.34, 1.04, 0.44, 1],
              wide: [0, 1.3, 0.1, 0.92, 0.22, 1.06, 0.4, 1],
              flash: [0, 1, 0.1, 1, 0.5, 0],
            },
          });
        }),
        later(HIT, [
          { words: { y: blow(16, 0.16, 0.1) } },
          ripple('ring', 2.2, 0.5),
          burst(sparks.names, {
            from: [0, 0],
            towards: -90,
            spread: 240,
            speed: 2600,
            weight: 2200,
            calm: 0.2,
            life: 0.8,
            size: 0.7,
          }),
        ]),
        // A wave runs through them when the sum has grown.
        inTurn(LETTERS, 0.05, (each) => later(1.04, { [each]: { y: [0, 0, 0.09, -26, 0.2, 4, 0.28, 0] } })),
        leave(1.5),
      ],
    },
    murvartfail: {
      length: 1.8,
      events: { murvartjd: 0.3, murvartjsg: 0.7, murvartksf: 0.9 },
      moves: [
        shown(1),
        unrolled(1, 0.16, 1.8),
        inTurn(LETTERS, 0.05, (each) => [
          {
            [each]: {
              alpha: [0, 0, 0.02, 1],
              y: [0, -420, 0.18, 0, 'in', 0.25, -16, 0.32, 0],
              turn: [0, 14, 0.18, -4, 0.32, 0],
            },
          },
          later(0.18, squash(each, 0.2, 0.22, 0.1)),
        ]),
        // The last one can't hold itself.
        {
          letter4: {
            turn: [0.5, 0, 0.66, 26, 0.8, 15, 0.92, 21, 1.02, 19],
            y: [0.5, 0, 0.66, 22, 1, 18],
            x: [0.5, 0, 0.7, 10],
          },
        },
        later(0.3, [
          { words: { y: blow(9, 0.14, 0.08) } },
          burst(dusts.names, {
            from: [0, 56],
            towards: -90,
            spread: 190,
            speed: 1500,
            life: 0.55,
            weight: 0,
            calm: 0.2,
            size: 1.2,
          }),
        ]),
        LETTERS.map((each) => ({ [each]: { y: [1.5, 0, 1.58, -10, 1.78, 230, 'in'], alpha: [1.7, 1, 1.78, 0] } })),
      ],
    },
    murvartsjb: {
      length: 1.4,
      events: { murvartdfd: 0.3, murvartjkcx: 0.8 },
      moves: [
        shown(2),
        unrolled(2, 0.06, 1.4),
        ['letter1', 'letter2'].map((each) => slam(each, 0.18)),
        ['letter3', 'letter4'].map((each) => [later(0.1, slam(each, 0.2)), { [each]: { alpha: [0.1, 0, 0.12, 1] } }]),
        later(0.3, [
          { words: { y: blow(12, 0.15, 0.1) } },
          ripple('ring', 2, 0.45),
          burst(sparks.names.slice(0, 8), {
            towards: -90,
            spread: 300,
            speed: 2200,
            weight: 900,
            calm: 0.2,
            life: 0.6,
            size: 0.6,
          }),
        ]),
        // What doubles turns over and comes back larger.
        inTurn(['letter3', 'letter4'], 0.07, (each) =>
          later(0.6, [
            {
              [each]: {
                wide: [0, 1, 0.08, 0.06, 0.16, 1.24, 0.28, 1.12],
                high: [0, 1, 0.08, 1.1, 0.16, 1.24, 0.28, 1.12],
              },
            },
            later(0.08, flashing([each], 0.9, 0.2)),
          ]),
        ),
        later(
          0.72,
          burst(coins.names, {
            from: [130, 0],
            towards: -90,
            spread: 170,
            speed: 1700,
            weight: 2600,
            calm: 0.25,
            life: 0.66,
            flips: 2,
            size: 0.9,
          }),
        ),
        leave(1.12),
      ],
    },
  },
};

export const armatures = { luckydb_tsljtxy };
