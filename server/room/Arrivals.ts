import { FishGroupType } from '../../src/config/enums/pond';
import { type T_Fish, T_Fish_Table, type T_FishGroup, T_FishGroup_Table } from '../../src/config/fish';
import { GROWING } from '../../src/config/growth';
import { shuffled, uniform } from '../dice';
import { games } from './games';
import { type Crowd, crowdOf, isLarge, reachOf } from './kinds';
import { drawn } from './odds';
import { entranceOf, isInSight, MIDDLE, type Point, type Pond, type Swimmer, wayOf } from './Pond';
import { visitsTo } from './visits';

/** So many of a crowd are wanted; one comes after each pause, the small ones in schools. */
const CROWDS: Record<Exclude<Crowd, 'boss'>, { wanted: number; pause: number; school: number }> = {
  small: { wanted: 17, pause: 900, school: 6 },
  fair: { wanted: 9, pause: 1600, school: 3 },
  dear: { wanted: 4, pause: 5000, school: 1 },
  special: { wanted: 1, pause: 25_000, school: 1 },
};
const CROWDED = 46;
/** So many schools of common fish have one on a turning disk. */
const ON_DISK = 0.05;
/** Whoever found no room tries again. */
const SOON = 500;
/** From here on a fish is on its way out: the next may come. */
const LEAVING = 0.68;
/** Ordinary ways. */
const CROSSING: [number, number] = [0, 50_000];
const GAP = 62;

/** An event's own fish comes so often, and takes its time: nearly always there is one to aim at. */
const VISIT_PAUSE = 60_000;
const STROLL: [number, number] = [50_000, 160_000];

/** A fish that is carried into the pond has swum in for so long. */
const INSIDE = 2500;
const LOOK = 250;

const BOSS_PAUSE = [60_000, 110_000] as const;
const TIDE_PAUSE = [210_000, 300_000] as const;
/** So long after it was told of, the wave covers the whole pond; as it runs off, one formation is there and one at the edge. */
const WAVE = 3500;
const CARRIED = 11_000;
const FOLLOWING = 4000;
const PARADE = 9;
const PARADE_PAUSE = 4200;
/** With so many fish a formation waits for the last to pass. */
const FULL = 32;
const ENTRY = 5000;

const offsetsOf = ({ pos }: T_FishGroup): Point[] =>
  pos.split('|').map((place) => place.split(',').map(Number) as Point);

/** What comes into the pond and when: schools, lone treasures, now and then a boss, and every few minutes a tide. */
export class Arrivals {
  private readonly kinds: Record<Crowd, T_Fish[]> = { small: [], fair: [], dear: [], special: [], boss: [] };
  private readonly groups: T_FishGroup[];
  private readonly waits = { small: 0, fair: 0, dear: 0, special: uniform(0, CROWDS.special.pause) };
  /** The next boss, until the pond has room for it: no other large fish comes meanwhile. */
  private boss?: T_Fish;
  private untilBoss = uniform(20_000, BOSS_PAUSE[1]);
  private untilTide = uniform(...TIDE_PAUSE);
  /** What events send here, each by its own clock. */
  private readonly visits;
  /** So long nothing comes by itself. */
  private still = 0;
  /** Formations still to come, and how long until the next; nothing on an ordinary day. */
  private parade?: { groups: T_FishGroup[]; wait: number; washed: boolean };

  constructor(
    private readonly pond: Pond,
    kinds: readonly T_Fish[],
    private readonly tide: { comes(): void; takes(fishUid: number): void },
    roomType = 0,
  ) {
    this.visits = visitsTo(roomType).map((visit) => ({ visit, wait: uniform(0, VISIT_PAUSE) }));
    for (const kind of kinds) this.kinds[crowdOf(kind)].push(kind);
    const ids = new Set(kinds.map(({ id }) => id));
    this.groups = T_FishGroup_Table.getAllVo().filter(
      ({ type, fishId }) => type !== FishGroupType.SIMPLE && ids.has(fishId),
    );
  }

  get isTide(): boolean {
    return this.parade !== undefined;
  }

  step(ms: number): void {
    if (this.pond.frozen > 0) return;
    if (this.still > 0) {
      this.still -= ms;
      return;
    }
    if (this.parade) {
      this.march(ms);
      return;
    }
    this.untilBoss -= ms;
    this.untilTide -= ms;
    const hasBoss = [...this.pond.fish.values()].some(({ kind }) => kind.isBoss);
    if (this.untilTide <= 0 && !hasBoss && this.groups.length) {
      this.startTide();
      return;
    }
    if (this.untilBoss <= 0 && !hasBoss) {
      this.boss ??= drawn(this.kinds.boss);
      if (!this.boss || this.pond.hasRoomFor(this.boss, (kind) => this.isVisitor(kind))) {
        this.send(this.boss);
        this.boss = undefined;
        this.untilBoss = uniform(...BOSS_PAUSE);
      }
    }
    for (const one of this.visits) {
      one.wait -= ms;
      if (one.wait <= 0) one.wait = this.receive(one.visit.kindId()) ? VISIT_PAUSE : SOON;
    }
    this.mingle(ms);
  }
  private receive(kindId: number): boolean {
    const visitor = kindId && !this.boss ? T_Fish_Table.getVoByKey(kindId) : undefined;
    const way = visitor && this.pond.wayFor(visitor, STROLL);
    if (way) this.pond.add(visitor, way);
    return way !== undefined;
  }
  /** Whether a kind has a clock of its own here, and doesn't mingle with the others. */
  private isVisitor({ id }: T_Fish): boolean {
    return this.visits.some(({ visit }) => visit.kindId() === id);
  }

  /** Keeps the pond lively: never empty, never crowded. */
  private mingle(ms: number): void {
    const there = { small: 0, fair: 0, dear: 0, special: 0, boss: 0 };
    for (const { kind, age, way } of this.pond.fish.values()) if (age < LEAVING * way.during) there[crowdOf(kind)]++;
    for (const crowd of ['small', 'fair', 'dear', 'special'] as const) {
      const { wanted, pause, school } = CROWDS[crowd];
      this.waits[crowd] -= ms;
      if (this.waits[crowd] > 0 || there[crowd] >= wanted || this.busy >= CROWDED) continue;
      // Dear fish are rare, but never a fairy tale.
      const kind = drawn(this.free(crowd), ({ score }) => 1 / score ** 0.6);
      const came = kind && this.sendSchool(kind, isLarge(kind) ? 1 : Math.ceil(Math.random() ** 1.5 * school));
      this.waits[crowd] = (came ? pause : SOON) * uniform(0.6, 1.4);
    }
  }
  /**
   * Some of a kind, one behind the other and a little apart; false when there is no room for them now. The one that `leads` swims
   * on a disk, unless its kind has none.
   */
  sendSchool(kind: T_Fish, size: number, leads = size > 1 && Math.random() < ON_DISK): boolean {
    if ((this.boss && isLarge(kind)) || !this.isSingle(kind)) return false;
    const gap = Math.max(GAP, reachOf(kind) * 1.6);
    const way = this.pond.freeWayFor(kind, CROSSING, (size - 1) * gap) ?? this.pond.freeWayFor(kind, CROSSING);
    if (!way) return false;
    const heading = (way.points[0].r * Math.PI) / 180;
    const [ahead, aside] = [Math.cos(heading), Math.sin(heading)];
    const speed = Number(uniform(0.9, 1.3).toFixed(2));
    const hasDisk = leads && kind.chassis_pos !== 'null' && !games.has(kind.functionType);
    for (let place = 0; place < size; place++) {
      const back = place * gap;
      const away = place && uniform(-0.6, 0.6) * gap;
      const from: Point = [way.start[0] - back * ahead - away * aside, way.start[1] - back * aside + away * ahead];
      this.pond.add(kind, way, { from, speed, isOnDisk: hasDisk && !place });
    }
    return true;
  }
  /** All screens keep one value for a kind that grows: a second fish of it would change the first one's. */
  private isSingle({ id, resRunUrl }: T_Fish): boolean {
    return !(resRunUrl in GROWING) || ![...this.pond.fish.values()].some(({ kind }) => kind.id === id);
  }
  /** Who may come of a crowd just now. */
  private free(crowd: Crowd): T_Fish[] {
    return this.kinds[crowd].filter((kind) => this.isSingle(kind) && !this.isVisitor(kind));
  }
  /** Sends one fish in, also of a kind that doesn't come by itself. */
  send(kind: T_Fish | undefined): void {
    if (!kind || !this.isSingle(kind)) return;
    const way = kind.isBoss ? this.pond.bossWay(kind) : this.pond.wayFor(kind, CROSSING);
    if (way) this.pond.add(kind, way);
  }

  // ── Fish that players call ─────────────────────────────────────────────────

  knows(kindId: number): boolean {
    return this.kinds.boss.some(({ id }) => id === kindId);
  }
  /** Puts a boss into the pond whose arrival the call itself shows; it sets out after `ms`. */
  call(kindId: number, ms: number): Swimmer | undefined {
    const kind = this.kinds.boss.find(({ id }) => id === kindId);
    const way = kind && this.pond.bossWay(kind);
    return way && this.pond.put(kind, way, { age: -ms - entranceOf(kind) });
  }
  private get treasure(): T_Fish | undefined {
    return drawn(this.free('dear'), ({ score }) => score);
  }
  sendTreasure(): void {
    this.send(this.treasure);
  }
  /** Puts one of the dearest fish right where players see it; what carries it there takes `ms`. */
  callTreasure(ms: number): Swimmer | undefined {
    const kind = this.treasure;
    const way = kind && this.pond.wayFor(kind, CROSSING);
    if (!way) return undefined;
    let age = 0;
    while (age < way.during && !isInSight({ way, from: way.start, age, speed: 1 })) age += LOOK;
    // A tide would wash away what has just been paid for.
    this.untilTide = Math.max(this.untilTide, ms + way.during - age);
    return this.pond.put(kind, way, { age: age + INSIDE, held: ms });
  }

  // ── The tide ───────────────────────────────────────────────────────────────

  startTide(): void {
    this.tide.comes();
    const groups = shuffled(this.groups);
    const first = groups.find(({ type }) => type === FishGroupType.GROUP);
    const others = groups.filter((group) => group !== first).slice(0, PARADE);
    this.parade = { groups: first ? [...others, first] : others, wait: WAVE, washed: false };
  }
  private march(ms: number): void {
    const parade = this.parade!;
    parade.wait -= ms;
    if (parade.wait > 0) return;
    if (!parade.washed) {
      this.wash();
      parade.washed = true;
      this.sendGroup(parade.groups.pop(), CARRIED);
      this.sendGroup(parade.groups.pop(), FOLLOWING);
    } else if (this.busy > FULL) return;
    parade.wait = PARADE_PAUSE;
    this.sendGroup(parade.groups.pop());
    if (parade.groups.length) return;
    // Ordinary fish follow the last formation in.
    this.parade = undefined;
    this.untilTide = uniform(...TIDE_PAUSE);
  }
  private wash(): void {
    for (const uid of this.pond.fish.keys()) this.tide.takes(uid);
    this.pond.clear();
  }
  /** An empty pond for a while: for those who look at shows. */
  rest(ms: number): void {
    this.wash();
    this.parade = undefined;
    this.still = ms;
  }
  /** Fish that are seen, or will be soon. */
  get busy(): number {
    return [...this.pond.fish.values()].filter((fish) => fish.age < ENTRY || isInSight(fish)).length;
  }
  private sendGroup(group: T_FishGroup | undefined, age = 0): void {
    if (!group) return;
    const kind = T_Fish_Table.getVoByKey(group.fishId);
    const ways = group.move.split(',').flatMap((id) => wayOf(Number(id)) ?? []);
    if (!kind || !ways.length) return;
    const common = drawn(ways)!;
    for (const [place, [x, y]] of offsetsOf(group).entries()) {
      // A formation is set around the middle of the pond; a line follows its first fish.
      const way = group.type === FishGroupType.GROUP ? ways[place % ways.length] : common;
      const [startX, startY] = group.type === FishGroupType.GROUP ? MIDDLE : way.start;
      this.pond.add(kind, way, { from: [startX + x, startY + y], age });
    }
  }
}
