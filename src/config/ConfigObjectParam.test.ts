/*
 * Checks how compound cells are split into entries and fields, and how grid vectors are read from
 * the same separators.
 */
import { describe, expect, it } from 'vitest';
import { formatObjectProperty } from './ConfigObjectParam';
import { formatStr2Vec2Int, formatStr2Vec2IntArr } from './gridVectors';

describe('compound cells', () => {
  // A lone 0 is matched before trimming, so ' 0' survives as an entry. A trailing ';' adds an
  // entry with one empty field.
  it.each<[unknown, string[][]]>([
    [undefined, []],
    [null, []],
    [' \t', []],
    [0, []],
    ['0', []],
    [' 0', [[' 0']]],
    ['0;0', [['0'], ['0']]],
    [7, [['7']]],
    [
      '10010001#100;10030001#5',
      [
        ['10010001', '100'],
        ['10030001', '5'],
      ],
    ],
    ['#1## 2;', [['', '1', '', ' 2'], ['']]],
  ])('reads %j', (cell, fields) => {
    expect(formatObjectProperty(cell).map((entry) => entry.params)).toEqual(fields);
  });

  it('reads grid vectors', () => {
    // Parsing skips the leading blank and cuts 3.7 down to 3.
    expect(formatStr2Vec2IntArr(' -2#3.7;1#3')).toEqual([
      { x: -2, y: 3 },
      { x: 1, y: 3 },
    ]);
    expect(formatStr2Vec2IntArr('')).toEqual([]);
    expect(formatStr2Vec2Int('5')).toEqual({ x: 5, y: Number.NaN });
  });
});
