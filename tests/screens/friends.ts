/*
 * Takes pictures of the social side of the game: friend lists, visits to other homes, the player's
 * own visitors, the mail and the guide to a first visit. The arrangements make other players act
 * through the server's own calls, so likes, steps and thefts leave the records a real visit would.
 * Neighbours are picked by index, with separate places for the blocked, the searched and the
 * visited one.
 */
import { STARTER } from '@content/flowers/catalogue';
import { Guide } from '@content/guide/catalogue';
import { STEP_ITEM } from '@content/social/catalogue';
import { withRipeFields } from '@tests/harness/arrange/farm';
import { withFriendRequests, withFriends, withWelcomeMails } from '@tests/harness/arrange/friends';
import { aboutToMeet } from '@tests/harness/arrange/guide';
import type { Arrangement } from '@tests/harness/Hands';
import { owning, settledPlayer } from '@tests/harness/players';
import { playGuide } from '@tests/harness/steps/guide';
import { closeReward } from '@tests/harness/steps/items';
import { claimMainTask, tapInMenu } from '@tests/harness/steps/mainui';
import { openOwnCard } from '@tests/harness/steps/player';
import { defineScreens } from '@tools/screens/defineScreens';

const [rose, daisy] = STARTER.flowers;

/**
 * Blocks the neighbours at index 30 and 31, as the end of the slice is left out. This keeps clear
 * of index 40, which the search below has to find.
 */
const withBlocked: Arrangement = (_player, ctx) => {
  for (const userId of ctx.neighbourIds.slice(30, 32)) ctx.call('friend.black', userId);
};

/** Three friends have liked the home; the first also stepped on it and stole. */
const withVisitors: Arrangement = (player, ctx) => {
  // Works from the player's friends, so it is listed after `withFriends`; without friends it does
  // nothing.
  for (const [index, guest] of player.friends.map((userId) => ctx.other(userId)).entries()) {
    // Each guest arrives at the home before doing anything there.
    guest.call('game.visit', ctx.userId);
    guest.call('friend.visitorLike', ctx.userId);
    if (index > 0) continue;
    // The step uses up an item, so the guest is given one first.
    guest.items.give(STEP_ITEM);
    guest.call('friend.visitorStep', ctx.userId);
    // These are the fields that the player's arrangement makes ripe: roses on 1 and 2, a daisy on
    // 3. They have to match for there to be something to steal.
    for (const fieldId of [1, 2, 3]) guest.call('plant.stealFlower', ctx.userId, fieldId);
  }
};

export default defineScreens({
  lists: {
    player: [settledPlayer, withFriends(8), withFriendRequests(3), withBlocked],
    async visit(game, snap) {
      await tapInMenu(game, '好友');
      await game.waitFor('拜访');
      await snap('FriendView');
      await game.tapText('好友申请');
      await game.waitFor('同意');
      await snap('FriendApplyView');
      await game.tapText('一键拒绝');
      await snap('FriendApplyView-empty');
      await game.tapNamed('close');
      await game.tapText('黑名单');
      await game.waitFor('移出');
      await snap('FriendBlackView');
      await game.tapNamed('close');
      await game.tapText('添加好友');
      await game.waitForView('FriendAddFriendView');
      await snap('FriendAddFriendView');
      // The id is read on the server side, because the tests know neighbours only by index.
      await game.type('点击输入玩家ID', String(game.onServer((_, ctx) => ctx.neighbourIds[40])));
      await game.tapText('搜索');
      await game.waitFor('添加');
      await snap('FriendAddFriendView-found');
    },
  },
  visiting: {
    player: [settledPlayer, withFriends(8), owning({ [STEP_ITEM]: 1 })],
    async visit(game, snap) {
      await tapInMenu(game, '好友');
      await game.tapText('拜访', { nth: 2 });
      await game.waitFor('回家');
      // The button for going home can show before the scene is ready, so the visit also waits
      // until the game is being played again.
      await game.until('the visit', () => game.isPlaying());
      await game.advance({ seconds: 1 });
      await snap('VisitMainView');
      await game.tapNamed('thumbsUp');
      // The player came with a single step item, and this tap spends it, so the picture shows the
      // view without one.
      await game.tapNamed('stepOn');
      await snap('VisitMainView-no-step-item');
      // The neighbour at index 50 is no friend, which brings up the button for adding one. The id
      // is fetched on the server side and handed into the page as an argument.
      await game.inPage(
        ({ Home }, id) => Home.req_visit(id),
        game.onServer((_, ctx) => ctx.neighbourIds[50] ?? 0),
      );
      await game.waitFor('加好友');
      await game.until('the visit', () => game.isPlaying());
      await game.tapNamed('thumbsUp');
      await snap('VisitMainView-stranger');
    },
  },
  visitors: {
    player: [settledPlayer, withFriends(3), withRipeFields(rose.id, 1, 2), withRipeFields(daisy.id, 3), withVisitors],
    async visit(game, snap) {
      // Taken before any tap, while the gift left by the visitors still lies on the map.
      await snap('gift-on-the-map');
      await openOwnCard(game);
      await snap('UserInfoView');
      await game.tapText('访客');
      await game.waitFor('开');
      await snap('VisitorView');
      await game.tapText('访客记录');
      await game.tapText('开');
      await snap('VisitorView-history');
      await game.tapNamed('close');
      await game.open('ThumbsUpRewardView');
      await snap('ThumbsUpRewardView');
    },
  },
  mail: {
    player: [settledPlayer, withWelcomeMails],
    async visit(game, snap) {
      await tapInMenu(game, '邮件');
      await game.waitFor('开业贺礼');
      await snap('EmailView');
      await game.tapText('你的信箱开通啦');
      await game.waitFor('删除');
      await snap('EmailView-text');
      // Back in the list, the mail that was just opened is shown as read.
      await game.tapNamed('close');
      await snap('EmailView-read');
      await game.tapText('日常');
      await game.tapText('邻居们的见面礼');
      await snap('EmailView-attachments');
      await game.tapText('领取');
      await closeReward(game);
      await snap('EmailView-claimed');
    },
  },
  guide: {
    player: aboutToMeet(Guide.FriendVisit),
    async visit(game, snap) {
      // Claiming the task sets off the guide, whose first hole is awaited next.
      await claimMainTask(game);
      await game.waitFor({ name: 'guideHole' });
      // Steps before 3 yield false and leave no picture. From 3 on each step is pictured under its
      // own number, such as `step-3`.
      await playGuide(game, (_, step) => step >= 3 && snap(`step-${step}`));
    },
  },
});
