import { packOf } from '../../config/packs';

/** From these prices on a heap is the next larger one. */
const STEPS = [1, 12, 28, 68, 198];

/** How a pack's coins or energy lie there: more for more money. */
export const heapOf = (shopId: number, isCoin: boolean): string => {
  const price = packOf(shopId)?.price[1] ?? 0;
  const step = STEPS.filter((from) => from <= price).length;
  return isCoin ? `charge_${102 + step}_png` : `heap_energy${1 + step}_png`;
};
