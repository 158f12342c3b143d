/*
 * Checks the ladder's arithmetic by table, including a lowest story paired with itself and the
 * scroll position at both ends.
 */
import { expect, it } from 'vitest';
import { nextRung, rungFill } from './ladder';

it.each([
  [7, 10, 5, 0.4],
  [7, 5, 1, 1],
  [3, 10, 5, 0],
  [4, 5, 5, 0],
  [5, 5, 5, 1],
])('fills a rung at favour %i, between %i and %i, to %d', (favour, level, lower, fill) => {
  expect(rungFill(favour, level, lower)).toBe(fill);
});

// Favour 1 reaches none of the five levels, so the last row, 4, is expected.
it.each([
  [12, 1],
  [20, 0],
  [1, 4],
])('scrolls at favour %i to row %i', (favour, row) => {
  expect(nextRung(favour, [20, 15, 10, 5, 2])).toBe(row);
});
