import { RoomModel } from '../../../core/model/RoomModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { getAngleByFlip, getPosByFlip } from '../../actors/seats';
import { type Burnt, LaserGameView } from '../../games/LaserGameView';
import type { BaseRoomUI } from '../BaseRoomUI';

/** Puts the laser of a fish in the place of a seat's turret. */
export class LaserHost {
  private laser?: LaserGameView;

  constructor(protected readonly hud: BaseRoomUI) {}

  getLaserView(): LaserGameView | undefined {
    return this.laser;
  }
  getLaserFire(): boolean {
    return this.laser?.getFireing() ?? false;
  }
  startSpecialSkill(_kind: string, seat: number, flip: boolean, isMine: boolean): void {
    const roomer = this.roomerOf(seat);
    if (!roomer) return;
    // There is one laser: whoever had it gets his turret back.
    if (this.laser?.getStart()) this.endSpecialSkill('laser', flip);
    const place = getPosByFlip(seat, flip);
    this.hud.hideGunByPos(place, false);
    roomer.setLaser(true);
    this.laser ??= new LaserGameView();
    const { laser } = this;
    laser.show(seat, isMine);
    laser.setGunAngle(getAngleByFlip(seat > 1 ? 180 : 0, flip) % 360);
    const { x, y } = this.hud.getSuperEffectPointByPos(seat, flip);
    laser.position.set(x, y);
    this.hud.addChild(laser);
    if (isMine) this.showRates(place, false);
  }
  moveSpecialSkill(_kind: string, _flip: boolean, x: number, y: number): void {
    const { laser } = this;
    laser?.setGunAngle((Math.atan2(x - laser.x, laser.y - y) * 180) / Math.PI);
  }
  fireSpecialSkill(_kind: string, angle = -1): void {
    if (angle > 0) this.laser?.setGunAngle(angle);
    this.laser?.fire();
  }
  resultSpecialSkill(_kind: string, won: Burnt): void {
    if (this.laser?.getStart()) this.laser.setResult(won);
    else won.pay.book();
  }
  /** Whether it was the own one. */
  endSpecialSkill(_kind: string, flip: boolean): boolean {
    const { laser } = this;
    const roomer = laser && this.roomerOf(laser.getPos());
    if (!roomer) return false;
    const isMe = laser.getIsMe();
    const won = laser.getResult();
    roomer.setLaser(false);
    laser.removeView();
    if (won) _Notification_.send(NotifyEnum.SPECIAL_SKILL, { type: 'caipan', roomer, ...won });
    const place = getPosByFlip(roomer.getRoomPos(), flip);
    this.hud.hideGunByPos(place, true);
    if (isMe) this.showRates(place, true);
    return isMe;
  }
  clearSpecialSkillByPos(seat: number): void {
    if (!this.laser?.getStart() || this.laser.getPos() !== seat) return;
    _Notification_.send(NotifyEnum.ROOMBG_DRAK, false);
    this.laser.removeView();
  }

  destroy(): void {
    this.laser?.destroy();
  }

  private roomerOf(seat: number) {
    return Director.getModelByKey(RoomModel).getRoomerByPos(seat);
  }
  /** The own side's rate keys would lie under the fire button. */
  private showRates(place: number, on: boolean): void {
    const { rateLeftBg, addRateBtn_0, autoGroup_0, rateRightBg, addRateBtn_1, autoGroup_1 } = this.hud;
    const parts = place ? [rateRightBg, addRateBtn_1, autoGroup_1] : [rateLeftBg, addRateBtn_0, autoGroup_0];
    for (const part of parts) part.visible = on;
  }
}
