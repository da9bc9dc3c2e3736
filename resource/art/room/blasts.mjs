// What goes off in the middle of the pond: warheads, and the gourd that brings a fish.
import { glow } from '../base/light.mjs';
import { easeOut, TAU } from '../base/numbers.mjs';
import { contour, disc, sparkle } from '../base/solid.mjs';
import { explosion } from '../shots/hits.mjs';

const only = (name, { size, frames, rate, detail, draw }) => ({
  clips: {
    [name]: {
      size: [size, size],
      frames,
      rate,
      detail,
      origin: [0, 0],
      labels: { play: 1 },
      draw(ctx, phase) {
        ctx.translate(size / 2, size / 2);
        draw(ctx, phase, size / 2);
      },
    },
  },
});

export const sheets = {
  ef_war: only('ef_war', {
    size: 440,
    frames: 12,
    rate: 16,
    detail: 0.6,
    draw(ctx, phase, half) {
      const out = easeOut(phase);
      ctx.globalAlpha = 1 - phase;
      contour(ctx, disc(0, 0, half * (0.2 + 0.76 * out)), '#FFE9A0', 16 * (1 - phase) + 1);
      ctx.globalAlpha = 1;
      explosion(ctx, phase * 0.98, half * 0.5, 9);
    },
  }),
  ef_hulu_bomb: only('ef_hulu_bomb', {
    size: 200,
    frames: 10,
    rate: 14,
    detail: 0.6,
    draw(ctx, phase, half) {
      const fades = Math.min(1, (1 - phase) * 2);
      glow(ctx, 0, 0, half, '#7CF0A0', 0.8 * fades, 'source-over');
      for (let i = 0; i < 3; i++) {
        const part = (phase + i / 3) % 1;
        ctx.globalAlpha = 1 - part;
        contour(ctx, disc(0, 0, half * (0.1 + part * 0.84)), '#D8FFD0', 5 * (1 - part) + 1);
      }
      ctx.globalAlpha = fades;
      for (let i = 0; i < 8; i++) {
        const angle = (i / 8) * TAU + phase;
        const far = half * (0.3 + 0.5 * phase);
        sparkle(ctx, Math.cos(angle) * far, Math.sin(angle) * far, 12, i % 2 ? '#FFF3B0' : '#FFFFFF');
      }
    },
  }),
};
