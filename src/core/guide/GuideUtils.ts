/*
 * Puts the guide's mask and its tapping finger on the UI layer and takes them off again.
 * showMaskTips waits for the group 'guide' to load, then builds or reuses the mask and lets
 * showEFClick lay the finger on its hole. Calling instance also hooks destory to Guide.hide, so
 * that the guide can clear both.
 */
import type { T_Guide } from '../../config/welfare';
import { type Clip, hasClip } from '../../engine/clip';
import type { Container } from '../../engine/display';
import { CONFIG } from '../CONFIG';
import * as LoaderUtils from '../res/LoaderUtils';
import { ResUtils } from '../res/ResUtils';
import { Director } from '../screens/Director';
import { Guide } from './Guide';
import { GuideMaskTips } from './GuideMaskTips';

const SHEET = 'guide_click';
const CLIP = 'guild_click';

/** What the guide lays over the screen: the dimmed stage with its hole, and a finger that taps. There is one of each. */
export class GuideUtils {
  private static made?: GuideUtils;
  private tips?: GuideMaskTips;
  private click?: Clip;

  static instance(): GuideUtils {
    GuideUtils.made ??= new GuideUtils();
    Guide.hide = () => GuideUtils.made?.destory();
    return GuideUtils.made;
  }

  showMaskTips(record: T_Guide, x: number, y: number): void {
    LoaderUtils.loadGroup('guide', ['guide'], () => {
      // The player may have left, or be through, by now.
      if (!CONFIG.openGuide || Guide.curStep !== record.id) return;
      this.tips ??= new GuideMaskTips();
      this.tips.show(record, x, y, 1);
      Director.getUILayer().addChild(this.tips);
      this.showEFClick(this.tips, this.tips.hole.x, this.tips.hole.y);
    });
  }
  hideMaskTips(): void {
    this.hideEFClick();
    this.tips?.removeFromParent();
  }
  showEFClick(parent: Container, x: number, y: number, scale = 1): void {
    if (!this.click) {
      // Without the clip the mask shows without a finger; the next call looks for it again.
      if (!hasClip(SHEET, CLIP)) return;
      this.click = ResUtils.getMC(SHEET, CLIP);
      this.click.eventMode = 'none';
      // The clip's point (100, 100) comes to lie on x and y, and scaling leaves it there.
      this.click.pivot.set(100, 100);
    }
    this.click.position.set(x, y);
    this.click.scale.set(scale);
    this.click.play('play', -1);
    parent.addChild(this.click);
  }
  hideEFClick(): void {
    this.click?.stop(1);
    this.click?.removeFromParent();
  }
  destory(): void {
    // The finger leaves the mask first, since the mask destroys its children too. Emptying the
    // fields lets the next show build both anew.
    this.hideEFClick();
    this.click?.destroy();
    this.tips?.destroy();
    this.tips = this.click = undefined;
  }
}
