import { type T_GS, T_GS_Table } from './draws';

const [FLOORS, STAKES] = [1, 2];
/** So many marks win a pool. */
export const MARKS = 3;
/** Coins that leave in a turn, and the pool that gets a mark. */
export interface Turn {
  coins: number;
  pool: number;
}

export const floors = (): readonly T_GS[] => T_GS_Table.getVoByType(FLOORS);
export const stakes = (): readonly T_GS[] => T_GS_Table.getVoByType(STAKES);
export const rateOf = (floor: number, stake: number): number => (floors()[floor].rate || [])[stake] ?? 0;

/** What a whole game has brought: each turn is a floor higher. */
export const resultOf = (stake: number, turns: readonly Turn[]): { rate: number; pools: number[]; total: number } => {
  const { base, superA } = stakes()[stake];
  const rate = turns.reduce((sum, { coins }, floor) => sum + coins * rateOf(floor, stake), 0);
  const pools = superA.map((_, at) => at + 1).filter((id) => turns.filter(({ pool }) => pool === id).length >= MARKS);
  return { rate, pools, total: pools.reduce((sum, id) => sum + superA[id - 1], base * rate) };
};
