import { localize } from '@/base/localization';

/** Each stands for a hundred times the one before, from 10^4 on. The game skips 兆, so 京 is 10^12. */
const UNITS = ['万', '亿', '京', '垓', '秭', '穰', '沟', '涧', '正', '载'].flatMap((unit) => [unit, `百${unit}`]);
const FIRST_UNIT_POWER = 4;
const POWERS_PER_UNIT = 2;
const DECIMALS = 2;
const DIGITS = '零一二三四五六七八九';

/** From 10000 on: two decimals, cut rather than rounded, and a unit, such as "1.23万". */
export function formatNumberWithUnits(num: number): string {
  const whole = Math.trunc(num);
  if (!Number.isFinite(whole) || whole < 10 ** FIRST_UNIT_POWER) return String(whole);
  // Working on the decimal digits, because a division would turn 1.15 into 1.1499….
  const [mantissa = '', exponent] = whole.toExponential().split('e');
  const abovePower = Number(exponent) - FIRST_UNIT_POWER;
  const unit = Math.min(Math.floor(abovePower / POWERS_PER_UNIT), UNITS.length - 1);
  const point = abovePower - unit * POWERS_PER_UNIT + 1;
  const digits = mantissa.replace('.', '').padEnd(point + DECIMALS, '0');
  return `${digits.slice(0, point)}.${digits.slice(point, point + DECIMALS)}${localize(UNITS[unit] ?? '')}`;
}

/** Chinese numerals for the whole numbers from 0 to 100; any other number keeps its digits. */
export function numberToChinese(num: number): string {
  if (!Number.isInteger(num) || num < 0 || num > 100) return String(num);
  const digit = (value: number) => localize(DIGITS.charAt(value));
  if (num === 100) return digit(1) + localize('百');
  if (num < 10) return digit(num);
  const tens = Math.floor(num / 10);
  return (tens > 1 ? digit(tens) : '') + localize('十') + (num % 10 > 0 ? digit(num % 10) : '');
}
