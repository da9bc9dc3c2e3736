import { PropEnum, ShopIndex } from '../../../config/enums/items';
import { RequesetRoomState } from '../../../config/enums/status';
import { matchFee, type T_Match, T_Match_Table } from '../../../config/rooms';
import { CONFIG } from '../../../core/CONFIG';
import type { DjsObj } from '../../../core/model/DjsObj';
import { RoomModel } from '../../../core/model/RoomModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { openConfirmByTwoButton } from '../../../core/ui/dialogs';
import { popTips } from '../../../core/ui/tips';

const { GOLD, FORGE_STONE, FISH_TICKIT } = PropEnum;

/** The match that was chosen in the hall; who comes another way plays the first. */
export const matchHere = (): T_Match =>
  (CONFIG.tMatch as T_Match | undefined) ?? T_Match_Table.getVoListByRoomId(RequesetRoomState.DjsRoom)[0];
/** How the own player stands. */
export const standing = (): DjsObj | null | undefined =>
  Director.getModelByKey(RoomModel).getRoomerById(um().getUserId())?.getDjsObj();

const held = (item: number): number => {
  if (item === GOLD) return um().getCoins();
  return item === FISH_TICKIT ? um().getFishTicket() : CONFIG.getPropNum(item);
};
/** Enters, or says what the purse lacks. */
export const signUp = (): void => {
  const { item, count } = matchFee(matchHere(), standing()?.joinTime ?? 0);
  if (held(item) >= count) _Notification_.send(NotifyEnum.SIGN_UP_DJS);
  else if (item === GOLD) {
    openConfirmByTwoButton(null, () => CONFIG.openShop(ShopIndex.Gold), null, '金币不足，是否前往购买金币');
  } else if (item === FORGE_STONE) {
    openConfirmByTwoButton(null, () => CONFIG.openShop(ShopIndex.Prop), null, '符石不足，是否前往购买符石');
  } else popTips('渔票数量不够参与此次比赛~');
};
