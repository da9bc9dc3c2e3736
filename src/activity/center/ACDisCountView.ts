import { T_Shop_Table } from '../../config/general';
import { T_DiscountShop_Table } from '../../config/offers';
import { wearing } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import { themeTabs } from '../../core/ui/themeTabs';
import { popTips } from '../../core/ui/tips';
import { group, own, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../EventPage';
import { PAGE } from '../EventWindow';
import { PackCell, type PackLook } from '../PackCell';

/** From one shop to the next everything gets cheaper. */
const TIERS: readonly [type: number, fold: string][] = [
  [501, '8'],
  [502, '6'],
  [503, '5'],
  [504, '3'],
];
const STEP = 219;
const SMALLER = 0.79;
const LOOK: PackLook = {
  theme: 'center',
  limit: (bought, times) => (bought < times ? '每日限购1次' : '今日已购买'),
};

const { words } = wearing('center');
const DiscountSkin = group(PAGE).with({
  bar: own(() => themeTabs('center'), { x: 12 }),
  itemGroup: group({ x: 18, y: 82 }),
  tipsLab: words('', { centerX: 0, y: 438, size: 18 }),
});

/** Shops that open one after the other, the more a player pays while they last. */
export class ACDisCountView extends skinned(DiscountSkin, EventPage) {
  private shown = 0;
  private open = 0;
  private bought: readonly number[] = [];
  private cells: PackCell[] = [];

  constructor(
    private readonly from: string,
    private readonly to: string,
  ) {
    super();
    const names = TIERS.map(([, fold]) => `${fold}折商店`);
    this.bar.setData(names, (tier) => this.list(tier), 0, STEP - 149);
    this.hear(Id.DiscountHd, this.fresh);
  }
  override ask(): void {
    NetManager.send({}, Id.DiscountHd);
  }

  private readonly fresh = ({ hdCz, bought }: AppMsg.DiscountHd): void => {
    const open = TIERS.findLastIndex(([type]) => hdCz >= T_DiscountShop_Table.getNeedValByType(type));
    const isNew = open !== this.open || !this.cells.length;
    this.open = open;
    this.bought = bought;
    const next = TIERS[open + 1];
    const more = next
      ? `已充值${hdCz}元，达到${T_DiscountShop_Table.getNeedValByType(next[0])}元后开启${next[1]}折商店`
      : '已开启全部折扣商店';
    this.tipsLab.text = `活动时间：${this.from}-${this.to}   ${more}`;
    this.bar.setSelect(isNew ? open : this.shown);
    this.list(isNew ? open : this.shown);
  };
  private list(tier: number): void {
    this.shown = tier;
    for (const cell of this.cells) cell.destroy();
    this.cells = T_Shop_Table.getVoByType(TIERS[tier][0]).map(({ id }, i) => {
      const closed = tier > this.open ? () => popTips('此折扣礼包暂未开启~') : undefined;
      const cell = this.itemGroup.addChild(new PackCell({ ids: [id], times: 1 }, LOOK, undefined, closed));
      cell.scale.set(SMALLER);
      cell.x = STEP * i;
      cell.setBought(Number(this.bought.includes(id)));
      if (closed) cell.alpha = 0.6;
      return cell;
    });
  }
}
