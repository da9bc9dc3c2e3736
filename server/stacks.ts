import type { Reward } from '../src/config/table';

/** The same items in as few entries as they take. */
export const stacked = (rewards: readonly Reward[]): Reward[] => {
  const sums = new Map<number, number>();
  for (const { itemId, count } of rewards) sums.set(itemId, (sums.get(itemId) ?? 0) + count);
  return [...sums].map(([itemId, count]) => ({ itemId, count }));
};

/** Reads what tables write as "item_count,item_count"; "0" and nothing are no items. */
export const stacksOf = (text: string): Reward[] =>
  text.split(',').flatMap((part) => {
    const [itemId, count] = part.split('_').map(Number);
    return itemId && count ? { itemId, count } : [];
  });
