import type { T_Year_Btps } from '../activities';
import type { Pair } from '../table';
import { byDress, type Festival } from './festival';
import { numbered, pairs, repeat } from './rewards';

/** Bosses to catch, by the last level that asks for so many. */
const CATCHES: [upTo: number, target: number][] = [
  [1, 1],
  [4, 2],
  [5, 3],
  [9, 5],
  [14, 10],
  [33, 20],
  [35, 25],
];
const LEVELS = 35;

/** What everybody gets: a ticket at every fifth level, and at 34; cards in turn between them, each time from another on. */
const FREE: Record<number, Pair> = {
  9: [50003, 1],
  11: [10005, 1e7],
  19: [50002, 1],
  21: [10005, 2e8],
  29: [50001, 1],
  35: [50004, 1],
};
const CARDS = pairs([40002, 2], [40004, 2], [40005, 2], [40011, 2], [40008, 1]);
const TICKETS = [1, 5, 10, 15, 20, 25, 30, 34];
const free = (level: number, { ticket }: Festival): Pair =>
  TICKETS.includes(level) ? [ticket, 1] : (FREE[level] ?? CARDS[(level + Math.floor(level / 5)) % CARDS.length]);

/** Pieces of a gun, of a wing, then tickets: more of them the higher the level. */
const bought = (level: number, { chips: [gun, wing], ticket, mark }: Festival): Pair[] => {
  const pieces = level > 33 ? 2 : 1;
  if (level % 3 === 1) return pairs([gun, pieces]);
  if (level % 3 === 2) return pairs([wing, pieces]);
  const tickets = Math.ceil(level / 7);
  return pairs([ticket, tickets], [mark, tickets]);
};

export const YearBtps_Table: T_Year_Btps[] = numbered(
  repeat(LEVELS, (place) => {
    const level = place + 1;
    return {
      type: 3,
      ...byDress('typeId', ({ boss }) => boss),
      target: CATCHES.find(([upTo]) => level <= upTo)![1],
      ...byDress('muAward', (festival) => [free(level, festival)]),
      ...byDress('tsAward', (festival) => bought(level, festival)),
    };
  }),
);
