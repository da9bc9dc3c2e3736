import { T_FlyShow_Table, T_GBShow_Table, T_GunShow_Table, T_Msshow_Table } from '../../config/guns';
import { GunShowView } from '../../core/ui/GunShowView';

/** The middle of the stage of an `OfferBoard`; turrets are small beside spirits. */
const MIDDLE = { x: 154, y: 200 };
const SIZES = { gun: 1.2, wing: 0.9, spirit: 0.82 };
/** A spirit with a companion needs more room. */
const WIDE: Readonly<Record<number, number>> = { 91009: 0.78 };

/** What a pack is about, alive: a gun, a wing, a divine weapon's spirit or the gun it is, a secretary. */
export class Showpiece extends GunShowView {
  private shown = '';

  constructor(
    private readonly at = MIDDLE,
    private readonly size = 1,
  ) {
    super();
    for (const part of [this.gunNameLab, this.sxBg, this.sxLab]) part.alpha = 0;
    this.closeTouch();
  }
  present(itemId: number, asGun = false): void {
    const wanted = `${itemId} ${asGun}`;
    if (this.shown === wanted) return;
    this.shown = wanted;
    const weapon = T_GBShow_Table.getVoByKey(itemId);
    const gun = weapon && asGun ? weapon : T_GunShow_Table.getVoByKey(itemId);
    const wing = T_FlyShow_Table.getVoByKey(itemId);
    const secretary = T_Msshow_Table.getVoByKey(itemId);
    if (gun) this.stand(SIZES.gun);
    else this.stand(wing ? SIZES.wing : SIZES.spirit * (WIDE[itemId] ?? 1));
    if (gun) this.show(gun, false);
    else if (weapon) this.showGBRole(weapon, false);
    else if (wing) this.showFly(wing, false);
    else if (secretary) this.showSecretary(secretary);
  }
  private stand(size: number): void {
    const scale = size * this.size;
    this.scale.set(scale);
    this.position.set(this.at.x - (this.width / 2) * scale, this.at.y - (this.height / 2) * scale);
  }
}
