/*
 * Shows a text in a titled panel with a closing cross. `CareTipsView` takes the text when it is
 * made, but fills it in only when `initView` opens the panel; `CareTipsMediator` hands such a view
 * to PanelMediator under its own name.
 */
import { skinned } from '../../engine/skin';
import type { TextRun } from '../../engine/text';
import { cross, ink, panel, sheet } from '../kit';
import { PanelMediator } from '../screens/PanelMediator';
import { PanelView } from '../screens/PanelView';
import { UIBase } from '../UIBase';

const CareTipsSkin = panel('温馨提示', 660, 380, {
  paper: sheet({ left: 40, right: 40, top: 68, bottom: 40 }).with({
    infoLab: ink({ left: 28, right: 28, top: 16, bottom: 16, size: 28, lineSpacing: 12, verticalAlign: 'middle' }),
  }),
  closeBtn: cross,
});
class CareTipsUI extends skinned(CareTipsSkin, UIBase) {}

/** A piece of advice, as a panel. */
export class CareTipsView extends PanelView<CareTipsUI> {
  constructor(private readonly runs: readonly TextRun[]) {
    super();
  }
  initView(): void {
    // `open` answers the panel, so the text goes straight into its label, as the runs that were
    // given.
    this.open(new CareTipsUI()).infoLab.runs = this.runs;
  }
}

export class CareTipsMediator extends PanelMediator<CareTipsView> {
  constructor(view: CareTipsView) {
    super(view, 'CareTipsMediator');
  }
}
