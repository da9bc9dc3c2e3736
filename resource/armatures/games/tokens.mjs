// The tyrant's dragon lies around its gong: it strikes tokens out of it, breathes on them until they are dearer, and brings the sum.
import {
  blow,
  breathe,
  burst,
  course,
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
import { glow } from '../../art/base/light.mjs';
import { rays } from '../../art/base/solid.mjs';
import { fumes } from '../../art/games/blackDragon.mjs';
import { board, gong, TYRANT } from '../../art/games/tokens.mjs';
import { muzzleFlash } from '../../art/shots/flashes.mjs';
import { bodyOf, headOf, joined, legsOf, tuftOf } from '../parts/dragons.mjs';
import { coin, ring, star } from '../parts/lights.mjs';

const SIZE = 5;
/**
 * Radius of the dragon's way around the gong. It sets the length of the body and, in the skeleton,
 * how far above the centre `root` lies, so that the two stay matched.
 */
const R = 205;
/**
 * Where `heart` hangs on the stage. Bursts whose crowd belongs to the stage need it as their
 * origin to come out of the gong.
 */
const CENTRE = [0, 62];
/** From the neck over the gong down its left side, below it and up again on its right. */
const ways = Array.from({ length: 11 }, (_, i) => 12 - i * 27.5);

/**
 * The length is divided by `SIZE`, so that multiplied by it again it stays R * 5.3, about 1087,
 * when the dragon is made thicker or thinner.
 */
const body = bodyOf(TYRANT, {
  ways,
  length: (R * 5.3) / SIZE,
  size: SIZE,
  crestHeight: 0.9,
  width: [
    [0, 1.6],
    [0.2, 5],
    [0.55, 9.6],
    [0.85, 10.6],
    [1, 8.6],
  ],
});
const head = headOf(TYRANT, { size: 4.3, at: [6, -10] });
const legs = legsOf(TYRANT, body, SIZE * 0.8, [
  ['fore', 3, -58],
  ['hind', 7, 150],
]);
const flesh = joined([body, tuftOf(TYRANT, body, SIZE), legs, head]);
/**
 * Slots that name no `detail` get 0.8, and those that do keep theirs. Only the slots change; the
 * bones are still taken from `flesh`.
 */
const calmer = Object.fromEntries(
  Object.entries(flesh.slots).map(([name, slot]) => [name, { ...slot, detail: slot.detail ?? 0.8 }]),
);

/**
 * They are taken from the front of the list: `struck` uses 1 + the rounded force, so 1.4 gives two
 * rings and 1.6 all three. A greater force adds no more, as the slice ends with the list.
 */
const RINGS = ['ring1', 'ring2', 'ring3'];
const GLINTS = ['glint1', 'glint2', 'glint3'];
const sparks = crowd('spark', 14, { parent: 'stage', draw: star('#FFC24A'), detail: 0.6, depth: 10 });
const coins = crowd('coin', 16, { parent: 'stage', draw: coin, depth: 10 });
/**
 * The strongest `grumbles` uses 2 + 3 * 2 = 8, which is all of them.
 */
const smokes = crowd('smoke', 8, { parent: 'stage', draw: fumes, detail: 0.6, depth: 9 });
/**
 * The flash is turned by a quarter before it is stretched, so 2.7 and 3.2 apply to its own axes.
 * Each frame is a further step of 0.14; the frames 0 to 4 that `breathes` runs through go from
 * 0.06 to 0.62.
 */
const flame = (ctx, frame) => {
  ctx.rotate(Math.PI / 2);
  ctx.scale(2.7, 3.2);
  muzzleFlash(ctx, 'gold', 0.06 + frame * 0.14);
};

/**
 * The periods in `alive` are this or 1, which fits into it twice, so its waves close when the loop
 * starts again.
 */
const LOOP = 2;
/**
 * The dragon at rest. `ban_rest` plays just this, and `lying` puts the same under the loops of the
 * sum, so a change here shows in all of them. The eye blinks once a loop, from 1.4 to 1.52.
 */
const alive = [
  breathe('root', { every: LOOP, rise: 7, lean: 1.5 }),
  wave(body.names, { reach: 3, every: LOOP, along: 1.2 }),
  inTurn(head.strands, 0.13, ({ names }) => wave(names, { reach: 10, every: 1, along: 0.6 })),
  {
    head: { turn: sine(4, LOOP, 0.15) },
    jaw: { turn: (time) => 6 + sine(5, LOOP, 0.2)(time) },
    eye: { frame: [0, 0, 1.4, 3, 'hold', 1.52, 0, 'hold'] },
    gong: { turn: sine(1.6, LOOP, 0.3) },
    light: { size: (time) => 1 + sine(0.05, LOOP)(time), turn: (time) => (time / LOOP) * 30 },
  },
];

/** The gong is struck `at` a moment: it swings, and rings run out from it. */
const struck = (at, force = 1) =>
  later(at, [
    { gong: { turn: blow(7 * force, 0.3, 0.22) } },
    squash('gong', 0.12 * force, 0.16, 0.16),
    flashing(['gong'], 0.85, 0.24),
    inTurn(RINGS.slice(0, 1 + Math.round(force)), 0.12, (each) => ripple(each, 1.5 + force, 0.6)),
    { stage: { y: blow(5 * force, 0.12, 0.1) } },
  ]);
/** It draws breath, rears and throws its head forward until `hold`. */
const roars = (at, hold, force = 1, way = 0) => ({
  root: {
    x: [0, 0, at - 0.14, -24 * force, at, 22 * force, hold, 14, hold + 0.34, 0],
    turn: [0, 0, at - 0.14, -10, at, 5 + way / 4, hold, 4 + way / 4, hold + 0.34, 0],
  },
  head: {
    turn: [0, 0, at - 0.14, -16, at, 8 + way, hold, 5 + way, hold + 0.34, 0],
    size: [at - 0.3, 1, at - 0.12, 0.94, at + 0.02, 1.08 + 0.08 * force, hold, 1.06 + 0.06 * force, hold + 0.34, 1],
  },
  jaw: { turn: [0, 0, at - 0.16, -10, at - 0.02, 28, hold, 24, hold + 0.2, 0] },
  eye: { frame: [0, 2, 'hold', at - 0.06, 1, 'hold', hold, 0, 'hold'] },
  crest1: { turn: [at, 0, at + 0.1, 24, hold, 12, hold + 0.3, 0] },
  beard1: { turn: [at, 0, at + 0.1, -24, hold, -12, hold + 0.3, 0] },
});

// ── Its steps, stronger each time ────────────────────────────────────────────

/** The tail strikes the gong, and what is in it comes out. */
const spits = (strength) => {
  // Strengths 1, 2 and 3 give 1, 1.4 and 1.8. The same force drives the roar, the blow on the gong
  // and the speed of the sparks.
  const force = 0.6 + strength * 0.4;
  // The tail swings from joint 6 on, more towards its end, and joint 10 in full. At 0.46, when the
  // gong is struck, it is near the far point of its backswing. `bi` shows from 0.5, and at 1 it is
  // largest and starts to fade; `fly` and the sparks come at that same moment, so these times
  // belong together.
  return {
    length: 1.8,
    over: 'ban_rest',
    events: { fly: 1 },
    moves: [
      course(body.names, (time, i) =>
        i > 5 && time < 0.5 ? 22 * Math.sin((time / 0.5) * Math.PI * 1.5) * ((i - 5) / 5) : 0,
      ),
      roars(0.5, 0.9, force),
      struck(0.46, force),
      {
        bi: {
          alpha: [0, 0, 0.48, 0, 0.5, 1, 1, 1, 1.06, 0],
          size: [0, 0, 0.5, 0.2, 0.66, 1.3, 0.78, 0.96, 0.9, 1.06, 1, 1.5, 'in'],
          y: [0.5, 0, 0.72, -14, 1, 0],
        },
        light: { size: [0.46, 1, 0.6, 1.3 + 0.15 * strength, 1.2, 1] },
      },
      later(1, [
        ripple('ring3', 2 + force, 0.5),
        burst(sparks.names.slice(0, 6 + strength * 2), {
          from: CENTRE,
          speed: 1900 * force,
          weight: 400,
          calm: 0.22,
          life: 0.7,
          size: 0.6,
        }),
      ]),
    ],
  };
};
/** It breathes golden fire over all tokens. */
const breathes = (strength) => {
  const force = 0.6 + strength * 0.4;
  // The head is turned 34 further down than in the other roars, to 42, and `root` leans along by a
  // quarter of that. `change` comes at 0.9, when the glow on `heat`, on its way from -760 to 760
  // between 0.6 and 1.24, is near the middle; rings and sparks start with it.
  return {
    length: 1.6,
    over: 'ban_rest',
    events: { change: 0.9 },
    moves: [
      roars(0.6, 1.16, force, 34),
      {
        flame: {
          alpha: [0.58, 0, 0.6, 1, 1.14, 1, 1.2, 0],
          // The flame already begins to show at 0.58, so frame 0 is held until 0.6, where the
          // count would otherwise be negative. From then on a round of five frames takes about
          // 0.36.
          frame: (time) => (time < 0.6 ? 0 : Math.floor((time - 0.6) * 14) % 5),
        },
        mouth: { size: [0.4, 0.3, 0.62, 0.9 * force, 0.7, 1.2 * force, 1.14, force] },
        sweep: { alpha: [0.6, 0, 0.66, 1, 1.1, 0.9, 1.4, 0] },
        heat: { x: [0.6, -760, 1.24, 760, 'both'], size: 0.85 + 0.15 * strength },
      },
      later(0.9, [
        { stage: { y: blow(7 * force, 0.12, 0.12) } },
        inTurn(RINGS, 0.1, (each) => ripple(each, 3 + force, 0.55)),
        burst(sparks.names, { from: [0, 100], speed: 2600, weight: -200, calm: 0.24, life: 0.65, size: 0.7 }),
      ]),
    ],
  };
};
/** It only roars, and smoke comes out of its nose. */
const grumbles = (strength) => ({
  length: 1.2,
  over: 'ban_rest',
  moves: [
    roars(0.4, 0.74, 0.6 + strength * 0.3),
    later(0.4, [
      inTurn(RINGS.slice(0, strength), 0.1, (each) => ripple(each, 1.6 + strength * 0.4, 0.5)),
      { stage: { x: blow(4 * strength, 0.08, 0.14) } },
    ]),
    later(
      0.44,
      burst(smokes.names.slice(0, 2 + strength * 2), {
        from: [230, -120],
        towards: -20,
        spread: 60,
        speed: 900,
        weight: -340,
        calm: 0.24,
        life: 0.7,
        size: 0.7,
      }),
    ),
  ],
});

// ── The sum ──────────────────────────────────────────────────────────────────

/**
 * Where dragon and board are while it counts, and at the end: it gives way to the tokens, the board hangs between the upper
 * guns, then all comes together.
 */
const COUNTING = { heart: { x: -420, y: -112, size: 0.64 }, board: { x: -100, y: 6, size: 0.8 } };
/**
 * These are offsets from the places in the skeleton. The board hangs there at [96, -238], so -96
 * and 300 bring it to [0, 62], which is `CENTRE`: it ends up on the gong. If either place changes,
 * these must follow.
 */
const TOGETHER = { heart: { x: 0, y: 0, size: 1 }, board: { x: -96, y: 300, size: 0.94 } };
/**
 * `board` and `number` start out invisible, so they have to be shown here as well as put in place.
 */
const lying = ({ heart, board: plate }) => [
  alive,
  { heart, board: plate },
  { board: { alpha: 1 }, number: { alpha: 1 } },
];
/** From one of these to another, laid over the second; `way` are the parts of the way that are left at each time. */
const moved = (from, to, way) =>
  ['heart', 'board'].map((part) => ({
    [part]: Object.fromEntries(
      Object.entries(from[part])
        .filter(([channel, value]) => value !== to[part][channel])
        .map(([channel, value]) => {
          // What still separates this channel from its end. Going from `COUNTING` to `TOGETHER`,
          // the size of `heart` has a gap of 0.64 - 1 = -0.36 and its x one of -420.
          const gap = value - to[part][channel];
          // The value that changes nothing when laid over another: 1 for a size, 0 for a shift.
          // With the whole way left, the size of `heart` starts at 1 - 0.36 = 0.64, and with none
          // left it is 1.
          const size = channel === 'size' ? 1 : 0;
          return [channel, way.map((each, i) => (i % 2 && typeof each === 'number' ? size + gap * each : each))];
        }),
    ),
  }));
/**
 * The board is already where it will be while counting, so `moved` finds no difference for it and
 * only `heart` travels in `ban_span`.
 */
const STRIKING = { heart: { x: 0, y: 0, size: 1 }, board: COUNTING.board };

/**
 * `heart` carries light, gong and dragon, so one move shifts them together. `coil` lies between it
 * and the dragon, so that the dragon can wind itself in while the gong stays. Rings and `bi` hang
 * on the gong and share its swing. `bi` and `number` have a box but no drawing of their own. The
 * `depth` values put light and gong behind, and rings, fire, tokens, board and number in front in
 * that order.
 */
const eff_long_mode = {
  light: '#FFF6D0',
  box: [-640, -360, 640, 360],
  bones: {
    stage: {},
    heat: { parent: 'stage', at: [0, 90] },
    heart: { parent: 'stage', at: CENTRE },
    light: { parent: 'heart' },
    gong: { parent: 'heart', scale: 1.1 },
    coil: { parent: 'heart' },
    root: { parent: 'coil', at: [72, -R] },
    ...flesh.bones,
    bi: { parent: 'gong' },
    ...Object.fromEntries(RINGS.map((each) => [each, { parent: 'gong' }])),
    board: { parent: 'stage', at: [96, -238] },
    number: { parent: 'board' },
    glint1: { parent: 'board', at: [-250, -62] },
    glint2: { parent: 'board', at: [236, 58] },
    glint3: { parent: 'board', at: [90, -60] },
    ...smokes.bones,
    ...sparks.bones,
    ...coins.bones,
  },
  slots: {
    halo: {
      bone: 'light',
      // It sits on the bone `light`, so it grows and shrinks together with the rays.
      draw: (ctx) => glow(ctx, 0, 0, 420, '#FFB02E', 0.7, 'source-over'),
      detail: 0.1,
      depth: -12,
    },
    light: { draw: (ctx) => rays(ctx, 0, 0, 420, '#FFD27A'), detail: 0.3, depth: -12 },
    gong: { draw: gong, depth: -10 },
    ...calmer,
    flame: { bone: 'mouth', draw: flame, frames: 6, detail: 0.4, alpha: 0, depth: 8 },
    sweep: {
      bone: 'heat',
      // Narrowed to 266 along x against 380 along y, it passes as an upright front when `heat`
      // carries it across.
      draw: (ctx) => {
        ctx.scale(0.7, 1);
        glow(ctx, 0, 0, 380, '#FFB02E', 0.95, 'source-over');
      },
      detail: 0.1,
      alpha: 0,
      additive: true,
      depth: 9,
    },
    ...Object.fromEntries(
      RINGS.map((each) => [each, { draw: ring('#FFD27A'), detail: 0.4, alpha: 0, additive: true, depth: 7 }]),
    ),
    ...smokes.slots,
    bi: { box: [-65, -90, 65, 90], depth: 10, alpha: 0 },
    board: { draw: board, alpha: 0, depth: 11 },
    number: { box: [-260, -50, 260, 50], depth: 12, alpha: 0 },
    ...sparks.slots,
    ...coins.slots,
    ...Object.fromEntries(GLINTS.map((each) => [each, { draw: star('#FFC24A'), detail: 0.6, alpha: 0, depth: 12 }])),
  },
  animations: {
    ban_rest: { length: LOOP, times: 0, moves: alive },
    // The gong falls in and rings; out of its light the dragon winds itself around it.
    span: {
      length: 2,
      over: 'ban_rest',
      moves: [
        {
          gong: { y: [0, -760, 0.34, 0, 'in', 0.44, -30, 0.54, 0, 'in'], turn: [0, -50, 0.34, 0] },
          light: { size: [0, 0, 0.34, 0, 0.6, 1.3, 0.8, 1] },
          coil: {
            size: [0, 0, 0.5, 0, 0.52, 2.1, 'hold', 1.24, 0.92, 'both', 1.4, 1.04, 1.54, 1],
            turn: [0.5, -430, 1.24, 12, 'both', 1.42, -5, 1.56, 0],
            x: [0.5, -500, 0.9, -60, 1.2, 0],
          },
        },
        course(
          body.names,
          (time, i) => Math.max(0, 1 - Math.abs(time - 0.9) / 0.5) * 9 * Math.sin(time * 13 - i * 0.8),
        ),
        struck(0.34, 0.7),
        struck(1.28, 1.4),
        later(1.3, [
          roars(0.16, 0.46, 1.2),
          burst(sparks.names, { from: CENTRE, speed: 2400, weight: 700, calm: 0.22, life: 0.7, size: 0.7 }),
        ]),
      ],
    },
    ...Object.fromEntries(
      [1, 2, 3].flatMap((strength) => [
        [`yin_${strength}a`, spits(strength)],
        [`yin_${strength}b`, breathes(strength)],
        [`yin_${strength}c`, grumbles(strength)],
      ]),
    ),
    ban_idle: {
      length: LOOP,
      times: 0,
      moves: [lying(COUNTING), inTurn(GLINTS, 0.5, (each) => later(0.1, twinkle(each)))],
    },
    ban_span: {
      length: 0.8,
      over: 'ban_idle',
      moves: [
        moved(STRIKING, COUNTING, [0, 1, 0.1, 1.06, 0.42, -0.07, 'out', 0.6, 0.02, 0.74, 0]),
        {
          board: {
            wide: [0, 0, 0.3, 0, 0.48, 1.08, 0.6, 0.97, 0.72, 1],
            high: [0, 0.5, 0.3, 0.5, 0.5, 1.1, 0.64, 0.97, 0.76, 1],
          },
          jaw: { turn: [0.1, 0, 0.34, 26, 0.56, 10, 0.8, 0] },
        },
        later(0.42, flashing(['board'], 0.8, 0.26)),
      ],
    },
    end3: {
      length: LOOP,
      times: 0,
      moves: [lying(TOGETHER), inTurn(GLINTS, 0.4, (each) => later(0.1, twinkle(each)))],
    },
    end2: {
      length: 1.2,
      over: 'end3',
      moves: [
        moved(COUNTING, TOGETHER, [0, 1, 0.12, 1.07, 0.46, 0, 'in']),
        later(0.46, [
          squash('board', 0.24, 0.26, 0.13),
          flashing(['board', 'gong'], 0.9, 0.3),
          struck(0, 1.6),
          burst(coins.names, {
            from: CENTRE,
            towards: -90,
            spread: 260,
            speed: 2300,
            weight: 2000,
            calm: 0.24,
            life: 0.74,
            flips: 1.8,
            size: 1.1,
          }),
        ]),
        roars(0.5, 0.84, 1),
      ],
    },
  },
};

/**
 * The nine `yin` animations are put together from a strength of 1 to 3 and a letter: a spits, b
 * breathes and c grumbles. The openings `span`, `ban_span` and `end2` each name in `over` the loop
 * they lead to: `ban_rest`, `ban_idle` and `end3`.
 */
export const armatures = { eff_long_mode };
