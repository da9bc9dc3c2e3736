import { FunctionKillType } from '../enums/pond';
import type { T_Luckywheel1 } from '../rooms';

/** Three rings; the last of them leads to the super wheel. */
const wheels = [
  [300, 0, 400, 0, 500, 0, 600, 0],
  [600, 0, 700, 0, 800, 0, 900, 1000],
  [2000, 0, 2500, 3000, 4000, 0, 5000, 1500],
  [88_888, 66_666, 18_888, 9999, 8888, 7777],
];

export const Luckywheel1_Table: T_Luckywheel1[] = wheels.map((num, place) => ({
  id: place + 1,
  gameId: FunctionKillType.LUCKY_L3Z,
  type: place + 1,
  num,
}));
