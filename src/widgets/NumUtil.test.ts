/*
 * Pins the texts of both number formatters at the edges where their form changes.
 */
import { expect, it } from 'vitest';
import { formatNumberWithUnits, numberToChinese } from './NumUtil';

// Digits are cut, never rounded: 999999 stays 99.99万. Past the last unit the number itself grows.
it.each([
  [0, '0'],
  [9999.9, '9999'],
  [10_000, '1.00万'],
  [11_500, '1.15万'],
  [999_999, '99.99万'],
  [9_999_999, '9.99百万'],
  [1_234_567_890, '12.34亿'],
  [1e11, '10.00百亿'],
  [1e12, '1.00京'],
  [1e44, '100.00百载'],
  [1234e42, '1234.00百载'],
])('writes %d as %s', (value, text) => {
  expect(formatNumberWithUnits(value)).toBe(text);
});

it('writes Chinese numerals', () => {
  expect([0, 7, 10, 15, 20, 38, 100].map(numberToChinese).join(' ')).toBe('零 七 十 十五 二十 三十八 一百');
});
