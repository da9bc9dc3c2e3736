/*
 * Shows awards in a bubble that stands above a given point. `setData` can be called again for
 * another preview: it clears the old cells, sizes the new ones to fill the fixed width, and takes
 * the bubble's height and place from that size. `show` then puts it on the top layer.
 */
import { group, picture, skinned } from '../../engine/skin';
import { CONFIG } from '../CONFIG';
import { ALL, words } from '../kit';
import { Director } from '../screens/Director';
import { UIBase } from '../UIBase';
import type { Shown } from './ItemUI';
import { ItemUtils } from './ItemUtils';

const WIDTH = 465;
const GAP = 15;
const EDGE = 40;
/** The bubble stays on the stage. */
const REACH = 232;
const TOP = 8;

const AwardShow = group().with({
  infoGroup: group({ width: WIDTH, height: 200 }, picture('cui_tips_png', { borders: 24, ...ALL })).with({
    tipsLab: words('', { centerX: 0, top: 9, size: 22 }),
    itemGroup: group({ y: EDGE }),
  }),
});

export interface Preview {
  list: readonly Shown[];
  /** Where the bubble's foot stands on the stage. */
  offsetX: number;
  offsetY: number;
  tips: string;
}

/** What a box holds that can't be opened yet, beside it; any tap closes it. Its owner keeps it. */
export class AwardShowView extends skinned(AwardShow, UIBase) {
  constructor(preview: Preview) {
    super();
    this.on('pointertap', () => this.removeFromParent());
    this.setData(preview);
  }
  setData(preview: Preview): void {
    const { infoGroup, itemGroup } = this;
    // Half the bubble is 232.5 wide, so its middle keeps 232 from both sides. The result is
    // written back into the caller's object.
    preview.offsetX = Math.min(Math.max(preview.offsetX, REACH), CONFIG.width - REACH);
    const { list, offsetX, offsetY, tips } = preview;
    this.tipsLab.text = tips;
    ItemUtils.destoryByParent(itemGroup);
    // Three awards give (465 - 15 * 4) / 3 = 135, so the cells start 150 apart and the bubble is
    // 215 high. The list needs at least one award, as its length is the divisor.
    const size = (WIDTH - GAP * (list.length + 1)) / list.length;
    list.forEach(({ itemId, count }, i) => {
      const cell = itemGroup.addChild(ItemUtils.getItemUI(itemId, Number(count)));
      cell.setSize(size);
      cell.x = (size + GAP) * i;
    });
    itemGroup.x = GAP;
    infoGroup.height = EDGE + size + EDGE;
    // With the pivot in the middle of the lower edge, the position is that of the foot. Its y is
    // at least the height + 8, so the top stays on the stage.
    infoGroup.pivot.set(WIDTH / 2, infoGroup.height);
    infoGroup.position.set(offsetX, Math.max(offsetY, infoGroup.height + TOP));
  }
  show(): void {
    Director.getTopLayer().addChild(this);
  }
  override destroy(): void {
    super.destroy();
    ItemUtils.destoryByParent(this.itemGroup);
    this.removeFromParent();
  }
}
