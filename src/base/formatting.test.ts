/*
 * Pins the exact output of the text, time and enumeration helpers, then the age texts and the log
 * lines, which need a headless engine. The table's calls run while the file loads, before any test
 * starts, so a row must not depend on startHeadless.
 */
import { expect, test } from 'vitest';
import { startHeadless } from '@/engine/testing';
import {
  formatPassTimes,
  formatTimespan,
  formatTimestamp,
  getEnumKeys,
  getFormatTime,
  StringIsEmpty,
  TimeFormat,
  wlan,
} from './functions';
import { Logger, LogType } from './Logger';
import { StringUtil } from './StringUtil';
import { TimerManager } from './TimerManager';

/**
 * Month index 2 is March. The single-digit fields show whether a format pads.
 */
const MARCH_7 = new Date(2025, 2, 7, 14, 5, 3, 7);
/**
 * Ten digits, which formatTimestamp takes for seconds; the 13 digits of getTime() are taken for
 * milliseconds.
 */
const seconds = Math.floor(MARCH_7.getTime() / 1000);

// Rows sit on the edges: 99,999,999 is still below 1e8, so it is divided by 1e4 and rounds to
// 10000.00. A cut at width 5 keeps three characters of width 2, since the width is checked before
// each character is added.
test.each([
  [wlan('{0}/{1}/{2}', '{1}', 10), '{1}/10/{2}'],
  [formatTimespan(90_125), '01:02:05'],
  [formatTimespan(90_125, 'dd天hh:mm', 1), '1天1:2'],
  [formatTimespan(-3), '00:00:00'],
  [formatTimestamp(seconds, 'yyyy/MM/dd HH:mm:ss'), '2025/03/07 14:05:03'],
  [formatTimestamp(MARCH_7.getTime(), 'MM-dd'), '03-07'],
  [getFormatTime(seconds, TimeFormat.year_month_day_hour), '2025年3月7日 14时'],
  [StringUtil.format(MARCH_7, 'yy-M-dd hh:m q S'), '25-3-07 14:5 1 7'],
  [StringUtil.formatTime(59), '00:59'],
  [StringUtil.formatTime(360_000), '100:00:00'],
  [StringUtil.numberToTenThousand(9999), '9999'],
  [StringUtil.numberToTenThousand(99_999_999), '10000.00万'],
  [StringUtil.numberToTenThousand(1e8), '1.00亿'],
  [StringUtil.sub('玫瑰百合', 5, true), '玫瑰百...'],
  [StringUtil.sub('玫瑰百', 5, true), '玫瑰百'],
  [StringUtil.stringToArray(' '), []],
  [[0, '0', '\u3000'].map(StringIsEmpty), [true, false, true]],
  [getEnumKeys(LogType), ['NET', 'INFO', 'ERROR']],
])('%j is %j', (actual, expected) => {
  expect(actual).toEqual(expected);
});

// Each age lies on or just under a unit's limit: 3599 / 60 is floored to 59 minutes, while 3600 is
// 1 hour.
test('an age is told in its largest whole unit', () => {
  startHeadless();
  TimerManager.Instance.setServerTime(seconds);
  const ages = [59, 60, 3599, 3600, 86_400].map((age) => formatPassTimes(seconds - age));
  expect(ages).toEqual(['59秒前', '1分钟前', '59分钟前', '1小时前', '1天前']);
});

// The class and method exist to give the log line a caller to name. The second argument is printed
// before the first.
test('a log line names its caller, and only faults reach the error console', () => {
  const { console } = startHeadless().platform;
  class Shop {
    open(): void {
      Logger.Show('x', 'abc');
    }
  }
  new Shop().open();
  Logger.NetError('refused');
  Logger.Error('broken');
  expect(console.lines[0]?.values.slice(2).join('')).toMatch(/^\[\d\d:\d\d:\d\d:\d{3}\]\[Shop->open\]abcx$/);
  expect(console.lines.map((line) => line.level)).toEqual(['log', 'warn', 'error']);
});
