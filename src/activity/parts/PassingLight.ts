import type { Theme } from '../../core/kitThemes';
import { type Container, Picture } from '../../engine/display';
import { own } from '../../engine/skin';
import { removeTweens, tween } from '../../engine/tween';

const FADE = 200;

/** Lies on a prize round which a light runs: it flashes as that passes, and shines where it stops. */
export class PassingLight extends Picture {
  pass(fade = FADE): void {
    this.shine(true);
    tween<Container>(this).to({ alpha: 0 }, fade);
  }
  shine(on: boolean): void {
    removeTweens(this);
    this.alpha = Number(on);
  }
  override destroy(): void {
    removeTweens(this);
    super.destroy();
  }
}

/** As a part of a cell's skin, so much larger than the cell. */
export const passingLight = (theme: Theme, by: number) =>
  own(() => new PassingLight(`look_${theme}_rowOn_png`, 24), {
    left: -by,
    right: -by,
    top: -by,
    bottom: -by,
    alpha: 0,
  });
