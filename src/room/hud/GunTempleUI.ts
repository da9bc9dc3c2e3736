import type { Container } from '../../engine/display';
import { GunSkin } from './gunSkins';

/** A seat's turret. */
export class GunTempleUI extends GunSkin {
  private locked = false;

  setRotation(angle: number): void {
    this.angle = angle;
  }
  /** Balls of laser light at the muzzle. */
  setSuperSkillFire(_ball?: Container | null): void {}
  /** The seat's rate is one that it may not use. */
  getGunLocked(): boolean {
    return this.locked;
  }
  setLocked(on: boolean): void {
    this.locked = on;
    this.lockBmp.visible = on;
  }
}
