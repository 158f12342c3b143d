/*
 * Gives a player a social life by letting other players act through their own contexts, so the
 * traces come from server calls rather than from edited state. Order matters in `sociablePlayer`:
 * `wealthyPlayer` comes first because its guild supplies the mates that `withDonors` and
 * `withBargainers` draw on. `visitedByFriends` likewise finds its visitors in the friends and
 * guild the player already has.
 */
import { STARTER } from '@content/flowers/catalogue';
import { privateChannel, publicChannels, say } from '@server/rules/chat';
import { setting } from '@server/rules/settings';
import { Global_Const } from '@/core/Global_Const';
import { ChatMsgType } from '@/game/chat/chatApi';
import { SellerList } from '@/game/social/trade/tradeApi';
import type { Arrangement } from '../Hands';
import { settledPlayer } from '../players';
import { withFriendRequests, withFriends, withWelcomeMails } from './friends';
import { guildMates, withBargainers, withDonors } from './guildeco';
import { withGiftToPick, withTeamApplicants } from './teams';
import { wealthyPlayer } from './wealthy';

const [rose] = STARTER.flowers;

/** Each friend has come by, liked the home, bought something and said this in private; a guild mate says it in public. */
export function visitedByFriends(words: string): Arrangement {
  return (player, ctx) => {
    const content = { ty: ChatMsgType.Normal, c: words };
    for (const friend of player.friends.map((userId) => ctx.other(userId))) {
      settledPlayer(friend.player, friend);
      friend.call('game.visit', ctx.userId);
      friend.call('friend.visitorLike', ctx.userId);
      say(friend, privateChannel(ctx.userId), content);
      // Every friend trades through position 1, so each pass puts one rose up, lets the friend buy
      // it and collects the reward before the next friend's turn.
      ctx.call('tradeItem.onSell', 1, rose.id, 1, rose.price);
      friend.call('tradeItem.list', SellerList.Friends);
      friend.call('tradeItem.buy', 1, ctx.userId);
      ctx.call('tradeItem.getReward', 1);
    }
    // With no neighbour in the guild this loop does nothing, and the words are said only in
    // private.
    for (const mate of guildMates(ctx).slice(0, 1)) {
      settledPlayer(mate.player, mate);
      for (const channel of publicChannels(mate)) say(mate, channel, content);
    }
  };
}

/** A wealthy player on whose every list of other people there is somebody. */
export const sociablePlayer: readonly Arrangement[] = [
  ...wealthyPlayer,
  withFriends(2),
  withFriendRequests(2),
  (_player, ctx) => void ctx.call('friend.black', ctx.neighbourIds[30] ?? 0),
  withTeamApplicants(2),
  withGiftToPick,
  withWelcomeMails,
  withDonors(3),
  withBargainers(2),
  (_player, ctx) => ctx.items.give(setting(ctx, Global_Const.StepPropID), 5),
];
