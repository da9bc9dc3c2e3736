import type { Group } from '../../engine/display';
import type { Scroller } from '../../engine/scroller';
import type { Row } from './Rows';

/** Where the cells of a long list stand: so far apart, so many in a line. */
interface Grid {
  step: number;
  columns?: number;
  across?: number;
}

/** A list of any length that holds only the cells that show. They are filled anew as they come into sight. */
export class LongList<R extends Row> {
  private records: readonly Parameters<R['setData']>[0][] = [];
  private readonly cells: R[] = [];
  /** Which record each cell shows. */
  private readonly held: number[] = [];

  constructor(
    private readonly scroller: Scroller,
    private readonly holder: Group,
    private grid: Grid,
    private readonly make: () => R,
  ) {
    scroller.on('scroll', this.place, this);
    holder.once('destroyed', this.destroy, this);
  }

  /** Shows other records, from the place where the list stands. */
  show(records: readonly Parameters<R['setData']>[0][]): void {
    const { step, columns = 1 } = this.grid;
    this.records = records;
    this.holder.height = step * Math.ceil(records.length / columns);
    // What no longer fits scrolls back, and places the cells by that.
    this.scroller.scrollV = Math.max(0, Math.min(this.scroller.scrollV, this.holder.height - this.scroller.height));
    this.fresh();
  }
  /** So many stand in a line from now on. */
  spread(columns: number): void {
    this.grid = { ...this.grid, columns };
    this.show(this.records);
  }
  /** Fills the cells in sight again. */
  fresh(): void {
    this.held.length = 0;
    this.place();
  }
  destroy(): void {
    this.scroller.off('scroll', this.place, this);
    for (const cell of this.cells.splice(0)) cell.destroy({ children: true });
  }

  private place(): void {
    const { step, columns = 1, across = 0 } = this.grid;
    const lines = Math.ceil(this.scroller.height / step) + 1;
    const first = Math.max(0, Math.floor(this.scroller.scrollV / step)) * columns;
    const end = Math.min(this.records.length, first + lines * columns);
    for (let at = first; at < end; at++) {
      const slot = at % (lines * columns);
      const cell = (this.cells[slot] ??= this.make());
      if (cell.parent !== this.holder) this.holder.addChild(cell);
      if (this.held[slot] === at) continue;
      this.held[slot] = at;
      cell.position.set(across * (at % columns), step * Math.floor(at / columns));
      cell.setData(this.records[at], at);
    }
    this.cells.forEach((cell, slot) => {
      const at = this.held[slot];
      if (at === undefined || at < first || at >= end) {
        delete this.held[slot];
        cell.removeFromParent();
      }
    });
  }
}
