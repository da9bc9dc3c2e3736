/*
 * Lays out a title bar in which each purse is a button over its whole area. The inherited
 * `initData` picks `initEvent` or `hideAddBtn` for each purse and then fills in the amounts; later
 * messages come in through `updateAllHB`. Without counters the list of purses is empty, and the
 * setters find nothing to fill.
 */
import { Picture, Rectangle, stage } from '../../engine/display';
import { Label } from '../../engine/text';
import type { Amount, Purses } from '../config/bag';
import { ScreenFit } from '../motion/ScreenFit';
import { Purse, TitleBar } from './TitleBar';

const BORDERS = { left: 24, top: 0, right: 41, bottom: 0 };

/** The whole purse is the button. */
class TitleNewItemUI extends Purse {
  protected readonly txt: Label;
  private readonly bg = new Picture('nhall_newAdd_png', BORDERS);
  private isClick = true;

  constructor(iconKey: string) {
    super(iconKey);
    this.bg.width = 190;
    this.txt = new Label({
      size: 21,
      bold: true,
      color: 0xf4d36b,
      align: 'center',
      verticalAlign: 'middle',
      wrap: false,
    });
    Object.assign(this.txt, { x: 18, y: 6, width: 130, height: 24 });
    // Reaches from the icon's left edge at -18 to the plate's right edge at -18 + 208 = 190.
    this.hitArea = new Rectangle(-18, -16, 208, 70);
    this.icon.position.set(-18, -3);
    this.addChild(this.bg, this.txt, this.icon);
  }
  initEvent(): void {
    this.off('pointertap').on('pointertap', () => this.isClick && this.openShop());
  }
  /**
   * Takes the place of any earlier tap and doesn't ask `isClick`. It has to come after `initData`,
   * which gives the fourth purse the plain plate.
   */
  lead(run: () => void): void {
    this.bg.key = 'nhall_newAdd_png';
    this.txt.width = 130;
    this.off('pointertap').on('pointertap', run);
  }
  hideAddBtn(): void {
    this.isClick = false;
    this.bg.key = 'nhall_newbg_png';
    this.txt.width = 160;
  }
}

/**
 * The setters find their purse by its index here, so the order must stay.
 */
const PURSES = ['common_coins_png', 'common_diamond_png', 'cui_pt_png', 'common_ticket_png'];

/** The bar of the shop: coins, diamonds, tickets and fish tickets in the middle, the way back on the right. */
export class TitleNewUI extends TitleBar<TitleNewItemUI> {
  constructor(withCounters = true) {
    super(withCounters ? PURSES.map((icon) => new TitleNewItemUI(icon)) : [], {
      ms: 200,
      back: 30,
      title: -30,
      purses: 50,
    });
    this.addChild(this.backBtn, ...this.purses);
    const { width, height } = this.backBtn;
    this.rest(this.backBtn, stage.width - width / 2 - ScreenFit.offsetX, height / 2 + 10);
    this.purses.forEach((purse, i) => {
      this.rest(purse, (stage.width - 800) / 2 + 30 + 220 * i, 20);
    });
  }
  /**
   * A message without gems leaves the number as it is, unless the purse holds an item: that is
   * counted afresh.
   */
  override updateAllHB(purses: Purses): void {
    super.updateAllHB(purses);
    this.setGems(purses.gems);
  }
  setGems(value?: Amount | null): void {
    this.purses[1]?.setValue(value);
  }
  /** What stands in the place of fish tickets can be had somewhere. */
  leadFishTickets(run: () => void): void {
    this.purses[3]?.lead(run);
  }
  /** Also when the finger has slid off. */
  protected override onBack(run: () => void): void {
    this.uiwarp.onClick = run;
  }
  /**
   * Centres the title in a strip on the left: with an offset of 20 and a title 120 wide, x is (186
   * + 20 - 120) / 2 = 43.
   */
  protected titleX(title: Picture): number {
    return (186 + ScreenFit.offsetX - title.width) / 2;
  }
}
