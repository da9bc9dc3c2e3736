import type { Roomer } from '../../core/model/Roomer';
import { ResUtils } from '../../core/res/ResUtils';
import { SoundMgr } from '../../core/sound/SoundMgr';
import type { Armature } from '../../engine/armature/Armature';
import { Clip, hasClip } from '../../engine/clip';
import type { Container } from '../../engine/display';

/** What beams need of the room, the fish and the turret. */
export interface BeamRoom {
  getRoomUI(): Container;
}
export interface BeamTarget {
  /** On the stage. */
  getGlobalLockPos(): readonly [x: number, y: number];
}
export interface BeamGun {
  /** Hangs something at the muzzle, which turns with the turret. */
  setSuperSkillFire(display: Container): void;
}
type Spot = readonly [x: number, y: number];

/** A sheet with a ball at the muzzle, a beam and a ball on the fish, and the points by which they are held. */
export interface BeamLook {
  sheet: string;
  muzzle: Spot;
  /** The beam is held by its near end, at this height. */
  line: number;
  impact: Spot;
}

/** What a beam is drawn with; all three lie along it. */
export interface BeamParts {
  muzzle: Clip | Armature;
  line: Clip | Armature;
  impact: Clip | Armature;
}

/** A beam from a muzzle to the fish that the seat has locked, in place of its bullets. */
export abstract class LaserEffectBase {
  private fish?: BeamTarget;
  private roomer?: Roomer;
  private from: Spot = [0, 0];
  private gun?: BeamGun;
  private sound = -1;
  private asked = '';
  /** How it looks now; another look comes as soon as its sheet is there. */
  private worn?: BeamLook;
  protected parts?: BeamParts;

  constructor(
    private readonly view: BeamRoom,
    protected look: BeamLook,
  ) {}

  /** Called at each shot. Without a fish, a beam stays where it was. */
  setTarget(fish: BeamTarget | undefined, roomer: Roomer, from: Spot, gun: BeamGun): void {
    this.fish = fish;
    this.roomer = roomer;
    this.from = from;
    this.gun = gun;
    if (this.sound === -1) this.sound = SoundMgr.playSound('jiguang', 0);
  }
  /** Called every frame. */
  updatePos(): void {
    if (!this.fish || !this.roomer) return;
    if (this.worn !== this.look) this.dress();
    if (this.parts) this.flyKill(this.parts, this.fish.getGlobalLockPos());
  }
  private dress(): void {
    const { sheet } = this.look;
    if (this.isThere(sheet)) {
      this.dropParts();
      this.parts = this.initMovie();
      this.worn = this.look;
    } else if (this.asked !== sheet) {
      // Asked for once: what is missing stays missing.
      this.asked = sheet;
      this.load(sheet);
    }
  }
  protected isThere(sheet: string): boolean {
    return hasClip(sheet, 'line');
  }
  protected load(sheet: string): void {
    ResUtils.loadRes(sheet);
  }
  resetMovie(): void {
    this.roomer?.setLaserPlaying(false);
    this.stopSound();
    this.fish = this.roomer = this.gun = undefined;
    for (const clip of Object.values(this.parts ?? {})) {
      clip.stop();
      clip.removeFromParent();
    }
  }
  stopSound(): void {
    if (this.sound !== -1) SoundMgr.stopEffectSoundById(this.sound);
    this.sound = -1;
  }
  destroy(): void {
    this.resetMovie();
    this.dropParts();
  }
  private dropParts(): void {
    for (const clip of Object.values(this.parts ?? {})) clip.destroy();
    this.parts = this.worn = undefined;
  }

  protected initMovie(): BeamParts {
    const { sheet, muzzle, line, impact } = this.look;
    const clip = (name: string, x: number, y: number): Clip => {
      const made = new Clip(sheet, name);
      made.pivot.set(x, y);
      made.eventMode = 'none';
      return made;
    };
    const parts = { muzzle: clip('ball1', ...muzzle), line: clip('line', 0, line), impact: clip('ball', ...impact) };
    parts.muzzle.angle = 90;
    return parts;
  }
  protected shine(parts: BeamParts): void {
    for (const part of Object.values(parts)) part.play(1);
  }
  private flyKill(parts: BeamParts, [toX, toY]: Spot): void {
    const { muzzle, line, impact } = parts;
    const [x, y] = this.from;
    if (!line.parent) {
      this.gun?.setSuperSkillFire(muzzle);
      const hud = this.view.getRoomUI();
      hud.addChildAt(line, 0);
      hud.addChildAt(impact, 1);
      this.shine(parts);
      this.roomer?.setLaserPlaying(true);
    }
    line.position.set(x, y);
    line.rotation = impact.rotation = Math.atan2(toY - y, toX - x);
    line.scale.x = Math.hypot(toX - x, toY - y) / (line.width || 1);
    impact.position.set(toX, toY);
  }
}
