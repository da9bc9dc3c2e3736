import { CONFIG } from '../../core/CONFIG';
import { checkUserGunId } from '../../core/session/guns';
import { um } from '../../core/session/player';
import { MathUtils } from '../../core/util/MathUtils';
import { ease, removeTweens, sized, tween } from '../../engine/tween';
import { GunUpLvTipsSkin } from './gunSkins';

const ASIDE = 180;
const SLIDE = 200;

/** Offers beginners a better gun for nothing, over the unlock key. */
export class GunUpLvTipsView extends GunUpLvTipsSkin {
  private wobbles = false;

  constructor(private readonly rest: number) {
    super();
    this.x = rest;
    this.on('pointertap', () => CONFIG.openZeroGunGift());
  }
  freshData(): void {
    this.visible = !checkUserGunId(CONFIG.zeroGunRate) && !um().getLbBoughtById(um().getZeroGiftId());
    if (this.visible && !this.wobbles) this.play();
  }
  /** Makes room for the panel that unfolds below it. */
  slide(aside: boolean): void {
    removeTweens(this);
    tween<GunUpLvTipsView>(this).to({ x: this.rest + (aside ? ASIDE : 0) }, SLIDE);
  }
  private play(): void {
    this.wobbles = true;
    const { pao3 } = this;
    const { x, y, angle } = pao3;
    const [a, b, c] = [5, 4, 2.5].map((most) => MathUtils.getRandomValue(-most, most));
    tween(pao3, { loop: true })
      .to({ angle: a, scaleX: 0.98, scaleY: 1.02 }, 200, ease.sineOut)
      .to({ angle: b, scaleX: 1.02, scaleY: 0.98 }, 300, ease.sineInOut)
      .to({ angle: c, ...sized(1) }, 250, ease.backInOut)
      .to({ angle, ...sized(1) }, 300, ease.quadOut)
      .wait(1000)
      .set({ x, y });
  }
  override destroy(): void {
    if (this.destroyed) return;
    removeTweens(this);
    removeTweens(this.pao3);
    super.destroy({ children: true });
  }
}
