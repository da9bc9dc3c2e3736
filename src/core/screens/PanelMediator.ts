import type { Container } from '../../engine/display';
import { NotifyEnum } from '../NotifyEnum';
import { NetManager } from '../net/NetManager';
import { _Notification_ } from '../notify';
import { SimpleMediator } from './SimpleMediator';

/** The controller of a panel: it builds it and takes it down. */
export class PanelMediator<V extends Container & { initView(): void }> extends SimpleMediator<V> {
  override onAdded(): void {
    this.getView().initView();
  }
  override destroy(): void {
    this.getView().destroy();
    // What an answer brings that nobody hears any more stands in the totals.
    if (NetManager.awaits) _Notification_.send(NotifyEnum.SYNC_MAJOR);
  }
}
