import { moved, type Wait } from '../../../core/motion/script';
import { MathUtils } from '../../../core/util/MathUtils';
import { Picture } from '../../../engine/display';
import { ease, type Tween, tween } from '../../../engine/tween';
import { Reel } from '../Reel';

const [CELLS, HIGHEST] = [10, 9];
export const CELL = { width: 230, height: 350 };
export const artOf = (digit: number): string => `luckydb_qtxs_num${digit}_png`;

interface Leg {
  cells: number;
  ms: number;
}
/** So fast it runs, and from there it slows down without a jolt. */
const TURN: Leg = { cells: 16, ms: 2000 };
const STOP: Leg = { cells: 10, ms: 2500 };
/** A hot reel hurries on once more before it slows down. */
const RUN_UP: readonly Leg[] = [
  { cells: 18, ms: 2200 },
  { cells: 12, ms: 1000 },
];

type Step = readonly [to: number, ms: number];
/** It goes too far, rests there, and is knocked back. */
const SLIPS: readonly Step[] = [
  [0.72, 2500],
  [1, 750],
  [1, 1250],
  [0, 300],
];
const CREEPS: readonly Step[] = [
  [-0.28, 2500],
  [0, 750],
  [0, 1250],
];
/** It can't decide between two. */
const WAVERS: readonly Step[] = [
  [1.5, 2500],
  [1.5, 500],
  [0.5, 1800],
  [0.6, 600],
  [0.5, 600],
  [0.5, 1000],
  [0, 100],
];
const SWAYS: readonly Step[] = [
  [0.5, 2500],
  [0.5, 500],
  [-0.5, 1800],
  [-0.4, 600],
  [-0.5, 600],
  [-0.5, 1000],
  [0, 100],
];

/** A tall reel of digits: it runs, it teases, and it stops on its own one. */
export class LuckyRoller extends Reel {
  private readonly cells: readonly Picture[];

  constructor() {
    super({ ...CELL, cells: CELLS });
    // The first one comes round again below the last.
    this.cells = Array.from({ length: CELLS + 1 }, (_, i) =>
      this.shown.addChild(Object.assign(new Picture(), { y: i * CELL.height })),
    );
  }

  /** Its digit stands on the first cell, with others around it; or, on both its sides, the one that all hope for. */
  setData(digit: number, hoped = digit): void {
    const apart = MathUtils.random(1, HIGHEST - 1);
    const digits = Array.from({ length: CELLS }, () => MathUtils.random(1, HIGHEST));
    digits[0] = digit;
    digits[1] = hoped === digit ? ((digit + apart - 1) % HIGHEST) + 1 : hoped;
    digits[CELLS - 1] = hoped === digit ? ((digit - apart + HIGHEST - 1) % HIGHEST) + 1 : hoped;
    for (const [i, cell] of this.cells.entries()) cell.key = artOf(digits[i % CELLS]);
  }
  /** Runs so many turns, and stops. */
  show(turns: number): Wait {
    return moved(this.run([...Array<Leg>(turns).fill(TURN), STOP]));
  }
  /** The same, but it plays with all hopes before it stops; `crawls` hears for how long. */
  tease(turns: number, isGreat: boolean, crawls: (ms: number) => void): Wait {
    const [[first, ms], ...steps] = MathUtils.getRandomElement([isGreat ? SLIPS : CREEPS, WAVERS, SWAYS]) ?? CREEPS;
    const legs = [...Array<Leg>(turns).fill(TURN), ...RUN_UP, { ...STOP, ms }];
    const crawl = steps.reduce((sum, step) => sum + step[1], 0);
    const run = this.run(legs, first).call(crawls, undefined, crawl);
    for (const [turn, time] of steps) run.to({ turn }, time);
    return moved(run);
  }

  /** Where it shall slow down to, from far enough above. */
  private run(legs: readonly Leg[], to = 0): Tween<LuckyRoller> {
    this.turn = to - legs.reduce((sum, { cells }) => sum + cells, 0);
    const run = tween<LuckyRoller>(this);
    let turn = this.turn;
    for (const leg of legs) {
      turn += leg.cells;
      run.to({ turn }, leg.ms, leg === legs.at(-1) ? ease.quadOut : ease.linear);
    }
    return run;
  }
}
