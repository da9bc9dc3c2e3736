/*
 * Helps a player who is out of coins, driven by one server message whose type decides what
 * happens. An offer opens a dialog; accepting it sends a request, and the answer to that comes
 * back through the same handler to be booked and shown. Declining leaves the room instead.
 */
import { PropEnum } from '../../config/enums/items';
import { CONFIG } from '../../core/CONFIG';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { openItemConfirm } from '../../core/ui/dialogs';
import { openCommonGainByPos } from '../../core/ui/gains';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { Duty } from '../base/control/Duty';
import { winningsOf } from '../base/control/winnings';

/**
 * USED goes both ways: as the type of the request and as the type of its answer. Answers of other
 * types are ignored.
 */
enum Kind {
  OFFER = 1,
  RELIEF = 2,
  USED = 3,
}

/** Who has run out of coins but holds dear items may turn them into coins with one tap. */
export class Unbankrupt extends Duty {
  override start(): void {
    this.hear(Id.UnbankruptRes, ({ type, items }) => {
      if (type === Kind.OFFER) this.offer(items);
      else if (type === Kind.RELIEF || type === Kind.USED) this.bring(type, items);
    });
  }

  private offer(items: AppMsg.GetItem[]): void {
    const use = (): void => NetManager.send(new AppMsg.UnbankruptReq({ type: Kind.USED }), Id.UnbankruptReq);
    const leave = (): void => _Notification_.send(NotifyEnum.CLICK_EXIT_ROOM);
    const text = '您有大量高价值道具，是否一键使用';
    const dialog = openItemConfirm(Director.getTopLayer(), use, this, text, items, leave);
    dialog.setOkBtnText('一键使用');
    dialog.setCancleBtnText('返回大厅');
  }
  private bring(kind: Kind, items: AppMsg.GetItem[]): void {
    const { coins, pay } = winningsOf(um().getUserId(), items);
    // Both kinds are booked before anything opens; USED then lists the items, RELIEF shows just
    // the sum of coins.
    pay.book();
    if (kind === Kind.USED) openCommonGainByPos(null, items);
    else CONFIG.openUnbankruptPop(CONFIG.expandCurrencyNum(PropEnum.GOLD, coins));
  }
}
