import { MathUtils } from '../../../core/util/MathUtils';

/** What the server tells of the board: worths are in shots, zeros only fill up. */
export interface BowlStart {
  f_iMapIndex_u4?: number;
  f_iValue_u4?: number;
  f_iFishRoomBet_u4?: number;
  f_iBasePoint_10_u4?: readonly number[];
  /** For each spin that brings collectors. */
  f_iJadeRound_10_7_u4?: readonly (readonly number[])[];
  getRate?: number | string;
}
/** Cells count row by row. */
export interface Coin {
  cell: number;
  worth: number;
}
/** Takes what all coins before it are worth; then it is a coin itself. */
export interface Collector extends Coin {
  /** What the bowl holds afterwards. */
  total: number;
}
export interface Spin {
  /** Spins that are left with this one. */
  left: number;
  landed: readonly Collector[];
}

/** Rows and columns. */
const BOARDS = [
  [3, 5],
  [5, 5],
  [5, 7],
] as const;
export const SPINS = 3;

const paying = (worths?: readonly number[]): number[] =>
  Array.isArray(worths) ? worths.filter((worth) => worth > 0) : [];
const inOrder = <T extends Coin>(coins: T[]): T[] => coins.sort((a, b) => a.cell - b.cell);

/** A whole game on the board. The server has said what comes, and when; where it lies is only for the eyes. */
export class LuckyCSModel {
  readonly kind: number;
  readonly rows: number;
  readonly columns: number;
  readonly start: readonly Coin[];
  readonly spins: readonly Spin[];
  /** No cell is free any more. */
  readonly isFull: boolean;
  /** What the bowl holds in the end. */
  readonly total: number;
  private readonly free: number[];

  constructor(info: BowlStart) {
    this.kind = BOARDS[info.f_iMapIndex_u4 ?? 1] ? (info.f_iMapIndex_u4 ?? 1) : 1;
    [this.rows, this.columns] = BOARDS[this.kind];
    this.free = [...Array(this.rows * this.columns).keys()];

    this.start = this.place(paying(info.f_iBasePoint_10_u4));
    let lying = this.start.reduce((sum, { worth }) => sum + worth, 0);
    let total = 0;
    const spins: Spin[] = [];
    const rounds = Array.isArray(info.f_iJadeRound_10_7_u4) ? info.f_iJadeRound_10_7_u4 : [];
    for (const worths of rounds.map(paying)) {
      if (!worths.length) continue;
      const empty = MathUtils.random(0, SPINS - 1);
      for (let i = 0; i < empty; i++) spins.push({ left: SPINS - i, landed: [] });
      const landed = this.place(worths).map((coin) => {
        total += lying;
        lying += coin.worth;
        return { ...coin, total };
      });
      spins.push({ left: SPINS - empty, landed });
    }
    this.isFull = !this.free.length;
    if (!this.isFull) for (let left = SPINS; left > 0; left--) spins.push({ left, landed: [] });
    this.spins = spins;
    this.total = total;

    const expected = (info.f_iValue_u4 ?? 0) / (info.f_iFishRoomBet_u4 || 1);
    if (total !== expected) console.log('数值不对', total, expected);
  }
  /** Worths go to free cells, in the order in which one reads. */
  private place(worths: readonly number[]): Coin[] {
    const cells = worths
      .slice(0, this.free.length)
      .map(() => this.free.splice(MathUtils.random(0, this.free.length - 1), 1)[0]);
    return inOrder(cells.map((cell) => ({ cell, worth: 0 }))).map(({ cell }, i) => ({ cell, worth: worths[i] }));
  }
}
