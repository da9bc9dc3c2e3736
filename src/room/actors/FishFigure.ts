import type { T_Fish } from '../../config/fish';
import { CONFIG } from '../../core/CONFIG';
import { ResUtils } from '../../core/res/ResUtils';
import { Group } from '../../engine/display';
import type { Pose, Supple } from '../../engine/supple';
import { FishAtlasManager } from './FishAtlasManager';
import type { Gait } from './Gait';

/** Radians by which its ends may bend out of line. */
const SUPPLEST = 0.42;
/** Strokes come in bouts: some quick ones, then it glides. */
const BOUT = { ms: 2600, more: 0.28, reach: 0.16 };
const BLINK = { ms: 140, apart: 2500, more: 4500 };
/** Jaws open slowly and shut at once; who is frightened snaps sooner. */
const SNAP = { opens: 320, shuts: 90, apart: 3000, more: 6000, haste: 3 };
/** A caught fish writhes until it is still, and turns belly up. */
const WRITHE = { reach: 0.34, swing: 60, lasts: 700 };
/** Seen from its edge it is still no sheet of paper. */
const ROLL = { after: 250, ms: 500, thinnest: 0.35 };

/** One fish as it is seen: its strokes are its own, so that no two of a shoal swim alike. */
export class FishFigure extends Group {
  private readonly half: number;
  /** Frames a second, by which its strokes are told. */
  private readonly rate: number;
  private figure?: Supple;
  private readonly pose: Pose = { stroke: Math.random(), reach: 1, bend: 0, gape: 0, roll: 1, asleep: false };
  private bout = Math.random();
  private readonly temper = 0.92 + 0.16 * Math.random();
  private toBlink = BLINK.more * Math.random();
  private toSnap = SNAP.apart * Math.random();
  /** Milliseconds since it was caught. */
  private dead = Number.NaN;

  /** `dressed` hears when its art is there. */
  constructor({ resRunUrl: art, showWH, frameRate }: T_Fish, dressed: (figure: Supple) => void) {
    super();
    const [width, height] = showWH.split('_').map(Number);
    this.pivot.set(width / 2, height / 2);
    this.half = width / 2;
    this.rate = frameRate > 0 ? frameRate : CONFIG.defaultFishFrameRate;
    const wear = (): boolean => {
      if (this.destroyed) return true;
      this.figure = FishAtlasManager.getMc(art);
      if (!this.figure) return false;
      this.addChild(this.figure);
      dressed(this.figure);
      return true;
    };
    if (!wear()) ResUtils.loadRes(FishAtlasManager.sheetOf(art), wear);
  }
  get filled(): boolean {
    return !!this.figure;
  }

  /** Swims on for some milliseconds, by so many frames a second faster; `mirrored` bends it the other way. */
  swim(ms: number, hurry: number, gait: Gait, mirrored: boolean): void {
    const { figure, pose, half } = this;
    if (!figure) return;
    this.bout = (this.bout + ms / BOUT.ms) % 1;
    const effort = Math.sin(this.bout * 2 * Math.PI);
    const strokes = ((this.rate + hurry) / figure.beat) * gait.pace * this.temper * (1 + BOUT.more * effort);
    pose.stroke = (pose.stroke + (ms / 1000) * strokes) % 1;
    pose.reach = gait.reach * (1 + BOUT.reach * effort);
    const turn = Math.min(SUPPLEST, Math.max(-SUPPLEST, gait.turning * half * this.scaleX));
    const bend = (turn + gait.flinch + this.writhe(ms)) / half;
    pose.bend = mirrored ? -bend : bend;
    this.look(ms, gait.frightened);
    figure.pose(pose);
  }
  /** Eyes blink and jaws snap now and then. */
  private look(ms: number, frightened: boolean): void {
    const { pose } = this;
    this.toBlink -= ms;
    if (this.toBlink < -BLINK.ms) this.toBlink = BLINK.apart + BLINK.more * Math.random();
    this.toSnap -= frightened ? ms * SNAP.haste : ms;
    if (this.toSnap < -SNAP.opens - SNAP.shuts) this.toSnap = SNAP.apart + SNAP.more * Math.random();
    const opened = Math.max(0, -this.toSnap) / SNAP.opens;
    const shut = Math.max(0, -this.toSnap - SNAP.opens) / SNAP.shuts;
    pose.gape = Math.max(0, Math.min(1, opened) - shut);
    pose.asleep = this.toBlink < 0;
    if (Number.isNaN(this.dead)) return;
    pose.gape = 0.7;
    pose.asleep = true;
  }
  private writhe(ms: number): number {
    if (Number.isNaN(this.dead)) return 0;
    this.dead += ms;
    const rolled = Math.min(1, Math.max(0, (this.dead - ROLL.after) / ROLL.ms));
    const upright = Math.cos(rolled * Math.PI);
    this.pose.roll = Math.max(ROLL.thinnest, Math.abs(upright)) * (upright < 0 ? -1 : 1);
    return WRITHE.reach * Math.exp(-this.dead / WRITHE.lasts) * Math.sin(this.dead / WRITHE.swing);
  }

  /** It comes into sight, and shows its teeth. */
  greet(): void {
    this.toSnap = 0;
  }
  /** It is caught: its eyes close. */
  die(): void {
    this.dead = 0;
  }
  revive(): void {
    this.dead = Number.NaN;
    this.pose.roll = 1;
  }
}
