import { T_FlyShow_Table, T_GunShow_Table } from '../config/equipment';
import { T_Item_Table } from '../config/general';
import { T_RoomType_Table } from '../config/rooms';
import { ALL, cross, ink, panel, sheet } from '../core/kit';
import { IconUtil } from '../core/res/IconUtil';
import { PanelMediator } from '../core/screens/PanelMediator';
import { PanelView } from '../core/screens/PanelView';
import { Language } from '../core/text/Language';
import { UIBase } from '../core/UIBase';
import { IconLongPress } from '../core/ui/LongPress';
import { group, picture, scroller, skinned, tiles } from '../engine/skin';

const dropChipItemSkin = group({ width: 96, height: 104 }, picture('cui_well_png', { borders: 16, ...ALL })).with({
  iconBmp: picture('', { x: 13, y: 6, width: 70, height: 70 }),
  lab: ink({ centerX: 0, bottom: 4, size: 18 }),
});
/** A shard that a room drops; a finger on it learns more. */
export class DropChipItemView extends skinned(dropChipItemSkin) {
  private readonly tip?: IconLongPress;

  constructor(itemId: number, withName = false) {
    super();
    const item = T_Item_Table.getVoByKey(itemId);
    if (item && withName) this.lab.text = Language.getText(item.name);
    if (item) this.tip = new IconLongPress(this.iconBmp, itemId);
    this.iconBmp.eventMode = 'static';
    IconUtil.getPropIconAsync(itemId, (texture) => {
      if (texture && !this.destroyed) this.iconBmp.texture = texture;
    });
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.tip?.destroy();
    super.destroy({ children: true });
  }
}

/** All shards that may drop in a room, the finest first. */
export const shardsOf = (roomType: number): number[] => {
  const [, colours = []] = T_RoomType_Table.getVoByKey(roomType)?.gf_chip ?? [];
  const shown = [T_GunShow_Table.getAllVo(), T_FlyShow_Table.getAllVo()].flatMap((all) => Object.values(all));
  return [...colours]
    .sort((a, b) => b - a)
    .flatMap((colour) => shown.filter(({ bgcolor }) => bgcolor === colour))
    .map(({ chip }) => chip);
};

const dropChipSkin = panel('掉落预览', 860, 540, {
  paper: sheet({ left: 40, right: 40, top: 70, bottom: 40 }).with({
    scroll: scroller({ left: 24, right: 24, top: 18, bottom: 18 }).with({
      contentGroup: tiles({ columns: 7, gap: 8 }),
    }),
  }),
  closeBtn: cross,
});
class DropChipUI extends skinned(dropChipSkin, UIBase) {}

export class DropChipView extends PanelView<DropChipUI> {
  constructor(private readonly roomType: number) {
    super();
  }
  initView(): void {
    const { contentGroup } = this.open(new DropChipUI());
    for (const id of shardsOf(this.roomType)) contentGroup.addChild(new DropChipItemView(id, true));
  }
}
export class DropChipMediator extends PanelMediator<DropChipView> {
  constructor(view: DropChipView) {
    super(view, 'DropChipMediator');
  }
}
