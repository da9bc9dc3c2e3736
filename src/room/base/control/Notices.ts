import { ROUND_IDS } from '../../../config/rounds';
import { CenterEvent } from '../../../core/CenterEvent';
import { CONFIG } from '../../../core/CONFIG';
import { Log } from '../../../core/Log';
import { HDModel } from '../../../core/model/HDModel';
import { KingTaskModel } from '../../../core/model/tasks';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { EventCenter } from '../../../core/notify';
import { LoaderUtil } from '../../../core/res/LoaderUtil';
import { um } from '../../../core/session/player';
import { isMe } from '../../../core/ui/me';
import { getTimer } from '../../../engine/clock';
import { Picture } from '../../../engine/display';
import { clearTimer, setTimer } from '../../../engine/ticker';
import { type AppMsg, MsgActionDefine as Id } from '../../../proto';
import { getActionByUid } from '../../actors/targets';
import { HitNoticeManager } from '../../hud/HitNoticeManager';
import { SBossNoticeView } from '../../hud/notices/SBossNoticeView';
import { fishDeadHandler } from '../../shows/flights/flyOut';
import { middle, Rank } from '../../shows/Spotlight';
import { Duty } from './Duty';
import { winningsOf } from './winnings';

/** Badges that say what a seat is busy with. */
const BADGES: Readonly<Record<number, readonly [key: string, name: string]>> = {
  1: ['room_chargeing_png', 'charge'],
  2: ['room_lottery_ing_png', 'lottery'],
  4: ['fishing_xunbao1_png', 'xunbao'],
  7: ['fishing_xunbao3_png', 'xunbao'],
};
const HUNT = 4;
const POKER_AFTER = 800;
const CAUGHT = 1;
const GOLD = 10001;
/** Makes a warning stand out in the log. */
const RULE = '-'.repeat(64);

/** Where a line of the marquee says who it is about. */
const NAME = 1;
/** The server tells of a catch at once. Its hunter, known by name alone, first sees what he has won, and his new level. */
const afterShow = (name: string | undefined, tell: () => void): void => {
  if (name === um().getUserName()) middle.turn(Rank.TASK)(tell);
  else tell();
};

/** What the server tells of seats, bosses and great catches. */
export class Notices extends Duty {
  /** Poker games that are about to begin, by seat. */
  private readonly dealing = new Map<number, number>();
  private guests?: SBossNoticeView;

  override listen(): void {
    this.on(NotifyEnum.KILL_BOSS_TIPS, () => {
      if (!CONFIG.isMatch(this.room.getRoomId())) this.hud.bossNotices.addKillBossTips();
    });
  }
  override start(): void {
    this.hear(Id.UserRoomStateRes, (state) => this.addUserRoomState(state));
    this.hear(Id.PogKillRes, (kill) => this.pogKillBack(kill));
    this.hear(Id.BossCountDownMsg, ({ type, fishId, countDown }) =>
      this.room.seats.setBossTime(type, fishId, countDown),
    );
    this.hear(Id.BroadcastMessage, ({ broadType, params }) =>
      afterShow(params[NAME], () => this.room.addNotice(broadType, params)),
    );
    this.hear(Id.HitNotice, (notice) => afterShow(notice.userName, () => HitNoticeManager.instance.showNotice(notice)));
    this.hear(Id.WorldBoss1Notice, (notice) => this.desk.worldBoss1Notice(notice));
    this.hear(Id.KingTaskSyncRes, (tasks) => this.desk.getModel(KingTaskModel).syncTaskList(tasks));
    this.hear(Id.ClientParamRes, (events) => this.turnDay(events));
    this.hear(Id.TestMsg, ({ fishUid }) => this.testMsg(fishUid));
  }
  override end(): void {
    for (const timer of this.dealing.values()) clearTimer(timer);
    HitNoticeManager.instance.destroy();
    this.guests?.destroy();
  }

  /** At midnight some events end and others begin. */
  private turnDay(answer: AppMsg.ClientParamRes): void {
    const events = this.desk.getModel(HDModel);
    events.init();
    events.parse(answer);
    this.desk.checkNewFunction();
    events.checkRed(answer);
    EventCenter.sendMsg(CenterEvent.DAY_TURNED);
  }

  playSBossTips(fishId: number): void {
    this.guests ??= new SBossNoticeView(this.room.getBulletLayer(), (kind) =>
      this.room.getFishList().some((action) => action.getActor().getFishId() === kind),
    );
    this.guests.addTips(fishId);
  }

  // ── What a seat is busy with ───────────────────────────────────────────────

  private addUserRoomState({ seatId, roomState, isStart, endRate, items }: AppMsg.UserRoomStateRes): void {
    if (LoaderUtil.isEnergyActBoss(roomState)) return;
    const roomer = this.table.getRoomerByPos(seatId);
    const badge = BADGES[roomState];
    if (badge) {
      if (roomState >= HUNT) roomer?.setPauseFire(roomState === HUNT && isStart === 1);
      this.showBadge(seatId, isStart === 1, ...badge);
      return;
    }
    // The own games end here. Others have seen some of them too, and the server may pass on what they tell.
    if (roomer && isMe(roomer.getUserId())) return;
    const { manager } = this.desk.games;
    const won = roomState in ROUND_IDS ? items : [];
    const isShown = manager.resultLuckyGame(roomState, seatId, endRate, won);
    if (!isShown && roomer) winningsOf(roomer.getUserId(), won).pay.book();
    // He may have caught the next one before.
    roomer?.setPauseFire(manager.playingAt(seatId).length > 0);
  }
  private showBadge(seat: number, on: boolean, key: string, kind: string): void {
    const holder = this.hud.getUserRoomStateByPos(seat, this.room.getIsFlip());
    const name = kind + seat;
    holder.children.find(({ label }) => label === name)?.destroy();
    if (on) holder.addChild(Object.assign(new Picture(key), { label: name, middle: true }));
  }

  // ── A fish that deals cards ────────────────────────────────────────────────

  private pogKillBack({ userId, state, card, coin, uinid, typeid }: AppMsg.PogKillRes): void {
    const roomer = this.roomerOf(userId);
    if (!roomer) return;
    const { manager } = this.desk.games;
    const won = [{ itemId: GOLD, count: Number(coin) }];
    if (state !== CAUGHT) {
      roomer.setPauseFire(false);
      manager.endPoker(roomer, won);
      return;
    }
    const action = getActionByUid(this.room.getFishList(), uinid);
    const { items, pay } = winningsOf(userId, won);
    if (!action) {
      pay.book();
      return;
    }
    const fishId = action.getActor().getFishId();
    const to = this.room.seats.getRoomerPos(roomer);
    fishDeadHandler(this.room.getFishList(), action, userId, to, null, this.room);
    const seat = roomer.getRoomPos();
    clearTimer(this.dealing.get(seat) ?? -1);
    const deal = (): void => {
      this.dealing.delete(seat);
      manager.startPoker({ cards: card.map(Number), hand: typeid, roomer, items, pay, fishId });
    };
    this.dealing.set(seat, setTimer(deal, POKER_AFTER));
  }

  /** The server asks about a fish that it can't see. */
  private testMsg(uid: number): void {
    const action = getActionByUid(this.room.getFishList(), uid);
    if (!action) return;
    const fishId = action.getActor().getFishId();
    const told = `出现空鱼：uid=${uid};fishid=${fishId};path=${action.pathId};time=${getTimer()}`;
    for (const line of [RULE, told, RULE]) Log.warn(line);
  }
}
