/*
 * Composes the lines that describe each VIP level, as lists of coloured text runs that a screen
 * can draw one after another. Small builders hold the fixed wording and take the names and
 * numbers, and a table with a row for each level calls them when the module loads. perksOf then
 * hands out the stored row itself, not a copy, so a caller that changes it changes it for
 * everyone.
 */
import type { Run } from '../../table';

const plain = (text: string): Run => ({ text });
const gold = (text: string): Run => ({ text, style: { textColor: 0xf4d006 } });
const blue = (text: string): Run => ({ text, style: { textColor: 0xdff0fe } });
const red = (text: string): Run => ({ text, style: { textColor: 0xd95540 } });
/** Coins in hundred millions, which screens write with their own unit. */
const amount = (coins: number): Run => ({ ...blue(`${coins}`), isPz: 1 });

const gun = (name: string) => [plain('获得专属炮台'), gold(`【${name}】`)];
const wing = (name: string) => [plain('获得专属翅膀'), gold(`【${name}】`)];
const title = (name: string) => [plain('获得'), gold(`【${name}】`)];
const opens = (name: string) => [plain('开启'), gold(`【${name}】`), plain('功能')];
const horn = () => [plain('可使用'), gold('【号角】'), plain('召唤 Boss')];
/** What each VIP level adds to bought coins, in percent. */
export const VIP_COINS = [0, 5, 10, 20, 30, 40, 50, 60, 70, 80, 90, 100, 110];
const packCoins = (percent: number) => [plain('购买礼包金币加成'), gold(`${percent}%`)];
/**
 * The wording can be replaced because level 1 writes it without the spaces around VIP; topUp and
 * relief take their unit for the same reason.
 */
const draws = (times: number, what = '次 VIP 抽奖') => [plain('每日'), blue(`${times}`), plain(what)];
const welcome = (times: number) => [plain('恭迎礼翻倍'), blue(`${times}`), plain('倍')];
/**
 * Each number is a run of its own, apart from its unit, because the isPz mark from amount applies
 * to the whole run.
 */
const topUp = (below: number, upTo: number, unit = ' 亿') => [
  plain('首次登陆金币不足'),
  amount(below),
  blue(unit),
  plain('补到'),
  amount(upTo),
  blue(unit),
];
const reliefTimes = (times: number) => [plain('每日救济金领取次数增加到'), blue(`${times}`), plain('次')];
const relief = (coins: number, unit = ' 亿') => [plain('领取救济金数量'), amount(coins), blue(unit)];
const catches = (percent: number) => [plain('提高捕鱼概率'), gold(`${percent}%`)];
/**
 * Takes the colouring function itself as ink, so that levels 7 and 8 can show the name of the
 * level below in red.
 */
const includes = (level: number, ink = gold) => [plain('包含'), ink(`VIP${level}`), plain('的全部功能')];

/**
 * The level is written nowhere: row 0 is level 1 and the last row is level 12, so a row put in
 * between shifts the later ones. Two patterns help with checking: welcome takes the level plus
 * one, and includes names the level before. The percentages in packCoins repeat VIP_COINS by hand,
 * so both must change together. Levels outside 1 to 12 have no row, and perksOf gives undefined
 * for them despite its type.
 */
const perks: Run[][][] = [
  [
    gun('不屈之志'),
    opens('分身'),
    packCoins(5),
    draws(1, '次VIP抽奖'),
    welcome(2),
    topUp(50, 50, '亿'),
    relief(20, '亿'),
    catches(1),
  ],
  [gun('极速蓝鳍'), packCoins(10), draws(2), welcome(3), topUp(100, 100), relief(50), catches(2), includes(1)],
  [
    wing('姹紫嫣红'),
    opens('众神战场中级场'),
    horn(),
    packCoins(20),
    draws(3),
    welcome(4),
    topUp(200, 200),
    relief(100),
    catches(3),
    includes(2),
  ],
  [
    gun('招财小主'),
    packCoins(30),
    welcome(5),
    draws(4),
    topUp(300, 300),
    reliefTimes(3),
    relief(200),
    catches(4),
    includes(3),
  ],
  [
    title('VIP 专属称号'),
    gun('紫电幼龙'),
    packCoins(40),
    welcome(6),
    relief(300),
    topUp(500, 500),
    catches(8),
    includes(4),
  ],
  [gun('威武夜翼'), packCoins(50), welcome(7), relief(400), topUp(600, 600), catches(12), includes(5)],
  [
    title('黄金 VIP 专属称号'),
    gun('钢铁先锋'),
    packCoins(60),
    welcome(8),
    relief(500),
    topUp(800, 800),
    catches(16),
    includes(6, red),
  ],
  [
    gun('闪金神威'),
    packCoins(70),
    welcome(9),
    draws(5),
    reliefTimes(4),
    relief(600),
    topUp(1000, 1000),
    catches(20),
    includes(7, red),
  ],
  [gun('傲世龙王'), packCoins(80), welcome(10), relief(700), topUp(1500, 1500), catches(20), includes(8)],
  [title('至尊 VIP 专属称号'), packCoins(90), welcome(11), relief(800), topUp(2000, 2000), catches(20), includes(9)],
  [
    gun('耀世华光'),
    title('VIP11 专属称号'),
    packCoins(100),
    draws(6),
    welcome(12),
    relief(900),
    topUp(2500, 2500),
    catches(20),
    includes(10),
  ],
  [packCoins(110), welcome(13), relief(1000), topUp(3000, 3000), catches(20), includes(11)],
];

/** What a VIP level from 1 on brings, line by line. */
export const perksOf = (level: number): Run[][] => perks[level - 1];
