/*
 * Turns twenty rising values of condNum into draw tasks that each pay ten of TOKEN.
 */
import type { T_GunWingDrawTask } from '../activities';
import { numbered } from './rewards';

const TOKEN = 62001;
const draws = [1, 2, 3, 5, 7, 9, 12, 15, 18, 21, 25, 29, 33, 37, 41, 46, 51, 56, 61, 66];

export const Gunwingdrawtask_Table: T_GunWingDrawTask[] = numbered(
  draws.map((condNum) => ({ condNum, reward: [TOKEN, 10] })),
);
