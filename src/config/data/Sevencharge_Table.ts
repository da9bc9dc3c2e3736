import type { T_Sevencharge } from '../welfare';

/** Divine weapons for the odd seasons; the even ones give a chest to choose from. */
const WEAPONS = [91001, 91002, 91003, 91004];
const CHOICE = 40025;

const seasons = WEAPONS.flatMap((weapon) => [
  { tk_money: 30, item: weapon },
  { tk_money: 100, item: CHOICE },
]);

export const Sevencharge_Table: T_Sevencharge[] = [
  { id: 1, type: 1, tk_money: 0, award: [20063, 1], seaon: 1, loop: 0 },
  { id: 2, type: 1, tk_money: 0, award: [80005, 1], seaon: 2, loop: 0 },
  ...seasons.map(
    ({ tk_money, item }, place): T_Sevencharge => ({
      id: 3 + place,
      type: 2,
      tk_money,
      award: [item, 1],
      seaon: place + 1,
      loop: 1,
    }),
  ),
];
