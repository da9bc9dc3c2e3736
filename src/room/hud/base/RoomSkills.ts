import type { Roomer } from '../../../core/model/Roomer';
import type { Container } from '../../../engine/display';
import type { AppMsg } from '../../../proto';
import type { BaseRoomUI } from '../BaseRoomUI';
import type { FrozenAndLockUI } from '../FrozenAndLockUI';

/** The skills that strike an area, and the bar of props and skills. */
export class RoomSkills {
  constructor(protected readonly hud: BaseRoomUI) {}

  superSkillLoaded(): void {}
  checkSuperSKillBtn(_roomer: Roomer): void {}
  changeSkillLayer(_layer: Container): void {}
  changeSkillToYuanLayer(): void {}
  tryAutoReleaseSkill(): void {}
  freshBtnUseCount(_talents: AppMsg.TFInfoRes): void {}
  changeRoomSkill(_kind: string): void {}

  // ── States of the buttons ──────────────────────────────────────────────────

  setKSStatusByLv(_on: boolean): void {}
  setGBKSStatusByLv(_on: boolean): void {}
  setSKCDByLv(_on: boolean, _start = false): void {}
  setGBSKCDByLv(_on: boolean, _start = false): void {}
  fireRainCD(_on: boolean, _start = false): void {}
  gbFireRainCD(_on: boolean, _start = false): void {}
  fireRainStaus(_on: boolean): void {}
  gbFireRainStaus(_on: boolean): void {}
  reduceFireRainUseCount(): void {}
  reduceKillSoonUseCount(): void {}
  reduceGBRainUseCount(): void {}
  reduceGBKillSoonCount(): void {}
  getSoonIndex(): number {
    return 0;
  }

  // ── The secretary, the scatter shot and the divine weapon ──────────────────

  setMSSkill(_on: boolean): void {}
  freshMSSkillCD(): void {}
  changeMsSkin(_roomer: Roomer, _flip: boolean): void {}
  useSkill(): void {}
  getMiShuSkillBtnPos(): [x: number, y: number] {
    return [0, 0];
  }
  sanDanStatus(_on: boolean): void {}
  setSanDianStatus(_surcharge: number): void {}
  changeSanDian(_itemId: number): void {}
  openKillShandanBtnView(): void {}
  closeKillShandanBtnView(): void {}
  checkSanDianMax(): void {}
  changeYdnSkillPro(_progress: AppMsg.YDNSKillGhsyProRes): void {}

  // ── The bar ────────────────────────────────────────────────────────────────

  frozenAndLock(): void {}
  getFrozenAndLockUI(): FrozenAndLockUI | undefined {
    return undefined;
  }
  startContinueById(itemId: number): void {
    this.getFrozenAndLockUI()?.startAutoById(itemId);
  }
  closeContinueById(itemId: number): void {
    this.getFrozenAndLockUI()?.closeContinueById(itemId);
  }
  closeContinueAll(): void {
    this.closeContinueById(-1);
  }
  hideRoomSkillView(_kind: string): void {}
  /** Where a card that comes back flies to. */
  getFrozenAndLockPos(_itemId: number): [x: number, y: number] {
    return [0, 0];
  }
}
