import { run, type Script } from '../../core/motion/script';
import { PanelView, type WindowUI } from '../../core/screens/PanelView';
import type { Queue } from '../../core/screens/queues';
import { Order } from '../../core/session/orders';
import { payOut, type Won } from '../../core/session/prizes';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';

/** A window to sign in: who closes it without having done so gets today's reward on the way out. */
export abstract class SignInView<U extends WindowUI> extends PanelView<U> {
  protected override readonly queues: readonly Queue[] = ['next'];
  protected readonly order = new Order(() => {
    if (!this.due) this.closeLate();
  });
  private isClosing = false;
  /** Shows what is won and not seen yet. */
  private due?: () => void;
  private stop = (): void => {};

  protected abstract get isOpen(): boolean;
  protected abstract sign(): void;
  /** What was won has been looked at. */
  protected seen(): void {}

  /** The answer is there; a show may come before what it has won. */
  protected pay(won: readonly Won[], before?: Script): void {
    const after = (): void => {
      this.seen();
      this.closeLate();
    };
    const show = payOut(won, { after });
    this.due = () => {
      this.due = undefined;
      this.stop();
      show();
    };
    this.order.end();
    RedTipsUitls.refresh(RedTipsUitls.GIFT);
    if (before) this.stop = run(before, () => this.due?.());
    else this.due();
  }
  private closeLate(): void {
    if (!this.isClosing || this.destroyed) return;
    this.isClosing = false;
    super.closeView();
  }
  override closeView(then?: () => void): void {
    if (this.isClosing) return;
    if (!this.isOpen) super.closeView(then);
    else {
      this.isClosing = true;
      this.sign();
    }
  }
  override destroy(): void {
    this.due?.();
    if (this.order.isOpen) this.order.leave();
    super.destroy();
  }
}
