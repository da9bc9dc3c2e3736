/*
 * Holds the own mode flags and one record per seat saying which fish each gun is locked on. The
 * firing code reads fish ids from these records, and the marks on fish and the rings under guns
 * are drawn from here too. A tap is turned into the pile of fish under it, one fish is picked from
 * the pile, the gun's lock and mark are moved, and then the room is notified. Records outlive the
 * end of a mode: ending it takes away the marks, not the ids.
 */
import { AddFishType } from '../../../config/enums/pond';
import { CONFIG } from '../../../core/CONFIG';
import type { Roomer } from '../../../core/model/Roomer';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { um } from '../../../core/session/player';
import { isMe } from '../../../core/ui/me';
import { popTips } from '../../../core/ui/tips';
import { getTimer } from '../../../engine/clock';
import type { FishBase } from '../../actors/FishBase';
import { LockedObj } from '../../actors/LockedObj';
import { getFishById } from '../../actors/targets';
import { setLockedEffect } from '../../shows/fishMarks';
import type { RoomBase } from '../RoomBase';
import { nextInPile, targetOfClone } from './choice';

/**
 * The least time between two accepted taps: after one at 1000, a tap at 1150 is dropped and one at
 * 1200 counts.
 */
const TAP_REST = 200;
/**
 * Each gun has a mark name of its own, such as locked_1, so taking one gun's mark off a fish
 * leaves another gun's mark there.
 */
const markOf = (gun: number): string => `locked_${gun}`;
/**
 * These are names of methods on the gun's base; ring() calls them by key, so they must match
 * exactly.
 */
type Ring = 'setLockedEffect' | 'setRageEffect' | 'setCloneEffect';

/** Lock, rage and clone: who has them, and which fish each gun is locked on. */
export class Locks {
  private locked = false;
  private rage = false;
  private clone = false;
  private records: LockedObj[] = [];
  /** Touches are for fish, not for aiming. */
  private choosing = true;
  /**
   * Makes the first tap pass the rest check whatever the clock shows.
   */
  private lastTap = Number.NEGATIVE_INFINITY;
  private lastChosen = -1;
  /** The clone's gun that the next tap aims anew, and the fish that guns were taken from: the first one's, the others'. */
  private nextGun = 0;
  /**
   * Gun 0 uses main; all further guns share sub.
   */
  private readonly left = { main: 0, sub: 0 };

  constructor(protected readonly room: RoomBase) {}

  // ── The own modes ──────────────────────────────────────────────────────────

  /** The own guns fire by themselves. */
  get isOn(): boolean {
    return this.locked || this.rage || this.clone;
  }
  get choosesFish(): boolean {
    return this.isOn && this.choosing;
  }
  /**
   * Touches go back to choosing fish on every call, also when the mode is switched off; the other
   * two mode setters do the same.
   */
  setLocked(on: boolean): void {
    this.locked = on;
    this.choosing = true;
  }
  getLocked(): boolean {
    return this.locked;
  }
  setRage(on: boolean, _value = 2): void {
    this.rage = on;
    this.choosing = true;
  }
  getRage(): boolean {
    return this.rage;
  }
  setClone(on: boolean): void {
    const { room } = this;
    this.clone = on;
    this.choosing = true;
    room.getRoomUI().guns.setGunState(room.placeOf(room.getMyPosition()), on, room.getMyRoomer());
    // The next clone must start its taps at gun 0 again.
    if (!on) this.forgetTaps();
  }
  getClone(): boolean {
    return this.clone;
  }
  setMSSkill(on: boolean): void {
    this.room.getRoomUI().skills.setMSSkill(on);
  }
  setMSStatus(value: number): void {
    this.setMSSkill(value !== 0);
  }
  useMiShuSkill(): void {
    if (this.isOn && this.getLockedObjByPos(this.room.getMyPosition())) this.room.getRoomUI().skills.useSkill();
    else popTips('请使用锁定~');
  }
  /** Ends every own mode. */
  cleanBuff(): void {
    const roomer = this.room.getMyRoomer();
    const seat = this.room.getMyPosition();
    roomer?.setIsLock(false);
    roomer?.setIsClone(false);
    roomer?.setIsRage(false);
    roomer?.setIsMS(false);
    this.setLockedEffect(false, seat);
    this.setCloneEffect(false, seat);
    this.setRageEffect(false, seat);
    this.setLocked(false);
    // Asked first because setClone also redraws the own guns, which is needed only when a clone
    // was on.
    if (this.clone) this.setClone(false);
    this.setRage(false);
    this.setMSSkill(false);
    // Has to follow the mode setters: they turn fish choosing on, and this turns it off again if
    // the seat has a record.
    this.deleteLockedObj(seat, true);
    this.resetSkillCD();
    this.room.getRoomUI().skills.closeContinueAll();
    this.forgetTaps();
  }
  resetSkillCD(): void {
    this.room.getRoomUI().skills.getFrozenAndLockUI()?.resetSkillCD();
  }
  /** Whether touches choose fish instead of aiming. */
  setSelectFishState(on: boolean): void {
    this.choosing = on;
  }

  // ── Rings under the guns ───────────────────────────────────────────────────

  setLockedEffect(on: boolean, seat: number): void {
    this.ring('setLockedEffect', on, seat);
  }
  setRageEffect(on: boolean, seat: number): void {
    this.ring('setRageEffect', on, seat);
  }
  setCloneEffect(on: boolean, seat: number): void {
    this.ring('setCloneEffect', on, seat);
  }
  private ring(ring: Ring, on: boolean, seat: number): void {
    const { room } = this;
    const { guns, panels } = room.getRoomUI();
    // A seat may have no gun base to draw on; the ring is then skipped, but the own panel effect
    // below is still handled.
    guns.getGunZuoByPos(room.placeOf(seat))?.[ring](on);
    if (seat !== room.getMyPosition()) return;
    if (on) panels.playYKLGEffect();
    else if (!room.fire.isAuto) panels.stopYKLGEffect(room.getMyRoomer());
  }

  // ── Locked fish ────────────────────────────────────────────────────────────

  getLockedObj(userId: number): LockedObj | undefined {
    for (const record of this.records) if (record.getUserId() === userId) return record;
    return undefined;
  }
  getLockedObjByPos(seat: number): LockedObj | undefined {
    return this.records.find((record) => record.getLockedPos() === seat);
  }
  /** -1 when the gun has none. */
  getLockedFishId(userId: number, gunIndex = 0): number {
    return this.getLockedObj(userId)?.getLockedID()[gunIndex] ?? -1;
  }
  /**
   * Records are found by seat, not by user. When another player takes the seat, the same record
   * gets the new user id, so a seat never has two.
   */
  updateLockedObj(seat: number, userId: number, fishUid: number, gunIndex: number): void {
    let record = this.getLockedObjByPos(seat);
    if (!record) {
      record = new LockedObj([], seat, userId);
      this.records.push(record);
    }
    record.setUserId(userId);
    record.setLockedId(fishUid, gunIndex);
  }
  /** Moves a gun's lock, and the own mark with it. */
  changeLockedFish(userId: number, fish: FishBase | null, gunIndex = 0): void {
    const isOwn = isMe(userId);
    // Must come before the new id is stored, because the marked fish is found through the old one.
    if (isOwn) this.unmark(userId, gunIndex);
    // With no fish the own mark is gone by now, but the record keeps its last id.
    if (!fish) return;
    this.getLockedObj(userId)?.setLockedId(fish.getUniqId(), gunIndex);
    if (isOwn) setLockedEffect(fish, markOf(gunIndex), gunIndex === 1 ? 'locked_png' : 'locked_circle_png');
  }
  private unmark(userId: number, gunIndex: number): void {
    const fish = getFishById(this.room.getFishList(), this.getLockedFishId(userId, gunIndex));
    // The fish may have left the room already, and its mark with it.
    fish?.removeMark(markOf(gunIndex));
  }
  /** The seat aims at nothing any more; what it had is kept for its next lock. */
  deleteLockedObj(seat: number, clearSelect = true): void {
    const record = this.getLockedObjByPos(seat);
    if (!record || seat !== this.room.getMyPosition()) return;
    if (clearSelect) this.setSelectFishState(false);
    record.getLockedID().forEach((_, gun) => {
      this.unmark(record.getUserId(), gun);
    });
  }
  /**
   * With several guns only this gun loses its mark. With a single gun the whole seat is cleared,
   * but touches go on choosing fish as before.
   */
  deleteLockedObj1(seat: number, gunIndex: number): void {
    const record = this.getLockedObjByPos(seat);
    if (record && seat === this.room.getMyPosition() && record.getLockedID().length > 1) {
      this.unmark(record.getUserId(), gunIndex);
    } else this.deleteLockedObj(seat, false);
  }
  /** Whether the seat's locks choose by themselves; the own player is told when not. */
  checkAutoLock(roomer: Roomer): boolean {
    // Not a plain question: a false answer for the own player also opens the tips and ends the
    // super laser.
    if (roomer.getAutoLock()) return true;
    if (isMe(roomer.getUserId())) {
      this.room.getRoomUI().panels.openLockTips(this.room.getIsFlip());
      this.room.beams.endSuperLaser(roomer);
    }
    return false;
  }

  // ── A tap on a fish ────────────────────────────────────────────────────────

  choose(x: number, y: number): void {
    const now = getTimer();
    if (CONFIG.openGuide || now - this.lastTap < TAP_REST) return;
    // Set before the pile is looked at, so a tap on empty water also starts the rest.
    this.lastTap = now;
    const pile = this.pileAt(x, y);
    const roomer = this.room.getMyRoomer();
    if (!pile.length || !roomer) return;
    const gunIndex = this.clone ? this.nextGun : 0;
    // With a pile of [7, 9, 12] and nothing chosen before, taps outside a clone take 12, 9, 7 and
    // then 12 again.
    const target = this.clone ? this.chooseForClone(pile, gunIndex) : nextInPile(pile, this.lastChosen);
    if (target === undefined) return;
    // Moves on only after a fish was found: with 3 guns the turns go 0, 1, 2, 0, and a tap that
    // misses costs no turn.
    if (this.clone) this.nextGun = (gunIndex + 1) % roomer.getGunNum();
    else this.lastChosen = target;
    // The lock moves before the notice is sent, so whoever hears it already finds the new fish in
    // the record.
    this.changeLockedFish(um().getUserId(), getFishById(this.room.getFishList(), target), gunIndex);
    this.room.send(NotifyEnum.LOCKED_FISH_CHANGE, { fishId: target, gunIndex });
  }
  /** Those under a finger, from the bottom to the top. */
  private pileAt(x: number, y: number): number[] {
    // The layer outweighs the place among siblings as long as child indexes stay below 1000: layer
    // 2 with index 5 gives 2005, above layer 1 with index 40 at 1040. A missing layer counts as 0,
    // a missing parent as -1.
    const heightOf = (fish: FishBase): number =>
      (fish.tFish?.layer ?? 0) * 1000 + (fish.parent?.getChildIndex(fish) ?? -1);
    return this.room
      .getFishList()
      .map((action) => action.getActor())
      .filter((fish) => fish.getType() !== AddFishType.FISH_GROUP && fish.liesUnder(x, y))
      .sort((a, b) => heightOf(a) - heightOf(b))
      .map((fish) => fish.getUniqId());
  }
  private chooseForClone(pile: readonly number[], gunIndex: number): number | undefined {
    const own = um().getUserId();
    const who = gunIndex ? 'sub' : 'main';
    const current = this.getLockedFishId(own, gunIndex);
    const main = gunIndex ? this.getLockedFishId(own, 0) : -1;
    // For gun 0 with pile [7, 9, 12], current 9 and left 7, the answer is 12, and the next tap on
    // the same pile gives 7. A further gun takes the first gun's fish instead if that lies in a
    // pile of two or more.
    const target = targetOfClone(pile, { current, main, left: this.left[who] });
    // Updated after the choice, which still needs the older value; a gun without a fish leaves it
    // as it was.
    if (current >= 0) this.left[who] = current;
    return target;
  }
  private forgetTaps(): void {
    // lastChosen is not reset, so taps outside a clone carry on down the pile from where they
    // were.
    this.nextGun = this.left.main = this.left.sub = 0;
  }
}
