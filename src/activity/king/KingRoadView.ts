import { type T_KingTask, T_KingTask_Table, type T_KingTaskAward, T_KingTaskAward_Table } from '../../config/welfare';
import { CONFIG } from '../../core/CONFIG';
import { gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { KingTaskModel } from '../../core/model/tasks';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { payOut } from '../../core/session/payOut';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { themeTabs } from '../../core/ui/themeTabs';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { TimeUtil } from '../../core/util/TimeUtil';
import { group, own, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../EventPage';
import { EventMediator, EventWindow, PAGE } from '../EventWindow';
import { GOAL_ROW, GoalRow } from '../GoalRow';
import { type Goal, type Step, TaskList } from '../TaskList';
import { themeTile } from '../themeTile';

const THEME = 'road';
const DAYS = 7;
const POINTS = 30006;
const STEPS: readonly Step[] = ['open', 'due', 'taken'];
const [TASK, PRIZE] = [0, 1];
/** What these tasks count is shown as coins are: gun rates, coins and energy gained. */
const COINS = [2, 13, 18];
const TILE = 60;
const TOP = 150;
const king = (): KingTaskModel => Director.getModelByKey(KingTaskModel);
const claim = (kingTaskId: number, isGetScoreRwd: number): void =>
  NetManager.send({ kingTaskId, isGetScoreRwd }, Id.KingTaskRwdReq);

class KingRoadItemView extends GoalRow {
  constructor(private readonly leave: () => void) {
    super(THEME);
  }
  setData(task: T_KingTask, done: number, state: Step): void {
    const { id, type, des, target, award, awardScore, totoType, roomid, condition } = task;
    const take = (): void => {
      if (type > king().getDay()) popTips('明日登陆可领取该奖励~');
      else claim(id, TASK);
    };
    const go = (): void => CONFIG.totoByTaskType(totoType, roomid, (opened: boolean) => opened && this.leave());
    const shown = [award, { itemId: POINTS, count: awardScore }];
    this.fillIn({ text: des, done, target, award: shown, state, take, go });
    if (!COINS.includes(condition.type)) return;
    const shownDone = state === 'open' ? Math.min(done, target) : target;
    this.countLab.text = `${CONFIG.reconvertCount(-1, shownDone, 1)}/${CONFIG.reconvertCount(-1, target)}`;
  }
}

const { words, progress, fill } = wearing(THEME);
const Tile = themeTile(THEME, TILE);
const PrizeSkin = group({ width: TILE, height: TILE + 22 }).with({
  tile: own(() => new Tile()),
  titleLab: gold('', { centerX: 0, y: TILE, size: 17 }),
});
class KingRoadTitleItemView extends skinned(PrizeSkin) {
  private readonly press = new UIWrap(this);
  setData({ id, score, award }: T_KingTaskAward, points: number, isTaken: boolean): void {
    const isDue = !isTaken && points >= score;
    this.tile.setData(award.itemId, award.count);
    this.tile.alpha = isTaken ? 0.35 : 1;
    this.titleLab.text = isDue ? '领取' : `${score}`;
    this.press.onClick = () => isDue && claim(id, PRIZE);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}

const BAR = 760;
const PageSkin = group(PAGE).with({
  totalScoreLab: words('', { x: 6, y: 26, width: 90, size: 20 }),
  bar: progress({ x: 100, y: 74, width: BAR, height: 22 }).with({ fill: fill(BAR) }),
  titleAwardGroup: group({ x: 100, y: -8 }),
  dayGroup: group({ y: 104, scale: 0.66 }),
  scroll: scroller({ y: TOP, width: PAGE.width, height: PAGE.height - TOP }).with({ taskGroup: group() }),
});
/** Seven days of tasks; their points lead to the king's prizes. */
class RoadPage extends skinned(PageSkin, EventPage) {
  private readonly tabs = themeTabs(THEME);
  private readonly prizes = T_KingTaskAward_Table.getAllVo().map((_, i) => {
    const view = this.titleAwardGroup.addChild(new KingRoadTitleItemView());
    view.x = (BAR / DAYS) * (i + 1) - TILE;
    return view;
  });
  private readonly list: TaskList<T_KingTask>;
  private day = 1;

  constructor(leave: () => void) {
    super();
    this.list = this.taskGroup.addChild(new TaskList<T_KingTask>(GOAL_ROW, () => new KingRoadItemView(leave)));
    const names = Array.from({ length: DAYS }, (_, i) => `第${i + 1}天`);
    this.tabs.setData(names, (at) => this.choose(at + 1), 0, 34, 'h', true);
    this.dayGroup.addChild(this.tabs);
    this.hear(Id.KingTaskListRes, ({ dayNum }: AppMsg.KingTaskListRes) => {
      this.choose(Math.min(DAYS, dayNum));
    });
    this.hear(Id.KingTaskRwdRes, () => this.ask());
  }
  override ask(): void {
    NetManager.send({}, Id.KingTaskListReq);
  }
  private choose(day: number): void {
    if (day > king().getDay() + 1) popTips(`第${day}天上线解锁~`);
    else this.day = day;
    this.tabs.setSelect(this.day - 1);
    this.fresh();
  }
  private fresh(): void {
    const points = king().getScore();
    const rows = T_KingTaskAward_Table.getAllVo();
    rows.forEach((row, i) => {
      this.prizes[i].setData(row, points, king().getScoreAwardIsGet(row.id));
    });
    this.totalScoreLab.text = `王者积分\n${points}`;
    const reached = rows.filter(({ score }) => score <= points).length;
    const from = rows[reached - 1]?.score ?? 0;
    const part = reached < rows.length ? (points - from) / (rows[reached].score - from) : 0;
    this.fill.visible = points > 0;
    this.fill.width = Math.max(36, ((reached + part) * BAR) / rows.length);
    const tasks = T_KingTask_Table.getVoByType(this.day) ?? [];
    const goals = tasks.flatMap((task): Goal[] => {
      const info = king().getTaskInfoById(task.id);
      if (!info) return [];
      const value = Number(info.curParameterValue);
      const done = task.taskType === 1 ? Math.floor((TimeUtil.getCurrTime() - value) / 60) : value;
      return [{ id: task.id, done, state: STEPS[info.taskStatus] }];
    });
    this.list.show(tasks, goals);
    const due = king().isRed();
    for (let day = 1; day <= DAYS; day++) {
      if (due.includes(day)) this.tabs.setRedByIndex(day - 1);
      else this.tabs.cancelRedByIndex(day - 1);
    }
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.tabs.destroy();
    super.destroy();
  }
}

export class KingRoadView extends EventWindow {
  constructor() {
    const page = (): EventPage => new RoadPage(() => this.closeView());
    super({ theme: THEME, title: '王者之路', red: [-1, RedTipsUitls.KINGTASK], tabs: [{ name: '王者之路', page }] });
  }
}
export class KingRoadMediator extends EventMediator<KingRoadView> {
  constructor(view: KingRoadView) {
    super(view, 'KingRoadMediator');
    CONFIG.kingTaskRed = false;
    this.hear(Id.KingTaskListRes, ({ dayNum, score, kingTaskInfo, getScoreRwdList }: AppMsg.KingTaskListRes) => {
      const model = king();
      model.setDay(dayNum);
      model.setScore(score);
      for (const { id } of getScoreRwdList) model.setAwardStatus(id);
      model.setNextRed(kingTaskInfo);
      model.setKingTaskInfo(kingTaskInfo);
    });
    this.hear(Id.KingTaskRwdRes, ({ kingTaskId, isGetScoreRwd }: AppMsg.KingTaskRwdRes) => {
      const table = isGetScoreRwd === PRIZE ? T_KingTaskAward_Table : undefined;
      const award = table ? table.getVoByKey(kingTaskId)?.award : T_KingTask_Table.getVoById(kingTaskId)?.award;
      if (award) payOut([award])();
    });
  }
}
