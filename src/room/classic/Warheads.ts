/*
 * Sends the player's own warheads to the server and plays the blasts that it reports, whoever
 * fired them. Firing begins with a notification, which a button or a lesson can send alike.
 * Nothing explodes on the request itself: effects and coins wait for the answer.
 */
import { PropEnum } from '../../config/enums/items';
import { CONFIG } from '../../core/CONFIG';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { Language } from '../../core/text/Language';
import { isMe } from '../../core/ui/me';
import { popTips } from '../../core/ui/tips';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { shakeWindow } from '../actors/shakes';
import { Duty } from '../base/control/Duty';
import { winningsOf } from '../base/control/winnings';
import { bobmHexEffect } from '../shows/blasts';
import { playCaipan } from '../shows/plates/plates';
import { baoFuEffect } from '../shows/wins/bigWins';

const STILL_FLIES = 10;

/** Warheads: the player fires one, and everybody sees what it blows out of the water. */
export class Warheads extends Duty {
  override listen(): void {
    this.on(NotifyEnum.USE_WARHEAD, ({ itemid, num }: { itemid: number; num?: number }) => this.fire(itemid, num));
  }
  override start(): void {
    this.hear(Id.UseWarheadRes, (blast) => this.useWarheadBack(blast));
  }

  private fire(itemId: number, num = 0): void {
    const { warheads } = this.hud;
    // While the last one reloads, the player gets a tip and no request goes out.
    if (warheads?.isReloading) {
      popTips(Language.getText(STILL_FLIES));
      return;
    }
    warheads?.reload(itemId);
    // A count of 0 is left out of the message: fire(id) sends just the itemId, fire(id, 1) sends
    // num 1 as well.
    NetManager.send(new AppMsg.UseWarheadReq(num > 0 ? { itemId, num } : { itemId }), Id.UseWarheadReq);
    // Before the boss of the world the next one may follow soon.
    if (!CONFIG.isBossRoom(this.room.getRoomId())) this.hud.closeWarGroup();
  }
  private useWarheadBack(blast: AppMsg.UseWarheadRes): void {
    const { userId, itemId, addCoins } = blast;
    const { room } = this;
    // The coins are wrapped as a single gold item, so that they run through the same reckoning as
    // other prizes.
    const { items, coins, pay } = winningsOf(userId, [{ itemId: PropEnum.GOLD, count: Number(addCoins) }]);
    this.hud.warheads?.closeUseWarPanel();
    shakeWindow(room);
    // The seat is looked up only when this runs, as the player may have left since the answer
    // came.
    const show = (): void => {
      const roomer = this.roomerOf(userId);
      if (!roomer) return;
      const plateKey = `d_${itemId}`;
      if (isMe(userId)) baoFuEffect({ room, roomer, items, pay, plateKey });
      else {
        // For others the coins are booked here; for the player himself, pay goes along to the big
        // win effect.
        pay.book();
        playCaipan(room, roomer, coins, plateKey);
      }
      room.seats.removeBankrupt(roomer.getRoomPos());
      roomer.setBankrupt(false);
    };
    bobmHexEffect(show, this, blast, room);
  }
}
