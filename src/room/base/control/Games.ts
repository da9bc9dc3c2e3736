import { FunctionKillType as Kill } from '../../../config/enums/pond';
import { ROUND_IDS } from '../../../config/rounds';
import { CONFIG } from '../../../core/CONFIG';
import { Log } from '../../../core/Log';
import type { Roomer } from '../../../core/model/Roomer';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { LoaderUtil } from '../../../core/res/LoaderUtil';
import { coinsHere, keptOpen, openPayout } from '../../../core/session/payouts';
import { um } from '../../../core/session/player';
import { isMe } from '../../../core/ui/me';
import { Dictionary } from '../../../core/util/Dictionary';
import type { Container } from '../../../engine/display';
import { type AppMsg, MsgActionDefine as Id } from '../../../proto';
import { OneKillMany } from '../../actors/OneKillMany';
import { getActionByFKT } from '../../actors/targets';
import type { GameStart, Round } from '../../games/BonusGame';
import { BOXES, CELLS, GAMES, type Game, PILLARS } from '../../games/games';
import { type BossStart, RGameManager } from '../../games/RGameManager';
import { superFishDeadHandler } from '../../shows/flights/flyOut';
import { playCaipan } from '../../shows/plates/plates';
import { middle, winSeen } from '../../shows/Spotlight';
import { playSe, playSlot } from '../../shows/seats/atSeats';
import { baoFuEffect } from '../../shows/wins/bigWins';
import { Duty } from './Duty';
import { winningsOf } from './winnings';

/** Bosses whose catch is a show of its own, by their art. */
const BOSSES: Readonly<Record<string, Pick<Game, 'gid' | 'group'>>> = {
  yadianna: { gid: 100001, group: 'miniYDN' },
  jwhren: { gid: 100002, group: 'miniJWHRen' },
};
/** This one leaves cells to uncover. */
const MOONCAKE = 'jz';
/** The number in a chest is told as this and so many shots. */
const [TEN, FIVE] = [10_000, 20_000];
/** Games that are answered round by round; the phoenix has an answer of its own. */
const IN_ROUNDS = Object.keys(ROUND_IDS)
  .map(Number)
  .filter((type) => type !== Kill.LUCKY_FENGHUANG);
const SLOTS: ReadonlySet<number> = new Set([Kill.SLOT1, Kill.SLOT2, Kill.SLOT3]);

/** A great boss that has died hands its show over. */
export interface BossShow {
  type: number;
  userid: number;
  fishVoid: number;
  bulletCost: number;
  getItems: BossStart['items'];
  pos: BossStart['pos'];
  effect: number;
  params?: Partial<BossStart>;
}
export interface GameOver {
  gid: number;
  resGroups?: string;
  /** At another seat. */
  other: boolean;
  rate: number;
  fvoid?: number;
}

/** Games that cover the player's screen wait for each other, and those that fill the pond; others for their like. */
const [OWN, POND] = ['own', 'pond'];
const lineOf = (group: string): string => {
  const game = [...GAMES.values()].find((one) => one.group === group);
  if (!game?.forAll) return game ? OWN : group;
  // The devourer can't wait: the fish that it swallows would swim away.
  return game.small || !game.fires ? group : POND;
};

/** Shows of one line wait for each other. */
class Queues {
  private readonly waiting = new Map<string, (() => void)[]>();
  /** Lines whose next show waits until the middle is free. */
  private readonly turns = new Map<string, () => void>();

  get playing(): boolean {
    return this.waiting.size > 0;
  }
  ask(of: string, start: () => void): void {
    const group = lineOf(of);
    const queue = this.waiting.get(group);
    if (queue) {
      queue.push(start);
      return;
    }
    this.waiting.set(group, []);
    start();
  }
  next(of: string): void {
    const group = lineOf(of);
    const queue = this.waiting.get(group);
    if (!queue?.length) this.waiting.delete(group);
    else if (middle.isBusy && (group === OWN || group === POND))
      this.turns.set(
        group,
        winSeen(() => queue.shift()?.()),
      );
    else queue.shift()?.();
  }
  clear(): void {
    for (const giveUp of this.turns.values()) giveUp();
  }
}

/** Begins what some fish bring with their death: a bonus game, a laser, or others that die with them. */
export class Games extends Duty {
  readonly manager = new RGameManager(this.room);
  private readonly queues = new Queues();
  /** Whose guns rest for which game. */
  private readonly resting = new Map<string, Roomer>();
  /** Prizes whose shows wait, also for those of other seats. */
  private readonly held = new Set<() => void>();

  override listen(): void {
    this.on(NotifyEnum.CLEAR_LUCKY_GAME, (over: GameOver) => this.clearLuckyGame(over));
    this.on(NotifyEnum.RGAME_START_NEWFUN_SHOW, (show: BossShow) => this.showNewFishingAction(show));
  }
  override start(): void {
    this.hear(Id.FunctionFishHitRes, (kill) => this.killFunctionFish(kill));
    this.hear(Id.RandomFishHitRes, (kill) => this.killManyFish(kill));
    this.hear(Id.FishGameRoundRes, (round) => {
      const type = IN_ROUNDS.find((one) => ROUND_IDS[one] === round.id);
      if (type !== undefined) this.played(type, round);
    });
    this.hear(Id.FHGameRoundRes, (round) => this.played(Kill.LUCKY_FENGHUANG, round));
  }
  override end(): void {
    this.queues.clear();
    for (const letGo of this.held) letGo();
    this.manager.clearRoomGame();
    OneKillMany.clearTimer(-1);
  }
  /** A game plays its own music. */
  get playing(): boolean {
    return this.queues.playing;
  }

  // ── Fish ───────────────────────────────────────────────────────────────────

  /** Whether a caught fish of this kind only begins a game that the server announces by itself. */
  checkFunctionFish(type: number): boolean {
    return GAMES.get(type)?.calls ?? false;
  }

  private killManyFish({ userId, fishId, fishFunctionType, fishingHitback }: AppMsg.RandomFishHitRes): void {
    const catches = fishingHitback[0]?.fishingHit;
    if (catches) OneKillMany.killMany(this.room, userId, fishId, catches, fishFunctionType);
  }

  private killFunctionFish(kill: AppMsg.FunctionFishHitRes): void {
    const { userId, fishFunctionType: type, param } = kill;
    const roomer = this.roomerOf(userId);
    if (!roomer) return;
    const { room } = this;
    const won = this.desk.catches.wonByShow(userId, type, kill.getItems);
    const { items, coins, pay } = won;
    const killList = new Dictionary<number, number>();
    for (const [i, kind] of kill.killTypeList.entries()) killList.add(kind, kill.killTypePowerList[i]);
    const win = { room, roomer, items, pay, plateKey: `s_${type}` };
    // A red packet has been paid out already.
    const game = type === Kill.PAK_START ? undefined : GAMES.get(type);

    if (LoaderUtil.isEnergyActBoss(type)) {
      const action = getActionByFKT(room.getFishList(), type);
      if (!action) {
        baoFuEffect(win);
        return;
      }
      const isOwn = isMe(userId);
      // Who only watches keeps his keys where they are.
      if (isOwn) this.hud.skills.changeSkillLayer(room._changeSkillLayer);
      const counts = (show: Container): void => (isOwn ? this.hud.stepAside(show) : this.hud.makeRoom(show));
      const told = { userId, items, result: param, killList, pay, counts };
      superFishDeadHandler(room.getFishList(), action, roomer, told, room);
    } else if (type === Kill.LASER) {
      room.beams.startSpecialSkill(roomer.getRoomPos(), isMe(userId));
      pay.book();
    } else if (type === Kill.SE) playSe(win, param);
    else if (SLOTS.has(type)) playSlot(win, Number(kill.effect));
    else if (game) this.begin(game, { ...won, type, roomer, param, killList });
    else if (isMe(userId)) {
      const bigWin = CONFIG.isBigWin(coins / (roomer.getCurGunRate() || 1), room.getRoomId());
      if (coins > 0) baoFuEffect(win, { bigWin });
    } else {
      pay.book();
      playCaipan(room, roomer, coins, win.plateKey);
      if (type === Kill.BOX_END) this.closeChests(roomer);
    }
  }
  /** Some servers only pay, and don't tell the others that he plays no more. */
  private closeChests(roomer: Roomer): void {
    const seat = roomer.getRoomPos();
    this.manager.resultLuckyGame(Kill.BOX_START, seat, 0);
    roomer.setPauseFire(this.manager.playingAt(seat).length > 0);
  }
  /** A boss has left a chest; its effect tells how many shots it holds. */
  find({ effect, ...start }: Omit<GameStart, 'type' | 'param'> & { effect: number }): void {
    const [game, from] = effect < FIVE ? [BOXES, TEN] : [PILLARS, FIVE];
    this.begin(game, { ...start, type: game.gid, param: `${effect - from}` });
  }
  private begin(game: Game, start: GameStart): void {
    const { group, forAll, fires } = game;
    const { roomer } = start;
    if (!forAll && !isMe(roomer.getUserId())) {
      roomer.setPauseFire(true);
      this.manager.startByOther(game, start);
      return;
    }
    this.queue(group, roomer, start.pay, () => {
      if (!fires) {
        this.resting.set(group, roomer);
        roomer.setPauseFire(true);
      }
      this.manager.start(game, start);
    });
  }
  /** Who comes back to the pond hears what his game has won without him: coins are there at once, all else is in the totals. */
  private played(type: number, round: Round): void {
    if (this.manager.answer(type, round)) return;
    const coins = round.addItem.filter(({ itemId }) => itemId === coinsHere());
    winningsOf(um().getUserId(), coins).pay.book();
  }
  /** Who has left before the turn comes needs no show. */
  private queue(group: string, roomer: Roomer, pay: GameStart['pay'], start: () => void): void {
    const letGo = keptOpen(() => pay);
    this.held.add(letGo);
    this.queues.ask(group, () => {
      letGo();
      this.held.delete(letGo);
      if (this.roomerOf(roomer.getUserId()) !== roomer) {
        Log.info('玩家跑路了，他打掉的鱼就不需要展示了');
        this.hud.skills.changeSkillToYuanLayer();
        this.queues.next(group);
        return;
      }
      pay.renew();
      start();
    });
  }

  // ── Bosses ─────────────────────────────────────────────────────────────────

  /** Whether a boss of this art has a show of its own; then it begins, or waits for its turn. */
  startByArt(art: string, boss: Omit<BossStart, 'group'>): boolean {
    if (art === MOONCAKE) {
      const { roomer, items, pay, fishVoid: fishId, bulletCost } = boss;
      this.begin(CELLS, { type: CELLS.gid, roomer, items, pay, fishId, param: `${bulletCost}` });
      return true;
    }
    const show = Object.hasOwn(BOSSES, art) ? BOSSES[art] : undefined;
    if (show) this.beginBoss(show, boss);
    return !!show;
  }
  private beginBoss({ gid, group }: Pick<Game, 'gid' | 'group'>, boss: Omit<BossStart, 'group'>): void {
    this.queue(group, boss.roomer, boss.pay, () => this.manager.startBoss(gid, { ...boss, group }));
  }
  private showNewFishingAction({ type, userid, getItems, params, ...rest }: BossShow): void {
    const show = Object.values(BOSSES).find(({ gid }) => gid === type);
    const roomer = this.roomerOf(userid);
    if (!show || !roomer) {
      params?.pay?.book();
      return;
    }
    const items = params?.items ?? getItems;
    this.beginBoss(show, { ...rest, roomer, items, params, pay: params?.pay ?? openPayout(userid, 0) });
  }

  // ── The end ────────────────────────────────────────────────────────────────

  private clearLuckyGame({ gid, resGroups }: GameOver): void {
    this.manager.clearRoomGameByGid(gid);
    // A badge over another seat never waited for anything.
    if (!resGroups) return;
    const rested = this.resting.get(resGroups);
    this.resting.delete(resGroups);
    if (rested && ![...this.resting.values()].includes(rested)) rested.setPauseFire(false);
    this.queues.next(resGroups);
  }
}
