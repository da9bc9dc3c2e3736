/*
 * Opens a scrolling panel with one named tile for each shard that a room may drop. The room's row
 * names colours, shardsOf turns them into item ids by way of the two show tables, and initView
 * makes a DropChipItemView of each id.
 */
import { T_FlyShow_Table, T_GunShow_Table } from '../config/equipment';
import { T_RoomType_Table } from '../config/rooms';
import { cross, panel, sheet } from '../core/kit';
import { PanelMediator } from '../core/screens/PanelMediator';
import { PanelView } from '../core/screens/PanelView';
import { UIBase } from '../core/UIBase';
import { scroller, skinned, tiles } from '../engine/skin';
import { DropChipItemView } from './DropChipItemView';

/** All shards that may drop in a room, the finest first. */
const shardsOf = (roomType: number): number[] => {
  // The second element of gf_chip holds the colours, while EnergyItem reads the first. Without a
  // row or the field the list is empty, and so is the panel.
  const [, colours = []] = T_RoomType_Table.getVoByKey(roomType)?.gf_chip ?? [];
  const shown = [T_GunShow_Table.getAllVo(), T_FlyShow_Table.getAllVo()].flatMap((all) => Object.values(all));
  // Sorts a copy, as sort works in place and would reorder the table's own row. Colours [2, 5]
  // give the shards of 5 first, those from T_GunShow_Table ahead of those from T_FlyShow_Table,
  // and then the shards of 2 likewise.
  return [...colours]
    .sort((a, b) => b - a)
    .flatMap((colour) => shown.filter(({ bgcolor }) => bgcolor === colour))
    .map(({ chip }) => chip);
};

/**
 * Six named tiles of 138 and five gaps of 8 take 868 of the 882 that the margins leave (1010 - 80
 * - 48). A wider tile or gap needs a new sum.
 */
const dropChipSkin = panel('掉落预览', 1010, 540, {
  paper: sheet({ left: 40, right: 40, top: 70, bottom: 40 }).with({
    scroll: scroller({ left: 24, right: 24, top: 18, bottom: 18 }).with({
      contentGroup: tiles({ columns: 6, gap: 8 }),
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
