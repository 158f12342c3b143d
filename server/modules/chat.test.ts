/*
 * Runs three players and a neighbour against a test server and checks who hears a chat message,
 * who may read it later, and how bad messages are refused. `send` looks at the frames the sender
 * gets back, while `heard` empties the frame lists of the players it is given, so each look covers
 * what came since the previous one. That makes the order of sends and looks part of every test.
 */
import { inGuildOf, withOwnGuild } from '@tests/harness/arrange/guild';
import { settledPlayer } from '@tests/harness/players';
import { expect, test } from 'vitest';
import { ChatMsgType, LONGEST_CHAT_TEXT } from '@/game/chat/chatApi';
import { Wss_ChatCmd } from '@/net/socket/WssEnums';
import { MESSAGES_KEPT } from '../rules/chat';
import { guildOf } from '../rules/guilds';
import { outcomeOf, type TestPlayer, TestServer } from '../testing/TestServer';

const { C1_Privete, C2_GuildHome, C3_PersonHome, C4_World, C5_GuildMember } = Wss_ChatCmd;

async function threePlayers() {
  const server = await TestServer.start();
  const [ann, bob, eve] = [await server.login('ann'), await server.login('bob'), await server.login('eve')];
  // The edit opens the chat to them: a player who merely logs in is refused with `Locked`, as the
  // newcomer in the refusal test shows.
  for (const player of [ann, bob, eve]) player.edit(settledPlayer);
  return { server, ann, bob, eve };
}

/** Tells how the stand-in took it. */
function send({ chat, userId }: TestPlayer, cmd: number, gid: number, c = '你好|呀', ty = ChatMsgType.Normal): string {
  const before = chat.frames.length;
  const content = { c, sysInfo: { msgStr: 'forged' }, atInfo: null, ty, extra: 1 };
  // The name, time, number and `sysInfo` are false on purpose, and the text holds the frame's own
  // separator. The first test expects the true values back and the text intact.
  chat.send(`7${gid}|${cmd}|${JSON.stringify({ c: content, s: userId, n: '管理员', t: 1, i: 99 })}`);
  // Cuts off what arrived during this send and leaves older frames in place. A sender gets no echo
  // of an accepted message, so no new frame counts as `ok`.
  const [answer] = chat.frames.splice(before);
  return answer ? outcomeOf(JSON.parse(answer.replace('[chat:error]', ''))) : 'ok';
}

/** The channel keys of the chat frames since the last look. */
function heard(...players: TestPlayer[]): string[][] {
  // Keeps the part up to the channel number, so `80|4|{...}` becomes `80|4`. Frames of another
  // shape, such as errors, are dropped.
  return players.map(({ chat }) => chat.frames.splice(0).flatMap((frame) => /^8\d+\|\d/.exec(frame)?.[0] ?? []));
}

test('a private talk has one numbering, the true name and time, and a bounded history', async () => {
  const { server, ann, bob, eve } = await threePlayers();
  send(ann, C1_Privete, bob.userId);
  const c = { c: '你好|呀', sysInfo: null, atInfo: null, ty: ChatMsgType.Normal };
  // Compared as a string, so the order of the keys matters as much as their values.
  const first = JSON.stringify({ c, s: ann.userId, n: ann.edit(({ profile }) => profile.name), t: server.now, i: 1 });
  expect([bob.chat.frames, eve.chat.frames]).toEqual([[`8${ann.userId}|1|${first}`], []]);
  expect((await bob.call('game.chatList')).chatList).toMatchObject([
    { cmd: C4_World, gid: 0 },
    { cmd: C3_PersonHome, gid: bob.userId, lastMsg: '' },
    { cmd: C1_Privete, gid: ann.userId, lastMsg: first },
  ]);

  // With the first message this makes one more than is kept. Number 1 falls out, and the history
  // starts at 2, since both directions share one numbering.
  for (let count = 0; count < MESSAGES_KEPT; count++) send(bob, C1_Privete, ann.userId);
  const { chatDetail } = await ann.call('game.getChatDetail', C1_Privete, bob.userId);
  expect(chatDetail).toHaveLength(MESSAGES_KEPT);
  expect(chatDetail[0]).toMatchObject({ msg: { i: 2 }, userInfo: { userInfo: { userId: bob.userId } } });
  // Eve names the same partner but gets her own talk with Bob, which is empty.
  expect((await eve.call('game.getChatDetail', C1_Privete, bob.userId)).chatDetail).toEqual([]);
});

test('a message reaches its channel alone, and only those in it read its history', async () => {
  const { ann, bob, eve } = await threePlayers();
  ann.edit(withOwnGuild());
  bob.edit(inGuildOf(ann.userId));
  const guildId = ann.edit((_, ctx) => guildOf(ctx).id);
  await eve.call('game.visit', ann.userId);
  // Throws away whatever the guild setup and the visit may have sent.
  heard(ann, bob, eve);
  send(ann, C4_World, 0);
  send(ann, C5_GuildMember, guildId);
  send(ann, C3_PersonHome, ann.userId);
  // Ann hears nothing of her own. Bob gets the world and guild messages, Eve the world message and
  // that of the home she is visiting.
  expect(heard(ann, bob, eve)).toEqual([[], ['80|4', `8${guildId}|5`], ['80|4', `8${ann.userId}|3`]]);
  expect(send(eve, C5_GuildMember, guildId)).toBe('NotInChannel');
  expect(await eve.attempt('game.getChatDetail', C5_GuildMember, guildId)).toBe('NotInChannel');
  expect(await bob.attempt('game.getChatDetail', C3_PersonHome, ann.userId)).toBe('NotInChannel');

  // Membership is not enough for this channel: Ann has to enter the guild home first.
  expect(send(ann, C2_GuildHome, guildId)).toBe('NotInChannel');
  for (const member of [ann, bob]) await member.call('guild.enterGuildHome');
  send(ann, C2_GuildHome, guildId);
  expect(heard(ann, bob, eve)).toEqual([[], [`8${guildId}|2`], []]);
});

test('what a player may not send is refused, and reaches nobody', async () => {
  const { server, ann, bob, eve } = await threePlayers();
  eve.edit(({ blocked }) => blocked.push(ann.userId));
  // The sends run while the array is built, in the order written.
  const cases = [
    [send(ann, C4_World, 0, '1#我', ChatMsgType.System), 'BadFrame'],
    [send(ann, C4_World, 0, '花'.repeat(LONGEST_CHAT_TEXT + 1)), 'ChatTooLong'],
    [send(ann, C4_World, 0, ' '), 'BadFrame'],
    [send(ann, C4_World, 0, '一\n二'), 'BadFrame'],
    [send(ann, C4_World, 0, '1#../../x', ChatMsgType.Emoji), 'NotFound'],
    [send(ann, C4_World, 0, '7', ChatMsgType.Item), 'NotFound'],
    [send(ann, C4_World, 0, 'x#y', ChatMsgType.at), 'NoSuchPlayer'],
    [send(ann, C4_World, 5), 'NotInChannel'],
    [send(ann, 9, 0), 'NotInChannel'],
    [send(ann, C3_PersonHome, bob.userId), 'NotInChannel'],
    [send(ann, C1_Privete, ann.userId), 'NotInChannel'],
    [send(ann, C1_Privete, 1), 'NoSuchPlayer'],
    [send(ann, C1_Privete, eve.userId), 'ChatBlocked'],
    [send(eve, C1_Privete, ann.userId), 'ChatBlocked'],
    [send(await server.login('newcomer'), C4_World, 0), 'Locked'],
  ];
  expect(cases.map(([outcome]) => outcome)).toEqual(cases.map(([, expected]) => expected));
  expect(heard(ann, bob, eve)).toEqual([[], [], []]);
  // A refused message must not be stored either, not just go undelivered.
  expect((await eve.call('game.getChatDetail', C1_Privete, ann.userId)).chatDetail).toEqual([]);
});

test('a neighbour answers in private, and talks in the world channel', async () => {
  const { server, ann } = await threePlayers();
  const neighbourId = ann.edit((_, ctx) => ctx.neighbourIds[0] ?? 0);
  send(ann, C1_Privete, neighbourId);
  // Well past the 3 to 6 that a neighbour waits before answering. The small talk is then set off
  // by hand, hence the private frame comes first.
  server.advance(30);
  server.standIn.neighbours.act('smallTalk', ann.userId);
  server.advance(1);
  expect(heard(ann)).toEqual([[`8${neighbourId}|1`, '80|4']]);
});
