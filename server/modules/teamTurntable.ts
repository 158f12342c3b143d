/*
 * Runs the wheel on which a team earns its score. `spin` draws a cell for the chosen multiplier,
 * takes the bricks or uses up a free spin, and books the cell on the player's own side of the
 * team. Then it tells the partner, which is what makes a neighbour spin in reply. A gift drawn
 * this way waits in `team.gifts` until `sendGift` mails one of its choices to the partner.
 */
import { z } from 'zod';
import { Global_Const } from '@/core/Global_Const';
import { HIDDEN_GIFT, type SpinResult } from '@/game/activity/teams/teamsApi';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { type Context, cellNumbers, defineModule, type ItemAmount, itemText, refuse, route } from '../kit';
import { rollDrop } from '../rules/drops';
import { isFeatureOpen } from '../rules/features';
import { MailType, sendMail } from '../rules/mail';
import { periodOf } from '../rules/schedule';
import { setting, settingText } from '../rules/settings';
import {
  giftChoices,
  isTeamDone,
  requireTeamsRunning,
  TEAMS,
  type Team,
  teamWith,
  turntableRecord,
} from '../rules/teams';

/**
 * The two settings are parallel lists: the place of the multiplier in the first picks the drop in
 * the second. For an unlisted one such as 3, `indexOf` gives -1, the lookup finds nothing, and the
 * request is refused, so this is also the check of the client's number.
 */
function drawCell(ctx: Context, ratio: number): ItemAmount {
  const numbers = (key: string) => cellNumbers(settingText(ctx, key)).flat();
  const index = numbers(Global_Const.MultipleTeam_Ratio).indexOf(ratio);
  const dropId = numbers(Global_Const.MultipleTeam_Drop)[index] ?? refuse('BadArguments', `multiplier ${ratio}`);
  return rollDrop(ctx, dropId)[0] ?? refuse('NotFound', `drop ${dropId}`);
}

/** Three of the wheel's items are symbols that never reach the bag. Gives the cell's own score. */
function payCell(ctx: Context, team: Team, cell: ItemAmount, ratio: number): number {
  if (cell.itemId === setting(ctx, 'team_build_score_item')) return cell.count;
  // The free spin is tied to the multiplier that won it, and the gift likewise keeps its own.
  if (cell.itemId === setting(ctx, 'team_build_free_spin_item')) team.freeRatio = ratio;
  else if (cell.itemId === setting(ctx, 'team_build_gift_item')) team.gifts.push(ratio);
  else ctx.items.give([cell]);
  return 0;
}

function spin(ctx: Context, partnerId: number, ratio: number): SpinResult {
  requireTeamsRunning(ctx);
  const team = teamWith(ctx, partnerId);
  // Drawn before anything is paid, so that a bad multiplier is refused without costing bricks.
  const cell = drawCell(ctx, ratio);
  if (isTeamDone(ctx, team)) refuse('HouseFinished');
  if (team.freeRatio === 0) ctx.items.take(settingText(ctx, Global_Const.MultipleTeam_Cost), ratio);
  else if (team.freeRatio !== ratio) refuse('BadArguments', `the free spin is one of ${team.freeRatio}`);
  // Must come before `payCell`, which may set a new free spin. Clearing it afterwards would lose
  // that one.
  team.freeRatio = 0;
  // The multiplier applies to the fixed score only. With 5 per spin, a ratio of 20 and a score
  // cell of 30, the sum is 5 * 20 + 30 = 130.
  const addScore = setting(ctx, 'team_build_spin_score') * ratio + payCell(ctx, team, cell, ratio);
  team.score += addScore;

  const partner = ctx.other(partnerId);
  // Seen from the partner's side, the friend is the one who spun.
  partner.push(Wss_NotifyType.T16_AddTeamScore, { teamScore: addScore, friendId: ctx.userId });
  partner.announce('partnerSpun', { partnerId: ctx.userId, ratio });
  // Read after the cell is paid, so that the reply includes a free spin or gift just won.
  const { free, friendDord } = turntableRecord(ctx, team);
  return { drom: itemText([cell]), isFree: free, addScore, friendDord };
}

/**
 * A hidden gift is rolled only when it is sent. The count of the choice multiplies what comes out:
 * two hidden gifts that yield 3 of an item give 6.
 */
function unwrap(ctx: Context, choice: ItemAmount): ItemAmount[] {
  if (choice.itemId !== HIDDEN_GIFT) return [choice];
  const drawn = rollDrop(ctx, setting(ctx, 'team_build_hidden_gift_drop'));
  return drawn.map(({ itemId, count }) => ({ itemId, count: count * choice.count }));
}

function sendGift(ctx: Context, partnerId: number, index: number): { reward: string } {
  const team = teamWith(ctx, partnerId);
  // An index outside the choices, or no gift waiting, ends here, before the gift leaves the queue.
  const reward = unwrap(ctx, giftChoices(ctx, team)[index] ?? refuse('NoGiftToSend'));
  // `payCell` adds at the end and this removes from the front, so the oldest gift goes first.
  team.gifts.shift();
  const letter = { title: 'mail_team_gift_title', content: 'mail_team_gift', params: [ctx.player.profile.name] };
  sendMail(ctx.other(partnerId), { type: MailType.Social, ...letter, reward });
  return { reward: itemText(reward) };
}

/** The wheel of team building, the gifts that it yields, and the bricks that it takes. */
export default defineModule({
  routes: [
    route('teamUp.teamDetail', z.tuple([z.int()]), (ctx, partnerId) => ({
      teamDetail: turntableRecord(ctx, teamWith(ctx, partnerId)),
    })),
    route('teamUp.rotateTurntable', z.tuple([z.int(), z.int()]), spin),
    route('teamUp.friendDordSelect', z.tuple([z.int(), z.int()]), sendGift),
  ],

  on: {
    // Orders can be finished at any time, so outside the event this returns quietly instead of
    // refusing.
    orderDone(ctx) {
      if (!isFeatureOpen(ctx, TEAMS) || periodOf(ctx, TEAMS).phase !== 'during') return;
      ctx.items.give(settingText(ctx, 'team_build_order_reward'));
    },
  },
});
