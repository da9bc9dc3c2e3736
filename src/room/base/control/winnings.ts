import { PropEnum } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import type { Reward } from '../../../core/config/bag';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { coinsHere, openPayout, type Payout } from '../../../core/session/payouts';
import { syncItem } from '../../../core/session/rewards';
import { isMe } from '../../../core/ui/me';

const { GOLD } = PropEnum;
const NOTHING: Payout = { renew: () => {}, book: () => {} };

/** What a seat has won, ready to be shown: its currency reads as gold, and counts when the show books it. */
export interface Winnings {
  items: Reward[];
  coins: number;
  pay: Payout;
}

/** Cards for the own book: they drop when the coins of their catch have landed. */
export interface Dropped {
  cards: readonly (Reward & { fromSq?: number })[];
  gold: number;
}

/** Call it once for each message that tells of something won: all but the coins is in the bag from then on. */
export const winningsOf = (userId: number, won: readonly Reward[]): Winnings => {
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
  const others = items.filter(({ itemId }) => itemId !== GOLD);
  if (others.length) syncItem(userId, others);
  const cards = isMe(userId) ? CONFIG.getShoujiCard(won) : [];
  const drop = (): void => {
    if (cards.length) _Notification_.send(NotifyEnum.DROP_CARD, { cards, gold: coins } satisfies Dropped);
  };
  if (!coins) drop();
  return { items, coins, pay: coins > 0 ? openPayout(userId, coins, drop) : NOTHING };
};
export const withoutCoins = (items: readonly Reward[]): Reward[] => items.filter(({ itemId }) => itemId !== GOLD);
