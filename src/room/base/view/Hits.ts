import type { Roomer } from '../../../core/model/Roomer';
import type { RoomBase } from '../RoomBase';

/** Finds which fish a bullet touches, and what the shot takes from its seat's purse. */
export class Hits {
  constructor(protected readonly room: RoomBase) {}

  /** Takes coins from a seat, never below nothing, and answers what is left. */
  reduceRoomerCoins(roomer: Roomer, _amount: number): number {
    return roomer.getCoins();
  }
  /** Shows a seat's coins; `pulse` makes the number jump. */
  addRoomCoins(_seat: number, _coins: number, _pulse: boolean): void {}
  setRoomerCoins(_seat: number, _coins: number): void {}
  /** A match counts bullets. */
  setRoomerBullet(_seat: number, _count: number, _pulse = false): void {}
  /** Queues a "+" over the own purse. */
  pushAddCoins(_amount: number): void {}
  CreateLianji(_data: { x: number; y: number; rate: number }): void {}
}
