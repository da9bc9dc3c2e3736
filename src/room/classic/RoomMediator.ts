/*
 * Puts together the duties of a classic pond and passes the hooks of the base controller on to
 * them. Shots and hits go to the task counter, the timer drives the hints and the gift, and a
 * change of the main state refreshes the bosses. The gift, the guides, notifications and forge
 * answers all lead to checkNewFunction, which brings the offers and the red dots up to date.
 */
import { CONFIG } from '../../core/CONFIG';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { closeLoadRoomUI } from '../../core/session/loadViews';
import { um } from '../../core/session/player';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import type { AppMsg } from '../../proto';
import { BaseRoomMediator } from '../base/BaseRoomMediator';
import type { Hit, Shot } from '../base/control/Shots';
import { BossManager } from './BossManager';
import { Guides } from './guides/Guides';
import { Hints } from './Hints';
import { LongTasks } from './LongTasks';
import { Lottery } from './Lottery';
import { OnlineGift } from './OnlineGift';
import type { RoomView } from './RoomView';
import { StarMoments } from './StarMoments';
import { Tasks } from './Tasks';
import { Unbankrupt } from './Unbankrupt';
import { Warheads } from './Warheads';

/** After these guns the next room opens. */
const OPEN_ROOMS = [8, 15, 23, 30];
/**
 * Once the player has bought these, an update of kind 'gift' takes the gift off the gun unlock
 * display.
 */
const GUN_GIFTS = [106, 37];

/** The controller of a classic pond. */
export class RoomMediator extends BaseRoomMediator<RoomView> {
  /**
   * These four are fields because later calls need them by name. They are set only after
   * super(view) has returned, so the base constructor can't use them yet.
   */
  private readonly tasks = new Tasks(this);
  private readonly hints = new Hints(this);
  private readonly gift = new OnlineGift(this);
  private readonly bosses = new BossManager(this);

  constructor(view: RoomView) {
    super(view);
    // Guides must get the same BossManager that stands in this list, since it hands boss sections
    // over to it.
    this.duties.push(
      this.tasks,
      this.hints,
      this.gift,
      this.bosses,
      new LongTasks(this),
      new Lottery(this),
      new Warheads(this),
      new Unbankrupt(this),
      new Guides(this, this.bosses),
      new StarMoments(this),
    );
    CONFIG.unlockRoomGunIds = OPEN_ROOMS;
  }

  override onAdded(): void {
    super.onAdded();
    this.subscrib(NotifyEnum.OPEN_ROOM_GIFT, (roomType: number) => CONFIG.openRoomGift(roomType));
    for (const news of [NotifyEnum.REFRESH_JXHL, NotifyEnum.UNLOCK_NEW_FUN]) {
      this.subscrib(news, () => this.checkNewFunction());
    }
  }
  protected override uiLoadEnd(): void {
    super.uiLoadEnd();
    closeLoadRoomUI();
    this.setPropNum();
    this.purses.checkBankrupt();
  }
  protected override timerFunc(): void {
    super.timerFunc();
    this.hints.tick();
    this.gift.tick();
  }
  protected override hideDrawer(kind: string): void {
    super.hideDrawer(kind);
    this.getView().getRoomUI().offers.hideDrawer(kind);
  }
  override checkNewFunction(): void {
    this.getView().getRoomUI().offers.refresh();
    RedTipsUitls.refresh(RedTipsUitls.ALL);
  }
  override updateOrForgeBack(answer: AppMsg.UpgradeOrForgeRes): void {
    super.updateOrForgeBack(answer);
    this.checkNewFunction();
  }
  protected override gunSend(shot: Shot): void {
    super.gunSend(shot);
    // No shot is passed on: the counter goes through the room's bullets afresh.
    this.tasks.count();
  }
  protected override hitSend(hit: Hit): void {
    super.hitSend(hit);
    // Hits that carry a userId are passed over there; only those without one count for the task.
    this.tasks.strike(hit);
  }

  protected override updateMainState(kind?: string): void {
    // 'top' and 'hsbsd' change nothing here. 'gift' refreshes the bosses and may remove the gun
    // gift; any other kind, or none, refreshes the bosses and sends SET_PROP_NUM.
    if (kind === 'top' || kind === 'hsbsd') return;
    this.bosses.fresh();
    if (kind !== 'gift') _Notification_.send(NotifyEnum.SET_PROP_NUM);
    else if (um().getLbBoughtByIds(GUN_GIFTS)) {
      this.getView().getRoomUI().gunUnlock.removeWanGift();
    }
  }
}
