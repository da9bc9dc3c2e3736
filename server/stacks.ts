import type { Reward } from '../src/config/table';

/** Reads what tables write as "item_count,item_count"; "0" and nothing are no items. */
export const stacksOf = (text: string): Reward[] =>
  text.split(',').flatMap((part) => {
    const [itemId, count] = part.split('_').map(Number);
    return itemId && count ? { itemId, count } : [];
  });
