import { DEFAULT_SKIN, T_FlyShow_Table } from '../../config/guns';
import { DBCache } from '../../core/armature/DBCache';
import { CONFIG } from '../../core/CONFIG';
import { Log } from '../../core/Log';
import type { Roomer } from '../../core/model/Roomer';
import { RoomModel } from '../../core/model/RoomModel';
import { MCFactory } from '../../core/motion/MCFactory';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { ResUtils } from '../../core/res/ResUtils';
import { Director } from '../../core/screens/Director';
import { isMe } from '../../core/ui/me';
import type { Armature } from '../../engine/armature/Armature';
import type { ArmatureEvent } from '../../engine/armature/read';
import type { Clip } from '../../engine/clip';
import { type Container, type Group, Point, toStage } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';
import { GunSkin } from './gunSkins';

/** Guns and wings hang so far below the turret's upper edge. */
const HANGS = 61;
/** Frames a second of an echo at rest, and while it fires. */
const RESTING = 3;
const FIRING = 24;
/** This weapon is a person: it is drawn anew for the seats above, and ends what it has begun. */
const PERSON = 91009;
const SHOTS: ReadonlySet<string> = new Set(['fire', 'fire1']);

/** An animation that is exchanged while it shows: the newest wish wins, whatever arrives when. */
class Worn {
  art?: Armature;
  private wish = 0;

  constructor(
    private readonly holder: Group,
    private readonly y = 0,
    private readonly ended?: (event: ArmatureEvent) => void,
  ) {}

  wear(key: string, play: string, times: number, data?: string): void {
    this.off();
    const { wish } = this;
    const arrived = (art: Armature): void => {
      if (wish !== this.wish) {
        DBCache.Inst().revert(art);
        return;
      }
      this.art = art;
      art.y = this.y;
      if (this.ended) art.on('complete', this.ended);
      this.holder.addChild(art);
      art.play(play, times);
    };
    DBCache.Inst().asyncGet(key, arrived, data, data);
  }
  off(): void {
    this.wish++;
    if (this.ended) this.art?.off('complete', this.ended);
    DBCache.Inst().revert(this.art);
    this.art = undefined;
  }
}

/** A seat's turret, or one of its clones: gun, wings and secretary as its player wears them. */
export class GunTempleUI extends GunSkin {
  private seat = -1;
  private rage = false;
  private isPerson = false;
  /** Kept while the person stands here: she fires otherwise while her laser plays. */
  private roomer?: Roomer | null;
  private muzzleX = 45;
  private muzzleY = 90;
  private readonly muzzle = new Point();
  private readonly gun = new Worn(this.gunImageGroup, HANGS, () => this.gun.art?.play('loop', 0));
  private readonly wing = new Worn(this.flyGroup, HANGS, () => this.wing.art?.play('loop', 0));
  private readonly secretary = new Worn(this.msGroup);
  private echo?: Clip;
  private wantedEcho = '';

  constructor() {
    super();
    this.eventMode = 'passive';
    this.gunImageGroup.eventMode = 'none';
    this.flyGroup.eventMode = 'none';
    this.msGroup.eventMode = 'none';
    this.chakan.eventMode = 'static';
    this.chakan.on('pointertap', () => _Notification_.send(NotifyEnum.SHOW_CHAKAN_PANEL, this.seat));
  }

  /** The seat as it shows. */
  setRoomerPos(seat: number): void {
    this.seat = seat;
  }

  /** The seat's rate is one that it may not use. */
  getGunLocked(): boolean {
    return this.lockBmp.visible;
  }
  setLocked(on: boolean): void {
    this.lockBmp.visible = on;
  }

  // ── What it wears ──────────────────────────────────────────────────────────

  /** Where it turns and where its shots leave it. */
  setGunImageAnchor(skinId: number): void {
    const skin = CONFIG.getEquipSkin(skinId);
    if (!skin) {
      Log.warn(`T_Gun_skin_Table.getVoByKey(e)::e:${skinId}`);
      return;
    }
    this.pivot.set(this.width / 2, this.height - Number(skin.anchor.split('_')[1]));
    [this.muzzleX, this.muzzleY] = skin.gunPos.split('_').map(Number);
  }
  /** A main turret's gun; others see it appear only when it has just changed. */
  setGunNorData(skinId: number, userId: number, appear = true, flipped = false): void {
    const skin = CONFIG.getEquipSkin(skinId) ?? CONFIG.getEquipSkin(DEFAULT_SKIN);
    this.isPerson = skinId === PERSON;
    this.roomer = this.isPerson ? Director.getModelByKey(RoomModel).getRoomerById(userId) : null;
    const above = !!this.roomer && this.roomer.getRoomPos() > 1 !== flipped;
    if (skin) this.gun.wear(`${skin.resUrl}${above ? '_up' : ''}`, ...opening(appear || isMe(userId)));
  }
  /** A clone's gun: the echo that belongs to the skin. */
  setGunData(skinId: number): void {
    const key = CONFIG.getEquipSkin(skinId)?.resCloneUrl ?? '';
    this.wantedEcho = key;
    ResUtils.loadRes(key, () => {
      if (this.wantedEcho !== key || this.destroyed) return;
      this.dropEcho();
      const echo = MCFactory.instance.getMovieClip(key, key);
      if (!echo) return;
      this.echo = echo;
      echo.pivot.y = 180;
      echo.position.set(this.width / 2, this.pivot.y);
      this.gunImageGroup.addChild(echo);
      this.rest();
    });
  }
  setGunFly(wingId: number, userId: number, appear = true): void {
    const movie = T_FlyShow_Table.getVoByKey(wingId)?.movie;
    if (movie) this.wing.wear(movie, ...opening(appear || isMe(userId)));
    else this.wing.off();
  }
  setMiShu(secretaryId: number, roomer: Roomer): void {
    const key = `ms_${secretaryId}_UI`;
    if (secretaryId && roomer.getIsMS()) this.secretary.wear(key, 'idle1', 0, key);
    else this.secretary.off();
  }
  /** Balls of laser light at the muzzle. */
  setSuperSkillFire(ball?: Container | null): void {
    if (ball) this.fireGroup.addChild(ball);
  }
  setDSuperSkillFire(ball?: Container | null): void {
    if (ball) this.fireGroup1.addChild(ball);
  }

  // ── Firing ─────────────────────────────────────────────────────────────────

  /** Degrees clockwise from straight up. */
  gunFireTw(angle: number): void {
    this.setRotation(angle);
    this.playFireEffect();
  }
  setRotation(angle: number): void {
    this.angle = angle;
  }
  /** For the next shot only. */
  setRage(on: boolean): void {
    this.rage = on;
  }
  playFireEffect(): void {
    const { echo } = this;
    if (echo) {
      echo.rate = FIRING;
      echo.play('attack', 1, this.rest);
    }
    const gun = this.gun.art;
    if (gun) {
      if (this.rage && this.roomer?.isPlayingLaser()) gun.play('fireJG', 1);
      else if (!this.isPerson || !gun.playing || !SHOTS.has(gun.animation)) gun.play('fire', 1);
    }
    this.rage = false;
  }
  /** Where shots leave it, in stage pixels; the same point at every call. */
  gunFirePos(): Point {
    return toStage(this, this.muzzle.set(this.muzzleX, HANGS + this.muzzleY), this.muzzle);
  }

  setOffsetX(x: number): void {
    this.x = x;
  }
  /** It ducks when its rate changes. */
  playGunChangeEff(): void {
    removeTweens(this.gunPoint);
    tween(this.gunPoint).to({ scaleY: 0.2 }, 100).to({ scaleY: 1 }, 90);
  }

  override destroy(): void {
    if (this.destroyed) return;
    this.wantedEcho = '';
    removeTweens(this.gunPoint);
    for (const worn of [this.gun, this.wing, this.secretary]) worn.off();
    this.dropEcho();
    super.destroy({ children: true });
  }

  private readonly rest = (): void => {
    if (!this.echo) return;
    this.echo.rate = RESTING;
    this.echo.play('idle', -1);
  };
  private dropEcho(): void {
    MCFactory.instance.revertMovieClip(this.echo);
    this.echo = undefined;
  }
}

const opening = (appears: boolean): [animation: string, times: number] => (appears ? ['appear', 1] : ['loop', 0]);
