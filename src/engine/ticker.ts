/** What runs in one step, in this order. */
export type Phase = 'tweens' | 'timers' | 'animations' | 'frames';

/** The game's one ticker: tweens, timers, animations and frame callbacks hang on it and pause together. */
export const ticker = {
  /** Joins a phase for good or until the answer is called; `run` gets the milliseconds of the step. */
  add(_phase: Phase, _run: (ms: number) => void): () => void {
    throw new Error('not built yet');
  },
  /** One step: all phases in order, then what waits for the next draw. The page's frame loop and tests call it. */
  step(_ms: number): void {
    throw new Error('not built yet');
  },
  pause(): void {},
  resume(): void {},
  paused: false,
};

/** Calls back every frame with the milliseconds since the last one, until `offFrame` with the same pair. */
export const onFrame = (_run: (ms: number) => void, _owner?: object): void => {
  throw new Error('not built yet');
};
export const offFrame = (_run: (ms: number) => void, _owner?: object): void => {};

/** Runs once, before the next draw. */
export const callLater = <A extends unknown[]>(_run: (...args: A) => void, _owner?: object, ..._args: A): void => {
  throw new Error('not built yet');
};

/** One-shot timer. Its id is never -1. */
export const setTimer = (_run: () => void, _ms: number, _owner?: object): number => {
  throw new Error('not built yet');
};
/** Repeating timer: a late tick comes late but is never merged with the next. */
export const setRepeater = (_run: () => void, _ms: number, _owner?: object): number => {
  throw new Error('not built yet');
};
/** Stops a one-shot or repeating timer; an unknown or ended id is fine. */
export const clearTimer = (_id: number): void => {};
/** Ends everything an owner waits for: timers, waits, frame callbacks and deferred calls. */
export const clearOwner = (_owner: object): void => {};
/** A promise for later; once its owner is cleared it never settles. */
export const wait = (_ms: number, _owner?: object): Promise<void> => {
  throw new Error('not built yet');
};
