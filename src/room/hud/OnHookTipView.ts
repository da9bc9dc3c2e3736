import { ALL, words } from '../../core/kit';
import { OnHookModel } from '../../core/model/OnHookModel';
import { Director } from '../../core/screens/Director';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, picture, skinned } from '../../engine/skin';

const OnHookTip = group({ width: 340, height: 62 }, picture('cui_tipbg_png', { borders: 24, ...ALL })).with({
  tipLab: words('自动挂机中…', { x: 40, centerY: 0, size: 28, bold: true }),
  closeBtn: group({ right: 10, centerY: 0, width: 46, height: 46, middle: true }, picture('cui_close_png', ALL)),
});

/** Over the own seat while the game plays by itself. */
export class OnHookTipView extends skinned(OnHookTip) {
  private readonly button = new UIWrap(this.closeBtn);

  constructor() {
    super();
    this.pivot.x = 170;
    this.button.onClick = () => Director.getModelByKey(OnHookModel).stop();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.button.destroy();
    super.destroy({ children: true });
  }
}
