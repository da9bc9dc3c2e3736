/*
 * Lists the holiday's tasks under five tabs and lets the player collect their awards. ask()
 * requests the list, and the answers come back through one handler: a list answer replaces all
 * goals, while the answer to a claim replaces one goal and pays its award. Both paths redraw the
 * shown tab and work out the red marks anew from the same goals array. The award column is picked
 * by this.dress throughout, so the row and the payout agree.
 */
import { type T_ACTask, T_ACTask_Table } from '../../config/draws';
import { EVENTS } from '../../config/eventList';
import { RedPointModel } from '../../core/model/RedPointModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { askAndWait } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { GOAL_ROW, GoalRow } from '../parts/GoalRow';
import { type Goal, type Step, TaskList } from '../parts/TaskList';
import { HolidayPage } from './HolidayPage';

const [LIST, TAKE] = [1, 2];
/**
 * Indexed by taskStatus: 0 is open, 1 is due, 2 is taken. goalOf() falls back to 'open' for a
 * status outside the list.
 */
const STEPS: readonly Step[] = ['open', 'due', 'taken'];
const NAMES = ['日常福利', '道具消耗', '充值福利', '消费福利', '宝藏福利'];
const RED = [EVENTS.holiday.red, 0] as const;
const ALL_TABS = 0;

const goalOf = ({ taskId, taskStatus, curParameterValue }: AppMsg.GiftTaskInfo): Goal => ({
  id: taskId,
  done: Number(curParameterValue),
  state: STEPS[taskStatus] ?? 'open',
});

class TaskRow extends GoalRow {
  constructor(private readonly dress: number) {
    super('center');
  }
  setData({ id, type, desc, target, award }: T_ACTask, done: number, state: Step): void {
    const [itemId, count] = award[this.dress];
    this.fillIn({
      text: desc,
      done,
      target,
      deed: type,
      award: [{ itemId, count }],
      state,
      takeText: '领  取',
      openText: '未完成',
      takenText: '已领取',
      // Nothing is paid at the tap. The payout waits for the answer that reaches taken() in the
      // view.
      take: () => askAndWait({ type: TAKE, taskid: id }, Id.ACHYTaskReq),
    });
  }
}

/** The holiday's tasks: each pays tokens for its exchange. */
export class ACHYTaskView extends HolidayPage {
  private readonly list = new TaskList<T_ACTask>(GOAL_ROW, () => new TaskRow(this.dress));
  private goals: Goal[] = [];
  private shown = 0;

  constructor(from: string, to: string) {
    super(from, to, 'hytasl');
    this.listGroup.addChild(this.list);
    this.setTabs(NAMES, (tab) => this.showTab(tab));
    // Draws the first tab before any answer is there; the goals are still an empty array then.
    this.showTab(0);
    this.hear(Id.ACHYTaskRes, ({ type, giftTaskInfo }: AppMsg.ACHYTaskRes) => {
      const told = giftTaskInfo.map(goalOf);
      if (type === LIST) this.fresh(told);
      else this.taken(told);
    });
  }
  override ask(): void {
    this.count();
    NetManager.send({ type: LIST }, Id.ACHYTaskReq);
  }

  private fresh(goals: Goal[]): void {
    this.goals = goals;
    this.showTab(this.shown);
    this.checkRed();
  }
  private showTab(tab: number): void {
    this.shown = tab;
    this.sort();
    this.scoller.scrollV = 0;
  }
  private sort(): void {
    // Tabs count from 0 but the table's types from 1, so tab 2 asks for type 3.
    this.list.show(T_ACTask_Table.getVoByType(this.shown + 1), this.goals);
  }
  private taken([goal]: Goal[]): void {
    const task = T_ACTask_Table.getVoByKey(goal?.id);
    if (!task) return;
    // The goal is swapped in a new array before sort() and checkRed() run, because both read
    // this.goals and would otherwise still see the award as due.
    this.goals = this.goals.map((one) => (one.id === goal.id ? goal : one));
    const [itemId, count] = task.award[this.dress];
    payOut([{ itemId, count }])();
    this.count();
    this.sort();
    this.checkRed();
  }
  private checkRed(): void {
    // One flag per tab. A tab is marked when at least one of its goals is due; a goal whose task
    // has bg 3 counts for tab 2.
    const due = NAMES.map((_, tab) =>
      this.goals.some(({ id, state }) => state === 'due' && T_ACTask_Table.getVoByKey(id)?.bg === tab + 1),
    );
    this.markTabs(due);
    if (!due.includes(true)) Director.getModelByKey(RedPointModel).deleteRed(...RED);
    RedTipsUitls.refresh(RedTipsUitls.REBATE);
    // The exchange's tab looks at the tokens as well.
    _Notification_.send(NotifyEnum.FRESH_REDALERT_AC, ALL_TABS);
  }
}
