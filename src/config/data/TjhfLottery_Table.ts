import type { T_TjhfLottery } from '../activities';
import { numbered } from './rewards';

/** Cards that are no items: the next draw counts twice, money for the boxes, a certain prize. */
const DOUBLE = 1;
const CREDIT = 2;
const CERTAIN = 3;

type Card = [item: number, count: number, days?: number];
const lent = (days: number): Card[] => [20064, 80006, 20066, 80008].map((item) => [item, 1, days]);

/** The first run follows a script; later ones draw from the second stack. */
const first: Card[] = [
  [DOUBLE, 1],
  [CREDIT, 10],
  [10001, 1e11],
  [CERTAIN, 1],
  [CREDIT, 25],
  [CREDIT, 40],
  [10001, 5e10],
  [50002, 5],
  [50002, 10],
  [50004, 1],
  [50004, 2],
  [40004, 50],
  [40005, 50],
  [40011, 50],
  [40008, 20],
];
const later: Card[] = [
  [10001, 1e10],
  [10001, 2e10],
  [10001, 5e10],
  [10001, 1e11],
  [50002, 1],
  [50002, 2],
  [50002, 5],
  [50002, 10],
  [50004, 1],
  [50004, 2],
  [50004, 3],
  ...lent(7),
  ...lent(3),
  [40004, 50],
  [40005, 50],
  [40011, 50],
  [40002, 50],
  [40004, 30],
  [40005, 30],
  [40011, 30],
  [40002, 30],
  [CREDIT, 10],
  [CREDIT, 20],
  [CREDIT, 30],
  [CREDIT, 40],
  [DOUBLE, 1],
  [CREDIT, 15],
  [CREDIT, 25],
  [CREDIT, 35],
];

/** Heaps of coins, by how many they are. */
const HEAPS: Record<number, string> = {
  1e10: 'charge_102',
  2e10: 'charge_103',
  5e10: 'charge_106',
  1e11: 'charge_107',
};

const picture = ([item, count]: Card, muchCredit: number): string => {
  if (item === DOUBLE) return 'tjhf_i9';
  if (item === CERTAIN) return 'tjhf_i10';
  if (item === CREDIT) return count < muchCredit ? 'tjhf_i7' : 'tjhf_i8';
  return item === 10001 ? HEAPS[count] : '';
};

export const TjhfLottery_Table: T_TjhfLottery[] = numbered(
  [first, later].flatMap((cards, stack) =>
    cards.map((card) => {
      const [itemid, count, day = 0] = card;
      return { type: stack + 1, itemid, count, day, res: picture(card, stack ? 30 : 25) };
    }),
  ),
);
