import { CONFIG } from '../../core/CONFIG';
import { LotteryModel } from '../../core/model/lotteries';
import { NotifyEnum } from '../../core/NotifyEnum';
import { MsgActionDefine as Id } from '../../proto';
import { isSet } from '../../proto/message';
import { Duty } from '../base/control/Duty';
import type { RoomUI } from '../hud/RoomUI';

/** Bonus fish fill the star river, which a player may draw from now and then. */
export class Lottery extends Duty {
  override listen(): void {
    this.on(NotifyEnum.LOTTERY_UI_LOAD_END, () => this.show());
    this.on(NotifyEnum.OPEN_LOTTERY_UI, () => CONFIG.openLuckyXhbz());
  }
  override start(): void {
    this.hear(Id.LotteryConditonAccumulate, (news) => {
      const river = this.desk.getModel(LotteryModel);
      if (isSet(news, 'integral')) river.setScore(Number(news.integral));
      if (isSet(news, 'killNum')) river.setKillNum(news.killNum);
      if (isSet(news, 'todayDrawTimes')) river.setTodayCount(news.todayDrawTimes);
      this.show();
    });
    // What is known already: a server may speak of it again only when it changes.
    this.show();
  }
  private show(): void {
    (this.hud as RoomUI).lottery.fresh();
  }
}
