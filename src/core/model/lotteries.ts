/*
 * Keeps the client's state for the draws in rooms, the treasure board, red packets and rebates.
 * Callers hand in what the server reports, the models store it, and the getters derive progress,
 * limits and texts from it on demand. Plain values with no rule of their own come as getter and
 * setter pairs from withFields and live in the shared `fields` object. Apart from checkRedAlert
 * nothing here sends a notice, so whoever changes a model refreshes the display itself. Red
 * packets need an order of calls: level and packets taken first, then initRoom, then costs.
 */
import { T_ReBate_Table, T_RedPak_Table } from '../../config/general';
import type { AppMsg } from '../../proto';
import { CONFIG } from '../CONFIG';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { ModelBase } from '../screens/ModelBase';
import { RedTipsUitls } from '../ui/RedTipsUitls';
import { TimeUtil } from '../util/TimeUtil';
import { withFields } from './fields';

const PROGRESS = { Score: 0, KillNum: 0 };

/** The way to the next draw in classic rooms, and who has won. */
export class LotteryModel extends withFields(PROGRESS, ModelBase) {
  private static readonly MOST_WINNERS = 50;
  /** Kills for the first draw of a day, and for those after it. */
  private static readonly KILLS = [5, 10];
  private today = 0;
  private winners: AppMsg.RankDataMessage[] = [];

  override clear(): void {
    // The accessors read this same object, so its values are overwritten in place instead of the
    // object being replaced.
    Object.assign(this.fields, PROGRESS);
    this.today = 0;
    this.winners = [];
  }
  override destroy(): void {}

  /**
   * The number of draws is used as an index: 0 gives 5 kills and 1 gives 10. Anything above 1 has
   * no entry, which is why setTodayCount caps its count.
   */
  getMaxKill(draws: number): number {
    return LotteryModel.KILLS[draws];
  }
  getTodayCount(): number {
    return this.today;
  }
  setTodayCount(count: number): void {
    this.today = Math.min(1, count);
  }
  getRankData(): AppMsg.RankDataMessage[] {
    return this.winners;
  }
  setRankData(list: readonly AppMsg.RankDataMessage[]): void {
    // New winners go to the end and the oldest fall out at the front: 48 held and 5 new make 53,
    // so the first 3 are dropped. The list must arrive oldest first, because getRankMaxId trusts
    // the last entry.
    this.winners = [...this.winners, ...list].slice(-LotteryModel.MOST_WINNERS);
  }
  getRankMaxId(): number {
    // The id travels in a text field, hence the conversion; with no winners yet it is 0.
    return Number(this.winners.at(-1)?.otherParam ?? 0);
  }
}

const ENERGY = { ...PROGRESS, BigAward: 0 };
/** The same in energy rooms. */
export class LotteryEnergyModel extends withFields(ENERGY, ModelBase) {
  override clear(): void {
    Object.assign(this.fields, ENERGY);
  }
  override destroy(): void {}
  getMaxKill(): number {
    return 10;
  }
}

// ── The treasure board ───────────────────────────────────────────────────────

export interface BingoInfoItem {
  number: number;
  isLight: boolean;
}
/** Six cells a row: -1 is empty, 0 takes the next number, others award that line. */
const BOARDS: Readonly<Record<number, readonly number[]>> = {
  2: [...Array(12).fill(-1), -1, -1, -1, 0, 0, 1, -1, -1, -1, 0, 0, 2, -1, -1, 6, 3, 4, 5],
  3: [...Array(6).fill(-1), -1, -1, 0, 0, 0, 1, -1, -1, 0, 0, 0, 2, -1, -1, 0, 0, 0, 3, -1, 8, 4, 5, 6, 7],
  4: [-1, 0, 0, 0, 0, 1, -1, 0, 0, 0, 0, 2, -1, 0, 0, 0, 0, 3, -1, 0, 0, 0, 0, 4, 10, 5, 6, 7, 8, 9],
};
/**
 * Rows, columns and two diagonals: a board of size n has 2n + 2 lines, so 3 gives 8. The count
 * must match the positive cells in BOARDS.
 */
const LINES: Readonly<Record<number, number>> = { 2: 6, 3: 8, 4: 10 };

/** The board of the treasure hunt: its numbers, and the lines that are full. */
export class BingoModel extends ModelBase {
  private size = 0;
  private numbers: BingoInfoItem[] = [];
  private lines: number[] = [];

  override clear(): void {
    this.size = 0;
    this.numbers = [];
    this.lines = [];
  }
  override destroy(): void {}

  getType(): number {
    return this.size;
  }
  setType(size: number): void {
    this.size = size;
  }
  getGridData(): readonly number[] {
    // A size without a board, such as the 0 after clear, shows the largest one, while isEnd stays
    // false and descLine gives 0/0.
    return BOARDS[this.size] ?? BOARDS[4];
  }
  getBingoList(): BingoInfoItem[] {
    return this.numbers;
  }
  addBingoInfo(list: readonly AppMsg.BingoInfo[]): void {
    // Replaces the whole list in spite of the name; only the value 1 counts as lit.
    this.numbers = list.map(({ number, isLight }) => ({ number, isLight: isLight === 1 }));
  }
  /**
   * Takes the position in the list, not the number on the cell; a position outside the list
   * changes nothing and returns undefined.
   */
  updateBingoInfo(at: number): BingoInfoItem | undefined {
    const item = this.numbers[at];
    if (item) item.isLight = true;
    return item;
  }
  getTotalLines(): number[] {
    return this.lines;
  }
  addTotalines(list: readonly AppMsg.IdOneInt32[]): void {
    this.lines = list.map(({ id }) => id);
  }
  updateTotalLines(id: number): void {
    // A line reported twice must count once, since isEnd and descLine go by the length of the
    // list.
    if (!this.lines.includes(id)) this.lines.push(id);
  }
  isEnd(): boolean {
    return this.lines.length >= (LINES[this.size] ?? Number.POSITIVE_INFINITY);
  }
  descLine(): string {
    const most = LINES[this.size];
    return most ? `${this.lines.length}/${most}` : '0/0';
  }
}

// ── Red packets ──────────────────────────────────────────────────────────────

const toTenths = (value: number): number => Math.round(value * 10) / 10;
const PACKETS = { StateType: 0, HbCost: 0, CurrentLevel: 1, MaxLevel: 1 };

/** Red packets that shooting fills: level, packets taken, and what was won. */
export class RedPakModel extends withFields(PACKETS, ModelBase) {
  /** Exchanges made. */
  getCount = 0;
  startTime = -1;
  endTime = -1;
  private hide = false;
  private left = 0;
  private won = 0;
  private taken = 0;
  private readonly takenByLevel = new Map<number, number>();
  private packets: ReturnType<typeof T_RedPak_Table.getVoByLevel> = [];
  private current?: (typeof this.packets)[number];

  override destroy(): void {}

  setRedPakLastTime(seconds: number): void {
    this.left = seconds;
  }
  reduceRedPakLastTime(seconds: number): number {
    this.left -= seconds;
    return this.left;
  }
  isRedPak(): boolean {
    return this.left > 0;
  }
  getTimerDesc(kind = 1): string {
    return kind === 1 ? TimeUtil.dayHoursMinStr(this.left) : TimeUtil.dayHoursMinSecondStr(this.left);
  }
  getTimerArray(): (string | number)[] {
    return TimeUtil.dayHoursMinSecondArray(this.left);
  }
  setHide(state: number): void {
    this.hide = state !== 0;
  }
  isHidden(): boolean {
    return this.hide;
  }

  setMaxCount(value: number): void {
    this.won = Number(value);
  }
  getMaxCount(): number {
    return toTenths(this.won);
  }
  addMaxCount(value: number): void {
    // Rounding the sum keeps floating-point dust from piling up: 12.34 + 0.06 becomes 12.4.
    this.won = toTenths(this.won + value);
  }
  addHbCost(cost: number): void {
    // Never fills beyond the current packet: 25 + 9 with a cost of 30 stays at 30. Before initRoom
    // has found a packet the limit is 0.
    this.setHbCost(Math.min(this.getHbCost() + cost, this.getRoomMaxCost()));
  }
  setPakNum(count: number): void {
    this.taken = count;
    const level = this.getCurrentLevel();
    // The count is noted under the level that is current now, so a change of level has to be set
    // before this call.
    if (level >= 1 && level <= CONFIG.classicMaxId) this.takenByLevel.set(level, count);
  }
  addPakNum(count: number): void {
    this.setPakNum(this.taken + count);
  }
  getNumByRoomid(level: number): number {
    return this.takenByLevel.get(level) ?? 0;
  }

  /** Finds the packet that is being filled; the current level decides. */
  initRoom(_level?: number): void {
    // Must be loaded first, because lastTime counts against this list.
    this.packets = T_RedPak_Table.getVoByLevel(this.getCurrentLevel());
    // With costs 10, 20 and 30, two taken points at index 2, the packet of 30. With all three
    // taken there is no next one, so the index steps back and the last packet stays on show.
    const at = this.lastTime() <= 0 ? this.taken - 1 : this.taken;
    // Covers a count beyond the list; with no packets at all it leaves undefined, and
    // getRoomMaxCost gives 0.
    this.current = this.packets[at] ?? this.packets.at(-1);
  }
  getRoomRedPakInfo(): typeof this.current {
    return this.current;
  }
  getRoomMaxCost(): number {
    return this.current?.cost ?? 0;
  }
  hasNextLevel(): boolean {
    return this.getCurrentLevel() < this.getMaxLevel();
  }
  isLevelEnd(): boolean {
    return this.taken >= this.packets.length;
  }
  lastTime(): number {
    // A finished last level gives exactly 0, even if more packets were taken than the table lists.
    return this.isLevelEnd() && !this.hasNextLevel() ? 0 : this.packets.length - this.taken;
  }
}

// ── Rebate ───────────────────────────────────────────────────────────────────

/** What recharging gives back. */
export class ReBateModel extends withFields({ CostMoney: 0, Red: false }, ModelBase) {
  private states: AppMsg.ReBateAwardStatus[] = [];

  override init(): void {
    this.clear();
  }
  override clear(): void {
    this.states = [];
  }
  override destroy(): void {}

  setStatus(states: AppMsg.ReBateAwardStatus[]): void {
    // Keeps the caller's array, and setStatusById changes its entries in place.
    this.states = states;
  }
  getStatus(): AppMsg.ReBateAwardStatus[] {
    return this.states;
  }
  getStatusById(id: number): AppMsg.ReBateAwardStatus | undefined {
    return this.states.find((state) => state.id === id);
  }
  setStatusById(id: number, status: number): AppMsg.ReBateAwardStatus | undefined {
    const state = this.getStatusById(id);
    if (state) state.status = status;
    return state;
  }
  /** Kinds of rebate with something to collect. */
  checkRedAlert(): number[] {
    const ready = this.states.filter(({ status }) => status === 1);
    // An id without a table row adds nothing, and the set leaves one entry per type however many
    // rebates of it are ready.
    const types = new Set(ready.flatMap(({ id }) => T_ReBate_Table.getVoByKey(id)?.type ?? []));
    // Set before the notices go out, so that a listener who asks for it gets the new value.
    this.setRed(types.size > 0);
    _Notification_.send(NotifyEnum.FRESH_REDALERT, RedTipsUitls.REBATE);
    _Notification_.send(NotifyEnum.FRESH_REDALERT_AC, 2);
    return [...types];
  }
}
