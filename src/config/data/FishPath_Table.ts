import type { T_FishPath } from '../fish';
import { PATHS } from './paths';

const MINUTE = 60_000;

/** How long a boss stays in the middle of the pond. Rooms of their own send theirs away when the fight is over. */
const BOSS_STAYS: Record<number, number> = {
  900001: MINUTE,
  900002: 1.5 * MINUTE,
  900003: 2 * MINUTE,
  900004: 3 * MINUTE,
  900101: 10 * MINUTE,
  900102: 30 * MINUTE,
};

export const FishPath_Table: T_FishPath[] = [
  ...Object.entries(BOSS_STAYS).map(([id, during]) => ({
    id: Number(id),
    during,
    path: { points: [{ x: 0, y: 0, r: 0, d: during, e: 0 }] },
  })),
  ...PATHS.map(({ id, points }) => ({
    id,
    during: points.reduce((sum, { d }) => sum + d, 0),
    path: { points },
  })),
];
