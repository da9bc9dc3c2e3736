import type { T_WorldB1Rank } from '../activities';
import { numbered } from './rewards';

/** Coins and energy that each place brings for every level of the player. */
const places: [coins: number, energy: number][] = [
  [1.5e11, 5e10],
  [9e10, 4.5e10],
  [8e10, 4e10],
  [7e10, 3.5e10],
  [6e10, 3e10],
  [5e10, 2.5e10],
  [4e10, 2e10],
  [3e10, 1.5e10],
  [2e10, 1e10],
  [1e10, 5e9],
];

export const Worldb1rank_Table: T_WorldB1Rank[] = numbered(places.map(([caward, eaward]) => ({ caward, eaward })));
