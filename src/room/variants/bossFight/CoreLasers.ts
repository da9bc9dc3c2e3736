/*
 * Keeps one laser per seat and turns it on the boss. The mediator sets levels through setLevel and
 * clear, while the room view calls step on each frame to aim and move the beams that burn.
 */
import type { Roomer } from '../../../core/model/Roomer';
import { ResUtils } from '../../../core/res/ResUtils';
import { getAngle } from '../../actors/aim';
import type { FishBase } from '../../actors/FishBase';
import { getFishById } from '../../actors/targets';
import type { RoomBase } from '../../base/RoomBase';
import { CORE_BEAM, CoreLaserEffect } from '../../skills/lasers';

interface Laser {
  roomer: Roomer;
  beam: CoreLaserEffect;
  level: number;
}

/** The lasers that the seats feed with cores: each burns on the boss as long as its level lasts. */
export class CoreLasers {
  /**
   * Indexed by room position, so seats that never fired are holes, and loops must expect
   * undefined.
   */
  private readonly lasers: Laser[] = [];

  constructor(
    private readonly room: RoomBase,
    private readonly bossId: number,
  ) {
    // The first shot is to be seen as well.
    ResUtils.loadDBRes(CORE_BEAM);
  }

  setLevel(roomer: Roomer, level: number): void {
    const seat = roomer.getRoomPos();
    const laser = (this.lasers[seat] ??= { roomer, beam: new CoreLaserEffect(this.room), level });
    // The seat may have a new roomer since the beam was made; the beam itself is kept.
    laser.roomer = roomer;
    laser.level = level;
    laser.beam.setLevel(level);
    if (!level) laser.beam.resetMovie();
  }
  step(): void {
    const boss = getFishById(this.room.getFishList(), this.bossId);
    if (!boss) return;
    for (const laser of this.lasers) {
      if (!laser?.level) continue;
      // Aiming waits until the roomer's gun fires, but a burning beam is moved in any case.
      if (laser.roomer.isGunFire()) this.aim(laser, boss);
      laser.beam.updatePos();
    }
  }
  private aim({ roomer, beam }: Laser, boss: FishBase): void {
    const hud = this.room.getRoomUI();
    const seat = this.room.placeOf(roomer.getRoomPos());
    const gun = hud.guns.getGunTempByPos(seat);
    if (!gun) return;
    const { x, y } = hud.getGunByPos(seat);
    hud.guns.gunfire(seat, getAngle(x, y, ...boss.getGlobalLockPos()));
    // Read again because gunfire has just turned the gun; the position above served for the angle.
    const muzzle = hud.getGunByPos(seat);
    beam.setTarget(boss, roomer, [muzzle.x, muzzle.y], gun);
  }
  /** The boss has fallen, or its place is empty. */
  clear(): void {
    for (const laser of this.lasers) if (laser) this.setLevel(laser.roomer, 0);
  }
  destroy(): void {
    for (const laser of this.lasers) laser?.beam.destroy();
    this.lasers.length = 0;
  }
}
