/*
 * Each round of fire turns locks into shots. A gun's fish is looked up by the id that the room's
 * locks hold for that player and gun, and its lock point becomes the target. Own guns hand that
 * point to the shared firing code, while guns of other players are first turned into an angle
 * measured from their muzzle on this screen. Secretary bullets are the only ones kept here: they
 * are moved by fly and go back to the pool when they end or when destroy is called.
 */
import type { Roomer } from '../../../core/model/Roomer';
import { RoomModel } from '../../../core/model/RoomModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { getAngle } from '../../actors/aim';
import type { BulletBase } from '../../actors/BulletBase';
import type { FishBase } from '../../actors/FishBase';
import { FishingObjPool } from '../../actors/FishingObjPool';
import { checkRobotLockFishIsScreen, fishIsScreen, getFishById } from '../../actors/targets';
import type { RoomBase } from '../RoomBase';
import type { Firing } from './Firing';

/** Guns that fire by themselves, at the fish they are locked on: in lock, rage and clone. */
export class LockedFire {
  /** The secretary's shots are only seen: they cost nothing and hit nothing. */
  private readonly seen: BulletBase[] = [];

  constructor(
    private readonly room: RoomBase,
    private readonly firing: Firing,
  ) {}

  /** A boss that nobody sees yet keeps its guns waiting: their shots would burst over nothing. */
  private fishOf(roomer: Roomer, gun: number): FishBase | null {
    const fish = getFishById(this.room.getFishList(), this.room.locks.getLockedFishId(roomer.getUserId(), gun));
    return fish?.isAwaited ? null : fish;
  }

  /**
   * Without clone just gun 0 fires, even if the player has more guns. The secretary follows with
   * the same count but has its own conditions, so it may shoot in a round in which the guns do
   * not.
   */
  fireOwn(roomer: Roomer): void {
    const clone = this.room.locks.getClone();
    const guns = clone ? roomer.getGunNum() : 1;
    if (roomer.isGunFire()) for (let gun = 0; gun < guns; gun++) this.fireOwnGun(roomer, gun, !clone);
    this.fireSecretary(roomer, guns);
  }
  private fireOwnGun(roomer: Roomer, gun: number, simple: boolean): void {
    const { room } = this;
    let fish = this.fishOf(roomer, gun);
    // The order of the two checks matters: checkAutoLock may open tips and end the super laser, so
    // it is asked only once the fish is missing or off the screen.
    if (!fishIsScreen(fish) && room.locks.checkAutoLock(roomer)) {
      room.send(NotifyEnum.LOCKED_FISH_DISAPPEAR, { index: gun, simple });
      // Looked up again because the lock may have moved once the notice went out; the old fish
      // would be a stale target.
      fish = this.fishOf(roomer, gun);
    }
    if (!fish) return;
    room.getRoomUI().panels.hideLockTips();
    const { x, y } = fish.lockPoint();
    this.firing.gunFire(x, y, gun);
  }

  /** The server tells nothing of these shots. */
  fireOthers(): void {
    const { room } = this;
    const own = um().getUserId();
    for (const roomer of Director.getModelByKey(RoomModel).getRoomerList()) {
      if (roomer.getUserId() === own) continue;
      // A paused player's beam has to be ended here, since the skip below leaves nothing else in
      // this loop to do it.
      if (roomer.getSuperPauseIng() || roomer.getPauseFire()) {
        room.beams.endSuperLaser(roomer);
        continue;
      }
      if (!(roomer.getIsLock() || roomer.getIsRage() || roomer.getIsClone())) continue;
      if (!room.locks.getLockedObj(roomer.getUserId())) continue;
      const guns = roomer.getIsClone() ? roomer.getGunNum() : 1;
      if (roomer.isGunFire()) for (let gun = 0; gun < guns; gun++) this.fireOther(roomer, gun);
      this.fireSecretary(roomer, guns);
    }
  }
  private fireOther(roomer: Roomer, gun: number): void {
    const { room } = this;
    const fish = this.fishOf(roomer, gun);
    if (!fish) return;
    // Robots get this extra check of their fish before the shot; the shot itself still goes to the
    // fish found above.
    if (roomer.getIsRobot()) checkRobotLockFishIsScreen(fish, roomer.getUserId(), gun, room.getFishList());
    const seat = room.placeOf(roomer.getRoomPos());
    const muzzle = room.getRoomUI().getGunByPos(seat, roomer.getIsClone(), gun);
    const { x, y } = fish.lockPoint();
    this.firing.otherGunFire(roomer, seat, getAngle(muzzle.x, muzzle.y, x, y), roomer.getIsClone(), gun);
  }

  private fireSecretary(roomer: Roomer, guns: number): void {
    if (!roomer.getIsMS() || roomer.isPlayingLaser() || !roomer.isMsFakeFire()) return;
    const { room } = this;
    const screenSeat = room.placeOf(roomer.getRoomPos());
    // Derived from the count: 1 gun is shown as a plain one, 3 guns as a clone.
    const clone = guns > 1;
    for (let gunIndex = 0; gunIndex < guns; gunIndex++) {
      const fish = this.fishOf(roomer, gunIndex);
      // A gun whose fish is off the screen is passed over, and the remaining guns still get their
      // turn.
      if (!fish || !fishIsScreen(fish)) continue;
      const target = fish.lockPoint();
      const muzzle = room.getRoomUI().getGunByPos(screenSeat, clone, gunIndex);
      const angle = getAngle(muzzle.x, muzzle.y, target.x, target.y);
      const lockId = fish.getUniqId();
      this.seen.push(this.firing.shoot({ roomer, screenSeat, gunIndex, clone, angle, lockId, target }));
    }
  }

  /**
   * Compacts the list in place while it moves the bullets. With [a, b, c] and b ended, b goes to
   * the pool, a stays at 0, c moves to 1 and the length becomes 2. The write index never overtakes
   * the read index, so no bullet is lost.
   */
  fly(ms: number): void {
    let to = 0;
    for (const bullet of this.seen) {
      bullet.fly(ms);
      if (bullet.isEnd) FishingObjPool.getInstance().insertBulletPool(bullet);
      else this.seen[to++] = bullet;
    }
    this.seen.length = to;
  }
  destroy(): void {
    // splice(0) empties the list as it hands over its bullets, so a second call gives none back
    // twice.
    for (const bullet of this.seen.splice(0)) FishingObjPool.getInstance().insertBulletPool(bullet);
  }
}
