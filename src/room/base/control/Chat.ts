/*
 * Sends the player's emojis, throws and words to the server and plays whatever comes back from it.
 * A click only sends a message; the picture, the flight and the coin deduction all begin in the
 * handler of the server's message, so the own seat is treated like the others. Emojis reuse one
 * Movie per seat, while thrown things are loaded by key, borrowed from MCFactory and given back
 * after their flight.
 */
import { CONFIG } from '../../../core/CONFIG';
import { MCFactory } from '../../../core/motion/MCFactory';
import { Movie } from '../../../core/motion/Movie';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import { ResUtils } from '../../../core/res/ResUtils';
import type { Clip } from '../../../engine/clip';
import { tween } from '../../../engine/tween';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { isBelow } from '../../shows/ShowRoom';
import { playChatMsg } from '../../shows/seats/marks';
import { Duty } from './Duty';

/** What players send each other. */
enum Kind {
  EMOJI = 1,
  THROWN = 2,
  TEXT = 3,
}
export interface Emoji {
  type: Kind;
  /**
   * The target seat; it matters for THROWN only, since emojis and words appear at the sender's
   * seat.
   */
  tPos: number;
  id: number;
}
const EMOJI = { frames: 5, ms: 3000, x: 100, y: 125 };

/** Emojis, things thrown at other seats, and words: they cost the sender. */
export class Chat extends Duty {
  private readonly emojis = [0, 1, 2, 3].map(() => new Movie());

  override listen(): void {
    this.on(NotifyEnum.USE_EMOJI, ({ type, tPos, id }) => {
      this.hud.panels.setHideChakan();
      const sendPos = this.room.getMyPosition();
      const message = new AppMsg.SendEmojiMessage({ type, targetPos: tPos, sendPos, emojiId: Number(id) });
      NetManager.send(message, Id.SendEmojiMessage);
    });
    this.on(NotifyEnum.OPEN_CHAT_VIEW, () => this.hud.panels.openChatView());
  }
  override start(): void {
    this.hear(Id.SendEmojiMessage, (message) => this.sendEmojiMessage(message));
  }
  override end(): void {
    for (const emoji of this.emojis) emoji.destroy();
  }

  /**
   * Any other type than TEXT or THROWN is shown as an emoji, except 0, which shows nothing. The
   * deduction below doesn't depend on the type: it needs a sender still at the table and a coin
   * room.
   */
  private sendEmojiMessage({ type, targetPos, sendPos, emojiId, msg }: AppMsg.SendEmojiMessage): void {
    if (type === Kind.TEXT) playChatMsg(this.room, sendPos, msg);
    else if (type === Kind.THROWN) this.throwAt(sendPos, targetPos, emojiId);
    else if (type) this.show(sendPos, emojiId);
    const sender = this.table.getRoomerByPos(sendPos);
    if (sender && CONFIG.isCoin(this.room.getRoomId())) this.room.hits.reduceRoomerCoins(sender, CONFIG.chatCoins);
  }
  private show(seat: number, id: number): void {
    const emoji = this.emojis[seat];
    // Only seats 0 to 3 have a Movie; any other seat shows nothing.
    if (!emoji) return;
    const { x, y } = this.hud.getUserRoomStateByPos(seat, this.room.getIsFlip());
    emoji.pivot.set(EMOJI.x, EMOJI.y);
    emoji.position.set(x, isBelow(y) ? y - 90 : y + 50);
    this.room.addChild(emoji);
    // Ids are padded to two digits: 7 plays emoji07_0, 12 plays emoji12_0.
    emoji.show(`emoji${`${id}`.padStart(2, '0')}_0`, EMOJI.frames, EMOJI.ms, () => emoji.destroy());
  }
  private throwAt(from: number, to: number, id: number): void {
    const key = `magicprop0${id}`;
    ResUtils.loadRes(key, () => {
      // Loading ends later, so the room is asked at that point whether it is still loaded.
      const thrown = this.room.loaded && MCFactory.instance.getMovieClip(key, key);
      if (!thrown) return;
      const start = this.beside(from, 130);
      const end = this.beside(to, 30);
      thrown.position.set(...start);
      this.room.getEffectLayer().addChild(thrown);
      tween<Clip>(thrown)
        .wait(500)
        .to({ x: end[0], y: end[1] }, 500)
        .call(() => MCFactory.playComolete(thrown, 1, () => MCFactory.instance.revertMovieClip(thrown)));
    });
  }
  /** A place in the pond before a seat's gun. */
  private beside(seat: number, distance: number): [x: number, y: number] {
    const flip = this.room.getIsFlip();
    const { x, y } = this.hud.getGunPointByPos(seat, flip);
    // A flipped view adds 30: a throw starts 160 instead of 130 from the gun and ends 60 instead
    // of 30 from it.
    const off = flip ? distance + 30 : distance;
    return [x, isBelow(y) ? y - off : y + off];
  }
}
