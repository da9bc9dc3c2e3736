import { RequesetRoomState } from '../../../config/enums/status';
import { T_Gun_Table } from '../../../config/guns';
import { CONFIG } from '../../../core/CONFIG';
import { AutoFFPopUtils } from '../../../core/guide/AutoFFPopUtils';
import type { Roomer } from '../../../core/model/Roomer';
import { WorldBoss1Model } from '../../../core/model/WorldBoss1Model';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { popTips } from '../../../core/ui/tips';
import { getTimer } from '../../../engine/clock';
import { type Container, type FederatedPointerEvent, Point, type PointData } from '../../../engine/display';
import { isPageHidden } from '../../../engine/page';
import { touch } from '../../../engine/touch';
import { AppMsg, MsgActionDefine } from '../../../proto';
import { getAngle, turretAngle } from '../../actors/aim';
import type { BulletBase } from '../../actors/BulletBase';
import { FishingObjPool } from '../../actors/FishingObjPool';
import { getAngleByFlip } from '../../actors/seats';
import { getFishById } from '../../actors/targets';
import type { RoomBase } from '../RoomBase';
import { LockedFire } from './LockedFire';

/** Bullets of one seat that may be under way. */
const MOST = 20;

/** What a shot is made of. */
export interface Shot {
  roomer: Roomer;
  screenSeat: number;
  gunIndex: number;
  clone: boolean;
  angle: number;
  /** The fish it is locked on, -1 for none, and where that is. */
  lockId: number;
  target?: PointData;
}

/** Aims by touch and fires: the own gun, and those of the others as they are seen. */
export class Firing {
  /** Where the own gun aims, on the stage. */
  private readonly aim = new Point();
  /** Those that lie on the water, and where: the gun fires until the last one leaves it. */
  private readonly fingers = new Map<number, Point>();
  /** The one that the gun follows: whichever began or moved last. */
  private aiming = 0;
  /** A short tap is over before the gun is ready: its shot is still to come. */
  private owed = false;
  private auto = false;
  private lastBullet = 0;
  private readonly locked: LockedFire;

  constructor(protected readonly room: RoomBase) {
    this.locked = new LockedFire(room, this);
  }

  get isAuto(): boolean {
    return this.auto;
  }

  // ── Touches ────────────────────────────────────────────────────────────────

  listen(water: Container): void {
    water.eventMode = 'static';
    touch.setGround(water);
    water.on('pointerdown', this.touchBegin, this);
    water.on('pointermove', this.touchMove, this);
    water.on('pointerup', this.touchEnd, this);
    water.on('pointerupoutside', this.release, this);
    water.on('pointercancel', this.release, this);
  }
  private touchBegin({ global, pointerId }: FederatedPointerEvent): void {
    const { room } = this;
    if (room.beams.specialSkillMove(global.x, global.y)) return;
    CONFIG.isFirstEnterRoom = false;
    room.hideFirstEnter();
    if (room.isShowYourTips) room.send(NotifyEnum.HIDE_YOURTIPS);
    this.follow(global, pointerId);
    // In lock, rage and clone a touch chooses a fish, and the guns fire by themselves.
    if (room.locks.choosesFish) return;
    this.fingers.set(pointerId, new Point(global.x, global.y));
    this.owed = true;
    room.getRoomUI().panels.playYKLGEffect();
  }
  private touchMove({ global, pointerId }: FederatedPointerEvent): void {
    const { room } = this;
    if (room.beams.specialSkillMove(global.x, global.y)) return;
    this.follow(global, pointerId);
    this.fingers.get(pointerId)?.copyFrom(global);
    if (!room.locks.choosesFish) this.changeGunAngle();
  }
  private touchEnd(event: FederatedPointerEvent): void {
    const { room } = this;
    const { x, y } = event.global;
    this.release(event);
    if (room.locks.choosesFish) room.locks.choose(x, y);
    if (!room.getMyRoomer()?.getLaser()) room.getRoomUI().panels.setHideChakan();
  }
  private release({ pointerId }: FederatedPointerEvent): void {
    this.fingers.delete(pointerId);
    if (!this.auto && !this.fingers.size) this.room.getRoomUI().panels.stopYKLGEffect(this.room.getMyRoomer());
  }

  private follow(at: Point, finger: number): void {
    this.aim.copyFrom(at);
    this.aiming = finger;
  }
  private changeGunAngle(): void {
    const { room } = this;
    const hud = room.getRoomUI();
    const seat = room.placeOf(room.getMyPosition());
    const muzzle = hud.getGunByPos(seat, room.locks.getClone(), 1);
    const angle = getAngle(muzzle.x, muzzle.y, this.aim.x, this.aim.y);
    hud.guns.getGunTempByPos(seat)?.setRotation(turretAngle(seat, angle));
  }

  // ── Frame by frame ─────────────────────────────────────────────────────────

  step(ms: number): void {
    this.fly(ms);
    // Nobody spends coins and cards while the player looks elsewhere.
    if (!isPageHidden()) this.fireOwn();
    this.locked.fireOthers();
  }
  private fly(ms: number): void {
    const bullets = this.room.getBulletList();
    let to = 0;
    for (const bullet of bullets) {
      if (bullet.isDead) {
        FishingObjPool.getInstance().insertBulletPool(bullet);
        continue;
      }
      bullet.fly(ms);
      bullets[to++] = bullet;
    }
    bullets.length = to;
    this.locked.fly(ms);
  }
  private fireOwn(): void {
    const { room } = this;
    const roomer = room.getMyRoomer();
    // While the line is looked for, shots would cost nothing and hit nothing.
    if (!roomer || !NetManager.settled) return;
    if (roomer.getSuperPauseIng() || roomer.getLaser() || roomer.getPauseFire()) {
      this.owed = false;
      room.beams.endSuperLaser(roomer);
      return;
    }
    if (room.locks.isOn) {
      this.owed = false;
      this.locked.fireOwn(roomer);
      return;
    }
    room.getRoomUI().panels.hideLockTips();
    if (!(this.fingers.size || this.auto || this.owed) || !roomer.isGunFire()) return;
    // Another finger has tapped, and its shot is out: the one that stays aims again.
    if (!this.owed && !this.fingers.has(this.aiming)) this.fingers.forEach(this.follow, this);
    this.owed = false;
    this.gunFire(this.aim.x, this.aim.y);
  }

  // ── The own gun ────────────────────────────────────────────────────────────

  /** One shot at a point of the stage, if everything allows it. */
  gunFire(x: number, y: number, gunIndex = 0): void {
    const { room } = this;
    const seat = room.placeOf(room.getMyPosition());
    if (room.getRoomUI().guns.getGunTempByPos(seat)?.getGunLocked()) {
      this.endModes();
      room.send(NotifyEnum.RESET_RATE, -1);
      return;
    }
    if (!CONFIG.checkGunMature()) return;
    CONFIG.orginTime = getTimer();
    const roomer = room.getMyRoomer();
    if (!roomer || room.getBulletNumByPos(seat, room.getIsFlip()) >= MOST) return;
    if (this.mayFire(roomer)) this.sendGunFire(roomer, seat, x, y, gunIndex);
  }
  /** Says why, when not. */
  protected mayFire(roomer: Roomer): boolean {
    const { room } = this;
    const roomType = room.getRoomId();
    if (roomType === RequesetRoomState.DjsRoom) {
      const match = roomer.getDjsObj();
      if (!match || match.bulletCount > 0) return true;
      match.bulletCount = 0;
      this.ceaseFire();
      room.send(NotifyEnum.SHOW_DJS_TIPS);
      return false;
    }
    if (CONFIG.isNengheRoom(roomType)) return true;
    const worldBoss = Director.getModelByKey(WorldBoss1Model);
    if (worldBoss.restsIn(roomType)) {
      // Whoever still shoots as it falls sees what it brought, not why his gun is silent. One that fires by itself waits.
      if (!worldBoss.noticeing() && !this.auto) popTips('BOSS暂未入场，无法开炮');
      return false;
    }
    if (um().getCoins() > 0 && !roomer.getBankrupt()) return true;
    if (roomer.getBankrupt()) {
      this.ceaseFire();
      AutoFFPopUtils.helpBankrupt();
    }
    return false;
  }
  /** The gun waits for the next touch. */
  private ceaseFire(): void {
    this.fingers.clear();
    this.endModes();
  }
  /** Whatever fires by itself ends. */
  private endModes(): void {
    this.room.locks.cleanBuff();
    this.room.send(NotifyEnum.AUTO_GUN_FIRE, false);
  }
  private sendGunFire(roomer: Roomer, screenSeat: number, x: number, y: number, gunIndex: number): void {
    const { room } = this;
    // Skills fire as well as touches.
    if (CONFIG.isFirstEnterRoom) CONFIG.checkHideFirstEnterRoom();
    const clone = room.locks.getClone();
    const muzzle = room.getRoomUI().getGunByPos(screenSeat, clone, gunIndex);
    const angle = getAngle(muzzle.x, muzzle.y, x, y);
    const lockId = room.locks.isOn ? room.locks.getLockedFishId(roomer.getUserId(), gunIndex) : -1;
    const target = room.locks.isOn ? { x, y } : undefined;
    const bullet = this.shoot({ roomer, screenSeat, gunIndex, clone, angle, lockId, target });
    bullet.isMe = true;
    bullet.bulletId = ++this.lastBullet;
    room.getBulletList().push(bullet);
    if (bullet.alpha) SoundMgr.playGunSound();
    room.send(NotifyEnum.GUN_SEND, { angle: this.convertAngle(angle), gunIndex, bulletId: bullet.bulletId });
  }

  setAutoGunFire(on: boolean): void {
    const { guns, panels } = this.room.getRoomUI();
    const roomer = this.room.getMyRoomer();
    if (this.auto && !on) {
      this.auto = false;
      NetManager.send(new AppMsg.FreeAutoShootReq({ isStart: 0 }), MsgActionDefine.FreeAutoShootReq);
      if (CONFIG.getAutoTime() > 0) {
        guns.stopAutoFireGun();
        return;
      }
    }
    if (on) roomer?.resetGunFire();
    this.auto = on;
    guns.setAutoFireGun(on);
    if (on) panels.playYKLGEffect();
    else panels.stopYKLGEffect(roomer);
  }

  // ── Any gun ────────────────────────────────────────────────────────────────

  /** A bullet leaves a gun; a beam takes its place where the seat has one. */
  shoot({ roomer, screenSeat, gunIndex, clone, angle, lockId, target }: Shot): BulletBase {
    const { room } = this;
    const hud = room.getRoomUI();
    const skin = CONFIG.getEquipSkinByRoomer(roomer);
    const isRage = roomer.getIsRage();
    const bullet = FishingObjPool.getInstance().getBulletObj((isRage ? skin?.rageBulletId : skin?.bulletId) ?? 1);
    const muzzle = hud.getGunByPos(screenSeat, clone, gunIndex);
    if (isRage) hud.guns.setGunRageEff(screenSeat, true, clone, gunIndex);
    hud.guns.gunfire(screenSeat, angle, clone, gunIndex);
    bullet.belongGun = roomer.getRoomPos();
    bullet.bePos = skin?.id ?? 0;
    bullet.nGunIndex = clone ? gunIndex : -1;
    bullet.isRage = isRage;
    bullet.isSuperRage = roomer.getSuperRage();
    bullet.lockId = lockId;
    const isMatch = room.getRoomId() === RequesetRoomState.DjsRoom;
    bullet.cost = isMatch ? 1 : (T_Gun_Table.getVoByKey(roomer.getGunRate())?.bulletNum ?? 0);
    bullet.launch(muzzle, angle, target);
    room.getBulletLayer().addBullet(bullet);
    if (isRage) this.beam(roomer, gunIndex, lockId, muzzle, screenSeat, clone, bullet);
    return bullet;
  }
  private beam(
    roomer: Roomer,
    gunIndex: number,
    lockId: number,
    muzzle: PointData,
    screenSeat: number,
    clone: boolean,
    bullet: BulletBase,
  ): void {
    const { room } = this;
    const beam = room.beams.getSuperLaserEF(roomer, gunIndex);
    const gun = room.getRoomUI().guns.getGunTempByPos(screenSeat, clone, gunIndex);
    if (!beam || !gun) return;
    bullet.alpha = 0;
    beam.setTarget(getFishById(room.getFishList(), lockId) ?? undefined, roomer, [muzzle.x, muzzle.y], gun);
  }

  /** A shot that the server tells of, at an angle of this view. */
  otherGunFire(
    roomer: Roomer,
    screenSeat: number,
    angle: number,
    clone = false,
    gunIndex = 0,
    isRobot = false,
    userId = -1,
  ): void {
    const { room } = this;
    const left = room.getRoomId() === RequesetRoomState.DjsRoom ? roomer.getDjsObj()?.bulletCount : roomer.getCoins();
    if (!left || left <= 0 || room.getBulletNumByPos(screenSeat, room.getIsFlip()) >= MOST) return;
    const aims = clone || roomer.getIsRage() || roomer.getIsLock();
    const lockId = aims ? room.locks.getLockedFishId(roomer.getUserId(), gunIndex) : -1;
    const fish = aims ? getFishById(room.getFishList(), lockId) : null;
    if (aims && !fish) return;
    const target = fish?.lockPoint();
    const bullet = this.shoot({ roomer, screenSeat, gunIndex, clone, angle, lockId, target });
    bullet.isRobot = isRobot;
    bullet.userId = userId;
    room.getBulletList().push(bullet);
  }
  /** From the server's view of the pond to this one. */
  convertAngle(angle: number): number {
    return getAngleByFlip(angle, this.room.getIsFlip());
  }

  destroy(): void {
    this.fingers.clear();
    this.owed = this.auto = false;
    this.locked.destroy();
  }
}
