import { getTimer } from '../../engine/clock';
import { stage } from '../../engine/display';
import { callLater, onFrame, reportStepError } from '../../engine/ticker';
import { NewDictionary } from './NewDictionary';

/** One scheduled callback. Records go back to a pool when they have run out. */
class EventData {
  eventID = 0;
  callback: ((params: never) => void) | null = null;
  callObj: object | null = null;
  params: unknown = null;
  /** Milliseconds between two calls. */
  delay = 0;
  /** 0 or less: without end. */
  repeatCount = 0;
  currentCount = 0;
  VALID_ENABLE = true;
  lastTime = 0;

  Clear(): void {
    this.eventID = 0;
    this.callback = null;
    this.callObj = null;
    this.params = null;
    this.delay = 0;
    this.repeatCount = 0;
    this.currentCount = 0;
    this.VALID_ENABLE = true;
    this.lastTime = 0;
  }

  onUpdate(now: number): void {
    if (!this.VALID_ENABLE || now - this.lastTime < this.delay) return;
    this.lastTime = now;
    this.currentCount++;
    try {
      if (this.callObj && this.params === null) (this.callback as (() => void) | null)?.call(this.callObj);
      else this.callback?.call(this.callObj, this.params as never);
    } catch (error) {
      reportStepError(error);
    }
    if (this.repeatCount > 0 && this.currentCount >= this.repeatCount) this.VALID_ENABLE = false;
  }
}

/**
 * Calls back after a delay, once, some times or without end, at most once a frame: an interval counts from the last
 * call, and what comes late is not made up for.
 */
export class StageUtil {
  /** The size that full-screen bonus games are laid out on. */
  static readonly DESIGH_WIDTH = 1136;
  static readonly DESIGH_HEIGHT = 640;
  /** Milliseconds of a nominal frame, for motion in fixed steps. */
  static readonly DELTA_TIME = 1000 / 30;

  private static readonly events = new NewDictionary<number, EventData>();
  private static readonly pool: EventData[] = [];
  private static lastID = 0;
  private static started = false;
  private static ticked = false;

  static get WIDTH(): number {
    return stage.width;
  }
  static get HEIGHT(): number {
    return stage.height;
  }
  static GetTimer(): number {
    return getTimer();
  }

  static Init(): void {
    if (StageUtil.started) return;
    StageUtil.started = true;
    onFrame(StageUtil.OnEnterFrame);
  }

  /** The first call comes with a later frame. Answers the id for `CancelEvent`, -1 without a callback. */
  static AddEvent<P = null>(
    callback: ((params: P) => void) | null | undefined,
    callObj: object | null = null,
    params: P | null = null,
    delay = 0,
    repeatCount = 1,
  ): number {
    if (!callback) return -1;
    const event = StageUtil.pool.pop() ?? new EventData();
    event.eventID = ++StageUtil.lastID;
    event.callback = callback;
    event.callObj = callObj;
    event.params = params;
    event.delay = Math.max(0, delay);
    event.repeatCount = repeatCount;
    event.lastTime = getTimer();
    StageUtil.events.add(event.eventID, event);
    return event.eventID;
  }
  static CancelEvent(id?: number | null): boolean {
    const event = id && id > 0 ? StageUtil.events.getValue(id) : null;
    if (event) event.VALID_ENABLE = false;
    return !!event;
  }
  static CancelEventFromObj(owner: object): void {
    for (const event of StageUtil.events.getValues()) if (event.callObj === owner) event.VALID_ENABLE = false;
  }
  static checkEventActive(id: number): boolean {
    return StageUtil.events.getValue(id)?.VALID_ENABLE ?? false;
  }

  private static OnEnterFrame(): void {
    if (StageUtil.ticked) callLater(StageUtil.Update);
    StageUtil.ticked = true;
  }
  private static Update(): void {
    const events = StageUtil.events.getValues();
    const now = getTimer();
    const last = events.length;
    for (let i = 0; i < last; i++) events[i].onUpdate(now);
    for (let i = last - 1; i >= 0; i--) {
      const event = events[i];
      if (event.VALID_ENABLE) continue;
      StageUtil.events.remove(event.eventID);
      event.Clear();
      StageUtil.pool.push(event);
    }
  }
}
