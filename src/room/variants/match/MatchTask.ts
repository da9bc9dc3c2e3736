/*
 * Runs the task bar in the hud of a match. A start message fills the bar and slides it in, a
 * repeater counts it down each second, and the task ends in complete or by running out, both of
 * which lead to clear. The id of the shown task tells a new task from news about the running one;
 * 0 stands for none.
 */
import { T_Task_Table } from '../../../config/rooms';
import { flyScoresToInfo } from '../../../core/effects/coinFlights';
import { TimeUtil } from '../../../core/util/TimeUtil';
import { type Container, Picture, stage } from '../../../engine/display';
import { clearTimer, setRepeater } from '../../../engine/ticker';
import { ease, removeTweens, tween } from '../../../engine/tween';
import type { AppMsg } from '../../../proto';
import { playTaskAnimaion } from '../../shows/banners/taskBanner';
import type { DjsRoomUI } from './DjsRoomUI';

const [STARTS, DONE, FAILED] = [0, 1, 2];
const HIDDEN = -151;
const BLINKS = 4;
const BLINK = 500;
const KIND = { x: 5, width: 50, height: 50 };

/**
 * Four rounds of 500 ms out and 500 ms in make 4 seconds, and the part ends opaque before `over`
 * is called.
 */
const blink = (part: Container, over: () => void): void => {
  removeTweens(part);
  part.visible = true;
  const blinking = tween(part);
  for (let i = 0; i < BLINKS; i++) blinking.to({ alpha: 0 }, BLINK).to({ alpha: 1 }, BLINK);
  blinking.call(over);
};

/** The bar that asks for some kinds of fish in time, for points beside those of the catches. */
export class MatchTask {
  private shown = 0;
  private seconds = 0;
  private timer = -1;

  constructor(private readonly hud: DjsRoomUI) {}

  show({ taskId, taskStatus, countDown }: AppMsg.DjsRoomTaskStartRes): void {
    const task = T_Task_Table.getVoByKey(taskId);
    if (!task) return;
    const { hud } = this;
    const targets = `${task.target}`.split(',');
    const labels = [hud.djsKindLab0, hud.djsKindLab1, hud.djsKindLab2];
    // A status of "2,0" against a target of "5,3" writes "2/5" and "0/3"; entries beyond the third
    // label are passed over.
    for (const [i, done] of taskStatus.split(',').entries()) {
      if (labels[i]) labels[i].text = `${done}/${targets[i]}`;
    }
    // News about the running task ends here, so that neither its entrance nor its countdown starts
    // again.
    if (this.shown === taskId) return;
    this.shown = taskId;
    // Without a countdown from the server the whole time of the table counts, there in
    // milliseconds: 60000 gives 60.
    this.seconds = countDown || task.time / 1000;
    hud.djsAwardLab.text = `+${task.award[0].count}`;
    for (const [i, slot] of [hud.djsKind0, hud.djsKind1, hud.djsKind2].entries()) {
      for (const old of slot.removeChildren()) old.destroy();
      const kind = `${task.typeId}`.split(',')[i];
      if (kind) slot.addChild(Object.assign(new Picture(`fishkind_${kind}_png`), KIND));
    }
    const bar = hud.DjsTaskGroup;
    // This also drops the blinking of a task just completed, whose end would clear the new one.
    removeTweens(bar);
    Object.assign(bar, { visible: true, alpha: 1, y: HIDDEN });
    tween(bar)
      .to({ y: 0 }, 300, ease.quadOut)
      .call(() => playTaskAnimaion(STARTS, () => this.shown !== taskId));
    clearTimer(this.timer);
    this.timer = setRepeater(() => this.tick(), 1000);
    this.write();
  }
  private tick(): void {
    this.seconds--;
    this.write();
    if (this.seconds > 0) return;
    playTaskAnimaion(FAILED);
    this.clear();
  }
  private write(): void {
    this.hud.djsTimeLab.text = TimeUtil.minSecondStr(Math.max(0, this.seconds));
  }
  /** `paid` puts the points on the score. */
  complete(bonus: number, paid: () => void): void {
    const { hud } = this;
    // The countdown must stop before the blinking, or it could still run out and announce a
    // failure.
    clearTimer(this.timer);
    playTaskAnimaion(DONE);
    blink(hud.DjsTaskGroup, () => this.clear());
    hud.scoreTipsAdd.text = `+${bonus}`;
    const middle = stage.width / 2;
    flyScoresToInfo(15, middle, 40, middle, stage.height - 120, hud);
    blink(hud.scoreTipsAdd, () => {
      hud.scoreTipsAdd.visible = false;
    });
    paid();
  }
  clear(): void {
    clearTimer(this.timer);
    removeTweens(this.hud.DjsTaskGroup);
    this.hud.DjsTaskGroup.visible = false;
    this.shown = 0;
  }
  destroy(): void {
    this.clear();
    removeTweens(this.hud.scoreTipsAdd);
  }
}
