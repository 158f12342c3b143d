/*
 * Runs the flower houses that a guild opens for a limited time. enable pays and starts a run,
 * plant adds or changes a member's planting in it, and harvest pays the first crop. No timer ends
 * a run: houseOf settles it the next time somebody looks the house up after its end, and moves
 * what is unpaid into the ledger's owed part, from which harvestPast pays. Code that wants a house
 * should therefore go through houseOf. Neighbours open, plant and claim through the same routes as
 * players, prompted by delayed notices and a habit.
 */
import { z } from 'zod';
import type { TableRow } from '@/config/tables';
import { Function_ID } from '@/core/unlock/Function_ID';
import { SystemLine } from '@/game/chat/chatApi';
import { GuildJobTitle } from '@/game/guild/guildApi';
import {
  HouseOpenType,
  type HouseRecord,
  HouseState,
  NO_FLOWER,
  type PlantPosData,
  type PlantRewardRecord,
  SETTLEMENT_PERIOD,
} from '@/game/guildeco/guildecoApi';
import {
  type Context,
  cellNumbers,
  defineModule,
  type ItemAmount,
  itemAmounts,
  itemText,
  noArgs,
  refuse,
  route,
} from '../kit';
import { isWaitOver } from '../rules/calendar';
import { postGuildLine } from '../rules/chat';
import { rollDrop } from '../rules/drops';
import { isFeatureOpen } from '../rules/features';
import { flowerLevelRow, ownedFlower } from '../rules/flowers';
import { guildOffering, someGuildMate } from '../rules/guildMates';
import { type Guild, memberIds, memberOf, membersOf, peekGuild, presidentIdOf, spendGuildFunds } from '../rules/guilds';
import { isNeighbour, later } from '../rules/neighbours';
import { playerRecord } from '../rules/profiles';
import { pushRedDot } from '../rules/redDots';

/** One member's part in a run. It yields two crops: one if the flowers ripen in time, and one at the end. */
interface Planting {
  /**
   * At most one planting per user id is in a run; plant looks for an existing one before it adds
   * another.
   */
  readonly userId: number;
  slots: PlantPosData[];
  /**
   * Never moves back. Planting again keeps the old time or takes a later one, even when the
   * slowest flower has been removed.
   */
  ripeAt: number;
  /** Goes with the first crop. Rolled once, so that planting again cannot better it. */
  readonly extra: ItemAmount[];
  /**
   * Stays true when the member plants again, so new flowers then add to the crop of the end alone.
   */
  isCollected: boolean;
}

interface Run {
  readonly startTime: number;
  readonly endTime: number;
  plantings: Planting[];
}

interface HouseLedger {
  /**
   * Absent while the house is idle. enable refuses as long as it is set, and settle deletes it.
   */
  run?: Run;
  /** What ended runs still have to pay, by user id. It outlasts the next opening. */
  readonly owed: Record<number, { crop: ItemAmount[]; extra: ItemAmount[] }>;
}

declare module '../core/state' {
  interface Records {
    /** By guild id, and then by house id. */
    guildHouses: Record<number, HouseLedger>;
  }
  interface Announcements {
    /** To a neighbour, who then plants there. */
    guildHouseNoticed: { houseId: number };
  }
}

interface House {
  readonly row: TableRow<'flower_house'>;
  readonly guild: Guild;
  readonly ledger: HouseLedger;
}

const FEATURE = Function_ID.GuildPlant_1024;
/**
 * The kind of condition in an unlock cell that isLocked compares with the guild's level.
 */
const NEEDS_GUILD_LEVEL = 1;
const OPEN_PERIOD = 1;
const MAY_SPEND_FUNDS = [GuildJobTitle.Chairman, GuildJobTitle.ViceChairman];
/** After an opening, one neighbour comes to plant at each of these times. */
const NEIGHBOURS_COME_AFTER = [4, 15, 40];
const LONGEST_LAYOUT = 400;

const houseArg = z.tuple([z.int()]);

// Finding a house

/** Ends its run if the time is up. */
function houseOf(ctx: Context, houseId: number, guild = guildOffering(ctx, FEATURE)): House {
  const row = ctx.tables.row('flower_house', houseId);
  const ledgers = ctx.records('guildHouses').ensure(guild.id, () => ({}));
  const ledger = ledgers[houseId] ?? { owed: {} };
  // Stored at once, so that changes made later through the returned House reach the guild's
  // records.
  ledgers[houseId] = ledger;
  const house = { row, guild, ledger };
  // Callers get either a run that still has time left or none, and crops of a finished run are
  // already owed when they look.
  if (ledger.run && isWaitOver(ledger.run.endTime, ctx.now)) settle(ctx, house, ledger.run);
  return house;
}

/**
 * Looks the guild up once and hands it on to houseOf. Listing the houses also settles those whose
 * time is up.
 */
function allHouses(ctx: Context): House[] {
  const guild = guildOffering(ctx, FEATURE);
  return ctx.tables.rows('flower_house').map(({ id }) => houseOf(ctx, id, guild));
}

/**
 * The unlock cell holds pairs of kind and level. With the pair 1 and 5, a guild of level 4 is
 * locked out and one of level 5 is not. Pairs of another kind are ignored, and a missing level
 * counts as 0.
 */
function isLocked({ row, guild }: House): boolean {
  return cellNumbers(row.unlock).some(([kind, level = 0]) => kind === NEEDS_GUILD_LEVEL && guild.level < level);
}

function unlockedHouse(ctx: Context, houseId: number): House {
  const house = houseOf(ctx, houseId);
  return isLocked(house) ? refuse('GuildLevelTooLow') : house;
}

const runOf = ({ ledger }: House) => ledger.run ?? refuse('HouseNotRunning');
/**
 * Takes an undefined run too, so that houseRecord can ask about an idle house.
 */
const plantingOf = (run: Run | undefined, userId: number) => run?.plantings.find((each) => each.userId === userId);

// Crops

/** `add_reward` is how many harvests of each flower make a crop, and the drop of the random reward. */
function yieldOf({ row }: House) {
  const [harvests = 1, dropId = 0] = cellNumbers(row.add_reward).flat();
  return { harvests, dropId };
}

/**
 * Empty slots give no row, so the result can be shorter than the slots and must not be matched to
 * them by index.
 */
function levelRows(ctx: Context, slots: readonly PlantPosData[]) {
  return slots.flatMap(({ flowerId, flowerLv }) =>
    flowerId === NO_FLOWER ? [] : flowerLevelRow(ctx, flowerId, flowerLv),
  );
}

/**
 * One crop is the reward of each planted flower times the harvests of the house: with 3 harvests,
 * a flower that gives 2 of an item adds 6. The level is the one saved at planting, so raising a
 * flower later changes nothing until it is planted again. Without a planting the crop is empty.
 */
function cropOf(ctx: Context, house: House, planting: Planting | undefined): ItemAmount[] {
  return levelRows(ctx, planting?.slots ?? [])
    .flatMap(({ flower_reward }) => itemAmounts(flower_reward))
    .map(({ itemId, count }) => ({ itemId, count: count * yieldOf(house).harvests }));
}

function firstCropOf(ctx: Context, house: House, planting: Planting) {
  return planting.isCollected ? { crop: [], extra: [] } : { crop: cropOf(ctx, house, planting), extra: planting.extra };
}

/**
 * Take a crop of 6. If it ripened in time and was not collected, 12 are owed along with the extra.
 * If it was collected, the 6 of the end are owed. If it ripened too late, 6 are owed and the extra
 * is lost.
 */
function settle(ctx: Context, house: House, run: Run): void {
  const { ledger } = house;
  for (const planting of run.plantings) {
    // Adds to what earlier runs left unclaimed; starting afresh here would wipe that out.
    const owed = ledger.owed[planting.userId] ?? { crop: [], extra: [] };
    if (planting.ripeAt <= run.endTime) {
      const first = firstCropOf(ctx, house, planting);
      owed.crop.push(...first.crop);
      owed.extra.push(...first.extra);
    }
    owed.crop.push(...cropOf(ctx, house, planting));
    ledger.owed[planting.userId] = owed;
  }
  // Comes after all plantings are booked. From here on the house can be opened again, and a second
  // look cannot pay the same run twice.
  delete ledger.run;
}

// On the wire

function rewardRecord({ crop = [], extra = [] }: Partial<HouseLedger['owed'][number]> = {}): PlantRewardRecord {
  return { fReward: itemText(crop), eReward: itemText(extra) };
}

/**
 * The record is for one player: isPlant and reward speak of the caller's share alone. A run takes
 * precedence over the lock in the status, and the period tells whether the caller has crops of
 * past runs to claim.
 */
function houseRecord({ userId }: Context, house: House): HouseRecord {
  const { run, owed } = house.ledger;
  const idleState = isLocked(house) ? HouseState.Locked : HouseState.Openable;
  return {
    houseId: house.row.id,
    status: run ? HouseState.Running : idleState,
    isPlant: plantingOf(run, userId) !== undefined,
    reward: { ...rewardRecord(owed[userId]), period: owed[userId] ? SETTLEMENT_PERIOD : OPEN_PERIOD },
    startTime: run?.startTime ?? 0,
    endTime: run?.endTime ?? 0,
  };
}

/**
 * The reward shown is the first crop with its extra, and it is empty once that has been collected.
 */
function planterRecord(ctx: Context, house: House, planting: Planting) {
  const uId = planting.userId;
  return { uId, powerId: memberOf(house.guild, uId).post, pReward: rewardRecord(firstCropOf(ctx, house, planting)) };
}

/**
 * Positions count from 1, as checkedSlots demands of a layout.
 */
function emptySlots({ row }: House): PlantPosData[] {
  return Array.from({ length: row.num }, (_, index) => ({ pos: index + 1, flowerId: NO_FLOWER, flowerLv: 0 }));
}

// Deeds

function pay(ctx: Context, { row, guild }: House, way: HouseOpenType): void {
  const [funds] = itemAmounts(row.cost1);
  const [item] = itemAmounts(row.cost2);
  const isAtGuildsCost = way === HouseOpenType.GuildGold;
  // Paying from the guild's funds depends on the member's post; paying with an item is open to
  // other members as well.
  if (isAtGuildsCost && !MAY_SPEND_FUNDS.includes(memberOf(guild, ctx.userId).post)) refuse('NoGuildPower');
  if (!funds || !item) return;
  if (isAtGuildsCost) spendGuildFunds(guild, funds.count);
  else ctx.items.take([item]);
}

function enable(ctx: Context, houseId: number, way: HouseOpenType) {
  const house = unlockedHouse(ctx, houseId);
  if (house.ledger.run) refuse('HouseRunning');
  // Payment comes before the run is set, so a refusal leaves the house closed.
  pay(ctx, house, way);
  house.ledger.run = { startTime: ctx.now, endTime: ctx.now + house.row.time, plantings: [] };
  postGuildLine(ctx, house.guild, SystemLine.HouseOpened, ctx.player.profile.name, houseId);
  const members = membersOf(ctx, house.guild);
  for (const member of members) if (member.userId !== ctx.userId) pushRedDot(member, 'guildPlant');
  // There may be fewer neighbours than times. With two of them, the notices go out after 4 and 15
  // seconds and the third time is skipped.
  const mates = ctx.random.shuffled(members.filter(isNeighbour));
  for (const [index, seconds] of NEIGHBOURS_COME_AFTER.entries()) {
    const mate = mates[index];
    if (mate) later(mate, seconds, 'guildHouseNoticed', { houseId });
  }
  return { flowerHouse: houseRecord(ctx, house) };
}

/** Every slot in order, each flower cultivated and used once, and at least one planted. */
function checkedSlots(ctx: Context, house: House, layout: string): PlantPosData[] {
  const entries = cellNumbers(layout);
  // Duplicates are found by comparing this list with a set of it, so empty slots have to be left
  // out first; several of them are allowed.
  const flowerIds = entries.flatMap(([, flowerId]) => (flowerId === NO_FLOWER ? [] : [flowerId]));
  // A house with 3 slots needs exactly the positions 1, 2, 3 in that order. Empty slots must be
  // sent too.
  const isInOrder = entries.length === house.row.num && entries.every(([pos], index) => pos === index + 1);
  if (!isInOrder || flowerIds.length === 0 || new Set(flowerIds).size < flowerIds.length) refuse('BadArguments');
  // An entry without a flower id becomes NaN. That equals nothing, NO_FLOWER included, so it goes
  // to the ownedFlower lookup and does not pass as an empty slot.
  return entries.map(([pos = 0, flowerId = Number.NaN]) => ({
    pos,
    flowerId,
    flowerLv: flowerId === NO_FLOWER ? 0 : ownedFlower(ctx, flowerId).level,
  }));
}

function plant(ctx: Context, houseId: number, layout: string) {
  const { userId, now } = ctx;
  const house = unlockedHouse(ctx, houseId);
  const run = runOf(house);
  // Checked before a planting is added, so a bad layout neither joins the run nor rolls a drop.
  const slots = checkedSlots(ctx, house, layout);
  let planting = plantingOf(run, userId);
  if (!planting) {
    planting = { userId, slots: [], ripeAt: now, extra: rollDrop(ctx, yieldOf(house).dropId), isCollected: false };
    run.plantings.push(planting);
  }
  // Flowers are compared by id and not by slot, so moving one about costs no time. Say flowers 7
  // and 8 ripen at 160. If at 130 flower 8 gives way to flower 9, which needs 40 seconds, the
  // planting ripens at 170; had 9 needed 20, it would stay at 160.
  const growing = planting.slots.map(({ flowerId }) => flowerId);
  const added = slots.filter(({ flowerId }) => !growing.includes(flowerId));
  planting.ripeAt = Math.max(
    planting.ripeAt,
    ...levelRows(ctx, added).map(({ pick_interval }) => now + Number(pick_interval)),
  );
  planting.slots = slots;
  return { plantData: slots, myReward: planterRecord(ctx, house, planting) };
}

function plantAsNeighbour(neighbour: Context, houseId: number): void {
  // Fills the slots from the front with flowers in random order and marks the rest empty. It goes
  // through the route, so a neighbour meets the same checks as a player, and one without flowers
  // is refused.
  const flowers = neighbour.random.shuffled(neighbour.player.flowers.records);
  const slots = emptySlots(houseOf(neighbour, houseId));
  neighbour.call(
    'guild.plant',
    houseId,
    slots.map(({ pos }) => `${pos}#${flowers[pos - 1]?.flowerId ?? NO_FLOWER}`).join(';'),
  );
}

/**
 * Looks at the guild and the feature before it touches a house. The dot shows for unclaimed crops,
 * or for a run in which the player has not planted.
 */
function needsPlayer(ctx: Context): boolean {
  if (!peekGuild(ctx) || !isFeatureOpen(ctx, FEATURE)) return false;
  return allHouses(ctx).some(({ ledger: { run, owed } }) => owed[ctx.userId] || (run && !plantingOf(run, ctx.userId)));
}

/** The flower houses that a guild's members open and plant together. */
export default defineModule({
  routes: [
    route('guild.flowerHouseList', noArgs, (ctx) => ({
      flowerHouseList: allHouses(ctx).map((house) => houseRecord(ctx, house)),
    })),

    // A locked house is refused, because the client would take it for a running one.
    route('guild.houseData', houseArg, (ctx, id) => ({ houseData: houseRecord(ctx, unlockedHouse(ctx, id)) })),

    route('guild.enableHouse', z.tuple([z.int(), z.enum(HouseOpenType)]), enable),

    route('guild.housePlantInfo', houseArg, (ctx, houseId) => {
      const house = unlockedHouse(ctx, houseId);
      const run = runOf(house);
      const own = plantingOf(run, ctx.userId);
      const members = memberIds(house.guild);
      // The caller is not filtered out, so their own planting appears here as well until its first
      // crop is collected.
      const waiting = run.plantings.filter(({ userId, isCollected }) => !isCollected && members.includes(userId));
      return {
        myList: own?.slots ?? emptySlots(house),
        otherList: waiting.map((planting) => planterRecord(ctx, house, planting)),
        previewReward: itemText(cropOf(ctx, house, own)),
      };
    }),

    route('guild.plant', z.tuple([z.int(), z.string().max(LONGEST_LAYOUT)]), plant),

    route('guild.harvest', houseArg, (ctx, houseId) => {
      const house = unlockedHouse(ctx, houseId);
      const planting = plantingOf(runOf(house), ctx.userId) ?? refuse('NothingInHouse');
      if (planting.isCollected) refuse('CropCollected');
      if (!isWaitOver(planting.ripeAt, ctx.now)) refuse('NothingRipe');
      ctx.items.give([...cropOf(ctx, house, planting), ...planting.extra]);
      // The planting stays in the run, because settle still has to pay its crop of the end.
      planting.isCollected = true;
    }),

    route('guild.harvestPast', houseArg, (ctx, houseId) => {
      // This lookup also settles a run that has just ended, so its crops can be claimed in the
      // same call.
      const house = unlockedHouse(ctx, houseId);
      const { crop, extra } = house.ledger.owed[ctx.userId] ?? refuse('AlreadyClaimed');
      // Taken off the ledger as a whole: one claim covers the crops of all ended runs of this
      // house.
      delete house.ledger.owed[ctx.userId];
      ctx.items.give([...crop, ...extra]);
      return { houseData: houseRecord(ctx, house) };
    }),

    route('guild.getUserInfo', z.tuple([z.array(z.int())]), (ctx, userIds) => ({
      userList: memberIds(guildOffering(ctx, FEATURE))
        .filter((userId) => userIds.includes(userId))
        .map((userId) => playerRecord(ctx.other(userId))),
    })),
  ],

  fields: { 'redDot.getRedDot': (ctx) => ({ guildPlant: Number(needsPlayer(ctx)) }) },

  on: {
    guildHouseNoticed(ctx, { houseId }) {
      // Nobody else would ever clear what the last run owes them.
      if (houseOf(ctx, houseId).ledger.owed[ctx.userId]) ctx.call('guild.harvestPast', houseId);
      plantAsNeighbour(ctx, houseId);
    },
    // One who leaves gives up unclaimed crops and any planting in a run. Without this, settle
    // would go on to book crops for somebody outside the guild.
    guildLeft(ctx, { guildId }) {
      for (const { run, owed } of Object.values(ctx.records('guildHouses').find(guildId) ?? {})) {
        delete owed[ctx.userId];
        if (run) run.plantings = run.plantings.filter(({ userId }) => userId !== ctx.userId);
      }
    },
    guildDisbanded: (ctx, { guildId }) => ctx.records('guildHouses').delete(guildId),
  },

  habits: {
    // A neighbour plants in a running house. With none running, one who presides opens the best that there is.
    tendGuildHouses: {
      everySeconds: 120,
      act(ctx) {
        const houses = allHouses(ctx).filter((house) => !isLocked(house));
        const running = houses.filter(({ ledger }) => ledger.run);
        // The last unlocked house in table order counts as the best.
        const best = houses.at(-1);
        if (running.length > 0) {
          const { row, ledger } = ctx.random.pick(running);
          // Looks for a mate who has not planted in this run, so the notice does not go to one who
          // already has.
          const mate = someGuildMate(ctx, (userId) => !plantingOf(ledger.run, userId));
          mate.announce('guildHouseNoticed', { houseId: row.id });
        } else if (best) {
          const president = ctx.other(presidentIdOf(best.guild));
          // A guild led by a real player is left alone. The call pays from the guild's funds,
          // under the same checks as a player's.
          if (isNeighbour(president)) president.call('guild.enableHouse', best.row.id, HouseOpenType.GuildGold);
        }
      },
    },
  },
});
