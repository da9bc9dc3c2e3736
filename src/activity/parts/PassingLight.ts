import type { Theme } from '../../core/kitThemes';
import { moved, type Wait } from '../../core/motion/script';
import { type Container, Picture, type Place } from '../../engine/display';
import { own } from '../../engine/skin';
import { removeTweens, tween } from '../../engine/tween';

const FADE = 200;

/** Lies on a prize round which a light runs: it flashes as that passes, and shines where it stops. */
export class PassingLight extends Picture {
  /** How far it covers what lies below. */
  strength = 1;

  pass(fade = FADE): void {
    this.shine(true);
    tween<Container>(this).to({ alpha: 0 }, fade);
  }
  shine(on: boolean): void {
    removeTweens(this);
    this.alpha = on ? this.strength : 0;
  }
  /** Shines, goes out, comes back and so on, each in its time. */
  blink(...times: readonly number[]): Wait {
    this.shine(true);
    const blinking = tween<Container>(this);
    times.forEach((ms, i) => {
      blinking.to({ alpha: i % 2 ? this.strength : 0 }, ms);
    });
    return moved(blinking);
  }
  override destroy(): void {
    removeTweens(this);
    super.destroy();
  }
}

/** As a part of a cell's skin, so much larger than the cell, or in a place of its own. */
export const passingLight = (theme: Theme, place: number | Place) =>
  own(() => new PassingLight(`look_${theme}_rowOn_png`, 24), {
    ...(typeof place === 'number' ? { left: -place, right: -place, top: -place, bottom: -place } : place),
    alpha: 0,
  });
