import type { PlayerData } from './player';

/** What was changed: a player, or by its name what all players share. */
type Change = PlayerData | string;
interface Notice {
  run: () => void;
  /** Each ear hears in the order in which things were said. */
  ear: object;
  player?: PlayerData;
}
interface Told extends Notice {
  isKept: Promise<boolean>;
  /** It may tell of a change that isn't kept yet. */
  isWeighty: boolean;
}

const RETRY = 5000;

/** Writes down what changed, once a turn, and lets clients hear of it when that is done: no crash takes back what they know. */
export class Keeper {
  private readonly changed = new Set<Change>();
  private weighty = new Set<PlayerData>();
  private light = new Set<PlayerData>();
  private readonly asked: ((isKept: Promise<boolean>) => void)[] = [];
  private notices: Notice[] = [];
  private isEnding = false;
  private isClosed = false;
  private readonly told = new WeakMap<object, Told[]>();
  /** Held until the disk has it: a player whom nobody holds is read anew from there. */
  private readonly writing = new Set<readonly Change[]>();
  /** What the disk didn't take. */
  private readonly lost = new Set<Change>();
  private recovery?: Promise<void>;

  constructor(private readonly put: (change: Change) => Promise<unknown>) {}

  /** The disk may be full: the game goes on, and what it didn't take is tried again. At the end nothing is taken any more. */
  get isFailing(): boolean {
    return this.isClosed || this.recovery !== undefined;
  }

  /** Nobody waits for the disk to hear of this. */
  change(what: Change): void {
    this.changed.add(what);
    this.endSoon();
  }
  /** Who is told of this turn waits until it is kept. */
  changeWeightily(player: PlayerData): void {
    this.weighty.add(player);
    this.change(player);
  }
  lighten(player: PlayerData): void {
    this.light.add(player);
  }
  afterSaving(notice: Notice): void {
    this.notices.push(notice);
    this.endSoon();
  }
  /** Whether the disk takes all that a player has now. */
  isKept(player: PlayerData): Promise<boolean> {
    this.change(player);
    return new Promise((done) => this.asked.push(done));
  }

  private endSoon(): void {
    if (this.isEnding) return;
    this.isEnding = true;
    setImmediate(() => this.endTurn());
  }
  private endTurn(): Promise<boolean> {
    const { notices, weighty, light } = this;
    this.notices = [];
    this.weighty = new Set();
    this.light = new Set();
    this.isEnding = false;
    const isKept = this.isClosed ? Promise.resolve(false) : this.flush();
    for (const done of this.asked.splice(0)) done(isKept);
    // What isn't kept any more is told to nobody.
    for (const notice of this.isClosed ? [] : notices) {
      const { run, ear, player } = notice;
      const queue = this.told.get(ear);
      if (!queue && !weighty.size) run();
      else {
        const told = { ...notice, isKept, isWeighty: !!player && weighty.has(player) && !light.has(player) };
        if (queue) queue.push(told);
        else void this.tell(ear, [told]);
      }
    }
    return isKept;
  }
  /** What is said later comes later, but a full disk holds up only what can't be kept. */
  private async tell(ear: object, queue: Told[]): Promise<void> {
    this.told.set(ear, queue);
    for (let told = queue.shift(); told; told = queue.shift()) {
      const { run, isKept, isWeighty } = told;
      if ((await isKept) || !isWeighty || !this.recovery) run();
      else void this.recovery.then(run);
    }
    this.told.delete(ear);
  }

  /** All of a turn goes into one write; the answer tells whether the disk took it. */
  async flush(): Promise<boolean> {
    const changes = [...this.changed];
    this.changed.clear();
    if (!changes.length) return true;
    if (this.isFailing) for (const change of changes) this.lost.add(change);
    else if (await this.write(changes)) return true;
    this.recovery ??= this.recover();
    return false;
  }
  private async write(changes: readonly Change[]): Promise<boolean> {
    this.writing.add(changes);
    const written = await Promise.allSettled(changes.map(this.put));
    this.writing.delete(changes);
    for (const [i, { status }] of written.entries()) if (status === 'rejected') this.lost.add(changes[i]);
    return written.every(({ status }) => status === 'fulfilled');
  }
  private writeLost(): Promise<boolean> {
    const changes = [...this.lost];
    this.lost.clear();
    return this.write(changes);
  }
  private async recover(): Promise<void> {
    console.error('数据无法保存，请检查磁盘空间：游戏继续运行，有空间后自动补存');
    for (let isTaken = false; this.lost.size; isTaken = await this.writeLost()) {
      if (!isTaken) await new Promise((done) => setTimeout(done, RETRY).unref());
    }
    this.recovery = undefined;
    console.error('数据已全部补存');
  }
  /** Keeps what was done until now, and nothing that comes later. */
  async close(): Promise<void> {
    const isKept = this.endTurn();
    this.isClosed = true;
    await isKept;
    if (!(await this.writeLost())) console.error(`磁盘空间不足，${this.lost.size}项数据没有保存`);
  }
}
