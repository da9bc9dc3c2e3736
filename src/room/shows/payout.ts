import { PropEnum } from '../../config/enums/items';
import type { Reward } from '../../core/config/bag';
import { flyCoins } from '../../core/effects/coinFlights';
import { flyItems } from '../../core/effects/itemFlights';
import type { Spot } from '../../core/effects/scatter';
import type { Roomer } from '../../core/model/Roomer';
import { Director } from '../../core/screens/Director';
import { syncItem } from '../../core/session/rewards';
import { popTips } from '../../core/ui/tips';
import { stage } from '../../engine/display';
import { setTimer } from '../../engine/ticker';
import { getFlyRes, goldOf } from './coins';
import { playCaipan } from './plates';
import { placeOf, type ShowRoom } from './ShowRoom';

/**
 * Pays a reward out at its seat: everything is credited, flies there from the middle of the stage, and the plate tells the
 * gold. Coins that fly bring the gold themselves; without a flight the room hears of it at once.
 */
export const caipanPopup = (
  items: readonly Reward[] | null | undefined,
  roomer: Roomer,
  room: ShowRoom,
  plateKey: string,
  fly = true,
  onEnd: (() => void) | null = null,
): void => {
  if (!items?.length) return;
  const userId = roomer.getUserId();
  const { x, y } = placeOf(room, roomer);
  const from: Spot = [stage.width / 2, stage.height / 2];
  const to: Spot = [x, y(50)];
  const layer = room.getEffectLayer();
  syncItem(userId, items, false, !fly);
  if (fly) {
    for (const { itemId, count } of items) {
      if (itemId !== PropEnum.GOLD) flyItems(count, itemId, from, to, layer);
      else flyCoins(count, 0, from, to, layer, userId, true, getFlyRes(room.getRoomId()));
    }
  }
  playCaipan(room, roomer, goldOf(items), plateKey, onEnd);
};

/** A card that the server gives back, since it was not used, flies to where it came from. */
export const backPropItem = (item: Reward | null | undefined, from: Spot, to: Spot, room: ShowRoom): void => {
  if (!item) return;
  flyItems(item.count, item.itemId, from, to, room.getEffectLayer(), 0, true);
  setTimer(() => popTips(`技能卡返还x${item.count}`, from, true, Director.getGameLayer()), 500);
};
