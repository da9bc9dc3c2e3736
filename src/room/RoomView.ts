/*
 * Draws the pond and runs it frame by frame. The constructor stacks the layers; initView must
 * follow before seats or fish are added, as it sets the flip, keeps the callbacks and starts step.
 * Each step moves the fish, fires while the finger is down and then flies the bullets. Bullets and
 * guns use screen coordinates while fish use those of the pond, which may be upside down, and
 * turned converts between them. The view decides what a bullet touches, but only reports own hits;
 * catching is up to the server.
 */
import { T_RoomType_Table } from '../config/rooms';
import { CONFIG } from '../core/CONFIG';
import type { Spot } from '../core/effects/scatter';
import { button } from '../core/kit';
import type { Roomer } from '../core/model/Roomer';
import { MCFactory } from '../core/motion/MCFactory';
import { FullView } from '../core/screens/FullView';
import { SoundMgr } from '../core/sound/SoundMgr';
import { UIWrap } from '../core/ui/UIWrap';
import {
  type Container,
  type FederatedPointerEvent,
  Group,
  Picture,
  Point,
  type PointData,
  stage,
} from '../engine/display';
import { offFrame, onFrame } from '../engine/ticker';
import { tween } from '../engine/tween';
import type { AppMsg } from '../proto';
import { getAngleByFlip, getGunPointByPos } from './actors/seats';
import { Fish, releaseFish } from './Fish';
import { playBankrupt } from './FrameUtil';
import { Gun } from './Gun';
import type { ShowHud, ShowRoom } from './shows/ShowRoom';

const NET = 'gunnet_v1';
const MUZZLE = 120;
/**
 * An own shot turns back at an edge five times and ends at the sixth; a stranger's starts with 0
 * and ends at the first.
 */
const BOUNCES = 5;
/** Fish that come together swim so far below each other. */
const SHOAL = 34;

/**
 * Bullets are kept for reuse: one that isn't flying is hidden and free for the next shot. Its dx
 * and dy are distances per millisecond.
 */
interface Bullet {
  picture: Picture;
  dx: number;
  dy: number;
  /** A stranger's shot is only seen: its own client tells what it hits. */
  own: boolean;
  bounces: number;
  flying: boolean;
}

/** What happens in the pond that the server must hear. */
export interface PondEvents {
  /** Asked before each own shot. */
  canFire(): boolean;
  /**
   * The angle is in whole degrees from 0 to 359, as seen by somebody who sits below.
   */
  fired(angle: number, bulletId: number): void;
  hit(fishUid: number): void;
  leave(): void;
}

/** Where the seats are. */
class Hud extends Group implements ShowHud {
  getGunPointByPos(seat: number, flipped: boolean): PointData {
    return getGunPointByPos(seat, flipped) ?? this.position;
  }
  getSuperEffectPointByPos = this.getGunPointByPos;
  getUserRoomStateByPos = this.getGunPointByPos;
  getUserRoomHuoBiByPos(): Container {
    return this;
  }
}

/** A pond with its seats: fish swim, the own gun follows the finger. */
export class RoomView extends FullView implements ShowRoom {
  private readonly water = new Picture();
  private readonly pond = new Group();
  private readonly shots = new Group();
  private readonly seats = new Hud();
  private readonly winLayer = new Group();
  private readonly tips = new Group();
  private readonly fish: Fish[] = [];
  private readonly bullets: Bullet[] = [];
  private readonly guns = new Map<number, Gun>();
  private exit?: UIWrap;
  private own = 0;
  private events!: PondEvents;
  private firing = false;
  private sinceShot = 0;
  /**
   * Where the finger is on the screen. Moves keep it up to date while firing, and each shot reads
   * it anew.
   */
  private readonly aim = { x: 0, y: 0 };
  private lastBullet = 0;
  /**
   * Reused by turned for its answers: take x and y out before the next call.
   */
  private readonly spot = new Point();

  constructor(readonly roomType: number) {
    super();
    const ground = T_RoomType_Table.getVoByKey(roomType)?.bgRes.at(-1) ?? 1;
    this.water.key = `background_${ground}_png`;
    this.water.width = stage.width;
    this.water.height = stage.height;
    this.addChild(this.water, this.pond, this.shots, this.seats, this.winLayer, this.tips);
    // Bullets come and go in every frame: only their own list is built anew.
    this.shots.enableRenderGroup();
    for (const shown of [this.winLayer, this.tips]) shown.eventMode = 'none';
  }

  initView(own: number, isFlip: boolean, events: PondEvents): void {
    this.own = own;
    CONFIG.isFlipY = isFlip;
    if (isFlip) {
      // The half turn goes around the top left corner and would leave the pond off screen; the
      // shift by the stage's size brings it back.
      this.pond.rotation = Math.PI;
      this.pond.position.set(stage.width, stage.height);
    }
    this.events = events;
    this.eventMode = 'static';
    this.on('pointerdown', this.press, this);
    // Caught at the stage, ahead of its children. The stage isn't part of this view, so destroy
    // must take the listener off.
    stage.on('pointermovecapture', this.move, this);
    for (const end of ['pointerup', 'pointerupoutside', 'pointercancel'] as const) this.on(end, this.release, this);
    const exit = this.addChild(button('退出', { color: 'blue', width: 110, height: 52, size: 24 })({}));
    exit.label = 'btnExit';
    exit.position.set(75, stage.height / 2);
    this.exit = new UIWrap(exit);
    this.exit.onClick = () => events.leave();
    // Keeps a press on the button from reaching the pond and firing a shot.
    exit.on('pointerdown', (event) => event.stopPropagation());
    onFrame(this.step, this);
  }

  // ── Who is there ───────────────────────────────────────────────────────────

  addSeat(seat: Roomer): void {
    // One gun per user: without this the map would forget the old gun while it stays on the
    // screen.
    this.removeSeat(seat.getUserId());
    const gun = this.seats.addChild(new Gun(seat));
    gun.label = seat.getUserId() === this.own ? 'ownSeat' : 'seat';
    this.guns.set(seat.getUserId(), gun);
  }
  removeSeat(userId: number): void {
    this.guns.get(userId)?.destroy();
    this.guns.delete(userId);
  }
  freshSeat(userId: number): void {
    this.guns.get(userId)?.fresh();
  }
  showBankrupt(seat: Roomer): void {
    const gun = this.guns.get(seat.getUserId());
    if (gun) playBankrupt(gun, seat.getRoomPos());
  }
  showShot(userId: number, degrees: number): void {
    const gun = this.guns.get(userId);
    if (!gun) return;
    const angle = (getAngleByFlip(degrees, CONFIG.isFlipY) * Math.PI) / 180;
    // aim wants a point, so one is made 100 away in that direction: 90 degrees gives a point level
    // with the gun on its right.
    gun.aim(gun.x + Math.sin(angle) * 100, gun.y - Math.cos(angle) * 100);
    this.shoot(gun, angle, false);
  }

  addFish(added: AppMsg.AddFish): void {
    for (const [i, { id }] of added.uniId.entries()) {
      // Fish of one message share path and age; the third starts 68 below the first.
      this.fish.push(this.pond.addChild(new Fish(id, added, i * SHOAL)));
    }
  }
  /** Takes a fish out, and tells where it was. */
  removeFish(uid: number): Spot | undefined {
    const at = this.fish.findIndex((one) => one.serial === uid);
    if (at < 0) return undefined;
    // Leaves the list at once, so no bullet can hit it and no step moves it while its picture
    // fades for 400 ms.
    const [fish] = this.fish.splice(at, 1);
    tween(fish as Group)
      .to({ alpha: 0 }, 400)
      .call(() => fish.destroy({ children: true }));
    const { x, y } = this.turned(fish.x, fish.y);
    return [x, y];
  }
  /** From the screen to the water and back: who sits above sees the pond upside down. */
  private turned(x: number, y: number): PointData {
    // The same sum serves both ways: on a stage of 1280 by 720, (100, 200) becomes (1180, 520),
    // and that becomes (100, 200) again.
    if (!CONFIG.isFlipY) return this.spot.set(x, y);
    return this.spot.set(stage.width - x, stage.height - y);
  }

  // ── For shows ──────────────────────────────────────────────────────────────

  getRoomId(): number {
    return this.roomType;
  }
  getIsFlip(): boolean {
    return CONFIG.isFlipY;
  }
  getRoomUI(): ShowHud {
    return this.seats;
  }
  getBgLayer(): Container {
    return this.water;
  }
  getBulletLayer(): Container {
    return this.shots;
  }
  getTipsLayer(): Container {
    return this.tips;
  }
  getEffectLayer(): Container {
    return this.winLayer;
  }

  // ── Firing ─────────────────────────────────────────────────────────────────

  private press({ global }: FederatedPointerEvent): void {
    this.firing = true;
    this.aim.x = global.x;
    this.aim.y = global.y;
  }
  private move({ global }: FederatedPointerEvent): void {
    this.aim.x = global.x;
    this.aim.y = global.y;
    // While firing, the gun turns with its shots instead, in fire.
    if (!this.firing) this.guns.get(this.own)?.aim(global.x, global.y);
  }
  private release(): void {
    this.firing = false;
  }
  private fire(): void {
    const gun = this.guns.get(this.own);
    if (!gun) return;
    if (!this.events.canFire()) {
      // Ends the firing until the next press; otherwise the tip about missing coins would come
      // back at every shot interval.
      this.firing = false;
      return;
    }
    const angle = gun.aim(this.aim.x, this.aim.y);
    this.shoot(gun, angle, true);
    const degrees = getAngleByFlip((angle * 180) / Math.PI, CONFIG.isFlipY);
    // Adding 360 lifts negative angles: -45 becomes 315. The remainder is taken after rounding, so
    // 359.8 gives 0 and not 360.
    this.events.fired(Math.round(degrees + 360) % 360, ++this.lastBullet);
  }
  private shoot(gun: Gun, angle: number, own: boolean): void {
    gun.fire();
    if (own) SoundMgr.playGunSound();
    // A new picture is made only when no bullet is free, so the list grows to the most that ever
    // flew at once.
    let bullet = this.bullets.find(({ flying }) => !flying);
    if (!bullet) {
      const picture = this.shots.addChild(new Picture('bullet_v1_png'));
      picture.pivot.set(picture.width / 2, picture.height / 2);
      bullet = { picture, dx: 0, dy: 0, own, bounces: 0, flying: false };
      this.bullets.push(bullet);
    }
    const x = Math.sin(angle);
    const y = -Math.cos(angle);
    bullet.dx = x * CONFIG.BULLET_SPEED;
    bullet.dy = y * CONFIG.BULLET_SPEED;
    bullet.own = own;
    bullet.bounces = own ? BOUNCES : 0;
    bullet.flying = true;
    bullet.picture.visible = true;
    bullet.picture.position.set(gun.x + x * MUZZLE, gun.y + y * MUZZLE);
  }

  // ── Frame by frame ─────────────────────────────────────────────────────────

  private step(ms: number): void {
    // Runs backwards because removeFish takes entries out of this list; forwards, the fish after a
    // removed one would miss its step.
    for (let i = this.fish.length - 1; i >= 0; i--) {
      const fish = this.fish[i];
      fish.step(ms);
      if (fish.over) this.removeFish(fish.serial);
    }
    // Counts on between presses too, so the first shot after a pause comes in the next frame,
    // while quick tapping can't beat GUN_FRAME_TIME.
    this.sinceShot += ms;
    if (this.firing && this.sinceShot >= CONFIG.GUN_FRAME_TIME) {
      this.sinceShot = 0;
      this.fire();
    }
    for (const bullet of this.bullets) if (bullet.flying) this.fly(bullet, ms);
  }
  private fly(bullet: Bullet, ms: number): void {
    const { picture } = bullet;
    picture.x += bullet.dx * ms;
    picture.y += bullet.dy * ms;
    picture.rotation = Math.atan2(bullet.dx, -bullet.dy);
    const outX = picture.x < 0 || picture.x > stage.width;
    const outY = picture.y < 0 || picture.y > stage.height;
    if (outX || outY) {
      if (--bullet.bounces < 0) {
        this.land(bullet);
        return;
      }
      // The side decides the direction, rather than a change of sign: a bullet still outside in
      // the next frame keeps heading inwards. A corner costs one bounce for both axes.
      if (outX) bullet.dx = picture.x < 0 ? Math.abs(bullet.dx) : -Math.abs(bullet.dx);
      if (outY) bullet.dy = picture.y < 0 ? Math.abs(bullet.dy) : -Math.abs(bullet.dy);
    }
    const { x, y } = this.turned(picture.x, picture.y);
    const fish = this.fishAt(x, y);
    if (!fish) return;
    this.land(bullet);
    this.showNet(picture.x, picture.y);
    if (bullet.own) this.events.hit(fish.serial);
  }
  /**
   * Where fish overlap, the one added first is hit.
   */
  private fishAt(x: number, y: number): Fish | undefined {
    for (const fish of this.fish) if (fish.touches(x, y)) return fish;
    return undefined;
  }
  private land(bullet: Bullet): void {
    bullet.flying = false;
    bullet.picture.visible = false;
  }
  private showNet(x: number, y: number): void {
    const net = MCFactory.instance.getMovieClip(NET, NET);
    if (!net) return;
    this.shots.addChild(net).position.set(x, y);
    MCFactory.playComolete(net, 1, () => MCFactory.instance.revertMovieClip(net));
  }

  override destroy(): void {
    super.destroy();
    // The ticker and the stage would otherwise go on calling into a closed room.
    offFrame(this.step, this);
    stage.off('pointermovecapture', this.move, this);
    this.exit?.destroy();
    for (const gun of this.guns.values()) gun.destroy();
    this.guns.clear();
    this.removeFromParent();
    // Comes after the view has left the stage, as the fish were drawn from these sheets.
    releaseFish();
  }
}
