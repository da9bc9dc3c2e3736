import { PropEnum } from '../../config/enums/items';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { T_Gun_Table } from '../../config/guns';
import { CONFIG } from '../../core/CONFIG';
import { Log } from '../../core/Log';
import type { Roomer } from '../../core/model/Roomer';
import { RoomModel } from '../../core/model/RoomModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { MessageDispatcher } from '../../core/net/MessageDispatcher';
import { NetManager } from '../../core/net/NetManager';
import { getRoomEnds } from '../../core/res/bossArt';
import { clearLoadQueue, loadBehind } from '../../core/res/loading';
import { MediatorBase } from '../../core/screens/MediatorBase';
import { checkChargeLog, checkShouji } from '../../core/session/login';
import { synProp } from '../../core/session/player';
import { isFirstEnterRoomFour } from '../../core/session/promotions';
import { addReconnectListener } from '../../core/session/recovery';
import { SoundMgr } from '../../core/sound/SoundMgr';
import * as UIUtil from '../../core/ui/UIUtil';
import { loadGroupAside, releaseGroup } from '../../engine/resources';
import { clearTimer, setRepeater } from '../../engine/ticker';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { fishFiles } from '../actors/fishFiles';
import { BossFishManager } from '../boss/BossFishManager';
import { HitNoticeManager } from '../hud/HitNoticeManager';
import { playSecretary } from '../shows/banners/banners';
import { clearRoomShows } from '../shows/clearRoomShows';
import { playHailang } from '../shows/hailang';
import { AreaSkills } from './control/AreaSkills';
import { Catches } from './control/Catches';
import { Chat } from './control/Chat';
import type { Duty } from './control/Duty';
import { EventDots } from './control/EventDots';
import { Exit } from './control/Exit';
import { Games } from './control/Games';
import { GunRates } from './control/GunRates';
import { ItemResults } from './control/ItemResults';
import { LockTargets } from './control/LockTargets';
import { Notices } from './control/Notices';
import { Payouts } from './control/Payouts';
import { Pond } from './control/Pond';
import { Props } from './control/Props';
import { Purses } from './control/Purses';
import { Seats } from './control/Seats';
import { ShopPrompts } from './control/ShopPrompts';
import { type Hit, type Shot, Shots } from './control/Shots';
import { Touches } from './control/Touches';
import type { RoomBase } from './RoomBase';

const WORLD_BOSS = 211;
const WOUND = 1;
/** The art of what is won, lost and called: it comes while the pond is played, and goes with the room. */
const STRIKES = 'strikes';
/** Fish that may come, and bosses with their payouts: they stay until the next room. */
const [FISH, ENDS] = ['room_fish', 'room_ends'];
/** Rooms whose fish stay until the server takes them. */
const KEEPS_FISH: ReadonlySet<number> = new Set([Room.BossFightRoom_Normal, Room.BossNengHeCall_Normal]);

/**
 * The controller of a pond: it turns what happens there into messages, and what the server says into play. Each duty is an
 * object of its own; a kind of room overrides what stands here.
 */
export abstract class BaseRoomMediator<V extends RoomBase = RoomBase> extends MediatorBase<V> {
  readonly seats = new Seats(this);
  readonly shots = new Shots(this);
  readonly purses = new Purses(this);
  readonly games = new Games(this);
  readonly catches = new Catches(this);
  readonly payouts = new Payouts(this);
  readonly pond = new Pond(this);
  readonly gunRates = new GunRates(this);
  readonly props = new Props(this);
  readonly targets = new LockTargets(this);
  readonly notices = new Notices(this);
  readonly exit = new Exit(this);
  protected readonly duties: Duty[] = [
    this.seats,
    this.shots,
    this.purses,
    this.games,
    this.catches,
    this.payouts,
    this.pond,
    this.gunRates,
    this.props,
    this.targets,
    this.notices,
    this.exit,
    new ItemResults(this),
    new AreaSkills(this),
    new ShopPrompts(this),
    new Chat(this),
    new Touches(this),
    new EventDots(this),
  ];
  private timer = -1;

  // ── From entry to exit ─────────────────────────────────────────────────────

  override init(): void {
    this.subscrib(NotifyEnum.ROOM_UI_INIT_END, () => this.uiLoadEnd());
    this.subscrib(NotifyEnum.GUN_SEND, (shot: Shot) => this.gunSend(shot));
    this.subscrib(NotifyEnum.HIT_FISH, (hit: Hit) => this.hitSend(hit));
    this.subscrib(NotifyEnum.SYNC_MAJOR, () => synProp(0));
    this.subscrib(NotifyEnum.SET_PROP_NUM, () => this.setPropNum());
    this.subscrib(NotifyEnum.UPDATE_MAIN_DATA, (kind) => this.updateMainState(kind ?? ''));
    this.subscrib(NotifyEnum.HIDE_DRAWER, (kind: string) => this.hideDrawer(kind));
    for (const duty of this.duties) duty.listen();
    this.timer = setRepeater(() => this.timerFunc(), 1000);
  }
  override onAdded(): void {
    addReconnectListener();
    this.getView().initView();
  }

  /** The HUD stands: the seats are filled, the server is heard and the pond begins to move. */
  protected uiLoadEnd(): void {
    const view = this.getView();
    const roomType = view.getRoomId();
    if (CONFIG.isForzen) {
      CONFIG.isForzen = false;
      view.arrivals.playFrozenEffect();
    }
    // Until now the session has kept the pond in mind.
    for (const id of [Id.PondFishes, Id.FishingHitRes]) MessageDispatcher.unregister(id);
    UIUtil.closeLoading();
    for (const duty of this.duties) duty.start();
    this.initInRoomInfo();
    view.startRoom();
    if (CONFIG.reConnect !== 1) {
      playHailang(view, () => playSecretary(() => view.getRoomUI().skills.getMiShuSkillBtnPos()));
    }
    this.bringRest();
    checkChargeLog();
    checkShouji();
    CONFIG.addGameMouse();
    CONFIG.getYdnSkillPro();
    isFirstEnterRoomFour(roomType);
    NetManager.send(new AppMsg.EmptyReq(), Id.GetGmInfoReq);
    NetManager.send(new AppMsg.EmptyReq(), Id.TFInfoReq);
  }
  /** In the order in which it is wanted. What is seen already is awaited, and comes before. */
  private bringRest(): void {
    const fish = this.getModel(RoomModel).getFishRealVoids();
    loadBehind(FISH, ['splashes', ...fishFiles(fish)]);
    this.seats.bringArms();
    loadGroupAside(STRIKES);
    loadBehind(ENDS, getRoomEnds(fish));
  }
  /** Lays out who sits there already, and the fish that swim. */
  private initInRoomInfo(): void {
    const view = this.getView();
    const roomers = this.getModel(RoomModel).getRoomerList();
    const own = view.getMyRoomer()?.getRoomPos() ?? 0;
    const flip = own > 1;
    view.resetView(flip, roomers, own);
    for (const roomer of roomers) this.showSeated(roomer);
    this.pond.fill();
  }
  private showSeated(roomer: Roomer): void {
    const view = this.getView();
    const seat = roomer.getRoomPos();
    this.seats.showSeat(roomer, false);
    if (roomer === view.getMyRoomer()) {
      view.seats.setPaobeiAddState(seat === 0 || seat === 3);
      this.seats.announce(roomer);
      this.seats.showYourPos(seat);
      if (CONFIG.isFirstEnterRoom) view.showFirstEnter();
      return;
    }
    const [lock, rage, clone] = [roomer.getIsLock(), roomer.getIsRage(), roomer.getIsClone()];
    if (lock) view.locks.setLockedEffect(true, seat);
    if (rage) view.locks.setRageEffect(true, seat);
    if (clone) {
      view.locks.setCloneEffect(true, seat);
      view.getRoomUI().guns.setGunState(view.placeOf(seat), true, roomer);
    }
    if (lock || rage || clone) roomer.resetGunFire();
    for (let gun = 0; gun < roomer.getLockedLen(); gun++) {
      view.locks.updateLockedObj(seat, roomer.getUserId(), roomer.getLockedIdByGun(gun), gun);
    }
  }

  override destroy(): void {
    clearTimer(this.timer);
    CONFIG.removeGameMouse();
    clearLoadQueue();
    for (const duty of this.duties) duty.end();
    SoundMgr.dispose();
    clearRoomShows();
    this.getView().destroy();
    releaseGroup(STRIKES);
    BossFishManager.destory();
  }

  /** While a new connection takes the seat again, the old pond only stands there. */
  override hears(id: number, message: object): boolean {
    return !NetManager.settled || super.hears(id, message);
  }

  // ── What kinds of rooms change ─────────────────────────────────────────────

  /** Once a second. */
  protected timerFunc(): void {
    if (!this.getView().loaded) return;
    if (!KEEPS_FISH.has(this.getView().getRoomId())) this.pond.checkFishDead();
    this.props.checkAutoReleaseSkill();
  }
  protected gunSend(shot: Shot): void {
    this.shots.sendFireReq(shot);
  }
  protected hitSend(hit: Hit): void {
    this.shots.sendHitReq(hit);
  }
  protected setPropNum(): void {
    const { skills, horns, warheads } = this.getView().getRoomUI();
    const bar = skills.getFrozenAndLockUI();
    const held = (itemId: number): string => `${CONFIG.getPropNum(itemId)}`;
    bar?.setFrozenTxt(held(PropEnum.FROZEN));
    bar?.setLockTxt(held(PropEnum.LOCK));
    bar?.setRageTxt(held(PropEnum.RAGE));
    bar?.setCloneTxt(held(PropEnum.CLONE));
    bar?.setFreeRageTxt(held(PropEnum.FREE_RAGE));
    bar?.setFreeCloneTxt(held(PropEnum.FREE_CLONE));
    horns.setHaojiaoCount();
    warheads?.freshCounts();
  }
  protected updateMainState(_kind?: string): void {}
  protected hideDrawer(kind: string): void {
    if (kind !== 'call') this.getView().getRoomUI().horns.hideCall();
  }
  /** The water was touched. */
  onHandStage(): void {
    const hud = this.getView().getRoomUI();
    this.hideDrawer('');
    hud.skills.getFrozenAndLockUI()?.hideSkillView();
  }
  updateOrForgeBack(answer: AppMsg.UpgradeOrForgeRes): void {
    this.gunRates.updateOrForgeBack(answer);
  }
  roomItemAddBack(given: AppMsg.RoomItemAdd): void {
    this.purses.roomItemAddBack(given);
  }
  setRoomGunRate(seat: number, gunId: number): void {
    const gun = T_Gun_Table.getVoByKey(gunId);
    const isMatch = CONFIG.isMatch(this.getView().getRoomId());
    if (isMatch || gun) this.getView().seats.setRoomerGunRate(seat, isMatch ? 1 : (gun?.bulletNum ?? 0));
    else Log.warn(`没有这个炮倍：${gunId}`);
  }
  /** How long a boss waits before it stands in the pond. */
  getCreateTiem(fishId: number): number {
    return BossFishManager.startTime(fishId);
  }
  /** Something new may be offered beside the pond. */
  checkNewFunction(): void {}
  /** Somebody has struck the boss of the whole world. */
  worldBoss1Notice({ type, hitName, hitVip, hitCoin, isEnergy }: AppMsg.WorldBoss1Notice): void {
    const hit = { fishid: WORLD_BOSS, userName: hitName, userVip: hitVip, coinNum: hitCoin, isCoin: 1 - isEnergy };
    HitNoticeManager.instance.showNotice(new AppMsg.HitNotice(hit), type === WOUND ? '击伤' : '击败');
  }
  /** A match counts points. */
  showScore(_roomer: Roomer): void {}
}
