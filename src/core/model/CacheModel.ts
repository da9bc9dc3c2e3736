import { readSecret, writeSecret } from '../../engine/secrets';
import { onOtherTab } from '../../engine/storage';
import { ModelBase } from '../screens/ModelBase';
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

/** What the device remembers for all its players: the accounts, the newest first, and small things seen once. */
export class CacheModel extends ModelBase {
  private stored: Stored = structuredClone(DEFAULTS);

  override init(): void {
    const isNew = this.load();
    if (isNew || beginDay(this.stored, { autoPop: true })) this.save();
    // The next save here must not put away who has logged in there.
    onOtherTab(KEY, () => this.load());
  }
  private load(): boolean {
    const { record, isNew } = readRecord(KEY, DEFAULTS);
    this.stored = record;
    record.record = record.record.filter((account) => typeof account === 'object');
    return isNew;
  }
  override destroy(): void {}

  // ── Accounts ───────────────────────────────────────────────────────────────

  getRecord(): AccountRecord[] {
    const { record } = this.stored;
    // The device may hand the keys out late; an older client left them in the open.
    for (const account of record) account.lsk ||= readSecret(`${account.userid}`);
    return record;
  }
  getCurRecord(): AccountRecord | undefined {
    return this.getRecord()[0];
  }
  /** Puts an account in front; the eleventh falls off. */
  addRecord(account: AccountRecord): void {
    this.take(account.userid);
    const { record } = this.stored;
    for (const { userid } of record.splice(MOST_ACCOUNTS - 1)) writeSecret(`${userid}`, '');
    record.unshift(account);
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
    if (!this.take(account.userid)) return;
    writeSecret(`${account.userid}`, '');
    this.save();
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
  private save(): void {
    const { record } = this.stored;
    // A key that wasn't handed out yet stays as it is.
    for (const { userid, lsk } of record) if (lsk) writeSecret(`${userid}`, lsk);
    writeRecord(KEY, { ...this.stored, record: record.map((account) => ({ ...account, lsk: '' })) });
  }
}
