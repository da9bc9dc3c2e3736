import { CONFIG } from '../../core/CONFIG';
import { wearing } from '../../core/kitThemes';
import { group, picture, skinned } from '../../engine/skin';
import { clearOwner, setRepeater } from '../../engine/ticker';

const TICK = 250;
const CountSkin = group({ x: 866, y: 52 }).with({
  iconBmp: picture('', { width: 40, height: 40 }),
  countLab: wearing('laurel').worth('', { x: 46, y: 6, size: 26 }),
});

/** How many of an item the player has, in the window's head. Packs, days and goods change that; the label just follows. */
export class HeadCount extends skinned(CountSkin) {
  private itemId = 0;

  constructor() {
    super();
    this.on('onStage', () => setRepeater(() => this.fresh(), TICK, this));
    this.on('offStage', () => clearOwner(this));
  }
  /** 0 is nothing. */
  show(itemId: number): void {
    this.itemId = itemId;
    this.visible = itemId > 0;
    this.iconBmp.key = itemId ? `goodsicon_${itemId}_png` : '';
    this.fresh();
  }
  private fresh(): void {
    this.countLab.text = `x${CONFIG.getPropNum(this.itemId)}`;
  }
}
