import { createInterface } from 'node:readline';
import { game } from './game';

/** Takes what the operator types at the console while the game runs: a word, and what it is about. */
export const hearOrders = (): void => {
  createInterface({ input: process.stdin }).on('line', (line) => {
    const [, word, rest] = /^\s*(\S+)\s*(.*?)\s*$/.exec(line) ?? [];
    if (!word) return;
    const order = game.orders.get(word);
    console.log(order ? order(rest) : `可用的命令：${[...game.orders.keys()].join('、')}`);
  });
};
