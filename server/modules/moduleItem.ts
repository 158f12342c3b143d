/*
 * Opens packs and fuses items. Both routes look up a table row, check that it may be used, take
 * the cost and then give the result, scaled by the same count. The pack's use type decides how its
 * contents are found, and a recipe's two conditions decide whether it is on offer.
 */
import { z } from 'zod';
import type { TableRow } from '@/config/tables';
import { FusionCondition, isUsable, UseType } from '@/game/items/itemsApi';
import { type Context, cellNumbers, defineModule, refuse, route } from '../kit';
import { chooseFromDrop, dropOf, rollDrop } from '../rules/drops';
import { hasFlower } from '../rules/flowers';

/**
 * Both the cost and the gain are scaled by this, so zero and negative counts are turned away
 * before a handler runs.
 */
const amount = z.int().min(1);

function givePackContents(ctx: Context, pack: TableRow<'items'>, count: number, selIds: string): void {
  const dropId = pack.use_params;
  // A random pack is rolled `count` times, while the other two kinds multiply one result. One
  // choice therefore holds for all the packs opened together.
  if (pack.use_type === UseType.RandomDrop) ctx.items.give(rollDrop(ctx, dropId, count));
  else if (pack.use_type === UseType.ChosenDrop) ctx.items.give([chooseFromDrop(ctx, dropId, Number(selIds))], count);
  else if (pack.use_type === UseType.WholeDrop) ctx.items.give(dropOf(ctx, dropId).entries, count);
  else refuse('NotUsable');
}

/**
 * A kind not listed here is never met: as an opening condition it keeps the recipe locked, as a
 * hiding one it has no effect.
 */
function isMet(ctx: Context, [kind, value = 0]: readonly number[]): boolean {
  if (kind === FusionCondition.Level) return ctx.player.level >= value;
  if (kind === FusionCondition.FlowerUnlocked) return hasFlower(ctx, value);
  return kind === FusionCondition.ItemOwned && ctx.items.has(value);
}

/**
 * Just the first condition of each cell is read. With no opening condition the recipe is open, but
 * a hiding condition that is met still wins.
 */
function isOffered(ctx: Context, recipe: TableRow<'fusion_config'>): boolean {
  const [opens] = cellNumbers(recipe.use_condition);
  const [hides] = cellNumbers(recipe.hiddleCondition);
  return (!opens || isMet(ctx, opens)) && !(hides && isMet(ctx, hides));
}

/** The bag: opening packs and fusing. */
export default defineModule({
  routes: [
    route('moduleItem.useItem', z.tuple([z.int(), amount, z.string()]), (ctx, itemId, count, selIds) => {
      const pack = ctx.tables.row('items', itemId);
      if (!isUsable(pack)) refuse('NotUsable');
      if (count > pack.use_upper) refuse('TooManyAtOnce');
      ctx.items.take(itemId, count);
      givePackContents(ctx, pack, count, selIds);
    }),

    route('moduleItem.synthesisItem', z.tuple([z.int(), amount]), (ctx, fusionId, count) => {
      const recipe = ctx.tables.row('fusion_config', fusionId);
      if (!isOffered(ctx, recipe)) refuse('Locked');
      ctx.items.take(recipe.consume, count);
      ctx.items.give(recipe.output, count);
    }),
  ],
});
