import { type Container, Group } from '../../engine/display';
import { CONFIG } from '../CONFIG';
import type { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { Buttons, type PressLook } from '../ui/Buttons';
import type { Press } from '../ui/UIWrap';

/** A view as large as the stage: it builds its skin in `initView` and reports what the player does. */
export class FullView extends Group {
  private readonly _btns = new Buttons();

  constructor() {
    super();
    this.width = CONFIG.width;
    this.height = CONFIG.height;
  }

  send(id: NotifyEnum, data: unknown = null): void {
    _Notification_.send(id, data);
  }

  /** Gives a button its look, its sound and its action. */
  bindClick(target: Container, handler: Press, receiver: unknown = this, ...look: PressLook): void {
    this._btns.bind(target, handler, receiver, look);
  }

  noEffectDestory(): void {
    this._btns.release();
  }
  override destroy(): void {
    this._btns.release();
  }
}
