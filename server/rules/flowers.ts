import type { TableRow } from '@/config/tables';
import type { FlowerUnlockData } from '@/game/flowers/flowersApi';
import { type Context, cellNumbers, refuse } from '../kit';
import { addProsperity } from './levels';

declare module '../core/state' {
  interface PlayerState {
    flowers: {
      /** One for each cultivated kind, oldest first. */
      records: FlowerUnlockData[];
      /** The vases whose collection reward is claimed. */
      claimedVases: number[];
      madeArrangements: number[];
    };
  }
  interface Announcements {
    /** The flower has become plantable. */
    flowerUnlocked: { flowerId: number };
    /** One step of a track; `level` is the one reached. */
    flowerRaised: { flowerId: number; track: 'level' | 'strengthenLv' | 'breakLv' | 'starLv'; level: number };
  }
}

/** A factor of one, in the ten-thousandths that coefficients are given in. */
export const WHOLE = 10_000;

export function findFlower({ player }: Context, flowerId: number): FlowerUnlockData | undefined {
  return player.flowers.records.find((record) => record.flowerId === flowerId);
}

/** Whether the flower is cultivated. */
export function hasFlower(ctx: Context, flowerId: number): boolean {
  return findFlower(ctx, flowerId) !== undefined;
}

/** Refuses when the flower is not cultivated. */
export function ownedFlower(ctx: Context, flowerId: number): FlowerUnlockData {
  return findFlower(ctx, flowerId) ?? refuse('FlowerNotCultivated', `flower ${flowerId}`);
}

/** 1 for a flower that is not cultivated. */
export function flowerLevel(ctx: Context, flowerId: number): number {
  return findFlower(ctx, flowerId)?.level ?? 1;
}

/** Yields, `pick_times`, `pick_interval` and prices at a level: by default the one that the player has. */
export function flowerLevelRow(
  ctx: Context,
  flowerId: number,
  level = flowerLevel(ctx, flowerId),
): TableRow<'flower_lv'> {
  return ctx.tables.row('flower_lv', `${flowerId}#${level}`);
}

/** Makes a flower plantable. One that already is keeps its record. */
export function unlockFlower(ctx: Context, flowerId: number): FlowerUnlockData {
  const known = findFlower(ctx, flowerId);
  if (known) return known;
  const record = { flowerId, level: 1, strengthenLv: 1, breakLv: 1, starLv: 1, charmVal: 0 };
  record.charmVal = grownCharm(ctx, record);
  ctx.player.flowers.records.push(record);
  addProsperity(ctx, flowerLevelRow(ctx, flowerId).Fighting);
  ctx.announce('flowerUnlocked', { flowerId });
  return record;
}

/** The charm that bloom, break-throughs and fragrance give. Pills add to it. */
export function grownCharm({ tables }: Context, record: FlowerUnlockData): number {
  const flower = tables.row('flowers', record.flowerId);
  const amountOf = (cell: string | number = '') => cellNumbers(cell)[0]?.[1] ?? 0;
  const bloom = amountOf(tables.row('flower_strengthen', record.strengthenLv).property);
  const fragrance = amountOf(tables.row('flower_star', record.starLv).property) * flower.upgrade_prop_coefficient;
  return bloom + amountOf(flower.break_prop[record.breakLv - 1]) + Math.floor(fragrance / WHOLE);
}

/** The flower ids of an arrangement, repeats included. */
export function recipeOf({ tables }: Context, artId: number): number[] {
  return cellNumbers(tables.row('flower_art', artId).combination_from_houduan)[0] ?? [];
}

/** The gold that one arrangement sells for. A flower that the recipe repeats counts once, as on the selling screens. */
export function arrangementValue(ctx: Context, artId: number): number {
  return [...new Set(recipeOf(ctx, artId))].reduce((sum, id) => sum + flowerLevelRow(ctx, id).sale_price, 0);
}

/** Unveils an arrangement in the collection book. */
export function noteArrangementMade({ player }: Context, artId: number): void {
  const made = player.flowers.madeArrangements;
  if (!made.includes(artId)) made.push(artId);
}
