type Unit = readonly [size: number, name: string];
const UNITS: readonly Unit[] = [
  [1e12, '万亿'],
  [1e8, '亿'],
  [1e4, '万'],
];
/** The unit that an amount is written in. */
export const unitFor = (amount: number): Unit => UNITS.find(([size]) => amount >= size) ?? [1, ''];
/** An amount in a unit, cut to some decimals. Dividing first would make 65.59 of 65.6. */
export const inUnit = (amount: number, [size, name]: Unit, decimals = 2): string =>
  `${Math.floor((amount * 10 ** decimals) / size) / 10 ** decimals}${name}`;
/** Players read so much more of coins and energy than there is. */
export const SHOWN = 100;
/** Coins and energy as players read them. */
export const worded = (coins: number): string => inUnit(SHOWN * coins, unitFor(SHOWN * coins));
