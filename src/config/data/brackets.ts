import type { RankBracket } from '../awards';
import type { RankBand } from '../draws';
import type { Pair } from '../table';
import { toReward } from './rewards';

/** Places and what they win; `desc` reads "1" or "4-6". */
export type Bracket = [rank: number, desc: string, ...award: Pair[]];

/** Where brackets follow each other without a gap, their last places say everything. */
export const brackets = (...rows: [rank: number, ...award: Pair[]][]): Bracket[] =>
  rows.map(([rank, ...award], place) => {
    const from = place ? rows[place - 1][0] + 1 : 1;
    return [rank, from === rank ? `${rank}` : `${from}-${rank}`, ...award];
  });

export const toBracket = ([rank, desc, ...award]: Bracket, place: number): RankBracket => ({
  id: place + 1,
  rank,
  desc,
  award: award.map(toReward),
});
export const toBand = ([rank, desc, ...award]: Bracket, place: number): RankBand => ({
  id: place + 1,
  type: 0,
  rank,
  desc,
  award,
});
