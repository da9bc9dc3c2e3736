import { packOf } from '../../config/packs';

/** From these prices on a heap is the next larger one. */
const STEPS = [1, 12, 28, 68, 198];

/** How large a pack's heap is, from 0 on: more for more money. */
export const heapSize = (shopId: number): number => {
  const price = packOf(shopId)?.price[1] ?? 0;
  return STEPS.filter((from) => from <= price).length;
};
/** How its coins or energy lie there. */
export const heapOf = (shopId: number, isCoin: boolean): string =>
  isCoin ? `charge_${102 + heapSize(shopId)}_png` : `heap_energy${1 + heapSize(shopId)}_png`;
