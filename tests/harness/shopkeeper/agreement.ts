/*
 * Checks that the client's picture of a player matches the server's. Each topic has two readers
 * that reduce one part of the state to rows: `client` runs inside the client through `inClient`,
 * `server` runs against the server's state through `game.onServer`. `bothSides` turns the rows
 * into sorted text, and `assertAgreement` compares the two results, with a second reading if the
 * first differs. A topic works only if both of its readers put the same cells in the same order.
 */
import { deepStrictEqual } from 'node:assert';
import { isDeepStrictEqual } from 'node:util';
import { VASES } from '@content/flowers/catalogue';
import { AdGift, Product } from '@content/purchase/catalogue';
import type { Context, PlayerState } from '@server/kit';
import { bonusTotal } from '@server/rules/bonuses';
import { ownCompetitor } from '@server/rules/competitionBoard';
import { guildOf, memberIds } from '@server/rules/guilds';
import { claimedBoxes } from '@server/rules/milestones';
import type { GameModules } from '@/core/modules/createModules';
import { Function_ID } from '@/core/unlock/Function_ID';
import { BonusID } from '@/game/player/BonusID';
import { ProfileType } from '@/game/player/ProfileType';
import { MailType } from '@/game/social/mailApi';
import { type AnyGame, inClient } from '../inClient';
import { CURRENCIES } from './situation';

/**
 * Handed to the `client` readers as an argument, because they cannot reach this constant; the
 * `server` readers use it directly. `BonusID` is filtered because the values of a numeric enum
 * also include its member names.
 */
const IDS = {
  currencies: CURRENCIES,
  bonuses: Object.values(BonusID).filter((id) => typeof id === 'number'),
  mailTypes: [MailType.System, MailType.Social],
  vases: VASES.map(({ id }) => id),
  guildRow: ProfileType.My_Guild_ID,
  products: Object.values(Product),
  adverts: Object.values(AdGift),
} as const;

type Rows = readonly (readonly unknown[])[];

/** Something that both sides keep, as rows in any order. A browser gets `client` as text, so it uses nothing from outside. */
interface Topic {
  /**
   * Imports and constants of this module are out of reach in here. Take modules from the first
   * argument and ids from the second, or write the values in place, as `tour` does.
   */
  client(modules: GameModules, ids: typeof IDS): Rows;
  server(player: PlayerState, ctx: Context): Rows;
}

/** The client has these from the start, and keeps them true by replies and pushes. */
const ALWAYS_KNOWN = {
  standing: {
    // The labels tie each value to its meaning once the rows are sorted. Without them, a level of
    // 10 with a shop level of 3 would pass for the reverse.
    client: ({ ShopUpgrade, taskManager: { mainTaskInfo }, User }, { guildRow }) => [
      ['level', User.userInfo.level],
      ['prosperity', User.userInfo.fighting],
      ['VIP level', User.VipLevel],
      ['shop level', ShopUpgrade.ShopUpgrade.shopLevel],
      ['guild', User.profileInfo.GetProfile(guildRow)?.info],
      ['main task', mainTaskInfo?.id, mainTaskInfo?.curCnt],
    ],
    server: ({ level, mainTask: { told }, prosperity, vipLevel, shop, membership }) => [
      ['level', level],
      ['prosperity', prosperity],
      ['VIP level', vipLevel],
      ['shop level', shop.level],
      ['guild', membership.guildId],
      ['main task', told?.id, told?.curCnt],
    ],
  },
  items: {
    // The currencies are added to the bag's own ids, and the set keeps an id that is in both from
    // giving two rows. Zero counts are dropped, so an item used up on one side equals an item
    // absent on the other.
    client: ({ Bag }, { currencies }) =>
      [...new Set([...currencies, ...Bag.GetBagAllItem.map(({ itemId }) => itemId)])]
        .map((id) => [id, Bag.getCountByItem(id)])
        .filter(([, count]) => count),
    server: (_, { items }) => {
      // An item may lie in both bags; the set leaves one id, which is then counted once.
      const held = [...items.bag, ...items.timeBag].map(({ itemId }) => itemId);
      return [...new Set([...CURRENCIES, ...held])].map((id) => [id, items.count(id)]).filter(([, count]) => count);
    },
  },
  bonuses: {
    client: ({ Bonus }, { bonuses }) => bonuses.map((id) => [id, Bonus.GetBonusTotalValue(id)]),
    server: (_, ctx) => IDS.bonuses.map((id) => [id, bonusTotal(ctx, id)]),
  },
  fields: {
    client: ({ Field }) => Field.plantDatas.map((each) => [each.plantId, each.flowerId, each.harvestTime, each.status]),
    server: ({ plants }) => plants.map((each) => [each.plantId, each.flowerId, each.harvestTime, each.status]),
  },
  tables: {
    client: ({ FlowerSell }) =>
      FlowerSell.FlowerSellDataMap.map((each) => [each.position, each.flowerArtId, each.count, each.refreshTime]),
    server: ({ displayTables }) =>
      displayTables.map((each) => [each.position, each.flowerArtId, each.count, each.refreshTime]),
  },
  orderBoard: {
    // Without a board the row is `refreshes` with an empty cell, which does not equal a server row
    // of `refreshes 0`.
    client: ({ FlowerOrder: { totalOrderData: board } }) => [
      ['refreshes', board?.times],
      ...(board?.orderList.values() ?? []).map((each) => [each.position, each.npcId, each.status, each.cooldown]),
    ],
    server: ({ orderBoard: { refreshes, orders } }) => [
      ['refreshes', refreshes],
      ...orders.map((each) => [each.position, each.npcId, each.status, each.cooldown]),
    ],
  },
  customers: {
    // A position without a flower gives no row, on either side.
    client: ({ CustomerOrder: { OrderList } }) =>
      OrderList.flatMap((each) => (each.flowerArtId ? [[each.position, each.id, each.refreshTime]] : [])),
    server: ({ customers: { orders } }) =>
      orders.flatMap((each) => (each.flowerArtId ? [[each.position, each.id, each.refreshTime]] : [])),
  },
  shop: {
    client: ({ ShopUpgrade: { ShopUpgrade: shop } }) => [
      ['scene', shop.sceneId],
      ['skin', shop.skin],
      ['tasks', ...shop.taskReward],
    ],
    // Only rows are sorted, not the cells within them. Claimed tasks 1 and 2 must be in the same
    // order on both sides, since `tasks 1 2` differs from `tasks 2 1`.
    server: ({ shop, decoration }) => [
      ['scene', shop.sceneId],
      ['skin', decoration.skin],
      ['tasks', ...shop.claimedTasks],
    ],
  },
  flowers: {
    // Takes all values of a record in key order, so both sides must build their records with the
    // same keys in the same order.
    client: ({ Flowers }) => Flowers.TotalUnlockFlowerDatas.map((record) => Object.values(record)),
    server: ({ flowers }) => flowers.records.map((record) => Object.values(record)),
  },
  vases: {
    client: ({ Flowers }, { vases }) => vases.filter((id) => Flowers.IsFlowerVaseProgress(id)).map((id) => [id]),
    server: ({ flowers }) => flowers.claimedVases.map((id) => [id]),
  },
  clothes: {
    // A type that was emptied on purpose holds a 0.
    client: ({ Cloth }) => Cloth.PlayerCloth.values().flatMap((id) => (id > 0 ? [[id]] : [])),
    server: ({ clothes }) => clothes.map((id) => [id]),
  },
  limits: {
    // An id without an entry counts as 0 on both sides, so each listed id gives a row even before
    // its first use.
    client: ({ Activity, AD }, { products, adverts }) => [
      ...products.map((id) => [id, Activity.GetGiftLimit(id)]),
      ...adverts.map((id) => [id, AD.GetADInfo(id)?.redNum ?? 0]),
    ],
    server: ({ recharge, adverts }) => [
      ...IDS.products.map((id) => [id, recharge.bought[id] ?? 0]),
      ...IDS.adverts.map((id) => [id, adverts.views[id] ?? 0]),
    ],
  },
  employees: {
    client: ({ Employee }) =>
      Employee.EmployeeListByOwned().map(({ info }) => [info.id, info.level, info.exp, info.breakLv, ...info.reward]),
    server: ({ employees }) =>
      employees.map((each) => [each.employeId, each.level, each.exp, each.breakLv, ...each.reward]),
  },
} satisfies Record<string, Topic>;

/** These are fetched when their screen opens, and have to be true while it is open. */
const ON_SCREEN = {
  mail: {
    // The server lists its whole mailbox, so a mail of a type that is not in `mailTypes` would
    // appear on its side alone.
    client: ({ Email }, { mailTypes }) =>
      mailTypes.flatMap((type) => Email.MailData.GetMailListByType(type)).map(({ mailId, status }) => [mailId, status]),
    server: ({ mailbox }) => mailbox.mails.map(({ mailId, status }) => [mailId, status]),
  },
  friends: {
    client: ({ friendManager }) => friendManager.friendDataArr.map(({ userId }) => [userId]),
    server: ({ friends }) => friends.map((userId) => [userId]),
  },
  stalls: {
    // Locked stalls are skipped, and the server's rows give a stall without a listing a count of
    // 0.
    client: ({ tradeManager }) =>
      (tradeManager.myTradeInfo?.gridDataArr ?? []).flatMap((stall) =>
        stall?.isUnLock ? [[stall.position, stall.times, stall.num]] : [],
      ),
    server: ({ market }) =>
      market.stalls.map(({ position, times, listing }) => [position, times, listing?.goods.count ?? 0]),
  },
  signIn: {
    client: ({ Activity }) => Activity.signIn.DailySignDt?.signDay.map((day) => [day]) ?? [],
    server: ({ signedDays }) => signedDays.map((day) => [day]),
  },
  tour: {
    // The area ids are written out because this runs in the client. An area without data gives no
    // row.
    client: ({ Pve }) =>
      [1, 2, 3, 4, 5, 6].flatMap((id) => Pve.getTourData(id) ?? []).map((area) => [area.areaId, area.id, area.status]),
    server: ({ tour }) => Object.entries(tour).map(([id, { levelId, status }]) => [Number(id), levelId, status]),
  },
  cart: {
    client: ({ Pve: { HuacheData: cart } }) => [[cart?.level, cart?.startTime, ...(cart?.levelReward ?? [])]],
    server: ({ cart }) => [[cart.level, cart.startTime, ...cart.claimedLevels]],
  },
  guild: {
    client: ({ Guild: { guild } }) => [[guild?.guildId, guild?.level, guild?.gold, guild?.memberCnt]],
    server: (_, ctx) => [guildOf(ctx)].map((guild) => [guild.id, guild.level, guild.gold, memberIds(guild).length]),
  },
  donations: {
    // Kinds with a count of 0 are left out here, while the server's rows hold whatever is in
    // `counts`.
    client: ({ Guild: { guildData } }) => [
      ...(guildData?.donateInfo?.donate ?? []).filter(({ cnt }) => cnt > 0).map(({ id, cnt }) => [id, cnt]),
      ['boxes', ...(guildData?.donateRewardIds ?? [])],
    ],
    server: ({ donations }, ctx) => [
      ...Object.entries(donations.counts).map(([id, count]) => [Number(id), count]),
      ['boxes', ...claimedBoxes(ctx, Function_ID.Guild_donate_1021)],
    ],
  },
  competition: {
    client: ({ guildMatchManager: { matchData, ownIsTasking } }) => [
      [matchData?.matchLv, matchData?.score, ownIsTasking],
    ],
    // The last cell tells whether an entry on the board is taken by this player. It is always
    // `true` or `false`, so an undefined flag in the client would not match it.
    server: (_, ctx) => {
      const { tier, score, board } = ownCompetitor(ctx);
      return [[tier, score, board.some(({ take }) => take?.userId === ctx.userId)]];
    },
  },
  teams: {
    // Teams that have not been loaded give no rows, which equals a player without teams.
    client: ({ Activity }) =>
      Activity.teams.MultipleTeamViewData?.teamInfoList.map(({ info }) => [info.teamId, info.friendId, info.score]) ??
      [],
    server: ({ teamUp }) => teamUp.teams.map(({ slot, partnerId, score }) => [slot, partnerId, score]),
  },
} satisfies Record<string, Topic>;

/**
 * Reads the topics one after another, the client first and the server right after it, to keep the
 * two readings of a topic close in time.
 */
async function bothSides(game: AnyGame, topics: Record<string, Topic>) {
  const sides = { client: {}, server: {} };
  // Joining makes a number equal to the same number as text, and null equal to undefined, as both
  // become an empty cell. `[7, undefined, 2]` becomes `7  2`, with two spaces. The sort goes by
  // text, so `10` comes before `2`, alike on both sides.
  const inOrder = (rows: Rows) => rows.map((row) => row.join(' ')).sort();
  for (const [name, { client, server }] of Object.entries(topics)) {
    Object.assign(sides.client, { [name]: inOrder(await inClient(game, client, IDS)) });
    Object.assign(sides.server, { [name]: inOrder(game.onServer(server)) });
  }
  return sides;
}

/** Compares what the client always knows with the server's, and also what the screens that are named show. */
export async function assertAgreement(game: AnyGame, ...shown: readonly (keyof typeof ON_SCREEN)[]): Promise<void> {
  const topics = { ...ALWAYS_KNOWN, ...Object.fromEntries(shown.map((name) => [name, ON_SCREEN[name]])) };
  const first = await bothSides(game, topics);
  // A first mismatch is not yet a failure. Both sides are read anew after the pause, and only a
  // difference in that second reading throws, with the topic names as keys in the message.
  if (isDeepStrictEqual(first.client, first.server)) return;
  // Each side counts the water up by itself, and they need not do so in the same frame.
  await game.idle(1.5);
  const { client, server } = await bothSides(game, topics);
  deepStrictEqual(client, server);
}
