import { readdirSync } from 'node:fs';
import type { ServerResponse } from 'node:http';
import { loadTables } from '../src/config/tables';
import type { AppMsg } from '../src/proto';
import type { Ranks } from './boards';
import type {
  Connection,
  Content,
  Handlers,
  Message,
  MessageName,
  MessageOf,
  OpenHandlers,
  Session,
} from './connection';
import type { Due } from './due';
import type { EventRow } from './events';
import { Keeper } from './keeper';
import type { Caller } from './local';
import type { Offer } from './offers';
import type { Order } from './orders';
import type { PlayerData } from './player';
import type { PopUps } from './popUps';
import { Store } from './store';

type Reply = object | string | undefined;
interface Feature {
  handlers?: Handlers;
  open?: OpenHandlers;
  /** Runs after each login, on the hall's connection. */
  greet?: (session: Session) => void;
  /**
   * Answers to plain requests, by path. Nothing means that it can't be done now: whoever asks tries again. Cookies go with the
   * response.
   */
  requests?: Record<
    string,
    (body: Record<string, unknown>, caller: Caller, response: ServerResponse) => Reply | Promise<Reply>
  >;
  /** What the operator may type at the console, by its first word. */
  orders?: Record<string, Order>;
  events?: readonly EventRow[];
  /** How goods are sold, by shop id. */
  offers?: Readonly<Record<number, Offer>>;
  ranks?: Ranks;
  /** Red dots that a player has now. */
  due?: Due;
  /** What the hall may open by itself. */
  popUps?: PopUps;
  /** What is sold for a few days and has no button: it opens in place of the day's offer. */
  firstPopUps?: PopUps;
  /** What the answer to a login says of this feature. */
  login?: (player: PlayerData) => Content<AppMsg.LoginRes>;
}

interface Handler {
  answer(from: never, message: never): void | Promise<void>;
  /** Who isn't logged in is heard as well. */
  isOpen: boolean;
}

/** Who plays has one line to the hall or one to his room; more are left over from a bad network. */
const MOST_LINES = 4;

/** The running game: its store, who is connected, and what each feature answers. */
class Game {
  store!: Store;
  /** Some timers outlive it. */
  private isOpen = false;
  /** Players whose data somebody still holds: a connection, a seat, a write. There is one copy of each. */
  private readonly players = new Map<number, WeakRef<PlayerData>>();
  private readonly forgotten = new FinalizationRegistry((id: number) => {
    if (!this.players.get(id)?.deref()) this.players.delete(id);
  });
  private readonly connections = new Map<number, Set<Session>>();
  private readonly handlers = new Map<MessageName, Handler[]>();
  private readonly greetings: ((session: Session) => void)[] = [];
  private readonly logins: NonNullable<Feature['login']>[] = [];
  /** What is remembered beside the players: little, so all of it stays here. */
  private readonly common = new Map<string, object>();
  private readonly keeper = new Keeper(async (change) => {
    if (!this.isOpen) return;
    await (typeof change === 'string'
      ? this.store.saveShared(change, this.common.get(change)!)
      : this.store.save(change));
  });
  readonly events: EventRow[] = [];
  readonly offers = new Map<number, Offer>();
  readonly ranks = new Map<number, Ranks[number]>();
  readonly dues: Due[] = [];
  readonly popUps: PopUps[] = [];
  readonly firstPopUps: PopUps[] = [];
  readonly requests = new Map<string, NonNullable<Feature['requests']>[string]>();
  readonly orders = new Map<string, Order>();

  /** Opens the store and takes in every feature: adding one is adding a file. */
  async open(folder: string): Promise<void> {
    await loadTables();
    this.store = new Store(folder);
    this.isOpen = true;
    const home = new URL('./features/', import.meta.url);
    for (const file of readdirSync(home).filter((name) => name.endsWith('.ts') && !name.includes('.test.'))) {
      this.add((await import(new URL(file, home).href)) as Feature);
    }
  }
  add({
    handlers = {},
    open = {},
    greet,
    requests = {},
    orders = {},
    events = [],
    offers = {},
    ranks = {},
    due,
    popUps,
    firstPopUps,
    login,
  }: Feature): void {
    for (const [path, answer] of Object.entries(requests)) this.requests.set(path, answer);
    for (const [word, order] of Object.entries(orders)) this.orders.set(word, order);
    for (const [name, answer] of Object.entries(handlers)) this.hear(name as MessageName, { answer, isOpen: false });
    for (const [name, answer] of Object.entries(open)) this.hear(name as MessageName, { answer, isOpen: true });
    if (greet) this.greetings.push(greet);
    this.events.push(...events);
    for (const [id, offer] of Object.entries(offers)) this.offers.set(Number(id), offer);
    for (const [type, rank] of Object.entries(ranks)) this.ranks.set(Number(type), rank);
    if (due) this.dues.push(due);
    if (popUps) this.popUps.push(popUps);
    if (firstPopUps) this.firstPopUps.push(firstPopUps);
    if (login) this.logins.push(login);
  }

  private hear(name: MessageName, handler: Handler): void {
    this.handlers.set(name, [...(this.handlers.get(name) ?? []), handler]);
  }

  /** All features that answer a message hear it: each takes what is its own. */
  receive(from: Connection, { name, message }: Message): void {
    if (!this.isOpen) return;
    for (const { answer, isOpen } of this.handlers.get(name) ?? []) {
      if (from.player || isOpen) void this.run(from, name, () => answer(from as never, message as never));
    }
  }
  private async run(from: Connection, name: MessageName, answer: () => void | Promise<void>): Promise<void> {
    try {
      await answer();
    } catch (error) {
      console.error(`${name} of player ${from.player?.id ?? 'nobody'}:`, error);
    }
  }

  // ── Players ────────────────────────────────────────────────────────────────

  /** The one copy of a player's data, brought in from the store when need be. */
  player(id: number): PlayerData | undefined {
    const known = this.players.get(id)?.deref();
    if (known) return known;
    const stored = this.store.byId(id);
    if (stored) this.hold(stored);
    return stored;
  }
  private hold(player: PlayerData): void {
    if (this.players.get(player.id)?.deref() === player) return;
    this.players.set(player.id, new WeakRef(player));
    this.forgotten.register(player, player.id);
  }
  /** Ties a connection to its player. */
  enter(connection: Connection, player: PlayerData): Session {
    this.hold(player);
    this.leave(connection);
    const session: Session = Object.assign(connection, { player });
    const all = this.connections.get(player.id) ?? new Set();
    this.connections.set(player.id, all.add(session));
    const [oldest] = all;
    if (all.size > MOST_LINES) {
      this.leave(oldest);
      oldest.end();
    }
    return session;
  }
  /** Unties a connection from its player and his seat, which stays his for a while. */
  leave(connection: Connection): void {
    const { player, seat } = connection;
    if (!player) return;
    connection.player = undefined;
    connection.seat = undefined;
    if (seat?.connection === connection) seat.connection = undefined;
    const all = this.connections.get(player.id);
    all?.delete(connection as Session);
    if (all?.size) return;
    this.connections.delete(player.id);
  }
  connectionsOf(id: number): Iterable<Session> {
    return this.connections.get(id) ?? [];
  }
  /** Tells a player wherever he is, in the hall and in his room. */
  tell<N extends MessageName>(player: PlayerData, name: N, message: Content<MessageOf<N>>): void {
    for (const connection of this.connectionsOf(player.id)) connection.send(name, message);
  }
  everybody(): Iterable<Session> {
    return [...this.connections.values()].flatMap((all) => [...all]);
  }
  greet(session: Session): void {
    for (const greet of this.greetings) greet(session);
  }

  /** What all features tell a player who logs in. */
  loginOf(player: PlayerData): Content<AppMsg.LoginRes> {
    return Object.assign({}, ...this.logins.map((login) => login(player)));
  }

  // ── What all players share ─────────────────────────────────────────────────

  /** Something that outlives the process, by name. Change it, then call `keepShared`. */
  shared<T extends object>(name: string, fresh: () => T): T {
    const known = this.common.get(name) ?? (this.isOpen ? this.store.sharedBy(name) : undefined) ?? fresh();
    this.common.set(name, known);
    return known as T;
  }
  keepShared(name: string): void {
    this.keeper.change(name);
  }

  // ── Turns ──────────────────────────────────────────────────────────────────

  /** Keeps what changed: he hears of this turn once it is done. */
  save(player: PlayerData): void {
    this.keeper.changeWeightily(player);
  }
  /** Keeps what changes many times a second: nobody waits for the disk to hear of it. */
  saveSoon(player: PlayerData): void {
    this.keeper.change(player);
  }
  /** Nothing was won or bought in this turn: who is in already needn't wait for a full disk. */
  tellAtOnce(player: PlayerData): void {
    this.keeper.lighten(player);
  }
  /** Does what a client notices once the turn's changes are kept: no crash takes back what he was told. */
  afterSaving(ear: object, run: () => void, player?: PlayerData): void {
    this.keeper.afterSaving({ run, ear, player });
  }
  /** Whether the disk takes all that a player has now. */
  isKept(player: PlayerData): Promise<boolean> {
    return this.keeper.isKept(player);
  }
  /** The disk is full: what changes now may be lost. */
  get isFull(): boolean {
    return this.keeper.isFailing;
  }
  async flush(): Promise<void> {
    await this.keeper.flush();
  }
  async close(): Promise<void> {
    await this.keeper.close();
    this.isOpen = false;
    await this.store.close();
  }
}

export const game = new Game();
