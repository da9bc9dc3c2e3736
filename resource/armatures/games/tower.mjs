// The sun queen's tower grows under her feet: each floor opens its doors, sends its numbers up to the roof, and lifts it by another.
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  ripple,
  sine,
  squash,
  twinkle,
} from '../../../tools/pack/armature/moves.mjs';
import { rays } from '../../art/base/solid.mjs';
import {
  cloudBank,
  doorLeaf,
  floor,
  inside,
  LAMPS,
  lamp,
  plate,
  SILL,
  STOREY,
  shade,
  sun,
  WINDOWS,
  wing,
} from '../../art/games/tower.mjs';
import { armatures as heroes } from '../heroes.mjs';
import { guest } from '../parts/guests.mjs';
import { LOOP } from '../parts/heroMoves.mjs';
import { mood, SHOUT } from '../parts/heroStrikes.mjs';
import { coin, ring, star } from '../parts/lights.mjs';
import { glintsOn } from '../parts/ribbons.mjs';
import { dust } from '../parts/sand.mjs';

/** The roof's lower edge; the open floor hangs from it. */
const TOP = -84;
/**
 * One idle, one start and one end are built for each entry, so the names run from idle_01 to
 * end_06. The greatest entry has to equal LAST, which is where the climbing stops.
 */
const FLOORS = [1, 2, 3, 4, 5, 6];
/**
 * This number also sets how many lamps there are, one for each round, and it picks the gold floor
 * with its single great door instead of the small windows.
 */
const LAST = 6;
/**
 * Height of the sum's plate, measured from the roof bone. The bones now and roof both stand at
 * TOP, so a number that hangs at SILL in the open floor reaches the plate by moving PLATE - SILL.
 */
const PLATE = -58;
/**
 * Moments within start: the numbers pop up at SHOWN and have flown into the sum at COUNTED. Both
 * also time its events. The new floor settles at COUNTED + 0.54 = 2.34, just inside the length of
 * 2.4, so a later COUNTED needs a longer start.
 */
const [SHOWN, COUNTED] = [0.5, 1.8];

/**
 * She hangs from the roof, so every lift, tilt and fall of the roof carries her along. Her bones
 * are reached below by the prefix queen_, as in queen_root and queen_head. The pattern matches the
 * exact name cloud and nothing longer.
 */
const queen = guest('queen', heroes.boss_fish_yh, {
  parent: 'roof',
  at: [0, -139],
  size: 0.53,
  idle: '1_idle',
  without: /^cloud$/,
});
/**
 * Indices count from 0 and names from 1, so named('leaf', 0) is leaf1. The sz and jt names are
 * called with i + 1 and so begin at 2, because sz1 is the slot on the plate. A fourth window would
 * give sz5, which the great door already uses.
 */
const named = (name, i) => `${name}${i + 1}`;
/**
 * Merges what make returns for each window into one object that can be spread into bones or slots.
 * The keys must contain the index, or a later window overwrites an earlier one.
 */
const eachWindow = (make) => Object.assign({}, ...WINDOWS.map(make));
/**
 * The sign is the direction from the middle of a door to its hinge; the key becomes the end of the
 * leaf's name.
 */
const SIDES = { Left: -1, Right: 1 };
/**
 * Turns leaf1 into leaf1Left and leaf1Right, the same names that hinges gives to the bones, so the
 * two must be changed together.
 */
const leaves = (name) => Object.keys(SIDES).map((side) => `${name}${side}`);
/**
 * Each leaf hangs at the outer edge of its door, so narrowing it in opened folds it towards the
 * hinge. With x = 0 and half = 138 the left one sits at -138 unmirrored and the right one at 138
 * with scale -1, so one drawing serves both.
 */
const hinges = (name, [x, y], half) =>
  Object.fromEntries(
    Object.entries(SIDES).map(([side, way]) => [
      `${name}${side}`,
      { parent: 'now', at: [x + way * half, y], scale: [-way, 1] },
    ]),
  );

/**
 * The drawings are made once for each size and shared: SMALL by all the windows and the passed
 * ones below, GREAT by the vault and its two leaves.
 */
const [SMALL, GREAT] = ['small', 'great'].map((size) => ({ inside: inside(size), leaf: doorLeaf(size) }));
/**
 * They belong to the stage and not to the roof, so a shower already in the air does not follow the
 * roof when it moves. The last start and every end throw all of them.
 */
const coins = crowd('coin', 22, { parent: 'stage', draw: coin });
/**
 * climbed sends four to the left and four to the right by slicing this list, so eight is the least
 * that fills both sides.
 */
const dusts = crowd('dust', 8, { parent: 'stage', draw: dust, detail: 0.5 });
/**
 * These start at the plate and ride with the roof, because they fly while a new floor is pushing
 * in beneath it.
 */
const motes = crowd('mote', 12, { parent: 'roof', at: [0, PLATE], draw: star('#FFD25A'), detail: 0.6 });
/** One for each floor, lit when its numbers have come up. */
const lamps = crowd('lamp', LAST, { parent: 'plate', draw: lamp });
// The crowd gives all lamps the same settings, so each gets its own place on the plate here. This
// changes the bones in place and must happen before they are spread into the armature. LAMPS needs
// at least LAST entries.
lamps.names.forEach((name, i) => {
  lamps.bones[name].at = [LAMPS[i], 51];
});
/**
 * Places on the roof, measured from its bone, so the sparkles stay on it when it comes to rest on
 * the cloud in end_idle.
 */
const glints = glintsOn('roof', [
  [-172, -104],
  [120, -108],
  [262, -150],
  [-290, -120],
  [52, -226],
]);

// ── Floors ───────────────────────────────────────────────────────────────────

/** Rose and jade take turns, and the last one is of gold; below the first are only steps. */
const kind = (n) => (n === LAST ? 2 : (n + 1) % 2);
/**
 * The frame after the three that kind can return. For floors 1 to 6 kind gives 0, 1, 0, 1, 0, 2,
 * which is why the floor slots need four frames.
 */
const STEPS = 3;
/**
 * Moves that show the first n lamps. For n = 0 the list is empty and all stay dark.
 */
const lit = (n) => lamps.names.slice(0, n).map((name) => ({ [name]: { alpha: 1 } }));
/**
 * The picture before floor n is opened: n - 1 lamps lit, floor n under the roof and the one before
 * it below, with its windows open. at(1) has no lamps, steps below and no passed windows; the
 * false that this leaves in the list is filtered out.
 */
const at = (n) =>
  [
    lit(n - 1),
    { now: { frame: kind(n) }, below: { frame: n > 1 ? kind(n - 1) : STEPS } },
    n > 1 && WINDOWS.map((_, i) => ({ [named('passed', i)]: { alpha: 1 } })),
  ].filter(Boolean);

/**
 * The shift makes the queen exactly two loops old when the given length is over. For the span of
 * 1.4 she begins at 1.4 - 2 * LOOP, and idle, which passes LOOP, takes her up at the same point of
 * her cycle. end_idle passes 2 * LOOP for no shift and then moves everything by -1, to go on from
 * the end, which lasts 1.
 */
const alive = (length) => [
  // It ends where the loops begin.
  later(length - 2 * LOOP, queen.alive),
  { wingLeft: { turn: sine(2.4, LOOP) }, wingRight: { turn: sine(2.4, LOOP) } },
  { bank: { x: sine(9, LOOP) } },
];
/** She throws up her staff. */
const cheer = (high = 1) => [
  {
    queen_root: { y: [0, 0, 0.08, 14, 0.24, -26 * high, 0.42, 0, 'in', 0.5, 8, 0.62, 0] },
    queen_hindArm: { turn: [0, 0, 0.1, -20, 0.26, 96, 0.6, 80, 0.9, 0] },
    queen_foreArm: { turn: [0, 0, 0.1, 14, 0.26, -34, 0.6, -28, 0.9, 0] },
    queen_head: { turn: [0, 0, 0.12, 6, 0.28, -8, 0.6, -5, 0.9, 0] },
  },
  Object.fromEntries(Object.entries(mood(0, SHOUT, 0.1, 0.9)).map(([part, move]) => [`queen_${part}`, move])),
];

/** Doors that fly open, with light behind them. */
const opened = (name, back, gap = 0) =>
  later(gap, [
    { [back]: { alpha: [0.1, 0, 0.11, 1] } },
    leaves(name).map((each) => ({
      [each]: {
        alpha: [0.1, 0, 0.11, 1, COUNTED + 0.04, 1, COUNTED + 0.16, 0],
        wide: [0.12, 1, 0.2, 0.9, 0.36, 0.06, 'in', 0.44, 0.2, 0.54, 0.09],
        high: [0.12, 1, 0.36, 1.08, 0.5, 1.04],
      },
    })),
  ]);
/** A number jumps up in its window; then they fly into the sum, each on its own, the first of them last. */
const counted = (slot, x, i) => {
  // With COUNTED = 1.8 the three windows land at 1.8, 1.61 and 1.42, so the rightmost index
  // arrives first and index 0 arrives just as the sum jumps.
  const lands = COUNTED - 0.19 * i;
  // Here the name is a moment and hides the helper for door leaves. For index 2 it is 1.2, and the
  // number begins to swell at 1.1, still after it has settled at SHOWN + 0.3 = 0.8; the key times
  // must keep rising like this.
  const leaves = lands - 0.22;
  return {
    [slot]: {
      size: [
        // Wide neighbours must not grow into one number.
        ...[SHOWN, 0.3, SHOWN + 0.1, 1.12, SHOWN + 0.2, 0.94, SHOWN + 0.3, 1],
        ...[leaves - 0.1, 1, leaves, 1.2, lands, 0.5, 'in', lands + 0.01, 0],
      ],
      x: [leaves, 0, lands, -x, 'in'],
      y: [leaves - 0.1, 0, leaves, 8, lands, PLATE - SILL, 'in'],
    },
  };
};
/**
 * Everything here counts from COUNTED. It lights lamp n, the one that at(n) left dark and that
 * at(n + 1) shows as lit, so the next idle takes over without a change. The queen leaps higher on
 * the last floor, 1.3 against 0.8.
 */
const summed = (n) =>
  later(COUNTED, [
    { [lamps.names[n - 1]]: { alpha: [0, 0, 0.02, 1], size: [0, 2.6, 0.2, 0.85, 0.3, 1] } },
    { sz1: { size: [0, 1, 0.05, 1.42, 0.18, 0.92, 0.28, 1.06, 0.38, 1] }, plate: { y: blow(9, 0.2, 0.1) } },
    squash('plate', 0.1, 0.2, 0.1),
    flashing(['plate'], 0.75, 0.2),
    cheer(n === LAST ? 1.3 : 0.8),
    burst(motes.names, { towards: -90, spread: 230, speed: 900, weight: 900, calm: 0.2, life: 0.5, size: 0.5 }),
  ]);

/** How much of a new floor is there; it springs up and carries everything above. */
const RISE = [COUNTED + 0.06, 0.02, COUNTED + 0.32, 1.07, COUNTED + 0.44, 0.97, COUNTED + 0.54, 1];
/**
 * RISE holds times at even places and heights at odd ones, and only the heights become distances.
 * The first height, 0.02, is turned into 0 so that the old floors start from rest; 1.07 gives the
 * same overshoot as the new floor, and the final 1 gives exactly one STOREY. An easing word inside
 * RISE would upset the even and odd places.
 */
const lowered = RISE.map((value, i) => (i % 2 ? STOREY * (i === 1 ? 0 : value) : value));
/**
 * The tower grows by sinking: the new floor unfolds downwards from TOP while now and below slide
 * down by the same curve, and the roof only bobs. At the end next looks like floor n + 1 and now
 * stands where below was, which is the picture of idle n + 1. It is not meant for LAST, which has
 * no floor after it.
 */
const climbed = (n) => [
  {
    next: {
      frame: kind(n + 1),
      alpha: [COUNTED + 0.05, 0, COUNTED + 0.06, 1],
      high: RISE,
      wide: [COUNTED + 0.06, 0.94, COUNTED + 0.3, 1.02, COUNTED + 0.46, 1],
    },
    now: { y: lowered },
    below: { y: lowered },
    roof: { y: [COUNTED + 0.06, 0, COUNTED + 0.14, 9, COUNTED + 0.32, -20, COUNTED + 0.44, 5, COUNTED + 0.54, 0] },
  },
  // Dust shoots out of the seam on both sides.
  [-1, 1].map((side, i) =>
    later(
      COUNTED + 0.08,
      burst(dusts.names.slice(i * 4, i * 4 + 4), {
        from: [side * 330, 120],
        towards: side < 0 ? 180 : 0,
        spread: 50,
        speed: 900,
        weight: -200,
        calm: 0.16,
        life: 0.42,
      }),
    ),
  ),
];

/**
 * One round on floor n: rattle, open, show the numbers, add them up. Windows open 0.05 apart, and
 * their leaves fade with the same delay. Floors before the last then climb; the last one has the
 * great door and sz5 alone and ends in a shower of coins. The events are s and, for floor 3, s3.
 */
const start = (n) => ({
  length: 2.4,
  over: `idle_0${n}`,
  events: { s: SHOWN, [`s${n}`]: COUNTED },
  moves: [
    // It rattles before it opens.
    { now: { x: (time) => (time < 0.16 ? sine(3.4, 0.055)(time) : 0) } },
    n === LAST
      ? [opened('great', 'vault'), counted('sz5', 0, 0)]
      : WINDOWS.map((x, i) => [
          opened(named('leaf', i), named('open', i), i * 0.05),
          counted(named('sz', i + 1), x, i),
          {
            [named('jt', i + 1)]: {
              size: [SHOWN + 0.1, 0, SHOWN + 0.26, 1.25, SHOWN + 0.38, 1],
              // Up is negative. It hops twice in each period of 0.6 and is back at 0 at 1.5, after
              // two and a half periods, so the flight takes over without a jump. By 1.74, when it
              // has faded, it has risen about 71. The test on time also keeps the power from
              // getting a negative base, which would give NaN.
              y: (time) => (time < 1.5 ? -Math.abs(sine(9, 0.6)(time)) : -700 * (time - 1.5) ** 1.6),
              high: [1.46, 1, 1.7, 1.5],
              alpha: [1.6, 1, 1.74, 0],
            },
          },
        ]),
    summed(n),
    n < LAST
      ? climbed(n)
      : later(COUNTED - 0.05, [
          burst(coins.names, {
            from: [0, 40],
            towards: -90,
            spread: 200,
            speed: 2300,
            weight: 2600,
            calm: 0.24,
            life: 0.62,
            flips: 1.5,
            size: 0.9,
          }),
          ripple('ring', 2.2, 0.5),
        ]),
  ],
});

/**
 * The resting state of round n, which start and end of the same floor name as the animation they
 * play over. The lamps, frames and passed windows of at(n) therefore have to be set here and not
 * in those two.
 */
const idle = (n) => ({
  length: LOOP,
  times: 0,
  moves: [at(n), alive(LOOP), inTurn(glints.names, 0.4, (each) => later(0.1, twinkle(each, { size: 0.7 })))],
});

// ── The end ──────────────────────────────────────────────────────────────────

/** What stays when the tower has sunk: the roof on a cloud. */
const HOME = { roof: 176, bank: -176 };
/**
 * end_idle stands on no other animation, and the floors and the shade are visible by default, so
 * they must be hidden there explicitly. The doors and the vault are not in the list because their
 * slots start at alpha 0.
 */
const sunk = ['now', 'below', 'shade', ...WINDOWS.map((_, i) => named('passed', i))].map((each) => ({
  [each]: { alpha: 0 },
}));
/**
 * The moment the roof touches the cloud. The cloud has risen to meet it by then, and the floors
 * are gone by 0.37. The squash, the coins, the rays and the late lamps all start from here, so the
 * landing moves as a whole.
 */
const FALL = 0.5;
/**
 * The player can stop on any floor, and each end must reach the same picture that end_idle begins
 * with: roof and bank at HOME, all lamps lit, rays at turn 0. The passed windows get -1 to cancel
 * the 1 from idle. On the last floor the sixth lamp was lit by start, so it is on from the first
 * moment instead of waiting for FALL.
 */
const end = (n) => ({
  length: 1,
  over: `idle_0${n}`,
  moves: [
    {
      // The floors drop into the clouds; the roof hangs in the air for a moment, then comes down.
      now: { y: [0, 0, 0.08, -10, 0.36, 480, 'in'], alpha: [0.34, 1, 0.37, 0] },
      below: { y: [0, 0, 0.06, -6, 0.3, 300, 'in'], alpha: [0.28, 1, 0.31, 0] },
      roof: { y: [0, 0, 0.1, -14, 0.24, -18, FALL, HOME.roof, 'in'], turn: [0.1, 0, 0.26, -2.4, FALL, 1, 0.7, 0] },
      bank: {
        y: [0.3, 0, FALL - 0.03, HOME.bank - 20, 'out', FALL, HOME.bank - 20, 0.58, HOME.bank + 18, 0.76, HOME.bank],
        size: [0.3, 1, FALL, 0.84],
        high: [FALL, 1, 0.57, 0.8, 0.7, 1.06, 0.82, 1],
      },
      shade: { alpha: [0, 1, 0.5, 0] },
      rays: { alpha: [FALL, 0, FALL + 0.14, 1], size: [FALL, 0.3, 0.9, 1, 'out'], turn: (time) => (time - 1) * 25 },
    },
    n > 1 && WINDOWS.map((_, i) => ({ [named('passed', i)]: { alpha: [0.28, 0, 0.31, -1] } })),
    // The last door stays open as it falls; the lamps that are still dark light up.
    n === LAST && { vault: { alpha: [0.34, 1, 0.37, 0] } },
    inTurn(lamps.names.slice(n - 1), 0.05, (name) => ({
      [name]: { alpha: n === LAST ? 1 : [FALL, 0, FALL + 0.02, 1], size: [FALL, 1, FALL + 0.06, 1.8, FALL + 0.2, 1] },
    })),
    later(FALL, [
      squash('roof', 0.13, 0.24, 0.11),
      flashing(['plate', 'sun'], 0.8, 0.24),
      ripple('ring', 2.4, 0.48),
      later(0.02, cheer(0.6)),
      { sz1: { size: [0, 1, 0.06, 1.3, 0.2, 0.94, 0.32, 1] } },
      burst(coins.names, {
        from: [0, 40],
        towards: -90,
        spread: 210,
        speed: 2100,
        weight: 2600,
        calm: 0.24,
        life: 0.48,
        flips: 1.5,
        size: 0.8,
      }),
    ]),
  ].filter(Boolean),
});
/**
 * Settings for light that is added to what lies behind it and stays hidden until a move raises its
 * alpha.
 */
const light = { alpha: 0, additive: true };

/**
 * The bones now, next and roof share TOP and below lies one STOREY under it, which lets climbed
 * swap the floors unseen. The sz and jt slots have only a box and no drawing. The rays have 14
 * beams and turn by 720 / 14 * 1.5 in each end_idle loop, that is three gaps between beams, so the
 * loop closes smoothly; a new count must be changed in both places.
 */
const boss_yhjzt = {
  light: '#FFFBE4',
  box: [-450, -340, 450, 340],
  bones: {
    stage: {},
    shade: { parent: 'stage' },
    below: { parent: 'stage', at: [0, TOP + STOREY] },
    now: { parent: 'stage', at: [0, TOP] },
    next: { parent: 'stage', at: [0, TOP] },
    ...eachWindow((x, i) => ({
      [named('passed', i)]: { parent: 'below', at: [x, SILL] },
      [named('open', i)]: { parent: 'now', at: [x, SILL] },
      ...hinges(named('leaf', i), [x, SILL], 94),
      [named('sz', i + 1)]: { parent: 'now', at: [x, SILL] },
      [named('jt', i + 1)]: { parent: 'now', at: [x, 38] },
    })),
    vault: { parent: 'now', at: [0, SILL] },
    ...hinges('great', [0, SILL], 138),
    sz5: { parent: 'now', at: [0, SILL] },
    roof: { parent: 'stage', at: [0, TOP] },
    rays: { parent: 'roof', at: [0, -150] },
    sun: { parent: 'roof', at: [0, -158] },
    wingRight: { parent: 'roof', at: [176, -44] },
    wingLeft: { parent: 'roof', at: [-176, -44], scale: [-1, 1] },
    ...queen.bones,
    plate: { parent: 'roof', at: [0, PLATE] },
    sz1: { parent: 'plate' },
    ...lamps.bones,
    ring: { parent: 'roof', at: [0, PLATE] },
    bank: { parent: 'stage', at: [0, 296] },
    ...motes.bones,
    ...coins.bones,
    ...dusts.bones,
    ...glints.bones,
  },
  slots: {
    shade: { draw: shade, detail: 0.12 },
    rays: { draw: (ctx) => rays(ctx, 0, 0, 400, '#FFC84A', { count: 14 }), detail: 0.3, alpha: 0 },
    next: { draw: floor, frames: 4, alpha: 0 },
    now: { draw: floor, frames: 4 },
    below: { draw: floor, frames: 4 },
    ...eachWindow((_, i) => ({
      [named('passed', i)]: { draw: SMALL.inside, alpha: 0 },
      [named('open', i)]: { draw: SMALL.inside, alpha: 0 },
      ...Object.fromEntries(leaves(named('leaf', i)).map((each) => [each, { draw: SMALL.leaf, alpha: 0 }])),
    })),
    vault: { draw: GREAT.inside, alpha: 0 },
    ...Object.fromEntries(leaves('great').map((each) => [each, { draw: GREAT.leaf, alpha: 0 }])),
    wingLeft: { draw: wing },
    wingRight: { draw: wing },
    sun: { draw: sun, detail: 0.8 },
    ...queen.slots,
    plate: { draw: plate },
    ...lamps.slots,
    sz1: { box: [-160, -40, 160, 40] },
    bank: { draw: cloudBank, detail: 0.7 },
    ...eachWindow((_, i) => ({ [named('jt', i + 1)]: { box: [-35, -45, 35, 45] } })),
    ...eachWindow((_, i) => ({ [named('sz', i + 1)]: { box: [-90, -40, 90, 40] } })),
    sz5: { box: [-130, -45, 130, 45] },
    ring: { draw: ring('#FFF1B8', 0.5), detail: 0.4, ...light },
    ...dusts.slots,
    ...motes.slots,
    ...glints.slots,
    ...coins.slots,
  },
  animations: {
    // The tower shoots out of the clouds, and the queen comes down on her roof.
    span: {
      length: 1.4,
      moves: [
        at(1),
        alive(1.4),
        {
          shade: { alpha: [0, 0, 0.4, 1] },
          bank: { y: [0, 190, 0.3, -14, 'out', 0.5, 0], size: [0, 0.6, 0.3, 1.06, 0.5, 1] },
          below: { y: [0.1, 360, 0.42, -22, 'out', 0.56, 5, 0.66, 0] },
          now: { y: [0.14, 560, 0.5, -30, 'out', 0.64, 8, 0.76, 0, 0.9, 0, 0.94, 12, 1.06, -3, 1.16, 0] },
          roof: {
            y: [0.4, -560, 0.9, 0, 'in', 0.95, 12, 1.08, -4, 1.18, 0],
            turn: [0.4, -7, 0.9, 0],
            high: [0.86, 1.08, 0.95, 0.9, 1.08, 1.03, 1.2, 1],
          },
          wingLeft: { turn: [0.4, -44, 0.86, -50, 1.02, 14, 1.2, 0] },
          wingRight: { turn: [0.4, -44, 0.86, -50, 1.02, 14, 1.2, 0] },
          sz1: { size: [0.9, 0, 1.04, 1.3, 1.16, 0.94, 1.26, 1] },
        },
        later(0.9, [
          ripple('ring', 2.2, 0.45),
          flashing(['plate', 'sun'], 0.7, 0.2),
          burst(dusts.names, {
            from: [0, TOP],
            towards: -90,
            spread: 210,
            speed: 1700,
            weight: 700,
            calm: 0.16,
            life: 0.44,
          }),
        ]),
      ],
    },
    ...Object.fromEntries(
      FLOORS.flatMap((n) => [
        [`idle_0${n}`, idle(n)],
        [`start_0${n}`, start(n)],
        [`end_0${n}`, end(n)],
      ]),
    ),
    end_idle: {
      length: LOOP,
      times: 0,
      moves: [
        sunk,
        lit(LAST),
        later(-1, alive(2 * LOOP)),
        {
          roof: { y: (time) => HOME.roof + sine(5, LOOP)(time) },
          bank: { y: (time) => HOME.bank + sine(4, LOOP, 0.1)(time), size: 0.84 },
          rays: { alpha: 1, turn: (time) => (time / LOOP) * (720 / 14) * 1.5 },
          sz1: { size: (time) => 1 + sine(0.04, LOOP / 2)(time) },
        },
        inTurn(glints.names, 0.36, (each) => later(0.1, twinkle(each))),
      ],
    },
  },
};

export const armatures = { boss_yhjzt };
