/*
 * Lists the festival's tasks under five tabs and lets the player claim their tickets. The server's
 * states are kept in one list for all tabs, and goalsOf joins them with the rows of a table tab.
 * Changing tabs, a new state and a claim all end in fresh, which redraws the open tab and the red
 * marks together. A claim is paid out from the table, as its answer is only used for the state of
 * the task.
 */
import { type T_Year_Task, T_Year_Task_Table } from '../../config/activities';
import type { Theme } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import { askAndWait } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import type { HButtonBar } from '../../core/ui/HButtonBar';
import { themeTabs } from '../../core/ui/themeTabs';
import { group, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { GOAL_ROW, GoalRow } from '../parts/GoalRow';
import { type Goal, goalsOf, type Step, TaskList } from '../parts/TaskList';
import type { Dress } from './dresses';

const TABS = { size: 36, gap: 40, scale: 0.76, height: 64 };

/** A dress with tasks has its own column of them. */
const columnOf = ({ no }: Dress): 2 | 3 => (no === 3 ? 3 : 2);

/**
 * Fills the general goal row from a task; the column decides which text and which award are read.
 */
class TaskRow extends GoalRow {
  constructor(
    theme: Theme,
    private readonly column: 2 | 3,
  ) {
    super(theme);
  }
  setData(task: T_Year_Task, done: number, state: Step): void {
    // Only the first award of the column is shown, even if the table lists more.
    const [[itemId, count]] = task[`award${this.column}`];
    this.fillIn({
      text: task[`desc${this.column}`],
      done,
      target: task.target,
      deed: task.type,
      award: [{ itemId, count }],
      state,
      takeText: '领取奖励',
      openText: '未完成',
      takenText: '已领取',
      take: () => askAndWait({ num: task.id }, Id.YearTaskAwardReq),
    });
  }
}

const PageSkin = group(PAGE).with({
  tabGroup: group({ scale: TABS.scale }),
  scroll: scroller({ y: TABS.height, width: PAGE.width, height: PAGE.height - TABS.height }).with({
    taskGroup: group(),
  }),
});

/** Tasks that earn tickets: of the day, of the festival, for money, for draws and for finds. */
export class WelfarePage extends skinned(PageSkin, EventPage) {
  private readonly bar: HButtonBar;
  private readonly list: TaskList<T_Year_Task>;
  /**
   * One entry for each task told of, with the task's id in itemId.
   */
  private states: readonly AppMsg.GetItem[] = [];
  /**
   * Table tabs count from 1 while the bar counts from 0, so the first button stands for tab 1.
   */
  private tab = 1;

  constructor(private readonly dress: Dress) {
    super();
    const column = columnOf(dress);
    // The list makes rows through this function, so each row is bound to the dress's theme and
    // column from the start.
    this.list = this.taskGroup.addChild(new TaskList(GOAL_ROW, () => new TaskRow(dress.theme, column)));
    this.bar = themeTabs(dress.theme);
    const names = ['日常福利', column === 2 ? '石器福利' : '仙域福利', '充值福利', `${dress.act}福利`, '欧皇福利'];
    this.bar.setData(names, (at) => this.choose(at + 1), 0, TABS.gap, 'h', true);
    this.tabGroup.addChild(this.bar);
    // This answer replaces all the states, whereas a claim changes a single one.
    this.hear(Id.YearTaskRes, ({ taskInfo }: AppMsg.YearTaskInfo) => {
      this.states = taskInfo;
      this.fresh();
    });
    this.hear(Id.YearTaskAwardRes, ({ taskInfo }: AppMsg.YearTaskInfo) => this.claimed(taskInfo[0]));
  }
  override ask(): void {
    NetManager.send({}, Id.YearTaskReq);
  }

  private choose(tab: number): void {
    this.tab = tab;
    // Back to the top, since a shorter list could otherwise open scrolled past its end.
    this.scroll.scrollV = 0;
    this.fresh();
  }
  private goalsOf(tab: number): Goal[] {
    return goalsOf(T_Year_Task_Table.getVoByTab(tab) ?? [], this.states);
  }
  private fresh(): void {
    this.list.show(T_Year_Task_Table.getVoByTab(this.tab) ?? [], this.goalsOf(this.tab));
    // All five tabs are checked, not just the open one. If only tab 3 has a task due, the third
    // value is true and the button at index 2 gets the mark.
    const due = [1, 2, 3, 4, 5].map((tab) => this.goalsOf(tab).some(({ state }) => state === 'due'));
    for (const [at, isDue] of due.entries()) {
      // Marks are also taken away, or a tab would stay red after its last claim.
      if (isDue) this.bar.setRedByIndex(at);
      else this.bar.cancelRedByIndex(at);
    }
    this.mark(due.includes(true));
  }
  /**
   * Updates the state first and pays second, so the row is already redrawn when the prize shows.
   */
  private claimed(claim?: AppMsg.GetItem): void {
    // An answer with an empty list changes nothing.
    if (!claim) return;
    // The old entry of the same task is dropped, so that each claimed task has one state and
    // goalsOf cannot meet the outdated one.
    this.states = [claim, ...this.states.filter(({ itemId }) => itemId !== claim.itemId)];
    this.fresh();
    // The answer does not name the tab, so all five are searched and the first match is taken.
    const task = [1, 2, 3, 4, 5].flatMap((tab) => T_Year_Task_Table.getVoByID(tab, claim.itemId) ?? [])[0];
    if (!task) return;
    // Just the amount comes from the table; what is paid out is the ticket of the dress.
    const [[, count]] = task[`award${columnOf(this.dress)}`];
    payOut([{ itemId: this.dress.ticket, count }])();
  }
  /**
   * The bar is destroyed before the page itself, and a second call does nothing.
   */
  override destroy(): void {
    if (this.destroyed) return;
    this.bar.destroy();
    super.destroy();
  }
}
