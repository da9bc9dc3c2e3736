/*
 * Holds what is known of one seated player and decides when its automatic shots are due. Plain
 * values get their accessors from `FIELDS` through `withFields`, and on/off skills get theirs from
 * the loop over `SKILLS`, so many methods called here have no written body. The constructor fills
 * the state from the arguments, and setters update it later. Laser, pause and the two shot timers
 * work together: ending a pause may rewind the timers that `isGunFire` and `isMsFakeFire` read.
 */
import { BagItemType, PropEnum } from '../../config/enums/items';
import { T_Item_Table } from '../../config/general';
import { DEFAULT_SKIN, T_Gun_Table } from '../../config/guns';
import { getTimer } from '../../engine/clock';
import type { AppMsg } from '../../proto';
import { CONFIG } from '../CONFIG';
import { Log } from '../Log';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import type { DjsObj } from './DjsObj';
import { withFields } from './fields';

/**
 * Stands in while no rest, or a rest of 0, has been set.
 */
const KILL_SOON_REST = 40;
const FIRE_RAIN_REST = 20;
/** A pause this long between two shots begins the rhythm anew. */
const GAP = 300;
/**
 * Less than `GAP`, so after a rewind `isGunFire` carries on its rhythm and doesn't start a new
 * one.
 */
const REWIND = 200;

/**
 * Each name gives a getter and a setter, as `Coins` gives `setCoins`, and each value is where the
 * field starts.
 */
const FIELDS = {
  Lv: 0,
  GunRate: 0,
  MaxGunID: 0,
  Coins: 0,
  Money: 0,
  CurSkinId: 0,
  WingId: 0,
  GBId: 0,
  MSId: 0,
  Bankrupt: false,
  IsLock: false,
  IsClone: false,
  IsMS: false,
  DjsObj: null as DjsObj | null,
  RainKill: 0,
  JRainKill: 0,
  SoonKill: 0,
  SuperPauseIng: false,
  /** What is added to the time that cards run, as a share of it. */
  ItemLiveAdd: 0,
  SoonKillPow: 0,
  RainKillPow: 0,
  GbSoonKillPow: 0,
  GbRainKillPow: 0,
};
/** Skills that a seat has or has not: only 1 means that it has. */
const SKILLS = [
  'SuperPauseRage',
  'SuperRage',
  'RageDianJi',
  'SuperDianJi',
  'SuperLaserSkill',
  'SuperCloneSkill',
  'SuperDLaserSkill',
  'IsRobot',
  'AutoLock',
] as const;
type Skill = (typeof SKILLS)[number];
class Nothing {}
/**
 * The cast declares the methods that the loop below adds, which the compiler couldn't see
 * otherwise. The set is a field, so each seat has its own, while the methods are shared on the
 * prototype.
 */
const WithSkills = class extends Nothing {
  readonly skills = new Set<Skill>();
} as new () => { readonly skills: Set<Skill> } & Record<`get${Skill}`, () => boolean> &
  Record<`set${Skill}`, (state: number) => void>;
// Runs once when the module loads. A name added to `SKILLS` gets both its methods and their types
// without further code.
for (const skill of SKILLS) {
  Object.assign(WithSkills.prototype, {
    [`get${skill}`](this: { skills: Set<Skill> }) {
      return this.skills.has(skill);
    },
    [`set${skill}`](this: { skills: Set<Skill> }, state: number) {
      if (state === 1) this.skills.add(skill);
      else this.skills.delete(skill);
    },
  });
}

/** One occupied seat of a room. */
export class Roomer extends withFields(FIELDS, WithSkills) {
  private rage = false;
  private rageValue = 2;
  private costAdd = 0;
  private gunAddCost = 0;
  private gunAddLevel = 0;
  /**
   * 0 means not set: the getters then fall back to the usual rests.
   */
  private readonly rests = { soonKill: 0, rainKill: 0, gbSoonKill: 0, gbRainKill: 0 };
  private skillMaxNum: readonly number[] = [1, 1, 1, 1];
  /** What talents add to it. */
  talentUses: readonly number[] = [];
  private laser = false;
  private laserPlaying = false;
  private pauseFire = false;
  private msAdd = 0;
  private msSecs = 0;
  private msRest = 0;
  private lastShot = 0;
  private lastMsShot = 0;

  constructor(
    private readonly userId: number,
    private readonly pos: number,
    private readonly name: string,
    gunId: number,
    coins: number,
    money: number,
    items: readonly number[],
    private readonly locks: readonly AppMsg.LockRelation[],
    private readonly vipLevel: number,
    skinId: number,
    readonly kuangId: number,
    lv: number,
    private readonly gunPow: number,
    private readonly iconUrl: string,
    wingId: number,
    maxGunId: number,
  ) {
    super();
    this.setGunRate(gunId);
    this.setCoins(Number(coins));
    this.setMoney(money);
    // A skin id of 0 means the default skin.
    this.setCurSkinId(skinId || DEFAULT_SKIN);
    this.setLv(lv);
    this.setWingId(wingId);
    this.setMaxGunID(maxGunId);
    for (const id of items) {
      // Cards already running when the seat is made. Rage is set directly and keeps the starting
      // `rageValue` of 2.
      if (id === PropEnum.LOCK) this.setIsLock(true);
      else if (id === PropEnum.RAGE) this.rage = true;
      else if (id === PropEnum.CLONE) this.setIsClone(true);
      // Not part of the chain above: it goes by the item's type in the table, so it is tested for
      // each id.
      if (T_Item_Table.getVoByKey(id)?.type === BagItemType.MISHU) this.setIsMS(true);
    }
  }

  getUserId(): number {
    return this.userId;
  }
  getRoomPos(): number {
    return this.pos;
  }
  getName(): string {
    return this.name;
  }
  getVipLevel(): number {
    return this.vipLevel;
  }
  getGunPow(): number {
    return this.gunPow;
  }
  getIconUrl(): string {
    return this.iconUrl;
  }
  getCurGunRate(): number {
    // `GunRate` holds a gun's id, not a rate; the rate comes from that gun's table row, or is 0
    // without one.
    return T_Gun_Table.getVoByKey(this.getGunRate())?.bulletNum ?? 0;
  }
  getLockedLen(): number {
    return this.locks.length;
  }
  getLockedIdByGun(gun: number): number {
    // -1 when no lock is listed for that gun.
    return this.locks[gun]?.fishId ?? -1;
  }
  /** Clone guns. */
  getGunNum(): number {
    return this.getSuperCloneSkill() ? 3 : 2;
  }

  getIsRage(): boolean {
    return this.rage;
  }
  setIsRage(on: boolean, value = 2): void {
    // Without a `value` the strength goes back to 2, also when rage is switched off.
    this.rage = on;
    this.rageValue = value;
  }
  getRageValue(): number {
    // Lower values are raised to 2.
    return Math.max(2, this.rageValue);
  }
  /** How much dearer a rage bullet is; it is set in percent. */
  getCostAdd(): number {
    // 150 gives 1.5. Unset, or set to 0, it gives 2.
    return this.costAdd / 100 || 2;
  }
  setCostAdd(percent: number): void {
    this.costAdd = percent;
  }
  getGunAddCost(): number {
    return this.gunAddCost;
  }
  /** A bonus card makes each bullet dearer; 0 ends it. */
  setGunAddCost(itemId: number): void {
    // The first number of the item's first `props` entry. Id 0 gives 0 without a lookup; an item
    // lacking that number is logged and also counts as 0.
    const cost = itemId ? T_Item_Table.getVoByKey(itemId)?.props?.[0]?.[0] : 0;
    if (cost === undefined) Log.warn(`未配置的炮倍加成卡 id=${itemId}`);
    this.gunAddCost = Number(cost ?? 0);
  }
  getGunAddLevel(): number {
    return this.gunAddLevel;
  }
  setGunAddLevel(level: number): void {
    this.gunAddLevel = level;
    // Sent on each call, even when the level is the same.
    _Notification_.send(NotifyEnum.UPDATE_JB, { userid: this.userId });
  }

  // ── Skills ─────────────────────────────────────────────────────────────────

  getSoonKillCD(): number {
    // Because of `||`, setting 0 brings back the usual rest and doesn't mean no rest.
    return this.rests.soonKill || KILL_SOON_REST;
  }
  setSoonKillCD(seconds: number): void {
    this.rests.soonKill = seconds;
  }
  getRainKillCD(): number {
    return this.rests.rainKill || FIRE_RAIN_REST;
  }
  setRainKillCD(seconds: number): void {
    this.rests.rainKill = seconds;
  }
  getGbSoonKillCD(): number {
    return this.rests.gbSoonKill || KILL_SOON_REST;
  }
  setGbSoonKillCD(seconds: number): void {
    this.rests.gbSoonKill = seconds;
  }
  getGbRainKillCD(): number {
    return this.rests.gbRainKill || FIRE_RAIN_REST;
  }
  setGbRainKillCD(seconds: number): void {
    this.rests.gbRainKill = seconds;
  }
  setSkillMaxNum(list: readonly number[]): void {
    this.skillMaxNum = list;
  }
  /** Uses before a rest: fire rain, kill soon, and both of the divine weapon. */
  getSkillMaxNumByType(type: number): number {
    const most = this.skillMaxNum[type];
    // A missing or non-positive base counts as 1, and talents come on top: base 3 with 2 from
    // talents gives 5, base 0 without talents gives 1.
    return (most > 0 ? most : 1) + (this.talentUses[type] ?? 0);
  }
  setMSSkill(add: number, secs: number, cd: number): void {
    this.msAdd = add;
    this.msSecs = secs;
    this.msRest = cd;
  }
  getMSSkillADD(): number {
    return this.msAdd;
  }
  getMSSkillSecs(): number {
    return this.msSecs;
  }
  getMSSkillCD(): number {
    return this.msRest;
  }

  // ── Firing ─────────────────────────────────────────────────────────────────

  getLaser(): boolean {
    return this.laser;
  }
  setLaser(on: boolean): void {
    this.laser = on;
    // The laser holds back normal fire; switching it off ends the pause even if something else had
    // set it.
    this.setPauseFire(on);
  }
  setLaserPlaying(on: boolean): void {
    this.laserPlaying = on;
  }
  getDrill(): boolean {
    return false;
  }
  isPlayingLaser(): boolean {
    return this.laser || this.laserPlaying;
  }
  getPauseFire(): boolean {
    return this.pauseFire;
  }
  setPauseFire(on: boolean): void {
    Log.debug('玩法开启状态:', on);
    this.pauseFire = on;
    // Timers are rewound only for a seat with lock, rage or clone on.
    if (!on && (this.getIsLock() || this.rage || this.getIsClone())) this.resetGunFire();
  }

  resetGunFire(): void {
    // Right after this the gap is already 200, so the next shot is due once the rest of the frame
    // time has passed, or at once if that time is 200 or less.
    this.lastShot = getTimer() - REWIND;
    this.lastMsShot = this.lastShot;
  }
  /** Whether an automatic shot is due; asked every frame while the seat fires by itself. */
  isGunFire(): boolean {
    // A result of true uses up the shot, so ask only where the shot will really be fired.
    const now = getTimer();
    const gap = now - this.lastShot;
    if (gap > GAP) {
      this.lastShot = now;
      return true;
    }
    if (gap < CONFIG.GUN_FRAME_TIME) return false;
    // Moves on by exactly one interval, not to `now`, so a late frame doesn't slow the rhythm.
    // With an interval of 200 and the last shot at 1000, asking at 1210 fires and stores 1200,
    // which makes the next one due at 1400.
    this.lastShot += CONFIG.GUN_FRAME_TIME;
    return true;
  }
  isMsFakeFire(): boolean {
    const now = getTimer();
    // Above 100 the bonus shortens the gun's interval in percent: 200 halves it. At 100 or less
    // the fixed interval applies.
    const every = this.msAdd > 100 ? (100 * CONFIG.GUN_FRAME_TIME) / this.msAdd : CONFIG.MS_FAKE_FIRE_TIME;
    if (!this.getIsMS() || now - this.lastMsShot < every) return false;
    // Set to `now`, so here a late frame does push back the next shot.
    this.lastMsShot = now;
    return true;
  }
}
