import type { FieldYield, PlantRecord } from '@/game/farm/farmApi';
import { type Context, Currency, itemAmounts } from '../kit';
import { isWaitOver } from './calendar';
import { flowerLevelRow, ownedFlower } from './flowers';

declare module '../core/state' {
  interface PlayerState {
    /** One record for each owned field. Thieves add themselves to its `stealInfo`. */
    plants: PlantRecord[];
  }
}

export type Stage = 'empty' | 'dry' | 'growing' | 'ripe';

const bareSoil = () => ({ flowerId: 0, level: 0, harvestTime: 0, status: 0, stealInfo: [] });

export function stageOf({ now }: Context, { flowerId, harvestTime }: PlantRecord): Stage {
  if (flowerId === 0) return 'empty';
  if (harvestTime === 0) return 'dry';
  return isWaitOver(harvestTime, now) ? 'ripe' : 'growing';
}

export function findField({ player }: Context, fieldId: number): PlantRecord | undefined {
  return player.plants.find(({ plantId }) => plantId === fieldId);
}

/** Those of the listed fields that are owned and at one of the stages, each once and in the order given. */
export function fieldsAt(ctx: Context, fieldIds: readonly number[], ...stages: readonly Stage[]): PlantRecord[] {
  const owned = [...new Set(fieldIds)].flatMap((id) => findField(ctx, id) ?? []);
  return owned.filter((field) => stages.includes(stageOf(ctx, field)));
}

/** Makes a field the player's, free of charge. One that already is stays as it is. */
export function grantField(ctx: Context, fieldId: number): PlantRecord {
  const known = findField(ctx, fieldId);
  if (known) return known;
  const field = { plantId: fieldId, ...bareSoil() };
  ctx.player.plants.push(field);
  return field;
}

// The work itself. The caller has picked fields at the right stage.

/** Refuses a flower that is not cultivated. Planting costs nothing. */
export function plantFields(ctx: Context, fields: readonly PlantRecord[], flowerId: number): void {
  const { level } = ownedFlower(ctx, flowerId);
  for (const field of fields) Object.assign(field, { flowerId, level });
  if (fields.length > 0) ctx.announce('planted', { flowerId, count: fields.length });
}

/** Takes one water for each field. */
export function waterFields(ctx: Context, fields: readonly PlantRecord[]): void {
  ctx.items.take(Currency.water, fields.length);
  for (const field of fields) startRipening(ctx, field);
  ctx.announce('watered', { count: fields.length });
}

/** Gives the crop, less what was stolen. The plant ripens again, unwatered, until it has borne all its crops. */
export function harvestField(ctx: Context, field: PlantRecord): FieldYield {
  const { flowerId, plantId } = field;
  const { flower_reward_min, seed_reward, exp_reward, pick_times } = flowerLevelRow(ctx, flowerId);
  const count = flower_reward_min + spareFlowers(ctx, field);
  if (++field.status < pick_times) startRipening(ctx, field);
  else uproot(field);

  const earlierChanges = ctx.items.delta.length;
  ctx.items.give(flowerId, count);
  ctx.items.give(seed_reward);
  ctx.items.give(exp_reward);
  ctx.announce('harvested', { flowerId, count });
  return { plantId, deltaItems: ctx.items.delta.slice(earlierChanges) };
}

export function uproot(field: PlantRecord): void {
  Object.assign(field, bareSoil());
}

/** A made-up neighbour's crop never runs short. */
export function canStealFrom(host: Context, field: PlantRecord, thiefId: number): boolean {
  if (stageOf(host, field) !== 'ripe' || field.stealInfo?.includes(thiefId)) return false;
  return host.player.account.isSample || spareFlowers(host, field) > 0;
}

export function hasFlowerToSteal(host: Context, thiefId: number): boolean {
  return host.player.plants.some((field) => canStealFrom(host, field, thiefId));
}

/** The flowers of the crop that are neither stolen nor kept for the owner. */
function spareFlowers(ctx: Context, { flowerId, stealInfo: thieves = [] }: PlantRecord): number {
  const { flower_reward, flower_reward_min } = flowerLevelRow(ctx, flowerId);
  return Math.max(0, (itemAmounts(flower_reward)[0]?.count ?? 0) - thieves.length - flower_reward_min);
}

export function startRipening(ctx: Context, field: PlantRecord): void {
  field.harvestTime = ctx.now + Number(flowerLevelRow(ctx, field.flowerId).pick_interval);
  field.stealInfo = [];
}
