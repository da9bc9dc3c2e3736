// Talents: a medal for each, in the colour of its page.
import { tones } from '../base/palette.mjs';
import { castShadow, contour, disc, fillShape, placed, radial, solid } from '../base/solid.mjs';
import { icons } from '../icons/icons.mjs';

/**
 * Draws a round gold medal for each icon name. Each row pairs a colour with names split at spaces,
 * `medal` turns one name into a picture, and the row and place of the name make its key, so moving
 * a name changes which picture a key shows.
 */
const PAGES = [
  [tones.sky, '强化石 晶魄 签到 钻石 代金券 神器 聚宝盆 锻造 成就'],
  [tones.violet, '狂暴 天赋 分身 号角 炮台 核弹 葫芦 冰冻 王冠'],
  [tones.orange, '分身 神器 能量 号角 转盘 黄金弹头 黄色能量 骰子 翅膀'],
];

const medal = (tone, name) => ({
  size: [92, 92],
  draw(ctx) {
    ctx.save();
    castShadow(ctx, 'rgba(2,10,40,.6)', 6, 0, 3);
    fillShape(ctx, disc(46, 45, 42), tones.gold.rim);
    ctx.restore();
    solid(ctx, disc(46, 45, 42), tones.gold, { x: 46, y: 45, r: 42, rim: 2 });
    fillShape(ctx, disc(46, 45, 34.5), tone.rim);
    fillShape(ctx, disc(46, 45, 33), radial(ctx, 40, 36, 40, tone.light, tone.body, tone.shade));
    contour(ctx, disc(46, 45, 31), 'rgba(255,255,255,.4)', 1.6);
    placed(ctx, 46, 45, 0, 0.74, icons[name]);
  },
});

/**
 * Both indexes start at 0, so 签到, third in the first row, becomes `Talent_item1_3`.
 */
export const pictures = Object.fromEntries(
  PAGES.flatMap(([tone, names], page) =>
    names.split(' ').map((name, i) => [`Talent_item${page + 1}_${i + 1}`, medal(tone, name)]),
  ),
);
