import { AddFishType } from '../../config/enums/pond';
import { type T_Fish, T_Fish_Table } from '../../config/fish';
import type { Roomer } from '../../core/model/Roomer';
import { type Container, Group } from '../../engine/display';
import type { MarkedFish } from '../shows/fishMarks';

/** What a killed boss needs for its own show. */
export interface SuperKill {
  userId: number;
  items: readonly { itemId: number; count: number }[];
  /** As the server wrote it. */
  result?: string;
  effect?: number;
  bulletCost?: number;
  killList?: unknown;
}

/** One fish of the pond. */
export class FishBase extends Group implements MarkedFish {
  readonly tFish: T_Fish | undefined;
  readonly posLocked: readonly [x: number, y: number] = [0, 0];
  /** Held by a bonus game: nothing hits it. */
  freezeByTSTX = false;
  private uniqId = -1;
  private kind = AddFishType.FISH;

  constructor(private readonly fishId: number) {
    super();
    this.tFish = T_Fish_Table.getVoByKey(fishId);
  }

  getFishId(): number {
    return this.fishId;
  }
  getUniqId(): number {
    return this.uniqId;
  }
  setUniqId(id: number): void {
    this.uniqId = id;
  }
  getType(): AddFishType {
    return this.kind;
  }
  setType(kind: AddFishType): void {
    this.kind = kind;
  }
  getFishScore(): number {
    return this.tFish?.score ?? 0;
  }
  getLockPriority(): number {
    return this.tFish?.lockPriority ?? this.getFishScore();
  }
  isBoss(): boolean {
    return false;
  }
  getIsGroupFish(): boolean {
    return false;
  }
  isRateFish(): boolean {
    return false;
  }
  setRateLab(_text: string): void {}
  isFlipY(): boolean {
    return false;
  }
  getChasisModify(): number {
    return 0;
  }
  getFISH_LAYER(): Container {
    return this;
  }
  getEFFECT_LAYER(): Container {
    return this;
  }
  addMark(_node: Container, _name: string): boolean {
    return false;
  }
  removeMark(_name: string): void {}
  fixLock(_node: Container): void {}
  /** Where it is aimed at, on the stage. */
  getGlobalLockPos(): [x: number, y: number] {
    const { x, y } = this.getGlobalPosition();
    return [x, y];
  }
  /** Its unique id when a point of the stage touches it, else -1. */
  hitRect(_x: number, _y: number): number {
    return -1;
  }

  // ── How it ends ────────────────────────────────────────────────────────────

  /** False while a boss still makes its entrance. */
  getBossSendState(): boolean {
    return true;
  }
  /** A killed great boss still plays its show. */
  getIsAct(): boolean {
    return false;
  }
  playHitEffect(): void {}
  playDead(_atOnce = false): void {}
  /** 1 leaves, 2 dies. */
  playBossDead(_exit: number): void {}
  bossBao(_zIndex = 0): void {}
  superActParams(_kill: SuperKill, _roomer: Roomer): void {}
  poolPushFish(): void {}
}
