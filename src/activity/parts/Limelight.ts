/*
 * Lifts one display object at a time out of its parent onto the top layer, over a dimming shade,
 * and puts it back afterwards. `take` notes where it stood; `end`, called directly or through
 * `fade` and `destroy`, undoes that.
 */
import { CONFIG } from '../../core/CONFIG';
import { moved, type Script } from '../../core/motion/script';
import { Director } from '../../core/screens/Director';
import type { Container } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';
import { dimmer } from './lights';

const FADE = 160;

/** Brings a show before the whole stage. What stood in a window goes back to its place. */
export class Limelight {
  private readonly shade = dimmer();
  private show?: Container;
  private home?: { holder: Container; x: number; y: number; scale: number };

  take(show: Container, { scale = 1, low = 0 } = {}): void {
    // Must come before the parent is read: a show taken twice goes home first, so its real holder
    // is noted and not the top layer.
    this.end();
    const { parent, x, y } = show;
    this.show = show;
    this.home = parent ? { holder: parent, x, y, scale: show.scale.x } : undefined;
    Director.getTopLayer().addChild(this.shade, show);
    show.position.set(CONFIG.width / 2, CONFIG.height / 2 + low);
    show.scale.set(scale);
  }
  /** It makes room for what it has brought. */
  *fade(): Script {
    if (this.show) yield moved(tween(this.show).to({ alpha: 0 }, FADE));
    this.end();
  }
  end(): void {
    const { show, home } = this;
    this.show = undefined;
    this.shade.removeFromParent();
    if (!show || show.destroyed) return;
    // A fade still running would go on lowering the alpha that is set back next.
    removeTweens(show);
    show.alpha = 1;
    if (home?.holder.destroyed === false) {
      show.position.set(home.x, home.y);
      show.scale.set(home.scale);
      home.holder.addChild(show);
    } else show.removeFromParent();
  }
  destroy(): void {
    this.end();
    this.shade.destroy();
  }
}
