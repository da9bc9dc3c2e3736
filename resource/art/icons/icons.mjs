/*
 * Gathers the drawings of the sibling modules under the names that callers ask for. icon looks a
 * name up, then has placed move and scale the canvas and run the drawing, so the entries here need
 * nothing but the canvas. Drawings that take colours or a kind are wrapped in a small function
 * that fills those in.
 */
import { tones } from '../base/palette.mjs';
import { at, placed } from '../base/solid.mjs';
import {
  album,
  anvil,
  autoFire,
  bowl,
  bust,
  cannon,
  crownIcon,
  diceIcon,
  medal,
  menuDots,
  noticeBoard,
  relic,
  switchAccount,
  wheel,
} from './hall.mjs';
import { backpack, calendar, gear, gift, headset, letter, scroll, stall, trophy } from './menu.mjs';
import { coin, diamond, energy, energyCore, ticket, voucher } from './money.mjs';
import { FISH, STAR } from './signs.mjs';
import { clones, essence, gourd, horn, lockOn, rage, snowflake, talent } from './skills.mjs';
import {
  CHESTS,
  chest,
  forgeStone,
  gunShard,
  padlock,
  portraitFrame,
  renameCard,
  WARHEADS,
  warhead,
  wings,
} from './things.mjs';

export const icons = {
  金币: coin,
  钻石: diamond,
  // Passing the canvas alone leaves the violet defaults of energy in force; the yellow entry below
  // replaces both the tone and the three depth colours.
  能量: (c) => energy(c),
  黄色能量: (c) => energy(c, tones.orange, ['#FFE9A0', '#FF9A2E', '#C8461A']),
  能核: energyCore,
  天赋: talent,
  锁: padlock,
  王冠: crownIcon,
  菜单: menuDots,
  聚宝盆: bowl,
  骰子: diceIcon,
  神器: relic,
  晶魄: essence,
  点券: (c) => ticket(c, tones.violet, at(STAR, 0, 0.5, 0.95)),
  // The fourth argument replaces the gold that ticket otherwise gives its sign.
  渔票: (c) => ticket(c, tones.teal, at(FISH, 0, 0, 0.95), tones.pearl),
  锁定: lockOn,
  冰冻: snowflake,
  葫芦: gourd,
  狂暴: rage,
  分身: clones,
  号角: horn,
  改名卡: renameCard,
  强化石: forgeStone,
  木宝箱: (c) => chest(c, CHESTS.wood),
  银宝箱: (c) => chest(c, CHESTS.silver),
  金宝箱: (c) => chest(c, CHESTS.gold),
  青铜弹头: (c) => warhead(c, WARHEADS.bronze),
  白银弹头: (c) => warhead(c, WARHEADS.silver),
  黄金弹头: (c) => warhead(c, WARHEADS.gold),
  核弹: (c) => warhead(c, WARHEADS.nuke),
  代金券: voucher,
  头像框: portraitFrame,
  翅膀: wings,
  炮台碎片: gunShard,
  签到: calendar,
  任务: scroll,
  邮件: letter,
  背包: backpack,
  商城: stall,
  设置: gear,
  客服: headset,
  排行榜: trophy,
  活动: gift,
  账号: (c) => bust(c, tones.pearl),
  切换账号: switchAccount,
  公告: noticeBoard,
  炮台: cannon,
  锻造: anvil,
  成就: medal,
  图鉴: album,
  转盘: wheel,
  自动: autoFire,
};

/** Draws an icon centred on x, y. */
export function icon(ctx, name, x, y, size = 64) {
  // Checked before anything is drawn, so an unknown name leaves the canvas untouched. The drawings
  // are made for a 64 unit square, hence a size of 32 gives a scale of 0.5.
  if (!icons[name]) throw new Error(`There is no icon "${name}"`);
  placed(ctx, x, y, 0, size / 64, icons[name]);
}
