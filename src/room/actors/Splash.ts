import { Clip } from '../../engine/clip';
import type { Container } from '../../engine/display';

/** What the water does: it bursts where a caught fish goes, whirls about a dear one, and sparks where a shot lands. */
export enum SplashKind {
  BURST,
  WHIRL,
  KNOCK,
}
const ARTS = [
  { key: 'ef_splash', drawn: 240, least: 70, most: 420 },
  { key: 'ef_twist', drawn: 240, least: 120, most: 420 },
  { key: 'ef_hit', drawn: 160, least: 60, most: 160 },
];

/** The water that is beaten up by a shot or a caught fish. */
export class Splash extends Clip {
  home: (splash: Splash) => void = (splash) => splash.removeFromParent();

  constructor(readonly kind = SplashKind.BURST) {
    super();
    this.label = 'splash';
    this.eventMode = 'none';
    this.pivot.set(ARTS[kind].drawn / 2, ARTS[kind].drawn / 2);
  }

  /** Shows once, about as large as what was met; without its art there is nothing to see. */
  burst(layer: Container, x: number, y: number, size: number): void {
    const { key, drawn, least, most } = ARTS[this.kind];
    if (!this.filled) this.fill(key);
    layer.addChild(this);
    this.position.set(x, y);
    this.scale.set(Math.min(most, Math.max(least, size)) / drawn);
    this.play(1, 1, this.over);
  }
  private readonly over = (): void => this.home(this);
}
