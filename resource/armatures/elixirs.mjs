// The three cauldrons in which elixirs are boiled: what they give leaps out of the fire.
import { blow, burst, crowd, flashing, later, ripple, sine, squash } from '../../tools/pack/armature/moves.mjs';
import { tones } from '../art/base/palette.mjs';
import { placed, rays } from '../art/base/solid.mjs';
import { icon } from '../art/icons/icons.mjs';
import { flame } from '../art/looks/motifs.mjs';
import { pot } from '../art/looks/props.mjs';
import { coin, ring, star } from './parts/lights.mjs';

/**
 * The index is the kind of cauldron, 0 to 2, and also the frame of the pot and fire slots. METALS
 * and FIRES therefore need equal lengths, matching the `frames: 3` of those slots.
 */
const METALS = [tones.bronze, tones.silver, tones.gold];
/**
 * Each pair is spread into `flame` as its two tones.
 */
const FIRES = [
  [tones.orange, tones.gold],
  [tones.sky, tones.pearl],
  [tones.violet, tones.gold],
];
/**
 * These strings are the keys handed to `icon`, so they must stay as they are written there. The
 * number of gift bones and slots follows from the length of the list.
 */
const GIFTS = ['金宝箱', '钻石', '号角', '黄金弹头', '冰冻', '能量'];
const gifts = crowd('gift', GIFTS.length, { parent: 'stage', at: [0, 20] });
const coins = crowd('coin', 20, { parent: 'stage', draw: coin });
const sparks = crowd('spark', 12, { parent: 'stage', draw: star('#FFD27A') });
/**
 * The moment the pot bursts. The shaking, the fire and the burst are timed from it, and the `show`
 * event comes LEAP later, at 2 seconds.
 */
const SHOW = 1.5;
/** So long gifts leap before they are counted. */
const LEAP = 0.5;

/**
 * `frame` stays fixed at the kind for the whole animation: it chooses the cauldron and does not
 * play drawings.
 */
const burning = (kind) => [
  { pot: { frame: kind, high: (time) => 1 + sine(0.016, 1)(time) } },
  {
    fire: {
      frame: kind,
      // The two waves take 0.5 and 0.2 seconds, and both fit the 2 second loop a whole number of
      // times, so the flame does not jump at the seam. The height stays between 0.82 and 1.18.
      high: (time) => 1 + 0.12 * Math.sin(time * Math.PI * 4) + 0.06 * Math.sin(time * Math.PI * 10),
      turn: sine(3, 1),
    },
  },
];
/**
 * The pot shakes ever wider, up to 3.4 * 1.5 = 5.1 either way, and stops dead at SHOW. The squash
 * begins 0.14 earlier, at 1.36, so that it leads into the burst.
 */
const boiled = (kind) => ({
  length: 2.6,
  events: { show: SHOW + LEAP },
  moves: [
    { pot: { frame: kind, turn: (time) => (time < SHOW ? 3.4 * time * Math.sin(time * 42) : 0) } },
    {
      fire: {
        frame: kind,
        size: [0, 1, 0.5, 1.5, SHOW - 0.2, 2, SHOW, 2.6, SHOW + 0.3, 1],
        high: (time) => 1 + 0.2 * Math.sin(time * 40),
      },
    },
    later(SHOW - 0.14, squash('pot', 0.24, 0.3, 0.14)),
    later(SHOW, [
      {
        beams: { alpha: [0, 0, 0.12, 1, 0.8, 1, 1.05, 0], size: [0, 0.2, 0.3, 1.2, 'out'], turn: (time) => time * 28 },
      },
      ripple('ring', 2, 0.6),
      flashing(['pot'], 1, 0.3),
      { stage: { y: blow(9, 0.13, 0.1) } },
      burst(gifts.names, {
        towards: -90,
        spread: 110,
        speed: 1500,
        weight: 1500,
        calm: 0.3,
        life: 1,
        flips: 0.4,
        size: 1.2,
      }),
      burst(coins.names, { towards: -90, spread: 160, speed: 2100, weight: 2000, calm: 0.28, life: 1, flips: 1.4 }),
      burst(sparks.names, { spread: 360, speed: 1700, weight: 300, calm: 0.2, life: 0.9, size: 0.9 }),
    ]),
  ],
});
const idle = (kind) => ({ length: 2, times: 0, moves: burning(kind) });

/**
 * Pot, fire, gifts, coins and sparks all descend from `stage`, so the one jolt of the stage at the
 * burst shakes the whole picture. Beams, ring and gifts start at alpha 0 and stay hidden while a
 * cauldron idles. Animation names count from 1, so kind 0 plays as `idle1` and `zha1`.
 */
const zsbk = {
  light: '#FFF1D0',
  box: [-300, -330, 300, 180],
  bones: {
    stage: {},
    beams: { parent: 'stage', at: [0, -10] },
    ring: { parent: 'stage' },
    fire: { parent: 'stage', at: [0, -8] },
    pot: { parent: 'stage', at: [0, 150] },
    ...gifts.bones,
    ...coins.bones,
    ...sparks.bones,
  },
  slots: {
    beams: { draw: (ctx) => rays(ctx, 0, 0, 380, '#FFB84A', { count: 14 }), detail: 0.4, alpha: 0 },
    fire: { draw: (ctx, frame) => placed(ctx, 0, -66, 0, 1, () => flame(ctx, ...FIRES[frame], 3.2)), frames: 3 },
    pot: { draw: (ctx, frame) => pot(ctx, METALS[frame]), frames: 3 },
    ring: { draw: ring('#FFE0A0'), detail: 0.5, alpha: 0 },
    ...Object.fromEntries(gifts.names.map((each, i) => [each, { draw: (c) => icon(c, GIFTS[i], 0, 0, 84), alpha: 0 }])),
    ...coins.slots,
    ...sparks.slots,
  },
  animations: {
    ...Object.fromEntries([0, 1, 2].map((kind) => [`idle${kind + 1}`, idle(kind)])),
    ...Object.fromEntries([0, 1, 2].map((kind) => [`zha${kind + 1}`, boiled(kind)])),
  },
};
export const armatures = { zsbk };
