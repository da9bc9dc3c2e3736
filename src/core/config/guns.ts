/*
 * Looks up gun and skin data in the tables, decides whether a shot may leave, and holds a few
 * session helpers for accounts, tips and tasks. When the worn skin has ended, checkGunMature hands
 * over to changeGun, which drops the skin from the bag at once and asks the server for the default
 * one. Both share the time of the last request, so shots in between are refused without asking
 * again until gunChanged clears it or the wait runs out.
 */
import { BagItemType, ChangeGunState, ShopIndex } from '../../config/enums/items';
import { T_Item_Table } from '../../config/general';
import { DEFAULT_SKIN, T_GBShow_Table, T_Gun_skin_Table, T_Gun_Table } from '../../config/guns';
import { T_RoomType_Table } from '../../config/rooms';
import { getTimer } from '../../engine/clock';
import { AppMsg, MsgActionDefine } from '../../proto';
import { CONFIG } from '../CONFIG';
import { CacheModel } from '../model/CacheModel';
import { HDModel } from '../model/HDModel';
import type { Roomer } from '../model/Roomer';
import { RoomModel } from '../model/RoomModel';
import { NotifyEnum } from '../NotifyEnum';
import { NetManager } from '../net/NetManager';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { um } from '../session/player';
import type { ConfirmView } from '../ui/ConfirmView';
import { openConfirm } from '../ui/dialogs';
import { popTips } from '../ui/tips';
import * as UIUtil from '../ui/UIUtil';

/**
 * Used for a room that has no rate of its own in the table.
 */
const BIG_WIN = 5000;
const GIFT_FROM_GUN = 9;

/**
 * The limit itself already counts as a big win.
 */
export const isBigWin = (rate: number, roomType: number): boolean =>
  rate >= (T_RoomType_Table.getVoByKey(roomType)?.bigRate ?? BIG_WIN);
export const isGB = (itemId: number): boolean => T_Item_Table.getVoByKey(itemId)?.type === BagItemType.GB;

// ── The gun ──────────────────────────────────────────────────────────────────

const highestGun = () => T_Gun_Table.getVoByKey(um().getMaxGunID());
/**
 * The table holds only the bonus, so a gun without a row yields the neutral factor 1.
 */
export const getGunJiaCheng = (): number => (highestGun()?.base_add ?? 0) + 1;
export const GetJiaCheng = (useGun: boolean): number => (useGun ? getGunJiaCheng() : 1);
/**
 * As a whole percentage; rounding removes float remainders, as 100 * 0.29 gives
 * 28.999999999999996.
 */
export const getGunAddValue = (): number => Math.round(100 * (highestGun()?.gm_coin ?? 0));
/** The next step of this gun is a forge. */
export const isForgeGun = (player = um()): boolean =>
  `${T_Gun_Table.getVoByKey(player.getCurGunID())?.upgradeOrForgeCost ?? ''}`.includes(',');
/**
 * Whatever is not a battery is looked up among the divine weapons, unknown items included.
 */
export const getEquipSkin = (itemId: number) =>
  T_Item_Table.getVoByKey(itemId)?.type === BagItemType.BATTERY
    ? T_Gun_skin_Table.getVoByKey(itemId)
    : T_GBShow_Table.getVoByKey(itemId);
/** A divine weapon stands in place of the gun's own skin. */
export const getEquipSkinByRoomer = (seat: Pick<Roomer, 'getGBId' | 'getCurSkinId'>) =>
  seat.getGBId() ? T_GBShow_Table.getVoByKey(seat.getGBId()) : T_Gun_skin_Table.getVoByKey(seat.getCurSkinId());

/** So long a change of skin may take: shots meanwhile ask nothing again. */
const ANSWER_TIME = 5000;
/**
 * Minus infinity means that no request is pending; 0 would block shots during the first five
 * seconds of the clock.
 */
let askedAt = Number.NEGATIVE_INFINITY;
/**
 * Kept so that a held trigger does not stack one dialog on another.
 */
let warning: ConfirmView | undefined;
/** The server has answered a change. */
export const gunChanged = (): void => {
  askedAt = Number.NEGATIVE_INFINITY;
};

/** Whether the gun may fire: a skin that has ended is given up first. */
export const checkGunMature = (): boolean => {
  const player = um();
  const skin = player.getCurSkinId();
  // The default skin needs no item in the bag and does not end.
  if (skin === DEFAULT_SKIN) return true;
  // Has to come before the bag is searched: changeGun has already removed the skin, so the next
  // shot would otherwise open the warning while the answer is still on its way.
  if (getTimer() - askedAt < ANSWER_TIME) return false;
  const item = player.getItemById(skin);
  // The skin is still worn but no longer in the bag, as when a request has gone unanswered for
  // five seconds. The dialog's callback sends the request again.
  if (!item) {
    if (!warning?.parent) {
      warning = openConfirm(null, () => changeGun(skin), null, '当前炮台已经过期!', 'center', false);
    }
    return false;
  }
  // An end of 0 marks a skin that lasts for ever.
  if (item.expried <= 0 || item.isAct()) return true;
  if (player.getRoomType()) {
    const seat = Director.getModelByKey(RoomModel).getRoomerById(player.getUserId());
    // During a clone, rage or lock the ended skin stays in use; the first check after that gives
    // it up.
    if (seat && (seat.getIsClone() || seat.getIsRage() || seat.getIsLock())) return true;
  }
  changeGun(skin);
  // Only stored here; the shot itself is still refused.
  CONFIG.gunCallBack = () => {
    if (Director.getModelByKey(HDModel).getJXHLSkin() && player.getMaxGunID() >= GIFT_FROM_GUN) CONFIG.openJxhl();
  };
  return false;
};
/**
 * The argument names the skin to drop; the one asked for is the default skin.
 */
export const changeGun = (skinId: number): void => {
  askedAt = getTimer();
  um().removeItemById(skinId);
  UIUtil.startLoading();
  const request = new AppMsg.ChangeGunReq({ type: ChangeGunState.CHANGE_SKIN, changeValue: DEFAULT_SKIN });
  NetManager.send(request, MsgActionDefine.ChangeGunReq);
};

// ── Small things that need the session ───────────────────────────────────────

export const resetAccount = (): void => {
  const record = Director.getModelByKey(CacheModel).getCurRecord();
  // A record without a user name counts as none, so id, account and key are cleared together and
  // never mixed.
  const known = record?.userName ? record : undefined;
  CONFIG.USER_ID = known?.userid ?? 0;
  CONFIG.ACCOUNT = known?.userName ?? '';
  CONFIG.LSK = known?.lsk ?? '';
};
export const getJPSLPool = (amount: number | string): number => Number(amount) * CONFIG.jpslPoolRate;
export const getYdnSkillPro = (): void =>
  NetManager.send(new AppMsg.YDNSKillGhsyProReq(), MsgActionDefine.YDNSKillGhsyProReq);
export const checkHideFirstEnterRoom = (): void => {
  // The flag falls before the notice goes out, so the first tip is hidden once, the other one on
  // each call.
  if (CONFIG.isFirstEnterRoom) {
    CONFIG.isFirstEnterRoom = false;
    _Notification_.send(NotifyEnum.HIDE_FIRST_CENTER_TIP);
  }
  _Notification_.send(NotifyEnum.HIDE_YOURTIPS);
};

/** Leads to where a task can be done; `callback` hears whether something opened. */
export const totoByTaskType = (type: number, roomType: number, callback?: (opened: boolean) => void): void => {
  // The callback hears true before the view is launched, whatever the launch then does.
  const open = (launch: () => void): void => {
    callback?.(true);
    launch();
  };
  // Types outside 0 to 6 open nothing and leave the callback uncalled.
  switch (type) {
    case 0:
      if (um().getRoomType() === roomType) {
        popTips('已经在房间了哦~');
        callback?.(false);
      } else callback?.(CONFIG.gotoRoom(roomType, roomType > 3000, um().getRoomType() === 0));
      break;
    case 1:
      callback?.(false);
      popTips('在线时长还不够哦~');
      break;
    case 2:
      open(() => CONFIG.openShop(ShopIndex.Ticket));
      break;
    case 3:
      open(() => CONFIG.openWelfaceTask());
      break;
    case 4:
      open(() => CONFIG.openEquip(4));
      break;
    case 5:
      open(() => CONFIG.openAchieve());
      break;
    case 6:
      open(() => CONFIG.openShop(ShopIndex.DAY));
      break;
  }
};
