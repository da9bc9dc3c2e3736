// What shines on offers: round their prices, behind their prizes and on their coins.
import { glow } from '../base/light.mjs';
import { dice, TAU } from '../base/numbers.mjs';
import { fillShape, pen, placed, slab, sparkle } from '../base/solid.mjs';
import { clip } from '../draws/clips.mjs';
import { round, sun, sweep } from './glows.mjs';

const FRAMES = 12;

/** Runs round the wide price of an offer. */
const price = (colour) => ({ ...round([300, 98], 10, { inset: 10, r: 32, colour }), detail: 0.32 });

/** A band of light crosses a price. The whole of it shines faintly, as the clip has to keep its size. */
const crossing = ([w, h], rate) => {
  const band = sweep([w, h], rate);
  return {
    ...band,
    draw(ctx, phase, frame) {
      fillShape(ctx, slab(0, 0, w, h, h / 2), 'rgba(255,250,215,0.05)');
      // The price stays legible.
      ctx.globalAlpha = 0.6;
      band.draw(ctx, phase, frame);
      ctx.globalAlpha = 1;
    },
  };
};

/** Rays that shoot out from behind a prize, long and short by turns. */
const rays = (ctx, phase) => {
  const rnd = dice(8);
  const count = 24;
  for (let i = 0; i < count; i++) {
    const [turn, late, thick] = [((i + rnd() * 0.7) / count) * TAU, rnd(), 2 + rnd() * 3];
    const t = (phase + late) % 1;
    const [from, to] = [40 + 100 * t, 80 + 125 * Math.min(1, t * 1.4)];
    ctx.globalAlpha = Math.sin(t * Math.PI);
    placed(ctx, 0, 0, turn, 1, () =>
      fillShape(
        ctx,
        pen(`M${from} 0L${to * 0.8} ${-thick}L${to} 0L${to * 0.8} ${thick}Z`),
        i % 3 ? '#FFE9A8' : '#FFFFFF',
      ),
    );
  }
  ctx.globalAlpha = 1;
};

const SPARKS = [
  [-34, -22, 17],
  [26, 8, 21],
  [-8, 30, 14],
  [32, -34, 15],
];
/** They light up one after the other. */
const glitter = (ctx, phase) => {
  SPARKS.forEach(([x, y, r], i) => {
    const t = (phase + i / SPARKS.length) % 1;
    // None is ever gone: the clip keeps its middle.
    const grown = Math.max(0.1, Math.sin(t * TAU));
    glow(ctx, x, y, r * 1.6 * grown, '#FFE9A8', 0.8 * grown, 'source-over');
    sparkle(ctx, x, y, r * grown, '#FFFFFF');
  });
};

export const sheets = {
  eff_lsxlGuang: { clips: { eff_lsxlGuang: price('#FFE07A') } },
  eff_lsxlXian: { clips: { eff_lsxlXian: clip([420, 420], FRAMES, 10, rays, { detail: 0.4 }) } },
  effect_xsdyGuang: { clips: { effect_xsdyGuang: price('#8CF0FF') } },
  GqjsEff_sao: { clips: { GqjsEff_sao: crossing([210, 56], 8) } },
  effect_ydnkzSaoGuang: { clips: { effect_ydnkzSaoGuang: crossing([186, 56], 10) } },
  limitGiftMc: { clips: { guang: price('#FFB8D8') } },
  effect_nswzBar: { clips: { effect_nswzBar: sun([140, 140], 10, 66) } },
  bingo_efguang: { clips: { bingo_efguang: sun([240, 240], 8, 112) } },
  discmc_stitle: { clips: { discmc_guang: { ...round([138, 84], 10, { inset: 9, r: 22 }), detail: 0.36 } } },
  ef_cicon1: { clips: { ef_cicon1SG: clip([130, 120], FRAMES, 6, glitter, { detail: 0.5 }) } },
};
