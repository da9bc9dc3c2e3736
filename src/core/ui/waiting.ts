import { clearTimer, setTimer } from '../../engine/ticker';
import { popTips } from './tips';
import * as UIUtil from './UIUtil';

const PATIENCE = 5000;

/** For whoever has waited long enough. */
export const tellNoAnswer = (): void => {
  popTips('网络连接不好获取数据异常');
};

/** Covers the screen until an answer comes; without one the player is told. */
export class Waiting {
  private timer = -1;

  begin(onTimeout?: () => void): void {
    UIUtil.startLoading();
    clearTimer(this.timer);
    this.timer = setTimer(() => {
      this.end();
      tellNoAnswer();
      onTimeout?.();
    }, PATIENCE);
  }
  /** The answer is there, or nobody wants it any more. */
  end(): void {
    UIUtil.closeLoading();
    clearTimer(this.timer);
    this.timer = -1;
  }
  get isOn(): boolean {
    return this.timer !== -1;
  }
}
