import { Group, Picture } from '../../../engine/display';
import { ease, removeTweens, type Tween, tween } from '../../../engine/tween';
import { COIN, type Piece, SITTER, sizeIn } from './pieces';

const PASSING = 10;
const SITTERS = 0.3;
/** What has no worth yet lies in the shade, and comes to light as it rolls by. */
const SHADE = 0x9a6474;
const LIGHT = 0xffffff;

/** A cell that waits for its coin: what might come rolls by, squeezed at the edges as on a drum. */
export class Drum extends Group {
  private readonly faces = [0, 1].map(() => this.addChild(Object.assign(new Picture(), { middle: true })));
  private passing: readonly Piece[] = [COIN];
  private at = 0;

  constructor(private readonly room: number) {
    super();
    this.turn = 0;
  }

  /** Rolls on until a piece stands there. */
  roll(last: Piece, ms: number): Tween<Drum> {
    removeTweens(this);
    const between = Array.from({ length: PASSING }, () => (Math.random() < SITTERS ? SITTER : COIN));
    this.passing = [this.passing[this.passing.length - 1], ...between, last];
    this.turn = 0;
    return tween<Drum>(this).to({ turn: PASSING + 1 }, ms, ease.cubicInOut);
  }
  /** Which piece stands there; fractions show two of them. */
  get turn(): number {
    return this.at;
  }
  set turn(value: number) {
    this.at = value;
    const index = Math.floor(value);
    const come = value - index;
    for (const face of this.faces) face.tint = come > 0 ? LIGHT : SHADE;
    this.show(this.faces[0], this.passing[index], 1 - come, come / 2);
    this.show(this.faces[1], this.passing[index + 1], come, (come - 1) / 2);
  }
  private show(face: Picture, piece: Piece | undefined, part: number, away: number): void {
    face.visible = part > 0;
    if (!piece || !face.visible) return;
    if (face.key !== piece.art) face.key = piece.art;
    const size = sizeIn(this.room, piece);
    face.scale.set(size, size * part);
    face.y = this.room * away;
  }
}
