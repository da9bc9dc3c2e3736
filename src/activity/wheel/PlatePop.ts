/*
 * Lets the player buy plates in a popup with two halves: a sale by steps on the left and a weekly
 * pack on the right. What the pack holds and costs is filled in once, when the popup is made.
 * Whether it can still be bought arrives later through `setData`, which the owner calls with each
 * new state.
 */
import { ALL, gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { getShop } from '../../core/session/purchases';
import { AwardRow } from '../../core/ui/AwardRow';
import { PopUp } from '../../core/ui/PopUp';
import { setUsable } from '../../core/ui/usable';
import { group, own, skinned } from '../../engine/skin';
import { goodsOf, SALE, StepSale, soldAs } from '../parts/StepSale';

const PLATE = 60055;
/**
 * One id for the purchase, the price and the goods shown, so the three can't drift apart.
 */
const WEEKLY = 194;
const THEME = 'wheel';

const { words, well, button } = wearing(THEME);
const PopSkin = panel(
  '购买青龙盘',
  880,
  430,
  {
    sale: own(
      () => new StepSale({ theme: THEME, itemId: PLATE, ids: [195, 196, 197, 198, 199], most: '单次最多购买50个~' }),
      { x: 40, y: 78 },
    ),
    weekGroup: group({ ...SALE, x: 456, y: 78 }, well(ALL)).with({
      weekRow: own(() => new AwardRow(104), { centerX: 0, y: 16 }),
      weekLab: gold('', { centerX: 0, y: 116, size: 24 }),
      limitLab: words('', { centerX: 0, y: 196, size: 22 }),
      get2Btn: button('', { x: SALE.width / 2, y: 278, width: 200, height: 62 }).with({
        count1Lab: gold('', { centerX: 0, centerY: -2, size: 26 }),
      }),
    }),
    closeBtn: cross,
  },
  THEME,
);

/** Sells plates for the wheel, and a pack of them once a week. */
export class PlatePop extends skinned(PopSkin, PopUp) {
  constructor() {
    super();
    this.bindUIClick(this.get2Btn, () => getShop(WEEKLY));
    // `count` is the number of plates in the pack, not of packs.
    const { price, count } = soldAs(WEEKLY, PLATE);
    this.weekRow.show(goodsOf(WEEKLY));
    this.count1Lab.text = price;
    this.weekLab.text = `每周特惠:${count}`;
  }
  setData(isWeeklyBought: boolean): void {
    // The flag doubles as the number bought: true gives 1/1 and shuts the button, false gives 0/1
    // and opens it.
    this.limitLab.text = `每周限购(${Number(isWeeklyBought)}/1)`;
    setUsable(this.get2Btn, !isWeeklyBought);
  }
}
