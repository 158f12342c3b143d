/*
 * Fills the chat with lines and takes pictures of it, from the preview on the main screen to the
 * world, guild and nearby channels. `talkedTo` writes the lines on the server side as part of the
 * player's arrangement, and the single visit then walks through the channels in one session.
 * Because the visit sends messages of its own, it lets COOLDOWN pass after each of them.
 */
import { Stickers } from '@content/chat/catalogue';
import { STARTER } from '@content/flowers/catalogue';
import { postGuildLine, privateChannel, say, WORLD } from '@server/rules/chat';
import { guildOf } from '@server/rules/guilds';
import { inGuild } from '@tests/harness/arrange/guild';
import type { Arrangement } from '@tests/harness/Hands';
import { owning, settledPlayer } from '@tests/harness/players';
import { COOLDOWN, holdHead, openChannel, openChatList, sendText } from '@tests/harness/steps/chat';
import { defineScreens } from '@tools/screens/defineScreens';
import { ChatMsgType, LONGEST_CHAT_TEXT, SystemLine } from '@/game/chat/chatApi';

const [rose] = STARTER.flowers;

/**
 * Posts to the player's guild through `guildOf`, so it is listed after `inGuild()`. The neighbour
 * at index 50 speaks each of the private and world lines.
 */
const talkedTo: Arrangement = (_player, ctx) => {
  const neighbour = ctx.other(ctx.neighbourIds[50] ?? 0);
  // The sentence has 22 characters, so three copies make 66, cut down to the limit. A limit above
  // 66 would need more copies to be reached.
  const longest = '春天来了，花园里的玫瑰、雏菊和郁金香都开了。'.repeat(3).slice(0, LONGEST_CHAT_TEXT);
  say(neighbour, privateChannel(ctx.userId), { ty: ChatMsgType.Normal, c: '有空来我的花店坐坐吧~' });
  // A line of type `at` carries the id of the mentioned user as its text, here the player's own.
  say(neighbour, WORLD, { ty: ChatMsgType.at, c: String(ctx.userId) });
  say(neighbour, WORLD, { ty: ChatMsgType.Normal, c: longest });
  postGuildLine(ctx, guildOf(ctx), SystemLine.Appointed, neighbour.player.profile.name, 2);
  postGuildLine(
    ctx,
    guildOf(ctx),
    SystemLine.HouseOpened,
    neighbour.player.profile.name,
    ctx.tables.rows('flower_house')[0]?.id ?? 0,
  );
};

export default defineScreens({
  talk: {
    player: [settledPlayer, inGuild(), owning({ [rose.id]: 9, [Stickers.Moods]: 1, [Stickers.Pets]: 1 }), talkedTo],
    async visit(game, snap) {
      await game.waitFor(/春天来了/);
      await snap('ChatArticle');
      await openChatList(game);
      await snap('ChatView');
      await openChannel(game, '世界频道');
      await sendText(game, '大家好，我是新来的店长！');
      await game.advance(COOLDOWN);
      await holdHead(game, 1);
      await snap('ChatContentView');
      await game.tapText(/表情/, { within: 'ChatContentView' });
      // Tapping the cell is the whole act of sending, with no `sendText` step, so the cooldown has
      // to pass again before the next message.
      await game.tapNamed('emojiCell', { nth: 2 });
      await game.advance(COOLDOWN);
      await snap('ChatContentView-emoji');
      await game.tapText(/物品/);
      await game.tapNamed('itemCell', { within: 'ChatContentView' });
      await game.advance(COOLDOWN);
      await snap('ChatContentView-items');
      await game.tapNamed('close', { within: 'ChatContentView' });
      await openChannel(game, '公会频道');
      await snap('ChatContentView-guild');
      await game.tapNamed('close', { within: 'ChatContentView' });
      await openChannel(game, '附近频道');
      await snap('ChatContentView-empty');
    },
  },
});
