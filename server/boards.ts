import type { AppMsg } from '../src/proto';
import { nowSeconds } from './clock';
import type { Content, Session } from './connection';
import { type EventRow, runOf } from './events';
import { game } from './game';
import type { PlayerData } from './player';
import { botFaces } from './room/Bots';

export interface Entry {
  value: number;
  name: string;
  vip: number;
  head: string;
  /** What the screen tells besides. */
  other?: string;
  /** Of the server's own players: all at once after this part of the run, instead of little by little. */
  from?: number;
  /** Of equal values the least of these leads: the second in which it was reached, or what its feature goes by. */
  tie?: number;
}
interface Scores {
  /** The run that they belong to. */
  run: number;
  entries: Record<number, Entry>;
  /** The run before, until it is settled and seen. */
  last?: { run: number; entries: Record<number, Entry> };
}
type Place = [playerId: number, entry: Entry];
/** The better first; the server's own players behind their equals. */
const inOrder = ([, one]: Place, [, other]: Place): number =>
  other.value - one.value || (one.tie ?? Number.MAX_VALUE) - (other.tie ?? Number.MAX_VALUE);
/** Beyond so many, the lowest are forgotten: each player's own total stands with him. */
const MOST = 2000;

type Face = Pick<Entry, 'name' | 'vip' | 'head'>;

const RIVALS = 60;
/** Somebody else leads in each run. */
const NEXT_LEADER = 7;
/** And each run is won with another score: up to so much more. */
const GAIN = 0.15;
const GOLDEN = 0.618;
/** The server's own players, the best first, as they stand at the end of a run. */
export type Rivals = (run: number) => readonly Entry[];
/** The best gain most of theirs early, the last late: they are apart, and in order, from the first hours on. */
const paceOf = (place: number): number => 0.6 + 0.8 * Math.sqrt(place);
/** One great catch comes at once: theirs fall all through the run. */
export const momentOf = (place: number): number => ((37 * place + 11) % RIVALS) / RIVALS;

/** Names and faces outlive the server, each name once. Scores don't: what a board asks for may change with its prizes. */
export const facesOf = (key: string, run: number): readonly Face[] => {
  const kept = game.shared<{ list: Face[] }>(key, () => ({ list: [] }));
  const faces = new Map(kept.list.map(({ name, vip, head }) => [name, { name, vip, head }]));
  if (faces.size < RIVALS) {
    for (const face of botFaces()) if (faces.size < RIVALS) faces.set(face.name, face);
    kept.list = [...faces.values()];
    game.keepShared(key);
  }
  return kept.list.map((_, i) => kept.list[(i + run * NEXT_LEADER) % kept.list.length]);
};
/** Who stands on the board of a quiet server, from the best value down. */
export const rivalsUpTo =
  (name: string, best: number, from?: (place: number) => number): Rivals =>
  (run) =>
    facesOf(name, run).map((face, place) => ({
      ...face,
      value: Math.round(best * 0.93 ** place),
      from: from?.(place),
    }));
/**
 * A rival for each place that prizes name, so nobody wins by entering alone. Their scores fall, each by the same share, from
 * the best to what the last paid place asks for.
 */
export const rivalsBetween =
  (
    name: string,
    { best, last }: { best: number; last: number },
    bandsOf: () => readonly { rank: number }[],
    from?: number,
  ): Rivals =>
  (run) => {
    const faces = facesOf(name, run);
    const bands = bandsOf();
    const fall = (last / best) ** (1 / (bands[bands.length - 1].rank - 1));
    return bands.flatMap(({ rank }, band) => {
      const first = bands[band - 1]?.rank ?? 0;
      return Array.from({ length: rank - first }, (_, i) => ({
        // Only who leads a band is told, with a name of his own: the last of the band above, where a player has moved them down.
        ...faces[2 * i < rank - first ? band : band + 1],
        value: Math.round(best * fall ** (first + i)),
        from,
      }));
    });
  };

/** A ranking that begins anew with each run of its event. */
export class Board {
  /** How all stand in this second: many ask for it. */
  private standing?: { run: number; second: number; places: readonly Place[] };

  constructor(
    private readonly name: string,
    private readonly event: EventRow,
    private readonly rivals: Rivals = () => [],
    /** What a place asks for at the least. */
    private readonly least = 1,
  ) {}

  private get scores(): Scores {
    const scores = game.shared<Scores>(`board ${this.name}`, () => ({ run: -1, entries: {} }));
    const run = runOf(this.event)?.no ?? scores.run;
    if (run !== scores.run)
      Object.assign(scores, { run, entries: {}, last: { run: scores.run, entries: scores.entries } });
    return scores;
  }

  /** Puts a player where his total belongs; it may come late, for a run that is over and not settled yet. */
  enter(
    { id, name, vipLevel, head }: Pick<PlayerData, 'id' | 'name' | 'vipLevel' | 'head'>,
    value: number,
    { other, tie = nowSeconds(), run = this.scores.run }: { other?: string; tie?: number; run?: number } = {},
  ): void {
    if (value < this.least) return;
    const entries = this.entriesIn(run);
    const held = entries[id];
    entries[id] = { value, name, vip: vipLevel, head, other, tie: held?.value === value ? held.tie : tie };
    game.keepShared(`board ${this.name}`);
    if (run !== this.scores.run) return;
    this.move(id, entries[id]);
    if (Object.keys(entries).length > MOST) {
      const [lowest] = this.places().findLast(([playerId]) => playerId in entries)!;
      delete entries[lowest];
      this.move(lowest);
    }
  }
  private entriesIn(run: number): Scores['entries'] {
    const { scores } = this;
    if (run === scores.run) return scores.entries;
    // Nobody else has a score in that run.
    if (scores.last?.run !== run) scores.last = { run, entries: {} };
    return scores.last.entries;
  }
  /** Puts somebody where he stands now, or takes him off, without sorting all the others anew. */
  private move(id: number, entry?: Entry): void {
    if (!this.standing) return;
    const others = this.standing.places.filter(([other]) => other !== id);
    const below = entry ? others.findIndex((other) => inOrder([id, entry], other) < 0) : -1;
    if (entry) others.splice(below < 0 ? others.length : below, 0, [id, entry]);
    this.standing.places = others;
  }
  /** Everybody, the best first: of now, or of a run that has ended. */
  places(run?: number): readonly Place[] {
    const { last, ...now } = this.scores;
    if (run !== undefined && run !== now.run) return this.sorted(last?.run === run ? last.entries : {}, run);
    const second = nowSeconds();
    if (this.standing?.run !== now.run || this.standing.second !== second)
      this.standing = { run: now.run, second, places: this.sorted(now.entries) };
    return this.standing.places;
  }
  private sorted(entries: Scores['entries'], run?: number): Place[] {
    const players = Object.entries(entries).map(([id, entry]): Place => [Number(id), entry]);
    return [...players, ...this.rivalsNow(run)].sort(inOrder);
  }
  /** They gain as the run goes on; no player has so low a number. */
  private rivalsNow(run?: number): Place[] {
    const now = runOf(this.event);
    const isOver = !now || (run !== undefined && run !== now.no);
    const passed = isOver ? 1 : (nowSeconds() - now.start) / (now.end - now.start);
    const no = Math.max(0, run ?? now?.no ?? this.scores.run);
    const gain = 1 + GAIN * ((no * GOLDEN) % 1);
    const rivals = this.rivals(no);
    return rivals
      .map((rival, i): Place => {
        const part =
          gain * (rival.from === undefined ? passed ** paceOf(i / rivals.length) : Number(passed >= rival.from));
        return [1 + i, { ...rival, value: Math.floor(rival.value * part) }];
      })
      .filter(([, { value }]) => value >= this.least);
  }
  /** What a player has on the board now. */
  valueOf(playerId: number): number {
    return this.scores.entries[playerId]?.value ?? 0;
  }
  /** A player's place, from 1; 0 has none. */
  placeOf(playerId: number): number {
    return this.places().findIndex(([id]) => id === playerId) + 1;
  }
  /** The first places, then the player's own: the screens take the last entry for his. */
  listFor(player: PlayerData, most = 50): Content<AppMsg.RankDataMessage>[] {
    const places = this.places();
    const row = ([userId, { value, name, vip, head, other }]: Place, place: number) => ({
      rank: place + 1,
      userId,
      rankValue: value,
      name,
      vipLevel: vip,
      iconUrl: head,
      otherParam: other,
    });
    const { id, name, vipLevel, head } = player;
    const place = places.findIndex(([userId]) => userId === id);
    const own = places[place]
      ? row(places[place], place)
      : { rank: 0, userId: id, rankValue: 0, name, vipLevel, iconUrl: head };
    return [...places.slice(0, most).map(row), own];
  }
}

/** Rankings by the number that screens ask with: a feature exports its own as `ranks`. */
export type Ranks = Readonly<
  Record<number, Board | ((session: Session, since?: number) => Content<AppMsg.GetRankDataRes>)>
>;
