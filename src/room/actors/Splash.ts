import { Clip } from '../../engine/clip';
import type { Container } from '../../engine/display';

const ART = 'ef_splash';
/** How far the drawn burst reaches. */
const DRAWN = 240;
const REACH = [70, 420] as const;

/** The water that a caught fish beats up. */
export class Splash extends Clip {
  home: (splash: Splash) => void = (splash) => splash.removeFromParent();

  constructor() {
    super();
    this.label = 'splash';
    this.eventMode = 'none';
    this.pivot.set(DRAWN / 2, DRAWN / 2);
  }

  /** Bursts once, about as large as what was caught; without its art there is nothing to see. */
  burst(layer: Container, x: number, y: number, size: number): void {
    if (!this.filled) this.fill(ART);
    layer.addChild(this);
    this.position.set(x, y);
    this.scale.set(Math.min(REACH[1], Math.max(REACH[0], size)) / DRAWN);
    this.play(1, 1, this.over);
  }
  private readonly over = (): void => this.home(this);
}
