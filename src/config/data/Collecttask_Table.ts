/*
 * Builds the collection tasks of two kinds of boss from compact rows: 25 steps of type 1 and 70 of
 * type 2. The table turns each row into a list of conditions, and step splits that list into the
 * parallel fields taskType, typeId and num. Ids run on from the first kind to the second, while
 * subId starts again at 1.
 */
import type { T_Collecttask } from '../general';

/** Steps of a boss: catches, and coins won from it. */
const bosses: [catches: number, coins: number, item: number, count: number][] = [
  [1, 0, 10001, 1e7],
  [1, 0, 10001, 3e7],
  [2, 0, 40029, 1],
  [2, 0, 10001, 5e7],
  [3, 0, 40030, 1],
  [3, 0, 10001, 2e7],
  [3, 0, 10001, 5e7],
  [5, 1e11, 40032, 1],
  [5, 1e11, 10001, 5e7],
  [5, 3e11, 40033, 1],
  [6, 5e11, 10001, 5e7],
  [6, 8e11, 10001, 6e7],
  [6, 1e12, 40029, 1],
  [8, 2e12, 10001, 8e7],
  [8, 3e12, 40030, 1],
  [8, 4e12, 10001, 1e8],
  [10, 5e12, 10001, 1e8],
  [10, 6e12, 40032, 2],
  [10, 8e12, 10001, 1.5e8],
  [20, 1e13, 40033, 2],
  [20, 2e13, 10001, 2e8],
  [20, 3e13, 10001, 3e8],
  [30, 5e13, 40022, 1],
  [40, 8e13, 10001, 5e8],
  [50, 1e14, 40023, 1],
];

/** Steps of an elite boss: catches, catches with such a gun, and coins won, or single wins above a threshold. */
const elites: [
  catches: number,
  gun: number,
  withGun: number,
  threshold: number,
  amount: number,
  item: number,
  count: number,
][] = [
  [1, 0, 0, 0, 0, 10001, 1e7],
  [2, 0, 0, 0, 0, 10001, 3e7],
  [3, 1e7, 2, 0, 0, 40029, 1],
  [3, 1e7, 2, 0, 0, 10001, 5e7],
  [3, 2e7, 2, 0, 0, 40030, 1],
  [3, 3e7, 2, 0, 0, 10001, 2e7],
  [3, 4e7, 2, 0, 0, 10001, 5e7],
  [3, 5e7, 2, 0, 0, 40032, 1],
  [3, 5e7, 2, 0, 0, 10001, 5e7],
  [3, 8e7, 2, 0, 0, 40033, 1],
  [5, 9e7, 3, 3e11, 5, 10001, 5e7],
  [5, 1e8, 3, 0, 8e11, 10001, 6e7],
  [5, 2e8, 5, 5e11, 6, 40022, 1],
  [5, 2e8, 5, 0, 9e11, 10001, 8e7],
  [6, 3e8, 5, 8e11, 8, 40031, 1],
  [6, 3e8, 5, 0, 1e12, 10001, 1e8],
  [6, 3e8, 5, 1e12, 10, 10001, 1e8],
  [8, 4e8, 6, 0, 1e12, 40023, 1],
  [8, 4e8, 6, 3e12, 10, 10001, 1.5e8],
  [8, 5e8, 6, 0, 1.2e12, 40034, 1],
  [8, 5e8, 6, 5e12, 10, 10001, 2e8],
  [8, 5e8, 6, 0, 1.2e12, 10001, 3e8],
  [10, 6e8, 8, 5e12, 10, 40029, 1],
  [10, 6e8, 8, 0, 1.5e12, 10001, 5e8],
  [10, 7e8, 8, 1e13, 5, 40030, 1],
  [10, 7e8, 8, 0, 1.5e12, 10001, 5e8],
  [10, 8e8, 8, 1e13, 8, 10001, 5e8],
  [12, 8e8, 10, 0, 2e12, 40032, 1],
  [12, 9e8, 10, 1e13, 10, 10001, 8e8],
  [12, 9e8, 10, 0, 3e12, 40033, 1],
  [12, 1e9, 10, 1e13, 10, 10001, 1e9],
  [12, 1e9, 10, 0, 4e12, 10001, 1e9],
  [12, 1e9, 10, 1e13, 10, 40022, 1],
  [12, 1e9, 10, 0, 5e12, 10001, 1.2e9],
  [12, 1e9, 10, 1e13, 15, 40031, 1],
  [12, 1e9, 10, 0, 6e12, 10001, 1.2e9],
  [15, 1e9, 12, 1.5e13, 5, 10001, 1.5e9],
  [15, 1e9, 12, 0, 6e12, 40023, 1],
  [15, 1e9, 12, 1.5e13, 8, 10001, 2e9],
  [15, 1e9, 12, 0, 7e12, 40034, 1],
  [15, 1e9, 12, 1.5e13, 10, 10001, 2e9],
  [15, 1e9, 12, 0, 8e12, 10001, 2.5e9],
  [15, 1e9, 12, 1.5e13, 10, 40029, 1],
  [15, 1e9, 12, 0, 9e12, 10001, 3e9],
  [20, 1e9, 15, 2e13, 5, 40030, 1],
  [20, 1e9, 15, 0, 1e13, 10001, 3e9],
  [20, 1e9, 15, 2e13, 8, 10001, 3.5e9],
  [20, 1e9, 15, 0, 2e13, 40032, 1],
  [25, 1e9, 20, 2e13, 10, 10001, 4e9],
  [25, 1e9, 20, 0, 3e13, 40033, 1],
  [25, 1e9, 20, 2e13, 10, 10001, 4.5e9],
  [25, 1e9, 20, 0, 4e13, 10001, 5e9],
  [25, 1e9, 20, 2e13, 15, 40022, 1],
  [25, 1e9, 20, 0, 5e13, 10001, 6e9],
  [30, 1e9, 25, 2e13, 20, 40031, 1],
  [30, 1e9, 25, 0, 6e13, 10001, 6e9],
  [30, 1e9, 25, 3e13, 5, 10001, 7e9],
  [30, 1e9, 25, 0, 8e13, 40023, 1],
  [30, 1e9, 25, 3e13, 8, 10001, 7e9],
  [30, 1e9, 25, 0, 1e14, 40034, 1],
  [35, 1e9, 30, 3e13, 10, 10001, 8e9],
  [35, 1e9, 30, 0, 2e14, 10001, 8e9],
  [40, 1e9, 35, 3e13, 10, 40022, 1],
  [40, 1e9, 35, 0, 3e14, 10001, 9e9],
  [45, 1e9, 40, 5e13, 10, 40031, 1],
  [45, 1e9, 40, 0, 5e14, 10001, 1e10],
  [50, 1e9, 45, 5e13, 20, 10001, 1e10],
  [50, 1e9, 45, 0, 8e14, 40023, 1],
  [50, 1e9, 45, 5e13, 50, 10001, 1.5e10],
  [50, 1e9, 45, 0, 1e15, 40034, 1],
];

/**
 * Kind 1 counts catches and has parameter 0. Kind 2 counts catches with a gun, the gun being the
 * parameter. Kind 3 has the threshold as its parameter: with 0 the amount is coins, as in 8e11,
 * otherwise it is a number of single wins, as in 5 wins above 3e11.
 */
type Condition = [kind: number, parameter: number, amount: number];

/** A condition without an amount isn't asked for; only its parameter stays in the list. */
const step = (type: number, subId: number, conditions: Condition[], item: number, count: number): T_Collecttask => {
  // Zero amounts drop out of taskType and num but not out of typeId, so the three lists match by
  // index only while a zero amount comes last, as it does in the rows above. The third elite row
  // gives taskType [1, 2], num [3, 2] and typeId [0, 1e7, 0].
  const asked = conditions.filter(([, , amount]) => amount);
  // The second kind is shifted by the number of boss rows to keep ids unique: its step 3 gets 3 +
  // 25 = 28. A row added to bosses therefore moves the id of every elite step.
  return {
    id: subId + (type === 1 ? 0 : bosses.length),
    type,
    subId,
    taskType: asked.map(([kind]) => kind),
    typeId: conditions.map(([, parameter]) => parameter),
    num: asked.map(([, , amount]) => amount),
    award: [[item, count]],
  };
};

/**
 * Zero coins or a zero gun shortens the list to the catch condition alone, so typeId is then just
 * [0]. A gun brings in all three conditions, even when the amount of the third is 0. The eighth
 * boss row has coins and gives taskType [1, 3] with num [5, 1e11].
 */
export const Collecttask_Table: T_Collecttask[] = [
  ...bosses.map(([catches, coins, item, count], place) =>
    step(
      1,
      place + 1,
      coins
        ? [
            [1, 0, catches],
            [3, 0, coins],
          ]
        : [[1, 0, catches]],
      item,
      count,
    ),
  ),
  ...elites.map(([catches, gun, withGun, threshold, amount, item, count], place) =>
    step(
      2,
      place + 1,
      gun
        ? [
            [1, 0, catches],
            [2, gun, withGun],
            [3, threshold, amount],
          ]
        : [[1, 0, catches]],
      item,
      count,
    ),
  ),
];
