/*
 * Flattens a nested list of goals into one row per goal. The outer index of `kinds` becomes `bg`,
 * the next one becomes `level`, and each goal tuple fills `type`, `typeId` and `target`. The award
 * follows from the star through `PAY`, with one exception for the fourth star of the first kind.
 * Numbering comes after the flattening, so ids run on across kinds and stars.
 */
import type { T_RewardTask } from '../activities';
import { numbered, rewards } from './rewards';

const BOUNTY = 60045;
/** Coins and tokens by stars. */
const PAY: [coins: number, tokens: number][] = [
  [5e8, 10],
  [1e9, 20],
  [1.5e9, 30],
  [2.5e9, 50],
  [5e9, 100],
];
/** The fourth star of common fish pays less. */
const COMMON_PAY = 2.5e7;

type Goal = [type: number, typeId: number, target: number];
/**
 * Goals of type 3 name one kind of fish each: `fish([8, 3])` gives `[[3, 8, 3]]`.
 */
const fish = (...kinds: [kind: number, count: number][]): Goal[] => kinds.map(([kind, count]) => [3, kind, count]);
const use = (...items: [item: number, count: number][]): Goal[] => items.map(([item, count]) => [5, item, count]);
/**
 * One call makes two goals: `catches(50, 5)` yields `[1, 0, 50]` and `[7, 2, 5]`.
 */
const catches = (any: number, golden: number): Goal[] => [
  [1, 0, any],
  [7, 2, golden],
];
/** Shots from any gun on, from a million and from ten. */
const shots = (million: number, any: number, tenMillion: number): Goal[] => [
  [21, 1, million],
  [21, 0, any],
  [21, 10, tenMillion],
];
const winnings = (coins: number, energy: number): Goal[] => [
  [13, 0, coins],
  [18, 0, energy],
];

/** By kind of bounty: fish, items, guns, bosses, and bosses of the energy rooms; each from one star up. */
const kinds: Goal[][][] = [
  [
    [...catches(50, 5), ...fish([27, 10], [38, 10], [40, 10], [42, 10], [43, 10], [521, 10], [522, 10], [523, 10])],
    [...catches(100, 10), ...fish([511, 10], [512, 10], [513, 10], [514, 10], [515, 10], [516, 10], [518, 10])],
    [...catches(200, 20), ...fish([8, 3], [501, 3], [502, 3], [503, 3], [504, 3])],
    [...catches(300, 30), ...fish([101, 3], [103, 3])],
  ],
  [
    use([40001, 10], [40002, 10], [40004, 5], [40005, 5], [60001, 1]),
    use([40001, 30], [40002, 30], [40004, 10], [40005, 10], [40011, 5]),
    use([40004, 20], [40005, 20], [40011, 10], [40008, 2], [60014, 3], [50003, 1]),
    use([40008, 5], [60003, 1], [50002, 1], [50001, 1]),
    use([50002, 3], [50001, 2], [50004, 2]),
  ],
  [
    [...shots(500, 1000, 100), ...winnings(1e9, 5e8)],
    [...shots(1000, 2000, 300), ...winnings(5e9, 2.5e9)],
    [...shots(2000, 3000, 800), ...winnings(3e10, 1.5e10)],
    [...shots(3000, 5000, 1500), ...winnings(1e11, 5e10)],
    winnings(3e11, 1.5e11),
  ],
  [
    fish([11, 3], [3, 2]),
    fish([4, 2], [6, 2]),
    fish([10, 2], [2, 1]),
    fish([7, 1], [1, 1], [127, 1], [202, 1], [201, 1]),
    fish([1, 3], [202, 2], [201, 2], [7, 3]),
  ],
  [
    [],
    [],
    [],
    fish([129, 1], [202, 1], [130, 1], [131, 1], [218, 1]),
    fish([232, 1], [129, 3], [130, 3], [131, 3], [218, 3]),
  ],
];

/**
 * An empty star list adds no rows but still takes up an index. The last kind needs its three empty
 * lists for that reason: its first goals then sit at star index 3 and get level 4, 2.5e9 coins and
 * 50 tokens.
 */
export const RewardTask_Table: T_RewardTask[] = numbered(
  kinds.flatMap((stars, kind) =>
    stars.flatMap((goals, star) =>
      goals.map(([type, typeId, target]) => {
        // `PAY` has five entries, so a sixth star with goals would fail in this destructuring.
        // `COMMON_PAY` replaces the coins alone; the fourth star of the first kind still brings 50
        // tokens.
        const [coins, tokens] = PAY[star];
        return {
          bg: kind + 1,
          level: star + 1,
          type,
          typeId,
          target,
          award: rewards([10001, kind === 0 && star === 3 ? COMMON_PAY : coins], [BOUNTY, tokens]),
        };
      }),
    ),
  ),
);
