// What was won: a ribbon over a calm band of water on which the view lays the items. The middle of the screen is 0, 0.
import { burst, crowd, flashing, hop, inTurn, later, sine, twinkle } from '../../tools/pack/armature/moves.mjs';
import { rewardBand } from '../art/kit/rewards.mjs';
import { heavy } from './parts/letters.mjs';
import { coin } from './parts/lights.mjs';
import {
  arrive,
  band,
  beams,
  crest,
  floating,
  GLINTS,
  glintsOn,
  halo,
  LETTERS,
  ribbonBones,
  TAILS,
  tail,
  turning,
} from './parts/ribbons.mjs';

/**
 * Builds the two reward banners from one recipe, gain(), which differs only in text, icon, height
 * of the band, place of the ribbon and number of coins. `enter` opens the water, brings in the
 * ribbon and throws the coins; `idle` then loops with turning beams and hopping letters. The parts
 * share the ribbon's place `at`, so beams, halo and coins stay centred on it.
 */
const LOOP = 3;
/**
 * Both the length of `enter` and an argument of its beam turning; `idle` calls turning with LOOP
 * alone, so the two belong in step.
 */
const ENTRANCE = 1.5;

/** `room` is the height of the band; `at` and `scale` place the ribbon over it. */
function gain({ text, room, at, scale, icon, thrown }) {
  const coins = crowd('coin', thrown, { parent: 'light', draw: coin });
  // Two thirds of the coins lie behind the ribbon and one third before it: of 24, the first 8 are
  // in front and 16 behind. Both slices cut at the same index, so no coin is lost or doubled.
  const behind = Object.entries(coins.slots).slice(thrown / 3);
  const before = Object.entries(coins.slots).slice(0, thrown / 3);
  const glints = glintsOn('banner', GLINTS);
  const shower = burst(coins.names, {
    towards: -90,
    spread: 250,
    speed: 3000,
    weight: 2000,
    calm: 0.24,
    life: 1,
    flips: 1.5,
  });
  // Half of its length is enough for a band without detail.
  const water = (ctx) => {
    // The bone stretches this picture twofold in width, so -320 to 320 here becomes -640 to 640,
    // the full box.
    ctx.translate(-320, 0);
    rewardBand(ctx, -room / 2, 640, room);
  };
  return {
    box: [-640, at - 130, 640, room / 2],
    bones: {
      stage: {},
      water: { parent: 'stage', scale: [2, 1] },
      light: { parent: 'stage', at: [0, at] },
      beams: { parent: 'light', scale: 1.3 },
      halo: { parent: 'light', scale: 1.3 },
      ...ribbonBones({ at: [0, at], scale }),
      ...glints.bones,
      ...coins.bones,
    },
    slots: {
      beams: { draw: beams('win'), additive: true, detail: 0.4 },
      water: { draw: water },
      halo: { draw: halo('win'), detail: 0.2 },
      ...Object.fromEntries(behind),
      ...Object.fromEntries(TAILS.map((each) => [each, { draw: tail('win') }])),
      crest: { draw: crest('win', icon) },
      band: { bone: 'banner', draw: band('win') },
      ...Object.fromEntries(LETTERS.map((each, i) => [each, { draw: heavy(text[i], 'gold', 116) }])),
      ...glints.slots,
      ...Object.fromEntries(before),
    },
    animations: {
      enter: {
        length: ENTRANCE,
        events: { show: 0.5 },
        moves: [
          arrive,
          { water: { high: [0, 0, 0.16, 1.12, 0.28, 0.96, 0.38, 1], wide: [0, 0.3, 0.2, 1] } },
          { beams: { turn: turning(LOOP, ENTRANCE), alpha: [0, 0, 0.4, 1], size: [0, 0.3, 0.5, 1, 'out'] } },
          { halo: { alpha: [0, 0, 0.2, 1], size: [0.1, 0.4, 0.4, 1.1, 0.6, 1] } },
          later(0.45, shower),
          inTurn(glints.names, 0.09, (each) => later(0.6, twinkle(each, { size: 0.9 }))),
        ],
      },
      idle: {
        length: LOOP,
        times: 0,
        moves: [
          { beams: { turn: turning(LOOP) }, halo: { size: (time) => 1 + sine(0.06, LOOP / 2)(time) } },
          { crest: { turn: sine(1.6, LOOP) } },
          inTurn(LETTERS, 0.12, (each) => later(0.3, [hop(each, 22, 0.6), later(0.35, flashing([each], 0.4, 0.3))])),
          floating(LOOP, glints),
        ],
      },
    },
  };
}

/**
 * Each text needs one character for each entry of LETTERS, since they are matched by index. The
 * taller band pushes its ribbon higher: its top is at -200 and the ribbon at -246.
 */
export const armatures = {
  zq_gxhd: gain({ text: '恭喜获得', room: 190, at: -158, scale: 0.86, icon: '活动', thrown: 24 }),
  zq_big_gxhd: gain({ text: '满载而归', room: 400, at: -246, scale: 0.66, icon: '金宝箱', thrown: 36 }),
};
