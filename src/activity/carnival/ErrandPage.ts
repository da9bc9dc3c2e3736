/*
 * Lists the errands that can be claimed for prizes and sends the player to the room where each is
 * done. The page keeps the states the server last told, replaces them all on a full answer or one
 * of them on a claim, and shows the list again. Each row asks for its own prize and closes the
 * window once a way into a room was taken.
 */
import { RequesetRoomState } from '../../config/enums/status';
import { type T_HdjnhTask, T_HdjnhTask_Table } from '../../config/events';
import { um } from '../../core/session/player';
import { gotoRoom, quickStart } from '../../core/session/rooms';
import { popTips } from '../../core/ui/tips';
import { group, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { GOAL_ROW, GoalRow } from '../parts/GoalRow';
import { goalsOf, type Step, TaskList } from '../parts/TaskList';
import { Ask, ask } from './asks';
import type { Dress } from './dresses';

/** Rooms played for energy come after these. */
const COINS = 3000;

class ErrandRow extends GoalRow {
  constructor(
    private readonly dress: Dress,
    private readonly close: () => void,
  ) {
    super(dress.theme);
  }
  setData({ id, type, info, target, award, roomid }: T_HdjnhTask, done: number, state: Step): void {
    this.fillIn({
      text: info,
      done,
      target,
      deed: type,
      award: award.map(([itemId, count]) => ({ itemId, count })),
      state,
      way: this.dress.progress,
      take: () => ask(Ask.Task, id),
      takenText: '已领取',
      // A negative roomid means any room and is checked first, so it leads to quickStart even from
      // within a room. The window closes after that or when gotoRoom succeeds; a refusal or the
      // tip leaves it open.
      go: () => {
        const isKept = this.dress.staysInRoom && um().getRoomType() !== RequesetRoomState.HALL;
        if (roomid < 0) quickStart();
        else if (isKept) {
          popTips('已经在房间中');
          return;
        } else if (!gotoRoom(roomid, roomid > COINS, true)) return;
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
  private told: readonly Pick<AppMsg.JnhStateRes, 'id' | 'state'>[] = [];

  constructor(dress: Dress, close: () => void) {
    super();
    const list = this.listGroup.addChild(new TaskList<T_HdjnhTask>(GOAL_ROW, () => new ErrandRow(dress, close)));
    const tasks = T_HdjnhTask_Table.getAllVo();
    // A full answer may put the rows in a new order; after a claim they keep their places, so none
    // moves under the player's finger.
    const show = (keepsPlaces: boolean): void => {
      this.mark(list.show(tasks, goalsOf(tasks, this.told), keepsPlaces));
    };
    // Shows the errands without any progress until the server has answered.
    list.show(tasks, []);
    this.hear(Id.JnhInfoRes, ({ type, idState }: AppMsg.JnhInfoRes) => {
      if (type !== Ask.Tasks) return;
      this.told = idState;
      show(false);
    });
    this.hear(Id.JnhStateRes, (claim: AppMsg.JnhStateRes) => {
      if (claim.type !== Ask.Task) return;
      // The older entry of the same id is dropped, so that only the new state counts for it.
      this.told = [claim, ...this.told.filter(({ id }) => id !== claim.id)];
      show(true);
    });
  }
  override ask(): void {
    this.inquire({ type: Ask.Tasks }, Id.JnhInfoReq);
  }
}
