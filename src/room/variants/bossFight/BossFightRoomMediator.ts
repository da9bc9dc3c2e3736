/*
 * Links the server's messages with the BossFightModel, the HUD and the lasers for a fight between
 * two camps. Room info either places the boss or opens the choice of camp, bullet changes set
 * laser levels and core counts, and the end message takes the boss away and asks for the room
 * state again. The model's Result flag spans the time from the end of a fight until its outcome is
 * shown; meanwhile room info does not open the camp choice.
 */
import { PropEnum } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import { BossFightModel } from '../../../core/model/BossFightModel';
import { RoomModel } from '../../../core/model/RoomModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import { LoaderUtil } from '../../../core/res/LoaderUtil';
import { closeLoadRoomUI } from '../../../core/session/loadViews';
import { coverShot, shownOf } from '../../../core/session/payouts';
import { um } from '../../../core/session/player';
import { payOut } from '../../../core/session/prizes';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { isMe } from '../../../core/ui/me';
import { clearTimer, setTimer } from '../../../engine/ticker';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { BaseRoomMediator } from '../../base/BaseRoomMediator';
import { BossExit } from '../../boss/BossBody';
import { type BossFightRoomView, GOD } from './BossFightRoomView';

const { ENERGY_WARHEAD: CORE } = PropEnum;
const LIVES = 1;
const PLAIN_RATE = 1;
/** A rest as short as this is over. */
const NO_REST = 3;
const TIMED = 4;
const OVER = 5;
/** No god takes longer to go. */
const PATIENCE = 15_000;

/** The controller of the fight of the camps. */
export class BossFightRoomMediator extends BaseRoomMediator<BossFightRoomView> {
  private readonly fight = this.getModel(BossFightModel);
  /**
   * Timer that shows the outcome if no notification does so first; -1 until a boss has fallen.
   */
  private fall = -1;

  override init(): void {
    super.init();
    this.subscrib(NotifyEnum.BOSS_FIGHT_OTHER, (what: string) => {
      if (what === 'change') this.getView().getRoomUI().chooseChangeView();
    });
    this.subscrib(NotifyEnum.SHOW_BOSS_FIGHT_RESULT, () => this.showBossFightResult());
  }
  protected override uiLoadEnd(): void {
    super.uiLoadEnd();
    // The listeners stand before sendIntoRoom asks for the state, so the answer finds them.
    this.hear(Id.BossFightRoomInfoRes, (info) => this.bossFightRoomInfoRes(info));
    this.hear(Id.BossFightBulletChangeRes, (laser) => this.bossFightBulletChangeRes(laser));
    this.hear(Id.BossFightDamageChangeRes, ({ damage }) => {
      this.fight.Damage = damage;
      this.getView().getRoomUI().freshTitleUI();
    });
    this.hear(Id.BossFightEndRes, (end) => this.bossFightEndRes(end));
    this.hear(Id.BossFightRewardRes, ({ list }) => {
      // The result of payOut is a function: the prize is held here and booked when that function
      // is called.
      this.fight.prize = payOut(list);
    });
    closeLoadRoomUI();
    this.purses.checkBankrupt();
    this.sendIntoRoom();
  }
  private sendIntoRoom(): void {
    NetManager.send(new AppMsg.EmptyReq(), Id.BossFightRoomInfoReq);
  }
  override destroy(): void {
    clearTimer(this.fall);
    // The model is fetched by key and not owned here, so a waiting outcome or prize has to be
    // wiped or it would carry over into the next fight room.
    this.fight.Result = false;
    this.fight.prize = undefined;
    super.destroy();
  }

  /** Gods are there at once. */
  override getCreateTiem(): number {
    return 0;
  }
  override setRoomGunRate(seat: number): void {
    this.getView().seats.setRoomerGunRate(seat, PLAIN_RATE);
  }
  /** What others spend; the own cores are told with each shot. */
  override roomItemAddBack(given: AppMsg.RoomItemAdd): void {
    if (isMe(given.uid)) return;
    // A negative core count is a spend: -3 takes 3 off the roomer's shown cores, and the message
    // then skips the base handling. If the roomer is unknown, the spend is dropped.
    const spent = given.items.find(({ itemId, count }) => itemId === CORE && Number(count) < 0);
    const roomer = this.getModel(RoomModel).getRoomerById(given.uid);
    if (!spent) super.roomItemAddBack(given);
    else if (roomer) this.getView().hits.reduceRoomerCoins(roomer, -Number(spent.count));
  }

  // ── Gods come ──────────────────────────────────────────────────────────────

  private bossFightRoomInfoRes({ type, bossId, damage, cd, borthTime }: AppMsg.BossFightRoomInfoRes): void {
    const { fight } = this;
    const view = this.getView();
    const hud = view.getRoomUI();
    // A cd of 2 is stored as 0, while 3 stays 3. The HUD reads the model in freshTitleUI, so the
    // values must be stored before that call.
    Object.assign(fight, { Type: type, BossId: bossId, Damage: damage, Cd: cd < NO_REST ? 0 : cd });
    hud.freshTitleUI();
    if (type === LIVES && bossId) {
      SoundMgr.playBGM(LoaderUtil.getBossBGSound(bossId));
      this.pond.placeBoss(GOD, bossId);
      hud.showGunBtn();
      view.seats.setBossTime(TIMED, bossId, borthTime);
      return;
    }
    view.lasers.clear();
    // A living type without a boss id also gets here: the lasers go out, but no camp choice opens.
    if (type !== LIVES && !fight.Result) hud.chooseChangeView();
  }
  private bossFightBulletChangeRes({ pid, bulletNum, coin, syncSelf }: AppMsg.BossFightBulletChangeRes): void {
    const roomer = this.getModel(RoomModel).getRoomerById(pid);
    if (!roomer) return;
    const view = this.getView();
    view.lasers.setLevel(roomer, bulletNum);
    // Cores won but still to be shown are held out of the display: a coin of 48 with 9 waiting
    // shows 39, while updateItem below gets the full 48.
    const cores = shownOf(pid, Number(coin));
    if (isMe(pid)) {
      // Without syncSelf the own laser has already taken its new level, but the own core count
      // stays as it is.
      if (!syncSelf) return;
      um().setCoins(cores);
      um().updateItem(CORE, Number(coin));
    }
    roomer.setCoins(cores);
    view.hits.setRoomerCoins(roomer.getRoomPos(), cores);
    coverShot(pid);
  }

  // ── And fall ───────────────────────────────────────────────────────────────

  private bossFightEndRes({ winGroup, info }: AppMsg.BossFightEndRes): void {
    const { fight } = this;
    const view = this.getView();
    fight.Result = true;
    fight.WinGroup = winGroup;
    fight.setEndInfo(info);
    view.lasers.clear();
    const god = this.pond.takeBoss(GOD);
    god?.playBossFightDead(fight.Group === winGroup ? BossExit.KILLED : BossExit.LEAVES);
    view.seats.setBossTime(OVER, fight.BossId, 0);
    // The answer can arrive while the boss is still going; Result, set above, keeps it from
    // opening the camp choice too early.
    this.sendIntoRoom();
    clearTimer(this.fall);
    // The outcome waits for SHOW_BOSS_FIGHT_RESULT, but 15 seconds at most. With no boss in the
    // pond there is no exit to wait for.
    if (god) this.fall = setTimer(() => this.showBossFightResult(), PATIENCE);
    else this.showBossFightResult();
  }
  /** The god has gone, whichever way. */
  private showBossFightResult(): void {
    const { fight } = this;
    clearTimer(this.fall);
    // Both the notification and the timer lead here. Whichever comes first lowers Result, so one
    // end message shows one outcome.
    if (!fight.Result) return;
    fight.Result = false;
    if (fight.Group === fight.WinGroup) CONFIG.openBossFightResult(this.getView());
    else this.getView().getRoomUI().chooseRunView();
  }
}
