import type { Reward } from './table';

/** What came more than once is told once: amounts add up, or the times of what is lent. What is for ever needs no time. */
export const together = <Won extends Reward & { expriedSec?: number }>(won: readonly Won[]): Won[] => {
  const all = new Map<number, Won>();
  for (const one of won) {
    const held = all.get(one.itemId);
    if (!held || (held.expriedSec && !one.expriedSec)) all.set(one.itemId, { ...one, count: Number(one.count) });
    else if (held.expriedSec) held.expriedSec += one.expriedSec ?? 0;
    else if (!one.expriedSec) held.count += Number(one.count);
  }
  return [...all.values()];
};
