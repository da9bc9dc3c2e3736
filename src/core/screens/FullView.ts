import { Group } from '../../engine/display';
import { CONFIG } from '../CONFIG';
import type { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { type Press, UIWrap } from '../ui/UIWrap';

/** A view as large as the stage: it builds its skin in `initView` and reports what the player does. */
export class FullView extends Group {
  private readonly _btns: UIWrap[] = [];

  constructor() {
    super();
    this.width = CONFIG.width;
    this.height = CONFIG.height;
  }

  send(id: NotifyEnum, data: unknown = null): void {
    _Notification_.send(id, data);
  }

  /** Gives a button its look, its sound and its action. */
  bindClick(
    target: Group,
    handler: Press,
    receiver: unknown = this,
    autoAnchor = false,
    effectType = 1,
    shineSize: readonly number[] = [],
  ): void {
    if (!handler) {
      console.error('func is null');
      return;
    }
    const button = new UIWrap(target, autoAnchor, effectType, shineSize);
    button.onClick = handler.bind(receiver);
    this._btns.push(button);
  }

  noEffectDestory(): void {
    this.releaseButtons();
  }
  override destroy(): void {
    this.releaseButtons();
  }

  private releaseButtons(): void {
    while (this._btns.length) this._btns.pop()?.destroy();
  }
}
