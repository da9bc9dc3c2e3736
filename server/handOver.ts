import { PropEnum } from '../src/config/enums/items';
import { T_Item_Table, type T_Shop, T_Shop_Table } from '../src/config/general';
import { packOf, paid } from '../src/config/packs';
import { buyerOf } from './bonuses';
import { game } from './game';
import { FROM_ARTIFACT, type Given, offerOf } from './offers';
import { give, type PlayerData } from './player';
import { Power, powerOf } from './powers';
import { countPurchase, isSoldOut, purchasesOf } from './purchases';

/** Entries that stand for the currency of an event, and what that is now; nothing while none runs. */
export const standIns = new Map<number, () => number | undefined>();

/** Bought coins come twice now and then. */
const doubled = (player: PlayerData, given: readonly Given[]): Given[] => {
  const coins = given.find(({ itemId }) => itemId === PropEnum.GOLD);
  if (!coins || Math.random() >= powerOf(player, Power.DoubleCoins)) return [];
  give(player, PropEnum.GOLD, coins.count);
  return [{ ...coins, fromSq: FROM_ARTIFACT }];
};

/**
 * Reckons what the shop shows now: coins with the player's bonuses, guns and wings for as long as they are sold. What it
 * answers gives that, now or later.
 */
export const packed = (player: PlayerData, good: T_Shop, count = 1): (() => Given[]) => {
  const isFirst = !purchasesOf(player).some(({ id }) => id === good.id);
  const given = offerOf(good.id)?.gives?.(player);
  const once = given ?? paid(good.id, buyerOf(player));
  const first = isFirst && !given ? paid(good.id, buyerOf(player, true)) : once;
  return () => {
    const all = first.flatMap(({ itemId: entry, count: most, time }, i) => {
      const itemId = standIns.get(entry)?.() ?? entry;
      if (!T_Item_Table.getVoByKey(itemId)) return [];
      const amount = most + (once[i]?.count ?? 0) * (count - 1);
      give(player, itemId, amount, time);
      return { itemId, count: amount, expried: player.items[itemId]?.expried ?? 0 };
    });
    return packOf(good.id)?.price[1] ? [...all, ...doubled(player, all)] : all;
  };
};
/** Hands over a purchase, and counts it. */
export const handOver = (player: PlayerData, good: T_Shop, count = 1): Given[] => {
  const given = offerOf(good.id)?.hands?.(player) ?? packed(player, good, count)();
  countPurchase(player, good, count);
  return given;
};

/** An event's gift, as often as its offer allows; nothing when it was taken already. */
export const handOverFree = (player: PlayerData, shopId: number): Given[] => {
  const good = T_Shop_Table.getVoById(shopId);
  if (!good || isSoldOut(player, good, 1)) return [];
  const given = handOver(player, good);
  game.save(player);
  return given;
};
