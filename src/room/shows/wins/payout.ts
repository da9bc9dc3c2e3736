import { PropEnum } from '../../../config/enums/items';
import type { Reward } from '../../../core/config/bag';
import { flyCoins } from '../../../core/effects/coinFlights';
import { flyItems } from '../../../core/effects/itemFlights';
import type { Spot } from '../../../core/effects/scatter';
import { Director } from '../../../core/screens/Director';
import { popTips } from '../../../core/ui/tips';
import { stage } from '../../../engine/display';
import { setTimer } from '../../../engine/ticker';
import { getFlyRes, goldOf } from '../flights/coins';
import { playCaipan } from '../plates/plates';
import { placeOf, type ShowRoom } from '../ShowRoom';
import type { Win } from '../Win';

/**
 * The last step of a win: everything flies from the middle of the stage to its seat, and the plate tells the gold. The first
 * coin that lands brings the payout; without a flight it is there at once.
 */
export const caipanPopup = ({ items, roomer, room, pay, plateKey }: Win, fly = true, onEnd?: () => void): void => {
  const userId = roomer.getUserId();
  const { x, y } = placeOf(room, roomer);
  const from: Spot = [stage.width / 2, stage.height / 2];
  const to: Spot = [x, y(50)];
  const layer = room.getEffectLayer();
  const gold = goldOf(items);
  if (fly && gold) flyCoins(pay, 0, from, to, layer, userId, getFlyRes(room.getRoomId()));
  else pay.book();
  for (const { itemId, count } of fly ? items : []) {
    if (itemId !== PropEnum.GOLD) flyItems(count, itemId, from, to, layer);
  }
  if (plateKey === null) onEnd?.();
  else playCaipan(room, roomer, gold, plateKey, { onEnd });
};

/** A card that the server gives back, since it was not used, flies to where it came from. */
export const backPropItem = (item: Reward | null | undefined, from: Spot, to: Spot, room: ShowRoom): void => {
  if (!item) return;
  flyItems(item.count, item.itemId, from, to, room.getEffectLayer(), 0, true);
  setTimer(() => popTips(`技能卡返还x${item.count}`, from, true, Director.getGameLayer()), 500);
};
