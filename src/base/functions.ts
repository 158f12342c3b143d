import { platform, randomInt } from '@/engine';
import { localize } from './localization';
import { TimerManager } from './TimerManager';
import { MS_PER_SECOND, SECONDS_PER_DAY, SECONDS_PER_HOUR, SECONDS_PER_MINUTE } from './time';

// Texts

/** Fills "{0}", "{1}" … in one pass. A placeholder without an argument stays visible. */
export function wlan(text: string, ...values: unknown[]): string {
  return text.replace(/\{(\d+)\}/g, (placeholder, digits: string) => {
    const index = Number(digits);
    return index < values.length ? String(values[index]) : placeholder;
  });
}

/** True for nothing, for blank text, and for the number 0, which table cells use to mean "none". */
export function StringIsEmpty(text: string | number | null | undefined): boolean {
  return !text || String(text).trim() === '';
}

/** Only ASCII letters, digits and Chinese characters. */
export function stringOnlyWord(text: string): boolean {
  return /^[A-Za-z0-9\u4e00-\u9fa5]+$/.test(text);
}

/** Exactly six printable ASCII characters without a blank. */
export function CheckPassword(text: string): boolean {
  return /^[!-~]{6}$/.test(text);
}

/** Paths from data files may be written with backslashes. */
export function fixUrl(url: string): string {
  return url.replaceAll('\\', '/');
}

// Durations and dates

/** Days are never carried into the hours: a long span needs a format with "dd". A negative span shows as zero. */
export function formatTimespan(span: number, format = 'HH:mm:ss', width = 2): string {
  const seconds = Math.max(0, span);
  return format
    .toLowerCase()
    .replace('dd', String(Math.floor(seconds / SECONDS_PER_DAY)))
    .replace('hh', padNumber(Math.floor((seconds % SECONDS_PER_DAY) / SECONDS_PER_HOUR), width))
    .replace('mm', padNumber(Math.floor((seconds % SECONDS_PER_HOUR) / SECONDS_PER_MINUTE), width))
    .replace('ss', padNumber(seconds % SECONDS_PER_MINUTE, width));
}

const DIGITS_OF_UNIX_SECONDS = 10;

function dateOf(timestamp: number): Date {
  return new Date(String(timestamp).length === DIGITS_OF_UNIX_SECONDS ? timestamp * MS_PER_SECOND : timestamp);
}

/** Takes seconds or milliseconds; shows local time. */
export function formatTimestamp(timestamp: number, format = 'HH:mm:ss'): string {
  const date = dateOf(timestamp);
  const seconds = padNumber(date.getSeconds());
  return format
    .replace('yyyy', String(date.getFullYear()))
    .replace('MM', padNumber(date.getMonth() + 1))
    .replace('dd', padNumber(date.getDate()))
    .replace('HH', padNumber(date.getHours()))
    .replace('mm', padNumber(date.getMinutes()))
    .replace('ss', seconds)
    .replace('ss', seconds);
}

/** Such as 2025-3-7. */
export function formatTime(timestamp: number): string {
  const date = dateOf(timestamp);
  return `${date.getFullYear()}-${date.getMonth() + 1}-${date.getDate()}`;
}

export enum TimeFormat {
  year_month_day = 'year_month_day',
  day_hour = 'day_hour',
  month_day = 'month_day',
  year_month = 'year_month',
  year_month_day_hour = 'year_month_day_space_hour',
  year_month_day_hour_minutes = 'year_month_day_space_hour_minutes',
  year_month_day_hour_minutes_seconds = 'year_month_day_space_hour_minutes_seconds',
  hour_minutes = 'hour_minutes',
  hour_minutes_seconds = 'hour_minutes_seconds',
}

/** The parts that the style names, each with its unit word. */
export function getFormatTime(seconds: number, style = TimeFormat.year_month_day): string {
  const date = new Date(seconds * MS_PER_SECOND);
  const parts = {
    year: date.getFullYear() + localize('年'),
    month: date.getMonth() + 1 + localize('月'),
    day: date.getDate() + localize('日'),
    space: ' ',
    hour: date.getHours() + localize('时'),
    minutes: date.getMinutes() + localize('分'),
    seconds: date.getSeconds() + localize('秒'),
  };
  return Object.entries(parts)
    .map(([name, text]) => (style.includes(name) ? text : ''))
    .join('');
}

/** How long ago a server time was, in its largest unit. */
export function formatPassTimes(timestamp: number): string {
  const age = TimerManager.Instance.getServerTime() - timestamp;
  if (age >= SECONDS_PER_DAY) return wlan(localize('{0}天前'), Math.floor(age / SECONDS_PER_DAY));
  if (age >= SECONDS_PER_HOUR) return wlan(localize('{0}小时前'), Math.floor(age / SECONDS_PER_HOUR));
  if (age >= SECONDS_PER_MINUTE) return wlan(localize('{0}分钟前'), Math.floor(age / SECONDS_PER_MINUTE));
  return wlan(localize('{0}秒前'), age);
}

/** The number of days of the current month. */
export function GetMonthByAllDay(): number {
  const today = new Date(platform().clock.now());
  return new Date(today.getFullYear(), today.getMonth() + 1, 0).getDate();
}

// Numbers

/** A fraction as a percentage, without the sign. */
export function toFixed(fraction: number, decimals = 0): string {
  return (fraction * 100).toFixed(decimals);
}

export function padNumber(value: number, width = 2, filler = '0'): string {
  return String(value).padStart(width, filler);
}

export function bitAnd(a: number, b: number): boolean {
  return (a & b) > 0;
}

/** Both ends are included. */
export function GetRabdomNumber(low: number, high: number): number {
  return randomInt(low, high + 1);
}

// Lists and enumerations

export function RemoveFromArray<T>(list: T[], item: T): boolean {
  return RemoveAt(list, list.indexOf(item));
}

export function RemoveAt(list: unknown[], index: number): boolean {
  if (index < 0 || index >= list.length) return false;
  list.splice(index, 1);
  return true;
}

type Enumeration = Record<string, string | number>;
type MemberName<E> = keyof E & string;

/** The members' names, without the reverse entries of a numeric enumeration. */
export function getEnumKeys<E extends Enumeration>(enumeration: E): MemberName<E>[] {
  return Object.keys(enumeration).filter((key) => isMember(enumeration, key));
}

export function getEnumValueByKey<E extends Enumeration>(enumeration: E, name: string): E[MemberName<E>] | undefined {
  const key = getEnumKeys(enumeration).find((member) => member === name);
  return key === undefined ? undefined : enumeration[key];
}

export function getEnumKeyByValue<E extends Enumeration>(
  enumeration: E,
  value: string | number,
): MemberName<E> | undefined {
  return getEnumKeys(enumeration).find((key) => enumeration[key] === value);
}

function isMember<E extends Enumeration>(enumeration: E, name: string): name is MemberName<E> {
  return Object.hasOwn(enumeration, name) && Number.isNaN(Number(name));
}
