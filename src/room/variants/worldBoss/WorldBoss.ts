import { PropEnum } from '../../../config/enums/items';
import { AddFishType } from '../../../config/enums/pond';
import { WorldBossState as State } from '../../../config/enums/status';
import { T_Worldb_Conf_Table } from '../../../config/events';
import { CONFIG } from '../../../core/CONFIG';
import { WorldBoss1Model } from '../../../core/model/WorldBoss1Model';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { sendWB1Record } from '../../../core/net/ProtobufUtil';
import { _Notification_ } from '../../../core/notify';
import { openPayout, type Payout } from '../../../core/session/payouts';
import { TimeUtil } from '../../../core/util/TimeUtil';
import { stage } from '../../../engine/display';
import { clearOwner, setTimer } from '../../../engine/ticker';
import { type AppMsg, MsgActionDefine as Id } from '../../../proto';
import { getActionByUid } from '../../actors/targets';
import { Duty } from '../../base/control/Duty';
import { BossFishManager } from '../../boss/BossFishManager';
import { BossWB1Fish } from '../../boss/BossWB1Fish';
import { middle } from '../../shows/Spotlight';
import { caipanPopup } from '../../shows/wins/payout';
import { WorldB1HpBarView } from './WorldB1HpBarView';
import { WorldB1ResultView } from './WorldB1ResultView';
import { WorldB1StatusView } from './WorldB1StatusView';
import { WorldB1TipsView } from './WorldB1TipsView';

const BOSS = 900_001;
const KIND = 211;
const PATH = 900_102;
const WOUND = 1;
const NEWS = 74;
/** The board hangs beside the boss, not before its face, and on low stages above the ribbon that tells of its end. */
const BOARD = { x: 186, y: 200, above: 441 };
/** How long one may look at the end of a fight, in seconds. */
const LEAVE_AFTER = 60;
const PLACES = 10;
/** Who is told nothing here for so long goes by what the hall has heard. */
const SILENCE = 3000;
/** So long before it comes it is announced, in seconds. */
const ANNOUNCED = 60;
/** How it changes into each of its shapes. */
const CHANGES = ['', '1span', '1bian2', '2bian3'];

/** The boss of the whole world stands in this pond: its life, its shapes, and who strikes it. */
export class WorldBoss extends Duty {
  private readonly model = this.desk.getModel(WorldBoss1Model);
  private readonly conf = T_Worldb_Conf_Table.getAllVo().find(({ roomVoId }) => roomVoId === this.room.getRoomId())!;
  private bar?: WorldB1HpBarView;
  private tips?: WorldB1TipsView;
  private readonly status = new WorldB1StatusView();
  private readonly result = new WorldB1ResultView();
  /** Coins of strikes that aren't shown yet. */
  private readonly pays = new Map<AppMsg.WorldBoss1Notice, Payout>();
  private over = false;

  private get full(): number {
    return 2 * this.conf.bloodEach * this.conf.bloodCount;
  }
  private get boss(): BossWB1Fish | undefined {
    const boss = BossFishManager.getBoss();
    const isHere = getActionByUid(this.room.getFishList(), BOSS);
    return isHere && boss instanceof BossWB1Fish ? boss : undefined;
  }

  override listen(): void {
    this.on(NotifyEnum.WORLDB1_END, (gone: boolean) => this.worldBoss1End(gone));
    this.on(NotifyEnum.WORLDB1_MOVIE_END, (notice: AppMsg.WorldBoss1Notice) => this.bossMovieEnd(notice));
  }
  override start(): void {
    const { hud } = this;
    const unused = [hud.guideTaskGroup, hud.lotteryGroup, hud.callBtn, hud.callBigBtn];
    const offers = [hud.lBtnGroup, ...hud.rightBtnGroup.children];
    for (const part of [...unused, hud.unlockGunGroup, ...offers]) part.visible = false;
    hud.activityBtn.visible = true;
    // What is only hidden comes back with a better gun.
    for (const key of [hud.unlockBtn, hud.lotteryBtn]) key.removeFromParent();
    hud.getCoinsBtn.visible = !CONFIG.playsForEnergy(this.room.getRoomId());
    // News scroll below its life.
    hud.messageGroup.y = NEWS;
    hud.bossTipsGroup.position.set(BOARD.x, Math.min(BOARD.y, stage.height - BOARD.above));
    this.model.resetModel();
    this.tips = hud.bossTipsGroup.addChild(new WorldB1TipsView(CONFIG.playsForEnergy(this.room.getRoomId())));
    this.hear(Id.WorldBoss1Message, (message) => this.follow(message));
    this.hear(Id.WorldBoss1Hit, ({ hpNum }) => this.setHp(Number(hpNum)));
    this.hear(Id.WorldBoss1Record, (record) => {
      this.model.setRecord(record);
      this.tips?.freshData();
      if (this.over) this.tellOwn();
    });
    sendWB1Record();
    setTimer(() => this.goByHall(), SILENCE, this);
  }
  override end(): void {
    clearOwner(this);
    for (const part of [this.bar, this.status, this.result, this.tips]) part?.destroy();
    for (const pay of this.pays.values()) pay.book();
    this.model.resetModel();
  }

  // ── It comes ───────────────────────────────────────────────────────────────

  /** The server tells how things stand as soon as the player is here, and at each change. */
  private follow(message: AppMsg.WorldBoss1Message): void {
    if (this.over) return;
    clearOwner(this);
    const { model } = this;
    const wasOn = model.fireEnable();
    model.setMessage(message);
    if (!model.isHere()) {
      // The message tells how strong the next one will be, and this one's fall may still have to be shown.
      if (!model.noticeing() && !model.isNotice()) this.leave();
      return;
    }
    this.setHp(Number(message.hpNum) || this.life);
    if (!model.fireEnable()) this.wait();
    else if (!this.status.parent) this.addWorldBoss1Fish(false);
    // By the own clock it may be on its way already.
    else if (!wasOn) this.begin();
  }
  /** Nobody tells anything here. */
  private goByHall(): void {
    const { model } = this;
    this.setHp(this.life);
    if (model.fireEnable()) this.addWorldBoss1Fish(false);
    else if (model.getWBStatus() !== State.OVER) this.wait();
  }
  /** Its life as far as it was told: the next strike tells it anew. */
  private get life(): number {
    return (this.model.fireEnable() && this.model.getHitNum()) || this.full;
  }
  /** It comes by itself, also where the server tells no more, or already when its fight will end. */
  private wait(): void {
    const { model } = this;
    const latest = TimeUtil.getCurrTime() + ANNOUNCED;
    const told = model.isHere() ? model.getETime() : 0;
    this.tellStatus('span', Math.min(told || latest, latest), () => this.begin());
  }
  private begin(): void {
    this.model.wbStatus(State.ON);
    this.status.start(() => this.addWorldBoss1Fish(true));
  }
  /** Its plate stands where the strikes lie, which have nothing to strike meanwhile. */
  private tellStatus(...told: Parameters<WorldB1StatusView['setStatus']>): void {
    this.hud.skillGroup.visible = false;
    this.hud.addChild(this.status).setStatus(...told);
  }
  private leave(): void {
    const { boss } = this;
    if (boss) boss.playMovie('runaway');
    else this.worldBoss1End(true);
  }
  private addWorldBoss1Fish(animated: boolean): void {
    this.status.removeFromParent();
    this.hud.skillGroup.visible = true;
    if (this.boss) {
      // It came before the server told how strong it is.
      this.changeShape();
      return;
    }
    this.room.arrivals.addWarHeadBossFish(AddFishType.FISH, KIND, [BOSS], PATH);
    // A new fight has a new board.
    sendWB1Record();
    if (!this.bar) {
      this.bar = new WorldB1HpBarView(this.conf);
      this.hud.addChildAt(this.bar, 0);
      this.bar.hp = this.model.getHitNum() ?? 0;
      if (animated) this.bar.playAni();
    }
    if (CONFIG.playsForEnergy(this.room.getRoomId())) {
      this.room.arrivals.bossComing(KIND);
      this.desk.pond.killSoonWindow(true);
    }
    this.changeShape();
  }
  private setHp(hp: number): void {
    const bars = (life: number): number => Math.ceil(life / (2 * this.conf.bloodEach));
    // With every bar that it loses the board changes.
    if (bars(hp) < bars(this.model.getHitNum() ?? 0)) sendWB1Record();
    this.model.setHitNum(hp);
    this.bar?.setHP(hp);
  }
  /** A third of its life for each shape. */
  private changeShape(): void {
    const { boss } = this;
    const thirds = Math.ceil((3 * (this.model.getHitNum() ?? this.full)) / this.full);
    const shape = Math.min(3, Math.max(1, 4 - thirds));
    if (!boss || boss.equalPhase(shape)) return;
    boss.setPhase(shape);
    boss.playMovie(CHANGES[shape]);
    if (shape === 3) this.room.getBgLayer().addKuangGuang('actef_wb1');
  }

  // ── It is struck ───────────────────────────────────────────────────────────

  worldBoss1Notice(notice: AppMsg.WorldBoss1Notice): void {
    const isHere = (notice.isEnergy === 1) === CONFIG.playsForEnergy(this.room.getRoomId());
    if (!isHere || this.over) return;
    if (this.roomerOf(notice.userid)) this.pays.set(notice, openPayout(notice.userid, Number(notice.hitCoin)));
    this.model.pushNoticeMsg(notice);
    this.setHp(Number(notice.hitNum));
    this.checkHitNotice();
  }
  private checkHitNotice(): void {
    const { model, boss } = this;
    if (model.noticeing()) return;
    const notice = model.noticeMsg();
    if (!notice) {
      if (!model.isHere()) this.leave();
      else this.changeShape();
      return;
    }
    model.setNoticeing(true);
    this.pays.get(notice)?.renew();
    if (boss) boss.playMovie(notice.type === WOUND ? 'hit' : 'hitDead', notice);
    else this.bossMovieEnd(notice);
  }
  private bossMovieEnd(notice: AppMsg.WorldBoss1Notice): void {
    if (this.over) return;
    middle.take(this.hud.addChild(this.result)).play(notice, () => {
      this.pay(notice);
      _Notification_.send(NotifyEnum.WORLDB1_END, notice.type !== WOUND);
    });
    sendWB1Record();
  }
  private pay(notice: AppMsg.WorldBoss1Notice): void {
    const roomer = this.roomerOf(notice.userid);
    const pay = this.pays.get(notice);
    this.pays.delete(notice);
    if (!pay) return;
    const items = [{ itemId: PropEnum.GOLD, count: Number(notice.hitCoin) }];
    if (roomer) caipanPopup({ room: this.room, roomer, items, pay, plateKey: `f_${KIND}` });
    else pay.book();
  }
  private worldBoss1End(gone: boolean): void {
    if (this.over) return;
    this.model.setNoticeing(false);
    if (!gone) {
      this.checkHitNotice();
      return;
    }
    this.over = true;
    this.model.wbStatus(State.OVER);
    this.room.locks.cleanBuff();
    // Free time would run on with nothing to shoot at.
    _Notification_.send(NotifyEnum.AUTO_GUN_FIRE, false);
    this.desk.pond.killSoonWindow(false);
    const exit = (): void => _Notification_.send(NotifyEnum.CLICK_EXIT_ROOM);
    // Who comes too late has seen no fight.
    this.tellStatus(this.bar ? 'end' : 'dead', TimeUtil.getCurrTime() + LEAVE_AFTER, exit);
    this.bar?.destroy();
    this.bar = undefined;
    this.tellOwn();
    // The last strikes count as well.
    sendWB1Record();
  }
  private tellOwn(): void {
    const own = this.model.getMyData(CONFIG.playsForEnergy(this.room.getRoomId()) ? 1 : 0);
    if (!own) return;
    const place = own.rank > 0 && own.rank <= PLACES ? `第${own.rank}名` : `${PLACES}名以外`;
    this.status.tell(`我的伤害 ${CONFIG.reconvertCount(-1, Number(own.rankValue), 1)}　排名 ${place}`);
  }
}
