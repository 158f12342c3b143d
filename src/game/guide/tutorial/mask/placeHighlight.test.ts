/*
 * Checks that placeHighlight keeps its distance from the chosen edge when the screen's height
 * changes afterwards.
 */
import { expect, it } from 'vitest';
import { node } from '@/engine';
import { placeHighlight } from './placeHighlight';

// For the top, 1334 / 2 - 200 - 50 = 417, and at height 1600 it is 800 - 200 - 50 = 550.
it.each([
  { align: 0, short: [30, 200], tall: [30, 200] },
  { align: 1, short: [30, 417], tall: [30, 550] },
  { align: 2, short: [30, -417], tall: [30, -550] },
  { align: 3, short: [0, 0], tall: [0, 0] },
  { align: undefined, short: [0, 0], tall: [0, 0] },
])('places a highlight with alignment $align on any screen height', ({ align, short, tall }) => {
  const highlight = node({ width: 100, height: 100 });
  const screen = node({ width: 750, height: 1334 }, highlight);
  // Leaves an earlier top alignment behind, which the second call must replace completely.
  placeHighlight(highlight, -99, 5, 1);
  placeHighlight(highlight, 30, 200, align);
  expect([highlight.x, highlight.y]).toEqual(short);
  screen.height = 1600;
  expect([highlight.x, highlight.y]).toEqual(tall);
});
