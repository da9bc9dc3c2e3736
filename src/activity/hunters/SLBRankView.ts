import { OTHER_DOTS } from '../../config/eventList';
import { CONFIG } from '../../core/CONFIG';
import { carved, gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { HistoryModel } from '../../core/model/HistoryModel';
import { RedPointModel } from '../../core/model/RedPointModel';
import { IconUtil } from '../../core/res/IconUtil';
import { Director } from '../../core/screens/Director';
import { PopUp } from '../../core/ui/PopUp';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { picture, skinned } from '../../engine/skin';
import { clearOwner, setRepeater } from '../../engine/ticker';
import { EventMediator, EventWindow } from '../parts/EventWindow';
import { ContestPage, DuelPage, LuckPage, MomentsPage, nameOf } from './pages';

const RULES = `【BOSS争霸】
1、BOSS按照所有玩家捕获该BOSS的前100笔最高奖励总和进行排名，总和越高排名越高；
2、仅前3名BOSS拥有详细榜单并发放奖励，可在【猎人对决】中查看；第4、5名仅展示名次；
3、活动开启期间，榜单每日0点结算；
4、榜单数据可能存在延迟；
注：实际奖励以【猎人对决】榜单为准。
【猎人对决】
1、前3名BOSS的榜单按照玩家单次捕获该BOSS获得的奖励进行排名；
2、以玩家的最高奖励上榜，可同时登上多个BOSS榜单；
3、上榜门槛10000亿，最多可上榜100名。
4、活动开启期间，榜单每日0点结算；
5、榜单数据可能存在延迟。`;
const RED = [OTHER_DOTS.hunters, 1] as const;
const MOMENTS = 3;
const SECONDS = 5;

const StarSkin = panel(
  '明星时刻',
  640,
  460,
  {
    bossImg: picture('', { centerX: 0, centerY: -36, middle: true }),
    bossName: carved('', 34, { centerX: 0, y: 320 }),
    goldNum: gold('', { centerX: 0, y: 366, size: 38 }),
    closeTime: wearing('boss').words('', { right: 40, y: 410, size: 22 }),
    closeBtn: cross,
  },
  'boss',
);
/** The newest great catch, shown once. */
class StarView extends skinned(StarSkin, PopUp) {
  private rest = SECONDS;
  show({ fishId, coins }: { fishId: number; coins: number }): void {
    this.bossImg.key = IconUtil.getFishResById(fishId).icon;
    this.bossName.text = nameOf(fishId);
    this.goldNum.text = CONFIG.reconvertHB(coins);
    this.rest = SECONDS;
    const tell = (): void => {
      this.closeTime.text = `${this.rest}s`;
      if (this.rest-- > 0) return;
      clearOwner(this);
      this.close();
    };
    tell();
    setRepeater(tell, 1000, this);
    this.open();
  }
  override destroy(): void {
    clearOwner(this);
    super.destroy();
  }
}

/** The boards of those who hunt bosses. */
export class SLBRankView extends EventWindow {
  private star?: StarView;

  constructor(first = 0) {
    super(
      {
        theme: 'boss',
        title: '猎人榜',
        red: [RED[0], RedTipsUitls.SLB],
        rules: RULES,
        tabs: [
          { name: 'BOSS争霸', page: () => new ContestPage() },
          { name: '猎人对决', page: () => new DuelPage(() => this.closeView()) },
          { name: '幸运捕猎', page: () => new LuckPage() },
          { name: '明星时刻', red: RED[1], page: () => new MomentsPage() },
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
    this.star ??= new StarView();
    this.star.show(history.starTime);
    history.starTime = null;
    Director.getModelByKey(RedPointModel).deleteRed(...RED);
    this.freshRed();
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
