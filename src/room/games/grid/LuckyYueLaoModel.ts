/** What the server tells of the board: worths by column, from the top; 6 in place of a column says that no round is left. */
export interface GridStart {
  f_iArrColValue_5_3_u4?: readonly (readonly number[])[];
  f_iColMul_5_u4?: readonly number[];
  f_iArrColMulIndex_5_u4?: readonly number[];
  f_iValue_u4?: number;
  f_iFishRoomBet_u4?: number;
}
/** A round: what a column is worth is multiplied. */
export interface Bet {
  column: number;
  factor: number;
}

export const [COLUMNS, ROWS] = [5, 3];

/** A whole game on the matchmaker's board. */
export class LuckyYueLaoModel {
  readonly columns: readonly (readonly number[])[];
  /** Each of them earns a round. */
  readonly full: readonly number[];
  readonly bets: readonly Bet[];
  /** What everything is worth in the end, in shots. */
  readonly total: number;

  constructor({
    f_iArrColValue_5_3_u4: worths = [],
    f_iColMul_5_u4: factors = [],
    f_iArrColMulIndex_5_u4: chosen = [],
    f_iValue_u4: value = 0,
    f_iFishRoomBet_u4: unit = 1,
  }: GridStart) {
    this.columns = Array.from({ length: COLUMNS }, (_, i) => worths[i]?.filter((worth) => worth > 0) ?? []);
    this.full = [...this.columns.keys()].filter((column) => this.columns[column].length === ROWS);
    this.bets = chosen.flatMap((column, i) => (this.full.includes(column) ? { column, factor: factors[i] || 1 } : []));
    this.total = value / (unit || 1);
  }
  get isGreat(): boolean {
    return this.full.length === COLUMNS;
  }
}
