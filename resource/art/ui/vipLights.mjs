// Lights for those who have a rank: around the badge in the shop, and the gleam that runs over the screen at a new one.
import { fade } from '../base/colour.mjs';
import { glint, glow, linear } from '../base/light.mjs';
import { dice, TAU } from '../base/numbers.mjs';
import { disc, fillShape, placed, rays } from '../base/solid.mjs';

const HALF = 74;
const badge = {
  rate: 12,
  frames: 12,
  size: [HALF * 2, HALF * 2],
  origin: [HALF, HALF],
  detail: 0.5,
  labels: { play: 1 },
  draw(ctx, phase) {
    placed(ctx, HALF, HALF, 0, 1, () => {
      glow(ctx, 0, 0, 62 + 5 * Math.sin(phase * TAU), '#FF9A14', 1, 'source-over');
      // Twelve rays turn on by one in each round.
      rays(ctx, 0, 0, 72, '#FFB42E', { count: 12, phase: phase * 3 });
      for (let i = 0; i < 5; i++) {
        const t = (phase + i / 5) % 1;
        const angle = i * 2.4 + 0.6;
        glint(ctx, Math.cos(angle) * 48, Math.sin(angle) * 44 - t * 10, 12 * Math.sin(t * Math.PI) ** 2);
      }
    });
  },
};
export const sheets = { shop_lg: { clips: { shopui_lg: badge } } };

export const pictures = {
  /** Shown twice as wide as the screen: soft at its ends, with threads of light along its way. */
  vipupui_guang: {
    size: [640, 180],
    draw(ctx) {
      placed(ctx, 320, 90, 0, [3.4, 1], () => {
        glow(ctx, 0, 0, 92, '#FFB42E', 0.8, 'source-over');
        glow(ctx, 6, 0, 46, '#FFF3B8', 0.9, 'source-over');
      });
      const roll = dice(4);
      for (let i = 0; i < 26; i++) {
        const [x, y] = [40 + roll() * 300, 90 + (roll() + roll() - 1) * 70];
        const [long, thick] = [90 + roll() * 190, 0.8 + roll() * 2.4];
        fillShape(
          ctx,
          disc(x + long / 2, y, long / 2, thick),
          linear(ctx, x, 0, x + long, 0, [
            [0, fade('#FFE9A0', 0)],
            [0.75, fade('#FFF6D0', 0.75)],
            [1, fade('#FFFFFF', 0)],
          ]),
        );
      }
    },
  },
};
