/*
 * Gives nodes endless or single movements and lets numbers count up in labels. Endless ones are
 * built in two ways: `again` calls its recipe anew for each round, while `loop` replays goals that
 * were worked out once. So values read inside a recipe are fresh each round, and those read before
 * it stay fixed. `count` moves a number of its own and writes it into the label as text.
 */
import { getTimer } from '../../engine/clock';
import type { Container } from '../../engine/display';
import { ease, removeTweens, sized, type Tween, tween } from '../../engine/tween';
import { MathUtil } from '../util/MathUtil';
import { MathUtils } from '../util/MathUtils';

type Move = Tween<Container>;

/** Runs a recipe again and again, each time from where the node then stands. */
const again = (node: Container, recipe: (move: Move) => Move): void => {
  // The next round is built only when this one has ended, and a destroyed node gets no more.
  // Ending a round drops the node's other tweens as well.
  recipe(tween(node)).call(() => {
    removeTweens(node);
    if (!node.destroyed) again(node, recipe);
  });
};
/** The same steps, replayed from where the first round began. */
const loop = (node: Container): Move => tween(node, { loop: true });

/** A node that wobbles as if something knocked from within. */
const wobble = (move: Move): Move =>
  [-8, 0, 8, 0, -8, 0, 8, 4, 0].reduce((steps, angle) => steps.to({ angle }, 30), move.to({ angle: -4 }, 100));

/** Something with a text that a number counts on. */
export interface Counted {
  text: string;
}
export interface CountOptions {
  /** Milliseconds between two texts, at least. */
  minStep?: number;
  /** The last digits run wild until the end value is reached. */
  randomTail?: boolean;
  prefix?: string;
  suffix?: string;
  /**
   * Called after each text that is written, not for changes that `minStep` holds back.
   */
  onText?: (() => void) | null;
}

/**
 * Only zeros at the end are replaced, each by its own draw: 1200 may show as 1247, while 1234
 * stays as it is.
 */
const withRandomTail = (text: string): string => text.replace(/0+$/, (zeros) => zeros.replace(/0/g, randomDigit));
const randomDigit = (): string => `${MathUtil.RandInt(0, 10)}`;

/**
 * The tween belongs to the inner counter, not to the label, so `clearTween` on the label does not
 * end it. Whoever may have to cut a count short must keep the returned tween.
 */
const count = (
  label: Counted,
  from: number,
  to: number,
  ms: number,
  { minStep = 50, randomTail, prefix = '', suffix = '', onText }: CountOptions,
): Tween<{ value: number }> => {
  const counter = { value: from };
  // Lets the first change through, however long `minStep` is.
  let last = Number.NEGATIVE_INFINITY;
  const show = (): void => {
    const { value } = counter;
    const now = getTimer();
    // The end value passes at any time, or the label could stop short of it. With 50 ms, changes
    // at 0, 16, 32, 48 and 64 ms write texts at 0 and 64.
    if (value !== to && now - last < minStep) return;
    last = now;
    const digits = `${Math.floor(value)}`;
    // When counting down, the value is never above `from`, so the tail stays plain.
    label.text = prefix + (randomTail && value > from && value < to ? withRandomTail(digits) : digits) + suffix;
    onText?.();
  };
  return tween(counter, { onChange: show }).to({ value: to }, ms);
};

/** Movements for what shall catch the eye. Most go on until `clearTween`; times are in milliseconds. */
export class TweenTools {
  static clearTween(node?: object | null): void {
    if (node) removeTweens(node);
  }

  // ── Turning ────────────────────────────────────────────────────────────────

  static rotation(node: Container, ms: number, degrees = 360): void {
    // The angle is read anew each round and keeps growing: 30, 390, 750. That lets `degrees` be
    // any part of a turn.
    again(node, (move) => move.to({ angle: node.angle + degrees }, ms));
  }
  static rotationLoop(node: Container, ms: number, direction = 1): void {
    // Each round starts over at the first angle; a whole turn hides the jump back.
    loop(node).to({ angle: node.angle + (direction < 0 ? -360 : 360) }, ms);
  }
  static rotationFan(node: Container, ms: number): void {
    TweenTools.rotation(node, ms, -360);
  }
  static hop(node: Container): void {
    again(node, (move) => wobble(move).wait(1000));
  }
  static hopOnce(node: Container): void {
    wobble(tween(node));
  }

  // ── Fading ─────────────────────────────────────────────────────────────────

  static alpha(node: Container, ms: number, from: number, to: number): void {
    // Here `ms` is the time of one leg, so a round takes twice as long; the `showOutAndIn` kinds
    // split `ms` between both legs.
    node.alpha = from;
    again(node, (move) => move.to({ alpha: to }, ms).to({ alpha: from }, ms));
  }
  static showOutAndIn(node: Container, ms: number): void {
    again(node, (move) => move.to({ alpha: 0 }, ms / 2).to({ alpha: 1 }, ms / 2));
  }
  static showOutAndInHalf(node: Container, ms: number): void {
    again(node, (move) => move.to({ alpha: 0.5 }, ms / 2).to({ alpha: 1 }, ms / 2));
  }
  static ShowOutAndInMoreHalf(node: Container, ms: number): void {
    again(node, (move) =>
      move
        .to({ alpha: 0.5 }, ms / 2)
        .to({ alpha: 1 }, ms / 2)
        .wait(1000),
    );
  }
  static showOutAndInAndScale(node: Container, ms: number): void {
    // Fades while growing, then jumps back to full size and sight without a movement.
    again(node, (move) => move.to({ alpha: 0, ...sized(1.2) }, ms).set({ alpha: 1, ...sized(1) }));
  }
  static showOuntAndInAndRotation(node: Container, ms: number): void {
    // Both goals count from the angle at the start of the round: 30 goes to 210, then to 390.
    again(node, (move) =>
      move.to({ alpha: 0, angle: node.angle + 180 }, ms / 2).to({ alpha: 1, angle: node.angle + 360 }, ms / 2),
    );
  }
  static circle(node: Container): void {
    again(node, (move) =>
      move
        .set({ alpha: 1, ...sized(0.2) })
        .to(sized(0.7), 700)
        .to({ alpha: 0, ...sized(1.2) }, 300),
    );
  }

  // ── Growing ────────────────────────────────────────────────────────────────

  static scale(node: Container, size = 1.2, ms = 500): void {
    // The loop ends at `size`, so starting there keeps the rounds free of a jump.
    node.scale.set(size);
    loop(node).to(sized(1), ms).to(sized(size), ms);
  }
  /**
   * As `scale`, for a node that is mirrored on both axes; a positive `size` would make it flip
   * through zero.
   */
  static scale1(node: Container, size = -1.2, ms = 500): void {
    node.scale.set(size);
    loop(node).to(sized(-1), ms).to(sized(size), ms);
  }
  static scaleXBy(node: Container, by = 0.05, ms = 500): void {
    // The present scale is taken as the resting one, so call this while no other movement is
    // changing it.
    const { scaleX, scaleY } = node;
    loop(node)
      .to({ scaleX: scaleX - by, scaleY: scaleY - by }, ms)
      .to({ scaleX, scaleY }, ms);
  }
  /**
   * Swings around 1, not around the node's own scale: 0.1 gives 0.9 to 1.1.
   */
  static shrink(node: Container, amount: number, ms: number): void {
    again(node, (move) => move.to(sized(1 - amount), ms / 2).to(sized(1 + amount), ms / 2));
  }
  static JellyEffect(node: Container, base = 1): void {
    loop(node)
      .to(sized(base + 0.1), 500, ease.sineInOut)
      .to(sized(base - 0.1), 500, ease.elasticOut)
      .to(sized(base + 0.05), 200)
      .to(sized(base), 100)
      .to({ angle: -5 }, 100)
      .to({ angle: 0 }, 100)
      .to({ angle: 5 }, 100)
      .to({ angle: 0 }, 100);
  }
  /** Takes each step's size `s` in its time `t`. The first step starts `lead` before the wait is over. */
  static tweenLable(node: Container, waitMs: number, steps: readonly { s: number; t: number }[], lead = 320): Move {
    // With a wait of 1000 and the usual lead the first step starts at 680 ms; a wait below the
    // lead would turn negative.
    return steps.reduce((move, { s, t }) => move.to(sized(s), t), tween(node).wait(waitMs - lead));
  }

  // ── Moving ─────────────────────────────────────────────────────────────────

  static upAndDown(node: Container, distance: number, ms: number): void {
    const { y } = node;
    // From 100 with a distance of 10 the node goes to 90, 110, 120 and back to 100. The four legs
    // make a round last twice `ms`.
    again(node, (move) => [-1, 1, 2, 0].reduce((legs, part) => legs.to({ y: y + part * distance }, ms / 2), move));
  }
  static doop(node: Container, ms: number): void {
    const { y } = node;
    again(node, (move) =>
      move
        .to({ scaleY: 0.8, y: y + 10 }, ms / 4)
        .to({ y: y - 30 }, ms / 2)
        .to({ scaleY: 1, y }, ms / 4),
    );
  }
  /** Jumps up from its feet and lands softly. */
  static jump(node: Container): void {
    // Moves the pivot close to the lower edge, so squeezing keeps the feet in place; the node's
    // position then means its feet.
    node.pivot.y = node.height - 12.4;
    const { y } = node;
    again(node, (move) =>
      move
        .to(sized(1), 10)
        .to({ scaleY: 0.84 }, 30)
        .to({ y: y - 19, scaleY: 1.12 }, 210)
        .to({ y, scaleY: 0.71 }, 90)
        .to({ scaleY: 1.04 }, 90)
        .to({ scaleY: 1 }, 60)
        .wait(690),
    );
  }
  /** Sways like a bubble that is held, and rests. */
  static shakeBubble(node: Container): void {
    const { x, y, angle } = node;
    // Drawn once, when the loop is built, so each round repeats the same angles.
    const sway = (most: number): number => MathUtils.getRandomValue(-most, most);
    loop(node)
      .to({ angle: sway(5), scaleX: 0.98, scaleY: 1.02 }, 200, ease.sineOut)
      .to({ angle: sway(4), scaleX: 1.02, scaleY: 0.98 }, 300, ease.sineInOut)
      .to({ angle: sway(2.5), ...sized(1) }, 250, ease.backInOut)
      .to({ angle, ...sized(1) }, 300, ease.quadOut)
      .wait(2000)
      .set({ x, y });
  }

  // ── Counting ───────────────────────────────────────────────────────────────

  static TweenGoldAdd(
    label: Counted,
    from: number,
    to: number,
    ms: number,
    options: CountOptions = {},
  ): Tween<{ value: number }> {
    return count(label, from, to, ms, options);
  }
  static TweenBetAdd(
    label: Counted,
    from: number,
    to: number,
    ms: number,
    options: Pick<CountOptions, 'minStep' | 'prefix'> = {},
  ): Tween<{ value: number }> {
    return count(label, from, to, ms, options);
  }
}
