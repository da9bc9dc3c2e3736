/*
 * Takes a purchase from the tap on a good to the pop-up that shows what it brought. `getShop`
 * picks the way by price: real money goes to `QDModel`, and the game's own currencies go through
 * `sendFakeReq`, partly after a confirmation. The answers come in as `fakeCharged` or `chargeLog`.
 * Both set the VIP level, let `tellBought` count the purchase and apply its side effects, and open
 * a window last. After a paid purchase the first matching entry of `OWN_PANELS` shows the result,
 * and `checkAward` does so if none matches.
 */
import { Goods } from '../../config/enums/goods';
import { PropEnum } from '../../config/enums/items';
import { EVENTS } from '../../config/eventList';
import { T_Call_Super_Table } from '../../config/fish';
import { T_EnergyGame_Table, T_Every1_Table, T_Every2_Table, type T_Shop, T_Shop_Table } from '../../config/general';
import { isForMoney } from '../../config/packs';
import { AppMsg, MsgActionDefine } from '../../proto';
import { CenterEvent } from '../CenterEvent';
import { CONFIG } from '../CONFIG';
import { AutoFFPopUtils } from '../guide/AutoFFPopUtils';
import { RedPointModel } from '../model/RedPointModel';
import { run } from '../motion/script';
import { NotifyEnum } from '../NotifyEnum';
import { NetManager } from '../net/NetManager';
import { _Notification_, EventCenter } from '../notify';
import { Director } from '../screens/Director';
import { askPlayer } from '../ui/dialogs';
import { allSeen } from '../ui/gains';
import { RedTipsUitls } from '../ui/RedTipsUitls';
import { popTips } from '../ui/tips';
import * as UIUtil from '../ui/UIUtil';
import { Item } from '../util/Item';
import { TimeUtil } from '../util/TimeUtil';
import { Order } from './orders';
import { um } from './player';
import { payOut, showWon } from './prizes';
import { closeGoodConfirm, openGoodConfirm } from './purchaseView';
import { QDModel } from './QDModel';
import { spend } from './rewards';

/**
 * Thirty days in seconds: 30 × 86,400 = 2,592,000. `startCard` adds it to the current time, so
 * both have to use the same unit.
 */
const MONTH = 2_592_000;
/** So many rewards fill the large pop-up. */
const LARGE = 11;
/**
 * `raisesVip` takes a reported level above this for no rise at all.
 */
const HIGHEST_LEVEL = 12;

/**
 * For these `tellBought` also books `addLbBought` and refreshes the gift part of the main screen.
 * The zero gift isn't listed, because its id comes from the player at run time.
 */
const COUNTED: ReadonlySet<number> = new Set([104, 105, 106, 27, 60, 61, 37, 307, 308]);
/**
 * They count as one offer: `takeOver` drops its pop-up only when all five are sold.
 */
const FIVE_PACKS = [111, 112, 113, 214, 215];
/** After these the server's list of limited gifts has changed. */
const GIFTS: ReadonlySet<number> = new Set([
  26, 309, 28, 58, 31, 32, 33, 48, 405, 406, 407, 332, 333, 334, 335, 336, 438, 439, 440, 441, 442,
]);
/**
 * Both ends belong to the range: for 241 to 247, the ids 241 and 247 match and 248 does not.
 */
const between = (id: number, first: number, last: number): boolean => id >= first && id <= last;

// ── Buying ───────────────────────────────────────────────────────────────────

/** Begins a purchase on the way that fits its price. */
export const getShop = (shopId: number | string, count = 1): void => {
  // Closed before the lookup, so that the loading screen also goes when the id is unknown and
  // nothing else happens.
  UIUtil.closeLoading();
  const good = T_Shop_Table.getVoById(Math.trunc(Number(shopId)));
  if (!good) return;
  // A price is text of the form currency_amount: "3_50" gives currency 3 and amount 50. Without a
  // second part the amount is 0, and the good then counts as free below.
  const [currency, amount = 0] = good.price.split('_').map(Number);
  // The order of the branches matters. Money is settled first, whatever the amount. Free goods and
  // those for gems or forge stones are ordered at once, without a confirmation. Any other currency
  // needs a verified player, and then the confirmation window.
  if (isForMoney(good)) {
    QDModel.qd.getShop({ shopid: good.id, buyDqNum: amount, yhItem: 0 }, () => {});
  } else if (amount === 0 || currency === PropEnum.GEM || currency === PropEnum.FORGE_STONE) {
    sendFakeReq(good.id, count);
  } else if (!um().getIsReal()) {
    // Asks the player to verify their real name; the button leads to the verification. The
    // purchase itself ends here and has to be started again afterwards.
    const text = '根据有关部门规定,游戏用户需进行实名认证,为享受健康游戏生活,请玩家尽快实名认证~';
    askPlayer(text, () => CONFIG.openRealVerifi(um().getUserId())).setOkBtnLabel('去实名');
  } else openGoodConfirm(good, count);
};
/** One purchase with the game's own currencies at a time; without an answer the totals tell what became of it. */
const order = new Order(() => UIUtil.closeLoading());
/** Buys with what the game itself gives. */
export const sendFakeReq = (shopId: number, num = 1): void => {
  // The field `chargedRmb` carries the shop id here, not an amount of money.
  const request = new AppMsg.FakeItemChargeReq({ chargedRmb: shopId, num });
  order.ask([], request, MsgActionDefine.FakeItemChargeReq);
};
/** Another player may buy at once. */
export const endPurchase = (): void => {
  // `fakeCharged` ends the order by itself; this one also closes the confirmation window.
  order.end();
  closeGoodConfirm();
};
/** Of these the server tells how often they were bought. */
const LIMITED: ReadonlySet<number> = new Set([...GIFTS, 353, 354, 355]);
/**
 * The count from the server is a total and replaces the one kept here, whereas `tellBought` passes
 * the old count plus one. Ids outside `LIMITED` are skipped.
 */
export const countPacks = ({ lbList }: Pick<AppMsg.GetLibaoListRes, 'lbList'>): void => {
  for (const { id, count } of lbList) if (LIMITED.has(id)) um().updateXgLbBouhtCountWithId(id, count);
};
/**
 * Only sends the question. `takeOver` uses it after a purchase that changes the list, and
 * `countPacks` reads the `lbList` of the answer.
 */
export const getLbCount = (): void =>
  NetManager.send(new AppMsg.GetLibaoListReq({ isLimit: 2 }), MsgActionDefine.GetLibaoListReq);

// ── What a purchase brought ──────────────────────────────────────────────────

/** What windows hear by `CenterEvent.BOUGHT` after every purchase. */
export interface Bought {
  shopId: number;
  items: readonly Item[];
}
/**
 * Shared by both kinds of purchase. The count goes up before `takeOver` runs, because its check of
 * the five packs asks the player what has been bought, and this purchase must be among it.
 */
const tellBought = (shopId: number, rewards: readonly AppMsg.GetItem[]): void => {
  const player = um();
  player.updateXgLbBouhtCountWithId(shopId, player.getXgLbBoughtCount(shopId) + 1);
  if (COUNTED.has(shopId) || shopId === player.getZeroGiftId()) {
    player.addLbBought(shopId, 1);
    _Notification_.send(NotifyEnum.UPDATE_MAIN_DATA, 'gift');
  }
  // Comes before the event, so that windows which read the player on `BOUGHT` find cards and flags
  // already changed.
  takeOver(shopId);
  const items = rewards.map(({ itemId, count, expried, fromSq }) => {
    return new Item(itemId, Number(count), CONFIG.getDayByExpried(expried), fromSq);
  });
  // Sent even when there are no rewards; `items` is then an empty list.
  EventCenter.sendMsg(CenterEvent.BOUGHT, { shopId, items } satisfies Bought);
};

/** What was ever paid, the level that it makes, and the turns of its wheel; a higher level opens rooms as well. */
const setVip = (level: number, vipExp: number, wheelTurns: number): void => {
  const player = um();
  // Has to be read before `setVipLevel`, since afterwards the two levels would be equal and no
  // rise would ever be seen.
  const rises = level > player.getVipLevel();
  player.setTatolChargeRMB(vipExp);
  player.setVipLevel(level);
  player.setVipWheelLeftTimes(wheelTurns);
  RedTipsUitls.refresh(RedTipsUitls.WHEEL);
  if (rises) _Notification_.send(NotifyEnum.FRESH_ROOM_UNLOCK);
};

const REFUSED = '购买失败';
/**
 * States with a text of their own; here 3 says that the daily limit is reached. Any other refusal
 * falls back to `REFUSED`.
 */
const REFUSALS: Readonly<Record<number, string>> = { 3: '今日购买达到上限' };

/** The answer to a purchase with the game's own currencies: goods and price are booked from it. */
export const fakeCharged = (answer: AppMsg.FakeItemChargeRes): void => {
  const { state, shopId, rndItems, cosetItems, vipLevel, vipExp, vipWheelLeftTimes } = answer;
  // Ended before the state is looked at, so a refused purchase frees the way for the next one too.
  order.end();
  if (state !== 1) {
    popTips(REFUSALS[state] ?? REFUSED);
    return;
  }
  // Paid and given all the same: the server knows a good that these tables don't.
  if (!T_Shop_Table.getVoById(shopId)) popTips('数据表异常');
  CONFIG.delayPopShop = false;
  // Compared before `setVip` overwrites the old level: from level 2 to 3 this is true, and the
  // level window opens after the goods.
  const risen = vipLevel > um().getVipLevel();
  setVip(vipLevel, vipExp, vipWheelLeftTimes);
  spend(cosetItems);
  // `payOut` hands back a function that opens the pop-up. It is called last, when price, totals
  // and counters are done and the listeners have been told.
  const show = payOut(rndItems, { large: LARGE, after: () => risen && CONFIG.openVipLvUpView(vipLevel) });
  EventCenter.sendMsg(CenterEvent.UPDATE_ALLHB, CONFIG.getAllHB());
  tellBought(shopId, rndItems);
  show();
};

/** The server reports a purchase that was paid. */
export const chargeLog = (result: AppMsg.ChargeLogReq): void => {
  UIUtil.closeLoading();
  // The payment check is stopped by `rShopId`, while everything below goes by `shopId`.
  QDModel.qd.stopCheckPay(result.rShopId, result.discount);
  closeGoodConfirm();
  // In spite of its name `isVipUp` holds a level. If `raisesVip` rejects it, the current level is
  // kept; if the wheel turns are 0 or absent, the current turns are kept.
  const { isVipUp, vipExp, vipWheelLeftTimes } = result;
  // Not every server counts the turns here.
  setVip(raisesVip(result) ? isVipUp : um().getVipLevel(), vipExp, vipWheelLeftTimes || um().getVipWheelLeftTimes());
  tellBought(result.shopId, result.rndItems);
  const good = T_Shop_Table.getVoById(result.shopId);
  // `some` stops at the first panel that returns true, so at most one of them opens. A good that
  // the table doesn't know skips the panels and goes straight to `checkAward`.
  const shown = good && OWN_PANELS.some((open) => open(result, good));
  if (!shown) checkAward(result);
};

/**
 * Returns true when it has taken over showing the result. False passes the purchase on, so a panel
 * must not open anything in that case.
 */
type Panel = (result: AppMsg.ChargeLogReq, good: T_Shop) => boolean;
export const syncOpenCharge: Panel = (result) => {
  const { shopId } = result;
  if (T_Every1_Table.getAllVo().some(({ id }) => id === shopId)) {
    // The view takes the place of the reward pop-up here, so only `celebrate` follows. The second
    // table below matches against a list of ids per row and still shows the goods through
    // `checkAward`.
    CONFIG.openEveryGiftView(1, shopId, true, () => celebrate(result));
    return true;
  }
  if (!T_Every2_Table.getAllVo().some(({ shopid }) => shopid.includes(shopId))) return false;
  CONFIG.openEveryGiftView(2, -1, false, () => checkAward(result));
  return true;
};
export const syncOpenHDjnh: Panel = (result, good) => {
  if (good.type === 303) {
    CONFIG.openHdTogetherView(5, result, true);
    return true;
  }
  if (good.type !== 304) return false;
  const red = Director.getModelByKey(RedPointModel);
  // Only the first reward decides about the dots: a count of 0 sets dot 2, an expiry sets dot 6,
  // and both may apply. Without rewards neither is set.
  const [first] = result.rndItems;
  if (first && Number(first.count) === 0) red.setRed(EVENTS.carnival.red, 2);
  if (first?.expried) red.setRed(EVENTS.carnival.red, 6);
  CONFIG.openHdTogetherView(5, result);
  return true;
};
export const syncOpenZSBK: Panel = (result) => {
  if (!between(result.shopId, 241, 247)) return false;
  CONFIG.openZSKB(2, false, () => checkAward(result));
  return true;
};
export const syncOpenEnergyGameCharge: Panel = (result) => {
  // A row can hold several shop ids. The game gets the whole result, since `checkAward` won't run
  // once this returns true.
  const game = T_EnergyGame_Table.getAllVo().find(({ shopIds }) => shopIds.includes(result.shopId));
  if (game) CONFIG.openEnergyGame(game.id, result);
  return game !== undefined;
};
export const syncOpenBarrage: Panel = (result) => {
  if (result.shopId !== Goods.SPEAKING_PACK) return false;
  // The goods are shown from the callback of the input window, not at once.
  CONFIG.openBarrageInput(Goods.SPEAKING_PACK, () => checkAward(result));
  return true;
};
/**
 * Tried in this order; the first that returns true wins.
 */
const OWN_PANELS = [syncOpenCharge, syncOpenHDjnh, syncOpenZSBK, syncOpenEnergyGameCharge, syncOpenBarrage];

/** Shows what a purchase brought; the totals have booked it. */
export const checkAward = (result: AppMsg.ChargeLogReq): void => {
  const { rndItems, shopId } = result;
  if (!rndItems.length) {
    // Opens a page only for the four goods it knows; for any other id nothing opens, and the level
    // is still celebrated once all has been seen.
    openWithoutAward(shopId);
    // Some goods come with an answer of their own.
    run(allSeen(), () => celebrate(result));
    return;
  }
  // This card is left out of the pop-up only. `tellBought` has already passed it to the windows
  // with the other items.
  const items = rndItems
    .filter(({ itemId }) => itemId !== PropEnum.HIDE_DRAGON_CARD)
    .map(({ itemId, count, expried, fromSq }) => {
      return new Item(itemId, Number(count), CONFIG.getDayByExpried(expried), fromSq);
    });
  showWon(items, { large: LARGE, after: () => celebrate(result) });
};

const openWithoutAward = (shopId: number): void => {
  if (shopId === Goods.GUN_FUND) CONFIG.openActivityCenter(16);
  else if (shopId === Goods.RETURNING_PASS) CONFIG.openHGHDTips(2);
  else if (shopId === Goods.FURNACE_PASS) CONFIG.openZSKB(1);
  else if (shopId === Goods.SIGN_TRACK) CONFIG.openZqhl();
};

/** A card that was bought runs from now on. */
const startCard = (shopId: number): void => {
  const player = um();
  const now = TimeUtil.getCurrTime();
  // Entries differ in what they store: automatic fire keeps the time of purchase, the month cards
  // keep their end, and the lasting card keeps -1 instead of a time.
  const cards: Record<number, () => void> = {
    [Goods.AUTO_FIRE]: () => player.setAtoBuyTime(now),
    [Goods.MONTH_CARD]: () => player.setMonthEndTime(now + MONTH),
    [Goods.CHEAP_CARD]: () => player.setMonthEndTime(now + MONTH),
    [Goods.LASTING_CARD]: () => player.setMonthEndTime(-1),
    [Goods.SUPER_CARD]: () => player.setSuperMonthEndTime(now + MONTH),
  };
  // Goods that are no cards leave here, without the notification.
  if (!cards[shopId]) return;
  cards[shopId]();
  _Notification_.send(NotifyEnum.FRESH_MONTHCARD_ZC);
};

/** What a purchase changes besides the bag. */
const takeOver = (shopId: number): void => {
  const player = um();
  startCard(shopId);
  if (shopId === Goods.FIRST_ENERGY) {
    player.setIsBuyDy(true);
    AutoFFPopUtils.clearRoomNextWithId(1013);
    _Notification_.send(NotifyEnum.HIDE_XSDY);
  }
  if (FIVE_PACKS.includes(shopId)) {
    // Sold means a day limit of exactly 0 and a purchase on record. A pack that is missing in the
    // table gives undefined, counts as not sold and keeps the pop-up.
    const sold = (id: number): boolean => T_Shop_Table.getVoById(id)?.dayLimit === 0 && player.getXgLbBoughtByIds([id]);
    if (FIVE_PACKS.every(sold)) AutoFFPopUtils.clearRoomNextWithId(1015);
  }
  if (GIFTS.has(shopId)) getLbCount();
  if (T_Call_Super_Table.getAllVo().some(({ shopid }) => shopid === shopId)) getLbCount();
  if (between(shopId, 304, 306)) {
    Director.getModelByKey(RedPointModel).setRed(EVENTS.chargeSigns.red, 1);
    _Notification_.send(NotifyEnum.FRESH_REDALERT, RedTipsUitls.JXHL);
  }
};

/**
 * From 1 to 12: 0 means no rise, and 13 is ignored. It doesn't compare with the current level,
 * which `setVip` has replaced by the time `celebrate` asks.
 */
const raisesVip = ({ isVipUp }: AppMsg.ChargeLogReq): boolean => isVipUp > 0 && isVipUp <= HIGHEST_LEVEL;
/** Shows the level that a purchase has reached, after its goods. */
const celebrate = (result: AppMsg.ChargeLogReq): void => {
  // Sent after every purchase shown this way, whether or not the level rose.
  EventCenter.sendMsg(CenterEvent.UPDATE_ALLHB, CONFIG.getAllHB());
  if (raisesVip(result)) CONFIG.openVipLvUpView(result.isVipUp);
};
