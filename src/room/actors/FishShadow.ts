/*
 * Shows a still shadow under a ring that turns by tween until the group is destroyed.
 */
import { TweenTools } from '../../core/effects/TweenTools';
import { Group, Picture } from '../../engine/display';
import { removeTweens } from '../../engine/tween';

const SHADOW_TURN = 3000;

/** Turns where a fish will be once its art has come. */
export class FishShadow extends Group {
  private readonly ring = Object.assign(new Picture('fish_shadow_circle_png'), { middle: true });

  constructor() {
    super();
    this.addChild(Object.assign(new Picture('fish_shadow_png'), { middle: true }), this.ring);
    TweenTools.rotationLoop(this.ring, SHADOW_TURN);
  }
  override destroy(): void {
    // The tween works on the ring, so it is taken off before the ring is destroyed along with the
    // group.
    removeTweens(this.ring);
    super.destroy({ children: true });
  }
}
