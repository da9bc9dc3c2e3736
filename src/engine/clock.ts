/** The one millisecond clock: whole, monotonic, running on while the page is hidden and while the device sleeps. */
let read = (): number => performance.now();
let gained = 0;

/** Milliseconds since start. Server time, absences and throttles are measured with it. */
export const getTimer = (): number => Math.floor(read() + gained);

/** Puts another source of milliseconds in the clock's place: tests drive it by hand. */
export const setClockSource = (source: () => number): void => {
  read = source;
  gained = 0;
};

/** Adds what the wall clock gained on a clock that stood still while the device slept. */
export const catchUp = (ms: number): void => {
  gained += Math.max(0, ms);
};
