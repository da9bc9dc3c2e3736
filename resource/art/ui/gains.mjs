// What plays around things that were won.
import { glow } from '../base/light.mjs';
import { dice, TAU } from '../base/numbers.mjs';
import { sparkle } from '../base/solid.mjs';

const SIZE = 150;

/** Embers that circle up around a warhead; each is out before the clip begins again. */
function embers(ctx, phase) {
  ctx.translate(SIZE / 2, SIZE / 2);
  const rnd = dice(23);
  for (let i = 0; i < 16; i++) {
    const [shift, wide, size] = [rnd(), 44 + rnd() * 22, 3 + rnd() * 4];
    const t = (phase + shift) % 1;
    const angle = (t * 0.8 + i / 16) * TAU;
    const [x, y] = [Math.cos(angle) * wide * (1 - t * 0.4), 46 - t * 104 + Math.sin(angle) * 10];
    const alpha = Math.sin(t * Math.PI);
    glow(ctx, x, y, size * 3.2, i % 3 ? '#FF9A2E' : '#FFE08A', alpha);
    ctx.globalAlpha = alpha;
    sparkle(ctx, x, y, size, i % 3 ? '#FFE9A8' : '#FFFFFF');
    ctx.globalAlpha = 1;
  }
}

export const sheets = {
  ef_gainWar: {
    clips: {
      ef_gainWar: {
        size: [SIZE, SIZE],
        origin: [SIZE / 2, SIZE / 2],
        frames: 16,
        rate: 14,
        labels: { play: 1 },
        draw: embers,
      },
    },
  },
};
