import { T_Call_Super_Table } from '../../../config/fish';
import { T_Gun_Table } from '../../../config/guns';
import { CONFIG } from '../../../core/CONFIG';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { quietly } from '../../../core/res/loading';
import { Director } from '../../../core/screens/Director';
import { closeLoadRoomUI } from '../../../core/session/loadViews';
import { um } from '../../../core/session/player';
import { payOut } from '../../../core/session/prizes';
import { isMe } from '../../../core/ui/me';
import { clearTimer, setTimer } from '../../../engine/ticker';
import { type AppMsg, MsgActionDefine as Id } from '../../../proto';
import { BaseRoomMediator } from '../../base/BaseRoomMediator';
import { BossExit } from '../../boss/BossBody';
import type { NengHeRoomView } from './NengHeRoomView';

const BOSS = 66_778_899;
const CHOOSE_FIRST = 1;
/** For so many shots the energy shall last. */
const SHOTS = 200;
/** No boss takes longer to die. */
const PATIENCE = 15_000;

/** The controller of a hunt for a boss of one's own. */
export class NengHeRoomMediator extends BaseRoomMediator<NengHeRoomView> {
  /** Shows what the hunt has brought. */
  private prize?: () => void;
  private fall = -1;

  override init(): void {
    super.init();
    this.subscrib(NotifyEnum.SHOW_BOSS_FIGHT_RESULT, () => this.showResult());
  }
  protected override uiLoadEnd(): void {
    super.uiLoadEnd();
    this.hear(Id.BossNhCallRewardRes, (reward) => this.bossNhCallReward(reward));
    closeLoadRoomUI();
    if (CONFIG.surperZhaoHuanBoss === CHOOSE_FIRST) CONFIG.openNengHeChooseView();
    else this.addNengHeBoss();
  }
  override destroy(): void {
    this.showResult();
    super.destroy();
  }

  private addNengHeBoss(): void {
    const called = T_Call_Super_Table.getVoByCount(CONFIG.surperZhaoHuanCount);
    if (!called) return;
    this.pond.placeBoss(BOSS, called.bossid);
    this.getView().getRoomUI().summon.visible = false;
  }
  override getCreateTiem(): number {
    return 0;
  }
  /** Hits alone are told here. */
  protected override gunSend(): void {}
  /** The own gun follows the energy. */
  override setRoomGunRate(seat: number, gunId: number): void {
    const view = this.getView();
    const me = view.getMyRoomer();
    if (!me || me.getRoomPos() !== seat) {
      super.setRoomGunRate(seat, gunId);
      return;
    }
    const guns = T_Gun_Table.getAllVo();
    const fits = guns.findLast(({ id, bulletNum }) => id <= um().getMaxGunID() && bulletNum < me.getCoins() / SHOTS);
    const { id, bulletNum } = fits ?? guns[0];
    me.setGunRate(id);
    view.seats.setRoomerGunRate(seat, bulletNum);
  }
  protected override updateMainState(): void {
    this.getView().getRoomUI().refreshNengHe();
  }
  /** Counts for others alone: the own prize has a message of its own, and a purchase comes with the balance. */
  override roomItemAddBack(given: AppMsg.RoomItemAdd): void {
    if (!isMe(given.uid)) super.roomItemAddBack(given);
  }

  private bossNhCallReward({ getItems }: AppMsg.BossNhCallRewardRes): void {
    _Notification_.send(NotifyEnum.AUTO_GUN_FIRE, false);
    const boss = this.pond.takeBoss(BOSS);
    this.prize = payOut(getItems, { after: () => this.again() });
    boss?.playBossFightDead(BossExit.KILLED);
    clearTimer(this.fall);
    if (boss) this.fall = setTimer(() => this.showResult(), PATIENCE);
    else this.showResult();
  }
  private showResult(): void {
    clearTimer(this.fall);
    const { prize } = this;
    this.prize = undefined;
    if (!prize) return;
    this.getView().poolAllBullet();
    prize();
  }
  private again(): void {
    if (this.getView().destroyed || !this.getView().loaded) return;
    this.getView().getRoomUI().summon.visible = true;
    // Who reads something else, or is about to leave, has the key. Who still taps would call one unread, for his cards.
    const stands = (): boolean => !Director.windows.length;
    if (stands()) quietly(() => CONFIG.openNengHeChooseView(), { stands, waits: () => false });
  }
}
