import { CONFIG } from '../core/CONFIG';
import { Order } from '../core/session/orders';
import { payOut, type Won } from '../core/session/payOut';
import { popTips } from '../core/ui/tips';
import type { MsgActionDefine } from '../proto';
import { EventPage } from './EventPage';

const PAGE = 10;

/** Draws of one or ten for tickets. What is won is paid once: after the show, or as soon as the page goes. */
export class DrawPage extends EventPage {
  /** What a draw costs, and the message that asks for it. */
  protected readonly ticket: number = 0;
  protected readonly requestId: (typeof MsgActionDefine)[keyof typeof MsgActionDefine] = 0 as never;
  private readonly order = new Order(() => this.freshProp());
  /** Won and not shown yet. */
  private due?: () => void;
  /** The player doesn't want to see the show. */
  protected isSkipping = false;

  constructor() {
    super();
    this.guard(this.order);
  }
  override get busy(): boolean {
    return this.order.isOpen || !!this.due;
  }
  /** Shows how many tickets are left. */
  protected freshProp(): void {}
  /** Plays the show of a draw; `done` brings the prizes. */
  protected play(done: () => void): void {
    done();
  }
  /** All is seen. */
  protected seen(): void {}

  protected get tickets(): number {
    return CONFIG.getPropNum(this.ticket);
  }
  protected draw(count: number): void {
    if (this.busy) popTips('不要疯狂点击哦');
    else if (this.tickets < count) popTips('道具数量不足~');
    else {
      this.order.ask([{ itemId: this.ticket, count }], { count }, this.requestId);
      this.freshProp();
    }
  }
  protected drawn(won: readonly Won[]): void {
    this.order.end();
    this.due?.();
    const show = payOut(won, { large: PAGE, page: PAGE, after: () => this.seen() });
    const due = (): void => {
      if (this.due === due) this.due = undefined;
      show();
    };
    this.due = due;
    if (this.isSkipping) due();
    else this.play(due);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.due?.();
    super.destroy();
  }
}
