/*
 * Paints the still pictures of a treasure wheel: a night sky with a band of stars, two wheels with
 * their hub and pointer, a chest, and coins and banners in five tiers. `TIERS` sets the order, and
 * `tiers` runs a maker over it to give one numbered picture for each. `coin` and `ball` draw
 * around 0, 0 so that the moving sheets can place, turn and squash them; `coin` first takes a tone
 * and a radius and returns the painter, while `ball` is a painter already.
 */
import { lettering } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { dice } from '../base/numbers.mjs';
import { inks, tones } from '../base/palette.mjs';
import {
  centred,
  disc,
  fillShape,
  glint,
  pearl,
  placed,
  radial,
  slab,
  solid,
  sparkle,
  star,
  vertical,
} from '../base/solid.mjs';
import { hub, tongue, wheelDisc } from '../draws/wheel.mjs';
import { icon } from '../icons/icons.mjs';

const { gold, violet, bronze, silver, sky, leaf } = tones;
/**
 * The large wheel of 212 leaves 3 free at each edge of its 430 picture.
 */
const [R, SMALL] = [212, 104];
const plain = (...names) => names.map((name) => [name, '']);
/**
 * The order counts: the picture keys number the tiers from 1, and the life of the ball numbers its
 * states from 0 in the same order.
 */
export const TIERS = [
  [leaf, '幸运'],
  [bronze, '青铜'],
  [silver, '白银'],
  [gold, '黄金'],
  [violet, '星河'],
];
const tiers = (key, make) => Object.fromEntries(TIERS.map(([tone, name], i) => [`${key}${i + 1}`, make(tone, name)]));

/**
 * Every measure is a share of `r`, so the same coin serves at 17 in the pictures and at 50 out of
 * the ball.
 */
export const coin = (tone, r) => (ctx) => {
  glow(ctx, 0, 0, r * 1.25, tone.light, 0.7, 'source-over');
  solid(ctx, disc(0, 0, r), gold, { r, rim: r * 0.06 });
  solid(ctx, disc(0, 0, r * 0.78), tone, { r: r * 0.8, rim: r * 0.05 });
  solid(ctx, star(0, 0, r * 0.54, r * 0.27), gold, { r: r * 0.5, rim: r * 0.05 });
  glint(ctx, -r * 0.5, -r * 0.55, r * 0.3, r * 0.12);
};
export const ball = (ctx) => {
  glow(ctx, 0, 0, 64, '#7CB8FF', 0.6, 'source-over');
  solid(ctx, disc(0, 0, 52), sky, {
    r: 52,
    rim: 3,
    fill: radial(ctx, -16, -20, 84, '#E6F6FF', '#6FB0FF', '#4A3CD8', '#1B1270'),
  });
  solid(ctx, star(0, 2, 26, 13), gold, { r: 26, rim: 2.6 });
  fillShape(ctx, disc(-14, -30, 22, 10), 'rgba(255,255,255,.55)');
  // Taking away a negative adds, so the pearls stand at heights 43, 38 and 43, the middle one
  // raised.
  for (let i = 0; i < 3; i++) pearl(ctx, -24 + i * 24, 38 - Math.abs(i - 1) * -5, 3.4);
};
/**
 * A size of 0 leaves the lettering out and gives a bare banner.
 */
const banner = (w, h, size) => (tone, name) => ({
  size: [w, h],
  draw(ctx) {
    solid(ctx, slab(3, 3, w - 6, h - 6, h * 0.2), tone, { x: w / 2, y: h / 2, r: w / 2, rim: 3 });
    fillShape(ctx, slab(12, 12, w - 24, h - 24, h * 0.14), 'rgba(10,8,60,.45)');
    if (size) lettering(ctx, `${name}宝藏`, w / 2, h / 2, { size, ink: inks.title });
  },
});

export const pictures = {
  xhbz_bg: {
    size: [1280, 720],
    opaque: true,
    draw(ctx) {
      ctx.fillStyle = vertical(ctx, 0, 720, '#0B0A3C', '#2A1470', '#123B8C');
      ctx.fillRect(0, 0, 1280, 720);
      const rnd = dice(17);
      for (let i = 0; i < 26; i++) {
        const x = (i / 25) * 1280;
        // The band climbs from 620 at the left edge to 108 at the right, with each cloud up to 60
        // off the line.
        const y = 620 - x * 0.4 + (rnd() - 0.5) * 120;
        glow(ctx, x, y, 120 + rnd() * 120, i % 3 ? '#6E5CFF' : '#39C8F0', 0.2, 'source-over');
      }
      for (let i = 0; i < 170; i++) {
        ctx.globalAlpha = 0.35 + rnd() * 0.65;
        const x = rnd() * 1280;
        // Odd stars fall anywhere, even ones within 110 of the band, which makes it denser.
        const y = i % 2 ? rnd() * 720 : 620 - x * 0.4 + (rnd() - 0.5) * 220;
        if (i % 9) fillShape(ctx, disc(x, y, 0.8 + rnd() * 1.6), '#FFFFFF');
        else sparkle(ctx, x, y, 5 + rnd() * 9, '#FFF6D0');
      }
      ctx.globalAlpha = 1;
    },
  },
  xhbz_wheel: centred([430, 430], (ctx) => wheelDisc(ctx, plain('zi', 'lan', 'qing', 'zi', 'lan', 'qing'), R)),
  xhbz_small: centred([250, 250], (ctx) => {
    solid(ctx, disc(0, 0, SMALL + 12), gold, { r: SMALL + 12, rim: 4 });
    wheelDisc(ctx, plain('huang', 'hong', 'huang', 'hong', 'huang', 'hong'), SMALL);
  }),
  xhbz_hub: centred([80, 80], (ctx) => {
    hub(ctx, 36);
    solid(ctx, star(0, 0, 20, 10), gold, { r: 20, rim: 2 });
  }),
  xhbz_tongue: centred([60, 110], (ctx) => placed(ctx, 0, -34, 0, 1, () => tongue(ctx))),
  xhbz_chest: centred([54, 54], (ctx) => icon(ctx, '金宝箱', 0, 0, 50)),
  ...tiers('xhbz_dian', (tone) => centred([44, 44], coin(tone, 17))),
  ...tiers('xhbz_ban', banner(320, 112, 0)),
  ...tiers('xhbz_rban', banner(176, 70, 28)),
};
