/*
 * Runs one laser per seat in place of that seat's gun, from its start through aiming and firing to
 * its result. A laser is kept in the map and used again, so being in the map doesn't mean being
 * active: getStart tells that. The turret is hidden at the start and shown again at the end. A win
 * is handed on with the closing message, or booked directly when there is no running laser to show
 * it.
 */
import { RoomModel } from '../../../core/model/RoomModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { getAngle } from '../../actors/aim';
import { getAngleByFlip, getPosByFlip } from '../../actors/seats';
import { type Burnt, LaserGameView } from '../../games/LaserGameView';
import type { BaseRoomUI } from '../BaseRoomUI';

/** Puts the lasers of fish in the place of their seats' turrets. */
export class LaserHost {
  private readonly lasers = new Map<number, LaserGameView>();

  constructor(protected readonly hud: BaseRoomUI) {}

  /** Whether any seat has one now. */
  get isOn(): boolean {
    return [...this.lasers.values()].some((laser) => laser.getStart());
  }
  /** The own one. */
  getLaserView(): LaserGameView | undefined {
    return [...this.lasers.values()].find((laser) => laser.getIsMe() && laser.getStart());
  }
  getLaserFire(): boolean {
    return this.getLaserView()?.getFireing() ?? false;
  }
  startSpecialSkill(seat: number, flip: boolean, isMine: boolean): void {
    const roomer = this.roomerOf(seat);
    if (!roomer) return;
    // Two of one seat: the first has been paid for already.
    if (this.lasers.get(seat)?.getStart()) this.endSpecialSkill(seat, flip);
    const place = getPosByFlip(seat, flip);
    this.hud.hideGunByPos(place, false);
    roomer.setLaser(true);
    const laser = this.lasers.get(seat) ?? new LaserGameView();
    this.lasers.set(seat, laser);
    laser.show(seat, isMine);
    // Seats 2 and 3 start from 180 degrees, the others from 0. The remainder turns a full 360 into
    // 0.
    laser.setGunAngle(getAngleByFlip(seat > 1 ? 180 : 0, flip) % 360);
    const { x, y } = this.hud.getSuperEffectPointByPos(seat, flip);
    laser.position.set(x, y);
    this.hud.addChild(laser);
    if (isMine) this.showRates(place, false);
  }
  moveSpecialSkill(x: number, y: number): void {
    const laser = this.getLaserView();
    // Without an own laser the optional call skips its arguments too, so laser.x is never read
    // from undefined.
    laser?.setGunAngle(getAngle(laser.x, laser.y, x, y));
  }
  fireSpecialSkill(seat: number, angle = -1): void {
    const laser = this.lasers.get(seat);
    // The default of -1 keeps the present aim, and so does an angle of 0.
    if (angle > 0) laser?.setGunAngle(angle);
    laser?.fire();
  }
  resultSpecialSkill(seat: number, won: Burnt): void {
    // A result can come when the laser is already over. It is then booked at once, as no later end
    // would pass it on.
    const laser = this.lasers.get(seat);
    if (laser?.getStart()) laser.setResult(won);
    else won.pay.book();
  }
  endSpecialSkill(seat: number, flip: boolean): void {
    const laser = this.lasers.get(seat);
    const roomer = this.roomerOf(seat);
    if (!laser || !roomer) return;
    // Read before removeView, so the result is in hand whatever closing the view does to it.
    const won = laser.getResult();
    roomer.setLaser(false);
    laser.removeView();
    // The pay isn't booked here; it travels in the message along with the rest of the result.
    if (won) _Notification_.send(NotifyEnum.SPECIAL_SKILL, { type: 'caipan', roomer, ...won });
    const place = getPosByFlip(seat, flip);
    this.hud.hideGunByPos(place, true);
    if (laser.getIsMe()) this.showRates(place, true);
  }
  /** Its player has left. */
  clearSpecialSkillByPos(seat: number, flip: boolean): void {
    // Unlike endSpecialSkill this needs no roomer, who may be gone already. The pay is booked
    // directly and no message is sent.
    const laser = this.lasers.get(seat);
    if (!laser?.getStart()) return;
    laser.getResult()?.pay.book();
    laser.removeView();
    this.hud.hideGunByPos(getPosByFlip(seat, flip), true);
  }

  destroy(): void {
    for (const laser of this.lasers.values()) laser.destroy();
  }

  private roomerOf(seat: number) {
    return Director.getModelByKey(RoomModel).getRoomerByPos(seat);
  }
  /** The own side's rate keys would lie under the fire button. */
  private showRates(place: number, on: boolean): void {
    const { rateLeftBg, addRateBtn_0, autoGroup_0, rateRightBg, addRateBtn_1, autoGroup_1 } = this.hud;
    // Place 0 is the left side, any other the right. For an own laser at place 1 the right-hand
    // background, rate key and auto group change together.
    const parts = place ? [rateRightBg, addRateBtn_1, autoGroup_1] : [rateLeftBg, addRateBtn_0, autoGroup_0];
    for (const part of parts) part.visible = on;
  }
}
