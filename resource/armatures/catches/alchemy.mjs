// The alchemist's furnace: five things circle it, pills fall in, it boils, and a dragon of steam rises from it.
import {
  blow,
  burst,
  chain,
  crowd,
  flashing,
  inTurn,
  later,
  ripple,
  sine,
  squash,
  twinkle,
  wave,
} from '../../../tools/pack/armature/moves.mjs';
import { drawn } from '../../art/base/figure.mjs';
import { glow } from '../../art/base/light.mjs';
import { TAU } from '../../art/base/numbers.mjs';
import { profile } from '../../art/base/points.mjs';
import { rays } from '../../art/base/solid.mjs';
import { bed, belly, foot, lid, lip, mouth, orbit, puff } from '../../art/catches/furnace.mjs';
import { lock } from '../../art/creatures/details.mjs';
import { dragonHead, serpent } from '../../art/creatures/dragon.mjs';
import { PROPS } from '../../art/items/props.mjs';
import { ring, star } from '../parts/lights.mjs';

/** Once round: everything that idles is home again after it. */
const LOOP = 12;
/**
 * The order is the place on the circle: each name stands a fifth of a turn after the one before.
 * The slots numbered 1 to 5 in `ljl` hang on these bones in the same order.
 */
const THINGS = ['thing1', 'thing2', 'thing3', 'thing4', 'thing5'];
const PILLS = ['pill1', 'pill2', 'pill3'];
const FLAMES = ['flame1', 'flame2', 'flame3', 'flame4', 'flame5'];
/**
 * These become children of `furnace`, so the feet stretch and shake with it. The keys must match
 * the slot names in `ljl`, where the far pair comes before the flames, the near pair after them
 * and the middle one after the belly.
 */
const FEET = {
  farLeft: { at: [-62, -96], turn: 6, scale: 0.86 },
  farRight: { at: [62, -96], turn: -6, scale: 0.86 },
  left: { at: [-88, -86], turn: 9, scale: 0.98 },
  right: { at: [88, -86], turn: -9, scale: 0.98 },
  middle: { at: [0, -37], scale: [1.05, 0.5] },
};
/**
 * Spread this before a slot's own settings, since the later key wins: `shine` ends up with a
 * detail of 0.3 and `heat` with 0.25, while `ring` keeps 0.4. The alpha of 0 keeps these lights
 * dark until a move raises it.
 */
const light = { alpha: 0, additive: true, detail: 0.4 };

/**
 * One palette for both neck and head, which are drawn apart and must look like one animal.
 */
const STEAM = {
  ink: '#2F9488',
  back: '#7FDCC6',
  body: '#B4F4E2',
  light: '#E6FFF8',
  belly: '#FFFFFF',
  seam: '#6CCDBA',
  crest: ['#7FE0CC', '#CFFFF2', '#FFFFFF'],
  mane: ['#5FD0BA', '#B8F8E8', '#FFFFFF'],
  brow: ['#FFFFFF', '#DFFFF6', '#8FE8D4'],
  horn: ['#FFFFFF', '#E8FFF4', '#A8F0D8'],
  iris: '#FFB01E',
  shade: '#9ADCD0',
  fringe: ['#5FD0BA', '#8FE8D4', '#CFFFF2', '#FFFFFF'],
  whisker: ['#FFFFFF', '#A8F0DC'],
  whiskerInk: '#4FB4A4',
  claw: ['#DFFFF6', '#FFFFFF'],
  blush: '#5FD0BA',
};
const SIZE = 1.9;
/**
 * The length before scaling. Times SIZE it is 239.4, which the six bones of `rise` share as 39.9
 * each; `snout` sits one such step along the last bone, just where the neck ends.
 */
const LONG = 126;
/**
 * Drawn dead straight, with 91 points 1.4 apart, because the bones of `rise` do the bending once
 * the slot is laid along them.
 */
const neck = drawn(
  serpent(
    Array.from({ length: 91 }, (_, i) => [(i / 90) * LONG, 0]),
    profile([
      [0, 1],
      [0.3, 6],
      [0.7, 9],
      [1, 7.4],
    ]),
    STEAM,
    { lengths: 4 },
  ),
  SIZE,
);
/**
 * y grows downwards, so -90 stands the chain upright. The step has to stay a sixth of the drawn
 * neck, or picture and bones drift apart.
 */
const rise = chain('rise', 6, { parent: 'dragon', turn: -90, step: [(LONG * SIZE) / 6, 0] });

const tongue = drawn(
  [
    lock([0, 8], -Math.PI / 2, 62, 19, ['#FF4A1E', '#FF9A2E', '#FFE27A'], '#A8280E', { bend: 0.4, curl: -0.8 }),
    lock([0, 6], -Math.PI / 2, 36, 10, ['#FFC23C', '#FFF6C8', '#FFFFFF'], '#FFC23C', { bend: 0.4, curl: -0.8 }),
  ],
  1,
);
/**
 * The glow is painted first, so that it lies behind the pill.
 */
const pill = (ctx) => {
  glow(ctx, 0, 0, 52, '#FFC23C', 0.7, 'source-over');
  PROPS[60060](ctx);
};
const all = (names, make) => Object.fromEntries(names.map((name, i) => [name, make(name, i)]));

/**
 * The first four belong to the idle steam, the other ten to `boiling`, `released` and the bang
 * that ends `xi`. Those play over `idle`, so a shared puff would have two moves pulling at one
 * bone.
 */
const puffs = crowd('puff', 14, { parent: 'stage', draw: puff, detail: 0.7 });
const sparks = crowd('spark', 12, { parent: 'stage', draw: star('#8CFFD0'), detail: 0.5 });
const spits = crowd('spit', 8, { parent: 'stage', draw: star('#FFC25A'), detail: 0.5 });

const alive = [
  { orbit: { turn: (time) => (time / LOOP) * 360, alpha: (time) => 0.85 + sine(0.15, 3)(time) } },
  THINGS.map((each, i) => {
    // The quarter taken off starts the first thing at the top: at time 0 its angle is -TAU / 4,
    // which gives x 0 and y -214; three seconds later it is at the far right. The things hang on
    // `stage` and not on `orbit`, so they keep pace with the turning ring yet stay upright.
    const angle = (time) => (time / LOOP + i / 5 - 0.25) * TAU;
    return {
      [each]: {
        x: (time) => Math.cos(angle(time)) * 214,
        y: (time) => Math.sin(angle(time)) * 214,
        turn: sine(7, 3, i * 0.2),
        size: (time) => 1 + sine(0.05, 1.5, i * 0.2)(time),
      },
    };
  }),
  { furnace: { high: (time) => 1 + sine(0.01, 3)(time), wide: (time) => 1 - sine(0.007, 3)(time) } },
  FLAMES.map((each, i) => ({
    [each]: {
      // Two waves, one twice as fast as the other, with a different shift for each flame, so that
      // the five don't flicker in step. Both periods fit LOOP a whole number of times.
      high: (time) => 0.84 + sine(0.14, 0.75, i * 0.37)(time) + sine(0.07, 0.375, i * 0.61)(time),
      turn: sine(7, 1.5, i * 0.29),
    },
  })),
  { warmth: { alpha: (time) => 0.7 + sine(0.16, 1.5)(time) } },
  inTurn(puffs.names.slice(0, 4), 3, (each, i) =>
    later(0.6, {
      [each]: {
        alpha: [0, 0, 0.3, 0.7, 1.3, 0.5, 2, 0],
        x: (time) => (i % 2 ? 1 : -1) * (36 + 12 * Math.sin(time * 3)),
        // `later` makes the time negative before a puff's turn comes; the clamp keeps it waiting
        // at -60 instead of below that. Each puff is gone 2.6 seconds into its 3, and four turns
        // of 3 fill LOOP exactly.
        y: (time) => -60 - 70 * Math.max(0, time),
        size: [0, 0.2, 2, 0.62],
      },
    }),
  ),
];

/**
 * When the lid is down again. The last pill vanishes at 1.0, so anything that lengthens the
 * swallowing has to move this too.
 */
const SHUT = 1.1;
/**
 * When each pill is at the top of its arc. It appears 0.2 earlier and is swallowed 0.2 later, so
 * the first value can't go below 0.2 without cutting off the start of the flight.
 */
const SWALLOWS = [0.2, 0.5, 0.8];
/** Off, and to the side; `back` is when it claps down again. */
const openLid = (at, back) => ({
  lid: {
    x: [at, 0, at + 0.16, 74, 'out', back - 0.2, 74, back - 0.06, 8],
    y: [at, 0, at + 0.16, -66, 'out', back - 0.2, -56, back - 0.08, -74, back, 0, 'in'],
    turn: [at, 0, at + 0.16, 26, 'out', back - 0.2, 22, back, 0],
  },
});
const swallowing = PILLS.map((each, i) => {
  // The second value is the height at which the pill starts. The second pill, for one, appears at
  // 0.3 at (-270, 170), peaks at 0.5 at (-110, -186) and drops to (-8, -50) at 0.7, when the belly
  // gulps and the sparks fly.
  const [at, y] = [SWALLOWS[i], [60, 170, -20][i]];
  return [
    {
      [each]: {
        alpha: [at - 0.2, 0, at - 0.16, 1, at + 0.19, 1, at + 0.2, 0],
        x: [at - 0.2, -270, at, -110, at + 0.2, -8],
        y: [at - 0.2, y, at, -186, 'out', at + 0.2, -50, 'in'],
        turn: [at - 0.2, 0, at + 0.2, 540],
        size: [at - 0.2, 0.3, at, 1.25, at + 0.2, 0.6],
      },
    },
    later(at + 0.2, [
      squash('belly', 0.05, 0.2, 0.07),
      { heat: { alpha: [0, 0, 0.05, 0.9, 0.25, 0] } },
      burst(spits.names.slice(i * 2, i * 2 + 3), {
        from: [0, -66],
        towards: -90,
        spread: 110,
        speed: 900,
        weight: 1500,
        calm: 0.2,
        life: 0.4,
        size: 0.4,
        seed: i * 3,
      }),
    ]),
  ];
});

/**
 * The length of one round of `start`, which repeats. Every wave below makes a whole number of
 * turns in it; a fraction would show as a jerk at the seam.
 */
const BOIL = 1.2;
const boiling = [
  {
    furnace: {
      x: (time) => 2.4 * Math.sin((time / BOIL) * TAU * 14),
      turn: (time) => 0.9 * Math.sin((time / BOIL) * TAU * 9),
      // Height and width swing in opposite directions, so the furnace seems to keep its volume.
      high: (time) => 1 + 0.035 * Math.sin((time / BOIL) * TAU * 2),
      wide: (time) => 1 - 0.03 * Math.sin((time / BOIL) * TAU * 2),
    },
    lid: {
      // The absolute value makes six hops out of three waves and never lets the lid sink below its
      // rim. The power makes it linger near the rim between hops.
      y: (time) => -12 * Math.abs(Math.sin((time / BOIL) * TAU * 3)) ** 1.6,
      // The same wave with its sign kept, so the lid tips to one side on one hop and to the other
      // on the next.
      turn: (time) => 5 * Math.sin((time / BOIL) * TAU * 3),
    },
    heat: { alpha: (time) => 0.5 + 0.3 * Math.sin((time / BOIL) * TAU * 3) },
    warmth: { size: 1.3 },
  },
  FLAMES.map((each, i) => ({ [each]: { size: (time) => 1.5 + 0.12 * Math.sin((time / BOIL) * TAU * 4 + i * 2) } })),
  // Steam that hisses out on both sides, over and over.
  puffs.names.slice(4).map((each, i) => {
    const side = i % 2 ? 1 : -1;
    // How far the puff is through its own round, from 0 to 1. Steps of 0.2 give ten puffs five
    // phases, and puffs five apart are on opposite sides, so both sides hiss together.
    const part = (time) => (time / BOIL + i * 0.2) % 1;
    return {
      [each]: {
        // Full after an eighth of the round and faded out by its end; being invisible at both ends
        // hides the jump back to the mouth.
        alpha: (time) => Math.min(1, part(time) * 8) * (1 - part(time)),
        // The root shoots it outwards at first and then slows it, while the height below starts
        // slowly: it hisses sideways before it rises.
        x: (time) => side * (96 + 110 * Math.sqrt(part(time))),
        y: (time) => -74 - 100 * part(time) ** 1.4,
        size: (time) => 0.2 + 0.66 * part(time),
      },
    };
  }),
  spits.names.map((each, i) => {
    const part = (time) => ((time / BOIL) * 2 + i * 0.382) % 1;
    return {
      [each]: {
        alpha: (time) => Math.sin(part(time) * Math.PI),
        // Multiples of 0.618 scatter the sparks over the width without chance: the second starts
        // from about 22, the third from about -50.
        x: (time) => ((i * 0.618) % 1) * 190 - 95 + 14 * Math.sin(part(time) * 7),
        y: (time) => 150 - 150 * part(time),
        size: 0.28,
        turn: (time) => part(time) * 180,
      },
    };
  }),
];

/**
 * The moment the lid flies off. Until then the furnace crouches; the dragon, the ring, the steam
 * and the sparks all start from here.
 */
const POP = 0.3;
/**
 * The heat starts at 0.5, where `boiling` leaves it at the end of a round, so the two join
 * smoothly. The lid is up by 0.6, hangs there until 0.94 and lands at 1.16, when the furnace gives
 * under it; its full turn brings it home upright.
 */
const released = [
  {
    furnace: {
      high: [0, 1, 0.2, 0.86, POP + 0.04, 1.14, POP + 0.18, 0.95, POP + 0.32, 1],
      wide: [0, 1, 0.2, 1.07, POP + 0.04, 0.94, POP + 0.2, 1.03, POP + 0.34, 1],
    },
    lid: {
      x: [POP, 0, POP + 0.3, 66, 'out', 1.16, 0],
      y: [0.2, 0, POP, -8, POP + 0.3, -380, 'out', 0.94, -380, 1.16, 0, 'in'],
      turn: [POP, 0, POP + 0.4, 300, 'out', 1.14, 360],
    },
    heat: { alpha: [0, 0.5, POP, 1, 0.9, 1, 1.2, 0], size: [POP, 1, POP + 0.14, 1.6, 1.2, 1] },
    shine: {
      alpha: [POP - 0.02, 0, POP + 0.06, 1, 1, 0.9, 1.25, 0],
      size: [POP, 0.2, POP + 0.26, 1.15, 'out', 1.2, 1],
      turn: (time) => time * 40,
    },
  },
  // The dragon winds out of the mouth and up.
  {
    dragon: { y: [POP, 250, 0.7, 8, 'out', 1.04, 0, 1.25, -150, 'in'] },
    rise: { alpha: [POP, 0, POP + 0.05, 1, 1.04, 1, 1.2, 0] },
    snout: {
      alpha: [POP, 0, POP + 0.05, 1, 1.04, 1, 1.2, 0],
      turn: [POP, 30, 0.7, -12, 1, 4],
      size: [POP, 0.4, 0.7, 1.1, 'out', 1.2, 1.24],
    },
  },
  wave(rise.names, { reach: 54, every: 1, along: 0.85, grow: 0.7 }),
  later(POP, [
    ripple('ring', 1.6, 0.5),
    { stage: { y: blow(9, 0.12, 0.09) } },
    flashing(['belly'], 0.5, 0.16),
    burst(puffs.names.slice(4), {
      from: [0, -70],
      towards: -90,
      spread: 190,
      speed: 1000,
      weight: -160,
      calm: 0.24,
      life: 0.85,
      size: 0.9,
    }),
    burst(sparks.names, {
      from: [0, -70],
      towards: -90,
      spread: 170,
      speed: 1500,
      weight: 1000,
      calm: 0.22,
      life: 0.9,
      size: 0.5,
    }),
  ]),
  later(1.16, [squash('furnace', 0.06, 0.14, 0.05), twinkle('glint', { size: 1.2, time: 0.14 })]),
];

/**
 * The order of the slots matters: pills, neck and snout come after the mouth but before belly and
 * lip, which makes them go into the furnace and come out of it instead of passing in front.
 */
const ljl = {
  light: '#EFFFF4',
  box: [-260, -280, 260, 280],
  bones: {
    stage: {},
    orbit: { parent: 'stage' },
    shine: { parent: 'stage', at: [0, -70] },
    ring: { parent: 'stage', at: [0, -60] },
    bed: { parent: 'stage', at: [0, 174] },
    warmth: { parent: 'stage', at: [0, 150] },
    ...all(FLAMES, (_, i) => ({ parent: 'bed', at: [(i - 2) * 25, i % 2 ? -4 : 2], scale: i % 2 ? 0.84 : 1.05 })),
    furnace: { parent: 'stage', at: [0, 176] },
    ...all(Object.keys(FEET), (name) => ({ parent: 'furnace', ...FEET[name] })),
    belly: { parent: 'furnace', at: [0, -150] },
    heat: { parent: 'belly', at: [0, -62] },
    dragon: { parent: 'belly', at: [0, -70] },
    ...rise.bones,
    snout: { parent: 'rise6', at: [(LONG * SIZE) / 6, 0] },
    ...all(PILLS, () => ({ parent: 'belly' })),
    lid: { parent: 'belly', at: [0, -60] },
    glint: { parent: 'lid', at: [-60, -50] },
    ...all(THINGS, () => ({ parent: 'stage' })),
    ...puffs.bones,
    ...sparks.bones,
    ...spits.bones,
  },
  slots: {
    orbit: { draw: orbit, detail: 0.6, alpha: 1 },
    shine: { draw: (ctx) => rays(ctx, 0, 0, 300, '#8CFFD0', { count: 14 }), ...light, detail: 0.3 },
    bed: { draw: bed },
    warmth: { draw: (ctx) => glow(ctx, 0, 0, 130, '#FF9A2E', 0.9, 'source-over'), detail: 0.25, additive: true },
    farLeft: { draw: foot(false) },
    farRight: { draw: foot(false) },
    ...all(FLAMES, () => ({ draw: tongue })),
    left: { draw: foot(true) },
    right: { draw: foot(true) },
    ...puffs.slots,
    mouth: { bone: 'belly', draw: mouth },
    ...all(PILLS, () => ({ draw: pill, alpha: 0 })),
    rise: { along: rise.names, draw: neck, alpha: 0, detail: 0.8 },
    snout: { draw: drawn(dragonHead(STEAM, 0), SIZE * 0.8), alpha: 0 },
    belly: { draw: belly },
    middle: { draw: foot(true) },
    lip: { bone: 'belly', draw: lip },
    heat: { draw: (ctx) => glow(ctx, 0, 0, 130, '#B8FFE0', 0.95, 'source-over'), ...light, detail: 0.25 },
    lid: { draw: lid },
    ring: { draw: ring('#B8FFE0'), ...light },
    glint: { draw: star('#FFFFFF'), alpha: 0 },
    ...spits.slots,
    ...sparks.slots,
    // Names that are numbers come first, wherever they are written.
    ...Object.fromEntries(THINGS.map((bone, i) => [i + 1, { bone, depth: 1, box: [-42, -42, 42, 42] }])),
  },
  animations: {
    idle: { length: LOOP, times: 0, moves: alive },
    xi: {
      length: 1.4,
      over: 'idle',
      moves: [
        openLid(0, SHUT),
        swallowing,
        { heat: { alpha: [0.1, 0, 0.2, 0.5, SHUT - 0.05, 0.5, SHUT, 0] } },
        later(SHUT, [
          squash('furnace', 0.09, 0.2, 0.09),
          { stage: { y: blow(5, 0.12, 0.07) } },
          burst(puffs.names.slice(4, 10), {
            from: [0, -56],
            towards: -90,
            spread: 220,
            speed: 700,
            weight: -100,
            calm: 0.16,
            life: 0.3,
            size: 0.5,
          }),
        ]),
      ],
    },
    start: { length: BOIL, times: 0, over: 'idle', moves: boiling },
    kai: { length: 1.3, over: 'idle', moves: released },
  },
};

export const armatures = { ljl };
