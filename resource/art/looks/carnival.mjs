// The machines that draw the carnival's cards, two for each of its dresses.
import { armatures as luck } from '../../armatures/fortuneShows.mjs';
import { glow } from '../base/light.mjs';
import { tones } from '../base/palette.mjs';
import { centred, disc, glint, pen, placed, rays, slab, solid, sparkle, vertical } from '../base/solid.mjs';
import { portrait } from '../creatures/posed.mjs';
import { egg } from '../draws/capsules.mjs';
import { cauldron, pot } from './props.mjs';

const { coral, sky, gold, silver, paper, wood } = tones;
/** What holds the cards stands in its light: it is drawn from, not chosen. */
const machine = (tone, draw) =>
  centred([260, 250], (ctx) => {
    rays(ctx, 0, 0, 120, tone.light, { count: 12 });
    glow(ctx, 0, 10, 110, tone.body, 0.6, 'source-over');
    placed(ctx, 0, 96, 0, [1, 0.26], () => solid(ctx, disc(0, 0, 100), tone, { r: 96 }));
    draw(ctx);
  });

const GLASS = pen('M-24 -84L24 -84L24 -52Q66 -38 66 10L66 68Q66 88 46 88L-46 88Q-66 88 -66 68L-66 10Q-66 -38 -24 -52Z');
/** A bottle that the years have washed ashore, with something written in it. */
const bottle = (ctx) => {
  solid(ctx, slab(-20, -108, 40, 34, 7), wood, { y: -92, r: 22, rim: 3 });
  solid(ctx, GLASS, sky, { r: 84, rim: 4, fill: vertical(ctx, -84, 88, '#E6FBFFD0', '#8FDCFFB0', '#3E9BE0C0') });
  placed(ctx, 0, 30, -0.35, 1, () => {
    solid(ctx, slab(-17, -46, 34, 92, 8), paper, { r: 44, rim: 2.6 });
    solid(ctx, slab(-20, -8, 40, 15, 4), coral, { r: 18, rim: 2.4 });
  });
  glint(ctx, -44, 8, 34, 6, 1.5, 0.8);
  sparkle(ctx, 42, -30, 14);
};
const capsule = (ctx) => placed(ctx, 0, 4, -0.12, 1.9, () => egg(gold)(ctx));
const brazier = (metal, draw, size) => (ctx) => placed(ctx, 0, 98, 0, size, () => draw(ctx, metal));
const beckoning = portrait(luck.zcm, [206, 206], { without: /^(sun|aureole|note|ball)/ });
/** The same cat in silver has lost its colours. */
const cat = (filter) => (ctx) => {
  ctx.translate(-103, -104);
  ctx.filter = filter;
  beckoning.draw(ctx);
};

export const pictures = {
  hd_machine1: machine(sky, bottle),
  hd_machine2: machine(gold, capsule),
  hdnew_machine1: machine(silver, brazier(silver, pot, 0.74)),
  hdnew_machine2: machine(gold, brazier(gold, cauldron, 0.62)),
  hdxn_machine1: machine(silver, cat('saturate(0.12) brightness(1.12)')),
  hdxn_machine2: machine(gold, cat('none')),
};
