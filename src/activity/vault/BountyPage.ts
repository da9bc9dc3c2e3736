/*
 * Lists the daily and weekly bounties of the vault event under two tabs. Index 0 is the day and 1
 * the week, in the periods, the goals and the tab bar alike. One server answer replaces the
 * progress of both, so changing tabs only draws what is already known and asks for nothing. A
 * claim is sent from its row, and the red marks follow the next answer.
 */
import { T_Fsbk_Jaward_Table, type T_Fsbk_Task, T_Fsbk_Task_Table } from '../../config/events';
import { NetManager } from '../../core/net/NetManager';
import { themeTabs } from '../../core/ui/themeTabs';
import { group, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { GOAL_ROW, GoalRow } from '../parts/GoalRow';
import { type Goal, goalsOf, type Step, TaskList } from '../parts/TaskList';
import { themeTile } from '../parts/themeTile';

const TASKS = 3;
/** The tasks of a day, and those of a week. */
const PERIODS = [1, 7];
/**
 * The room kept for the tabs and tiles; the scrolling list takes the rest of the page's height.
 */
const TOP = 78;
const TILE = 66;
const Tile = themeTile('vault', TILE);

class BountyRow extends GoalRow {
  constructor() {
    super('vault');
  }
  setData({ id, day, type, desc, target, award: [itemId, count] }: T_Fsbk_Task, done: number, state: Step): void {
    // The claim names the period as its type, so the server is told both the list and the task.
    const take = (): void => NetManager.send({ type: day, id }, Id.ActFsbkTaskGetRewardReq);
    this.fillIn({ text: desc, done, target, deed: type, award: [{ itemId, count }], state, take });
  }
}

const PageSkin = group(PAGE).with({
  periodGroup: group({ x: 4, y: 2, scale: 0.86 }),
  superGroup: group({ x: PAGE.width - 2 * (TILE + 6) }),
  scroll: scroller({ y: TOP, width: PAGE.width, height: PAGE.height - TOP }).with({ awardGroup: group() }),
});

/** Bounties of the day and of the week: they pay what opens the vaults. */
export class BountyPage extends skinned(PageSkin, EventPage) {
  private readonly bar = themeTabs('vault');
  private readonly list = new TaskList<T_Fsbk_Task>(GOAL_ROW, () => new BountyRow());
  /**
   * Two empty lists let the constructor draw the first tab before any answer has come.
   */
  private goals: readonly (readonly Goal[])[] = [[], []];
  private at = 0;

  constructor(season: number) {
    super();
    this.awardGroup.addChild(this.list);
    this.bar.setData(['每日悬赏', '每周悬赏'], (at) => this.choose(at), 0, 44, 'h', true);
    this.periodGroup.addChild(this.bar);
    // A season without a record gets no tiles. The group leaves room for two, at 0 and 72.
    for (const [i, itemId] of (T_Fsbk_Jaward_Table.getTypeWithSession(1, season)?.bigaward ?? []).entries()) {
      const tile = this.superGroup.addChild(new Tile());
      tile.setData(itemId, 1);
      tile.x = (TILE + 6) * i;
    }
    this.hear(Id.ActFsbkTaskInfoRes, ({ dayTask, weekTask }: AppMsg.ActFsbkTaskInfoRes) => {
      // The day must stay first, as its place in this list picks the period and the tab.
      this.goals = [dayTask, weekTask].map((states, at) => goalsOf(T_Fsbk_Task_Table.getVoByDay(PERIODS[at]), states));
      this.fresh();
    });
    this.choose(0);
  }
  override ask(): void {
    NetManager.send({ type: TASKS }, Id.ActFsbkInfoReq);
  }

  private choose(at: number): void {
    this.at = at;
    // Another list starts at its top, whereas fresh() leaves the scroll alone, so an update does
    // not lose the player's place.
    this.scroll.scrollV = 0;
    this.list.show(T_Fsbk_Task_Table.getVoByDay(PERIODS[at]), this.goals[at]);
  }
  private fresh(): void {
    this.list.show(T_Fsbk_Task_Table.getVoByDay(PERIODS[this.at]), this.goals[this.at]);
    // Both periods are checked, not just the one on show: a reward due in the week marks the
    // second tab while the day is open.
    const due = this.goals.map((goals) => goals.some(({ state }) => state === 'due'));
    due.forEach((isDue, at) => {
      if (isDue) this.bar.setRedByIndex(at);
      else this.bar.cancelRedByIndex(at);
    });
    // The page itself is marked if either tab is.
    this.mark(due.includes(true));
  }
  override destroy(): void {
    // Keeps the tab bar from being destroyed twice.
    if (this.destroyed) return;
    this.bar.destroy();
    super.destroy();
  }
}
