/*
 * Keeps the beam effects that take the place of rage bullets, and passes orders for a fish's laser
 * on to the room's HUD. A beam is built when a gun first asks for it, stored under its class and
 * its seat-and-gun slot, and reused until destroy. Callers aim the beam they get, step makes it
 * follow, and endSuperLaser resets it. The laser half holds no state of its own: it asks the HUD
 * whether the laser is on and darkens or brightens the background accordingly.
 */
import { ShakeUtils } from '../../../core/effects/ShakeUtils';
import { HistoryModel } from '../../../core/model/HistoryModel';
import type { Roomer } from '../../../core/model/Roomer';
import { Director } from '../../../core/screens/Director';
import type { LaserEffectBase } from '../../skills/LaserEffectBase';
import { SuperLaser1Effect, SuperLaser2Effect, SuperLaser3Effect, SuperLaserEffect } from '../../skills/lasers';
import type { RoomBase } from '../RoomBase';

/**
 * Stride of the slot index: gun 1 of seat 2 lies at 2 * 3 + 1 = 7. A gun index of 3 would fall
 * into the next seat's slots.
 */
const GUNS = 3;
type Beam = new (room: RoomBase) => LaserEffectBase;

/** Beams in place of rage bullets, and the laser that a fish brings. */
export class Beams {
  /** Of each kind, by seat and gun. */
  private readonly beams = new Map<Beam, (LaserEffectBase | undefined)[]>();

  constructor(protected readonly room: RoomBase) {}

  // ── Rage ───────────────────────────────────────────────────────────────────

  private kindOf(roomer: Roomer): Beam | undefined {
    // The order decides when a seat has several skills at once. The rage level comes from
    // HistoryModel and not from the roomer: level 1 gives SuperLaser2Effect, level 2
    // SuperLaser3Effect.
    if (roomer.getSuperLaserSkill()) {
      return Director.getModelByKey(HistoryModel).getRageLevel() > 1 ? SuperLaser3Effect : SuperLaser2Effect;
    }
    if (roomer.getRageDianJi()) return SuperLaser1Effect;
    return roomer.getSuperDianJi() ? SuperLaserEffect : undefined;
  }
  /** The beam of a seat's gun; nothing when the seat has no such skill. */
  getSuperLaserEF(roomer: Roomer, gunIndex: number): LaserEffectBase | undefined {
    const kind = this.kindOf(roomer);
    if (!kind) return undefined;
    const beams = this.beams.get(kind) ?? [];
    this.beams.set(kind, beams);
    // Slots that no gun has asked for stay empty, hence the optional calls wherever the beams are
    // walked.
    return (beams[roomer.getRoomPos() * GUNS + gunIndex] ??= new kind(this.room));
  }
  /** Beams follow their fish. */
  step(): void {
    for (const beams of this.beams.values()) for (const beam of beams) beam?.updatePos();
  }
  endSuperLaser(roomer: Roomer): void {
    // Firing calls this on every frame while the own gun is paused, so it has to bear repeating.
    // With no beam built yet, the playing flag stays untouched too.
    if (!this.beams.size) return;
    const first = roomer.getRoomPos() * GUNS;
    for (const beams of this.beams.values()) {
      for (let gun = 0; gun < GUNS; gun++) beams[first + gun]?.resetMovie();
    }
    // The laser of a fish keeps its own word.
    if (!roomer.getLaser()) roomer.setLaserPlaying(false);
  }

  // ── The laser of a fish ────────────────────────────────────────────────────

  /** Whether the touch went to the laser. */
  specialSkillMove(x: number, y: number): boolean {
    const { laser } = this.room.getRoomUI();
    // Once the laser has fired, touches go back to the ordinary aiming in Firing.
    if (!this.room.getMyRoomer()?.getLaser() || laser.getLaserFire()) return false;
    laser.moveSpecialSkill(x, y);
    return true;
  }
  startSpecialSkill(seat: number, isMine: boolean): void {
    const { room } = this;
    if (isMine) room.locks.setSelectFishState(false);
    room.getBgLayer().bgDark(true);
    room.getRoomUI().laser.startSpecialSkill(seat, room.getIsFlip(), isMine);
  }
  fireSpecialSkill(seat: number, angle = -1): void {
    ShakeUtils.Instance.shakeObj(this.room, 2, 20, 20);
    this.room.getRoomUI().laser.fireSpecialSkill(seat, angle);
  }
  endSpecialSkill(seat: number): void {
    const { room } = this;
    room.getRoomUI().laser.endSpecialSkill(seat, room.getIsFlip());
    if (seat === room.getMyPosition()) room.locks.setSelectFishState(true);
    // Comes after the laser was told to end, because brighten reads isOn: while the laser still
    // counts as on, the pond stays dark.
    this.brighten();
  }
  clearSpecialSkillByPos(seat: number): void {
    const { laser } = this.room.getRoomUI();
    if (!laser.isOn) return;
    laser.clearSpecialSkillByPos(seat, this.room.getIsFlip());
    this.brighten();
  }
  private brighten(): void {
    if (!this.room.getRoomUI().laser.isOn) this.room.getBgLayer().bgDark(false);
  }
  setSanDianStatus(surcharge: number): void {
    this.room.getRoomUI().skills.setSanDianStatus(surcharge);
  }

  destroy(): void {
    for (const beams of this.beams.values()) for (const beam of beams) beam?.destroy();
    this.beams.clear();
  }
}
