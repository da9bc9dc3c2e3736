import type { T_HdjnhPix } from '../activities';
import { numbered, pairs, repeat } from './rewards';

const TOKEN = 60028;
/** Coins and draw tokens of the seven days. */
const days: [coins: number, tokens: number][] = [
  [2.5e8, 45],
  [5e8, 50],
  [7.5e8, 55],
  [1e9, 60],
  [1.5e9, 65],
  [2.5e9, 70],
  [5e9, 80],
];
/** Albums, their cards, and the coins that each card pays. */
const albums: [name: string, cards: number, coins: number][] = [
  ['零食图鉴', 9, 1.5e8],
  ['动画图鉴', 9, 4e8],
  ['娱乐典藏', 6, 5e9],
];
/** For all albums together, then for each. */
const prizes = [
  pairs([50004, 5], [50001, 5], [30002, 10_000], [10001, 5e11]),
  pairs([10001, 1e10], [50003, 5], [40001, 30], [TOKEN, 30]),
  pairs([10001, 3e10], [50002, 1], [40004, 50], [TOKEN, 40]),
  pairs([10001, 1e11], [50002, 5], [40004, 50], [40005, 50]),
];

export const HdjnhPix_Table: T_HdjnhPix[] = numbered([
  ...days.map(([coins, tokens], day) => ({
    type: 1,
    subType: day + 1,
    award: pairs([10001, coins], [TOKEN, tokens]),
    name: '',
  })),
  ...albums.flatMap(([name, cards, coins], album) =>
    repeat(cards, (card) => ({
      type: 2 + album,
      subType: card + 1,
      award: pairs([10001, coins]),
      name: `${name}${card + 1}`,
    })),
  ),
  ...prizes.map((award, album) => ({ type: 10 + album, subType: 0, award, name: '' })),
]);
