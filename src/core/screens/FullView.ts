import { type Container, Group } from '../../engine/display';
import { CONFIG } from '../CONFIG';
import type { NotifyEnum } from '../NotifyEnum';
import type { Carrying } from '../notified';
import { _Notification_ } from '../notify';
import { Buttons, type PressLook } from '../ui/Buttons';
import type { Press } from '../ui/UIWrap';
import { Director } from './Director';
import { goOn, type Queue } from './queues';

/** A view as large as the stage: it builds its skin in `initView` and reports what the player does. */
export class FullView extends Group {
  /** The queues of pop-ups that go on when the player closes it. */
  protected readonly queues: readonly Queue[] = [];
  private readonly _btns = new Buttons();

  constructor() {
    super();
    this.width = CONFIG.width;
    this.height = CONFIG.height;
  }

  send<K extends NotifyEnum>(id: K, ...data: Carrying<K>): void {
    _Notification_.send(id, ...data);
  }

  /** Gives a button its look, its sound and its action. */
  bindClick(target: Container, handler: Press, receiver: unknown = this, ...look: PressLook): void {
    this._btns.bind(target, handler, receiver, look);
  }

  /** `then` runs when it is gone. What lies over it stays. */
  closeView(then?: () => void): void {
    Director.popViewOf(this, false);
    goOn(this.queues);
    then?.();
  }

  noEffectDestory(): void {
    this._btns.release();
  }
  override destroy(): void {
    this._btns.release();
  }
}
