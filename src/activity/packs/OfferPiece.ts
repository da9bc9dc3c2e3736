import { T_FlyShow_Table, T_GBShow_Table, T_GunShow_Table } from '../../config/guns';
import { Showpiece } from '../Showpiece';

/** The middle of the stage of an `OfferBoard`; turrets are small beside spirits. */
const MIDDLE = { x: 154, y: 200 };
const SIZES = { gun: 1.2, wing: 0.9, spirit: 0.82 };
/** A spirit with a companion needs more room. */
const WIDE: Readonly<Record<number, number>> = { 91009: 0.78 };

/** What a pack is about, alive in the middle of its stage. */
export class OfferPiece extends Showpiece {
  private shown = '';

  constructor(
    private readonly at = MIDDLE,
    private readonly size = 1,
  ) {
    super();
  }
  present(itemId: number, asGun = false): void {
    const wanted = `${itemId} ${asGun}`;
    if (this.shown === wanted) return;
    this.shown = wanted;
    const isGun = T_GunShow_Table.getVoByKey(itemId) || (asGun && T_GBShow_Table.getVoByKey(itemId));
    if (isGun) this.stand(SIZES.gun);
    else this.stand(T_FlyShow_Table.getVoByKey(itemId) ? SIZES.wing : SIZES.spirit * (WIDE[itemId] ?? 1));
    this.hold(itemId, asGun);
  }
  private stand(size: number): void {
    const scale = size * this.size;
    this.scale.set(scale);
    this.position.set(this.at.x - (this.width / 2) * scale, this.at.y - (this.height / 2) * scale);
  }
}
