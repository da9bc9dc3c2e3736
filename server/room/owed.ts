import type { PlayerData } from '../player';
import type { Seat } from './Seat';

type Owed = Record<Seat['purse'], number>;
/** What is a player's and not in his purse yet: the price of strikes that still fly, the win of a beam that still burns. */
const owedTo = ({ notes }: PlayerData): Owed => {
  notes.owed ??= { coins: 0, energys: 0 } satisfies Owed;
  return notes.owed as Owed;
};

export const owe = ({ player, purse }: Seat, coins: number): void => {
  owedTo(player)[purse] += coins;
};
/** It has come to its end: the answer is how much of it was still owed. */
export const settle = ({ player, purse }: Seat, coins: number): number => {
  const owed = owedTo(player);
  const left = Math.min(coins, owed[purse]);
  owed[purse] -= left;
  return left;
};
/** Pays what the server's end has cut off; false when there is nothing. */
export const payOwed = (player: PlayerData): boolean => {
  const { coins, energys } = owedTo(player);
  player.notes.owed = undefined;
  player.coins += coins;
  player.energys += energys;
  return coins + energys > 0;
};
