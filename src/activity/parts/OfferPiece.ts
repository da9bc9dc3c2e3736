import { type Piece, Showpiece } from './Showpiece';

/** The middle of the stage of an `OfferBoard`; turrets are small beside spirits. */
const MIDDLE = { x: 154, y: 200 };
const SIZES: Readonly<Record<Piece, number>> = { gun: 1.2, wing: 1.25, spirit: 0.82 };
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
  /** False for what has no figure. */
  present(itemId: number, asGun = false): boolean {
    const wanted = `${itemId} ${asGun}`;
    if (this.shown === wanted) return true;
    const piece = this.hold(itemId, asGun);
    if (!piece) return false;
    this.shown = wanted;
    const scale = SIZES[piece] * (piece === 'spirit' ? (WIDE[itemId] ?? 1) : 1) * this.size;
    this.scale.set(scale);
    this.position.set(this.at.x - (this.width / 2) * scale, this.at.y - (this.height / 2) * scale);
    return true;
  }
}
