/** A fish that an event sends into some rooms, each time by a clock of its own. */
export interface Visit {
  rooms: ReadonlySet<number>;
  /** Who comes just now; 0 while the event doesn't run. */
  kindId(): number;
}
const visits: Visit[] = [];
export const invite = (visit: Visit): void => void visits.push(visit);
export const visitsTo = (roomType: number): Visit[] => visits.filter(({ rooms }) => rooms.has(roomType));
