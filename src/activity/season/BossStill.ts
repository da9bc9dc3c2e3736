import { Group } from '../../engine/display';
import { picture } from '../../engine/skin';
import { ease, removeTweens, tween } from '../../engine/tween';
import { stillSize } from '../parts/stillSize';
import type { SeasonDress } from './dress';

const [FLOAT, HIGH] = [1600, 10];

/** The season's boss, as it hovers in its windows. */
export class BossStill extends Group {
  private readonly still;

  constructor({ picture: key }: SeasonDress, size: number) {
    super();
    this.still = this.addChild(picture(key, { middle: true, scale: stillSize(key, size) })({}));
    this.eventMode = 'none';
    tween(this.still, { loop: true }).to({ y: -HIGH }, FLOAT, ease.sineInOut).to({ y: 0 }, FLOAT, ease.sineInOut);
  }
  override destroy(): void {
    if (this.destroyed) return;
    removeTweens(this.still);
    super.destroy({ children: true });
  }
}
