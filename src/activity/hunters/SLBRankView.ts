import { OTHER_DOTS } from '../../config/eventList';
import { HistoryModel } from '../../core/model/HistoryModel';
import { Director } from '../../core/screens/Director';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { EventMediator, EventWindow } from '../parts/EventWindow';
import { ContestPage, DuelPage, LuckPage, MomentsPage } from './pages';
import { StarView } from './StarView';

const RULES = `【BOSS争霸】
1、BOSS按照所有玩家捕获该BOSS的前100笔最高奖励总和进行排名，总和越高排名越高；
2、仅前3名BOSS拥有详细榜单并发放奖励，可在【猎人对决】中查看；第4、5名仅展示名次；
3、活动开启期间，榜单每日0点结算；
4、榜单数据可能存在延迟；
注：实际奖励以【猎人对决】榜单为准，此处最多展示1个奖励。
【猎人对决】
1、前3名BOSS的榜单按照玩家单次捕获该BOSS获得的奖励进行排名；
2、以玩家的最高奖励上榜，可同时登上多个BOSS榜单；
3、上榜门槛10000亿，最多可上榜100名。
4、活动开启期间，榜单每日0点结算；
5、榜单数据可能存在延迟。`;
const MOMENTS = 3;
/** The boards of those who hunt bosses. */
export class SLBRankView extends EventWindow {
  private star?: StarView;

  constructor(first = 0) {
    super(
      {
        theme: 'boss',
        title: '猎人榜',
        red: [OTHER_DOTS.hunters, RedTipsUitls.SLB],
        rules: RULES,
        tabs: [
          { name: 'BOSS争霸', page: () => new ContestPage() },
          { name: '猎人对决', page: () => new DuelPage(() => this.closeView()) },
          { name: '幸运捕猎', page: () => new LuckPage() },
          { name: '明星时刻', red: 1, page: () => new MomentsPage() },
        ],
      },
      first,
    );
  }
  override showTab(tab: number): void {
    super.showTab(tab);
    this.ui.lastDayLab.text = tab === MOMENTS ? '记录每周重置' : '榜单每日0点结算';
    const history = Director.getModelByKey(HistoryModel);
    if (tab !== MOMENTS || !history.starTime) return;
    this.star?.destroy();
    this.star = new StarView(history.starTime);
    history.starTime = null;
    this.mark(tab, false);
  }
  override destroy(): void {
    this.star?.destroy();
    super.destroy();
  }
}

export class SLBRankMediator extends EventMediator<SLBRankView> {
  constructor(view: SLBRankView) {
    super(view, 'SLBRankMediator');
  }
}
