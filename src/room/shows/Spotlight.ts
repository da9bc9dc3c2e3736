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
  go: () => void;
}

/** By who has it: whether he still does. */
type Holders = Map<object, () => boolean>;
const areThere = (holders: Holders): boolean => {
  for (const [holder, isThere] of holders) if (!isThere()) holders.delete(holder);
  return holders.size > 0;
};

/** A place where one thing speaks at a time. What pays or warns takes it at once; all else waits until it is free. */
export class Spotlight {
  private readonly speaking: Holders = new Map();
  private readonly standing = new Set<Container>();
  private waiting: Asking[] = [];
  private freeSince = Number.NEGATIVE_INFINITY;
  private timer = -1;

  /** `isBlocked`: another place has the players' eyes. */
  constructor(private readonly isBlocked: () => boolean = () => false) {}

  /** Something speaks here, or is about to. */
  get isBusy(): boolean {
    return areThere(this.speaking) || this.isStoodIn || this.waiting.some(({ rank }) => rank < Rank.LESSON);
  }
  private get isStoodIn(): boolean {
    for (const hint of this.standing) if (!hint.parent) this.standing.delete(hint);
    return this.standing.size > 0;
  }
  /** What stands on the stage now is seen there until it leaves it. */
  take<C extends Container>(show: C): C {
    this.hold(show, () => !!show.parent);
    return show;
  }
  /** Somebody has the place for as long as that is so, also while his show has yet to come. */
  hold(holder: object, isThere: () => boolean): void {
    this.speaking.set(holder, isThere);
    this.look();
  }
  /** A hint stands here for long: who asks for his turn waits for it, but what takes the place hides it meanwhile. */
  stand<C extends Container>(hint: C): C {
    this.standing.add(hint);
    this.look();
    return hint;
  }
  /** Comes when it is its turn, and at the latest when its patience has ended. */
  turn(rank: Rank, patience = Number.POSITIVE_INFINITY): Wait {
    return (go) => {
      const since = getTimer();
      const asking = { rank, since, until: since + patience, go };
      this.waiting.push(asking);
      this.look();
      return () => {
        this.waiting = this.waiting.filter((one) => one !== asking);
      };
    };
  }
  /** The room closes: nobody's turn comes any more. */
  clear(): void {
    this.speaking.clear();
    this.standing.clear();
    this.waiting = [];
    this.freeSince = Number.NEGATIVE_INFINITY;
    clearTimer(this.timer);
  }

  private look(): void {
    clearTimer(this.timer);
    const now = getTimer();
    const speaks = areThere(this.speaking);
    if (speaks || this.isStoodIn || this.isBlocked()) this.freeSince = now;
    for (const hint of this.standing) hint.visible = !speaks;
    const impatient = this.waiting.filter(({ until }) => until < now);
    const [next] = this.waiting
      .filter((one) => !impatient.includes(one) && now - Math.max(this.freeSince, one.since) >= CALM[one.rank])
      .sort((a, b) => a.rank - b.rank);
    if (next) this.freeSince = now;
    this.waiting = this.waiting.filter((one) => one !== next && !impatient.includes(one));
    if (speaks || this.waiting.length) this.timer = setTimer(() => this.look(), LOOKS);
    for (const { go } of impatient) go();
    next?.go();
  }
}

/** The middle of the pond. */
export const middle = new Spotlight();
/** What announces a boss: signs that would lie over its name hide meanwhile. */
export const news = new Spotlight();
/** By then a win has been seen, and no game covers it any more. */
const LANDED = 12_000;
/** Comes once the win of a game that has just ended was seen. */
export const winSeen = middle.turn(Rank.LEVEL, LANDED);
/** One hint at a time, and none while something speaks in the middle. */
export const hints = new Spotlight(() => middle.isBusy);
