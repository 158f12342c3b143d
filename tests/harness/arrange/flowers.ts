import { noteArrangementMade, unlockFlower } from '@server/rules/flowers';
import type { FlowerUnlockData } from '@/game/flowers/flowersApi';
import type { Arrangement } from '../Hands';

/** Cultivates flowers, each at its first levels. */
export function withFlowers(...flowerIds: readonly number[]): Arrangement {
  return (_player, ctx) => {
    for (const flowerId of flowerIds) unlockFlower(ctx, flowerId);
  };
}

/** Cultivates one flower and sets parts of its record. */
export function withFlower(flowerId: number, progress: Partial<FlowerUnlockData>): Arrangement {
  return (_player, ctx) => void Object.assign(unlockFlower(ctx, flowerId), progress);
}

/** Has made these arrangements, and still holds one of each. */
export function withArrangements(...artIds: readonly number[]): Arrangement {
  return (_player, ctx) => {
    for (const artId of artIds) {
      noteArrangementMade(ctx, artId);
      ctx.items.give(artId);
    }
  };
}
