import type { Roomer } from '../../../core/model/Roomer';
import type { RoomBase } from '../RoomBase';

/** Aims by touch and fires: the own gun, and those of the others as they are seen. */
export class Firing {
  constructor(protected readonly room: RoomBase) {}

  setAutoGunFire(_on: boolean): void {}
  /** A shot that the server tells of, at an angle of this view. */
  otherGunFire(
    _roomer: Roomer,
    _screenSeat: number,
    _angle: number,
    _clone = false,
    _gunIndex = 0,
    _isRobot = false,
    _userId = -1,
  ): void {}
  /** From the server's view of the pond to this one. */
  convertAngle(_shooterSeat: number, _ownSeat: number, angle: number): number {
    return angle;
  }
}
