/*
 * Rocks an item's icon over a turning light for a second, then sends the boss's fish on with
 * `USE_HULU`. The fish is kept in `fish` until then; a new `setData` sends the one still waiting,
 * while `destroy` drops it unsent. After a show the horn leaves the stage but can be used again.
 */
import { TweenTools } from '../../../core/effects/TweenTools';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { IconUtil } from '../../../core/res/IconUtil';
import type { Container } from '../../../engine/display';
import { group, picture, skinned } from '../../../engine/skin';
import { removeTweens, tween } from '../../../engine/tween';
import type { AppMsg } from '../../../proto';

const CallTipSkin = group({ width: 170, height: 170 }).with({
  guangBmp: picture('pan_light_png', { x: 85, y: 85, middle: true }),
  iconBmp: picture('', { x: 85, y: 85, middle: true, scale: 1.4 }),
});

/** The horn that somebody blows at his seat; then the boss comes. */
export class CallTipEffect extends skinned(CallTipSkin) {
  private fish?: AppMsg.AddFish;

  constructor() {
    super();
    this.eventMode = 'none';
    // Half of the 170 square, so the horn is placed by its middle.
    this.pivot.set(85, 85);
  }

  setData(itemId: number, fish: AppMsg.AddFish): void {
    // Another horn within the same second: the first one's boss comes now.
    this.call();
    this.fish = fish;
    IconUtil.getPropIconAsync(itemId, (texture) => {
      // The icon may arrive after the room has closed and the horn is gone.
      if (texture && !this.destroyed) this.iconBmp.texture = texture;
    });
    // A show that was cut short leaves both at some angle.
    this.iconBmp.angle = this.guangBmp.angle = 0;
    TweenTools.rotationLoop(this.guangBmp, 2000);
    const rock = tween<Container>(this.iconBmp);
    // Five moves of 200 ms make the second.
    for (const angle of [10, -10, 10, -10, 0]) rock.to({ angle }, 200);
    rock.call(() => {
      this.call();
      this.removeFromParent();
    });
  }
  override destroy(): void {
    this.still();
    this.fish = undefined;
    super.destroy({ children: true });
  }

  private call(): void {
    const { fish } = this;
    this.still();
    // Emptied before sending, so a listener that starts this horn again can't send the same fish
    // twice.
    this.fish = undefined;
    if (fish) _Notification_.send(NotifyEnum.USE_HULU, { isBoss: true, fish });
  }
  private still(): void {
    removeTweens(this.iconBmp);
    removeTweens(this.guangBmp);
  }
}
