import type { Container } from '../../engine/display';
import { type Press, UIWrap } from './UIWrap';

/** How a button takes a press: see `UIWrap`. */
export type PressLook = [autoAnchor?: boolean, effectType?: number, shineSize?: readonly number[]];

/** The buttons of one screen: they end with it. */
export class Buttons {
  private readonly wraps: UIWrap[] = [];

  bind(target: Container, handler: Press, receiver: unknown, look: PressLook): void {
    if (handler) this.add(target, look).onClick = handler.bind(receiver);
    else console.error('func is null');
  }
  add(target: Container, look: PressLook): UIWrap {
    const wrap = new UIWrap(target, ...look);
    this.wraps.push(wrap);
    return wrap;
  }
  release(): void {
    while (this.wraps.length) this.wraps.pop()?.destroy();
  }
}
