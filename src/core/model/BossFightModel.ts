/*
 * Holds the state of the boss fight and a countdown for it. LiveTime stores how long the event
 * runs and when that was told; setting Et to a positive number turns this into the seconds left,
 * so LiveTime has to be set first. After that reduceLastTime counts down, and getTimerDesc gives
 * the rest as text.
 */
import type { AppMsg } from '../../proto';
import { ModelBase } from '../screens/ModelBase';
import { TimeUtil } from '../util/TimeUtil';

const FIGHT = { Open: false, Type: 0, Cd: 0, BossId: 0, Damage: 0, WinGroup: 0, Result: false };

/** The fight of two camps against one boss. */
export class BossFightModel extends ModelBase {
  Open = FIGHT.Open;
  St = -1;
  Group = 0;
  Type = FIGHT.Type;
  Cd = FIGHT.Cd;
  BossId = FIGHT.BossId;
  Damage = FIGHT.Damage;
  WinGroup = FIGHT.WinGroup;
  Result = FIGHT.Result;
  private et = -1;
  private live = { time: 0, at: 0 };
  private left = 0;
  private history: AppMsg.BossFightHistoryInfo[] = [];
  private ends: AppMsg.BossFightEndInfo[] = [];
  /** Shows what the player has won of the last god. */
  prize?: () => void;
  private lasers: { pos: number; count: number }[] = [];

  override init(): void {
    this.clear();
  }
  override clear(): void {
    // St, Group, Et and the time left aren't in FIGHT, so they outlast a clear.
    Object.assign(this, FIGHT);
    this.history = [];
    this.ends = [];
    this.prize = undefined;
    this.lasers = [];
  }
  override destroy(): void {}

  get Et(): number {
    return this.et;
  }
  set Et(hour: number) {
    this.et = hour;
    if (hour > 0) this.resetLastTime();
  }
  /** Milliseconds that the event still runs, counted from now. */
  set LiveTime(time: number) {
    this.live = { time, at: Date.now() };
  }
  resetLastTime(): void {
    // The time since LiveTime was set is taken off: 60000 told 2 seconds ago leaves 58.
    this.left = (this.live.time - (Date.now() - this.live.at)) / 1000;
  }
  reduceLastTime(seconds: number): void {
    this.left -= seconds;
  }
  getCountDown(): number {
    return this.left;
  }
  getTimerDesc(): string {
    return TimeUtil.hoursMinSecondStr(this.left);
  }

  setHistoryInfo(list: AppMsg.BossFightHistoryInfo[]): void {
    this.history = list;
  }
  getHistoryInfo(): AppMsg.BossFightHistoryInfo[] {
    return this.history;
  }
  setEndInfo(list: AppMsg.BossFightEndInfo[]): void {
    this.ends = list;
  }
  getEndInfo(): AppMsg.BossFightEndInfo[] {
    return this.ends;
  }

  clearCDamage(): void {
    this.lasers = [];
  }
  /**
   * Hands out the kept object itself and adds one with count 0 for a new pos. setCDamage changes
   * only entries that exist, so a pos has to be asked for here first.
   */
  getCDamage(pos: number): { pos: number; count: number } {
    const known = this.lasers.find((laser) => laser.pos === pos);
    if (known) return known;
    const laser = { pos, count: 0 };
    this.lasers.push(laser);
    return laser;
  }
  setCDamage(pos: number, count: number): void {
    for (const laser of this.lasers) if (laser.pos === pos) laser.count = count;
  }
}
