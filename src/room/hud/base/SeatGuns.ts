import type { Roomer } from '../../../core/model/Roomer';
import type { BaseRoomUI } from '../BaseRoomUI';
import type { GunTempleUI } from '../GunTempleUI';
import type { GunZuoUI } from '../GunZuoUI';

/** Turrets, their bases, and the numbers beside them. */
export class SeatGuns {
  constructor(protected readonly hud: BaseRoomUI) {}

  getGunTempByPos(_screenSeat: number, _clone = false, _index = 0): GunTempleUI | undefined {
    return undefined;
  }
  getGunZuoByPos(_screenSeat: number): GunZuoUI | undefined {
    return undefined;
  }

  updateRoomerCoins(_screenSeat: number, _coins: number, _pulse = false, _plain = false): void {}
  updateRoomerStone(_screenSeat: number, _stones: number): void {}
  /** 0 shows the seat's rate anew. */
  updateGunPow(_screenSeat: number, _rate: number, _clone = false): void {}

  gunfire(_screenSeat: number, _angle: number, _clone = false, _index = 0): void {}
  setGunRageEff(_screenSeat: number, _on: boolean, _clone = false, _index = 0): void {}
  /** Shows or hides the clones. */
  setGunState(_screenSeat: number, _cloneOn: boolean, _roomer?: Roomer | null): void {}
  changeGunSkin(_roomer: Roomer, _flip: boolean, _effect = true): void {}
  changeWingSkin(_roomer: Roomer, _flip: boolean, _effect = true): void {}
  changeGunAddStatus(_roomer: Roomer, _surcharge: number, _flip: boolean): void {}
  setGunTempleMsEffect(_roomer: Roomer, _flip: boolean): void {}

  /** The own rates; closed it only takes in what has changed. */
  modifPowHandler(_event: unknown, _open = true): void {}
  hideGunRateView(): void {}
  setAutoFireGun(_on: boolean): void {}
  stopAutoFireGun(): void {}
  freshAutoFireGun(): void {}
}
