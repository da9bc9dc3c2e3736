// The star sword climbs: it leaps from step to step, and beyond the last one the sky opens.
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  popOut,
  ripple,
  sine,
  twinkle,
} from '../../../tools/pack/armature/moves.mjs';
import { rays } from '../../art/base/solid.mjs';
import {
  bladeOf,
  circle,
  crumb,
  fallingSword,
  lightning,
  lit,
  rift,
  slash,
  spark,
  stone,
  swarm,
  swordEye,
  tally,
  tipOf,
  wound,
} from '../../art/games/ladder.mjs';
import { ring } from '../parts/lights.mjs';
import { armatures as wonders } from '../wonders.mjs';

/**
 * The sword's drawing is taken from another armature when the module loads, so its `thing` slot
 * has to exist and have a `draw`.
 */
const { draw: relic } = wonders.zqfish_dabaojian.slots.thing;
const blade = bladeOf(relic);
/**
 * The tip is drawn apart from the blade so that it can vanish while the sword is stuck in a step;
 * leap and rc show it only in flight.
 */
const tip = tipOf(relic);

// ── The steps ────────────────────────────────────────────────────────────────

const STEPS = [1, 2, 3, 4, 5, 6];
/**
 * The offset from one step to the next. UP is negative because y grows downwards.
 */
const [ACROSS, UP] = [102, -68];
/**
 * 3.5 is the middle of six steps, so the stair is centred: step 1 lies at [-255, 274], step 6 at
 * [255, -66].
 */
const placeOf = (step) => [(step - 3.5) * ACROSS, 104 + (step - 3.5) * UP];
/** The blade stands in the middle of a step's upper side. */
const STANDS = [6, -34];
const SIZE = 0.82;
/**
 * Lean and size sit on the `held` bone below `sword`, so the clips can turn and scale the sword
 * from an upright start.
 */
const LEAN = 9;

/**
 * Names count from 1 and the lists from 0, which is why the code below reads stones[step - 1].
 */
const stones = STEPS.map((step) => `stone${step}`);
const lights = STEPS.map((step) => `light${step}`);
/**
 * Sparks and crumbs hang on the sword, so a burst from [0, 0] leaves the step it has just hit,
 * wherever that is.
 */
const sparks = crowd('spark', 16, { parent: 'sword', draw: spark, detail: 0.8 });
const crumbs = crowd('crumb', 9, { parent: 'sword', draw: crumb });

/** What has been reached: the sword in its step, and light in all below. Everything floats. */
const reached = (step) => [
  {
    sword: { x: (step - 1) * ACROSS, y: (step - 1) * UP },
    halo: { size: (time) => 1 + sine(0.1, 2)(time), turn: (time) => time * 15 },
    wound: { alpha: (time) => 0.85 + sine(0.15, 1)(time) },
    eye: { frame: [0, 0, 1.2, 2, 'hold', 1.3, 0, 'hold'] },
  },
  lights.slice(0, step).map((light) => ({ [light]: { alpha: 1 } })),
  inTurn(stones, 0.33, (name) => ({ [name]: { y: sine(3, 2) } })),
  later(0.5, twinkle('glimmer', { time: 0.5 })),
];

/** The step gives way under the blow, flashes, and throws stars and crumbs. */
const struck = (step, force = 1) => [
  {
    [stones[step - 1]]: { y: [0, 0, 0.05, 16 * force, 0.16, -7 * force, 0.3, 2, 0.42, 0] },
    [lights[step - 1]]: { alpha: [-0.01, -1, 0, 0] },
    sword: { turn: blow(8 * force, 0.2, 0.13), y: [0, 0, 0.05, 16 * force, 0.16, -7 * force, 0.3, 2, 0.42, 0] },
    stage: { y: blow(8 * force, 0.12, 0.08) },
    wound: { alpha: [-0.01, 0, 0, 1], size: [0, 2.2 * force, 0.34, 1, 'out'] },
  },
  flashing([lights[step - 1]], 0.6, 0.24),
  flashing(['blade'], 0.9, 0.2),
  ripple('ring', 0.9 + 0.3 * force, 0.45),
  burst(sparks.names, {
    from: [0, 0],
    towards: -90,
    spread: 200,
    speed: 1300 * force,
    weight: 1500,
    calm: 0.2,
    life: 0.5,
  }),
  burst(crumbs.names, {
    from: [0, 0],
    towards: -90,
    spread: 150,
    speed: 1100,
    weight: 2600,
    calm: 0.24,
    life: 0.48,
    size: 0.8,
  }),
];

/** It presses itself into the stone, tears free, turns over once at its `peak` and comes down on the next step, `at` a moment. */
const leap = (step, at, [x, y], { grow = 1, force = 1 } = {}) => {
  // Shares of the flight time: for a blow at 0.4 the sword is free at 0.12 and at its peak at
  // 0.288.
  const [free, peak] = [at * 0.3, at * 0.72];
  // The clip lies over the idle of the new step, which already places the sword there. The sword
  // therefore starts one step back, at -ACROSS and -UP, and ends at 0. Before it tears free it
  // sinks 12 deeper. The turn ends at 360, the same pose as 0, so nothing snaps when the clip is
  // over. `at` must also be the clip's `hit` time, because the step is struck at that moment.
  return [
    {
      sword: {
        x: [0, -ACROSS, free, -ACROSS, peak, x, 'out', at, 0, 'in'],
        y: [0, -UP, free * 0.8, 12 - UP, free, -UP, peak, y, 'out', at, 0, 'in'],
        turn: [0, 0, free * 0.8, -9, free, 0, peak, 342, at, 360],
        size: [free, 1, peak, grow, at, 1],
        high: [0, 1, free * 0.8, 0.9, free * 1.4, 1.1, peak, 1, at - 0.02, 1.14, at + 0.05, 0.92, at + 0.16, 1],
      },
      tip: { alpha: [free - 0.01, 0, free, 1, at - 0.01, 1, at, 0] },
      slash: {
        alpha: [peak, 0, peak + 0.05, 1, at + 0.04, 0.9, at + 0.16, 0],
        high: [peak, 0.3, at, 1, at + 0.16, 0.4],
      },
      eye: { frame: [0, 1, 'hold', at + 0.3, 1, 'hold'] },
    },
    later(at, struck(step, force)),
  ];
};

/**
 * For steps 2 to 5; the first is reached by rc and the last by strikeTop. The peak counts from the
 * new place: 170 above it for step 2, only 98 for step 5, so the hops get lower as the stair nears
 * the top of the box.
 */
const strike = (step) => ({
  length: 0.9,
  over: `idle${step}`,
  events: { hit: 0.4 },
  moves: [leap(step, 0.4, [-10, step * 24 - 218])],
});

/**
 * Landing time of the last leap; the event, the second lightning and the beams are tied to it.
 */
const TOP = 0.6;
/**
 * The peak of [-300, 140] is counted from step 6, where the sword stands at [261, -100], so it
 * hangs near the middle of the view at [-39, 40]. The first lightning falls around that peak at
 * 0.43, the second at TOP. In the answer of the lower steps the lights run backwards from light5
 * to light1, and stones[4 - i] picks the stone that belongs to each.
 */
const strikeTop = {
  length: 1.4,
  over: 'idle6',
  events: { hit: TOP },
  moves: [
    // It leaps towards the player and hangs there: the sky answers, and once more where it strikes.
    leap(6, TOP, [-300, 140], { grow: 1.3, force: 1.6 }),
    {
      bolt: {
        alpha: [0.36, 0, 0.38, 1, 0.5, 1, 0.52, 0, TOP - 0.01, 0, TOP, 1, TOP + 0.2, 1, TOP + 0.3, 0],
        // A new picture every fifteenth of a time unit, going round 0, 1, 2; the 3 must match the
        // `frames` of the bolt slot.
        frame: (time) => Math.floor(time * 15) % 3,
      },
      beams: {
        alpha: [TOP, 0, TOP + 0.1, 1, 1.1, 0.9, 1.4, 0],
        size: [TOP, 0.2, TOP + 0.3, 1, 'out'],
        turn: (time) => time * 24,
      },
    },
    later(0.36, flashing(['blade'], 1, 0.2)),
    // All steps below answer, from the top down.
    inTurn(lights.slice(0, 5).toReversed(), 0.07, (light, i) =>
      later(TOP + 0.06, [flashing([light], 0.4, 0.3), { [stones[4 - i]]: { y: [0, 0, 0.08, -15, 0.2, 4, 0.3, 0] } }]),
    ),
  ],
};

/** The light leaves it; it sighs and closes its eye. */
const rests = (step) => ({
  length: 1,
  over: `idle${step}`,
  moves: [
    {
      sword: { turn: [0, 0, 0.2, -4, 0.55, 9, 0.8, 6], high: [0, 1, 0.2, 1.05, 0.55, 0.95, 0.8, 0.97] },
      halo: { alpha: [0.1, 1, 0.6, 0] },
      wound: { alpha: [0.1, 1, 0.7, 0.1] },
      dim: { alpha: [0.15, 0, 0.75, 0.5], flash: 1 },
      eye: { frame: [0, 0, 0.45, 2, 'hold', 1, 2] },
    },
  ],
});

/**
 * Makes one clip per step, with the step's number at the end of its name: idle1 to idle6, for
 * example. The `over` fields in the strikes and rests rely on these names.
 */
const named = (steps, name, make) => Object.fromEntries(steps.map((step) => [`${name}${step}`, make(step)]));

/**
 * `place` is fixed on step 1 at [-249, 240], and the idle clips carry the sword from there by
 * whole steps: five of them give [261, -100], which is placeOf(6) plus STANDS. The steps are
 * listed from the top down, so a lower one comes after the one above it. The step slots have no
 * drawing, just a box of 150 by 44 on the stone's bone, and so move with the stone. `dim` is the
 * same blade in a dark tint, hidden until a rest clip fades it in.
 */
const luckydb_bjui = {
  light: '#F4FCFF',
  box: [-350, -310, 350, 310],
  bones: {
    stage: {},
    ...Object.fromEntries(stones.map((name, i) => [name, { parent: 'stage', at: placeOf(i + 1) }])),
    place: { parent: 'stage', at: placeOf(1).map((value, axis) => value + STANDS[axis]) },
    sword: { parent: 'place' },
    halo: { parent: 'sword', at: [-18, -110] },
    beams: { parent: 'sword', at: [-18, -90] },
    held: { parent: 'sword', turn: LEAN, scale: SIZE },
    blade: { parent: 'held', at: [0, -146] },
    eye: { parent: 'blade', at: [0, -20] },
    glimmer: { parent: 'blade', at: [-10, 70] },
    slash: { parent: 'held', at: [0, -30] },
    bolt: { parent: 'blade', at: [0, -130] },
    wound: { parent: 'sword' },
    ring: { parent: 'sword' },
    ...sparks.bones,
    ...crumbs.bones,
  },
  slots: {
    beams: { draw: (ctx) => rays(ctx, 0, 0, 330, '#8CCBFF', { count: 14 }), detail: 0.35, alpha: 0, additive: true },
    ...Object.fromEntries(
      STEPS.toReversed().flatMap((step) => [
        [stones[step - 1], { draw: stone }],
        [lights[step - 1], { bone: stones[step - 1], draw: lit, alpha: 0 }],
        [`step${step}`, { bone: stones[step - 1], box: [-75, -22, 75, 22] }],
      ]),
    ),
    halo: { draw: (ctx) => rays(ctx, 0, 0, 150, '#7FDCFF', { count: 9 }), detail: 0.4, additive: true },
    slash: { draw: slash, detail: 0.6, alpha: 0 },
    tip: { bone: 'blade', draw: tip, alpha: 0 },
    blade: { draw: blade },
    eye: { draw: swordEye, frames: 3 },
    dim: { bone: 'blade', draw: blade, light: '#0E1C5C', alpha: 0 },
    wound: { draw: wound, detail: 0.8 },
    ring: { draw: ring('#8CE0FF', 0.4), detail: 0.4, alpha: 0, additive: true },
    bolt: { draw: lightning, frames: 3, detail: 0.6, alpha: 0 },
    ...crumbs.slots,
    ...sparks.slots,
    glimmer: { draw: spark, alpha: 0 },
  },
  animations: {
    ...named(STEPS, 'idle', (step) => ({ length: 2, times: 0, moves: reached(step) })),
    // The steps rise one after the other, and the sword falls from the sky into the first.
    rc: {
      length: 1.2,
      over: 'idle1',
      events: { hit: 0.8 },
      moves: [
        inTurn(stones, 0.07, (name) => ({
          [name]: {
            y: [0, 420, 0.3, -16, 'out', 0.42, 5, 0.52, 0],
            size: [0, 0.5, 0.3, 1.05, 0.44, 1],
          },
        })),
        {
          sword: { y: [0.5, -760, 0.8, 0, 'in'], turn: [0.5, -24, 0.8, 0], high: [0.78, 1.14, 0.85, 0.9, 0.98, 1] },
          tip: { alpha: [0, 1, 0.79, 1, 0.8, 0] },
          slash: { alpha: [0.5, 0, 0.56, 1, 0.82, 0.9, 0.94, 0], high: [0.5, 1.2, 0.8, 1, 0.94, 0.4] },
          eye: { frame: [0, 1, 'hold', 1.1, 1, 'hold'] },
        },
        later(0.8, struck(1, 1.2)),
      ],
    },
    ...named([2, 3, 4, 5], 'strike', strike),
    strike_top: strikeTop,
    ...named(STEPS, 'murvartqxj_wbc', rests),
  },
};

// ── Beyond the last step ─────────────────────────────────────────────────────

const END = 5.5;
/**
 * The great sword lands here, the `count` event fires and the tally pops up; rift, slash, circle
 * and shake are timed around it.
 */
const COUNT = 0.8;
/**
 * Eighteen swords, of which the slots below put the first eight behind the great sword and the
 * other ten in front.
 */
const rain = crowd('rain', 18, { parent: 'stage', draw: fallingSword });
const swarms = crowd('swarm', 12, { parent: 'stage', draw: swarm, detail: 0.8 });
/**
 * These hang on the great sword, so they take over its scale of 1.45 and its movement.
 */
const stars = crowd('star', 18, { parent: 'great', draw: spark });

/** They come down aslant, each in a lane of its own, again and again. */
const falling = ({ names }, pace, sizes) =>
  names.map((name, i) => {
    // From sizes[0] up to sizes[0] + sizes[1]: the rain varies between 0.8 and 1.5, the swarms
    // between 0.8 and 1.2.
    const size = sizes[0] + sizes[1] * ((i * 0.755) % 1);
    // Share of the fall, from 0 to 1 in `pace`. The remainder is negative in JavaScript while time
    // is below 1, hence the added 1 and the second remainder: at 0.9 with a pace of 0.5 the first
    // sword has -0.2, which becomes 0.8.
    const part = (time) => ((((time - 1) / pace + i * 0.5698) % 1) + 1) % 1;
    // Lanes start between -660 and 900, further to the right than the view, because the fall
    // drifts 230 to the left.
    const lane = ((i * 0.618 + 0.2) % 1) * 1560 - 660;
    return {
      [name]: {
        // 230 sideways on a fall of 1200 is a slope of about 11 degrees, the same as the fixed
        // turn below; change the two together or the swords will slip sideways.
        x: (time) => lane - 230 * part(time),
        // From 600 above the middle to 600 below, while the box ends at 360, so the jump back to
        // the top happens out of view.
        y: (time) => -600 + 1200 * part(time),
        turn: 11,
        size,
        // They join one by one, the first after 0.9 and the eighteenth after 1.41, and all
        // disappear at 4.6, before the great sword flies off.
        alpha: (time) => (time > 0.9 + i * 0.03 && time < END - 0.9 ? 1 : 0),
      },
    };
  });

/**
 * The circle hangs on a floor bone flattened to 0.34: it spins in its own plane first and is
 * squashed afterwards, so it looks like a disc lying on the ground. The tip is visible from the
 * start here, since this sword is not stuck in a stone. zqby_jx_num0 has a box and no drawing; it
 * sits on the tally's bone and takes over that bone's growth and kicks. The rain is split by the
 * order of its slots, which follows the order of its names.
 */
const luckydb_bjjx = {
  light: '#F4FCFF',
  box: [-640, -360, 640, 360],
  bones: {
    stage: {},
    rift: { parent: 'stage' },
    beams: { parent: 'stage', at: [0, -20], scale: 1.5 },
    floor: { parent: 'stage', at: [0, 160], scale: [1, 0.34] },
    circle: { parent: 'floor' },
    great: { parent: 'stage', at: [0, -64], scale: 1.45 },
    eye: { parent: 'great', at: [0, -20] },
    slash: { parent: 'great', at: [0, 120] },
    ring: { parent: 'stage', at: [0, 160] },
    tally: { parent: 'stage', at: [0, 206] },
    ...swarms.bones,
    ...rain.bones,
    ...stars.bones,
  },
  slots: {
    rift: { draw: rift, detail: 0.6, alpha: 0 },
    beams: { draw: (ctx) => rays(ctx, 0, 0, 420, '#8CCBFF', { count: 16 }), detail: 0.35, alpha: 0, additive: true },
    ...swarms.slots,
    ...Object.fromEntries(Object.entries(rain.slots).slice(0, 8)),
    circle: { draw: circle, detail: 0.7, alpha: 0 },
    slash: { draw: slash, detail: 0.6, alpha: 0 },
    tip: { bone: 'great', draw: tip },
    blade: { bone: 'great', draw: blade },
    eye: { draw: swordEye, frames: 3 },
    ring: { draw: ring('#8CE0FF', 0.4), detail: 0.5, alpha: 0, additive: true },
    ...stars.slots,
    ...Object.fromEntries(Object.entries(rain.slots).slice(8)),
    tally: { draw: tally },
    zqby_jx_num0: { bone: 'tally', box: [-210, -65, 210, 65] },
  },
  animations: {
    zqby_jx: {
      length: END,
      events: { count: COUNT },
      moves: [
        {
          // A hair of light, then the sky gives way.
          rift: {
            alpha: [0, 0, 0.05, 1, END - 0.36, 1, END - 0.34, 0],
            wide: [0, 0.03, 0.3, 0.07, 0.46, 1.4, 0.62, 0.9, 0.8, 1, END - 0.8, 1.1, END - 0.36, 0.02, 'in'],
            high: [0, 0.2, 0.28, 1.05, 0.5, 1.12, 0.8, 1],
            // A fast tremble while the rift is still a thin line; it stops at 0.4, just before the
            // gap tears open.
            x: (time) => (time < 0.4 ? sine(5, 0.07)(time) : 0),
          },
          beams: {
            alpha: [0.4, 0, 0.6, 1, END - 0.7, 1, END - 0.4, 0],
            size: [0.4, 0.2, 0.8, 1, 'out'],
            turn: (time) => time * 16,
          },
          great: {
            y: [
              0.4,
              -760,
              COUNT,
              0,
              'in',
              COUNT + 0.1,
              22,
              COUNT + 0.3,
              -8,
              COUNT + 0.5,
              0,
              END - 0.75,
              0,
              END - 0.55,
              46,
              END - 0.2,
              -900,
              'in',
            ],
            high: [COUNT - 0.04, 1.16, COUNT + 0.06, 0.86, COUNT + 0.2, 1.06, COUNT + 0.36, 1],
            // A knock on landing plus a slow sway. The sway runs on its own clock from 1.6, so it
            // sets in from zero instead of jumping into the middle of a swing.
            turn: (time) =>
              blow(5, 0.24, 0.2)(time - COUNT) + (time > 1.6 && time < END - 0.8 ? sine(1.6, 1.3)(time - 1.6) : 0),
          },
          slash: {
            alpha: [0.4, 0, 0.5, 1, COUNT, 1, COUNT + 0.2, 0, END - 0.5, 0, END - 0.4, 1, END - 0.2, 0],
          },
          eye: { frame: [0, 1, 'hold', 1.5, 0, 'hold', 2.8, 2, 'hold', 2.9, 0, 'hold', 4, 1, 'hold'] },
          circle: {
            alpha: [COUNT, 0, COUNT + 0.04, 1, END - 0.7, 1, END - 0.4, 0],
            size: [COUNT, 0.1, COUNT + 0.26, 1.2, 'out', COUNT + 0.46, 1, END - 0.7, 1, END - 0.4, 1.6],
            // The steady spin need not come back to its start, because the circle has faded out by
            // END - 0.4.
            turn: (time) => time * 40,
          },
          tally: {
            size: [COUNT, 0, COUNT + 0.2, 1.16, COUNT + 0.34, 0.95, COUNT + 0.46, 1, 4.4, 1, 4.56, 1.2, 4.8, 1],
            // The remainder restarts the little kick every 0.42 after COUNT: at 1.3 the kick is
            // 0.08 old. Before COUNT the remainder is negative, but the tally's size is still 0
            // then.
            y: (time) => blow(4, 0.13, 0.1)((time - COUNT) % 0.42),
          },
          stage: { y: (time) => blow(14, 0.13, 0.14)(time - COUNT) },
        },
        later(END - 0.32, popOut('tally', 0.3)),
        later(COUNT, [
          ripple('ring', 3, 0.7),
          flashing(['blade', 'tip'], 1, 0.3),
          burst(stars.names, {
            from: [0, 150],
            towards: -90,
            spread: 220,
            speed: 1500,
            weight: 1100,
            calm: 0.24,
            life: 0.8,
          }),
        ]),
        later(2.4, ripple('ring', 2.4, 0.6)),
        later(3.5, ripple('ring', 2.7, 0.6)),
        later(4.5, ripple('ring', 3.4, 0.7)),
        falling(swarms, 0.8, [0.8, 0.4]),
        falling(rain, 0.5, [0.8, 0.7]),
      ],
    },
  },
};

export const armatures = { luckydb_bjui, luckydb_bjjx };
