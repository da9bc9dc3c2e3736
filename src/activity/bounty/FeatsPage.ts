/*
 * Lists the achievements that finished bounties count towards, one row for each record of the
 * reward table. ask sends the event's shared question with the achievements type; the answer
 * arrives as RewardCJInfoRes, is turned into goals with a progress and a state, and goes to the
 * task list together with the table. A claim made from a row is answered by RewardCJRes, which
 * makes the page ask again, so states come from the server and are not changed locally.
 */
import { type T_RewardCJ, T_RewardCJ_Table } from '../../config/events';
import type { Theme } from '../../core/kitThemes';
import { askAndWait } from '../../core/session/orders';
import { group, picture, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { GOAL_ROW, GoalRow } from '../parts/GoalRow';
import { type Step, TaskList } from '../parts/TaskList';
import { ACHIEVEMENTS, KINDS } from './bounty';

/**
 * Indexed by the server's status, so the order matters: 0 is open, 1 due, 2 taken.
 */
const STEPS: readonly Step[] = ['open', 'due', 'taken'];
/** The letters of each kind, their rim, and the letters of its name. */
const INKS = [
  [0x0a4674, 0x78d1ee, 0xc4edfe],
  [0x15683c, 0x81eaaf, 0x9ef1c5],
  [0xa54b1f, 0xffdabf, 0xfff29a],
  [0x65120e, 0xe66067, 0xffc9a9],
  [0x2a0851, 0xa76aec, 0xd4adff],
];

class FeatRow extends GoalRow {
  /** In the colour of its kind. */
  private readonly plate = this.addChildAt(picture('', { x: 6, y: 6 })({}), 1);

  setData({ id, type, times, award }: T_RewardCJ, done: number, state: Step): void {
    // Kinds count from 1 while INKS and KINDS count from 0, hence the minus one here and below.
    const [color, outline, bright] = INKS[type - 1];
    this.plate.key = `qlyx_ssbg${type}_png`;
    // An open goal shows its progress, at most the target; one that is due or taken shows the full
    // target whatever progress was sent, such as 20/20.
    const shown = state === 'open' ? Math.min(done, times) : times;
    this.fillIn({
      text: [
        { text: '累计 ', color, outline },
        { text: `${KINDS[type - 1]} `, color: bright, outline: color },
        { text: `任务${shown}/${times}次`, color, outline },
      ],
      done,
      target: times,
      award: award ? [award] : [],
      state,
      takenText: '已领取',
      take: () => askAndWait({ cjTaskId: id }, Id.RewardCJReq),
    });
  }
  /** Its text tells that. */
  protected override told(): [] {
    return [];
  }
}

const PageSkin = group(PAGE).with({ scroll: scroller(PAGE).with({ listGroup: group() }) });

/** What finished bounties of a kind add up to. */
export class FeatsPage extends skinned(PageSkin, EventPage) {
  constructor(theme: Theme) {
    super();
    const list = this.listGroup.addChild(new TaskList<T_RewardCJ>(GOAL_ROW, () => new FeatRow(theme)));
    this.hear(Id.RewardCJInfoRes, ({ cjTasks }: AppMsg.RewardCJInfoRes) => {
      const goals = cjTasks.map(({ id, value, status }) => {
        const done = Number(value);
        // An id without a record gets an infinite target and so never counts as full.
        const isFull = done >= (T_RewardCJ_Table.getVoByKey(id)?.times ?? Number.POSITIVE_INFINITY);
        // A status other than 0 is used as sent. With status 0, reaching the target lifts the goal
        // to index 1: 20 of 20 gives due, 19 of 20 stays open.
        return { id, done, state: STEPS[status || Number(isFull)] };
      });
      this.mark(list.show(T_RewardCJ_Table.getAllVo(), goals));
    });
    this.hear(Id.RewardCJRes, () => this.ask());
  }
  override ask(): void {
    this.inquire({ type: ACHIEVEMENTS }, Id.RewardInfoReq);
  }
}
