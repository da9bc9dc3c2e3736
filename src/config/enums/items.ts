/** The items that code knows by name. */
export enum PropEnum {
  GOLD = 10001, // 金币
  GEM = 10002, // 钻石
  ENERGY = 10005, // 能量
  BP_ENERGY = 10006, // 黄色能量
  ACT_DAY = 10010,
  ACT_WEED = 10011,
  TICKET = 10012, // 点券
  FISH_TICKIT = 30002, // 渔票
  LIVENESS = 30003,
  LOCK = 40001, // 锁定卡
  FROZEN = 40002, // 冰冻卡
  CALABASH = 40003, // 葫芦卡
  RAGE = 40004, // 狂暴卡
  CLONE = 40005, // 分身卡
  FREE_RAGE = 40006, // 免费狂暴卡
  FREE_CLONE = 40007, // 免费分身卡
  CALL = 40008,
  RENAME_CARD = 40009, // 改名卡
  BCALL = 40011, // 召唤卡
  NOWKILL_CARD = 40012, // 斩立决
  DRAGON_CARD = 40013, // 神龙令
  FORGE_STONE = 40014, // 符石
  HIDE_DRAGON_CARD = 40015, // 神龙令hide
  GAME_CARD = 40016, // 游戏手柄
  GIFT_BOX1 = 40017, // 法老宝藏
  GIFT_BOX2 = 40018, // 遗迹宝箱
  GOLD_WARHEAD = 50001,
  SILVER_WARHEAD = 50002,
  BRONZE_WARHEAD = 50003,
  NUCLEAR_WARHEAD = 50004,
  BIND_GOLD_WARHEAD = 50005,
  CLIP_GOLD_WARHEAD = 50006,
  CLIP_NUCLEAR_WARHEAD = 50007,
  ENERGY_WARHEAD = 50008,
  CLAW = 60001, // 章鱼爪
  CRYSTAL = 60002, // 龙晶
  CHEST = 60003, // 龙族宝盒
  ANY_BALL = 60014, // 万能龙珠
  CHEST_PIECE = 60015, // 宝盒碎片
  MAP_PIECE = 60016, // 宝图碎片
  LZ_COUNT = 60031,
  PILL = 60060, // 内丹
  PILL_POINTS = 60061, // 丹气值
  AUTOGUN_CARD = 90001,
  GOLD_CARD = 161008, // 金牌
  LUCKY_COIN = 161010, // 幸运币
  FISH_CARD = 10000001,
}

/** The dragon balls, from one star to seven. */
export const DRAGON_BALLS: readonly number[] = [60004, 60005, 60006, 60007, 60008, 60009, 60013];

/** Kinds of items. */
export enum BagItemType {
  BASE = 1,
  BATTERY = 2,
  HAMMER = 3,
  PROP_CARD = 4,
  FISH_TICKET = 5,
  WARHEAN = 6,
  BOSS_PROP = 7,
  FORGE_PROP = 8,
  WING = 9,
  ZB_CARD = 10,
  HEAD_KUANG = 11,
  YH_TICKET = 12,
  DK_TICKET = 13,
  SUPER_WEAPON = 14,
  SUPER_WEAPON_CHIP = 15,
  BOX = 16,
  GB = 17,
  EQUIP_CHIP = 18,
  BAO = 21,
  BAO_CHIP = 22,
  GBBOX_CHOOSE = 23,
  NENGHE_CARD = 24,
  MISHU = 2022,
  WUFU = 2024,
}

/** Purses that a price is compared with. */
export enum CurrencyEnum {
  COINS = 1,
  MONEY = 2,
  PROP = 3,
}

/** Whether an event shop sells for coins or for energy. */
export enum CoinChangeType {
  COIN = 0,
  PET = 1,
}

/** Kinds of icons. */
export enum IconType {
  PROP = 1,
  SKILL = 2,
  EXCHANGE = 3,
  BIG_PROP = 4,
  CHARGE = 5,
  PAO = 6,
  PAOBG = 7,
  PAOSHOW = 8,
  PAO_CLONE = 9,
  CAIPAN = 10,
  VIP_SHOW = 11,
}

/** Tabs of the shop. */
export enum ShopIndex {
  Gold = 0,
  Gem = 1,
  Ticket = 2,
  DAY = 3,
  WEEK = 4,
  MONTH = 5,
  Prop = 6,
}

/** Kinds of goods. */
export enum ShopType {
  Gem = 1,
  Gold = 2,
  Prop = 3,
  Ticket = 6,
  TEST = 999,
  DAY = 1000,
  WEEK = 1001,
  MONTH = 1002,
}

/** What a gun change changes. */
export enum ChangeGunState {
  CHANGE_RATE = 1,
  CHANGE_POWER = 2,
  CHANGE_SKIN = 3,
  AUTO_CHANGE = 4,
  UNLOAD_ZUO = 5,
  CHANGE_WING = 6,
  CHANGE_KUANG = 7,
  CHANGE_SANDAN = 8,
  CHANGE_GB = 9,
  CHANGE_MS = 10,
  CHANGE_MS_USE = 11,
}

/** Ways to raise a gun. */
export enum GunUpdateType {
  UNLOCK = 1,
  NO_ESSENCE_FORGE_TYPE = 2,
  USE_ESSENCE_FORGE_TYPE = 3,
}

/** What came of it. */
export enum UpdateOrForgeType {
  TYPE_NULL = 0,
  TYPE_SUC = 1,
  TYPE_NOENOUGH = 2,
  TYPE_MAX = 3,
  TYPE_FAIL = 4,
  TYPE_CUR_ROOM_MAX = 5,
}

/** Whether a gun is owned. */
export enum GunState {
  UnGain = 0,
  UnAct = 1,
  Act = 2,
  Equip = 3,
}

/** Results of sending items to another player. */
export enum SendItemState {
  ITEM_NO_ENOUGH = 0,
  SUC = 1,
  USER_BAG_MAX = 2,
  SEND_TIMES_MAX = 3,
  USER_TIMES_MAX = 4,
  CHARGE_NO_ENOUGH = 5,
}

/** Special currencies. */
export enum SpecialHuoBiType {
  Run_0 = 0,
  Run_1 = 1,
  Run_2 = 2,
  Run_3 = 3,
  Run_4 = 4,
}
