/*
 * Lists the day's tasks and the chests that the points of the day and the week open. The window
 * first shows rows without states and asks the server for the list; the answers then reach it
 * through the mediator. `showTasks` and `markTaken` merely store task states, and `showPoints`
 * draws them together with chests, bar and red dots, so it has to be called after them. Claims of
 * tasks and chests share one order, which either answer ends.
 */
import { RequesetRoomState } from '../../config/enums/status';
import {
  type T_GiftActiveLiveness,
  T_GiftActiveLiveness_Table,
  type T_GiftActiveTask,
  T_GiftActiveTask_Table,
} from '../../config/welfare';
import { ALL, gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import type { Queue } from '../../core/screens/queues';
import { Order } from '../../core/session/orders';
import { um } from '../../core/session/player';
import { payOut } from '../../core/session/prizes';
import { getCanGoRoomId } from '../../core/session/rooms';
import { UIBase } from '../../core/UIBase';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { group, scroller, skinned } from '../../engine/skin';
import { removeTweens, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { PAGE } from '../parts/EventWindow';
import { GOAL_ROW, GoalRow } from '../parts/GoalRow';
import { type Goal, type Step, TaskList } from '../parts/TaskList';
import { Chest } from './Chest';

const THEME = 'daily';
/**
 * The server's status number is the index here: 0 open, 1 due, 2 taken. The sequence must not
 * change.
 */
const STEPS: readonly Step[] = ['open', 'due', 'taken'];
const FULL = 150;
const BAR = 660;
const LEAST = 36;
const DAY_ART = ['charge_101_png', 'charge_103_png', 'charge_103_png', 'charge_105_png'];
const WEEK_ART = ['charge_106_png', 'charge_107_png'];

/** What is claimed: a task's reward, or a chest of the day or the week. */
const [TASK, DAY, WEEK] = [1, 2, 3];
/**
 * A day chest whose target is FULL gets 0.8 × 1.2 = 0.96, the other day chests 0.8.
 */
const GLOWS = { [DAY]: 0.8, [WEEK]: 1.4 };
/** The day's last chest shines so much wider. */
const WIDER = 1.2;
const play = (): void => {
  // Any falsy answer, 0 included, falls back to room type 1.
  const roomType = getCanGoRoomId(false) || 1;
  _Notification_.send(NotifyEnum.OPEN_MAINVIEW_LOADING_AND_INTO_ROOM, { roomType, isSingle: false });
};

class WelfaceTaskItemView extends GoalRow {
  constructor(private readonly claim: (id: number) => void) {
    super(THEME);
  }
  setData({ id, desc, award, target, condition }: T_GiftActiveTask, done: number, state: Step): void {
    const isInHall = um().getRoomType() === RequesetRoomState.HALL;
    // Outside the hall the row is given no way to go to a room.
    const go = isInHall ? play : undefined;
    const deed = condition.type;
    const take = (): void => this.claim(id);
    const said = { text: desc, takeText: '领取', goText: '前往', takenText: '已领取' };
    this.fillIn({ ...said, done, target, deed, award, state, take, go });
  }
}

const { words, well, progress, fill } = wearing(THEME);
const TOP = 190;
/** The tasks slide in, so far and for so long. */
const [SLIDE, SLIDES] = [52, 80];
const WelfaceTask = panel(
  '每日任务',
  1150,
  590,
  {
    week: group({ x: 34, y: 74, width: 176, height: 480 }, well(ALL)).with({
      weekCaption: words('本周活跃', { centerX: 0, y: 16, size: 22 }),
      weekLivenessLab: gold('0', { centerX: 0, y: 44, size: 30 }),
      weekGroup: group({ x: 23, y: 96 }),
    }),
    dayCaption: words('今日活跃', { x: 236, y: 86, size: 22 }),
    dayLivenessLab: gold('0', { x: 236, y: 116, size: 34 }),
    bar: progress({ x: 356, y: 142, width: BAR, height: 28 }).with({ fill: fill(BAR) }),
    livenessGroup: group({ x: 356, y: 62 }),
    scroll: scroller({ x: 230, y: TOP, width: PAGE.width, height: 546 - TOP }).with({ taskListGroup: group() }),
    closeBtn: cross,
  },
  THEME,
);
class WelfaceTaslUI extends skinned(WelfaceTask, UIBase) {}

/** The tasks of the day, and the chests that their points open. */
export class WelfaceTaskView extends PanelView<WelfaceTaslUI> {
  protected override readonly queues: readonly Queue[] = ['next'];
  private readonly chests = new Map<number, Chest>();
  private readonly list = new TaskList<T_GiftActiveTask>(
    GOAL_ROW,
    () => new WelfaceTaskItemView((id) => this.claim(TASK, id)),
  );
  private readonly order = new Order();
  private goals: Goal[] = [];

  initView(): void {
    const ui = this.open(new WelfaceTaslUI());
    ui.taskListGroup.addChild(this.list);
    ui.fill.visible = false;
    // The rows appear at once, without states, which `showPoints` fills in when the answer comes.
    this.list.show(T_GiftActiveTask_Table.getAllVo(), []);
    T_GiftActiveLiveness_Table.getVoByType(1).forEach((box, i) => {
      const chest = this.chestOf(box, DAY_ART[i], 78, `${box.targetValue}`, DAY);
      // Centres the chest, 78 wide, on its mark along the bar: 75 points lie at 330, so x = 330 -
      // 39 = 291.
      chest.x = (box.targetValue / FULL) * BAR - 39;
      ui.livenessGroup.addChild(chest);
    });
    T_GiftActiveLiveness_Table.getVoByType(2).forEach((box, i) => {
      const chest = this.chestOf(box, WEEK_ART[i], 130, `活跃x${box.targetValue}`, WEEK);
      chest.y = 186 * i;
      ui.weekGroup.addChild(chest);
    });
    NetManager.send({}, Id.GiftTaskListReq);
    // The place given by the skin is read before the list is pushed aside, since the slide has to
    // end there.
    const { x } = ui.scroll;
    ui.scroll.x = x + SLIDE;
    tween(ui.scroll).to({ x }, SLIDES);
  }
  private chestOf(
    { id, targetValue, award }: T_GiftActiveLiveness,
    art: string,
    size: number,
    text: string,
    type: typeof DAY | typeof WEEK,
  ) {
    const chest = new Chest({
      size,
      art,
      text,
      tips: `${type === DAY ? '今日' : '本周'}活跃值达到${targetValue}可领取`,
      award,
      glow: GLOWS[type] * (targetValue === FULL ? WIDER : 1),
      open: () => this.claim(type, id),
    });
    // Day and week chests share this map, so their ids must differ; a repeated id would drop the
    // earlier chest from the updates and from `destroy`.
    this.chests.set(id, chest);
    return chest;
  }

  private claim(type: number, id: number): void {
    this.order.ask([], { type, id }, Id.GiftTaskAwardGetReq);
  }
  answered(): void {
    this.order.end();
  }
  /** The answer to a claim doesn't tell the tasks anew. */
  markTaken({ type, id }: AppMsg.GiftTaskAwardGetRes): void {
    // Chests need nothing here: their states come with the answer itself and are read in
    // `showPoints`.
    if (type !== TASK) return;
    this.goals = this.goals.map((goal) => (goal.id === id ? { ...goal, state: 'taken' } : goal));
  }

  showTasks(tasks: readonly AppMsg.GiftTaskInfo[]): void {
    this.goals = tasks.map(({ taskId, taskStatus, curParameterValue }) => ({
      id: taskId,
      done: Number(curParameterValue),
      state: STEPS[taskStatus],
    }));
  }
  showPoints({ dayLiveness, weekLiveness, dayAwardGetStatus, weekAwardGetStatus }: Liveness): void {
    const { ui } = this;
    const boxes = [...dayAwardGetStatus, ...weekAwardGetStatus];
    for (const [id, chest] of this.chests) {
      // A chest that the answer doesn't mention counts as status 0, open.
      chest.show(STEPS[boxes.find((box) => box.id === id)?.status ?? 0]);
    }
    ui.dayLivenessLab.text = `${dayLiveness}`;
    ui.weekLivenessLab.text = `${weekLiveness}`;
    ui.fill.visible = dayLiveness > 0;
    // 15 points give 660 × 0.1 = 66; 3 points would give 13.2 and are raised to LEAST; from 150 on
    // it stays at 660.
    ui.fill.width = Math.max(LEAST, BAR * Math.min(1, dayLiveness / FULL));
    // `show` draws the rows and also tells whether a task is due.
    const isTaskDue = this.list.show(T_GiftActiveTask_Table.getAllVo(), this.goals);
    const isDue = isTaskDue || boxes.some(({ status }) => STEPS[status] === 'due');
    // 0 while something waits to be claimed, 1 when nothing does; stored before the red dots are
    // refreshed.
    um().setGiftTaskIsGet(isDue ? 0 : 1);
    RedTipsUitls.refresh(RedTipsUitls.GIFT);
  }
  override destroy(): void {
    if (this.order.isOpen) this.order.leave();
    // The slide may still be running when the window closes, and would go on moving a scroller
    // that is gone.
    removeTweens(this.ui.scroll);
    for (const chest of this.chests.values()) chest.destroy();
    super.destroy();
  }
}
/**
 * What both answers carry, so `showPoints` serves the full list as well as a single claim.
 */
type Liveness = Pick<
  AppMsg.GiftTaskListRes,
  'dayLiveness' | 'weekLiveness' | 'dayAwardGetStatus' | 'weekAwardGetStatus'
>;

export class WelfaceTaskMediator extends PanelMediator<WelfaceTaskView> {
  constructor(view: WelfaceTaskView) {
    super(view, 'WelfaceTaskMediator');
    // A claim that came too late brings the list anew.
    this.hear(Id.GiftTaskListRes, (answer: AppMsg.GiftTaskListRes) => {
      view.answered();
      view.showTasks(answer.giftTaskInfo);
      view.showPoints(answer);
    });
    this.hear(Id.GiftTaskAwardGetRes, (answer: AppMsg.GiftTaskAwardGetRes) => {
      view.answered();
      view.markTaken(answer);
      view.showPoints(answer);
      // `payOut` returns a function, which is called at once; by then the view already shows the
      // reward as taken.
      payOut(answer.getItems)();
    });
    // At midnight all begins anew.
    this.onNewDay(() => NetManager.send({}, Id.GiftTaskListReq));
  }
}
