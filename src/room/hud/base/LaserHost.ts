import type { BaseRoomUI } from '../BaseRoomUI';

/** What the room asks of the laser gun. */
export interface LaserView {
  /** Whether the beam lies over a point of the stage. */
  covers(x: number, y: number): boolean;
  getAngle(): number;
}

/** Puts the laser of a fish in the place of a seat's turret. */
export class LaserHost {
  constructor(protected readonly hud: BaseRoomUI) {}

  getLaserView(): LaserView | undefined {
    return undefined;
  }
  getLaserFire(): boolean {
    return false;
  }
  startSpecialSkill(_kind: string, _seat: number, _flip: boolean, _isMine: boolean): void {}
  moveSpecialSkill(_kind: string, _flip: boolean, _x: number, _y: number): void {}
  fireSpecialSkill(_kind: string, _angle = -1): void {}
  resultSpecialSkill(_kind: string, _coins: number): void {}
  /** Whether it was the own one. */
  endSpecialSkill(_kind: string, _flip: boolean): boolean {
    return false;
  }
  clearSpecialSkillByPos(_seat: number): void {}

  destroy(): void {}
}
