import { type Container, stage } from '../../engine/display';

/** How much of its seat's column a show takes: a mere amount, and one with a picture. */
export const LOW = 130;
export const HIGH = 230;
/** Where the first one stands, from the seat's edge of the stage. */
export const FIRST = 180;
const EDGE = 60;

const columns = new Map<number, Map<Container, { from: number; to: number }>>();

/** A later show stands above those that its seat still shows, by so much; in a full column it begins anew. */
export const standAbove = (seat: number, show: Container, size: number): number => {
  const column = columns.get(seat) ?? new Map<Container, { from: number; to: number }>();
  columns.set(seat, column);
  for (const other of [...column.keys()]) if (other === show || !other.parent) column.delete(other);
  let from = 0;
  for (const row of [...column.values()].sort((a, b) => a.from - b.from)) {
    if (row.from < from + size) from = Math.max(from, row.to);
  }
  if (FIRST + from + size > stage.height - EDGE) from = 0;
  column.set(show, { from, to: from + size });
  return from;
};
export const clearColumns = (): void => columns.clear();
