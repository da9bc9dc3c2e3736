import { mkdirSync } from 'node:fs';
import { type Database, open, type RootDatabase } from 'lmdb';
import type { PlayerData } from './player';

/**
 * When the disk is full, the library leaves two rejections to nobody: one like those that its callers hear, and the reason which
 * both name. Everything else that nobody handles still ends the process.
 */
export const surviveFullDisk = (): void => {
  const reasons = new WeakSet<Promise<unknown>>();
  process.on('unhandledRejection', (error, promise) => {
    if (reasons.has(promise)) return;
    const reason = error instanceof Error && 'commitError' in error ? error.commitError : undefined;
    if (!(reason instanceof Promise)) throw error;
    reasons.add(reason);
  });
};

/** Why nothing can be kept in a folder: said to whoever starts the server, who chose it. */
export class UnusableFolder extends Error {}

const unusable = (folder: string, why: string, inChinese: string): UnusableFolder =>
  new UnusableFolder(
    `${why}: ${folder}\nDATA_DIR=… names another folder for players. ${inChinese}，可用 DATA_DIR 另选玩家数据目录。`,
  );

const openFolder = (folder: string): RootDatabase => {
  try {
    mkdirSync(folder, { recursive: true });
    return open({ path: `${folder}/players`, compression: true });
  } catch (error) {
    throw unusable(folder, `Players can't be kept here (${(error as Error).message})`, '无法写入玩家数据');
  }
};

/** Everything that outlives the process: players, and who is found under which name or phone. */
export class Store {
  private readonly root: RootDatabase;
  private readonly players: Database<PlayerData, number>;
  private readonly names: Database<number, string>;
  private readonly phones: Database<number[], string>;
  private readonly users: Database<number, string>;
  private readonly shared: Database<object, string>;

  constructor(folder: string) {
    this.root = openFolder(folder);
    this.players = this.root.openDB({ name: 'players' });
    this.names = this.root.openDB({ name: 'names' });
    this.phones = this.root.openDB({ name: 'phones' });
    this.users = this.root.openDB({ name: 'users' });
    this.shared = this.root.openDB({ name: 'shared' });
    this.refuseOthers(folder);
  }

  /** Each of two servers would write over what the other has kept: the second ends before it writes. */
  private refuseOthers(folder: string): void {
    const refuse = (why: string): never => {
      void this.root.close();
      throw unusable(folder, why, '另一个服务器正在使用这些玩家数据');
    };
    // Whoever has read stands in the list until he ends, ourselves included; the check strikes out who ended without a word.
    try {
      this.players.get(0);
    } catch (error) {
      // Where another server has our own number, the list has no place for us.
      refuse(`Another server has these players open (${(error as Error).message})`);
    }
    this.root.readerCheck();
    const readers = [...this.root.readerList().matchAll(/^ *(\d+) /gm)].map(([, pid]) => Number(pid));
    // In containers another server may have our own number.
    readers.splice(readers.indexOf(process.pid), 1);
    if (readers.length) refuse(`Process ${readers.join(', ')} has these players open`);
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
  /** Does all of it at once; nothing of it when the disk is full. */
  private atOnce(write: () => void): boolean {
    try {
      this.root.transactionSync(write);
      return true;
    } catch (error) {
      console.error('数据没有写入：', error);
      return false;
    }
  }
  /** Gives a player another name, or the first one, and nobody else the same. */
  rename(player: PlayerData, name: string): boolean {
    const owner = this.names.get(name);
    if (owner !== undefined && owner !== player.id) return false;
    const isDone = this.atOnce(() => {
      if (player.name !== name) this.names.removeSync(player.name);
      this.names.putSync(name, player.id);
      this.players.putSync(player.id, { ...player, name });
    });
    if (isDone) player.name = name;
    return isDone;
  }
  bindPhone(player: PlayerData, phone: string): boolean {
    const isDone = this.atOnce(() => {
      const old = (this.phones.get(player.phone) ?? []).filter((id) => id !== player.id);
      if (player.phone) this.phones.putSync(player.phone, old);
      if (phone) this.phones.putSync(phone, [...(this.phones.get(phone) ?? []), player.id]);
      this.players.putSync(player.id, { ...player, phone });
    });
    if (isDone) player.phone = phone;
    return isDone;
  }
  /** From now on that user of a channel is this player. */
  bindUser(player: PlayerData, user: string): boolean {
    return this.atOnce(() => this.users.putSync(user, player.id));
  }
  async close(): Promise<void> {
    await this.root.committed;
    await this.root.close();
  }
}
