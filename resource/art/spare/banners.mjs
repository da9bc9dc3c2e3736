// Offers and services that slide past on a banner: a sign, what it is, and why to tap on it.
import { fade } from '../base/colour.mjs';
import { lettering } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { fonts, inks, tones } from '../base/palette.mjs';
import { contour, disc, fillShape, placed, slab, vertical } from '../base/solid.mjs';
import { icon } from '../icons/icons.mjs';

/**
 * The sign, the circles and the lettering below are placed by hand for this size, so a change here
 * means moving them too.
 */
const [WIDTH, HEIGHT] = [263, 110];
/** By number. */
const BANNERS = {
  1: ['锻造', '锻造礼包', '材料一次备齐', tones.violet],
  2: ['金宝箱', '首充好礼', '惊喜等你来拿', tones.red],
  3: ['炮台', '炮台直升', '火力立刻升级', tones.orange],
  4: ['客服', '联系客服', '有问题随时说', tones.sky],
  5: ['王冠', '贵族特权', '尊贵身份专享', tones.violet],
  6: ['炮台', '万炮直升', '解锁更高倍数', tones.teal],
};

/**
 * Only the tone's light, body and shade are taken from the entry; the gold of the frame is the
 * same for all banners.
 */
const banner = ([sign, name, reason, { light, body, shade }]) => ({
  size: [WIDTH, HEIGHT],
  draw(ctx) {
    const frame = slab(3, 3, WIDTH - 6, HEIGHT - 6, 16);
    ctx.save();
    // The frame adds to the current path, so a new one must begin before it becomes the clip. The
    // clip is needed because the largest circle reaches down to y = 142, past the height of 110.
    ctx.beginPath();
    frame(ctx);
    ctx.clip();
    fillShape(ctx, frame, vertical(ctx, 0, HEIGHT, light, body, shade));
    for (const r of [46, 66, 86]) fillShape(ctx, disc(54, 56, r), fade('#FFFFFF', 0.09));
    glow(ctx, 54, 54, 50, '#FFFBE0', 0.7, 'source-over');
    ctx.restore();
    // Drawn after the clip is lifted, or the outer half of the rim would be cut off.
    contour(ctx, frame, tones.gold.rim, 6);
    contour(ctx, frame, tones.gold.light, 2.6);
    placed(ctx, 54, 55, 0, 1, () => icon(ctx, sign, 0, 0, 80));
    lettering(ctx, name, 177, 42, { size: 33, ink: inks.title });
    lettering(ctx, reason, 177, 80, { size: 22, font: fonts.text });
  },
});

export const pictures = Object.fromEntries(Object.entries(BANNERS).map(([n, look]) => [`give_${n}`, banner(look)]));
