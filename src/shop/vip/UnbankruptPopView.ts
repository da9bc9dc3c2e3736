/*
 * Shows a popup with an amount of coins and closes it at a tap. The amount is fixed when the view
 * is built and written once in initView; the mediator adds nothing but its name.
 */
import { gold, panel, sheet, words } from '../../core/kit';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { UIBase } from '../../core/UIBase';
import { StringUtils } from '../../core/util/StringUtils';
import { group, picture, skinned } from '../../engine/skin';

const UnbankruptPopSkin = panel('救济金', 620, 390, {
  paper: sheet({ left: 40, right: 40, top: 66, height: 220 }).with({
    heap: picture('charge_103_png', { centerX: 0, y: 8 }),
    amount: group({ centerX: 0, y: 152 }).with({ awardLab: gold('', { size: 44 }) }),
  }),
  hint: words('点击屏幕继续', { centerX: 0, bottom: 44, size: 24 }),
});
class UnbankruptPopUI extends skinned(UnbankruptPopSkin, UIBase) {}

/** Tells of the coins that saved an empty purse. */
export class UnbankruptPopView extends PanelView<UnbankruptPopUI> {
  constructor(private readonly amount: number) {
    super();
  }
  initView(): void {
    const ui = this.open(new UnbankruptPopUI());
    // The raw number is turned into the game's short form for coins here, so callers pass it
    // unformatted.
    ui.awardLab.text = StringUtils.GoldToFormat(this.amount);
    // The panel takes no pointer events by itself; without this the tap below would never arrive.
    ui.eventMode = 'static';
    ui.on('pointertap', () => this.closeView());
  }
}
export class UnbankruptPopMediator extends PanelMediator<UnbankruptPopView> {
  constructor(view: UnbankruptPopView) {
    super(view, 'UnbankruptPopMediator');
  }
}
