import { getTimer } from '../../engine/clock';

/** Seconds of a day. */
export const DAY = 86_400;

/** A duration in whole days, hours, minutes and seconds. */
const split = (seconds: number) => {
  const hours = Math.floor(seconds / 3600);
  return {
    days: Math.floor(hours / 24),
    hours: hours % 24,
    allHours: hours,
    minutes: Math.floor((seconds % 3600) / 60),
    seconds: Math.floor(seconds % 60),
  };
};
/** Two digits at least; nothing is shown below 0. */
const two = (value: number): string => `${Math.max(0, value)}`.padStart(2, '0');
const clock = (...parts: number[]): string => parts.map(two).join(':');

/** A local date in the parts that texts are made of. */
const dateOf = (ms: number) => {
  const date = new Date(ms);
  return {
    year: date.getFullYear(),
    month: date.getMonth() + 1,
    day: date.getDate(),
    hours: date.getHours(),
    minutes: date.getMinutes(),
    seconds: date.getSeconds(),
  };
};

/**
 * The server's clock, and texts for durations and dates. Countdowns and expiries are measured with it, never with the
 * device's clock, which players can set.
 */
export class TimeUtil {
  /** Server seconds since 1970 as last told, and the engine's seconds at that moment. */
  private static SERVER_TIME_STAMP?: number;
  private static CLIENT_TIME_STAMP = 0;

  static initServerTime(seconds: number): void {
    TimeUtil.SERVER_TIME_STAMP = seconds;
    TimeUtil.CLIENT_TIME_STAMP = getTimer() / 1000;
  }
  /** Server seconds since 1970, with fractions; before the first login those of the device. */
  static getCurrTime(): number {
    if (TimeUtil.SERVER_TIME_STAMP === undefined) return TimeUtil.getTimeSince1970();
    return TimeUtil.SERVER_TIME_STAMP + getTimer() / 1000 - TimeUtil.CLIENT_TIME_STAMP;
  }
  /** Whole seconds since the server told its time. */
  static getRunTime(): number {
    return Math.floor(getTimer() / 1000 - TimeUtil.CLIENT_TIME_STAMP);
  }
  /** The device's own clock. */
  static getTimeSince1970(): number {
    return Date.now() / 1000;
  }

  // ── Days ───────────────────────────────────────────────────────────────────

  /** Local midnight of a timestamp's day; its milliseconds stay. */
  static getZeroTime(ms: number): number {
    return new Date(ms).setHours(0, 0, 0);
  }
  /** The next local midnight in seconds. */
  static getNextZeroTime(): number {
    return TimeUtil.getZeroTime(Date.now()) / 1000 + DAY;
  }
  static getTime2NextZero(): number {
    return TimeUtil.getNextZeroTime() - TimeUtil.getCurrTime();
  }
  static expireTime(prefix: string): string {
    const midnight = new Date().setHours(0, 0, 0, 0) / 1000 + DAY;
    return `${prefix}${Math.floor((midnight - TimeUtil.getCurrTime()) / 3600)}小时`;
  }
  /** Whether two timestamps in seconds fall on the same local day. */
  static isToday(a: number, b: number): boolean {
    return new Date(a * 1000).toDateString() === new Date(b * 1000).toDateString();
  }

  // ── Durations in seconds ───────────────────────────────────────────────────

  /** 1天02时03分04秒 */
  static dayHoursMinSecondStr(s: number): string {
    const { days, hours, minutes, seconds } = split(s);
    return `${days}天${two(hours)}时${two(minutes)}分${two(seconds)}秒`;
  }
  /** 1, 02, 03, 04 */
  static dayHoursMinSecondArray(s: number): string[] {
    const { days, hours, minutes, seconds } = split(s);
    return [`${Math.max(0, days)}`, two(hours), two(minutes), two(seconds)];
  }
  /** 1天2时3, or 02:03:04 within a day */
  static dayHoursMinStr(s: number): string {
    const { days, hours, minutes } = split(s);
    return s < DAY ? TimeUtil.hoursMinSecondStr(s) : `${days}天${hours}时${minutes}`;
  }
  /** 1天2时, or 02:03:04 within a day */
  static dayHoursStr(s: number): string {
    const { days, hours } = split(s);
    return s < DAY ? TimeUtil.hoursMinSecondStr(s) : `${days}天${hours}时`;
  }
  /** 1天02:03:04, or 02:03:04 within a day */
  static dayHoursMinSecondStr1(s: number): string {
    const { days, hours, minutes, seconds } = split(s);
    return `${days > 0 ? `${days}天` : ''}${clock(hours, minutes, seconds)}`;
  }
  /** 26:03:04 */
  static hoursMinSecondStr(s: number): string {
    const { allHours, minutes, seconds } = split(s);
    return clock(allHours, minutes, seconds);
  }
  /** 26:03 */
  static hoursMinStr(s: number): string {
    const { allHours, minutes } = split(s);
    return clock(allHours, minutes);
  }
  /** 03:04 */
  static minSecondStr(s: number): string {
    const { minutes, seconds } = split(s);
    return clock(minutes, seconds);
  }
  /** 3m:4s */
  static minSecondStr1(s: number): string {
    const { minutes, seconds } = split(s);
    return minutes > 0 ? `${minutes}m:${seconds}s` : `${seconds}s`;
  }
  /** 1563:04 */
  static sceonds2MinStr(s: number, asciiColon = true): string {
    return [Math.floor(s / 60), split(s).seconds].map(two).join(asciiColon ? ':' : '：');
  }
  /** 1天: the largest unit alone */
  static getOnlyDHMS(s: number): string {
    const { days, hours, minutes } = split(s);
    if (days > 0) return `${days}天`;
    return hours > 0 ? `${hours}小时` : `${minutes}分钟`;
  }
  /** 1天前 */
  static getTimeAgo(s: number): string {
    const { days, hours, minutes, seconds } = split(s);
    if (days > 0) return `${days}天前`;
    if (hours > 0) return `${hours}小时前`;
    if (minutes > 0) return `${minutes}分钟前`;
    return seconds > 0 ? `${seconds}秒前` : '刚刚';
  }
  /** 1.5天 or 12小时, from days with fractions */
  static getTimeShowByFloatDay(days: number): string {
    if (days >= 1) return `${days}天`;
    // A whole hour in days falls short of one by a hair.
    const minutes = Math.floor(days * 1440 + 1e-6);
    if (minutes >= 60) return `${Math.floor(minutes / 60)}小时`;
    return minutes >= 1 ? `${minutes}分钟` : '';
  }
  /** 1 */
  static sceondsMonthCard(s: number): string {
    return `${Math.floor(s / DAY)}`;
  }
  /** 1天 */
  static sceondsMonthCard1(s: number): string {
    return `${Math.floor(s / DAY)}天`;
  }
  /** 2天: a day that has begun counts */
  static sceondsMonthCard2(s: number): string {
    return `${Math.ceil(s / DAY)}天`;
  }

  // ── Dates from timestamps in milliseconds ──────────────────────────────────

  /** 2024年3月5 */
  static longToDateStr(ms: number): string {
    const { year, month, day } = dateOf(ms);
    return `${year}年${month}月${day}`;
  }
  /** 3月5 */
  static longToDateStr1(ms: number): string {
    const { month, day } = dateOf(ms);
    return `${month}月${day}`;
  }
  /** 活动时间：2024年3月5-3月12, of seconds; nothing for what is always there. */
  static period(from: number, to: number): string {
    return to ? `活动时间：${TimeUtil.longToDateStr(from * 1000)}-${TimeUtil.longToDateStr1(to * 1000)}` : '';
  }
  /** 2024年3月5日  7:08 */
  static longToDateStr2(ms: number): string {
    const { hours, minutes } = dateOf(ms);
    return `${TimeUtil.longToDateStr(ms)}日  ${hours}:${two(minutes)}`;
  }
  /** 2024.3.5 */
  static longToDateStr3(ms: number): string {
    const { year, month, day } = dateOf(ms);
    return `${year}.${month}.${day}`;
  }
  /** 2024-3-5 */
  static longToDateStrWith(ms: number): string {
    const { year, month, day } = dateOf(ms);
    return `${year}-${month}-${day}`;
  }
  /** 3月5日7:08:9-3月6日7:08:9, from seconds */
  static getActiveTime(start: number, end: number): string {
    const text = (at: number): string => {
      const { month, day, hours, minutes, seconds } = dateOf(at * 1000);
      return `${month}月${day}日${hours}:${two(minutes)}:${seconds}`;
    };
    return `${text(start)}-${text(end)}`;
  }
}
