/*
 * Tests the guild economy through the server's calls: donations, gifts, the black market and
 * flower houses, then the neighbours' share in them. A test logs in players with arrangements
 * applied, makes calls, and moves the server's clock to cross a day or let crops ripen. `call`
 * expects success, while `attempt` gives back the outcome as text, such as a refusal or `ok`.
 * State builds up within a test, so the order of its steps matters.
 */
import { FLOWERS } from '@content/flowers/catalogue';
import { Donation, FIRST_GIFT, GUILD_EXP, HOUSE_KEY, QUICK_HOUSE } from '@content/guildeco/catalogue';
import { COIN, GEM, GUILD_GOLD, RICH_SOIL } from '@content/items/catalogue';
import { withFlowers } from '@tests/harness/arrange/flowers';
import { inGuild, inGuildOf, withOwnGuild } from '@tests/harness/arrange/guild';
import { guildMates, withDonors } from '@tests/harness/arrange/guildeco';
import type { Arrangement } from '@tests/harness/Hands';
import { owning, SETTLED, settledPlayer } from '@tests/harness/players';
import { cropOf } from '@tests/harness/sample';
import { beforeEach, describe, expect, test } from 'vitest';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { HouseOpenType, HouseState, SETTLEMENT_PERIOD } from '@/game/guildeco/guildecoApi';
import { dayStart, SECONDS_PER_DAY } from '../rules/calendar';
import { guildOf } from '../rules/guilds';
import { type TestPlayer, TestServer } from '../testing/TestServer';

const FIRST_BOX = 1021001;
const LOCKED_HOUSE = 5;
const HOUSE = QUICK_HOUSE.id;
/**
 * The first two flowers of the catalogue and its last one. The tests plant `A` and `B` after
 * `withFlowers(A, B)`, which leaves the last as one the player has not grown.
 */
const [A = 0, B = 0, NOT_CULTIVATED = 0] = [...FLOWERS.slice(0, 2), ...FLOWERS.slice(-1)].map(({ id }) => id);
const { GuildGold, Item } = HouseOpenType;

let server: TestServer;
beforeEach(async () => {
  // A new server for each test, so clock, guilds and gifts do not carry over.
  server = await TestServer.start();
});

const player = (name: string, ...more: Arrangement[]) => server.login(name, settledPlayer, ...more);

/**
 * Reads the guild as the server holds it, for values that the replies do not show; nothing is
 * changed.
 */
const storedGuild = (member: TestPlayer) => member.edit((_, ctx) => guildOf(ctx));
const gifts = async (member: TestPlayer) => (await member.call('guild.getGiftIdList')).list;

test('a player without a guild is refused everything', async () => {
  const loner = await player('loner');
  const calls: [string, ...unknown[]][] = [
    ['guild.donate', Donation.Coins],
    ['game.commonProgressReward', FIRST_BOX],
    ['guild.batchDraw'],
    ['guild.drawGradient'],
    ['guild.kan'],
    ['guild.enableHouse', HOUSE, Item],
    ['guild.getUserInfo', [1]],
  ];
  // The api name is passed as the message, so a failure tells which call got through.
  for (const call of calls) expect(await loner.attempt(...call), call[0]).toBe('NotInGuild');
});

describe('donations', () => {
  test('are limited, capped unless they are items, raise the level, and start afresh each day', async () => {
    const ann = await player('ann', withOwnGuild(), owning({ [RICH_SOIL]: 10 }));
    const donate = async (id: number, times: number) => {
      for (let made = 0; made < times; made++) await ann.call('guild.donate', id);
      // One attempt beyond the allowance proves that the limit is exactly `times`, not merely at
      // least that.
      expect(await ann.attempt('guild.donate', id)).toBe('LimitReached');
    };
    expect(await ann.attempt('game.commonProgressReward', FIRST_BOX)).toBe('NotFinished');
    await donate(Donation.Gems, 3);
    await donate(Donation.Coins, 5);
    await donate(Donation.Soil, 3);
    // Gems and coins together stop at the caps of 120 and 240. Soil, being an item, adds its 60
    // and 120 on top, which gives 180 and 360.
    expect(await ann.call('guild.donateInfo')).toMatchObject({
      guildDonate: 230,
      donateLimit: { [GUILD_EXP]: 120, [GUILD_GOLD]: 240 },
      exp: 120 + 60,
      gold: 240 + 120,
    });
    // Five coin donations cost 1500, so 300 for each.
    expect(ann.count(COIN)).toBe(SETTLED.gold - 1500);
    expect((await ann.call('game.commonProgressReward', FIRST_BOX)).rewardIds).toEqual([50]);
    expect(await ann.attempt('game.commonProgressReward', FIRST_BOX)).toBe('AlreadyClaimed');
    expect(await ann.attempt('guild.donate', 99)).toBe('NotFound');

    // A full day later the donated total and the claimed boxes are empty again, and donating is
    // allowed once more.
    server.advance(SECONDS_PER_DAY);
    expect(await ann.call('guild.donateInfo')).toMatchObject({ guildDonate: 0, donateRewardIds: [] });
    await ann.call('guild.donate', Donation.Gems);
    // The stored 20 is less than the 180 earned the day before: a rise in level uses up experience
    // instead of letting it add up.
    expect(storedGuild(ann)).toMatchObject({ level: 2, exp: 20 });
  });
});

describe('gifts', () => {
  test('come from a first donation, a gift item and a neighbour a day, and open once and in time', async () => {
    const ann = await player('ann', withOwnGuild());
    const stranger = await player('stranger', withOwnGuild('别家商会'));
    // This one is there before anybody in the test has donated: it is the neighbour's gift of the
    // day.
    expect(await gifts(ann)).toHaveLength(1);
    await ann.call('guild.donate', Donation.Coins);
    // The second donation is made on purpose: the list below has three gifts, not four, so only
    // the first donation of the day brought one.
    await ann.call('guild.donate', Donation.Coins);
    ann.edit(owning({ [FIRST_GIFT]: 1 }));
    // The gift item turns into a guild gift on arrival and does not stay in the bag.
    expect(ann.count(FIRST_GIFT)).toBe(0);
    expect((await gifts(ann)).map(({ id }) => id)).toEqual([1, 2, 3]);

    // Gift ids belong to a guild, so a player of another guild cannot reach this one.
    expect(await stranger.attempt('guild.draw', 2)).toBe('NotFound');
    expect(await ann.call('guild.draw', 2)).toMatchObject({ drawCnt: 1, giftScore: 10 });
    expect(await ann.attempt('guild.draw', 2)).toBe('AlreadyClaimed');
    server.advance(SECONDS_PER_DAY);
    // Gift 3 was left unopened yesterday, which sets expiry apart from the `AlreadyClaimed` of
    // gift 2.
    expect(await ann.attempt('guild.draw', 3)).toBe('GiftExpired');
    // 10 from yesterday's gift plus what today's new gift adds. The expired ones add nothing, but
    // the score itself lasts beyond the day.
    expect((await ann.call('guild.batchDraw')).giftScore).toBe(20);
    expect(await ann.attempt('guild.batchDraw')).toBe('NoGiftToOpen');
  });

  test('that are rare stop at the daily cap, and one that others have used up is gone', async () => {
    const ann = await player('ann', inGuild(), withDonors(5, Donation.Gems));
    ann.edit((_, ctx) => {
      // Eight openers are written straight into the newest gift, which uses it up without logging
      // in eight players.
      ctx.records('guildGifts').get(guildOf(ctx).id).gifts.at(-1)?.openedBy.push(1, 2, 3, 4, 5, 6, 7, 8);
    });
    await ann.call('guild.batchDraw');
    const { list, rareNum } = await ann.call('guild.getGiftIdList');
    // Of the five donors' gifts one is used up and three reach the daily cap, which leaves exactly
    // one unopened. The used-up gift must not show in the list, so `others` has to be empty.
    const [unopened, ...others] = list.filter(({ draw }) => !draw);
    expect([rareNum, others]).toEqual([3, []]);
    expect(await ann.attempt('guild.draw', unopened?.id)).toBe('RareGiftsUsedUp');
    server.advance(SECONDS_PER_DAY);
    // The count of rare gifts opened starts again with the new day.
    expect((await ann.call('guild.getGiftIdList')).rareNum).toBe(0);
  });

  test('fill six boxes, of which the last pays once for each score', async () => {
    const ann = await player('ann', withOwnGuild());
    // Pairs of points added and boxes that may then be opened. The first 3880 open all six; 1999
    // more open none, and a single further point opens one, so the last box pays again for another
    // 2000.
    for (const [score, boxes] of [
      [3880, 6],
      [1999, 0],
      [1, 1],
    ] as const) {
      ann.edit((_, ctx) => {
        guildOf(ctx).giftScore += score;
      });
      for (let box = 0; box < boxes; box++) await ann.call('guild.drawGradient');
      // Running into the refusal shows that no more boxes than expected were open.
      expect(await ann.attempt('guild.drawGradient')).toBe('GiftScoreTooLow');
    }
  });
});

describe('the black market', () => {
  test('allows one cut and one purchase a day, in its hours', async () => {
    const ann = await player('ann', withOwnGuild());
    expect(await ann.attempt('guild.kanBuy')).toBe('BargainFirst');
    const { kanPrice } = await ann.call('guild.kan');
    expect(await ann.attempt('guild.kan')).toBe('AlreadyBargained');
    await ann.call('guild.kanBuy');
    expect(await ann.attempt('guild.kanBuy')).toBe('AlreadyBoughtToday');
    // The price starts at 100 gems and falls by what was cut: a cut of 12 would leave 88 to pay.
    // The purchase brings one house key.
    expect([ann.count(GEM), ann.count(HOUSE_KEY)]).toEqual([SETTLED.diamonds - 100 + kanPrice, 1]);

    // Moves to midnight exactly, when the market is still closed; it is open 300 seconds later.
    server.advance(dayStart(server.now) + SECONDS_PER_DAY - server.now);
    expect(await ann.attempt('guild.kanInfo')).toBe('ActivityClosed');
    server.advance(300);
    // The player is told of the opening by a push, without having asked.
    expect(ann.pushes.at(-1)).toMatchObject({ redDotType: RedDotType.guildBargain });
    expect(await ann.call('guild.kanInfo')).toMatchObject({ haveKan: false, haveBuy: false, kanPrice: 0, kanCnt: 0 });
  });

  test('keeps a fifth of its price, however many cut it, and the neighbours leave the player a full cut', async () => {
    const ann = await player('ann', withOwnGuild());
    ann.edit((_, ctx) => {
      // Takes up to 25 neighbours who already have a guild and moves them into Ann's, so that
      // there are more cutters than the price can bear.
      for (const id of ctx.neighbourIds.filter((each) => ctx.peek(each).membership.guildId).slice(0, 25)) {
        const mate = ctx.other(id);
        inGuildOf(ann.userId)(mate.player, mate);
      }
    });
    for (let turn = 0; turn < 25; turn++) server.standIn.neighbours.act('bargainForGuild', ann.userId);
    // Ann cuts after the neighbours have had 25 turns, and still gets at least 4.
    expect((await ann.call('guild.kan')).mePrice).toBeGreaterThanOrEqual(4);
    ann.edit((_, ctx) => {
      // Lets the mates who have not cut yet do so, skipping the others because a second cut would
      // be refused.
      for (const mate of guildMates(ctx)) if (mate.player.bargaining.cutIn === 0) mate.call('guild.kan');
    });
    // With a price of 100, cuts stop at 80 and a fifth is left to pay.
    expect((await ann.call('guild.kanInfo')).kanPrice).toBe(80);
  });
});

describe('a flower house', () => {
  // Writes the four plots as the client sends them, with 0 for an empty one: `layout(A, B)` gives
  // plot 1 `A`, plot 2 `B`, and 0 for plots 3 and 4.
  const layout = (...flowerIds: number[]) => [0, 1, 2, 3].map((at) => `${at + 1}#${flowerIds[at] ?? 0}`).join(';');
  // One key opens a house once, so a gardener who opens it has none left for a second time.
  const gardener = [withFlowers(A, B), owning({ [HOUSE_KEY]: 1 })];

  test('refuses what its rules do not allow', async () => {
    const ann = await player('ann', withOwnGuild(), ...gardener);
    // Bob is a plain mate without a key, so he lacks both the power to spend guild gold and the
    // item to pay with.
    const bob = await player('bob', inGuildOf(ann.userId));
    // Played from top to bottom against one house. The `ok` rows change its state, and the
    // refusals after them depend on that: planting is refused until the house is opened, and
    // harvesting finds nothing until something is planted.
    const steps: [TestPlayer, outcome: string, api: string, ...args: unknown[]][] = [
      [ann, 'GuildLevelTooLow', 'guild.houseData', LOCKED_HOUSE],
      [ann, 'GuildLevelTooLow', 'guild.enableHouse', LOCKED_HOUSE, Item],
      [ann, 'NotEnoughGuildFunds', 'guild.enableHouse', HOUSE, GuildGold],
      [bob, 'NoGuildPower', 'guild.enableHouse', HOUSE, GuildGold],
      [bob, 'NotEnoughItems', 'guild.enableHouse', HOUSE, Item],
      [ann, 'BadArguments', 'guild.enableHouse', HOUSE, 3],
      [ann, 'HouseNotRunning', 'guild.plant', HOUSE, layout(A)],
      [ann, 'ok', 'guild.enableHouse', HOUSE, Item],
      [ann, 'HouseRunning', 'guild.enableHouse', HOUSE, Item],
      [ann, 'NothingInHouse', 'guild.harvest', HOUSE],
      [ann, 'BadArguments', 'guild.plant', HOUSE, layout()],
      [ann, 'BadArguments', 'guild.plant', HOUSE, layout(A, A)],
      [ann, 'BadArguments', 'guild.plant', HOUSE, `${layout(A)};5#${B}`],
      [ann, 'FlowerNotCultivated', 'guild.plant', HOUSE, layout(NOT_CULTIVATED)],
      [ann, 'FlowerNotCultivated', 'guild.plant', HOUSE, '1#x;2#0;3#0;4#0'],
      [ann, 'ok', 'guild.plant', HOUSE, layout(A)],
      [ann, 'NothingRipe', 'guild.harvest', HOUSE],
      [ann, 'AlreadyClaimed', 'guild.harvestPast', HOUSE],
    ];
    for (const [who, outcome, ...call] of steps) expect(await who.attempt(...call), String(call)).toBe(outcome);
  });

  test('pays only the last crop for flowers that had no time to ripen', async () => {
    const ann = await player('ann', withOwnGuild(), ...gardener);
    const before = ann.count(A);
    await ann.call('guild.enableHouse', HOUSE, Item);
    // Planting ten seconds before the house closes leaves no time for the first crop to ripen.
    server.advance(QUICK_HOUSE.seconds - 10);
    await ann.call('guild.plant', HOUSE, layout(A));
    server.advance(QUICK_HOUSE.seconds);
    // The empty `eReward` shows that no early crop is owed; the settlement then pays a single one.
    expect((await ann.call('guild.houseData', HOUSE)).houseData.reward?.eReward).toBe('');
    await ann.call('guild.harvestPast', HOUSE);
    expect(ann.count(A)).toBe(before + cropOf(A));
  });

  test('pays each planter two crops and no more, also when it is opened again in between', async () => {
    const ann = await player('ann', withOwnGuild(), ...gardener);
    const bob = await player('bob', inGuildOf(ann.userId), ...gardener);
    // Counted after the arrangements, so flowers the players were given at the start do not blur
    // the result.
    const before = [ann.count(A), bob.count(A)];
    await ann.call('guild.enableHouse', HOUSE, Item);
    for (const planter of [ann, bob]) await planter.call('guild.plant', HOUSE, layout(A));
    // Long enough for the first crop to ripen while the house is still running.
    server.advance(100);
    await ann.call('guild.harvest', HOUSE);
    expect((await ann.call('guild.plant', HOUSE, layout(A))).myReward.pReward).toEqual({ fReward: '', eReward: '' });
    // Planting again after a harvest does not earn another early crop in the same run.
    expect(await ann.attempt('guild.harvest', HOUSE)).toBe('CropCollected');
    // Bob plants anew without having harvested. He can collect nothing right after, yet the totals
    // at the end still give him two crops.
    await bob.call('guild.plant', HOUSE, layout(A, B));
    expect(await bob.attempt('guild.harvest', HOUSE)).toBe('NothingRipe');

    server.advance(QUICK_HOUSE.seconds);
    expect((await bob.call('guild.harvestPast', HOUSE)).houseData.status).toBe(HouseState.Openable);
    // Bob opens the house again with his own key before Ann has settled, to see whether the new
    // run wipes out what she is owed.
    await bob.call('guild.enableHouse', HOUSE, Item);
    expect((await ann.call('guild.houseData', HOUSE)).houseData.reward?.period).toBe(SETTLEMENT_PERIOD);
    // Ann collects for the ended run while the new one goes on, and the second attempt shows that
    // it pays once.
    expect((await ann.call('guild.harvestPast', HOUSE)).houseData.status).toBe(HouseState.Running);
    expect(await ann.attempt('guild.harvestPast', HOUSE)).toBe('AlreadyClaimed');
    // Ann got one crop early and one at the settlement; Bob, who harvested nothing early, must
    // come out the same.
    expect([ann.count(A), bob.count(A)]).toEqual(before.map((count) => count + 2 * cropOf(A)));
  });
});

test('the neighbours of a guild donate, open gifts, bargain, and open and plant a house', async () => {
  const ann = await player('ann', inGuild());
  // `tendGuildHouses` comes twice because opening a house and planting it take separate turns.
  for (const habit of ['donateToGuild', 'openGuildGifts', 'bargainForGuild', 'tendGuildHouses', 'tendGuildHouses']) {
    server.standIn.neighbours.act(habit, ann.userId);
  }
  expect((await ann.call('guild.donateInfo')).guildDonate).toBeGreaterThan(0);
  expect(storedGuild(ann).giftScore).toBeGreaterThan(0);
  expect((await ann.call('guild.kanDetail', 0)).kanList).toHaveLength(1);
  const { flowerHouseList } = await ann.call('guild.flowerHouseList');
  // The neighbours choose the house, so the test looks for the one that is running.
  const houseId = flowerHouseList.find(({ status }) => status === HouseState.Running)?.houseId ?? 0;
  expect((await ann.call('guild.housePlantInfo', houseId)).otherList).toHaveLength(1);
  // Ann has done nothing herself, so the gift, the bargain and the planting are still open to her
  // and their dots are lit.
  expect(await ann.call('redDot.getRedDot')).toMatchObject({ guildGift: 1, guildBargain: 1, guildPlant: 1 });
});
