/*
 * Builds the controls of a classic room's HUD, ties their taps to panels, guns and warheads, and
 * takes all of it down again. The base class makes the children first; then the parts that need
 * them are created, and the gun unlock is opened before its panel is added. Which keys show is
 * read from one model, once at the start and again on each notification.
 */
import { RequesetRoomState } from '../../config/enums/status';
import type { EntryName } from '../../core/entries/entries';
import { BtnShowModel } from '../../core/model/BtnShowModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import type { Container } from '../../engine/display';
import { BaseRoomUI } from './BaseRoomUI';
import { Offers } from './base/Offers';
import { LotteryBar } from './LotteryBar';
import { beside } from './places';
import { WarView } from './skills/WarView';

/** The HUD of the classic rooms. */
export class RoomUI extends BaseRoomUI {
  override readonly warheads = new WarView();
  /**
   * Both are set in childrenCreated. eventButton and destory read them unchecked, so neither may
   * run before it.
   */
  offers!: Offers;
  lottery!: LotteryBar;

  protected override childrenCreated(): void {
    super.childrenCreated();
    // The own task hangs below the seat at the upper left: what belongs to that player stands beside it.
    if (um().getRoomType() !== RequesetRoomState.ROOM1) this.posEff_10.position.copyFrom(beside(2, -170, 180));
    this.bindUIClick(this.getCoinsBtn, () => this.panels.getCoins());
    this.bindUIClick(this.unlockBtn, () => this.gunUnlock.clickGunUpdateBtn());
    this.bindUIClick(this.openWarHeadBtn, () => this.openWarGroup());
    // With the pivot at half height the group is placed by its vertical middle: at a height of 120
    // the pivot is 60.
    this.warheads.pivot.y = this.warheads.height / 2;
    this.panels.addBgResource();
    this.offers = new Offers(this);
    this.lottery = new LotteryBar(this);
    // Called directly once, so that the keys are right before the first notification comes.
    this.checkFunBtnsShow();
    _Notification_.subscrib(NotifyEnum.BTN_SHOW_UPDATE, this.checkFunBtnsShow);
    this.gunUnlock.open();
    this.skills.frozenAndLock();
    this.gunUnlock.unlockGunUpdate();
    this.gunTemp();
  }

  /**
   * An arrow field keeps its own this and stays one and the same function, which unsubscrib needs
   * to find what subscrib was given.
   */
  private readonly checkFunBtnsShow = (): void => {
    const { _upGunShow, _openWarHeadShow, _lotteryShow } = Director.getModelByKey(BtnShowModel);
    this.unlockBtn.visible = _upGunShow;
    this.openWarHeadBtn.visible = _openWarHeadShow;
    this.lotteryBtn.visible = _lotteryShow;
  };

  override eventButton(entry: EntryName): Container | undefined {
    return this.offers.button(entry) ?? super.eventButton(entry);
  }
  /** The warheads unfold beside their key; a second tap folds them. */
  openWarGroup(): void {
    this.warheads.toggle(this.warGroupPos);
  }
  get bronzeWarhead(): Container {
    return this.warheads.getBronzeBtn();
  }

  override destory(): void {
    // The handler goes first, so that no update reaches keys that are being destroyed.
    _Notification_.unsubscrib(NotifyEnum.BTN_SHOW_UPDATE, this.checkFunBtnsShow);
    this.warheads.destroy();
    this.offers.destroy();
    this.lottery.destroy();
    super.destory();
  }
}
