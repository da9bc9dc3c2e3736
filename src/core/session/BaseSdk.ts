import { pageQuery } from '../../engine/page';

/** Where this build is given out, as the server numbers it. */
export enum PLATFORM_ID {
  LOCAL = 0,
  KELOR = 1,
  GW = 2,
  EW = 3,
  TEST111 = 4,
  EQ = 5,
  RUV = 6,
  HW = 7,
  YYB = 8,
  VIVO = 9,
  WUPIT = 11,
  WUAPP = 12,
  UCXYX = 13,
  BAIDU = 14,
  QD360 = 15,
  KP = 16,
  LX = 17,
  JINLI = 18,
  MZ = 19,
  OMBE = 20,
  OPPO = 22,
  MI = 23,
  PAXO = 25,
  QE = 26,
  QEAPP = 27,
  R93 = 28,
  XE = 29,
  TRISK = 30,
  D4 = 31,
  SANXING = 32,
  YUPE = 33,
  NEWUC = 34,
  KW = 35,
  JU = 36,
  PELU = 37,
  HQ = 99,
  FE = 2186,
  HWQUICK = 9998,
  QUICK = 9999,
}

/** A purchase on its way to the channel's payment. */
export interface Order {
  shopid: number;
  /** What is left to pay, as the price of a ticket pack. */
  buyDqNum: number;
  /** The voucher that is used, 0 for none. */
  yhItem: number;
}
type Done = () => void;

/** The channels behind an aggregator, by its own numbers; those in the second list offer customer service. */
const BEHIND: Readonly<Record<number, number>> = {
  0: 99018,
  9: PLATFORM_ID.OMBE,
  8006: PLATFORM_ID.OMBE,
  12: PLATFORM_ID.QD360,
  14: PLATFORM_ID.BAIDU,
  15: PLATFORM_ID.MI,
  17: PLATFORM_ID.VIVO,
  23: PLATFORM_ID.OPPO,
  24: PLATFORM_ID.HW,
  26: PLATFORM_ID.JINLI,
  29: PLATFORM_ID.LX,
  32: PLATFORM_ID.YYB,
  43: PLATFORM_ID.KP,
  70: PLATFORM_ID.MZ,
  102: PLATFORM_ID.TRISK,
  140: 24001,
  381: PLATFORM_ID.R93,
  445: PLATFORM_ID.SANXING,
  908: PLATFORM_ID.D4,
  1082: PLATFORM_ID.QEAPP,
  1084: PLATFORM_ID.XE,
  25786: PLATFORM_ID.XE,
};
const SERVED: ReadonlySet<number> = new Set([102, 381, 445, 908, 1082, 1084]);

/** What differs between the channels that a build is given out on. As it stands it is a channel without any service. */
export class BaseSdk {
  id = 1;
  /** The channel knows its user. */
  isLogin = false;
  zfType = 0;
  /** What the native shell says of the device; some channels want it with the login. */
  flags: readonly string[] = [];
  autoLogin = true;
  subCannelid = -1;
  isGuest = false;
  qdReal = false;
  /** The build runs as a page of the channel. */
  isH5 = false;
  kf = true;
  /** 1: the resource list is named after the version. */
  loadType = 0;
  ext: string | null = null;
  /** Shows the health advice at the start. */
  firstStart = false;
  /** Logs in without showing the login screen first. */
  pLogin = false;
  /** What is paid here is paid for real; else every question before a purchase says so. */
  takesMoney = true;

  registEvent(): void {}
  clearEvent(): void {}
  clickAD(_kind?: unknown): void {}
  checkAD(): void {}
  clearAD(): void {}
  getAD(): void {}
  login(_onDone?: Done): void {}
  startGame(_onDone?: Done): void {}
  loginOut(): void {}
  getShop(_order: Order, _onPaid?: (shopId: number) => void): void {}
  closePay(): void {}
  asyncData(_kind: string | number): void {}
  asyncModeData(_data: unknown): void {}
  replaceLogin(): void {}
  getUserInfo(..._values: unknown[]): void {}
  setComent(_n = 0): void {}
  /** The hall opens: time to look for purchases that never ended. */
  checkShop(): void {}
  isDebug(): boolean {
    return true;
  }
  /** This build must not sell. */
  deleteShop(): boolean {
    return false;
  }
  getServerIndex(): number {
    return -1;
  }
  getIsGuest(): boolean {
    return false;
  }
  rmBind(): boolean {
    return false;
  }
  stopCheckPay(_shopId: number, _discount: number): void {}

  /** A value of the page's address; a plus sign stays as it is. */
  getUrlParams(name: string): string | null {
    const found = new RegExp(`(?:^|&)${name}=([^&]*)(?:&|$)`).exec(pageQuery());
    if (!found) return null;
    const letter = (_all: string, wide?: string, narrow?: string): string =>
      String.fromCharCode(Number.parseInt(wide ?? narrow ?? '', 16));
    return found[1].replace(/%u([\da-f]{4})|%([\da-f]{2})/gi, letter);
  }
  getCannelID(): number {
    return this.id;
  }
  getIDBySubID(sub: number): number {
    if (this.id === PLATFORM_ID.GW || this.id === PLATFORM_ID.EW) return this.subCannelid;
    if (this.id !== PLATFORM_ID.QUICK && this.id !== PLATFORM_ID.HWQUICK) return -1;
    this.kf = SERVED.has(Number(sub));
    return BEHIND[Number(sub)] ?? -1;
  }
}
