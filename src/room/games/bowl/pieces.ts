import { amount } from '../../../core/kit';
import { Group, Picture } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';

/** What lies in a cell. */
export interface Piece {
  art: string;
  /** What counts of the picture, and how much of its cell that fills. */
  height: number;
  fills: number;
  /** Where its worth stands, from its middle, and how wide that may be. */
  number: { y: number; room: number; font: string };
}
export const COIN: Piece = {
  art: 'murvartcaiShen_tb_png',
  height: 86,
  fills: 0.94,
  number: { y: 0, room: 60, font: 'mu_cs_fnt02_fnt' },
};
/** The god of wealth on his coin, who gathers what the others are worth. */
export const SITTER: Piece = {
  art: 'murvartcaiShen_csb_png',
  height: 124,
  fills: 1.16,
  number: { y: 50, room: 70, font: 'mu_cs_fnt01_fnt' },
};
export const sizeIn = (cellHeight: number, { height, fills }: Piece): number => (cellHeight * fills) / height;

const DIGITS = 36;

/** A piece that is worth something. */
export class Treasure extends Group {
  /** Its size when nothing happens to it. */
  readonly rest: number;

  constructor(
    private readonly piece: Piece,
    cellHeight: number,
  ) {
    super();
    this.rest = sizeIn(cellHeight, piece);
    this.scale.set(this.rest);
    this.addChild(Object.assign(new Picture(piece.art), { middle: true }));
  }

  land(): void {
    this.grow(1.5, 0)
      .to(sized(this.rest * 0.88), 130, ease.quadIn)
      .to(sized(this.rest), 110);
  }
  grow(to: number, ms: number) {
    return tween<Group>(this).to(sized(this.rest * to), ms);
  }
  tell(worth: number): void {
    const { y, room, font } = this.piece.number;
    const label: BitmapLabel = amount({ middle: true, y }, font)({});
    label.text = `${worth}`;
    const size = Math.min(DIGITS / label.height, room / label.width);
    this.addChild(label).scale.set(size * 1.8);
    tween(label).to(sized(size), 160, ease.quadOut);
  }
}
