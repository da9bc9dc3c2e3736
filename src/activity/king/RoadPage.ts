/*
 * Draws a board of seven day tabs, the task list of the chosen day and a bar of point prizes, all
 * from the king model. Nothing is drawn until the model knows its day; then the first refresh
 * chooses that day, and choosing refreshes again to fill the rows. Later answers about lists,
 * rewards and progress lead to the same full refresh. The slide of the rows and the guide run as
 * scripts whose stop functions are kept for the teardown.
 */
import { RoomGuideEnum } from '../../config/enums/status';
import { type T_KingTask, T_KingTask_Table, T_KingTaskAward_Table } from '../../config/welfare';
import { CONFIG } from '../../core/CONFIG';
import { Guide } from '../../core/guide/Guide';
import { GuideForBase, placeOf } from '../../core/guide/GuideForBase';
import { wearing } from '../../core/kitThemes';
import { after, all, moved, run, type Script } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { askAndWait } from '../../core/session/orders';
import { themeTabs } from '../../core/ui/themeTabs';
import { popTips } from '../../core/ui/tips';
import { TimeUtil } from '../../core/util/TimeUtil';
import { Picture } from '../../engine/display';
import { group, own, scroller, skinned } from '../../engine/skin';
import { tween } from '../../engine/tween';
import { MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE, WIDE_PAGE } from '../parts/EventWindow';
import { Figure } from '../parts/Figure';
import { GOAL_ROW } from '../parts/GoalRow';
import { lit } from '../parts/lights';
import { Milestones } from '../parts/Milestones';
import { type Goal, type Step, TaskList } from '../parts/TaskList';
import { KingRoadItemView } from './KingRoadItemView';
import { claim, king, PRIZE, THEME } from './road';

const DAYS = 7;
/** The divine weapon at the end of the road, and where it can be looked at. */
const [GRAND_PRIZE, WEAPONS] = [91002, 3];
const GRAND = { art: 'wzzl', rests: 'idle_02' };
const [DAY_STEP, DAY_SCALE] = [64.8, 0.84];
/**
 * What the wide page has over the normal one; the list starts to the right of this strip.
 */
const LEFT = WIDE_PAGE.width - PAGE.width;
const [BAR, TOP] = [688, 138];
/**
 * The index is the server's taskStatus, so the order matters: 0 is open, 1 due, 2 taken.
 */
const STEPS: readonly Step[] = ['open', 'due', 'taken'];
const TIMED = 1;
/** The window has popped in. */
const AT_REST = 320;

/**
 * The bar speaks of prizes by their place in this array, for claims as for the taken marks, so
 * both must go through the same array to find the id.
 */
const PRIZES = T_KingTaskAward_Table.getAllVo();
const { button } = wearing(THEME);
const PageSkin = group(WIDE_PAGE).with({
  dayGroup: group({ scale: DAY_SCALE }),
  rightGroup: own(() => new Figure({ art: 'wzzl', rests: 'idle_03', scale: 0.29 }), { x: LEFT + 74, y: 50 }),
  ylBtn: button('奖励预览', { x: LEFT + 74, y: 104, width: 146, height: 50, size: 22 }),
  goals: own(
    () =>
      new Milestones(
        THEME,
        BAR,
        PRIZES.map(({ score, award, gunAwardTime }) => ({
          at: score,
          ...award,
          days: gunAwardTime,
          ...(award.itemId === GRAND_PRIZE ? { figure: GRAND } : { light: () => lit('Effect_krKXLight', {}, true) }),
        })),
        (at) => claim(PRIZES[at].id, PRIZE),
      ),
    { x: LEFT + 150, y: 4 },
  ),
  scroll: scroller({ x: LEFT, y: TOP, width: PAGE.width, height: PAGE.height - TOP }).with({ taskGroup: group() }),
});

/** Seven days of tasks; their points lead to the king's prizes. */
export class RoadPage extends skinned(PageSkin, EventPage) {
  private readonly tabs = themeTabs(THEME);
  private readonly locks: Picture[];
  private readonly list: TaskList<T_KingTask>;
  private day = 0;
  private guide?: GuideForBase;
  private stopGuide?: () => void;
  /** The rows slide in: until then they take no touches. */
  private stopSlide?: () => void;

  constructor(leave: () => void, isGuided: boolean) {
    super();
    this.list = this.taskGroup.addChild(new TaskList<T_KingTask>(GOAL_ROW, () => new KingRoadItemView(leave)));
    const names = Array.from({ length: DAYS }, (_, i) => `第${i + 1}天`);
    // The group is scaled, so the step is divided by the scale: 64.8 / 0.84 is about 77.14 inside
    // the group and 64.8 again on the page.
    this.tabs.setData(names, (at) => this.choose(at + 1), 0, DAY_STEP / DAY_SCALE, 'v', true);
    this.dayGroup.addChild(this.tabs);
    this.locks = names.map((_, i) => {
      const lock = this.dayGroup.addChild(new Picture('cui_lock_png'));
      // Uses the step of the tabs to stay level with them: the third lock lies at about 154.3 + 18
      // = 172.3.
      lock.position.set(4, (DAY_STEP / DAY_SCALE) * i + 18);
      lock.scale.set(0.42);
      // Touches pass through to the tab beneath, whose handler decides whether the day may be
      // opened.
      lock.eventMode = 'none';
      return lock;
    });
    this.bindClick(this.ylBtn, () => CONFIG.openEquip(WEAPONS, GRAND_PRIZE));
    this.hear(Id.KingTaskListRes, () => this.fresh());
    this.hear(Id.KingTaskRwdRes, () => this.fresh());
    this.hear(Id.KingTaskSyncRes, () => this.fresh());
    this.fresh();
    if (isGuided) this.stopGuide = run(this.lead());
  }
  override ask(): void {
    this.showRedAlert(king().isRed());
    // Before the first list there is nothing to tap.
    const request = king().getDay() > 0 ? NetManager.send : askAndWait;
    request({}, Id.KingTaskListReq);
  }

  /**
   * Days count from 1, tabs from 0. A day past getNextDay brings a tip and puts the selection back
   * on the day still shown; the list and its scroll position stay as they were.
   */
  private choose(day: number): void {
    const model = king();
    if (day > model.getNextDay()) {
      popTips(`第${day}天上线解锁~`);
      this.tabs.setSelect(this.day - 1);
      return;
    }
    // Must be set before the refresh below: while it is 0, fresh would call choose again.
    this.day = day;
    this.tabs.setSelect(day - 1);
    if (day === model.getNextDay()) {
      // Looking at the next day settles its red mark; the check that follows works with the
      // changed flag.
      model.setNextRedNow(false);
      model.checkRedAlert();
    }
    this.scroll.scrollV = 0;
    this.fresh();
    // Two slides must not move the same rows. The new one starts after the refresh because it
    // takes the rows as they are at that moment.
    this.stopSlide?.();
    this.stopSlide = run(this.slideIn());
  }
  /**
   * Row i waits 60 * i and then moves for 80, so the third starts at 120 and rests at 200. Touches
   * come back once the last row is in place.
   */
  private *slideIn(): Script {
    const { scroll, list } = this;
    scroll.eventMode = 'none';
    const slides = list.children.map((row, i) => {
      row.x = 50;
      return moved(
        tween(row)
          .wait(60 * i)
          .to({ x: 0 }, 80),
      );
    });
    yield all(...slides);
    scroll.eventMode = 'static';
  }
  private fresh(): void {
    const model = king();
    // The first list tells which day it is; news of a task may come before it.
    if (!this.day) {
      // After the week the last tab is chosen: day 9 opens tab 7. The return is enough, as choose
      // has already refreshed.
      if (model.getDay() > 0) this.choose(Math.min(DAYS, model.getDay()));
      return;
    }
    const points = model.getScore();
    this.goals.show(points, `王者积分 ${points}`, (at) => model.getScoreAwardIsGet(PRIZES[at].id));
    // A day without tasks gives an empty list, and a task the model has no news of yields no goal.
    const tasks = T_KingTask_Table.getVoByType(this.day) ?? [];
    this.list.show(
      tasks,
      tasks.flatMap((task) => this.goalOf(task) ?? []),
    );
    // On day 3 the locks of days 4 to 7 are seen. The next day keeps its lock although choose lets
    // it be looked at.
    this.locks.forEach((lock, i) => {
      lock.visible = i + 1 > model.getDay();
    });
  }
  /** Marks the days on which something waits. */
  showRedAlert(days: readonly number[]): void {
    // The locks serve as the count of days here; a day missing from the list loses its mark.
    this.locks.forEach((_lock, i) => {
      if (days.includes(i + 1)) this.tabs.setRedByIndex(i);
      else this.tabs.cancelRedByIndex(i);
    });
  }
  /**
   * For a timed task the progress is the whole minutes since the told moment: a difference of 150
   * gives 2, and a moment still ahead gives 0. Other tasks bring their count directly.
   */
  private goalOf({ id, taskType, target }: T_KingTask): Goal | undefined {
    const info = king().getTaskInfoById(id);
    if (!info) return undefined;
    const value = Number(info.curParameterValue);
    // Time online is told as the moment at which it began.
    const done = taskType === TIMED ? Math.max(0, Math.floor((TimeUtil.getCurrTime() - value) / 60)) : value;
    const state = STEPS[info.taskStatus];
    // An open task that has reached its target is shown as due before the server says so: 10 of 10
    // with status 0 is due. A taken one stays taken.
    return { id, done, state: state === 'open' && done >= target ? 'due' : state };
  }

  /** Whom the pond has led here learns what tasks and points are for. */
  private *lead(): Script {
    // There is something to show once the tasks are there.
    for (let waits = 0; waits < 8 && (!waits || !this.day); waits++) yield after(AT_REST);
    // Reached after one wait at least and eight at most, 8 * 320 = 2560 in all, even if no day has
    // come by then.
    const guide = Director.getTopLayer().addChild(new GuideForBase());
    // The guide hangs on the top layer and not in this page, so destroy needs this reference to
    // remove it midway.
    this.guide = guide;
    yield guide.step({ words: '完成任务,获取\n[王者积分]', side: 'right' }, placeOf(this.scroll));
    yield guide.step({ words: '[王者积分]\n可兑换丰厚的奖励', side: 'left', below: true }, placeOf(this.goals));
    // Sent after both steps, so a guide that was broken off is not reported as finished.
    Guide.sendEndById(RoomGuideEnum.KINGTASK);
    guide.destroy();
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The scripts stop first, as they still work on the guide, the rows and the scroller.
    this.stopGuide?.();
    this.stopSlide?.();
    this.guide?.destroy();
    this.tabs.destroy();
    super.destroy();
  }
}
