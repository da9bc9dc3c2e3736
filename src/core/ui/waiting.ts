import { clearTimer, setTimer } from '../../engine/ticker';
import { popTips } from './tips';
import * as UIUtil from './UIUtil';

const PATIENCE = 5000;
const waits = new Set<number>();

/** Covers the screen until an answer comes; without one the player is told, and `onTimeout` runs. */
export const checkTimeout = (onTimeout?: () => void): void => {
  UIUtil.startLoading();
  const wait = setTimer(() => {
    clearTimeout();
    popTips('网络连接不好获取数据异常');
    onTimeout?.();
  }, PATIENCE);
  waits.add(wait);
};
/** The answer is there: nobody is told any more that it isn't. */
export const clearTimeout = (): void => {
  UIUtil.closeLoading();
  for (const wait of waits) clearTimer(wait);
  waits.clear();
};
