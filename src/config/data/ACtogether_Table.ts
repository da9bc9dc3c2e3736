/*
 * Joins two lists of panels into one table, ordered by id. Panels from the first list bring their
 * own place among the tabs, while those from the second get 0 for it. Status is then set for both
 * alike, from the id alone.
 */
import type { T_ACtogether } from '../activities';

/** Panels with a tab, and its place. */
const tabs: [id: number, aname: string, sort: number, res: string][] = [
  [1, '神龙夺宝', 10, 'aclottery'],
  [3, '珍珠兑换', 11, 'redpakrc'],
  [4, '众神宝藏', 7, 'actreasure'],
  [6, '捕鱼密令', 9, 'mlgiftui'],
  [9, '双十一限购', 3, 'discui'],
  [10, '上古宝器', 13, 'sqlottery'],
  [12, '福运转转台', 6, 'zzt'],
  [13, '青龙之轮', 8, ''],
  [14, '每日累充', 4, 'total'],
  [16, '升炮福利基金', 5, 'upGunPY'],
  [17, '冬日暖阳', 1, 'hytasl'],
  [18, '冬日暖阳兑换', 2, 'hyex'],
  [19, '充值送神兵', 3, 'chargeSeven'],
  [20, '充值送炮翅', 4, 'chargeSevenGun'],
  [21, '充值送神兵', 4, 'chargeSevenGb'],
  [22, '冬日回馈', 2, 'xsdl'],
];
/** Panels that stand elsewhere, or that no tab shows any more. */
const others: [id: number, aname: string, res?: string][] = [
  [2, '累充送豪礼', 'rebateGift'],
  [5, '能量聚合', 'acenergy'],
  [7, '金蟾夺宝', 'acdw2'],
  [8, '天元突破', 'bypass'],
  [11, '节节高升'],
  [15, '元旦福利', 'gqGift'],
  [100, '关注公众号', 'gzgift'],
  [201, '遗迹探宝'],
  [202, '清凉一夏'],
  [203, '玩家回归'],
  [204, '众神图录'],
  [205, '限时礼包'],
  [206, '神兵限礼'],
  [207, '神兵献礼'],
  [208, '众神宝库'],
  [209, '五行聚炼炉'],
  [210, '春节签到'],
  [211, '无尽宝藏'],
  [212, '炮翅礼包'],
  [213, '迎夏助力'],
  [214, '签到战令'],
  [215, '雅典娜降临'],
  [216, '武装献礼'],
  [217, '首充礼包'],
  [218, '众神试炼'],
  [219, '月桂送礼'],
  [220, '封神宝库'],
  [221, '秋风送礼'],
  [222, '通天塔'],
  [223, '0元购活动'],
  [999, '没功能'],
  [1215, '服务器功能BossC'],
  [1216, '聚宝盆'],
  [1217, '能量玩法'],
  [1218, '鸿运福利'],
  [1219, '新在线礼包'],
  [1220, '神兵翻倍'],
  [1221, '炮翅抽奖'],
];
/**
 * The one id that gets status 0; the panels after it, such as 1216, still get 1.
 */
const CLOSED = 1215;

/**
 * Sorting by id mixes the two lists: 11 comes from the second, with an empty `res` and sort 0, and
 * lands between 10 and 12 from the first.
 */
export const ACtogether_Table: T_ACtogether[] = [
  ...tabs.map(([id, aname, sort, res]) => ({ id, aname, res, sort })),
  ...others.map(([id, aname, res = '']) => ({ id, aname, res, sort: 0 })),
]
  .map((panel) => ({ ...panel, status: panel.id === CLOSED ? 0 : 1 }))
  .sort((one, other) => one.id - other.id);
