import { STARTER } from '@content/flowers/catalogue';
import { Guide } from '@content/guide/catalogue';
import { COIN, GEM } from '@content/items/catalogue';
import { stepThatStarts } from '@content/mainui/mainChain';
import { STEP_ITEM } from '@content/social/catalogue';
import { withRipeFields } from '@tests/harness/arrange/farm';
import { withFriendRequests, withFriends } from '@tests/harness/arrange/friends';
import { settledPlayer } from '@tests/harness/players';
import { describe, expect, test } from 'vitest';
import { VisitDeed } from '@/game/characters/charactersApi';
import { BonusID } from '@/game/player/BonusID';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { DAYS_PER_WEEK, SECONDS_PER_DAY } from '../rules/calendar';
import { sendMail } from '../rules/mail';
import { type TestPlayer, TestServer } from '../testing/TestServer';

/**
 * Logged in one after the other, so that ann is registered before bob.
 */
async function twoPlayers() {
  const server = await TestServer.start();
  const [ann, bob] = [await server.login('ann'), await server.login('bob')];
  for (const player of [ann, bob]) player.edit(settledPlayer);
  return { server, ann, bob };
}

/**
 * Copied, so that a later change to the friends does not alter a list already read.
 */
const friendsOf = (player: TestPlayer) => player.edit(({ friends }) => [...friends]);
const neighboursOf = (player: TestPlayer) => player.edit((_, ctx) => ctx.neighbourIds);

/**
 * Sets the bonus that limits the number of friends; 0 leaves room for none.
 */
function limitFriends(player: TestPlayer, cap: number): void {
  player.edit(({ bonuses }) => Object.assign(bonuses.gains, { [BonusID.B7_FriendsNum]: cap }));
}

describe('friendships', () => {
  test('need a request and its answer, and end on both sides', async () => {
    const { ann, bob } = await twoPlayers();
    expect(await bob.attempt('friend.agreeApply', [ann.userId])).toBe('RequestGone');
    expect(await ann.attempt('friend.apply', ann.userId)).toBe('NotAllowed');
    expect(await ann.attempt('friend.apply', -1)).toBe('NoSuchPlayer');
    // Asking twice is accepted quietly, but bob is notified once.
    for (const asker of [ann, ann]) await asker.call('friend.apply', bob.userId);
    // Now requests lie in both directions. One agreement has to settle both, which is why ann's
    // list is expected to be empty below.
    await bob.call('friend.apply', ann.userId);
    expect(bob.pushes.filter(({ notifyType }) => notifyType === Wss_NotifyType.T1_FriendsRequest)).toHaveLength(1);
    expect(await bob.call('redDot.getRedDot')).toMatchObject({ friendApply: 1 });

    // The repeated id is answered once, and does not make a second friendship.
    expect((await bob.call('friend.agreeApply', [ann.userId, ann.userId])).userIds).toEqual([ann.userId]);
    expect([friendsOf(ann), friendsOf(bob)]).toEqual([[bob.userId], [ann.userId]]);
    expect((await ann.call('friend.applyList')).applyList).toEqual([]);
    expect((await ann.call('roleInfo.init', bob.userId)).userInfo).toMatchObject({ isFriend: 1, inBlack: 0 });
    expect(await ann.attempt('friend.apply', bob.userId)).toBe('AlreadyFriends');

    // Ann ends it, yet bob's list is the one examined: both sides must be cleared.
    await ann.call('friend.delete', bob.userId);
    expect([friendsOf(bob), await ann.attempt('friend.delete', bob.userId)]).toEqual([[], 'NotFriends']);
  });

  test('stay within the limits of both players', async () => {
    const { ann, bob } = await twoPlayers();
    await bob.call('friend.apply', ann.userId);
    ann.edit(withFriendRequests(2));
    // The arranged requests come from the last two neighbours.
    const [first, second] = neighboursOf(ann).slice(-2);
    limitFriends(ann, 1);
    limitFriends(bob, 0);
    // Ann still has room here, so the refusal is due to bob's limit alone.
    expect(await ann.attempt('friend.agreeApply', [bob.userId])).toBe('TheirFriendsFull');
    // In a batch, those who cannot be accepted are passed over: bob is full, the first neighbour
    // takes ann's one place, and the second finds none. The reply names those accepted.
    expect((await ann.call('friend.agreeApply', [bob.userId, first ?? 0, second ?? 0])).userIds).toEqual([first]);
    expect(await ann.attempt('friend.agreeApply', [second])).toBe('FriendsFull');
    // Both players are full by now, and the asker's own limit is the one reported.
    expect(await ann.attempt('friend.apply', bob.userId)).toBe('FriendsFull');
  });

  test('a block drops the requests between two players, and stops new ones both ways', async () => {
    const { ann, bob } = await twoPlayers();
    await ann.call('friend.apply', bob.userId);
    await ann.call('friend.black', bob.userId);
    // The request was sent before the block and would otherwise still be open to bob.
    expect(await bob.attempt('friend.agreeApply', [ann.userId])).toBe('RequestGone');
    // Bob is told that no requests are wanted, not that he is blocked; ann, who set the block,
    // gets the plain reason.
    expect(await bob.attempt('friend.apply', ann.userId)).toBe('NoRequestsWanted');
    expect(await ann.attempt('friend.apply', bob.userId)).toBe('PlayerBlocked');
    expect(await ann.attempt('friend.black', bob.userId)).toBe('PlayerBlocked');
    // The block stands on ann's list, so bob has nothing to lift.
    expect(await bob.attempt('friend.unBlack', ann.userId)).toBe('NotFound');
    expect((await ann.call('roleInfo.init', bob.userId)).userInfo).toMatchObject({ inBlack: 1 });
  });
});

describe('the neighbours', () => {
  test('accept a request, and send a few of their own', async () => {
    const { server, ann } = await twoPlayers();
    const [neighbourId = 0] = neighboursOf(ann);
    await ann.call('friend.apply', neighbourId);
    // A neighbour does not answer at once; the friendship appears after ten seconds have passed.
    expect(friendsOf(ann)).toEqual([]);
    server.advance(10);
    expect(friendsOf(ann)).toEqual([neighbourId]);
    // Three requests get through and the fourth is held back, so the neighbours cannot flood the
    // list.
    const asked = [1, 2, 3, 4].map(() => server.standIn.neighbours.act('askToBeFriends', ann.userId));
    expect([asked, (await ann.call('friend.applyList')).applyList?.length]).toEqual([[true, true, true, false], 3]);
  });

  test('leave a newcomer alone', async () => {
    const server = await TestServer.start();
    // Logged in without settledPlayer, which is what makes this player a newcomer.
    const { userId } = await server.login();
    for (const habit of ['askToBeFriends', 'likeTheHome', 'stepOnTheHome', 'stealAFlower']) {
      expect([habit, server.standIn.neighbours.act(habit, userId)]).toEqual([habit, false]);
    }
  });

  test('steal only as friends', async () => {
    const { server, ann } = await twoPlayers();
    const steal = () => server.standIn.neighbours.act('stealAFlower', ann.userId);
    ann.edit(withRipeFields(STARTER.flowers[0].id, 1));
    // A ripe flower is there, so the missing friendship is what stops the theft.
    expect(steal()).toBe(false);
    ann.edit(withFriends(1));
    // The single ripe field allows one theft, and the second attempt fails.
    expect([steal(), steal()]).toEqual([true, false]);
    expect(await ann.call('redDot.getRedDot')).toMatchObject({ visit: 1 });
    // Reading the records is what clears the visit flag checked on the next line.
    expect((await ann.call('friend.visitorRecordList')).visitorRecordList).toMatchObject([[{ b: VisitDeed.Steal }]]);
    expect(await ann.call('redDot.getRedDot')).toMatchObject({ visit: 0 });
  });

  test('are ready for the guided visit of a player who has used up the day', async () => {
    const { ann, bob } = await twoPlayers();
    await ann.call('friend.apply', bob.userId);
    await bob.call('friend.agreeApply', [ann.userId]);
    ann.edit(withFriends(10));
    // Uses up the day's visits, likes and thefts on all friends but the first, who is kept for the
    // guided visit.
    for (const hostId of friendsOf(ann).slice(1)) {
      await ann.call('game.visit', hostId);
      await ann.call('friend.visitorLike', hostId);
      await ann.call('plant.stealFlower', hostId, 1);
    }
    const { id = 0, taskId = 0 } = stepThatStarts(Guide.FriendVisit) ?? {};
    // Announces the claim of the main task that starts the visit guide, without playing the chain
    // up to it.
    ann.edit((_, ctx) => ctx.announce('mainTaskClaimed', { id, taskId }));
    const [hostId = 0] = friendsOf(ann);
    await ann.call('game.visit', hostId);
    // Both deeds must succeed although the day's allowance was spent above.
    expect(await ann.attempt('plant.stealFlower', hostId, 1)).toBe('ok');
    expect(await ann.attempt('friend.visitorLike', hostId)).toBe('ok');
  });
});

test('a host of a higher VIP level cannot be stepped on', async () => {
  const { ann, bob } = await twoPlayers();
  // Ann holds the items a step needs, so their lack cannot be the cause of the refusal.
  ann.edit((_, ctx) => ctx.items.give(STEP_ITEM, 2));
  bob.edit((player) => player.vipLevel++);
  await ann.call('game.visit', bob.userId);
  expect(await ann.attempt('friend.visitorStep', bob.userId)).toBe('NotAllowed');
});

test('the like gift pays each stage once a day, also those that were passed over', async () => {
  const { server, ann } = await twoPlayers();
  const [first, second, third] = [1034001, 1034002, 1034003];
  // Yields the code of a claim, so that refusals and successes can be compared alike.
  const claim = (stage: number) => ann.attempt('game.commonProgressReward', stage);
  const like = (times: number) => {
    for (let count = 0; count < times; count++) server.standIn.neighbours.act('likeTheHome', ann.userId);
  };
  expect(await claim(first)).toBe('NotFinished');
  like(3);
  // Deleting the visitor records must leave the score alone: three likes of 20 still make 60.
  await ann.call('friend.visitorDelete');
  expect(await ann.call('friend.rewardInit')).toMatchObject({ score: 60, status: 1 });
  // The claims run in this order. The second stage is paid before the first was ever claimed, and
  // takes the first along, so that one then counts as claimed.
  expect([await claim(third), await claim(second), await claim(first)]).toEqual([
    'NotFinished',
    'ok',
    'AlreadyClaimed',
  ]);
  expect([ann.count(STEP_ITEM), (await ann.call('game.init')).visitLikeReward]).toEqual([4, 0]);
  like(3);
  // Six likes of 20 would make 120, but the score stops at 100. The third stage is now open, hence
  // status 1.
  expect(await ann.call('friend.rewardInit')).toMatchObject({ score: 100, status: 1 });

  server.advance(SECONDS_PER_DAY);
  expect(await ann.call('friend.rewardInit')).toMatchObject({ score: 0, status: 0, visitorRecordList: [] });
  like(1);
  // A new day has cleared the claims as well as the score, and a single like reaches the first
  // stage again.
  expect(await claim(first)).toBe('ok');
});

describe('mail', () => {
  test('pays once, only its owner, and is not deleted before that', async () => {
    const { ann, bob } = await twoPlayers();
    const before = ann.count(COIN);
    ann.edit((_, ctx) => sendMail(ctx, { title: '', content: '', reward: `${COIN}#7` }));
    // The mail with id 1 lies in ann's box; bob has none by that id.
    expect(await bob.attempt('mail.openMail', 1)).toBe('MailGone');
    expect(await ann.attempt('mail.deleteMail', [1])).toBe('MailUnread');
    // A repeated id and an unknown one are tolerated, and opening the mail again afterwards is no
    // error. None of this may pay the 7 coins twice.
    await ann.call('mail.openAllMail', [1, 1, 99]);
    await ann.call('mail.openMail', 1);
    expect(ann.count(COIN) - before).toBe(7);
    await ann.call('mail.deleteMail', [1]);
    expect((await ann.call('mail.mailInfo')).mailList).toEqual([]);
  });

  test('brings the rewards of a week once, for the places that all held when it ended', async () => {
    const { server, ann, bob } = await twoPlayers();
    const prosperityMails = async (player: TestPlayer) =>
      (await player.call('mail.mailInfo')).mailList?.filter(({ title }) => title === 'mail_rank_title_1');
    ann.edit((player) => Object.assign(player, { prosperity: 2_000_000 }));
    bob.edit((player) => Object.assign(player, { prosperity: 1_000_000 }));
    // Both are disconnected while the weeks end, so the reward has to reach players who were away.
    for (const { msg } of [ann, bob]) msg.close();
    server.advance(3 * DAYS_PER_WEEK * SECONDS_PER_DAY);
    // Bob overtakes ann after the week has ended but before either reads their mail. Places worked
    // out on reading would put him first.
    bob.edit((player) => Object.assign(player, { prosperity: 3_000_000 }));
    server.advance(1);
    // The array must match in length too, so three weeks away bring one mail and not three.
    expect(await prosperityMails(ann)).toMatchObject([
      { params: ['第1名'], reward: expect.stringContaining(`${GEM}#300`) },
    ]);
    expect(await prosperityMails(bob)).toMatchObject([{ params: ['第2名'] }]);
  });
});
