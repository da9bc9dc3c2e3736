/*
 * Asks the player to confirm a refresh and tells its price. It sends nothing itself: the caller
 * hands in the price and a callback, which runs on the confirm button alone. The mediator below
 * gives the view its name among the screens.
 */
import { PropEnum } from '../../config/enums/items';
import { gold } from '../../core/kit';
import { panel, wearing } from '../../core/kitThemes';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { UIBase } from '../../core/UIBase';
import { group, picture, skinned } from '../../engine/skin';

const THEME = 'tower';
const { words, button } = wearing(THEME);
const TttaChooseSkin = panel(
  '刷新悬赏',
  680,
  360,
  {
    message: words('还有未锁定的六星悬赏令，刷新后将会消失。\n确定要刷新吗？', {
      left: 60,
      right: 60,
      y: 104,
      size: 27,
      align: 'center',
      lineSpacing: 12,
    }),
    price: group({ centerX: 0, y: 196, height: 44 }).with({
      stoneBmp: picture(`goodsicon_${PropEnum.FORGE_STONE}_png`, { width: 42, height: 42 }),
      priceLab: gold('', { x: 50, y: 8, size: 26 }),
    }),
    falseBtn: button('取消', { x: 210, y: 292, width: 200, height: 72 }),
    trueBtn: button('刷新', { x: 470, y: 292, width: 200, height: 72 }),
  },
  THEME,
);
class TttaChooseUI extends skinned(TttaChooseSkin, UIBase) {}

/** Asks before a refresh throws away one of the hardest bounties. */
export class TttaChooseView extends PanelView<TttaChooseUI> {
  /**
   * Zero or less stands for a free refresh.
   */
  constructor(
    private readonly stones: number,
    private readonly refresh: () => void,
  ) {
    super();
  }
  initView(): void {
    const ui = this.open(new TttaChooseUI());
    // A free refresh is still worth the question, as a bounty may be lost, but then no price is
    // shown.
    ui.price.visible = this.stones > 0;
    ui.priceLab.text = `x${this.stones}`;
    // Closes without running the callback, so nothing is spent or replaced.
    ui.bindUIClick(ui.falseBtn, () => this.closeView());
    ui.bindUIClick(ui.trueBtn, () => {
      // The dialog is left first, so the caller's order starts when this question is already done
      // with.
      this.leave();
      this.refresh();
    });
  }
}
export class TttaChooseMediator extends PanelMediator<TttaChooseView> {
  constructor(view: TttaChooseView) {
    super(view, 'TttaChooseMediator');
  }
}
