/*
 * Shows a small plate with a cross that stops the automatic play. The cross just tells OnHookModel
 * to stop; the view does not take itself down, so that is left to whoever put it up.
 */
import { ALL, crossAt, words } from '../../core/kit';
import { OnHookModel } from '../../core/model/OnHookModel';
import { Director } from '../../core/screens/Director';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, picture, skinned } from '../../engine/skin';
import { widen } from './places';

const WIDTH = 340;
const PLATE = 186;
/** Past the turret, over the own keys. */
const ASIDE = { out: 74, up: 50 };
const OnHookTip = group({ width: WIDTH, height: 62 }).with({
  plate: group({ y: -ASIDE.up, width: PLATE, height: 50 }, picture('cui_tipbg_png', { borders: 20, ...ALL })).with({
    tipLab: words('自动挂机中…', { x: 12, centerY: 0, size: 21, bold: true }),
    closeBtn: crossAt({ right: 4, centerY: 0, width: 34, height: 34 }),
  }),
});

/** Beside the own turret while the game plays by itself. */
export class OnHookTipView extends skinned(OnHookTip) {
  private readonly button = new UIWrap(this.closeBtn);

  constructor(isLeft: boolean) {
    super();
    // The view is placed by its middle, so the plate lies equally far out on either side.
    this.pivot.x = WIDTH / 2;
    // At the left the plate begins at -74; at the right it begins at 228 and ends at 414, which is
    // 74 past the width of 340.
    this.plate.x = isLeft ? -ASIDE.out : WIDTH + ASIDE.out - PLATE;
    widen(this.closeBtn);
    this.button.onClick = () => Director.getModelByKey(OnHookModel).stop();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.button.destroy();
    super.destroy({ children: true });
  }
}
