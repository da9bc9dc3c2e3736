import { type T_RewardCJ, T_RewardCJ_Table } from '../../config/events';
import type { Theme } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import { group, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { GOAL_ROW, GoalRow } from '../parts/GoalRow';
import { type Step, TaskList } from '../parts/TaskList';
import { ACHIEVEMENTS, KINDS } from './bounty';

const STEPS: readonly Step[] = ['open', 'due', 'taken'];

class FeatRow extends GoalRow {
  setData({ id, type, times, award }: T_RewardCJ, done: number, state: Step): void {
    this.fillIn({
      text: `累计 ${KINDS[type - 1]} 任务${times}次`,
      done,
      target: times,
      award: award ? [award] : [],
      state,
      takenText: '已领取',
      take: () => NetManager.send({ cjTaskId: id }, Id.RewardCJReq),
    });
  }
}

const PageSkin = group(PAGE).with({ scroll: scroller(PAGE).with({ listGroup: group() }) });

/** What finished bounties of a kind add up to. */
export class FeatsPage extends skinned(PageSkin, EventPage) {
  constructor(theme: Theme) {
    super();
    const list = this.listGroup.addChild(new TaskList<T_RewardCJ>(GOAL_ROW, () => new FeatRow(theme)));
    this.hear(Id.RewardCJInfoRes, ({ cjTasks }: AppMsg.RewardCJInfoRes) => {
      const goals = cjTasks.map(({ id, value, status }) => ({ id, done: Number(value), state: STEPS[status] }));
      this.mark(list.show(T_RewardCJ_Table.getAllVo(), goals));
    });
    this.hear(Id.RewardCJRes, () => this.ask());
  }
  override ask(): void {
    NetManager.send({ type: ACHIEVEMENTS }, Id.RewardInfoReq);
  }
}
