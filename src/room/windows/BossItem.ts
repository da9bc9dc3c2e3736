/*
 * Draws a boss's icon on a square background that depends on the ground number.
 */
import { T_FishKinds_Table } from '../../config/fish';
import { group, picture, skinned } from '../../engine/skin';

const SIZE = 70;
const BossItemSkin = group({ width: SIZE, height: SIZE }).with({
  bgBmp: picture('cui_itemBg2_png', { width: SIZE, height: SIZE }),
  iconBmp: picture('', { centerX: 0, centerY: 0, width: 62, height: 62 }),
});

/** A boss that swims in a room. */
export class BossItem extends skinned(BossItemSkin) {
  constructor(fishKind: number, ground: number) {
    super();
    this.bgBmp.key = `cui_itemBg${ground === 1 ? 2 : 3}_png`;
    // Without a table row or icon the kind itself names the picture: 211 gives fishkind_211_png.
    this.iconBmp.key = `fishkind_${T_FishKinds_Table.getVoByKey(fishKind)?.fishkindIcon ?? fishKind}_png`;
  }
}
