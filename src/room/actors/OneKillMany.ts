import type { AppMsg } from '../../proto';
import type { RoomBase } from '../base/RoomBase';

/** A fish that takes others with it: lightning, a bomb, a net over all. */
export class OneKillMany {
  static killMany(
    _room: RoomBase,
    _userId: number,
    _mainFishUid: number,
    _catches: readonly AppMsg.FishingHit[],
    _kind: number,
  ): void {}
  /** -1 ends all that is still to come. */
  static clearTimer(_kind: number): void {}
}
