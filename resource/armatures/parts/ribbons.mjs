// The ribbon on which great words stand: band, tails, shell and light in the colours of the occasion.
import { glow } from '../../art/base/light.mjs';
import { tones } from '../../art/base/palette.mjs';
import { castShadow, fillShape, pen, placed, rays, solid, tube, vertical, within } from '../../art/base/solid.mjs';
import { icon } from '../../art/icons/icons.mjs';
import { scallop } from '../../art/kit/ornaments.mjs';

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
export const HALF = 318;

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
