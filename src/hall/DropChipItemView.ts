/*
 * Builds one tile for an item: its icon, its name if wanted, and a long press on the icon when the
 * item table knows the id. The icon's texture is fetched asynchronously, so the tile can stand
 * without a picture for a while.
 */
import { T_Item_Table } from '../config/general';
import { ALL, ink } from '../core/kit';
import { IconUtil } from '../core/res/IconUtil';
import { Language } from '../core/text/Language';
import { IconLongPress } from '../core/ui/LongPress';
import { group, picture, skinned } from '../engine/skin';

/** Wide enough for the longest name. */
const NAMED = 138;
const dropChipItemSkin = group({ width: 96, height: 104 }, picture('cui_well_png', { borders: 16, ...ALL })).with({
  iconBmp: picture('', { centerX: 0, y: 6, width: 70, height: 70 }),
  lab: ink({ centerX: 0, bottom: 3, size: 21 }),
});
/** A shard that a room drops; a finger on it learns more. */
export class DropChipItemView extends skinned(dropChipItemSkin) {
  private readonly tip?: IconLongPress;

  constructor(itemId: number, withName = false) {
    super();
    const item = T_Item_Table.getVoByKey(itemId);
    // From 96 to 138. Icon and name are placed by centerX and so stay in the middle.
    if (withName) this.width = NAMED;
    if (item && withName) this.lab.text = Language.getText(item.name);
    if (item) this.tip = new IconLongPress(this.iconBmp, itemId);
    this.iconBmp.eventMode = 'static';
    IconUtil.getPropIconAsync(itemId, (texture) => {
      // The answer may come without a texture or after the tile is destroyed; in both cases the
      // picture must be left alone.
      if (texture && !this.destroyed) this.iconBmp.texture = texture;
    });
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.tip?.destroy();
    super.destroy({ children: true });
  }
}
