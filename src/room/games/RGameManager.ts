import type { Reward } from '../../core/config/bag';
import type { Roomer } from '../../core/model/Roomer';
import type { Dictionary } from '../../core/util/Dictionary';
import type { RoomBase } from '../base/RoomBase';

/** A catch that brings a bonus game. */
export interface GameStart {
  roomer: Roomer;
  items: readonly Reward[];
  /** What the server tells the game, as it wrote it. */
  param: string;
  killList: Dictionary<number, number>;
}
/** A boss whose catch is a show of its own. */
export interface BossStart {
  roomer: Roomer;
  items: readonly Reward[];
  fishVoid: number;
  bulletCost: number;
  effect: number;
  /** Where it was caught, on the stage. */
  pos: readonly [x: number, y: number];
  /** Of a great boss. */
  params?: unknown;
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
  startFindBox(_effect: number, _items: readonly Reward[], _roomer: Roomer, _fishId: number, _delay: number): void {}
  startOtherFindBox(
    _effect: number,
    _items: readonly Reward[],
    _roomer: Roomer,
    _fishId: number,
    _fishArt: string,
  ): void {}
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
