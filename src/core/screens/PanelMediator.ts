import type { Container } from '../../engine/display';
import { SimpleMediator } from './SimpleMediator';

/** The controller of a panel: it builds it and takes it down. */
export class PanelMediator<V extends Container & { initView(): void }> extends SimpleMediator<V> {
  override onAdded(): void {
    this.getView().initView();
  }
  override destroy(): void {
    this.getView().destroy();
  }
}
