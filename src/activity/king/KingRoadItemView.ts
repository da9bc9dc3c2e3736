/*
 * Turns one task record, its progress and its step into the fields of a goal row, together with
 * the two actions the row can start. A task whose type is later than the model's day is locked:
 * taking it brings up a tip in place of a claim.
 */
import type { T_KingTask } from '../../config/welfare';
import { CONFIG } from '../../core/CONFIG';
import { popTips } from '../../core/ui/tips';
import { GoalRow } from '../parts/GoalRow';
import { lit } from '../parts/lights';
import type { Step } from '../parts/TaskList';
import { claim, king, POINTS, TASK, THEME } from './road';

/** A task of one day; what is done of tomorrow's waits until then. */
export class KingRoadItemView extends GoalRow {
  private readonly sweep = this.addChildAt(lit('Effect_krKLight', { x: this.width / 2, y: this.height / 2 }, true), 1);

  constructor(private readonly leave: () => void) {
    super(THEME);
  }
  setData(task: T_KingTask, done: number, state: Step): void {
    const { id, type, des, target, award, awardScore, totoType, roomid, condition } = task;
    // The type is a day number: on day 3 a task of type 4 is locked, one of type 3 is not.
    const isLocked = type > king().getDay();
    const take = (): void => {
      if (isLocked) popTips('明日登陆可领取该奖励~');
      else claim(id, TASK);
    };
    // The window closes only if the callback reports true, so a jump that did not open leaves the
    // list standing.
    const go = (): void => CONFIG.totoByTaskType(totoType, roomid, (opened: boolean) => opened && this.leave());
    const shown = [award, { itemId: POINTS, count: awardScore }];
    const takeText = isLocked ? '明日可领' : undefined;
    this.sweep.visible = state === 'due';
    this.fillIn({
      text: des,
      done,
      target,
      deed: condition.type,
      award: shown,
      state,
      take,
      takeText,
      takenText: '已领取',
      go,
    });
  }
}
