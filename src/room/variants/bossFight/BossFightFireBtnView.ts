/*
 * Passes taps to the callback given at construction, except during a rest of 500 ms. useSkill
 * begins that rest, and its own callback runs when the shade has finished.
 */
import { ALL } from '../../../core/kit';
import { SkillMask } from '../../../core/motion/SkillMask';
import { UIBase } from '../../../core/UIBase';
import { group, picture, skinned } from '../../../engine/skin';

const REST = 500;
const SIZE = 150;
const BossFightFireBtnSkin = group({ width: SIZE, height: SIZE }).with({
  icon: picture('bossFight_fire_png', ALL),
  iconMask: picture('bossFight_fire_png', ALL),
  proGroup: group({ x: SIZE / 2, y: SIZE / 2 }),
});

/** Feeds the laser with a core: the shot leaves when the short rest after the tap is over. */
export class BossFightFireBtnView extends skinned(BossFightFireBtnSkin, UIBase) {
  private readonly shade = new SkillMask(this.proGroup, 70);
  private resting = false;

  constructor(tap: () => void) {
    super();
    this.width = this.height = SIZE;
    this.pivot.set(SIZE / 2, SIZE / 2);
    // The mask repeats the icon's picture, so the shade keeps to its shape.
    this.proGroup.mask = this.iconMask;
    this.bindUIClick(this, () => {
      if (!this.resting) tap();
    });
  }
  useSkill(fire: () => void): void {
    this.resting = true;
    this.shade.start(REST, () => {
      // Cleared before firing, so that fire itself may begin the next rest.
      this.resting = false;
      fire();
    });
  }
  override destroy(): void {
    this.shade.stop();
    super.destroy();
  }
}
