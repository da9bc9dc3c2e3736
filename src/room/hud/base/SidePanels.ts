/*
 * Keeps the views that open around the room's seats and hangs, places and drops them for the HUD.
 * The seat, chat, greeting and lock views are made on first use and then reused, so questions
 * asked earlier get a default. The menu's open state is recorded by setShrinkStatus(), while
 * toggleMenu() merely asks the menu to open or close. A relief view belongs to one screen seat and
 * is replaced, not reused.
 */
import { CONFIG } from '../../../core/CONFIG';
import { AutoFFPopUtils } from '../../../core/guide/AutoFFPopUtils';
import { Guide } from '../../../core/guide/Guide';
import { WeakGuideTips, WON_WARHEAD } from '../../../core/guide/WeakGuideTips';
import type { Roomer } from '../../../core/model/Roomer';
import { RoomModel } from '../../../core/model/RoomModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { stage } from '../../../engine/display';
import { LockTips } from '../../actors/LockTips';
import { VipJoinEffect } from '../../shows/banners/VipJoinEffect';
import { news } from '../../shows/Spotlight';
import { clearBankruptByPos, playBankrupt } from '../../shows/seats/marks';
import { ChakanPanelUI } from '../../windows/ChakanPanelUI';
import { ChatView } from '../../windows/ChatView';
import type { BaseRoomUI } from '../BaseRoomUI';
import { ShrinkView } from '../ShrinkView';
import { SupplyView } from '../SupplyView';
import { MonthCard } from './MonthCard';

/**
 * Ids for which showWeakGuide() points at the warhead button; an id in neither set shows nothing.
 */
const WARHEAD_HINTS: ReadonlySet<number> = new Set([51, WON_WARHEAD]);
/** Balls and chests wait behind it. */
const CARD_HINTS: ReadonlySet<number> = new Set([2, 3]);

/** The side menu, panels of seats, hints, and what a bankrupt seat shows. */
export class SidePanels {
  /**
   * The room type is read once, when this object is built, so it has to be set on the player
   * before that.
   */
  readonly menu = new ShrinkView(um().getRoomType());
  private readonly monthCard: MonthCard;
  private isOpen = false;
  private lockTips?: LockTips;
  private chakan?: ChakanPanelUI;
  private chat?: ChatView;
  private vipJoin?: VipJoinEffect;
  /**
   * The one relief view on show; its seat decides whether removeBankrupt() may destroy it.
   */
  private relief?: { view: SupplyView; seat: number };

  constructor(protected readonly hud: BaseRoomUI) {
    this.monthCard = new MonthCard(hud);
  }
  open(): void {
    this.hud.bindUIClick(this.hud.onhookBtn, () => CONFIG.openOnHood());
  }
  setSide(isLeft: boolean): void {
    this.menu.setDirection(isLeft);
    this.monthCard.setSide(isLeft);
  }

  // ── The side menu ──────────────────────────────────────────────────────────

  addBgResource(): void {
    this.hud.bindUIClick(this.hud.shrinkBtn, () => this.toggleMenu());
  }
  /**
   * Doesn't flip isOpen itself: until setShrinkStatus() is called, another press takes the same
   * branch again.
   */
  private toggleMenu(): void {
    if (this.isOpen) {
      this.menu.closeUI();
      return;
    }
    this.hud.closeWarGroup();
    // Closing takes the menu off the display, so each opening has to hang it there again.
    this.hud.addChild(this.menu);
    this.menu.openUI();
  }
  setShrinkStatus(open: boolean): void {
    this.isOpen = open;
    this.hud.left_icon.visible = !open;
    this.hud.right_icon.visible = open;
    if (!open) this.menu.removeFromParent();
  }
  /** Asks before the player leaves. */
  exitRoom(): void {
    this.menu.exitRoom();
  }

  // ── Who sits there ─────────────────────────────────────────────────────────

  setShowChakan(roomer: Roomer, flip: boolean): void {
    if (Guide.checkGuideStatus()) return;
    const { x, y } = this.hud.getGunPointByPos(roomer.getRoomPos(), flip);
    // One panel serves all seats: setData() moves it to the newly chosen roomer.
    this.chakan ??= new ChakanPanelUI();
    this.chakan.setData(roomer, x, y);
    this.hud.addChild(this.chakan);
  }
  setHideChakan(): void {
    this.chakan?.closeView();
  }
  /** The seat that is looked at, or -1. */
  getChakanPos(): number {
    return this.chakan?.pos() ?? -1;
  }
  getIsChakan(): boolean {
    return this.chakan?.bShow() ?? false;
  }
  openChatView(): void {
    this.chat ??= new ChatView();
    this.chat.open();
  }
  showVipJoin(roomer: Roomer): void {
    this.vipJoin ??= new VipJoinEffect();
    this.hud.addChild(this.vipJoin);
    // Looked up at each call, so an effect that asks late can learn that the roomer has left. It
    // compares objects, not ids.
    const isHere = (): boolean => Director.getModelByKey(RoomModel).getRoomerList().includes(roomer);
    this.vipJoin.playEffect(roomer.getName(), roomer.getVipLevel(), isHere);
  }

  // ── Hints ──────────────────────────────────────────────────────────────────

  openLockTips(flip: boolean): void {
    const seat = Director.getModelByKey(RoomModel).getRoomerById(um().getUserId());
    if (this.lockTips?.isPlaying || !seat) return;
    if (!this.lockTips) {
      const { x, y } = this.hud.getGunPointByPos(seat.getRoomPos(), flip);
      this.lockTips = new LockTips();
      // Worked out for the first show and kept for later ones. On a stage 720 high a gun at y 650
      // puts the tips at 520, one at y 70 puts them at 200.
      this.lockTips.position.set(x, y > 360 ? stage.height - 200 : 200);
    }
    this.lockTips.play();
    news.stand(Director.getGameLayer().addChild(this.lockTips));
  }
  hideLockTips(): void {
    this.lockTips?.hide();
  }
  /** Points at the warheads or at the room's card, when the player has something there and forgets it. */
  showWeakGuide(hint = 0): void {
    const { leftBtnGroup, openWarHeadBtn, bossTipsGroup } = this.hud;
    // Both have stepped aside.
    if (!bossTipsGroup.renderable) return;
    // 0 counts as no hint given; the player's state then chooses one.
    const index = hint || WeakGuideTips.getIndex(um());
    if (CARD_HINTS.has(index)) {
      // The height follows the group's scale: 115 at scale 1, 92 at 0.8.
      const pos = [stage.width / 2, 115 * bossTipsGroup.scale.y] as const;
      WeakGuideTips.showGuide(index, { pos, dir: 'top', offset: 125 });
      return;
    }
    if (!WARHEAD_HINTS.has(index) || !openWarHeadBtn.visible || !leftBtnGroup.visible) return;
    const { x, y, scale } = leftBtnGroup;
    // The button's place is in its group's own units, so it is scaled before the group's offset is
    // added: with group x 10, button x 100 and scale 0.8 this gives 10 + 140 * 0.8 = 122.
    const pos = [x + (openWarHeadBtn.x + 40) * scale.x, y + openWarHeadBtn.y * scale.y] as const;
    WeakGuideTips.showGuide(index, { pos, dir: 'left' });
  }

  // ── An empty purse ─────────────────────────────────────────────────────────

  setBankrupt(screenSeat: number, withRelief = false): void {
    const group = this.hud.getGunGroup(screenSeat);
    if (!group) return;
    // The old mark goes first, so repeated reports for a seat don't pile up.
    clearBankruptByPos(screenSeat);
    playBankrupt(group, screenSeat);
    // The HUD is told to wait whatever the room type; the view below appears just where isCoin()
    // holds.
    if (withRelief) this.hud.awaitRelief(true);
    if (!withRelief || !CONFIG.isCoin(um().getRoomType())) return;
    // There is one relief at a time: the earlier view goes even if it hung at another seat.
    this.relief?.view.destroy();
    const view = group.addChild(new SupplyView());
    this.relief = { view, seat: screenSeat };
    // At the left, the hint to use a warhead reaches as far as the turret.
    if (screenSeat === 0) view.position.set(10, -215);
    else view.position.set(-71, -200);
    view.startTick();
  }
  removeBankrupt(screenSeat: number): void {
    clearBankruptByPos(screenSeat);
    // The wait ends only for screen seat 0 with the HUD at the left, or 1 otherwise; another seat
    // that recovers leaves it running.
    if (screenSeat === (this.hud.isLeft ? 0 : 1)) this.hud.awaitRelief(false);
    if (this.relief?.seat !== screenSeat) return;
    this.relief.view.destroy();
    // Forgotten at once, or the next setBankrupt() or destroy() would destroy the same view again.
    this.relief = undefined;
  }

  // ── Shortcuts ──────────────────────────────────────────────────────────────

  /** The gift packs that wait, or the shop. */
  getCoins(): void {
    if (Guide.checkGuideStatus()) return;
    // Raised before the notification goes out, so that its listeners already find it.
    if (AutoFFPopUtils.delayShopid.length) CONFIG.delayPopShop = true;
    _Notification_.send(NotifyEnum.POP_SHOP);
  }

  freshYKStatus(): void {
    this.monthCard.freshYKStatus();
  }
  playYKLGEffect(): void {
    this.monthCard.playYKLGEffect();
  }
  stopYKLGEffect(roomer: Roomer | null): void {
    this.monthCard.stopYKLGEffect(roomer);
  }

  destroy(): void {
    // The weak guide is held by its class, not by a field here, so it needs a call of its own.
    WeakGuideTips.clearWeakGuide();
    this.monthCard.destroy();
    this.vipJoin?.destory();
    this.lockTips?.hide();
    this.relief?.view.destroy();
    this.menu.destroy();
    this.chakan?.destroy();
    this.chat?.destroy();
  }
}
