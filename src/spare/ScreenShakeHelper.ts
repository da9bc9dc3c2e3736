import type { Container } from '../engine/display';
import { ease, removeTweens, type Tween, tween } from '../engine/tween';

const OFFSETS = [-3, -11, 1, -9];

/** Shakes a display. A shake ends when its owner removes the target's tweens and puts it back in its place. */
export class ScreenShakeHelper {
  private static readonly made = new ScreenShakeHelper();
  static Ins(): ScreenShakeHelper {
    return ScreenShakeHelper.made;
  }

  /** For what rests at 0, 0. */
  ScreenShakeByTwn(target: Container, offsets = OFFSETS, loop = false): void {
    const [a, b, c, d] = offsets.length < 4 ? OFFSETS : offsets;
    removeTweens(target);
    tween(target, { loop })
      .to({ x: a, y: b }, 36, ease.sineInOut)
      .to({ x: 0, y: 0 }, 80, ease.sineInOut)
      .to({ x: c, y: d }, 36, ease.sineInOut)
      .to({ x: 0, y: 0 }, 36, ease.quadInOut);
  }
  /** One step a duration, around where the target stands; the caller adds the way back. */
  ScreenShakeByTwnByObj<T extends Container>(
    target: T,
    offsets = OFFSETS,
    loop = false,
    durations = [50, 50, 50],
  ): Tween<Container> {
    const places = offsets.length < 4 ? OFFSETS : offsets;
    const { x, y } = target;
    const shake = tween<Container>(target, { loop });
    const steps = Math.min(durations.length, Math.floor(places.length / 2));
    for (let i = 0; i < steps; i++) {
      shake.to({ x: x + places[2 * i], y: y + places[2 * i + 1] }, durations[i], ease.sineInOut);
    }
    return shake;
  }
  Clear(_flag = false): void {}
}
