/*
 * Checks how durations and dates are written, how the server clock runs, and what depends on it,
 * such as an item's end and a person's age. Each test gets a new hand-driven clock, so time passes
 * only when told to. Units differ between the helpers: some dates are given in milliseconds,
 * others in seconds.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { handClock } from '../../engine/handClock';
import { DateUtils } from './DateUtils';
import { Item } from './Item';
import { TimeUtil } from './TimeUtil';
import { VerifyUtils } from './VerifyUtils';

let clock: ReturnType<typeof handClock>;
beforeEach(() => {
  clock = handClock();
  // The server clock test leaves its fake timers on; this takes them back before the next test.
  vi.useRealTimers();
});
/**
 * One day, 2 hours, 3 minutes and 4 seconds: 86,400 + 7200 + 180 + 4. Counted without days that is
 * 26 hours, without hours 1563 minutes.
 */
const LONG = 93_784;

test.each<[keyof typeof TimeUtil, number, string]>([
  ['dayHoursMinSecondStr', LONG, '1天02时03分04秒'],
  ['dayHoursMinStr', LONG, '1天2时3'],
  ['dayHoursMinStr', 86_399, '23:59:59'],
  ['dayHoursMinStr', 86_400, '1天0时0'],
  ['dayHoursStr', LONG, '1天2时'],
  ['dayHoursStr', 60, '00:01:00'],
  ['dayHoursMinSecondStr1', LONG, '1天02:03:04'],
  ['hoursMinSecondStr', LONG, '26:03:04'],
  ['hoursMinSecondStr', -5, '00:00:00'],
  ['hoursMinStr', LONG, '26:03'],
  ['minSecondStr', LONG, '03:04'],
  ['minSecondStr1', LONG, '3m:4s'],
  ['minSecondStr1', 7.9, '7s'],
  ['sceonds2MinStr', LONG, '1563:04'],
  ['getOnlyDHMS', LONG, '1天'],
  ['getOnlyDHMS', 7200, '2小时'],
  ['getOnlyDHMS', 59, '0分钟'],
  ['getTimeAgo', 0, '刚刚'],
  ['getTimeAgo', 59, '59秒前'],
  ['getTimeAgo', 60, '1分钟前'],
  ['getTimeAgo', LONG, '1天前'],
  ['getTimeShowByFloatDay', 1.5, '1.5天'],
  ['getTimeShowByFloatDay', 0.5, '12小时'],
  ['getTimeShowByFloatDay', 7 / 24, '7小时'],
  ['getTimeShowByFloatDay', 5 / 1440, '5分钟'],
  ['getTimeShowByFloatDay', 0.0001, ''],
  ['sceondsMonthCard2', LONG, '2天'],
])('%s(%f) is "%s"', (name, value, text) => {
  // The names include functions with other signatures, hence the cast; a row must name one that
  // takes a number and gives a text.
  expect((TimeUtil[name] as (value: number) => string)(value)).toBe(text);
});

test('the server clock runs on the engine, whatever the device clock does, and each login sets it', () => {
  TimeUtil.initServerTime(1000);
  const item = new Item(1, 1, 1002);
  clock.pass(1500, 1500);
  // Throws the device clock back to 1970. The server clock still reads 1000 plus the 1.5 seconds
  // that passed on the engine.
  vi.useFakeTimers({ now: 0 });
  expect(TimeUtil.getCurrTime()).toBe(1001.5);
  expect([item.isAct(), new Item(1, 1).isAct()]).toEqual([true, true]);
  clock.pass(500, 500);
  // The clock now stands at exactly 1002, the item's third argument: the end itself no longer
  // counts.
  expect(item.isAct()).toBe(false);
  TimeUtil.initServerTime(5000);
  expect(TimeUtil.getCurrTime()).toBe(5000);
});

test('dates are local, and a day ends at midnight', () => {
  // Months count from 0, so 2 is March. Building the dates from local parts keeps the test
  // independent of the machine's time zone.
  const at = new Date(2024, 2, 5, 7, 8, 9).getTime();
  const midnight = new Date(2024, 2, 6).getTime();
  expect([TimeUtil.longToDateStr2(at), TimeUtil.longToDateStr3(at), TimeUtil.longToDateStrWith(at)]).toEqual([
    '2024年3月5日  7:08',
    '2024.3.5',
    '2024-3-5',
  ]);
  expect(TimeUtil.getZeroTime(at)).toBe(new Date(2024, 2, 5).getTime());
  expect(TimeUtil.isToday(at / 1000, midnight / 1000 - 1)).toBe(true);
  expect(TimeUtil.isToday(midnight / 1000, midnight / 1000 - 1)).toBe(false);
  // A week later has the same weekday, which must not be enough.
  expect(TimeUtil.isToday(at / 1000, at / 1000 + 7 * 86_400)).toBe(false);

  expect(DateUtils.format8(at / 1000)).toBe('24年03月05日 07:08:09');
  expect(DateUtils.dateFormat('yyyy-M-d q h:m:s S', at / 1000 + 0.123)).toBe('2024-3-5 1 7:8:9 123');
  expect(DateUtils.format5(75)).toBe('01:15');
});

test.each([
  ['hh:mm:ss', '26:03:04'],
  ['dd日hh时mm分', '01日02时03分'],
  ['d h', '1 2'],
  ['mm:ss', '1563:04'],
])('the duration pattern %s gives %s', (pattern, text) => {
  // The largest unit in a pattern takes in all that lies above it, which is why hours reach 26 and
  // minutes 1563. A doubled letter pads to two digits.
  expect(DateUtils.diffTimeFormat(pattern, LONG)).toBe(text);
});

test.each([
  ['110101200603050019', 17],
  ['110101200603040019', 18],
  ['110101060304001', 118],
])('the holder of %s is %i on 4 March 2024 by the server clock', (id, age) => {
  // The eighteen-digit numbers carry the birthdays 5 and 4 March 2006, so one holder is a day
  // short of 18 and the other turns 18 today. The fifteen-digit one has a two-digit year, 06, read
  // as 1906.
  TimeUtil.initServerTime(new Date(2024, 2, 4, 12).getTime() / 1000);
  expect(VerifyUtils.checkAge(id)).toBe(age);
});
