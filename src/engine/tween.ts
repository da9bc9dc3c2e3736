import { reportStepError, ticker } from './ticker';

export type Ease = (part: number) => number;

const linear: Ease = (part) => part;
/** The three ways of a curve that starts slowly: as it is, turned round, and both. */
const out =
  (curve: Ease): Ease =>
  (part) =>
    1 - curve(1 - part);
const inOut =
  (curve: Ease): Ease =>
  (part) =>
    part < 0.5 ? curve(part * 2) / 2 : 1 - curve(2 - part * 2) / 2;

const quad: Ease = (part) => part * part;
const cubic: Ease = (part) => part * part * part;
const back =
  (reach: number): Ease =>
  (part) =>
    part * part * ((reach + 1) * part - reach);
const elastic =
  (period: number): Ease =>
  (part) =>
    part === 0 || part === 1
      ? part
      : -(2 ** (10 * (part - 1))) * Math.sin(((part - 1 - period / 4) * 2 * Math.PI) / period);
const sine: Ease = (part) => 1 - Math.cos((part * Math.PI) / 2);
const circle: Ease = (part) => 1 - Math.sqrt(1 - part * part);

/** Ways to get from here to there: `in`, `out` and `inOut` of each curve. */
export const ease = {
  linear,
  quadIn: quad,
  quadOut: out(quad),
  quadInOut: inOut(quad),
  cubicIn: cubic,
  cubicOut: out(cubic),
  cubicInOut: inOut(cubic),
  sineIn: sine,
  sineOut: out(sine),
  sineInOut: (part) => (1 - Math.cos(part * Math.PI)) / 2,
  circIn: circle,
  circOut: out(circle),
  circInOut: inOut(circle),
  backIn: back(1.7),
  backOut: out(back(1.7)),
  backInOut: inOut(back(1.7 * 1.525)),
  elasticIn: elastic(0.3),
  elasticOut: out(elastic(0.3)),
  elasticInOut: inOut(elastic(0.45)),
} satisfies Record<string, Ease>;

/** The number properties of a target, write-only setters included. */
export type Goals<T> = { [K in keyof T]?: T[K] extends number | undefined ? number : never };

/** An even size as a goal. */
export const sized = (size: number) => ({ scaleX: size, scaleY: size });

/** One chain of steps on one target. A chain that was handed out can be extended later, also after its end. */
export interface Tween<T extends object = object> {
  to(goals: Goals<T>, ms?: number, how?: Ease): this;
  wait(ms: number): this;
  set(values: Partial<T>): this;
  call<A extends unknown[]>(run: (...args: A) => void, owner?: object, ...args: A): this;
  /** Ends this chain alone, without its callbacks. */
  remove(): void;
}
export interface TweenOptions {
  loop?: boolean;
  /** Called after each change. */
  onChange?: () => void;
}

type Bag = Record<string, unknown>;
/** Engines write a named property many times faster than a computed one: what moves most is named here. */
const write = (target: Bag, key: string, value: unknown): void => {
  if (key === 'x') target.x = value;
  else if (key === 'y') target.y = value;
  else if (key === 'alpha') target.alpha = value;
  else if (key === 'scaleX') target.scaleX = value;
  else if (key === 'scaleY') target.scaleY = value;
  else if (key === 'angle') target.angle = value;
  else target[key] = value;
};

/** One property's way through a step. */
interface Track {
  key: string;
  from: unknown;
  to: unknown;
  /** The first of its loop to change the property: a new round starts from its `from`. */
  opens: boolean;
  next: Track | undefined;
}
interface Step {
  ms: number;
  how: Ease;
  tracks: Track | undefined;
  /** Its tracks know where they start: from the first run on, loops replay that. */
  known: boolean;
  run: ((...args: never) => void) | undefined;
  owner: object | undefined;
  args: unknown[] | undefined;
  next: Step | undefined;
}

// Both are born with all their fields: objects that grow are slow to read, and these are read every frame.
let spareTracks: Track | undefined;
let spareSteps: Step | undefined;

const takeTrack = (key: string, to: unknown, next: Track | undefined): Track => {
  const track = spareTracks ?? { key, from: undefined, to, opens: false, next: undefined };
  spareTracks = track.next;
  track.key = key;
  track.to = to;
  track.next = next;
  return track;
};
const takeStep = (ms: number, how: Ease): Step => {
  const step = spareSteps ?? {
    ms,
    how,
    tracks: undefined,
    known: false,
    run: undefined,
    owner: undefined,
    args: undefined,
    next: undefined,
  };
  spareSteps = step.next;
  step.next = undefined;
  step.ms = Math.max(ms || 0, 0);
  step.how = how;
  return step;
};
const giveBack = (step: Step): void => {
  for (let track = step.tracks; track; ) {
    const next = track.next;
    track.from = track.to = undefined;
    track.opens = false;
    track.next = spareTracks;
    spareTracks = track;
    track = next;
  }
  step.tracks = step.run = step.owner = step.args = undefined;
  step.known = false;
  step.next = spareSteps;
  spareSteps = step;
};

const chains: Chain<object>[] = [];

/** Foreign code (setters, callbacks) may remove, pause or extend the chain at any point: look again after each. */
class Chain<T extends object> implements Tween<T> {
  readonly target: T;
  paused = false;
  removed = false;
  listed = false;
  private readonly loop: boolean;
  private readonly onChange?: () => void;
  private first?: Step;
  private last?: Step;
  /** The step that runs; none when all have ended. */
  private current?: Step;
  private spent = 0;
  /** A new round of the loop is about to begin. */
  private again = false;
  /** What had passed of the coming step when the chain started. */
  private late = 0;
  /** What was last written to properties that can't be read. */
  private blind?: Bag;

  constructor(target: T, options?: TweenOptions) {
    this.target = target;
    this.loop = options?.loop ?? false;
    this.onChange = options?.onChange;
  }

  to(goals: Goals<T>, ms = 0, how: Ease = linear): this {
    return this.add(takeStep(ms, how), goals);
  }
  wait(ms: number): this {
    return this.add(takeStep(ms, linear));
  }
  set(values: Partial<T>): this {
    return this.add(takeStep(0, linear), values);
  }
  call<A extends unknown[]>(run: (...args: A) => void, owner?: object, ...args: A): this {
    const step = takeStep(0, linear);
    step.run = run;
    step.owner = owner;
    step.args = args;
    return this.add(step);
  }
  remove(): void {
    this.removed = true;
  }

  private add(step: Step, values?: object): this {
    if (this.removed) {
      giveBack(step);
      return this;
    }
    for (const key in values) step.tracks = takeTrack(key, (values as Bag)[key], step.tracks);
    if (this.last) this.last.next = step;
    else this.first = step;
    this.last = step;
    this.current ??= step;
    if (!this.listed) {
      this.listed = true;
      this.late = ticker.ahead();
      chains.push(this);
    }
    return this;
  }

  /** Goes on by `ms`; what a step leaves over is the next one's. */
  run(ms: number): void {
    let left = ms - this.late;
    this.late = left < 0 ? -left : 0;
    if (left < 0) return;
    let round = left;
    while (this.current && !this.removed && !this.paused) {
      if (this.again) this.rewind();
      const step = this.current;
      const need = step.ms - this.spent;
      if (left < need) {
        this.spent += left;
        this.apply(step, this.spent / step.ms);
        return;
      }
      left -= need;
      this.spent = 0;
      this.current = step.next;
      if (!this.loop) this.drop(step);
      this.apply(step, 1);
      step.run?.apply(step.owner, step.args as never);
      if (!this.loop) giveBack(step);
      else if (!this.current && !this.removed) {
        this.current = this.first;
        this.again = true;
        // The end is seen before the next round; and rounds that take no time would go on for ever.
        if (left === 0 || left === round) return;
        round = left;
      }
    }
  }

  get ended(): boolean {
    // An endless loop on an object that is gone would keep it for ever; any other chain may still have to pay out.
    return this.removed || !this.current || (this.loop && (this.target as Bag).destroyed === true);
  }
  /** Lets go of all steps, when nothing of the chain runs any more. */
  free(): void {
    this.listed = false;
    for (let step = this.first; step; ) {
      const next = step.next;
      giveBack(step);
      step = next;
    }
    this.first = this.last = this.current = undefined;
  }

  private drop(step: Step): void {
    this.first = step.next;
    if (!step.next) this.last = undefined;
  }

  private apply(step: Step, part: number): void {
    if (!step.tracks) return;
    if (!step.known) this.learn(step);
    const target = this.target as Bag;
    const share = part < 1 ? step.how(part) : 1;
    for (let track: Track | undefined = step.tracks; track; track = track.next) {
      const { key, from, to } = track;
      if (part === 1) write(target, key, to);
      else if (typeof to === 'number') write(target, key, (from as number) + (to - (from as number)) * share);
      if (this.removed) return;
      if (this.blind && key in this.blind) this.blind[key] = to;
    }
    this.onChange?.();
  }

  /** Notes where the step's properties stand as it begins. */
  private learn(step: Step): void {
    step.known = true;
    for (let track = step.tracks; track; track = track.next) {
      const { key, to } = track;
      track.from = (this.target as Bag)[key];
      track.opens = this.loop && track.from !== undefined && !this.changedBefore(step, key);
      if (typeof to === 'number' && typeof track.from !== 'number') {
        this.blind ??= {};
        track.from = this.blind[key] ??= 0;
      }
    }
  }
  private changedBefore(step: Step, key: string): boolean {
    for (let one = this.first; one && one !== step; one = one.next) {
      for (let track = one.tracks; track; track = track.next) if (track.key === key) return true;
    }
    return false;
  }
  /** Puts everything back to where the first round began. */
  private rewind(): void {
    this.again = false;
    for (let step = this.first; step; step = step.next) {
      for (let track = step.tracks; track; track = track.next) {
        if (track.opens && !this.removed) (this.target as Bag)[track.key] = track.from;
      }
    }
  }
}

ticker.add('tweens', (ms) => {
  const last = chains.length;
  for (let i = 0; i < last; i++) {
    const chain = chains[i];
    if (chain.paused || chain.removed) continue;
    try {
      chain.run(ms);
    } catch (error) {
      reportStepError(error);
    }
  }
  let to = 0;
  for (const chain of chains) {
    if (chain.ended) chain.free();
    else chains[to++] = chain;
  }
  chains.length = to;
});

/** Starts a chain; others on the same target go on beside it. */
export const tween = <T extends object>(target: T, options?: TweenOptions): Tween<T> => new Chain(target, options);

/** Ends all chains of a target, without their callbacks. */
export const removeTweens = (target: object): void => {
  for (const chain of chains) if (chain.target === target) chain.removed = true;
};
export const pauseTweens = (target: object): void => {
  for (const chain of chains) if (chain.target === target) chain.paused = true;
};
export const resumeTweens = (target: object): void => {
  for (const chain of chains) if (chain.target === target) chain.paused = false;
};
