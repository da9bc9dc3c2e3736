/*
 * Puts the road page into an event window with a countdown, while the mediator writes the server's
 * answers into the shared king model. The list answer refills that model; a reward answer is
 * sorted by its flag into prize or task, booked, and then paid out. The page draws from the same
 * model, so the view itself hands it nothing but the red marks.
 */
import { T_KingTask_Table, T_KingTaskAward_Table } from '../../config/welfare';
import { CONFIG } from '../../core/CONFIG';
import { KingTaskModel } from '../../core/model/tasks';
import { NotifyEnum } from '../../core/NotifyEnum';
import { payOut } from '../../core/session/prizes';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { clearTimer, setRepeater } from '../../engine/ticker';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import type { EventPage } from '../parts/EventPage';
import { EventMediator, EventWindow } from '../parts/EventWindow';
import { RoadPage } from './RoadPage';
import { king, POINTS, PRIZE, THEME } from './road';

const LONG = 2;

/** The tasks of a new king's first week. Its last day is for the rewards. */
export class KingRoadView extends EventWindow {
  private timer = -1;

  constructor(isGuided = false) {
    const page = (): EventPage => new RoadPage(() => this.closeView(), isGuided);
    super({
      theme: THEME,
      title: '王者之路',
      sign: { art: 'wzzl', rests: 'idle_01' },
      red: [-1, RedTipsUitls.KINGTASK],
      tabs: [{ name: '王者之路', page }],
    });
  }
  override initView(): void {
    super.initView();
    this.ui.lastDayLab.x = this.ui.tabGroup.x + 4;
    // The direct call after this fills the label at once, without waiting for the first tick.
    this.timer = setRepeater(() => this.showTime(), 1000);
    this.showTime();
  }
  showRedAlert(days: readonly number[]): void {
    // With no page up the days are dropped; RoadPage fetches the marks from the model itself when
    // it asks.
    (this.pages.current as RoadPage | undefined)?.showRedAlert(days);
  }
  /** No row tells of its end: its time does. */
  protected override get run(): number {
    return Number(king().isKingTask());
  }
  private showTime(): void {
    const left = king().getTimerDesc(LONG);
    this.ui.lastDayLab.text = `${king().isEnd ? '奖励' : '剩余'}时间:  ${left}`;
    this.turnDay();
  }
  override destroy(): void {
    // The repeater holds this view and writes to its label, so it must end before the window is
    // taken down.
    clearTimer(this.timer);
    super.destroy();
  }
}
export class KingRoadMediator extends EventMediator<KingRoadView> {
  constructor(view: KingRoadView) {
    super(view, 'KingRoadMediator');
    CONFIG.kingTaskRed = false;
    this.subscrib(NotifyEnum.KINGTASK_REDALERT, (days) => view.showRedAlert(days));
    this.hear(Id.KingTaskListRes, ({ dayNum, score, kingTaskInfo, getScoreRwdList }: AppMsg.KingTaskListRes) => {
      const model = king();
      model.setDay(dayNum);
      model.setScore(score);
      for (const { id } of getScoreRwdList) model.setAwardStatus(id);
      model.setNextRed(kingTaskInfo);
      model.setKingTaskInfo(kingTaskInfo);
      // Comes last, so that the check sees the day, the score and the tasks of this same answer.
      model.checkRedAlert();
    });
    this.hear(Id.KingTaskSyncRes, (tasks: AppMsg.KingTaskSyncRes) => king().syncTaskList(tasks));
    this.hear(Id.KingTaskRwdRes, ({ kingTaskId, isGetScoreRwd }: AppMsg.KingTaskRwdRes) => {
      // One id field serves both kinds: it is a key of the prize table when the flag is PRIZE,
      // otherwise of the task table.
      if (isGetScoreRwd === PRIZE) this.takePrize(kingTaskId);
      else this.takeTask(kingTaskId);
      king().checkRedAlert();
    });
  }
  private takePrize(id: number): void {
    king().setAwardStatus(id);
    const prize = T_KingTaskAward_Table.getVoByKey(id);
    // The spread makes a new object, so adding the expiry leaves the table's award as it was.
    if (prize) payOut([{ ...prize.award, expried: prize.gunAwardTime }], { days: true })();
  }
  private takeTask(id: number): void {
    const task = T_KingTask_Table.getVoById(id);
    // An unknown id leaves before the score is touched.
    if (!task) return;
    const model = king();
    // The new score is worked out here: 40 points and a task worth 10 make 50, without asking for
    // the list again.
    model.setScore(model.getScore() + task.awardScore);
    model.setTaskStatus(id, KingTaskModel.GET);
    // Points are no thing in the bag.
    payOut([task.award], { along: [{ itemId: POINTS, count: task.awardScore }] })();
  }
}
