import type { Container } from '../../engine/display';
import { ScreenFit } from '../motion/ScreenFit';

/** Where a thing answers: a phone that shows it low lets a finger find it above and below as well. */
export const fingerArea = (thing: Container) => ({
  contains(x: number, y: number): boolean {
    const { width, height, worldTransform } = thing;
    const scale = Math.hypot(worldTransform.c, worldTransform.d) || 1;
    const around = Math.max(0, (ScreenFit.finger / scale - height) / 2 + 1);
    return x >= 0 && x <= width && y >= -around && y <= height + around;
  },
});
