/*
 * Pins the floor's placement by known positions, then sends generated cells to map positions and
 * back.
 */
import fc from 'fast-check';
import { expect, it } from 'vitest';
import { ZqConst } from '../ZqConst';

it('places the floor where the map files expect it', () => {
  const centre = ZqConst.Grid.Point2WordPoistion2(75, 43);
  expect(centre.x).toBeCloseTo(-363.8723432043565, 9);
  expect(centre.y).toBeCloseTo(-926.0458617589086, 9);
  expect(ZqConst.Grid.GetGridPoint({ x: 0, y: 0 })).toEqual({ x: 97, y: 29 });
});

it('gives a cell its own centre and its own first corner, on every surface', () => {
  const coordinate = fc.integer({ min: -200, max: 200 });
  const roundTrip = fc.property(fc.nat(2), coordinate, coordinate, (surface, x, y) => {
    const grid = ZqConst.gridOf(surface);
    expect(grid.GetGridPoint(grid.Point2WordPoistion2(x, y))).toEqual({ x, y });
    // A corner lies exactly on the cell's boundary: less half a cell and plus 0.5 it is x again,
    // and without the slack a rounding error could floor it to x - 1.
    expect(grid.GetGridPoint(grid.Point2WordPoistion_corner(x, y))).toEqual({ x, y });
  });
  fc.assert(roundTrip, { numRuns: 500, seed: 1 });
});
