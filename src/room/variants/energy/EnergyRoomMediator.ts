/*
 * Sets up a room where energy is played for by adding duties to the base mediator. Conversion and
 * boss records are there in each such room, smelting and the total win depend on the room type.
 * The view gets a function through which it can start an automatic conversion.
 */
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { closeLoadRoomUI } from '../../../core/session/loadViews';
import { um } from '../../../core/session/player';
import { BaseRoomMediator } from '../../base/BaseRoomMediator';
import { Conversion } from './Conversion';
import { hasFurnace } from './EnergyRoomUI';
import type { EnergyRoomView } from './EnergyRoomView';
import { Smelting } from './Smelting';
import { BossRecords, TotalWin } from './TotalWin';

const GUN_GIFTS = [106, 37];

/** The controller of a pond where energy is played for. */
export class EnergyRoomMediator extends BaseRoomMediator<EnergyRoomView> {
  private readonly conversion = new Conversion(this);

  constructor(view: EnergyRoomView) {
    super(view);
    this.duties.push(this.conversion, new BossRecords(this));
    if (hasFurnace(um().getRoomType())) this.duties.push(new Smelting(this), new TotalWin(this));
    // Returns true if a request went out, false if nothing could be converted.
    view.convert = () => this.conversion.convertByItself();
  }

  override onAdded(): void {
    super.onAdded();
    this.subscrib(NotifyEnum.HIDE_XSDY, () => this.getView().getRoomUI().freshEvents());
  }
  protected override uiLoadEnd(): void {
    super.uiLoadEnd();
    closeLoadRoomUI();
    this.setPropNum();
    this.purses.checkBankrupt();
  }
  protected override updateMainState(): void {
    if (um().getLbBoughtByIds(GUN_GIFTS)) this.getView().getRoomUI().gunUnlock.removeWanGift();
    // The bag may hold other amounts now, so an open panel is written anew.
    this.conversion.fresh();
    this.getView().getRoomUI().freshEvents();
    _Notification_.send(NotifyEnum.SET_PROP_NUM);
  }
}
