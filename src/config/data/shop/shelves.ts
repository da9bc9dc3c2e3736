/*
 * Lays out the goods of the shop's own tabs, along with goods that have no tab but are still
 * looked up by id. Each group starts as a short table or price list, from which ids, sort places,
 * pictures and award strings are computed, and shelves joins the groups at the end. The position
 * of a row often decides its id, so new rows belong at the end of a list, and only while the ids
 * after it are free.
 */
import { ShopType } from '../../enums/items';
import { COINS_A_TICKET, coins, type Good, gems, HIDDEN, items, stones, tickets } from './good';

// The same six prices for coins and gems: by id, and as they rise.
const PRICES = [6, 28, 98, 328, 18, 68];
/**
 * Counts the cheaper prices, so the order of PRICES does not matter here: 6, 18, 28, 68, 98 and
 * 328 rank 1 to 6.
 */
const rank = (price: number): number => 1 + PRICES.filter((other) => other < price).length;

/**
 * Ids follow the order of PRICES and places follow the rank. Price 28 becomes id 2 at place 1003
 * with 42 thousand million coins, and its productId holds 10002_280, the same gems that the gem
 * pack of that price pays. Sorting PRICES would give ids to other packs.
 */
const coinPacks = PRICES.map((price, place): Good => {
  const award = coins(price * 1_500_000_000);
  return {
    id: 1 + place,
    name: '金币',
    type: ShopType.Gold,
    s: 1000 + rank(price),
    price: tickets(price),
    award,
    firstAward: award,
    res: `${100 + rank(price)}`,
    productId: gems(price * 10),
  };
});

/**
 * Price 28 has id 8 and price 18 has id 11. Both sit at 2003, and 2002 stays empty.
 */
const gemPacks = PRICES.map((price, place): Good => {
  const award = gems(price * 10);
  return {
    id: 7 + place,
    name: `${price * 10}钻石`,
    type: ShopType.Gem,
    // The two lesser packs share a place: there the earlier id comes first.
    s: price === 18 ? 2003 : 2000 + rank(price),
    price: tickets(price),
    award,
    firstAward: award,
    res: `${200 + rank(price)}`,
  };
});

/** Tickets are what money buys: every price can be topped up with one of these. */
const ticketPacks = [6, 18, 30, 68, 98, 198, 328, 648].map(
  (price, place): Good => ({
    id: 123 + place,
    name: `${price}点券`,
    type: ShopType.Ticket,
    s: 4001 + place,
    price: tickets(price),
    award: tickets(price),
    res: `${301 + place}`,
  }),
);

/** Units a step, for stones or gems; the description is the item's own. */
const cards: [id: number, name: string, s: number, price: string, item: number, units: number, desc: number][] = [
  [14, '改名卡', 3008, gems(500), 40009, 1, 157],
  [18, '锁定卡', 3004, stones(10), 40001, 10, 2030],
  [20, '冰冻卡', 3005, stones(20), 40002, 10, 2031],
  [22, '狂暴卡', 3006, stones(50), 40004, 10, 2033],
  [24, '分身卡', 3007, stones(50), 40005, 10, 2034],
  [108, '60符石', 3001, gems(60), 40014, 60, 192],
  [110, '召唤卡', 3002, stones(100), 40011, 5, 127],
];

/**
 * The horn is written out because the rows of cards have no columns for viplimit and bgcolor. Its
 * place 3003 fills the gap that those rows leave between 3002 and 3004.
 */
const props: Good[] = [
  {
    id: 13,
    name: '召唤号角X6',
    type: ShopType.Prop,
    s: 3003,
    price: '40014_240',
    award: '40008_6',
    desc: '2099',
    res: '40008',
    viplimit: 4,
    bgcolor: 4,
  },
  ...cards.map(
    ([id, name, s, price, item, units, desc]): Good => ({
      id,
      name,
      type: ShopType.Prop,
      s,
      price,
      award: items([item, units]),
      desc: `${desc}`,
      res: `${item}`,
    }),
  ),
];

/**
 * Larger packs cost the same per unit as small ones: 50 stones buy 10 of item 40004 in cards, and
 * 250 buy 50 here. A new unit price therefore has to be set in both tables. Names may repeat, as
 * with ids 50 and 59, whose awards differ.
 */
const hidden: [id: number, name: string, price: string, award: string][] = [
  [15, '葫芦', stones(3), '40003_1'],
  [16, '葫芦X20', stones(60), '40003_20'],
  [17, '葫芦X50', stones(150), '40003_50'],
  [19, '锁定卡X100', stones(100), '40001_100'],
  [21, '冰冻卡X100', stones(200), '40002_100'],
  [23, '狂暴卡X50', stones(250), '40004_50'],
  [25, '分身卡X50', stones(250), '40005_50'],
  [30, '五千炮礼包', tickets(18), '10001_32000000000,40014_180,40004_10,40005_10'],
  [39, '普通能量包', tickets(28), '10005_56000000000,40004_10'],
  [40, '高级能量包', tickets(98), '10005_190000000000,40004_30'],
  [41, '大师能量包', tickets(328), '10005_810000000000,40004_60'],
  [49, '七千炮礼包', tickets(28), '10001_56000000000,40014_280,40004_15,40005_15'],
  [50, '18元娱乐包', tickets(18), '40004_25,40005_25,40001_60'],
  [51, '水晶精华', stones(20), '70005_1'],
  [52, '水晶精华X600', stones(12000), '70005_600'],
  [55, '能量晶石', stones(10), '70006_1'],
  [56, '能量晶石X150', stones(1500), '70006_150'],
  [57, '能量晶石X300', stones(3000), '70006_300'],
  [59, '18元娱乐包', tickets(18), '40004_25,40005_25,40002_60'],
  [62, '千炮礼包', tickets(6), '10001_9000000000,40014_60,40004_5,40005_5'],
];

/**
 * Id 68 is left out because shelves adds it by hand, without a ticket price.
 */
const skins: [id: number, name: string, type: number, price: number, item: number][] = [
  [64, '暴富兔宝', 4, 98, 20057],
  [65, '赤炎武士', 4, 98, 20058],
  [66, '金狮纳财', 4, 328, 20059],
  [67, '幻影甜心', 4, 328, 20060],
  [69, '碧落青霞', 5, 68, 80002],
  [70, '姹紫嫣红', 5, 98, 80003],
  [71, '传说之翼', 5, 328, 80004],
  [107, '福满乾坤', 4, 98, 20061],
  [109, '极夜南瓜', 4, 98, 20062],
];

/** What may be bought once a day, a week, a month; the first of each costs nothing. */
const periods: [type: ShopType, id: number, name: string, prices: number[]][] = [
  [ShopType.DAY, 248, '每日', [0, 6, 12, 30, 68]],
  [ShopType.WEEK, 253, '每周', [0, 18, 68, 128, 198]],
  [ShopType.MONTH, 258, '每月', [0, 68, 198, 328, 648]],
];

/**
 * The first ids lie five apart and each period has five prices, so a sixth price would take the
 * first id of the next period.
 */
const periodic = periods.flatMap(([type, id, name, prices], row) =>
  prices.map((price, place): Good => {
    // Grows with both the place and the period: the weekly pack for 68 has row 1 and place 2, so
    // it gets 5 * 3 * 2 = 30 of each card.
    const extra = 5 * (place + 1) * (row + 1);
    // A price of 0 is falsy and picks the free name and award, though the price string is still
    // written, as 10012_0. Paid packs add a fifth to the usual coins, so the weekly 68 pays 163.2
    // thousand million. The count of item 6666 is the place itself, from 1 to 4.
    return {
      id: id + place,
      name: price ? `${name}${price}元礼包` : `${name}免费礼包`,
      type,
      s: 5001 + 100 * row + place,
      price: tickets(price),
      award: price
        ? items([10001, (price * COINS_A_TICKET * 12) / 10], [40004, extra], [40005, extra], [6666, place])
        : items([10001, 100_000_000 * (row + 1)], [40001, extra]),
      desc: price ? '120' : '0',
      res: `${101 + place}`,
      dayLimit: 1,
    };
  }),
);

export const shelves: Good[] = [
  ...coinPacks,
  ...gemPacks,
  ...ticketPacks,
  ...props,
  ...hidden.map(([id, name, price, award]): Good => ({ id, name, type: HIDDEN, s: HIDDEN, price, award })),
  ...skins.map(
    ([id, name, type, price, item]): Good => ({ id, name, type, price: tickets(price), award: items([item, 1]) }),
  ),
  // Nobody sells this one: it comes with the first seven days.
  { id: 68, name: '精灵之羽', type: 5, price: '', award: '80001_1', productId: 'activity' },
  ...periodic,
];
