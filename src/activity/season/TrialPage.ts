/*
 * Shows the boss in a strip at the top and, in a scroller below it, the tasks for catching it. The
 * season's tasks are read from the table once; ask requests the player's progress, and each
 * ActHSTaskInfoRes redraws the same list with it. A row sends its own claim.
 */
import { type T_Bs_Task, T_Bs_Task_Table } from '../../config/activities';
import { ALL } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import { Group } from '../../engine/display';
import { Scroller } from '../../engine/scroller';
import { group } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { GOAL_ROW, GoalRow } from '../parts/GoalRow';
import { goalsOf, type Step, TaskList } from '../parts/TaskList';
import { BossStill } from './BossStill';
import type { SeasonDress } from './dress';

const TASKS = 3;
/** The boss stands over its tasks. */
const HEAD = 128;

class TaskRow extends GoalRow {
  /**
   * An award is a pair of item and count, turned here into the one-entry list that fillIn takes.
   * The claim sends nothing but the task's id.
   */
  setData({ id, type, desc, target, award: [itemId, count] }: T_Bs_Task, done: number, state: Step): void {
    const take = (): void => NetManager.send({ id }, Id.ActHSTaskGetRewardReq);
    this.fillIn({ text: desc, done, target, deed: type, award: [{ itemId, count }], state, take });
  }
}

/** What catching the season's boss earns, again and again. */
export class TrialPage extends EventPage {
  constructor(dress: SeasonDress) {
    super();
    const { theme, season, bossName } = dress;
    const { bar, words, worth } = wearing(theme);
    const head = group(
      { width: PAGE.width, height: HEAD - 8 },
      bar(ALL),
      worth(bossName, { x: 250, y: 20, size: 34 }),
      words('捕获试炼BOSS，每到一个目标就有奖励', { x: 250, y: 70, size: 23 }),
    )({});
    this.addChild(head);
    // The room is 220 by 114 around (125, 60), so the boss keeps to x 15 to 235 and y 3 to 117:
    // left of the texts at 250 and inside the strip, which is 120 high.
    this.addChild(new BossStill(dress, 0.46, { width: 220, height: HEAD - 14 })).position.set(125, HEAD / 2 - 4);
    const holder = new Group();
    // The y and height come after the spread so that they win over those of PAGE.
    this.addChild(Object.assign(new Scroller(holder), { ...PAGE, y: HEAD, height: PAGE.height - HEAD }));
    const list = holder.addChild(new TaskList<T_Bs_Task>(GOAL_ROW, () => new TaskRow(theme)));
    const tasks = T_Bs_Task_Table.getAllVoBySession(season);
    // Shown without progress first, so the tasks can be seen before any answer.
    list.show(tasks, []);
    this.hear(Id.ActHSTaskInfoRes, ({ idState }: AppMsg.ActHSTaskInfoRes) => {
      this.mark(list.show(tasks, goalsOf(tasks, idState)));
    });
  }
  override ask(): void {
    NetManager.send({ type: TASKS }, Id.ActHSInfoReq);
  }
}
