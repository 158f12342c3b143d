/*
 * Plays friendship, visits and the visitor records, with the server's state as the measure for
 * what the screens show. Some tests bring a second client into the same world with `joinedBy`, so
 * that one player's deed can be seen arriving at the other. Elsewhere the neighbours act on the
 * server's side, or lists are changed there directly. Many cases turn on timing: a fault delays or
 * fails one request, another action falls into the gap, and game time is then moved past the late
 * answer. Helpers such as `openFriends`, `search` and `expectTip` wait for the state that the next
 * tap relies on.
 */
import { STARTER } from '@content/flowers/catalogue';
import { Guide } from '@content/guide/catalogue';
import { Unit } from '@content/map/layout';
import { STEP_ITEM } from '@content/social/catalogue';
import { recordDeed } from '@server/rules/taskProgress';
import { withRipeFields } from '@tests/harness/arrange/farm';
import { withFriendRequests, withFriends } from '@tests/harness/arrange/friends';
import { aboutToMeet } from '@tests/harness/arrange/guide';
import { type Game, startGame } from '@tests/harness/Game';
import { owning, settledPlayer } from '@tests/harness/players';
import { itemName, textOf } from '@tests/harness/sample';
import { arrive, goHome, visit } from '@tests/harness/steps/characters';
import { tapField } from '@tests/harness/steps/farm';
import { playGuide } from '@tests/harness/steps/guide';
import { tapImpatiently } from '@tests/harness/steps/impatience';
import { closeReward, tapBlank } from '@tests/harness/steps/items';
import { claimMainTask, tapInMenu } from '@tests/harness/steps/mainui';
import { tapUnit } from '@tests/harness/steps/mapunits';
import { wears } from '@tests/harness/steps/marks';
import { openOwnCard } from '@tests/harness/steps/player';
import { describe, expect, test } from 'vitest';
import { SECONDS_PER_DAY } from '@/base/time';
import { RankType } from '@/game/mainui/rank/rankApi';
import { TaskType } from '@/game/mainui/task/TaskType';
import { VisitFriendItem } from '@/game/social/visit/VisitFriendItem';
import { VisitMainView } from '@/game/social/visit/VisitMainView';

/**
 * Long enough for a floating tip to vanish. Without the pause, a tip that is still on screen could
 * satisfy a later wait for the same words.
 */
const TIP_FADES = { seconds: 3.1 };

/**
 * Returns a copy of the server's list. A list taken early in a test therefore stays as it was when
 * friends come or go, and sorting it does not reorder the server's own.
 */
const friendsOf = (game: Game) => game.onServer(({ friends }) => [...friends]);
const nameOf = (game: Game, userId = game.userId) => game.onServer((_, ctx) => ctx.peek(userId).profile.name);
const stealMarks = (game: Game) => game.findAll(VisitFriendItem).map(({ parts }) => parts.steal.active);

/**
 * The friend count appears once the list has been answered, so waiting for it keeps the tap on a
 * tab from coming too early. A test that delays that answer cannot open the screen this way.
 */
async function openFriends(game: Game, then?: string): Promise<void> {
  await tapInMenu(game, '好友');
  await game.waitFor(/^好友数量/);
  if (then) await game.tapText(then);
}

async function search(game: Game, entry: string | number): Promise<void> {
  // The field is emptied first, because the next line addresses it by the placeholder that an
  // empty field shows.
  await game.tapNamed('clear');
  await game.type('点击输入玩家ID', String(entry));
  await game.tapText('搜索');
}

/** Waits for a floating tip, and then for it to fade. */
async function expectTip(game: Game, tip: string): Promise<void> {
  await game.waitFor(tip);
  await game.advance(TIP_FADES);
}

describe('visiting', () => {
  test('the two guides make a first friend, and lead through a visit', async () => {
    const game = await startGame({ player: aboutToMeet(Guide.FriendRequest) });
    await claimMainTask(game);
    await game.until('the first guide', () => game.modules.Guide.isGuideRuning);
    await playGuide(game);
    const [friendId, ...others] = friendsOf(game);
    expect([await game.sees('申请数量：0/30'), others]).toEqual([true, []]);

    // The server is credited with 100 flower orders, so that the task leading to the second guide
    // can be claimed. The reload lets the client pick up this progress, which was made without it.
    game.onServer((_, ctx) => recordDeed(ctx, TaskType.FlowerOrder, 100));
    await game.reload();
    await claimMainTask(game);
    await game.until('the second guide', () => game.modules.Guide.isGuideRuning);
    // The guide leads out of the visit again, so the texts are kept at every call and the last set
    // survives. One flower has been picked by then: 9 of 10 are left for the day and 2 of 3 at
    // this friend.
    let lastSight: string[] = [];
    await playGuide(game, () => {
      lastSight = game.texts();
    });
    expect(lastSight).toEqual(
      expect.arrayContaining(['今日可摘花总次数：9/10', '该好友可摘花次数：2/3', '已点赞', '9']),
    );
    expect([game.requests('plant.stealFlower'), game.requests('friend.visitorLike')]).toEqual([
      [[friendId, 1]],
      [[friendId]],
    ]);
    await game.waitFor({ name: 'BtnMenu' });
  });

  test('a guest steps, likes and hops along the strip; a failed hop leaves the mark with the host', async () => {
    const game = await startGame({ player: [settledPlayer, withFriends(3), owning({ [STEP_ITEM]: 2 })] });
    const [first, second] = friendsOf(game);
    await openFriends(game);
    await game.tapText('拜访', { nth: 0 });
    await arrive(game);
    await game.tapText('踩一踩');
    await game.tapText('确定');
    await game.waitFor('已踩过');
    await game.tapText('点赞');
    // The button has changed its caption after the first like. A second tap on it gives a tip
    // instead of another like.
    await game.tapText('已点赞');
    await expectTip(game, '今日已经送过了~明天再来吧');
    expect([game.bagCount(STEP_ITEM), await game.sees('加好友')]).toEqual([1, false]);

    game.allowErrors(/game\.visit/);
    game.server.faults.fail('game.visit');
    // The first tap is on the host who is being visited already and sends nothing. The second one
    // is the hop that fails, so the player stays with the first friend and the fields tapped next
    // are still that friend's.
    await game.tapNamed('stripFriend', { nth: 0 });
    await game.tapNamed('stripFriend', { nth: 1 });
    for (const fieldId of [1, 2, 3]) await tapField(game, fieldId);
    // Three flowers use up what may be picked at the first friend, whose mark goes out. Had the
    // failed hop moved the mark along, the second friend would have lost it instead.
    expect(stealMarks(game)).toEqual([false, true, true]);

    await game.tapNamed('stripFriend', { nth: 1 });
    await arrive(game);
    expect(game.requests('game.visit')).toEqual([[first], [second], [second]]);
    // The day's total has gone from 10 to 7, while the new host's own allowance is untouched at 3
    // of 3 and the like is available again.
    expect(game.texts()).toEqual(expect.arrayContaining(['今日可摘花总次数：7/10', '该好友可摘花次数：3/3', '点赞']));

    // The last step item is not spent; its tip leads to where more come from.
    await game.tapText('踩一踩');
    await game.tapText('前往', { within: 'PropTipView' });
    await game.waitFor('今天还没有人来点赞');
  });

  test('the strip names the friends once the network is back', async () => {
    const game = await startGame({ player: [settledPlayer, withFriends(3)] });
    const [host = 0, other] = friendsOf(game);
    game.allowErrors(/batchGet/);
    game.server.faults.lose('roleInfo.batchGet');
    await visit(game, host);
    // The request for the names is lost, so the other friend's name is missing at first. Nothing
    // is tapped before it appears, so the strip has to catch up by itself.
    expect(await game.sees(nameOf(game, other))).toBe(false);
    await game.waitFor(nameOf(game, other));
  });

  test('a stranger is asked from their home, and accepts', async () => {
    const game = await startGame({ player: [settledPlayer, owning({ [STEP_ITEM]: 2 })] });
    // No friends were arranged, so any neighbour is a stranger; the last one is taken.
    const hostId = game.onServer((_, ctx) => ctx.neighbourIds.at(-1) ?? 0);
    await visit(game, hostId);
    // The host's VIP level is higher.
    await game.tapText('踩一踩');
    // The tap opens no view because the button is not interactable, even though the guest owns two
    // of the items it would use.
    expect([game.openViews(), game.find(VisitMainView).parts.btnStepOn.btn.interactable]).toEqual([[], false]);
    await game.tapText('加好友');
    await expectTip(game, '申请已发送!');
    await game.tapText('加好友');
    await expectTip(game, textOf('repeatedly_add_friends_tip'));
    await goHome(game);
    await openFriends(game);
    expect(game.texts('FriendView')).toContain(nameOf(game, hostId));
  });
});

describe('the friend screens', () => {
  test('two players become friends; one blocks the other from the card, and unblocks them', async () => {
    const ann = await startGame({ player: settledPlayer });
    // Bob joins Ann's world as a client of his own. The requests, dots and friendships below pass
    // between the two over the same server.
    const bob = await ann.joinedBy({ player: settledPlayer });
    await openFriends(ann, '添加好友');
    for (const [entry, tip] of [
      ['abc', '输入格式有误'],
      [ann.userId, '这是您自己哦！'],
    ] as const) {
      await search(ann, entry);
      await expectTip(ann, tip);
    }
    await search(ann, 42);
    // The two faulty entries were turned away on the client, so the search for 42 is the one
    // request that went out. It finds nobody, and the empty screen stays.
    expect([await ann.sees('您还未进行搜索~'), ann.requests('friend.search')]).toEqual([true, [[42]]]);

    // Bob opens his menu first, because the friend button that wears the dot sits there. It can
    // then be watched while Ann sends her request.
    await bob.tapNamed('BtnMenu');
    await search(ann, bob.userId);
    ann.allowErrors(/friend\.apply/);
    ann.server.faults.fail('friend.apply');
    await ann.tapText('添加');
    // A refused request must neither tell Ann that it was sent nor raise a dot at Bob's.
    expect([await ann.sees('申请已发送!'), wears(bob, 'Friend', 'redDot')]).toEqual([false, false]);
    await ann.advance(TIP_FADES);
    await ann.tapText('添加');
    await ann.waitFor('申请已发送!');
    expect(wears(bob, 'Friend', 'redDot')).toBe(true);

    await bob.tapText('好友');
    await bob.tapText('好友申请');
    await bob.tapText('同意');
    await bob.waitFor('添加成功!');
    await tapBlank(bob);
    expect(bob.texts('FriendView')).toEqual(expect.arrayContaining([nameOf(ann), '在线', '好友数量：1/40']));
    expect(await bob.sees({ name: 'redDot', within: 'FriendView' })).toBe(false);

    await bob.tapText('私聊');
    await bob.waitFor({ text: nameOf(ann), within: 'ChatContentView' });
    await bob.tapNamed('close', { within: 'ChatContentView' });

    await bob.tapNamed('head', { within: 'FriendView' });
    await bob.waitFor('删除好友');
    await bob.tapText('拉黑');
    await bob.tapText('确定');
    await bob.waitFor('好友数量：0/40');
    await bob.tapText('黑名单');
    await bob.tapText('移出');
    await bob.tapText('确定');
    await bob.waitFor('数量：0/50');
    // Blocking ended the friendship on Ann's side as well, and taking her off the list again does
    // not bring it back.
    expect([friendsOf(ann), bob.onServer(({ blocked }) => blocked.length)]).toEqual([[], 0]);
  });

  test('of two searches that cross, the later one is shown', async () => {
    const game = await startGame({ player: settledPlayer });
    const [first = 0, second = 0] = game.onServer((_, ctx) => ctx.neighbourIds);
    await openFriends(game, '添加好友');
    // The delay catches the first search and lets the second one through, so the answers come back
    // in the wrong order. Another two seconds then let the older answer land, and it must not
    // replace the newer one.
    game.server.faults.delay('friend.search', 2000);
    await search(game, first);
    await search(game, second);
    await game.waitFor({ text: nameOf(game, second), within: 'FriendAddFriendView' });
    await game.advance({ seconds: 2 });
    expect(game.texts('FriendAddFriendView')).toContain(nameOf(game, second));
  });

  test('requests are refused and accepted, one or all, and a friend is deleted', async () => {
    const game = await startGame({ player: [settledPlayer, withFriendRequests(3)] });
    await openFriends(game, '好友申请');
    // The counts go from three requests to two with one refusal, and to none when the rest are
    // accepted. That makes two friends, and deleting the first in the list leaves one.
    await game.tapText('拒绝', { nth: 0 });
    await game.waitFor('申请数量：2/30');
    await game.tapText('一键同意');
    await game.waitFor('申请数量：0/30');
    await tapBlank(game);
    await game.tapNamed('head', { within: 'FriendView', nth: 0 });
    await game.tapText('删除好友');
    await game.tapText('确定');
    await game.waitFor('好友数量：1/40');
    expect(friendsOf(game)).toEqual(game.onServer((_, ctx) => ctx.neighbourIds.slice(-1)));
  });

  test('the dot stays for the asker who is left when another is blocked, though the list was never opened', async () => {
    const game = await startGame({ player: [settledPlayer, withFriendRequests(2)] });
    const dots: number[] = [];
    // The askers are blocked one by one and the dot is read after each: one asker is left the
    // first time and none the second, hence 1 and then 0.
    for (const askerId of game.onServer(({ friendRequests }) => friendRequests)) {
      game.modules.friendManager.addToBlack(askerId);
      await game.advance({ seconds: 0.5 });
      dots.push(game.modules.RedPoint.RedDotData.friendApply);
    }
    expect(dots).toEqual([1, 0]);
  });

  test.each([
    ['between two pages', 0],
    ['while a page is on its way', 3000],
  ])('deleting a friend %s leaves nobody out', async (_, delayMs) => {
    // Twenty-two friends fill two pages. Deleting somebody from the first page moves everyone
    // behind up by one place, so a second page counted from the old length would skip the friend
    // who slid across the boundary.
    const game = await startGame({ player: [settledPlayer, withFriends(22)] });
    const swipe = () => game.drag({ x: 300, y: 350 }, { x: 300, y: 1050 });
    await openFriends(game);
    game.server.faults.delay('friend.list', delayMs);
    // With a delay, swiping first puts the second page under way, and the deletion then happens
    // before it lands. Without one, the second page is not asked for until after the deletion.
    if (delayMs > 0) for (let swipes = 0; swipes < 4; swipes++) await swipe();
    await game.tapNamed('head', { within: 'FriendView', nth: 0 });
    await game.tapText('删除好友');
    await game.tapText('确定');
    await game.advance({ seconds: delayMs / 1000 });
    for (let swipes = 0; swipes < 5; swipes++) await swipe();
    const listed = game.modules.friendManager.friendDataArr.map(({ userId }) => userId);
    // Both sides are sorted because membership is what matters here, not the order in which the
    // pages were joined.
    expect(listed.sort()).toEqual(friendsOf(game).sort());
  });

  test('a page that could not be had is fetched when the list is scrolled down again', async () => {
    const game = await startGame({ player: [settledPlayer, withFriends(22)] });
    game.allowErrors(/friend\.list/);
    await openFriends(game);
    game.server.faults.fail('friend.list');
    const [from, to] = [
      { x: 300, y: 350 },
      { x: 300, y: 1050 },
    ];
    // More swipes than are needed to reach the end, and yet they bring about a single failed
    // request for page 2. Going up and then down again is what asks for it a second time.
    for (let swipes = 0; swipes < 5; swipes++) await game.drag(from, to);
    await game.drag(to, from);
    await game.drag(from, to);
    expect(game.requests('friend.list')).toEqual([[1], [2], [2]]);
    expect(game.modules.friendManager.friendDataArr).toHaveLength(22);
  });

  test('the list pages, and a page that lands after the close does not spoil the next opening', async () => {
    const game = await startGame({ player: [settledPlayer, withFriends(22)] });
    await openFriends(game);
    for (let swipes = 0; swipes < 5; swipes++) await game.drag({ x: 300, y: 350 }, { x: 300, y: 1050 });
    expect(game.texts('FriendView')).toContain(nameOf(game, friendsOf(game).at(-1)));
    expect(game.requests('friend.list')).toEqual([[1], [2]]);
    await tapBlank(game);

    // The server now has two friends left where the client last saw 22. The view is opened and
    // closed before its list arrives, and the late page then lands with no view open.
    game.onServer((player) => player.friends.splice(2));
    game.server.faults.delay('friend.list', 2000);
    await tapInMenu(game, '好友');
    // The wait is for the view and not for the friend count, because the count would not appear
    // until the delayed answer that this opening is meant to miss.
    await game.waitForView('FriendView');
    await tapBlank(game);
    await game.advance({ seconds: 3 });
    await openFriends(game);
    // Each friend in the list has one visit button, so two buttons mean that neither the old
    // entries nor the late page were added to the new list.
    expect(game.texts('FriendView').filter((text) => text === '拜访')).toHaveLength(2);
  });
});

describe('visitors', () => {
  const ROSE = STARTER.flowers[0].id;
  const GIFT = `${Unit.LikeGift}#1`;

  async function openVisitors(game: Game): Promise<void> {
    await openOwnCard(game);
    await game.tapText('访客');
    await game.waitForView('VisitorView');
  }

  test("the neighbours' deeds are listed, and their likes earn a gift", async () => {
    const game = await startGame({ player: [settledPlayer, withFriends(1), withRipeFields(ROSE, 1)] });
    // A missing map item gives undefined and a hidden one gives false. Expecting false therefore
    // also says that the item still exists on the map.
    const showsGift = () => game.modules.Map.groundroot.mapGround.mapItemRoot.GetMapItem(GIFT)?.node.active;
    const hasBadge = () => game.sees({ name: 'redDot', within: 'VisitorView' });
    for (const habit of ['likeTheHome', 'stepOnTheHome', 'stealAFlower'])
      game.server.neighbours.act(habit, game.userId);
    await openVisitors(game);
    await game.tapText('访客记录');
    for (const deed of [
      new RegExp(textOf('dianzan_tip')),
      new RegExp(textOf('caiyicai_tip')),
      new RegExp(`\\d\\d:\\d\\d 偷取了1朵${itemName(ROSE)}`),
    ])
      await game.waitFor(deed);
    expect(game.texts('VisitorView')).toEqual(expect.arrayContaining(['3', nameOf(game, friendsOf(game)[0])]));
    expect(await hasBadge()).toBe(true);
    // The switch turns off the dot for new visitors: its caption changes and the badge goes,
    // though the records are still there until they are deleted.
    await game.tapText('开');
    expect([await game.sees('关'), await hasBadge()]).toEqual([true, false]);
    await game.tapText('一键删除');
    await game.waitFor('暂无访客');

    await tapBlank(game);
    await tapUnit(game, GIFT);
    // One like fills the bar to 30% and makes the first gift ready. The two likes given further
    // down bring it to 70% and put the next gift on the map.
    await game.waitFor('30%');
    await game.tapText('领取');
    await closeReward(game);
    expect([game.bagCount(STEP_ITEM), await game.sees('领取')]).toEqual([2, false]);
    expect(showsGift()).toBe(false);

    // The screen opens while the map is asking whether the next stage has been reached.
    await tapBlank(game);
    game.server.faults.delay('friend.rewardInit', 900);
    for (let likes = 0; likes < 2; likes++) game.server.neighbours.act('likeTheHome', game.userId);
    await game.advance({ seconds: 0.1 });
    await game.open('ThumbsUpRewardView');
    await game.waitFor('70%');
    expect(showsGift()).toBe(true);
    await game.reload();
    await tapUnit(game, GIFT);
    await game.tapText('回访', { nth: 0 });
    await game.waitFor('回家');
  });

  test('a gift that is earned while the one before it is claimed waits on the map', async () => {
    const game = await startGame({ player: settledPlayer });
    const like = () => game.server.neighbours.act('likeTheHome', game.userId);
    for (let likes = 0; likes < 2; likes++) like();
    await game.advance({ seconds: 1 });
    await tapUnit(game, GIFT);
    // The claim is held for 0.9 seconds, and two more likes arrive in the meantime. When its
    // answer comes, hiding the gift would lose the one just earned, so the item must stay and be
    // claimable again.
    game.server.faults.delay('game.commonProgressReward', 900);
    await game.tapText('领取');
    for (let likes = 0; likes < 2; likes++) like();
    await closeReward(game);
    expect(game.modules.Map.groundroot.mapGround.mapItemRoot.GetMapItem(GIFT)?.node.active).toBe(true);
    await tapBlank(game);
    await tapUnit(game, GIFT);
    await game.tapText('领取');
    await closeReward(game);
  });

  test('an unclaimed gift leaves the map at midnight, and the rankings can be liked again', async () => {
    const game = await startGame({
      player: [settledPlayer, (player) => void player.rankLikes.push(RankType.Prosperity)],
    });
    const state = () => [
      game.modules.Map.groundroot.mapGround.mapItemRoot.GetMapItem(GIFT)?.node.active,
      game.modules.RedPoint.RedDotData.rankRedDot1,
    ];
    game.server.neighbours.act('likeTheHome', game.userId);
    await game.advance({ seconds: 1 });
    expect(state()).toEqual([true, 0]);
    // The skip crosses midnight, and the three seconds after it give the client time to act on the
    // new day.
    await game.skip({ seconds: SECONDS_PER_DAY });
    await game.advance({ seconds: 3 });
    expect(state()).toEqual([false, 1]);
  });

  test('a guest is listed while they are there, and with each of their deeds', async () => {
    const ann = await startGame({ player: settledPlayer });
    const bob = await ann.joinedBy({ player: [settledPlayer, owning({ [STEP_ITEM]: 2 })] });
    await visit(bob, ann.userId);
    for (const caption of ['点赞', '踩一踩', '确定']) await bob.tapText(caption);
    // The function refers to `host`, which is declared on the next line, so it must not be called
    // before then. It looks for both names, so that the host would show up if taken for a visitor.
    const listed = () => ann.texts('VisitorView').filter((text) => text === nameOf(bob) || text === nameOf(ann, host));
    const [host = 0] = ann.onServer((_, { neighbourIds }) => neighbourIds);
    await openVisitors(ann);
    expect([listed(), await ann.sees(textOf('current_visitor_records'))]).toEqual([[nameOf(bob)], true]);
    await tapBlank(ann);
    // Ann is away at a neighbour's while Bob is still at her home. Her visitor screen must go on
    // describing her own home and list Bob, not the neighbour whose home she sees.
    await visit(ann, host);
    await ann.open('VisitorView');
    await ann.idle(1);
    expect(listed()).toEqual([nameOf(bob)]);
    await tapBlank(ann);
    await ann.open('ThumbsUpRewardView');
    // Bob liked and stepped, and each deed has a row of its own.
    expect(ann.texts('ThumbsUpRewardView').filter((text) => text === nameOf(bob))).toHaveLength(2);
  });

  test('a tap on 回访 does not go to somebody whose like has just taken that place', async () => {
    const game = await startGame({ player: settledPlayer });
    const like = () => game.server.neighbours.act('likeTheHome', game.userId);
    like();
    await game.open('ThumbsUpRewardView');
    // The position of the first row's button is remembered. The second like then puts another
    // player's row there, and a tap at the old position must not start a visit.
    const { point } = await game.waitFor('回访');
    like();
    await game.until('the second like', () => game.texts('ThumbsUpRewardView').filter((text) => text === '回访')[1]);
    await game.tapAt(point);
    await game.advance({ seconds: 1 });
    expect(game.requests('game.visit')).toEqual([]);
  });

  test('a recycled row does not show the card of another player when its own cannot be had', async () => {
    const game = await startGame({ player: [settledPlayer, withFriends(5)] });
    const friendNames = friendsOf(game).map((userId) => nameOf(game, userId));
    game.onServer((_, ctx) => {
      // Going through the neighbours in reverse makes the friends the last to like, which puts
      // them at the top of the list in the order of `friendNames`.
      for (const userId of ctx.neighbourIds.slice(0, 15).reverse()) {
        ctx.other(userId).call('game.visit', ctx.userId);
        ctx.other(userId).call('friend.visitorLike', ctx.userId);
      }
    });
    // Opening the friend list once makes the friends' names known to the client. They can then be
    // shown although the request for player cards fails afterwards, while the strangers further
    // down stay unknown.
    await openFriends(game);
    await tapBlank(game);
    game.allowErrors(/batchGet/);
    game.server.faults.fail('roleInfo.batchGet');
    await game.open('ThumbsUpRewardView');
    const shownNames = () => game.texts('ThumbsUpRewardView').filter((text) => friendNames.includes(text));
    expect(shownNames()).toEqual(friendNames);
    // Scrolling reuses the rows that showed the friends. With no card to be had for the new
    // entries, a name left over from the earlier use would be found here.
    for (let swipes = 0; swipes < 3; swipes++) await game.drag({ x: 300, y: 300 }, { x: 300, y: 900 });
    expect(shownNames()).toEqual([]);
  });
});

test.each<[button: string, api: string, open: (game: Game) => Promise<unknown>]>([
  ['同意', 'friend.agreeApply', (game) => openFriends(game, '好友申请')],
  ['一键拒绝', 'friend.refuseApply', (game) => openFriends(game, '好友申请')],
  ['点赞', 'friend.visitorLike', (game) => visit(game, friendsOf(game)[0] ?? 0)],
  ['开', 'friend.redDotSwitch', (game) => game.open('VisitorView')],
])('a second tap on %s while the first is on its way sends nothing', async (button, api, open) => {
  // One arrangement serves all four rows: the two buttons for requests need somebody who asks, and
  // the like needs a friend to visit.
  const game = await startGame({ player: [settledPlayer, withFriends(1), withFriendRequests(1)] });
  game.allowErrors(new RegExp(api));
  await open(game);
  expect(await tapImpatiently(game, api, () => game.tapText(button))).toBe(2);
});

test('a screen whose first request is refused still closes', async () => {
  const game = await startGame({ player: settledPlayer });
  game.allowErrors(/friend\.|mail\./);
  // Infinity keeps the fault in force for the whole loop, so each of the six screens meets a
  // refusal when it opens.
  game.server.faults.fail(/^(friend|mail)\./, undefined, Infinity);
  for (const view of [
    'FriendView',
    'FriendApplyView',
    'FriendBlackView',
    'VisitorView',
    'ThumbsUpRewardView',
    'EmailView',
  ] as const) {
    await game.open(view);
    await game.tapNamed('close');
    // The view's name is part of the compared pair, so a failure says which screen stayed open.
    expect([view, game.openViews()]).toEqual([view, []]);
  }
});
