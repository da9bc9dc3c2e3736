import type { Roomer } from '../../../core/model/Roomer';
import type { FishBase } from '../../actors/FishBase';
import type { LockedObj } from '../../actors/LockedObj';
import type { RoomBase } from '../RoomBase';

/** Lock, rage and clone: who has them, and which fish each gun is locked on. */
export class Locks {
  constructor(protected readonly room: RoomBase) {}

  // ── The own modes ──────────────────────────────────────────────────────────

  setLocked(_on: boolean): void {}
  getLocked(): boolean {
    return false;
  }
  setRage(_on: boolean, _value = 2): void {}
  getRage(): boolean {
    return false;
  }
  setClone(_on: boolean): void {}
  getClone(): boolean {
    return false;
  }
  setMSSkill(_on: boolean): void {}
  setMSStatus(value: number): void {
    this.setMSSkill(value !== 0);
  }
  useMiShuSkill(): void {}
  /** Ends every own mode. */
  cleanBuff(): void {}
  resetSkillCD(): void {}
  /** Whether touches choose fish instead of aiming. */
  setSelectFishState(_on: boolean): void {}

  // ── Rings under the guns ───────────────────────────────────────────────────

  setLockedEffect(_on: boolean, _seat: number): void {}
  setRageEffect(_on: boolean, _seat: number): void {}
  setCloneEffect(_on: boolean, _seat: number): void {}

  // ── Locked fish ────────────────────────────────────────────────────────────

  getLockedObj(_userId: number): LockedObj | undefined {
    return undefined;
  }
  getLockedObjByPos(_seat: number): LockedObj | undefined {
    return undefined;
  }
  /** -1 when the gun has none. */
  getLockedFishId(_userId: number, _gunIndex = 0): number {
    return -1;
  }
  updateLockedObj(_seat: number, _userId: number, _fishUid: number, _gunIndex: number): void {}
  changeLockedFish(_userId: number, _fish: FishBase | null, _gunIndex = 0): void {}
  deleteLockedObj(_seat: number, _clearSelect = true): void {}
  deleteLockedObj1(_seat: number, _gunIndex: number): void {}
  /** Whether the seat's locks choose by themselves; the own player is told when not. */
  checkAutoLock(roomer: Roomer): boolean {
    return roomer.getAutoLock();
  }
}
