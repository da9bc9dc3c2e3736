import { createInterface } from 'node:readline';
import { game } from './game';
import type { PlayerData } from './player';

/** An order about one player, whom it begins with; what else it takes are numbers. */
export const playerOrder =
  (usage: string, run: (player: PlayerData, ...numbers: number[]) => string) =>
  (rest: string): string => {
    const [id, ...numbers] = rest.trim().split(/\s+/).map(Number);
    const player = game.player(id);
    return player && !numbers.some(Number.isNaN) ? run(player, ...numbers) : `用法：${usage}`;
  };

/** Does what the operator wants: a word, and what it is about. */
export const carryOut = (line: string): string => {
  const [, word = '', rest = ''] = /^\s*(\S+)\s*(.*?)\s*$/.exec(line) ?? [];
  const order = game.orders.get(word);
  if (order) return order(rest);
  // Without a player, each tells how it is used.
  return [...game.orders.values()].map((one) => one('')).join('\n');
};

/** Takes orders at the console while the game runs. */
export const hearOrders = (): void => {
  createInterface({ input: process.stdin }).on('line', (line) => {
    if (line.trim()) console.log(carryOut(line));
  });
};
