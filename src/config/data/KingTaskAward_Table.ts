/*
 * Turns seven rising scores into awards whose ids follow list order from 101, so the 450 row gets
 * 105.
 */
import type { T_KingTaskAward } from '../welfare';

const prizes: [score: number, itemId: number, count: number][] = [
  [50, 50002, 1],
  [100, 20057, 1],
  [200, 50001, 1],
  [300, 70002, 300],
  [450, 20067, 1],
  [600, 80009, 1],
  [800, 91002, 1],
];

export const KingTaskAward_Table: T_KingTaskAward[] = prizes.map(([score, itemId, count], place) => ({
  id: 101 + place,
  score,
  award: { itemId, count },
  gunAwardTime: 0,
}));
