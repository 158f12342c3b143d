/*
 * Plays the guild's donations, gifts, flower houses and black market as a player would, by tapping
 * through a started game, and compares what is on screen with the requests sent, the bag and the
 * server's own guild record. Each test starts a fresh game, usually through `atPanel`, so nothing
 * carries over from one to the next. Arrangements put the server into the wanted state first; the
 * taps follow, with clock skips and injected faults in between. The tests after the four groups
 * cross several screens at once and cover repeated taps, slow replies, lost contact and refused
 * data.
 */
import { FLOWERS } from '@content/flowers/catalogue';
import { DONATION_JUMP, Donation, FIRST_GIFT, HOUSE_KEY, QUICK_HOUSE } from '@content/guildeco/catalogue';
import { COIN, GEM, RICH_SOIL } from '@content/items/catalogue';
import { dayStart, SECONDS_PER_DAY } from '@server/rules/calendar';
import { guildOf } from '@server/rules/guilds';
import { withFlower, withFlowers } from '@tests/harness/arrange/flowers';
import { inGuild, inGuildOf, withOwnGuild } from '@tests/harness/arrange/guild';
import { guildMates, withDonors } from '@tests/harness/arrange/guildeco';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import type { ViewName } from '@tests/harness/Probe';
import { owning, SETTLED, settledPlayer } from '@tests/harness/players';
import { cropOf, itemName, textOf } from '@tests/harness/sample';
import { openGuild } from '@tests/harness/steps/guild';
import { tapImpatiently } from '@tests/harness/steps/impatience';
import { closeReward, tapBlank } from '@tests/harness/steps/items';
import { wears } from '@tests/harness/steps/marks';
import { confirm } from '@tests/harness/steps/shop';
import { describe, expect, test, vi } from 'vitest';
import { GuildJobTitle } from '@/game/guild/guildApi';
import { HouseOpenType, HouseState } from '@/game/guildeco/guildecoApi';
import { HousePlantPosItem } from '@/game/guildeco/houses/HousePlantPosItem';
import { PlantFlowerItem } from '@/game/guildeco/houses/PlantFlowerItem';

/**
 * The order follows the catalogue, so `B` is the flower that a later test names as `FLOWERS[1]`.
 * The defaults are there for the type checker; 0 is also what an empty slot holds, so a catalogue
 * with fewer than five flowers would make these tests meaningless.
 */
const [A = 0, B = 0, C = 0, D = 0, E = 0] = FLOWERS.map(({ id }) => id);

/**
 * Several views can be open on top of one another, so the caller has to say whose close button is
 * meant.
 */
const close = (game: Game, within: ViewName) => game.tapNamed('close', { within });
/**
 * Reads the guild on the server, not the client's copy, which makes it the reference for what a
 * screen should show. Tests that need a value from before an action take the number out first, as
 * with `gold`.
 */
const storedGuild = (game: Game) => game.onServer((_, ctx) => guildOf(ctx));

/**
 * The extra arrangements come after `settledPlayer` and are in place before the guild hall opens,
 * so the hall loads a finished state. A test that wants the state to change under an open screen
 * has to use `game.onServer` afterwards instead.
 */
async function atPanel(...more: Arrangement[]): Promise<Game> {
  const game = await startGame({ player: [settledPlayer, ...more] });
  await openGuild(game);
  return game;
}

describe('donations', () => {
  test('go up to the limit and fill a box, which is still claimed after a reload, until midnight', async () => {
    const game = await atPanel(inGuild(), (_, ctx) => ctx.items.set(RICH_SOIL, 1));
    const { gold } = storedGuild(game);
    const donate = (nth: number) => game.tapText('捐献', { within: 'GuildDonateView', nth });
    await game.tapNamed('gongxian');
    // The third donation opens an item tip instead of donating, which the request count below
    // confirms.
    await donate(2);
    await game.waitForView('PropTipView');
    await tapBlank(game);
    // Six taps against a limit of five: the sixth has to end in the spoken notice.
    for (let made = 0; made < 6; made++) await donate(0);
    await game.waitFor(textOf('guid_say1'));
    // Seven donate buttons were tapped in total, but the one answered by the tip and the one over
    // the limit send nothing. The five that count cost 300 coins apiece, 1500 together, and bring
    // the guild 20 apiece, hence `gold + 100`.
    expect(game.requests('guild.donate')).toHaveLength(5);
    expect(game.bagCount(COIN)).toBe(SETTLED.gold - 1500);
    expect(game.texts('GuildDonateView')).toEqual(expect.arrayContaining(['5/5', String(gold + 100)]));
    await game.tapNamed('help', { within: 'GuildDonateView' });
    expect(game.texts('GuildDonateView')).toEqual(expect.arrayContaining(['50/140', '100/280']));
    await tapBlank(game);

    expect(wears(game, 'milestoneBox', 'redDot')).toBe(true);
    await game.tapNamed('milestoneBox', { nth: 0 });
    await closeReward(game);
    expect(wears(game, 'milestoneBox', 'redDot')).toBe(false);

    // The jump opens the screen before the guild has come.
    await game.reload();
    game.server.faults.delay('guild.guildInfo', 600);
    game.modules.Jumpto.JumpTo(DONATION_JUMP);
    await game.waitFor('5/5');
    // The box is tapped a second time here, after the reload, and the outcome must still be one
    // request and one key.
    await game.tapNamed('milestoneBox', { nth: 0 });
    expect(game.requests('game.commonProgressReward')).toHaveLength(1);
    expect(game.bagCount(HOUSE_KEY)).toBe(1);

    // A skip of one whole day crosses midnight exactly once, whatever time of day the game started
    // at.
    await game.skip({ seconds: SECONDS_PER_DAY });
    await game.waitFor('0/5');
    expect(await game.sees('5/5')).toBe(false);
  });

  test('earn the guild no more than the day’s cap, which is said, beside what others give meanwhile', async () => {
    const game = await atPanel(inGuild());
    await game.tapNamed('gongxian');
    await game.waitFor('0/5');
    // The mates donate while the screen is already open, so the funds it showed on opening are out
    // of date from here on.
    game.onServer(withDonors(2));
    // Five taps use up the first kind's daily count, and two of the second kind still pass without
    // the notice. The third tap on the second kind, below, is the one that meets the cap.
    for (const nth of [0, 0, 0, 0, 0, 1, 1]) await game.tapText('捐献', { within: 'GuildDonateView', nth });
    expect(await game.sees(/已达上限$/)).toBe(false);
    await game.tapText('捐献', { within: 'GuildDonateView', nth: 1 });
    await game.waitFor(/已达上限$/);
    // Read from the server after the last donation, so the number includes the mates' share. The
    // screen must show that same sum, and so must the tip that opens from it.
    const funds = String(storedGuild(game).gold);
    await game.tap({ text: funds, within: 'GuildDonateView' });
    await game.waitFor({ text: funds, within: 'PropTipView' });
  });

  test('that raise the guild’s level show it in the hall', async () => {
    const game = await atPanel(inGuild(), (_, ctx) => {
      const guild = guildOf(ctx);
      // One point short of what the table asks for the current level, so that a single donation is
      // enough to raise it.
      guild.exp = ctx.tables.row('guild_lv', guild.level).exp - 1;
    });
    await game.tapNamed('gongxian');
    await game.tapText('捐献', { within: 'GuildDonateView', nth: 0 });
    await close(game, 'GuildDonateView');
    await game.waitFor({ text: String(storedGuild(game).level), within: 'GuildView' });
  });

  test('do not open by themselves once the hall was given up', async () => {
    const game = await startGame({ player: [settledPlayer, inGuild()] });
    game.allowErrors(/timeout/);
    const { ResLoader } = await import('@/base/ResLoader');
    // With no argument the stub returns undefined for one call, so that view is not loaded; later
    // calls run the real method. It has to be set after the game has started and right before the
    // jump, or another view's loading would use it up.
    vi.spyOn(ResLoader.prototype, 'loadView').mockReturnValueOnce();
    game.modules.Jumpto.JumpTo(DONATION_JUMP);
    // Leaves time for a donation screen that was waiting on the hall to appear; checked at once,
    // the empty list would prove nothing.
    await game.idle(6);
    expect(game.openViews()).toEqual([]);
  });
});

describe('gifts', () => {
  test('are opened singly and all at once, fill the score box, and run out', async () => {
    // A player's name may look like markup. The gift line is expected to contain the tags as plain
    // characters, so a text field that interpreted them would fail the wait below.
    const MARKUP = '<b>园丁</b>';
    // Four of the gifts come from gem donations and land on the rare tab, one more than the three
    // that may be opened there in a day. The renaming stands last in the list, after the donors
    // have been arranged.
    const game = await atPanel(inGuild(), withDonors(1), withDonors(4, Donation.Gems), (_, ctx) => {
      for (const { player } of guildMates(ctx)) player.profile.name = MARKUP;
    });
    expect(wears(game, 'liwu', 'redDot')).toBe(true);
    await game.tapNamed('liwu');
    await game.waitFor(`${MARKUP}${textOf(`guild_gift_words_${FIRST_GIFT + 1}`)}${itemName(FIRST_GIFT + 1)}`);
    // Nothing has been opened yet, so the box must answer with the notice that the score is too
    // low.
    await game.tapNamed('scoreBox');
    await game.waitFor(/礼物积分还不够/);

    await game.tapText('稀有');
    await game.tapText('领取', { nth: 0 });
    await closeReward(game);
    expect(game.texts('GuildGiftView')).toEqual(expect.arrayContaining(['(1/8)', '20/30', '今日可领取稀有礼物：1/3']));
    // Gives the list time to settle into its new order before positions are compared.
    await game.advance({ seconds: 1 });
    // The opened gift has moved below the other three.
    expect((await game.waitFor('已领取')).point.y).toBeLessThan((await game.waitFor({ text: '领取', nth: 2 })).point.y);
    await game.tapText('一键领取');
    await closeReward(game);
    await game.waitFor('今日可领取稀有礼物：3/3');
    // With the daily count at 3/3, both buttons must be turned down by the client itself: the
    // request counts below stay at one for a single opening and one for opening all.
    for (const text of ['一键领取', '领取']) await game.tapText(text);
    await game.waitFor('今日可领取稀有礼物奖励次数已达上限');
    expect([game.requests('guild.draw').length, game.requests('guild.batchDraw').length]).toEqual([1, 1]);
    // One rare gift is still unopened, but the day's count is used up, so the dot must be off.
    expect(wears(game, 'giftTab2', 'redDot')).toBe(false);

    await game.tapNamed('scoreBox');
    await closeReward(game);
    expect(game.texts('GuildGiftView')).toEqual(expect.arrayContaining([textOf('guild_score_box_2'), '50/100']));
    // Three rare gifts give 3 gems apiece, and the remaining 10 belong to the score box, the one
    // other reward claimed here: 19 on top of the starting gems.
    expect(game.bagCount(GEM)).toBe(SETTLED.diamonds + 3 * 3 + 10);
    await game.skip({ seconds: 12 * 3600 });
    await game.waitFor('已超时');
  });

  test('that a mate opened while the socket was down count in the score box', async () => {
    const game = await atPanel(inGuild(), withDonors(4));
    await game.tapNamed('liwu');
    await game.waitFor('0/30');
    game.onServer((_, ctx) => void guildMates(ctx)[0]?.call('guild.batchDraw'));
    // There is no await between the mate's draw and this line, so the client gets no turn to hear
    // of the draw before its socket goes. The new score must therefore reach the screen by another
    // way than that message.
    game.server.dropSockets('msg');
    await game.waitFor(`${storedGuild(game).giftScore}/30`);
  });
});

describe('a flower house', () => {
  // Flower ids of the slots found on screen, with 0 for an empty one. One test keeps just the
  // first four, because the choice screen is open there as well and has slots of its own.
  const slots = (game: Game) => game.findAll(HousePlantPosItem).map(({ flowerId }) => flowerId);
  // Looks an item up by its flower id, not by its place, so the sorting of the list does not
  // matter. The taps go in the order of the arguments, which decides the slot a flower ends up in.
  const choose = async (game: Game, ...flowerIds: number[]) => {
    for (const id of flowerIds)
      await game.tap(game.findAll(PlantFlowerItem).find(({ FlowerID }) => FlowerID === id) ?? '');
  };

  test('is previewed, opened, planted, collected from, and settled once', async () => {
    // `E` alone has level 3. After the list has been sorted by level it comes first, which is how
    // the tap on the first choice below can be expected to pick it.
    const game = await atPanel(inGuild(GuildJobTitle.Chairman), withFlowers(A, B, C, D), withFlower(E, { level: 3 }));
    const { gold } = storedGuild(game);
    await game.tapNamed('zhongzhi');
    await game.tapText(textOf('flower_house_5'));
    await game.waitFor('商会等级不足，请继续提升商会等级');
    await game.tapText(QUICK_HOUSE.name);
    await game.tapNamed('preview');
    await game.waitFor(textOf('guild_planting_reward_tip1'));
    await close(game, 'PlantHouseRewardView');
    // The player owns no key, so this opens a tip that tells where to get one, and the house stays
    // closed.
    await game.tapNamed('openByItem');
    await game.waitFor({ text: textOf('guild_donation_jump'), within: 'PropTipView' });
    await tapBlank(game);
    await game.tapNamed('openByFunds');
    await game.waitFor('没有培养中的花卉');
    // Opening by funds costs the guild 100, and the chairman's title given above is what the test
    // relies on to do so.
    expect(storedGuild(game).gold).toBe(gold - 100);

    await game.tapText('选择鲜花');
    for (const sort of ['稀有度', '数量', '等级']) await game.tapText(sort);
    await game.tapNamed('flowerChoice', { nth: 0 });
    // `E` already has slot 1. The first `A` takes slot 2, the second `A` changes nothing, `B` and
    // `C` fill slots 3 and 4, and `D` finds no room, which brings the notice.
    await choose(game, A, A, B, C, D);
    await game.waitFor('当前种植位置不足');
    await close(game, 'PlantHouseSelectView');
    // Closing the choice is what sends the planting, as one request for the whole house. The
    // second argument lists slot and flower pairs, `slot#flower`, joined by semicolons.
    expect(game.requests('guild.plant')).toEqual([[QUICK_HOUSE.id, `1#${E};2#${A};3#${B};4#${C}`]]);
    await game.waitFor('我');
    await game.tapText('领取奖励');
    await game.waitFor('暂无可领取的奖励');
    await game.tapNamed('preview');
    await game.waitFor({ text: FLOWERS[1]?.name, within: 'PlantHouseRewardView' });
    await close(game, 'PlantHouseRewardView');

    const before = game.bagCount(B);
    // Long enough for a first crop to be ready; before this skip the same button had nothing to
    // give.
    await game.skip({ seconds: 100 });
    await game.tapText('领取奖励');
    await closeReward(game);
    expect([game.bagCount(B), await game.sees('我')]).toEqual([before + cropOf(B), false]);
    await close(game, 'PlantHouseInfoView');
    await game.tapText(QUICK_HOUSE.name);
    await game.waitFor({ text: '繁荣度', within: 'PlantHouseInfoView' });

    await game.skip({ seconds: QUICK_HOUSE.seconds });
    await game.waitFor('花房已结束');
    await game.waitFor({ name: 'settlement' });
    await game.tapText(QUICK_HOUSE.name);
    await closeReward(game);
    // One crop was collected by hand during the run and one comes with the settlement. A third
    // would mean that something was paid twice.
    expect(game.bagCount(B)).toBe(before + 2 * cropOf(B));
    // Once settled, the same house offers to be opened again instead of paying out a second time.
    await game.tapText(QUICK_HOUSE.name);
    await game.waitForView('PlantHouseOpenView');
  });

  test("keeps another house's late refusal off its slots, and takes its flower choice along when it ends", async () => {
    // Two keys because two houses are opened by item. In the planting below, flower 0 stands for a
    // slot left empty.
    const game = await atPanel(withOwnGuild(), withFlowers(A, B), owning({ [HOUSE_KEY]: 2 }), (_, ctx) => {
      for (const houseId of [1, 2]) ctx.call('guild.enableHouse', houseId, HouseOpenType.Item);
      ctx.call('guild.plant', QUICK_HOUSE.id, `1#${A};2#0;3#0;4#0`);
    });
    await game.tapNamed('zhongzhi');
    await game.tapText(textOf('flower_house_2'));
    await game.tapText('选择鲜花');
    await choose(game, B);
    // The planting of the second house is lost, and the player moves on to the quick house before
    // the failure is noticed. When it is, the undoing must not touch the slots now on screen,
    // which belong to a different house.
    game.server.faults.lose('guild.plant');
    await close(game, 'PlantHouseSelectView');
    await close(game, 'PlantHouseInfoView');
    await game.tapText(QUICK_HOUSE.name);
    await game.advance({ seconds: 6 });
    expect(slots(game)).toEqual([A, 0, 0, 0]);

    await game.tapText('选择鲜花');
    await game.skip({ seconds: QUICK_HOUSE.seconds });
    await game.waitFor({ name: 'settlement' });
    // The run's end must close the open choice without sending it. The one planting counted is the
    // earlier request for the other house.
    expect([game.openViews().includes('PlantHouseSelectView'), game.requests('guild.plant').length]).toEqual([
      false,
      1,
    ]);
  });

  test('gets every flower that is chosen while the last planting is awaited, whatever becomes of that', async () => {
    const game = await atPanel(withOwnGuild(), withFlowers(A, B, C), owning({ [HOUSE_KEY]: 1 }), (_, ctx) => {
      ctx.call('guild.enableHouse', QUICK_HOUSE.id, HouseOpenType.Item);
    });
    const chooseMore = async (flowerId: number) => {
      await game.tapText('选择鲜花');
      await game.waitForView('PlantHouseSelectView');
      await choose(game, flowerId);
    };
    await game.tapNamed('zhongzhi');
    await game.tapText(QUICK_HOUSE.name);
    await chooseMore(A);
    // The reply to planting `A` is held back for 1.5 seconds. `B` is chosen meanwhile, so the
    // arriving answer, which knows of `A` alone, must not wipe it out.
    game.server.faults.delayReply('guild.plant', 1500);
    await close(game, 'PlantHouseSelectView');
    await chooseMore(B);
    await game.advance({ seconds: 1.5 });
    // Now the planting that adds `B` gets lost while `C` is being chosen. After six seconds the
    // failure has been handled, and the slots must still show `A`, `B` and `C`.
    game.server.faults.lose('guild.plant');
    await close(game, 'PlantHouseSelectView');
    await chooseMore(C);
    await game.advance({ seconds: 6 });
    expect(slots(game).slice(0, 4)).toEqual([A, B, C, 0]);
    await close(game, 'PlantHouseSelectView');
    // Closing the choice once more sends what had not arrived, so the server's own list is checked
    // rather than the screen.
    const planted = game.onServer((_, ctx) => ctx.call('guild.housePlantInfo', QUICK_HOUSE.id).myList);
    expect(planted?.map(({ flowerId }) => flowerId)).toEqual([A, B, C, 0]);
  });

  test('that a fellow member opens lights its entrance', async () => {
    const game = await atPanel(inGuild());
    expect(wears(game, 'zhongzhi', 'redDot')).toBe(false);
    game.server.neighbours.act('tendGuildHouses', game.userId);
    await game.until('the dot', () => wears(game, 'zhongzhi', 'redDot'));
  });

  test('shows only flowers that were planted, and asks about an overdue run once a second at most', async () => {
    const game = await atPanel(withOwnGuild(), withFlowers(A, B), owning({ [HOUSE_KEY]: 1 }));
    await game.tapNamed('zhongzhi');
    await game.tapText(QUICK_HOUSE.name);
    await game.tapNamed('openByItem');
    await game.waitForView('PlantHouseInfoView');
    expect(game.bagCount(HOUSE_KEY)).toBe(0);
    // Opens the choice through the fourth slot, makes the taps, closes it, and expects the house
    // to show `A` alone. In `taps`, 'empty' clears the first slot of the choice. The expectation
    // holds for all three calls below, though for different reasons.
    const change = async (...taps: (number | 'empty')[]) => {
      await game.tapNamed('slot', { nth: 3 });
      await game.waitForView('PlantHouseSelectView');
      for (const tap of taps) {
        if (tap === 'empty') await game.tapNamed('slot', { within: 'PlantHouseSelectView', nth: 0 });
        else await choose(game, tap);
      }
      await close(game, 'PlantHouseSelectView');
      expect(slots(game)).toEqual([A, 0, 0, 0]);
    };
    await change(A);
    // Clears `A`, puts in `B` and clears that too. An empty choice is answered with a tip, and the
    // house keeps showing `A`.
    await change('empty', B, 'empty');
    await game.waitFor(textOf('guild_planting_select_tip'));
    // The next planting, with `B` and `A`, is refused, so the slots must fall back to what was
    // really planted.
    game.server.faults.fail('guild.plant');
    await change('empty', B, A);
    await close(game, 'PlantHouseInfoView');

    // The stand-in never lags, so its answers are replaced by those of a server that does.
    const { Guild } = game.modules;
    // Bound because it is called below without its object. The replacement builds the house as
    // usual and then overrides fields, so the spread has to come first: the house claims to be
    // running although its end lies long in the past, with no reward yet.
    const build = Guild.GetFlowerHouse.bind(Guild);
    Guild.GetFlowerHouse = (record) => ({
      ...build(record),
      state: HouseState.Running,
      reward: undefined,
      startTime: 1,
      endTime: 2,
    });
    await game.idle(QUICK_HOUSE.seconds);
    const earlier = game.requests('guild.houseData').length;
    await game.advance({ seconds: 3 });
    // Three seconds at one question a second give three requests, or four if one falls on both
    // edges of the span. Asking on each frame would give far more.
    expect(game.requests('guild.houseData').length - earlier).toBeOneOf([3, 4]);
  });
});

describe('the black market', () => {
  // The price starts at 100 and falls by the cut the client knows of; without market data it
  // counts as uncut. It reads the client's copy, so two players can see different prices.
  const price = (game: Game) => 100 - (game.modules.Guild.BlackMarketInfo?.kanPrice ?? 0);
  const buy = async (game: Game) => {
    await game.tapText('我要购买');
    await confirm(game);
    await closeReward(game);
  };

  test('is cut by two players, of whom the second pays less, and shuts at midnight', async () => {
    const ann = await startGame({ player: [settledPlayer, withOwnGuild()] });
    // Bob joins Ann's server and her guild, so she has to be started first for her id to exist.
    const bob = await ann.joinedBy({ player: [settledPlayer, inGuildOf(ann.userId)] });
    await openGuild(ann);
    await ann.tapNamed('heishi');
    await ann.waitFor('原价');
    await ann.tapNamed('help', { within: 'BlackMarketeersView' });
    await ann.waitFor(textOf('note_black_market'));
    await close(ann, 'UINotesView');
    expect(await ann.sees('现价')).toBe(false);
    await ann.tapText('我要砍价');
    await buy(ann);
    await ann.tapText('未砍价成员');
    // Bob has not cut the price yet, so his name must stand in this list.
    await ann.waitFor(bob.onServer(({ profile }) => profile.name));
    await ann.tapNamed('closeList');
    await ann.tapText('已购买', { nth: 1 });
    await ann.waitFor('今日已购买，明日再来吧');

    await openGuild(bob);
    await bob.tapNamed('heishi');
    await bob.tapText('我要砍价');
    await bob.waitFor('2/2');
    await bob.waitFor(String(price(bob)));
    await buy(bob);
    // Ann bought after her own cut alone, Bob after both. If the cuts were 10 and 5, she would pay
    // 90 and he 85. The gems below confirm that the price shown was the price charged.
    expect(price(bob)).toBeLessThan(price(ann));
    for (const game of [ann, bob]) expect(game.bagCount(GEM)).toBe(SETTLED.diamonds - price(game));

    const now = bob.onServer((_, ctx) => ctx.now);
    // The seconds left until the next midnight: at three in the morning that is 86400 − 10800 =
    // 75600.
    await bob.skip({ seconds: dayStart(now) + SECONDS_PER_DAY - now });
    expect(bob.openViews()).not.toContain('BlackMarketeersView');
  });

  test('shows its dot to one who has joined the guild since', async () => {
    const game = await startGame({ player: settledPlayer });
    // The player joins after the game has started, so the client began without a guild and must
    // learn of the market when the hall opens.
    game.onServer(inGuild());
    await openGuild(game);
    expect(wears(game, 'heishi', 'redDot')).toBe(true);
  });

  test('marks the purchase of one who cut the price in another guild', async () => {
    const game = await atPanel(withOwnGuild(), (_, ctx) => {
      ctx.call('guild.kan');
      // Removing this guild's sale leaves the player's own cut on record while the guild knows
      // nothing of it, the state of someone who cut the price elsewhere and then changed guilds.
      ctx.records('guildSale').delete(guildOf(ctx).id);
    });
    await game.tapNamed('heishi');
    await buy(game);
    await game.waitFor('已购买');
  });
});

test('what is tapped again while its reply is awaited happens once', async () => {
  const game = await atPanel(inGuild(GuildJobTitle.Chairman), withDonors(3), owning({ [HOUSE_KEY]: 1 }));
  // Returns a function instead of tapping at once, because `tapImpatiently` has to make the taps
  // itself while the reply is outstanding.
  const tap = (target: Parameters<Game['tap']>[0]) => () => game.tap(target);
  await game.tapNamed('gongxian');
  const donate = (nth: number) => tap({ text: '捐献', within: 'GuildDonateView', nth });
  expect(await tapImpatiently(game, 'guild.donate', donate(0))).toBe(2);
  await close(game, 'GuildDonateView');

  await game.tapNamed('liwu');
  expect(await tapImpatiently(game, 'guild.draw', tap({ text: '领取', nth: 0 }))).toBe(2);
  await closeReward(game);
  expect(await tapImpatiently(game, 'guild.batchDraw', tap('一键领取'))).toBe(2);
  await closeReward(game);
  await close(game, 'GuildGiftView');

  await game.tapNamed('zhongzhi');
  await game.tapText(QUICK_HOUSE.name);
  // The two ways to open a house are tapped against each other. The key and the chairman's title
  // make both possible, so an opening under way by one has to hold off the other.
  expect(
    await tapImpatiently(game, 'guild.enableHouse', tap({ name: 'openByItem' }), tap({ name: 'openByFunds' })),
  ).toBe(2);
  await close(game, 'PlantHouseInfoView');
  await close(game, 'GuildPlantView');

  // The badges read the record that the screen keeps up to date.
  await tapImpatiently(game, 'guild.kanInfo', tap({ name: 'heishi' }));
  expect(await tapImpatiently(game, 'guild.kan', tap('我要砍价'))).toBe(2);
  expect(game.modules.Guild.isMeCanBargain()).toBe(false);
});

test.each([400, 1500])(
  'two donations and two gifts tapped in a row all count when replies take %i ms',
  async (delay) => {
    const game = await atPanel(inGuild(), withDonors(3));
    const tapTwo = async (text: string, within: ViewName) => {
      for (const nth of [0, 1]) await game.tapText(text, { within, nth });
      // Four seconds cover even two replies of 1500 ms that come one after the other.
      await game.advance({ seconds: 4 });
    };
    await game.tapNamed('gongxian');
    // Set once the donation screen is open, and lasting for the rest of the test, so the gift
    // screen's own data is slow too. That is why the test waits for a claim button before tapping
    // there.
    game.server.faults.delay(/guild/, delay, Infinity);
    await tapTwo('捐献', 'GuildDonateView');
    // The two taps went to different kinds of donation, so two counters must each stand at one.
    expect(game.texts('GuildDonateView').filter((text) => text.startsWith('1/'))).toHaveLength(2);
    await close(game, 'GuildDonateView');
    await game.tapNamed('liwu');
    await game.waitFor('领取');
    await tapTwo('领取', 'GuildGiftView');
    expect(game.requests('guild.draw')).toHaveLength(2);
  },
);

test('what was done unheard shows on the open screens once the network is back', async () => {
  const game = await atPanel(withOwnGuild(), withFlowers(A, B), owning({ [HOUSE_KEY]: 1 }), (_, ctx) => {
    ctx.call('guild.enableHouse', QUICK_HOUSE.id, HouseOpenType.Item);
  });
  const actUnheard = async (api: string, act: () => Promise<void>) => {
    // The delay must be in place before the action is made. Twelve seconds outlast the nine of the
    // delay and leave three for the screen to catch up.
    game.server.faults.delay(api, 9000);
    await act();
    await game.advance({ seconds: 12 });
  };
  await game.tapNamed('gongxian');
  await actUnheard('guild.donate', () => game.tapText('捐献', { within: 'GuildDonateView', nth: 0 }));
  // The server's funds are the measure: the donation has to show although its reply was so late,
  // and it must count once.
  expect(game.texts('GuildDonateView')).toEqual(expect.arrayContaining(['1/5', String(storedGuild(game).gold)]));
  await close(game, 'GuildDonateView');

  await game.tapNamed('heishi');
  await actUnheard('guild.kan', () => game.tapText('我要砍价'));
  await game.waitFor('我要购买');
  await close(game, 'BlackMarketeersView');

  await game.tapNamed('zhongzhi');
  await game.tapText(QUICK_HOUSE.name);
  await game.tapText('选择鲜花');
  await game.tap(game.findAll(PlantFlowerItem)[0] ?? '');
  await actUnheard('guild.plant', () => close(game, 'PlantHouseSelectView'));
  await game.waitFor('我');
  expect(game.findAll(HousePlantPosItem).filter(({ flowerId }) => flowerId > 0)).toHaveLength(1);
});

test('every screen whose data is refused ignores its buttons and still closes', async () => {
  const game = await atPanel(inGuild(GuildJobTitle.Chairman), (_, ctx) => {
    // The last case below enters a house, so one has to be open already.
    ctx.call('guild.enableHouse', QUICK_HOUSE.id, HouseOpenType.GuildGold);
  });
  // A case names the call to refuse, the way in, the view that opens, and captions of buttons to
  // tap there.
  const cases: [api: string, entrance: () => Promise<void>, view: ViewName, ...buttons: string[]][] = [
    ['guild.donateInfo', () => game.tapNamed('gongxian'), 'GuildDonateView'],
    ['guild.getGiftIdList', () => game.tapNamed('liwu'), 'GuildGiftView', '稀有', '一键领取'],
    ['guild.kanDetail', () => game.tapNamed('heishi'), 'BlackMarketeersView'],
    ['guild.flowerHouseList', () => game.tapNamed('zhongzhi'), 'GuildPlantView'],
    [
      'guild.housePlantInfo',
      () => game.tapNamed('zhongzhi').then(() => game.tapText(QUICK_HOUSE.name)),
      'PlantHouseInfoView',
      '选择鲜花',
      '领取奖励',
    ],
  ];
  for (const [api, enter, view, ...buttons] of cases) {
    // Set before entering, as the data is asked for on opening. The last case needs the house list
    // that the one before it had refused, so it relies on that refusal having been used up.
    game.server.faults.fail(api);
    await enter();
    await game.waitForView(view);
    for (const caption of buttons) await game.tapText(caption);
    await close(game, view);
    expect(game.openViews()).not.toContain(view);
  }
  // Opening all gifts and collecting a crop were both tapped on screens without data, and neither
  // may have reached the server.
  expect([...game.requests('guild.batchDraw'), ...game.requests('guild.harvest')]).toEqual([]);
});
