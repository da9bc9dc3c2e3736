/** What the server tells in a `CommonStatus`. */
export enum CommonEnum {
  LOGIN_FAIL = 0,
  RECONNECT = 1,
  SERVER_EXCEPTION = 2,
  SERVER_CLOSED = 3,
  SYSTEM_TIPS = 4,
  REPLACED = 5,
  TEST2 = 6,
  DELAY_SYSTEM_TIPS = 7,
  REAL_VERIFI = 8,
  LONG_TIME_NO_GUNFIRE = 9,
  SYSTEM_KICK_OUT = 10,
  AUTO_POP_GIFT = 11,
  AUTO_POP_TIPS = 12,
  TEST1 = 13,
  NO_CHARGE_TIPS = 14,
  REBATE_RED = 15,
  KILL_BOSS_TIPS = 16,
  C_LOG_STATUS = 17,
  WELFACE_RED = 19,
  LZ_GUIDE_1 = 20,
  LZ_GUIDE_2 = 21,
  LZ_GUIDE_3 = 22,
  TYPASS_RED = 23,
  FGIFT = 24,
  RTOTAL = 25,
  SYSPOP = 26,
  TJHF_RED = 27,
  TJHF_RESET = 28,
  TJHF_FIRST = 29,
  FINGER = 30,
  OPEN_KINGTASK = 41,
  SYSPOP1 = 66,
  SYSPOP2 = 67,
  ML_TASK_IDS = 68,
  KICK_PEOPLE = 101,
  KF_MSG = 110,
  INTO_ROOM = 300,
}

/** Server states. */
export enum ServerState {
  SUCC = 200,
  BAN = -113,
  CLOSED = -101,
}

/** Room types: the ids of the room table; 0 is the hall. */
export enum RequesetRoomState {
  HALL = 0,
  ROOM1 = 1,
  ROOM2 = 2,
  ROOM3 = 3,
  ROOM4 = 4,
  ROOM5 = 5,
  ROOM6 = 6,
  ROOM7 = 7,
  DjsRoom = 2201,
  EnergyRoom_Try = 3000,
  EnergyRoom_Normal = 3001,
  EnergyRoom_Middle = 3002,
  EnergyRoom_High = 3003,
  WorldB1Room_Classic = 4001,
  WorldB1Room_Energy = 4002,
  SpecialNormal_Normal = 5001,
  SpecialNormal_Middle = 5002,
  SpecialNormal_High = 5003,
  BossFightRoom_Normal = 6001,
  BossNengHeCall_Normal = 7001,
  NoBankruptRoom = 8001,
  NONE = 9999999,
}

/** Pages of the hall. */
export enum HallType {
  NORMAL = 1,
  MATCH = 2,
  ENERGY = 3,
  SMALLGAME = 4,
  JINGDIAN = 5,
}

/** Whether a room lets the player in, by guns and balance. */
export enum InRoomStatus {
  OK = 1,
  NO_RATE = 2,
  NO_COIN = 3,
  TOO_COIN = 4,
}

/** The player's state in the points match. */
export enum MatchStatus {
  NO_MATCH = 1,
  ING_MATCH = 2,
  END_MATCH = 3,
}

/** How the fight with the world boss stands. */
export enum WorldBossState {
  OFF = 0,
  ON = 1,
  /** It is announced, and its rooms are open. */
  COMING = 2,
  OVER = 3,
}

/** Languages of the texts. */
export enum LanguageType {
  Simp_Chinese = 1,
  TW_Chinese = 2,
  English = 3,
}

/** Kinds of broadcast news. */
export enum BroadType {
  NewsWorld = 3,
  NewsActive = 1,
  NewsFishing = 2,
}

/** Seat emojis: over the own seat, or thrown at another. */
export enum EmojiType {
  NORMAL = 1,
  MAGIC = 2,
}

/** Steps of the new-player guide; the last one is its end. The sub-steps lie above the main ones. */
export enum GuideStep {
  step1 = 1,
  step2 = 2,
  step3 = 3,
  step4 = 4,
  step2_1 = 12,
  step3_1 = 13,
  step999 = 999,
}

/** Sections of the guide inside a room. */
export enum RoomGuideEnum {
  WARHEAD = 1,
  GET_WARHEAD = 2,
  REDPAK = 3,
  TICKET = 4,
  KINGTASK = 5,
  BOSS1 = 6,
  BOSS2 = 7,
  LOTTERY = 8,
  DJSMATCH = 9,
  EX = 11,
  KSSMATCH = 12,
  SG = 15,
  ENERGY = 16,
  LZ_STEP1 = 20,
  LZ_STEP2 = 21,
  LZ_STEP3 = 22,
}

/** Requests of the boss season. */
export enum HsdslTab {
  BossGift = 1,
  Fan = 2,
  Task = 3,
  Sign = 4,
  Gift = 5,
  Drop = 6,
}

/** What a lantern of the five-lantern sign-in shows. */
export enum GXFCType {
  CHUXIAN = 0,
  KEKAI = 1,
  KAIQI = 2,
  KAIQIHOU = 3,
  MEIKAI = 4,
  GUOQI = 5,
}

/** States of its days. */
export enum YearSingType {
  SIGN = 0,
  JISHIWEIDAO = 1,
  ISSIGN = 2,
  GUOSIGN = 3,
}

/** What is written into the texts of collection tasks. */
export enum ETaskParam {
  NAME = 0,
  BET = 1,
  GOLD = 2,
  ALL_TIMES = 3,
  BET_KILLS = 4,
  SPECIAL = 5,
  GOLD_OVER_THRESHOLD = 6,
  GOLD_OVER_THRESHOLD_CNT = 7,
}

/** Orders of the collection list. */
export enum EDevSysSort {
  DEFAULT = 0,
  WIN_GOLD = 1,
  BET = 2,
  COMPLETE = 3,
  KILL_TIMES = 4,
}

/** Development tabs of the collection. */
export enum EDevSysTog {
  MUYC = 0,
  ZSLY = 1,
}
