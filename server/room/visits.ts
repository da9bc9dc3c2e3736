import { type T_Fish, T_Fish_Table } from '../../src/config/fish';

/** While an event runs, its own fish comes into some rooms by a clock of its own, and others stay away from all. */
interface Visit {
  kindId: number;
  rooms: ReadonlySet<number>;
  absent: ReadonlySet<number>;
}
let visitNow = (): Visit | undefined => undefined;
export const invite = (visit: typeof visitNow): void => {
  visitNow = visit;
};

export const visitorTo = (roomType: number): T_Fish | undefined => {
  const visit = visitNow();
  return visit?.rooms.has(roomType) ? T_Fish_Table.getVoByKey(visit.kindId) : undefined;
};
/** Whether a kind doesn't mingle with the others just now. */
export const isAway = ({ id }: T_Fish, roomType: number): boolean => {
  const visit = visitNow();
  return visit !== undefined && (id === visit.kindId ? visit.rooms.has(roomType) : visit.absent.has(id));
};
