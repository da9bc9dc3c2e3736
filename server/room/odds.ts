const wanted = Number(process.env.PAYBACK);
/** The share of all bets that the pond pays back. */
export const PAYBACK = wanted > 0 && wanted <= 1 ? wanted : 0.96;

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

/** What makes the prizes of bosses greater, as the screens know it. */
export enum Suit {
  Weapons = 2,
  Raise = 3,
  Treasures = 4,
  Talent = 5,
}
/** Bosses that pay twice now and then, and more each time: what sets of equipment and talents bring. */
export interface BossLuck {
  /** How surely each of them doubles a prize. */
  doubles: readonly (readonly [suit: Suit, chance: number])[];
  raise: number;
}
/** What a prize was multiplied by, and by whom. */
export interface Luck {
  factor: number;
  suits: readonly (readonly [suit: Suit, power: number])[];
}
const DOUBLE = 2;
export const PLAIN_LUCK: Luck = { factor: 1, suits: [] };
export const bossRate = ({ doubles, raise }: BossLuck, dice: Dice = Math.random): Luck => {
  let left = doubles.length ? dice() : 1;
  const struck = doubles.find(([, chance]) => (left -= chance) < 0);
  const suits: Luck['suits'] = [
    ...(struck ? [[struck[0], DOUBLE] as const] : []),
    ...(raise > 1 ? [[Suit.Raise, raise] as const] : []),
  ];
  return { factor: suits.reduce((factor, [, power]) => factor * power, 1), suits };
};
/** So much of it stays with the player at most; for the rest his bosses are rarer. */
const KEPT = 0.01;
/** What a boss pays over many catches, when each factor is paid like this. */
export const meanBossRate = ({ doubles, raise }: BossLuck, paid = (factor: number): number => factor): number => {
  const double = doubles.reduce((sum, [, chance]) => sum + chance, 0);
  const mean = raise * (1 + double);
  return ((1 - double) * paid(raise) + double * paid(DOUBLE * raise)) / (1 + KEPT * (1 - 1 / mean));
};
/** The mark on coins that tells the screen to count them up: a hundred for twice, and a hundredfold of the raise. */
export const markOf = ({ suits }: Luck): number =>
  suits.reduce((mark, [suit, power]) => mark + Math.round(100 * (suit === Suit.Raise ? power : 1)), 0);
export const suitsIn = ({ suits }: Luck) => ({
  killTypeList: suits.map(([suit]) => suit),
  killTypePowerList: suits.map(([, power]) => power),
});

/** One of them, each as likely as it weighs. */
export const drawn = <T>(all: readonly T[], weight: (one: T) => number = () => 1): T | undefined => {
  let left = Math.random() * all.reduce((sum, one) => sum + weight(one), 0);
  return all.find((one) => (left -= weight(one)) <= 0) ?? all.at(-1);
};
