import { type Container, stage, unloadTree } from '../../engine/display';
import type { Label } from '../../engine/text';
import { tween } from '../../engine/tween';
import { ink } from '../kit';
import { UIBase } from '../UIBase';
import { DARKENS } from './UIWrap';

/** What stays free above and below the tallest window. */
const AIR = 130;
/** The second tap of two comes no later. */
const DOUBLE_TAP = 300;

/** What a dialog says, in the middle of its sheet. */
export const notice = (size: number) =>
  ink({ left: 14, right: 14, top: 12, bottom: 12, size, lineSpacing: 10, align: 'center', verticalAlign: 'middle' });

/** A window over everything that waits for one answer. */
export class Dialog extends UIBase {
  private answered = false;
  /** How high it was drawn. */
  private least?: number;

  /** A tap ends the dialog; `run` hears of it first, and only once. */
  protected answer(button: Container, run?: () => void, grows = false): void {
    if (grows) this.pushUIClickTarget(button);
    else this.pushUIClickTarget(button, ...DARKENS);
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
  /** For a question that opens with a key under the finger: the second tap of two answers nothing. */
  outlastTap(): void {
    const { root } = this;
    if (!root) return;
    root.interactiveChildren = false;
    tween(root).wait(DOUBLE_TAP).set({ interactiveChildren: true });
  }
  /** Goes unanswered with the view that it belongs to. */
  closeWith(owner: Container): void {
    const close = (): void => this.destroy();
    owner.once('offStage', close);
    this.once('offStage', () => owner.off('offStage', close));
  }
  /** Makes the window as high as its message needs, and never lower than it was drawn. */
  protected fitTo(message: Label): void {
    const { root } = this;
    if (!root) return;
    this.least ??= root.height;
    root.height = this.least;
    root.height = Math.min(this.least + Math.max(0, message.textHeight - message.height), stage.height - AIR);
  }
  override destroy(): void {
    super.destroy();
    this.removeFromParent();
    unloadTree(this);
  }
}
