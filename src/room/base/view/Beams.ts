import type { Roomer } from '../../../core/model/Roomer';
import type { RoomBase } from '../RoomBase';

/** Beams in place of rage bullets, and the laser that a fish brings. */
export class Beams {
  constructor(protected readonly room: RoomBase) {}

  updateSuperLaser(): void {}
  updateSuperDLaser(): void {}
  endSuperLaser(_roomer: Roomer): void {}
  endSuperDLaser(_roomer: Roomer): void {}

  /** Whether the touch went to the laser. */
  specialSkillMove(_x: number, _y: number): boolean {
    return false;
  }
  startSpecialSkill(_kind: string, _seat: number, _flip: boolean, _isMine: boolean): void {}
  fireSpecialSkill(_kind: string, _angle = -1): void {}
  resultSpecialSkill(_killType: number, _coins: number): void {}
  endSpecialSkill(_kind: string, _flip: boolean): void {}
  clearSpecialSkillByPos(_seat: number): void {}
  setSanDianStatus(_surcharge: number): void {}
}
