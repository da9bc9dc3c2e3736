import type { Reward } from '../../core/config/bag';
import type { Roomer } from '../../core/model/Roomer';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import type { Payout } from '../../core/session/payouts';
import type { Dictionary } from '../../core/util/Dictionary';
import type { SuperKill } from '../actors/FishBase';
import type { RoomBase } from '../base/RoomBase';
import { BossShows } from '../boss/BossShows';
import { caipanPopup } from '../shows/payout';

/** A catch that brings a bonus game. */
export interface GameStart {
  /** What the server calls it, and the resource group that it shares with the games it waits for. */
  type: number;
  group: string;
  roomer: Roomer;
  items: readonly Reward[];
  /** What the server tells the game, as it wrote it. */
  param: string;
  killList: Dictionary<number, number>;
  pay: Payout;
}
/** A boss whose catch is a show of its own. */
export interface BossStart {
  group: string;
  roomer: Roomer;
  items: readonly Reward[];
  fishVoid: number;
  bulletCost: number;
  effect: number;
  pay: Payout;
  /** Where it was caught, on the stage. */
  pos: readonly [x: number, y: number];
  /** What the server says of a great one. */
  params?: Partial<SuperKill>;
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
  private readonly bossShows: BossShows;

  constructor(protected readonly room: RoomBase) {
    this.bossShows = new BossShows(room);
  }

  // What has no game yet pays as a plain catch does.

  private pay({ roomer, items, pay }: Pick<GameStart, 'roomer' | 'items' | 'pay'>, plateKey: string | null): void {
    caipanPopup({ room: this.room, roomer, items, pay, plateKey });
  }
  /** Tells the room that a game is over: the seat fires on, and the next game of its group begins. */
  private end(gid: number, resGroups: string): void {
    _Notification_.send(NotifyEnum.CLEAR_LUCKY_GAME, { gid, other: false, resGroups });
  }

  /** Plays a game, shown to its seat or to all. */
  start(gid: number, game: GameStart): void {
    this.pay(game, `s_${game.type}`);
    this.end(gid, game.group);
  }
  /** Another seat plays: a badge says so. */
  startByOther(_gid: number, game: GameStart): void {
    this.pay(game, `s_${game.type}`);
    game.roomer.setPauseFire(false);
  }
  startBoss(type: number, boss: BossStart): void {
    const { roomer, items, pay, params } = boss;
    const kill = { userId: roomer.getUserId(), ...params, roomer, items, pay };
    if (this.bossShows.start(type, kill)) return;
    this.pay(boss, `f_${boss.fishVoid}`);
    this.end(type, boss.group);
  }
  /** Two chests to choose from; `picks` comes from the server. The own gun rests meanwhile. */
  startCTGame(_bulletNum: number, _picks: number): void {}
  startFindBox(chest: ChestStart, _delay: number): void {
    this.pay(chest, `f_${chest.fishId}`);
  }
  startOtherFindBox(chest: ChestStart, _fishArt: string): void {
    this.pay(chest, `f_${chest.fishId}`);
  }
  startPoker(poker: PokerStart): void {
    this.pay(poker, `f_${poker.fishId}`);
  }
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

  clearRoomGameByGid(gid: number, _other: boolean): void {
    this.bossShows.clear(gid);
  }
  clearPGTimer(): void {}
  clearRoomGame(): void {
    this.bossShows.clear();
  }
}
