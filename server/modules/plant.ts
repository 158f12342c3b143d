/*
 * Runs the player's fields: buying, planting, watering, speeding up, harvesting, clearing, and
 * theft by friends. Most routes ask `fieldsAt` for the named fields that are at a fitting stage,
 * change those records in place and send the same records back. An empty selection is usually
 * refused through `some`. Thefts touch two players at once, the host's field and the thief's own
 * tally. The event handlers grant free fields, fill those of sample players and keep growing
 * flowers at their current level.
 */
import { z } from 'zod';
import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import { VisitDeed } from '@/game/characters/charactersApi';
import { type PlantRecord, SpeedUpType } from '@/game/farm/farmApi';
import type { ErrorName } from '../ErrorCode';
import { type Context, Currency, defineModule, refuse, route } from '../kit';
import {
  canStealFrom,
  fieldsAt,
  findField,
  grantField,
  harvestField,
  plantFields,
  stageOf,
  uproot,
  waterFields,
} from '../rules/fields';
import { areFriends } from '../rules/friends';
import { setting } from '../rules/settings';
import { hostOf, signGuestbook } from '../rules/visits';

const AFTER_MAIN_TASK = 1;
/** Of a sample player's fields, every so many stays unwatered; the others are ripe. */
const SAMPLE_DRY_EVERY = 5;

const fieldIds = z.array(z.int());
/**
 * Each text is a flower id, a bar and field ids joined by "#", as in "11021001|2#1".
 */
const plantings = z.tuple([z.array(z.string().regex(/^\d+\|(\d+(#\d+)*)?$/))]);

/** Unfit fields are passed over, but a request that would do nothing at all is refused. */
function some(fields: PlantRecord[], otherwise: ErrorName): PlantRecord[] {
  return fields.length > 0 ? fields : refuse(otherwise);
}

/**
 * "11021001|2#1" splits into the flower 11021001 and the fields 2 and 1. The texts are worked off
 * in order, so a field planted by one is no longer empty for the next.
 */
function plant(ctx: Context, texts: readonly string[]): PlantRecord[] {
  return texts.flatMap((text) => {
    const [flowerId = 0, ...ids] = text.split(/[|#]/).map(Number);
    const fields = fieldsAt(ctx, ids, 'empty');
    plantFields(ctx, fields, flowerId);
    return fields;
  });
}

/**
 * Changes the records in place and returns the same list. It refuses when nothing is growing, so
 * callers need no check of their own.
 */
function ripenNow(ctx: Context, growing: PlantRecord[]): PlantRecord[] {
  for (const field of some(growing, 'NothingGrowing')) field.harvestTime = ctx.now;
  return growing;
}

function buyField(ctx: Context, fieldId: number): PlantRecord {
  const { unlocklv, unlock_type, unlock_value, buy_price } = ctx.tables.row('field_unlock_config', fieldId);
  if (findField(ctx, fieldId)) refuse('FieldOwned');
  if (ctx.player.level < unlocklv) refuse('LevelTooLow');
  // The chain must have moved past the named task: with an `unlock_value` of 5, the field is
  // locked while task 5 is current and opens at 6. This counts on ids that rise along the chain.
  if (unlock_type === AFTER_MAIN_TASK && ctx.player.mainTask.id <= unlock_value) refuse('Locked');
  ctx.items.take(Currency.gold, buy_price);
  const field = grantField(ctx, fieldId);
  ctx.announce('fieldBought', { fieldId });
  return field;
}

/**
 * `stoleFrom` holds the host's id once per theft, so one list serves both limits: [7, 7, 9] means
 * three thefts in all and two from host 7. Every check comes before the first change to either
 * player.
 */
function steal(ctx: Context, hostId: number, fieldId: number): void {
  const host = hostOf(ctx, hostId);
  const { stoleFrom } = ctx.player.outings;
  const fromThisHost = stoleFrom.filter((id) => id === hostId).length;
  const field = findField(host, fieldId);
  if (!areFriends(ctx, hostId)) refuse('NotFriends');
  if (stoleFrom.length >= setting(ctx, Global_Const.StealFlower_Max_Count)) refuse('LimitReached');
  if (fromThisHost >= setting(ctx, Global_Const.SingleUser_HasStealFlower_Count)) refuse('LimitReached');
  if (!field || !canStealFrom(host, field, ctx.userId)) {
    // The host's present fields go along with the refusal, so the client can correct an outdated
    // view.
    refuse('NothingToSteal', undefined, { plant: host.player.plants });
  }

  // The thief's id on the field is what later shrinks the host's harvest. The list may be absent
  // on a field nobody has robbed.
  field.stealInfo = [...(field.stealInfo ?? []), ctx.userId];
  stoleFrom.push(hostId);
  ctx.items.give(field.flowerId);
  signGuestbook(ctx, host, VisitDeed.Steal, field.flowerId);
  ctx.announce('stole', { hostId, flowerId: field.flowerId });
}

function plantSampleFields(ctx: Context): void {
  const { level, flowers } = ctx.player;
  for (const { id } of ctx.tables.rows('field_unlock_config').filter(({ unlocklv }) => unlocklv <= level)) {
    // Walks back from the newest record: with three flowers, field 4 gives 4 % 3 = 1 and takes the
    // last but one. Without any flowers the index finds nothing, and the field stays empty with
    // flower 0.
    const { flowerId = 0, level: flowerLevel = 0 } = flowers.records.at(-1 - (id % flowers.records.length)) ?? {};
    // A harvest time of 0 marks a planted field as unwatered, so fields 5, 10 and so on are dry.
    const harvestTime = id % SAMPLE_DRY_EVERY === 0 ? 0 : ctx.now;
    Object.assign(grantField(ctx, id), { flowerId, level: flowerLevel, harvestTime });
  }
}

/** The fields: buying them, all work on them, and friends who help themselves. The rules are in `rules/fields`. */
export default defineModule({
  state: { plants: () => [] },

  routes: [
    route('building.unlock', z.tuple([z.int()]), (ctx, id) => ({ plantData: buyField(ctx, id) })),

    // A quick finger can name a field twice before the first reply, which deserves no refusal.
    route('plant.plant', plantings, (ctx, texts) => ({ plantList: plant(ctx, texts) })),

    route('plant.plantAll', plantings, (ctx, texts) => ({
      plantList: some(plant(ctx, texts), 'NoEmptyField'),
    })),

    route('plant.water', z.tuple([fieldIds]), (ctx, ids) => {
      const fields = some(fieldsAt(ctx, ids, 'dry'), 'NothingToWater');
      waterFields(ctx, fields);
      return { plantList: fields };
    }),

    route('plant.harvestFlower', z.tuple([fieldIds]), (ctx, ids) => {
      // Read before the harvest, which can raise the level; afterwards there would be nothing to
      // compare with.
      const levelBefore = ctx.player.level;
      const fields = some(fieldsAt(ctx, ids, 'ripe'), 'NothingRipe');
      const reward = fields.map((field) => harvestField(ctx, field));
      return { reward, plantList: fields, isUpgrade: ctx.player.level > levelBefore };
    }),

    route('plant.seepUp', z.tuple([fieldIds, z.literal(SpeedUpType.Item)]), (ctx, ids) => {
      const plantList = ripenNow(ctx, fieldsAt(ctx, ids, 'growing'));
      // One item per field that was actually ripened, not per id in the request. That number is
      // known only after the selection, so payment comes last.
      ctx.items.take(setting(ctx, Global_Const.Plant_SpeedUp), plantList.length);
      return { plantList };
    }),

    route('plant.produce', z.tuple([fieldIds]), (ctx, ids) => {
      // These are all the stages with something in the ground, so a field can be cleared even
      // before it is watered.
      const fields = some(fieldsAt(ctx, ids, 'dry', 'growing', 'ripe'), 'NothingPlanted');
      for (const field of fields) uproot(field);
      return { plantList: fields };
    }),

    route('plant.stealFlower', z.tuple([z.int(), z.int()]), steal),
  ],

  fields: { 'game.init': ({ player }) => ({ plant: player.plants }) },

  on: {
    registered(ctx) {
      // Fields priced at 0 are the starting ones; they are granted here and need no purchase.
      for (const { id, buy_price } of ctx.tables.rows('field_unlock_config')) if (buy_price === 0) grantField(ctx, id);
    },
    sampleSeeded: plantSampleFields,
    // What is in the ground grows at the flower's new level too.
    flowerRaised({ player }, { flowerId, track, level }) {
      // Fields keep their own copy of the level, which would otherwise stay at its value from
      // planting. Raises on other tracks do not concern them.
      if (track === 'level') for (const field of player.plants) if (field.flowerId === flowerId) field.level = level;
    },
    // Sample players never harvest, so their crops are made whole overnight instead.
    dayBegan({ player }) {
      if (player.account.isSample) for (const field of player.plants) field.stealInfo = [];
    },
    // The advert ripens every growing field at no item cost, unlike the speed-up route. The
    // changed fields are returned through the shared reply object, and with nothing growing the
    // request is refused.
    advertWatched(ctx, { functionId, reply }) {
      if (functionId !== Function_ID.Plant_1009) return;
      const growing = ctx.player.plants.filter((field) => stageOf(ctx, field) === 'growing');
      reply.plantList = ripenNow(ctx, growing);
    },
  },
});
