/*
 * Draws one ball of the picker with its count, and holds the places that the picker and the ring
 * share. A new ball has no count yet: the owner must call freshStatus before it is seen.
 */
import { DRAGON_BALLS } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import { FilterEnmu } from '../../../core/effects/FilterEnmu';
import { gold } from '../../../core/kit';
import { group, picture, skinned } from '../../../engine/skin';

/** Where the balls lie, from one star to seven, around their middle. */
export const PLACES = [
  [0, -190],
  [170, -110],
  [170, 50],
  [0, 130],
  [-170, 50],
  [-170, -110],
  [0, -30],
].map(([x, y]) => ({ x, y }));

const Boss2SelectSkin = group({ width: 130, height: 130, middle: true }).with({
  iconBmp: picture('', { centerX: 0, centerY: -8, width: 100, height: 100 }),
  numLab: gold('', { centerX: 0, bottom: 0, size: 28 }),
});
/** A ball that can be handed in. */
export class Boss2SelectView extends skinned(Boss2SelectSkin) {
  constructor(private readonly index: number) {
    super();
    Object.assign(this, PLACES[index]);
    this.iconBmp.key = `goodsicon_${DRAGON_BALLS[index]}_png`;
  }
  freshStatus(): void {
    const count = CONFIG.getPropNum(DRAGON_BALLS[this.index]);
    this.numLab.text = `x${count}`;
    // Null takes the gray off again when the player gets a ball of a kind that had run out.
    this.iconBmp.filters = count > 0 ? null : FilterEnmu.getFilter(FilterEnmu.GRAY);
  }
}
