import type { PanelView } from './PanelView';
import { SimpleMediator } from './SimpleMediator';

/** The controller of a panel: it builds it and takes it down. */
export class PanelMediator<V extends PanelView> extends SimpleMediator<V> {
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
