import { type FishPathStep, T_FishPath_Table } from '../../config/fish';
import { PointEventEnum } from '../../core/util/PointEventEnum';

/** A leg of a fish's way: a move, a turn, the time it takes in milliseconds and what happens at its end. */
export interface PathPoint {
  x: number;
  y: number;
  r: number;
  t: number;
  e: number;
}
/** The way that is left, and what lies behind: the move, the turn, and whether the fish has turned over. */
export type OnTheWay = [left: PathPoint[], moved: [x: number, y: number], turned: number, flipped: boolean];

/** Whoever asks gets legs of its own, to change as it likes. */
export const getFishPathById = (pathId: number): PathPoint[] | null =>
  T_FishPath_Table.getVoByKey(pathId)?.path.points.map(({ x, y, r, d, e }: FishPathStep) => ({ x, y, r, t: d, e })) ??
  null;

/** Finds a fish that has been swimming for some time; nothing when it has left the pond. */
export const getPointsAndPos = (path: PathPoint[], elapsed: number): OnTheWay | undefined => {
  let [x, y, r, end, flips] = [0, 0, 0, 0, 0];
  const at = path.findIndex((leg) => {
    end += leg.t;
    if (end > elapsed) return true;
    x += leg.x;
    y += leg.y;
    r += leg.r;
    if (leg.e === PointEventEnum.FLIP_Y) flips++;
    return false;
  });
  if (at < 0) return undefined;
  const leg = path[at];
  const left = (end - elapsed) / leg.t;
  const done = 1 - left;
  const moved: [number, number] = [x + leg.x * done, y + leg.y * done];
  const turned = r + leg.r * done;
  leg.x *= left;
  leg.y *= left;
  leg.r *= left;
  leg.t *= left;
  return [path.slice(at), moved, turned, flips % 2 === 1];
};
