import { PropEnum } from '../../config/enums/items';
import { FunctionKillType } from '../../config/enums/pond';
import { HsdslTab } from '../../config/enums/status';
import { T_Fish_Table } from '../../config/fish';
import { ADDS_UP } from '../../config/rounds';
import type { Reward } from '../../core/config/bag';
import { getFlyPropNum } from '../../core/effects/itemFlights';
import type { Roomer } from '../../core/model/Roomer';
import { loadedGroup } from '../../core/motion/art';
import { after, all, brought, got, run, type Script, Word } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { coinsHere, keptOpen, type Payout } from '../../core/session/payouts';
import { holdGains } from '../../core/ui/gains';
import { isMe } from '../../core/ui/me';
import { type Container, Group, stage } from '../../engine/display';
import { loadGroup, releaseGroup } from '../../engine/resources';
import { AppMsg, MsgActionDefine } from '../../proto';
import { winningsOf } from '../base/control/winnings';
import type { RoomBase } from '../base/RoomBase';
import type { SuperKill } from '../boss/BossBody';
import { BossShows } from '../boss/BossShows';
import { isBelow, placeOf } from '../shows/ShowRoom';
import { middle, winSeen } from '../shows/Spotlight';
import type { Handed } from '../shows/Win';
import { watched } from '../shows/watched';
import { type BonusGame, type GameStart, type Round, rateOf } from './BonusGame';
import { GameBadge } from './GameBadge';
import { CELLS, type Game } from './games';
import { type PokerStart, PokerTables } from './poker/PokerTables';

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

/** The fish that brings a game stands on its plate. */
const fishOf = (functionType: number): number =>
  Object.values(T_Fish_Table.getAllVo()).find((fish) => fish.functionType === functionType)?.id ?? 0;
const DELAY = 700;
/** Later games report what they have won as well. */
const tellsWin = (gid: number): boolean => gid >= FunctionKillType.LUCKY_LB && gid <= FunctionKillType.Lucky_TSTX;
/** The pond's currency reads as gold only here: the server may pass it on to the others. */
const asTold = (item: Reward): AppMsg.GetItem =>
  new AppMsg.GetItem({ ...item, itemId: item.itemId === PropEnum.GOLD ? coinsHere() : item.itemId });
/** Over a seat, towards the middle of the pond. */
const BADGE = 70;
/** A game in small is wider: at the upper left it would lie on what hangs at the edge. */
const ASIDE = 75;

interface Running {
  start: GameStart;
  view?: BonusGame;
  end(): void;
}

interface Badge {
  game: Game;
  start: GameStart;
  result: Word<number>;
  isTold?: boolean;
  /** Where it stands; nowhere as long as it waits. */
  place?: Group;
}

/** The bonus games of one room: the own ones, those for everybody, and the badges over the other seats that play. */
export class RGameManager {
  private readonly bossShows: BossShows;
  private readonly poker: PokerTables;
  private readonly games = new Map<number, Running>();
  /** The last one of each kind that has ended: what it has won may still be told. */
  private readonly ended = new Map<number, GameStart>();
  /** By seat: what its player has caught follows one after the other, as on his own screen. */
  private readonly badges = new Map<number, Badge[]>();

  constructor(protected readonly room: RoomBase) {
    this.bossShows = new BossShows(room);
    this.poker = new PokerTables(room, (roomer, shown) => this.atSeat(roomer, shown));
  }

  // ── Games ──────────────────────────────────────────────────────────────────

  /** Plays a game for its player, or for all; it pays also when something goes wrong on the way. */
  start(game: Game, start: GameStart): void {
    const { gid, group, forAll, small, inPond } = game;
    this.clearRoomGameByGid(gid);
    // The pond's middle is its own from the catch on, before its art has come.
    const place = (forAll ? this.room.getActLayer() : Director.getUILayer()).addChild(new Group());
    if (!forAll || !small) {
      middle.take(place);
      // News, cards and keys would cover what it counts. Who only watches still needs them: there it plays between them.
      const hud = this.room.getRoomUI();
      if (isMe(start.roomer.getUserId())) hud.stepAside(place);
      else if (!inPond) {
        hud.makeRoom(place);
        const { width, height } = stage;
        watched(Object.assign(place, { width, height, middle: true, x: width / 2 }));
      }
    }
    const letGo = keptOpen(() => start.pay);
    const release = forAll ? undefined : holdGains();
    const running: Running = {
      start,
      end: () => {
        letGo();
        if (release) winSeen(release);
        stop();
        this.ended.set(gid, start);
        running.view?.destroy();
        place.destroy();
        releaseGroup(group);
        if (!forAll) _Notification_.send(NotifyEnum.ROOMBG_DRAK, false);
      },
    };
    this.games.set(gid, running);
    const show = (view: BonusGame): void => {
      running.view = view;
      if (!forAll) _Notification_.send(NotifyEnum.ROOMBG_DRAK, true);
      if (small && forAll) this.atSeat(start.roomer, view.shrink(small));
      else place.addChild(view);
    };
    const stop = run(this.play(game, start, show), (rate) => this.over(game, start, rate ?? rateOf(start)));
  }
  private *play(game: Game, start: GameStart, show: (view: BonusGame) => void): Script<number | undefined> {
    const view = brought(game.view());
    yield all(loadedGroup(game.group), after(start.delay ?? game.delay ?? DELAY));
    const View = yield* got(view);
    if (!View) return undefined;
    const shown = new View();
    const script = shown.play(game.gid, start, this.room);
    show(shown);
    return yield* script;
  }
  /** What the server answers to a player's decision, however late. False when it is of no game that was played here. */
  answer(type: number, round: Round): boolean {
    const { view, start: playing } = this.games.get(type) ?? {};
    // The next game of its kind may play already.
    const start = view?.hasAsked ? playing : this.ended.get(type);
    if (!start) return false;
    const addsUp = type === ADDS_UP;
    const before = addsUp ? { pay: start.pay, items: [] } : start;
    const { items, had } = winningsOf(start.roomer.getUserId(), round.addItem, before);
    Object.assign(start, { items: addsUp ? [...start.items, ...items] : items, had });
    if (start === playing) view?.hear(round);
    else start.pay.book();
    return true;
  }
  /** In this order: the server hears of the end, the prize is shown, and the room lets the next game begin. */
  private over({ gid, group, ...game }: Game, start: GameStart, rate: number): void {
    const { type, fishId = game.fishId ?? fishOf(type), roomer, items, killList, pay } = start;
    // Nobody waits for the end of what a boss has left in cells.
    if (gid !== CELLS.gid) {
      const told = { seatId: roomer.getRoomPos(), roomState: gid, bossVoId: game.fishId ?? fishId };
      const won = tellsWin(gid) ? { endRate: rate, items: items.map(asTold) } : {};
      NetManager.send(new AppMsg.UserRoomStateRes({ ...told, ...won }), MsgActionDefine.UserRoomStateRes);
    }
    _Notification_.send(NotifyEnum.CHANGE_BG_SOUND, { isBoss: false, isGameOver: true });
    const honours = this.games.get(gid)?.view?.honours(rate) ?? { rate, flyNum: getFlyPropNum(rate) };
    const handed: Handed = { items: [...items], roomer, pay, fvoid: fishId, killList, ...honours };
    if (items.length) _Notification_.send(NotifyEnum.SHOW_BAO_FU_DB, handed);
    this.end(gid, group, rate);
    if (game.gifts) NetManager.send({ type: HsdslTab.BossGift }, MsgActionDefine.ActHSInfoReq);
  }
  private end(gid: number, resGroups: string, rate = 0): void {
    _Notification_.send(NotifyEnum.CLEAR_LUCKY_GAME, { gid, other: false, resGroups, rate });
  }

  // ── Other seats ────────────────────────────────────────────────────────────

  /** Another seat plays: the game in small ends by itself, a badge when the server tells how it went. */
  startByOther(game: Game, start: GameStart): void {
    const seat = start.roomer.getRoomPos();
    const badge: Badge = { game, start, result: new Word() };
    const line = this.badges.get(seat);
    if (line) line.push(badge);
    else this.showBadge(seat, [badge]);
  }
  /** Shows the first one of a seat; the others follow. */
  private showBadge(seat: number, line: Badge[]): void {
    this.badges.set(seat, line);
    const [badge] = line;
    const { game, start, result } = badge;
    const { gid, group, small } = game;
    const { type, fishId = game.fishId ?? fishOf(type), roomer } = start;
    const place = new Group();
    badge.place = place;
    const down = this.atSeat(roomer, place);
    if (small && !down && placeOf(this.room, roomer).isLeft) place.x = ASIDE;
    const letGo = keptOpen(() => (badge.isTold && !small ? undefined : start.pay));
    let stop = (): void => {};
    place.once('destroyed', () => {
      letGo();
      stop();
      releaseGroup(group);
      // Who plays has left, and his seat is cleared.
      if (line[0] === badge) this.badges.delete(seat);
    });
    let shown: GameBadge | undefined;
    const follow = function* (): Script {
      loadGroup(group);
      const Badge = game.badge && (yield* got(brought(game.badge())));
      shown = place.addChild(new (Badge ?? GameBadge)());
      yield* shown.play(gid, start, fishId, down, result);
    };
    const script = small ? this.play(game, start, (view) => place.addChild(view.shrink(small))) : follow();
    stop = run<unknown>(script, () => {
      const { items, pay } = start;
      const flyNum = shown?.flyNum ?? getFlyPropNum(rateOf(start));
      line.shift();
      place.destroy({ children: true });
      const handed: Handed = { items: [...items], roomer, pay, fvoid: fishId, flyNum };
      if (items.length) _Notification_.send(NotifyEnum.SHOW_BAO_FU, handed);
      if (line.length) this.showBadge(seat, line);
      else this.badges.delete(seat);
    });
  }
  /** What another seat still plays, in this order. */
  playingAt(seat: number): readonly Game[] {
    return (this.badges.get(seat) ?? []).filter(({ isTold }) => !isTold).map(({ game }) => game);
  }
  /** What a game has won whose player decides is known only now. False when it isn't shown here. */
  resultLuckyGame(gid: number, seat: number, endRate: number, won: readonly Reward[] = []): boolean {
    const playing = this.badges.get(seat)?.find(({ game, isTold }) => game.gid === gid && !isTold);
    if (!playing) return false;
    const { start, result } = playing;
    // What was paid with the catch isn't told again.
    if (won.length) Object.assign(start, winningsOf(start.roomer.getUserId(), won, start));
    playing.isTold = true;
    result.give(endRate);
    return true;
  }
  /** Shows something over a seat, towards the middle of the pond; answers whether the seat is below. */
  private atSeat(roomer: Roomer, shown: Container): boolean {
    const anchor = this.room.getRoomUI().getUserRoomStateByPos(roomer.getRoomPos(), this.room.getIsFlip());
    const down = isBelow(anchor.y);
    shown.y = down ? -BADGE : BADGE;
    anchor.addChild(shown);
    return down;
  }

  // ── Bosses and fish with shows of their own ────────────────────────────────

  startBoss(type: number, { params, ...boss }: BossStart): void {
    this.bossShows.start(type, { userId: boss.roomer.getUserId(), ...params, ...boss });
  }
  startPoker(start: PokerStart): void {
    this.poker.start(start);
  }
  endPoker(roomer: Roomer, items: readonly Reward[]): void {
    this.poker.end(roomer, items);
  }

  // ── The end ────────────────────────────────────────────────────────────────

  clearRoomGameByGid(gid: number): void {
    const running = this.games.get(gid);
    this.games.delete(gid);
    running?.end();
    this.bossShows.clear(gid);
  }
  clearRoomGame(): void {
    for (const gid of [...this.games.keys()]) this.clearRoomGameByGid(gid);
    for (const [{ place }] of [...this.badges.values()]) place?.destroy({ children: true });
    this.poker.clear();
    this.bossShows.clear();
  }
}
