import type { MessageOf } from '../core/net/MessageDispatcher';
import { Answers } from '../core/screens/Answers';
import type { Order } from '../core/session/orders';
import { Buttons, type PressLook } from '../core/ui/Buttons';
import type { Press } from '../core/ui/UIWrap';
import { Component, type Container } from '../engine/display';
import { MsgActionDefine } from '../proto';

/** One tab of an event's window. It is made when it is first shown, and kept until the window closes. */
export class EventPage extends Component {
  private readonly answers = new Answers();
  private readonly buttons = new Buttons();

  /** A draw plays: the window stays as it is. */
  get busy(): boolean {
    return false;
  }
  /** Asks the server for what it shows, each time it comes up. */
  ask(): void {}

  protected hear<I extends number, M = MessageOf<I>>(id: I, handler: (message: M) => void): void {
    this.answers.hear(id, handler);
  }
  answer(id: number, message: object): boolean {
    return this.answers.pass(id, message);
  }
  /** A refusal gives back what an order has taken. */
  protected guard(order: Order): void {
    this.hear(MsgActionDefine.CommonErr, () => {
      if (order.isOpen) order.end(true);
    });
  }
  protected bindClick(target: Container, handler: Press, ...look: PressLook): void {
    this.buttons.bind(target, handler, this, look);
  }

  override destroy(): void {
    if (this.destroyed) return;
    this.buttons.release();
    super.destroy({ children: true });
  }
}
