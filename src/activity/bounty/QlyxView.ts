/*
 * Builds the bounty event's window with its three tabs, and pays out what the event's answers
 * bring. The view picks its look once, in the constructor, and hands the same theme to each page
 * it creates. The mediator hears the server: the general answer supplies the dates shown in the
 * window, and the four answers to claims and exchanges go to payOut. The pages listen to some of
 * the same messages for their own purposes, so paying out belongs here and asking anew belongs to
 * them.
 */
import { T_RewardActive_Table, T_RewardCJ_Table, T_RewardTask_Table } from '../../config/events';
import { signOf } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { Director } from '../../core/screens/Director';
import { payOut } from '../../core/session/prizes';
import { TimeUtil } from '../../core/util/TimeUtil';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventMediator, EventWindow, WHOLE } from '../parts/EventWindow';
import { lit } from '../parts/lights';
import { FeatsPage } from './FeatsPage';
import { TasksPage } from './TasksPage';
import { TokensPage } from './TokensPage';

/** The event's second dress. */
const WINTER = 2;
const RULES = `1.每日可免费刷新任务3次，3次后按10/30/60/90/120/150符石消耗递增，最高为150符石。
2.活动任务，每次锁定需消耗10符石，锁定任务后刷新，锁定未完成任务不会被刷新。
   [捕获令]，经典场内，击杀非boss鱼类任务
   [乾坤令]，游戏过程中使用各种道具任务
   [海王令]，炮倍，累赢等开炮任务
   [击杀令]，经典场内，击杀boss类任务
   [神魔令]，众神战场内，击杀boss类任务
3.活动兑换，可以通过活动任务及活动成就获得活动奖励物品兑换游戏内道具，达单物品限购上限无法继续兑换。
4.活动成就，根据活动任务完成情况可以进行额外活动奖励物品领取。`;

/** Bounties for tokens, what many of them bring, and what tokens buy. */
export class QlyxView extends EventWindow {
  constructor() {
    // The model is read only here, so a skin that changes later shows up the next time the window
    // is built.
    const isWinter = Director.getModelByKey(HDModel).getQLYXSkin() === WINTER;
    const theme = isWinter ? 'snow' : 'bounty';
    super({
      theme,
      title: '悬赏令',
      event: 'bounty',
      hasHero: true,
      land: isWinter ? { art: 'dongrinuanxue', height: 703, width: 1197 } : undefined,
      rules: RULES,
      tabs: [
        { name: '悬赏任务', red: 1, page: () => new TasksPage(theme) },
        { name: '悬赏成就', red: 2, page: () => new FeatsPage(theme) },
        { name: '悬赏兑换', page: () => new TokensPage(theme) },
      ],
    });
  }
  override initView(): void {
    super.initView();
    // The lit title belongs to the standard look; the winter look ends here without it.
    if (this.look.theme !== 'bounty') return;
    const { y, scale } = signOf(WHOLE.height).place;
    this.ui.root.addChild(lit('qlyxMc', { x: WHOLE.width / 2, y, scale }, false, 'title'));
  }
  showTime(from: number, to: number): void {
    this.ui.lastDayLab.text = `活动时间:${TimeUtil.longToDateStr1(from)}-${TimeUtil.longToDateStr1(to)}`;
  }
}
export class QlyxMediator extends EventMediator<QlyxView> {
  constructor(view: QlyxView) {
    super(view, 'QlyxMediator');
    // The times arrive in a form that needs converting to plain numbers before they can be
    // formatted.
    this.hear(Id.RewardInfoRes, ({ st, et }: AppMsg.RewardInfoRes) => view.showTime(Number(st), Number(et)));
    // payOut returns a function, hence the second pair of brackets that runs it. Without a
    // matching record the list of awards is empty.
    this.hear(Id.RewardTaskRes, ({ task }: AppMsg.RewardTaskRes) =>
      payOut(T_RewardTask_Table.getVoByKey(task?.id ?? 0)?.award ?? [])(),
    );
    this.hear(Id.RewardLiveRes, ({ id }: AppMsg.RewardLiveRes) =>
      payOut(T_RewardActive_Table.getVoByKey(id)?.award ?? [])(),
    );
    // A record of this table holds a single award rather than a list, so it is wrapped in one, and
    // nothing is paid when the record is missing.
    this.hear(Id.RewardCJRes, ({ cjTasks }: AppMsg.RewardCJRes) => {
      const award = T_RewardCJ_Table.getVoByKey(cjTasks?.id ?? 0)?.award;
      if (award) payOut([award])();
    });
    this.hear(Id.RewardExRes, ({ awards }: AppMsg.RewardExRes) => payOut(awards ? [awards] : [])());
  }
}
