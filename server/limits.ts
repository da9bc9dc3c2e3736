import { CommonEnum } from '../src/config/enums/status';
import type { Connection } from './connection';
import { Ration } from './ration';

const MINUTE = 60;
const DAY = 24 * 60 * MINUTE;

// ── For each address ─────────────────────────────────────────────────────────
// A whole school has one: its lessons end for all at once.

/** Players who are made, or of whom a platform is asked who they are. */
export const arrivals = new Ration(60, 1);
export const passwordTries = new Ration(60, 0.5);
/** Phones are all the same here: messages to many cost as much as to one. */
export const codesSent = new Ration(60, 1 / MINUTE);
/** Of these for one phone: among many its owner wouldn't find the one that he has asked for himself. */
export const codesToPhone = new Ration(20, 1 / (10 * MINUTE));
/** New players would bring tries without an end. Whoever has bound a phone counts for that, not for his address. */
export const wrongGiftCodes = new Ration(300, 1 / (5 * MINUTE));
/** What is written to customer service without a login, and what pages report that went wrong. */
export const letters = new Ration(60, 1 / MINUTE);
export const reports = new Ration(20, 1 / MINUTE);

// ── For each player ──────────────────────────────────────────────────────────

/** Ways back in, to the hall or to a seat: a player can open any number of lines. */
export const returns = new Ration(30, 1);
/** A fresh pond is dear, and who goes from room to room leaves one behind each time. */
export const roomsEntered = new Ration(20, 0.2);

// ── For each phone and who asks for its codes ────────────────────────────────

/** A code that wasn't used holds back the next for about as long as the client does. */
export const codePauses = new Ration(1, 1 / 55);
export const codesForPhone = new Ration(10, 1 / (30 * MINUTE));
export const wrongCodes = new Ration(10, 10 / DAY);
/**
 * For each phone, of all addresses together, and for each address, of all phones: whoever has many of either would find a code
 * of four digits.
 */
export const wrongCodesAnywhere = new Ration(200, 200 / DAY);

// ── For each account and who tries its passwords ─────────────────────────────

/** Who tries all that many people choose would get in within days. Known names and unknown ones wait alike. */
export const passwordGuesses = new Ration(60, 1 / (5 * MINUTE));

// ── For all together ─────────────────────────────────────────────────────────

const { userLimits } = process.report.getReport() as { userLimits?: { open_files?: { soft: number | string } } };
/** So many may be open: each socket is one, and so is what is sent over it. */
const files = Number(userLimits?.open_files?.soft) || Number.POSITIVE_INFINITY;
/** Lines of the game. */
export const MOST_LINES = Math.min(8000, files / 2);
/** All other sockets. */
export const MOST_CALLS = Math.min(5000, files / 5);
/** Those of one home that say nothing, or don't read what they have asked for. */
export const MOST_STALLED = Math.min(1000, files / 8);

/** Beyond so many ponds where only one plays, an address that has its share gets no more. */
export const MANY_PRIVATE = 300;
export const MOST_PRIVATE = 40;

/** Whose are the most. Where there are too many he loses the first, his oldest, and nobody else stays outside. */
export const crowdOf = <T>(all: Iterable<T>, ownerOf: (one: T) => unknown): T[] => {
  const groups = new Map<unknown, T[]>();
  for (const one of all) {
    const owner = ownerOf(one);
    const group = groups.get(owner);
    if (group) group.push(one);
    else groups.set(owner, [one]);
  }
  return [...groups.values()].reduce((largest, group) => (group.length > largest.length ? group : largest));
};

const CROWDED = { code: CommonEnum.SYSTEM_TIPS, msg: '当前人数较多，请稍后再试~' };
/**
 * Whether a client, or rather his address, may have one more; who is refused reads why. Whoever tries the game out on his own
 * machine has as many as he likes.
 */
export const mayHave = (ration: Ration, connection: Connection, who = connection.address): boolean => {
  if (connection.local || ration.take(who)) return true;
  connection.send('CommonStatus', CROWDED);
  return false;
};
