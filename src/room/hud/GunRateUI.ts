import type { T_Gun } from '../../config/guns';
import { CONFIG } from '../../core/CONFIG';
import type { Roomer } from '../../core/model/Roomer';
import { um } from '../../core/session/player';
import { stage } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';
import { GunRateItemUI } from './GunRateItemUI';
import { GunRateSkin } from './gunSkins';

const ROW = 70;
const VIEW = 280;
/** The panel is so much higher than its rows, and stands so far above the gun's plate. */
const [FRAME, GAP] = [16, 12];
const FOLD = 200;
const STAYS = 7000;

/** The rates that the own gun can be set to, the highest first. */
export class GunRateUI extends GunRateSkin {
  private readonly rows: GunRateItemUI[] = [];

  constructor(
    private readonly guns: readonly T_Gun[],
    isLeft: boolean,
    private readonly roomer: Roomer,
  ) {
    super();
    this.eventMode = 'passive';
    Object.assign(this.bg, { width: stage.width, height: stage.height });
    this.bg.on('pointertap', this.closeUI, this);
    this.root.position.set(isLeft ? 332 : stage.width - 330, stage.height - 40);
  }

  /** Lists what can be chosen now, with the gun's own rate in view. */
  setRatePos(gunId: number): void {
    const own = um().getMaxGunID();
    const highest = own + um().getAddLevel() + this.roomer.getGunAddLevel();
    const guns = this.guns.filter(({ id }) => id <= highest).reverse();
    this.listGroup.removeChildren();
    for (const [i, gun] of guns.entries()) {
      const row = (this.rows[i] ??= new GunRateItemUI());
      row.setData(gun, gun.id === gunId, gun.id > own);
      row.y = ROW * i;
      this.listGroup.addChild(row);
    }
    const height = Math.min(VIEW, ROW * guns.length);
    this.rates.height = height + FRAME;
    this.rates.y = -this.rates.height - GAP;
    this.scroller.height = height;
    this.scroller.scrollV = 0;
    const at = guns.findIndex(({ id }) => id === gunId);
    if (at >= 0) CONFIG.autoScrollVPos(this.scroller, VIEW, ROW, guns.length, at + 1);
  }
  openUI(): void {
    this.bg.eventMode = 'static';
    this.root.scaleY = 0;
    removeTweens(this.root);
    tween(this.root).to({ scaleY: 1 }, FOLD).wait(STAYS).call(this.closeUI, this);
  }
  closeUI(): void {
    this.bg.eventMode = 'none';
    removeTweens(this.root);
    tween(this.root)
      .to({ scaleY: 0 }, FOLD)
      .call(() => this.removeFromParent());
  }

  override destroy(): void {
    if (this.destroyed) return;
    removeTweens(this.root);
    // Rows that are not listed now hang nowhere.
    for (const row of this.rows) row.destroy();
    super.destroy({ children: true });
  }
}
