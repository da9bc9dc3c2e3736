/*
 * Lists three purchase tiers, each with a shop id and the prizes of three days.
 */
import type { Pair } from '../table';
import type { T_Firstcharge } from '../welfare';

const STONE = 40014;
const FROZEN = 40002;
const RAGE = 40004;
const CLONE = 40005;

/** What the three days after the purchase bring: coins and two props. */
const day = (coins: number, ...props: Pair[]): Pair[] => [[10001, coins], ...props];

/**
 * Nested as tier, day, then [item, amount]; each tier needs three days to match the days field
 * below.
 */
const tiers: Pair[][][] = [
  [day(1.5e10, [STONE, 50], [RAGE, 10]), day(2e10, [STONE, 50], [FROZEN, 10]), day(2.5e10, [STONE, 50], [RAGE, 10])],
  [day(6e10, [RAGE, 50], [CLONE, 50]), day(8e10, [CLONE, 50], [FROZEN, 50]), day(1e11, [RAGE, 50], [CLONE, 50])],
  [day(2e11, [RAGE, 100], [CLONE, 100]), day(3e11, [CLONE, 100], [FROZEN, 100]), day(4e11, [RAGE, 100], [CLONE, 100])],
];

/**
 * Tier order fixes the ids: the third tier becomes id 3 with shopid 306.
 */
export const Firstcharge_Table: T_Firstcharge[] = tiers.map((award, place) => ({
  id: place + 1,
  shopid: 304 + place,
  days: [1, 2, 3],
  award,
}));
