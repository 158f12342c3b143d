/*
 * Checks how item strings and table cells are parsed into records, and how the records of one item
 * are merged.
 */
import { describe, expect, it } from 'vitest';
import { formatObjectProperty } from '@/config/ConfigObjectParam';
import { PropUtil } from './PropUtil';

describe('item strings', () => {
  it('reads the fields that are there and no others', () => {
    // toStrictEqual also fails on a key that is present but undefined, so absent fields must be
    // left out of the record.
    expect(['7#4600', '7#-1#11', '7#1#11#900#5', '7'].map(PropUtil.GetPropCount_ByString)).toStrictEqual([
      { itemId: 7, count: 4600 },
      { itemId: 7, count: -1, id: 11 },
      { itemId: 7, count: 1, id: 11, expireTime: 900 },
      null,
    ]);
  });

  // A sum that has dropped to 0 takes nothing more: 7#5 and 7#-5 leave 0, so 7#3 starts a record
  // of its own.
  it.each([
    ['7#5;8#1;7#3;', [8, 1]],
    ['7#5;7#-2', [3]],
    ['7#-2;7#5;7#1', [-2, 5, 1]],
    ['7#5;7#-5;7#3', [0, 3]],
    ['7#1#11#900;7#1#12#900;7#2;7#1#13#900;7#2', [1, 1, 4, 1]],
    [' ', []],
  ])('merges "%s" to the counts %j', (text, counts) => {
    expect(PropUtil.GetPropCount_ByString_Total(text).map(({ count }) => count)).toEqual(counts);
  });

  it('takes the expiry of a table cell only from an entry of four fields', () => {
    const records = PropUtil.GetPropCount_ByConfigObjectParamArr(
      formatObjectProperty('7#1;7#1#5;7#1#5#900;7#1#5#900#0'),
    );
    expect(records.map(({ id, expireTime }) => [id, expireTime])).toEqual([
      [-1, -1],
      [5, -1],
      [5, 900],
      [5, -1],
    ]);
  });
});
