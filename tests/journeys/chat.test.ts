/*
 * Follows chat lines from one player to the others, through the ticker, the channel list and the
 * open talk, and checks what happens when sockets close, answers come late or messages are
 * malformed. Lines enter through a client's input field, through rules run on the server as
 * another player, or as raw frames pushed into a socket. Each line has a number within its
 * channel, on which the order of a talk, unread counts and read marks rest. After a send a client
 * has to wait out a cooldown, so tests advance by COOLDOWN before the next one.
 */
import { Stickers } from '@content/chat/catalogue';
import { STARTER } from '@content/flowers/catalogue';
import { EXP } from '@content/items/catalogue';
import { MESSAGES_KEPT, messagesOf, privateChannel, say, WORLD } from '@server/rules/chat';
import { guildOf, presidentIdOf } from '@server/rules/guilds';
import { friendOf } from '@tests/harness/arrange/friends';
import { inGuild } from '@tests/harness/arrange/guild';
import { type Game, startGame } from '@tests/harness/Game';
import { owning, SETTLED, settledPlayer } from '@tests/harness/players';
import { filledText, itemName, textOf } from '@tests/harness/sample';
import { goHome, visit } from '@tests/harness/steps/characters';
import { COOLDOWN, holdHead, openChannel, openChatList, sendText } from '@tests/harness/steps/chat';
import { expect, test, vi } from 'vitest';
import { EventID } from '@/base/EventID';
import { ChatMsg_emojiIcon } from '@/game/chat/ChatMsg_emojiIcon';
import { ChatMsgType } from '@/game/chat/chatApi';
import { ChatMsg_systemText } from '@/game/chat/conversation/ChatMsg_systemText';
import { ChatMsgItem } from '@/game/chat/conversation/ChatMsgItem';
import { ChatView } from '@/game/chat/list/ChatView';
import { ChatViewListItem } from '@/game/chat/list/ChatViewListItem';
import { ChatArticle_RedPoint } from '@/game/chat/ticker/ChatArticle_RedPoint';
import { HouseOpenType } from '@/game/guildeco/guildecoApi';
import { Wss_ChatCmd } from '@/net/socket/WssEnums';

const [rose] = STARTER.flowers;
const nameOf = (game: Game) => game.modules.User.myselfBaseData.name;
const hasDot = (game: Game) => game.find(ChatArticle_RedPoint).RedPointNode.active;
/**
 * Looks only inside the open talk, because the same text can also stand in the channel list and in
 * the ticker.
 */
const bubble = (text: string | RegExp) => ({ text, within: 'ChatContentView' }) as const;
const leave = (game: Game, within: 'ChatView' | 'ChatContentView') => game.tapNamed('close', { within });

/**
 * Gives the shown numbers of the rows whose unread box is visible. An empty array therefore means
 * that everything is read.
 */
function unreadCounts(game: Game): string[] {
  const rows = game.findAll(ChatViewListItem).map(({ parts }) => parts);
  return rows.filter(({ unreadBox }) => unreadBox.active).map(({ unreadLabel }) => unreadLabel.text);
}

/**
 * Speaks on the server as the player's first neighbour, with no second client. The line reaches
 * the game only by the socket or by a later history, which is what the outage tests build on.
 */
function neighbourSays(game: Game, c: string, ty = ChatMsgType.Normal, channel = WORLD): void {
  game.onServer((_, ctx) => say(ctx.other(ctx.neighbourIds[0] ?? 0), channel, { c, ty }));
}

async function inWorldChannel(): Promise<Game> {
  const game = await startGame({ player: settledPlayer });
  await openChatList(game);
  await openChannel(game, '世界频道');
  return game;
}

test('a world line shows literally everywhere, and stays read after a reload', async () => {
  const ann = await inWorldChannel();
  const bob = await ann.joinedBy();
  // Holds both a tag and an entity, so any view that interprets markup would show something else.
  // Ticker, list and bubble are checked separately.
  const line = '<b>花</b>&lt;';
  await sendText(ann, line);
  await ann.waitFor(bubble(line));
  await bob.waitFor(`${nameOf(ann)}:${line}`);
  expect(hasDot(bob)).toBe(true);
  await openChatList(bob);
  await bob.waitFor(`${nameOf(ann)} ${line}`);
  // Bob has read nothing yet, so his count must equal all the lines the server holds, not just
  // Ann's new one.
  expect(unreadCounts(bob)).toEqual([String(ann.onServer((_, ctx) => messagesOf(ctx, WORLD).length))]);
  await openChannel(bob, '世界频道');
  await bob.waitFor(bubble(line));
  expect([unreadCounts(bob), hasDot(bob)]).toEqual([[], false]);

  for (const game of [ann, bob]) {
    await game.reload();
    await game.waitFor(/:<b>花/);
    expect(hasDot(game)).toBe(false);
  }
});

test("from a friend's row: an emoji, an item and a mention; nearby lines stay in the home", async () => {
  const bob = await startGame({ player: settledPlayer });
  const ann = await bob.joinedBy({ player: [settledPlayer, friendOf(bob.userId), owning({ [rose.id]: 1 })] });
  const roses = ann.bagCount(rose.id);
  await ann.tapNamed('BtnMenu');
  await ann.tapText('好友');
  await ann.tapText('私聊');
  await ann.waitFor(bubble(nameOf(bob)));
  await ann.tapText(/表情/);
  await ann.tapText(itemName(Stickers.Garden));
  await ann.tapNamed('emojiCell', { nth: 1 });
  await openChatList(bob);
  await bob.waitFor(`${nameOf(ann)} [表情]`);
  await ann.advance(COOLDOWN);
  await ann.tapText(/物品/);
  await ann.waitFor('还没有这类物品');
  await ann.tapText(textOf('item_type_11_2'), { within: 'ChatContentView' });
  expect(await ann.sees('还没有这类物品')).toBe(false);
  await ann.tapNamed('itemCell', { within: 'ChatContentView', nth: 0 });
  // Sending an item only shows it to the other; the sender's bag keeps its count.
  expect(ann.bagCount(rose.id)).toBe(roses);

  await openChannel(bob, nameOf(ann));
  expect(bob.findAll(ChatMsg_emojiIcon).map(({ parts }) => parts.emojiIcon.uiview_res_url)).toEqual([
    'chat_emoji/2/2002',
  ]);
  // Holding a head in the talk offers the mention, which reaches Ann as a button to tap.
  await holdHead(bob);
  await bob.tapText('@');
  await ann.tapText(`${nameOf(bob)}@你`);
  await ann.waitFor(bubble(`@${nameOf(ann)}`));
  // A finger misses the line of text, but not the bubble.
  const { x, y } = (await bob.waitFor(bubble(`[${rose.name}]`))).point;
  await bob.tapAt({ x, y: y - 30 });
  await bob.waitForView('PropTipView');

  await bob.tapNamed('close', { within: 'PropTipView' });
  await leave(bob, 'ChatContentView');
  await openChannel(bob, '附近频道');
  await sendText(bob, '家里没人');
  // Ann is not in Bob's home yet, so his nearby line may not reach her list. In Bob's channel it
  // still counts as number 1, which makes Ann's later line number 2.
  expect(ann.modules.Chat.getCurrentActiveChatList().map(({ lastMsg }) => lastMsg?.c.cMsg)).not.toContain('家里没人');
  await visit(ann, bob.userId);
  await openChatList(ann);
  await openChannel(ann, '附近频道');
  await sendText(ann, '我来啦');
  await bob.waitFor(bubble('我来啦'));
  expect(bob.modules.Chat.findActiveChannelChatListData(Wss_ChatCmd.C3_PersonHome)?.dataList.map(({ i }) => i)).toEqual(
    [1, 2],
  );
  await leave(ann, 'ChatContentView');
  await leave(ann, 'ChatView');
  await goHome(ann);
  await openChatList(ann);
  await openChannel(ann, '附近频道');
  // The nearby channel belongs to the home one is in. Back at home, Ann opens another one, and it
  // does not contain what she said at Bob's.
  expect(await ann.sees(bubble('我来啦'))).toBe(false);
});

test('a send waits for its cooldown, and keeps its text while the socket is closed', async () => {
  const game = await inWorldChannel();
  const sent = () => game.modules.Chat.getWorldChannel()?.dataList.filter(({ s }) => s === game.userId).length;
  await game.type('点击输入内容', '你好');
  const { point } = await game.waitFor('发送');
  const { Chat_SendTimeLimit } = await import('@/game/chat/Chat_SendTimeLimit');
  await game.pointer('down', point);
  await game.pointer('up', point);
  expect(Chat_SendTimeLimit.GetLimitTime(WORLD.cmd)).toBe(1);
  const { EventMgr } = await import('@/base/EventMgr');
  // Orders a second send straight through the event while the cooldown of the first is running. It
  // brings only the notice, and the count of own lines further down stays at 1.
  EventMgr.emit(EventID.CHAT_SEND_MSG, { Params1: ChatMsgType.Emoji, Params2: '1#1001' });
  await game.waitFor('1秒后可发送');
  await game.advance({ seconds: 0.3 });

  game.allowErrors(/WebSocket|chat/);
  game.server.faults.refuseSockets('chat');
  game.server.dropSockets('chat');
  await game.advance(COOLDOWN);
  await sendText(game, '还在吗');
  await game.waitFor('聊天连接已断开，请稍后再试');
  expect(sent()).toBe(1);
  game.server.faults.clear();
  await game.until('the socket', () => game.modules.Wss.isChatOpen, 30);
  // Nothing is typed again: the line refused while the socket was closed must still be in the
  // field, so tapping send is enough.
  await game.tapText('发送');
  expect([sent(), game.onServer((_, ctx) => messagesOf(ctx, WORLD).at(-1)?.c.c)]).toEqual([2, '还在吗']);
});

test.each([
  ['comes at once', 'delay', 0],
  ['is answered late', 'delayReply', 1500],
  ['is read late', 'delayRequest', 1500],
] as const)('a history that %s holds the lines missed without a socket, then the own one', async (_, fault, ms) => {
  const game = await startGame({ player: settledPlayer });
  game.allowErrors(/WebSocket|chat/);
  game.server.dropSockets('chat');
  for (const line of ['错过一', '错过二']) neighbourSays(game, line);
  await game.advance(COOLDOWN);
  await game.until('the socket', () => game.modules.Wss.isChatOpen, 30);
  await openChatList(game);
  game.server.faults[fault]('game.getChatDetail', ms);
  await game.tapText('世界频道');
  await game.waitForView('ChatContentView');
  await sendText(game, '我回来了');
  await game.waitFor(bubble('我回来了'));
  // Skips the three lines that were there from the start. The missed ones must then be 4 and 5 and
  // the own one 6, whichever way the history came.
  const shown = () =>
    game.modules.Chat.getWorldChannel()
      ?.dataList.slice(3)
      .map(({ c, i }) => [i, c.cMsg]);
  const lines = [
    [4, '错过一'],
    [5, '错过二'],
    [6, '我回来了'],
  ];
  expect(shown()).toEqual(lines);

  const [missed] = game.onServer((_, ctx) => messagesOf(ctx, WORLD).slice(-2));
  game.server.sendFrame(game.userId, 'chat', `80|4|${JSON.stringify(missed)}`);
  neighbourSays(game, '欢迎回来');
  await game.waitFor(bubble('欢迎回来'));
  expect(shown()).toEqual([...lines, [7, '欢迎回来']]);
  await game.reload();
  await game.waitFor(/:欢迎回来/);
  expect(hasDot(game)).toBe(false);
});

test('what is said during an outage appears by itself, and a reader keeps their place', async () => {
  const game = await inWorldChannel();
  game.allowErrors(/WebSocket|chat/);
  for (let count = 1; count <= 12; count++) neighbourSays(game, `第${count}句`);
  await game.advance(COOLDOWN);
  await game.drag({ x: 700, y: 1100 }, { x: 700, y: 400 });
  await game.advance(COOLDOWN);
  // The numbered lines on view stand for the scroll position: if the talk jumped to its end, this
  // list would change.
  const place = () => game.texts('ChatContentView').filter((text) => /^第\d+句$/.test(text));
  const before = place();
  game.server.dropSockets('chat');
  neighbourSays(game, '错过了');
  neighbourSays(game, '在吗', ChatMsgType.Normal, privateChannel(game.userId));
  // The private line was missed in the same outage but belongs to another channel, so the open
  // talk counts one unread line, not two.
  await game.waitFor('有1条未读消息');
  expect(place()).toEqual(before);

  // More than the server keeps.
  game.server.dropSockets('chat');
  // Nine lines more than the server keeps, so the oldest of them are gone when the client asks.
  // The count is the one line from the first outage plus all that are still kept.
  for (let count = 1; count <= MESSAGES_KEPT + 9; count++) neighbourSays(game, `又错过${count}`);
  await game.waitFor(`有${1 + MESSAGES_KEPT}条未读消息`);
  expect(place()).toEqual(before);
  await leave(game, 'ChatContentView');
  await game.waitFor({ text: /在吗$/, within: 'ChatView' });
});

test('a line that was lost with the socket goes from a closed talk', async () => {
  const game = await startGame({ player: settledPlayer });
  game.allowErrors(/WebSocket|chat/);
  await game.advance(COOLDOWN);
  game.server.dropSockets('chat');
  // The line is handed over right after the drop and is lost with the socket. It must vanish from
  // every view after the reconnection, as the server never got it.
  game.modules.Chat.getWorldChannel()?.sendNormal('听得到吗');
  await game.advance({ seconds: 3 });
  expect(game.texts().join()).not.toContain('听得到吗');
  neighbourSays(game, '大家好');
  await game.waitFor(/:大家好/);
  expect(hasDot(game)).toBe(true);
});

test('in an open talk, a lost line goes back into the field unless there is another, and can be sent again', async () => {
  const game = await inWorldChannel();
  game.allowErrors(/WebSocket|chat/);
  const isInField = (line: string) => game.sees({ text: line, name: 'text', within: 'ChatContentView' });
  // Sends through the channel and not through the input field, so that what the field holds
  // afterwards comes from the client's handling of the loss alone.
  const lose = async (line: string) => {
    await game.advance(COOLDOWN);
    game.server.dropSockets('chat');
    game.modules.Chat.getWorldChannel()?.sendNormal(line);
  };
  await lose('听得到吗');
  await game.waitFor('刚才的消息没有发送成功');
  await game.tapText('发送');
  const said = () => game.onServer((_, ctx) => messagesOf(ctx, WORLD).filter(({ s }) => s === game.userId));
  expect(said().map(({ c }) => c.c)).toEqual(['听得到吗']);
  // The field is in use, and then holds another line.
  for (const isTyping of [true, false]) {
    await lose('喂');
    if (isTyping) await game.tapText('点击输入内容');
    await game.waitFor('刚才的消息没有发送成功');
    expect(await isInField('喂')).toBe(false);
    if (isTyping) await game.typeText('算了');
    await game.waitFor({ text: '算了', within: 'ChatContentView' });
  }
});

test('a line that is slow to reach the server is not taken for lost', async () => {
  const game = await inWorldChannel();
  game.allowErrors(/changePersonalSignature/);
  const { WssManager } = await import('@/net/socket/WssManager');
  // The client believes the line sent, but it goes nowhere, like one that is still on its way.
  vi.spyOn(WssManager.Instance, 'SendChat').mockReturnValue();
  await sendText(game, '听得到吗');
  game.server.faults.lose('roleInfo.changePersonalSignature');
  game.modules.User.send_ChangeUserSign('花开了');
  await game.idle(8);
  // Proves that the history was asked for again and came without the line. The placeholder still
  // on view means that the line was not put back into the field as lost.
  expect(game.requests('game.getChatDetail').length).toBeGreaterThan(1);
  expect(await game.sees({ text: '点击输入内容', within: 'ChatContentView' })).toBe(true);
});

test('a tap on a row that has just changed places opens no talk', async () => {
  const game = await startGame({ player: settledPlayer });
  await openChatList(game);
  const { point } = await game.waitFor({ text: '世界频道', within: 'ChatView' });
  // A private line brings a new row to the list and moves the others. The tap at the old point
  // would now hit a different talk, so it must do nothing at first and work again half a second
  // later.
  neighbourSays(game, '在吗', ChatMsgType.Normal, privateChannel(game.userId));
  await game.until('the line', () => game.sees({ text: /在吗$/, within: 'ChatView' }));
  await game.tapAt(point);
  expect(game.openViews()).not.toContain('ChatContentView');
  await game.advance({ seconds: 0.5 });
  await game.tapAt(point);
  await game.waitForView('ChatContentView');
});

test('a line that is said twice shows twice, though an own one took the number of the first', async () => {
  const game = await inWorldChannel();
  await sendText(game, '早上好');
  const [line] = game.onServer((_, ctx) => messagesOf(ctx, WORLD).slice(-1));
  if (!line) throw new Error('The own line has not arrived');
  for (const later of [0, 1]) {
    // The first copy takes the own line's number, the second the next one. Both must show, so
    // neither an equal number nor an equal text alone may mark a line as a repeat.
    const again = { ...line, s: 1, n: '小满', c: { ...line.c, c: '花开了' }, i: line.i + later, t: line.t + later };
    game.server.sendFrame(game.userId, 'chat', `80|4|${JSON.stringify(again)}`);
    await game.advance({ seconds: 1 });
  }
  expect(
    game.modules.Chat.getWorldChannel()
      ?.dataList.slice(-3)
      .map(({ c }) => c.cMsg),
  ).toEqual(['早上好', '花开了', '花开了']);
});

test('what is said while the channel list is on its way stays in it', async () => {
  const game = await startGame({ player: settledPlayer, enter: false });
  // The answer is made before the two lines are said and arrives after them. Put in place as it
  // is, it would wipe them out of the list.
  game.server.faults.delayReply('game.chatList', 2000);
  await game.enterGame();
  neighbourSays(game, '在吗', ChatMsgType.Normal, privateChannel(game.userId));
  neighbourSays(game, '大家好');
  await game.advance({ seconds: 2.5 });
  const talks = game.modules.Chat.getCurrentActiveChatList().map(({ cmd, lastMsg }) => [cmd, lastMsg?.c.cMsg]);
  expect(talks).toEqual([
    [Wss_ChatCmd.C4_World, '大家好'],
    [Wss_ChatCmd.C1_Privete, '在吗'],
    [Wss_ChatCmd.C3_PersonHome, undefined],
  ]);
});

test('a reader who has scrolled up is told of new lines, and a mention raises its button once', async () => {
  const game = await inWorldChannel();
  for (let count = 1; count <= 8; count++) {
    neighbourSays(game, `第${count}句`);
    await game.advance({ seconds: 0.3 });
  }
  await game.advance(COOLDOWN);
  // A reader at the end of the talk follows new lines, so the newest is on view and nothing is
  // counted as unread.
  expect([await game.sees(bubble('第8句')), await game.sees(/未读消息/)]).toEqual([true, false]);
  await game.drag({ x: 700, y: 1100 }, { x: 700, y: 400 });
  neighbourSays(game, '悄悄话', ChatMsgType.Normal, privateChannel(game.userId));
  for (const line of ['甲', '乙']) neighbourSays(game, line);
  await game.tapText('有2条未读消息');
  await game.waitFor(bubble('乙'));

  await leave(game, 'ChatContentView');
  neighbourSays(game, String(game.userId), ChatMsgType.at);
  // Eight lines after the mention push it out of view, so opening the talk at its end does not
  // show it and the button is needed. Once that has been used, it must not come back on the next
  // opening.
  for (let count = 0; count < 8; count++) neighbourSays(game, '刷屏');
  await openChannel(game, '世界频道');
  expect(await game.sees(bubble(`@${nameOf(game)}`))).toBe(false);
  await game.tapText(/@你$/);
  await game.waitFor(bubble(`@${nameOf(game)}`));
  await leave(game, 'ChatContentView');
  await openChannel(game, '世界频道');
  expect(await game.sees(/@你$/)).toBe(false);
});

test('a conversation keeps what comes during its history, and goes on through a new channel list', async () => {
  const game = await startGame({ player: settledPlayer });
  await openChatList(game);
  game.server.faults.delay('game.getChatDetail', 1000);
  await game.tapText('世界频道');
  await game.waitForView('ChatContentView');
  const late = { c: { c: '插队', ty: 1 }, s: game.userId, n: '我', t: game.client.ZqCore.now, i: 40 };
  game.server.sendFrame(game.userId, 'chat', `80|4|${JSON.stringify(late)}`);
  neighbourSays(game, '赶上了');
  await game.waitFor(bubble('插队'));
  expect(game.modules.Chat.getWorldChannel()?.dataList.map(({ i }) => i)).toEqual([1, 2, 3, 4, 40]);

  // Gives the experience of the player's current level, after which the client asks for the
  // channel list a second time. The open talk must still show new lines once that list has
  // replaced the former one.
  game.onServer((_, ctx) => ctx.items.give(EXP, ctx.tables.row('player_level', SETTLED.level).exp));
  await game.until('the new list', () => game.requests('game.chatList').length === 2);
  await game.advance(COOLDOWN);
  neighbourSays(game, '还听得到吗');
  await game.waitFor(bubble('还听得到吗'));
});

test('a talk says that nobody has spoken once that is known, and until somebody does', async () => {
  const game = await startGame({ player: settledPlayer });
  const nobody = bubble(/^还没有人说话/);
  await openChatList(game);
  // While the answer is outstanding, an empty talk may only mean that the lines are not known yet.
  // The notice has to wait until the client knows.
  game.server.faults.lose('game.getChatDetail');
  await game.tapText('附近频道');
  await game.waitFor(bubble('附近频道'));
  expect([game.requests('game.getChatDetail').length, await game.sees(nobody)]).toEqual([1, false]);
  await game.waitFor(nobody);
  await sendText(game, '有人吗');
  await game.waitFor(bubble('有人吗'));
  expect(await game.sees(nobody)).toBe(false);
});

test("a row that is given another partner ignores the first one's late record", async () => {
  const game = await startGame({ player: settledPlayer });
  const whisper = (index: number) =>
    game.onServer((_, ctx) => {
      const neighbour = ctx.other(ctx.neighbourIds[index] ?? 0);
      say(neighbour, privateChannel(game.userId), { c: '在吗', ty: ChatMsgType.Normal });
      return neighbour.player.profile.name;
    });
  await game.advance({ seconds: 2 });
  const first = whisper(20);
  await game.advance({ seconds: 1 });
  game.server.faults.delay('roleInfo.batchGet', 5000);
  await openChatList(game);
  await game.advance({ seconds: 1 });
  const names = () => game.find(ChatView).parts.list.cells.map(({ parts }) => parts.nameLabel.text);
  expect(names()).toEqual(['', '世界频道', '附近频道']);
  // The second whisper moves to the top and takes over the row that still waits for the first
  // partner's record. That record arrives during the 6 seconds below and must end up in the first
  // partner's row, wherever it is now.
  const second = whisper(21);
  await game.advance({ seconds: 6 });
  expect(names()).toEqual([second, first, '世界频道', '附近频道']);
});

test("a message cell that is given another sender ignores the first one's late record", async () => {
  const game = await inWorldChannel();
  game.server.faults.delay('roleInfo.batchGet', 5000);
  neighbourSays(game, '慢半拍');
  await game.advance(COOLDOWN);
  // Eight lines from another neighbour push the first line out of view, so its cell is used again
  // for them. One distinct head among the cells means that the late record did not land in a
  // reused one.
  for (let count = 0; count < 8; count++) {
    game.onServer((_, ctx) => say(ctx.other(ctx.neighbourIds[1] ?? 0), WORLD, { c: '刷屏', ty: ChatMsgType.Normal }));
    await game.advance({ seconds: 0.3 });
  }
  await game.advance({ seconds: 5 });
  const heads = game.findAll(ChatMsgItem).map(({ parts }) => parts.headIcon.headId);
  expect(new Set(heads).size).toBe(1);
});

test("a new guild's channel joins the list, and its flower house line leads to the guild", async () => {
  const game = await startGame({ player: settledPlayer });
  await openChatList(game);
  // Joins the guild while the list is open, so the new channel has to appear without a reload.
  game.onServer(inGuild());
  await openChannel(game, '公会频道');
  await game.waitFor(bubble(filledText('chat_system_1', nameOf(game))));
  game.onServer((_, ctx) => {
    const president = ctx.other(presidentIdOf(guildOf(ctx)));
    president.player.profile.name = '小葵';
    president.call('guild.enableHouse', 1, HouseOpenType.GuildGold);
  });
  await game.advance({ seconds: 2.5 });
  const { point } = await game.waitFor(bubble(/^小葵开启了.*点击前往》》$/));
  const { width } = game.findAll(ChatMsg_systemText).find(({ parts }) => /前往/.test(parts.rich.text))?.parts.bg ?? {};
  // The link stands at the end of the line, so the tap goes 60 inside the right edge. With a
  // bubble 600 wide that is 240 to the right of its point.
  await game.tapAt({ x: point.x + Number(width) / 2 - 60, y: point.y });
  await game.waitForView('GuildView');
  expect(game.openViews()).not.toContain('ChatContentView');
});

test('forged and malformed messages are dropped or shown harmlessly', async () => {
  const game = await inWorldChannel();
  const world = game.modules.Chat.getWorldChannel();
  const good = { c: { c: '好', ty: 1 }, s: game.userId, n: '<u>名', t: game.client.ZqCore.now, i: 50 };
  const push = async (message: unknown) => {
    game.server.sendFrame(game.userId, 'chat', `80|4|${JSON.stringify(message)}`);
    await game.advance(COOLDOWN);
  };
  const before = world?.lastMsg;
  // Each entry replaces one field of a valid message, so a message that got through would point at
  // the one check that is missing. `toBe` on the last message shows that all of them were dropped.
  for (const flaw of [
    { c: null },
    { c: { c: 5, ty: 1 } },
    { c: { c: 'x', ty: 5 } },
    { n: {} },
    { i: '1' },
    { t: -1 },
  ]) {
    await push({ ...good, ...flaw });
  }
  expect(world?.lastMsg).toBe(before);

  // The two extra fields carry names that the client uses on its own message content. They must
  // not override it, so the list still shows the text from `c`.
  await push({ ...good, c: { c: '好', ty: 1, getShowMsg: 1, cMsg: 2 } });
  await game.waitFor({ text: '<u>名 好', within: 'ChatView' });
  await push({ ...good, c: { c: '1#<b>坏', ty: 4 } });
  await game.waitFor(bubble(filledText('chat_system_1', '<b>坏')));
  // This message was sent with number 50, as was the one before it. Since the content differs, it
  // is kept and moves on to 51.
  expect(world?.lastMsg?.i).toBe(51);
  await push({ ...good, i: 52, c: { c: '', ty: 4, sysInfo: { id: 1, msgStr: '<size=99>大' } } });
  await game.waitFor(bubble('<size=99>大'));
  await push({ ...good, i: 53, c: { c: '1#../../../h5icon/10010001', ty: 3 } });
  expect(game.findAll(ChatMsg_emojiIcon).map(({ parts }) => parts.emojiIcon.uiview_res_url)).toEqual(['']);
});

test('times read as today, yesterday or a date, and read marks survive a damaged entry', async () => {
  const game = await startGame({ player: settledPlayer });
  const timeOf = (age: number) => game.modules.Chat.getMsgTimeFromNow(game.client.ZqCore.now - age);
  // All digits become 0, so only the form is compared and the time of day does not matter. Exactly
  // 86,400 seconds still read as today, one more as yesterday, and the same step at 172,800 leads
  // to a date.
  expect([86_400, 86_401, 172_800, 172_801].map((age) => timeOf(age).replace(/\d/g, '0'))).toEqual([
    ' 00:00',
    '昨天 00:00',
    '昨天 00:00',
    '00-00 00:00',
  ]);

  const marks = async () => (await import('@/core/ZqLocalSave')).ZqLocalSave;
  // Two of the four entries cannot be read and must not spoil the others. The world channel is
  // marked as read up to 1 of its 3 lines, which gives 2 unread; opening it moves the mark to 3
  // and leaves the entry of the other talk alone.
  (await marks()).SetValue('UNREAD_CHAT_MESSAGES', '4_0:1,broken,1_7:x,1_8:2');
  await game.reload();
  await openChatList(game);
  expect(unreadCounts(game)).toEqual(['2']);
  await openChannel(game, '世界频道');
  expect((await marks()).GetValue('UNREAD_CHAT_MESSAGES')).toBe('4_0:3,1_8:2');
});
