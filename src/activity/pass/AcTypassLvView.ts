import { T_Btpslv_Table } from '../../config/events';
import { packOf, paid } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { buyer } from '../../core/session/bonus';
import { getShop } from '../../core/session/purchases';
import { AwardRow } from '../../core/ui/AwardRow';
import { PopUp } from '../../core/ui/PopUp';
import { group, own, scroller, skinned } from '../../engine/skin';

const THEME = 'pass';
const CHOICES: readonly [levels: number, shopId: number][] = [
  [1, 120],
  [3, 121],
  [5, 122],
];
const TOP = 50;
const { words, carved, bar, button } = wearing(THEME);

const RowSkin = group({ width: 748, height: 116 }, bar(ALL)).with({
  nameLab: carved('', 28, { x: 20, y: 18 }),
  coinsLab: gold('', { x: 20, y: 64, size: 22 }),
  // Amounts may reach a little beyond the first cell.
  scroll: scroller({ x: 194, y: 16, width: 352, height: 86 }).with({ awardRow: own(() => new AwardRow(88), { x: 6 }) }),
  buyBtn: button('', { x: 652, y: 58, width: 166, height: 66 }).with({
    priceLab: carved('', 26, { centerX: 0, centerY: -3 }),
  }),
});
class Choice extends skinned(RowSkin) {}
const choice = (i: number) => own(() => new Choice(), { x: 36, y: 84 + 126 * i });
const ACTypassLevel = panel(
  '购买等级',
  820,
  500,
  {
    one: choice(0),
    three: choice(1),
    five: choice(2),
    tipsLab: words('', { centerX: 0, y: 60, size: 22 }),
    closeBtn: cross,
  },
  THEME,
);

/** Sells levels of the pass, and shows what they bring. */
export class AcTypassLvView extends skinned(ACTypassLevel, PopUp) {
  constructor() {
    super();
    [this.one, this.three, this.five].forEach(({ buyBtn }, i) => {
      this.bindUIClick(buyBtn, () => this.close(() => getShop(CHOICES[i][1])));
    });
  }
  offer(level: number, isPaid: boolean): void {
    [this.one, this.three, this.five].forEach((row, i) => {
      const [levels, shopId] = CHOICES[i];
      const [coins] = paid(shopId, buyer());
      const reached = Math.min(TOP, level + levels);
      row.nameLab.text = `升至${reached}级`;
      row.coinsLab.text = `立得${CONFIG.reconvertHB(coins?.count ?? 0)}金币`;
      row.priceLab.text = `${packOf(shopId)?.price[1]}点券`;
      const sums = new Map<number, number>();
      for (const { id, muAward, tsAward } of T_Btpslv_Table.getAllVo()) {
        if (id <= level || id > reached) continue;
        for (const [itemId, count = 0] of [muAward, ...(isPaid ? tsAward : [])]) {
          if (itemId) sums.set(itemId, (sums.get(itemId) ?? 0) + count);
        }
      }
      row.awardRow.show([...sums].map(([itemId, count]) => ({ itemId, count })));
    });
    this.open();
  }
}
