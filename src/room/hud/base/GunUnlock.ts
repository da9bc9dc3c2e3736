import { RequesetRoomState as Room } from '../../../config/enums/status';
import { type T_GunLvUp, T_GunLvUp_Table } from '../../../config/guns';
import { CenterEvent } from '../../../core/CenterEvent';
import { CONFIG } from '../../../core/CONFIG';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_, EventCenter } from '../../../core/notify';
import * as LoaderUtils from '../../../core/res/LoaderUtils';
import { Director } from '../../../core/screens/Director';
import { getMaxGunByRoomType, getMinGunByRoomType } from '../../../core/session/guns';
import { um } from '../../../core/session/player';
import { popTips } from '../../../core/ui/tips';
import { Clip } from '../../../engine/clip';
import { middle } from '../../shows/Spotlight';
import { OpenNextRoomView } from '../../windows/OpenNextRoomView';
import { UnlockConfirm } from '../../windows/UnlockConfirm';
import type { BaseRoomUI } from '../BaseRoomUI';
import { GunUpLvTipsView } from '../GunUpLvTipsView';
import { UnlockGunUpdateUI } from '../UnlockGunUpdateUI';
import { nextRoomOf } from './TopButtons';

const TOP_GUN = 60;
/** So far down the panel reaches. */
const PANEL_END = 80;
/** The last rooms of their kinds. */
const LAST: ReadonlySet<number> = new Set([Room.ROOM7, Room.EnergyRoom_High, Room.SpecialNormal_High]);

/** The way to the next gun: its cost, its reward, and the next room. */
export class GunUnlock {
  private panel?: UnlockGunUpdateUI;
  gift?: GunUpLvTipsView;
  private confirm?: UnlockConfirm;
  private nextRoom?: OpenNextRoomView;
  private flash?: Clip;
  private closed = false;
  private readonly steps: readonly T_GunLvUp[];

  constructor(protected readonly hud: BaseRoomUI) {
    this.steps = T_GunLvUp_Table.getVoListByRoomid(um().getRoomType());
    EventCenter.addMsg(CenterEvent.BOUGHT, this.refreshGift, this);
  }
  /** The unlock key as this room needs it. */
  open(): void {
    if (this.checkMaxGun()) {
      this.setHideUnlock();
      this.setNextBmp();
    } else this.openGunUpLvTips();
  }
  /** Nothing more can be unlocked here. */
  checkMaxGun(): boolean {
    const gun = um().getCurGunID();
    return gun >= TOP_GUN || gun >= getMaxGunByRoomType(um().getRoomType());
  }

  /** The next gun is forged, and a tap on the key leads there. */
  get leadsToForge(): boolean {
    return !this.checkMaxGun() && CONFIG.isForgeGun();
  }

  // ── The panel beside the key ───────────────────────────────────────────────

  unlockGunUpdate(): void {
    const { unlockBtn, unLockBmp, unlockGunGroup } = this.hud;
    this.panel = unlockGunGroup.addChild(new UnlockGunUpdateUI(unlockBtn, unLockBmp, () => this.gift));
    _Notification_.send(NotifyEnum.CHECK_UNLOCKGUNUI_LOADED);
  }
  setUpdateGunNum(gunId: number, held: number, needed: number): void {
    this.panel?.setUpdateGunNum(gunId, held, needed);
    // What is forged has no panel, but the key tells when it can be.
    if (this.leadsToForge) this.panel?.openGunUpdateGroup();
  }
  /** A tap on the key. */
  clickGunUpdateBtn(): void {
    if (this.checkMaxGun()) {
      if (LAST.has(um().getRoomType())) popTips('炮倍已达最大');
      else this.openNextTipsView();
    } else if (CONFIG.isForgeGun()) _Notification_.send(NotifyEnum.OPEN_FORGE_VIEW);
    else if (!this.panel?.checkGetAward()) {
      if (this.panel?.isOpen) this.panel.closeView();
      else this.openGunUpdateGroup();
    }
  }
  private get canUnlock(): boolean {
    return !this.checkMaxGun() && this.hud.unlockBtn.visible;
  }
  openGunUpdateGroup(): void {
    if (this.canUnlock && !CONFIG.isForgeGun()) this.panel?.openGunUpdateGroup();
  }
  openGunUpdateGroupByEnough(): void {
    if (this.canUnlock) this.panel?.openGunUpdateGroupByEnough();
  }
  openGunUpdateGroupByNoEnough(): void {
    if (this.canUnlock) this.panel?.openGunUpdateGroupByNoEnough();
  }
  clearEFLotteryHint(): void {
    this.panel?.clearEFLotteryHint();
  }
  setHideUnlock(): void {
    this.hud.unlockGunGroup.visible = false;
  }
  /** The key leads to the next room once this one has no better gun. */
  setNextBmp(): void {
    const room = um().getRoomType();
    const { unLockBmp } = this.hud;
    unLockBmp.key = `gunLvup_r${LAST.has(room) ? room : nextRoomOf(room)}_png`;
  }

  // ── The gift over it ───────────────────────────────────────────────────────

  /** Whether guns of this room still bring something. */
  checkGunUpLvTips(refresh = true): boolean {
    const gun = um().getCurGunID();
    const last = this.steps.at(-1);
    if (!last || gun >= last.gunId || this.checkMaxGun()) {
      this.removeWanGift();
      return false;
    }
    if (refresh) this.refreshGift();
    return true;
  }
  private openGunUpLvTips(): void {
    if (!this.checkGunUpLvTips(false)) return;
    const { hud } = this;
    const { scale } = hud.leftBtnGroup;
    this.gift ??= hud.addChild(new GunUpLvTipsView(hud.uiOffsetX + 60 * scale.x));
    // As large as the panel that it makes room for.
    this.gift.scale.copyFrom(scale);
    // Below the task, whose prize it would cover.
    this.gift.y = hud.leftBtnGroup.y;
    this.refreshGift();
  }
  /** The column of events beside the key leaves room for what unfolds there. */
  private refreshGift(): void {
    const { lBtnGroup, leftBtnGroup } = this.hud;
    this.gift?.freshData();
    const unfolds = !this.checkMaxGun() && !CONFIG.isForgeGun();
    lBtnGroup.y = leftBtnGroup.y + (unfolds ? PANEL_END * leftBtnGroup.scale.y : 0);
  }
  removeWanGift(): void {
    this.gift?.destroy();
    this.gift = undefined;
    this.refreshGift();
  }

  // ── A better gun ───────────────────────────────────────────────────────────

  playGunLvUpEffect(screenSeat: number): void {
    const { hud } = this;
    if (!this.flash) {
      this.flash = new Clip('ef_gunUpLv');
      this.flash.eventMode = 'none';
      this.flash.pivot.set(85, 300);
      this.flash.rate = 24;
    }
    const { x, y } = [hud.posEff_0, hud.posEff_1, hud.posEff_2, hud.posEff_3][screenSeat];
    this.flash.position.set(x, y + 50);
    hud.addChild(this.flash);
    this.flash.play('play', 1, () => this.flash?.removeFromParent());
  }
  openUnLockView(step: T_GunLvUp): void {
    if (this.confirm) this.confirm.setData(step);
    else this.confirm = new UnlockConfirm(step);
    middle.take(Director.getUILayer().addChild(this.confirm));
  }
  /** Small guns aren't forged: the way of the guns tells what they need. */
  openForgeView(): void {
    if (CONFIG.isForgeGun()) CONFIG.openEquip(2);
    else CONFIG.openGunUpLv();
  }
  openNextTipsView(): void {
    // The server may tell of it where no room follows.
    if (!getMinGunByRoomType(nextRoomOf(um().getRoomType()))) return;
    if (this.nextRoom) this.showNextRoom(this.nextRoom);
    else {
      LoaderUtils.loadGroup(OpenNextRoomView.resName, undefined, () => {
        if (this.closed) return;
        this.nextRoom ??= new OpenNextRoomView(nextRoomOf(um().getRoomType()));
        this.showNextRoom(this.nextRoom);
      });
    }
  }
  closeNextTipsView(): void {
    this.nextRoom?.removeView();
  }
  private showNextRoom(view: OpenNextRoomView): void {
    middle.take(Director.getUILayer().addChild(view));
    view.playAni();
  }

  destroy(): void {
    this.closed = true;
    EventCenter.removeMsg(CenterEvent.BOUGHT, this.refreshGift, this);
    this.removeWanGift();
    this.panel?.destroy();
    this.flash?.destroy();
    for (const view of [this.confirm, this.nextRoom]) {
      view?.destroy();
      view?.removeFromParent();
    }
  }
}
