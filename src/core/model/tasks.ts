/*
 * Holds the client's state for the king's tasks, the achievements, the liveness gifts and the
 * online gift, and works out from it what can be collected. Callers fill the models through
 * setters and then ask them for texts and red dots. Plain setters announce nothing;
 * `checkRedAlert`, `setRed` and the achievement updates refresh the dots. King's dots are computed
 * anew from task progress and the config table, while achievement dots are stored marks that
 * outlive their lists. The models share only the task states.
 */
import { T_Achieve_Table, T_KingTask_Table } from '../../config/general';
import { AppMsg, MsgActionDefine } from '../../proto';
import { NotifyEnum } from '../NotifyEnum';
import { NetManager } from '../net/NetManager';
import { _Notification_ } from '../notify';
import { ModelBase } from '../screens/ModelBase';
import { RedTipsUitls } from '../ui/RedTipsUitls';
import { DAY, TimeUtil } from '../util/TimeUtil';
import { withFields } from './fields';

/** States of a task: not reached, ready to collect, collected. */
const NOGET = 0;
const GETING = 1;
const GET = 2;

/**
 * Taken off its class, `refresh` is called without a receiver, so it must not come to depend on
 * `this`.
 */
const { refresh } = RedTipsUitls;

// ── The king's tasks ─────────────────────────────────────────────────────────

type Task = AppMsg.GiftTaskInfo;
/**
 * For this task type `curParameterValue` is a moment to measure from, not a count.
 */
const TIMED = 1;
/**
 * Both the starting values and what `clear` puts back. With Day at -1 the next day is 0.
 */
const KING = { Day: -1, Score: 0 };

/**
 * Judged by progress alone, whatever `taskStatus` says; a task without a config record is never
 * done.
 */
const isDone = ({ taskId, curParameterValue }: Task): boolean => {
  const record = T_KingTask_Table.getVoById(taskId);
  if (!record) return false;
  const value = Number(curParameterValue);
  // The difference is divided by 60 and must exceed the target: with target 10, a difference of
  // 600 is not enough but 601 is. A counted task, by contrast, is done on reaching its target.
  if (record.taskType === TIMED) return (TimeUtil.getCurrTime() - value) / 60 > record.target;
  return value >= record.target;
};
const isCollectable = (task: Task): boolean => task.taskStatus !== GET && isDone(task);
const dayOf = ({ taskId }: Task): number | undefined => T_KingTask_Table.getVoById(taskId)?.type;

/** The tasks of a newcomer's first days. Its last day is for the rewards. */
export class KingTaskModel extends withFields(KING, ModelBase) {
  static readonly NOGET = NOGET;
  static readonly GETING = GETING;
  static readonly GET = GET;
  isEnd = false;
  private left = 0;
  private tasks: Task[] = [];
  private rewarded: number[] = [];
  private nextRed = true;

  override clear(): void {
    Object.assign(this.fields, KING);
    this.left = 0;
    this.tasks = [];
    this.rewarded = [];
    this.isEnd = false;
  }
  /**
   * Empty on purpose of keeping data: the inherited `destroy` doesn't run, and the tasks stay
   * until `clear`.
   */
  override destroy(): void {}

  setKingTaskLastTime(seconds: number): void {
    this.left = seconds;
  }
  /**
   * Has no floor, so the rest may fall below zero; `isKingTask` then answers false just as it does
   * at zero.
   */
  reduceKingTaskLastTime(seconds: number): void {
    this.left -= seconds;
  }
  isKingTask(): boolean {
    return this.left > 0;
  }
  /**
   * Counts down to the start of the last day first, then to the end of that day: with DAY + 100
   * left it shows 100, with exactly DAY left it shows the whole DAY. Asking also sets `isEnd` once
   * the last day has begun, so the flag depends on this being called.
   */
  getTimerDesc(kind = 1): string {
    const before = this.left > DAY;
    if (!before) this.isEnd = true;
    const shown = before ? this.left - DAY : this.left;
    return kind === 1 ? TimeUtil.dayHoursMinStr(shown) : TimeUtil.dayHoursMinSecondStr(shown);
  }
  getNextDay(): number {
    return this.getDay() + 1;
  }

  /**
   * Keeps the caller's array itself, and `setTaskStatus` later writes into its task objects. Call
   * `checkRedAlert` afterwards if the dots should follow.
   */
  setKingTaskInfo(tasks: Task[]): void {
    this.tasks = tasks;
  }
  getTaskInfoById(id: number): Task | undefined {
    return this.tasks.find(({ taskId }) => taskId === id);
  }
  setTaskStatus(id: number, status: number): void {
    for (const task of this.tasks) if (task.taskId === id) task.taskStatus = status;
  }
  syncTaskList({ kingTaskInfo }: { kingTaskInfo: readonly Task[] }): void {
    // Must come before `checkRedAlert`, whose `isRed` reads the flag that this may raise.
    this.setNextRed(kingTaskInfo);
    // Only tasks already held are replaced, in their old order; an unknown id in the message is
    // not added, and a task that the message leaves out stays as it was.
    this.tasks = this.tasks.map((task) => kingTaskInfo.find(({ taskId }) => taskId === task.taskId) ?? task);
    this.checkRedAlert();
  }
  checkRedAlert(): void {
    _Notification_.send(NotifyEnum.KINGTASK_REDALERT, this.isRed());
    refresh(RedTipsUitls.KINGTASK);
  }

  /**
   * Adds to the ids already known instead of replacing them. A repeated id does no harm, as the
   * list is only searched with `includes`.
   */
  setScoreRwdList(list: readonly AppMsg.IdOneInt32[]): void {
    this.rewarded.push(...list.map(({ id }) => id));
  }
  setAwardStatus(id: number): void {
    if (!this.getScoreAwardIsGet(id)) this.rewarded.push(id);
  }
  getScoreAwardIsGet(id: number): boolean {
    return this.rewarded.includes(id);
  }

  /** Days with something to collect. */
  isRed(): number[] {
    // The set names a day once however many of its tasks are ready; a task without a day adds
    // nothing.
    const days = new Set(this.tasks.filter(isCollectable).flatMap((task) => dayOf(task) ?? []));
    if (!this.nextRed) days.delete(this.getNextDay());
    return [...days];
  }
  /** The next day, still locked, may show its dot once something is ready there. */
  setNextRed(tasks: readonly Task[]): void {
    // Only ever raises the flag; lowering it is left to `setNextRedNow`.
    if (tasks.some((task) => dayOf(task) === this.getNextDay() && isCollectable(task))) this.nextRed = true;
  }
  setNextRedNow(on: boolean): void {
    this.nextRed = on;
  }
}

// ── Achievements ─────────────────────────────────────────────────────────────

const OVERALL = 99999;
/**
 * The `fromSq` value that puts a dot on an entry's page.
 */
const READY = 1;
type Entry = AppMsg.GetItem;

/** The achievements as the server last told them, and where something waits. */
export class AchieveModel extends ModelBase {
  /**
   * Indexed by `cjid`, then `cjtype`; `reds` uses the same two indexes with 1 for a dot and 0 for
   * none. Either may have gaps, hence the fallbacks on reading.
   */
  private lists: Entry[][][] = [];
  private reds: number[][] = [];
  private top = false;

  override clear(): void {
    this.lists = [];
    this.reds = [];
    this.top = false;
  }
  /** Forgets the lists: they are asked for anew. The red dots stay. */
  clearSubInfo(): void {
    this.lists = [];
  }
  override destroy(): void {}

  /** The window takes off the dots of its pages. */
  setRed(ids: readonly number[]): void {
    // The overall dot is decided afresh by each call, but page marks are only added here;
    // `updateAchieveInfo` can set them back to 0.
    this.top = false;
    for (const id of ids) {
      if (id === OVERALL) this.top = true;
      const record = T_Achieve_Table.getItemById(id);
      if (record) this.mark(record.cjid, record.cjtype, 1);
    }
    refresh(RedTipsUitls.ACHIEVE);
  }
  isRed(): boolean {
    return this.top || this.reds.some((group) => group?.includes(1));
  }
  isRedByCjId(cjid: number): boolean {
    return this.getRedByCjid(cjid).includes(1);
  }
  getRedByCjid(cjid: number): number[] {
    return this.reds[cjid] ?? [];
  }

  addAchieveInfo({ cjid, cjtype, taskInfo }: AppMsg.AchieveInfoRes): void {
    (this.lists[cjid] ??= [])[cjtype] = taskInfo;
  }
  /**
   * Gives the stored list itself, or a new empty one that is not stored yet.
   */
  getAchieveInfo(cjid: number, cjtype: number): Entry[] {
    return this.lists[cjid]?.[cjtype] ?? [];
  }
  updateAchieveInfo(cjid: number, cjtype: number, entry: Entry): void {
    const list = this.getAchieveInfo(cjid, cjtype);
    const at = list.findIndex(({ itemId }) => itemId === entry.itemId);
    if (at < 0) list.push(entry);
    else list[at] = entry;
    // Needed when the page had no list: the entry then went into a fresh array that nothing else
    // holds.
    (this.lists[cjid] ??= [])[cjtype] = list;
    // Looks at the whole list, since another entry may still wait: if `fromSq` values 1 and 1
    // become 2 and 1, the mark stays 1; when the last 1 goes, it becomes 0.
    this.mark(cjid, cjtype, Number(list.some(({ fromSq }) => fromSq === READY)));
    this.tell();
  }
  updateAchieveTop(flag: boolean): void {
    // An unchanged flag causes no refresh and no notification.
    if (flag === this.top) return;
    this.top = flag;
    this.tell();
  }

  private mark(cjid: number, cjtype: number, red: number): void {
    (this.reds[cjid] ??= [])[cjtype] = red;
  }
  private tell(): void {
    refresh(RedTipsUitls.ACHIEVE);
    _Notification_.send(NotifyEnum.FRESH_ACHIEVE_REDALERT);
  }
}

// ── Daily and weekly liveness ────────────────────────────────────────────────

const GIFT_TASKS = {
  DayLiveness: 0,
  WeekLiveness: 0,
  DayAwardGetStatus: [] as AppMsg.LivenessInfo[],
  WeekAwardGetStatus: [] as AppMsg.LivenessInfo[],
  GiftTaskInfo: [] as Task[],
};
/** The welfare panel's tasks; the states of tasks everywhere are named here. */
export class GiftTaskModel extends withFields(GIFT_TASKS, ModelBase) {
  static readonly NOGET = NOGET;
  static readonly GETING = GETING;
  static readonly GET = GET;
  override destroy(): void {}
}

// ── The gift for time spent in rooms ─────────────────────────────────────────

const OVER = -1;
/**
 * How far, in seconds, the ready time may lie from the next midnight, on either side, and still be
 * told as tomorrow.
 */
const AROUND_MIDNIGHT = 60;

/** The online gift of the classic rooms: what can be chosen, and when the next one is ready. */
export class TomorrowModel extends ModelBase {
  items: AppMsg.TommoItem[] = [];
  type = 0;
  isEnd = 0;
  leftCount = 0;
  /**
   * A point in time on the scale of `getCurrTime`, not a remaining span.
   */
  private cd = 0;

  override clear(): void {
    this.cd = 0;
    this.items = [];
    this.type = 0;
    this.isEnd = 0;
  }
  override destroy(): void {}

  getCD(): number {
    return this.cd;
  }
  setCD(time: number): void {
    this.cd = time;
  }
  /**
   * Only sends the request; the fields change when someone stores the answer.
   */
  checkTomorrow(): void {
    NetManager.send(new AppMsg.GetTomorrowReq({ type: 0 }), MsgActionDefine.GetTomorrowReq);
  }
  /** The next stage can be drawn. */
  isCQ(): boolean {
    return this.isEnd !== OVER && !this.items.length;
  }
  isChoose(): boolean {
    // The length check matters because `every` is true for an empty list.
    return this.items.length > 0 && this.items.every(({ showType }) => showType === 0);
  }
  /** Something can be drawn, chosen or claimed. */
  isDue(): boolean {
    // Items still to be chosen make it due even before `cd`; any `isEnd` other than 0 rules it
    // out.
    return this.isEnd === 0 && (this.isChoose() || this.cd <= TimeUtil.getCurrTime());
  }
  /** What the room's button says. */
  getBtnDesc(): string {
    if (this.isEnd !== 0) return '惊喜好礼';
    return this.isDue() ? '领取奖励' : this.getTimerDesc();
  }
  getTimerDesc(): string {
    // A ready time 45 seconds past midnight gives the fixed text; one 90 seconds past it gives a
    // countdown.
    if (Math.abs(this.cd - TimeUtil.getNextZeroTime()) <= AROUND_MIDNIGHT) return '明日领取';
    return TimeUtil.sceonds2MinStr(this.cd - TimeUtil.getCurrTime(), false);
  }
  getTimerArray(): (string | number)[] {
    return TimeUtil.dayHoursMinSecondArray(this.cd - TimeUtil.getCurrTime());
  }
}
