import type { T_FishGroup } from '../../../config/fish';
import type { AppMsg } from '../../../proto';
import type { RoomBase } from '../RoomBase';

/** Brings fish into the pond, freezes them, and clears it. */
export class Arrivals {
  constructor(protected readonly room: RoomBase) {}

  addUnitFish(
    _type: number,
    _uniIds: readonly number[],
    _fishId: number,
    _pathId: number,
    _x: number,
    _y: number,
    _aliveTime = 0,
    _stepIndex = -1,
    _frozen = false,
    _param = 0,
    _speed = 1,
  ): void {}
  addFormationFish(
    _uniIds: readonly number[],
    _group: T_FishGroup,
    _aliveTime = 0,
    _frozen = false,
    _speed = 1,
  ): void {}
  addQueueFish(
    _uniIds: readonly number[],
    _pathId: number,
    _group: T_FishGroup,
    _at: { xvalue: number; yvalue: number },
    _aliveTime = 0,
    _frozen = false,
    _speed = 1,
  ): void {}
  /** A boss without a way: it stays in the middle. */
  addWarHeadBossFish(
    _type: number,
    _fishId: number,
    _uniIds: readonly number[],
    _pathId: number,
    _aliveTime = 0,
    _frozen = false,
  ): void {}

  frozen(_fish: readonly { id: number }[]): void {}
  playFrozenEffect(): void {}
  /** Without a list all thaw. */
  unfrozen(_fish: readonly { id: number }[] = []): void {}
  bossComing(_fishId: number): void {}
  showWave(): void {}
  clearAllFish(_kind = ''): void {}
  useCalabash(_seat: number, _fish: AppMsg.AddFish): void {}
  addBossBg(_name: string): void {}
  clearBossBg(): void {}
}
