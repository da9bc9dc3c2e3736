/*
 * Takes players out of their seats and the own player out of the room. Leaving is asked of the
 * server first: exitRoom sends QuitRoom and starts a timer, and whichever comes first, the answer
 * or the timeout, leads to leave and back to the hall. The same message about another player frees
 * that seat instead. An accepted ChangeRoom tears down the view and loads the next room.
 */
import { Log } from '../../../core/Log';
import type { Roomer } from '../../../core/model/Roomer';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import { Director } from '../../../core/screens/Director';
import { addListenerIntoRoom, backToHall, sendIntoRoom } from '../../../core/session/entry';
import { addLoadRoomUI } from '../../../core/session/loadViews';
import { synProp, um } from '../../../core/session/player';
import { session } from '../../../core/session/session';
import { tellPlayer } from '../../../core/ui/dialogs';
import { isMe } from '../../../core/ui/me';
import * as UIUtil from '../../../core/ui/UIUtil';
import { clearTimer, setTimer } from '../../../engine/ticker';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { getPosByFlip } from '../../actors/seats';
import { forgetSeat } from '../../shows/seats/atSeats';
import { Duty } from './Duty';

/**
 * Sent as the position when the own player has no roomer in the room.
 */
const NO_SEAT = 999;
const REFUSED = 1;
/** Nobody stays in a pond that has stopped answering. */
const PATIENCE = 5000;

/** Seats that are left, the own one included, and the way to another room. */
export class Exit extends Duty {
  /**
   * Handle of the timeout that exitRoom starts; -1 until then.
   */
  private leaving = -1;

  override listen(): void {
    this.on(NotifyEnum.CLICK_EXIT_ROOM, () => this.exitRoom());
    this.on(NotifyEnum.OPEN_EXIT_PANEL, () => this.hud.panels.exitRoom());
  }
  override start(): void {
    this.hear(Id.QuitRoom, (message) => this.quitRoom(message));
    this.hear(Id.ChangeRoom, (answer) => this.changeRoom(answer));
  }
  override end(): void {
    // A timer left running would still call backToHall after the room has closed.
    clearTimer(this.leaving);
  }

  private exitRoom(): void {
    // While the connection isn't settled no answer is waited for, and the player leaves at once.
    if (!NetManager.settled) {
      this.leave();
      return;
    }
    session.leaving = true;
    const position = this.room.getMyRoomer()?.getRoomPos() ?? NO_SEAT;
    UIUtil.startLoading();
    NetManager.send(new AppMsg.QuitRoom({ position, userId: um().getUserId() }), Id.QuitRoom);
    // A second click replaces the running timeout, so the 5000 ms count from the last request.
    clearTimer(this.leaving);
    this.leaving = setTimer(() => this.leave(), PATIENCE);
  }
  private leave(): void {
    clearTimer(this.leaving);
    UIUtil.closeLoading();
    backToHall();
  }
  private quitRoom({ userId, position }: AppMsg.QuitRoom): void {
    const roomer = this.roomerOf(userId);
    // False without a roomer too. A message whose position differs from the roomer's current seat
    // removes nobody, which protects a seat from a notice that doesn't match it.
    const fits = roomer?.getRoomPos() === position;
    // Who has lost the seat already must not stay for that.
    if (isMe(userId) && (fits || !roomer)) this.leave();
    else if (!roomer) Log.info(`玩家不存在：${userId}`);
    else if (fits) this.removeSeat(roomer);
    else Log.warn('玩家信息错误！');
  }

  /** Frees a seat: nothing of its player goes on there. */
  removeSeat(roomer: Roomer): void {
    const { room, hud } = this;
    const seat = roomer.getRoomPos();
    const place = getPosByFlip(seat, room.getIsFlip());
    forgetSeat(seat);
    for (const badge of hud.getUserRoomStateByPos(seat, room.getIsFlip()).removeChildren()) badge.destroy();
    room.locks.deleteLockedObj(seat, true);
    room.locks.setLockedEffect(false, seat);
    room.locks.setRageEffect(false, seat);
    room.locks.setCloneEffect(false, seat);
    room.seats.removeBankrupt(seat);
    room.beams.clearSpecialSkillByPos(seat);
    room.beams.endSuperLaser(roomer);
    room.seats.changeGunAddStatus(roomer, 0);
    roomer.setIsClone(false);
    roomer.setIsLock(false);
    roomer.setIsRage(false);
    roomer.setIsMS(false);
    hud.guns.setGunState(place, false, roomer);
    this.table.removeRoomer(roomer);
    hud.setGunVisableByPos(place, false);
    // The panel closes only if it is open for this very seat; one opened for another player stays.
    if (hud.panels.getIsChakan() && hud.panels.getChakanPos() === seat) hud.panels.setHideChakan();
  }

  /**
   * Only status 1 refuses and keeps the player here with a message. Any other status clears the
   * current view before the loading screen is put up and the new room is entered.
   */
  changeRoom({ status, roomId }: AppMsg.ChangeRoom): void {
    if (status === REFUSED) {
      UIUtil.closeLoading();
      tellPlayer('不符合进入下一个房间的条件');
      synProp(0);
      return;
    }
    Director.clearView();
    addLoadRoomUI(Director.depth, roomId);
    addListenerIntoRoom();
    sendIntoRoom(roomId, false);
  }
}
