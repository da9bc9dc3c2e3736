import { LanguageType, MatchStatus, type RequesetRoomState } from '../../config/enums/status';

/** A rectangle in stage pixels. */
export interface ScreenRect {
  x: number;
  y: number;
  width: number;
  height: number;
}
/** A classic room's card in the hall: its type and the key of its art. */
export interface HallCard {
  id: RequesetRoomState;
  r: string;
}

/** What every feature reads, and what features tell each other by setting it. It lasts for the whole run. */
export const values = {
  // The stage; start-up measures it.
  width: 1280,
  height: 720,
  contentWidth: 1280,
  contentHeight: 720,
  ratioW: 1,
  ratioH: 1,
  screenRect: { x: 0, y: 0, width: 1280, height: 720 } as ScreenRect,
  COMMON_ICON_WIDTH: 93,
  COMMON_ICON_HEIGHT: 70,
  CLOSE_STR: 'closeBtn',
  CANNEL_STR: 'cannelBtn',
  /** Fish draw their hit shapes. */
  DEBUG: false,
  LANGUAGE: LanguageType.Simp_Chinese as LanguageType,

  // Families of rooms.
  classicMaxId: 7,
  energyMaxId: 3003,
  specialMaxId: 5003,
  ENERGY_ITEM_COUNT: 3,
  SPECIALNORMAL_ITEM_COUNT: 3,
  HALL_CLICSS_RK: [] as HallCard[],

  // What opens with which VIP level, highest gun or gun multiple.
  unlockChangeRoom: 1,
  unlockRedpak: 4,
  unlockTaskKing: 9,
  unlockWar: 0,
  unlockEnergy: 3,
  unlockEnergyTry: 23,
  unlockAloneModel: 3,
  unlockExchange: 8,
  unlockRoomGunIds: [] as number[],
  baseGunRate: 15,
  baseTFRate: 23,
  zeroGunRate: 15,
  skillUseTips: 10,
  gunAddLimit: 10_000_000,
  vipMaxLevel: 12,
  maxGunid: 72,
  maxItemBg: 6,

  // Firing, fish and items.
  /** Pixels a millisecond. */
  BULLET_SPEED: 1.2,
  BULLET_LINE: 3000,
  /** Milliseconds between two shots of one gun, at least. */
  GUN_FRAME_TIME: 200,
  MS_FAKE_FIRE_TIME: 50,
  reboundTimes: 5,
  defaultFishFrameRate: 9,
  phoneFishId: 104,
  specialBossDouble: [400, 500, 600],
  nuclearWar: 20_000_000_000,
  chatCoins: 2_000_000,
  propItems: [2040026, 2040027, 2040028, 2040029, 2040030, 2040031, 2040032, 2040033],
  boss3ECCount: 4,
  boss4ECCount: 8,
  ysECCount: 6,
  jpslPoolRate: 1,
  sanDanGuide: 3,
  guideWaitTime: 0,
  room_groupres_name: 'room_groupres_name',
  guide_room_groupres_name: 'guide_room_groupres_name',

  // The login.
  USER_ID: 0,
  ACCOUNT: '',
  PASSWORD: '',
  LSK: '',
  PLATFORM_UID: '',
  msgToken: 'NoToken',
  msgLv: 0,
  msgSignTs: '',
  msgName: '',
  msgQdToken: '',
  msgMobile: '',

  // The session.
  /** When the player last did something in the room. */
  orginTime: 0,
  tMatch: undefined as unknown,
  subMatchId: 0,
  matchStatus: MatchStatus.NO_MATCH as MatchStatus,
  /** 1: the room was entered again after a lost connection. */
  reConnect: 0,
  surperZhaoHuanBoss: 0,
  surperZhaoHuanCount: 0,
  surperZhaoHuanType: -1,
  autoCD: 0,
  isForzen: false,
  CACHE_ROOMID: -1,
  clearFlag: false,
  isFirstEnterRoom: false,
  /** The own seat is an upper one: the room is drawn upside down. */
  isFlipY: false,
  openGuide: false,
  delayPopShop: false,
  isOpenRedpak: false,
  kingTaskRed: true,
  lzGuide: 0,
  killSoonIndex: 0,
  gunAddSkillid: 0,
  hsdslChangeState: 0,
  qlyxbtnActive: false,
  zsbzbtnActive: false,
  giftNWan: false,
  isOpenEquip: false,
  /** The exchange of the day has something new. */
  tjhfRed: false,
  pogIsOpen: false,
  pogPlayIsOpen: false,
  poglbef: undefined as unknown,
  /** The app is in the background: no sound, no frames. */
  isDeactivate: false,
  isQkDeactivate: false,
  errorString: [] as string[],
  gunCallBack: undefined as (() => void) | undefined,
  jcFishScore: 123,
  csFishScore: 123,
  zcmFishScore: 123,
  jzFishScore: 123,

  // Amounts are shown this many times larger than they are.
  currencyExpandRatio: 100,
  gunRateExpandRatio: 100,
  _expandLogged: false,
};
