/*
 * Lists a player's chat channels, hands out their history and gives the neighbours something to
 * say. Messages from players and neighbours alike go out through `say`. A whisper to a neighbour
 * takes a detour: it schedules `whisperRead`, whose handler sends the answer. Small talk in the
 * world channel comes from a habit instead, after a few opening lines when the neighbours are
 * seeded.
 */
import { z } from 'zod';
import { Function_ID } from '@/core/unlock/Function_ID';
import { type ChannelRecord, ChatMsgType, type HistoryEntry } from '@/game/chat/chatApi';
import { Wss_ChatCmd } from '@/net/socket/WssEnums';
import type { ChatContent } from '../core/state';
import { type Context, defineModule, noArgs, route } from '../kit';
import {
  type Channel,
  forgetChannel,
  messagesOf,
  privateChannel,
  publicChannels,
  requireChannel,
  say,
  WORLD,
} from '../rules/chat';
import { isFeatureOpen } from '../rules/features';
import { recordOfOther } from '../rules/friends';
import { isNeighbour, later, someNeighbour } from '../rules/neighbours';

declare module '../core/state' {
  interface Announcements {
    whisperRead: { from: number };
  }
}

const SMALL_TALK = [
  '今天的玫瑰开得真好，满院子都是香味！',
  '有人缺郁金香吗？我的摊位上还有一些~',
  '欢迎新来的店长，常来我家串门呀！',
  '水滴又用完了，先去插两瓶花。',
  '刚把花店重新布置了一遍，快来参观！',
  '是谁摘了我的向日葵？下次记得点个赞哦。',
  '订单好多，忙得连茶都顾不上喝。',
  '终于培育出新的花啦，开心！',
  '商会招人啦，一起种花一起玩~',
  '薰衣草配藤篮，客人都抢着要。',
  '雇员收到礼物以后，干活更有劲了。',
  '花车巡游又过了一关，再接再厉！',
];
const ANSWERS = [
  '你好呀，很高兴认识你！',
  '收到啦，我正在给花浇水呢。',
  '有空来我的花店坐坐吧~',
  '哈哈，今天也要好好种花哦！',
  '缺什么花就去交易行看看我的摊位。',
];
/** So that a new world's channel is not empty. */
const OPENING_LINES = 3;
const EMOJI_SHARE = 0.2;

function remark(ctx: Context, lines: readonly string[]): ChatContent {
  // About one remark in five is an emoji, written as group and emoji id: emoji 12 of group 3
  // becomes `3#12`.
  if (!ctx.random.chance(EMOJI_SHARE)) return { ty: ChatMsgType.Normal, c: ctx.random.pick(lines) };
  const { id, emojiIds } = ctx.random.pick(ctx.tables.rows('emoji_group'));
  return { ty: ChatMsgType.Emoji, c: `${id}#${ctx.random.pick(emojiIds)}` };
}

function chatList(ctx: Context): ChannelRecord[] {
  if (!isFeatureOpen(ctx, Function_ID.Chat_1035)) return [];
  // Partners who no longer exist are left out of the list, though their ids stay in `talks`.
  const talks = ctx.player.talks.filter((userId) => ctx.exists(userId));
  return [...publicChannels(ctx), ...talks.map(privateChannel)].map((channel) => {
    const last = messagesOf(ctx, channel).at(-1);
    return { ...channel, lastMsg: last ? JSON.stringify(last) : '' };
  });
}

function history(ctx: Context, channel: Channel): HistoryEntry[] {
  // Must come before the read, as it keeps outsiders from a channel's history.
  requireChannel(ctx, channel);
  // A message outlives its author: it is still listed, but without `userInfo`.
  return messagesOf(ctx, channel).map((msg) => ({
    msg,
    userInfo: ctx.exists(msg.s) ? recordOfOther(ctx, msg.s) : undefined,
  }));
}

/** The chat channels, and what the neighbours say in them. */
export default defineModule({
  state: { talks: () => [] },

  routes: [
    route('game.chatList', noArgs, (ctx) => ({ chatList: chatList(ctx) })),
    route('game.getChatDetail', z.tuple([z.enum(Wss_ChatCmd), z.int()]), (ctx, cmd, gid) => ({
      chatDetail: history(ctx, { cmd, gid }),
    })),
  ],

  on: {
    chatSent: (ctx, { channel, targetId, content }) => say(ctx, { cmd: channel, gid: targetId }, content),

    whispered(ctx, { from }) {
      // `ctx` belongs to the receiver. Whispers between two neighbours get no answer, and neither
      // do those to real players.
      if (isNeighbour(ctx) && !isNeighbour(ctx.other(from))) later(ctx, ctx.random.int(3, 6), 'whisperRead', { from });
    },

    // Seen from the neighbour's side, so the private channel is named after the one who whispered.
    whisperRead: (ctx, { from }) => say(ctx, privateChannel(from), remark(ctx, ANSWERS)),

    neighboursSeeded(ctx) {
      // The last three neighbours say one line each, in list order; with fewer neighbours there
      // are fewer lines.
      for (const [index, userId] of ctx.neighbourIds.slice(-OPENING_LINES).entries()) {
        say(ctx.other(userId), WORLD, { ty: ChatMsgType.Normal, c: SMALL_TALK[index] ?? '' });
      }
    },

    guildDisbanded(ctx, { guildId }) {
      for (const cmd of [Wss_ChatCmd.C2_GuildHome, Wss_ChatCmd.C5_GuildMember])
        forgetChannel(ctx, { cmd, gid: guildId });
    },
  },

  habits: {
    smallTalk: {
      everySeconds: 90,
      act(ctx) {
        // Half of the 12 lines gives the last 6 messages. They can rule out at most 6 lines, so
        // `fresh` is never empty when `remark` picks from it.
        const said = messagesOf(ctx, WORLD).slice(-SMALL_TALK.length / 2);
        const fresh = SMALL_TALK.filter((line) => !said.some(({ c }) => c.c === line));
        say(someNeighbour(ctx), WORLD, remark(ctx, fresh));
      },
    },
  },
});
