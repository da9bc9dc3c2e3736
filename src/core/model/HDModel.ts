/*
 * Stores which activities run and answers questions about their dress, run, times, currencies,
 * titles and art. Server parameters enter through parse, which finds the event by key, writes its
 * fields and then handles what is special to that event, such as starting a countdown in another
 * model. When such a countdown ends, a callback switches the event off and has the hall redrawn.
 * The dress getters and setters are inherited from the base class built over the fields. checkRed
 * reads the stored states, so parse has to run first for the same message.
 */
import { holidayToken } from '../../config/draws';
import { EVENTS, type EventName, eventNames, type Listed, rowOf } from '../../config/eventList';
import type { AppMsg } from '../../proto';
import { CONFIG } from '../CONFIG';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { ModelBase } from '../screens/ModelBase';
import { RedTipsUitls as Red } from '../ui/RedTipsUitls';
import { TimeUtil } from '../util/TimeUtil';
import { GBGfitModel, LimitModel, NswzModel, TttaModel, ZeroBuyModel } from './countdowns';
import { withFields } from './fields';
import { RedPointModel } from './RedPointModel';
import { UserModel } from './UserModel';

type State = Listed<'state'> | Listed<'session'>;
type Times = Record<`${Listed<'time'>}${'ST' | 'ET'}`, number>;

/**
 * The tables below are derived from these rows, so a new event with a state, session or time gets
 * its zero entries without further edits here.
 */
const rows = eventNames.map(rowOf);
const OFF = Object.fromEntries(
  rows.flatMap(({ state, session }) => (session ? [state, session] : [state])).map((name) => [name, 0]),
) as Record<State, number>;
const NO_TIMES = Object.fromEntries(
  rows.flatMap(({ time }) => (time ? [`${time}ST`, `${time}ET`] : [])).map((name) => [name, 0]),
) as Times;
/** These stay as they are when the hall opens anew. */
const LASTING: ReadonlySet<string> = new Set<State>([
  'LSXLSkin',
  'YXZLSkin',
  'ZQHLSkin',
  'ZZGiftActivity',
  'YDNJLSession',
  'YDNKZShow',
  'HSDSLSession',
]);
/**
 * What init writes back: the zeros of the states not listed as lasting.
 */
const ANEW = Object.fromEntries(Object.entries(OFF).filter(([name]) => !LASTING.has(name)));
const byKey: ReadonlyMap<number | undefined, EventName> = new Map(eventNames.map((name) => [rowOf(name).key, name]));

/** The zero-price purchase, and what dresses the activity center: it opens in ponds, too, and pays in that dress. */
const FOR_NEWCOMERS: ReadonlySet<number> = new Set(
  (['refunds', 'center', 'discounts', 'reels', 'newYearGift', 'holiday'] as const).map((name) => EVENTS[name].key),
);
/**
 * Each row belongs to the currency id that callers ask for, and the columns are festival dresses 1
 * to 4: 60034 in dress 3 is 60048.
 */
const CURRENCIES: Readonly<Record<number, readonly number[]>> = {
  60034: [60034, 60039, 60048, 60075],
  60035: [60035, 60040, 60049, 60076],
  60036: [60036, 60041, 60050, 60077],
  60038: [60038, 60043, 60052, 60079],
};
/**
 * The position is the holiday dress minus 1, so the order matters: dress 5 shows 喜迎新春. Repeated
 * titles are separate dresses and must keep their places.
 */
const HY_TITLES =
  '冬日暖阳 圣诞快乐 元旦快乐 封神传奇 喜迎新春 元宵佳节 冬日暖阳 春暖花开 旅行日记 众神之战 春暖花开 耕耘不缀 封神传奇 端午安康 夏末蝉鸣 旅行日记 诸神之战 西游伏魔 夏末蝉鸣 封神传奇 金秋时节 西游伏魔 喜迎国庆 金秋时节 诸神之战 西游伏妖'.split(
    ' ',
  );
const SHOP_TITLES: Readonly<Record<number, string>> = { 1: '双11商城', 2: '双12商城', 3: '国庆献礼' };
const SHOP_ART: Readonly<Record<number, string>> = { 1: 'discui1', 2: 'discui', 3: 'discui3' };

const RUIN_KEY = 60044;

const { refresh } = Red;
const redrawHall = (what: string): void => _Notification_.send(NotifyEnum.UPDATE_MAIN_DATA, what);

/** Which activities run, in which dress and how long: the switchboard of the hall. */
export class HDModel extends withFields(
  { ...OFF, ZZGiftActivity: 1 },
  ModelBase as unknown as new () => ModelBase & Times,
) {
  /**
   * What is left of the furnace event; set by the server's message and lowered by
   * reduceLastZSBKTime.
   */
  zsbkTime = 0;
  /** The seconds until the wishes' tasks are dealt anew, and when the server said so. */
  zzCountDown = 0;
  zzToldAt = 0;
  /** What the activity center holds just now, by its numbers; unknown until the hall has asked. */
  private panels?: ReadonlySet<number>;

  constructor() {
    super();
    // The cast on the base class merely tells the type checker about the time fields; this creates
    // them, so timeOf yields zeros before the server has told any times.
    Object.assign(this, NO_TIMES);
  }

  override init(): void {
    // Touches states and sessions alone: start and end times, the countdown values and the panel
    // set survive a clear.
    Object.assign(this.fields, ANEW);
    Director.getModelByKey(RedPointModel).exchangeTheme = 0;
  }
  override clear(): void {
    this.init();
  }
  override destroy(): void {}

  setPanels(ids: readonly number[]): void {
    this.panels = new Set(ids);
  }
  hasPanel(id: number): boolean {
    // Before setPanels has been called the answer is yes for any id; after an empty list it is no
    // for any id.
    return this.panels?.has(id) ?? true;
  }

  /** Takes over what the server says of its activities; type 1 is for newcomers, who see only few of them. */
  parse({ params, type }: Pick<AppMsg.ClientParamRes, 'params' | 'type'>): void {
    // Skipped parameters don't reset anything; their events keep the state they had.
    for (const param of params) if (type !== 1 || FOR_NEWCOMERS.has(param.key)) this.apply(param);
    redrawHall('gift');
  }

  /** What the end of an activity's time does. */
  private ending(state: State, button: string): () => void {
    // Built when the countdown starts and run at its end. It zeroes the state and leaves the
    // session number, which is enough for isOn and runOf to report the event as off.
    return () => {
      this.fields[state] = 0;
      redrawHall(button);
    };
  }

  /** 0 while it is off, else mostly the number of its dress. */
  stateOf(event: EventName): number {
    return this.fields[EVENTS[event].state];
  }
  isOn(event: EventName): boolean {
    return this.stateOf(event) > 0;
  }
  /** Which run of an event is on: one season may follow the other in the same dress. 0 while it is off. */
  runOf(event: EventName): number {
    const session = rowOf(event).session as Listed<'session'> | undefined;
    const state = this.stateOf(event);
    // Puts together what apply took apart: session 2 in dress 3 gives 23. In state 0 the answer is
    // 0 whatever the session, and an event without sessions answers with its plain state.
    return state && session ? this.fields[session] * 10 + state : state;
  }
  /** When an event began and ends, in server seconds; nothing where nobody tells. */
  timeOf(event: EventName): readonly [from: number, to: number] | undefined {
    const time = rowOf(event).time as Listed<'time'> | undefined;
    return time && [this[`${time}ST`], this[`${time}ET`]];
  }

  private apply(param: AppMsg.KeyIntValueInt): void {
    const event = byKey.get(param.key);
    // Keys that belong to no event are ignored.
    if (!event) return;
    const { value, st, et } = param;
    const { state, session, time } = rowOf(event);
    // With sessions, the last digit is the state and the rest the session: 23 becomes session 2,
    // state 3, and 20 means off. Without sessions the whole value is the state.
    Object.assign(
      this.fields,
      session ? { [session]: Math.floor(value / 10), [state]: value % 10 } : { [state]: value },
    );
    if (time) Object.assign(this, { [`${time}ST`]: st, [`${time}ET`]: et });
    // Comes last because some cases read or overwrite fields of this model and need the new state
    // in place.
    this.applyOwn(event, param);
  }
  /** What only one event tells. */
  private applyOwn(event: EventName, { value, countDown, subState }: AppMsg.KeyIntValueInt): void {
    switch (event) {
      case 'festival':
        this.setGQJSSkin(subState);
        break;
      case 'limited':
        // A value of 0 starts no countdown; the state was already set by apply.
        if (!value) break;
        Director.getModelByKey(LimitModel).setLastTime(countDown, this.ending('XSLBSkin', 'gift'));
        redrawHall('gift');
        break;
      case 'weaponPacks':
        if (!value) break;
        Director.getModelByKey(GBGfitModel).setLastTime(countDown, this.ending('GBGiftSkin', 'gift'));
        redrawHall('gift');
        break;
      case 'weaponTiers':
        if (!value) break;
        // The same model serves the weapon packs too, so this countdown goes through its own
        // setter.
        Director.getModelByKey(GBGfitModel).setLastGB1Time(countDown, this.ending('GBGift1Skin', 'gift'));
        redrawHall('gift');
        break;
      case 'furnace':
        this.zsbkTime = countDown;
        break;
      case 'holiday':
        Director.getModelByKey(RedPointModel).exchangeTheme = value;
        break;
      case 'descent':
        // Here subState is a switch: nonzero shows the event in its current dress, zero hides it.
        this.setYDNKZShow(subState ? this.getYDNJLSkin() : 0);
        break;
      case 'weaponBar':
        if (value) Director.getModelByKey(NswzModel).setLastTime(countDown, this.ending('NSWZSkin', 'nswz'));
        break;
      case 'season':
        if (this.getHSDSLSkin()) this.setHSBSDSkin(subState);
        break;
      case 'tierPacks':
        this.setJQLBSkin(value % 10);
        break;
      case 'skyTower':
        if (value) Director.getModelByKey(TttaModel).setLastTime(countDown, this.ending('TTTASkin', 'zsbz'));
        break;
      case 'refunds':
        if (value) Director.getModelByKey(ZeroBuyModel).setLastTime(countDown);
        break;
      case 'wishes':
        this.zzCountDown = countDown;
        // The countdown itself isn't lowered here, so a reader must subtract the time passed since
        // this moment.
        this.zzToldAt = TimeUtil.getCurrTime();
        break;
    }
  }

  /** Raises the red dots of what runs. */
  checkRed({ params }: Pick<AppMsg.ClientParamRes, 'params'>): void {
    const red = Director.getModelByKey(RedPointModel);
    for (const { key, value } of params) {
      // The list decides which of these special checks run, while the loop further down goes
      // through the known events whether or not they are in it.
      if (key === EVENTS.festival.key && value) this.checkFestival(red);
      if (key === EVENTS.holiday.key && this.getHYSkin() && red.isRedHYEx()) refresh(Red.REBATE);
      if (key === EVENTS.seasonPass.key && Director.getModelByKey(UserModel).getTypassRed()) refresh(Red.TYTT);
    }
    if (this.getYJSkin() === 1 && CONFIG.getPropNum(RUIN_KEY) >= 1) red.setRed(EVENTS.ruins.red, 1);
    for (const event of eventNames) {
      const { dot } = rowOf(event);
      if (dot && this.isOn(event) && red.isDue(event)) refresh(dot);
    }
  }
  private checkFestival(red: RedPointModel): void {
    // The item counted depends on the dress: in dress 2 this needs ten of 60041, and the next line
    // two of 60039.
    if (CONFIG.getPropNum(this.getZNProp(60036)) >= 10) red.setRed(EVENTS.festival.red, 1);
    if (CONFIG.getPropNum(this.getZNProp(60034)) >= 2) red.setRed(EVENTS.festival.red, 2);
    refresh(Red.ZN);
  }

  reduceLastZSBKTime(seconds: number): number {
    this.zsbkTime -= seconds;
    // The result may fall below zero: 3 left minus 5 returns -2, with the event switched off and
    // the hall told.
    if (this.zsbkTime <= 0) {
      this.setZSBKSkin(0);
      redrawHall('zsbz');
    }
    return this.zsbkTime;
  }

  // ── Dresses ────────────────────────────────────────────────────────────────

  /** The event's currency in its present dress. */
  getZNProp(itemId: number): number {
    // Dresses count from 1 and columns from 0. While the festival is off, index -1 finds nothing
    // and the result is 0, as for an id without a row.
    return CURRENCIES[itemId]?.[this.getZNSkin() - 1] ?? 0;
  }
  getHYProp(): number {
    return holidayToken(this.getHYSkin() - 1);
  }
  /** The column of a record that belongs to the present dress. */
  getAward = (record: object): number => this.column(record, 'award', 0);
  getMuAward = (record: object): readonly unknown[] => this.column(record, 'muAward', []);
  getTsAward = (record: object): readonly unknown[] => this.column(record, 'tsAward', []);
  getShopId = (record: object): number => this.column(record, 'shopid', 0);
  private column<T>(record: object, name: string, none: T): T {
    const theme = this.getZNSkin();
    // In dress 2, "award" reads the field award2. Outside dresses 1 to 4, or where the record
    // lacks the field, the caller gets the given empty value.
    return theme >= 1 && theme <= 4 ? ((record as Record<string, T>)[`${name}${theme}`] ?? none) : none;
  }

  getACResById(id: number, otherwise: string): string {
    if (id === 6 && this.getQLYXSkin() === 2) return 'qlyx1';
    if (id === 7 && this.getACSkin() === 1) return 'acdw1';
    // For id 9 the passed fallback isn't used: a dress without its own art gets discui2.
    return id === 9 ? (SHOP_ART[this.getDisSkin()] ?? 'discui2') : otherwise;
  }
  getACTitle(id: number, otherwise: string): string {
    switch (id) {
      case 7:
        return this.getACSkin() === 1 ? '龙舟夺宝' : otherwise;
      case 9:
        return SHOP_TITLES[this.getDisSkin()] ?? '清凉限购';
      case 12:
        return this.getZZTSkin() === 1 ? '祥运转转台' : otherwise;
      case 15:
        return this.getGQSkin() === 2 || this.getGQSkin() === 3 ? '新春返利' : otherwise;
      case 17:
        // Dress 0 looks up index -1, finds nothing and falls back to the caller's title, as does a
        // dress beyond the list.
        return HY_TITLES[this.getHYSkin() - 1] ?? otherwise;
      case 18:
        return '活动兑换';
      default:
        return otherwise;
    }
  }
}
