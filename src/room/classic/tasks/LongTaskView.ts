/*
 * Works out from the server's answer what a task card shows, what a claim asks for and how long
 * the card stays in view. updateView tells three cases apart: the task is done, a round's prize is
 * due, or the task is still under way. It keeps the matching id in claims, which the request reads
 * only when it is sent, and open then moves the card.
 */
import { type T_Roomtask, T_Roomtaskwheel_Table } from '../../../config/rooms';
import { CONFIG } from '../../../core/CONFIG';
import { NetManager } from '../../../core/net/NetManager';
import { removeTweens, tween } from '../../../engine/tween';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { TaskCard } from './TaskCard';

const AWAY = -400;
const SCALE = 0.76;
const SLIDE = 200;
const STAYS = 5000;
/** Asks for the prize of a whole round. */
const ROUND = 0;

/** A pond's long chain of tasks: it shows itself at each step, and stays when there is something to take. */
export class LongTaskView extends TaskCard {
  private claims = ROUND;

  constructor() {
    super(() => NetManager.send(new AppMsg.GetRoomTaskRewardReq({ taskId: this.claims }), Id.GetRoomTaskRewardReq));
    this.scale.set(SCALE);
    this.x = AWAY;
  }

  updateView(task: T_Roomtask, { taskValue, wheel, totalWheel }: AppMsg.GetRoomTaskRes): void {
    const count = Math.min(Number(taskValue), task.target);
    const isDone = count >= task.target;
    // A finished task goes first. With taskValue 20, target 50, wheel 1 and totalWheel 3 the round
    // is due: the title names round 2, the bar is full at 3/3, and claims is 0.
    const hasRound = !isDone && wheel < totalWheel;
    const round = T_Roomtaskwheel_Table.getVoWithRoomAndWheel(task.room, wheel + 1);
    const [itemId, amount] = hasRound && round ? round.award[0] : task.award;
    this.claims = hasRound ? ROUND : task.id;
    this.show({
      text: hasRound ? `第${wheel + 1}轮奖励` : CONFIG.reconvertDescPz(task.descPz) || task.desc,
      progress: hasRound ? `${totalWheel}/${totalWheel}` : `${count}/${task.target}`,
      share: hasRound ? 1 : count / task.target,
      award: { itemId, count: amount },
    });
    this.light(isDone || hasRound);
    this.open(isDone || hasRound);
  }
  private open(stays: boolean): void {
    removeTweens(this);
    const here = tween<LongTaskView>(this).to({ x: 0 }, SLIDE);
    // In for 200 ms, at rest for 5 s, out for 200 ms. Each update removes this tween, so the stay
    // begins afresh.
    if (!stays) here.wait(STAYS).to({ x: AWAY }, SLIDE);
  }
}
