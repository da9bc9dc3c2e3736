/*
 * Passes changes of a player's seat on to the parts of the room's HUD. Calls that come with a seat
 * number translate it through room.placeOf first, because the HUD counts places as they show on
 * this screen. Calls that come with a whole player hand over the flip state instead and leave the
 * placing to the HUD. Nothing is stored here.
 */
import type { Roomer } from '../../../core/model/Roomer';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import type { BaseRoomUI } from '../../hud/BaseRoomUI';
import { placeOf } from '../../shows/ShowRoom';
import type { RoomBase } from '../RoomBase';

/** Speaks of seats as the server numbers them, and finds where they show. */
export class SeatDisplay {
  constructor(protected readonly room: RoomBase) {}

  /**
   * Fetched from the room at each call, as is the flip state, so no old HUD or orientation is held
   * on to.
   */
  private get ui(): BaseRoomUI {
    return this.room.getRoomUI();
  }
  private get flip(): boolean {
    return this.room.getIsFlip();
  }

  /**
   * The seat must be the server's number; passing one already translated would turn it twice.
   */
  setRoomerGunRate(seat: number, rate: number, clone = false): void {
    this.ui.guns.updateGunPow(this.room.placeOf(seat), rate, clone);
  }
  setRoomerStone(seat: number, stones: number): void {
    this.ui.guns.updateRoomerStone(this.room.placeOf(seat), stones);
  }
  playGunLvEffect(seat: number): void {
    this.ui.gunUnlock.playGunLvUpEffect(this.room.placeOf(seat));
  }
  changeGunSkin(roomer: Roomer, animate = true): void {
    this.ui.guns.changeGunSkin(roomer, this.flip, animate);
  }
  changeWingSkin(roomer: Roomer, animate = true): void {
    this.ui.guns.changeWingSkin(roomer, this.flip, animate);
  }
  changeGunAddStatus(roomer: Roomer, surcharge: number): void {
    this.ui.guns.changeGunAddStatus(roomer, surcharge, this.flip);
  }
  setGunTempleMsEffect(roomer: Roomer): void {
    this.ui.guns.setGunTempleMsEffect(roomer, this.flip);
  }
  changeMsSkin(roomer: Roomer): void {
    this.ui.skills.changeMsSkin(roomer, this.flip);
  }
  setGunUpdateContains(gunId: number, held: number, needed: number): void {
    this.ui.gunUnlock.setUpdateGunNum(gunId, held, needed);
  }
  openGunUpdateGroupByEnough(): void {
    this.ui.gunUnlock.openGunUpdateGroupByEnough();
  }
  /** The own seat is below, whatever the server says. */
  showYourPos(seat: number): void {
    // Four seats become two sides: 0 and 3 give 0, while 1 and 2 give 1.
    this.ui.showYourPos(seat === 0 || seat === 3 ? 0 : 1);
  }
  showChakan(roomer: Roomer): void {
    this.ui.panels.setShowChakan(roomer, this.flip);
  }
  setBackrupt(seat: number, withRelief = false): void {
    this.ui.panels.setBankrupt(this.room.placeOf(seat), withRelief);
  }
  removeBankrupt(seat: number): void {
    this.ui.panels.removeBankrupt(this.room.placeOf(seat));
  }
  setBossTime(type: number, fishId: number, countDown: number): void {
    // A countdown of zero or less also asks for the music without a boss; the view below still
    // gets the value.
    if (countDown <= 0) _Notification_.send(NotifyEnum.CHANGE_BG_SOUND, { isBoss: false });
    this.ui.bossNotices.setBossTipsView(type, fishId, countDown);
  }
  hideBossFightProcess(): void {
    this.ui.topButtons.hideBossFightProcess();
  }
  /** The side of the own rate keys. */
  setPaobeiAddState(left: boolean): void {
    this.ui.layoutOtherBtn(left);
  }
  /** Where what a seat wins flies to. */
  getRoomerPos(roomer: Roomer): [x: number, y: number] {
    // This is the imported placeOf, not the room's: it takes the player and returns x together
    // with a function for y, called here with 50.
    const { x, y } = placeOf(this.room, roomer);
    return [x, y(50)];
  }
}
