// What goes off in the middle of the pond: warheads, and the gourd that brings a fish.
import { glow } from '../base/light.mjs';
import { easeOut, lerp, TAU, wave } from '../base/numbers.mjs';
import { contour, disc, fillShape, pen, placed, sparkle, vertical } from '../base/solid.mjs';
import { WARHEADS, warhead } from '../icons/things.mjs';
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

/** The icon leans to the right by an eighth of a turn. */
const upright = (ctx, size) => placed(ctx, 0, 0, -Math.PI / 4, size, (c) => warhead(c, WARHEADS.gold));
const jet = (ctx, length, flicker) =>
  placed(ctx, 0, 34, 0, [1 + 0.12 * flicker, length], (c) => {
    glow(c, 0, 20, 46, '#FF9A2E', 0.8, 'source-over');
    fillShape(
      c,
      pen('M-17 0C-26 22 -12 40 0 66C12 40 26 22 17 0Z'),
      vertical(c, 0, 66, '#FFD24A', 'rgba(255,96,20,0)'),
    );
    fillShape(c, pen('M-8 0C-12 14 -5 24 0 40C5 24 12 14 8 0Z'), vertical(c, 0, 40, '#FFFFFF', 'rgba(255,240,160,0)'));
  });
/** It swells out of its seat, flies on its flame, and flares up before the blast. */
const [LIFTS, FLIES, FLARES] = [8, 4, 4];
const rocket = (ctx, frame) => {
  ctx.translate(120, 110);
  const flicker = wave(frame / 4 + 0.1);
  if (frame < LIFTS) {
    const up = easeOut((frame + 1) / LIFTS);
    glow(ctx, 0, 10, 40 + 50 * up, '#FFE27A', 0.9 * (1 - up), 'source-over');
    ctx.scale(lerp(0.3, 1, up), lerp(0.3, 1, up));
    jet(ctx, 0.2 + 0.7 * up, flicker);
    upright(ctx, 1.25);
  } else if (frame < LIFTS + FLIES) {
    jet(ctx, 1 + 0.14 * flicker, flicker);
    upright(ctx, 1.25);
  } else {
    const out = (frame - LIFTS - FLIES + 1) / FLARES;
    upright(ctx, lerp(1.25, 0.8, out));
    glow(ctx, 0, 0, 30 + 70 * out, '#FFF3B0', 1, 'source-over');
    glow(ctx, 0, 0, 60 * out, '#FFFFFF', 1, 'source-over');
  }
};

export const sheets = {
  ef_war_sf: {
    clips: {
      ef_war_sf: {
        size: [240, 220],
        frames: LIFTS + FLIES + FLARES,
        rate: 20,
        origin: [0, 0],
        labels: { span: 1, fly: 1 + LIFTS, end: 1 + LIFTS + FLIES },
        draw: (ctx, _phase, frame) => rocket(ctx, frame),
      },
    },
  },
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
