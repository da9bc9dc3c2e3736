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
/** For each phone, of all addresses together: whoever has many would find a code of four digits. */
export const wrongCodesAnywhere = new Ration(200, 200 / DAY);

const CROWDED = { code: CommonEnum.SYSTEM_TIPS, msg: '当前人数较多，请稍后再试~' };
/**
 * Whether a client's address may have one more; who is refused reads why. Whoever tries the game out on his own machine has
 * as many as he likes.
 */
export const mayHave = (ration: Ration, connection: Connection): boolean => {
  if (connection.local || ration.take(connection.address)) return true;
  connection.send('CommonStatus', CROWDED);
  return false;
};
