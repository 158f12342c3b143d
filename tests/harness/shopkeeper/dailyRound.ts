/*
 * Plays the optional daily features the way a player would, as seven errands that doDailyRound
 * runs one after another. An errand reaches its views mostly through enter, taps buttons by
 * caption or node name, and calls assertAgreement on the topic it has just changed. Buttons that
 * may be missing go through tapIfThere, while plain taps count on the button being there. Errands
 * end in whatever view they used last, so the round goes back and runs one more assertAgreement,
 * without a topic, before the next begins.
 */
import { WELFARE_CARD } from '@content/purchase/catalogue';
import { itemName, textOf } from '@tests/harness/sample';
// What a player does once a day when everything is open. The main chain asks for little of it.

import type { Query } from '../Probe';
import { openChannel, sendText } from '../steps/chat';
import { enterGuildHome, leaveGuildHome, openGuild } from '../steps/guild';
import { closeReward } from '../steps/items';
import { openCart } from '../steps/pve';
import { openApplicants, openTurntable, pickHiddenGift } from '../steps/teams';
import { openOwnShop } from '../steps/trade';
import { assertAgreement } from './agreement';
import { type Entrance, enter } from './entrances';
import { offerAtStall, TODAY_IN_CALENDAR } from './outings';
import { chores } from './playChain';
import type { Shopkeeper } from './Shopkeeper';

/**
 * A cap for the loop in keepShop: fields, orders and customers can keep bringing new work, so
 * waiting for chores to run dry might take very long.
 */
const MOST_CHORES = 8;
/**
 * Captions are counted from 0, so the index TEAM_SLOTS - 1 = 3 asks for a fourth invitation
 * button, which is there only while all four places are free.
 */
const TEAM_SLOTS = 4;
/**
 * The hidden gift is looked for just once after a spin, so this wait has to come first.
 */
const SPIN_SECONDS = 4.5;

/** Taps a button if it is there, and puts away whatever that brings. */
async function tapIfThere(me: Shopkeeper, target: Query): Promise<void> {
  // A missing button is no failure: the function returns without a tap, and then has nothing to
  // put away.
  if (!(await me.game.sees(target))) return;
  await me.game.tap(target);
  await me.attend();
}

async function keepShop(me: Shopkeeper): Promise<void> {
  await enter(me, 'FlowerOrderView');
  // Each turn looks afresh, because the chore before it has changed the bag, the fields or the
  // orders. The loop ends at the first look that leaves nothing to do, or after eight chores.
  for (let done = 0; done < MOST_CHORES && (await chores(me, await me.look())); done++) await me.attend();
  await enter(me, 'TaskView');
  await tapIfThere(me, { text: '领取', within: 'TaskView', nth: 0 });
}

async function takeDailyGifts(me: Shopkeeper): Promise<void> {
  const { game } = me;
  await enter(me, 'DailySignInView');
  // The tag may be gone because the sign-in was already done today, so a miss must not stop the
  // errand.
  await tapIfThere(me, TODAY_IN_CALENDAR);
  await assertAgreement(game, 'signIn');

  await enter(me, 'ActivityShopView');
  await game.tapText(itemName(WELFARE_CARD), { within: 'ActivityShopView' });
  await game.tapText('花店福利');
  await game.tapText('领取', { within: 'ActivityShopView' });
  await closeReward(game);

  await enter(me, 'PveTourView');
  await assertAgreement(game, 'tour');
  await openCart(game);
  await tapIfThere(me, { text: /^领取/, within: 'PveHuacheView' });
}

async function readMail(me: Shopkeeper): Promise<void> {
  const { game } = me;
  await enter(me, 'EmailView');
  for (const tab of ['系统', '日常']) {
    await game.tapText(tab, { within: 'EmailView' });
    // An empty tab has nothing to claim or delete, so both are skipped and the next tab follows.
    if (await game.sees('暂无邮件')) continue;
    await tapIfThere(me, { text: '一键领取' });
    await assertAgreement(game, 'mail');
    // A mail that was read would keep the next ones from being claimed at once.
    await game.tapText('删除已读');
    // The deletion asks for confirmation. The last comparison below therefore sees the mailbox
    // after both tabs were cleared.
    await game.tapText('确定');
  }
  await assertAgreement(game, 'mail');
}

async function callOnFriend(me: Shopkeeper): Promise<void> {
  const { game } = me;
  await enter(me, 'FriendView');
  await assertAgreement(game, 'friends');
  // Visits the first friend in the list, so the player needs at least one.
  await game.tapText('拜访', { nth: 0 });
  await game.waitFor('回家');
  await game.until('the friend’s home', () => game.isPlaying());
  // If the like was given earlier, the button is missing and the tap is skipped; the wait for 已点赞
  // holds in both cases.
  await tapIfThere(me, { text: '点赞' });
  await game.waitFor('已点赞');
  await game.tapText('回家');
  // isPlaying also holds in the friend's home, as the wait above shows, so the menu button is
  // needed as the second sign of being back.
  await game.until('the own home', async () => (await game.isPlaying()) && game.sees({ name: 'BtnMenu' }));

  await enter(me, 'ChatView');
  await openChannel(game, '世界频道');
  await sendText(game, '大家好');
}

async function tendStalls(me: Shopkeeper): Promise<void> {
  await enter(me, 'TradeView');
  await openOwnShop(me.game);
  await tapIfThere(me, { text: '领取奖励' });
  await assertAgreement(me.game, 'stalls');
  // A new look is taken because the rewards just claimed may have changed the bag. With no flower
  // in it, offerAtStall returns false and the stall stays empty.
  if (await me.game.sees({ name: 'emptyStall' })) await offerAtStall(me, await me.look());
  await assertAgreement(me.game, 'stalls');
}

/** A neighbour may be at work on the first tasks of the board. */
async function takeFreeTask(me: Shopkeeper): Promise<void> {
  // Walks along the board until a task offers 接取 or no further task exists. If neighbours hold the
  // first two, indexes 0 and 1 are opened and left again, and index 2 is taken.
  for (let nth = 0; await me.game.sees({ name: 'boardTask', nth }); nth++) {
    await me.game.tapNamed('boardTask', { nth });
    if (await me.game.sees('接取')) return tapIfThere(me, { text: '接取' });
    await me.backTo('GuildMatchView');
  }
}

/** For sums to which others add, of which no push tells: the screen is loaded anew, while the neighbours rest. */
async function compareAnew(me: Shopkeeper, view: Entrance, topic: 'guild' | 'competition'): Promise<void> {
  const { neighbours } = me.game.server;
  const { mood } = neighbours;
  // The neighbours must rest before the view is loaded: a contribution between loading and
  // comparing would make the two sums differ. Their former mood comes back after the comparison.
  neighbours.mood = 'still';
  // The caller still has this view open, so it has to be left first for enter to load it again.
  await me.backTo();
  await enter(me, view);
  await assertAgreement(me.game, topic);
  neighbours.mood = mood;
}

async function helpGuild(me: Shopkeeper): Promise<void> {
  const { game } = me;
  await enter(me, 'GuildDonateView');
  await game.tapText('捐献', { within: 'GuildDonateView', nth: 0 });
  await assertAgreement(game, 'donations');
  await compareAnew(me, 'GuildDonateView', 'guild');
  await enter(me, 'GuildGiftView');
  await tapIfThere(me, { text: '一键领取' });

  await enter(me, 'GuildMatchView');
  await takeFreeTask(me);
  await compareAnew(me, 'GuildMatchView', 'competition');

  // GuildView has no entry of its own among the entrances, so the way there is given directly.
  await me.goTo('GuildView', () => openGuild(game));
  await enterGuildHome(game);
  await leaveGuildHome(game);
}

async function buildWithTeam(me: Shopkeeper): Promise<void> {
  const { game } = me;
  await enter(me, 'SoloTeamView');
  await tapIfThere(me, { name: 'soloReward' });

  await enter(me, 'MultipleTeamView');
  if (await game.sees({ text: '邀请伙伴', nth: TEAM_SLOTS - 1 })) {
    await openApplicants(game);
    await game.tapText('同意', { nth: 0 });
    await me.backTo('MultipleTeamView');
  }
  await openTurntable(game, 1);
  await me.attend();
  await game.tapNamed('spin');
  await game.idle(SPIN_SECONDS);
  if (await game.sees(textOf('神秘礼物'))) await pickHiddenGift(game);
  await assertAgreement(game, 'teams');
}

export async function doDailyRound(me: Shopkeeper): Promise<void> {
  // The order counts: keepShop works through the chores first, so the later errands find the bag
  // as those have left it.
  for (const errand of [keepShop, takeDailyGifts, readMail, callOnFriend, tendStalls, helpGuild, buildWithTeam]) {
    await errand(me);
    await me.backTo();
    await assertAgreement(me.game);
  }
}
