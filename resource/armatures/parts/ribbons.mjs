// The ribbon on which great words stand: band, tails, shell and light in the colours of the occasion.
import { blow, crowd, inTurn, later, sine, slam, twinkle } from '../../../tools/pack/armature/moves.mjs';
import { glow } from '../../art/base/light.mjs';
import { tones } from '../../art/base/palette.mjs';
import {
  castShadow,
  fillShape,
  pen,
  placed,
  rays,
  slab,
  solid,
  tube,
  vertical,
  within,
} from '../../art/base/solid.mjs';
import { icon } from '../../art/icons/icons.mjs';
import { scallop } from '../../art/kit/ornaments.mjs';
import { star } from './lights.mjs';

export const LOOKS = {
  win: {
    tone: tones.red,
    band: ['#FF8A7C', '#F8404F', '#C81A48'],
    tail: ['#E0304C', '#980F38'],
    trim: tones.gold,
    light: '#FFC24A',
  },
  start: {
    tone: tones.sky,
    band: ['#6FD0FF', '#2F8EF2', '#1A55C8'],
    tail: ['#2472DC', '#123E9C'],
    trim: tones.gold,
    light: '#6FE0FF',
  },
  bonus: {
    tone: tones.violet,
    band: ['#C9A8FF', '#8A58F4', '#5626C4'],
    tail: ['#6A38D8', '#3A1690'],
    trim: tones.gold,
    light: '#D49CFF',
  },
  fail: {
    tone: tones.stone,
    band: ['#9DB4D6', '#6680AC', '#42587F'],
    tail: ['#526A94', '#2E4062'],
    trim: tones.silver,
    light: '#8CB4F0',
  },
};

/** Half the length of the band. */
const HALF = 318;

export const band = (look) => (ctx) => {
  const { tone, band: colours, trim } = LOOKS[look];
  const shape = pen(`M${-HALF} -44Q0 -78 ${HALF} -44L${HALF - 8} 62Q0 28 ${8 - HALF} 62Z`);
  ctx.save();
  castShadow(ctx, 'rgba(4,8,40,.55)', 12, 0, 7);
  fillShape(ctx, shape, tone.rim);
  ctx.restore();
  solid(ctx, shape, tone, { rim: 3, fill: vertical(ctx, -62, 60, ...colours) });
  within(ctx, shape, () => {
    const gloss = pen(`M${-HALF} -50Q0 -84 ${HALF} -50L${HALF} -14Q0 -46 ${-HALF} -14Z`);
    fillShape(ctx, gloss, vertical(ctx, -70, -16, 'rgba(255,255,255,.34)', 'rgba(255,255,255,.08)'));
  });
  for (const level of [-33, 50]) {
    const edge = (c) => {
      c.moveTo(-HALF + 3, level);
      c.quadraticCurveTo(0, level - 34, HALF - 3, level);
    };
    tube(ctx, edge, 6, trim, 1.8);
  }
};

/** Hangs behind the right end of the band, from 0, 0. */
export const tail = (look) => (ctx) => {
  const { tone, tail: colours } = LOOKS[look];
  const shape = pen('M-26 -40L116 -20L84 20L112 62L-26 46Z');
  solid(ctx, shape, tone, { rim: 3, fill: vertical(ctx, -36, 58, ...colours) });
  fillShape(ctx, pen('M-26 -40L14 -34L-26 46Z'), `${tone.rim}90`);
};

/** Calm ground for an amount. */
export const tray = (half, high) => (ctx) => {
  const shape = slab(-half, -high, half * 2, high * 2, high);
  solid(ctx, shape, tones.navy, { rim: 2.5, fill: vertical(ctx, -high, high, '#0B2C78', '#164AA8') });
  tube(ctx, shape, 4, tones.gold, 1.4);
};

/** A shell that opens behind the band, with what it is about in front of it. */
export const crest = (look, name) => (ctx) => {
  scallop(ctx, 118, 9, LOOKS[look].trim);
  if (name) placed(ctx, 0, -58, 0, 1, () => icon(ctx, name, 0, 0, 96));
};

export const beams = (look) => (ctx) => rays(ctx, 0, 0, 380, LOOKS[look].light, { count: 12 });
export const halo = (look) => (ctx) => {
  ctx.scale(1.7, 1);
  glow(ctx, 0, 0, 230, LOOKS[look].light, 0.75, 'source-over');
};

// ── How it hangs together ────────────────────────────────────────────────────

export const LETTERS = ['letter1', 'letter2', 'letter3', 'letter4'];
export const TAILS = ['tailLeft', 'tailRight'];
/** Where its metal catches the light. */
export const GLINTS = [
  [-262, -52],
  [120, -76],
  [284, 34],
  [-96, 48],
  [30, -60],
];

export const ribbonBones = ({ parent = 'stage', at, scale } = {}) => ({
  banner: { parent, at, scale },
  crest: { parent: 'banner', at: [0, -56] },
  tailRight: { parent: 'banner', at: [HALF - 26, 18], loose: 0.2 },
  tailLeft: { parent: 'banner', at: [26 - HALF, 18], scale: [-1, 1], loose: 0.2 },
  ...Object.fromEntries(
    LETTERS.map((name, i) => [
      name,
      { parent: 'banner', at: [(i - 1.5) * 126, -8 + (i - 1.5) ** 2 * 4.6], turn: (i - 1.5) * 2.4 },
    ]),
  ),
});

export function glintsOn(parent, places) {
  const glints = crowd('glint', places.length, { parent, draw: star('#FFF3B0') });
  glints.names.forEach((name, i) => {
    glints.bones[name].at = places[i];
  });
  return glints;
}

/** The beams go round: they look the same after a twelfth of a turn, with which a loop begins that follows at `start`. */
export const turning =
  (loop, start = 0) =>
  (time) =>
    ((time - start) / loop) * 30;
/** The ribbon floats, its tails wave, and its metal catches the light. */
export const floating = (loop, glints) => [
  { banner: { y: sine(4, loop) } },
  TAILS.map((each) => ({ [each]: { turn: sine(4, loop / 2) } })),
  inTurn(glints.names, 0.45, (each) => later(0.4, twinkle(each, { size: 0.9 }))),
];

/** The ribbon unrolls, its shell rises, and the letters slam down on it: 0.7 seconds. */
export const arrive = [
  { banner: { wide: [0, 0, 0.14, 1.1, 0.24, 0.97, 0.34, 1], high: [0, 0.6, 0.1, 0.9, 0.2, 1.08, 0.34, 1] } },
  TAILS.map((each) => ({
    [each]: { turn: [0, -70, 0.12, -50, 0.3, 14, 0.44, -5, 0.6, 0], wide: [0.05, 0.1, 0.24, 1.15, 0.42, 1] },
  })),
  later(0.1, { crest: { y: [0, 100, 0.2, -18, 0.34, 6, 0.46, 0], turn: [0, -12, 0.24, 5, 0.46, 0] } }),
  inTurn(LETTERS, 0.09, (each) => later(0.14, [slam(each, 0.18), later(0.18, { banner: { y: blow(8, 0.18, 0.07) } })])),
];
