/** An item and how many of it. */
export interface Stack {
  itemId: number;
  count: number;
}

/** Reads what tables write as "item_count,item_count"; "0" and nothing are no items. */
export const stacksOf = (text: string): Stack[] =>
  text.split(',').flatMap((part) => {
    const [itemId, count] = part.split('_').map(Number);
    return itemId && count ? { itemId, count } : [];
  });
