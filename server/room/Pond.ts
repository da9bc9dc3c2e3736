import { PATHS, type Path } from '../../src/config/data/paths';
import { type T_Fish, T_Fish_Table, T_FishKinds_Table, T_FishPath_Table } from '../../src/config/fish';
import { AppMsg } from '../../src/proto';

export interface Swimmer {
  uid: number;
  kind: T_Fish;
  path: Path;
  /** Milliseconds on its way, at its own speed. */
  age: number;
  speed: number;
  during: number;
}

/** So many fish make a lively pond; fewer come faster. */
const LIVELY = 26;
const CROWDED = 34;
const PAUSE = 700;
/** Kinds that need a game or a show of their own wait until it is built. */
const PLAIN_GAMES: ReadonlySet<number> = new Set([0, 1, 2]);
const MOST_SCORE = 420;

/** What may swim in a room: all that its players can be shown. */
export const kindsOf = (roomType: number): T_Fish[] =>
  Object.values(T_FishKinds_Table.getAllVo())
    .filter(({ containRoomId }) => containRoomId.split(',').includes(`${roomType}`))
    .flatMap(({ id }) => T_Fish_Table.getVoByKey(id) ?? [])
    .filter(({ resRunUrl, functionType, score }) => {
      return resRunUrl !== 'null' && PLAIN_GAMES.has(functionType) && score <= MOST_SCORE;
    });

const halfOf = ({ showWH, scale }: T_Fish): number => (Math.max(...showWH.split('_').map(Number)) * (scale || 1)) / 2;

/** The fish of one room: they come, swim their ways and go. */
export class Pond {
  readonly fish = new Map<number, Swimmer>();
  private readonly weights: number[];
  private lastUid = 0;
  private wait = 0;
  frozen = false;

  constructor(
    private readonly kinds: readonly T_Fish[],
    private readonly onNew: (fish: Swimmer) => void,
  ) {
    // Dear fish are rare, but never a fairy tale.
    this.weights = kinds.map(({ score }) => 1 / score ** 0.62);
  }

  step(ms: number): void {
    if (!this.frozen) {
      for (const fish of this.fish.values()) {
        fish.age += ms * fish.speed;
        if (fish.age >= fish.during) this.fish.delete(fish.uid);
      }
    }
    this.wait -= ms;
    if (this.wait > 0 || this.fish.size >= CROWDED) return;
    this.wait = this.fish.size < LIVELY ? PAUSE * (0.2 + this.fish.size / LIVELY) : PAUSE * 2;
    this.spawn(this.pick());
  }
  private pick(): T_Fish {
    let left = Math.random() * this.weights.reduce((sum, weight) => sum + weight, 0);
    const at = this.weights.findIndex((weight) => (left -= weight) <= 0);
    return this.kinds[Math.max(0, at)];
  }

  /** Sends a fish in on a way that nobody else is on. */
  spawn(kind: T_Fish): Swimmer | undefined {
    const half = halfOf(kind);
    const taken = new Set([...this.fish.values()].map(({ path }) => path.id));
    const free = PATHS.filter(({ id, room }) => room >= half && id >= 1_000_000 && !taken.has(id));
    const path = free[Math.floor(Math.random() * free.length)];
    const during = path && T_FishPath_Table.getVoByKey(path.id)?.during;
    if (!during) return undefined;
    const fish: Swimmer = { uid: ++this.lastUid, kind, path, age: 0, speed: 1, during };
    this.fish.set(fish.uid, fish);
    this.onNew(fish);
    return fish;
  }
  /** A pond that somebody enters has been alive for a while. */
  fill(): void {
    for (let i = 0; i < LIVELY; i++) {
      const fish = this.spawn(this.pick());
      if (fish) fish.age = Math.random() * fish.during * 0.8;
    }
  }

  static message({ uid, kind, path, age, speed }: Swimmer): AppMsg.AddFish {
    const [xvalue, yvalue] = path.start;
    return new AppMsg.AddFish({
      type: 1,
      fishId: kind.id,
      pathId: path.id,
      uniId: [new AppMsg.IdOneInt32({ id: uid })],
      coordinate: new AppMsg.Coordinate({ xvalue, yvalue }),
      aliveTime: Math.round(age),
      speed,
    });
  }
}
