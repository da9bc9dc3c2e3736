const device = (): number => performance.now();

let read = device;
let wall = (): number => Date.now();
/** How far the wall clock is ahead of our own source. */
let ahead = wall() - read();
let slept = 0;

/**
 * The one clock: whole milliseconds since start, monotonic, running on while the page is hidden and while the
 * device sleeps. Server time, absences and throttles are measured with it.
 */
export const getTimer = (): number => {
  const own = read();
  const gain = wall() - own - ahead;
  ahead += gain;
  // Some browsers stop their clock while the device sleeps; only the wall clock then knows. A smaller gain is
  // the wall clock being set right.
  if (gain > 1000) slept += gain;
  return Math.floor(own + slept);
};

/** Puts another source of milliseconds in the clock's place: tests drive it by hand. */
export const setClockSource = (source: () => number = device, wallClock: () => number = source): void => {
  read = source;
  wall = wallClock;
  ahead = wall() - read();
  slept = 0;
};
