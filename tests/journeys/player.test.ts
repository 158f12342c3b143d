/*
 * Follows a settled player through the profile card, the settings, the client's record of money,
 * level and water, and the cache of other players' records. Each test starts a game of its own, so
 * none relies on another. Most act by touches and read the texts on screen, while the later ones
 * call the game's modules directly and compare them with the server's bag and tables. Server
 * faults are set just before the request they are meant for, and replies arrive only as the test
 * moves time on.
 */
import { FLOWERS, STARTER } from '@content/flowers/catalogue';
import { COIN, EXP, WATER } from '@content/items/catalogue';
import {
  CAT_HEAD,
  DEFAULT_FRAME,
  GARDENER_TITLE,
  RABBIT_HEAD,
  STAR_FRAME,
  WELCOME_CODE,
} from '@content/player/catalogue';
import { addProsperity } from '@server/rules/levels';
import { withFlowers } from '@tests/harness/arrange/flowers';
import { type Game, startGame } from '@tests/harness/Game';
import { atLevel, owning, SETTLED, settledPlayer } from '@tests/harness/players';
import { itemName, priceOf, textOf } from '@tests/harness/sample';
import { openDecorations, openOwnCard, openSettings } from '@tests/harness/steps/player';
import { describe, expect, it, vi } from 'vitest';
import { SECONDS_PER_DAY } from '@/base/time';
import { Function_ID } from '@/core/unlock/Function_ID';
import { BonusID, BonusType } from '@/game/player/BonusID';
import { UserInfoView } from '@/game/player/card/UserInfoView';
import { UserInfo_HeadFrame } from '@/game/player/cells/UserInfo_HeadFrame';
import { UserInfo_RedPoint } from '@/game/player/cells/UserInfo_RedPoint';
import { UserInfo_EquipHeadFrameItem } from '@/game/player/decorations/equipPreviews';
import { UserInfo_FavouriteFlowerItem } from '@/game/player/favourites/UserInfo_FavouriteFlowerItem';
import { WaterSource } from '@/game/player/playerApi';

const RENAME_COST = 20;
const BATCH_GET = 'roleInfo.batchGet';

/**
 * Everyone the server knows except the player, in the server's order. Callers take ids from either
 * end and fall back to 0 when there is none.
 */
const neighbours = (game: Game) => game.onServer((_player, ctx) => ctx.userIds.filter((id) => id !== game.userId));

describe('the card', () => {
  it('shows id, level and experience; a new name costs once and shows everywhere', async () => {
    const game = await startGame({ player: [settledPlayer, owning({ [EXP]: 30 })] });
    const needed = game.server.tables.row('player_level', SETTLED.level).exp;
    await openOwnCard(game);
    expect(game.texts('UserInfoView')).toEqual(
      expect.arrayContaining([`ID:${game.userId}`, '10', `30/${needed}`, 'VIP0']),
    );

    await game.tapNamed('rename');
    // Eight characters, one over the limit, so the name is turned down with a message. The later
    // name 小花Ab12 has six.
    await game.type({ name: 'nameField' }, '一二三四五六七八');
    await game.tapText('确定');
    await game.waitFor('名字不能超过7个字');

    await game.type({ name: 'nameField' }, '小花Ab12');
    // The first confirmation fails, and the dialog must stay usable for another try.
    game.server.faults.fail('roleInfo.changeName');
    await game.tapText('确定');
    game.server.faults.delay('roleInfo.changeName', 3000);
    await game.tapText('确定');
    await game.advance({ seconds: 1.5 });
    // Tapped 1.5 seconds into a reply that takes 3, so it must not send a second request or charge
    // again.
    await game.tapText('确定');
    // Brings the wait to 1.5 + 2 = 3.5 seconds, past the delay of 3.
    await game.advance({ seconds: 2 });

    // One failed request and one delayed one; the third tap added none. The price is likewise
    // taken off once.
    expect(game.requests('roleInfo.changeName')).toHaveLength(2);
    expect(game.modules.User.userInfo.bonusMoney).toBe(SETTLED.diamonds - RENAME_COST);
    expect(game.openViews()).not.toContain('UserNameChangeView');
    expect(game.texts('UserInfoView')).toContain('小花Ab12');
    // More than one, because the name has to change outside the card as well.
    expect(game.texts().filter((text) => text === '小花Ab12').length).toBeGreaterThan(1);
  });

  it('takes a signature, and shows the experience alone at the top level', async () => {
    const game = await startGame({ player: [settledPlayer, atLevel(30), owning({ [EXP]: 77 })] });
    await openOwnCard(game);
    await game.tapNamed('editSignature');
    // Publishing with nothing typed only brings up the prompt.
    await game.tapText('发布');
    await game.waitFor('请输入个性签名');
    // Seven characters, with the line break counted as one, hence 7/20. On the card the break
    // turns into a space.
    await game.type({ name: 'signatureField' }, '花开\n100%');
    expect(game.texts()).toContain('7/20');
    await game.tapText('发布');
    expect(game.texts('UserInfoView')).toEqual(expect.arrayContaining(['花开 100%', '77']));
  });

  it("leaves out another's signature that came as null", async () => {
    const game = await startGame({ player: settledPlayer });
    const { ShowUserInfo_Data } = await import('@/game/player/ShowUserInfo_Data');
    // Parsed from text, so the null and the missing fields get past the type checker just as they
    // would in a real reply.
    const record = JSON.parse('{"userInfo":{"userId":9},"otherProfileInfo":{"signature":null}}');
    game.client.probe.open('UserInfoView', new ShowUserInfo_Data(record));
    await game.waitForView('UserInfoView');
    expect(game.find(UserInfoView).parts.signBox.active).toBe(false);
  });

  it('wears a timed frame on the card and the head bar until it runs out', async () => {
    const game = await startGame({ player: [settledPlayer, owning({ [STAR_FRAME]: 1 })] });
    // Gathers the frames from every place that draws one. The decorations view is closed before
    // this is read, which leaves the card and the head bar, so two entries are expected.
    const framesShown = () => game.findAll(UserInfo_HeadFrame).map(({ headframeId }) => headframeId);
    await openOwnCard(game);
    await openDecorations(game, '头像框');
    await game.tapText(itemName(STAR_FRAME));
    expect(game.texts()).toContain('有效期：3天');
    await game.tapText('装备');
    await game.tapNamed('close', { within: 'UserInfo_EquipThrinkView' });
    expect(framesShown()).toEqual([STAR_FRAME, STAR_FRAME]);

    // One second beyond the three days; both places must fall back to the default frame with no
    // touch from the player.
    await game.skip({ seconds: 3 * SECONDS_PER_DAY + 1 });
    expect(framesShown()).toEqual([DEFAULT_FRAME, DEFAULT_FRAME]);
  });

  it('badges a new decoration until it is selected, and wears a title and a head wherever they show', async () => {
    const game = await startGame({ player: [settledPlayer, owning({ [GARDENER_TITLE]: 1 })] });
    // True while a single badge is lit anywhere, so it turns false only when the last one goes
    // out.
    const isBadged = () => game.findAll(UserInfo_RedPoint).some((badge) => badge.RedPointNode.active);
    await openOwnCard(game);
    await openDecorations(game, '头像框');
    await game.tapText('称号');
    await game.tapText('装备');
    await game.tapText('头像');
    await game.tapText(itemName(CAT_HEAD));
    // Selecting the cat is not enough, since the rabbit has not been looked at yet.
    expect(isBadged()).toBe(true);
    await game.tapText(itemName(RABBIT_HEAD));
    expect(isBadged()).toBe(false);
    await game.tapText('装备');
    await game.tapText('头像框');
    // The frame previews are drawn around the head being worn, so they must pick up the rabbit
    // that was put on a moment ago.
    expect(game.find(UserInfo_EquipHeadFrameItem).parts.headIcon.headId).toBe(RABBIT_HEAD);

    await game.tapText('聊天');
    // Nothing of this kind is worn, so no item may be marked as in use, even though a title and a
    // head are.
    expect(game.texts('UserInfo_EquipThrinkView')).not.toContain('使用中');
    await game.tapNamed('close', { within: 'UserInfo_EquipThrinkView' });
    expect(game.texts('UserInfoView')).toContain(itemName(GARDENER_TITLE));
    // After a reload the client has only what the server kept, which proves that the title was
    // saved.
    await game.reload();
    await game.waitFor(itemName(GARDENER_TITLE));
  });

  it('leads to where a missing decoration is got, and offers no way without a row for it', async () => {
    const game = await startGame({ player: settledPlayer });
    const { CJTable } = await import('@/config/CJTable');
    await openOwnCard(game);
    await openDecorations(game, '头像框');
    // The missing row makes the client report an error, so it is permitted before it is provoked.
    game.allowErrors(/jumpto has no row/);
    // Only the next lookup comes back empty. The one for the star frame finds its row again and
    // offers the way.
    vi.spyOn(CJTable.Instance.Config_jumpto_map, 'get').mockReturnValueOnce(undefined);
    await game.tapText(itemName(STAR_FRAME - 1));
    expect(game.texts('UserInfo_EquipThrinkView')).not.toContain('前往');
    await game.tapText(itemName(STAR_FRAME));
    await game.waitFor(textOf('JumpName_260002'));
    await game.tapText('前往', { within: 'UserInfo_EquipThrinkView' });
    await game.waitForView('SettingView');
  });

  it('keeps four favourite flowers in their slots, and refuses a fifth', async () => {
    const flowers = FLOWERS.slice(0, 5);
    const ids = flowers.map(({ id }) => id);
    const game = await startGame({ player: [settledPlayer, withFlowers(...ids)] });
    // Taps flowers by their place in the list, one after another. Tapping a chosen flower again
    // takes it off.
    const tick = async (...indices: number[]) => {
      for (const index of indices) await game.tapText(flowers[index]?.name ?? '');
    };
    await openOwnCard(game);
    await game.tapNamed('favouriteSlot');
    // The first four fill the slots and the fifth is refused, which leaves four marks and the
    // count 4/4.
    await tick(0, 1, 2, 3, 4);
    expect(game.texts().filter((text) => text.includes('展示'))).toEqual([...Array(4).fill('展示中'), '已展示：4/4']);
    // Taking off flower 1 empties the second slot, and flower 4 moves into it. The others stay
    // where they are, so the order becomes 0, 4, 2, 3 and not 0, 2, 3, 4.
    await tick(1, 4);
    await game.tapText('确定');

    await game.reload();
    await openOwnCard(game);
    expect(game.findAll(UserInfo_FavouriteFlowerItem).map(({ flowerId }) => flowerId)).toEqual([
      ids[0],
      ids[4],
      ids[2],
      ids[3],
    ]);
  });

  it('saves another choice at once when the first got no answer', async () => {
    const [first, second] = STARTER.flowers;
    const game = await startGame({ player: [settledPlayer, withFlowers(first.id, second.id)] });
    const choose = async (name: string) => {
      await game.tapNamed('favouriteSlot');
      await game.tapText(name);
      await game.tapText('确定');
    };
    await openOwnCard(game);
    // The first choice gets no answer, and the message awaited below shows that the client has
    // noticed and is checking.
    game.server.faults.lose('roleInfo.changeShowFlower');
    await choose(first.name);
    await game.waitFor('网络不稳定，正在核对…');
    await choose(second.name);
    // Half a second is all the second choice gets; it must not queue behind the check on the
    // first.
    await game.advance({ seconds: 0.5 });
    expect(game.findAll(UserInfo_FavouriteFlowerItem)[0]?.flowerId).toBe(second.id);
  });

  it('shows a new name and signature though their replies were lost', async () => {
    const game = await startGame({ player: settledPlayer });
    await openOwnCard(game);
    // Holds back the replies to the next two matching requests, so the card has to learn of both
    // changes in some other way or much later.
    game.server.faults.delayReply(/^roleInfo.change/, 9000, 2);
    await game.tapNamed('rename');
    await game.type({ name: 'nameField' }, '小花');
    await game.tapText('确定');
    // Closed by hand, since the reply that would close it has not come.
    await game.tapNamed('close', { within: 'UserNameChangeView' });
    await game.tapNamed('editSignature');
    await game.type({ name: 'signatureField' }, '花开');
    await game.tapText('发布');
    await game.until('the card', () => ['小花', '花开'].every((text) => game.texts('UserInfoView').includes(text)), 12);
  });

  it("cannot be edited when it is another player's, and leads to their home", async () => {
    const game = await startGame({ player: settledPlayer });
    // The last neighbour in the list, whose VIP level 5 is expected below.
    game.modules.User.ShowUserInfo(neighbours(game).at(-1) ?? 0);
    await game.waitForView('UserInfoView');
    expect(game.texts('UserInfoView')).toEqual(expect.arrayContaining(['拜访', '添加好友', '拉黑', 'VIP5']));
    for (const name of ['rename', 'searchGuild']) expect(await game.sees({ name })).toBe(false);
    // The slot is drawn on this card too, but tapping it must not open the chooser.
    await game.tapNamed('favouriteSlot');
    expect(game.openViews()).not.toContain('UserFavouriteFlowerChangeView');
    await game.tapText('拜访');
    await game.waitFor('回家');
    expect(game.openViews()).not.toContain('UserInfoView');
  });

  it('is that of the player who was tapped last, whoever is answered first', async () => {
    const game = await startGame({ player: settledPlayer });
    const [first = 0, second = 0] = neighbours(game);
    // Two different delays for two requests that are under way together, so the answers come
    // apart. Whichever comes first, the card must end on the second player.
    for (const ms of [500, 1500]) game.server.faults.delay('roleInfo.init', ms);
    for (const userId of [first, second]) game.modules.User.ShowUserInfo(userId);
    await game.waitFor(`ID:${second}`);
  });
});

describe('the settings', () => {
  it('survive a reload', async () => {
    const game = await startGame({ player: settledPlayer });
    // The states in the order they are drawn, so a position in the list stands for one switch.
    const switches = () => game.texts('SettingView').filter((text) => text === '开' || text === '关');
    await openSettings(game);
    expect(switches()).toEqual(['开', '开', '关', '关']);
    await game.tapNamed('音乐');
    await game.tapNamed('屏蔽其他玩家信息');
    await game.tapText('隐私条款');
    expect(game.platform.page.opened).toEqual([`${game.platform.page.origin}/agreements/privacy.html`]);

    await game.reload();
    await openSettings(game);
    // The first and the last switch were tapped, so on, on, off, off has become off, on, off, on.
    expect(switches()).toEqual(['关', '开', '关', '开']);
  });

  it('refuse a bad gift code and pay a good one', async () => {
    const game = await startGame({ player: settledPlayer });
    await openSettings(game);
    await game.type('点击输入兑换码', 'WEEDS');
    await game.tapText('兑换');
    await game.waitFor(textOf('error_code_2004'));
    await game.type('点击输入兑换码', WELCOME_CODE);
    await game.tapText('兑换');
    await game.waitFor(/888$/);
    await game.until('the rewards', () => game.openViews().some((view) => view.includes('Reward')));
    // The coins are compared with the server's own count, so a reward added twice or not at all on
    // the client would show.
    expect(game.modules.User.userInfo.freeMoney).toBe(game.server.bagCount(game.userId, COIN));
    expect(game.modules.User.userInfo.bonusMoney).toBe(SETTLED.diamonds + 88);
  });
});

describe('the record', () => {
  it('agrees with the server when one reply brings experience for a level in several parts', async () => {
    const game = await startGame({ player: settledPlayer });
    const { User, Bonus } = game.modules;
    const capBefore = Bonus.GetBonusTotalValue(BonusID.B1_WaterLimit);
    // What the settled level needs. The server gives twice this at once, and the client hears of
    // it as two equal parts.
    const count = game.server.tables.row('player_level', SETTLED.level).exp;
    game.onServer((_player, ctx) => ctx.items.give(EXP, 2 * count));
    User.AddMoneyByPC_arr([
      { itemId: EXP, count },
      { itemId: EXP, count },
    ]);
    // Nothing moves within the same call. Counting each part at once could raise the level twice,
    // where the server raises it once.
    expect(User.userInfo.level).toBe(SETTLED.level);
    await game.advance({ seconds: 0.5 });

    expect(User.userInfo).toMatchObject({ level: SETTLED.level + 1, exp: game.server.bagCount(game.userId, EXP) });
    // A single entry, from the old cap to the old cap plus 2: one level gained, reported once.
    expect(Bonus.currentBonusDeltas).toEqual([{ ID: BonusID.B1_WaterLimit, bValue: capBefore, nValue: capBefore + 2 }]);
  });

  it('counts a purchase of water towards the next price, until midnight', async () => {
    const game = await startGame({ player: settledPlayer });
    const { User } = game.modules;
    // Read anew at each call, because the next price depends on how many purchases the client has
    // counted so far.
    const price = () => User.purchase.GetPurchase(Function_ID.BuyWaterCostBunus_1008)?.NextPurchaseCfg?.cost[0]?.int(1);
    expect(price()).toBe(priceOf(Function_ID.BuyWaterCostBunus_1008));
    User.send_receiveWater(WaterSource.Diamonds);
    await game.skip({ seconds: 1 });
    expect(price()).toBe(priceOf(Function_ID.BuyWaterCostBunus_1008, 2));
    // A whole day later a midnight has passed for certain, so the first price must be back.
    await game.skip({ seconds: SECONDS_PER_DAY });
    await game.advance({ seconds: 2 });
    expect(price()).toBe(priceOf(Function_ID.BuyWaterCostBunus_1008));
  });

  it('counts timed entitlements up to and including their last second', async () => {
    const game = await startGame({ player: settledPlayer });
    const { now } = game.client.ZqCore;
    // Each part is an amount and its last second. 50 + 20 + 3 = 73: the 5 ran out a second ago,
    // the 3 ends this very second and still counts, and the part that holds no numbers adds
    // nothing.
    const bonusesLimit = `20#${now + 3600};5#${now - 1};3#${now};x#y`;
    expect(game.modules.Bonus.createBonus(BonusType.Gain, { bonusesId: 7, bonuses: 50, bonusesLimit }).TotalValue).toBe(
      73,
    );
  });

  it('takes the water that is due when a higher cap starts a new period', async () => {
    const game = await startGame({ player: settledPlayer });
    const { Bonus, User } = game.modules;
    const before = User.water.waterCount;
    // One minute is worth one unit of water. It must be credited before the push starts a new
    // period, or the minute already waited would be lost.
    game.world.clock.pass(60_000);
    Bonus.onPushBonuses([{ bonusesId: BonusID.B1_WaterLimit, bonuses: 2, bonusesLimit: '' }]);
    expect(User.water.waterCount).toBe(before + 1);
  });

  it('regenerates water in step with the server', async () => {
    const game = await startGame({ player: settledPlayer });
    const before = game.modules.User.water.waterCount;
    await game.skip({ seconds: 60 });
    // Both sides are held against the client's earlier count, so this also fails if they disagreed
    // from the start.
    expect([game.modules.User.water.waterCount, game.server.bagCount(game.userId, WATER)]).toEqual([
      before + 1,
      before + 1,
    ]);
  });

  it('sums changes of prosperity in one popup, which leaves by itself', async () => {
    const game = await startGame({ player: settledPlayer });
    const before = game.modules.User.userInfo.fighting;
    // 20 + 10 shows as +30. The popup is still open when -35 arrives, so it goes on from there to
    // 30 - 35 = -5 instead of starting again at -35.
    for (const [changes, shown] of [
      [[20, 10], '+30'],
      [[-35], '-5'],
    ] as const) {
      game.onServer((_player, ctx) => changes.forEach((change) => void addProsperity(ctx, change)));
      await game.waitFor({ text: shown, within: 'FightingUpView' });
    }
    expect(game.texts('FightingUpView')).toContain(String(before - 5));
    await game.advance({ seconds: 4.2 });
    expect(game.openViews()).not.toContain('FightingUpView');
  });
});

describe("other players' records", () => {
  it('are fetched once for overlapping asks, and come in the order asked for', async () => {
    const game = await startGame({ player: settledPlayer });
    const cache = game.modules.UserInfoCache;
    const [a = 0, b = 0] = neighbours(game);
    // Starting the game may already have asked for some records, so only the increase is checked.
    const earlier = game.requests(BATCH_GET).length;
    const answers: number[][] = [];
    for (let ask = 0; ask < 2; ask++)
      cache.GetUserInfoListByIds([b, a], (list) => answers.push(list.map(({ userId }) => userId)));
    // A third ask at the same moment, for somebody already asked for; it has to share the request
    // of the other two.
    const single = cache.asyncGetUserInfo(a);
    await game.advance({ seconds: 0.2 });

    expect(answers).toEqual([
      [b, a],
      [b, a],
    ]);
    expect(await single).toEqual(cache.GetUserInfoById(a));
    expect(game.requests(BATCH_GET)).toHaveLength(earlier + 1);
  });

  it('strand nobody when a reply fails or is short, and are asked for again', async () => {
    const game = await startGame({ player: settledPlayer });
    const ask = async (userId: number) => {
      // Kept as a promise until time has moved on, because awaiting it first would wait for a
      // reply that cannot come yet.
      const record = game.modules.UserInfoCache.asyncGetUserInfo(userId);
      await game.advance({ seconds: 0.2 });
      return (await record)?.userId;
    };
    const [known = 0] = neighbours(game);
    game.server.faults.fail(BATCH_GET);
    // The first ask meets the failure, the second gets a reply without that player, and both end
    // as undefined instead of hanging. The third shows that a failure is not remembered as an
    // answer.
    expect([await ask(known), await ask(1), await ask(known)]).toEqual([undefined, undefined, known]);
  });
});
