import { CONFIG } from '../../core/CONFIG';
import { FlyItem } from '../../core/effects/FlyItem';
import type { Roomer } from '../../core/model/Roomer';
import { RoomModel } from '../../core/model/RoomModel';
import { MCFactory } from '../../core/motion/MCFactory';
import { NetManager } from '../../core/net/NetManager';
import { SocketManager } from '../../core/net/SocketManager';
import { Director } from '../../core/screens/Director';
import { FullView } from '../../core/screens/FullView';
import { backToHall } from '../../core/session/entry';
import { um } from '../../core/session/player';
import { openConfirm } from '../../core/ui/dialogs';
import * as UIUtil from '../../core/ui/UIUtil';
import { Clip } from '../../engine/clip';
import { getTimer } from '../../engine/clock';
import type { Container } from '../../engine/display';
import { offFrame, onFrame } from '../../engine/ticker';
import { removeTweens } from '../../engine/tween';
import { BgLayer } from '../actors/BgLayer';
import type { BulletBase } from '../actors/BulletBase';
import { BulletLayer } from '../actors/BulletLayer';
import { FishingObjPool } from '../actors/FishingObjPool';
import { ObjectLayer, Sheet } from '../actors/ObjectLayer';
import type { PointsAction } from '../actors/PointsAction';
import { getMyPosByFlip, getPosByFlip } from '../actors/seats';
import { BossFishManager } from '../boss/BossFishManager';
import { SuperBossManager } from '../boss/SuperBossManager';
import type { BaseRoomUI } from '../hud/BaseRoomUI';
import type { ShowRoom } from '../shows/ShowRoom';
import { Arrivals } from './view/Arrivals';
import { Beams } from './view/Beams';
import { Firing } from './view/Firing';
import { Hits } from './view/Hits';
import { Locks } from './view/Locks';
import { SeatDisplay } from './view/SeatDisplay';

/** Who does nothing for so long goes back to the hall. */
const IDLE = 600_000;

/**
 * The scene of a pond: its layers, its fish and bullets, and the loop that moves them on. What happens in it lies with the
 * parts below; a kind of room puts its own in their place.
 */
export abstract class RoomBase extends FullView implements ShowRoom {
  /** The layers stand. */
  loaded = false;
  isShowYourTips = false;

  readonly fire = new Firing(this);
  readonly hits = new Hits(this);
  readonly arrivals = new Arrivals(this);
  readonly locks = new Locks(this);
  readonly beams = new Beams(this);
  readonly seats = new SeatDisplay(this);

  private readonly bgLayer = Object.assign(new BgLayer(), { label: 'bgLayer' });
  private readonly objectLayer = new ObjectLayer();
  private readonly bulletLayer = new BulletLayer();
  private readonly actLayer = new Sheet();
  private readonly effectLayer = new Sheet();
  private readonly tipsLayer = new Sheet();
  private readonly deepTipsLayer = new Sheet();
  readonly _changeSkillLayer = new Sheet();
  private readonly fish: PointsAction[] = [];
  private readonly bullets: BulletBase[] = [];
  private flip = false;
  private ownSeat = 0;
  private started = false;
  private closed = false;

  // ── From entry to exit ─────────────────────────────────────────────────────

  initView(): void {
    for (const shown of [this.objectLayer, this.actLayer, this.effectLayer]) {
      shown.eventMode = 'none';
      shown.interactiveChildren = false;
    }
    this.addBgResource();
    this.bgLayer.addBg(this.getRoomId(), () => {});
  }
  /** Lays the layers over each other, with the HUD among them. */
  addBgResource(): void {
    const above = [this.deepTipsLayer, this.tipsLayer, this.effectLayer];
    this.addChild(this.bgLayer, this.objectLayer, this.bulletLayer, this._changeSkillLayer, this.actLayer, ...above);
    this.loaded = true;
    CONFIG.orginTime = getTimer();
    Director.actLayer = this.actLayer;
    // The room starts as soon as its HUD stands on the stage: everything else is there by then.
    this.initRoomUI();
    this.addChild(...above);
  }
  /** The HUD of this kind of room; it must be known before it stands on the stage. */
  abstract initRoomUI(): void;
  abstract getRoomUI(): BaseRoomUI;
  /** Who sits above sees the pond upside down. */
  resetView(flip: boolean, roomers: readonly Roomer[], ownSeat: number): void {
    this.flip = flip;
    this.ownSeat = ownSeat;
    CONFIG.isFlipY = flip;
    if (flip) this.objectLayer.turnRound();
    // Bosses face the player.
    const isLeft = getMyPosByFlip(ownSeat) === 0;
    BossFishManager.setDirection(isLeft);
    SuperBossManager.setDirection(isLeft);
    for (const roomer of roomers) this.getRoomUI().setGunVisableByPos(getPosByFlip(roomer.getRoomPos(), flip), true);
  }
  /** Takes touches, and starts the frame loop. */
  startRoom(): void {
    if (this.started) return;
    this.started = true;
    this.fire.listen(this.bgLayer);
    onFrame(this.onEnterFrame, this);
  }

  private onEnterFrame(ms: number): void {
    for (const action of this.fish) action.swim();
    this.fire.step(ms);
    this.hits.step(ms);
    this.beams.step();
    if (getTimer() - CONFIG.orginTime > IDLE) this.sendHome();
  }
  private sendHome(): void {
    SocketManager.resetSocket();
    offFrame(this.onEnterFrame, this);
    openConfirm(
      null,
      () => {
        UIUtil.startLoading();
        backToHall();
      },
      null,
      '你已经长时间没有操作了,账号可能存在风险,系统将游戏退到大厅',
      'center',
      false,
    );
  }

  override destroy(): void {
    if (this.closed) return;
    this.closed = true;
    super.destroy();
    offFrame(this.onEnterFrame, this);
    CONFIG.clearFlag = this.loaded = false;
    // Who comes back to his seat over a new line hasn't fired yet.
    if (!NetManager.reconning) CONFIG.isFirstEnterRoom = false;
    this.hideFirstEnter();
    Director.exitRoom();
    this.arrivals.destroy();
    this.fire.destroy();
    this.beams.destroy();
    this.hits.destroy();
    for (const layer of [this.effectLayer, this.tipsLayer, this.deepTipsLayer]) empty(layer);
    this.poolAllBullet();
    this.poolAllFish();
    this.bgLayer.destory();
    this.bulletLayer.destroy();
    this.objectLayer.destroy();
    BossFishManager.destory();
    SuperBossManager.destory();
    FishingObjPool.getInstance().clear();
    this.getRoomUI().destory();
    this.removeChildren();
    this.removeFromParent();
  }

  // ── What is there ──────────────────────────────────────────────────────────

  getFishList(): PointsAction[] {
    return this.fish;
  }
  getBulletList(): BulletBase[] {
    return this.bullets;
  }
  getBulletNumByPos(screenSeat: number, flip: boolean): number {
    const seat = getPosByFlip(screenSeat, flip);
    let count = 0;
    for (const bullet of this.bullets) if (bullet.belongGun === seat) count++;
    return count;
  }
  bossCount(): number {
    return this.fish.filter((action) => action.getActor().tFish?.isBoss === 1).length;
  }
  poolAllFish(): void {
    for (const action of this.fish.splice(0)) action.getActor().poolPushFish();
  }
  poolAllBullet(): void {
    for (const bullet of this.bullets.splice(0)) FishingObjPool.getInstance().insertBulletPool(bullet);
  }
  getMyRoomer(): Roomer | null {
    return Director.getModelByKey(RoomModel).getRoomerById(um().getUserId());
  }
  getMyPosition(): number {
    return this.ownSeat;
  }
  /** Where a seat shows. */
  placeOf(seat: number): number {
    return getPosByFlip(seat, this.flip);
  }
  getIsFlip(): boolean {
    return this.flip;
  }
  getRoomId(): number {
    return um().getRoomType();
  }

  getBgLayer(): BgLayer {
    return this.bgLayer;
  }
  getObjectLayer(): ObjectLayer {
    return this.objectLayer;
  }
  getBulletLayer(): BulletLayer {
    return this.bulletLayer;
  }
  getActLayer(): Container {
    return this.actLayer;
  }
  getEffectLayer(): Container {
    return this.effectLayer;
  }
  getTipsLayer(): Container {
    return this.tipsLayer;
  }
  getDeepTipsLayer(): Container {
    return this.deepTipsLayer;
  }

  // ── What kinds of rooms decide ─────────────────────────────────────────────

  /** Whether a bankrupt player's items become coins by themselves. */
  checkAutoConvert(): boolean {
    return false;
  }
  /** The room's own music plays again: a boss has gone. */
  supplyPakGuide(): void {}
  /** The last bullet of a match. */
  checkoutTime(): void {}
  /** A line for the marquee. */
  addNotice(_kind: number, _params: readonly string[]): void {}
  showFirstEnter(): void {}
  hideFirstEnter(): void {}
}

/** What flies or shows when the room closes goes back to where it came from. */
const empty = (layer: Container): void => {
  for (const shown of layer.removeChildren()) {
    removeTweens(shown);
    if (shown instanceof Clip) MCFactory.instance.revertMovieClip(shown);
    else if (shown instanceof FlyItem) shown.destroy();
  }
};
