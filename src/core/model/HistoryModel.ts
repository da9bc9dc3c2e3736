/*
 * Keeps one player's settings, histories and once-only flags in a device record whose key holds
 * the user id. `getCache` has to run first: until then the readers answer from a private copy of
 * the defaults, and edits to the record are dropped without a word. Simple fields get their
 * accessors from `reader` and `writer`, while edits of lists go through `change`; both ways save
 * the whole record straight away. Two switches are only copied out of the record at load and live
 * in `visit` from then on.
 */
import { T_Ft_Exshop_Table } from '../../config/activities';
import { ModelBase } from '../screens/ModelBase';
import { beginDay, readRecord, writeRecord } from './device';

const KEY = 'catchKey';
type Entry = readonly (string | number)[];

/**
 * Both the starting values and the source of the `Stored` type, so a field added here can be named
 * in `reader` and `writer` at once. The casts on the empty lists give them an element type.
 */
const DEFAULTS = {
  effectSound: true,
  backSound: true,
  autoPop: true,
  cacheTime: '',
  exHistory: [] as Entry[],
  twHistory: [] as Entry[],
  slbHistory: [] as Entry[],
  jpslHistory: [] as Entry[],
  useLock: false,
  useRage: false,
  useFireRain: false,
  useKSLv1: false,
  useSanDan: false,
  useKSEnergyByLv1: false,
  hgPop: false,
  autoConvert: false,
  hyexs: [] as number[],
  ygslEx: [] as number[],
  verShow: '',
  duanzaoGuide: false,
  firstEnter: false,
  firstEnter2: false,
  firstEnter3: false,
  rageLevel: 0,
  slbWeekNum: 0,
  killSoonAutoLock: true,
  gunAddAndUseKill: false,
};
type Stored = typeof DEFAULTS;

/** A full list drops its oldest entry before it takes another. */
const append = (list: Entry[], entry: Entry, full: number): void => {
  // The length is tested before the push, so with `full` at 20 a list grows to 21 entries and then
  // stays at that length.
  if (list.length > full) list.shift();
  list.push(entry);
};

/** What the device remembers of one player: settings, histories, and what was shown or asked once. */
export class HistoryModel extends ModelBase {
  /** The latest great catch, until the rank board has celebrated it. */
  starTime: { fishId: number; coins: number } | null = null;
  private key = '';
  private stored?: Stored;
  /**
   * A deep copy, because readers hand out the arrays themselves: whatever a caller does to one
   * before the load stays out of `DEFAULTS`.
   */
  private readonly empty = structuredClone(DEFAULTS);
  /** Switches that last until the next login: nothing saves them. */
  private visit = { killSoonAutoLock: true, gunAddAndUseKill: false };

  override destroy(): void {}

  /**
   * The key is set before anything can be saved, since `save` writes under it. `done` runs
   * synchronously, before this method returns.
   */
  getCache(userId: number | string, done?: () => void): void {
    this.key = `${KEY}${userId}`;
    const { record, isNew } = readRecord(this.key, DEFAULTS);
    this.stored = record;
    const { killSoonAutoLock, gunAddAndUseKill } = record;
    // Logging in again overwrites whatever the two setters below have put here.
    this.visit = { killSoonAutoLock, gunAddAndUseKill };
    // For a new record `||` stops early: it is saved without `beginDay` being called. For a known
    // one the save depends on what `beginDay` returns.
    if (isNew || beginDay(record, { autoPop: true, useLock: false, useRage: false })) this.save();
    done?.();
  }

  getEffectSound = this.reader('effectSound');
  setEffectSound = this.writer('effectSound');
  getBackSound = this.reader('backSound');
  setBackSound = this.writer('backSound');
  getAutoPop = this.reader('autoPop');
  setAutoPop = this.writer('autoPop');
  getUseLock = this.reader('useLock');
  setUseLock = this.writer('useLock');
  getUseRage = this.reader('useRage');
  setUseRage = this.writer('useRage');
  getFireRain = this.reader('useFireRain');
  setFireRain = this.writer('useFireRain');
  getKSByLv = this.reader('useKSLv1');
  setKSByLv = this.writer('useKSLv1');
  getSanDan = this.reader('useSanDan');
  setSanDian = this.writer('useSanDan');
  getKSEnergyByLv = this.reader('useKSEnergyByLv1');
  setKSEnergyByLv = this.writer('useKSEnergyByLv1');
  getHGPop = this.reader('hgPop');
  setHGPop = this.writer('hgPop');
  getAutoConvert = this.reader('autoConvert');
  setAutoConvert = this.writer('autoConvert');
  getVerShow = this.reader('verShow');
  setVerShow = this.writer('verShow');
  getRageLevel = this.reader('rageLevel');
  setRageLevel = this.writer('rageLevel');
  getSLBWeekNum = this.reader('slbWeekNum');
  setSLBWeekNum = this.writer('slbWeekNum');
  getFirstEnter = this.reader('firstEnter');
  setFirstEnter = this.writer('firstEnter');
  getFirstEnter2 = this.reader('firstEnter2');
  setFirstEnter2 = this.writer('firstEnter2');
  getFirstEnter3 = this.reader('firstEnter3');
  setFirstEnter3 = this.writer('firstEnter3');
  getDuanZaoGuide = this.reader('duanzaoGuide');
  setDuanZaoGuide = this.writer('duanzaoGuide');

  getKillSoonAutoLock(): boolean {
    return this.visit.killSoonAutoLock;
  }
  /**
   * Unlike the setters made by `writer`, this also takes effect before `getCache`, but the load
   * then replaces the value.
   */
  setkillSoonAutoLock(on: boolean): void {
    this.visit.killSoonAutoLock = on;
  }
  getGunAddAndUseKill(): boolean {
    return this.visit.gunAddAndUseKill;
  }
  setGunAddAndUseKill(on: boolean): void {
    this.visit.gunAddAndUseKill = on;
  }

  // ── Histories, oldest first ────────────────────────────────────────────────

  getExHistory = this.reader('exHistory');
  /**
   * The list readers return the stored array itself, so an edit made outside `change` would alter
   * the record without saving it.
   */
  getTwHistory = this.reader('twHistory');
  getSLBHistory = this.reader('slbHistory');
  getJPSLHistory = this.reader('jpslHistory');
  setExHistory(entry: Entry): void {
    this.change(({ exHistory }) => append(exHistory, entry, 20));
  }
  setTwHistory(entry: Entry): void {
    this.change(({ twHistory }) => append(twHistory, entry, 50));
  }
  setSLBHistory(entry: Entry): void {
    this.change(({ slbHistory }) => append(slbHistory, entry, 50));
  }
  clearSLBHistory(): void {
    // Emptied in place, so whoever already holds the array from `getSLBHistory` sees it empty too.
    this.change(({ slbHistory }) => slbHistory.splice(0));
  }
  setJPSLHistory(entry: Entry): void {
    this.change(({ jpslHistory }) => append(jpslHistory, entry, 30));
  }

  // ── Reminders of exchange shops ────────────────────────────────────────────

  getYgslHistory(): number[] {
    const { ygslEx } = this.stored ?? this.empty;
    // An empty list gets a 1 for each table row, so three rows give [1, 1, 1]. A list that has
    // entries is not extended when the table grows. Before the load nothing is filled in and the
    // result stays empty.
    if (!ygslEx.length) this.change(() => ygslEx.push(...T_Ft_Exshop_Table.getAllVo().map(() => 1)));
    return ygslEx;
  }
  setYgslHistory(index: number, value: number): void {
    // Reading first makes sure the list is filled. Writing index 2 into an empty list would give
    // it length 3 with two holes, and the filling would then be skipped for good.
    const switches = this.getYgslHistory();
    this.change(() => {
      switches[index] = value;
    });
  }
  /** Exchanges whose reminder is off. */
  getHYExs = this.reader('hyexs');
  setHYExs(id: number, on: boolean): void {
    const off = this.getHYExs();
    const at = off.indexOf(id);
    // Leaves when nothing would change: turning on an id that isn't listed, or off one that is. So
    // below, `at` is valid for the splice, and the push can't add a duplicate. With [7], turning 7
    // on gives `true === false`, goes on and removes it.
    if (on === at < 0) return;
    this.change(() => (on ? off.splice(at, 1) : off.push(id)));
  }

  private reader<K extends keyof Stored>(name: K): () => Stored[K] {
    // The record is looked up at each call, so accessors made at construction follow `getCache` to
    // another player's record.
    return () => (this.stored ?? this.empty)[name];
  }
  private writer<K extends keyof Stored>(name: K): (value: Stored[K]) => void {
    return (value) => {
      // Compares by identity, which suits the plain values it is used for. An array edited in
      // place would count as unchanged and not be saved; lists therefore use `change`.
      if (!this.stored || this.stored[name] === value) return;
      this.stored[name] = value;
      this.save();
    };
  }
  /**
   * Saves after each edit without checking whether anything changed, so callers that may have
   * nothing to do must find that out first.
   */
  private change(edit: (stored: Stored) => unknown): void {
    if (!this.stored) return;
    edit(this.stored);
    this.save();
  }
  private save(): void {
    if (this.stored) writeRecord(this.key, this.stored);
  }
}
