/*
 * Turns the shake events of an animation into a shaking room and hands back a function that ends
 * both the listening and the shaking.
 */
import { ShakeUtils } from '../../core/effects/ShakeUtils';
import type { Armature } from '../../engine/armature/Armature';
import type { ArmatureEvent } from '../../engine/armature/read';
import type { Container } from '../../engine/display';

const stop = (): void => ShakeUtils.Instance.stop();

/** The room shakes where an animation says so, until the answer is called. */
export const shakeWith = (db: Armature, room: Container): (() => void) => {
  const hear = ({ name }: ArmatureEvent): void => {
    if (name === 'shake_start') ShakeUtils.Instance.shakeObj(room, 0, 10, 10);
    else if (name === 'shake_end') stop();
  };
  db.on('frameEvent', hear);
  return () => {
    // Also ends a shake whose animation was cut off before its shake_end.
    db.off('frameEvent', hear);
    stop();
  };
};
