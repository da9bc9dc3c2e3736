import { type T_HdjnhTask, T_HdjnhTask_Table } from '../../config/events';
import type { Theme } from '../../core/kitThemes';
import { gotoRoom, quickStart } from '../../core/session/rooms';
import { group, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../EventPage';
import { PAGE } from '../EventWindow';
import { GOAL_ROW, GoalRow } from '../GoalRow';
import { type Goal, type Step, TaskList } from '../TaskList';
import { Ask, ask, mark } from './FairPage';

const TAKEN = -1;
/** Rooms played for energy come after these. */
const COINS = 3000;

class ErrandRow extends GoalRow {
  constructor(
    theme: Theme,
    private readonly close: () => void,
  ) {
    super(theme);
  }
  setData({ id, info, target, award, roomid }: T_HdjnhTask, done: number, state: Step): void {
    this.fillIn({
      text: info,
      done,
      target,
      award: award.map(([itemId, count]) => ({ itemId, count })),
      state,
      take: () => ask(Ask.Task, id),
      go: () => {
        if (roomid < 0) quickStart();
        else if (!gotoRoom(roomid, roomid > COINS, true)) return;
        this.close();
      },
    });
  }
}

const PageSkin = group(PAGE).with({
  scroll: scroller(PAGE).with({ listGroup: group() }),
});
/** Catches that pay for draws. */
export class ErrandPage extends skinned(PageSkin, EventPage) {
  private goals: readonly Goal[] = [];

  constructor(theme: Theme, freshRed: () => void, close: () => void) {
    super();
    const list = this.listGroup.addChild(new TaskList<T_HdjnhTask>(GOAL_ROW, () => new ErrandRow(theme, close)));
    const tasks = T_HdjnhTask_Table.getAllVo();
    const show = (keepsPlaces: boolean): void => {
      mark(4, list.show(tasks, this.goals, keepsPlaces));
      freshRed();
    };
    list.show(tasks, []);
    this.hear(Id.JnhInfoRes, ({ type, idState }: AppMsg.JnhInfoRes) => {
      if (type !== Ask.Tasks) return;
      this.goals = idState.map(({ id, state }) => {
        const done = Number(state);
        const target = tasks.find((task) => task.id === id)?.target ?? Number.POSITIVE_INFINITY;
        return { id, done, state: done === TAKEN ? 'taken' : done >= target ? 'due' : 'open' };
      });
      show(false);
    });
    this.hear(Id.JnhStateRes, ({ type, id }: AppMsg.JnhStateRes) => {
      if (type !== Ask.Task) return;
      this.goals = this.goals.map((goal) => (goal.id === id ? { ...goal, state: 'taken' } : goal));
      show(true);
    });
  }
  override ask(): void {
    ask(Ask.Tasks);
  }
}
