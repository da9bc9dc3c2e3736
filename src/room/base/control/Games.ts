import { FunctionKillType as Kill } from '../../../config/enums/pond';
import { T_Gun_Table } from '../../../config/guns';
import { CONFIG } from '../../../core/CONFIG';
import { Log } from '../../../core/Log';
import type { Roomer } from '../../../core/model/Roomer';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { LoaderUtil } from '../../../core/res/LoaderUtil';
import { isMe } from '../../../core/ui/me';
import { Dictionary } from '../../../core/util/Dictionary';
import { type AppMsg, MsgActionDefine as Id } from '../../../proto';
import { OneKillMany } from '../../actors/OneKillMany';
import { getActionByFKT } from '../../actors/targets';
import { type BossStart, type GameStart, RGameManager } from '../../games/RGameManager';
import { playSe, playSlot } from '../../shows/atSeats';
import { baoFuEffect } from '../../shows/bigWins';
import { superFishDeadHandler } from '../../shows/flyOut';
import { playCaipan } from '../../shows/plates';
import { Duty } from './Duty';
import { winningsOf } from './winnings';

interface Game {
  /** The game that the family shares. */
  gid: number;
  /** Its resource group; games of one group play one after the other. */
  group: string;
  /** Everybody sees it, not only who caught the fish. */
  forAll?: boolean;
  /** Its player fires on meanwhile. */
  fires?: boolean;
}
const GAMES = new Map<number, Game>();
const list = (group: string, kinds: readonly number[], more: Partial<Game> = {}): void => {
  for (const kind of kinds) GAMES.set(kind, { gid: kinds[0], group, ...more });
};
list('miniLb', [Kill.LUCKY_LB], { forAll: true, fires: true });
list('luckyBaojian', [Kill.LUCKY_BAOJIAN], { forAll: true, fires: true });
list('luckyTSTX', [Kill.Lucky_TSTX], { forAll: true });
list('luckyWZT', [Kill.LUCKY_WZT], { forAll: true, fires: true });
list('luckyZW', [Kill.LUCKY_ZW], { forAll: true, fires: true });
list('luckyHS', [Kill.LUCKY_HS], { forAll: true, fires: true });
list('luckyLuXing', [Kill.LUCKY_LX]);
list('luckyErDog', [Kill.LUCKY_YJ]);
list('luckySWK', [Kill.LUCKY_SHOUXING]);
list('luckyCaiShen', [Kill.Lucky_CHAISHEN]);
list('luckyYueLao', [Kill.Lucky_YUELAO]);
list('luckyTgt', [Kill.LUCKY_TGT]);
list('luckytslj', [Kill.LUCKY_TSLJ]);
list('luckyFenghuang', [Kill.LUCKY_FENGHUANG]);
list('luckySpider', [Kill.LUCKY_SPIDER]);
list('luckyWheel', [Kill.LUCKY_WHEEL_1]);
list('luckyWheel', [Kill.LUCKY_WHEEL_2, Kill.LUCKY_WHEEL_2_2, Kill.LUCKY_WHEEL_2_3]);
list('luckyRoll', [
  Kill.LUCKY_ROLL_1,
  Kill.LUCKY_ROLL_1_2,
  Kill.LUCKY_ROLL_1_3,
  Kill.LUCKY_ROLL_1_4,
  Kill.LUCKY_ROLL_1_5,
]);
list('luckyRoll', [
  Kill.LUCKY_ROLL_2,
  Kill.LUCKY_ROLL_2_2,
  Kill.LUCKY_ROLL_2_3,
  Kill.LUCKY_ROLL_2_4,
  Kill.LUCKY_ROLL_2_5,
  Kill.LUCKY_ROLL_2_6,
  Kill.LUCKY_ROLL_2_7,
]);
list('luckyTurn', [Kill.LUCKY_TURN_1]);
list('luckyTurn', [Kill.LUCKY_TURN_2, Kill.LUCKY_TURN_2_2]);
list('luckyBox', [Kill.LUCKY_FFBX]);
list('lucky3Z', [Kill.LUCKY_L3Z]);
list('luckyZZ', [Kill.LUCKY_LZZ_1]);
list('luckyZZ', [Kill.LUCKY_LZZ_2]);
list('luckyZS', [Kill.LUCKY_ZS]);
list('luckyYH', [Kill.LUCKY_YH]);

/** With the fish of these games automatic fire ends: their player has something else to do. */
const ENDS_FIRE: ReadonlySet<string> = new Set([
  'miniLb',
  'luckyBaojian',
  'luckyWZT',
  'luckyZW',
  'luckyTgt',
  'luckytslj',
  'luckyFenghuang',
  'luckySpider',
  'luckyWheel',
  'luckyRoll',
  'luckyTurn',
  'luckyBox',
  'lucky3Z',
  'luckyZZ',
]);

/** Bosses whose catch is a show of its own, by their art. */
const BOSSES: Readonly<Record<string, Pick<Game, 'gid' | 'group'>>> = {
  jz: { gid: 999, group: 'miniJZ' },
  bosslsc: { gid: 1004, group: 'miniLSC' },
  mylgyc: { gid: 1006, group: 'miniMYLG' },
  yadianna: { gid: 100001, group: 'miniYDN' },
  jwhren: { gid: 100002, group: 'miniJWHRen' },
};
const SLOTS: ReadonlySet<number> = new Set([Kill.SLOT1, Kill.SLOT2, Kill.SLOT3]);

/** A great boss that has died hands its show over. */
interface BossShow {
  type: number;
  userid: number;
  fishVoid: number;
  bulletCost: number;
  getItems: BossStart['items'];
  pos: BossStart['pos'];
  effect: number;
  params?: Partial<BossStart>;
}
interface GameOver {
  gid: number;
  other?: boolean;
  resGroups?: string;
}

/** Games of one group wait for each other. */
class Queues {
  private readonly waiting = new Map<string, (() => void)[]>();

  get playing(): boolean {
    return this.waiting.size > 0;
  }
  ask(group: string, start: () => void): void {
    const queue = this.waiting.get(group);
    if (queue) {
      queue.push(start);
      return;
    }
    this.waiting.set(group, []);
    start();
  }
  next(group: string): void {
    const queue = this.waiting.get(group);
    const start = queue?.shift();
    if (start) start();
    else this.waiting.delete(group);
  }
}

/** Begins what some fish bring with their death: a bonus game, a laser, or others that die with them. */
export class Games extends Duty {
  readonly manager = new RGameManager(this.room);
  private readonly queues = new Queues();
  /** Whose guns rest for which game. */
  private readonly resting = new Map<string, Roomer>();

  override listen(): void {
    this.on(NotifyEnum.CLEAR_LUCKY_GAME, (over: GameOver) => this.clearLuckyGame(over));
    this.on(NotifyEnum.RGAME_START_NEWFUN_SHOW, (show: BossShow) => this.showNewFishingAction(show));
  }
  override start(): void {
    this.hear(Id.FunctionFishHitRes, (kill) => this.killFunctionFish(kill));
    this.hear(Id.RandomFishHitRes, (kill) => this.killManyFish(kill));
  }
  override end(): void {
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
    return type === Kill.BOX_START || ENDS_FIRE.has(GAMES.get(type)?.group ?? '');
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
    const { items, coins, pay } = winningsOf(userId, kill.getItems);
    const killList = new Dictionary<number, number>();
    for (const [i, kind] of kill.killTypeList.entries()) killList.add(kind, kill.killTypePowerList[i]);
    const win = { room, roomer, items, pay, plateKey: `s_${type}` };
    const game = GAMES.get(type);

    if (LoaderUtil.isEnergyActBoss(type)) {
      const action = getActionByFKT(room.getFishList(), type);
      if (!action) {
        baoFuEffect(win);
        return;
      }
      this.hud.skills.changeSkillLayer(room._changeSkillLayer);
      superFishDeadHandler(room.getFishList(), action, roomer, { userId, items, result: param, killList, pay }, room);
    } else if (type === Kill.LASER) {
      room.beams.startSpecialSkill(roomer.getRoomPos(), isMe(userId));
      pay.book();
    } else if (type === Kill.SE) playSe(win, param);
    else if (SLOTS.has(type)) playSlot(win, Number(kill.effect));
    else if (type === Kill.BOX_START) this.chooseChest(roomer, param);
    else if (game) this.begin(game, { type, group: game.group, roomer, items, param, killList, pay });
    else if (isMe(userId)) {
      if (type === Kill.PAK_END) this.manager.clearPGTimer();
      const bigWin = CONFIG.isBigWin(coins / (roomer.getCurGunRate() || 1), room.getRoomId());
      if (coins > 0) baoFuEffect(win, { bigWin });
    } else {
      pay.book();
      playCaipan(room, roomer, coins, win.plateKey);
    }
  }
  private chooseChest(roomer: Roomer, picks: string): void {
    if (!isMe(roomer.getUserId())) return;
    this.manager.startCTGame(T_Gun_Table.getVoByKey(roomer.getGunRate())?.bulletNum ?? 0, Number(picks));
  }
  private begin({ gid, group, forAll, fires }: Game, start: GameStart): void {
    const { roomer } = start;
    if (!forAll && !isMe(roomer.getUserId())) {
      roomer.setPauseFire(true);
      this.manager.startByOther(gid, start);
      return;
    }
    this.queue(group, roomer, start.pay, () => {
      if (!fires) {
        this.resting.set(group, roomer);
        roomer.setPauseFire(true);
      }
      this.manager.start(gid, start);
    });
  }
  /** Who has left before the turn comes needs no show. */
  private queue(group: string, roomer: Roomer, pay: GameStart['pay'], start: () => void): void {
    this.queues.ask(group, () => {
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
    this.beginBoss(show, { ...rest, roomer, items, params, pay: params?.pay ?? { renew: () => {}, book: () => {} } });
  }

  // ── The end ────────────────────────────────────────────────────────────────

  private clearLuckyGame({ gid, other = false, resGroups }: GameOver): void {
    this.manager.clearRoomGameByGid(gid, other);
    // A badge over another seat never waited for anything.
    if (!resGroups) return;
    const rested = this.resting.get(resGroups);
    this.resting.delete(resGroups);
    if (rested && ![...this.resting.values()].includes(rested)) rested.setPauseFire(false);
    this.queues.next(resGroups);
  }
}
