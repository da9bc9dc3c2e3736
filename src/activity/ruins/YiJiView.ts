/*
 * Puts the window of the event together: three tabs for climbing, keys and ranking, with rules and
 * dates around them. The mediator passes each info answer to the view, which keeps the player's
 * score for the rank page and writes the period. It also pays out the boxes, while the board page
 * hears the same answer and asks for a new state.
 */
import { type RankBand, T_ClimbTowerTank_Table } from '../../config/draws';
import { payOut } from '../../core/session/prizes';
import { TimeUtil } from '../../core/util/TimeUtil';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventMediator, EventWindow } from '../parts/EventWindow';
import { RankPage, type RankWords } from '../parts/RankPage';
import { BoardPage } from './BoardPage';
import { KeysPage } from './KeysPage';

const THEME = 'ruins';
const RANK = 16;
/**
 * The index of the keys tab in the list below. The board page's way to more keys goes through it,
 * so moving the tabs means changing it.
 */
const KEYS = 1;
/**
 * `RULES` splits this at each space to give every chance its own line, so an entry must not
 * contain a space itself.
 */
const ODDS = `铜弹头：8% 银弹头：5% 金弹头：2% 阿努比斯（日）：6% 幻灵之翼（日）：6% 冰冻卡；7% 狂暴卡：7% 分身卡：5% Boss召唤卡：8% 号角：5% 法老宝藏：1% 遗迹宝箱：1% 阿努比斯：1% 幻灵之翼：1%`;
const RULES = `1. 遗迹共九层，第九层为法老层。到法老层仅能探索1次，随后会回到1层。
2. 选择【探险1次】或【探险10次】进行探险，探险1次需消耗1把钥匙，探险不仅会随机获得道具奖励，也有几率触发附带有【上升N层】或【下降N层】的特殊事件。
3. 每次层数变化时，会积攒阿努比斯之力，攒满后将使用阿努比斯之力扫荡当前楼层，随机获得当前楼层的部分奖励。
4. 阿努比斯之力将在活动结束后清零，请提早使用；首次参与遗迹探险时，可额外获得70阿努比斯之力，仅此一次。
5. 根据活动期间上升总层数进行排名，如层数相同，按时间先后排名，活动结束后周一3:00通过邮件发放奖励。
6. 每日6/12/18/24点会获得一次免费探险的机会（免费探险次数不会叠加，请尽快消耗）。
7. 击杀新boss【阿努比斯】后除获得正常金币奖励外还可额外获得【精石】奖励，使用6个可免费兑换1把钥匙。
8. 【精石】兑换每日限兑10把钥匙，当期探宝遗迹结束后多余精石自动收回转为金币，请及时使用兑换。
9. 随机奖励概率公示：
${ODDS.split(' ')
  .map((line) => `       ${line}`)
  .join('\n')}`;

const FLOORS: RankWords = {
  score: '上升层数',
  write: String,
  outside: '300+',
  last: 300,
  page: 5,
  isListed: true,
  medals: 'yij_r',
};
/**
 * The table holds awards as objects and the rank page is given pairs of item and count. The bands
 * are made when that page is built, not when the module loads.
 */
const bands = (): RankBand[] =>
  T_ClimbTowerTank_Table.getAllVo().map((row) => ({
    ...row,
    award: row.award.map(({ itemId, count }) => [itemId, count]),
  }));

/** Ruins of nine floors: keys open them, whoever climbs most is on the board. */
export class YiJiView extends EventWindow {
  /**
   * Handed to the rank page as a function, so the page reads the value of the latest info even if
   * it was built earlier.
   */
  private climbed = 0;

  constructor() {
    super({
      theme: THEME,
      title: '探宝遗迹',
      event: 'ruins',
      rules: RULES,
      hasHero: true,
      hurried: '抽奖进行中,请稍后再试~',
      free: ['tabs'],
      tabs: [
        { name: '遗迹探险', red: 1, page: () => new BoardPage(() => this.showTab(KEYS)) },
        { name: '获取钥匙', page: () => new KeysPage() },
        { name: '探险排行', page: () => new RankPage(THEME, RANK, bands(), { ...FLOORS, own: () => this.climbed }) },
      ],
    });
  }
  fresh({ st, et, rankValue }: AppMsg.ClimbTowerInfoRes): void {
    this.climbed = rankValue;
    // Both times go through `Number` before they are formatted as dates.
    const [from, to] = [st, et].map((time) => TimeUtil.longToDateStr1(Number(time)));
    this.ui.lastDayLab.text = `活动时间:${from}-${to}`;
  }
}
export class YiJiMediator extends EventMediator<YiJiView> {
  constructor(view: YiJiView) {
    super(view, 'YiJiMediator');
    this.hear(Id.ClimbTowerInfoRes, (state: AppMsg.ClimbTowerInfoRes) => view.fresh(state));
    // `payOut` returns a function; the second pair of brackets is what runs it.
    this.hear(Id.ClimbTowerCountRwdRes, ({ awards }: AppMsg.ClimbTowerCountRwdRes) => payOut(awards)());
  }
}
