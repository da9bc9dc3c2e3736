import { PropEnum } from '../../src/config/enums/items';
import { pondState } from '../../src/config/enums/pond';
import { type Content, type MessageName, type MessageOf, packed, type Session } from '../connection';
import { one } from '../dice';
import { game } from '../game';
import { packetFields } from '../packets';
import { holdings, type PlayerData } from '../player';
import { Arrivals } from './Arrivals';
import { Bots } from './Bots';
import { freeFireLeft } from './freeFire';
import { gunsOf, shotCost } from './guns';
import { isHeralded, isKillSoon, kindsOf } from './kinds';
import { report } from './news';
import { messageOf, Pond, type Swimmer } from './Pond';
import { coinsSeen } from './playing';
import { checkPurse } from './relief';
import { rules } from './rules';
import { Seat } from './Seat';

const SEATS = 4;
/** So long a seat waits for a player whose line broke: a phone may have slept. */
const KEPT = 200_000;
const BALANCES = 10_000;
/** A player's own counter is only set right when no win of his is on its way. */
const QUIET = 2000;
/** Guns of a seat that are cloned. */
const CLONED = 3;
/** A pond that somebody enters has been alive for a while. */
const HISTORY = 40_000;

const MOST_HELD = 200;
/** What a player is told later when his screen still loads; the rest is over by then. */
const HELD: ReadonlySet<MessageName> = new Set([
  'IntoRoomRes',
  'QuitRoom',
  'ChangeGunRes',
  'UseItemRes',
  'LockItemEnd',
]);

/** Opens the killing strikes for a boss whose coming is shown in another way, or was. */
export const killSoonFor = ({ kind }: Swimmer) => ({
  type: pondState.BOSS_COMING,
  fishId: kind.id,
  delay: 1,
  killsoon: 1,
});

export const balanceOf = ({ player, coins }: Seat) => ({ userId: player.id, coins, gems: player.gems });

/** One table with its pond. */
export class Room {
  readonly seats: (Seat | undefined)[] = Array(SEATS).fill(undefined);
  readonly pond: Pond;
  readonly arrivals: Arrivals;
  /** What swims here by itself. */
  readonly kinds: ReadonlySet<number>;
  private readonly bots: Bots;
  private isOpen = false;
  private later: { ms: number; run: () => void }[] = [];

  constructor(
    readonly id: number,
    readonly type: number,
    /** One player has it for himself. */
    private readonly isPrivate = false,
  ) {
    this.pond = new Pond(
      {
        came: (fish) => this.showFish(fish),
        left: ({ kind }) => {
          if (isKillSoon(kind) && !this.strikable) this.tell('PondState', { type: pondState.KILL_SOON_END });
          if (kind.bb) this.tell('BossCountDownMsg', { type: 1, fishId: kind.id, countDown: 0 });
        },
        escapes: ({ uid }) => this.tell('FishRemoveMsg', { fishUid: uid, isBroadBossLeave: 1 }),
        thawed: () => this.tell('PondState', { type: pondState.FROZEN_END }),
      },
      shotCost(gunsOf(type)[0]),
    );
    const { isStill, isQuiet } = rules.get(type) ?? {};
    const kinds = isStill ? [] : kindsOf(type);
    this.kinds = new Set(kinds.map(({ id }) => id));
    const tide = {
      comes: () => this.tell('PondState', { type: pondState.WAVE_COMING }),
      // The wave clears the screens by itself; this is for those that missed it.
      takes: (fishUid: number) => this.tell('FishRemoveMsg', { fishUid }),
    };
    this.arrivals = new Arrivals(this.pond, kinds, tide, type);
    for (let ms = 0; ms < HISTORY; ms += 250) this.swim(250);
    this.isOpen = true;
    this.bots = new Bots(this, isPrivate || isStill || isQuiet ? 0 : undefined);
  }

  step(ms: number): void {
    this.swim(ms);
    this.bots.step(ms);
    for (const seat of this.seats) if (seat) this.watch(seat, ms);
    for (const task of this.later) task.ms -= ms;
    const due = this.later.filter((task) => task.ms <= 0);
    this.later = this.later.filter((task) => task.ms > 0);
    for (const { run } of due) run();
  }
  /** Does something after so many milliseconds of the room's own time. */
  after(ms: number, run: () => void): void {
    this.later.push({ ms, run });
  }
  private swim(ms: number): void {
    this.pond.step(ms);
    this.arrivals.step(ms);
  }
  private watch(seat: Seat, ms: number): void {
    seat.idle += ms;
    seat.untold += ms;
    seat.away = seat.connection || seat.isBot ? 0 : seat.away + ms;
    if (seat.away > KEPT) {
      this.leave(seat);
      return;
    }
    for (const [itemId, left] of seat.skills) {
      seat.skills.set(itemId, left - ms);
      if (left > ms) continue;
      seat.skills.delete(itemId);
      this.tell('LockItemEnd', { itemId, userId: seat.player.id });
    }
    checkPurse(seat);
    seat.trigger.step(ms, seat.isRunning(PropEnum.CLONE) ? CLONED : 1);
    seat.sinceSkill = seat.skills.size ? 0 : seat.sinceSkill + ms;
    seat.sinceRage = seat.isRunning(PropEnum.RAGE) ? 0 : seat.sinceRage + ms;
    seat.sinceHelp = seat.help > 0 ? 0 : seat.sinceHelp + ms;
    seat.help = Math.max(0, seat.help - ms);
    if (seat.untold >= BALANCES) {
      seat.untold = 0;
      seat.isStale = true;
      this.tellOthers(seat, 'UserBalanceRes', { ...balanceOf(seat), coins: coinsSeen(seat) });
    }
    if (!seat.isStale || seat.idle < QUIET) return;
    seat.isStale = false;
    seat.connection?.send('UserBalanceRes', balanceOf(seat));
  }

  // ── What happens in the pond ───────────────────────────────────────────────

  private showFish(fish: Swimmer): void {
    if (!this.isOpen) return;
    this.tell('AddFish', messageOf(fish, this.pond.frozen > 0));
    const { id, isBoss } = fish.kind;
    if (isBoss) for (const seat of this.people) report(seat, (watcher) => watcher.bossCame?.(seat));
    if (isHeralded(fish.kind)) {
      this.tell('PondState', {
        type: pondState.BOSS_COMING,
        fishId: id,
        delay: 0,
        killsoon: Number(isKillSoon(fish.kind)),
      });
    }
  }
  /** The boss that killing strikes are for. */
  private get strikable(): Swimmer | undefined {
    return [...this.pond.fish.values()].find(({ kind }) => isKillSoon(kind));
  }

  /** The pond as it is, for somebody who comes; the client takes one fish of each way. */
  showPond(seat: Seat): void {
    const ways = new Map<number, Swimmer>();
    for (const fish of this.pond.fish.values()) if (!ways.has(fish.way.id)) ways.set(fish.way.id, fish);
    const first = [...ways.values()];
    seat.shown = new Set(first.map(({ uid }) => uid));
    const frozen = this.pond.frozen > 0;
    seat.sawIce = frozen;
    seat.connection?.send('PondFishes', {
      fishes: first.map((fish) => messageOf(fish, frozen)),
      isForzen: Number(frozen),
      isReconnect: Number(seat.isBack),
    });
  }

  // ── Who sits here ──────────────────────────────────────────────────────────

  get people(): Seat[] {
    return this.seats.filter((seat) => seat !== undefined).filter(({ isBot }) => !isBot);
  }
  /** Whether a player finds a place: bots stand up for him. */
  get hasRoom(): boolean {
    return !this.isPrivate && this.people.length < SEATS;
  }
  sit(player: PlayerData, isBot = false): Seat | undefined {
    if (!this.seats.includes(undefined)) this.bots.makeRoom();
    const free = this.seats.flatMap((seat, position) => (seat ? [] : position));
    if (!free.length) return undefined;
    const position = one(free);
    const seat = new Seat(this, position, player, isBot);
    this.seats[position] = seat;
    if (isBot) this.introduce(seat);
    return seat;
  }
  enter(seat: Seat, session: Session, reConnect: number): void {
    const { connection } = seat;
    if (connection && connection !== session) {
      game.leave(connection);
      connection.close();
    }
    seat.connection = session;
    session.seat = seat;
    seat.isBack = reConnect === 1;
    seat.ready = false;
    seat.held = [];
    const playerInfo = this.seats.flatMap((one) => {
      if (one === seat) return one.info();
      return one?.introduced ? Object.assign(one.info(), { coins: coinsSeen(one) }) : [];
    });
    session.send('IntoRoomRes', {
      flag: 1,
      playerInfo,
      reConnect,
      autoCd: freeFireLeft(seat.player),
      state: rules.get(this.type)?.state?.(seat),
      ...packetFields(seat.player),
    });
  }
  /** The player sees the room now: he hears what he missed, and the others of him. */
  arrive(seat: Seat): void {
    const { connection, player } = seat;
    if (seat.ready || !connection) return;
    seat.ready = true;
    for (const fishUid of seat.shown) if (!this.pond.fish.has(fishUid)) connection.send('FishRemoveMsg', { fishUid });
    for (const bytes of seat.held) connection.sendBytes(bytes);
    const frozen = this.pond.frozen > 0;
    const fish = [...this.pond.fish.values()];
    // Nobody told him that the ice has melted while his screen loaded: he gets the pond anew.
    if (seat.sawIce && !frozen) {
      connection.send('PondFishes', { fishes: fish.map((one) => messageOf(one)), isReconnect: 1 });
    } else for (const one of fish) if (!seat.shown.has(one.uid)) connection.send('AddFish', messageOf(one, frozen));
    seat.held = [];
    seat.shown = new Set();
    for (const itemId of seat.skills.keys())
      connection.send('UseItemRes', { userId: player.id, itemId, state: 1, value: seat.gear.costAdd / 100 });
    if (this.strikable) connection.send('PondState', killSoonFor(this.strikable));
    connection.send('MajorParameterChange', holdings(player));
    // A strike may have won something while his screen loaded.
    connection.send('UserBalanceRes', balanceOf(seat));
    this.introduce(seat);
    report(seat, (watcher) => watcher.arrived?.(seat));
  }
  private introduce(seat: Seat): void {
    if (seat.introduced) return;
    seat.introduced = true;
    this.tellOthers(seat, 'IntoRoomRes', { flag: 1, playerInfo: [seat.info()] });
  }
  /** Frees a seat. The others see it; the player himself is only told when he is to go to the hall. */
  leave(seat: Seat, toHall = false): void {
    const { position, player, connection } = seat;
    if (this.seats[position] !== seat) return;
    report(seat, (watcher) => watcher.lands?.(seat));
    report(seat, (watcher) => watcher.left?.(seat));
    this.seats[position] = undefined;
    const gone = { position, userId: player.id };
    if (toHall) connection?.send('QuitRoom', gone);
    this.tell('QuitRoom', gone);
    if (connection) connection.seat = undefined;
    seat.connection = undefined;
    this.keep(seat);
  }

  /** Saves what a player has won and lost. */
  keep({ isBot, player }: Seat): void {
    if (!isBot) game.save(player);
  }
  /** The same for the small change of every shot. */
  keepSoon({ isBot, player }: Seat): void {
    if (!isBot) game.saveSoon(player);
  }

  // ── Telling ────────────────────────────────────────────────────────────────

  tell<N extends MessageName>(name: N, message: Content<MessageOf<N>>, except?: Seat): void {
    let bytes: Uint8Array | undefined;
    for (const seat of this.seats) {
      if (!seat?.connection || seat === except) continue;
      // Who has the pond but not the room yet still hears which fish are gone.
      const isHeard = seat.ready || (name === 'FishingHitRes' && seat.shown.size > 0);
      if (!isHeard && !HELD.has(name)) continue;
      bytes ??= packed(name, message);
      if (isHeard) seat.connection.sendBytes(bytes);
      else if (bytes && seat.held.length < MOST_HELD) seat.held.push(bytes);
    }
  }
  tellOthers<N extends MessageName>(from: Seat, name: N, message: Content<MessageOf<N>>): void {
    this.tell(name, message, from);
  }
}
