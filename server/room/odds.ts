const wanted = Number(process.env.PAYBACK);
/** The share of all bets that the pond pays back. */
export const PAYBACK = wanted > 0 && wanted <= 1 ? wanted : 0.96;

/** Where energy is played for, bonus fish pay so much more into the furnace. */
export const FURNACE = 0.1;
/** What the star river gives back of the coins that bonus fish pay in classic rooms. */
export const STAR_RIVER = 0.04;

export type Dice = () => number;

/**
 * Whether a shot takes a fish: the more it is worth the rarer, so that every fish pays back the same share. `part` is
 * how much of the shot's price the player could still pay.
 */
export const isCatch = (worth: number, part = 1, dice: Dice = Math.random): boolean =>
  dice() < (PAYBACK * part) / worth;

const CRITICAL = 0.2;
/** How often a catch pays again: 1, or now and then up to `most`. */
export const luckyRate = (most: number, dice: Dice = Math.random): number =>
  most > 1 && dice() < CRITICAL ? 2 + Math.floor(dice() * (most - 1)) : 1;
/** What that comes to over many catches: the odds allow for it. */
export const meanRate = (most: number): number => (most > 1 ? 1 + CRITICAL * (most / 2) : 1);

/** Bosses that pay twice now and then, and more each time: what sets of equipment and talents bring. */
export interface BossLuck {
  double: number;
  raise: number;
}
/** So much of it stays with the player at most; for the rest his bosses are rarer. */
const KEPT = 0.03;
export const bossRate = ({ double, raise }: BossLuck, dice: Dice = Math.random): number =>
  double && dice() < double ? 2 * raise : raise;
export const meanBossRate = ({ double, raise }: BossLuck): number => {
  const mean = raise * (1 + double);
  return mean / (1 + KEPT * (1 - 1 / mean));
};

export const between = (least: number, most: number, dice: Dice = Math.random): number =>
  least + dice() * (most - least);
/** One of them, each as likely as it weighs. */
export const drawn = <T>(all: readonly T[], weight: (one: T) => number = () => 1): T | undefined => {
  let left = Math.random() * all.reduce((sum, one) => sum + weight(one), 0);
  return all.find((one) => (left -= weight(one)) <= 0) ?? all.at(-1);
};
