/*
 * Compares the player's balance with a price and can send him to the shop; a balance equal to the
 * price is enough.
 */
import { CurrencyEnum, ShopIndex } from '../../config/enums/items';
import { CONFIG } from '../CONFIG';
import { UserModel } from '../model/UserModel';
import { Director } from '../screens/Director';

/** Whether the player can pay; the shop opens for who can't. */
export const isEnough = (currency: CurrencyEnum, amount: number, openShop = true): boolean => {
  // Other currencies are refused before the balance is read, and open no shop.
  if (currency !== CurrencyEnum.COINS && currency !== CurrencyEnum.MONEY) return false;
  const player = Director.getModelByKey(UserModel);
  if ((currency === CurrencyEnum.COINS ? player.getCoins() : player.getMoney()) >= amount) return true;
  if (openShop) CONFIG.openShop(ShopIndex.Gold);
  return false;
};
