/*
 * Keeps fetched boards, lottery data and records, and works out the hint to the next bracket.
 * keepBoard stamps a board with getTimer, and boardOf gives it back while it is young enough. For
 * the named fields and the records, data and time are merely stored side by side, and their age is
 * the caller's to judge. getUpRank reads none of this and works on its arguments alone.
 */
import { getTimer } from '../../engine/clock';
import type { TextRun } from '../../engine/text';
import type { AppMsg } from '../../proto';
import { ModelBase } from '../screens/ModelBase';
import { withFields } from './fields';

type Board = AppMsg.GetRankDataRes | null;

const NEVER = -1;
const FRESH_FOR = 300_000;
const RECORD_TABS = 6;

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
  private ml = { rank: 0, score: 0 };
  private tw = { rank: 0, score: 0 };
  private taskIds: number[] = [];

  override init(): void {
    this.clear();
  }
  override clear(): void {
    // BOARDS serves as the set of empty values, so it must itself stay unchanged. ml and tw are
    // not reset here.
    Object.assign(this.fields, BOARDS);
    this.boards.clear();
    this.records = [];
    this.recordTimes = Array(RECORD_TABS).fill(NEVER);
    this.taskIds = [];
  }
  override destroy(): void {}

  /**
   * This and the members down to yijiTime forward to inherited accessors under other spellings and
   * keep nothing themselves.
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
    // At an age of exactly 300000 a board is still good. An older one stays in the map, but isn't
    // given out, until it is replaced or dropped.
    return kept && getTimer() - kept.at <= FRESH_FOR ? kept.board : undefined;
  }
  keepBoard(board: AppMsg.GetRankDataRes): void {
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
    // A new array with the same entries: sorting it leaves the original alone, changing an entry
    // doesn't.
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
    // A missing entry gives 0, which ends as no hint further down.
    const ahead = (entry?: AppMsg.RankDataMessage): number => (entry ? Number(entry.rankValue) - myScore : 0);
    let [gap, target] = [0, 0];
    // Without a rank, or beyond maxRank, the last of the list is the one to catch: with 500 points
    // there, 420 here and maxRank 100, the hint says 80 points to the first 100.
    if (!myRank || myRank > maxRank) [gap, target] = [ahead(list.at(-1)), maxRank];
    else {
      const brackets = bands.slice(0, list.length).map(placesOf);
      const at = brackets.findIndex(([from, to]) => myRank >= from && myRank <= to);
      // Entry and bracket share an index. With "1", "2", "3", "4-6", four entries and rank 5, at
      // is 3: the score to reach is that of list[2], the target 3. In the first bracket (0) or in
      // none (-1) the gap stays 0.
      if (at > 0) [gap, target] = [ahead(list[at - 1]), brackets[at - 1][1]];
    }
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
  // Without a dash, to falls back on from: "3" gives [3, 3], "4-6" gives [4, 6].
  const [from, to = from] = `${desc}`.split('-').map(Number);
  return [from, to];
};
