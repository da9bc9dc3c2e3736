import { Dictionary } from '../core/util/Dictionary';
import { clearTimer, setTimer } from '../engine/ticker';

/** Waits that end with their owner: a view drops its scripted sequences with one call. */
export class Delay {
  private static readonly waiting = new Dictionary<unknown, number[]>();

  /** Settles after so many milliseconds; never, once its owner was removed. */
  static add(ms: number, key: unknown): Promise<void> {
    return new Promise((resolve) => {
      const ids = Delay.waiting.get(key) ?? [];
      Delay.waiting.add(key, ids);
      const id = setTimer(() => {
        ids.splice(ids.indexOf(id), 1);
        if (!ids.length) Delay.waiting.remove(key);
        resolve();
      }, ms);
      ids.push(id);
    });
  }
  static removeByKey(key: unknown): void {
    for (const id of Delay.waiting.remove(key) ?? []) clearTimer(id);
  }
}
