import { readdirSync } from 'node:fs';
import { loadTables } from '../src/config/tables';
import type { Connection, Handlers, MessageName, OpenHandlers, Session } from './connection';
import type { PlayerData } from './player';
import { Store } from './store';

interface Feature {
  handlers?: Handlers;
  open?: OpenHandlers;
  /** Runs after each login, on the hall's connection. */
  greet?: (session: Session) => void;
}

/** The running game: its store, who is connected, and what each feature answers. */
class Game {
  store!: Store;
  /** Players whose data is in use; there is one copy of each. */
  private readonly players = new Map<number, PlayerData>();
  private readonly connections = new Map<number, Set<Connection>>();
  private readonly handlers = new Map<MessageName, (from: never, message: never) => void | Promise<void>>();
  private readonly openTo = new Set<MessageName>();
  private readonly greetings: ((session: Session) => void)[] = [];
  private readonly changed = new Set<PlayerData>();

  /** Opens the store and takes in every feature: adding one is adding a file. */
  async open(folder: string): Promise<void> {
    await loadTables();
    this.store = new Store(folder);
    const home = new URL('./features/', import.meta.url);
    for (const file of readdirSync(home).filter((name) => name.endsWith('.ts') && !name.includes('.test.'))) {
      this.add((await import(new URL(file, home).href)) as Feature);
    }
  }
  add({ handlers = {}, open = {}, greet }: Feature): void {
    for (const [name, handler] of [...Object.entries(handlers), ...Object.entries(open)]) {
      if (this.handlers.has(name as MessageName)) throw new Error(`Two features answer ${name}`);
      this.handlers.set(name as MessageName, handler);
    }
    for (const name of Object.keys(open)) this.openTo.add(name as MessageName);
    if (greet) this.greetings.push(greet);
  }

  async receive(from: Connection, bytes: Uint8Array): Promise<void> {
    const packet = from.read(bytes);
    const handler = packet && this.handlers.get(packet.name);
    if (!handler || (!from.player && !this.openTo.has(packet.name))) return;
    try {
      await handler(from as never, packet.message as never);
    } catch (error) {
      console.error(`${packet.name} of player ${from.player?.id ?? 'nobody'}:`, error);
    }
  }

  // ── Players ────────────────────────────────────────────────────────────────

  /** The one copy of a player's data, brought in from the store when need be. */
  player(id: number): PlayerData | undefined {
    const known = this.players.get(id);
    if (known) return known;
    const stored = this.store.byId(id);
    if (stored) this.players.set(id, stored);
    return stored;
  }
  /** Ties a connection to its player. */
  enter(connection: Connection, player: PlayerData): Session {
    this.players.set(player.id, player);
    this.leave(connection);
    connection.player = player;
    const all = this.connections.get(player.id) ?? new Set();
    this.connections.set(player.id, all.add(connection));
    return connection as Session;
  }
  leave(connection: Connection): void {
    const { player } = connection;
    if (!player) return;
    connection.player = undefined;
    const all = this.connections.get(player.id);
    all?.delete(connection);
    if (all?.size) return;
    this.connections.delete(player.id);
  }
  connectionsOf(id: number): Iterable<Connection> {
    return this.connections.get(id) ?? [];
  }
  everybody(): Iterable<Connection> {
    return [...this.connections.values()].flatMap((all) => [...all]);
  }
  greet(session: Session): void {
    for (const greet of this.greetings) greet(session);
  }

  /** Keeps what changed: one write for all changes of a turn. */
  save(player: PlayerData): void {
    if (!this.changed.size) setImmediate(() => this.flush());
    this.changed.add(player);
  }
  async flush(): Promise<void> {
    const changed = [...this.changed];
    this.changed.clear();
    await Promise.all(changed.map((player) => this.store.save(player)));
    for (const { id } of changed) if (!this.connections.has(id) && !this.changed.size) this.players.delete(id);
  }
  async close(): Promise<void> {
    await this.flush();
    await this.store.close();
  }
}

export const game = new Game();
