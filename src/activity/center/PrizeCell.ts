/*
 * Puts a glowing frame behind a prize tile; it stays lit through `select` or flashes and fades
 * through `playEffect`, which begins with `select` too.
 */
import { wearing } from '../../core/kitThemes';
import { group, own, skinned } from '../../engine/skin';
import { removeTweens, tween } from '../../engine/tween';
import { themeTile } from '../parts/themeTile';

const SIZE = 84;
const Tile = themeTile('center', SIZE);
/**
 * The frame reaches 7 beyond the tile on each side, so 84 becomes 98.
 */
const edge = { left: -7, right: -7, top: -7, bottom: -7, visible: false };
const PrizeSkin = group({ width: SIZE, height: SIZE }).with({
  guangBmp: wearing('center').look('rowOn', { borders: 24, ...edge }),
  tile: own(() => new Tile()),
});

/** A prize on a ring over which a light runs. */
export class PrizeCell extends skinned(PrizeSkin) {
  /** Shines up as the light passes. */
  playEffect(): void {
    this.select(true);
    tween(this.guangBmp).to({ alpha: 0 }, 200);
  }
  select(on: boolean): void {
    // A fade still running would go on lowering the alpha just set.
    removeTweens(this.guangBmp);
    Object.assign(this.guangBmp, { visible: on, alpha: 1 });
  }
  override destroy(): void {
    if (this.destroyed) return;
    removeTweens(this.guangBmp);
    super.destroy({ children: true });
  }
}
