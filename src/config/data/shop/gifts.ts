/*
 * Builds the shop goods that are paid for with tickets or tech balls, joining hand-written records
 * with rows spun out of four compact tables. Prices and awards are strings of item_count pairs,
 * with commas between the pairs of an award. Ids are fixed: the daily packs compute theirs, the
 * treasures count on from 90, and the rest carry their own. Fields that a record leaves out stay
 * absent here, and toShop in good.ts gives them their defaults.
 */
import { COINS_A_TICKET, type Good, items, MONTH_CARD, tickets } from './good';

// Card panels, first purchases and the gift centre ask for these by id.
const gifts: Good[] = [
  {
    id: 26,
    name: '月卡',
    type: 104,
    s: 101,
    price: '10012_28',
    desc: '554',
    ...MONTH_CARD,
  },
  {
    id: 27,
    name: '3元礼包',
    type: 105,
    s: 201,
    price: '10012_3',
    award: '10001_5000000000,40001_10,30002_50000,20061_1',
    desc: '30',
    gunAwardTime: 5,
  },
  {
    id: 28,
    name: '28元金币包',
    type: 201,
    s: 302,
    price: '10012_28',
    award: '10001_56000000000,40001_10,40002_5,40004_5,40005_5',
    desc: '64',
    dayLimit: 1,
  },
  {
    id: 29,
    name: '68元娱乐包',
    type: 201,
    s: 401,
    price: '10012_68',
    award: '40004_100,40014_300,40005_100,40001_300,40011_60',
    desc: '420',
    dayLimit: 1,
  },
  {
    id: 31,
    name: '98元金币包',
    type: 201,
    s: 305,
    price: '10012_98',
    award: '10001_190000000000,40001_30,40002_20,40004_10,40005_10',
    desc: '269',
    dayLimit: 1,
  },
  {
    id: 32,
    name: '198元金币包',
    type: 201,
    s: 306,
    price: '10012_198',
    award: '10001_430000000000,40011_30,40002_100,40004_40,40005_40',
    desc: '607',
    dayLimit: 1,
  },
  {
    id: 33,
    name: '328元金币包',
    type: 201,
    s: 307,
    price: '10012_328',
    award: '10001_810000000000,40011_80,40002_200,40004_60,40005_60',
    desc: '1122',
    dayLimit: 1,
  },
  {
    id: 34,
    name: '28元锻造包',
    type: 202,
    s: 501,
    price: '10012_28',
    award: '10001_48000000000,40014_280,70002_450,70001_150',
    desc: '94',
    dayLimit: 1,
  },
  {
    id: 35,
    name: '68元锻造包',
    type: 202,
    s: 501,
    price: '10012_68',
    award: '10001_130000000000,40014_680,70002_1200,70001_300,70003_300',
    desc: '272',
    dayLimit: 1,
  },
  {
    id: 36,
    name: '328元锻造包',
    type: 202,
    s: 502,
    price: '10012_328',
    award: '10001_810000000000,40014_3280,70001_5000,70003_900,70004_900,70005_150',
    desc: '3280',
    dayLimit: 1,
  },
  {
    id: 37,
    name: '直升五百万',
    type: 201,
    s: 405,
    price: '10012_68',
    award: '40014_350,80002_1,10001_13000000000,40004_30,40005_30',
    desc: '986',
  },
  {
    id: 38,
    name: '128元锻造包',
    type: 202,
    s: 501,
    price: '10012_128',
    award: '10001_250000000000,40014_1280,70002_2400,70001_600,70003_600,70005_50',
    desc: '640',
    dayLimit: 1,
  },
  {
    id: 48,
    name: '648元金币包',
    type: 201,
    s: 308,
    price: '10012_648',
    award: '10001_2500000000000,40001_400,40002_400,40004_150,40005_150',
    desc: '2305',
    dayLimit: 1,
  },
  {
    id: 58,
    name: '68元金币包',
    type: 201,
    s: 303,
    price: '10012_68',
    award: '10001_130000000000,40001_30,40002_20,40004_10,40005_10',
    desc: '176',
    dayLimit: 1,
  },
  {
    id: 60,
    name: '6元礼包',
    type: 105,
    s: 202,
    price: '10012_6',
    award: '10001_9000000000,40001_20,40002_10,20061_1',
    desc: '69',
    gunAwardTime: 15,
  },
  {
    id: 61,
    name: '8元礼包',
    type: 105,
    s: 203,
    price: '10012_8',
    award: '10001_15000000000,40004_20,90001_7,20061_1',
    desc: '148',
    gunAwardTime: 30,
  },
  {
    id: 63,
    name: '周卡',
    type: 104,
    s: 102,
    price: '10012_6',
    award: '90001_6,10001_8000000000,40001_10,40002_5',
    desc: '20',
  },
  {
    id: 104,
    name: '首充6元礼包',
    type: 106,
    s: 201,
    price: '10012_6',
    award: '10001_9000000000,40001_20,40002_10,40014_30',
    desc: '27',
  },
  {
    id: 105,
    name: '首充18元礼包',
    type: 106,
    s: 202,
    price: '10012_18',
    award: '10001_32000000000,40001_30,40002_20,40014_120,20058_1',
    desc: '124',
    gunAwardTime: 15,
  },
  {
    id: 106,
    name: '首充68元礼包',
    type: 106,
    s: 203,
    price: '10012_68',
    award: '10001_160000000000,40002_50,40004_50,40014_350,20058_1,80020_1',
    desc: '975',
    gunAwardTime: 60,
  },
];

/** A price a day in three steps, sold in order; the last one brings tech balls. */
const DAILY: [price: number, balls: number][] = [
  [1, 1],
  [9, 2],
  [28, 6],
  [68, 16],
  [98, 25],
  [128, 35],
];
/**
 * The position of a label counts as data: it goes into the id, raises coins and cards, and at 2
 * brings the balls. Each price takes three ids, so a fourth label would give the first row 72 + 3
 * = 75, which belongs to the next price.
 */
const STEPS = ['首次', '两日', '三日'];

/**
 * Coins grow by a tenth of the base with each step: price 28 pays 56, 61.6 and 67.2 thousand
 * million. The factor is a whole 10, 11 or 12 and the division comes last, which keeps fractions
 * such as 1.1 out of the sum and the amounts in the award string whole.
 */
const daily = DAILY.flatMap(([price, balls], row) =>
  STEPS.map((step, place): Good => {
    // Rounded up, so that price 1 still brings a card. The rounding comes before the factor, so
    // later steps are exact multiples of the first: price 28 gives 10, 20 and 30.
    const cards = Math.ceil(price / 3) * (place + 1);
    // Row 2 and place 1 give 72 + 6 + 1 = 79. The last id is 89, so a seventh price would run into
    // the treasures.
    return {
      id: 72 + 3 * row + place,
      name: `每日${price}元(${step})`,
      type: 301,
      price: tickets(price),
      award: items(
        [10001, (price * COINS_A_TICKET * (10 + place)) / 10],
        [40004, cards],
        [40005, cards],
        ...(place === 2 ? [[60053, balls] satisfies [number, number]] : []),
      ),
    };
  }),
);

/** Treasures that cost tech balls; the server rolls what is in them. */
const TREASURES: [name: string, balls: number][] = [
  ['青铜宝藏', 2],
  ['白银宝藏', 4],
  ['黄金宝藏', 10],
  ['海魔宝藏', 15],
  ['龙王宝藏', 40],
  ['诸神宝藏', 80],
];

/** Carnival packs: coins, rage, clones and draw tokens. */
const CARNIVAL: [id: number, price: number, coins: number, rage: number, clones: number, tokens: number][] = [
  [96, 28, 5e10, 10, 5, 120],
  [97, 68, 13e10, 20, 10, 320],
  [98, 128, 25e10, 30, 15, 600],
  [102, 258, 56e10, 40, 20, 1300],
  [103, 648, 250e10, 50, 25, 4000],
];
/** Packs with one card that the album still lacks. */
const ALBUM: [id: number, price: number, dayLimit: number][] = [
  [99, 3, 1],
  [100, 68, 1],
  [101, 258, 4],
];

/**
 * Ids must stay unique across the five parts; carnival and album packs share 96 to 103 between
 * them. A treasure's id follows from its row, so reordering that table renames goods: the fifth
 * row is id 94 at a price of 60053_40. Treasures and album packs carry no award, which toShop
 * turns into an empty string.
 */
export const giftPacks: Good[] = [
  ...gifts,
  ...daily,
  ...TREASURES.map(([name, balls], place): Good => ({ id: 90 + place, name, type: 302, price: `60053_${balls}` })),
  ...CARNIVAL.map(
    ([id, price, coins, rage, clones, tokens]): Good => ({
      id,
      name: `嘉年华${price}元包`,
      type: 303,
      price: tickets(price),
      award: items([10001, coins], [40004, rage], [40005, clones], [60028, tokens]),
      dayLimit: price === 648 ? 2 : 1,
    }),
  ),
  ...ALBUM.map(
    ([id, price, dayLimit]): Good => ({
      id,
      name: `嘉年华${price}元图鉴包`,
      type: 304,
      price: tickets(price),
      dayLimit,
    }),
  ),
];
