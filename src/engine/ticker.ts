/** What runs in one step, in this order. */
export type Phase = 'tweens' | 'timers' | 'animations' | 'frames';
type Run = (ms: number) => void;

let report = (error: unknown): void => {
  setTimeout(() => {
    throw error;
  });
};
/** Where errors inside a step go; as it stands they reach the page's own error hook. */
export const onStepError = (handler: (error: unknown) => void): void => {
  report = handler;
};
/** One broken callback must not stop the game: its error is reported and the step goes on. */
export const reportStepError = (error: unknown): void => report(error);

/** Callbacks of one phase. They may join and leave while it runs: who joins waits for the next step. */
class Line {
  private readonly runs: (Run | undefined)[] = [];
  private holes = 0;

  add(run: Run): void {
    this.runs.push(run);
  }
  remove(run: Run): void {
    const at = this.runs.indexOf(run);
    if (at < 0) return;
    this.runs[at] = undefined;
    this.holes++;
  }
  step(ms: number): void {
    const last = this.runs.length;
    for (let i = 0; i < last; i++) {
      try {
        this.runs[i]?.(ms);
      } catch (error) {
        report(error);
      }
    }
    if (this.holes) this.close();
  }
  private close(): void {
    let to = 0;
    for (const run of this.runs) if (run) this.runs[to++] = run;
    this.runs.length = to;
    this.holes = 0;
  }
}

const lines: Record<Phase, Line> = {
  tweens: new Line(),
  timers: new Line(),
  animations: new Line(),
  frames: new Line(),
};

/** A device that slept for hours doesn't owe the game hours of steps: the server says where things stand. */
export const LONGEST_STEP = 120_000;

/** The game's one ticker: tweens, timers, animations and frame callbacks hang on it and pause together. */
export const ticker = {
  paused: false,

  /** Joins a phase until the answer is called; `run` gets the milliseconds of the step. */
  add(phase: Phase, run: Run): () => void {
    let there = true;
    const own: Run = (ms) => run(ms);
    lines[phase].add(own);
    return () => {
      if (there) lines[phase].remove(own);
      there = false;
    };
  },
  /** One step: all phases in order, then what waits for the next draw. The page's frame loop and tests call it. */
  step(ms: number): void {
    if (ticker.paused) return;
    const taken = Math.min(ms, LONGEST_STEP);
    now += taken;
    newest = lastId;
    lines.tweens.step(taken);
    lines.timers.step(taken);
    lines.animations.step(taken);
    lines.frames.step(taken);
    runLater();
  },
  pause(): void {
    ticker.paused = true;
  },
  resume(): void {
    ticker.paused = false;
  },
  /**
   * Milliseconds that have passed already but come with the next step. In a hidden page that is up to a second,
   * and what starts in between must not count it. The frame loop puts the real measure here.
   */
  ahead: (): number => 0,
};

// ── Frame callbacks ──────────────────────────────────────────────────────────

interface Frame {
  run: Run;
  owner?: object;
  join: () => void;
  leave: () => void;
}
const frames: Frame[] = [];

/** Calls back every frame with the milliseconds since the last one, until `offFrame` with the same pair. */
export const onFrame = (run: Run, owner?: object): void => {
  if (frames.some((frame) => frame.run === run && frame.owner === owner)) return;
  const frame: Frame = {
    run,
    owner,
    join: () => {
      frame.leave();
      frame.leave = ticker.add('frames', owner ? (ms) => run.call(owner, ms) : run);
    },
    leave: () => {},
  };
  frame.join();
  frames.push(frame);
};
export const offFrame = (run: Run, owner?: object): void => {
  const at = frames.findIndex((frame) => frame.run === run && frame.owner === owner);
  if (at >= 0) frames.splice(at, 1)[0].leave();
};

// ── Before the next draw ─────────────────────────────────────────────────────

interface Later {
  run?: (...args: never) => void;
  owner?: object;
  args?: unknown[];
}
let later: Later[] = [];
let running: Later[] = [];

/** Runs once, before the next draw. */
export const callLater = <A extends unknown[]>(run: (...args: A) => void, owner?: object, ...args: A): void => {
  later.push({ run, owner, args });
};
const runLater = (): void => {
  if (!later.length) return;
  const calls = later;
  later = running;
  running = calls;
  for (const call of calls) {
    try {
      call.run?.apply(call.owner, call.args as never);
    } catch (error) {
      report(error);
    }
  }
  calls.length = 0;
};

// ── Timers ───────────────────────────────────────────────────────────────────

interface Timer {
  id: number;
  run?: () => void;
  owner?: object;
  /** On the ticker's own time; never, while it rests. */
  due: number;
  /** What was left when it began to rest. */
  left: number;
  /** Of a repeater. */
  every: number;
}
const timers: Timer[] = [];
const spare: Timer[] = [];
let lastId = 0;
/** The last timer set before this step: later ones wait for the next. */
let newest = 0;
let now = 0;
/** The earliest time at which any timer is due: most steps end with one comparison. */
let soonest = Infinity;

const startTimer = (run: () => void, ms: number, owner: object | undefined, every: number): number => {
  const timer = spare.pop() ?? { id: 0, due: 0, left: 0, every: 0 };
  timer.id = ++lastId;
  timer.run = run;
  timer.owner = owner;
  timer.due = now + ticker.ahead() + Math.max(ms || 0, 0);
  timer.every = every;
  if (timer.due < soonest) soonest = timer.due;
  timers.push(timer);
  return timer.id;
};

/** One-shot timer. Its id is never -1. */
export const setTimer = (run: () => void, ms: number, owner?: object): number => startTimer(run, ms, owner, 0);
/** Repeating timer: a late tick comes late but is never merged with the next. */
export const setRepeater = (run: () => void, ms: number, owner?: object): number => {
  const every = Math.max(ms || 0, 1);
  return startTimer(run, every, owner, every);
};
/** Stops a one-shot or repeating timer; an unknown or ended id is fine. */
export const clearTimer = (id: number): void => {
  for (const timer of timers) if (timer.id === id) timer.run = undefined;
};

const nextDue = (): Timer | undefined => {
  let next: Timer | undefined;
  for (const timer of timers) {
    if (timer.run && timer.due <= now && timer.id <= newest && (!next || timer.due < next.due)) next = timer;
  }
  return next;
};

const sweepTimers = (): void => {
  let to = 0;
  soonest = Infinity;
  for (const timer of timers) {
    if (timer.run) {
      timers[to++] = timer;
      if (timer.due < soonest) soonest = timer.due;
    } else {
      timer.owner = undefined;
      spare.push(timer);
    }
  }
  timers.length = to;
};

ticker.add('timers', () => {
  if (now < soonest) return;
  for (let timer = nextDue(); timer; timer = nextDue()) {
    const { run, owner } = timer;
    if (timer.every) timer.due += timer.every;
    else timer.run = undefined;
    try {
      run?.call(owner);
    } catch (error) {
      report(error);
    }
  }
  sweepTimers();
});

// ── Owners ───────────────────────────────────────────────────────────────────

/** Ends everything an owner waits for: timers, waits, frame callbacks and deferred calls. */
export const clearOwner = (owner: object): void => {
  for (const timer of timers) if (timer.owner === owner) timer.run = undefined;
  for (let i = frames.length - 1; i >= 0; i--) if (frames[i].owner === owner) frames.splice(i, 1)[0].leave();
  for (const call of later) if (call.owner === owner) call.run = undefined;
  for (const call of running) if (call.owner === owner) call.run = undefined;
};
/** An owner's timers and frame callbacks rest, and go on with what was left of them. */
export const pauseOwner = (owner: object): void => {
  for (const timer of timers) {
    if (timer.owner !== owner || timer.due === Infinity) continue;
    timer.left = timer.due - now - ticker.ahead();
    timer.due = Infinity;
  }
  for (const frame of frames) if (frame.owner === owner) frame.leave();
};
export const resumeOwner = (owner: object): void => {
  for (const timer of timers) {
    if (timer.owner !== owner || timer.due !== Infinity) continue;
    timer.due = now + ticker.ahead() + timer.left;
    soonest = Math.min(soonest, timer.due);
  }
  for (const frame of frames) if (frame.owner === owner) frame.join();
};
/** A promise for later; once its owner is cleared it never settles. */
export const wait = (ms: number, owner?: object): Promise<void> =>
  new Promise((resolve) => {
    setTimer(resolve, ms, owner);
  });
