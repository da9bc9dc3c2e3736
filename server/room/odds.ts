/** The share of all bets that the pond pays back. */
export const PAYBACK = Number(process.env.PAYBACK ?? 0.96);

/**
 * Whether a shot takes a fish: the more it is worth the rarer, so that every fish pays back the same share. `part` is
 * how much of the shot's price the player could still pay.
 */
export const isCatch = (score: number, part = 1, dice: () => number = Math.random): boolean =>
  dice() < (PAYBACK * part) / score;
