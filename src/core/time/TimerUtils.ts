/*
 * Runs timers and updaters off the milliseconds that a frame brings. `add` and its short forms put
 * a handler into `pendingList`; `update` goes through `iterList` first and then moves the pending
 * ones over, so a new timer is not looked at before the next frame. The single instance hooks
 * itself to the frames when it is first asked for.
 */
import { onFrame } from '../../engine/ticker';
import { LinkList } from './LinkList';

interface Handler {
  interval: number;
  delay: number;
  /** 0 for no limit. */
  repeat: number;
  elapsed: number;
  times: number;
  is_updater: boolean;
  run: () => void;
  update: (ms: number) => void;
}

/** Timers that count frames' milliseconds; a new one starts with the frame after. */
export class TimerUtils {
  private static made?: TimerUtils;
  private lastKey = 0;
  private readonly iterList = new LinkList<Handler>();
  private readonly pendingList = new LinkList<Handler>();

  static get instance(): TimerUtils {
    return TimerUtils.made ?? new TimerUtils();
  }
  constructor() {
    if (TimerUtils.made) throw new Error('单例类不可实例化');
    TimerUtils.made = this;
    onFrame(this.update, this);
  }

  add<A extends unknown[]>(
    interval: number,
    delay: number,
    repeat: number,
    run: (args: A) => void,
    owner: object | null,
    updater = false,
    ...args: A
  ): number {
    const handler = { interval, delay, repeat, elapsed: 0, times: 0, is_updater: updater };
    // The extra arguments reach the callback as one array, not spread out.
    const call = (): void => run.call(owner, args);
    const update = run as unknown as (ms: number) => void;
    return this.pendingList.append(++this.lastKey, { ...handler, run: call, update: (ms) => update.call(owner, ms) });
  }
  loop<A extends unknown[]>(interval: number, run: (args: A) => void, owner: object | null, ...args: A): number {
    return this.add(interval, 0, 0, run, owner, false, ...args);
  }
  loopTimes<A extends unknown[]>(
    interval: number,
    repeat: number,
    run: (args: A) => void,
    owner: object | null,
    ...args: A
  ): number {
    return this.add(interval, 0, repeat, run, owner, false, ...args);
  }
  once<A extends unknown[]>(delay: number, run: (args: A) => void, owner: object | null, ...args: A): number {
    return this.add(0, delay, 1, run, owner, false, ...args);
  }
  /** Calls every frame with the frame's milliseconds. */
  add_updater(run: (ms: number) => void, owner: object | null): number {
    return this.add(0, 0, 0, run as unknown as (args: []) => void, owner, true);
  }
  remove(key: number): void {
    // A timer added since the last update still waits in `pendingList`.
    if (!this.iterList.remove(key)) this.pendingList.remove(key);
  }

  update(ms: number): void {
    for (const key of this.iterList.keys) {
      const timer = this.iterList.get(key);
      // A callback earlier in this pass may have removed the timer.
      if (!timer) continue;
      // Updaters skip the counting and the repeat limit, so they run until they are removed.
      if (timer.is_updater) timer.update(ms);
      else if (timer.repeat && timer.times >= timer.repeat) this.iterList.remove(key);
      else if (timer.elapsed >= timer.delay + timer.interval) {
        timer.times++;
        // Falling back to `delay` and not to 0 makes the first wait delay + interval and the later
        // ones interval. The frame that calls adds no milliseconds: with `loop(100)` and frames of
        // 50, two frames fill the count and the third one calls.
        timer.elapsed = timer.delay;
        timer.run();
      } else timer.elapsed += ms;
    }
    for (const key of this.pendingList.keys) {
      const timer = this.pendingList.remove(key);
      if (timer) this.iterList.append(key, timer);
    }
  }
}
