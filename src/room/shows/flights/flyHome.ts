import { moved, type Wait } from '../../../core/motion/script';
import type { Container, PointData } from '../../../engine/display';
import { ease, sized, tween } from '../../../engine/tween';

/** By then it is there. */
export const ARRIVES = 500;
/** What was won flies to its seat, can be read there for a second, and is gone. */
export const flyHome = (shown: Container, { x, y }: PointData, scale = 1): Wait =>
  moved(
    tween(shown)
      .to({ x, y, ...sized(scale) }, ARRIVES)
      .wait(1000)
      .to(sized(scale * 1.3), 180, ease.quadOut)
      .to(sized(0), 140, ease.quadOut),
  );
