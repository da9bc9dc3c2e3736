import type { Container, Group } from '../../engine/display';

/** How far apart they stand, downwards; or where each stands. */
type Places = number | ((index: number) => { x?: number; y?: number });
/** A row of a list, filled anew for each record. */
export interface Row<T = never> extends Container {
  setData(record: T, index: number): void;
}

/** Objects of one kind in a holder: used again by their position, and destroyed with the holder. */
export class Copies<C extends Container> {
  private readonly made: C[] = [];

  constructor(
    private readonly holder: Group,
    private readonly place: Places,
    private readonly make: () => C,
  ) {
    holder.once('destroyed', this.destroy, this);
  }

  /** Puts so many on the holder and takes the others off. */
  take(count: number): readonly C[] {
    const { made, holder, place } = this;
    while (made.length < count) {
      const at = typeof place === 'number' ? { y: place * made.length } : place(made.length);
      made.push(Object.assign(this.make(), at));
    }
    made.forEach((copy, i) => {
      if (i >= count) copy.removeFromParent();
      else if (copy.parent !== holder) holder.addChild(copy);
    });
    return made.slice(0, count);
  }
  destroy(): void {
    for (const copy of this.made.splice(0)) copy.destroy({ children: true });
  }
}

/** The rows of a list: `new Rows(this.listGroup, 110, () => new MailRow())`, then `show(mails)`. */
export class Rows<R extends Row> extends Copies<R> {
  show(records: readonly Parameters<R['setData']>[0][]): readonly R[] {
    const rows = this.take(records.length);
    for (const [i, row] of rows.entries()) row.setData(records[i], i);
    return rows;
  }
}
