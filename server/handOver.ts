import { PropEnum } from '../src/config/enums/items';
import { T_Item_Table, type T_Shop, T_Shop_Table } from '../src/config/general';
import { packOf, paid } from '../src/config/packs';
import { buyerOf, giftBonusOf } from './bonuses';
import { game } from './game';
import { FROM_ARTIFACT, type Given, offerOf } from './offers';
import { give, type PlayerData } from './player';
import { Power, powerOf } from './powers';
import { countPurchase, isSoldOut, purchasesOf } from './purchases';

/** Bought coins come twice now and then. */
const doubled = (player: PlayerData, given: readonly Given[]): Given[] => {
  const coins = given.find(({ itemId }) => itemId === PropEnum.GOLD);
  if (!coins || Math.random() >= powerOf(player, Power.DoubleCoins)) return [];
  give(player, PropEnum.GOLD, coins.count);
  return [{ ...coins, fromSq: FROM_ARTIFACT }];
};

/** Hands over what the shop showed: coins with the player's bonuses, guns and wings for as long as they are sold. */
export const handOver = (player: PlayerData, good: T_Shop, count = 1): Given[] => {
  const own = offerOf(good.id)?.hands?.(player);
  if (own) {
    countPurchase(player, good, count);
    return own;
  }
  const isFirst = !purchasesOf(player).some(({ id }) => id === good.id);
  const given = offerOf(good.id)?.gives?.(player);
  const once = given ?? paid(good.id, buyerOf(player));
  const first = isFirst && !given ? paid(good.id, buyerOf(player, true)) : once;
  countPurchase(player, good, count);
  const { price: [, price] = [], money: [currency] = [] } = packOf(good.id) ?? {};
  const bonus = price ? 0 : giftBonusOf(player) / 100;
  // Some entries stand for the currency of an event, which hands it out itself.
  const all = first.flatMap(({ itemId, count: most, time }, i) => {
    if (!T_Item_Table.getVoByKey(itemId)) return [];
    const sum = most + (once[i]?.count ?? 0) * (count - 1);
    const amount = itemId === currency ? Math.round(sum * (1 + bonus)) : sum;
    give(player, itemId, amount, time);
    return { itemId, count: amount, expried: player.items[itemId]?.expried ?? 0 };
  });
  return price ? [...all, ...doubled(player, all)] : all;
};

/** An event's gift, as often as its offer allows; nothing when it was taken already. */
export const handOverFree = (player: PlayerData, shopId: number): Given[] => {
  const good = T_Shop_Table.getVoById(shopId);
  if (!good || isSoldOut(player, good, 1)) return [];
  const given = handOver(player, good);
  game.save(player);
  return given;
};
