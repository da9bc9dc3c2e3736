// What a game has won, on one plate for all games: the dearer the win, the more it wears. A loss turns grey, cracks and sinks.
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
import { bloom, broken, crown, plate, rays } from '../../art/games/plate.mjs';
import { scallop } from '../../art/kit/ornaments.mjs';
import { SIDES } from '../parts/barrels.mjs';
import { coin, ring } from '../parts/lights.mjs';
import { glintsOn, TAILS, tail } from '../parts/ribbons.mjs';
import { dust } from '../parts/sand.mjs';

const LOOP = 1.5;
const WINGS = ['wingLeft', 'wingRight'];
const coins = crowd('coin', 30, { parent: 'stage', draw: coin });
const dusts = crowd('dust', 6, { parent: 'stage', at: [0, 50], draw: dust, detail: 0.5 });
const glints = glintsOn('frame', [
  [-268, -62],
  [150, -74],
  [322, -10],
  [-90, 70],
  [250, 62],
]);

const wing = (ctx) => {
  ctx.scale(3, 3);
  SIDES.feathers(ctx, 'pearl', 'gold');
};

// ── Wins ─────────────────────────────────────────────────────────────────────

/** It falls in on one side and swings as if it hung; then its ribbon unrolls and its shell opens. */
const swungIn = [
  {
    frame: {
      y: [0, -330, 0.26, 14, 'in', 0.4, -6, 0.52, 0],
      turn: (time) =>
        time < 0.26 ? -20 + 60 * time : -4.4 * Math.exp((0.26 - time) / 0.2) * Math.cos((time - 0.26) * 15),
      size: [0, 0.7, 0.26, 1.05, 0.44, 1],
    },
    number: { size: [0, 0, 0.28, 0.2, 0.46, 1.3, 0.6, 0.94, 0.72, 1] },
  },
  later(0.26, [
    squash('frame', 0.13, 0.26, 0.12),
    ripple('ring', 2.1, 0.5),
    { bloom: { alpha: [0, 0, 0.08, 1], size: [0, 0.3, 0.2, 1.16, 0.4, 1] } },
    { rays: { alpha: [0, 0, 0.2, 1], size: [0, 0.2, 0.4, 1, 'out'] } },
    TAILS.map((each) => ({
      [each]: { turn: [0, -80, 0.2, 16, 0.34, -6, 0.5, 0], wide: [0, 0.1, 0.2, 1.14, 0.36, 1] },
    })),
    { shell: { y: [0, 110, 0.24, -14, 0.38, 5, 0.5, 0], turn: [0, -10, 0.26, 4, 0.5, 0] } },
  ]),
];
/** The crown drops onto the plate, which gives way under it. */
const crowned = [
  {
    crown: {
      alpha: [0, 0, 0.02, 1],
      y: [0, -330, 0.24, 0, 'in', 0.36, -34, 0.48, 0, 'in'],
      turn: [0, 26, 0.24, -6, 0.36, 7, 0.48, 0],
    },
  },
  later(0.24, [
    squash('crown', 0.22, 0.22, 0.1),
    { frame: { y: blow(13, 0.22, 0.1) }, shell: { y: [0, 0, 0.1, 14] } },
    flashing(['crown', 'plate'], 0.85, 0.26),
    ripple('ring', 2.7, 0.5),
  ]),
];
const unfolded = inTurn(WINGS, 0.05, (name) => ({
  [name]: {
    alpha: [0, 0, 0.03, 1],
    turn: [0, 78, 0.26, -18, 0.46, 8, 0.62, -3, 0.76, 0],
    wide: [0, 0.2, 0.26, 1.12, 0.5, 1],
  },
}));
const thrown = (from, to, speed, seed) =>
  burst(coins.names.slice(from, to), {
    from: [0, -40],
    towards: -90,
    spread: 230,
    speed,
    weight: 2200,
    calm: 0.26,
    life: 1.1,
    flips: 1.6,
    seed,
  });

const GREAT = [0.9, 1.08, 1.32];
const turning = (time) => (time / LOOP) * 30;

const span = (rank, length, more) => ({
  length,
  moves: [
    swungIn,
    { rays: { size: GREAT[rank - 1], turn: (time) => turning(time - length) } },
    inTurn(glints.names, 0.13, (each) => later(length - 0.75, twinkle(each))),
    later(0.28, thrown(0, 10, 1900, 0)),
    more,
  ],
});

/** Coins that fall all the time, each in a lane of its own. */
const rain = coins.names.map((name, i) => {
  const part = (time) => (time / LOOP + i * 0.382) % 1;
  return {
    [name]: {
      x: (((i * 0.755) % 1) - 0.5) * 900,
      y: (time) => -330 + 660 * part(time),
      turn: (time) => 360 * (time / LOOP) * (i % 2 ? 1 : -1),
      wide: (time) => Math.max(0.2, Math.abs(Math.cos(Math.PI * (part(time) * 3 + i * 0.3)))),
      size: 0.55 + ((i * 0.755) % 1) * 0.4,
      alpha: (time) => Math.min(1, 5 * Math.sin(part(time) * Math.PI)),
    },
  };
});
const idle = (rank) => ({
  length: LOOP,
  times: 0,
  moves: [
    {
      rays: { size: GREAT[rank - 1], turn: turning },
      bloom: { size: (time) => 1 + sine(0.06, LOOP)(time) },
      frame: { y: sine(4, LOOP) },
      shell: { turn: sine(1.6, LOOP) },
      number: { size: (time) => 1 + sine(0.025, LOOP, 0.3)(time) },
    },
    TAILS.map((each) => ({ [each]: { turn: sine(3, LOOP, 0.15) } })),
    inTurn(glints.names.slice(0, 2 + rank), 0.24, (each) => later(0.05, twinkle(each))),
    rank > 1 && {
      crown: { alpha: 1, turn: sine(1.8, LOOP, 0.2), y: (time) => -Math.abs(sine(3, LOOP)(time)) },
      shell: { y: 14 },
    },
    rank > 2 && [WINGS.map((each) => ({ [each]: { alpha: 1, turn: sine(6, LOOP, 0.1) } })), rain],
  ].filter(Boolean),
});

// ── A loss ───────────────────────────────────────────────────────────────────

const BREAK = 0.46;
const lost = [
  ['rays', 'bloom', 'shell', 'plate', ...TAILS].map((each) => ({ [each]: { alpha: 0 } })),
  ['lostLeft', 'lostRight'].map((each, i) => ({
    [each]: {
      // The halves hang on each other for a while before they let go.
      turn: [BREAK, 0, BREAK + 0.1, i ? 5 : -4, BREAK + 0.2, i ? 3 : -2.4, 1.02, i ? 3.6 : -3, 1.4, i ? 24 : -18, 'in'],
      x: [BREAK, 0, BREAK + 0.08, i ? 9 : -9, 1.02, i ? 7 : -7, 1.4, i ? 30 : -30],
      y: [1.0, 0, 1.08, -8, 1.4, i ? 400 : 340, 'in'],
      alpha: [1.26, 1, 1.4, 0],
    },
  })),
  {
    frame: { y: [0, -330, 0.28, 0, 'in'], turn: [0, 9, 0.28, 0] },
    number: {
      size: [0, 0, 0.2, 0.2, 0.34, 1.12, 0.44, 1, 1.04, 1, 1.32, 0.4, 'in', 1.34, 0],
      y: [1.04, 0, 1.34, 130, 'in'],
    },
  },
  later(0.28, [
    squash('frame', 0.16, 0.24, 0.1),
    burst(dusts.names.slice(0, 3), { towards: -90, spread: 180, speed: 700, life: 0.5 }),
  ]),
  later(BREAK, [
    { frame: { x: blow(10, 0.1, 0.08) } },
    flashing(['lostLeft', 'lostRight'], 0.6, 0.12),
    burst(dusts.names.slice(3), { from: [0, -40], speed: 600, weight: 500, life: 0.6 }),
  ]),
];

const game_plate = {
  light: '#FFFBE4',
  box: [-450, -210, 450, 210],
  bones: {
    stage: {},
    rays: { parent: 'stage', at: [0, -14] },
    bloom: { parent: 'stage', at: [0, -6] },
    ring: { parent: 'stage' },
    frame: { parent: 'stage' },
    wingRight: { parent: 'frame', at: [214, -18], turn: 24 },
    wingLeft: { parent: 'frame', at: [-214, -18], turn: -24, scale: [-1, 1] },
    shell: { parent: 'frame', at: [0, -40] },
    tailRight: { parent: 'frame', at: [308, 20], loose: 0.2 },
    tailLeft: { parent: 'frame', at: [-308, 20], scale: [-1, 1], loose: 0.2 },
    plate: { parent: 'frame' },
    crown: { parent: 'frame', at: [0, -84] },
    lostLeft: { parent: 'frame' },
    lostRight: { parent: 'frame' },
    number: { parent: 'frame' },
    ...coins.bones,
    ...dusts.bones,
    ...glints.bones,
  },
  slots: {
    rays: { draw: rays, additive: true, detail: 0.4 },
    bloom: { draw: bloom, detail: 0.15 },
    ...Object.fromEntries(Object.entries(coins.slots).slice(0, 20)),
    ...Object.fromEntries(WINGS.map((each) => [each, { draw: wing, alpha: 0, detail: 0.9 }])),
    shell: { draw: (ctx) => scallop(ctx, 128) },
    ...Object.fromEntries(TAILS.map((each) => [each, { draw: tail('win') }])),
    plate: { draw: plate },
    lostLeft: { draw: broken(-1), alpha: 0 },
    lostRight: { draw: broken(1), alpha: 0 },
    crown: { draw: crown, alpha: 0 },
    number: { box: [-260, -50, 260, 50] },
    ring: { draw: ring('#FFF1B8', 0.6), detail: 0.4, alpha: 0, additive: true },
    ...dusts.slots,
    ...glints.slots,
    ...Object.fromEntries(Object.entries(coins.slots).slice(20)),
  },
  animations: {
    span_1: span(1, 1.3, []),
    span_2: span(2, 1.6, [later(0.6, crowned), later(0.84, thrown(10, 24, 2200, 9))]),
    span_3: span(3, 2, [
      later(0.6, crowned),
      later(0.84, [unfolded, thrown(10, 30, 2700, 9)]),
      later(1.16, flashing(['wingLeft', 'wingRight', 'crown'], 0.6, 0.3)),
    ]),
    idle_1: idle(1),
    idle_2: idle(2),
    idle_3: idle(3),
    lose: { length: 1.4, moves: lost },
  },
};

export const armatures = { game_plate };
