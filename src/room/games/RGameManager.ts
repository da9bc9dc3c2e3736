import type { Reward } from '../../core/config/bag';
import type { Roomer } from '../../core/model/Roomer';
import type { Payout } from '../../core/session/payouts';
import type { Dictionary } from '../../core/util/Dictionary';
import type { RoomBase } from '../base/RoomBase';

/** A catch that brings a bonus game. */
export interface GameStart {
  roomer: Roomer;
  items: readonly Reward[];
  /** What the server tells the game, as it wrote it. */
  param: string;
  killList: Dictionary<number, number>;
  pay: Payout;
}
/** A boss whose catch is a show of its own. */
export interface BossStart {
  roomer: Roomer;
  items: readonly Reward[];
  fishVoid: number;
  bulletCost: number;
  effect: number;
  pay: Payout;
  /** Where it was caught, on the stage. */
  pos: readonly [x: number, y: number];
  /** Of a great boss. */
  params?: unknown;
}

/** A chest that a caught fish leaves. */
export interface ChestStart {
  roomer: Roomer;
  items: readonly Reward[];
  pay: Payout;
  effect: number;
  fishId: number;
}
/** A fish that deals cards. */
export interface PokerStart {
  /** -1 for none. */
  cards: readonly number[];
  /** What the cards make. */
  hand: number;
  roomer: Roomer;
  items: readonly Reward[];
  pay: Payout;
  fishId: number;
}

/** The bonus games of one room: the own ones, and the badges over the other seats that play. */
export class RGameManager {
  constructor(protected readonly room: RoomBase) {}

  /** Plays a game, shown to its seat or to all. */
  start(_gid: number, _game: GameStart): void {}
  /** Another seat plays: a badge says so. */
  startByOther(_gid: number, _game: GameStart): void {}
  startBoss(_type: number, _boss: BossStart): void {}
  startBossByOther(_type: number, _boss: BossStart): void {}
  /** Two chests to choose from; `picks` comes from the server. */
  startCTGame(_bulletNum: number, _picks: number): void {}
  startFindBox(_chest: ChestStart, _delay: number): void {}
  startOtherFindBox(_chest: ChestStart, _fishArt: string): void {}
  startPoker(_poker: PokerStart): void {}
  endPoker(_roomer: Roomer): void {}
  /** A hit on such a fish only begins a game that the server announces by itself. */
  checkFunctionFish(_functionType: number, _isOwn: boolean): boolean {
    return false;
  }

  // ── How others' games ended ────────────────────────────────────────────────

  resultFindBox(): void {}
  resultMLFindBox(): void {}
  resultLuckyGame(_gid: number, _endRate = 0, _items: readonly Reward[] = []): void {}

  // ── The end ────────────────────────────────────────────────────────────────

  clearRoomGameByGid(_gid: number, _other: boolean): void {}
  clearPGTimer(): void {}
  clearRoomGame(): void {}
}
