/*
 * Connects the room's view with its models and the server. Notices and server messages change the
 * models first, and the view is then told to redraw; what the player does in the pond comes back
 * through the callbacks given to initView and goes out as requests. Coins pass through setCoins on
 * their way to the seat. Own hits are paid at once and refunded if the server says so. What init
 * and listen take hold of, destroy has to give back.
 */
import { BankruptStauts } from '../config/enums/pond';
import { T_Fish_Table } from '../config/fish';
import { T_Gun_Table } from '../config/guns';
import { CONFIG } from '../core/CONFIG';
import { flyCoinsTOTOTO } from '../core/effects/coinFlights';
import { RoomModel } from '../core/model/RoomModel';
import { UserModel } from '../core/model/UserModel';
import { NotifyEnum } from '../core/NotifyEnum';
import { MessageDispatcher } from '../core/net/MessageDispatcher';
import { NetManager } from '../core/net/NetManager';
import * as ProtobufUtil from '../core/net/ProtobufUtil';
import { MediatorBase } from '../core/screens/MediatorBase';
import * as GlobalManager from '../core/session/GlobalManager';
import { coverShot, shownOf } from '../core/session/payouts';
import { syncItem } from '../core/session/rewards';
import { SoundMgr } from '../core/sound/SoundMgr';
import { openConfirmByTwoButton } from '../core/ui/dialogs';
import { isMe } from '../core/ui/me';
import { popTips } from '../core/ui/tips';
import * as UIUtil from '../core/ui/UIUtil';
import { TimeUtil } from '../core/util/TimeUtil';
import { clearTimer, setTimer } from '../engine/ticker';
import { AppMsg, MsgActionDefine as Id } from '../proto';
import * as FrameUtil from './FrameUtil';
import type { RoomView } from './RoomView';
import { placeOf } from './shows/ShowRoom';
import { clearWins, showWin } from './wins';

/**
 * What listen registers and destroy gives up: an id added to listen belongs here too, or its
 * handler outlives the room.
 */
const HEARD = [
  Id.AddFish,
  Id.PondFishes,
  Id.FishRemoveMsg,
  Id.FishingHitRes,
  Id.FishingGunRes,
  Id.UserBalanceRes,
  Id.IntoRoomRes,
  Id.QuitRoom,
] as const;

/**
 * For ADD_COINS the count is a difference, for REPLACE_COINS the whole new balance.
 */
interface SeatCoins {
  userId: number;
  count: number;
}

interface PurseNews {
  status: BankruptStauts;
  userId: number;
  /** When a relief can be claimed; -1 for none. */
  time?: number;
  coins?: number;
}
/** What a player's own messages about his empty purse ask for. */
const CLAIM = 7;
const HOW_IS_IT = -1;

/** Speaks with the room's server: who comes, what swims, who has won what. */
export class RoomMediator extends MediatorBase<RoomView> {
  private readonly room = this.getModel(RoomModel);
  private readonly player = this.getModel(UserModel);
  /**
   * Handle of the timer that will claim the relief; -1 until one was set.
   */
  private relief = -1;

  constructor(view: RoomView) {
    super(view, 'RoomMediator');
  }

  override init(): void {
    this.subscrib(NotifyEnum.OPEN_EXIT_PANEL, () => this.askToLeave());
    this.subscrib(NotifyEnum.SYNC_MAJOR, () => GlobalManager.synProp());
    this.subscrib(NotifyEnum.ADD_COINS, ({ userId, count }: SeatCoins) => {
      // The own balance is read from the player's model, a stranger's from his seat; an unknown
      // user counts as 0.
      const had = isMe(userId) ? this.player.getCoins() : this.room.getRoomerById(userId)?.getCoins();
      this.setCoins(userId, (had ?? 0) + count);
    });
    this.subscrib(NotifyEnum.REPLACE_COINS, ({ userId, count }: SeatCoins) => this.setCoins(userId, count));
    this.subscrib(NotifyEnum.BANKRUPT_MESSAGE, (news: PurseNews) => this.purseChanged(news));
    GlobalManager.addReconnectListener();
    CONFIG.addGameMouse();
  }
  override onAdded(): void {
    const view = this.getView();
    const userId = this.player.getUserId();
    const isFlip = (this.room.getRoomerById(userId)?.getRoomPos() ?? 0) > 1;
    // Has to come before the seats and fish: it sets the own id and CONFIG.isFlipY, from which
    // each new Gun picks its corner.
    view.initView(userId, isFlip, {
      canFire: () => {
        if (this.player.getCoins() > 0) return true;
        popTips('金币不足~');
        return false;
      },
      fired: (angle, bulletId) => {
        const shot = ProtobufUtil.getGunSend();
        shot.angle = angle;
        shot.bulletId = bulletId;
        NetManager.send(shot, Id.FishingGunReq);
      },
      hit: (uid) => this.hit(uid),
      leave: () => this.askToLeave(),
    });
    for (const seat of this.room.getRoomerList()) view.addSeat(seat);
    for (const fish of this.room.getFishList()) view.addFish(fish);
    this.listen();
    UIUtil.closeLoading();
    GlobalManager.closeLoadRoomUI();
    SoundMgr.playBGM('bgm_scene1');
    // The server takes this for the sign that the room stands.
    GlobalManager.checkChargeLog();
    NetManager.send(new AppMsg.Bankrupt({ state: HOW_IS_IT }), Id.Bankrupt);
  }

  private listen(): void {
    const view = this.getView();
    for (const id of HEARD) MessageDispatcher.unregister(id);
    MessageDispatcher.register(Id.AddFish, (fish: AppMsg.AddFish) => view.addFish(fish));
    MessageDispatcher.register(Id.PondFishes, ({ fishes }: AppMsg.PondFishes) => {
      for (const fish of fishes) view.addFish(fish);
    });
    MessageDispatcher.register(Id.FishRemoveMsg, ({ fishUid }: AppMsg.FishRemoveMsg) => view.removeFish(fishUid));
    MessageDispatcher.register(Id.FishingHitRes, (answer: AppMsg.FishingHitRes) => this.caught(answer));
    MessageDispatcher.register(Id.FishingGunRes, ({ userId, gun }: AppMsg.FishingGunRes) => {
      // The own shot was already shown when it was fired; showing the server's answer too would
      // double it.
      if (userId !== this.player.getUserId()) view.showShot(userId, gun?.angle ?? 0);
    });
    MessageDispatcher.register(Id.UserBalanceRes, ({ userId, coins }: AppMsg.UserBalanceRes) => {
      this.setCoins(userId, shownOf(userId, Number(coins)));
    });
    MessageDispatcher.register(Id.IntoRoomRes, (reply: AppMsg.IntoRoomRes) => {
      GlobalManager.rcvPlayerInfos(reply);
      for (const { userId } of reply.playerInfo) {
        const seat = this.room.getRoomerById(userId);
        // addSeat replaces the gun of a user who already sits here, so a repeated reply leaves no
        // second one.
        if (seat) view.addSeat(seat);
      }
    });
    MessageDispatcher.register(Id.QuitRoom, ({ userId }: AppMsg.QuitRoom) => this.left(userId));
  }

  // ── Shots and coins ────────────────────────────────────────────────────────

  private setCoins(userId: number, coins: number): void {
    // Seat and player hold separate balances: canFire asks the player's, hit the seat's. For the
    // own user both must change together.
    this.room.getRoomerById(userId)?.setCoins(coins);
    if (userId === this.player.getUserId()) this.player.setCoins(coins);
    this.getView().freshSeat(userId);
  }
  private hit(uid: number): void {
    const userId = this.player.getUserId();
    const seat = this.room.getRoomerById(userId);
    const cost = T_Gun_Table.getVoByKey(seat?.getGunRate())?.bulletNum ?? 0;
    // Without a seat, while the connection isn't settled or with an empty purse, the hit is
    // neither paid nor sent.
    if (!seat || !NetManager.settled || seat.getCoins() <= 0) return;
    // The last shot takes what is left.
    this.setCoins(userId, Math.max(0, seat.getCoins() - cost));
    coverShot(userId);
    const request = ProtobufUtil.getHitSend();
    request.fishId = uid;
    request.cost = cost;
    NetManager.send(request, Id.FishingHitReq);
  }
  private caught({ fishingHit, status }: AppMsg.FishingHitRes): void {
    for (const { userId, fishId, voId, getItems, effect, bulletCost } of fishingHit) {
      const seat = this.room.getRoomerById(userId);
      // The status holds for the whole message: 1 gives each shooter his cost back and leaves the
      // fish swimming.
      if (status === 1) {
        if (seat) this.setCoins(userId, seat.getCoins() + Number(bulletCost));
        continue;
      }
      // Comes before the check for the seat: the fish has to vanish even if its shooter is no
      // longer known here.
      this.room.removeRoomLiveFish(fishId);
      const from = this.getView().removeFish(fishId);
      const kind = T_Fish_Table.getVoByKey(voId);
      if (!seat) continue;
      // The place is missing if the fish had already left the view. Then there is nowhere to start
      // a show from, and the items go to syncItem directly.
      if (from && kind) {
        SoundMgr.playFishDeathSound(kind.id);
        showWin(this.getView(), seat, { kind, items: getItems, effect, bulletCost: Number(bulletCost), from });
      } else syncItem(userId, getItems, false, true);
    }
  }

  // ── An empty purse ─────────────────────────────────────────────────────────

  private purseChanged({ status, userId, time = -1, coins = 0 }: PurseNews): void {
    const seat = this.room.getRoomerById(userId);
    if (!seat) return;
    const view = this.getView();
    const isOwn = isMe(userId);
    // Fresh news about the own purse replaces the old wait, so two claims never run side by side.
    if (isOwn) clearTimer(this.relief);
    // The old mark goes whatever the status is; only BANKRUPT puts up a new one.
    FrameUtil.clearBankruptByPos(seat.getRoomPos());
    if (status === BankruptStauts.BANKRUPT) {
      this.setCoins(userId, 0);
      view.showBankrupt(seat);
      if (isOwn && time >= 0) this.awaitRelief(time);
    } else if (status === BankruptStauts.GET_SUCC) {
      const { x, y } = placeOf(view, seat);
      flyCoinsTOTOTO(coins, 8, view.getEffectLayer(), [x, y(50)], userId, [x, y(250)], true);
    }
  }
  private awaitRelief(time: number): void {
    // The time is in seconds on the clock of getCurrTime. With 12.6 seconds to go the tip says 13
    // and the claim goes out after 14, one second of reserve; a time already past gives 0 and a
    // claim after one second.
    const seconds = Math.max(0, Math.ceil(time - TimeUtil.getCurrTime()));
    popTips(`金币用完了，${seconds}秒后送上救济金~`);
    this.relief = setTimer(
      () => NetManager.send(new AppMsg.Bankrupt({ state: CLAIM }), Id.Bankrupt),
      (seconds + 1) * 1000,
    );
  }

  // ── Leaving ────────────────────────────────────────────────────────────────

  private askToLeave(): void {
    openConfirmByTwoButton(null, () => this.leave(), null, '确定要离开房间吗？');
  }
  /**
   * Only asks: the loading screen stays up until the server's own QuitRoom arrives and left takes
   * the player back to the hall.
   */
  private leave(): void {
    const userId = this.player.getUserId();
    const position = this.room.getRoomerById(userId)?.getRoomPos() ?? 0;
    UIUtil.startLoading();
    NetManager.send(new AppMsg.QuitRoom({ position, userId }), Id.QuitRoom);
  }
  /**
   * Serves strangers and the own player alike; for a stranger it ends with his seat, for the own
   * user the hall follows.
   */
  private left(userId: number): void {
    const seat = this.room.getRoomerById(userId);
    if (seat) this.room.removeRoomer(seat);
    this.getView().removeSeat(userId);
    if (userId === this.player.getUserId()) GlobalManager.backToHall();
  }

  override destroy(): void {
    for (const id of HEARD) MessageDispatcher.unregister(id);
    // Not part of HEARD, so it has to be given up by itself.
    MessageDispatcher.unregister(Id.LoginRes);
    CONFIG.removeGameMouse();
    // A claim still waiting would otherwise be sent after the room is gone.
    clearTimer(this.relief);
    clearWins();
    this.getView().destroy();
  }
}
