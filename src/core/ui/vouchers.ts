import { BagItemType, ShopType } from '../../config/enums/items';
import { type T_Item, T_Item_Table, type T_Shop, T_Shop_Table } from '../../config/general';

export const amountOf = (text: string): number => Number(text.split('_')[1] ?? 0);

/** Vouchers and discounts that a price allows, in the order of their list, and the one that serves it best. */
export const offersFor = (
  price: number,
  held: readonly { itemId: number; count: number }[],
): { list: T_Item[]; best?: T_Item } => {
  const list = held
    .filter(({ count }) => count !== 0)
    .flatMap(({ itemId }) => T_Item_Table.getVoByKey(itemId) ?? [])
    .sort((a, b) => a.sort - b.sort)
    .filter(({ type, huishou }) =>
      type === BagItemType.YH_TICKET ? huishou <= price : type === BagItemType.DK_TICKET,
    );
  let best: T_Item | undefined;
  let over: T_Item | undefined;
  for (const item of list) {
    const wastes = item.type === BagItemType.DK_TICKET && item.worth > price;
    if (wastes) over = over && over.worth <= item.worth ? over : item;
    else best = best && best.worth >= item.worth ? best : item;
  }
  return { list, best: best ?? over };
};

/** The ticket pack that covers what is missing; the dearest one when none does. Nothing is missing: no pack. */
export const topUpFor = (price: number, funds: number): T_Shop | undefined => {
  if (funds >= price) return undefined;
  const packs = T_Shop_Table.getVoByTypeSort(ShopType.Ticket);
  return packs.find(({ award }) => amountOf(award) + funds >= price) ?? packs.at(-1);
};
