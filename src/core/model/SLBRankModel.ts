/*
 * Holds three boss boards by index and one lucky board, each beside a time that callers store
 * separately; nothing here fetches a board or compares its age. clear() lays out the three slots
 * and the indexed setters write only into slots that exist, so init() or clear() has to run before
 * a board can be kept.
 */
import type { AppMsg } from '../../proto';
import { ModelBase } from '../screens/ModelBase';

const NEVER = -1;
const FRESH_FOR = 300_000;

type Board = AppMsg.GetRankDataRes | null;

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
    this.boards = [null, null, null];
    this.times = [NEVER, NEVER, NEVER];
    this.lucky = null;
    this.luckyTime = NEVER;
  }
  override destroy(): void {}

  setRankByIndex(at: number, board: AppMsg.SLBBossRankRes): void {
    // Index 2 passes even while its slot is null, index 3 is dropped silently.
    if (at in this.boards) this.boards[at] = board;
  }
  getRankByIndex(at: number): AppMsg.SLBBossRankRes | null {
    return this.boards[at] ?? null;
  }
  setRankTimeByIndex(at: number, time: number): void {
    if (at in this.times) this.times[at] = time;
  }
  getRankTimeByIndex(at: number): number {
    // An unset slot gives -1, a missing one 0.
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
