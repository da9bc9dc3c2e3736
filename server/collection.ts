import {
  bookRules,
  countLog,
  type FishRecord,
  foldLog,
  freshRecord,
  type Logged,
  limitsOf,
} from '../src/config/collection';
import { PropEnum } from '../src/config/enums/items';
import type { AppMsg } from '../src/proto';
import type { Content } from './connection';
import { noted, type PlayerData } from './player';
import type { Swimmer } from './room/Pond';
import type { Seat } from './room/Seat';
import { lazy } from './sums';

/** Each fish with the steps that were paid and its catches, and the last page reward taken. */
interface Book {
  fish: Record<number, { steps: number; log: Logged[] }>;
  page: number;
}
export const bookOf = noted<Book>('book', () => ({ fish: {}, page: 0 }));

export const rules = lazy(() => bookRules({}));
export const isCollected = (fishId: number): boolean =>
  Object.values(rules().bossTypes ?? {}).some(({ fishIds }) => fishIds.includes(fishId));

export const recordOf = (player: PlayerData, fishId: number): FishRecord => {
  const { steps = 0, log = [] } = bookOf(player).fish[fishId] ?? {};
  return countLog(freshRecord(steps), log, limitsOf(rules(), fishId));
};

/** Every screen reads the whole book, and every shot keeps it: its logs are folded from this length on. */
const LONG = 20;
const fold = ({ fish }: Book, fishId: number): void => {
  const page = fish[fishId];
  if (page.log.length > LONG) page.log = foldLog(page.log, limitsOf(rules(), fishId));
};
/** What a player has of each fish in the book: orders once entered others as well. */
export const entriesOf = (player: PlayerData): { fishId: number; steps: number; log: Logged[] }[] => {
  const book = bookOf(player);
  const known = Object.keys(book.fish).map(Number).filter(isCollected);
  for (const fishId of known) fold(book, fishId);
  return known.map((fishId) => ({ fishId, ...book.fish[fishId] }));
};

export const enter = (player: PlayerData, fishId: number, bet: number, coins: number): void => {
  const book = bookOf(player);
  book.fish[fishId] ??= { steps: 0, log: [] };
  book.fish[fishId].log.push([fishId, bet, coins / bet]);
  fold(book, fishId);
};

/** As large a number as the wire carries; no step asks for a bet beyond it. */
const MOST = 2 ** 31 - 1;
/** Enters a catch into its player's book, and answers with the card that tells his screen of it. */
export const cardOf = (
  { isBot, player }: Seat,
  { kind }: Swimmer,
  bet: number,
  coins: number,
): Content<AppMsg.GetItem>[] => {
  if (isBot || !isCollected(kind.id)) return [];
  enter(player, kind.id, bet, coins);
  const shown = Math.min(MOST, bet);
  return [{ itemId: PropEnum.FISH_CARD, count: 1, fromSq: kind.id, expried: shown, expriedSec: shown }];
};
