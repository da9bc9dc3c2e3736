import type { PlayerData } from '../player';
import type { Seat } from './Seat';

/** What is a player's and not in his purse yet: the price of a strike that still flies, the win of a beam that still burns. */
export interface Debt {
  purse: Seat['purse'];
  coins: number;
}
const debtsTo = ({ notes }: PlayerData): Debt[] => {
  const owed = (notes.owed ?? []) as Debt[] | Record<Debt['purse'], number>;
  // Who hasn't played for long may still have one sum for each purse.
  const debts = Array.isArray(owed)
    ? owed
    : Object.entries(owed).map(([purse, coins]) => ({ purse: purse as Debt['purse'], coins }));
  notes.owed = debts;
  return debts;
};

export const owe = ({ player, purse }: Seat, coins: number): Debt => {
  const debt = { purse, coins };
  debtsTo(player).push(debt);
  return debt;
};
/** It has come to its end; false when it was paid already. */
export const settle = ({ player }: Seat, debt: Debt): boolean => {
  const debts = debtsTo(player);
  player.notes.owed = debts.filter((other) => other !== debt);
  return debts.includes(debt);
};
export const isOwed = ({ player, purse }: Seat): boolean =>
  debtsTo(player).some((debt) => debt.purse === purse && debt.coins > 0);
/** Pays what the server's end has cut off; false when there is nothing. */
export const payOwed = (player: PlayerData): boolean => {
  const debts = debtsTo(player);
  player.notes.owed = undefined;
  for (const { purse, coins } of debts) player[purse] += coins;
  return debts.some(({ coins }) => coins > 0);
};
