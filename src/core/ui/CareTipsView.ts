import { skinned } from '../../engine/skin';
import type { TextRun } from '../../engine/text';
import { CONFIG } from '../CONFIG';
import { cross, ink, panel, sheet } from '../kit';
import { Director } from '../screens/Director';
import { SimpleMediator } from '../screens/SimpleMediator';
import { ViewBase } from '../screens/ViewBase';
import { UIBase } from '../UIBase';
import * as UIUtil from './UIUtil';

const CareTipsSkin = panel('温馨提示', 660, 380, {
  paper: sheet({ left: 40, right: 40, top: 68, bottom: 40 }).with({
    infoLab: ink({ left: 28, right: 28, top: 16, bottom: 16, size: 28, lineSpacing: 12, verticalAlign: 'middle' }),
  }),
  closeBtn: cross,
});
class CareTipsUI extends skinned(CareTipsSkin, UIBase) {}

/** A piece of advice, as a panel. */
export class CareTipsView extends ViewBase {
  private _ui?: CareTipsUI;
  /** It opens or closes: taps wait. */
  private _bPop = false;

  constructor(private readonly runs: readonly TextRun[]) {
    super();
  }

  initView(): void {
    const ui = this.addChild(new CareTipsUI());
    this._ui = ui;
    ui.closeBtn.label = CONFIG.CLOSE_STR;
    ui.pushUIClickTarget(ui.closeBtn);
    ui.closeBtn.on('pointertap', this.close, this);
    this.setRuleLab(this.runs);
    this.playAni();
  }
  setRuleLab(runs: readonly TextRun[]): void {
    if (this._ui) this._ui.infoLab.runs = runs;
  }
  playAni(): void {
    if (!this._ui) return;
    this._bPop = true;
    UIUtil.popView(this._ui.root, () => {
      this._bPop = false;
    });
  }
  override destroy(): void {
    this._ui?.destroy();
    this._ui = undefined;
    this.removeFromParent();
  }

  private close(): void {
    if (this._bPop || !this._ui) return;
    this._bPop = true;
    // Whatever closed it meanwhile, the panel below stays.
    UIUtil.closeView(this._ui.root, () => this._ui && Director.popView(false));
  }
}

export class CareTipsMediator extends SimpleMediator<CareTipsView> {
  constructor(view: CareTipsView) {
    super(view, 'CareTipsMediator');
  }
  override onAdded(): void {
    this.getView().initView();
  }
  override destroy(): void {
    this.getView().destroy();
  }
  override noEffectDestory(): void {
    this.destroy();
  }
}
