/*
 * Runs the battles of the tour, in which a player beats the levels of each area in ascending order
 * of id. The routes that name a level go through challenge, which finds its row and the area's
 * progress in ctx.player.tour and lets just the current level pass. Inspires add up in that
 * progress and raise the power that powerOf derives from the flowers. A battle compares this power
 * with the monster's, clears the inspires and, if won, moves the progress on.
 */
import { z } from 'zod';
import { isPveAreaTableName, isPveChapterTableName } from '@/config/tables/pveTables';
import { Function_ID } from '@/core/unlock/Function_ID';
import { type AreaRecord, AreaStatus, InspireKind, PkType, type SideRecord } from '@/game/pve/pveApi';
import { areaOf, areaTableName, chapterOf, chapterTableName } from '@/game/pve/pveIds';
import { type Context, cellNumbers, defineModule, noArgs, refuse, route } from '../kit';
import { cartRecord } from '../rules/cart';
import { rollDrop } from '../rules/drops';
import { requireFeature } from '../rules/features';
import { WHOLE } from '../rules/flowers';
import { priceRung } from '../rules/purchases';
import { setting, settingText } from '../rules/settings';

/**
 * While the area is open, levelId is the level to beat next; once it is finished, levelId stays at
 * the last one won.
 */
interface AreaProgress {
  levelId: number;
  status: AreaStatus;
  /** Made for the coming battle. */
  inspires: [currency: number, item: number];
}

declare module '../core/state' {
  interface PlayerState {
    /** By area id, from the first look at the area. */
    tour: Record<number, AreaProgress>;
  }
}

const FEATURE = Function_ID.PVE_1039;

const battleArgs = z.tuple([z.int(), z.literal(PkType.Pve)]);

function levelsOf({ tables }: Context, chapterId: number) {
  const name = chapterTableName(chapterId);
  // A chapter without a known table counts as empty, so a made-up level id ends in NotFound.
  return isPveChapterTableName(name) ? tables.rows(name) : [];
}

/** The area's first level beyond an id. */
function levelAfter(ctx: Context, areaId: number, levelId: number): number | undefined {
  const name = areaTableName(areaId);
  const chapters = isPveAreaTableName(name) ? ctx.tables.rows(name) : [];
  const ids = chapters.flatMap((chapter) => levelsOf(ctx, chapter.id).map(({ id }) => id));
  // The ids are gathered chapter by chapter, so they are sorted as numbers first. Passing 0 finds
  // the first level, and passing the last one finds nothing.
  return ids.sort((a, b) => a - b).find((id) => id > levelId);
}

/** Nothing for an area without levels. */
function progressIn(ctx: Context, areaId: number): AreaProgress | undefined {
  const { tour } = ctx.player;
  const levelId = tour[areaId] ? undefined : levelAfter(ctx, areaId, 0);
  if (levelId) tour[areaId] = { levelId, status: AreaStatus.Open, inspires: [0, 0] };
  return tour[areaId];
}

function bonusOf(ctx: Context, { inspires: [currency, item] }: AreaProgress): number {
  return (currency + item) * setting(ctx, 'pve_inspire_bonus');
}

/** The charm of the flowers whose job is the area, with the inspire bonus. */
function powerOf(ctx: Context, area: AreaProgress): number {
  const charm = ctx.player.flowers.records
    .filter(({ flowerId }) => ctx.tables.row('flowers', flowerId).flowers_job === areaOf(area.levelId))
    .reduce((sum, { charmVal }) => sum + charmVal, 0);
  // Multiplies before it divides, then rounds down: with a bonus of a tenth of WHOLE, a charm of
  // 105 gives 115.5 and so 115.
  return Math.floor((charm * (WHOLE + bonusOf(ctx, area))) / WHOLE);
}

function areaRecord(ctx: Context, area: AreaProgress): AreaRecord {
  return { id: area.levelId, areaId: areaOf(area.levelId), status: area.status, power: powerOf(ctx, area) };
}

/** Refuses any level but the current one of an area that is not finished. */
function challenge(ctx: Context, levelId: number) {
  requireFeature(ctx, FEATURE);
  // The row is looked up before progressIn runs, so an unknown id creates no progress.
  const level = levelsOf(ctx, chapterOf(levelId)).find(({ id }) => id === levelId) ?? refuse('NotFound');
  const area = progressIn(ctx, areaOf(levelId)) ?? refuse('NotFound');
  // Must come before the comparison of ids, because a finished area still holds its last level and
  // would let it be fought again.
  if (area.status === AreaStatus.Finished) refuse('AreaFinished');
  if (area.levelId !== levelId) refuse('NotCurrentLevel');
  return { area, level, monster: ctx.tables.row('monster', level.monsterid) };
}

/** The areas of the tour and their battles. The side with more power wins, and a tie goes to the player. */
export default defineModule({
  state: { tour: () => ({}) },

  routes: [
    route('cruise.info', noArgs, (ctx) => {
      const cruiseCar = cartRecord(ctx);
      // An area without levels yields an empty array, which flatMap drops from the list.
      const areas = ctx.tables.rows('pve_tour').flatMap(({ id }) => progressIn(ctx, id) ?? []);
      return { cruiseCar, cruisePveList: areas.map((area) => areaRecord(ctx, area)) };
    }),

    route('cruise.battleReady', battleArgs, (ctx, levelId) => {
      const { area, monster } = challenge(ctx, levelId);
      const npc = ctx.tables.row('customer_profile', monster.npcid);
      const player: SideRecord = {
        id: ctx.userId,
        cloths: ctx.player.clothes,
        username: ctx.player.profile.name,
        power: powerOf(ctx, area),
        buffpower: bonusOf(ctx, area),
      };
      const username = ctx.tables.find('zh_Hans', npc.name)?.word ?? npc.name;
      const opponent: SideRecord = { id: monster.id, cloths: [], username, power: monster.monsterpower, buffpower: 0 };
      return { userInfo: [player, opponent] satisfies [SideRecord, SideRecord], times: area.inspires };
    }),

    route('cruise.inspire', z.tuple([z.int(), z.enum(InspireKind)]), (ctx, levelId, kind) => {
      const { area } = challenge(ctx, levelId);
      const slot = kind === InspireKind.Currency ? 0 : 1;
      const made = area.inspires[slot];
      // A slot that has no number in the setting gets a limit of 0, which refuses that kind of
      // inspire altogether.
      const limit = cellNumbers(settingText(ctx, 'pve_inspire_times')).flat()[slot] ?? 0;
      if (made >= limit) refuse('LimitReached');
      // The client shows the rung of the number made so far, not that of the next one.
      if (kind === InspireKind.Currency) ctx.items.take(priceRung(ctx, FEATURE, made).cost);
      else ctx.items.take(Number(settingText(ctx, 'pve_inspire_itemId')), 1);
      // Counted after the payment, so a refused payment leaves the number as it was, and the reply
      // below already includes the new bonus.
      area.inspires[slot]++;
      return { info: area.inspires[slot], buffpower: bonusOf(ctx, area), power: powerOf(ctx, area) };
    }),

    route('cruise.battle', battleArgs, (ctx, levelId, type) => {
      const { area, level, monster } = challenge(ctx, levelId);
      // Decided before the inspires are cleared, which happens on a loss too. The power in the
      // reply is worked out afterwards and so lacks their bonus.
      const win = powerOf(ctx, area) >= monster.monsterpower;
      area.inspires = [0, 0];
      if (win) {
        const next = levelAfter(ctx, areaOf(levelId), levelId);
        if (next) area.levelId = next;
        else area.status = AreaStatus.Finished;
        // Here level is still the row of the battle just won, although area may already point at
        // the next one.
        ctx.items.give(rollDrop(ctx, level.reward));
        ctx.announce('battleWon');
      }
      return { id: area.levelId, status: area.status, power: powerOf(ctx, area), win, type };
    }),
  ],
});
