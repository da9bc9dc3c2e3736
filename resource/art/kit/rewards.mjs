import { lettering } from '../base/lettering.mjs';
import { fonts, inks, tones } from '../base/palette.mjs';
import {
  castShadow,
  disc,
  fillShape,
  outline,
  pen,
  placed,
  radial,
  rays,
  slab,
  solid,
  tube,
  vertical,
} from '../base/solid.mjs';
import { icon } from '../icons/icons.mjs';
import { button } from './buttons.mjs';
import { shell } from './frames.mjs';

/** A ribbon tag hung over a card's corner. */
export function tag(ctx, text, x, y, tone = tones.coral) {
  ctx.font = `19px "${fonts.number.family}"`;
  const w = ctx.measureText(text).width + 30;
  placed(ctx, x, y, 0, 1, () => {
    fillShape(ctx, pen('M0 28L8 36L8 26Z'), tone.rim);
    solid(ctx, pen(`M0 0L${w} 0L${w - 10} 15L${w} 30L0 30Z`), tone, { x: w / 2, y: 15, r: w / 2, rim: 2 });
    lettering(ctx, text, w / 2 - 4, 15, {
      size: 19,
      font: fonts.number,
      ink: { fill: ['#fff', '#FFF6D8'], rim: tone.rim },
      rim: 3,
    });
  });
}

/** A stamp with its postmark, for letters. */
export function postage(ctx, x, y, picture) {
  placed(ctx, x, y, 0.08, 1, () => {
    const teeth = (c) => {
      c.rect(-34, -38, 68, 76);
      for (let i = 0; i < 8; i++) {
        for (const side of [-1, 1]) {
          disc(side * 34, -33 + i * 9.4, 3)(c);
          if (i < 7) disc(-28.5 + i * 9.5, side * 38, 3)(c);
        }
      }
    };
    ctx.save();
    castShadow(ctx, 'rgba(20,50,100,.35)', 4, 0, 2);
    ctx.beginPath();
    teeth(ctx);
    ctx.fillStyle = '#fff';
    ctx.fill('evenodd');
    ctx.restore();
    fillShape(ctx, slab(-27, -31, 54, 62, 4), vertical(ctx, -31, 31, '#FFD0C2', '#FF8FA3'));
    icon(ctx, picture, 0, 0, 50);
  });
  ctx.save();
  ctx.globalAlpha = 0.5;
  for (const r of [27, 20]) outline(ctx, disc(x - 46, y + 18, r), 0, 0, '#3F6FB5', 2);
  for (const dy of [-7, 0, 7])
    outline(
      ctx,
      (c) => {
        c.moveTo(x - 64, y + 18 + dy);
        c.bezierCurveTo(x - 54, y + 12 + dy, x - 40, y + 24 + dy, x - 28, y + 18 + dy);
      },
      0,
      0,
      '#3F6FB5',
      2,
    );
  ctx.restore();
}

export const GOODS_CARDS = {
  plain: { rim: '#0A2F74', lip: '#1657AE', edge: '#A5E4FF', face: ['#58BCFA', '#2F8DE6', '#1F6BCB'], heart: '#E4FBFF' },
  best: { rim: '#6E2F00', lip: '#D97E00', edge: '#FFE680', face: ['#C79BFF', '#8F5BF2', '#5C30CC'], heart: '#FFF3C4' },
};

/** One article in a shop: its picture in the light, the amount, and the price as the only button. */
export function goodsCard(ctx, x, y, w, h, { picture, amount, price, offer, look = 'plain' }) {
  const { rim, lip, edge, face, heart } = GOODS_CARDS[look];
  const [middle, level] = [x + w / 2, y + h * 0.35];
  const shape = slab(x + 5, y + 5, w - 10, h - 14, 15);
  ctx.save();
  castShadow(ctx, 'rgba(2,12,46,.55)', 8, 0, 4);
  fillShape(ctx, slab(x, y, w, h, 20), rim);
  ctx.restore();
  fillShape(ctx, slab(x + 2, y + 2, w - 4, h - 4, 18), lip);
  fillShape(ctx, slab(x + 2, y + 2, w - 4, h - 8, 18), edge);
  fillShape(ctx, shape, vertical(ctx, y, y + h, ...face));
  ctx.save();
  ctx.beginPath();
  shape(ctx);
  ctx.clip();
  rays(ctx, middle, level, w * 0.64, '#FFFFFF');
  fillShape(ctx, disc(middle, level, w * 0.4), radial(ctx, middle, level, w * 0.4, heart, `${heart}90`, `${heart}00`));
  ctx.restore();
  placed(ctx, middle, level - 3, 0, 1, picture);
  lettering(ctx, amount, middle, y + h - 82, { size: 26, font: fonts.number, ink: inks.amount, rim: 5.5 });
  button(ctx, price, x + 24, y + h - 64, w - 48, 53, { kind: 'green', size: 27, font: fonts.number });
  if (offer) tag(ctx, offer, x - 7, y + 12);
}

/** Display text along a shallow arch. */
export function archedLettering(ctx, text, size, bend, options) {
  [...text].forEach((mark, i) => {
    const step = i - (text.length - 1) / 2;
    placed(ctx, step * size * 1.08, step * step * bend, step * bend * 0.024, 1, () =>
      lettering(ctx, mark, 0, 0, { size, ...options }),
    );
  });
}

/** A band of calm water across the screen, on which rewards lie. */
export function rewardBand(ctx, y, w, h) {
  const across = (...colors) => {
    const fade = ctx.createLinearGradient(0, 0, w, 0);
    colors.forEach((color, i) => {
      fade.addColorStop(i / (colors.length - 1), color);
    });
    return fade;
  };
  fillShape(ctx, slab(0, y, w, h, 0), across('#0A2F8000', '#0A2F80D8', '#123F9EE8', '#0A2F80D8', '#0A2F8000'));
  for (const level of [y, y + h - 3])
    fillShape(ctx, slab(0, level, w, 3, 0), across('#FFC93C00', '#FFC93C', '#FFF3B0', '#FFC93C', '#FFC93C00'));
}

/** The ribbon over a reward, with a treasure shell rising behind it. */
export function rewardBanner(ctx, text, x, y) {
  placed(ctx, x, y, 0, 1, () => {
    shell(ctx, tones.gold, 88, 7);
    for (const side of [-1, 1]) {
      placed(ctx, 0, 0, 0, [side, 1], () => {
        solid(ctx, pen('M196 -2L326 6L300 36L322 70L196 60Z'), tones.red, {
          rim: 3,
          fill: vertical(ctx, 0, 68, '#E8324F', '#A8143C'),
        });
        fillShape(ctx, pen('M199 58L244 62L244 44Z'), tones.red.rim);
      });
    }
    const band = pen('M-244 -26Q0 -58 244 -26L240 50Q0 18 -240 50Z');
    solid(ctx, band, tones.red, { rim: 3, fill: vertical(ctx, -44, 46, '#FF8A7C', '#FA4A5A', '#DB2450') });
    for (const level of [-18, 40])
      tube(
        ctx,
        (c) => {
          c.moveTo(-241, level);
          c.quadraticCurveTo(0, level - 32, 241, level);
        },
        4.4,
        tones.gold,
        1.4,
      );
    placed(ctx, 0, -6, 0, 1, () =>
      archedLettering(ctx, text, 70, 3.2, { ink: { fill: inks.title.fill, rim: '#8A0E34' }, rim: 12 }),
    );
  });
}
