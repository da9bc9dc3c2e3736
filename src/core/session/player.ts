/*
 * Takes what the server tells at login into the shared UserModel and offers the small session
 * services around it. Every setter works on the one model that um() looks up in Director, so
 * screens and payouts read what was written here. refreshPlayer, refreshLevels and initItemInfo
 * each overwrite a part of the player with the server's state, while setCache stores the account
 * locally. The totals request and the heartbeat go out through NetManager, and the heartbeat's
 * timer number lives in the session object.
 */
import { T_Item_Table } from '../../config/general';
import { setRepeater } from '../../engine/ticker';
import { AppMsg, MsgActionDefine } from '../../proto';
import { CONFIG } from '../CONFIG';
import { type AccountRecord, CacheModel } from '../model/CacheModel';
import { HistoryModel } from '../model/HistoryModel';
import { UserModel } from '../model/UserModel';
import { NetManager } from '../net/NetManager';
import { Director } from '../screens/Director';
import { SoundMgr } from '../sound/SoundMgr';
import { TimeUtil } from '../util/TimeUtil';
import { forgetPayouts } from './payouts';
import { session } from './session';

const HEARTBEAT = 10_000;

export const um = (): UserModel => Director.getModelByKey(UserModel);
export const getUserId = (): number => um().getUserId();

/** A month card that has ended is none: it can be bought again. One that lasts for ever ends below 0. */
const cardEnd = (end: number): number => (end > 0 && end <= TimeUtil.getCurrTime() ? 0 : end);
/**
 * An end counts as over in the very second it is reached: with the clock at 1000, an end of 900 or
 * 1000 gives 0, while 1001 stays. The -1 of a card that lasts for ever isn't above 0 and passes
 * unchanged.
 */
export const monthCardEnd = (): number => cardEnd(um().getMonthEndTime());
export const superCardEnd = (): number => cardEnd(um().getSuperMonthEndTime());

/** Fields without a sign carry -1 as their highest number. */
export const orMinusOne = (value: number): number => (value === 0xffffffff ? -1 : value);

/** What every login answer tells of the player, in the order in which the screens rely on it. */
export const refreshPlayer = (answer: AppMsg.LoginRes, info: AppMsg.PlayerInfo): void => {
  const player = um();
  forgetPayouts();
  player.setUserId(info.userId);
  player.setUserName(info.nickName);
  player.setAccount(info.nickName);
  player.setHeadUrl(info.iconUrl);
  player.setMoney(info.gems);
  player.setCoins(info.coins);
  player.setFishTicket(info.coupon);
  player.setHasExchangePetScore(info.hasExchangePetScore);
  // Both gun numbers come from maxGunId, so a refresh also puts the current gun back to the
  // highest one.
  player.setCurGunID(info.maxGunId);
  player.setMaxGunID(info.maxGunId);
  player.setAddLevel(info.gunAddLevel);
  player.setGiftTaskIsGet(answer.giftTaskIsGet);
  // A part that the answer leaves out is stored as null, which replaces whatever an earlier login
  // had put there.
  player.setEveryWeekActive(answer.everyWeekActive ?? null);
  player.setMonthSignActive(answer.monthSignActiveInfo ?? null);
  player.setCurSkinId(info.batterySkinId);
  player.setCurKuangId(info.gunrestSkinId);
  // 4294967295 arrives here for a card without an end and is stored as -1, which monthCardEnd then
  // hands on as it is.
  player.setMonthEndTime(orMinusOne(answer.monthEndTime));
  player.setSuperMonthEndTime(answer.superMonthEndTime);
  player.setVipWheelLeftTimes(answer.vipWheelLeftTimes);
  player.setRTotal(answer.rtotal);
  player.setVipAutoMoney(Number(answer.vipAutoMoney));
  player.setGetBindAward(answer.getBindAward);
  player.setKingTaskTime(answer.kingTaskTime);
  player.setRedPakInfo(answer.redPakInfo ?? null);
  player.setEnergys(info.energys);
  player.setMatchGuide(info.matchGuide);
  // Another day may have other matches.
  player.setMatching(answer.matching);
  player.setIsMonthCardRwd(answer.isMonthCardRwd);
  player.setIsSuperMonthCardRwd(answer.isSuperMonthCardRwd);
  player.setZeroGiftId(answer.zeroGiftId);
  player.setPhone(answer.phone);
  player.setIsReal(answer.isReal);
  player.setLbBought(answer.lbBought);
  player.setXgLbBouhty(answer.lbOtherBought);
  player.setLsk(answer.lsk);
  player.setWingId(info.wingId);
  player.setAutoLock(info.autoLock);
  player.setAtoBuyTime(answer.atoBuyTime);
  player.setMonthLeftSec(info.monthLeftSec);
  player.setGBId(info.curGbId);
  player.setMSId(info.curMSId);
  player.setIsBuyDy(answer.isBuyDY);
  player.setUpGunRate(info.upGunSucRate);
};
/**
 * refreshPlayer sets neither level, experience nor VIP level, so a full refresh needs this call as
 * well.
 */
export const refreshLevels = (info: AppMsg.PlayerInfo): void => {
  const player = um();
  player.setLevel(Number(info.roleLevel));
  player.setExp(Number(info.roleExp));
  player.setVipLevel(info.vipLevel);
};

/** An end only means something for equipment and vouchers. */
export const expiryOf = (item: AppMsg.ItemInfo, type: number): number =>
  CONFIG.isEquip(type) || CONFIG.isTicket(type) ? item.expried : 0;

/** Puts the bag as the server knows it in place of the old one. */
export const initItemInfo = (items: readonly AppMsg.ItemInfo[], player: UserModel): void => {
  // Both lists are emptied first because the loop only adds: an item that the server no longer
  // names would otherwise stay in the bag.
  player.clearTicketList();
  player.clearItemList();
  for (const info of items) {
    // An id without a row in Item_Table has no type and is skipped, so it reaches neither list.
    const type = T_Item_Table.getVoByKey(info.itemId)?.type;
    if (type === undefined) continue;
    const count = Number(info.totalCount);
    const expiry = expiryOf(info, type);
    if (player.addTicketItem(info.itemId, count, expiry)) continue;
    // Only what addTicketItem has not taken comes here. All six fields are assigned, zeros
    // included, so that nothing the object held earlier shows through.
    const item = player.getItemByPool();
    Object.assign(item, { itemId: info.itemId, count, expried: expiry, expriedSec: 0, fromSq: 0, lv: info.lv });
    player.putItem(item);
  }
};

/** Remembers the account on this device, in front of all others. */
export const setCache = (
  userName: string,
  userid: number,
  lsk: string,
  phoneid: string,
  loadHistory = false,
): AccountRecord => {
  const record = { userName, userid, lsk, phoneid };
  Director.getModelByKey(CacheModel).addRecord(record);
  if (loadHistory) {
    const history = Director.getModelByKey(HistoryModel);
    // The key is the user id, so each account has its own sound settings. They are read inside the
    // callback, once the history of this account is there.
    history.getCache(`${userid}`, () => {
      SoundMgr.setBGState(history.getBackSound(), false);
      SoundMgr.setEFState(history.getEffectSound(), false);
    });
  }
  return record;
};

/**
 * One message object serves all requests; synProp sets bulletNum each time, so a number from an
 * earlier call can't go out again.
 */
const totals = new AppMsg.SynCoinItem();
/** Asks for the player's totals. */
export const synProp = (bulletNum = 0): void => {
  totals.bulletNum = bulletNum;
  NetManager.send(totals, MsgActionDefine.SynCoinItem);
};
export const setServerTime = (seconds: number): void => TimeUtil.initServerTime(seconds);

const heartbeat = new AppMsg.Heartbeat();
export const timerFunc = (): void => NetManager.send(heartbeat, MsgActionDefine.Heartbeat);
export const startHeartbeat = (): void => {
  // -1 stands for no running timer. A second call therefore starts no second repeater, and whoever
  // stops the timer has to put -1 back before it can start again.
  if (session.heartTimer === -1) session.heartTimer = setRepeater(timerFunc, HEARTBEAT);
};
