import { moved, type Wait } from '../../../core/motion/script';
import { Group, Picture, type PointData } from '../../../engine/display';
import { ease, tween } from '../../../engine/tween';
import { Drum } from './Drum';
import { COIN, type Piece, Treasure } from './pieces';

/** By the number of rows. */
const CELLS: Readonly<Record<number, { width: number; height: number }>> = {
  3: { width: 154, height: 134 },
  5: { width: 108, height: 94 },
};
const GAP = 5;
const FRAME = 42;
/** So far a flying coin rises above both ends of its way. */
const RISE = 50;

/** The cells in their frame, held by its middle, and all that lies in them. */
export class BowlBoard extends Group {
  readonly drums: readonly Drum[];
  readonly lying: Treasure[] = [];
  private readonly coins = new Group();
  private readonly cell: { width: number; height: number };

  constructor(
    rows: number,
    private readonly columns: number,
  ) {
    super();
    this.cell = CELLS[rows];
    const size = { width: this.long(columns, 'width'), height: this.long(rows, 'height') };
    Object.assign(this, size, { middle: true });
    this.addChild(Object.assign(new Picture('luckyCaiShen_board_png', 60), size));
    this.drums = Array.from({ length: rows * columns }, (_, i) => {
      const { x, y } = this.middleOf(i);
      const cell = { ...this.cell, middle: true, x, y };
      this.addChild(Object.assign(new Picture('murvartcaiShen_gezi_png', 12), cell));
      return this.addChild(Object.assign(new Drum(this.cell.height), { x, y }));
    });
    this.addChild(this.coins);
  }
  /** Cells that still wait, column by column. */
  get free(): readonly number[] {
    const { drums, columns } = this;
    return [...drums.keys()]
      .filter((cell) => drums[cell].visible)
      .sort((a, b) => (a % columns) - (b % columns) || a - b);
  }
  private long(count: number, side: 'width' | 'height'): number {
    return count * (this.cell[side] + GAP) - GAP + 2 * FRAME;
  }
  middleOf(cell: number): PointData {
    const { width, height } = this.cell;
    const at = (index: number, size: number): number => FRAME + index * (size + GAP) + size / 2;
    return { x: at(cell % this.columns, width), y: at(Math.floor(cell / this.columns), height) };
  }

  /** A piece drops into its cell; what lay there is gone. */
  put(piece: Piece, cell: number): Treasure {
    this.drums[cell].visible = false;
    this.lying[cell]?.destroy({ children: true });
    const treasure = this.coins.addChild(new Treasure(piece, this.cell.height));
    const { x, y } = this.middleOf(cell);
    treasure.position.set(x, y);
    treasure.land();
    this.lying[cell] = treasure;
    return treasure;
  }
  /** It reaches over its neighbours. */
  raise(treasure: Treasure): void {
    this.coins.addChild(treasure);
  }
  /** A coin flies in an arc; sizes are parts of a cell's coin. */
  fly(from: PointData, to: PointData, [first, last]: readonly [from: number, to: number], ms: number): Wait {
    const coin = this.coins.addChild(new Treasure(COIN, this.cell.height));
    const top = Math.min(from.y, to.y) - RISE;
    const move = (): void => {
      const { part } = way;
      const left = 1 - part;
      coin.x = from.x + (to.x - from.x) * part;
      coin.y = left * left * from.y + 2 * left * part * top + part * part * to.y;
      coin.scale.set(coin.rest * (first + (last - first) * part));
    };
    const way = { part: 0 };
    move();
    return moved(
      tween(way, { onChange: move })
        .to({ part: 1 }, ms, ease.cubicInOut)
        .call(() => coin.destroy()),
    );
  }
}
