import { z } from 'zod';
import { CLOCK_KEY } from '../core/worldClock';
import { type Context, Currency, noArgs, refuse, route } from '../kit';
import { flowerLevelRow, ownedFlower } from '../rules/flowers';
import { addProsperity, lowerLevelTo, raiseLevelTo } from '../rules/levels';
import { setting } from '../rules/settings';

const MOST = 1_000_000_000;
const LONGEST_JUMP_SECONDS = 10 * 366 * 86_400;
const RICHES: Readonly<Record<number, number>> = {
  [Currency.diamonds]: 1_000_000,
  [Currency.gold]: 1_000_000,
  [Currency.water]: 100,
  // It would raise the level, for which there is a call of its own.
  [Currency.exp]: 0,
};
const RICHES_IN_BAG = 100;

const id = z.int().min(0);
const amount = z.int().min(1).max(MOST);

/** Of what the bag does not show (cards, clothes, furniture, employees) one is enough. */
function giveEverything(ctx: Context): void {
  for (const { id: itemId, package_type } of ctx.tables.rows('items')) {
    ctx.items.give(itemId, RICHES[itemId] ?? (package_type > 0 ? RICHES_IN_BAG : Number(!ctx.items.has(itemId))));
  }
}

function setLevel(ctx: Context, level: number): number {
  if (level > setting(ctx, 'max_level')) refuse('MaxLevel');
  lowerLevelTo(ctx, Math.max(1, level));
  raiseLevelTo(ctx, level);
  return ctx.player.level;
}

function forgetFlower(ctx: Context, flowerId: number): void {
  const { flowers } = ctx.player;
  const record = ownedFlower(ctx, flowerId);
  const prosperity = flowerLevelRow(ctx, flowerId).Fighting;
  flowers.records = flowers.records.filter((each) => each !== record);
  addProsperity(ctx, -prosperity);
}

/** An area of the tour counts the charm of the flowers of its job, so the oldest flower of each job takes it. */
function addCharm({ player, tables }: Context, charm: number): void {
  const served = new Set<number>();
  for (const record of player.flowers.records) {
    const job = tables.row('flowers', record.flowerId).flowers_job;
    if (!served.has(job)) record.charmVal += charm;
    served.add(job);
  }
  if (served.size === 0) refuse('NoFlowers');
}

/** For every player. Never back, since all that was done so far would lie in the future. */
function moveClock(ctx: Context, time: number): void {
  const jump = time - ctx.now;
  if (jump < 0 || jump > LONGEST_JUMP_SECONDS) refuse('BadArguments', 'the clock moves forward, by ten years at most');
  ctx.records('clock').ensure(CLOCK_KEY, () => ({ aheadSeconds: 0 })).aheadSeconds += jump;
}

/** The developer console's calls. */
export const cheats = [
  route('gm.getGrop', z.tuple([id, amount, z.literal(1)]), (ctx, itemId, count) => ctx.items.give(itemId, count)),

  route('gm.delLimitItem', z.tuple([id]), (ctx, itemId) => {
    ctx.items.take(ctx.tables.row('items', itemId).id, ctx.items.count(itemId));
  }),

  route('gm.addAllItem', noArgs, giveEverything),

  route('gm.setPlayerLevel', z.tuple([id]), (ctx, level) => ({ planyLevel: setLevel(ctx, level) })),

  route('gm.delCultivate', z.tuple([id]), forgetFlower),

  route('gm.timeOffset', z.tuple([id]), moveClock),

  route('gm.changeMainTask', z.tuple([id]), (ctx, stepId) => {
    ctx.announce('mainTaskChosen', { id: ctx.tables.row('taskmain', stepId).id });
  }),

  route('gm.getFighting', z.tuple([amount]), addProsperity),

  route('gm.pve', z.tuple([amount]), addCharm),
];
