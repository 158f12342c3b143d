/*
 * Feeds small item files and outlines to the parser and the polygon test, and pins the offsets,
 * flags and hits.
 */
import { describe, expect, it } from 'vitest';
import { JsonAsset, type Point } from '@/engine';
import { ItemJsonConfig } from './ItemJsonConfig';
import { polygonContains } from './MapUnitTouchPolyCheck';
import type { HouseItemFile } from './mapFiles';

/**
 * Fields that a test leaves out fall back to the anchor 0#0 and empty lists.
 */
const parse = (file: Partial<HouseItemFile>) =>
  new ItemJsonConfig(1, new JsonAsset({ v: 0, u: '', sp: '0#0', fp: '', zp: '', ...file }));
const written = (cells: readonly Point[]) => cells.map(({ x, y }) => `${x},${y}`).join(' ');

describe('a house item file', () => {
  it('gives offsets from the anchor, for both facings', () => {
    const item = parse({ sp: '2#1', fp: '2#1;3#1;2#2;3#2', zp: '2#2' });
    const lists = [item.legalAreas, item.mlegalAreas, item.obstacleAreas, item.mobstacleAreas, [item.mAnchorPoint]];
    // Cell 3#1 less the anchor 2#1 gives 1,0, and the other facing swaps the two numbers to 0,1;
    // the order follows the file.
    expect(lists.map(written)).toEqual(['0,0 1,0 0,1 1,1', '0,0 0,1 1,0 1,1', '0,1', '1,0', '-2,-3']);
  });

  it('spans its columns in any order, and may block nothing', () => {
    expect(parse({ fp: '0#0;2#0;1#0' })).toMatchObject({ size: { x: 3, y: 0 }, obstacleAreas: [] });
  });

  // 13 is 8 + 4 + 1 and raises all three flags, while 4 alone raises just `CanMove`.
  it.each([
    [13, [true, true, true]],
    [4, [false, true, false]],
    [0, [false, false, false]],
  ])('reads the flags of kind %i', (v, flags) => {
    const { IsQiang, CanMove, CanRecycle } = parse({ v });
    expect([IsQiang, CanMove, CanRecycle]).toEqual(flags);
  });
});

it('tests a touch against an outline of either direction, and never hits one of two points', () => {
  const at = (x: number, y: number) => ({ x, y });
  const square = [at(0, 0), at(10, 0), at(10, 10), at(0, 10)];
  // Reversing the corners flips the winding, which must not change an answer.
  for (const outline of [square, [...square].reverse()]) {
    expect([at(5, 5), at(15, 5), at(5, 15), at(-1, 5)].map((point) => polygonContains(outline, point))).toEqual([
      true,
      false,
      false,
      false,
    ]);
  }
  // The corners 10,0 and 10,10 form a line with no inside.
  expect(polygonContains(square.slice(1, 3), at(5, 5))).toBe(false);
});
