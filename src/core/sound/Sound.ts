import { hasRes } from '../../engine/resources';
import { isSoundReady, loadSound, startSound, type Voice } from '../../engine/sound';

const MOST_LOADS = 3;
let starts = 0;

/** One reusable channel of a pool. */
export class Sound {
  owner = '';
  use = false;
  /** Its start among all starts. */
  since = 0;
  private srcName = '';
  private loops = 1;
  private part = 1;
  private voice?: Voice;
  private loadTimes = 0;
  /** Raised by every start and stop: a load that ends later belongs to an older one. */
  private loadToken = 0;

  constructor(
    readonly idx: number,
    private readonly volumeOf: (loops: number) => number,
  ) {}

  /** Starts a sound; false when there is none of that name. Music plays on until the next one is there. */
  initData(name: string, loops = 1, part = 1): boolean {
    this.srcName = `${name}_mp3`;
    const isKnown = hasRes(this.srcName);
    if (loops || !isKnown) this.stop();
    if (!isKnown) return false;
    this.loadToken++;
    this.loops = loops;
    this.part = part;
    this.loadTimes = 0;
    this.use = true;
    this.since = ++starts;
    this.play();
    return true;
  }

  /** Whether it plays this sound, and only once. */
  isOnce(name: string): boolean {
    return this.use && this.loops === 1 && this.srcName === `${name}_mp3`;
  }
  soundValue(volume: number): void {
    if (this.voice) this.voice.volume = volume;
  }
  /** A single play is not affected. */
  pause(): void {
    if (this.loops !== 1) this.stop();
  }
  stop(): void {
    this.loadToken++;
    this.voice?.stop();
    this.voice = undefined;
    this.use = false;
    this.owner = '';
  }

  private play(): void {
    if (isSoundReady(this.srcName)) {
      const token = this.loadToken;
      this.voice?.stop();
      this.voice = startSound(this.srcName, {
        times: this.loops,
        volume: this.volumeOf(this.loops) * this.part,
        onEnd: () => token === this.loadToken && this.stop(),
      });
      return;
    }
    if (++this.loadTimes >= MOST_LOADS) {
      console.warn(`音频文件加载失败====${this.srcName}`);
      this.stop();
      return;
    }
    const token = this.loadToken;
    loadSound(this.srcName, (found) => {
      if (token !== this.loadToken || !this.use) return;
      // Another channel may have played this take meanwhile: then its sister is next, and nothing has failed.
      if (found) this.loadTimes--;
      this.play();
    });
  }
}
