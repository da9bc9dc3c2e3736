import { T_Luckywheel_Table } from '../../../config/rooms';
import { stepsTo } from '../../../core/motion/ringRun';

/** What a wheel stops on, by the number of the cell: within for the score, outside for the rate. */
export type Stops = readonly [inner: readonly number[], outer: readonly number[]];

export const CELLS = 9;
const [LAPS, TENTHS] = [2, 10];

export interface Worth {
  score: number;
  rate: number;
  /** How often the shot is paid. */
  total: number;
}
export const worthOf = (gid: number, stops?: Stops): Worth => {
  const [score, tenths] = [0, 1].map((ring) => {
    const cells = T_Luckywheel_Table.getDatasByGameid(gid, ring + 1);
    return (stops?.[ring] ?? []).reduce((sum, sid) => sum + (cells[sid - 1]?.num ?? 0), 0);
  });
  return { score, rate: tenths / TENTHS, total: Math.floor((score * tenths) / TENTHS) };
};
/** The light passes every cell twice before it may rest. */
export const wayTo = (from: number, to: number): number => LAPS * CELLS + stepsTo(CELLS, from, to);
