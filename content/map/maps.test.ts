/*
 * Runs the game's own path finder over each built map, so that a unit or ornament which blocks the
 * way to a landmark or bed fails here.
 */
import { expect, it } from 'vitest';
import { isInArea } from '@/game/map/grid/cells';
import { HomePathFinder } from '@/game/map/obstacles/HomePathFinder';
import { DEFAULT_UNITS, GUILD_LANDMARKS, SHOP_AREA, SHOP_LANDMARKS, Unit } from './layout';
import { MAPS } from './maps';

const beds = DEFAULT_UNITS.filter(({ id }) => id === Unit.Field).map(({ pos }) => pos);
/**
 * `SHOP_AREA` counts as a cell through its x and y, the floor's corner (78, 22).
 */
const inShops = [...SHOP_LANDMARKS, ...beds, SHOP_AREA];

it.each([
  ['spring', inShops],
  ['autumn', inShops],
  ['guild', GUILD_LANDMARKS],
] as const)('on the %s map, every cell that characters go to can be reached', (name, cells) => {
  const { put, obs } = MAPS[name].file;
  const covered = new Set(obs.obsList.map(({ x, y }) => `${x},${y}`));
  const isObstacle = (x: number, y: number) =>
    covered.has(`${x},${y}`) || !isInArea({ x, y }, put.area1xy, put.area1wh);
  const finder = new HomePathFinder(put.area1xy.x + put.area1wh.x, put.area1xy.y + put.area1wh.y);
  const cutOff = cells.filter(
    (cell) => isObstacle(cell.x, cell.y) || finder.findPath({ x: 55, y: 34 }, cell, isObstacle).length === 0,
  );
  // Comparing the list itself makes a failure print the unreachable cells.
  expect(cutOff).toEqual([]);
});
