import type { Wait } from '../../core/motion/script';
import { getTimer } from '../../engine/clock';
import type { Container } from '../../engine/display';
import { clearTimer, setTimer } from '../../engine/ticker';

/** Who comes first when several wait. */
export enum Rank {
  LEVEL,
  TASK,
  NEWS,
  LESSON,
}
/** A lesson begins only in calm water: a win has reached its seat, and no other follows it. */
const CALM: Readonly<Record<Rank, number>> = {
  [Rank.LEVEL]: 300,
  [Rank.TASK]: 300,
  [Rank.NEWS]: 300,
  [Rank.LESSON]: 2000,
};
const LOOKS = 150;

interface Asking {
  rank: Rank;
  since: number;
  until: number;
  go: (isFresh: boolean) => void;
}

/** A place where one thing speaks at a time. What pays or warns takes it at once; all else waits until it is free. */
export class Spotlight {
  private readonly shown = new Set<Container>();
  private waiting: Asking[] = [];
  private freeSince = Number.NEGATIVE_INFINITY;
  private timer = -1;

  /** `isBlocked`: another place has the players' eyes. */
  constructor(private readonly isBlocked: () => boolean = () => false) {}

  get isTaken(): boolean {
    for (const show of this.shown) if (!show.parent) this.shown.delete(show);
    return this.shown.size > 0;
  }
  /** What stands on the stage now is seen there until it leaves it. */
  take<C extends Container>(show: C): C {
    this.shown.add(show);
    this.look();
    return show;
  }
  /** Comes with true when it is its turn, with false when it would be old news by then. */
  turn(rank: Rank, fresh = Number.POSITIVE_INFINITY): Wait<boolean> {
    return (go) => {
      const since = getTimer();
      const asking = { rank, since, until: since + fresh, go };
      this.waiting.push(asking);
      this.look();
      return () => {
        this.waiting = this.waiting.filter((one) => one !== asking);
      };
    };
  }
  /** The room closes: nobody's turn comes any more. */
  clear(): void {
    this.shown.clear();
    this.waiting = [];
    this.freeSince = Number.NEGATIVE_INFINITY;
    clearTimer(this.timer);
  }

  private look(): void {
    clearTimer(this.timer);
    const now = getTimer();
    if (this.isTaken || this.isBlocked()) this.freeSince = now;
    const old = this.waiting.filter(({ until }) => until < now);
    const [next] = this.waiting
      .filter((one) => !old.includes(one) && now - Math.max(this.freeSince, one.since) >= CALM[one.rank])
      .sort((a, b) => a.rank - b.rank);
    if (next) this.freeSince = now;
    this.waiting = this.waiting.filter((one) => one !== next && !old.includes(one));
    if (this.shown.size || this.waiting.length) this.timer = setTimer(() => this.look(), LOOKS);
    for (const { go } of old) go(false);
    next?.go(true);
  }
}

/** The middle of the pond. */
export const middle = new Spotlight();
/** One hint at a time, and none while something speaks in the middle. */
export const hints = new Spotlight(() => middle.isTaken);
