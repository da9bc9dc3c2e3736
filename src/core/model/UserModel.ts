/*
 * Keeps the state of the logged-in player: plain fields that withFields builds from two tables of
 * defaults, the purses, the purchases and the bag. Local gains and costs go through methods that
 * act only while NetManager.settled holds, whereas plain setters, putItem() and updateItem() write
 * at once, as they carry what the server reports. Stacks lie in itemList and vouchers in
 * ticketList; clearing either moves its objects to a pool for reuse. init() empties the bag and
 * restores the login fields, but leaves purses, purchases and the lasting fields alone.
 */
import { BagItemType, PropEnum } from '../../config/enums/items';
import { T_Item_Table } from '../../config/general';
import { DEFAULT_SKIN } from '../../config/guns';
import type { AppMsg } from '../../proto';
import { CONFIG } from '../CONFIG';
import { Log } from '../Log';
import { NotifyEnum } from '../NotifyEnum';
import { NetManager } from '../net/NetManager';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { ModelBase } from '../screens/ModelBase';
import { Item } from '../util/Item';
import { DAY, TimeUtil } from '../util/TimeUtil';
import { withFields } from './fields';
import { RedPakModel } from './lotteries';

/** Anew at each login. */
const OF_LOGIN = {
  UserId: 0,
  HeadUrl: '1',
  IsLogin: false,
  VipLevel: -1,
  VipWheelLeftTimes: 0,
  AddLevel: 0,
  CurKuangId: 0,
  TypassRed: false,
  IsBuyDy: false,
  Matching: 0,
  GuideID: 0,
  /** Coins were changed for energy. */
  ConverGold2: false,
  BankruptTime: -1,
};
/** These last until something sets them. */
const LASTING = {
  UserName: '',
  Account: '',
  Lsk: '',
  Phone: '',
  RegisterTime: 0,
  Level: 0,
  Exp: 0,
  TatolChargeRMB: 0,
  VipAutoMoney: 0,
  SQAutoMoney: 0,
  FishTicket: 0,
  CurGunID: 0,
  WingId: 0,
  GBId: 0,
  MSId: 0,
  MonthEndTime: 0,
  SuperMonthEndTime: 0,
  MonthLeftSec: 0,
  AtoBuyTime: 0,
  EveryWeekActive: null as AppMsg.SignInfo | null,
  MonthSignActive: null as AppMsg.MonthSignActiveInfo | null,
  GiftTaskIsGet: 0,
  KingTaskTime: 0,
  GetBindAward: 0,
  ZeroGiftId: 0,
  RTotal: '',
  GD: 0,
  MatchGuide: 0,
  RoomType: 0,
  RoomId: 0,
};

interface Bought {
  id: number;
  count: number;
}
/** How often something was bought, in the order of the first purchases. */
class Purchases {
  private list: Bought[] = [];
  set(bought: readonly Bought[]): void {
    // Copies each entry, so a later put() does not write into the caller's list.
    this.list = bought.map(({ id, count }) => ({ id, count }));
  }
  of(id: number): Bought | undefined {
    return this.list.find((one) => one.id === id);
  }
  /**
   * The count replaces the old one: put(7, 2) after put(7, 1) leaves 2, not 3. A known id keeps
   * its place in the order.
   */
  put(id: number, count: number): void {
    const known = this.of(id);
    if (known) known.count = count;
    else this.list.push({ id, count });
  }
  remove(id: number): void {
    this.list = this.list.filter((one) => one.id !== id);
  }
}

/** Kinds whose pieces are worth at least level 1. */
const LEVELLED: ReadonlySet<number | undefined> = new Set([
  BagItemType.BATTERY,
  BagItemType.WING,
  BagItemType.GB,
  BagItemType.SUPER_WEAPON,
  BagItemType.BAO,
]);
/**
 * Undefined when the table has no row for the id; callers that need a number pass -1 instead.
 */
const typeOf = (itemId: number): number | undefined => T_Item_Table.getVoByKey(itemId)?.type;

/** The logged-in player: who it is, what it owns and where it is. */
export class UserModel extends withFields({ ...LASTING, ...OF_LOGIN }, ModelBase) {
  private coins = 0;
  private gems = 0;
  private energys = 0;
  private exchanged = 0;
  private maxGunId = 0;
  private upGunRate = 0;
  private skinId = 20007;
  private isReal = 0;
  private autoLock = false;
  private monthRewarded = false;
  private superMonthRewarded = false;
  private firstToday = false;
  private readonly bought = new Purchases();
  private readonly limited = new Purchases();
  private itemList: Item[] = [];
  private ticketList: Item[] = [];
  private itemPool: Item[] = [];
  private ticketPool: Item[] = [];

  override init(): void {
    this.itemList = [];
    this.ticketList = [];
    this.itemPool = [];
    this.ticketPool = [];
    // Writes back the login defaults only, so names, levels and the other LASTING values outlive a
    // new login.
    Object.assign(this.fields, OF_LOGIN);
    this.upGunRate = 0;
    this.skinId = 20007;
  }
  override destroy(): void {}

  // ── Purses ─────────────────────────────────────────────────────────────────

  getCoins(): number {
    return this.coins;
  }
  setCoins(coins: number): void {
    // The conversion keeps the purse numeric should text arrive: adding 5 to "100" would otherwise
    // give "1005".
    this.coins = Number(coins);
  }
  /** Nothing is credited or charged while totals are on their way: they hold it. */
  addCoins(count: number): void {
    if (NetManager.settled) this.coins += Number(count);
  }
  reduceCoins(count: number): void {
    if (NetManager.settled) this.coins -= Number(count);
  }
  getMoney(): number {
    return this.gems;
  }
  setMoney(gems: number): void {
    this.gems = gems;
  }
  reduceGems(count: number): void {
    if (NetManager.settled) this.gems -= count;
  }
  getEnergys(): number {
    return this.energys;
  }
  setEnergys(energys: number): void {
    this.energys = Number(energys);
  }
  getHasExchangePetScore(): number {
    return this.exchanged;
  }
  setHasExchangePetScore(score: number): void {
    this.exchanged = Number(score);
  }
  getStone(): number {
    return this.getItemById(PropEnum.FORGE_STONE)?.count ?? 0;
  }
  getTicket(): number {
    return this.getItemById(PropEnum.TICKET)?.count ?? 0;
  }

  // ── Fields with a rule ─────────────────────────────────────────────────────

  getIsReal(): boolean {
    return this.isReal === 1;
  }
  setIsReal(state: number): void {
    this.isReal = state;
  }
  getMaxGunID(): number {
    return this.maxGunId;
  }
  setMaxGunID(id: number): void {
    // Compared before the field is overwritten; afterwards both ids would be equal and the rooms
    // would never be refreshed.
    const rises = id > this.maxGunId;
    CONFIG.checkNewGunPopup(this.maxGunId, id);
    this.maxGunId = id;
    // Goes out on every call, the room event only on a rise: from 3 to 5 sends both, from 5 to 5
    // just this one.
    _Notification_.send(NotifyEnum.UPDATE_MAIN_DATA, 'top');
    if (rises) _Notification_.send(NotifyEnum.FRESH_ROOM_UNLOCK);
  }
  /** The bonus on gun upgrades as a fraction; it is set in percent. */
  getUpGunRate(): number {
    // A bonus set as 25 is read as 0.25.
    return this.upGunRate / 100;
  }
  setUpGunRate(percent: number): void {
    this.upGunRate = percent;
  }
  getCurSkinId(): number {
    return this.skinId;
  }
  setCurSkinId(id: number): void {
    // An id of 0 selects the default skin.
    this.skinId = id || DEFAULT_SKIN;
  }
  getAutoLock(): boolean {
    return this.autoLock;
  }
  setAutoLock(state: number): void {
    // Only 1 switches it on, while the reward flags below take anything but 0 as set.
    this.autoLock = state === 1;
  }
  getIsMonthCardRwd(): boolean {
    return this.monthRewarded;
  }
  setIsMonthCardRwd(state: number): void {
    this.monthRewarded = state !== 0;
  }
  getIsSuperMonthCardRwd(): boolean {
    return this.superMonthRewarded;
  }
  setIsSuperMonthCardRwd(state: number): void {
    this.superMonthRewarded = state !== 0;
  }
  isTodayFirstLogin(): boolean {
    return this.firstToday;
  }
  setTodayFirstLogin(state: number): void {
    this.firstToday = state !== 0;
  }
  getMonthLeftSce(): number {
    // A second spelling of the getter that withFields provides.
    return this.getMonthLeftSec();
  }
  setRedPakInfo(info: AppMsg.RedPakInfo | null): void {
    // Without info the red packet model keeps what it has.
    if (!info) return;
    const model = Director.getModelByKey(RedPakModel);
    model.setRedPakLastTime(info.expireTime);
    model.setMaxCount(Number(info.hbCount));
    model.setStateType(info.stateType);
    model.setHide(info.hide);
    // A level of 0 does not overwrite the known one; the same holds for the highest level.
    if (info.level !== 0) model.setCurrentLevel(info.level);
    if (info.maxLevel !== 0) model.setMaxLevel(info.maxLevel);
    // Comes last because it needs the current level, which may just have been set above.
    model.initRoom(model.getCurrentLevel());
  }

  // ── Gift packs bought ──────────────────────────────────────────────────────

  setLbBought(list: readonly Bought[]): void {
    this.bought.set(list);
  }
  getLbBoughtById(id: number): boolean {
    // An entry counts as bought whatever its count, even 0.
    return this.bought.of(id) !== undefined;
  }
  getLbBoughtByIds(ids: readonly number[]): boolean {
    return ids.some((id) => this.getLbBoughtById(id));
  }
  addLbBought(id: number, count: number): void {
    this.bought.put(id, count);
  }
  /** Those that have not been bought. */
  subLbBought(ids: readonly number[]): number[] {
    return ids.filter((id) => !this.getLbBoughtById(id));
  }
  /** A good that is renewed can be bought again. */
  forgetBought(id: number): void {
    this.bought.remove(id);
    // Dropped from both lists, or one of the two checks would still report the good as bought.
    this.limited.remove(id);
  }
  setXgLbBouhty(list: readonly Bought[]): void {
    this.limited.set(list);
  }
  getXgLbBoughtByIds(ids: readonly number[]): boolean {
    return ids.some((id) => this.limited.of(id) !== undefined);
  }
  updateXgLbBouhtCountWithId(id: number, count: number): void {
    this.limited.put(id, count);
  }
  getXgLbBoughtCount(id: number): number {
    return this.limited.of(id)?.count ?? 0;
  }

  // ── The bag ────────────────────────────────────────────────────────────────

  /** Vouchers lie apart, one entry a grant; false for anything else. */
  addTicketItem(itemId: number, count: number, expried = 0): boolean {
    if (!CONFIG.isTicket(typeOf(itemId) ?? -1)) return false;
    // A pooled voucher still carries its former grant, so id, count and expiry are all overwritten
    // before it is listed.
    const ticket = this.ticketPool.pop() ?? new Item(0, 0);
    ticket.itemId = itemId;
    ticket.count = count;
    ticket.expried = expried;
    this.ticketList.push(ticket);
    return true;
  }
  addItem(item: Item): void {
    if (NetManager.settled) this.putItem(item);
  }
  /** The same for what the server tells as a total. */
  putItem(item: Item): void {
    if (this.addTicketItem(item.itemId, item.count, item.expried)) return;
    // Gold and gems are kept as numbers in the purses and never become stacks.
    if (item.itemId === PropEnum.GOLD || item.itemId === PropEnum.GEM) {
      Log.warn("#----------bag can't insert GemOrGold");
      return;
    }
    const held = this.find(item.itemId);
    // A held stack only grows in count, and the expiry and level of the new item are dropped.
    // Otherwise the passed object itself enters the bag, so later changes to it show there.
    if (held) held.count += item.count;
    else this.itemList.push(item);
  }
  /** Sets a stack as the server reports it. */
  updateItem(itemId: number, count: number, expried = 0, lv = 0): void {
    if (itemId === 0) return;
    // An expiry between 0 and 1 is a share of a day from now: 0.5 becomes the current time plus
    // half of DAY. Other values stay as they are.
    const end = expried > 0 && expried < 1 ? TimeUtil.getCurrTime() + expried * DAY : expried;
    // Equipment is held as a single piece, so a reported count of 5 becomes 1.
    const total = CONFIG.isEquip(typeOf(itemId) ?? -1) ? 1 : count;
    const held = this.find(itemId);
    // Overwrites where putItem() adds: with 10 held and 4 reported, 4 remain.
    if (held) Object.assign(held, { count: total, expried: end, lv });
    else this.putItem(new Item(itemId, total, end, 0, lv));
  }
  removeItem(itemId: number, count: number): boolean {
    const held = this.find(itemId);
    // False means nothing was taken: the item is not in the stacks, totals are pending, or, below,
    // the stack is too small.
    if (!held || !NetManager.settled) return false;
    const rest = held.count - count;
    if (rest < 0) {
      Log.warn(`物品【${itemId}】数量不足!`);
      return false;
    }
    // A stack used up leaves the list, so isExist() turns false instead of finding a count of 0.
    if (rest === 0) return this.removeItemById(itemId);
    held.count = rest;
    return true;
  }
  /**
   * Takes out the whole stack whatever its count, without waiting for settled totals; vouchers are
   * not touched.
   */
  removeItemById(itemId: number): boolean {
    const at = this.itemList.findIndex((item) => item.itemId === itemId);
    if (at >= 0) this.itemList.splice(at, 1);
    return at >= 0;
  }
  isExist(item: Item): boolean {
    return this.find(item.itemId) !== undefined;
  }
  getItemById(itemId: number): Item | null {
    const held = this.find(itemId);
    // Reading has a lasting effect here: a level of 0 is raised to 1 on the stored item itself.
    if (held && held.lv === 0 && LEVELLED.has(typeOf(itemId))) held.lv = 1;
    // Stacks come first, then the first voucher with this id.
    return held ?? this.ticketList.find((ticket) => ticket.itemId === itemId) ?? null;
  }
  getItemList(): Item[] {
    return this.itemList;
  }
  getTicketList(): Item[] {
    return this.ticketList;
  }
  clearItemList(): void {
    // splice(0) empties the array in place, so whoever got it from getItemList() sees it empty
    // too. The objects may be refilled later, so no reference to a single item should be kept.
    this.itemPool.push(...this.itemList.splice(0));
  }
  clearTicketList(): void {
    this.ticketPool.push(...this.ticketList.splice(0));
  }
  getItemByPool(): Item {
    // A pooled item keeps the values of its last use; the caller has to fill it anew.
    return this.itemPool.pop() ?? new Item(0, 0);
  }

  private find(itemId: number): Item | undefined {
    // Number() lets an id given as text match under strict comparison.
    return this.itemList.find((item) => item.itemId === Number(itemId));
  }
}
