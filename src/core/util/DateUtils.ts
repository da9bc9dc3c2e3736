/** Puts a value in the place of the first run of a letter. */
const put = (pattern: string, letter: string, write: (length: number) => string): string =>
  pattern.replace(new RegExp(`${letter}+`), (run) => write(run.length));

/** Dates and durations written into patterns: the first run of each letter gives way to its value. */
export class DateUtils {
  /** y M d h m s q S of a timestamp in seconds, in local time; one letter without leading zeros. */
  static dateFormat(pattern: string, seconds: number): string {
    const date = new Date(seconds * 1000);
    const values: [string, number][] = [
      ['M', date.getMonth() + 1],
      ['d', date.getDate()],
      ['h', date.getHours()],
      ['m', date.getMinutes()],
      ['s', date.getSeconds()],
      ['q', Math.floor((date.getMonth() + 3) / 3)],
      ['S', date.getMilliseconds()],
    ];
    const withYear = put(pattern, 'y', (length) => `${date.getFullYear()}`.slice(-length));
    return values.reduce(
      (text, [letter, value]) =>
        put(text, letter, (length) => (length === 1 ? `${value}` : `${value}`.padStart(2, '0').slice(-2))),
      withYear,
    );
  }
  /** d h m s of a duration in seconds; what has no letter of its own counts in the next smaller one. */
  static diffTimeFormat(pattern: string, s: number): string {
    const days = Math.floor(s / 86_400);
    const hours = Math.floor((s % 86_400) / 3600) + (pattern.includes('d') ? 0 : days * 24);
    const minutes = Math.floor((s % 3600) / 60) + (pattern.includes('h') ? 0 : hours * 60);
    const values: [string, number][] = [
      ['d', days],
      ['h', hours],
      ['m', minutes],
      ['s', Math.floor(s % 60)],
    ];
    return values.reduce(
      (text, [letter, value]) => put(text, letter, (length) => `${value}`.padStart(Math.min(2, length), '0')),
      pattern,
    );
  }

  static format1(s: number): string {
    return DateUtils.diffTimeFormat('hh:mm:ss', s);
  }
  static format2(seconds: number): string {
    return DateUtils.dateFormat('MM-dd hh:mm', seconds);
  }
  static format3(seconds: number): string {
    return DateUtils.dateFormat('mm分ss秒', seconds);
  }
  static format4(seconds: number): string {
    return DateUtils.dateFormat('hh小时mm分ss秒', seconds);
  }
  static format5(seconds: number, separator = ':'): string {
    return DateUtils.dateFormat(`mm${separator}ss`, seconds);
  }
  static format6(s: number): string {
    return DateUtils.diffTimeFormat('dd日hh时mm分', s);
  }
  static format7(seconds: number): string {
    return DateUtils.dateFormat('yy年MM月dd日', seconds);
  }
  static format8(seconds: number): string {
    return DateUtils.dateFormat('yy年MM月dd日 hh:mm:ss', seconds);
  }
}
