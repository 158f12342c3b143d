import { grantField } from '@server/rules/fields';
import { unlockFlower } from '@server/rules/flowers';
import type { Arrangement } from '../Hands';

/** Cultivates the flower and puts it on the fields, which become the player's. Without `ripeIn` it waits for water. */
export function withPlanted(flowerId: number, fieldIds: readonly number[], ripeIn?: number): Arrangement {
  return (_player, ctx) => {
    const { level } = unlockFlower(ctx, flowerId);
    const harvestTime = ripeIn === undefined ? 0 : ctx.now + ripeIn;
    for (const id of fieldIds) Object.assign(grantField(ctx, id), { flowerId, level, harvestTime });
  };
}

export function withRipeFields(flowerId: number, ...fieldIds: readonly number[]): Arrangement {
  return withPlanted(flowerId, fieldIds, 0);
}
