import type { Container } from '../../engine/display';
import { clearTimer, setTimer } from '../../engine/ticker';
import { popTips } from '../ui/tips';
import * as UIUtil from '../ui/UIUtil';
import { Director } from './Director';
import { MediatorBase } from './MediatorBase';

const DATA_TIMEOUT = 5000;

/** The controller of a panel that may wait for data before it shows anything. */
export class SimpleMediator<V extends Container = Container> extends MediatorBase<V> {
  protected timeId = -1;

  /** Covers the panel until its data is there; without an answer it closes. */
  checkTimeout(): void {
    UIUtil.startLoading();
    clearTimer(this.timeId);
    this.timeId = setTimer(() => {
      this.clearTimeout();
      popTips('网络连接不好获取数据异常');
      Director.popViewOf(this.getView());
    }, DATA_TIMEOUT);
  }
  clearTimeout(): void {
    UIUtil.closeLoading();
    clearTimer(this.timeId);
    this.timeId = -1;
  }

  override unsubscrib(): void {
    // A panel that closes first takes its wait along: later it would close whatever is on top then.
    if (this.timeId !== -1) this.clearTimeout();
    super.unsubscrib();
  }
}
