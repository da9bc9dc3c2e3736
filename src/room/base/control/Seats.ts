/*
 * Keeps the seats of a room in step with the server's messages and the client's own notices.
 * Notices are taken up in listen and server messages in start; a handler finds the Roomer of a
 * user id, writes the new value to it, and then redraws the seat from it. For the own player the
 * value also goes to um(), so the two records have to change together. The timer of the seat hint
 * is shared by showYourPos, hideYourTips and end.
 */
import { ChangeGunState } from '../../../config/enums/items';
import { T_Gun_Table } from '../../../config/guns';
import { CenterEvent } from '../../../core/CenterEvent';
import { CONFIG } from '../../../core/CONFIG';
import { Log } from '../../../core/Log';
import { GoldDebugModel } from '../../../core/model/GoldDebugModel';
import type { Roomer } from '../../../core/model/Roomer';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_, type CenterMessage, EventCenter } from '../../../core/notify';
import { loadBehind } from '../../../core/res/loading';
import { coverShot, shownOf } from '../../../core/session/payouts';
import { um } from '../../../core/session/player';
import { takeSeat } from '../../../core/session/seats';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { Language } from '../../../core/text/Language';
import { isMe } from '../../../core/ui/me';
import { popTips } from '../../../core/ui/tips';
import { clearTimer, setTimer } from '../../../engine/ticker';
import { type AppMsg, MsgActionDefine as Id } from '../../../proto';
import { getPosByFlip } from '../../actors/seats';
import { armsOf } from '../../skills/strikes';
import { Duty } from './Duty';

const TIP_STAYS = 5000;
const ANNOUNCED_VIP = 4;
const BUSY = 99;
const ARMS = 'room_arms';
/** What a seat has on, by the name that a refusal reads. */
const LOOKS: Readonly<Record<number, string>> = {
  [ChangeGunState.CHANGE_SKIN]: '炮台',
  [ChangeGunState.CHANGE_WING]: '翅膀',
  [ChangeGunState.CHANGE_GB]: '神兵',
  [ChangeGunState.CHANGE_MS]: '秘书',
};

/** Who sits where, and how each seat looks. */
export class Seats extends Duty {
  /**
   * Timer of the hint at the own seat; it stays -1 until showYourPos first sets one.
   */
  private tip = -1;

  override listen(): void {
    this.on(NotifyEnum.HIDE_YOURTIPS, () => this.hideYourTips());
    // A notice without a seat becomes -1. That still closes an open panel, because showChakan
    // reads the seat only when none is open.
    this.on(NotifyEnum.SHOW_CHAKAN_PANEL, (screenSeat) => this.showChakan(screenSeat ?? -1));
    this.on(NotifyEnum.UPDATE_ROOM_UI_STONE, ({ userId }: { userId: number }) => this.updateRoomUIStone(userId));
    this.on(NotifyEnum.CHANGE_SKILL_SKIN, (roomer: Roomer) => this.hud.skills.checkSuperSKillBtn(roomer));
    this.on(NotifyEnum.CHECK_SANDAN_STATUS, () => {
      const me = this.room.getMyRoomer();
      if (me) this.hud.skills.checkSuperSKillBtn(me);
    });
    this.on(NotifyEnum.UPDATE_JB, ({ userid }: { userid: number }) => {
      if (isMe(userid)) this.hud.guns.modifPowHandler(null, false);
    });
  }
  override start(): void {
    this.hear(Id.IntoRoomRes, (message) => this.addPlayerInRoom(message));
    this.hear(Id.UserBalanceRes, ({ userId, coins }) => this.userBalanceBack(userId, Number(coins)));
    this.hear(Id.ChangeAutoLock, ({ mode, userid }) => {
      if (isMe(userid)) um().setAutoLock(mode);
      this.roomerOf(userid)?.setAutoLock(mode);
    });
    // The handler is an arrow field, so it keeps its `this` and is the same function here and in
    // end; a function written in place could not be removed again.
    EventCenter.addMsg(CenterEvent.CHANGE_SKIN, this.changeSkinHandler);
  }
  override end(): void {
    clearTimer(this.tip);
    EventCenter.removeMsg(CenterEvent.CHANGE_SKIN, this.changeSkinHandler);
  }

  // ── Who comes ──────────────────────────────────────────────────────────────

  private addPlayerInRoom({ playerInfo: [info] }: AppMsg.IntoRoomRes): void {
    // Of the list in the message only the first entry is read, and an empty list changes nothing.
    if (!info) return;
    const before = this.table.getRoomerByPos(info.position);
    // A position holds one player. Whoever is still recorded there has to leave before takeSeat,
    // or two Roomers would claim the same place.
    if (before) {
      Log.warn(`重复 uid=${before.getUserId()}, pos=${info.position}`);
      this.desk.exit.removeSeat(before);
    }
    const roomer = takeSeat(info);
    if (!roomer) return;
    if (isMe(info.userId)) um().setCoins(info.coins);
    // The message gives the server's seat, while the HUD counts places as they are drawn, which
    // depends on whether this view is flipped.
    this.hud.setGunVisableByPos(getPosByFlip(info.position, this.room.getIsFlip()), true);
    this.showSeat(roomer, true);
    if (!CONFIG.isMatch(this.room.getRoomId())) this.announce(roomer);
    this.bringArms();
  }
  /** What can strike here follows who sits here. */
  bringArms(): void {
    // The list is built from everyone at the table, not just from the newcomer, so one call names
    // the arms of the whole room.
    loadBehind(ARMS, this.table.getRoomerList().flatMap(armsOf));
  }
  /** A great player comes; who sat there before has been announced. */
  announce(roomer: Roomer): void {
    // The bound itself is left out: level 4 comes in silently, level 5 is shown. While
    // CONFIG.reConnect is 1, nobody is announced.
    if (CONFIG.reConnect === 1 || roomer.getVipLevel() <= ANNOUNCED_VIP) return;
    this.hud.panels.showVipJoin(roomer);
  }
  /** Draws everything that a seat shows of its player. */
  showSeat(roomer: Roomer, animate: boolean): void {
    const { seats, hits } = this.room;
    const seat = roomer.getRoomPos();
    seats.changeGunSkin(roomer, animate);
    seats.changeWingSkin(roomer, animate);
    // The stones are read from um(), which knows the own player alone, so other seats get none
    // drawn here.
    if (isMe(roomer.getUserId())) seats.setRoomerStone(seat, um().getStone());
    this.desk.setRoomGunRate(seat, roomer.getGunRate());
    const match = roomer.getDjsObj();
    // In a match the seat shows bullets and score in place of coins, hence the early return. A
    // Roomer without match data falls through to the coins even there.
    if (match && CONFIG.isMatch(this.room.getRoomId())) {
      hits.setRoomerBullet(seat, match.bulletCount);
      this.desk.showScore(roomer);
      return;
    }
    hits.setRoomerCoins(seat, roomer.getCoins());
  }

  /** The total that the server knows; what still flies to the seat isn't shown yet. */
  private userBalanceBack(userId: number, total: number): void {
    const roomer = this.roomerOf(userId);
    // From here on the shown amount replaces the server's total everywhere, so the purse, the
    // Roomer and the counter of the seat agree.
    const coins = shownOf(userId, total);
    const isOwn = isMe(userId);
    // This stands before the check for a Roomer, so the own purse is brought up to date even when
    // no seat is found for the player.
    if (isOwn) {
      um().setCoins(coins);
      this.desk.getModel(GoldDebugModel).recordSync(coins, 'syncCoinWithTenFire');
    }
    if (!roomer) return;
    roomer.setCoins(coins);
    this.room.hits.addRoomCoins(roomer.getRoomPos(), coins, isOwn);
    coverShot(userId);
  }

  // ── Guns and what they wear ────────────────────────────────────────────────

  private readonly changeSkinHandler = ({ data }: CenterMessage<AppMsg.ChangeGunRes>): void => {
    const roomer = this.roomerOf(data.userId);
    if (!roomer) {
      Log.warn(`在房间中未找到用户id：${data.userId}`);
      return;
    }
    const isOwn = isMe(data.userId);
    const { room, hud } = this;
    // The four kinds that LOOKS names share changeLook. A type that neither LOOKS nor the switch
    // below knows changes nothing.
    if (LOOKS[data.type]) {
      this.changeLook(roomer, isOwn, data);
      return;
    }
    switch (data.type) {
      case ChangeGunState.CHANGE_RATE:
        this.changeRate(roomer, isOwn, data.gunId);
        break;
      case ChangeGunState.CHANGE_POWER:
        if (isOwn) SoundMgr.playSound('jgy_change');
        break;
      case ChangeGunState.CHANGE_MS_USE:
        // For this type skinId is a status and not a look: 0 takes the mark off the Roomer, and
        // any other value sets it.
        if (isOwn) room.locks.setMSStatus(data.skinId);
        roomer.setIsMS(data.skinId !== 0);
        hud.guns.setGunTempleMsEffect(roomer, room.getIsFlip());
        break;
      case ChangeGunState.CHANGE_SANDAN:
        if (isOwn) room.beams.setSanDianStatus(data.skinId);
        // Here skinId is the added cost of the gun. It is kept on the Roomer, from where
        // Shots.sendHitReq reads it as gunAdd for own hits.
        roomer.setGunAddCost(data.skinId);
        room.seats.changeGunAddStatus(roomer, data.skinId);
        break;
    }
  };
  private changeRate(roomer: Roomer, isOwn: boolean, gunId: number): void {
    if (CONFIG.isMatch(this.room.getRoomId())) return;
    // The gun id is both the key of the table and the rate that the Roomer keeps, while the seat
    // shows the row's bulletNum. The row is looked up first, so an unknown id leaves the seat as
    // it was.
    const gun = T_Gun_Table.getVoByKey(gunId);
    if (!gun) {
      Log.warn(`炮倍不存在：${gunId}`);
      popTips(Language.getText(BUSY));
      return;
    }
    roomer.setGunRate(gunId);
    this.room.seats.setRoomerGunRate(roomer.getRoomPos(), gun.bulletNum, roomer.getIsClone());
    if (!isOwn) return;
    this.desk.gunRates.checkGunUpdate();
    SoundMgr.playSound('jgy_change');
    this.hud.skills.checkSanDianMax();
  }
  private changeLook(roomer: Roomer, isOwn: boolean, { type, state, skinId, ...rest }: AppMsg.ChangeGunRes): void {
    // Any state but 1 is a refusal, and nothing is written or redrawn. A wing refused with state 3
    // reads 更换翅膀失败-->3.
    if (state !== 1) {
      popTips(`更换${LOOKS[type]}失败-->${state}`);
      return;
    }
    const { seats } = this.room;
    const player = um();
    if (type === ChangeGunState.CHANGE_SKIN) {
      // In each branch the Roomer is written before the redraw, because the drawing call is handed
      // nothing but the Roomer and would otherwise show the old look.
      roomer.setCurSkinId(skinId);
      if (isOwn) player.setCurSkinId(skinId);
      seats.changeGunSkin(roomer);
    } else if (type === ChangeGunState.CHANGE_WING) {
      roomer.setWingId(skinId);
      if (isOwn) player.setWingId(skinId);
      seats.changeWingSkin(roomer);
    } else if (type === ChangeGunState.CHANGE_GB) {
      roomer.setGBId(skinId);
      if (isOwn) player.setGBId(skinId);
      seats.changeGunSkin(roomer);
    } else {
      // Only CHANGE_MS can arrive here, since the caller lets in just the four kinds of LOOKS.
      roomer.setMSId(skinId);
      if (isOwn) player.setMSId(skinId);
      seats.changeMsSkin(roomer);
      // This comes back to the handler in listen, which checks the skill button for the own
      // Roomer, whoever's look has changed.
      _Notification_.send(NotifyEnum.CHECK_SANDAN_STATUS);
    }
    // The message was taken apart in the parameters, so it is put together again for the
    // listeners. They hear of accepted changes only, after the seat has been redrawn.
    _Notification_.send(NotifyEnum.CHANGE_GUN_UI_LOADED, { t: type, m: { type, state, skinId, ...rest } });
  }

  private updateRoomUIStone(userId: number): void {
    if (!isMe(userId)) return;
    const stones = um().getStone();
    const seat = this.roomerOf(userId)?.getRoomPos();
    // Seat 0 is a real seat, so the test is against undefined and not for a truthy value.
    if (seat !== undefined) this.room.seats.setRoomerStone(seat, stones);
    EventCenter.sendMsg(
      CenterEvent.UPDATE_ALLHB,
      CONFIG.getHBObj(undefined, undefined, undefined, undefined, `${stones}`),
    );
  }

  // ── The own seat, and looking at others ────────────────────────────────────

  showYourPos(seat: number): void {
    this.room.seats.showYourPos(seat);
    this.room.isShowYourTips = true;
    // A second call starts the time anew; without this the older timer would hide the hint too
    // early.
    clearTimer(this.tip);
    this.tip = setTimer(() => this.hideYourTips(), TIP_STAYS);
  }
  private hideYourTips(): void {
    clearTimer(this.tip);
    // Both the timer and HIDE_YOURTIPS lead here. The flag lets the first of them hide the hint
    // and makes the other do nothing.
    if (!this.room.isShowYourTips) return;
    this.room.isShowYourTips = false;
    this.hud.hideYourPos(this.room.getMyPosition());
  }
  private showChakan(screenSeat: number): void {
    if (this.hud.panels.getIsChakan()) {
      this.hud.panels.setHideChakan();
      return;
    }
    // The notice names a place as drawn, and the table wants the server's seat. The same mapping
    // serves both directions, so it has to undo itself.
    const roomer = this.table.getRoomerByPos(getPosByFlip(screenSeat, this.room.getIsFlip()));
    if (roomer) this.room.seats.showChakan(roomer);
  }
}
