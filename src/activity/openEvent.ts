import type { EventName } from '../config/eventList';

const own = import.meta.glob<{ open(): void }>('./*/launch.ts', { eager: true });
/** Opens an event's window as its folder says. */
export const openEvent = (event: EventName): void => {
  const launch = own[`./${event}/launch.ts`];
  if (!launch) throw new Error(`src/activity/${event}/launch.ts is missing`);
  launch.open();
};
