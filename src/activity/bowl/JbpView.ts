/*
 * Opens the bowl's event window with its single tab and turns the server's answers into payouts.
 * On start the view asks for yesterday's prize; the answer reaches the mediator, which hands it
 * back to the view to be shown in a popup of its own. The other two answers are paid at once,
 * without that popup.
 */
import { PropEnum } from '../../config/enums/items';
import { OTHER_DOTS } from '../../config/eventList';
import { NetManager } from '../../core/net/NetManager';
import { payOut, type Won } from '../../core/session/prizes';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventMediator, EventWindow } from '../parts/EventWindow';
import { BowlPage } from './BowlPage';
import { JbpGetAwardView } from './JbpGetAwardView';
import { THEME } from './JbpTaskItem';

const RULES = `活动说明
提升VIP等级、渔场捕鱼累积金币，完成任务提升加成，即可获得海量金币；
1.当前可领金币数=玩家基础金币x当前加成。玩家的基础金币和当前加成越高，可领取的金币越多；
2.基础金币=VIP等级给予金币+捕鱼消耗金币积累。玩家在渔场中捕鱼消耗的金币会进行一定比例的积累，积累上限为200亿金币；
VIP0         =5亿
VIP1-2       =10亿
VIP3-6       =20亿
VIP7-8       =50亿
VIP9         =100亿
VIP10-12     =200亿
金币奖励可随时领取，本日的领取金币总量次日可再领一次`;

/** Saves coins every day, and pays what was taken once more on the next. */
export class JbpView extends EventWindow {
  private again?: JbpGetAwardView;

  constructor() {
    super({
      theme: THEME,
      title: '聚宝盆',
      red: [OTHER_DOTS.bowl, RedTipsUitls.JBP],
      rules: RULES,
      tabs: [{ name: '今日聚宝', red: 1, page: () => new BowlPage() }],
    });
  }
  override initView(): void {
    NetManager.send({}, Id.JbpYesterdayRewardReq);
    super.initView();
  }
  /**
   * Pays nothing itself: the popup does so when it is destroyed.
   */
  getSuperAward(won: readonly Won[]): void {
    this.again = new JbpGetAwardView(won);
    this.again.open();
  }
  override destroy(): void {
    // A popup still standing goes down with the window, which also runs its payout. One the player
    // has closed is already destroyed and must not pay twice.
    if (this.again && !this.again.destroyed) this.again.destroy();
    super.destroy();
  }
}
export class JbpMediator extends EventMediator<JbpView> {
  constructor(view: JbpView) {
    super(view, 'JbpMediator');
    // payOut only returns a function; the second pair of brackets runs it right away.
    const pay = (won: readonly Won[]): void => payOut(won)();
    this.hear(Id.JbpInfoRes, ({ getGoldValue }: AppMsg.JbpInfoRes) => {
      // An answer with zero coins brings no payout.
      if (Number(getGoldValue) > 0) pay([{ itemId: PropEnum.GOLD, count: Number(getGoldValue) }]);
    });
    this.hear(Id.JbpAllRatioRewardRes, ({ addItem }: AppMsg.JbpAllRatioRewardRes) => pay(addItem));
    this.hear(Id.JbpYesterdayRewardRes, ({ addItem }: AppMsg.JbpYesterdayRewardRes) => view.getSuperAward(addItem));
  }
}
