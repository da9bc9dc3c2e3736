import type { RequestListener } from 'node:http';
import { callerOf } from './local';

/** What waits, by address: these take turns, so that no crowd at one holds up the others. */
export class Turns<T> {
  private readonly queues = new Map<string, T[]>();

  get isEmpty(): boolean {
    return !this.queues.size;
  }
  countAt(address: string): number {
    return this.queues.get(address)?.length ?? 0;
  }
  add(address: string, one: T): void {
    const queue = this.queues.get(address);
    if (queue) queue.push(one);
    else this.queues.set(address, [one]);
  }
  next(): T | undefined {
    const [first] = this.queues;
    if (!first) return undefined;
    const [address, queue] = first;
    const one = queue.shift();
    this.queues.delete(address);
    if (queue.length) this.queues.set(address, queue);
    return one;
  }
}

/** Where only so much is done at once: what waits takes turns by address. */
export class Desk {
  private readonly turns = new Turns<() => void>();
  private running = 0;
  waiting = 0;

  constructor(private readonly atOnce: number) {}

  async do<T>(address: string, run: () => Promise<T>): Promise<T> {
    if (this.running < this.atOnce) this.running++;
    else await this.myTurn(address);
    try {
      return await run();
    } finally {
      this.callNext();
    }
  }
  private myTurn(address: string): Promise<void> {
    this.waiting++;
    return new Promise((turn) => this.turns.add(address, turn));
  }
  /** Whoever is called takes over the place. */
  private callNext(): void {
    const turn = this.turns.next();
    if (!turn) {
      this.running--;
      return;
    }
    this.waiting--;
    turn();
  }
}

/** Requests that wait. Of whoever hangs up nothing is kept: all that he has asked ahead would hang on it. */
const asked = new Turns<{ begin?: () => void }>();
let isBeginning = false;

/** Each look at the network lets in one newcomer: if more than one request began before the next, he would wait outside. */
const beginNext = (): void => {
  let next = asked.next();
  while (next && !next.begin) next = asked.next();
  next?.begin?.();
  isBeginning = next !== undefined;
  if (isBeginning) setImmediate(beginNext);
};

/** Requests begin in turns by address, and those of one socket one after the other, however far ahead it asks. */
export const takingTurns =
  (answer: RequestListener): RequestListener =>
  async (request, response) => {
    if (!response.socket) await new Promise((comes) => response.once('socket', comes));
    // Nobody would tell this answer that its socket has closed: what is opened for it would stay open.
    if (request.socket.destroyed) return;
    const waiting: { begin?: () => void } = { begin: () => answer(request, response) };
    response.once('close', () => {
      waiting.begin = undefined;
    });
    asked.add(callerOf(request).address, waiting);
    if (!isBeginning) beginNext();
  };

/** So many milliseconds the server works before it listens again. */
const SLICE = 8;
const work = new Turns<() => void>();
/** When it last listened, if there is something to do. */
let since = 0;
let isWorking = false;
const hasTime = (): boolean => performance.now() - since < SLICE;

const goOn = (): void => {
  since = performance.now();
  while (!work.isEmpty && hasTime()) work.next()?.();
  isWorking = !work.isEmpty;
  if (isWorking) setImmediate(goOn);
};
/** Does what an address asks for: at once, or in its turn when there is more to do than time. */
export const inTurn = (address: string, run: () => void): void => {
  if (!isWorking) {
    isWorking = true;
    since = performance.now();
    setImmediate(goOn);
  }
  if (work.isEmpty && hasTime()) run();
  else work.add(address, run);
};

/** Whoever has so much waiting asks for more than he would wait for. */
const MOST_WAITING = 10_000;
export const isCrowded = (address: string): boolean => work.countAt(address) >= MOST_WAITING;
