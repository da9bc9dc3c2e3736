import { type Container, stage } from '../../engine/display';
import type { Label } from '../../engine/text';
import { UIBase } from '../UIBase';

const GROWS = 1;
const DARKENS = 2;
/** What stays free above and below the tallest window. */
const AIR = 130;

/** A window over everything that waits for one answer. */
export class Dialog extends UIBase {
  private answered = false;

  /** A tap ends the dialog; `run` hears of it first, and only once. */
  protected answer(button: Container, run?: () => void, grows = false): void {
    this.pushUIClickTarget(button, false, grows ? GROWS : DARKENS);
    button.on('pointertap', () => {
      if (this.answered) return;
      this.answered = true;
      try {
        run?.();
      } finally {
        this.destroy();
      }
    });
  }
  /** Makes the window as high as its message needs, and never lower than it was drawn. */
  protected fitTo(message: Label, least: number): void {
    const { root } = this;
    if (!root) return;
    root.height = least;
    root.height = Math.min(least + Math.max(0, message.textHeight - message.height), stage.height - AIR);
  }
  override destroy(): void {
    super.destroy();
    this.removeFromParent();
  }
}
