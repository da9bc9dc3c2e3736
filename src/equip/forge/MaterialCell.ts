import { T_Item_Table } from '../../config/general';
import { carved, gold } from '../../core/kit';
import { fitIcon } from '../../core/ui/fitIcon';
import { group, picture, skinned } from '../../engine/skin';

const MIDDLE = { x: 46, y: 45 };
const CellSkin = group({ width: 92, height: 110 }).with({
  ground: picture('cui_itemBg1_png', { width: 92, height: 92 }),
  previewBmp: picture('', { ...MIDDLE, middle: true }),
  iconBmp: picture('', { middle: true }),
  oddsLab: gold('', { x: 0, y: 3, width: 89, size: 21, align: 'right' }),
  countLab: carved('', 22, { centerX: 0, y: 84 }),
});

/** A crystal that is in stock, or a slot that waits for one. */
export class MaterialCell extends skinned(CellSkin) {
  index = 0;

  constructor() {
    super();
    this.eventMode = 'static';
  }
  write(itemId: number, count: string, odds = ''): void {
    this.ground.key = `cui_itemBg${Math.max(1, T_Item_Table.getVoByKey(itemId)?.bgcolor ?? 1)}_png`;
    fitIcon(this.iconBmp, itemId, 72);
    // The last one may have flown into the fire.
    this.iconBmp.position.copyFrom(MIDDLE);
    this.iconBmp.alpha = 1;
    this.countLab.text = count;
    this.oddsLab.text = odds;
  }
}
