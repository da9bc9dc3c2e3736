/*
 * Offers three packs of levels, one in each row, and shows what each would bring. The pass page
 * keeps one such window and calls fresh with every new state; each row then adds up the rewards
 * between the present level and the one it leads to. Buying goes through getShop, and the new
 * level arrives later by way of the page.
 */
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
/**
 * The rows one, three and five are matched to these by index, both for the tap and for the text,
 * so the order must stay the same.
 */
const CHOICES: readonly [levels: number, shopId: number][] = [
  [1, 120],
  [3, 121],
  [5, 122],
];
const TOP = 50;
const { words, marked, caption, bar, button } = wearing(THEME);

const RowSkin = group({ width: 828, height: 132 }, bar(ALL)).with({
  tipsLab: words('', { x: 20, y: 12, size: 22 }),
  tips1Lab: gold('', { x: 314, y: 12, size: 22 }),
  // Amounts may reach a little beyond the first cell.
  scroll: scroller({ x: 14, y: 44, width: 610, height: 80 }).with({ awardRow: own(() => new AwardRow(82), { x: 6 }) }),
  noTips: words('', { x: 20, y: 72, size: 22 }),
  buyBtn: button('', { x: 730, y: 84, width: 166, height: 66 }).with({
    priceLab: caption('', 26),
  }),
});
class Choice extends skinned(RowSkin) {}
const choice = (i: number) => own(() => new Choice(), { x: 36, y: 70 + 140 * i });
const ACTypassLevel = panel(
  '购买等级',
  900,
  510,
  {
    one: choice(0),
    three: choice(1),
    five: choice(2),
    closeBtn: cross,
  },
  THEME,
);

/** Sells levels of the pass, and shows what they bring. */
export class AcTypassLvView extends skinned(ACTypassLevel, PopUp) {
  constructor() {
    super();
    [this.one, this.three, this.five].forEach(({ buyBtn }, i) => {
      this.bindUIClick(buyBtn, () => getShop(CHOICES[i][1]));
    });
    // Fills the rows for level 0 without the paid track, so they are complete before the first
    // state arrives.
    this.fresh(0, false);
  }
  fresh(level: number, isPaid: boolean): void {
    [this.one, this.three, this.five].forEach((row, i) => {
      const [levels, shopId] = CHOICES[i];
      const [coins] = paid(shopId, buyer());
      // Levels end at 50: from 48, the pack of five reaches 50.
      const reached = Math.min(TOP, level + levels);
      row.tipsLab.runs = [
        { text: '购买' },
        { ...marked, text: `${levels}级` },
        { text: ',等级提升至' },
        { ...marked, text: `${reached}级` },
      ];
      row.tips1Lab.text = `购买后立即获得${CONFIG.reconvertHB(coins?.count ?? 0)}金币`;
      row.priceLab.text = `${packOf(shopId)?.price[1]}点券`;
      const sums = new Map<number, number>();
      for (const { id, muAward, tsAward } of T_Btpslv_Table.getAllVo()) {
        // The present level is left out and the reached one counts: from level 4, three more bring
        // the rewards of 5, 6 and 7.
        if (id <= level || id > reached) continue;
        // The free reward is a single pair, the paid ones a list of pairs, hence the different
        // spreading. An item id of 0 means no reward and is skipped.
        for (const [itemId, count = 0] of [muAward, ...(isPaid ? tsAward : [])]) {
          if (itemId) sums.set(itemId, (sums.get(itemId) ?? 0) + count);
        }
      }
      // Read only when the sums are empty, and tells the two reasons apart: no rewards in these
      // levels, or no levels left.
      row.noTips.text = reached > level ? '所购等级没有免费奖励' : '等级已满，没有更多等级奖励';
      row.noTips.visible = !sums.size;
      row.awardRow.show([...sums].map(([itemId, count]) => ({ itemId, count })));
    });
  }
}
