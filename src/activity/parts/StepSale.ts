/*
 * Offers one pack at a time out of a row of sizes and buys the chosen one. The keys go through
 * `change`, which checks the bounds and moves the slider, while dragging the slider calls `show`
 * directly. Both ways end in `show`, which stores `step` and redraws prizes, amount, price and
 * description from the pack's table entry. The buy button reads `step` only when tapped, so it
 * buys the pack that was drawn last.
 */
import { packOf } from '../../config/packs';
import { ALL, gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { getShop } from '../../core/session/purchases';
import { AwardRow } from '../../core/ui/AwardRow';
import { Buttons } from '../../core/ui/Buttons';
import { countSlider } from '../../core/ui/countSlider';
import type { Shown } from '../../core/ui/ItemUI';
import type { SliderBar } from '../../core/ui/SliderBar';
import { popTips } from '../../core/ui/tips';
import { DARKENS } from '../../core/ui/UIWrap';
import { group, own, skinned } from '../../engine/skin';

export const SALE = { width: 384, height: 320 };
const SLIDER = 220;

/** What a pack costs, and how much of the goods it is sold for is in it. */
export const soldAs = (shopId: number, itemId: number): { price: string; count: number; days: number } => {
  // An unknown pack doesn't throw: it reads as a price of 0, a count of 0 and 0 days.
  const { price, rest = [] } = packOf(shopId) ?? {};
  const count = rest.find((one) => one.itemId === itemId)?.count ?? 0;
  // The longest time in the pack counts, so times of 0 and 7 give 7 days. The leading 0 keeps an
  // empty pack from giving minus infinity.
  return { price: `${price?.[1] ?? 0}点券`, count, days: Math.max(0, ...rest.map(({ time }) => time)) };
};

/** All that is in a pack, as cells show it. */
export const goodsOf = (shopId: number): Shown[] =>
  (packOf(shopId)?.rest ?? []).map(({ itemId, count, time }) => ({ itemId, count, expried: time }));

const saleSkin = (theme: Theme) => {
  const { words, well, button } = wearing(theme);
  const stepKey = (text: string, x: number) => button(text, { x, y: 214, width: 62, height: 56, size: 34 });
  return group(SALE, well(ALL)).with({
    awardRow: own(() => new AwardRow(104), { centerX: 0, y: 16 }),
    numLab: gold('', { centerX: 0, y: 112, size: 24 }),
    descLab: words('', { x: 12, y: 140, width: SALE.width - 24, size: 22, align: 'center', lineSpacing: 1 }),
    reduceBtn: stepKey('-', 44),
    sliderGroup: group({ x: (SALE.width - SLIDER) / 2, y: 204, width: SLIDER, height: 20 }),
    addBtn: stepKey('+', SALE.width - 44),
    getBtn: button('', { x: SALE.width / 2, y: 278, width: 200, height: 62 }).with({
      countLab: gold('', { centerX: 0, centerY: -2, size: 26 }),
    }),
  });
};
class SaleUI extends skinned(saleSkin('wheel')) {}

export interface Sale {
  theme: Theme;
  /** What the packs are sold for, and the packs from the smallest on. */
  itemId: number;
  /**
   * Steps count from 1, so step 1 is `ids[0]`. At least one id is needed, or the first step is
   * already beyond the largest.
   */
  ids: readonly number[];
  /** What a tap beyond the largest hears. */
  most: string;
  /** Tells what comes along. */
  describe?(count: number, days: number): string;
}
/** Sells the same thing in several sizes, between which a slider chooses. */
export class StepSale extends SaleUI {
  private readonly buttons = new Buttons();
  private readonly slider: SliderBar;
  private step = 1;

  constructor(private readonly sale: Sale) {
    super(saleSkin(sale.theme));
    this.slider = countSlider(this.sliderGroup, SLIDER, (step) => this.show(step));
    // One stop for each pack makes the slider's value the step itself.
    this.slider.setMaxValue = sale.ids.length;
    this.buttons.bind(this.addBtn, () => this.change(1), this, [...DARKENS]);
    this.buttons.bind(this.reduceBtn, () => this.change(-1), this, [...DARKENS]);
    this.buttons.bind(this.getBtn, () => getShop(sale.ids[this.step - 1]), this, []);
    // Moves by nothing, which puts the slider on step 1 and draws the first pack.
    this.change(0);
  }
  /**
   * A step out of bounds only brings a tip: at 3 of 3 packs, plus asks for 4, and slider and
   * `step` both stay at 3.
   */
  private change(by: number): void {
    const step = this.step + by;
    if (step > this.sale.ids.length) popTips(this.sale.most);
    else if (step < 1) popTips('最少购买一个');
    else {
      this.slider.value = step;
      // Called here as well, so that the drawing doesn't depend on the slider reporting a value
      // set by code.
      this.show(step);
    }
  }
  private show(step: number): void {
    this.step = step;
    const { ids, itemId, describe } = this.sale;
    const { price, count, days } = soldAs(ids[step - 1], itemId);
    this.awardRow.show(goodsOf(ids[step - 1]));
    this.countLab.text = price;
    this.numLab.text = `兑换数量:${count}`;
    this.descLab.text = describe?.(count, days) ?? '';
  }
  override destroy(): void {
    // Keeps a second call from releasing the buttons again.
    if (this.destroyed) return;
    this.buttons.release();
    super.destroy({ children: true });
  }
}
