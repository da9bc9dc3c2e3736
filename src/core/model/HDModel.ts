import type { AppMsg } from '../../proto';
import { CONFIG } from '../CONFIG';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { ModelBase } from '../screens/ModelBase';
import { RedTipsUitls as Red } from '../ui/RedTipsUitls';
import { GBGfitModel, LimitModel, NswzModel, TttaModel, ZeroBuyModel } from './countdowns';
import { withFields } from './fields';
import { RedPointModel } from './RedPointModel';
import { UserModel } from './UserModel';

/** States that begin anew each time the hall opens; 0 is off. */
const STATES = {
  HDSkin: 0,
  ACSkin: 0,
  ZNSkin: 0,
  GQJSSkin: 0,
  YJSkin: 0,
  DisSkin: 0,
  QLYXSkin: 0,
  HGSkin: 0,
  XSLBSkin: 0,
  TYTTSkin: 0,
  GBGiftSkin: 0,
  GBGift1Skin: 0,
  ZZTSkin: 0,
  GQSkin: 0,
  ZSBKSkin: 0,
  HYSkin: 0,
  GXFCskin: 0,
  WJBZSkin: 0,
  WJBZSession: 0,
  YDNJLSkin: 0,
  NSWZSkin: 0,
  JXHLSkin: 0,
  HSDSLSkin: 0,
  HSBSDSkin: 0,
  YGSLSkin: 0,
  FSBKkin: 0,
  JQLBSkin: 0,
  TTTASkin: 0,
  ZeroBuySkin: 0,
  LotteryIndex: 0,
};
const LASTING = {
  LSXLSkin: 0,
  YXZLSkin: 0,
  ZQHLSkin: 0,
  ZZGiftActivity: 1,
  YDNJLSession: 0,
  YDNKZShow: 0,
  HSDSLSession: 0,
};

/** Keys whose value is the state and nothing else. */
const PLAIN: Readonly<Record<number, keyof typeof STATES | keyof typeof LASTING>> = {
  1: 'HDSkin',
  2: 'ACSkin',
  3: 'ZNSkin',
  4: 'YJSkin',
  5: 'DisSkin',
  6: 'QLYXSkin',
  7: 'HGSkin',
  9: 'XSLBSkin',
  10: 'TYTTSkin',
  11: 'GBGiftSkin',
  12: 'GBGift1Skin',
  13: 'ZZTSkin',
  14: 'GQSkin',
  15: 'ZSBKSkin',
  16: 'HYSkin',
  17: 'GXFCskin',
  19: 'LSXLSkin',
  20: 'YXZLSkin',
  21: 'ZQHLSkin',
  23: 'NSWZSkin',
  24: 'JXHLSkin',
  28: 'YGSLSkin',
  30: 'FSBKkin',
  32: 'TTTASkin',
  33: 'ZeroBuySkin',
  35: 'ZZGiftActivity',
  999: 'LotteryIndex',
};
/** Keys that bring the times of their activity. */
const TIMES = {
  3: 'zn',
  10: 'ty',
  17: 'gxfc',
  18: 'wjbz',
  20: 'yxzl',
  21: 'zqhl',
  22: 'ydnzl',
  27: 'hsdsl',
  28: 'ygsl',
  30: 'fsbk',
  31: 'jqlb',
  35: 'zzGift',
} as const;
type Timed = (typeof TIMES)[keyof typeof TIMES];

const CURRENCIES: Readonly<Record<number, readonly number[]>> = {
  60034: [60034, 60039, 60048, 60075],
  60035: [60035, 60040, 60049, 60076],
  60036: [60036, 60041, 60050, 60077],
  60038: [60038, 60043, 60052, 60079],
};
const HY_TITLES =
  '冬日暖阳 圣诞快乐 元旦快乐 封神传奇 喜迎新春 元宵佳节 冬日暖阳 春暖花开 旅行日记 众神之战 春暖花开 耕耘不缀 封神传奇 端午安康 夏末蝉鸣 旅行日记 诸神之战 西游伏魔 夏末蝉鸣 封神传奇 金秋时节 西游伏魔 喜迎国庆 金秋时节 诸神之战 西游伏妖'.split(
    ' ',
  );
const SHOP_TITLES: Readonly<Record<number, string>> = { 1: '双11商城', 2: '双12商城', 3: '国庆献礼' };
const SHOP_ART: Readonly<Record<number, string>> = { 1: 'discui1', 2: 'discui', 3: 'discui3' };

const { refresh } = Red;
const redrawHall = (what: string): void => _Notification_.send(NotifyEnum.UPDATE_MAIN_DATA, what);

/** Which activities run, in which dress and how long: the switchboard of the hall. */
export class HDModel extends withFields({ ...STATES, ...LASTING }, ModelBase) {
  zsbkTime = 0;
  zzCountDown = 0;
  znST = 0;
  znET = 0;
  tyST = 0;
  tyET = 0;
  gxfcST = 0;
  gxfcET = 0;
  wjbzST = 0;
  wjbzET = 0;
  yxzlST = 0;
  yxzlET = 0;
  zqhlST = 0;
  zqhlET = 0;
  ydnzlST = 0;
  ydnzlET = 0;
  hsdslST = 0;
  hsdslET = 0;
  ygslST = 0;
  ygslET = 0;
  fsbkST = 0;
  fsbkET = 0;
  jqlbST = 0;
  jqlbET = 0;
  zzGiftST = 0;
  zzGiftET = 0;

  override init(): void {
    Object.assign(this.fields, STATES);
    Director.getModelByKey(RedPointModel).exchangeTheme = 0;
  }
  override clear(): void {
    this.init();
  }
  override destroy(): void {}

  /** Takes over what the server says of its activities; type 1 speaks of the zero-price purchase only. */
  parse({ params, type }: Pick<AppMsg.ClientParamRes, 'params' | 'type'>): void {
    for (const param of params) if (type !== 1 || param.key === 33) this.apply(param);
    redrawHall('gift');
  }

  /** What the end of an activity's time does. */
  private ending(state: keyof typeof STATES, button: string): () => void {
    return () => {
      this.fields[state] = 0;
      redrawHall(button);
    };
  }

  private apply({ key, value, st, et, countDown, subState }: AppMsg.KeyIntValueInt): void {
    const state = PLAIN[key];
    if (state) this.fields[state] = value;
    const timed = TIMES[key as keyof typeof TIMES] as Timed | undefined;
    if (timed) {
      this[`${timed}ST`] = st;
      this[`${timed}ET`] = et;
    }
    const [session, look] = [Math.floor(value / 10), value % 10];
    switch (key) {
      case 3:
        this.setGQJSSkin(subState);
        break;
      case 9:
        if (!value) break;
        Director.getModelByKey(LimitModel).setLastTime(countDown, this.ending('XSLBSkin', 'gift'));
        redrawHall('gift');
        break;
      case 11:
        if (!value) break;
        Director.getModelByKey(GBGfitModel).setLastTime(countDown, this.ending('GBGiftSkin', 'gift'));
        redrawHall('gift');
        break;
      case 12:
        if (!value) break;
        Director.getModelByKey(GBGfitModel).setLastGB1Time(countDown, this.ending('GBGift1Skin', 'gift'));
        redrawHall('gift');
        break;
      case 15:
        this.zsbkTime = countDown;
        break;
      case 16:
        Director.getModelByKey(RedPointModel).exchangeTheme = value;
        break;
      case 18:
        this.setWJBZSession(session);
        this.setWJBZSkin(look);
        break;
      case 22:
        this.setYDNJLSession(session);
        this.setYDNJLSkin(look);
        this.setYDNKZShow(subState ? look : 0);
        break;
      case 23:
        if (value) Director.getModelByKey(NswzModel).setLastTime(countDown, this.ending('NSWZSkin', 'nswz'));
        break;
      case 27:
        this.setHSDSLSession(session);
        this.setHSDSLSkin(look);
        if (look) this.setHSBSDSkin(subState);
        break;
      case 31:
        this.setJQLBSkin(look);
        break;
      case 32:
        if (value) Director.getModelByKey(TttaModel).setLastTime(countDown, this.ending('TTTASkin', 'zsbz'));
        break;
      case 33:
        if (value) Director.getModelByKey(ZeroBuyModel).setLastTime(countDown);
        break;
      case 35:
        this.zzCountDown = countDown;
        break;
    }
  }

  /** Raises the red dots of what runs. */
  checkRed({ params }: Pick<AppMsg.ClientParamRes, 'params'>): void {
    const red = Director.getModelByKey(RedPointModel);
    const any = (type: number): boolean => red.getRedById(type).length > 0;
    const when = (on: unknown, key: string): void => {
      if (on) refresh(key);
    };
    for (const { key, value } of params) {
      switch (key) {
        case 3:
          if (!value) break;
          if (CONFIG.getPropNum(this.getZNProp(60036)) >= 10) red.setRed(11, 1);
          if (CONFIG.getPropNum(this.getZNProp(60034)) >= 2) red.setRed(11, 2);
          refresh(Red.ZN);
          break;
        case 4:
          if (this.getYJSkin() !== 1) break;
          if (!any(13) && CONFIG.getPropNum(60044) >= 1) red.setRed(13, 1);
          when(any(13), Red.YIJI);
          break;
        case 6:
          when(this.getQLYXSkin(), Red.QLYX);
          break;
        case 7:
          when(this.getHGSkin() && any(15), Red.HGHD);
          break;
        case 10:
          when(Director.getModelByKey(UserModel).getTypassRed(), Red.TYTT);
          break;
        case 16:
          when(this.getHYSkin() && red.isRedHYEx(), Red.REBATE);
          break;
        case 17:
          when(this.getGXFCskin() && any(100), Red.GXFC);
          break;
        case 18:
          when(this.getWJBZSkin() && red.getRed(26, 1), Red.WJBZ);
          break;
        case 20:
          when(this.getYXZLSkin() && red.getRed(27, 1), Red.YXZL);
          break;
        case 21:
          when(this.getZQHLSkin() && red.getRed(28, 1), Red.ZQHL);
          break;
        case 22:
          when(this.getYDNJLSkin() && any(29), Red.YDNJL);
          break;
        case 23:
          when(this.getNSWZSkin() && red.getRed(30, 1), Red.NSWZ);
          break;
        case 24:
          when(this.getJXHLSkin() && red.getRed(31, 1), Red.JXHL);
          break;
        case 27:
          when(this.getHSDSLSkin() && any(34), Red.HSDSL);
          when(this.getHSDSLSkin() && red.getRed(34, 5), Red.HSBSD);
          this.checkLateEvents(when, any);
          break;
        case 28:
        case 29:
        case 30:
        case 32:
          this.checkLateEvents(when, any, key);
          break;
      }
    }
  }
  /** These look at themselves and at those after them. */
  private checkLateEvents(when: (on: unknown, key: string) => void, any: (type: number) => boolean, from = 28): void {
    if (from <= 28) when(this.getYGSLSkin() && any(35), Red.YGSL);
    if (from <= 30) when(this.getFSBKkin() && any(36), Red.FSBK);
    when(this.getTTTASkin() && any(37), Red.TTTA);
  }

  reduceLastZSBKTime(seconds: number): number {
    this.zsbkTime -= seconds;
    if (this.zsbkTime <= 0) {
      this.setZSBKSkin(0);
      redrawHall('zsbz');
    }
    return this.zsbkTime;
  }

  // ── Dresses ────────────────────────────────────────────────────────────────

  /** The event's currency in its present dress. */
  getZNProp(itemId: number): number {
    return CURRENCIES[itemId]?.[this.getZNSkin() - 1] ?? 0;
  }
  getHYProp(): number {
    const theme = this.getHYSkin();
    return 61000 + (theme >= 1 && theme <= 4 ? theme : 1);
  }
  /** The column of a record that belongs to the present dress. */
  getAward = (record: object): number => this.column(record, 'award', 0);
  getMuAward = (record: object): readonly unknown[] => this.column(record, 'muAward', []);
  getTsAward = (record: object): readonly unknown[] => this.column(record, 'tsAward', []);
  getShopId = (record: object): number => this.column(record, 'shopid', 0);
  private column<T>(record: object, name: string, none: T): T {
    const theme = this.getZNSkin();
    return theme >= 1 && theme <= 4 ? ((record as Record<string, T>)[`${name}${theme}`] ?? none) : none;
  }

  getACResById(id: number, otherwise: string): string {
    if (id === 6 && this.getQLYXSkin() === 2) return 'qlyx1';
    if (id === 7 && this.getACSkin() === 1) return 'acdw1';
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
        return HY_TITLES[this.getHYSkin() - 1] ?? otherwise;
      case 18:
        return '活动兑换';
      default:
        return otherwise;
    }
  }
}
