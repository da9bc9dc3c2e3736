import { ActionBase } from './ActionBase';
import type { PathPoint } from './paths';

/** Carries a fish along a way of relative steps. */
export class PointsAction extends ActionBase {
  setSpeed(_factor: number): void {}
  runByData(_steps: readonly PathPoint[], _scaled = true): void {}
}
