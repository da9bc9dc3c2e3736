import { ResUtils } from '../../core/res/ResUtils';
import { Group } from '../../engine/display';
import type { Supple } from '../../engine/supple';
import { FishAtlasManager } from './FishAtlasManager';
import type { Gait } from './Gait';

/** Radians by which its ends may bend out of line. */
const SUPPLEST = 0.42;
/** Strokes come in bouts: some quick ones, then it glides. */
const BOUT = { ms: 2600, more: 0.28, reach: 0.16 };
const BLINK = { ms: 140, apart: 2500, more: 4500 };

/** One fish as it is seen: its strokes are its own, so that no two of a shoal swim alike. */
export class FishFigure extends Group {
  private figure?: Supple;
  private stroke = Math.random();
  private bout = Math.random();
  private readonly temper = 0.92 + 0.16 * Math.random();
  private toBlink = BLINK.more * Math.random();
  private limp = false;

  /** `size` is that of its frame, `dressed` hears when its art is there. */
  constructor(
    art: string,
    private readonly size: readonly [width: number, height: number],
    dressed: (figure: Supple) => void,
  ) {
    super();
    this.pivot.set(size[0] / 2, size[1] / 2);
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

  /** Swims on for some milliseconds, at so many frames a second; `mirrored` bends it the other way. */
  swim(ms: number, rate: number, gait: Gait, mirrored: boolean): void {
    const { figure } = this;
    if (!figure) return;
    this.bout = (this.bout + ms / BOUT.ms) % 1;
    const effort = Math.sin(this.bout * 2 * Math.PI);
    const pace = gait.pace * this.temper * (1 + BOUT.more * effort);
    this.stroke = (this.stroke + ((ms / 1000) * rate * pace) / figure.beat) % 1;
    this.toBlink -= ms;
    if (this.toBlink < -BLINK.ms) this.toBlink = BLINK.apart + BLINK.more * Math.random();
    const half = this.size[0] / 2;
    const turn = Math.min(SUPPLEST, Math.max(-SUPPLEST, gait.turning * half * this.scaleX));
    const bend = (turn + gait.flinch) / half;
    figure.pose(
      this.stroke,
      gait.reach * (1 + BOUT.reach * effort),
      mirrored ? -bend : bend,
      this.limp || this.toBlink < 0,
    );
  }
  /** A caught fish closes its eyes. */
  set dead(on: boolean) {
    this.limp = on;
  }
}
