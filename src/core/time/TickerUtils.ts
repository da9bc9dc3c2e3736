/*
 * Holds calls back by a number of frames. `step` runs with the frames once `register` has hooked
 * it in, counts the waiting tickers on by one and keeps those that are not due. `dispose` lets the
 * waiting ones finish first, while `promptlyDispose` drops them.
 */
import { offFrame, onFrame } from '../../engine/ticker';

/** Calls a function after some frames. */
export class Ticker {
  private count = 0;

  constructor(
    readonly delayFrame: number,
    readonly thisObj: object | null,
    readonly callFun: (...args: never) => void,
    readonly argsArr: unknown[] = [],
  ) {}

  /** Counts a frame; true once it has called. */
  onTicker(): boolean {
    // The frame is counted before the test: 3 calls on the third step, while 0 and 1 both call on
    // the next.
    if (++this.count < this.delayFrame) return false;
    this.callFun.apply(this.thisObj, this.argsArr as never);
    return true;
  }
}

export class TickerUtils {
  private static tickers: Ticker[] = [];
  private static isDispose = false;

  static register(): void {
    TickerUtils.isDispose = false;
    onFrame(TickerUtils.step);
  }
  static delayFrame<A extends unknown[]>(
    frames: number,
    thisObj: object | null,
    run: (...args: A) => void,
    ...args: A
  ): void {
    TickerUtils.tickers.push(new Ticker(frames, thisObj, run, args));
  }
  /** Ends once nothing waits any more. */
  static dispose(): void {
    TickerUtils.isDispose = true;
    if (!TickerUtils.tickers.length) offFrame(TickerUtils.step);
  }
  static promptlyDispose(): void {
    offFrame(TickerUtils.step);
    TickerUtils.tickers = [];
  }

  private static step(): void {
    const waiting = TickerUtils.tickers;
    // A fresh list is in place before the callbacks run, so what they schedule waits for the next
    // step. The rest go back in front of it, which keeps the order.
    TickerUtils.tickers = [];
    const left = waiting.filter((ticker) => !ticker.onTicker());
    TickerUtils.tickers.unshift(...left);
    if (TickerUtils.isDispose) TickerUtils.dispose();
  }
}
