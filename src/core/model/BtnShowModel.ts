/*
 * Keeps four visibility flags for room buttons and tells listeners when one flips. The setters
 * share one private method, which stores the value and then sends a short type name with it.
 * Working out the fourth flag in init sends nothing.
 */
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { ModelBase } from '../screens/ModelBase';
import { TomorrowModel } from './tasks';
import { UserModel } from './UserModel';

const GIFT_FROM_GUN = 4;

/** Which of the room's extra buttons show. */
export class BtnShowModel extends ModelBase {
  _upGunShow = true;
  _openWarHeadShow = true;
  _lotteryShow = true;
  _tgShow = false;

  override init(): void {
    const gun = Director.getModelByKey(UserModel).getMaxGunID();
    // Both conditions must hold: gun 4 with a CD of 0 still gives false.
    this._tgShow = gun >= GIFT_FROM_GUN && Director.getModelByKey(TomorrowModel).getCD() > 0;
  }
  override destroy(): void {}

  setUpGunShow(value: boolean): void {
    this.change('_upGunShow', 'upGun', value);
  }
  setOpenWarHeadShow(value: boolean): void {
    this.change('_openWarHeadShow', 'openWarHead', value);
  }
  setLotteryShow(value: boolean): void {
    this.change('_lotteryShow', 'lottery', value);
  }
  setJxlbShow(value: boolean): void {
    this.change('_tgShow', 'tg', value);
  }

  private change(
    field: '_upGunShow' | '_openWarHeadShow' | '_lotteryShow' | '_tgShow',
    type: string,
    value: boolean,
  ): void {
    // Setting the value a flag already has ends here, so listeners get no repeated update.
    if (this[field] === value) return;
    this[field] = value;
    _Notification_.send(NotifyEnum.BTN_SHOW_UPDATE, { type, value });
  }
}
