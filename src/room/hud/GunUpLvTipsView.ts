import { packOf } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import { checkUserGunId } from '../../core/session/guns';
import { um } from '../../core/session/player';
import { MathUtils } from '../../core/util/MathUtils';
import { getTimer } from '../../engine/clock';
import { ease, removeTweens, sized, tween } from '../../engine/tween';
import { GunUpLvTipsSkin } from './gunSkins';

const ASIDE = 180;
const SLIDE = 200;

/** A key that comes where a finger was about to tap something else waits for the next one. */
const RESTS = 1000;

/** Offers beginners a better gun for next to nothing, over the unlock key. */
export class GunUpLvTipsView extends GunUpLvTipsSkin {
  private wobbles = false;
  private restsAt = 0;

  constructor(private readonly rest: number) {
    super();
    this.x = rest;
    this.on('pointertap', () => getTimer() >= this.restsAt && CONFIG.openZeroGunGift());
  }
  freshData(): void {
    const wasVisible = this.visible;
    // It hangs where somebody new may aim his first shot.
    this.visible =
      !CONFIG.isFirstEnterRoom && !checkUserGunId(CONFIG.zeroGunRate) && !um().getLbBoughtById(um().getZeroGiftId());
    this.priceLab.text = `${packOf(um().getZeroGiftId())?.price[1] ?? 0}元`;
    if (!this.visible) return;
    if (!wasVisible) this.restsAt = getTimer() + RESTS;
    if (!this.wobbles) this.play();
  }
  /** Makes room for the panel that unfolds below it. */
  slide(aside: boolean): void {
    removeTweens(this);
    this.restsAt = getTimer() + SLIDE + RESTS;
    tween<GunUpLvTipsView>(this).to({ x: this.rest + (aside ? ASIDE * this.scale.x : 0) }, SLIDE);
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
