import { PropEnum } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import type { Reward } from '../../../core/config/bag';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { coinsHere, openPayout, type Payout } from '../../../core/session/payouts';
import { syncItem } from '../../../core/session/rewards';
import { isMe } from '../../../core/ui/me';
import type { GameStart } from '../../games/BonusGame';
import { goldOf } from '../../shows/flights/coins';

const { GOLD } = PropEnum;

/** What a seat has won, ready to be shown: its currency reads as gold, and counts when the show books it. */
export interface Winnings {
  items: Reward[];
  coins: number;
  pay: Payout;
  /** The goods among it: they are in the bag. */
  had: readonly Reward[];
}

/** Cards for the own book: they drop when the coins of their catch have landed. */
export interface Dropped {
  cards: readonly (Reward & { fromSq?: number })[];
  gold: number;
}

/** What of some goods has not been told yet. */
const beyond = (won: readonly Reward[], had: readonly Reward[]): Reward[] => {
  if (!had.length) return [...won];
  const known = new Map<number, number>();
  for (const { itemId, count } of had) known.set(itemId, (known.get(itemId) ?? 0) + count);
  return won.flatMap((item) => {
    const left = known.get(item.itemId);
    if (!left) return item;
    known.set(item.itemId, Math.max(0, left - item.count));
    return item.count > left ? { ...item, count: item.count - left } : [];
  });
};

/**
 * Call it once for each message that tells of something won: all but the coins is in the bag from then on. Where it takes the
 * place of what a game has told `before`, only the difference counts.
 */
export const winningsOf = (
  userId: number,
  won: readonly Reward[],
  before?: Pick<GameStart, 'items' | 'pay' | 'had'>,
): Winnings => {
  const currency = coinsHere();
  const items: Reward[] = [];
  let coins = 0;
  for (const item of won) {
    // Where something else is played for, gold is no prize.
    if (item.itemId === PropEnum.FISH_CARD || (currency !== GOLD && item.itemId === GOLD)) continue;
    const isCoin = item.itemId === currency;
    if (isCoin) coins += Number(item.count);
    items.push(isCoin ? { ...item, itemId: GOLD, count: Number(item.count) } : item);
  }
  const told = before?.had ?? [];
  const others = beyond(withoutCoins(items), told);
  if (others.length) syncItem(userId, others);
  const cards = isMe(userId) ? beyond(CONFIG.getShoujiCard(won), told) : [];
  const had = [...told, ...others, ...cards];
  // A payout that is opened anew ends more than once.
  const drop = (): void => {
    const dropped = { cards: cards.splice(0), gold: coins };
    if (dropped.cards.length) _Notification_.send(NotifyEnum.DROP_CARD, dropped satisfies Dropped);
  };
  before?.pay.add(coins - goldOf(before.items));
  const pay = before?.pay ?? openPayout(userId, coins, drop);
  if (before || !coins) drop();
  return { items, coins, pay, had };
};
export const withoutCoins = (items: readonly Reward[]): Reward[] => items.filter(({ itemId }) => itemId !== GOLD);
