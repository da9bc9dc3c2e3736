/*
 * Lists the rewards for the amount paid within a day and lets the player take them. ask() requests
 * the state, whose answer gives the amount and the status of the steps; both become goals for the
 * list. Taking a reward is answered by a separate message, which pays the items and changes that
 * one goal without asking for the whole state again. The red marks go out when the list has
 * nothing more to report.
 */
import { OTHER_DOTS } from '../../config/eventList';
import { pairsOf } from '../../config/packs';
import { type T_DayTotal, T_DayTotal_Table } from '../../config/welfare';
import { gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { RedPointModel } from '../../core/model/RedPointModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { payOut } from '../../core/session/prizes';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { group, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { CLAIM_ROW, ClaimRow } from '../parts/ClaimRow';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { type Goal, type Step, TaskList } from '../parts/TaskList';

const [STATE, TAKE] = [1, 2];
/**
 * The server's status is the index: 0 open, 1 due, 2 taken. Both answers use it, so the order must
 * not change.
 */
const STEPS: readonly Step[] = ['open', 'due', 'taken'];
const RED = OTHER_DOTS.dayTotal;
const TAB = 14;

const { words, well } = wearing('center');

/** What an amount paid within a day earns. */
class ACTotalItemView extends ClaimRow {
  /**
   * The missing amount is what is left up to the step: with 30 paid, the step of 100 shows 70元.
   */
  setData({ id, totalPrice, award }: T_DayTotal, total: number, state: Step): void {
    this.fill({
      text: `单日累计${totalPrice}元`,
      award: pairsOf(award).map(([itemId, count]) => ({ itemId, count })),
      state,
      missing: `${totalPrice - total}元`,
      take: () => NetManager.send({ type: TAKE, id }, Id.TotalGiftReq),
    });
  }
}

const TotalSkin = group(PAGE, well({ left: 0, right: 0, top: 0, height: 62 })).with({
  timeLab: words('', { x: 26, top: 17, size: 24 }),
  paidLab: words('今日已充值', { right: 190, top: 16, size: 24 }),
  numLab: gold('', { right: 34, top: 12, size: 32 }),
  scroll: scroller({ x: 0, y: 74, width: PAGE.width, height: PAGE.height - 74 }).with({ listGroup: group() }),
});

/** The activity center's rewards for what was paid today. */
export class ACTotalView extends skinned(TotalSkin, EventPage) {
  private readonly list = new TaskList<T_DayTotal>(CLAIM_ROW, () => new ACTotalItemView('center'));
  private goals: Goal[] = [];

  constructor(from: string, to: string) {
    super();
    this.timeLab.text = `活动时间：${from}-${to}`;
    this.listGroup.addChild(this.list);
    this.hear(Id.TotalGiftRes, ({ count, items }: AppMsg.TotalGiftRes) => {
      this.numLab.text = `${count}元`;
      const steps = T_DayTotal_Table.getAllVo();
      // Goes through the table and not through the answer, so a step that the server leaves out
      // still gets a goal. It then counts as status 0, which is open.
      this.goals = steps.map(({ id }) => {
        const { status = 0 } = items.find((step) => step.id === id) ?? {};
        // Every goal carries the same amount, as all steps measure the one total of the day.
        return { id, done: count, state: STEPS[status] };
      });
      this.list.show(steps, this.goals);
    });
    this.hear(Id.TotalGiftGetAwardRes, this.taken);
  }
  override ask(): void {
    NetManager.send({ type: STATE }, Id.TotalGiftReq);
  }

  /**
   * An arrow in a field, so that it keeps its this when handed to hear(). Fields are set before
   * the constructor's own lines run, which is why it can be used there.
   */
  private readonly taken = ({ state, id, items }: AppMsg.TotalGiftGetAwardRes): void => {
    payOut(items)();
    // Builds new objects and leaves the old goals untouched; the amount paid stays as it was, only
    // the state changes.
    this.goals = this.goals.map((goal) => (goal.id === id ? { ...goal, state: STEPS[state] } : goal));
    // A true result keeps the red marks. Only when show() returns false are the dot, the tips and
    // the center's tab brought up to date.
    if (this.list.show(T_DayTotal_Table.getAllVo(), this.goals, true)) return;
    Director.getModelByKey(RedPointModel).deleteRed(RED, 0);
    RedTipsUitls.refresh(RedTipsUitls.REBATE);
    _Notification_.send(NotifyEnum.FRESH_REDALERT_AC, TAB);
  };
}
