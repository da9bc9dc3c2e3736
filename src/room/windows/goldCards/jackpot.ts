import { CONFIG } from '../../../core/CONFIG';
import { NetManager } from '../../../core/net/NetManager';
import { type Counter, LabelEffect } from '../../../core/text/LabelEffect';
import { getTimer } from '../../../engine/clock';
import { clearTimer, setTimer } from '../../../engine/ticker';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';

/** How the pool grows until it is asked for again: amounts and milliseconds, the last one first. */
export type Growth = readonly (readonly [amount: number, ms: number])[];

const STEP = 5;
/** Growth that takes no time must not ask without end. */
const PAUSE = 1000;

let current: Jackpot | undefined;
/** The one of the pond that is open. */
export const jackpot = (): Jackpot | undefined => current;

/** The pool of the gold cards: it climbs on the card in the pond, and on whatever else shows it. */
export class Jackpot {
  private readonly roll = new LabelEffect();
  private growth: (readonly [amount: number, ms: number])[] = [];
  private shown = 0;
  private asked = Number.NEGATIVE_INFINITY;
  private timer = -1;

  constructor(private readonly label: Counter) {
    current = this;
  }
  /** While the window is open, the server also tells what others win. */
  ask(): void {
    clearTimer(this.timer);
    this.asked = getTimer();
    NetManager.send(new AppMsg.PogPoolReq(CONFIG.pogPlayIsOpen ? { needLog: 1 } : {}), Id.PogPlayPoolReq);
  }
  setData(pool: number, growth: Growth): void {
    clearTimer(this.timer);
    this.shown = CONFIG.getJPSLPool(pool);
    this.growth = [...growth];
    this.grow();
  }
  private grow(): void {
    const next = this.growth.pop();
    if (!next) {
      this.timer = setTimer(() => this.ask(), Math.max(0, this.asked + PAUSE - getTimer()));
      return;
    }
    const [amount, time] = next;
    const num = this.shown + amount;
    const initNum = time > 0 ? this.shown : num;
    this.shown = num;
    this.roll.playEffect(this.label, { initNum, num, time, regulator: STEP, endCall: () => this.grow() }, true);
  }

  /** As large as it shows. */
  get value(): number {
    return this.roll.getValue();
  }
  mirror(label: Counter): void {
    this.roll.addLab(label, true);
  }
  forget(label: Counter): void {
    this.roll.removeLab(label);
  }
  destroy(): void {
    clearTimer(this.timer);
    this.growth = [];
    this.roll.destroy();
    if (current === this) current = undefined;
  }
}
