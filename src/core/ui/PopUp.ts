import type { Group } from '../../engine/display';
import { CONFIG } from '../CONFIG';
import { Director } from '../screens/Director';
import { UIBase } from '../UIBase';
import { fingerArea } from './fingerArea';
import * as UIUtil from './UIUtil';

/** A small window over a screen, which keeps it: it pops in whenever it is opened and shrinks away. */
export class PopUp extends UIBase {
  declare readonly root: Group;
  declare readonly closeBtn?: Group;
  /** It opens or closes: taps wait. */
  protected moving = false;

  protected override childrenCreated(): void {
    super.childrenCreated();
    const { closeBtn } = this;
    if (!closeBtn) return;
    closeBtn.label = CONFIG.CLOSE_STR;
    closeBtn.hitArea = fingerArea(closeBtn);
    this.bindUIClick(closeBtn, () => this.close());
  }

  open(): void {
    Director.getUILayer().addChild(this);
    this.moving = true;
    UIUtil.popView(this.root, () => {
      this.moving = false;
    });
  }
  /** `then` runs when it is gone. */
  close(then?: () => void): void {
    if (this.moving) return;
    this.moving = true;
    UIUtil.closeView(this.root, () => {
      this.moving = false;
      this.removeFromParent();
      then?.();
    });
  }
  override destroy(): void {
    super.destroy();
    this.removeFromParent();
  }
}
