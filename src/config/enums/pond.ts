/** Function fish: the game or effect that a catch starts. A family shares the game of its first member. */
export enum FunctionKillType {
  BOX_START = 5,
  BOX_END = 6,
  SLOT1 = 20,
  SLOT2 = 21,
  SLOT3 = 22,
  SE = 23,
  PAK_START = 24,
  PAK_END = 25,
  LASER = 26,
  LUCKY_WHEEL_1 = 28,
  LUCKY_WHEEL_2 = 29,
  LUCKY_ROLL_1 = 30,
  LUCKY_ROLL_2 = 31,
  LUCKY_TURN_1 = 32,
  LUCKY_TURN_2 = 33,
  LUCKY_FFBX = 36,
  LUCKY_L3Z = 37,
  LUCKY_LCS = 38,
  LUCKY_LZZ_1 = 40,
  LUCKY_LZZ_2 = 41,
  POKER = 42,
  LUCKY_ZW = 53,
  LUCKY_YDN = 54,
  LUCKY_HS = 55,
  LUCKY_ZS = 56,
  LUCKY_YH = 57,
  LUCKY_ROLL_2_2 = 58,
  LUCKY_ROLL_2_3 = 59,
  LUCKY_ROLL_2_4 = 62,
  LUCKY_ROLL_2_5 = 63,
  LUCKY_ROLL_2_6 = 64,
  LUCKY_ROLL_2_7 = 65,
  LUCKY_ROLL_1_2 = 60,
  LUCKY_ROLL_1_3 = 61,
  LUCKY_ROLL_1_4 = 66,
  LUCKY_ROLL_1_5 = 67,
  LUCKY_WHEEL_2_2 = 68,
  LUCKY_WHEEL_2_3 = 69,
  LUCKY_TURN_2_2 = 70,
  LUCKY_LB = 155,
  LUCKY_SPIDER = 156,
  LUCKY_FENGHUANG = 157,
  LUCKY_BAOJIAN = 158,
  LUCKY_WZT = 159,
  LUCKY_TSLJ = 160,
  LUCKY_SHOUXING = 161,
  LUCKY_LX = 162,
  LUCKY_TGT = 164,
  LUCKY_YJ = 163,
  Lucky_YUELAO = 166,
  Lucky_TSTX = 167,
  Lucky_CHAISHEN = 165,
}

/** Chain kills; one number range with the function fish. */
export enum OneKillManyType {
  CATCH_WHOLE = 0,
  ELECTRIC = 3,
  BOMB = 4,
}

/** Seats as the server numbers them: 0 and 1 below, 2 and 3 above. */
export enum RoomPosEnum {
  GUN_POS_0 = 0,
  GUN_POS_1 = 1,
  GUN_POS_2 = 2,
  GUN_POS_3 = 3,
}

/** Three places around each seat. */
export enum RoomAvaPosEnum {
  GUN_POS_0_1 = 10,
  GUN_POS_0_2 = 11,
  GUN_POS_0_3 = 12,
  GUN_POS_1_1 = 20,
  GUN_POS_1_2 = 21,
  GUN_POS_1_3 = 22,
  GUN_POS_2_1 = 30,
  GUN_POS_2_2 = 31,
  GUN_POS_2_3 = 32,
  GUN_POS_3_1 = 40,
  GUN_POS_3_2 = 41,
  GUN_POS_3_3 = 42,
}

/** How the server adds fish. */
export enum AddFishType {
  FISH = 1,
  FISH_GROUP = 2,
  CATCH_WHOLE_FISH = 3,
}

/** Kinds of fish groups. */
export enum FishGroupType {
  SIMPLE = 1,
  GROUP = 2,
  QUEUE = 3,
}

/** Ordinary and bonus fish. */
export enum FishType {
  SIMPLE = 1,
  BOUNS = 2,
}

/** Base plates under a fish. */
export enum ChasisFish {
  GROUP_FISH = 1,
  CATCH_WHOLE_FISH = 2,
}

/** Their sizes; the two families share numbers. */
export enum ChasisType {
  CATCH_WHOLE_S = 1,
  CATCH_WHOLE_M = 2,
  CATCH_WHOLE_B = 3,
  // biome-ignore lint/suspicious/noDuplicateEnumValues: two families share the numbers
  GROUP_S = 1,
  GROUP_B = 2,
}

/** How a caught fish dies on screen. */
export enum FishDeadType {
  RotationAndScale = 1,
  SpeedAndScale = 2,
  Speed = 3,
  DeadAtOnce = 4,
  N_1 = 5,
  N_2 = 6,
  Alpha = 7,
}

/** What the server announces of the pond. */
export enum pondState {
  FROZEN_END = 1,
  WAVE_COMING = 2,
  BOSS_COMING = 3,
  KILL_SOON_END = 4,
}

/** States of the phoenix. */
export enum Phoenix_State {
  Coming = 0,
  Ing = 1,
  ToDisappear = 2,
  Dead = 3,
  ShieldDead = 4,
  Paolule = 5,
}

/** The four area-skill buttons. */
export enum AreaSkillType {
  KILL_SOON = 0,
  GB_KILL_SOON = 1,
  FIRE_RAIN = 2,
  GB_FIRE_RAIN = 3,
}

/** Why an item was refused; 1 is success. */
export enum UseItemFail {
  USE_ITEM_NO_ITEM_NO_MONEY = 0,
  USE_ITEM_NO_VIP_LEVEL = 2,
  USE_ITEM_LOCK_CONFLICT = 3,
  USE_ITEM_BEFORE_TIDE = 4,
  USE_ITEM_SCORE_TOO_SMALL_USE_TOKEN = 5,
  USE_ITEM_ALIVE_FISHES_TOO_MUCH = 6,
  USE_ITEM_CALL_MAX_TIME = 7,
  NO_USE_ITEM_CALL = 8,
  NO_ENERGY = 9,
  CD_ING = 10,
  WAVE_ING = 11,
  UN_FROZEN = 12,
}

/** Bankruptcy of a seat. */
export enum BankruptStauts {
  BANKRUPT = 0,
  GET_SUCC = 1,
  STATE_RESUME = 2,
}

/** Results of a lottery draw. */
export enum GetLotteryState {
  FISH_NOT_ENOUGH = 0,
  GET_SUCC = 1,
  SCORE_NOT_ENOUGH = 2,
  C_S_INCONFORMITY = 3,
}
