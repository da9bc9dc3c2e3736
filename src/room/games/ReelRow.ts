import { all, moved, type Wait } from '../../core/motion/script';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { Group } from '../../engine/display';
import { Reel, type Strip } from './Reel';

/** How the reels stand, and when they stop. */
interface RowLook {
  /** Its digits count from 9 down to 0. */
  strip: Strip;
  digits?: number;
  /** From one reel to the next. */
  pitch: number;
  /** For so many milliseconds the last digit runs at full speed; each other one so much longer. */
  first: number;
  next: number;
}

/** A number on reels: they run, and stop from right to left. */
export class ReelRow extends Group {
  private readonly reels: readonly Reel[];
  private sound = -1;

  constructor(private readonly look: RowLook) {
    super();
    const { strip, digits = 4, pitch } = look;
    this.reels = Array.from({ length: digits }, (_, i) =>
      this.addChild(Object.assign(new Reel(strip), { x: pitch * i })),
    );
  }
  /** A number that has more digits than there are reels shows as the greatest that fits. */
  spin(value: number): Wait {
    const { reels, look } = this;
    const greatest = 10 ** reels.length - 1;
    const digits = Array.from(`${Math.min(greatest, value)}`.padStart(reels.length, '0'), Number);
    this.sound = SoundMgr.playRun('qie_bg');
    const stopped = (): void => {
      this.hush();
      SoundMgr.playSound('qie_stop');
    };
    const spins = reels.map((reel, i) =>
      reel.runTo(9 - digits[i], look.first + look.next * (reels.length - 1 - i)).call(stopped),
    );
    return all(...spins.map(moved));
  }
  /** The reels are heard until the first of them stands. */
  private hush(): void {
    if (this.sound !== -1) SoundMgr.stopEffectSoundById(this.sound);
    this.sound = -1;
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.hush();
    super.destroy({ children: true });
  }
}
