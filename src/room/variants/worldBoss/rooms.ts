/*
 * Puts the world boss into two kinds of room, one for coins and one for energy. Each mediator
 * creates a WorldBoss, adds it to its duties and hands it every strike notice; WorldBoss itself
 * drops notices of the other currency.
 */
import { closeLoadRoomUI } from '../../../core/session/loadViews';
import type { AppMsg } from '../../../proto';
import { BaseRoomMediator } from '../../base/BaseRoomMediator';
import type { RoomView } from '../../classic/RoomView';
import { Warheads } from '../../classic/Warheads';
import { EnergyRoomMediator } from '../energy/EnergyRoomMediator';
import type { EnergyRoomView } from '../energy/EnergyRoomView';
import { WorldBoss } from './WorldBoss';

/** The world's boss, played for coins and with warheads. */
export class WB1RoomMediator extends BaseRoomMediator<RoomView> {
  /**
   * Built only after the base constructor has returned, since WorldBoss reads from the desk while
   * it is being created.
   */
  private readonly boss = new WorldBoss(this);

  constructor(view: RoomView) {
    super(view);
    this.duties.push(this.boss, new Warheads(this));
  }
  protected override uiLoadEnd(): void {
    super.uiLoadEnd();
    closeLoadRoomUI();
    this.setPropNum();
    this.purses.checkBankrupt();
  }
  /**
   * The base method isn't called, so a change of the main state refreshes nothing here but the
   * prop counts.
   */
  protected override updateMainState(): void {
    this.setPropNum();
  }
  override worldBoss1Notice(notice: AppMsg.WorldBoss1Notice): void {
    this.boss.worldBoss1Notice(notice);
  }
}

/** The same for energy. */
export class WB1ERoomMediator extends EnergyRoomMediator {
  private readonly boss = new WorldBoss(this);

  constructor(view: EnergyRoomView) {
    super(view);
    this.duties.push(this.boss);
  }
  override worldBoss1Notice(notice: AppMsg.WorldBoss1Notice): void {
    this.boss.worldBoss1Notice(notice);
  }
}
