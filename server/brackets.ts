import type { Reward } from '../src/config/table';
import { Board, facesOf, type Rivals } from './boards';
import type { Session } from './connection';
import { type EventRow, stateOf } from './events';
import { payPlaces } from './places';
import type { PlayerData } from './player';
import { lazy } from './sums';
import { coinsIn } from './worth';

/** Places that win the same, down to `rank`. */
interface Bracket {
  rank: number;
  award: readonly Reward[];
}
/** The words of each record tell its places. */
const bracketsOf = (rows: readonly { desc: string; award: readonly Reward[] }[]): Bracket[] =>
  rows.map(({ desc, award }) => ({ rank: Number(desc.split('-').at(-1)), award }));

/** Who leads; of every further bracket what its last place has, which is what it takes to get in; then the player. */
const scoresFor = (board: Board, player: PlayerData, brackets: readonly Bracket[]) => {
  const list = board.listFor(player, brackets.at(-1)?.rank);
  const others = list.slice(0, -1);
  return { ranklist: [...brackets.flatMap(({ rank }) => others[rank - 1] ?? []), list.at(-1)!] };
};

/** A board gives back so much of all play at the most: the same play may count on three. */
const GIVEN = 0.005;
/**
 * The server's own players fill every place: a bracket asks for so much play that its prize is next to nothing of it.
 * `scored` tells what somebody has on the board after playing for so many coins.
 */
const rivalsFor = (name: string, brackets: () => readonly Bracket[], scored: (play: number) => number): Rivals => {
  const places = lazy(() => {
    const rows = brackets();
    const values = rows.map(({ award }) => Math.max(1, Math.round(scored(coinsIn(award) / GIVEN))));
    // No better place is had for less.
    for (let i = rows.length - 2; i >= 0; i--) values[i] = Math.max(values[i], values[i + 1] + 1);
    // Within a bracket they rise evenly towards the next.
    return rows.flatMap(({ rank }, bracket) => {
      const [from, above] = bracket ? [rows[bracket - 1].rank, values[bracket - 1]] : [0, values[0]];
      const step = (values[bracket] - above) / (rank - from);
      const value = (at: number): number => Math.round(above + step * (at + 1));
      return Array.from({ length: rank - from }, (_, at) => ({ bracket, value: value(at) }));
    });
  });
  return (run) => {
    // Only the last of a bracket is told.
    const faces = facesOf(name, run);
    return places().map(({ bracket, value }) => ({ ...faces[bracket], value }));
  };
};

interface Score {
  value: number;
  /** What the screen is told besides. */
  other?: string;
}
interface Row {
  name: string;
  /** What its mails call it. */
  title: string;
  /** Each day or each week anew. */
  days: 1 | 7;
  rows(): readonly { desc: string; award: readonly Reward[] }[];
  scored(play: number): number;
}
/** A ranking in brackets, with what each player has on it in this run. */
export const bracketBoard = ({ name, title, days, rows, scored }: Row) => {
  const brackets = (): Bracket[] => bracketsOf(rows());
  const event: EventRow<Score> = {
    name,
    days,
    every: days,
    settle: ({ no }) => payPlaces(board, no, brackets(), title),
  };
  const board = new Board(name, event, rivalsFor(`${name} rivals`, brackets, scored));
  const scoreOf = (player: PlayerData): Score => stateOf(player, event, () => ({ value: 0 }))!;
  return {
    event,
    scoreOf,
    placeOf: ({ id }: PlayerData): number => board.placeOf(id),
    rank: ({ player }: Session) => scoresFor(board, player, brackets()),
    /** Tells who is about to leave one of these rooms how he stands. */
    tellIn:
      (...rooms: readonly number[]) =>
      (session: Session, { roomid }: { roomid: number }): void => {
        const { value } = scoreOf(session.player);
        const rank = board.placeOf(session.player.id);
        if (rooms.includes(roomid)) session.send('SimpleRoomMessage', { roomid, rank, score: value, value });
      },
    enter(player: PlayerData, value: number, other?: string): void {
      Object.assign(scoreOf(player), { value, other });
      board.enter(player, value, { other });
    },
  };
};
