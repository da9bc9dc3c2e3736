/*
 * Lists what a player is told or given on reaching certain guns, in rising order of gunId. `news`
 * builds an announcement with an empty award, and `pack` starts from `news` and replaces the parts
 * that differ, using items parsed from a short string. Ids are added at the very end by
 * `numbered`, which is why Milestone leaves them out.
 */
import { PropEnum } from '../enums/items';
import type { T_GunLvUp } from '../guns';
import type { Reward } from '../table';
import { worded } from '../units';
import { numbered } from './rewards';

type Milestone = Omit<T_GunLvUp, 'id'>;

/** A room, feature or game that opens with a gun. */
const news = (gunId: number, roomid: number[], icon: number, name: string, text: string, gotoRoom = 0): Milestone => ({
  gunId,
  roomid,
  awardResid: [icon],
  awardType: ['n'],
  awardName: [name],
  award: [],
  infoDes: [text],
  gotoRoom,
});
/**
 * An item put into a pack needs a name here, or the pack's text would show "undefined" in its
 * place.
 */
const NAMES: Readonly<Record<number, string>> = {
  [PropEnum.GOLD]: '金币',
  [PropEnum.FISH_TICKIT]: '渔票',
  [PropEnum.LOCK]: '锁定卡',
  [PropEnum.FROZEN]: '冰冻卡',
  [PropEnum.RAGE]: '狂暴卡',
  [PropEnum.CLONE]: '分身卡',
  2040026: '50亿炮倍加成卡',
};
/**
 * Only gold goes through `worded`, and other counts are printed as they are: 2040026 with count 1
 * reads 50亿炮倍加成卡×1.
 */
const told = ({ itemId, count }: Reward): string =>
  `${NAMES[itemId]}×${itemId === PropEnum.GOLD ? worded(count) : count}`;
/** A pack for new players; its icon says how good it is. */
const pack = (gunId: number, roomid: number[], icon: number, items: string): Milestone => {
  // The string '40001_5,40002_5' becomes two rewards, items 40001 and 40002 with count 5 and time
  // 0 each.
  const award = items.split(',').map((item) => {
    const [itemId, count] = item.split('_').map(Number);
    return { itemId, count, time: 0 };
  });
  const text = `新手专用的礼包，打开可得${award.map(told).join('、')}！`;
  // The icon also picks the name: 1, 2 and 3 give 初, 中 and 高, and another number would print
  // "undefined". awardType and award must come after the spread, since `news` has already set them
  // to ['n'] and an empty list.
  return {
    ...news(gunId, roomid, icon, `${['初', '中', '高'][icon - 1]}级炮倍礼包`, text),
    awardType: ['a'],
    award,
  };
};

const milestones: Milestone[] = [
  news(4, [1], 4, '珍珠兑换', '解锁珍珠兑换，打鱼就可免费得珍珠！'),
  pack(7, [1], 1, '40001_5,40002_5'),
  news(8, [1], 8, '大圣领域', '解锁大圣领域，龙珠召唤赢5万渔票！悬赏排行最高得10万亿金币！', 2),
  pack(10, [2], 2, '40001_5,40002_5'),
  pack(11, [2], 2, '40001_10,40002_10,30002_500'),
  news(13, [2], 9, '积分赛', '解锁积分赛玩法，免费比赛免费得渔票！免费得金币、弹头！'),
  news(15, [2, 3], 6, '深海龙宫', '解锁深海龙宫，集宝箱得大奖，龙晶排行榜最高可得10个黄金弹头！', 3),
  pack(17, [2, 3], 2, '40001_10,40002_10,30002_500'),
  news(19, [2, 3], 11, '休闲游戏', '解锁休闲游戏，超爽小游戏，爆得百亿金币！'),
  pack(20, [2, 3, 3001], 2, '40001_10,40002_10,30002_500'),
  pack(21, [2, 3, 3001], 2, '2040026_1,40002_15,30002_1000'),
  pack(22, [2, 3, 3001], 3, '40001_20,40002_20,30002_1500'),
  news(23, [3, 3001], 7, '魔龙禁区', '解锁魔龙禁区，魔龙排行狂得弹头和能量，人鱼巨奖爆得千亿金币！', 4),
  pack(25, [3, 3001], 3, '40001_20,40002_20,30002_1500'),
  pack(27, [3, 3001], 3, '40004_5,40005_5,10001_5000000000'),
  pack(29, [3, 3001], 3, '40004_10,40005_10,10001_8000000000'),
  pack(30, [3, 3001], 3, '40004_15,40005_15,10001_10000000000'),
  pack(32, [3, 3001], 3, '40004_20,40005_20,10001_10000000000'),
];

export const GunLvUp_Table: T_GunLvUp[] = numbered(milestones);
