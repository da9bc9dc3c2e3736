import { CONFIG } from '../../core/CONFIG';
import type { Roomer } from '../../core/model/Roomer';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import type { Payout } from '../../core/session/payouts';
import type { Dictionary } from '../../core/util/Dictionary';
import type { Armature } from '../../engine/armature/Armature';
import type { ArmatureEvent } from '../../engine/armature/read';
import { getTimer } from '../../engine/clock';
import { type Container, fromStage, Group, Point, type Rectangle } from '../../engine/display';
import { clearTimer, setRepeater } from '../../engine/ticker';
import { removeTweens } from '../../engine/tween';

/** What a killed boss needs for its own show. */
export interface SuperKill {
  userId: number;
  items: readonly { itemId: number; count: number }[];
  /** As the server wrote it. */
  result?: string;
  effect?: number;
  bulletCost?: number;
  killList?: Dictionary<number, number>;
  /** The coins it brought. */
  pay?: Payout;
  /** Who killed it, and where his prize goes. */
  roomer?: Roomer;
  offsetX?: number;
  offsetY?: number;
  /** Hears what counts the prize over the pond: the HUD makes room for as long as that stands. */
  counts?: (show: Container) => void;
}

/** How a boss leaves. */
export enum BossExit {
  LEAVES = 1,
  KILLED = 2,
}
/** Hears how a boss has ended: "runaway", "end", or the name of its death. */
export type BossEnd = (reason: string) => void;

/** From so many hits on it may flinch, but not again for a while. */
const HITS = 30;
const COMPOSED = 3000;
/** A hit area that moves is measured anew after so many milliseconds: dozens of shots ask in every frame. */
const STALE = 100;

/** What all bosses have in common: they attack on a timer, flinch now and then, and can be hit where their picture says. */
export abstract class BossBody extends Group {
  /** The kill opens a show of its own, of this type. */
  isAY = false;
  type = 0;
  /** Its pictures are on their way: nobody sees it yet, and no shot meets it. */
  isAwaited = false;

  protected db?: Armature;
  /** The slot whose box can be hit. */
  protected hitSlot = '';
  /** A fixed area instead, around the armature's origin. */
  protected hitSize?: readonly [width: number, height: number];
  protected attacking = false;
  protected dead = false;
  protected isIce = false;
  /** How many attacks it has; they take turns. */
  protected akCount = 0;
  private akIndex = 1;
  protected hitCount = 0;
  private flinched = 0;
  private timer = -1;
  private box?: Rectangle;
  private measured = Number.NEGATIVE_INFINITY;
  private readonly point = new Point();

  constructor(
    readonly fishId: number,
    protected deadCall: BossEnd,
    /** The player's own seat is on the left. */
    protected readonly isLeft: boolean,
    private readonly rest: number,
  ) {
    super();
    this.width = this.height = 1;
  }
  /** The same body for the next fish of its kind. */
  adopt(deadCall: BossEnd): void {
    this.deadCall = deadCall;
  }

  /** Whether its files were there as it was made. */
  get hasArt(): boolean {
    return !this.destroyed && !!this.db?.hasArt;
  }
  get isDead(): boolean {
    return this.dead;
  }
  /** Goes on for another body of the same fish. */
  follow({ isIce, hitCount }: BossBody): void {
    this.hitCount = hitCount;
    if (isIce) this.stopFrameRate(true);
  }

  /** Around its middle. */
  abstract lockPos(): readonly [x: number, y: number];
  getIceWh(): readonly [width: number, height: number] {
    return [0, 0];
  }
  /** Whether it takes shots by now. */
  getSendState(): boolean {
    return true;
  }
  /** What the server says of its kill, before it dies. */
  actParams(_kill: SuperKill): void {}

  /** Enters, also again. */
  playAni(): void {
    this.isIce = this.dead = this.attacking = false;
    this.akIndex = 1;
    this.stopTimer();
    this.timer = setRepeater(this.onAttackTimer, this.rest, this);
  }
  protected onAttackTimer(): void {
    if (this.isIce || this.dead || !this.db || !this.akCount) return;
    this.attacking = true;
    if (this.akIndex > this.akCount) this.akIndex = 1;
    this.playAttackEffect(this.akIndex++);
  }
  protected abstract playAttackEffect(attack: number): void;
  protected abstract playHitEffect(): void;

  hitEffect(): void {
    if (this.dead) return;
    this.hitCount++;
    const now = getTimer();
    if (this.hitCount <= HITS || Math.random() <= 0.5 || now - this.flinched <= COMPOSED) return;
    this.flinched = now;
    this.hitCount = 0;
    if (!this.attacking) this.playHitEffect();
  }
  stopFrameRate(frozen: boolean): void {
    this.isIce = frozen;
  }

  /** Whether a point of the stage lies on it. */
  hitRect(x: number, y: number): boolean {
    const { db, point, hitSize } = this;
    if (!db?.visible || this.isAwaited) return false;
    point.set(x, y);
    fromStage(db, point, point);
    if (hitSize) return Math.abs(point.x) <= hitSize[0] / 2 && Math.abs(point.y) <= hitSize[1] / 2;
    const now = getTimer();
    if (now - this.measured > STALE) {
      this.box = db.slotBox(this.hitSlot);
      this.measured = now;
    }
    return this.box?.contains(point.x, point.y) ?? false;
  }

  fishDead(_exit: BossExit): void {
    this.finish();
    this.isIce = false;
  }
  bossFightFishDie(_exit: BossExit): void {
    this.finish();
  }
  protected finish(): void {
    CONFIG.resetClearFlag(this.fishId);
    this.dead = true;
    this.stopTimer();
  }
  private stopTimer(): void {
    _Notification_.send(NotifyEnum.SHARK_SCREEN, false);
    clearTimer(this.timer);
    this.timer = -1;
  }

  protected frameEvent({ name }: ArmatureEvent): void {
    if (name === 'shake_start') _Notification_.send(NotifyEnum.SHARK_SCREEN, true);
    else if (name === 'shake_end') _Notification_.send(NotifyEnum.SHARK_SCREEN, false);
  }

  override destroy(): void {
    if (this.destroyed) return;
    this.stopTimer();
    this.deadCall = () => {};
    if (this.db) removeTweens(this.db);
    super.destroy({ children: true });
  }
}
