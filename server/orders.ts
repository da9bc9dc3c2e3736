import { createInterface } from 'node:readline';
import { game } from './game';
import type { PlayerData } from './player';

/** What the operator may want: gets what stands behind its word, and answers in a line. */
export interface Order {
  (rest: string): string;
  usage?: string;
}
/** An order that tells how it is used when all are listed. */
export const order = (usage: string, run: (rest: string) => string): Order =>
  Object.assign((rest: string) => run(rest), { usage });
/** An order about one player, whom it begins with; what else it takes are numbers. */
export const playerOrder = (usage: string, run: (player: PlayerData, ...numbers: number[]) => string): Order =>
  order(usage, (rest) => {
    const [id, ...numbers] = rest.trim().split(/\s+/).map(Number);
    const player = game.player(id);
    if (player && !numbers.some(Number.isNaN)) return run(player, ...numbers);
    return player || !id ? `用法：${usage}` : `没有玩家 ${id}`;
  });

/** Does what the operator wants: a word, and what it is about. */
export const carryOut = (line: string): string => {
  const [, word = '', rest = ''] = /^\s*(\S+)\s*(.*?)\s*$/.exec(line) ?? [];
  const known = game.orders.get(word);
  if (known) return known(rest);
  return [...game.orders].map(([name, { usage }]) => usage ?? name).join('\n');
};

/** Takes orders at the console while the game runs. */
export const hearOrders = (): void => {
  createInterface({ input: process.stdin }).on('line', (line) => {
    if (line.trim()) console.log(carryOut(line));
  });
};
