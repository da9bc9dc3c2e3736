// The great words of the lamps, the wheel, the sage and the weaver: the more of a ring is full, the more stands behind them.
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  ripple,
  sine,
  slam,
  twinkle,
} from '../../../tools/pack/armature/moves.mjs';
import { glow } from '../../art/base/light.mjs';
import { crown, rays } from '../../art/games/plate.mjs';
import { blaze } from '../../art/games/toys.mjs';
import { SIDES } from '../parts/barrels.mjs';
import { lightning } from '../parts/companions.mjs';
import { heavy } from '../parts/letters.mjs';
import { coin, ring, star } from '../parts/lights.mjs';
import { band, glintsOn, TAILS, tail } from '../parts/ribbons.mjs';

const LOOP = 1.5;
const SPAN = 1.6;
const MOST = 5;
/** Half the ribbon, as it is drawn. */
const HALF = 318;
const WINGS = ['wingLeft', 'wingRight'];
const letters = Array.from({ length: MOST }, (_, i) => `letter${i + 1}`);
const coins = crowd('coin', 26, { parent: 'stage', draw: coin });
const stars = crowd('star', 12, { parent: 'stage', draw: star('#FFE27A'), detail: 0.5 });
const glints = glintsOn('ribbon', [
  [-262, -54],
  [110, -72],
  [286, 30],
  [-80, 46],
]);

const wing = (ctx) => {
  ctx.scale(3, 3);
  SIDES.feathers(ctx, 'pearl', 'gold');
};
const halo = (look) => (ctx) => {
  ctx.scale(1.9, 1);
  glow(ctx, 0, 0, 220, look === 'win' ? '#FF8A2E' : '#4AA8FF', 0.9, 'source-over');
};
/** What burns or strikes behind the ribbon. */
const BEHIND = {
  win: {
    count: 9,
    slot: { draw: blaze, detail: 1.3 },
    moves: (names) =>
      names.map((name, i) => ({
        [name]: {
          wide: 1.5,
          high: (time) => 1.55 + (i % 3) * 0.24 + 0.2 * Math.sin((time / LOOP) * Math.PI * 2 * 5 + i * 2.1),
          turn: (time) => (i - 4) * 4 + 4 * Math.sin((time / LOOP) * Math.PI * 2 * 3 + i * 1.3),
        },
      })),
  },
  start: {
    count: 4,
    slot: { draw: lightning, frames: 3 },
    moves: (names) =>
      names.map((name, i) => ({
        [name]: {
          alpha: (time) => [1, 0, 0.6, 1, 0, 0, 0, 0, 0, 0][Math.floor(((time / LOOP) * 2 + i * 0.31) * 10) % 10],
          frame: i % 3,
          high: 0.86,
        },
      })),
  },
};
const thrown = (from, to, speed, seed = 0) =>
  burst(coins.names.slice(from, to), {
    towards: -90,
    spread: 220,
    speed,
    weight: 2300,
    calm: 0.26,
    life: 1,
    flips: 1.6,
    seed,
  });

/** `words`: name of the animation: [what it says, rank from 1 to 3]. */
const slams = (look, words, { opens, loops }) => {
  const glyphs = [...new Set(Object.values(words).flatMap(([text]) => [...text]))];
  const { count, slot, moves: stir } = BEHIND[look];
  const behind = crowd('behind', count, { parent: 'ribbon', ...slot, alpha: 1 });
  behind.names.forEach((name, i) => {
    behind.bones[name].at = [((i + 0.5) / count - 0.5) * 600, 10 - 24 * Math.cos(((i + 0.5) / count - 0.5) * 3)];
  });

  /** Where the letters stand, and which ones. */
  const set = (text) => {
    const apart = Math.min(172, 780 / text.length);
    return letters.map((name, i) => {
      const x = (i - (text.length - 1) / 2) * apart;
      return {
        [name]: i < text.length ? { x, y: -14 + (x / 100) ** 2 * 1.6, frame: glyphs.indexOf(text[i]) } : { alpha: 0 },
      };
    });
  };
  const wide = (text) => Math.min(1.34, 0.62 + text.length * 0.16);
  const worn = (rank) => [
    { crown: { alpha: rank > 1 ? 1 : 0 } },
    WINGS.map((name) => ({ [name]: { alpha: rank > 2 ? 1 : 0 } })),
    { rays: { size: [0.9, 1.1, 1.35][rank - 1] } },
  ];
  const span = ([text, rank]) => ({
    length: SPAN,
    moves: [
      set(text),
      worn(rank),
      stir(behind.names),
      {
        ribbon: { wide: wide(text) },
        rays: {
          alpha: [0, 0, 0.14, 1],
          size: [0, 0.1, 0.3, 1.1, 'out', 0.5, 1],
          turn: (time) => ((time - SPAN) / LOOP) * 30,
        },
        halo: { alpha: [0, 0, 0.14, 1] },
      },
      { ribbon: { wide: [0, 0, 0.14, 1.1, 0.26, 0.96, 0.36, 1], high: [0, 0.5, 0.1, 0.9, 0.2, 1.1, 0.36, 1] } },
      TAILS.map((each) => ({
        [each]: { turn: [0, -70, 0.14, -50, 0.32, 14, 0.46, -5, 0.62, 0], wide: [0.05, 0.1, 0.26, 1.15, 0.44, 1] },
      })),
      behind.names.map((name, i) => ({ [name]: { size: [0.1, 0, 0.24 + (i % 3) * 0.04, 1.3, 'out', 0.46, 1] } })),
      inTurn(letters.slice(0, text.length), 0.13, (name) =>
        later(0.2, [slam(name, 0.18), later(0.18, { ribbon: { y: blow(9, 0.18, 0.07) } })]),
      ),
      // With the last letter all bursts.
      later(0.38 + (text.length - 1) * 0.13, [
        ripple('ring', 2.4, 0.6),
        flashing(['band'], 0.6, 0.2),
        thrown(0, 12 + rank * 4, 1500 + rank * 300),
        burst(stars.names, { spread: 360, speed: 2000, weight: 300, calm: 0.2, life: 0.5 }),
        { stage: { y: blow(6 + rank * 3, 0.13, 0.12) } },
      ]),
      rank > 1
        ? {
            crown: {
              y: [0, -500, 0.78, -330, 1, 0, 'in', 1.1, -22, 1.2, 0],
              turn: [0.78, 24, 1, -5, 1.2, 0],
            },
          }
        : [],
      WINGS.map((name) => ({
        [name]: {
          alpha: [0.85, 0, 0.87, 1],
          turn: [0.86, 84, 1.1, -16, 1.28, 7, 1.44, 0],
          wide: [0.86, 0.1, 1.1, 1.1, 1.3, 1],
        },
      })),
    ],
  });
  const idle = ([text, rank]) => ({
    length: LOOP,
    times: 0,
    moves: [
      set(text),
      worn(rank),
      stir(behind.names),
      {
        ribbon: { wide: wide(text), y: sine(4, LOOP) },
        rays: { turn: (time) => (time / LOOP) * 30 },
        crown: { turn: sine(2, LOOP, 0.2) },
      },
      // A wave runs through the letters.
      letters.map((name, i) => ({
        [name]: { y: (time) => -10 * Math.max(0, Math.sin((time / LOOP) * Math.PI * 2 - i * 0.7)) ** 3 },
      })),
      TAILS.map((each) => ({ [each]: { turn: sine(3, LOOP, 0.15) } })),
      WINGS.map((name) => ({ [name]: { turn: sine(6, LOOP, 0.1) } })),
      inTurn(glints.names, 0.27, (name) => later(0.05, twinkle(name))),
    ],
  });

  return {
    light: '#FFFBE0',
    box: [-450, -210, 450, 210],
    bones: {
      stage: {},
      rays: { parent: 'stage' },
      halo: { parent: 'stage' },
      ring: { parent: 'stage' },
      ribbon: { parent: 'stage', at: [0, 10] },
      ...behind.bones,
      wingRight: { parent: 'stage', at: [318, -16], turn: 24, scale: 0.94 },
      wingLeft: { parent: 'stage', at: [-318, -16], turn: -24, scale: [-0.94, 0.94] },
      tailRight: { parent: 'ribbon', at: [HALF - 26, 18], loose: 0.2 },
      tailLeft: { parent: 'ribbon', at: [26 - HALF, 18], scale: [-1, 1], loose: 0.2 },
      crown: { parent: 'stage', at: [0, -126], scale: 0.86 },
      ...Object.fromEntries(letters.map((name) => [name, { parent: 'stage' }])),
      ...coins.bones,
      ...stars.bones,
      ...glints.bones,
    },
    slots: {
      rays: { draw: rays, detail: 0.35, additive: true },
      halo: {
        draw: halo(look),
        detail: 0.15,
      },
      ...Object.fromEntries(Object.entries(coins.slots).slice(0, 14)),
      ...Object.fromEntries(WINGS.map((name) => [name, { draw: wing, detail: 0.9 }])),
      ...behind.slots,
      ...Object.fromEntries(TAILS.map((each) => [each, { draw: tail(look) }])),
      band: { bone: 'ribbon', draw: band(look) },
      crown: { draw: crown },
      ...Object.fromEntries(letters.map((name) => [name, { draw: say(glyphs), frames: glyphs.length }])),
      ring: { draw: ring('#FFF1B8', 0.6), detail: 0.4, alpha: 0, additive: true },
      ...Object.fromEntries(Object.entries(coins.slots).slice(14)),
      ...stars.slots,
      ...glints.slots,
    },
    animations: Object.fromEntries(
      Object.entries(words).flatMap(([name, word]) => [
        [`${name}_${opens}`, span(word)],
        [`${name}_${loops}`, idle(word)],
      ]),
    ),
  };
};
const spoken = new Map();
/** One drawing for all letters of a word, so that each is kept once. */
const say = (glyphs) => {
  const key = glyphs.join('');
  if (!spoken.has(key)) spoken.set(key, (ctx, frame) => heavy(glyphs[frame], 'gold', 158)(ctx));
  return spoken.get(key);
};

export const armatures = {
  luckydb_luxtxs: slams('win', { murvartgjjs: ['官运亨通', 3] }, { opens: 's', loops: 'idle' }),
  luckydb_zhizhu_b1: slams('start', { murvartzzj: ['网罗天下', 3] }, { opens: 'wltx', loops: 'idle' }),
  luckyT_get: slams(
    'win',
    { luckyT_1: ['小满贯', 1], luckyT_2: ['大满贯', 2], luckyT_3: ['超级大满贯', 3] },
    { opens: 'span', loops: 'idle' },
  ),
  luckyW_over: slams(
    'start',
    { neimanguan: ['内满贯', 1], waimanguan: ['外满贯', 2], damanguan: ['大满贯', 3] },
    { opens: 'span', loops: 'loop' },
  ),
};
