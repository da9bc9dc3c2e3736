import type { T_Pog } from '../rooms';

const COINS = 10001;
const ENERGY = 10005;
/** The classic rooms, and one group for all energy rooms. */
const ROOMS = [3, 4, 5, 6, 3001];
const HIGH_CARD = 6;

/** Hands from the best down: what they win, and three cards as an example, suit and rank. */
const hands: [combType: number, scoreType: number, wins: number, ...cards: number[]][] = [
  [1, 14, 0.35, 214, 314, 414],
  [1, 13, 0.34, 213, 313, 413],
  [1, 12, 0.32, 212, 312, 412],
  [1, 11, 0.3, 211, 311, 411],
  [1, 10, 0.28, 210, 310, 410],
  [1, 9, 0.26, 209, 309, 409],
  [1, 8, 0.25, 208, 308, 408],
  [2, 14, 0.17, 212, 213, 214],
  [2, 13, 0.16, 311, 312, 313],
  [2, 12, 0.15, 410, 411, 412],
  [2, 11, 0.14, 109, 110, 111],
  [2, 10, 0.13, 208, 209, 210],
  [3, 14, 0.036, 210, 213, 214],
  [3, 13, 0.03, 309, 311, 313],
  [3, 12, 0.028, 408, 409, 412],
  [3, 11, 0.026, 108, 110, 111],
  [4, 14, 0.019, 212, 313, 214],
  [4, 13, 0.018, 111, 312, 413],
  [4, 12, 0.017, 310, 211, 112],
  [4, 11, 0.015, 409, 110, 311],
  [4, 10, 0.014, 208, 409, 110],
  [5, 14, 0.013, 310, 314, 414],
  [5, 13, 0.012, 114, 213, 413],
  [5, 12, 0.011, 410, 112, 212],
  [5, 11, 0.01, 212, 111, 311],
  [5, 10, 0.009, 309, 210, 310],
  [5, 9, 0.008, 412, 309, 409],
  [5, 8, 0.007, 209, 108, 408],
  [HIGH_CARD, 14, 3e9, 211, 308, 114],
  [HIGH_CARD, 13, 2.8e9, 110, 111, 413],
  [HIGH_CARD, 12, 2.7e9, 308, 411, 412],
  [HIGH_CARD, 11, 2.6e9, 408, 310, 211],
];

export const Pog_Table: T_Pog[] = ROOMS.flatMap((type, group) =>
  hands.map(([combType, scoreType, wins, ...pokerType], place) => ({
    id: group * hands.length + place + 1,
    type,
    combType,
    scoreType,
    itemId: type > 3000 ? ENERGY : COINS,
    // A high card wins a fixed amount, every other hand its share of the jackpot.
    coins: combType === HIGH_CARD ? wins : 0,
    poolRate: combType === HIGH_CARD ? 0 : wins,
    pokerType,
  })),
);
