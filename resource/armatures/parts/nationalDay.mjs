// The golden dragon of the national day away from its machine: over its lucky eggs, and at the feast.
import { burst, hop, inTurn, later, sine, twinkle } from '../../../tools/pack/armature/moves.mjs';
import { tones } from '../../art/base/palette.mjs';
import { disc, fillShape, placed, radial, rays } from '../../art/base/solid.mjs';
import { pagoda } from '../../art/looks/buildings.mjs';
import { lantern } from '../../art/looks/motifs.mjs';

const LOOP = 4;
const PHASES = 8;
const flies = { dragon: { frame: (time) => Math.floor((time * PHASES) % PHASES) } };
const named = (name, count) => Array.from({ length: count }, (_, i) => `${name}${i + 1}`);
const each = (names, value) => Object.fromEntries(names.map((name, i) => [name, value(name, i)]));

// The pile, from its foot to its top.
const PILE = [
  [-84, 82],
  [-28, 88],
  [28, 88],
  [84, 82],
  [-56, 42],
  [0, 46],
  [56, 42],
  [-27, 2],
  [28, 4],
];
const eggs = named('egg', PILE.length);
const coins = named('coin', 5);
const sparks = named('spark', 4);

/** Both are made of what the machine has: `slots`. */
export const hoard = (slots) => ({
  length: LOOP,
  bones: {
    stage: {},
    beams: { parent: 'stage', at: [0, -10], scale: 0.7 },
    base: { parent: 'stage', at: [0, 8] },
    ...each(coins, () => ({ parent: 'stage', at: [0, 50] })),
    ...each(eggs, (_, i) => ({ parent: 'stage', at: PILE[i], turn: i * 67 })),
    dragon: { parent: 'stage', at: [0, -112] },
    ...each(sparks, () => ({ parent: 'stage' })),
  },
  slots: {
    beams: { ...slots.beams, alpha: 1 },
    base: { ...slots.base, bone: 'base' },
    ...each(coins, () => slots.coin1),
    ...each(eggs, (_, i) => slots[`egg${1 + (i % 6)}`]),
    dragon: slots.keeper,
    ...each(sparks, () => slots.spark1),
  },
  moves: [
    { beams: { turn: (time) => (time / LOOP) * (360 / 14), size: (time) => 1 + sine(0.05, LOOP / 2)(time) } },
    flies,
    { dragon: { y: sine(10, LOOP / 2), turn: sine(3, LOOP) } },
    // One egg after the other hops with joy, and money leaps out of the pile.
    [8, 5, 3, 7].map((egg, i) => later(0.3 + i * 0.9, hop(eggs[egg], 24, 0.6))),
    later(
      1.3,
      burst(coins, {
        towards: -90,
        spread: 130,
        speed: 1400,
        weight: 1900,
        calm: 0.26,
        life: 1,
        flips: 1.4,
        size: 0.7,
      }),
    ),
    inTurn(sparks, 0.9, (spark, i) => [
      later(0.2, twinkle(spark, { size: 0.8, time: 0.5 })),
      { [spark]: { x: [-120, 90, -40, 130][i], y: [-120, -20, 100, -90][i] } },
    ]),
  ],
});

const BLOOMS = [
  [-132, -150, '#FF7060'],
  [128, -176, '#FFD24A'],
  [10, -216, '#7FE0FF'],
  [170, -70, '#FF9AD8'],
];
const blooms = named('bloom', BLOOMS.length);
const bloom = (ctx) => {
  rays(ctx, 0, 0, 90, '#FFFFFF', { count: 18 });
  fillShape(ctx, disc(0, 0, 40), radial(ctx, 0, 0, 40, '#FFFFFF', '#FFFFFF00'));
};
const house = (ctx) =>
  pagoda(
    ctx,
    [
      [150, 76],
      [104, 60],
    ],
    tones.gold,
    tones.red,
  );
const LANTERNS = ['lanternLeft', 'lanternRight'];
const hanging = (ctx) => placed(ctx, 0, 30, 0, 1.2, () => lantern(ctx));

export const feast = (slots) => ({
  length: LOOP,
  bones: {
    stage: {},
    ...each(blooms, (_, i) => ({ parent: 'stage', at: BLOOMS[i].slice(0, 2) })),
    house: { parent: 'stage', at: [0, 204] },
    ...each(LANTERNS, (_, i) => ({ parent: 'house', at: [(i - 0.5) * 276, -128], loose: 0.1 })),
    dragon: { parent: 'stage', at: [0, -96], scale: 0.86 },
  },
  slots: {
    ...each(blooms, (_, i) => ({ draw: bloom, tint: BLOOMS[i][2], alpha: 0, detail: 0.5 })),
    house: { draw: house, detail: 0.7 },
    ...each(LANTERNS, () => ({ draw: hanging, detail: 0.8 })),
    dragon: slots.keeper,
  },
  moves: [
    flies,
    { dragon: { x: sine(22, LOOP), y: sine(10, LOOP / 2), turn: sine(4, LOOP, 0.2) } },
    LANTERNS.map((name, i) => ({ [name]: { turn: sine(9, LOOP / 2, i * 0.2) } })),
    blooms.map((name, i) =>
      later(i * 0.95 + 0.05, {
        [name]: {
          alpha: [0, 0, 0.05, 1, 0.5, 1, 1, 0],
          size: [0, 0.1, 0.35, 1.1, 'out', 1, 1.3],
          y: [0, 0, 0.4, 0, 1, 16],
        },
      }),
    ),
  ],
});
