import { mkdirSync } from 'node:fs';
import { type Database, open, type RootDatabase } from 'lmdb';
import type { PlayerData } from './player';

/** Everything that outlives the process: players, and who is found under which name or phone. */
export class Store {
  private readonly root: RootDatabase;
  private readonly players: Database<PlayerData, number>;
  private readonly names: Database<number, string>;
  private readonly phones: Database<number[], string>;
  private readonly users: Database<number, string>;
  private readonly shared: Database<object, string>;

  constructor(folder: string) {
    mkdirSync(folder, { recursive: true });
    this.root = open({ path: `${folder}/players`, compression: true });
    this.players = this.root.openDB({ name: 'players' });
    this.names = this.root.openDB({ name: 'names' });
    this.phones = this.root.openDB({ name: 'phones' });
    this.users = this.root.openDB({ name: 'users' });
    this.shared = this.root.openDB({ name: 'shared' });
  }

  byId(id: number): PlayerData | undefined {
    return this.players.get(id);
  }
  byName(name: string): PlayerData | undefined {
    const id = this.names.get(name);
    return id === undefined ? undefined : this.players.get(id);
  }
  byPhone(phone: string): PlayerData[] {
    return (this.phones.get(phone) ?? []).flatMap((id) => this.players.get(id) ?? []);
  }
  /** Who plays as a channel's user. */
  byUser(user: string): number | undefined {
    return this.users.get(user);
  }
  isNameTaken(name: string): boolean {
    return this.names.doesExist(name);
  }

  /** Keeps a player; the answer settles when it is safe on the disk. */
  save(player: PlayerData): Promise<unknown> {
    return this.players.put(player.id, player);
  }
  sharedBy(name: string): object | undefined {
    return this.shared.get(name);
  }
  saveShared(name: string, value: object): Promise<unknown> {
    return this.shared.put(name, value);
  }
  /** Gives a player another name, or the first one, and nobody else the same. */
  rename(player: PlayerData, name: string): boolean {
    const owner = this.names.get(name);
    if (owner !== undefined && owner !== player.id) return false;
    this.root.transactionSync(() => {
      if (player.name !== name) this.names.removeSync(player.name);
      this.names.putSync(name, player.id);
      this.players.putSync(player.id, { ...player, name });
    });
    player.name = name;
    return true;
  }
  bindPhone(player: PlayerData, phone: string): void {
    this.root.transactionSync(() => {
      const old = (this.phones.get(player.phone) ?? []).filter((id) => id !== player.id);
      if (player.phone) this.phones.putSync(player.phone, old);
      if (phone) this.phones.putSync(phone, [...(this.phones.get(phone) ?? []), player.id]);
      this.players.putSync(player.id, { ...player, phone });
    });
    player.phone = phone;
  }
  /** From now on that user of a channel is this player. */
  bindUser(player: PlayerData, user: string): void {
    this.users.putSync(user, player.id);
  }
  async close(): Promise<void> {
    await this.root.committed;
    await this.root.close();
  }
}
