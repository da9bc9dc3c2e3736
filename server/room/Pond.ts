import { PATHS, type Path, SHOAL_PATHS } from '../../src/config/data/paths';
import { AddFishType } from '../../src/config/enums/pond';
import { type FishPathStep, type T_Fish, T_FishPath_Table } from '../../src/config/fish';
import { type Place, placeAt } from '../../src/config/swimming';
import type { AppMsg } from '../../src/proto';
import type { Content } from '../connection';
import { firstValue } from './growth';
import { isHeralded, isLarge, isStanding, reachOf } from './kinds';
import { drawn } from './odds';

/** A path, and how long it takes at its own speed. */
export type Way = Path & { during: number };
const withTime = (path: Path): Way => ({ ...path, during: path.points.reduce((sum, { d }) => sum + d, 0) });
const FOR_SHOALS: ReadonlySet<number> = new Set([...SHOAL_PATHS.left, ...SHOAL_PATHS.right]);
const ALL_WAYS = new Map(PATHS.map((path) => [path.id, withTime(path)]));
const WAYS = [...ALL_WAYS.values()].filter(({ id }) => !FOR_SHOALS.has(id));
/** A boss that stands appears so long after it was announced, also to those who come later. */
export const entranceOf = (kind: T_Fish): number => (isStanding(kind) ? 2200 : 0);
/** How long a boss that stands in the middle stays, by its worth. */
const STAYS: [below: number, pathId: number][] = [
  [1000, 900_001],
  [3000, 900_002],
  [Number.POSITIVE_INFINITY, 900_003],
];
const stayOf = ({ score }: T_Fish): Way | undefined => {
  const [, id] = STAYS.find(([below]) => score < below)!;
  const record = T_FishPath_Table.getVoByKey(id);
  return record && { id, start: MIDDLE, room: 0, points: record.path.points, during: record.during };
};
export const wayOf = (pathId: number): Way | undefined => ALL_WAYS.get(pathId);

export type Point = [x: number, y: number];
export const MIDDLE: Point = [640, 360];

/** One fish on its way. Places are in design pixels. */
export interface Swimmer {
  uid: number;
  kind: T_Fish;
  way: Way;
  from: Point;
  /** Milliseconds on its way, at the way's own speed. */
  age: number;
  speed: number;
  /** Milliseconds that it waits for a strike on its way to it. */
  held: number;
  /** Such a strike has killed it. */
  isStruck?: boolean;
  /** Those on a turning disk take others of their kind with them. */
  isOnDisk?: boolean;
  /** What it shows, if it grows with every hit: coins, or shots. */
  value?: number;
}

const place = {} as Place;
/** Where a fish is, or will be in so many milliseconds. */
export const placeOf = (
  { way, from: [x, y], age, speed }: Pick<Swimmer, 'way' | 'from' | 'age' | 'speed'>,
  later = 0,
): Point => {
  placeAt(way.points as readonly FishPathStep[], Math.max(0, age + later * speed), place);
  return [x + place.x, y + place.y];
};
const [WIDTH, HEIGHT] = [1280, 720];
/** Whether it can be seen, and a shot can reach it before it is gone. */
export const isInSight = (fish: Parameters<typeof placeOf>[0], later = 0): boolean => {
  const [x, y] = placeOf(fish, later);
  return x > 0 && x < WIDTH && y > 0 && y < HEIGHT;
};

/** Screens are a little behind. */
const LAG = 1500;
/** Whether a bullet can have met it: some part of it is in sight, or was a moment ago. */
export const isInReach = (fish: Swimmer): boolean => {
  const reach = reachOf(fish.kind);
  return [0, -LAG].some((later) => {
    const [x, y] = placeOf(fish, later);
    return x > -reach && x < WIDTH + reach && y > -reach && y < HEIGHT + reach;
  });
};

export const messageOf = (
  { uid, kind, way, from, age, speed, isOnDisk, value = 0 }: Swimmer,
  frozen = false,
): Content<AppMsg.AddFish> => ({
  type: isOnDisk ? AddFishType.CATCH_WHOLE_FISH : AddFishType.FISH,
  fishId: kind.id,
  pathId: way.id,
  uniId: [{ id: uid }],
  coordinate: { xvalue: Math.round(from[0]), yvalue: Math.round(from[1]) },
  aliveTime: Math.max(0, Math.round(age + entranceOf(kind))),
  isForzen: Number(frozen),
  param: Math.round(value),
  speed,
});

/** The long ways of bosses. */
const PATROL: [number, number] = [60_000, 160_000];

/** What all large ones may reach together. */
const SPACE = 1000;
/** A newcomer looks ahead for so many milliseconds, and takes the widest of some ways. */
const LOOKS = Array.from({ length: 14 }, (_, look) => 2500 * (look + 1));
const TRIES = 16;
/** Fish are longer than high, and no picture fills its corners. */
const SLIM = 1.7;
const FULL = 0.85;

/** A boss that was announced gets away so long before its way ends: the screens still have it, and show it. */
const FLIGHT = 2000;

/** The fish of one room: they come, swim their ways and go. */
export class Pond {
  readonly fish = new Map<number, Swimmer>();
  /** Milliseconds that everything stands still. */
  frozen = 0;
  lastUid = 0;

  constructor(
    private readonly events: {
      came(fish: Swimmer): void;
      left(fish: Swimmer): void;
      /** Nobody has caught who was announced. */
      escapes?(boss: Swimmer): void;
      thawed(): void;
    },
    /** What the cheapest shot here costs. */
    private readonly leastPrice = 1,
  ) {}

  step(ms: number): void {
    if (this.frozen > 0) {
      this.frozen -= ms;
      if (this.frozen > 0) return;
      this.events.thawed();
    }
    for (const fish of this.fish.values()) {
      if (fish.held > 0) {
        fish.held -= ms;
        continue;
      }
      fish.age += ms * fish.speed;
      if (fish.age >= fish.way.during) this.remove(fish);
      else if (isHeralded(fish.kind) && fish.age >= fish.way.during - FLIGHT * fish.speed) {
        this.events.escapes?.(fish);
        this.remove(fish);
      }
    }
  }

  /** Sends a fish in, for all to see; what isn't told follows from its way. */
  add(kind: T_Fish, way: Way, start?: Partial<Swimmer>): void {
    this.events.came(this.put(kind, way, start));
  }
  /** Puts a fish into the pond that is shown in another way. */
  put(kind: T_Fish, way: Way, start: Partial<Swimmer> = {}): Swimmer {
    const fish: Swimmer = {
      uid: ++this.lastUid,
      kind,
      way,
      from: way.start,
      age: -entranceOf(kind),
      speed: 1,
      held: 0,
      value: firstValue(kind, this.leastPrice),
      ...start,
    };
    this.fish.set(fish.uid, fish);
    return fish;
  }
  remove(fish: Swimmer): void {
    if (this.fish.delete(fish.uid)) this.events.left(fish);
  }
  clear(): void {
    for (const fish of this.fish.values()) this.remove(fish);
  }

  /** Where a boss swims or stands; nothing while another stands there. */
  bossWay(kind: T_Fish): Way | undefined {
    if (!isStanding(kind)) return this.wayFor(kind, PATROL);
    return [...this.fish.values()].some((fish) => isStanding(fish.kind)) ? undefined : stayOf(kind);
  }
  /** A way that hides the fish at its start, with whatever follows it; a large one takes the widest that it finds. */
  wayFor(kind: T_Fish, span: [number, number], tail = 0): Way | undefined {
    const draw = this.drawWay(kind, span, tail);
    return isLarge(kind) ? this.widest(kind, draw)?.way : draw();
  }
  /** The same for who can wait until there is room. */
  freeWayFor(kind: T_Fish, span: [number, number], tail = 0): Way | undefined {
    const draw = this.drawWay(kind, span, tail);
    if (!isLarge(kind)) return draw();
    const { large } = this;
    const taken = large.reduce((sum, fish) => sum + reachOf(fish.kind), reachOf(kind));
    const best = taken > SPACE ? undefined : this.widest(kind, draw);
    return best && best.gap > 0 ? best.way : undefined;
  }
  /** Whether a boss can stand in the middle without others swimming through it; it waits for no visitor. */
  hasRoomFor(boss: T_Fish, isVisitor: (kind: T_Fish) => boolean): boolean {
    const way = isStanding(boss) ? stayOf(boss) : undefined;
    const others = this.large.filter(({ kind }) => !isVisitor(kind));
    return !way || gapOn(way, boss, spotsOf(others)) > 0;
  }
  private get large(): Swimmer[] {
    return [...this.fish.values()].filter(({ kind }) => isLarge(kind));
  }
  /** Draws ways that nobody else is on, if possible. */
  private drawWay(kind: T_Fish, [shortest, longest]: [number, number], tail: number): () => Way | undefined {
    const room = reachOf(kind) + tail;
    const fits = WAYS.filter((way) => way.room >= room && way.during >= shortest && way.during <= longest);
    const taken = new Set([...this.fish.values()].map(({ way }) => way.id));
    const free = fits.filter(({ id }) => !taken.has(id));
    return () => drawn(free.length ? free : fits);
  }
  private widest(kind: T_Fish, draw: () => Way | undefined): { way: Way; gap: number } | undefined {
    const crowd = spotsOf(this.large);
    const tries = Array.from({ length: TRIES }, draw).flatMap((way) =>
      way ? [{ way, gap: gapOn(way, kind, crowd) }] : [],
    );
    return tries.sort((a, b) => b.gap - a.gap)[0];
  }
}

interface Spot {
  at: readonly [x: number, y: number];
  reach: number;
}

/** Where some fish will be at each look. */
const spotsOf = (fishes: readonly Swimmer[]): Spot[][] =>
  LOOKS.map((later) => fishes.map((fish) => ({ at: placeOf(fish, later), reach: reachOf(fish.kind) })));
/** How much water stays between who sets out on this way now and the other large fish. */
const gapOn = (way: Way, kind: T_Fish, crowd: readonly Spot[][]): number => {
  const newcomer = { way, from: way.start, age: 0, speed: 1 };
  const reach = reachOf(kind);
  return Math.min(
    ...LOOKS.flatMap((later, look) => {
      const [x, y] = placeOf(newcomer, later);
      return crowd[look].map(
        (fish) => Math.hypot(x - fish.at[0], SLIM * (y - fish.at[1])) - FULL * (reach + fish.reach),
      );
    }),
  );
};
