import type { Roomer } from '../../core/model/Roomer';
import { RoomModel } from '../../core/model/RoomModel';
import { Director } from '../../core/screens/Director';
import { FullView } from '../../core/screens/FullView';
import { um } from '../../core/session/player';
import { type Container, Group } from '../../engine/display';
import { BgLayer } from '../actors/BgLayer';
import type { BulletBase } from '../actors/BulletBase';
import { BulletLayer } from '../actors/BulletLayer';
import { ObjectLayer } from '../actors/ObjectLayer';
import type { PointsAction } from '../actors/PointsAction';
import type { BaseRoomUI } from '../hud/BaseRoomUI';
import type { ShowRoom } from '../shows/ShowRoom';
import { Arrivals } from './view/Arrivals';
import { Beams } from './view/Beams';
import { Firing } from './view/Firing';
import { Hits } from './view/Hits';
import { Locks } from './view/Locks';
import { SeatDisplay } from './view/SeatDisplay';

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

  private readonly bgLayer = new BgLayer();
  private readonly objectLayer = new ObjectLayer();
  private readonly bulletLayer = new BulletLayer();
  private readonly actLayer = new Group();
  private readonly effectLayer = new Group();
  private readonly tipsLayer = new Group();
  private readonly deepTipsLayer = new Group();
  readonly _changeSkillLayer = new Group();
  private readonly fish: PointsAction[] = [];
  private readonly bullets: BulletBase[] = [];
  private flip = false;
  private ownSeat = 0;

  // ── From entry to exit ─────────────────────────────────────────────────────

  initView(): void {}
  /** Lays the layers over each other, with the HUD among them. */
  addBgResource(): void {}
  /** The HUD of this kind of room; it must be known before it stands on the stage. */
  abstract initRoomUI(): void;
  abstract getRoomUI(): BaseRoomUI;
  /** Who sits above sees the pond upside down. */
  resetView(flip: boolean, _roomers: readonly Roomer[], ownSeat: number): void {
    this.flip = flip;
    this.ownSeat = ownSeat;
  }
  /** Takes touches, and starts the frame loop. */
  startRoom(): void {}

  // ── What is there ──────────────────────────────────────────────────────────

  getFishList(): PointsAction[] {
    return this.fish;
  }
  getBulletList(): BulletBase[] {
    return this.bullets;
  }
  getBulletNumByPos(_screenSeat: number, _flip: boolean): number {
    return 0;
  }
  bossCount(): number {
    return 0;
  }
  poolAllFish(): void {}
  poolAllBullet(): void {}
  getMyRoomer(): Roomer | null {
    return Director.getModelByKey(RoomModel).getRoomerById(um().getUserId());
  }
  getMyPosition(): number {
    return this.ownSeat;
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
  setSendDjsResult(_asked: boolean): void {}
  /** A line for the marquee. */
  addNotice(_kind: number, _params: readonly string[]): void {}
  showFirstEnter(): void {}
  hideFirstEnter(): void {}
}
