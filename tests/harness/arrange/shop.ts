import { ARRANGEMENTS, FLOWERS, STARTER, VASES } from '@content/flowers/catalogue';
import { unlockFlower } from '@server/rules/flowers';
import { addProsperity } from '@server/rules/levels';
import type { FlowerSellData } from '@/game/shop/shopApi';
import type { Arrangement } from '../Hands';

export const STARTER_STOCK = 20;

/** Has the first vase, and the three flowers of the first arrangement both cultivated and in stock. */
export const florist: Arrangement = (_player, ctx) => {
  ctx.items.give(STARTER.vaseId);
  for (const { id } of STARTER.flowers) {
    unlockFlower(ctx, id);
    ctx.items.give(id, STARTER_STOCK);
  }
};

/** Holds this many of every arrangement. */
export function withEveryArrangement(count: number): Arrangement {
  return (_player, ctx) => {
    for (const { id } of ARRANGEMENTS) ctx.items.give(id, count);
  };
}

/** Owns these display tables, all empty. */
export function withTables(...positions: readonly number[]): Arrangement {
  return (player) => {
    player.displayTables = positions.map((position) => ({ position, flowerArtId: 0, count: 0, refreshTime: 0 }));
  };
}

/** Has the first arrangement on sale on the first table, for so many seconds more. */
export function withSale(count: number, secondsLeft: number): Arrangement {
  return (player, { now }) => {
    const sale: FlowerSellData = {
      position: 1,
      flowerArtId: STARTER.arrangementId,
      count,
      refreshTime: now + secondsLeft,
    };
    player.displayTables[0] = sale;
  };
}

/** Meets the tasks of the first shop level, given a player level of 4 or more. */
export const readyForSecondShopLevel: Arrangement = (_player, ctx) => {
  for (const { id } of FLOWERS.slice(0, 4)) unlockFlower(ctx, id);
  for (const { id } of VASES.slice(0, 2)) if (!ctx.items.has(id)) ctx.items.give(id);
  for (const { id } of ctx.tables.rows('employe').slice(0, 1)) ctx.items.give(id);
  addProsperity(ctx, 50);
};
