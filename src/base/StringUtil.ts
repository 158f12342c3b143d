import { platform, randomInt } from '@/engine';
import { padNumber, StringIsEmpty } from './functions';
import { TimerManager } from './TimerManager';
import { SECONDS_PER_DAY, SECONDS_PER_HOUR, SECONDS_PER_MINUTE } from './time';

const HEX_DIGITS = '0123456789abcdef';
const LETTERS_AND_DIGITS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';
const GUID_GROUPS = [8, 4, 4, 4, 12];
const LARGE_UNITS = [
  { size: 1e12, word: '万亿' },
  { size: 1e8, word: '亿' },
  { size: 1e4, word: '万' },
];

/** Splitting, measuring and formatting of texts. */
export class StringUtil {
  static guid(): string {
    return GUID_GROUPS.map((length) => randomText(HEX_DIGITS, length)).join('-');
  }

  static generateRandomString(length: number): string {
    return randomText(LETTERS_AND_DIGITS, length);
  }

  /** Empty pieces are kept; a blank text has no pieces. */
  static stringToArray(text: string | null | undefined, separator = ';'): string[] {
    return StringIsEmpty(text) ? [] : String(text).split(separator);
  }

  static stringToArray4(text: string | null | undefined): string[] {
    return StringUtil.stringToArray(text);
  }

  /** Such as 1.23万. */
  static numberToTenThousand(value: number, decimals = 2): string {
    const unit = LARGE_UNITS.find(({ size }) => value >= size);
    return unit ? (value / unit.size).toFixed(decimals) + unit.word : String(value);
  }

  static numberTotPermil(value: number): string {
    return value.toLocaleString();
  }

  /** Fills the letter runs y, M, d, h (24-hour), m, s, q (quarter) and S (milliseconds). */
  static format(date: Date, pattern: string): string {
    const fields: [RegExp, number][] = [
      [/M+/, date.getMonth() + 1],
      [/d+/, date.getDate()],
      [/h+/, date.getHours()],
      [/m+/, date.getMinutes()],
      [/s+/, date.getSeconds()],
      [/q+/, Math.floor(date.getMonth() / 3) + 1],
      [/S/, date.getMilliseconds()],
    ];
    return fields.reduce(
      (text, [letters, value]) => text.replace(letters, (run) => padNumber(value, Math.min(run.length, 2))),
      pattern.replace(/y+/, (run) => String(date.getFullYear()).slice(-run.length)),
    );
  }

  static formatLocalTime(): string {
    const now = new Date(platform().clock.now());
    return `${StringUtil.format(now, 'hh:mm')} ${now.getHours() < 12 ? 'AM' : 'PM'}`;
  }

  /** "mm:ss", with the hours in front from one hour on. */
  static formatTime(seconds: number): string {
    return StringUtil.formatActivityTimeWithSec(Math.floor(seconds)).replace(/^00:/, '');
  }

  /** "hh:mm:ss", where the hours may pass 24. */
  static formatActivityTimeWithSec(seconds: number): string {
    const span = Math.max(0, seconds);
    const hours = Math.floor(span / SECONDS_PER_HOUR);
    const minutes = Math.floor((span % SECONDS_PER_HOUR) / SECONDS_PER_MINUTE);
    return [hours, minutes, span % SECONDS_PER_MINUTE].map((field) => padNumber(field)).join(':');
  }

  static formatTimeWithSec(_seconds: number, _displayTwo = false): string {
    return '';
  }

  /** The age of a server time as a bare number of days, hours or minutes. */
  static getTimeFromSend(timestamp: number): string {
    const age = TimerManager.Instance.getServerTime() - timestamp;
    const unit = [SECONDS_PER_DAY, SECONDS_PER_HOUR].find((size) => age >= size) ?? SECONDS_PER_MINUTE;
    return String(Math.max(1, Math.floor(age / unit)));
  }

  /** Cuts to a display width, in which a Chinese character counts 2. */
  static sub(text: string, limit: number, showdot = false): string {
    let width = 0;
    for (let length = 0; length < text.length; length++) {
      if (width >= limit) return text.slice(0, length) + (showdot ? '...' : '');
      width += text.charCodeAt(length) > 0xff ? 2 : 1;
    }
    return text;
  }

  static stringLen(text: string): number {
    let width = 0;
    for (let index = 0; index < text.length; index++) width += text.charCodeAt(index) > 128 ? 2 : 1;
    return width;
  }

  /** Keeps ASCII, white space and Chinese characters. */
  static cleanString(text: string): string {
    return text.replace(/[^ -~\s\u4e00-\u9fa5]/g, '') || 'player';
  }

  static delSpace(text: string): string {
    return text.replace(/\s/g, '');
  }
}

function randomText(alphabet: string, length: number): string {
  return Array.from({ length }, () => alphabet.charAt(randomInt(0, alphabet.length))).join('');
}
