import type { Container, Group } from '../../engine/display';
import { ease, removeTweens, tween } from '../../engine/tween';
import { Figure, type FigureLook } from '../parts/Figure';
import { OfferPiece } from '../parts/OfferPiece';

/** Figures are drawn around the middle of the stage. */
const MIDDLE = { x: 154, y: 205 };
/** Where two pieces of equipment find room, the second behind the first. */
const PAIR: readonly [at: { x: number; y: number }, size: number][] = [
  [{ x: 112, y: 236 }, 0.86],
  [{ x: 206, y: 132 }, 0.8],
];
/** A picture that nobody animates floats up and down. */
const [FLOATS, FLOAT] = [10, 1500];
/** Over the well and its light. */
const LAYER = 2;

/** What praises a pack: a figure, its guns and wings, alive, or else the theme's picture. */
export class OfferStage {
  /** Who stands there, with slots for what moves along. */
  figure?: Figure;
  private ground?: Figure;
  private pieces: readonly OfferPiece[] = [];
  /** Whose figure it is, or whose equipment. */
  private shown = '';

  constructor(
    private readonly holder: Group,
    private readonly picture: Container,
  ) {
    const { centerY = 0 } = picture;
    tween(picture, { loop: true })
      .to({ centerY: centerY - FLOATS }, FLOAT, ease.sineInOut)
      .to({ centerY }, FLOAT, ease.sineInOut);
  }
  /** Lets somebody stand there; the same one stays as he is. */
  stand(look: FigureLook): void {
    if (!this.turnTo(`${look.art} ${look.enters}`)) return;
    this.figure = new Figure({ ...MIDDLE, ...look });
    this.hold(this.figure);
  }
  /** Shows equipment; without any, whoever was sent there by `hold` stays. */
  present(items: readonly number[]): void {
    if (!this.turnTo(items.join())) return;
    this.pieces = items.slice(0, PAIR.length).map((itemId, i) => {
      const piece = items.length > 1 ? new OfferPiece(...PAIR[i]) : new OfferPiece();
      piece.present(itemId);
      this.hold(piece);
      return piece;
    });
  }
  /** What opens behind them. */
  open(ground: FigureLook): void {
    if (this.ground) return;
    this.ground = new Figure({ ...MIDDLE, ...ground });
    this.hold(this.ground);
  }
  hold(one: Container): void {
    this.picture.visible = false;
    if (one.parent !== this.holder) this.holder.addChildAt(one, LAYER);
  }
  clear(): void {
    this.figure?.destroy();
    this.ground?.destroy();
    this.figure = this.ground = undefined;
    for (const piece of this.pieces) {
      piece.destroy();
      piece.removeFromParent();
    }
    this.pieces = [];
    this.shown = '';
    this.picture.visible = true;
  }
  destroy(): void {
    this.clear();
    removeTweens(this.picture);
  }

  /** Makes room for another one; false when there is nothing new to show. */
  private turnTo(wanted: string): boolean {
    if (this.shown === wanted) return false;
    this.clear();
    this.shown = wanted;
    return wanted !== '';
  }
}
