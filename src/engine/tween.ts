export type Ease = (part: number) => number;

const linear: Ease = (part) => part;
/** Ways to get from here to there: `in`, `out` and `inOut` of each curve. */
export const ease = {
  linear,
  quadIn: linear,
  quadOut: linear,
  quadInOut: linear,
  cubicIn: linear,
  cubicOut: linear,
  cubicInOut: linear,
  sineIn: linear,
  sineOut: linear,
  sineInOut: linear,
  circIn: linear,
  circOut: linear,
  circInOut: linear,
  backIn: linear,
  backOut: linear,
  backInOut: linear,
  elasticIn: linear,
  elasticOut: linear,
  elasticInOut: linear,
};

/** The number properties of a target, write-only setters included. */
export type Goals<T> = { [K in keyof T]?: T[K] extends number | undefined ? number : never };

/** One chain of steps on one target. A chain that was handed out can be extended later. */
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

/** Starts a chain; others on the same target go on beside it. */
export const tween = <T extends object>(_target: T, _options?: TweenOptions): Tween<T> => {
  throw new Error('not built yet');
};
export const removeTweens = (_target: object): void => {};
export const pauseTweens = (_target: object): void => {};
export const resumeTweens = (_target: object): void => {};
