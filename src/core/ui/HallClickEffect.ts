import type { Clip } from '../../engine/clip';
import { Group } from '../../engine/display';
import { ResUtils } from '../res/ResUtils';

const CLIP = 'clickEffect';
const RATE = 24;
const MOST = 5;

/** The spark that flashes under the finger in the hall. */
export class HallClickEffect extends Group {
  private static readonly pool: HallClickEffect[] = [];
  private static curPool = 0;
  private movie?: Clip;

  private constructor() {
    super();
    this.eventMode = 'none';
    this.pivot.set(83, 61);
    ResUtils.getFly(CLIP, CLIP, (movie) => {
      movie.rate = RATE;
      this.movie = movie;
    });
  }

  /** A spark to show; none while all are out. */
  static getEffect(): HallClickEffect | undefined {
    const { pool } = HallClickEffect;
    const idle = pool.pop();
    if (idle || HallClickEffect.curPool >= MOST) return idle;
    HallClickEffect.curPool++;
    // Its pictures are still on their way: the next touch takes the same one.
    const made = new HallClickEffect();
    pool.push(made);
    return made;
  }
  play(): void {
    const { movie } = this;
    if (!movie) return;
    this.addChild(movie);
    movie.play(1, 1, () => {
      this.removeFromParent();
      HallClickEffect.pool.push(this);
    });
  }
}
