/*
 * Runs a points match from the sign-up to the result. A sign-up request is answered with bullets
 * and a score, which are kept in the roomer's match object; when the view finds that the last
 * bullet has landed, the result is asked for, booked and shown. CONFIG.matchStatus is the state
 * shared with the view, the HUD and the panels, so it is set before any of them is refreshed.
 * Answers about other players touch only their bullets and scores.
 */
import { PropEnum } from '../../../config/enums/items';
import { MatchStatus, RequesetRoomState } from '../../../config/enums/status';
import { T_Task_Table } from '../../../config/rooms';
import { CONFIG } from '../../../core/CONFIG';
import type { Roomer } from '../../../core/model/Roomer';
import { RoomModel } from '../../../core/model/RoomModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { closeLoadRoomUI } from '../../../core/session/loadViews';
import { Order } from '../../../core/session/orders';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { askPlayer, tellPlayer } from '../../../core/ui/dialogs';
import { isMe } from '../../../core/ui/me';
import { popTips } from '../../../core/ui/tips';
import { TimeUtil } from '../../../core/util/TimeUtil';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { BaseRoomMediator } from '../../base/BaseRoomMediator';
import { playCountDown, removeCountDownAction } from '../../shows/countdown';
import { DjsResultMediator, DjsResultView } from './DjsResultView';
import type { DjsRoomView } from './DjsRoomView';
import { costNow, matchHere } from './entry';

/** The list of the day is settled soon after this. */
const [LATE_HOUR, LATE_MINUTE] = [20, 50];
/**
 * Any state other than these two also counts as a refusal, and is told with the opening hours.
 */
const [ACCEPTED, REFUSED] = [0, 1];
/**
 * Each finished run raises the bonus by 2 points until it reaches 10: from 8 it goes to 10, and
 * from 10 it stays.
 */
const [RAISE, MOST_RAISE] = [2, 10];
/**
 * These must equal the names that the two panel mediators pass to their base class, since panels
 * are looked up and closed by them.
 */
const PANELS = ['DjsMediator', 'DjsResultMediator'];
/**
 * A running match has no entry, so an empty tap during it brings no message.
 */
const EMPTY: Readonly<Partial<Record<MatchStatus, string>>> = {
  [MatchStatus.NO_MATCH]: '未报名不能发射炮弹',
  [MatchStatus.END_MATCH]: '比赛结束，请重新报名',
};

/** The controller of a points match. */
export class DjsRoomMediator extends BaseRoomMediator<DjsRoomView> {
  private readonly order = new Order();

  constructor(view: DjsRoomView) {
    super(view);
    this.order.covers = false;
    view.finish = () => this.sendMatchResult();
  }
  override init(): void {
    super.init();
    this.subscrib(NotifyEnum.SIGN_UP_DJS, () => this.signUp());
    this.subscrib(NotifyEnum.SHOW_DJS_TIPS, () => {
      const tip = EMPTY[CONFIG.matchStatus];
      // Whoever still taps as his result comes reads that.
      if (tip && !PANELS.some((name) => Director.isOpenView(name))) popTips(tip);
    });
  }
  /**
   * The answers are heard only from here on, because their handlers write to the HUD, which has to
   * be loaded first.
   */
  protected override uiLoadEnd(): void {
    super.uiLoadEnd();
    this.hear(Id.MatchSignUpRes, (answer) => this.matchSignUpBack(answer));
    this.hear(Id.MatchResultRes, (result) => this.matchResultBack(result));
    this.hear(Id.DjsRoomTaskStartRes, (task) => this.taskStatusBack(task));
    this.onNewDay(() => {
      this.own?.beginDay();
      this.showStanding();
    });
    closeLoadRoomUI();
    this.purses.checkBankrupt();
    const isRunning = (this.own?.bulletCount ?? 0) > 0;
    // Bullets left from before mean that the match is still running, for instance after coming
    // back into the room. The status must be set before showStanding, which picks the button's
    // picture by it; without bullets the sign-up panel opens at once.
    CONFIG.matchStatus = isRunning ? MatchStatus.ING_MATCH : MatchStatus.NO_MATCH;
    this.showStanding();
    if (isRunning) playCountDown(3);
    else this.getView().getRoomUI().openArenaSignView();
  }
  override destroy(): void {
    this.order.end();
    removeCountDownAction();
    super.destroy();
  }
  protected override updateMainState(): void {
    this.setPropNum();
  }
  protected override setPropNum(): void {
    super.setPropNum();
    const bar = this.getView().getRoomUI().skills.getFrozenAndLockUI();
    // The match's own supply counts before the player's stock. A supply of 0 is shown as 0 even if
    // he owns five such cards, since only a missing entry falls back to the stock.
    const left = (card: number): string => `${this.own?.skills[card] ?? CONFIG.getPropNum(card)}`;
    bar?.setFreeRageTxt(left(PropEnum.FREE_RAGE));
    bar?.setFreeCloneTxt(left(PropEnum.FREE_CLONE));
  }
  private get own() {
    return this.getView().getMyRoomer()?.getDjsObj();
  }
  private showStanding(): void {
    // Without a match object both values are 0, which the HUD shows as a first sign-up.
    const { maxScore = 0, joinTime = 0 } = this.own ?? {};
    this.getView().getRoomUI().showStanding(maxScore, joinTime);
    this.setPropNum();
  }
  override showScore(roomer: Roomer): void {
    const view = this.getView();
    const score = roomer.getDjsObj()?.curScore ?? 0;
    // The HUD counts seats as they appear on the screen, so the roomer's position is translated
    // first.
    view.getRoomUI().setDjsScoreByPos(view.placeOf(roomer.getRoomPos()), score, isMe(roomer.getUserId()));
  }

  // ── Into the match ─────────────────────────────────────────────────────────

  private signUp(): void {
    // The current time is multiplied by 1000 because Date takes milliseconds; hour and minute are
    // then those of the device's own time zone.
    const time = new Date(TimeUtil.getCurrTime() * 1000);
    const [hour, minute] = [time.getHours(), time.getMinutes()];
    // At 20:49 the request goes out at once. At 20:55 neither part holds, so the player is asked
    // first and told of 60 - 55 = 5 minutes.
    if (hour < LATE_HOUR || minute < LATE_MINUTE) {
      this.sendSignUp();
      return;
    }
    const text = `积分赛还有${60 - minute}分钟结算，结算期间比赛结果不计入排名，请看好时间哦~`;
    askPlayer(text, () => this.sendSignUp()).setOkBtnLabel('继续报名比赛');
  }
  /**
   * The order stays open until matchSignUpBack ends it, on success as well as on refusal.
   */
  private sendSignUp(): void {
    this.order.ask(costNow(), new AppMsg.MatchSignUpReq(this.which), Id.MatchSignUpReq);
  }
  /**
   * Sign-up and result request both send this pair, so they name the same match.
   */
  private get which(): { type: number; id: number } {
    return { type: RequesetRoomState.DjsRoom, id: matchHere().id };
  }
  private matchSignUpBack({ userId, state, bullet, score }: AppMsg.MatchSignUpRes): void {
    const isOwn = isMe(userId);
    const isRefused = state !== ACCEPTED;
    // A refusal may name nobody.
    if (isOwn || (isRefused && !userId)) this.order.end(isRefused);
    if (isRefused) {
      popTips(state === REFUSED ? '不能报名比赛~' : '9:00~21:00开启积分赛');
      return;
    }
    // The roomer may have left before the answer came, and then there is nothing to update.
    const roomer = this.getModel(RoomModel).getRoomerById(userId);
    const match = roomer?.getDjsObj();
    if (!roomer || !match) return;
    const view = this.getView();
    match.bulletCount = bullet;
    match.curScore = score;
    view.hits.setRoomerBullet(roomer.getRoomPos(), bullet);
    this.showScore(roomer);
    if (!isOwn) return;
    // The supply is renewed before resume(), because that refreshes the card counts from it.
    match.joinTime++;
    match.renewSkills();
    this.resume();
    view.getRoomUI().task.clear();
    // A sign-up can come from either panel, so both are closed before the countdown plays.
    for (const name of PANELS) Director.popViewByName(name);
    playCountDown(3);
  }
  /**
   * Also used when the result shows that bullets are left. The view's timer and frame watch must
   * stop, or they could still end a run that has just begun or goes on.
   */
  private resume(): void {
    const view = this.getView();
    view.stopWatching();
    view.hits.setSendDjsResult(false);
    CONFIG.matchStatus = MatchStatus.ING_MATCH;
    this.showStanding();
  }

  // ── And out of it ──────────────────────────────────────────────────────────

  private sendMatchResult(): void {
    NetManager.send(new AppMsg.MatchResultReq(this.which), Id.MatchResultReq);
  }
  private matchResultBack(result: AppMsg.MatchResultRes): void {
    // Here nothing is booked: the player is only told that the run doesn't count, and leaves the
    // room from the dialog.
    if (result.norank === 1) {
      const leave = (): void => _Notification_.send(NotifyEnum.CLICK_EXIT_ROOM);
      tellPlayer('非常遗憾，今日比赛已结束，本次成绩无法计入排名！', leave);
      return;
    }
    const view = this.getView();
    const roomer = view.getMyRoomer();
    const match = roomer?.getDjsObj();
    if (!roomer || !match) return;
    _Notification_.send(NotifyEnum.AUTO_GUN_FIRE, false);
    match.bulletCount = result.bullet;
    view.hits.setRoomerBullet(roomer.getRoomPos(), result.bullet);
    // The server's count decides. If it still knows of bullets, the run goes on and no result is
    // shown.
    if (result.bullet > 0) {
      this.resume();
      return;
    }
    SoundMgr.playSound('sMatch_end');
    view.getRoomUI().task.clear();
    view.hits.removeSelfBullets();
    view.locks.cleanBuff();
    const { basicsReward, basicsScore } = matchHere();
    // A score of 1255 with a bonus of 6% becomes 1330.3 and is cut to 1330.
    const finalScore = Math.floor(result.curScore * (1 + result.power / 100));
    // Worked out before the match object is changed, since getAward is set below and would then
    // always rule the prize out. Reaching the goal exactly is enough, and a match without such a
    // reward never grants it.
    const earnsFirst = basicsReward > 0 && !match.getAward && finalScore >= basicsScore;
    // The raised bonus is for the next run; the result object keeps the one this run was counted
    // with. Once getAward is set it stays set.
    Object.assign(match, {
      maxScore: result.score,
      maxRank: result.rank,
      curScore: result.curScore,
      power: result.power < MOST_RAISE ? result.power + RAISE : result.power,
      getAward: match.getAward || Number(earnsFirst),
    });
    match.renewSkills();
    CONFIG.matchStatus = MatchStatus.NO_MATCH;
    this.showScore(roomer);
    this.showStanding();
    if (earnsFirst) _Notification_.send(NotifyEnum.SYNC_MAJOR);
    // Opened last, because the panel reads the standing and the fee, which have to be up to date
    // by then.
    Director.pushView(new DjsResultMediator(new DjsResultView(result, finalScore, earnsFirst)));
  }

  private taskStatusBack(told: AppMsg.DjsRoomTaskStartRes): void {
    const { task } = this.getView().getRoomUI();
    if (told.isComplete !== 1) {
      task.show(told);
      return;
    }
    // A task that isn't in the table adds 0 instead of failing.
    const bonus = T_Task_Table.getVoByKey(told.taskId)?.award[0].count ?? 0;
    const roomer = this.getModel(RoomModel).getRoomerById(told.pid);
    const match = roomer?.getDjsObj();
    if (!roomer || !match) return;
    const add = (): void => {
      match.curScore += bonus;
      this.showScore(roomer);
    };
    // The player's own bonus is added through the task's completion, which is handed the callback;
    // for others there is no such show, so the score changes at once.
    if (isMe(told.pid)) task.complete(bonus, add);
    else add();
  }
}
