import { type T_Bs_Task, T_Bs_Task_Table } from '../../config/activities';
import { EVENTS } from '../../config/eventList';
import type { Theme } from '../../core/kitThemes';
import { RedPointModel } from '../../core/model/RedPointModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { Group } from '../../engine/display';
import { Scroller } from '../../engine/scroller';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { GOAL_ROW, GoalRow } from '../parts/GoalRow';
import { goalOf, type Step, TaskList } from '../parts/TaskList';
import type { SeasonDress } from './dress';

const TASKS = 3;
const RED = [EVENTS.season.red, 2] as const;

class TaskRow extends GoalRow {
  setData({ id, desc, target, award: [itemId, count] }: T_Bs_Task, done: number, state: Step): void {
    const take = (): void => NetManager.send({ id }, Id.ActHSTaskGetRewardReq);
    this.fillIn({ text: desc, done, target, award: [{ itemId, count }], state, take });
  }
}

/** What catching the season's boss earns, again and again. */
export class TrialPage extends EventPage {
  constructor({ theme, season }: SeasonDress, freshRed: () => void) {
    super();
    const holder = new Group();
    this.addChild(Object.assign(new Scroller(holder), PAGE));
    const list = holder.addChild(new TaskList<T_Bs_Task>(GOAL_ROW, () => new TaskRow(theme as Theme)));
    const tasks = T_Bs_Task_Table.getAllVoBySession(season);
    list.show(tasks, []);
    this.hear(Id.ActHSTaskInfoRes, ({ idState }: AppMsg.ActHSTaskInfoRes) => {
      const isDue = list.show(
        tasks,
        tasks.map(({ id, target }) => goalOf(id, idState.find((one) => one.id === id)?.state, target)),
      );
      const dots = Director.getModelByKey(RedPointModel);
      if (isDue) dots.setRed(...RED);
      else dots.deleteRed(...RED);
      freshRed();
    });
  }
  override ask(): void {
    NetManager.send({ type: TASKS }, Id.ActHSInfoReq);
  }
}
