/*
 * Moves one shared finger clip from parent to parent. The latest `showHand` takes it over together
 * with the right to remove it, `points` tells whether a given owner has it, and `clearHand` gives
 * the clip back, so that the next `showHand` fetches one again.
 */
import type { Clip } from '../../engine/clip';
import type { Container } from '../../engine/display';
import { MCFactory } from '../motion/MCFactory';
import { ResUtils } from '../res/ResUtils';

/** Who has put the finger there. */
export enum HandEnum {
  TOP_TASK = 0,
  UPGRADE_GUN = 1,
  ONLINE_GIFT = 2,
  LOCK = 5,
  FROZEN = 6,
  RAGE = 7,
  CLONE = 8,
  LEFT_TASK = 41,
}
const ANYBODY = -1;

/** The finger that shows new players where to tap: there is one. */
export class HandUtils {
  private static handMovie?: Clip;
  private static curHand = 0;

  /** A negative scale points the other way. */
  static showHand(parent: Container | null | undefined, x: number, y: number, owner = 0, scaleX = 1.2): void {
    if (!parent) return;
    HandUtils.curHand = owner;
    if (!HandUtils.handMovie) {
      HandUtils.handMovie = ResUtils.getMC('ef_finger');
      HandUtils.handMovie.eventMode = 'none';
      HandUtils.handMovie.scale.set(1.2);
    }
    const hand = HandUtils.handMovie;
    hand.play('play');
    parent.addChild(hand);
    hand.position.set(x, y);
    hand.scale.x = scaleX;
  }
  static points(owner: HandEnum): boolean {
    // The clip is checked too, because `curHand` falls back to 0 and that is also TOP_TASK.
    return HandUtils.handMovie !== undefined && HandUtils.curHand === owner;
  }
  static clearHand(owner: number): void {
    // An earlier owner can't take away a finger that has moved on to another; -1 removes it
    // whoever has it.
    if (owner !== HandUtils.curHand && owner !== ANYBODY) return;
    HandUtils.curHand = 0;
    MCFactory.instance.revertMovieClip(HandUtils.handMovie);
    HandUtils.handMovie = undefined;
  }
}
