import type { Roomer } from '../../../core/model/Roomer';
import { placeOf } from '../../shows/ShowRoom';
import type { RoomBase } from '../RoomBase';

/** Speaks of seats as the server numbers them, and finds where they show. */
export class SeatDisplay {
  constructor(protected readonly room: RoomBase) {}

  setRoomerGunRate(_seat: number, _rate: number, _clone = false): void {}
  setRoomerGunPow(_seat: number, _power: number, _clone = false): void {}
  setRoomerStone(_seat: number, _stones: number): void {}
  playGunLvEffect(_seat: number): void {}
  changeGunSkin(_roomer: Roomer, _animate = true): void {}
  changeWingSkin(_roomer: Roomer, _animate = true): void {}
  changeGunAddStatus(_roomer: Roomer, _surcharge: number): void {}
  setGunTempleMsEffect(_roomer: Roomer): void {}
  changeMsSkin(_roomer: Roomer): void {}
  setGunUpdateContains(_gunId: number, _held: number, _needed: number): void {}
  openGunUpdateGroupByEnough(): void {}
  showYourPos(_seat: number): void {}
  showChakan(_roomer: Roomer): void {}
  setBackrupt(_seat: number, _withRelief = false): void {}
  removeBankrupt(_seat: number): void {}
  clearBossFightTips(): void {}
  setBossTime(_type: number, _fishId: number, _countDown: number): void {}
  showWorldBoss1Process(): void {}
  hideWorldBoss1Process(): void {}
  hideBossFightProcess(): void {}
  /** The side of the own rate keys. */
  setPaobeiAddState(_left: boolean): void {}
  /** Where what a seat wins flies to. */
  getRoomerPos(roomer: Roomer): [x: number, y: number] {
    const { x, y } = placeOf(this.room, roomer);
    return [x, y(50)];
  }
}
