import { T_Fish_Table } from '../../config/fish';
import { CONFIG } from '../../core/CONFIG';
import type { Reward } from '../../core/config/bag';
import { getFlyPropNum } from '../../core/effects/itemFlights';
import type { Roomer } from '../../core/model/Roomer';
import { after, run, type Script } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import type { Payout } from '../../core/session/payouts';
import { isMe } from '../../core/ui/me';
import type { Dictionary } from '../../core/util/Dictionary';
import { AppMsg, MsgActionDefine } from '../../proto';
import type { SuperKill } from '../actors/FishBase';
import type { RoomBase } from '../base/RoomBase';
import { BossShows } from '../boss/BossShows';
import { caipanPopup } from '../shows/payout';
import { isBelow } from '../shows/ShowRoom';
import type { Handed } from '../shows/Win';
import { GameBadge } from './GameBadge';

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

/** The fish that brings a game stands on its plate. */
const fishOf = (functionType: number): number =>
  Object.values(T_Fish_Table.getAllVo()).find((fish) => fish.functionType === functionType)?.id ?? 0;
const rateOf = (roomer: Roomer, items: readonly Reward[]): number =>
  Math.floor(CONFIG.getCoinsByItems(items) / (roomer.getCurGunRate() || 1));
const DELAY = 700;
/** Over a seat, towards the middle of the pond. */
const BADGE = 70;

/** The bonus games of one room: the own ones, and the badges over the other seats that play. */
export class RGameManager {
  private readonly bossShows: BossShows;
  private readonly games = new Map<number, () => void>();
  private readonly badges = new Map<string, GameBadge>();

  constructor(protected readonly room: RoomBase) {
    this.bossShows = new BossShows(room);
  }

  // ── Games ──────────────────────────────────────────────────────────────────

  /** Plays a game, shown to its seat or to all. One that has no view yet is over as it begins, and pays as all do. */
  start(gid: number, game: GameStart): void {
    this.games.get(gid)?.();
    this.games.set(
      gid,
      run(this.pause(), () => this.over(gid, game)),
    );
  }
  private *pause(): Script {
    yield after(DELAY);
  }
  /** In this order: the server hears of the end, the prize is shown, and the room lets the next game begin. */
  private over(gid: number, { type, group, roomer, items, killList, pay }: GameStart): void {
    const fvoid = fishOf(type);
    const rate = rateOf(roomer, items);
    if (isMe(roomer.getUserId())) {
      const told = { seatId: roomer.getRoomPos(), roomState: gid, bossVoId: fvoid, endRate: rate };
      NetManager.send(new AppMsg.UserRoomStateRes(told), MsgActionDefine.UserRoomStateRes);
    }
    const handed: Handed = { items: [...items], roomer, pay, fvoid, flyNum: getFlyPropNum(rate), rate, killList };
    _Notification_.send(NotifyEnum.SHOW_BAO_FU_DB, handed);
    this.end(gid, group, rate);
  }
  private end(gid: number, resGroups: string, rate = 0): void {
    _Notification_.send(NotifyEnum.CLEAR_LUCKY_GAME, { gid, other: false, resGroups, rate });
  }

  // ── Other seats ────────────────────────────────────────────────────────────

  /** Another seat plays: a badge says so until the server tells how it ended. */
  startByOther(gid: number, game: GameStart): void {
    const { room } = this;
    const { roomer, items, pay, type } = game;
    const seat = roomer.getRoomPos();
    const key = `${gid}:${seat}`;
    this.badges.get(key)?.destroy();
    const view = new GameBadge(() => {
      this.badges.delete(key);
      view.destroy();
      const flyNum = getFlyPropNum(rateOf(roomer, items));
      const handed: Handed = { items: [...items], roomer, pay, fvoid: fishOf(type), flyNum };
      _Notification_.send(NotifyEnum.SHOW_BAO_FU, handed);
    });
    this.badges.set(key, view);
    const anchor = room.getRoomUI().getUserRoomStateByPos(seat, room.getIsFlip());
    view.y = isBelow(anchor.y) ? -BADGE : BADGE;
    anchor.addChild(view);
  }
  resultLuckyGame(gid: number, seat: number, endRate: number): void {
    this.badges.get(`${gid}:${seat}`)?.showResult(endRate);
  }

  // ── What some fish leave: they have no games yet, and pay at once ──────────

  private pay({ roomer, items, pay }: Pick<GameStart, 'roomer' | 'items' | 'pay'>, plateKey: string): void {
    caipanPopup({ room: this.room, roomer, items, pay, plateKey });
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
  resultFindBox(): void {}
  resultMLFindBox(): void {}

  // ── The end ────────────────────────────────────────────────────────────────

  clearRoomGameByGid(gid: number, _other: boolean): void {
    this.games.delete(gid);
    this.bossShows.clear(gid);
  }
  clearPGTimer(): void {}
  clearRoomGame(): void {
    for (const stop of this.games.values()) stop();
    this.games.clear();
    for (const badge of this.badges.values()) badge.destroy();
    this.badges.clear();
    this.bossShows.clear();
  }
}
