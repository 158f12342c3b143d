/*
 * Raises the player's flowers along four tracks, feeds them charm pills and pays for completed
 * vases. An upgrade route finds the owned flower, checks its limits and takes the cost, and only
 * then raises one counter on the record. `raiseLevel` turns a level into prosperity, while
 * `raiseCharm` turns a step on the three other tracks into charm; both announce the new value. The
 * same `raiseLevel` also grows the gardens of sample players, without a cost.
 */
import { z } from 'zod';
import { ANY_FLOWER, type CharmGain, type FlowerUnlockData } from '@/game/flowers/flowersApi';
import { type Context, cellNumbers, defineModule, noArgs, refuse, route } from '../kit';
import { rollDrop } from '../rules/drops';
import {
  flowerLevelRow,
  grownCharm,
  hasFlower,
  noteArrangementMade,
  ownedFlower,
  recipeOf,
  unlockFlower,
  WHOLE,
} from '../rules/flowers';
import { addProsperity } from '../rules/levels';

const CHOSEN_PILL_USE = 5;
const RANDOM_PILL_USE = 6;
/** What even the newest of the sample players has. */
const FEWEST_SAMPLE_FLOWERS = 3;

const oneId = z.tuple([z.int()]);

function raiseLevel(ctx: Context, record: FlowerUnlockData): void {
  const { flowerId } = record;
  // Must be read before the level goes up, because only the difference counts: from 100 to 130
  // adds 30 prosperity.
  const before = flowerLevelRow(ctx, flowerId).Fighting;
  record.level++;
  addProsperity(ctx, flowerLevelRow(ctx, flowerId).Fighting - before);
  ctx.announce('flowerRaised', { flowerId, track: 'level', level: record.level });
}

function raiseCharm(ctx: Context, record: FlowerUnlockData, track: 'strengthenLv' | 'breakLv' | 'starLv'): void {
  const before = grownCharm(ctx, record);
  record[track]++;
  // The charm from pills is in `charmVal` too, so the gain is added rather than the total set:
  // with 500 stored, growth from 200 to 260 makes 560.
  record.charmVal += grownCharm(ctx, record) - before;
  ctx.announce('flowerRaised', { flowerId: record.flowerId, track, level: record[track] });
}

/** Whether the next bloom level lies behind a break-through. Refuses at the top. */
function isAtGate({ tables }: Context, record: FlowerUnlockData): boolean {
  if (record.strengthenLv >= tables.row('flowers', record.flowerId).flower_strengthen) refuse('MaxLevel');
  // With `breakLv` 1, a next row whose `break` is 2 is a gate, and one whose `break` is 1 is not.
  return tables.row('flower_strengthen', record.strengthenLv + 1).break > record.breakLv;
}

/** Each pill is drawn by itself: its worth, and its flower where the player has not chosen one. */
function feedPills(ctx: Context, itemId: number, count: number, flowerId: number): CharmGain[] {
  const pill = ctx.tables.row('items', itemId);
  // `ANY_FLOWER` as the flower calls for a random pill and a real id for a chosen one; an item of
  // another use fits neither.
  if (pill.use_type !== (flowerId === ANY_FLOWER ? RANDOM_PILL_USE : CHOSEN_PILL_USE)) refuse('NotAllowed');
  if (count > pill.use_upper) refuse('BadArguments', 'too many pills at once');
  const candidates = flowerId === ANY_FLOWER ? ctx.player.flowers.records : [ownedFlower(ctx, flowerId)];
  if (candidates.length === 0) refuse('NoFlowers');
  ctx.items.take(itemId, count);

  // Sums the charm by flower: pills worth 10 and 15 that land on the same flower give one entry of
  // 25.
  const gains = new Map<number, number>();
  for (const { count: charm } of rollDrop(ctx, pill.use_params, count)) {
    const record = ctx.random.pick(candidates);
    record.charmVal += charm;
    gains.set(record.flowerId, (gains.get(record.flowerId) ?? 0) + charm);
  }
  return [...gains].map(([id, addCharmVal]) => ({ flowerId: id, addCharmVal }));
}

/** The reward is for the flowers: the vase itself need not be held. */
function claimVaseReward(ctx: Context, vaseId: number): void {
  const vase = ctx.tables.row('flower_vase', vaseId);
  const { claimedVases } = ctx.player.flowers;
  if (claimedVases.includes(vaseId)) refuse('AlreadyClaimed');
  const arrangements = ctx.tables.rows('flower_art').filter((art) => art.neet_vaseid === vaseId);
  // Each flower in each arrangement made for this vase must be cultivated, so one missing flower
  // holds back the whole reward.
  if (!arrangements.flatMap(({ id }) => recipeOf(ctx, id)).every((id) => hasFlower(ctx, id))) refuse('NotFinished');
  claimedVases.push(vaseId);
  ctx.items.give(rollDrop(ctx, vase.get_rewardid));
}

function growSampleGarden(ctx: Context, progress: number): void {
  const flowers = ctx.tables.rows('flowers');
  // With 40 flowers, a progress of 0.5 grows 20 and a progress of 0 still grows 3.
  for (const { id } of flowers.slice(0, Math.max(FEWEST_SAMPLE_FLOWERS, Math.round(progress * flowers.length)))) {
    const record = unlockFlower(ctx, id);
    const canRise = () => ctx.tables.find('flower_lv', `${id}#${record.level + 1}`) !== undefined;
    // Each level is a new draw, and the first that fails ends the climb: at progress 0.5 the
    // chance is 0.4, so two levels in a row have 0.16.
    while (canRise() && ctx.random.chance(0.8 * progress)) raiseLevel(ctx, record);
  }
}

/** Raising flowers, charm pills and the collection book. Cultivating a new flower belongs to the farm. */
export default defineModule({
  state: { flowers: () => ({ records: [], claimedVases: [], madeArrangements: [] }) },

  routes: [
    route('flower.upgrade', oneId, (ctx, flowerId) => {
      const record = ownedFlower(ctx, flowerId);
      const { upgrade_costitem, upgrade_costmoney } = flowerLevelRow(ctx, flowerId);
      for (const cost of [upgrade_costitem, upgrade_costmoney]) {
        // A level row without a cost is the last one, which is how the top level is recognised.
        const [itemId = 0, count = 0] = cellNumbers(cost)[0] ?? refuse('MaxLevel');
        ctx.items.take(itemId, count);
      }
      raiseLevel(ctx, record);
      return { flowerId, level: record.level };
    }),

    route('flower.strengthenUpgrade', oneId, (ctx, flowerId) => {
      const record = ownedFlower(ctx, flowerId);
      if (isAtGate(ctx, record)) refuse('BreakThroughFirst');
      // The cost stands in the row of the level being left, though the gate is read from the row
      // of the next.
      ctx.items.take(ctx.tables.row('flower_strengthen', record.strengthenLv).cosc);
      raiseCharm(ctx, record, 'strengthenLv');
      return { strengthenLv: record.strengthenLv, charmVal: record.charmVal };
    }),

    route('flower.strengthenBreak', oneId, (ctx, flowerId) => {
      const record = ownedFlower(ctx, flowerId);
      const { break_need_flower_lv, break_cost } = ctx.tables.row('flowers', flowerId);
      if (!isAtGate(ctx, record)) refuse('NotAllowed');
      // The two lists are read at different places: with `breakLv` 1, the level needed is the
      // second number and the cost is the first entry.
      if (record.level < (cellNumbers(break_need_flower_lv)[0]?.[record.breakLv] ?? 0)) refuse('FlowerLevelTooLow');
      ctx.items.take(String(break_cost[record.breakLv - 1] ?? ''));
      raiseCharm(ctx, record, 'breakLv');
      return { breakLv: record.breakLv, charmVal: record.charmVal };
    }),

    route('flower.starUpgreade', oneId, (ctx, flowerId) => {
      const record = ownedFlower(ctx, flowerId);
      const { upgrade_directed_itemid, upgrade_cost_coefficient } = ctx.tables.row('flowers', flowerId);
      if (record.starLv >= ctx.tables.rows('flower_star').length) refuse('MaxLevel');
      const { cosc_number } = ctx.tables.row('flower_star', record.starLv);
      // Rounds up, so a product of 2.5 times `WHOLE` costs 3 items.
      ctx.items.take(upgrade_directed_itemid, Math.ceil((cosc_number * upgrade_cost_coefficient) / WHOLE));
      raiseCharm(ctx, record, 'starLv');
      return { starLv: record.starLv, charmVal: record.charmVal };
    }),

    route('flower.eatDrug', z.tuple([z.int(), z.int().min(1), z.int()]), (ctx, itemId, count, flowerId) => ({
      flowerProperty: feedPills(ctx, itemId, count, flowerId),
    })),

    route('ikebana.ikebanaUnlockList', noArgs, ({ player }) => ({
      ikebanaUnlockList: player.flowers.madeArrangements,
    })),

    route('ikebana.getFlowerVaseReward', oneId, claimVaseReward),
  ],

  fields: {
    'game.init': ({ player: { flowers } }) => ({
      flowerUnlockList: flowers.records,
      flowerVaseRewardList: flowers.claimedVases,
    }),
  },

  on: {
    arranged: (ctx, { arrangementId }) => noteArrangementMade(ctx, arrangementId),
    sampleSeeded: (ctx, { progress }) => growSampleGarden(ctx, progress),
  },
});
