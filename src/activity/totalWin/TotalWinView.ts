import { EventMediator, EventWindow } from '../parts/EventWindow';
import { ExchangePage } from './ExchangePage';
import { FeedPage, OwnPage } from './pages';
import { WinnersPage } from './WinnersPage';
import { THEME } from './wins';

/** What each tab tells of itself. */
const HINTS = [
  '最高获得1000亿以上可上榜，榜单每10分钟刷新1次，每日0：00重置',
  '只对1000亿以上BOSS记录进行播报显示',
  '仅限本设备BOSS记录，最多保留50条',
  '',
];

/** Who wins most energy from one boss, today's great catches, and what the places' points buy. */
export class TotalWinView extends EventWindow {
  constructor() {
    super({
      theme: THEME,
      title: '全服捕获榜',
      tabs: [
        { name: '捕获榜', page: () => new WinnersPage() },
        { name: '捕获播报', page: () => new FeedPage() },
        { name: '我的记录', page: () => new OwnPage() },
        { name: '积分商城', page: () => new ExchangePage() },
      ],
    });
  }
  override showTab(tab: number): void {
    super.showTab(tab);
    this.ui.lastDayLab.text = HINTS[tab];
  }
}

export class TotalWinMediator extends EventMediator<TotalWinView> {
  constructor(view: TotalWinView) {
    super(view, 'TotalWinMediator');
  }
}
