/** The year festival: what its four dresses call their own, and its odds. */
export { FESTIVAL_BOSS, type Festival, festivals } from './data/festival';

/** Chances of a draw's prizes in percent, by their places in the pool. */
export const DRAW_ODDS = [5, 1.5, 1.5, 1, 1, 10, 10, 15, 20, 5, 10, 20];

/** What a share in the jackpot may bring: a part of the pool, or so much energy. */
export const SHARES: readonly { part?: number; energy?: number; chance: number }[] = [
  { part: 0.3, chance: 5 },
  { part: 0.1, chance: 12 },
  { part: 0.05, chance: 13 },
  { energy: 4e10, chance: 15 },
  { energy: 3e10, chance: 14 },
  { energy: 2e10, chance: 14 },
  { energy: 1.5e10, chance: 14 },
  { energy: 1e10, chance: 13 },
];
/** Between these the pool is told. */
export const POOL = { least: 210_000_000_000, most: 240_100_000_000 };
