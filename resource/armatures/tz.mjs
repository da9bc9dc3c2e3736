// A catch is paid twice: a small ribbon over the seat, with calm ground for the amount below it.
import {
  burst,
  crowd,
  flashing,
  hop,
  inTurn,
  later,
  popIn,
  popOut,
  sine,
  twinkle,
} from '../../tools/pack/armature/moves.mjs';
import { icon } from '../art/icons/icons.mjs';
import { heavy } from './parts/letters.mjs';
import { coin } from './parts/lights.mjs';
import {
  arrive,
  band,
  crest,
  GLINTS,
  glintsOn,
  halo,
  LETTERS,
  ribbonBones,
  TAILS,
  tail,
  tray,
} from './parts/ribbons.mjs';

/**
 * One character for each name in LETTERS, taken by index; a shorter text would leave a letter
 * undefined.
 */
const TEXT = '双倍奖励';
/**
 * The idle's length is also the banner's period, and the halo breathes twice in it, so both end
 * where they began and the loop closes.
 */
const LOOP = 2.4;
/**
 * Coins and bolts share the skeleton, and each span throws one of the two crowds.
 */
const coins = crowd('coin', 14, { parent: 'stage', at: [0, -30], draw: coin });
const bolts = crowd('bolt', 14, { parent: 'stage', at: [0, -30], draw: (ctx) => icon(ctx, '能量', 0, 0, 52) });
const glints = glintsOn('banner', GLINTS);

/**
 * Expects a crowd, of which it uses the names. The burst leaves at 0.4 and lives 0.75, so it is
 * over at 1.15, just inside the length of 1.2; a longer life needs a longer span.
 */
const span = (thrown) => ({
  length: 1.2,
  moves: [
    arrive,
    { halo: { alpha: [0, 0, 0.2, 1], size: [0, 0.3, 0.4, 1.1, 0.6, 1] } },
    later(0.3, popIn('amount', 0.45)),
    later(
      0.4,
      burst(thrown.names, { spread: 230, speed: 1500, weight: 1500, calm: 0.22, life: 0.75, flips: 1.5, size: 0.7 }),
    ),
    inTurn(glints.names, 0.08, (each) => later(0.6, twinkle(each))),
  ],
});

/**
 * The bone `banner` comes from `ribbonBones`, and the band, the glints and `die` rely on its name.
 * Offsets of nested `later` calls add up in the idle: the first letter hops at 0.2 and flashes at
 * 0.5. Bones, slots and animations are reused by wins.mjs, so renaming `amount`, `span_01`,
 * `span_02`, `idle` or `die` must be followed there.
 */
export const armatures = {
  tz: {
    light: '#FFFDF0',
    box: [-190, -110, 190, 74],
    bones: {
      stage: {},
      halo: { parent: 'stage', scale: [0.62, 0.6] },
      amount: { parent: 'stage', at: [0, 34] },
      ...ribbonBones({ at: [0, -34], scale: 0.52 }),
      ...glints.bones,
      ...coins.bones,
      ...bolts.bones,
    },
    slots: {
      halo: { draw: halo('win'), detail: 0.25 },
      ...Object.fromEntries(TAILS.map((each) => [each, { draw: tail('win') }])),
      crest: { draw: crest('win', '金币') },
      ...coins.slots,
      ...bolts.slots,
      amount: { draw: tray(150, 32) },
      band: { bone: 'banner', draw: band('win') },
      ...Object.fromEntries(LETTERS.map((each, i) => [each, { draw: heavy(TEXT[i], 'gold', 116) }])),
      ...glints.slots,
    },
    animations: {
      span_01: span(coins),
      span_02: span(bolts),
      idle: {
        length: LOOP,
        times: 0,
        moves: [
          { banner: { y: sine(3, LOOP) }, halo: { size: (time) => 1 + sine(0.07, LOOP / 2)(time) } },
          inTurn(LETTERS, 0.1, (each) => later(0.2, [hop(each, 24, 0.55), later(0.3, flashing([each], 0.4, 0.25))])),
          inTurn(glints.names, 0.34, (each) => later(0.3, twinkle(each))),
        ],
      },
      die: {
        length: 0.5,
        moves: [
          inTurn(LETTERS, 0.03, (each) => popOut(each, 0.25)),
          later(0.1, [popOut('amount', 0.3), popOut('banner', 0.36)]),
          { halo: { alpha: [0.1, 1, 0.45, 0] } },
        ],
      },
    },
  },
};
