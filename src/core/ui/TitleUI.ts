/*
 * Lays out a title bar across the full width of the stage, with a separate add button on each
 * purse. The base class drives it: `initData` shows or hides the add buttons, and `updateAllHB`
 * passes on the amounts, to which this class adds the stones for the second purse.
 */
import { Picture, stage } from '../../engine/display';
import { Label } from '../../engine/text';
import type { Amount, Purses } from '../config/bag';
import { Purse, TitleBar } from './TitleBar';
import { UIWrap } from './UIWrap';

class TitleItemUI extends Purse {
  protected readonly txt: Label;
  private readonly addBtn = new Picture('hall_addBtn_png');
  private readonly wrap: UIWrap;

  constructor(iconKey: string) {
    super(iconKey);
    const bg = new Picture('hall_coinBg_png');
    bg.width = 200;
    this.txt = new Label({ size: 21, align: 'center', verticalAlign: 'middle', wrap: false });
    Object.assign(this.txt, { x: 20, width: 180, height: bg.height });
    this.icon.position.set(-15, -5);
    this.addBtn.middle = true;
    this.addBtn.position.set(184, 15);
    this.wrap = new UIWrap(this.addBtn);
    this.addChild(bg, this.txt, this.icon, this.addBtn);
  }
  initEvent(): void {
    this.addBtn.visible = true;
    this.addBtn.off('pointertap').on('pointertap', this.openShop, this);
  }
  hideAddBtn(): void {
    this.addBtn.visible = false;
  }
  /**
   * The wrap lets go of its listeners on the add button first, while that button still exists.
   */
  override destroy(): void {
    this.wrap.destroy();
    super.destroy({ children: true });
  }
}

/**
 * Index 1 is what `setStones` fills; the base class fills 0, 2 and 3.
 */
const PURSES = ['common_coins_png', 'goodsicon_40014_png', 'cui_pt_png', 'common_ticket_png'];

/** The bar of bag, exchange, profile and small games: coins, forge stones, tickets and fish tickets. */
export class TitleUI extends TitleBar<TitleItemUI> {
  constructor(withCounters = true) {
    super(withCounters ? PURSES.map((icon) => new TitleItemUI(icon)) : [], {
      ms: 300,
      back: 30,
      title: 20,
      purses: 100,
    });
    const bg = new Picture('cui_titlebg_png', { left: 444, top: 11, right: 44, bottom: 30 });
    bg.width = stage.width;
    this.addChild(bg, this.backBtn, ...this.purses);
    this.rest(this.backBtn, this.backBtn.width / 2, this.backBtn.height / 2 + 10);
    // Counted from the right edge: the fourth purse starts at 920 - 660 = 260 pixels from it, and
    // its plate of 200 ends 60 short of it.
    this.purses.forEach((purse, i) => {
      this.rest(purse, stage.width - 920 + 220 * i, 20);
    });
  }
  override updateAllHB(purses: Purses): void {
    super.updateAllHB(purses);
    this.setStones(purses.stones);
  }
  setStones(value?: Amount | null): void {
    this.purses[1]?.setValue(value);
  }
  /**
   * The title starts 15 pixels after the back button, however wide it is itself: a button 100 wide
   * gives 115.
   */
  protected titleX(): number {
    return this.backBtn.width + 15;
  }
}
