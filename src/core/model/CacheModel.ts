import { readSecret, writeSecret } from '../../engine/secrets';
import { ModelBase } from '../screens/ModelBase';
import { readJson } from '../util/json';
import { beginDay, readRecord, writeRecord } from './device';

const KEY = 'catchKey';
const MOST_ACCOUNTS = 10;

/** An account that this device has logged in with. */
export interface AccountRecord {
  userName: string;
  userid: number;
  /** The login key. It is kept apart from the record, encrypted. */
  lsk: string;
  phoneid: string;
}

const DEFAULTS = {
  record: [] as AccountRecord[],
  autoPop: true,
  cacheTime: '',
  agreeXY: 0,
  changeGun: false,
  mainGunId: -1,
  tenFire: false,
  threePl: false,
  firstTopTips: false,
  firstGunTips: false,
  firstUpGunFalse: '',
};
type Stored = typeof DEFAULTS;

/** The name under which the login keys are kept. */
export const ACCOUNT_KEYS = 'lsk';

/** What the device remembers for all its players: the accounts, the newest first, and small things seen once. */
export class CacheModel extends ModelBase {
  private stored: Stored = structuredClone(DEFAULTS);

  override init(): void {
    const { record, isNew } = readRecord(KEY, DEFAULTS);
    this.stored = record;
    record.record = record.record.filter((account) => typeof account === 'object');
    const keys = this.readKeys();
    // An older client left the keys in the open: they move at the next save.
    for (const account of record.record) account.lsk ||= keys[account.userid] ?? '';
    if (isNew || beginDay(record, { autoPop: true })) this.save();
  }
  override destroy(): void {}

  // ── Accounts ───────────────────────────────────────────────────────────────

  getRecord(): AccountRecord[] {
    return this.stored.record;
  }
  getCurRecord(): AccountRecord | undefined {
    return this.stored.record[0];
  }
  /** Puts an account in front; the eleventh falls off. */
  addRecord(account: AccountRecord): void {
    this.take(account.userid);
    if (this.stored.record.length >= MOST_ACCOUNTS) this.stored.record.pop();
    this.stored.record.unshift(account);
    this.save();
  }
  swapRecord(account: AccountRecord): void {
    this.take(account.userid);
    this.stored.record.unshift(account);
    this.save();
  }
  fixRecord(account: AccountRecord): void {
    const at = this.stored.record.findIndex(({ userid }) => userid === account.userid);
    if (at >= 0) this.stored.record[at] = account;
    this.save();
  }
  removeRecord(account: AccountRecord): void {
    if (this.take(account.userid)) this.save();
  }

  // ── Small things ───────────────────────────────────────────────────────────

  getAgreeXY = this.reader('agreeXY');
  setAgreeXY = this.writer('agreeXY');
  getThreePl = this.reader('threePl');
  setThreePl = this.writer('threePl');
  getFirstTopTips = this.reader('firstTopTips');
  setFirstTopTips = this.writer('firstTopTips');
  getFirstGunTips = this.reader('firstGunTips');
  setFirstGunTips = this.writer('firstGunTips');
  getChangeGun = this.reader('changeGun');
  setChangeGun = this.writer('changeGun');
  getTenFire = this.reader('tenFire');
  setTenFire = this.writer('tenFire');
  getMainGunId = this.reader('mainGunId');
  setMainGunId = this.writer('mainGunId');
  getAutoPop = this.reader('autoPop');
  setAutoPop = this.writer('autoPop');

  /** True once a day. */
  getFirstUpGunFalse(): boolean {
    const now = new Date();
    const today = `${now.getFullYear()}${now.getMonth()}${now.getDate()}`;
    if (this.stored.firstUpGunFalse === today) return false;
    this.stored.firstUpGunFalse = today;
    this.save();
    return true;
  }

  private reader<K extends keyof Stored>(name: K): () => Stored[K] {
    return () => this.stored[name];
  }
  private writer<K extends keyof Stored>(name: K): (value: Stored[K]) => void {
    return (value) => {
      if (this.stored[name] === value) return;
      this.stored[name] = value;
      this.save();
    };
  }
  private take(id: number): AccountRecord | undefined {
    const at = this.stored.record.findIndex(({ userid }) => userid === id);
    return at < 0 ? undefined : this.stored.record.splice(at, 1)[0];
  }
  private readKeys(): Record<string, string> {
    return readJson<Record<string, string>>(readSecret(ACCOUNT_KEYS)) ?? {};
  }
  private save(): void {
    const { record } = this.stored;
    writeSecret(ACCOUNT_KEYS, JSON.stringify(Object.fromEntries(record.map(({ userid, lsk }) => [userid, lsk]))));
    writeRecord(KEY, { ...this.stored, record: record.map((account) => ({ ...account, lsk: '' })) });
  }
}
