import type { Seat } from './Seat';

/** How many coins a pot will give back for a catch of so many, beside those that are paid at once. */
export type Pot = (seat: Seat, coins: number) => number;

/** What bonus fish fill besides the purse: the dice allow for it. */
export const pots: Pot[] = [];
