/*
 * Keeps the client's state of several boss events in models that do not call one another: a fight
 * of two camps, the world boss, fetched rank boards and the boards of the boss season. Callers
 * store what arrives through setters and read it back; nothing here sends a request. The
 * countdowns are plain numbers that are set once and then lowered by reduceLastTime(). For most
 * boards the data and its time are stored by separate calls and the caller judges the age, whereas
 * boardOf() in BossModel checks it itself. Each init() runs clear(), which does not reset every
 * field.
 */
import { getTimer } from '../../engine/clock';
import type { TextRun } from '../../engine/text';
import type { AppMsg } from '../../proto';
import { ModelBase } from '../screens/ModelBase';
import { DAY, TimeUtil } from '../util/TimeUtil';
import { withFields } from './fields';

type Board = AppMsg.GetRankDataRes | null;

// ── The boss fight ───────────────────────────────────────────────────────────

const FIGHT = { Open: false, Type: 0, Cd: 0, BossId: 0, Damage: 0, WinGroup: 0, Result: false };

/** The fight of two camps against one boss. */
export class BossFightModel extends ModelBase {
  Open = FIGHT.Open;
  /**
   * St and Group are not in FIGHT, so clear() leaves them alone, as it does Et and the countdown.
   */
  St = -1;
  Group = 0;
  Type = FIGHT.Type;
  Cd = FIGHT.Cd;
  BossId = FIGHT.BossId;
  Damage = FIGHT.Damage;
  WinGroup = FIGHT.WinGroup;
  Result = FIGHT.Result;
  private et = -1;
  /**
   * The span as it was told and the clock at that moment; together they allow the rest to be
   * worked out later.
   */
  private live = { time: 0, at: 0 };
  private left = 0;
  private history: AppMsg.BossFightHistoryInfo[] = [];
  private ends: AppMsg.BossFightEndInfo[] = [];
  /** Shows what the player has won of the last god. */
  prize?: () => void;
  private lasers: { pos: number; count: number }[] = [];

  override init(): void {
    this.clear();
  }
  override clear(): void {
    // Copies only plain values, so the shared defaults cannot be changed through the model.
    Object.assign(this, FIGHT);
    this.history = [];
    this.ends = [];
    this.prize = undefined;
    this.lasers = [];
  }
  override destroy(): void {}

  get Et(): number {
    return this.et;
  }
  set Et(hour: number) {
    this.et = hour;
    // LiveTime has to be set before Et, or the countdown starts from the former span. An hour of 0
    // or less leaves the countdown as it is.
    if (hour > 0) this.resetLastTime();
  }
  /** Milliseconds that the event still runs, counted from now. */
  set LiveTime(time: number) {
    this.live = { time, at: Date.now() };
  }
  resetLastTime(): void {
    // Turns milliseconds into seconds and takes off the time since the span arrived: 60000 told 5
    // seconds ago gives 55. Once the span is over the result is negative.
    this.left = (this.live.time - (Date.now() - this.live.at)) / 1000;
  }
  reduceLastTime(seconds: number): void {
    this.left -= seconds;
  }
  getCountDown(): number {
    return this.left;
  }
  getTimerDesc(): string {
    return TimeUtil.hoursMinSecondStr(this.left);
  }

  setHistoryInfo(list: AppMsg.BossFightHistoryInfo[]): void {
    // Keeps the caller's array itself, not a copy; setEndInfo() does the same.
    this.history = list;
  }
  getHistoryInfo(): AppMsg.BossFightHistoryInfo[] {
    return this.history;
  }
  setEndInfo(list: AppMsg.BossFightEndInfo[]): void {
    this.ends = list;
  }
  getEndInfo(): AppMsg.BossFightEndInfo[] {
    return this.ends;
  }

  clearCDamage(): void {
    this.lasers = [];
  }
  /**
   * Creates the entry with a count of 0 at the first request. The stored object itself is
   * returned, so a change to it changes the model.
   */
  getCDamage(pos: number): { pos: number; count: number } {
    const known = this.lasers.find((laser) => laser.pos === pos);
    if (known) return known;
    const laser = { pos, count: 0 };
    this.lasers.push(laser);
    return laser;
  }
  setCDamage(pos: number, count: number): void {
    // Changes known positions only; a count for a position that getCDamage() has not yet been
    // asked for is lost.
    for (const laser of this.lasers) if (laser.pos === pos) laser.count = count;
  }
}

// ── The world boss ───────────────────────────────────────────────────────────

const FIGHTING = 1;

/** The boss that everybody shoots at: its state, its strength, and who hit it. */
export class WorldBoss1Model extends ModelBase {
  private status = 0;
  private left = 0;
  private end = 0;
  private session = 0;
  private strength?: number;
  private notices: AppMsg.WorldBoss1Notice[] = [];
  private playing = false;
  private boards: Board[] = [];
  private coinHits: AppMsg.CharIntInt[] = [];
  private energyHits: AppMsg.CharIntInt[] = [];
  private own: AppMsg.RankDataMessage[] = [];

  override init(): void {
    this.clear();
  }
  /**
   * Status, countdown, end and strength stay as they were; a new message or setter call replaces
   * them.
   */
  override clear(): void {
    this.resetModel();
    this.boards = [];
    this.coinHits = [];
    this.energyHits = [];
    this.own = [];
    this.session = 0;
  }
  override destroy(): void {}

  /** Takes over what the server announces: in which state it is, and until when. */
  setMessage({ status, time, etime }: AppMsg.WorldBoss1Message): void {
    this.status = status;
    this.end = Number(etime);
    // During the fight the rest is taken from the end time, so an end of 1000 at time 940 leaves
    // 60. In any other state the server's own `time` is the countdown.
    this.left = status === FIGHTING ? this.end - TimeUtil.getCurrTime() : Number(time);
  }
  wbStatus(status: number): void {
    // Changes the state alone; unlike setMessage() it leaves end and countdown untouched.
    this.status = status;
  }
  getWBStatus(): number {
    return this.status;
  }
  fireEnable(): boolean {
    return this.status === FIGHTING;
  }
  coundDown(seconds: number): void {
    this.left = seconds;
  }
  getCountDown(): number {
    return this.left;
  }
  reduceLastTime(seconds: number): void {
    this.left -= seconds;
  }
  eTime(time: number): void {
    this.end = time;
  }
  getETime(): number {
    return this.end;
  }
  private shown(): number {
    // Takes off one day when more than a day is left: DAY + 60 is shown as 60, exactly DAY in
    // full. getCountDown() still gives the whole value.
    return this.left > DAY ? this.left - DAY : this.left;
  }
  getTimerDesc(): string {
    return TimeUtil.hoursMinSecondStr(this.shown());
  }
  getTimerDesc1(): string {
    return TimeUtil.minSecondStr(this.shown());
  }
  setCurTime(ms: number): void {
    this.session = Number(ms);
  }
  curTime(): string {
    // A session of 0, as after clear(), gives an empty text instead of a date.
    return this.session ? `${TimeUtil.longToDateStr2(this.session)}场` : '';
  }
  setHitNum(strength: number): void {
    this.strength = Number(strength);
  }
  getHitNum(): number | undefined {
    // Undefined until a strength has been told, which keeps "not known" apart from 0.
    return this.strength;
  }

  pushNoticeMsg(notice: AppMsg.WorldBoss1Notice): void {
    this.notices.push(notice);
  }
  noticeMsg(): AppMsg.WorldBoss1Notice | undefined {
    // Takes the oldest notice out of the queue, so each is handed over once; undefined when none
    // waits.
    return this.notices.shift();
  }
  isNotice(): boolean {
    return this.notices.length > 0;
  }
  setNoticeing(on: boolean): void {
    // Only a mark for callers: noticeMsg() hands out notices whether it is set or not.
    this.playing = on;
  }
  noticeing(): boolean {
    return this.playing;
  }
  resetModel(): void {
    this.notices = [];
    this.playing = false;
  }

  /** Boards, strikes and the own places of both kinds of rooms. */
  setRecord(record: AppMsg.WorldBoss1Record): void {
    // Index 0 stands for the coin side and 1 for the energy side, in the boards as in the own
    // places.
    this.setHitAwardData(record.hitAwardlistc, 0);
    this.setHitAwardData(record.hitAwardliste, 1);
    this.setCHitList(record.cHitlist);
    this.setEHitList(record.eHitlist);
    // A record without an own place keeps the one stored before.
    if (record.myC) this.setMyData(record.myC, 0);
    if (record.myE) this.setMyData(record.myE, 1);
    this.setCurTime(Number(record.time));
  }
  setHitAwardData(board: Board, at: number): void {
    this.boards[at] = board;
  }
  hitAwardData(at: number): Board | undefined {
    return this.boards[at];
  }
  isHitAwardData(): boolean {
    // True once setHitAwardData() has run since the last clear(), even if it was given null.
    return this.boards.length > 0;
  }
  /** Newest first. */
  setCHitList(list?: readonly AppMsg.CharIntInt[]): void {
    // reverse() works in place, hence the copy: the message keeps its order. A missing list leaves
    // the former strikes.
    if (list) this.coinHits = [...list].reverse();
  }
  get getCHitList(): AppMsg.CharIntInt[] {
    return this.coinHits;
  }
  setEHitList(list?: readonly AppMsg.CharIntInt[]): void {
    if (list) this.energyHits = [...list].reverse();
  }
  get getEHitList(): AppMsg.CharIntInt[] {
    return this.energyHits;
  }
  setMyData(entry: AppMsg.RankDataMessage, at: number): void {
    this.own[at] = entry;
  }
  getMyData(at: number): AppMsg.RankDataMessage | undefined {
    return this.own[at];
  }
  cloneRankList<T>(list: readonly T[]): T[] {
    return [...list];
  }
}

// ── Boards that are asked for now and then ───────────────────────────────────

const NEVER = -1;
const FRESH_FOR = 300_000;
const RECORD_TABS = 6;

/**
 * Serves twice: withFields builds the fields and their accessors from it, and clear() writes it
 * back.
 */
const BOARDS = {
  ETWData: null as Board,
  ETWTime: NEVER,
  ACLotteryData: null as object | null,
  ACLotteryTime: NEVER,
  YiJiData: null as Board,
  YijiTime: NEVER,
};

/** Rank boards as they were last fetched: a panel that opens again soon shows them without asking. */
export class BossModel extends withFields(BOARDS, ModelBase) {
  readonly rFTimeConst = FRESH_FOR;
  /** By what the server calls them. */
  private readonly boards = new Map<number, { board: AppMsg.GetRankDataRes; at: number }>();
  private records: unknown[] = [];
  private recordTimes: number[] = [];
  /**
   * clear() does not reset this or the pair below.
   */
  private ml = { rank: 0, score: 0 };
  private tw = { rank: 0, score: 0 };
  private taskIds: number[] = [];

  override init(): void {
    this.clear();
  }
  override clear(): void {
    Object.assign(this.fields, BOARDS);
    this.boards.clear();
    this.records = [];
    // Gives tabs 0 to 5 a time of -1, while their records stay undefined until they are stored.
    this.recordTimes = Array(RECORD_TABS).fill(NEVER);
    this.taskIds = [];
  }
  override destroy(): void {}

  /**
   * This getter and those after it are second names for accessors from withFields and hold nothing
   * of their own.
   */
  get eTwData(): Board {
    return this.getETWData();
  }
  get eTWTime(): number {
    return this.getETWTime();
  }
  getACLottery(): object | null {
    return this.getACLotteryData();
  }
  get acLotteryTime(): number {
    return this.getACLotteryTime();
  }
  get yijiData(): Board {
    return this.getYiJiData();
  }
  get yijiTime(): number {
    return this.getYijiTime();
  }

  /** A board of a room's own play, as long as it is good. */
  boardOf(type: number): AppMsg.GetRankDataRes | undefined {
    const kept = this.boards.get(type);
    // An age of exactly 300000 still counts as good, 300001 does not. An old board stays in the
    // map until keepBoard() replaces it or dropBoards() removes it.
    return kept && getTimer() - kept.at <= FRESH_FOR ? kept.board : undefined;
  }
  keepBoard(board: AppMsg.GetRankDataRes): void {
    // Must be stamped with the clock that boardOf() reads, or the ages would mean nothing.
    this.boards.set(board.type, { board, at: getTimer() });
  }
  /** The player has scored: what was fetched is old. */
  dropBoards(...types: number[]): void {
    for (const type of types) this.boards.delete(type);
  }

  setTWRedordData(records: unknown, tab: number): void {
    this.records[tab] = records;
  }
  twRecordData(tab: number): unknown {
    return this.records[tab];
  }
  setTWRecordTime(time: number, tab: number): void {
    this.recordTimes[tab] = time;
  }
  twRecordTime(tab: number): number {
    return this.recordTimes[tab];
  }

  setMyMlInfo(rank: number, score: number): void {
    this.ml = { rank, score: Number(score) };
  }
  getMyMlRank(): number {
    return this.ml.rank;
  }
  getMyMlScore(): number {
    return this.ml.score;
  }
  setMyTwInfo(rank: number, score: number): void {
    this.tw = { rank, score: Number(score) };
  }
  getMyTwRank(): number {
    return this.tw.rank;
  }
  getMyTwScore(): number {
    return this.tw.score;
  }
  setMlTaskIds(ids: number[]): void {
    this.taskIds = ids;
  }
  getMlTaskIds(): number[] {
    return this.taskIds;
  }
  cloneRankList<T>(list: readonly T[]): T[] {
    // A shallow copy: sorting it leaves the original order alone, but the entries are shared.
    return [...list];
  }
  cloneRecordList<T>(list: readonly T[]): T[] {
    return [...list];
  }

  /** How many points are missing to the next bracket, in words; nothing when there is no such hint. */
  getUpRank(
    myRank: number,
    myScore: number,
    list: readonly AppMsg.RankDataMessage[],
    maxRank: number,
    bands: readonly { desc: string }[],
  ): TextRun[] | undefined {
    // A missing entry gives 0, which ends in no hint further down.
    const ahead = (entry?: AppMsg.RankDataMessage): number => (entry ? Number(entry.rankValue) - myScore : 0);
    let [gap, target] = [0, 0];
    // Without a rank, or behind maxRank, the last entry is the one to pass: with 800 there, 650
    // own points and a maxRank of 50, the hint asks for 150 points to reach the first 50.
    if (!myRank || myRank > maxRank) [gap, target] = [ahead(list.at(-1)), maxRank];
    else {
      // Entry and bracket are matched by index, so bands without an entry in the list are left
      // out.
      const brackets = bands.slice(0, list.length).map(placesOf);
      const at = brackets.findIndex(([from, to]) => myRank >= from && myRank <= to);
      // Compares with the entry of the next better bracket. With "1", "2-3" and "4-6", rank 5 is
      // found at 2, so list[1] gives the points and 3 the target. The top bracket (0) and no match
      // (-1) leave both at 0.
      if (at > 0) [gap, target] = [ahead(list[at - 1]), brackets[at - 1][1]];
    }
    // Also drops the hint when the own score already equals or exceeds the entry ahead.
    if (gap <= 0 || target <= 0) return undefined;
    const [white, gold] = [0xffffff, 0xfadf50];
    return [
      { text: '差', color: white },
      { text: `${gap}分`, color: gold },
      { text: '进', color: white },
      { text: `前${target}名`, color: gold },
    ];
  }
}

/** First and last rank of a bracket, from a text like "3" or "4-6". */
export const placesOf = ({ desc }: { desc: string }): [from: number, to: number] => {
  // "4-6" gives [4, 6]; "3" has no second part, so `to` takes over `from` and gives [3, 3]. Text
  // that is no number becomes NaN, which matches no rank.
  const [from, to = from] = `${desc}`.split('-').map(Number);
  return [from, to];
};

/** The boards of the boss season: three bosses and the lucky ones. */
export class SLBRankModel extends ModelBase {
  readonly rFTimeConst = FRESH_FOR;
  private boards: (AppMsg.SLBBossRankRes | null)[] = [];
  private times: number[] = [];
  private lucky: Board = null;
  private luckyTime = NEVER;

  override init(): void {
    this.clear();
  }
  override clear(): void {
    // The length of these arrays decides which indices the setters accept; before the first
    // clear() they accept none.
    this.boards = [null, null, null];
    this.times = [NEVER, NEVER, NEVER];
    this.lucky = null;
    this.luckyTime = NEVER;
  }
  override destroy(): void {}

  setRankByIndex(at: number, board: AppMsg.SLBBossRankRes): void {
    // Tests that the slot exists, not that it is filled, so a null slot can be written.
    if (at in this.boards) this.boards[at] = board;
  }
  getRankByIndex(at: number): AppMsg.SLBBossRankRes | null {
    return this.boards[at] ?? null;
  }
  setRankTimeByIndex(at: number, time: number): void {
    if (at in this.times) this.times[at] = time;
  }
  getRankTimeByIndex(at: number): number {
    // Tells a missing slot (0) from one whose time was never set (-1).
    return this.times[at] ?? 0;
  }
  setLuckRankData(board: Board): void {
    this.lucky = board;
  }
  getLuckRankData(): Board {
    return this.lucky;
  }
  setLuckRankTime(time: number): void {
    this.luckyTime = time;
  }
  getLuckRankTime(): number {
    return this.luckyTime;
  }
  cloneRankList<T>(list: readonly T[]): T[] {
    return [...list];
  }
  cloneRecordList<T>(list: readonly T[]): T[] {
    return [...list];
  }
}
