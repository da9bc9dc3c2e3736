import { DBFactory } from '../../../core/armature/DBFactory';
import type { Roomer } from '../../../core/model/Roomer';
import type { Container } from '../../../engine/display';
import { HIGH, standAt } from '../plates/column';
import { placeOf, type SeatPlace, type ShowRoom } from '../ShowRoom';
import { Turns } from '../Turns';

interface SeatShow extends Container {
  readonly isPlaying: boolean;
}
interface Options {
  /** How far from the edge it stands at the lower seats, and at the upper ones. */
  at: readonly [below: number, above: number];
  layer?: (room: ShowRoom) => Container;
  place?: (room: ShowRoom, roomer: Roomer) => SeatPlace;
  /** Skeletal animations that go when the room closes. */
  art?: readonly string[];
}

/** One kind of show, once at every seat: the four never wait for each other. */
export class SeatShows<S extends SeatShow> {
  private readonly shows = new Map<number, S>();
  private readonly turns = [0, 1, 2, 3].map((seat) => new Turns(() => this.shows.get(seat)?.isPlaying));

  /** A show calls `over` with its seat when it has ended. */
  constructor(
    private readonly make: (over: (seat: number) => void) => S,
    private readonly options: Options,
  ) {}

  readonly play = (room: ShowRoom, roomer: Roomer, start: (show: S, place: SeatPlace) => void): void => {
    const { at, layer = (of) => of.getTipsLayer(), place = placeOf } = this.options;
    const seat = roomer.getRoomPos();
    this.turns[seat]?.ask(() => {
      const show = this.shows.get(seat) ?? this.make(this.next);
      this.shows.set(seat, show);
      const where = place(room, roomer);
      // Elsewhere than over the gun nothing else stands.
      if (this.options.place) show.position.set(where.x, where.y(...at));
      else standAt(show, where, HIGH, ...at);
      layer(room).addChild(show);
      start(show, where);
    });
  };
  readonly next = (seat: number): void => this.turns[seat]?.next();
  /** The seat's player has left: what plays there goes on, and nothing follows it. */
  readonly forget = (seat: number): void => this.turns[seat]?.clear();
  /** The room closes. */
  readonly clear = (): void => {
    for (const turns of this.turns) turns.clear();
    for (const show of this.shows.values()) show.destroy();
    this.shows.clear();
    for (const name of this.options.art ?? []) DBFactory.instance.destoryCache(name);
  };
}
