import type { Pair } from '../../table';
import { COINS_A_TICKET, coins, energy, type Good, HIDDEN, items, MONTH_CARD, tickets } from './good';

/** Prices of event packs, from the first tier up. */
const LADDER = [6, 18, 28, 68, 128, 198, 328, 648];

type Series = {
  /** The first pack's id; the others follow it. */
  from: number;
  name: string;
  prices: number[];
  type?: number;
  /** What heads the pack: coins, unless it is sold in energy rooms. */
  in?: 'energy';
  /** What else is in it, for so many tickets each. */
  with?: [item: number, ticketsEach: number][];
  /** What is in a free pack instead: what opens an event's draws may be worth too much to be given each day. */
  gift?: Pair;
  days?: number;
  dayLimit?: number;
  /** How many tenths of its worth each pack costs. */
  tenths?: number[];
  bonus?: Good['bonus'];
};

const CARDS: [number, number][] = [
  [40004, 3],
  [40005, 3],
];
const RAGE_CARD: Pair = [40004, 1];

const series = ({
  from,
  name,
  prices,
  type = HIDDEN,
  in: head,
  with: extras = CARDS,
  gift,
  tenths,
  ...rest
}: Series): Good[] =>
  prices.map((price, place) => {
    const worth = tenths ? Math.round((price * 10) / tenths[place]) : Math.max(price, 1);
    const main: Pair = [head === 'energy' ? 10005 : 10001, worth * COINS_A_TICKET];
    const all = extras.map(([item, each]): Pair => [item, Math.max(1, Math.round(worth / each))]);
    const others = gift && !price ? [gift] : all;
    return {
      id: from + place,
      name: price ? `${name}${price}元礼包` : `${name}免费礼包`,
      type,
      price: tickets(price),
      award: items(main, ...others),
      desc: price ? `${tenths ? worth : price * 5}` : '',
      bonus: rest.bonus,
      dayLimit: rest.dayLimit ?? (price ? 0 : 1),
      gunAwardTime: rest.days ?? 0,
    };
  });

/** One pack for coin rooms and its twin for energy rooms. */
const twins = (coinId: number, energyId: number, pack: Omit<Series, 'from' | 'in'>): Good[] => [
  ...series({ ...pack, from: coinId }),
  ...series({ ...pack, from: energyId, in: 'energy' }),
];

const SIX = LADDER.slice(0, 6);
const SEVEN = [6, 18, 28, 68, 128, 328, 648];

/** A timed gun is what is sold; the keys, balls or plates come with it. */
const withGun = (from: number, name: string, item: number, counts: number[], gun: number, price = 6): Good[] =>
  counts.map((count, place) => ({
    id: from + place,
    name: `${name}X${count}`,
    type: HIDDEN,
    price: tickets(count * price),
    award: items([gun, 1], [item, count]),
    gunAwardTime: place + 1,
  }));

/** The coin offer of the two reels, in tickets. */
const REELS = [8, 28, 58, 88, 108, 208, 308, 608];
const reels = (from: number, award: (amount: number) => string): Good[] =>
  REELS.map((price, place) => ({
    id: from + place,
    name: `${price}元转转包`,
    type: HIDDEN,
    price: tickets(price),
    award: award(price * 1_000_000_000),
  }));

/** The four discount shops: how many tenths of its worth a pack costs there. */
const TENTHS = [8, 6, 5, 3];
const WORTHS = [10, 50, 100, 300];
const discounted = TENTHS.flatMap((tenths, shop) =>
  WORTHS.map((worth, place): Good => {
    const cards = Math.ceil(worth / 3);
    return {
      id: 131 + WORTHS.length * shop + place,
      name: `${tenths}折${worth}元礼包`,
      type: 501 + shop,
      price: tickets((worth * tenths) / 10),
      award: items([10001, worth * COINS_A_TICKET], [40004, cards], [40005, cards]),
      desc: `${worth}`,
      res: `${101 + place}`,
      dayLimit: 1,
      bonus: 'gun',
    };
  }),
);

/** Plates for the pointer wheel come with a head frame. */
const PLATES: [id: number, price: number, plates: number][] = [
  [194, 68, 7],
  [195, 12, 1],
  [196, 60, 5],
  [197, 120, 10],
  [198, 300, 25],
  [199, 600, 50],
];

/** Guns and wings that are sold once, each with its coins. */
const SHOWPIECES: [item: number, price: number][] = [
  [20064, 198],
  [80006, 198],
  [20066, 328],
  [80008, 328],
];

/** The month card of the first purchase, and the one that lasts for ever: both pay what any month card pays. */
const monthCards: [id: number, name: string, price: number][] = [
  [801, '超值月卡', 6],
  [284, '永久月卡', 328],
];

/** Single packs with contents of their own. */
const single: Good[] = [
  {
    id: 119,
    bonus: 'gun',
    name: '天元突破',
    type: HIDDEN,
    price: tickets(128),
    award: '10001_6000000000,40004_30,40005_30',
  },
  { id: 120, bonus: 'gun', name: '提升1级', type: HIDDEN, price: tickets(6), award: coins(150_000_000) },
  { id: 121, bonus: 'gun', name: '提升3级', type: HIDDEN, price: tickets(18), award: coins(450_000_000) },
  { id: 122, bonus: 'gun', name: '提升5级', type: HIDDEN, price: tickets(28), award: coins(1_250_000_000) },
  // Each on its own, or all in one for less.
  {
    id: 202,
    bonus: 'none',
    name: '精粹兔韵礼包',
    type: HIDDEN,
    price: tickets(328),
    award: `20074_1,${coins(656e9)},40004_100,40005_100`,
  },
  {
    id: 203,
    bonus: 'none',
    name: '祥运靠旗礼包',
    type: HIDDEN,
    price: tickets(328),
    award: `80017_1,${coins(656e9)},40004_100,40005_100`,
  },
  {
    id: 204,
    bonus: 'none',
    name: '兔韵祥运合购',
    type: HIDDEN,
    price: tickets(588),
    award: `20074_1,80017_1,${coins(1312e9)},40004_200,40005_200`,
    desc: '656',
  },
  { id: 181, name: '回归战令', type: HIDDEN, price: tickets(68), award: '10001_136000000000,60046_200' },
  {
    id: 304,
    name: '惊喜豪礼6元',
    type: HIDDEN,
    price: tickets(6),
    award: '20058_1,10001_12000000000',
    gunAwardTime: 7,
  },
  { id: 305, name: '惊喜豪礼28元', type: HIDDEN, price: tickets(28), award: '20073_1,10001_56000000000' },
  { id: 306, name: '惊喜豪礼98元', type: HIDDEN, price: tickets(98), award: '80016_1,10001_196000000000' },
  // What a gun needs on its way to ten million, and to fifty, with some forges that fail.
  {
    id: 307,
    name: '升炮6元礼包',
    type: HIDDEN,
    price: tickets(6),
    award: '40014_170,10001_12000000000,40004_2,40005_2',
  },
  {
    id: 308,
    name: '升炮28元礼包',
    type: HIDDEN,
    price: tickets(28),
    award: '40014_460,70002_240,70001_230,10001_56000000000',
  },
  { id: 309, name: '水晶精华礼包', type: HIDDEN, price: tickets(68), award: '10001_136000000000,70005_100,70004_300' },
  {
    id: 405,
    name: '0元购·炮台',
    type: HIDDEN,
    price: tickets(328),
    award: '20071_1,80013_1,10001_656000000000,40014_300',
  },
  { id: 406, name: '0元购·纣王', type: HIDDEN, price: tickets(648), award: '91004_1,10001_1296000000000' },
  { id: 407, name: '0元购·波塞冬', type: HIDDEN, price: tickets(648), award: '91006_1,10001_1296000000000' },
  ...monthCards.map(([id, name, price]): Good => ({ id, name, type: HIDDEN, price: tickets(price), ...MONTH_CARD })),
  {
    id: 802,
    name: '至尊月卡',
    type: HIDDEN,
    price: tickets(98),
    award: '10001_1000000000,40004_10,40005_10,40008_1',
    firstAward: coins(20_000_000_000),
  },
  {
    id: 803,
    bonus: 'none',
    name: '1元超值礼包',
    type: HIDDEN,
    price: tickets(1),
    award: '40014_170,10001_5000000000,40004_10,40005_10',
  },
  { id: 804, name: '金牌礼包', type: HIDDEN, price: tickets(6), award: '161008_6', dayLimit: 5 },
  { id: 805, name: '金牌大礼包', type: HIDDEN, price: tickets(68), award: '161008_72', dayLimit: 5 },
  { id: 806, name: '豪华金牌礼包', type: HIDDEN, price: tickets(328), award: '161008_360', dayLimit: 5 },
  { id: 807, name: '杨戬碎片礼包', type: HIDDEN, price: tickets(328), award: '10001_656000000000,95009_50' },
];

export const eventPacks: Good[] = [
  ...single,
  ...series({ from: 111, name: '专属', prices: [68, 98, 198], dayLimit: 1, in: 'energy' }),
  ...series({ from: 214, name: '专属', prices: [328, 648], dayLimit: 1, in: 'energy' }),
  ...discounted,
  ...series({ from: 147, name: '回归', type: 601, prices: SIX, dayLimit: 3, with: [[40004, 3]] }),
  ...withGun(167, '遗迹钥匙', 60044, [1, 10, 30, 50, 100], 20070),
  ...reels(182, coins),
  ...reels(226, energy),
  ...PLATES.map(
    ([id, price, plates]): Good => ({
      id,
      name: `青龙盘X${plates}`,
      type: HIDDEN,
      price: tickets(price),
      award: items([71004, 1], [60055, plates]),
    }),
  ),
  ...withGun(205, '科技球', 60053, [2, 10, 20, 40, 80], 20061),
  ...series({ from: 210, name: '限时', prices: [6, 30, 68] }),
  // The three before it, all in one for less.
  {
    id: 213,
    name: '限时合购礼包',
    type: HIDDEN,
    price: tickets(88),
    award: '10001_208000000000,40004_35,40005_35',
    desc: '104',
  },
  ...[216, 234, 236].flatMap((from, kind) =>
    series({ from, name: '神兵', prices: [68, 328], with: [[[95001, 95003, 95004][kind], 4]] }),
  ),
  ...series({ from: 218, name: '神兵', prices: [128, 648], with: [[95002, 4]] }),
  ...[28, 68, 128].flatMap((price, tier) => twins(220 + 2 * tier, 221 + 2 * tier, { name: '累充', prices: [price] })),
  { id: 238, name: '炮倍通行证', type: HIDDEN, price: tickets(98), award: '' },
  { id: 239, name: '众神补给', type: HIDDEN, price: tickets(98), award: '' },
  ...series({ from: 240, name: '熔炉', prices: [0, 6, 18, 28], in: 'energy', with: [[60056, 6]], bonus: 'gun' }),
  ...series({ from: 244, name: '熔炉', prices: [68, 128], in: 'energy', with: [[60057, 8]], bonus: 'gun' }),
  ...series({ from: 246, name: '熔炉', prices: [328, 648], in: 'energy', with: [[60058, 12]], bonus: 'gun' }),
  ...[270, 408, 416, 424].flatMap((from, theme) =>
    series({
      from,
      name: ['新春', '石器', '扶摇', '国庆'][theme],
      prices: [0, ...SEVEN],
      with: [[[60036, 60041, 60050, 60077][theme], 6]],
      // Where tasks bring tickets, the gift of the day needn't.
      gift: [408, 416].includes(from) ? RAGE_CARD : undefined,
    }),
  ),
  ...twins(278, 478, { name: '连环', prices: LADDER.slice(0, 5) }),
  // One of each pair may be bought: its energy twin stands 168 further on.
  ...SHOWPIECES.flatMap(([item, price], place) =>
    [285, 285 + 168].map(
      (from): Good => ({
        id: from + place,
        name: `臻选${price}元礼包`,
        type: HIDDEN,
        price: tickets(price),
        award: items([item, 1], [from < 400 ? 10001 : 10005, price * COINS_A_TICKET]),
      }),
    ),
  ),
  ...twins(289, 483, { name: '连环', prices: [198] }),
  ...series({ from: 290, name: '能量', prices: [68], in: 'energy', tenths: [1], bonus: 'none' }),
  ...series({ from: 291, name: '签到', prices: [6, 98] }),
  ...twins(293, 443, { name: '神降', prices: [0, 6, 28, 68, 198], with: [[60063, 6]], gift: RAGE_CARD }),
  ...twins(298, 448, { name: '降临', prices: [28, 98, 328], with: [[60063, 6]] }),
  ...twins(301, 466, { name: '充能', prices: [28, 98, 328] }),
  ...series({ from: 404, name: '升炮', prices: [68], with: [...CARDS, [40014, 1]] }),
  ...twins(310, 475, { name: '首领特权', prices: [28, 128, 328] }),
  ...twins(313, 469, { name: '首领', prices: [0, ...LADDER.slice(1, 6)], with: [[60066, 6]] }),
  ...series({ from: 319, name: '中秋', prices: [0, ...SIX], with: [[60067, 6]], gift: RAGE_CARD }),
  // Both vaults open with what is paid for, the gift of the day opens the first.
  ...twins(326, 432, { name: '宝库', prices: [0], with: [[60074, 6]] }),
  ...twins(327, 433, {
    name: '宝库',
    prices: LADDER.slice(0, 5),
    with: [
      [60074, 6],
      [60073, 6],
    ],
  }),
  ...twins(332, 438, {
    name: '自选',
    prices: LADDER.slice(1, 6),
    tenths: [3.1, 2.9, 2.7, 2.5, 2],
    with: [...CARDS, [40001, 1], [40002, 2]],
  }),
  // What else they bring is the buyer's own choice.
  ...twins(337, 484, { name: '聚惠', prices: [648, 328, 198, 198], with: [] }),
  ...series({ from: 350, name: '通天', prices: [18, 68, 198], in: 'energy' }),
  // Two of the three summons are sold once a day.
  ...series({ from: 353, name: '召唤', prices: [6, 28], in: 'energy', with: [[60081, 1]], dayLimit: 1 }),
  ...series({ from: 355, name: '召唤', prices: [68], in: 'energy', with: [[60081, 1]] }),
  ...series({ from: 356, name: '庆典', prices: [128] }),
  // A play of a game for energy.
  ...['格子玩法', '骰子玩法', '海鲜派对', '转转台', '战斗玩法'].flatMap((name, game) =>
    [68, 168, 248, 388, 828, 1628].map(
      (price, place): Good => ({
        id: 501 + 10 * game + place,
        name,
        type: HIDDEN,
        price: tickets(price),
        award: items([10013, price]),
        dayLimit: 1,
      }),
    ),
  ),
  ...series({
    from: 601,
    name: '金卡',
    type: 1601,
    prices: [6, 30, 68, 198, 328, 648],
    in: 'energy',
    with: [[10013, 1]],
    bonus: 'none',
  }),
  ...[0, 6, 68, 328].map(
    (price, place): Good => ({
      id: 701 + place,
      name: price ? `${price}元祈愿礼包` : '免费祈愿礼包',
      type: 1701,
      price: tickets(price),
      award: items([62001, price * 10 || 5]),
      dayLimit: price ? 5 : 1,
    }),
  ),
  ...[128, 328, 648].map(
    (price, place): Good => ({
      id: 808 + place,
      name: `魅夜宝贝${price}元礼包`,
      type: HIDDEN,
      price: tickets(price),
      award: items([10001, price * COINS_A_TICKET], [175001, 25 * 2 ** place]),
    }),
  ),
];
