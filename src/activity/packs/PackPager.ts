/*
 * Lays cards out as pages and keeps the arrows, the dots and `at` in step with them. An arrow only
 * asks the page view to move. The index, the dots and `onTurn` follow from its `turned` event, so
 * swipes and taps share one path. `show` replaces the whole set and can be called again.
 */
import { Buttons } from '../../core/ui/Buttons';
import { type IPageItem, PageView, PageViewNum } from '../../core/ui/PageView';
import { group, picture, skinned } from '../../engine/skin';
import { PAGE } from '../parts/EventWindow';

const ARROW = { width: 64, height: 64, y: PAGE.height / 2, middle: true };
const PagerSkin = group(PAGE).with({
  contentGroup: group(PAGE),
  leftBtn: group({ ...ARROW, x: -2 }, picture('pack_arrow_png')),
  rightBtn: group({ ...ARROW, x: PAGE.width + 2, angle: 180 }, picture('pack_arrow_png')),
  dotGroup: group({ x: PAGE.width / 2, y: -14 }),
});
/** Packs side by side, one on show: arrows and swipes turn them. */
export class PackPager extends skinned(PagerSkin) {
  private readonly pages = new PageView();
  private readonly dots = new PageViewNum('pack_dot');
  private readonly buttons = new Buttons();
  private cards: readonly IPageItem[] = [];
  at = 0;
  /** Another one has come on show. */
  onTurn?: () => void;

  constructor() {
    super();
    this.pages.init(PAGE.width, PAGE.height, PAGE.width, 40, false, 2);
    this.pages.startRegistEvent();
    this.pages.on('turned', (way) => {
      const count = this.cards.length;
      // Wraps at both ends; adding `count - 1` steps back without going negative: with 3 cards,
      // from 0 it gives (0 + 2) % 3 = 2.
      this.at = (this.at + (way === 'left' ? 1 : count - 1)) % count;
      this.dots.selectByIndex(this.at);
      this.onTurn?.();
    });
    this.contentGroup.addChild(this.pages);
    this.dotGroup.addChild(this.dots);
    const turn = (way: 'nextPosition' | 'prevPosition') => (): void => {
      // A tap on an arrow is dropped while a finger holds the pages.
      if (!this.pages.getInTouch()) this.pages[way]();
    };
    this.buttons.bind(this.leftBtn, turn('nextPosition'), this, []);
    this.buttons.bind(this.rightBtn, turn('prevPosition'), this, []);
    this.showWays(false);
  }
  private showWays(on: boolean): void {
    for (const part of [this.leftBtn, this.rightBtn, this.dotGroup]) part.visible = on;
  }
  show(cards: readonly IPageItem[], at: number): void {
    this.cards = cards;
    this.at = at;
    this.pages.removeAllItem();
    // The page view gets its own array, so `cards`, whose length the wrapping uses, stays
    // untouched by it.
    this.pages.setData([...cards]);
    this.pages.gotoPage(at);
    this.dots.resetUI(cards.length, at);
    // A single card has nowhere to turn.
    this.showWays(cards.length > 1);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.buttons.release();
    this.pages.destroy();
    super.destroy({ children: true });
  }
}
