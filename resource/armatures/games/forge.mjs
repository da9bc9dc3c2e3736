// Double or nothing at the alchemist's furnace: he calls it, fish fall into it, and with every round it grows or goes out.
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
import { flames, heart, mane } from '../../art/games/fire.mjs';
import { blaze, furnace, GRADES, hoard, lid, mouth, seal, shaft } from '../../art/games/forge.mjs';
import { smoke } from '../../art/games/smoke.mjs';
import { coin, ring, star } from '../parts/lights.mjs';

/** The lid hops, higher each time, before it gives way. */
const RATTLES = [0.3, 0, 0.42, -16, 0.54, 0, 'in', 0.8, 0, 0.93, -26, 1.06, 0, 'in', 1.4, 0];
/**
 * Length in seconds of the idle loop. The sways take LOOP or LOOP / 2 as their period and the
 * flames step 12 frames a second, so 2 seconds make 24 steps, and 24 % 4 = 0 brings them back to
 * the frame they began with. A length of 2.1 would give 25 steps and a visible jump at the seam.
 */
const LOOP = 2;
/**
 * Distance from the middle of the stage down to the ground the pot stands on. The pot's bone sits
 * there, so wide and high stretch it from its foot and it doesn't lift off the ground. What hangs
 * on the pot subtracts FOOT again: the lid at -FOOT - 118 ends up 118 above the middle of the
 * stage.
 */
const FOOT = 250;
/** What each grade has of its own: the same drawings in its colour. */
const each = GRADES.map((_, i) => i);
/**
 * Makes one slot for each grade on a single shared bone: 'under' gives under0, under1 and so on,
 * tinted with that grade's fire. They start at alpha 0, so nothing burns until an animation raises
 * the slot of its grade, while size and turn are set once on the bone. The given slot is spread
 * last and would win over these defaults.
 */
const inColours = (name, slot) =>
  Object.fromEntries(each.map((i) => [`${name}${i}`, { bone: name, alpha: 0, tint: GRADES[i].fire, ...slot }]));
/**
 * Wraps a drawing made around its own middle so that it can hang on the pot's bone, whose origin
 * is at the foot. The frame has to be handed on, because the furnace picks its grade by it.
 */
const raised = (draw) => (ctx, frame) => {
  // Must come before the drawing: it lifts the origin by the same 250 by which the pot's bone is
  // lowered, so the two cancel out.
  ctx.translate(0, -FOOT);
  draw(ctx, frame);
};
/**
 * Built once and shared by the four smoke slots, for the black smoke of a failure as well as for
 * the puffs at the landing.
 */
const fumes = smoke({ ink: '#1A1420', body: ['#8A8296', '#544C64', '#2E2840', '#241C34'], curl: '#B4ACC4' });

/**
 * Success and arrival throw the whole crowd through sparks.names, so a change of the count changes
 * both bursts.
 */
const sparks = crowd('spark', 6, { parent: 'stage', draw: star('#FFC24A'), detail: 0.6 });
/**
 * A failure splits these four: the first three rise from the mouth at 1.4, the fourth spreads at
 * the foot at 2. They must not overlap, since the bursts run at the same time and one puff can't
 * follow two courses. With a higher count the extra ones would join the burst at the foot.
 */
const smokes = crowd('smoke', 4, { parent: 'stage', draw: fumes, detail: 0.6 });
/**
 * Fourteen, because the payout throws two volleys of seven: part 0 takes coins 0 to 6 and part 1
 * takes 7 to 13. The slices there are written with the number 7, so count and slices have to
 * change together.
 */
const coins = crowd('coin', 14, { parent: 'stage', draw: coin });

// ── Life ─────────────────────────────────────────────────────────────────────

const flicker = (names, rate = 12) =>
  names.map((name, i) => ({ [name]: { frame: (time) => Math.floor(time * rate + i * 2) % 4 } }));
/** It stands over its fire and hums; the lid dances on the steam. */
const burning = (grade) => ({
  length: LOOP,
  times: 0,
  moves: [
    { furnace: { frame: grade }, lid: { frame: grade } },
    {
      [`under${grade}`]: { alpha: 1 },
      [`back${grade}`]: { alpha: grade > 1 ? 0.9 : 0 },
      [`blaze${grade}`]: { alpha: 0.75 },
    },
    flicker([`under${grade}`, 'heart']),
    {
      under: { size: 0.84 + grade * 0.05 },
      back: { size: 0.72 + grade * 0.06, high: (time) => 1 + sine(0.05, LOOP / 2)(time), turn: sine(2, LOOP) },
      blaze: { size: (time) => 0.9 + grade * 0.05 + sine(0.05, LOOP / 2)(time) },
      pot: { high: (time) => 1 + sine(0.01, LOOP / 2)(time), wide: (time) => 1 - sine(0.008, LOOP / 2)(time) },
      lid: { y: (time) => -Math.abs(sine(4 + grade, LOOP / 2)(time)), turn: sine(1 + grade * 0.25, LOOP) },
    },
  ],
});

// ── Its rounds ───────────────────────────────────────────────────────────────

/** From one grade to another, `at` a moment. */
const becomes = (from, to, at) =>
  from === to
    ? []
    : [
        ['furnace', 'lid'].map((slot) => ({ [slot]: { frame: [at - 0.01, 0, at, to - from, 'hold'] } })),
        [
          ['under', 1, 1],
          ['back', from > 1 ? 0.9 : 0, to > 1 ? 0.9 : 0],
          ['blaze', 0.75, 0.75],
        ].map(([name, before, after]) => ({
          [`${name}${from}`]: { alpha: [at - 0.01, 0, at, -before, 'hold'] },
          [`${name}${to}`]: {
            alpha: [at - 0.01, 0, at, after, 'hold'],
            ...(name === 'under' && { frame: (time) => Math.floor(time * 12) % 4 }),
          },
        })),
      ];
/** Its fire is out from one moment to another. */
const cold = (grade, from, to) => {
  // Four keys: at rest, down within 0.03, held until `to`, and back at rest 0.05 later. For
  // cold(2, 1.38, 1.98) the back fire goes from 0 to -0.9 at 1.41, stays there until 1.98 and is
  // back at 0 at 2.03. A start of -1, as in the arrival, means that the fire is already out at the
  // first moment.
  const out = (reach, rest) => ({ alpha: [from, rest, from + 0.03, rest + reach, to, rest + reach, to + 0.05, rest] });
  // The coloured fires are keyed as changes to the idle beneath, so each reach is the negative of
  // the alpha that burning gives it: 1, 0.9 above grade 1, and 0.75. Change those numbers in
  // burning, becomes and here together, or a fire will linger or go out too early. The idle
  // doesn't key the heart's alpha, so that one runs from 1 to 0 itself.
  return {
    [`under${grade}`]: out(-1, 0),
    [`back${grade}`]: out(grade > 1 ? -0.9 : 0, 0),
    [`blaze${grade}`]: out(-0.75, 0),
    heart: out(-1, 1),
  };
};
/**
 * A trembling that swells from nothing and stops dead at `to`, just before the bang. Halfway
 * through, the swing is 0.5 ** 1.5, about 0.35 of reach. The test on time does more than limit it:
 * before `from` the fraction is negative, and a negative number to the power of 1.5 is NaN.
 */
const shaking = (from, to, reach) => (time) =>
  time > from && time < to ? reach * ((time - from) / (to - from)) ** 1.5 * Math.sin(time * 75) : 0;

/** Fire takes hold of it until it can no longer bear it: the lid flies, light shoots out, and it is another. */
const success = (round) => {
  // Grades count from 0, idles and rounds from 1. Round 3 therefore plays over murvartidle3, which
  // burns with grade 2, and ends on grade 3, the one murvartidle4 goes on with.
  const [from, to] = [round - 1, round];
  // Later rounds hit harder: 0.92 in the first, 1.2 in the fifth. It scales the shaking, the flare
  // of the fire, the jolt of the stage, the ring and the speed of the sparks, but no times, so the
  // rounds keep the same rhythm.
  const force = 0.85 + round * 0.07;
  // The change happens at 2.5, and that number is repeated by becomes, the jolt, the ring, the
  // sparks and an event. The flash is full from 2.49 to 2.54 to hide the swap of frames, and the
  // lid is in the air just then. It lands at 3.22, when the pot is squashed. Tracks begin and end
  // at their neutral value, 1 for sizes and 0 for offsets, so the idle beneath takes over without
  // a jump.
  return {
    length: 4,
    over: `murvartidle${round}`,
    events: { '224_game_amb_fire': 0.2, murvartjb: 1.2, murvartcg: 2, murvartdh: 2.5 },
    moves: [
      becomes(from, to, 2.5),
      {
        under: { size: [0, 1, 0.14, 0.6, 0.3, 1.5, 0.5, 1.2, 2.3, 1.55 * force, 2.5, 0.8, 2.7, 1.2, 3, 1] },
        blaze: { size: [0.2, 1, 2.4, 1.5, 2.52, 2, 3.2, 1] },
        pot: {
          x: shaking(0.3, 2.4, 9 * force),
          wide: [0.2, 1, 1.2, 1.03, 2, 1.06, 2.36, 0.9, 2.52, 1.2, 'out', 2.7, 0.95, 2.86, 1.03, 3, 1],
          high: [0.2, 1, 1.2, 1.03, 2, 1.06, 2.36, 0.86, 2.52, 1.24, 'out', 2.72, 0.94, 2.9, 1.04, 3.05, 1],
        },
        lid: {
          y: [
            ...RATTLES,
            1.54,
            -34,
            1.68,
            0,
            'in',
            1.94,
            6,
            2.14,
            -170,
            'out',
            2.5,
            -196,
            3,
            -150,
            3.22,
            0,
            'in',
            3.3,
            -12,
            3.38,
            0,
          ],
          turn: [
            0.3, 0, 0.42, -7, 0.54, 0, 0.8, 0, 0.93, 9, 1.06, 0, 1.4, 0, 1.54, -12, 1.68, 0, 1.94, 0, 2.14, 12, 2.5,
            -10, 3, 8, 3.22, 0,
          ],
        },
        shaft: {
          alpha: [1.94, 0, 2.02, 0.8, 2.5, 1, 2.9, 0.8, 3.2, 0],
          wide: [1.94, 0.3, 2.1, 1, 2.5, 1.2, 3.2, 0.5],
          high: [1.94, 0.2, 2.16, 1.1, 3.2, 0.9],
        },
        stage: { y: (time) => blow(9 * force, 0.13, 0.12)(time - 2.5) },
      },
      ['furnace', 'lid'].map((slot) => ({ [slot]: { flash: [1.9, 0, 2.4, 0.5, 2.49, 1, 2.54, 1, 2.9, 0] } })),
      later(2.5, [
        ripple('ring', 2.2 * force, 0.6),
        burst(sparks.names, { from: [0, -60], speed: 2300 * force, weight: 900, calm: 0.24, life: 1.1, size: 0.7 }),
      ]),
      later(3.22, [squash('pot', 0.07, 0.2, 0.1)]),
      later(
        3.3,
        inTurn(['glint1', 'glint2', 'glint3'], 0.12, (name) => twinkle(name)),
      ),
    ],
  };
};

/** It chokes: one bang, black smoke, and what it had become falls off it. */
const failure = (round) => ({
  length: 3,
  over: `murvartidle${round}`,
  events: { murvartkt: 1.4, murvartsb: 1.6, murvartdh: 2 },
  moves: [
    becomes(round - 1, 0, 2),
    round > 1 ? [cold(round - 1, 1.38, 1.98), cold(0, 1.98, 2.44)] : cold(0, 1.38, 2.44),
    {
      under: { size: [0, 1, 0.14, 0.6, 0.3, 1.5, 1.1, 1.4, 1.3, 0.5, 1.4, 0.2, 2.46, 0.3, 2.64, 1.3, 2.8, 1] },
      blaze: { size: [0.2, 1, 1.2, 1.4, 1.42, 1] },
      pot: {
        x: shaking(0.3, 1.26, 9),
        wide: [0.2, 1, 1.2, 1.07, 1.34, 0.93, 1.42, 1.16, 'out', 1.6, 0.98, 1.96, 1, 2.04, 1.14, 2.2, 0.97, 2.34, 1],
        high: [0.2, 1, 1.2, 1.05, 1.34, 1.09, 1.42, 0.84, 'out', 1.6, 1.03, 1.96, 1, 2.04, 0.84, 2.2, 1.04, 2.34, 1],
        turn: [1.4, 0, 1.5, -6, 1.7, 3, 1.9, 0],
      },
      lid: {
        y: [...RATTLES, 1.58, -150, 'out', 1.84, -6, 'in', 2.3, -6, 2.44, -30, 2.56, 0, 'in'],
        turn: [1.4, 0, 1.6, 150, 1.84, 346, 2.3, 346, 2.46, 366, 2.56, 360],
        x: [1.4, 0, 1.6, 40, 1.84, 16, 2.3, 16, 2.56, 0],
      },
      stage: { y: (time) => blow(8, 0.12, 0.1)(time - 1.4) },
    },
    ['furnace', 'lid'].map((slot) => ({
      [slot]: { flash: [1.36, 0, 1.4, 0.8, 1.52, 0, 1.94, 0, 1.99, 1, 2.02, 1, 2.2, 0] },
    })),
    later(
      1.4,
      burst(smokes.names.slice(0, 3), {
        from: [0, -130],
        towards: -90,
        spread: 120,
        speed: 900,
        weight: -260,
        calm: 0.25,
        life: 1.3,
        size: 1.5,
      }),
    ),
    later(
      2,
      burst(smokes.names.slice(3), {
        from: [0, 190],
        towards: -90,
        spread: 200,
        speed: 900,
        life: 0.6,
        weight: 0,
        size: 1.2,
      }),
    ),
  ],
});

// ── How it comes, and how it pays ────────────────────────────────────────────

const [LANDS, OPENS, SHUTS] = [0.74, 1.16, 5.06];
/** It swallows with every fish that falls in. */
const gulping = (time) => (time > 2 && time < SHUTS ? Math.max(0, Math.sin((time - 2) * 13)) ** 3 : 0);

/**
 * The pot waits at -900, outside the box, until 0.4 and lands at 0.74. The lid opens at 1.16 and
 * shuts at 5.06, and the fire, kept out from before the start, lights at 5.26 together with the
 * sparks. LANDS, OPENS and SHUTS move most of this, but the event times and the start of the gulps
 * at 2 are plain numbers and have to be moved by hand.
 */
const arrives = {
  length: 6.2,
  over: 'murvartidle1',
  events: { murvartwf_xs: 0.9, murvartpd: 1.2, murvartddz: 5.8 },
  moves: [
    cold(0, -1, SHUTS + 0.2),
    {
      seal: {
        alpha: [0, 0, 0.1, 1, 1, 0.9, 1.5, 0],
        size: [0, 0.1, 0.3, 1.12, 0.5, 1, LANDS, 1, LANDS + 0.2, 1.3, 1.5, 1.5],
        turn: [0, -120, 0.5, 0, 'out', 1.5, 30],
      },
      pot: {
        y: [0, -900, 0.4, -900, LANDS, 0, 'in'],
        turn: [0.4, 12, LANDS, 0],
        // One gulp takes 2π / 13, about 0.48 seconds, the first being fullest near 2.12. The cube
        // keeps the bulge short, with a rest between two gulps.
        wide: (time) => 1 + 0.05 * gulping(time),
        // Runs against the width: at the height of a gulp the pot is 1.05 wide and 0.94 high, so
        // it seems to swell and not to grow.
        high: (time) => 1 - 0.06 * gulping(time),
      },
      lid: {
        y: [
          OPENS,
          0,
          OPENS + 0.2,
          -164,
          'out',
          OPENS + 0.4,
          -140,
          SHUTS - 0.2,
          -150,
          SHUTS,
          0,
          'in',
          SHUTS + 0.1,
          -14,
          SHUTS + 0.2,
          0,
        ],
        x: [OPENS, 0, OPENS + 0.3, 150, SHUTS - 0.24, 150, SHUTS, 0],
        turn: [OPENS, 0, OPENS + 0.24, 46, 'out', OPENS + 0.5, 30, SHUTS - 0.24, 36, SHUTS, 0],
      },
      under: { size: [SHUTS + 0.18, 0.3, SHUTS + 0.36, 1.5, SHUTS + 0.6, 0.9, SHUTS + 0.8, 1] },
      blaze: { size: [SHUTS + 0.2, 0.6, SHUTS + 0.36, 1.4, SHUTS + 0.7, 1] },
      shaft: {
        alpha: [OPENS, 0, OPENS + 0.16, 0.8, SHUTS - 0.1, 0.8, SHUTS, 0],
        // The light wavers between 0.88 and 1.12 of its width. It may run through the whole clip,
        // since the alpha shows it only from OPENS to SHUTS.
        wide: (time) => 1 + 0.12 * Math.sin(time * 9),
        high: [OPENS, 0.1, OPENS + 0.3, 0.9, SHUTS - 0.1, 0.9, SHUTS, 0.2],
      },
    },
    later(LANDS, [
      squash('pot', 0.22, 0.28, 0.14),
      { stage: { y: blow(10, 0.13, 0.12) } },
      ripple('ring', 2, 0.5),
      burst(smokes.names, {
        from: [0, 226],
        towards: -90,
        spread: 190,
        speed: 1300,
        weight: 200,
        calm: 0.2,
        life: 0.6,
        size: 0.9,
      }),
    ]),
    later(SHUTS, [squash('pot', 0.13, 0.24, 0.12), flashing(['furnace', 'lid'], 0.8, 0.3), ripple('ring', 1.8, 0.5)]),
    later(
      SHUTS + 0.2,
      burst(sparks.names, {
        from: [0, 220],
        towards: -90,
        spread: 170,
        speed: 1500,
        weight: 300,
        life: 0.8,
        size: 0.6,
      }),
    ),
  ],
};

/** Gold wells up under the lid, lifts it off and runs over. */
const pays = {
  length: 2.2,
  over: 'murvartidle6',
  events: { '224_game_bigend': 0.3, murvartfs: 1.2 },
  moves: [
    {
      pot: {
        x: shaking(0, 0.28, 10),
        wide: [0, 1, 0.24, 1.08, 0.34, 0.9, 0.5, 1.06, 0.7, 1],
        high: [0, 1, 0.24, 0.86, 0.36, 1.2, 0.52, 0.95, 0.7, 1],
      },
      lid: { y: [0.24, 4, 0.3, 0, 0.9, -900, 'out'], turn: [0.3, 0, 0.9, 240], x: [0.3, 0, 0.9, 180] },
      hoard: { y: [0, 90, 0.3, 90, 0.6, -18, 'out', 0.8, 4, 1, 0], wide: [0.3, 0.7, 0.6, 1.06, 0.8, 1] },
      shaft: {
        alpha: [0.26, 0, 0.34, 0.9, 0.8, 0.45],
        // Broader than at the arrival, between 1.2 and 1.4. Here the alpha ends at 0.45 and not at
        // 0, so the light still stands over the gold when the clip ends.
        wide: (time) => 1.3 + 0.1 * Math.sin(time * 9),
        high: [0.26, 0.1, 0.5, 1.2],
      },
      blaze: { size: [0.2, 1, 0.5, 1.7] },
      stage: { y: (time) => blow(10, 0.13, 0.12)(time - 0.3) },
    },
    { hoard: { alpha: [0.27, 0, 0.28, 1] } },
    later(0.3, [flashing(['furnace'], 1, 0.34), ripple('ring', 2.6, 0.6)]),
    inTurn([0, 1], 0.42, (part) =>
      later(
        0.32,
        burst(coins.names.slice(part * 7, part * 7 + 7), {
          from: [0, -150],
          towards: -90,
          spread: 120,
          speed: 2300,
          weight: 2600,
          calm: 0.3,
          life: 1.3,
          flips: 1.7,
          size: 1.1,
          seed: part * 5,
        }),
      ),
    ),
    later(
      1,
      inTurn(['glint1', 'glint2', 'glint3'], 0.2, (name) => twinkle(name, { time: 0.5 })),
    ),
  ],
};

/**
 * Mouth, shaft, hoard, lid and glints are children of the pot and follow its fall, shaking and
 * squashing; the fires hang on the stage and do not. A slot without a bone of its own takes the
 * bone of its name, which is why furnace has to name the pot. The furnace and lid have six frames,
 * one for each grade from 0 to 5. Five rounds lead from the first to the last, and the payout
 * plays over murvartidle6, so GRADES needs at least six entries.
 */
const luckydb_tsljdj = {
  light: '#FFFBE4',
  box: [-310, -310, 310, 310],
  bones: {
    stage: {},
    blaze: { parent: 'stage', at: [0, 20] },
    seal: { parent: 'stage', at: [0, 20] },
    back: { parent: 'stage', at: [0, 30] },
    ring: { parent: 'stage', at: [0, 20] },
    pot: { parent: 'stage', at: [0, FOOT] },
    under: { parent: 'stage', at: [0, FOOT + 4] },
    mouth: { parent: 'pot', at: [0, -FOOT] },
    shaft: { parent: 'pot', at: [0, -FOOT - 112] },
    hoard: { parent: 'pot', at: [0, -FOOT - 112] },
    lid: { parent: 'pot', at: [0, -FOOT - 118] },
    glint1: { parent: 'pot', at: [-120, -FOOT - 60] },
    glint2: { parent: 'pot', at: [150, -FOOT - 106] },
    glint3: { parent: 'pot', at: [60, -FOOT + 90] },
    ...smokes.bones,
    ...sparks.bones,
    ...coins.bones,
  },
  slots: {
    ...inColours('blaze', { draw: blaze, detail: 0.15 }),
    seal: { draw: seal, alpha: 0, detail: 0.42 },
    ring: { draw: ring('#FFE28C'), alpha: 0, detail: 0.3, additive: true },
    ...inColours('back', { draw: mane, detail: 0.4 }),
    mouth: { draw: mouth, detail: 0.6 },
    shaft: { draw: shaft, alpha: 0, detail: 0.25, additive: true },
    hoard: { draw: hoard, alpha: 0, detail: 0.6 },
    furnace: { bone: 'pot', draw: raised(furnace), frames: 6, detail: 0.74 },
    ...inColours('under', { draw: flames, frames: 4, detail: 0.6 }),
    heart: { bone: 'under', draw: heart, frames: 4, detail: 0.5 },
    ...smokes.slots,
    lid: { draw: lid, frames: 6, detail: 0.74 },
    ...sparks.slots,
    ...coins.slots,
    ...Object.fromEntries(
      ['glint1', 'glint2', 'glint3'].map((name) => [name, { draw: star('#FFC24A'), alpha: 0, detail: 0.6 }]),
    ),
  },
  animations: {
    ...Object.fromEntries(each.map((grade) => [`murvartidle${grade + 1}`, burning(grade)])),
    murvartspan: arrives,
    ...Object.fromEntries(
      [1, 2, 3, 4, 5].flatMap((round) => [
        [`murvartsuccess${round}`, success(round)],
        [`murvartfail${round}`, failure(round)],
      ]),
    ),
    murvartretultMove: pays,
  },
};

/**
 * The constant's own name becomes the key here, so renaming the constant also changes what an
 * importer finds.
 */
export const armatures = { luckydb_tsljdj };
