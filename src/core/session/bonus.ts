import { type Buyer, packOf, paid } from '../../config/packs';
import type { TimedReward } from '../../config/table';
import { CONFIG } from '../CONFIG';
import { AddModel } from '../model/AddModel';
import { Director } from '../screens/Director';

/** All bonuses on bought coins together, in percent. */
export const totalBonus = (): number => Director.getModelByKey(AddModel).totalCoinAdd() + CONFIG.getGunAddValue();

/** The own player as `paid` wants to know him. */
export const buyer = (isFirst = false): Buyer => ({
  total: totalBonus(),
  gun: CONFIG.GetJiaCheng(true) - 1,
  gifts: Director.getModelByKey(AddModel).totalFreeAdd(),
  isFirst,
});
/** The coins or the energy that a pack brings the own player. */
export const moneyIn = (shopId: number): TimedReward | undefined => {
  const money = packOf(shopId)?.money;
  return money && paid(shopId, buyer()).find(({ itemId }) => itemId === money[0]);
};
