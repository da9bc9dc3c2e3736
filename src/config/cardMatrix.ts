/** How many of sixteen cards can win, and what each kind of card, from 1 on, pays for it. */
export const CARD_COUNTS: readonly number[] = [16, 14, 12, 10, 8];
export const CARD_RATES: readonly (readonly number[])[] = [
  [9600, 3600, 1800, 900, 450],
  [8400, 3200, 1600, 800, 400],
  [7200, 2800, 1400, 700, 350],
  [6000, 2400, 1200, 600, 300],
  [4800, 2000, 1000, 500, 250],
  [3600, 1600, 800, 400, 200],
  [2400, 1200, 600, 300, 150],
  [1200, 800, 400, 200, 100],
];
/** The ladder of a round: the light stops on one of these parts of a rate. */
export const ladderOf = (rate: number): number[] => [1.5, 1.25, 1, 0.75, 0.5].map((part) => Math.floor(rate * part));
