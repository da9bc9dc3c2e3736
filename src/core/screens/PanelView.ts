import type { Group } from '../../engine/display';
import { CONFIG } from '../CONFIG';
import type { UIBase } from '../UIBase';
import { fingerArea } from '../ui/fingerArea';
import * as UIUtil from '../ui/UIUtil';
import { Director } from './Director';
import { goOn, type Queue } from './queues';
import { ViewBase } from './ViewBase';

/** The skin of a window: what grows, and usually a cross. */
export type WindowUI = UIBase & { readonly root: Group; readonly closeBtn?: Group };

/** A panel that pops in when it opens and shrinks away when the player closes it. */
export abstract class PanelView<U extends WindowUI = WindowUI> extends ViewBase {
  /** The queues of pop-ups that go on when the player closes it. */
  protected readonly queues: readonly Queue[] = [];
  protected ui!: U;
  /** It opens or closes: taps on the cross wait. */
  protected moving = false;

  /** Builds the panel; its mediator calls it once it stands on the stack. */
  abstract initView(): void;

  protected open(ui: U): U {
    this.ui = this.addChild(ui);
    const { closeBtn } = ui;
    if (closeBtn) {
      closeBtn.label = CONFIG.CLOSE_STR;
      closeBtn.hitArea = fingerArea(closeBtn);
      ui.bindUIClick(closeBtn, () => this.closeView());
    }
    this.playAni();
    return ui;
  }
  playAni(): void {
    this.moving = true;
    UIUtil.popView(this.ui.root, () => {
      this.moving = false;
    });
  }
  /** `then` runs when it is gone. */
  closeView(then?: () => void): void {
    if (this.moving) return;
    this.moving = true;
    UIUtil.closeView(this.ui.root, () => {
      this.leave();
      then?.();
    });
  }
  /** Closes without a show. What lies over it stays. */
  protected leave(): void {
    Director.popViewOf(this, false);
    goOn(this.queues);
  }

  override destroy(): void {
    this.ui?.destroy();
    this.removeFromParent();
  }
}
