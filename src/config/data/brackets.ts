import type { RankBracket } from '../awards';
import type { Pair } from '../table';

/** Places and what they win; `desc` reads "1" or "4-6". */
export type Bracket = [rank: number, desc: string, ...award: Pair[]];

export const toBracket = ([rank, desc, ...award]: Bracket, place: number): RankBracket => ({
  id: place + 1,
  rank,
  desc,
  award: award.map(([itemId, count]) => ({ itemId, count })),
});
