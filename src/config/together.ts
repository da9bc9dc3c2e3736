import type { Reward } from './table';

/** What came more than once is told once: amounts, or the times of what is lent, add up. */
export const together = <Won extends Reward & { expriedSec?: number }>(won: readonly Won[]): Won[] => {
  const all = new Map<number, Won>();
  for (const one of won) {
    const held = all.get(one.itemId);
    if (!held) all.set(one.itemId, { ...one, count: Number(one.count) });
    else if (one.expriedSec) held.expriedSec = (held.expriedSec ?? 0) + one.expriedSec;
    else held.count += Number(one.count);
  }
  return [...all.values()];
};
