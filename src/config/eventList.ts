/**
 * Every event has one row, with numbers that no other has (a test tells which are taken). What only one of them does is
 * code of its own. A new one is a row here and files of its own; `vault` is a model in all of them:
 *
 *   src/activity/<event>/launch.ts   a few lines that open its window, an `EventWindow`, with its resource group
 *   src/proto/<event>.proto          what client and server tell each other about it; `npm run dev` compiles it
 *   server/features/<event>.ts       its rules: exports `events`, from `...listed('<event>')` on, and `due`, its red dots
 *
 * The server lights a red dot as soon as something waits, and never puts one out. The page where it is taken does: with
 * every answer it says `this.mark(isDue)`, and the dots of its tab and of the button in the hall follow. The tab's `red` is
 * the part that `due` names.
 *
 * A table of its own has three places:
 *
 *   src/config/data/<Name>_Table.ts  its records
 *   src/config/events.ts             the type of a record, and the accessor
 *   src/config/lists/activities.ts   a line that loads it
 *
 * Its records may be tasks: `type` is what has to be done (`Deed` in server/news.ts), `server/taskCounts.ts` counts it, and
 * a `TaskList` of `GoalRow`s shows them, with `type` as their `deed`.
 *
 * And among the resources:
 *
 *   resource/groups/looks.mjs        the window's group, beside the theme that it wears
 *   resource/art/looks/entries.mjs   the picture of its button, the row's `icon`
 *   resource/art/looks/quests.mjs    a theme of its own, if no other fits; `questHeroes.mjs` draws who stands in its picture
 *
 * The order `开始 <event>` begins it today (server/README.md), and `CONFIG.openEvent('<event>')` opens its window. A picture:
 *
 *   npm run look -- "openEvent('<event>')" --order '开始 <event>'
 *
 * `npx vitest run server/forgery.test.ts` sends all that its messages can carry, and finds what pays twice or isn't kept.
 */
export interface ListedEvent {
  /** Under which the hall hears that it runs. One without a key runs along with another. */
  key?: number;
  /** How `HDModel` calls its state, 0 while it is off; and its season, where the value tells that too. */
  state: string;
  session?: string;
  /** How `HDModel` calls its start and end: `zn` for `znST` and `znET`. */
  time?: string;
  /** The type of its red dots, the only part of it that its button tells of, and the key of the button's dot. */
  red?: number;
  part?: number;
  dot?: string;
  /** How many days a run lasts, how many lie between two starts, and how many after a Monday the first begins. */
  runs?: readonly [days: number, every: number, from?: number];
  /** What its button is called; with an icon it opens what `launch.ts` says, others stand in `ENTRIES`. */
  button?: string;
  icon?: string;
  /** The bars that show the button. */
  on?: Readonly<Partial<Record<Bar, BarPlace>>>;
  /** The first number of its own file of messages: they are numbered in their order. Any will do: a clash tells a free one. */
  messages?: number;
}
/** Columns of events: in the hall, beside a classic pond, and where energy is played for. */
export type Bar = 'hallRight' | 'hallLeft' | 'hallLeft1' | 'roomLeft' | 'roomRight' | 'energyRoom';
/** Buttons stand in the order of their numbers; players with a smaller or a greater gun don't see them. */
export type BarPlace = readonly [order: number, fromGun?: number, lastGun?: number];

export const EVENTS = {
  carnival: {
    key: 1,
    state: 'HDSkin',
    red: 10,
    dot: 'hdJnh',
    runs: [7, 14, 7],
    button: 'HdButton',
    on: { hallLeft: [50] },
  },
  center: { key: 2, state: 'ACSkin' },
  festival: {
    key: 3,
    state: 'ZNSkin',
    time: 'zn',
    red: 11,
    dot: 'zn',
    runs: [14, 14],
    button: 'ZNButton',
    on: { hallLeft: [60, 23], roomLeft: [80, 23] },
  },
  grandChoice: { state: 'GQJSSkin', button: 'GqjsButton', on: { hallLeft1: [110], roomRight: [90, 15] } },
  ruins: {
    key: 4,
    state: 'YJSkin',
    red: 13,
    dot: 'yiji',
    runs: [7, 7],
    button: 'YiJiButton',
    icon: 'main_btn_yiji_png',
  },
  discounts: { key: 5, state: 'DisSkin' },
  bounty: {
    key: 6,
    state: 'QLYXSkin',
    red: 14,
    dot: 'qlyx',
    runs: [14, 28, 10],
    button: 'QlyxButton',
    on: { hallRight: [70, 15], roomLeft: [90, 15] },
  },
  returning: {
    key: 7,
    state: 'HGSkin',
    red: 15,
    dot: 'hghd',
    runs: [1, 1],
    button: 'HghdButton',
    icon: 'main_btn_hghd_png',
    on: { hallLeft: [10] },
  },
  limited: { key: 9, state: 'XSLBSkin', runs: [5, 14, 3] },
  seasonPass: {
    key: 10,
    state: 'TYTTSkin',
    time: 'ty',
    runs: [28, 28],
    button: 'AcTypassButton',
    on: { hallLeft: [40], roomLeft: [40, 8], energyRoom: [50, 8] },
  },
  weaponPacks: { key: 11, state: 'GBGiftSkin', runs: [7, 7] },
  weaponTiers: { key: 12, state: 'GBGift1Skin' },
  reels: { key: 13, state: 'ZZTSkin' },
  newYearGift: { key: 14, state: 'GQSkin', red: 18 },
  furnace: {
    key: 15,
    state: 'ZSBKSkin',
    red: 20,
    dot: 'zsbk',
    runs: [14, 28, 7],
    button: 'ZSBKButton',
    on: { energyRoom: [40] },
  },
  // Its runs are numbered so that each holiday's dress comes in the fortnight of that holiday.
  holiday: { key: 16, state: 'HYSkin', red: 22, runs: [14, 14, -322] },
  lantern: { key: 17, state: 'GXFCskin', time: 'gxfc', red: 100, dot: 'gxfc' },
  treasure: {
    key: 18,
    state: 'WJBZSkin',
    session: 'WJBZSession',
    time: 'wjbz',
    red: 26,
    dot: 'wjbz',
    runs: [14, 28, 7],
    button: 'WjbzButton',
    on: { hallLeft1: [70, 15], roomRight: [120, 15] },
  },
  showpieces: { key: 19, state: 'LSXLSkin', runs: [7, 14, 7], button: 'LsxlButton', on: { hallLeft: [80] } },
  timedSign: { key: 20, state: 'YXZLSkin', time: 'yxzl', red: 27, dot: 'yxzl', runs: [3, 14, 4] },
  trackSign: {
    key: 21,
    state: 'ZQHLSkin',
    time: 'zqhl',
    red: 28,
    dot: 'zqhl',
    runs: [7, 14, 7],
    button: 'ZqhlButton',
    on: { hallLeft1: [80, 15], roomRight: [80, 15], energyRoom: [30, 15] },
  },
  descent: {
    key: 22,
    state: 'YDNJLSkin',
    session: 'YDNJLSession',
    time: 'ydnzl',
    red: 29,
    dot: 'ydnjl',
    runs: [14, 28, 14],
    button: 'YdnjlButton',
    on: { hallLeft1: [30], roomLeft: [70, 13] },
  },
  descentPacks: { state: 'YDNKZShow', button: 'YdnkzButton', on: { hallLeft1: [60], roomRight: [100, 13] } },
  weaponBar: { key: 23, state: 'NSWZSkin', red: 30, dot: 'nswz', runs: [7, 14] },
  chargeSigns: {
    key: 24,
    state: 'JXHLSkin',
    red: 31,
    dot: 'jxhl',
    runs: [1, 1],
    button: 'JxhlButton',
    on: { hallLeft: [20], roomRight: [30, 10] },
  },
  season: {
    key: 27,
    state: 'HSDSLSkin',
    session: 'HSDSLSession',
    time: 'hsdsl',
    red: 34,
    dot: 'hsdsl',
    runs: [14, 14],
    button: 'HsdslButton',
    on: { hallLeft1: [40], roomLeft: [60, 13] },
  },
  privilege: {
    state: 'HSBSDSkin',
    red: 34,
    part: 5,
    dot: 'hsbsd',
    button: 'HsbsdButton',
    on: { hallLeft1: [50], roomRight: [110, 13] },
  },
  laurel: {
    key: 28,
    state: 'YGSLSkin',
    time: 'ygsl',
    red: 35,
    dot: 'ygsl',
    runs: [14, 28],
    button: 'YgslButton',
    icon: 'main_btn_ygsl_png',
    on: { hallLeft1: [100] },
    messages: 1488,
  },
  vault: {
    key: 30,
    state: 'FSBKkin',
    time: 'fsbk',
    red: 36,
    dot: 'fsbk',
    runs: [14, 21, 3],
    button: 'FsbkButton',
    icon: 'main_btn_fsbk_png',
    on: { hallLeft: [30, 15], roomLeft: [50, 15] },
    messages: 1499,
  },
  tierPacks: { key: 31, state: 'JQLBSkin', time: 'jqlb', runs: [7, 14] },
  skyTower: { key: 32, state: 'TTTASkin', red: 37, dot: 'ttta', runs: [14, 28] },
  refunds: {
    key: 33,
    state: 'ZeroBuySkin',
    runs: [7, 28, 7],
    button: 'ZeroBuyButton',
    on: { hallLeft1: [20], roomRight: [40, 12] },
  },
  wishes: {
    key: 35,
    state: 'ZZGiftActivity',
    time: 'zzGift',
    red: 103,
    dot: 'zzgift',
    runs: [7, 14],
    button: 'ZZGiftButton',
    icon: 'main_btn_zzgift_png',
    on: { hallLeft: [70], roomLeft: [30, 9] },
  },
  lottery: { key: 999, state: 'LotteryIndex' },
} as const satisfies Record<string, ListedEvent>;

export type EventName = keyof typeof EVENTS;
type Row = (typeof EVENTS)[EventName];
/** What the rows say under one of their names. */
export type Listed<K extends keyof ListedEvent> = Extract<Row, Record<K, unknown>>[K];

export const rowOf = (name: EventName): ListedEvent => EVENTS[name];
export const eventNames = Object.keys(EVENTS) as readonly EventName[];

/** Types of red dots that belong to no event above. */
export const OTHER_DOTS = {
  summons: 12,
  achievements: 16,
  dayTotal: 17,
  gunFund: 19,
  shop: 21,
  service: 24,
  sevenDays: 25,
  sevenDaysGun: 32,
  sevenDaysWeapon: 33,
  bowl: 101,
  fortune: 102,
  hunters: 128,
  goldCards: 129,
  book: 130,
} as const;
