import type { T_Gun } from '../../config/guns';

type Slot = readonly [items: readonly number[], count: number];
const slotsOf = (cost: string): Slot[] =>
  cost
    .split(',')
    .filter((slot) => slot.includes('_'))
    .map((slot) => {
      const numbers = slot.split('_').map(Number);
      return [numbers.slice(0, -1), numbers[numbers.length - 1]];
    });

const fits = ([slot, ...rest]: readonly Slot[], left: ReadonlyMap<number, number>): boolean => {
  if (!slot) return true;
  const [items, count] = slot;
  return items.some((id) => {
    const held = left.get(id) ?? 0;
    return held >= count && fits(rest, new Map(left).set(id, held - count));
  });
};
/** Whether the bag covers the step to the next gun: each slot takes its whole amount from one of its items. */
export const coversStep = (gun: T_Gun, held: (itemId: number) => number): boolean => {
  const slots = [...slotsOf(gun.forgeCostGem), ...slotsOf(gun.upgradeOrForgeCost)];
  return fits(slots, new Map(slots.flatMap(([items]) => items).map((id) => [id, held(id)])));
};
/** "item_count…": what the first entry counts. */
export const amountIn = (entry: string): number => Number(entry.split(',')[0].split('_').at(-1));
