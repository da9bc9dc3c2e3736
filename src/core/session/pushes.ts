/*
 * Handles the messages that the server sends unasked or that no single screen owns. `listPushes`
 * enters a handler per message id in the `pushes` map of the session. A handler usually writes the
 * player or a model first and sends notifications afterwards, because the listeners read the new
 * state. Own changes and those of others at the table part ways early, and several handlers also
 * treat the hall differently from a room. Ended equipment runs through a queue in `session` that
 * the announcing window reads.
 */
import { BagItemType, ChangeGunState, PropEnum } from '../../config/enums/items';
import { BankruptStauts } from '../../config/enums/pond';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { EVENTS, OTHER_DOTS } from '../../config/eventList';
import { T_Item_Table, T_OneShop_Table, T_VipLevel_Table } from '../../config/general';
import { DEFAULT_SKIN } from '../../config/guns';
import { FREE_FIRE } from '../../config/welfare';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { CenterEvent } from '../CenterEvent';
import { CONFIG } from '../CONFIG';
import { gunChanged } from '../config/guns';
import { AutoFFPopUtils } from '../guide/AutoFFPopUtils';
import { Log } from '../Log';
import { AddModel } from '../model/AddModel';
import { BossFightModel } from '../model/BossFightModel';
import { CacheModel } from '../model/CacheModel';
import { ConvertModel } from '../model/ConvertModel';
import { EmailItemModel, EmailModel } from '../model/EmailModel';
import { GoldDebugModel } from '../model/GoldDebugModel';
import { GongMingModel } from '../model/GongMingModel';
import { HDModel } from '../model/HDModel';
import { RedPakModel } from '../model/lotteries';
import { RedPointModel } from '../model/RedPointModel';
import { RoomModel } from '../model/RoomModel';
import { AchieveModel } from '../model/tasks';
import { NotifyEnum } from '../NotifyEnum';
import { NetManager } from '../net/NetManager';
import { _Notification_, EventCenter } from '../notify';
import { Director } from '../screens/Director';
import { isMe } from '../ui/me';
import { RedTipsUitls as Red } from '../ui/RedTipsUitls';
import { popTips } from '../ui/tips';
import * as UIUtil from '../ui/UIUtil';
import { onCollectInitPush } from './collection';
import { roomFishVoIdBack } from './entry';
import { shownOf } from './payouts';
import { expiryOf, orMinusOne, um } from './player';
import { payOut } from './prizes';
import { chargeLog, fakeCharged } from './purchases';
import { gotoRoom } from './rooms';
import { pushes, session } from './session';
import { commonErr, commonStatus } from './status';

/**
 * Both functions are taken off their objects and called bare, so neither may rely on `this`.
 */
const { send } = _Notification_;
const { refresh } = Red;

// ── Mail and days ────────────────────────────────────────────────────────────

const mail = ({ mails, ischeck }: AppMsg.MailRes): void => {
  Log.info(`邮件列表：${mails.length}`);
  const box = Director.getModelByKey(EmailModel);
  for (const { mailId, mailTemplateId, isRead, time, params, getItems } of mails) {
    // Assigned onto a real `EmailItemModel` instead of a plain object, so the entry keeps the
    // methods of its class. The flags arrive as numbers, and only 1 counts as true.
    const item = Object.assign(new EmailItemModel(), {
      id: mailId,
      templateId: mailTemplateId,
      isRead: isRead === 1,
      time: Number(time),
      params,
      getItems,
      isFilter: ischeck === 1,
    });
    box.addItem(item);
  }
  // Sorted once when all mails are in; the red dot is refreshed after that.
  box.sortItem();
  refresh(Red.EMAIL);
};
/** The hall logs in again by itself; whoever is in a pond hears nothing else of the new day. */
const dayReset = ({ clearItemIds }: AppMsg.DayResetMsg): void => {
  const player = um();
  // Such items leave the bag, and the record of having bought them goes too.
  for (const id of clearItemIds) {
    player.removeItemById(id);
    player.forgetBought(id);
  }
  player.setIsMonthCardRwd(0);
  player.setIsSuperMonthCardRwd(0);
  player.setHasExchangePetScore(0);
  // The turns follow the VIP level: with level 3 and a row that says 2, the player has 2 again. A
  // level without a row gives 0.
  player.setVipWheelLeftTimes(T_VipLevel_Table.getVoByKey(player.getVipLevel())?.lottery ?? 0);
  CONFIG.autoCD = FREE_FIRE;
  Director.beginDay();
  // Sent last, so that whoever listens finds everything above already reset.
  EventCenter.sendMsg(CenterEvent.NEW_DAY);
};

// ── Balances ─────────────────────────────────────────────────────────────────

const UNCHANGED = -1;

const ownTotals = (change: AppMsg.MajorParameterChange): void => {
  const player = um();
  const userId = player.getUserId();
  const [coins, gems] = [Number(change.coins), orMinusOne(change.gems)];
  // Counts down the questions for totals that are still open. The server also sends totals
  // unasked, so the number is held at 0 or above.
  NetManager.totalsAsked = Math.max(0, NetManager.totalsAsked - 1);
  // A level that is 0 or absent leaves the current one.
  if (Number(change.level)) player.setLevel(Number(change.level));
  // In a room the seats keep the coins.
  if (player.getRoomType() === Room.HALL && coins !== UNCHANGED) {
    player.setCoins(shownOf(userId, coins));
    Director.getModelByKey(GoldDebugModel).recordSync(coins, 'GlobalManager_UserData');
    send(NotifyEnum.UPDATE_ROOM_UI_COINS, { userId, isTween: false });
  }
  if (gems !== UNCHANGED) {
    player.setMoney(gems);
    send(NotifyEnum.UPDATE_ROOM_UI_MONEY, { userId });
  }
  player.setFishTicket(Number(change.coupon));
  // Vouchers come in full together with coins, and the loop below puts them back through
  // `addTicketItem`. So the list is cleared before the loop, and not at all when the coins are -1,
  // as the vouchers would otherwise be lost.
  if (coins !== UNCHANGED) player.clearTicketList();
  for (const item of change.item) {
    // Items that the table doesn't know are skipped, since their expiry can't be worked out
    // without the type.
    const type = T_Item_Table.getVoByKey(item.itemId)?.type;
    if (type === undefined) continue;
    const [count, expiry] = [Number(item.totalCount), expiryOf(item, type)];
    // The ways into rooms ask for it.
    if (item.itemId === PropEnum.ENERGY) player.setEnergys(count);
    // True means that the item was taken as a voucher; it must not go into the bag as well.
    if (player.addTicketItem(item.itemId, count, expiry)) continue;
    // Totals replace, they don't add: 3 in the bag and a total of 9 make 9. A total of 0 takes the
    // entry out. Items that aren't named stay as they are.
    if (count) player.updateItem(item.itemId, count, expiry, item.lv);
    else player.removeItemById(item.itemId);
  }
  // Announced once after the loop, when the new number of stones is booked.
  if (change.item.some(({ itemId }) => itemId === PropEnum.FORGE_STONE)) {
    send(NotifyEnum.CHECK_UNLOCKGUNUI_LOADED);
    send(NotifyEnum.UPDATE_ROOM_UI_STONE, { userId });
  }
  send(NotifyEnum.UPDATE_MAIN_DATA);
  EventCenter.sendMsg(CenterEvent.UPDATE_ALLHB, CONFIG.getAllHB());
};
const majorParameterChange = (change: AppMsg.MajorParameterChange): void => {
  const userId = Number(change.userId);
  if (userId === um().getUserId()) {
    ownTotals(change);
    return;
  }
  // Others matter only while they have a seat in this room; a change for anyone else is dropped.
  const seat = Director.getModelByKey(RoomModel).getRoomerById(userId);
  if (!seat) return;
  seat.setCoins(shownOf(userId, Number(change.coins)));
  seat.setMoney(Number(change.gems));
  send(NotifyEnum.UPDATE_ROOM_UI_COINS, { userId });
};
const bankrupt = ({ state, userId, canReliefTime, coins }: AppMsg.Bankrupt): void => {
  // The fields differ by state: the time until relief when bankrupt, the new coins when relief was
  // granted, nothing more on resuming. For other states no notification is sent.
  const tell = (more: object): void => send(NotifyEnum.BANKRUPT_MESSAGE, { status: state, userId, ...more });
  if (state === BankruptStauts.BANKRUPT) tell({ time: Number(canReliefTime) });
  else if (state === BankruptStauts.STATE_RESUME) tell({});
  else if (state === BankruptStauts.GET_SUCC) tell({ coins: Number(coins) });
};

// ── Red dots ─────────────────────────────────────────────────────────────────

const OF_REBATE: ReadonlySet<number> = new Set([
  OTHER_DOTS.summons,
  OTHER_DOTS.dayTotal,
  OTHER_DOTS.gunFund,
  OTHER_DOTS.sevenDays,
  OTHER_DOTS.sevenDaysGun,
  OTHER_DOTS.sevenDaysWeapon,
  EVENTS.newYearGift.red,
  EVENTS.holiday.red,
  EVENTS.skyTower.red,
]);
/**
 * The boss season has its own red id, and the gift is one part of it. `redPoints` and `bossGift`
 * both use the pair.
 */
const { red: BOSS_SEASON, part: BOSS_GIFT } = EVENTS.privilege;

const redPoints = ({ redPoint }: AppMsg.RedPointPush): void => {
  const red = Director.getModelByKey(RedPointModel);
  for (const { id, state, subids } of redPoint) {
    // Achievements keep their dots in their own model, which needs the list of sub-ids and not the
    // state.
    if (id === OTHER_DOTS.achievements) Director.getModelByKey(AchieveModel).setRed(subids);
    else red.setRed(id, Number(state));
    if (id === EVENTS.furnace.red) refresh(Red.ZSBK);
    // Gets dot 1 in addition to the state that was sent, so even a push with state 0 lights it.
    if (id === EVENTS.treasure.red) {
      red.setRed(EVENTS.treasure.red, 1);
      refresh(Red.WJBZ);
    }
    if (OF_REBATE.has(id)) refresh(Red.REBATE);
  }
  // From here on the model is asked, not the message: dots from earlier pushes count too, and each
  // tip is refreshed once at most.
  if (red.getRedById(OTHER_DOTS.shop).length) refresh(Red.SHOP);
  if (red.getRedById(BOSS_SEASON).length) {
    refresh(Red.HSDSL);
    if (red.getRed(BOSS_SEASON, BOSS_GIFT)) refresh(Red.HSBSD);
  }
  refresh(Red.HDJNH);
  refresh(Red.ZN);
  refresh(Red.ALL);
};
const bossGift = (message: AppMsg.ActHSBossGiftRes): void => {
  // Without the skin the whole message is ignored, so neither the view nor the dot changes.
  if (!Director.getModelByKey(HDModel).getHSBSDSkin()) return;
  send(NotifyEnum.FRESH_HSBSD_VIEW, message);
  // One of the three goods is enough. With a `coin_max` of 50, a count of 50 makes it ready and 49
  // doesn't. If a record is missing, no item matches and its `coin_max` is never read.
  const ready = [1, 2, 3].some((id) => {
    const record = T_OneShop_Table.getVoByKey(id);
    return message.list.some(({ itemId, count }) => itemId === record?.shopidc && Number(count) >= record.coin_max);
  });
  // Passes `ready` either way, so the dot can also go out when nothing is affordable any more.
  Director.getModelByKey(RedPointModel).markRed(BOSS_SEASON, BOSS_GIFT, ready);
  refresh(Red.HSBSD);
};

// ── Equipment ────────────────────────────────────────────────────────────────

const bonuses = ({ coinAdd, petAdd, mfGiftAdd }: AppMsg.AddShopMessage): void => {
  const model = Director.getModelByKey(AddModel);
  model.setCoinAdd(coinAdd);
  model.setPetAdd(petAdd);
  model.setFreeAdd(mfGiftAdd);
};
const conversions = ({ type, items, citems }: AppMsg.AutoConvertProp): void => {
  const model = Director.getModelByKey(ConvertModel);
  // `citems` runs parallel to `items`: the entry at the same place says what the item became. The
  // index must come from the full list, which is why the card is skipped inside the loop and not
  // filtered out before.
  for (const [i, item] of items.entries()) {
    if (item.itemId === PropEnum.AUTOGUN_CARD) continue;
    const became = citems[i];
    // A different id means a double that was exchanged. The same id, or no partner, means new
    // equipment.
    if (became && became.itemId !== item.itemId) model.addItem(type, item, became);
    else model.addEquipItem(item);
  }
};
const gunChange = (message: AppMsg.ChangeGunRes): void => {
  // The hall has no seats: whoever is named there, the change is one's own.
  if (um().getRoomType() === Room.HALL) message.userId = um().getUserId();
  // Relies on the id set just above, and comes before the event, so that listeners find the player
  // already changed.
  if (isMe(message.userId)) ownGunChange(message);
  EventCenter.sendMsg(CenterEvent.CHANGE_SKIN, message);
};
const ownGunChange = (message: AppMsg.ChangeGunRes): void => {
  UIUtil.closeLoading();
  gunChanged();
  const done = message.state === 1;
  if (done) popTips('操作成功');
  const player = um();
  // Only in the hall is the new equipment written to the player here. In a room this function
  // leaves the player as it is, and the event sent by `gunChange` carries the change.
  if (player.getRoomType() === Room.HALL) {
    if (done && message.type === ChangeGunState.CHANGE_SKIN) {
      player.setCurSkinId(message.skinId);
      Director.getModelByKey(CacheModel).setChangeGun(true);
    } else if (done && message.type === ChangeGunState.CHANGE_WING) player.setWingId(message.skinId);
    else if (done && message.type === ChangeGunState.CHANGE_GB) player.setGBId(message.skinId);
    else if (done && message.type === ChangeGunState.CHANGE_MS) player.setMSId(message.skinId);
    // Sent after a refusal too, so the window hears of each answer in the hall.
    send(NotifyEnum.CHANGE_GUN_UI_LOADED, { t: ChangeGunState.CHANGE_SKIN, m: message });
  }
};

/**
 * `undefined` is allowed in the type so that an item without a table row can be looked up; it
 * isn't in the set and is not announced.
 */
const ANNOUNCED: ReadonlySet<number | undefined> = new Set([BagItemType.WING, BagItemType.BATTERY, BagItemType.GB]);
/**
 * Hands out the live queue, not a copy: whoever removes entries from it changes the session.
 */
export const getEquipUnQueue = (): AppMsg.EquipItem[] => session.equipUnQueue;
export const pushEquipmentUnQueue = (expired: readonly AppMsg.EquipItem[]): void => {
  // Adds to the end and keeps the order, so pieces still waiting from an earlier push are
  // announced first.
  session.equipUnQueue.push(...expired.filter(({ itemId }) => ANNOUNCED.has(T_Item_Table.getVoByKey(itemId)?.type)));
};
/** Takes ended equipment out of the bag and announces it, piece by piece. */
export const checkUnEquipment = (expired: readonly AppMsg.EquipItem[]): void => {
  const player = um();
  for (const { itemId } of expired) {
    player.removeItemById(itemId);
    // Nobody wears it any more: who wins it again has to put it on.
    if (itemId === player.getWingId()) player.setWingId(0);
    if (itemId === player.getGBId()) player.setGBId(0);
    // At a table the server takes it off, or the next shot asks for that: all have to see it.
    const isInHall = player.getRoomType() === Room.HALL;
    // `DEFAULT_SKIN` and not 0, as for the wing: a player always needs a gun to show.
    if (isInHall && itemId === player.getCurSkinId()) player.setCurSkinId(DEFAULT_SKIN);
  }
  // The queue must be filled before the window is opened, because the window gets no items passed
  // and has to read them from there.
  pushEquipmentUnQueue(expired);
  CONFIG.openUnPropByQueue();
};

// ── The boss fight, resonance and talents ────────────────────────────────────

const bossFightOpen = ({ isOpen }: AppMsg.SyncBossFightStateRes): void => {
  Director.getModelByKey(BossFightModel).Open = isOpen;
  send(NotifyEnum.REFRESH_BOSSFIGHT);
};
/**
 * The state by which the server asks to go into the room as well. With any other state the
 * information is only taken over.
 */
const ENTER = 2;
const bossFight = (info: AppMsg.BossFightBaseInfoRes): void => {
  const model = Director.getModelByKey(BossFightModel);
  // The model is complete before the first notification, as the views read it when they hear one.
  model.LiveTime = Number(info.liveTime);
  model.St = info.startTime;
  model.Et = info.endTime;
  model.Group = info.group;
  model.Open = info.isOpen;
  model.setHistoryInfo(info.history);
  send(NotifyEnum.REFRESH_BOSSFIGHT);
  send(NotifyEnum.BOSS_FIGHT_OTHER, 'list');
  send(NotifyEnum.BOSS_FIGHT_LIST);
  if (info.state !== ENTER) return;
  // Checked after `Open` has been updated from this very message. If the fight is closed, the
  // player gets a tip and stays where they are.
  if (!model.Open) {
    popTips('当前活动暂未开启');
    return;
  }
  // The last argument tells whether the player comes from the hall.
  gotoRoom(Room.BossFightRoom_Normal, false, um().getRoomType() === Room.HALL);
};
const resonance = (info: AppMsg.GetGmInfoRes): void => {
  const model = Director.getModelByKey(GongMingModel);
  // Both models' steps come first: the level and the forced index are set before the views and the
  // room skills are told to refresh.
  model.setLevel(info);
  model.checkForceIdx(info);
  send(NotifyEnum.GET_GM_INFO, info);
  send(NotifyEnum.CHANGE_ROOM_SKILL, 'all');
};
const talents = (info: AppMsg.TFInfoRes): void => {
  // The same information goes out under two names, one of them for the room.
  send(NotifyEnum.GET_TF_INFO, info);
  send(NotifyEnum.GET_TF_INFO_ROOM, info);
};

// ── Comments on packs ────────────────────────────────────────────────────────

/** The window in which it was written is gone by now. */
const commented = ({ result, msg }: AppMsg.GiftSendBarrageRes): void => {
  // 0 means success and shows fixed thanks; any other result shows the text that came with the
  // answer.
  popTips(result ? msg : '发送成功，感谢您的支持');
};

/** What was bought in the treasure chain comes as a gift of its own: the window may have gone by then. */
const chainGift = ({ addItem }: AppMsg.EndlessAwardRes): void => {
  // While that window is open the gift is left to it, and nothing is paid here. Otherwise `payOut`
  // books the items, and the function it returns is called at once to show them.
  if (!Director.isOpenView('WjbzMediator')) payOut(addItem)();
};

// Set while this module loads. The pop-ups of the hall call it through this field, so the module
// has to be loaded before they deal with ended equipment.
AutoFFPopUtils.checkUnEquipment = checkUnEquipment;

/** Everything that no single screen owns. */
const on = <M>(id: number, handler: (message: M) => void): void => {
  // The cast drops the message type, so the compiler can't tell whether a handler fits its id;
  // each pair below has to be matched by hand. Setting an id again replaces its handler.
  pushes.set(id, handler as (message: never) => void);
};
/**
 * Has to run before the first push arrives, since a message finds its handler only through this
 * map. Running it again just sets the same pairs.
 */
export const listPushes = (): void => {
  on(Id.ChargeLogReq, chargeLog);
  on(Id.FakeItemChargeRes, fakeCharged);
  on(Id.MailRes, mail);
  on(Id.DayResetMsg, dayReset);
  on(Id.CommonErr, commonErr);
  on(Id.CommonStatus, commonStatus);
  on(Id.MajorParameterChange, majorParameterChange);
  on(Id.Bankrupt, bankrupt);
  on(Id.RedPointPush, redPoints);
  on(Id.ActHSBossGiftRes, bossGift);
  on(Id.AddShopMessage, bonuses);
  on(Id.AutoConvertProp, conversions);
  on(Id.ChangeGunRes, gunChange);
  on(Id.SyncBossFightStateRes, bossFightOpen);
  on(Id.BossFightBaseInfoRes, bossFight);
  on(Id.GetGmInfoRes, resonance);
  on(Id.TFInfoRes, talents);
  // Unpacks the list, because `checkUnEquipment` is also called by the pop-ups with a bare list.
  on(Id.ExpriedItemRes, ({ expired }: AppMsg.ExpriedItemRes) => checkUnEquipment(expired));
  on(Id.RoomFishVoIdRes, roomFishVoIdBack);
  on(Id.SynRedPackInfoRes, ({ cost }: AppMsg.SynRedPackInfoRes) =>
    Director.getModelByKey(RedPakModel).setHbCost(Number(cost)),
  );
  on(Id.CollectInitPush, onCollectInitPush);
  on(Id.GiftSendBarrageRes, commented);
  on(Id.EndlessAwardRes, chainGift);
};
