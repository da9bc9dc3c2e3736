import { type Container, Group } from '../../engine/display';
import { ItemUI, type Shown } from './ItemUI';
import { Copies } from './Rows';

const GAP = 10;

/** What shows one award: the common cell, or a window's own. */
export interface AwardTile extends Container {
  setData(itemId: number, count: number, days: number, fromSq: number, seconds: number): void;
}
const cellOf = (size: number) => (): AwardTile => {
  const cell = new ItemUI(0);
  cell.setSize(size);
  return cell;
};

/** Awards in a line, so many pixels apart. It is as wide as they are: `centerX` keeps it in the middle. */
export class AwardRow extends Group {
  private readonly tiles: Copies<AwardTile>;

  constructor(step: number, makeTile: () => AwardTile = cellOf(step - GAP)) {
    super();
    this.tiles = new Copies(this, (index) => ({ x: step * index }), makeTile);
  }
  show(awards: readonly Shown[]): void {
    const tiles = this.tiles.take(awards.length);
    for (const [i, tile] of tiles.entries()) {
      const { itemId, count, expried, fromSq, expriedSec } = awards[i];
      tile.setData(itemId, Number(count ?? 0), expried ?? 0, fromSq ?? 0, expriedSec ?? 0);
    }
    ItemUI.align(this.cells);
  }
  get cells(): ItemUI[] {
    return this.children.filter((tile) => tile instanceof ItemUI);
  }
}
