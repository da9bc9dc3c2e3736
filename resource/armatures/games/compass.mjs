// The ship's bell of the compass: prizes drop into its three boxes, are poured into the counter, and the bell rings out the sum.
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
import { glow } from '../../art/base/light.mjs';
import { beam, bell, box, clapper, counter, helm, lid } from '../../art/games/compass.mjs';
import { coin, ring, star } from '../parts/lights.mjs';

/**
 * The swings of the idle and the spinning loop take LOOP, its half or its quarter. Each of these
 * fits a whole number of times, so the end meets the beginning; another period would show as a
 * jerk at every repeat.
 */
const LOOP = 2;
/**
 * The number of a box goes into the names of its bones, slots and animations, and into `placeOf`.
 */
const BOXES = [1, 2, 3];
/**
 * The middle of a box as seen from the stage: box 1 at [-190, 262], box 2 at [0, 262], box 3 at
 * [190, 262].
 */
const placeOf = (n) => [(n - 2) * 190, 262];
/**
 * Also measured from the stage, because the coins that fly here are children of the stage. The
 * counter's own bone hangs from the board and has to convert it.
 */
const COUNTER = [0, 98];
/** What differs between the two games. */
const GRADED = ['beam', 'helm', 'bell', 'clapper', 'counter', ...BOXES.flatMap((n) => [`box${n}`, `lid${n}`])];
/**
 * Holds every graded slot on one frame, 0 for the first game and 1 for the second. Each name in
 * GRADED therefore needs a slot made by `two`, which has both frames.
 */
const inMetal = (grade) => GRADED.map((slot) => ({ [slot]: { frame: grade } }));

/**
 * Eighteen coins over three boxes make six for each in `pours`.
 */
const coins = crowd('coin', 18, { parent: 'stage', draw: coin });
/**
 * Shared by the boxes and the bell: `takes` throws them up from a box, `rings` from the bell.
 */
const sparks = crowd('spark', 10, { parent: 'stage', draw: star('#FFC24A'), detail: 0.6 });

// ── Movements ────────────────────────────────────────────────────────────────

const swaying = [
  {
    bell: { turn: sine(2.4, LOOP) },
    clapper: { turn: sine(5, LOOP, 0.2) },
    helm: { turn: sine(5, LOOP, 0.4) },
    board: { turn: sine(0.7, LOOP, 0.3), y: sine(2, LOOP) },
  },
  later(0.7, twinkle('glint', { time: 0.5 })),
];
/** The clapper swings ahead of the bell and strikes it on both sides. */
const rung = (at, force) =>
  later(at, [
    {
      bell: { turn: blow(20 * force, 0.5, 0.3) },
      clapper: {
        // A swing of 0.5 a turn that fades with time: with a force of 1 it reaches about -25
        // degrees after 0.125. `later` shifts the clock, so time is negative before the stroke;
        // without the check the fading would turn into growth there.
        turn: (time) => (time > 0 ? -34 * force * Math.exp(-time / 0.4) * Math.sin((time / 0.5) * Math.PI * 2) : 0),
      },
    },
    inTurn(['ring1', 'ring2'], 0.16, (each) => ripple(each, 1.6 * force, 0.55)),
    flashing(['bell'], 0.8, 0.26),
    { halo: { size: [0, 1, 0.08, 1.5, 0.5, 1] }, stage: { y: blow(5 * force, 0.12, 0.1) } },
  ]);
/** The lid flies up, the prize falls in, and the box closes over it with a jump. */
const takes = (n) => ({
  length: 0.5,
  moves: [
    { [`lid${n}`]: { turn: [0, 0, 0.1, -44, 'out', 0.24, -38, 0.36, 5, 'in', 0.44, -3, 0.5, 0] } },
    {
      [`box${n}`]: {
        high: [0.06, 1, 0.14, 0.86, 0.26, 1.09, 0.36, 0.94, 0.46, 1],
        wide: [0.06, 1, 0.14, 1.08, 0.26, 0.95, 0.36, 1.03, 0.46, 1],
        y: [0.14, 0, 0.25, -18, 0.36, 0, 'in'],
      },
    },
    later(0.08, [
      flashing([`box${n}`], 0.7, 0.22),
      burst(sparks.names, {
        from: [placeOf(n)[0], 200],
        towards: -90,
        spread: 150,
        speed: 1100,
        weight: 1200,
        calm: 0.2,
        life: 0.4,
        size: 0.5,
      }),
    ]),
  ],
});
/** One after the other the boxes tip up, and their gold runs into the counter. */
const pours = {
  length: 1.5,
  moves: [
    inTurn(BOXES, 0.12, (n) => ({
      [`lid${n}`]: {
        // While its box pours, the lid rattles between -13 and -3 degrees and so never quite
        // closes.
        turn: (time) => (time > 0 && time < 1 ? -8 - 5 * Math.sin(time * 36) : 0),
        y: [0, 0, 0.1, -10, 0.94, -8, 1.04, 0, 'in'],
      },
      [`box${n}`]: {
        turn: [0, 0, 0.12, (n - 2) * 4, 0.24, (2 - n) * 9 - (n === 2 ? 5 : 0), 0.9, (2 - n) * 7, 1.1, 0],
        y: [0, 0, 0.1, 8, 0.26, -20, 0.9, -14, 1.1, 0, 'in'],
        // The box shivers by 3 percent while it is tipped. The outer boxes lean 9 degrees towards
        // the middle, after a short swing the other way; the middle one has no side to lean to and
        // gets -5 instead.
        high: (time) => (time > 0.2 && time < 0.9 ? 1 + 0.03 * Math.sin(time * 40) : 1),
      },
    })),
    coins.names.map((name, i) => {
      // The coins are dealt out in turn: coins 0, 1 and 2 leave boxes 1, 2 and 3, and coin 3
      // starts with box 1 again.
      const [x, y] = placeOf((i % 3) + 1);
      // Each coin waits for its box and for its round: coin 4 starts at 0.2 + 0.12 + 0.13 = 0.45.
      // The last, coin 17, starts at 1.09 and is gone by 1.43, just before the counter stops
      // shaking at 1.45 and the animation ends at 1.5. The factor 0.618 scatters the landings
      // between 80 left and 80 right of the counter's middle.
      return later(0.2 + (i % 3) * 0.12 + Math.floor(i / 3) * 0.13, {
        [name]: {
          alpha: [-0.01, 0, 0, 1, 0.32, 1, 0.34, 0],
          x: [0, x, 0.34, COUNTER[0] + ((i * 0.618) % 1) * 160 - 80],
          y: [0, y - 60, 0.16, 60 - (i % 2) * 30, 'out', 0.34, COUNTER[1], 'in'],
          size: [0, 0.5, 0.14, 0.95, 0.34, 0.6],
          turn: [0, 0, 0.34, i % 2 ? 240 : -240],
        },
      });
    }),
    {
      counter: { size: (time) => (time > 0.5 && time < 1.45 ? 1 + 0.035 * Math.max(0, Math.sin(time * 42)) : 1) },
      k1: { size: [0.5, 1, 1.3, 1.12, 1.42, 1] },
    },
  ],
};
/**
 * The bell is first drawn back and let go. It passes 0 at 0.34, exactly when `rung` starts its own
 * swing from 0, so these two times must change together. `force` scales the swing, the ripples and
 * the speed of the sparks, but not the length.
 */
const rings = (force, length, events) => ({
  length,
  events,
  moves: [
    { bell: { turn: [0, 0, 0.2, -24 * force, 0.34, 0, 'in'] }, clapper: { turn: [0, 0, 0.2, 18, 0.34, 0] } },
    rung(0.34, force),
    later(0.4, [
      squash('counter', 0.14, 0.24, 0.12),
      flashing(['counter'], 0.8, 0.26),
      burst(sparks.names, { from: [0, -180], speed: 1800 * force, weight: 500, calm: 0.22, life: 0.55, size: 0.8 }),
    ]),
  ],
});

/** Both games have them all: the second wears gold, and its boxes and its counter are called by another name. */
const forGame = (grade) => {
  // Serves both as the key of the idle loop and as the reference to it from the short actions. The
  // results for both grades are spread into one object, so each name must differ between them, or
  // the second game would replace the first's.
  const over = `idle${grade + 1}`;
  // Makes a copy, since `pours` is one object used for both grades; writing `over` into it would
  // leave both actions on the second idle. The short actions don't set the metal themselves: that
  // comes with the idle they are laid over.
  const laid = (action) => ({ ...action, over });
  return {
    [over]: { length: LOOP, times: 0, moves: [inMetal(grade), swaying] },
    [`zhuan_${grade + 1}`]: {
      length: LOOP,
      times: 0,
      moves: [
        inMetal(grade),
        swaying,
        {
          helm: { turn: (time) => (time / LOOP) * 360 },
          bell: { turn: sine(7, LOOP / 2) },
          clapper: { turn: sine(14, LOOP / 2, 0.2) },
          halo: { size: (time) => 1.15 + sine(0.12, LOOP / 4)(time) },
        },
      ],
    },
    [`bao_${grade + 1}`]: laid(rings(1.2, 1, { go: 0.5 })),
    ...Object.fromEntries(BOXES.map((n) => [`${['k_2', 'k_22'][grade]}_${n}`, laid(takes(n))])),
    [['r2l', 'r2l_2'][grade]]: laid(pours),
    [['k_1', 'k_11'][grade]]: laid(rings(1, 0.8)),
  };
};

/**
 * The drawing gets the frame number as its second argument, which is how one function draws both
 * metals. `more` is spread last and would win over `frames`.
 */
const two = (draw, more) => ({ draw, frames: 2, ...more });
/**
 * The boxes and the counter hang from `board`, whose bone lies at -318, so they all sway about a
 * point high above them. Coins and sparks belong to the stage and don't sway along. The slots `k1`
 * to `k4` bring just a box and no drawing.
 */
const guhuaijinzhong = {
  light: '#FFF6D0',
  box: [-280, -350, 280, 350],
  bones: {
    stage: {},
    halo: { parent: 'stage', at: [0, -170] },
    beam: { parent: 'stage', at: [0, -318] },
    helm: { parent: 'stage', at: [0, -168], scale: 0.98 },
    bell: { parent: 'stage', at: [0, -300] },
    clapper: { parent: 'bell', at: [0, 196] },
    ring1: { parent: 'stage', at: [0, -170] },
    ring2: { parent: 'stage', at: [0, -170] },
    board: { parent: 'stage', at: [0, -318] },
    counter: { parent: 'board', at: [COUNTER[0], COUNTER[1] + 318] },
    k1: { parent: 'counter' },
    ...Object.fromEntries(
      BOXES.flatMap((n) => {
        // Stage height becomes board height by adding 318, and the further 66 moves the bone from
        // the middle of the box to its foot: 262 + 66 + 318 = 646. The slot names run one ahead of
        // the boxes, because `k1` is the counter.
        const [x, y] = placeOf(n);
        return [
          [`box${n}`, { parent: 'board', at: [x, y + 66 + 318] }],
          [`lid${n}`, { parent: `box${n}`, at: [-88, -118] }],
          [`k${n + 1}`, { parent: `box${n}`, at: [0, -62] }],
        ];
      }),
    ),
    glint: { parent: 'bell', at: [-50, 84] },
    ...coins.bones,
    ...sparks.bones,
  },
  slots: {
    halo: { draw: (ctx) => glow(ctx, 0, 0, 230, '#FFB52E', 0.8, 'source-over'), detail: 0.12 },
    beam: two(beam, { detail: 0.7 }),
    helm: two(helm, { detail: 0.85 }),
    clapper: two(clapper),
    bell: two((ctx, grade) => {
      // The drawing lies 120 below its bone, so the bell swings from its hanger at -300 and not
      // about its own middle. The middle comes to -180, where the sparks of `rings` start.
      ctx.translate(0, 120);
      bell(ctx, grade);
    }),
    ring1: { draw: ring('#FFD27A'), detail: 0.4, alpha: 0, additive: true },
    ring2: { draw: ring('#FFD27A'), detail: 0.4, alpha: 0, additive: true },
    counter: two(counter, { detail: 0.9 }),
    k1: { box: [-150, -40, 150, 40] },
    ...Object.fromEntries(
      BOXES.flatMap((n) => [
        [`lid${n}`, two(lid)],
        [`box${n}`, two(standing)],
        [`k${n + 1}`, { box: [-75, -40, 75, 40] }],
      ]),
    ),
    glint: { draw: star('#FFC24A'), alpha: 0, detail: 0.6 },
    ...coins.slots,
    ...sparks.slots,
  },
  animations: { ...forGame(0), ...forGame(1) },
};

/** The box stands on its bone, so that it can jump and tip. */
function standing(ctx, grade) {
  // Takes back the 66 by which the bone was lowered to the foot; the two numbers belong together.
  // The slots above use this function before its place in the file, which works because function
  // declarations are hoisted.
  ctx.translate(0, -66);
  box(ctx, grade);
}

export const armatures = { guhuaijinzhong };
