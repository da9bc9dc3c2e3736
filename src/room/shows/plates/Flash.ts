/*
 * Plays a light once from a single reused clip, which hangs in its parent only until it has played
 * or is stopped; a second play takes the clip over from the first.
 */
import { Clip } from '../../../engine/clip';
import type { Container } from '../../../engine/display';

const KINDS = {
  /** A burst as something appears. */
  bao: { rate: 40, pivot: [200, 200] },
  /** A glint over a number. */
  shan: { rate: 20, pivot: [150, 100] },
} as const;

/** The light that plates and counters share. */
export class Flash {
  private readonly clip = new Clip('ef_pan');

  constructor(private readonly parent: Container) {
    this.clip.scale.set(3);
    this.clip.blendMode = 'add';
  }

  play(kind: keyof typeof KINDS, x: number, y: number, done?: () => void, rate: number = KINDS[kind].rate): void {
    const { clip } = this;
    clip.rate = rate;
    // The pivot counts in the clip's own units: at scale 3, 200 there spans 600 in the parent.
    clip.pivot.set(...KINDS[kind].pivot);
    clip.position.set(x, y);
    this.parent.addChild(clip);
    clip.play(kind, 1, () => {
      clip.removeFromParent();
      done?.();
    });
  }
  stop(): void {
    this.clip.stop();
    this.clip.removeFromParent();
  }
}
