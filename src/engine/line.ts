import { getTimer } from './clock';

/** Files that travel at once: more would only wait for each other. */
const AT_ONCE = 6;
/** What nobody waits for leaves room for what is wanted meanwhile. */
export const ASIDE = 3;
/** Beside what comes first only one more travels; should all of that hang, the others still come. */
const BESIDE = 1;
/** A file of which nothing comes for so long has failed. */
const SILENCE = 60_000;

/** What a player can do nothing without. */
export const FIRST = -1;
/** A place in the queue: what is awaited has rank 0 or comes first, the rest goes in the order of its ranks. */
export interface Turn {
  rank: number;
}

let ranks = 0;
/** The rank of what comes behind everything that was asked for so far. */
export const behindAll = (): number => ++ranks;

const waiting = new Map<Turn, () => void>();
const underway = new Set<Turn>();

/** Whether one of this rank may set out. */
const mayGo = (rank: number): boolean => {
  const others = [...underway].filter((turn) => turn.rank > FIRST).length;
  if (rank > FIRST && others < underway.size) return others < BESIDE;
  return underway.size < (rank > 0 ? ASIDE : AT_ONCE);
};
const next = (): void => {
  for (;;) {
    let first: Turn | undefined;
    for (const turn of waiting.keys()) if (!first || turn.rank < first.rank) first = turn;
    if (!first || !mayGo(first.rank)) return;
    const begin = waiting.get(first);
    waiting.delete(first);
    underway.add(first);
    begin?.();
  }
};
/** Does something over the line when its turn has come. */
export const inTurn = <T>(turn: Turn, job: () => Promise<T>): Promise<T> =>
  new Promise((done, failed) => {
    const end = (): void => {
      underway.delete(turn);
      next();
    };
    waiting.set(turn, () => job().finally(end).then(done, failed));
    next();
  });
/** Somebody else wants it, and perhaps sooner. */
export const hasten = (turn: Turn, rank: number): void => {
  if (rank >= turn.rank) return;
  turn.rank = rank;
  next();
};
/** Whoever still waits or travels no longer counts. */
export const clearLine = (): void => {
  waiting.clear();
  underway.clear();
};

let heard = 0;
/** Milliseconds since anything has come over the line, or since the start: one that is slow isn't dead. */
export const silentFor = (): number => getTimer() - heard;

/** A file broke off, or never came: the line's fault, not the file's. */
export class LineBroken extends Error {}

/** A blob of them would travel to the browser's other processes and back. */
const streamOf = (pieces: readonly Uint8Array[]): ReadableStream =>
  new ReadableStream({
    start(out) {
      for (const piece of pieces) out.enqueue(piece);
      out.close();
    },
  });

/** Fetches a whole file, however long it takes, as long as something of it comes. */
export const download = async (url: string): Promise<Response> => {
  const giveUp = new AbortController();
  let limit: ReturnType<typeof setTimeout> | undefined;
  const wait = (): void => {
    clearTimeout(limit);
    limit = setTimeout(() => giveUp.abort(), SILENCE);
  };
  const hear = (): void => {
    heard = getTimer();
    wait();
  };
  wait();
  try {
    const answer = await fetch(url, { signal: giveUp.signal });
    hear();
    if (!answer.ok || !answer.body) return answer;
    const pieces: Uint8Array[] = [];
    for (const reader = answer.body.getReader(); ; hear()) {
      const { done, value } = await reader.read();
      if (done) break;
      pieces.push(value);
    }
    return new Response(streamOf(pieces), { headers: answer.headers });
  } catch (error) {
    throw new LineBroken(url, { cause: error });
  } finally {
    clearTimeout(limit);
  }
};
/** Scripts that are loaded when they are needed come over the same line: the build lets them call this. */
Object.assign(globalThis, { download });
