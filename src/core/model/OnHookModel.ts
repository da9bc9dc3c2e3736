/*
 * Holds the choices for automatic play and counts down the cards of a run. `asyncData` derives
 * limits and suggested counts from the cards held, the setters change the choices between runs,
 * and `start` checks the stock before it turns `_useing` on. `useCount` then lowers the counts
 * until one runs out and calls `stop`. While `_useing` is on, `asyncData` does nothing and the
 * setters for cards and modes refuse with a tip.
 */
import { PropEnum } from '../../config/enums/items';
import { CONFIG } from '../CONFIG';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { ModelBase } from '../screens/ModelBase';
import { popTips } from '../ui/tips';

export enum SkillAutoRelease {
  None = 0,
  Auto = 1,
  NoRelease = 2,
}
/** How the target is chosen: by priority, special fish first, or bosses first. */
export enum LockChange {
  AUTO = 1,
  Special = 2,
  Boss = 3,
}

/**
 * Serves twice in `asyncData`: as the lowest limit and as the highest count suggested.
 */
const USUAL = 50;
/**
 * The order matters: `asyncData` unpacks the amounts by position.
 */
const CARDS = [PropEnum.LOCK, PropEnum.RAGE, PropEnum.CLONE, PropEnum.FREE_RAGE, PropEnum.FREE_CLONE];
const RUNNING = '请先停止自动挂机.';

/** Playing by itself: which cards are used, how many, and at what. */
export class OnHookModel extends ModelBase {
  _useing = false;
  _autoLock = false;
  _autoRage = true;
  _autoFreeRage = false;
  _autoClone = false;
  _autoFreeClone = false;
  _limit1Num = USUAL;
  _limit2Num = USUAL;
  _limit3Num = USUAL;
  _cur1Num = 1;
  _cur2Num = 1;
  _cur3Num = 1;
  _step1Count = 1;
  _step2Count = 1;
  _step3Count = 1;
  _lockType = LockChange.AUTO;
  _skillAutoRelease = SkillAutoRelease.Auto;

  override init(): void {
    // `stop` sends its notifications even when no run was on, so each `init` or `clear` is
    // announced.
    this.stop();
    this._autoLock = this._autoFreeRage = this._autoClone = this._autoFreeClone = false;
    this._autoRage = true;
    this._limit1Num = this._limit2Num = this._limit3Num = USUAL;
    this._cur1Num = this._cur2Num = this._cur3Num = 1;
    this._step1Count = this._step2Count = this._step3Count = 1;
    this._lockType = LockChange.AUTO;
    this._skillAutoRelease = SkillAutoRelease.Auto;
  }
  override clear(): void {
    this.init();
  }
  override destroy(): void {}

  get regeStatus(): boolean {
    return this._autoRage || this._autoFreeRage;
  }
  get cloneStatus(): boolean {
    return this._autoClone || this._autoFreeClone;
  }
  getUseing(): boolean {
    return this._useing;
  }
  setUseStatus(flag: boolean): void {
    // Sets the flag alone, without the stock check of `start` or the notifications of `start` and
    // `stop`.
    this._useing = flag;
  }

  /** Works out anew how many cards can be chosen. */
  asyncData(): void {
    if (this._useing) return;
    const [lock, rage, clone, freeRage, freeClone] = CARDS.map((card) => CONFIG.getPropNum(card));
    const limit = (held: number): number => Math.max(USUAL, held);
    // Holding 30 cards gives a limit of 50 and a count of 25; holding 80 gives a limit of 80 and a
    // count of 50.
    const chosen = (most: number): number => (most > USUAL ? USUAL : Math.ceil(most / 2));
    this._limit1Num = limit(lock);
    // The free cards' amount counts when there are some, otherwise that of the ordinary ones; the
    // two are not added up.
    this._limit2Num = limit(freeRage || rage);
    this._limit3Num = limit(freeClone || clone);
    this._cur1Num = chosen(this._limit1Num);
    this._cur2Num = chosen(this._limit2Num);
    this._cur3Num = chosen(this._limit3Num);
    this._step1Count = this._step2Count = this._step3Count = 1;
    this._lockType = LockChange.AUTO;
    this._skillAutoRelease = SkillAutoRelease.Auto;
    // Read before the flags are rewritten, since both getters depend on them. If only
    // `_autoFreeRage` was on and no free card is left, `regeStatus` is still true here and the
    // choice passes to `_autoRage`.
    const { regeStatus, cloneStatus } = this;
    // Free cards are used first, and their button alone is seen and can be switched.
    this._autoFreeRage = regeStatus && freeRage > 0;
    this._autoRage = regeStatus && !this._autoFreeRage;
    this._autoFreeClone = cloneStatus && freeClone > 0;
    this._autoClone = cloneStatus && !this._autoFreeClone;
  }

  setAutoStatus(cardId: number, on: boolean): void {
    if (this.refusesChange()) return;
    // Applies to switching off as well: without a card of that kind its switch can't be moved.
    if (CONFIG.getPropNum(cardId) <= 0) {
      popTips('道具卡数量不足.');
      return;
    }
    if (cardId === PropEnum.LOCK) {
      this._autoLock = on;
      // Lock excludes the other kinds, whereas rage and clone can be on together.
      if (on) this._autoRage = this._autoFreeRage = this._autoClone = this._autoFreeClone = false;
      return;
    }
    // Touching another card ends lock, even when that card is being switched off.
    this._autoLock = false;
    if (cardId === PropEnum.RAGE) this._autoRage = on;
    if (cardId === PropEnum.FREE_RAGE) this._autoFreeRage = on;
    if (cardId === PropEnum.CLONE) this._autoClone = on;
    if (cardId === PropEnum.FREE_CLONE) this._autoFreeClone = on;
  }
  setLockType(mode: LockChange): void {
    // `refusesChange` shows the tip itself, so the callers need only its answer.
    if (!this.refusesChange()) this._lockType = mode;
  }
  setSkillAutoRelease(mode: SkillAutoRelease): void {
    if (!this.refusesChange()) this._skillAutoRelease = mode;
  }
  getSkillAutoRelease(): SkillAutoRelease {
    return this._skillAutoRelease;
  }

  /** Whether a run goes on afterwards. */
  start(): boolean {
    // A second start during a run neither checks the stock again nor sends a notification.
    if (this._useing) return true;
    const missing = this.missing();
    if (missing) {
      popTips(missing);
      return false;
    }
    this._useing = true;
    _Notification_.send(NotifyEnum.ON_HOOK_STATUS, true);
    return true;
  }
  private missing(): string | undefined {
    if (!this._autoLock && !this.regeStatus && !this.cloneStatus) return '请选择锁定方式.';
    // One row for each kind that may be needed. An ordinary card counts only while its free
    // counterpart is off, because the two share one count.
    const wanted: [on: boolean, card: PropEnum, count: number, name: string][] = [
      [this._autoLock, PropEnum.LOCK, this._cur1Num, '锁定卡'],
      [this._autoFreeRage, PropEnum.FREE_RAGE, this._cur2Num, '免费狂暴卡'],
      [this._autoRage && !this._autoFreeRage, PropEnum.RAGE, this._cur2Num, '狂暴卡'],
      [this._autoFreeClone, PropEnum.FREE_CLONE, this._cur3Num, '免费分身卡'],
      [this._autoClone && !this._autoFreeClone, PropEnum.CLONE, this._cur3Num, '分身卡'],
    ];
    // Finds the first chosen kind with too few cards: with lock on and a count of 25, holding 10
    // yields its message, while holding 25 passes.
    const short = wanted.find(([on, card, count]) => on && CONFIG.getPropNum(card) < count);
    return short && `${short[3]}道具数量不足.`;
  }

  /** One card of a run was used; the run ends with the first kind that is used up. */
  useCount(cardId: number): void {
    if (!this._useing) return;
    if (cardId === PropEnum.LOCK) this._cur1Num--;
    if (cardId === PropEnum.RAGE || cardId === PropEnum.FREE_RAGE) this._cur2Num--;
    if (cardId === PropEnum.CLONE || cardId === PropEnum.FREE_CLONE) this._cur3Num--;
    // The lock count matters only while lock is chosen, so lock cards used in another run don't
    // end it. The other two are checked whatever is chosen, so both must be above 0 when a run
    // begins.
    if ((this._autoLock && this._cur1Num <= 0) || this._cur2Num <= 0 || this._cur3Num <= 0) this.stop();
  }
  stop(): void {
    // Cleared before the notifications, so a listener that asks `getUseing` gets the new state.
    this._useing = false;
    _Notification_.send(NotifyEnum.ON_HOOK_STATUS, false);
    _Notification_.send(NotifyEnum.ON_HOOK_FRESH);
  }

  private refusesChange(): boolean {
    if (this._useing) popTips(RUNNING);
    return this._useing;
  }
}
