/*
 * Plays guild life through the real screens, from searching and founding to offices, the shared
 * home and disbanding, and then repeats parts of it with late replies, crossing pushes and dropped
 * sockets. `start` makes a game with a settled player, and `joinedBy` adds further clients to the
 * same server, so that one player's deed can be watched on another's screen. Results are read from
 * the views, the client's guild module, the log of requests or the server's own record. Each test
 * starts its own game, so nothing carries over from one to the next.
 */
import { GEM } from '@content/items/catalogue';
import { itemOf } from '@content/mapunits/catalogue';
import type { Context } from '@server/kit';
import { guildOf } from '@server/rules/guilds';
import { pushRedDot } from '@server/rules/redDots';
import { inGuild, inGuildOf, withApplicants, withOwnGuild } from '@tests/harness/arrange/guild';
import { guildMates } from '@tests/harness/arrange/guildeco';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import type { ViewName } from '@tests/harness/Probe';
import { SETTLED, settledPlayer } from '@tests/harness/players';
import { filledText, itemName, textOf } from '@tests/harness/sample';
import {
  enterGuildHome,
  leaveGuildHome,
  openGuild,
  searchGuild,
  waitForGuildHome,
  waitForGuildPanel,
} from '@tests/harness/steps/guild';
import { tapImpatiently } from '@tests/harness/steps/impatience';
import { lookAt, tapCell } from '@tests/harness/steps/map';
import { placeFromBag, saveLayout, selectUnit } from '@tests/harness/steps/mapunits';
import { wears } from '@tests/harness/steps/marks';
import { confirm } from '@tests/harness/steps/shop';
import { describe, expect, test } from 'vitest';
import { RedDotType } from '@/core/redpoint/redPointApi';
import type { Point } from '@/engine';
import { CheckGuildView } from '@/game/guild/card/CheckGuildView';
import { GuildInfo_FlagImg } from '@/game/guild/GuildInfo_Flag';
import { ALL_APPLICANTS, DealType, Guild_ReviewType, GuildJobTitle } from '@/game/guild/guildApi';
import { GuildManagerView } from '@/game/guild/members/GuildManagerView';
import { GuildView } from '@/game/guild/panel/GuildView';
import { GuildRankView } from '@/game/guild/rank/GuildRankView';
import { Wss_ChatCmd, Wss_NotifyType } from '@/net/socket/WssEnums';

const STOOL = 31002;
const WORDS_ONLY = '只能输入大小写字母，中文和数字';

/**
 * The settled player comes first, so that the arrangements passed in build on it.
 */
const start = (...more: Arrangement[]) => startGame({ player: [settledPlayer, ...more] });
/**
 * Reads the server's record, so a change that the client merely shows would not pass for a stored
 * one.
 */
const storedGuild = (game: Game) => game.onServer((_, ctx) => guildOf(ctx));
/**
 * Several open views can have a node named `close`, so the view has to be given.
 */
const close = (game: Game, within: ViewName) => game.tapNamed('close', { within });
/**
 * Gives undefined when the chat list has no guild channel, which is how the tests tell that a
 * removed member has lost it.
 */
const lastGuildLine = (game: Game) =>
  game.modules.Chat.getCurrentActiveChatList().find(({ cmd }) => cmd === Wss_ChatCmd.C5_GuildMember)?.lastMsg?.ShortMsg;

/**
 * The cell is brought into view before the tap, which has to land on the screen. The 6 s are for
 * the walk itself; arrival is not checked here.
 */
async function walk(game: Game, cell: Point): Promise<void> {
  await lookAt(game, cell);
  await tapCell(game, cell);
  await game.advance({ seconds: 6 });
}

describe('a player without a guild', () => {
  test('searches, reads a card, applies, withdraws and joins at random, which outlasts a reload', async () => {
    const game = await start();
    await game.tapNamed('BtnGuild');
    // Each name leads to a result that cannot be applied to, and the second text is the reason
    // shown: full, closed to all, not found, or a prosperity of 5000 required.
    for (const [name, obstacle] of [
      ['三叶草', '已满员'],
      ['兰亭', '拒绝任何人加入'],
      ['无此商会', '没有符合条件的商会'],
      ['牡丹', '繁荣度5000可申请'],
    ] as const) {
      await searchGuild(game, name);
      // Waiting for the reason first makes sure that the results have arrived; otherwise the
      // missing button would prove nothing.
      await game.waitFor(obstacle);
      expect(await game.sees('申请')).toBe(false);
    }
    await game.tapText('牡丹会馆');
    await game.waitFor('会长');
    // Only the part that this player does not meet is in red: the level is good enough, the
    // prosperity is not.
    expect(game.find(CheckGuildView).parts.txtCondition.text).toBe('Lv5，<color=#FF0000>繁荣度≥5000</color>');
    await game.tapText('申请加入');
    // The button can be tapped on the card, but with the condition unmet the client sends nothing.
    expect(game.requests('guild.applyJoin')).toEqual([]);
    await game.tapText('复制');
    expect(game.platform.page.clipboard).toBe('10001');
    await close(game, 'CheckGuildView');

    await searchGuild(game, '向阳');
    await game.tapText('申请');
    await game.tapText('向阳花社');
    await game.tapText('取消加入');
    // Indexes count from 0, so this waits for a second match of the same words: withdrawing has
    // brought the button back.
    await game.waitFor({ text: '申请加入', nth: 1 });
    await close(game, 'CheckGuildView');
    await game.advance({ seconds: 10 });

    // A second asker of the guild's data shares the panel's request, where a duplicate would never be answered.
    game.server.faults.delay('guild.guildInfo', 400);
    await game.tapText('随机加入');
    let isAnswered = false;
    void game.modules.Guild.req_getMyGuildInfo(() => {
      isAnswered = true;
    });
    await waitForGuildPanel(game);
    expect(isAnswered).toBe(true);
    // The guild is picked at random, so either name will do, and the rest of the test uses the one
    // that the server stored.
    const { name } = storedGuild(game);
    expect(['满庭芳', '小雏菊']).toContain(name);
    expect(game.openViews()).toEqual(['GuildView']);

    // After a reload the client has only the server's data, so the membership must have been
    // stored there.
    await game.reload();
    await openGuild(game);
    expect(game.texts('GuildView')).toEqual(expect.arrayContaining([name, storedGuild(game).notice]));
    // From here on the limits of an ordinary member are checked: no renaming, no change of flag,
    // and settings that open but cannot be confirmed.
    expect(await game.sees({ name: 'rename' })).toBe(false);
    await game.tapNamed('flag');
    await game.waitFor('没有权限');
    await game.tapNamed('baihuo');
    await game.waitFor(textOf('unlock_name_1022'));
    expect(await game.sees(textOf('exchange_store_3008'))).toBe(false);
    await close(game, 'ExchangeShopView');
    await game.tapNamed('btn_settings');
    await game.tapText('确定');
    await game.waitFor('仅限会长修改');
  });

  test('founds one, and changes its name, flag, notice and rules', async () => {
    const game = await start();
    await game.tapNamed('BtnGuild');
    await game.tapText('创建商会');
    // The space makes this name unfit. The same field is then filled again, so the refusal must
    // leave the view usable.
    await game.type({ name: 'guildName' }, '繁花 商会');
    await game.tapNamed('found');
    await game.waitFor(WORDS_ONLY);
    await game.type({ name: 'guildName' }, '繁花商会');
    await game.tapText('更换旗帜');
    // The fifth flag, as the index counts from 0, which is why the stored `flagId` is 5 below.
    await game.tapNamed('flag', { within: 'GuildFlagSelectView', nth: 4 });
    await game.tapText('确定');
    await game.tapNamed('found');
    await waitForGuildPanel(game);
    expect(game.openViews()).toEqual(['GuildView']);
    expect(storedGuild(game)).toMatchObject({ name: '繁花商会', flagId: 5, notice: '欢迎加入我的商会' });
    // The founding costs 100 diamonds, taken once.
    expect(game.bagCount(GEM)).toBe(SETTLED.diamonds - 100);

    await game.tapNamed('rename');
    await game.type({ name: 'guildName' }, '百花深处');
    await game.tapText('确定');
    await game.waitFor({ text: '百花深处', within: 'GuildView' });
    await game.tapNamed('flag');
    await game.tapNamed('flag', { within: 'GuildFlagModifyView', nth: 1 });
    await game.tapText('确定');
    await game.advance({ seconds: 0.5 });
    // One match means that the selection view with its own flags is gone, and that the panel shows
    // the new flag, index 1 and so id 2.
    expect(game.findAll(GuildInfo_FlagImg)).toMatchObject([{ flagId: 2 }]);

    // Neither a notice that the client refuses nor one that the server does stays on show.
    await game.type({ name: 'notice' }, '每天都来');
    await game.type({ name: 'notice' }, '两个 词');
    expect(game.texts('GuildView')).toContain('每天都来');
    game.server.faults.fail('guild.modifyNotice');
    await game.type({ name: 'notice' }, '没有送到');
    expect(game.texts('GuildView')).toContain('每天都来');

    // A long one scrolls, and the drag starts no editing.
    await game.type({ name: 'notice' }, '花'.repeat(300));
    const { noticeEdit } = game.find(GuildView).parts;
    const { point: middle } = await game.waitFor({ name: 'notice' });
    await game.drag(middle, { x: middle.x, y: middle.y + 40 });
    expect(noticeEdit.isEditing).toBe(false);
    expect(noticeEdit.parts.viewport?.offset).toBeGreaterThan(0);
    // The short notice is put back because the stored guild is compared with it further down.
    await game.type({ name: 'notice' }, '每天都来');

    await game.tapNamed('btn_settings');
    await game.tapNamed('admission');
    await game.tapText('自动加入');
    await game.tapNamed('leastLevel');
    await game.tapText('4', { within: 'GuildSettingView' });
    // Only the digits count, so this is stored as 12.
    await game.type({ name: 'leastProsperity' }, '12abc');
    await game.tapText('确定');
    await game.waitFor('修改成功');
    const rules = { reviewType: Guild_ReviewType.Auto, leastLevel: 4, leastProsperity: 12 };
    expect(storedGuild(game)).toMatchObject({ name: '百花深处', flagId: 2, notice: '每天都来', ...rules });

    // A limit that is not on offer stays until another is chosen.
    await game.tapNamed('close', { within: 'GuildSettingView' });
    // The limit of 30 is put into the client's copy alone; the server still holds 4. What the next
    // request carries therefore shows what the settings view made of it.
    Object.assign(game.modules.Guild.guild ?? {}, { memberLimitLevel: 30 });
    await game.tapNamed('btn_settings');
    await game.tapNamed('admission');
    await game.tapText('申请加入');
    await game.tapText('确定');
    // Only the kind of admission was changed, so the other two values must go out as they were: 30
    // and 12.
    expect(game.requests('guild.modifyApplyCodition').at(-1)).toEqual([Guild_ReviewType.Approve, 30, 12]);
  });
});

describe('an officer', () => {
  test('accepts, promotes and removes a second player, whose guild is then gone', async () => {
    const ann = await start(withOwnGuild());
    // The second client shares the server with the first, so pushes caused by one player reach the
    // other.
    const bob = await ann.joinedBy();
    await bob.tapNamed('BtnGuild');
    await searchGuild(bob, '繁花商会');
    await bob.tapText('申请');
    // The dot appears on the main screen while no guild view is open there, so the application was
    // pushed.
    await ann.until('the dot', () => wears(ann, 'BtnGuild', 'redDot'));
    await openGuild(ann);
    await ann.tapNamed('btn_member');
    await ann.tapText('申请列表');
    await ann.tapNamed('accept');
    await ann.waitFor('已同意');
    expect(wears(ann, 'btn_member', 'redDot')).toBe(false);
    // The applicant taps nothing here: being accepted is enough to bring up the panel.
    await waitForGuildPanel(bob);
    const bobsName = bob.modules.User.myselfBaseData.name;
    expect(lastGuildLine(bob)).toBe(filledText('chat_system_1', bobsName));
    await close(ann, 'GuildApplyListView');
    expect(ann.texts('GuildView')).toContain('2/8');

    await ann.tapText('管理');
    await ann.tapText('副会长(0/1)');
    // The label counts holders against places, so the single place for a deputy is now taken.
    await ann.waitFor('副会长(1/1)');
    await bob.tapNamed('btn_member');
    // The new office shows in what the client offers: the list of applications appears, while
    // managing members stays with the president.
    await bob.waitFor('申请列表');
    expect(lastGuildLine(bob)).toBe(filledText('chat_system_3', bobsName, textOf('guild_post_2')));
    expect(await bob.sees('管理')).toBe(false);

    await ann.tapText('踢出');
    await confirm(ann);
    // Being removed closes whatever was open, and the checks below expect the guild, its members
    // and its chat channel to be gone as well.
    await bob.until('the views to close', () => bob.openViews().length === 0);
    expect(bob.modules.Guild).toMatchObject({ guild: undefined, MemberList: [] });
    expect([ann, bob].map(lastGuildLine)).toEqual([filledText('chat_system_2', bobsName), undefined]);
    expect(ann.texts('GuildView')).toContain('1/8');
    await bob.tapNamed('BtnGuild');
    await bob.waitFor('满庭芳');
    await bob.tapText('随机加入');
    // Eight hours must pass before joining again. The countdown may already have started, so both
    // 08:00:00 and 07:59 with any seconds are accepted.
    await bob.waitFor(new RegExp(`^(08:00:00|07:59:\\d\\d)${textOf('guid_say2')}$`));
  });

  test('hands over the presidency and quits; the heir disbands the guild', async () => {
    // The password needs an existing guild, so this arrangement has to come after the one that
    // founds it.
    const ann = await start(withOwnGuild(), (_, ctx) => ctx.call('guild.setPassword', guildOf(ctx).id, '花开'));
    const bob = await ann.joinedBy({ player: [settledPlayer, inGuildOf(ann.userId)] });
    for (const game of [ann, bob]) await openGuild(game);
    await ann.tapNamed('btn_member');
    await ann.tapText('管理');
    await ann.tapText('转让');
    // The heir does nothing for this: the control for renaming appears once the handover is heard
    // of.
    await bob.waitFor({ name: 'rename' });
    for (const game of [ann, bob]) expect(game.texts('GuildView')).toContain(bob.modules.User.myselfBaseData.name);
    expect(await ann.sees({ name: 'rename' })).toBe(false);
    // The password reaches the new president's client too, and possibly later than the controls,
    // so the test waits for it.
    await bob.until('the password', () => bob.modules.Guild.guild?.password === '花开');

    // She can quit now that she is no longer president. The disbanding comes last, since it takes
    // the guild away from whoever is still in it.
    await ann.tapText('退出商会');
    await confirm(ann);
    await bob.tapNamed('btn_member');
    await bob.tapText('解散商会');
    await confirm(bob);
    for (const game of [ann, bob]) {
      await game.tapNamed('BtnGuild');
      // A joinable guild's name shows that the button now leads to the list of guilds, so both
      // players are without one.
      await game.waitFor('满庭芳');
    }
  });

  test('answers a long list at once, also the requests that are out of sight', async () => {
    const game = await start(withOwnGuild(), withApplicants(12));
    // One digit for each applicant in list order: 0 is still open, 1 accepted, 2 refused.
    const answers = () => game.modules.Guild.ApplyList.map(({ dealType }) => dealType).join('');
    await openGuild(game);
    await game.tapNamed('btn_member');
    await game.tapText('申请列表');
    await game.tapNamed('refuse', { nth: 0 });
    await game.tapText('全部同意');
    // Of 12 applicants the first was refused. The guild holds 8 and has its president, so 7 are
    // accepted and the last 4 stay open. The check follows the tap directly, without waiting for a
    // list to be loaded again.
    expect(answers()).toBe('211111110000');
    // With no place left, accepting all changes no answer and only brings the message.
    await game.tapText('全部同意');
    await game.waitFor('商会人数已达上限');
    await game.tapText('全部拒绝');
    expect(answers()).toBe('211111112222');
    // The eight members are the president and the seven accepted, and no application is left over.
    expect(storedGuild(game)).toMatchObject({ applicants: [], members: { length: 8 } });
  });
});

describe('on a slow network', () => {
  test('one founding and one way to the home and back come of any number of taps', async () => {
    const game = await start();
    const { EventMgr } = await import('@/base/EventMgr');
    const { EventID } = await import('@/base/EventID');
    const mapsAskedFor: string[] = [];
    // Listening starts before the first tap, so every map change asked for in this test is
    // recorded.
    EventMgr.on(EventID.CHANGE_SCENE, ({ Params1: map }) => mapsAskedFor.push(map), {});
    await game.tapNamed('BtnGuild');
    await game.tapText('创建商会');
    await game.type({ name: 'guildName' }, '繁花商会');
    expect(await tapImpatiently(game, 'guild.found', () => game.tapNamed('found'))).toBe(2);
    await waitForGuildPanel(game);

    const enter = () => game.tapNamed('jiayuan');
    // Holds back the map's files, so that the further tap on the way in falls into the time when
    // it is still loading.
    game.server.faults.delay(/map4/, 1500);
    expect(await tapImpatiently(game, 'guild.enterGuildHome', enter)).toBe(2);
    await enter();
    await waitForGuildHome(game);
    expect(await tapImpatiently(game, 'guild.leaveGuildGome', () => game.tapNamed('btnBack'))).toBe(2);
    await game.until('the own home', () => game.sees({ name: 'BtnGuild' }));
    // Leaves time for a surplus change of map to show itself before the list is checked.
    await game.advance({ seconds: 3 });
    // Two requests to enter are accepted, but each map may be asked for just once: `map4` on the
    // way in and `map1` on the way back.
    expect([game.requests('guild.enterGuildHome').length, mapsAskedFor]).toEqual([2, ['map4', 'map1']]);
  });

  test('the old president keeps no control that the push has taken away, though the reply never comes', async () => {
    const ann = await start(withOwnGuild());
    await ann.joinedBy({ player: [settledPlayer, inGuildOf(ann.userId)] });
    await openGuild(ann);
    await ann.tapNamed('btn_member');
    await ann.tapText('管理');
    // The reply is held for 9 s and only 1 s passes before the check, so the buttons can have
    // learned of the handover from the push alone.
    ann.server.faults.delayReply('guild.modifyPower', 9000);
    await ann.tapText('转让');
    await ann.advance({ seconds: 1 });
    const { btn_transferGuild, btn_viceChair, btn_tickOut } = ann.find(GuildManagerView).parts;
    expect([btn_transferGuild, btn_viceChair, btn_tickOut].map(({ btn }) => btn.interactable)).toEqual([
      false,
      false,
      false,
    ]);
  });

  test('the flag that was chosen last is shown to both officers, though the reply about the first comes later', async () => {
    const ann = await start(withOwnGuild());
    const bob = await ann.joinedBy({ player: [settledPlayer, inGuildOf(ann.userId, GuildJobTitle.ViceChairman)] });
    for (const game of [ann, bob]) await openGuild(game);
    ann.server.faults.delayReply('guild.modifyFlag', 1500);
    // The call is not awaited, because its reply depends on the clock that the test moves on
    // below.
    void ann.modules.Guild.req_modifyFlag(2);
    await ann.advance({ seconds: 0.5 });
    void bob.modules.Guild.req_modifyFlag(3);
    // The reply about flag 2 is due 1.5 s after its request, about a second after flag 3 was
    // chosen. Both must have arrived by now, and the older one must not have put flag 2 back.
    await ann.advance({ seconds: 2 });
    expect([ann, bob].map(({ modules }) => modules.Guild.guild?.flagId)).toEqual([3, 3]);
  });

  test('the president who was named last is shown, though the record of the one before comes later', async () => {
    const game = await start(inGuild());
    const heirs = game.onServer((_, ctx) => guildMates(ctx).slice(0, 2));
    await openGuild(game);
    // The first heir's record takes a second, and the second heir's can overtake it. The panel
    // must then keep the later name when the earlier record comes in.
    game.server.faults.delay('roleInfo.batchGet', 1000);
    for (const { userId } of heirs) {
      // Only the client is told, in this order; the server's own guild is left as it is.
      game.server.push(game.userId, Wss_NotifyType.T9_GuildInfoUpdate, { userId, powerId: GuildJobTitle.Chairman });
    }
    await game.advance({ seconds: 2 });
    expect(game.texts('GuildView')).toContain(heirs[1]?.player.profile.name);
  });

  test('an application that comes while the list of them is on its way is in the list', async () => {
    const game = await start(withOwnGuild());
    await openGuild(game);
    await game.tapNamed('btn_member');
    game.server.faults.delay('guild.applyList', 1000);
    await game.tapText('申请列表');
    // The list was asked for a moment ago and is held for a second, so this application falls in
    // between. The applicant is the first neighbour without a guild.
    game.onServer((_, ctx) => {
      const [applicantId = 0] = ctx.neighbourIds.filter((userId) => !ctx.peek(userId).membership.guildId);
      ctx.other(applicantId).call('guild.applyJoin', guildOf(ctx).id);
    });
    await game.waitFor({ name: 'accept' });
  });

  // Both the reply and the push can report a new member, and the delays make them cross.
  test('replies that cross count no member twice, and the first answer to an applicant stands', async () => {
    const game = await start(withOwnGuild(), withApplicants(2));
    const counts: number[] = [];
    await openGuild(game);
    await game.tapNamed('btn_member');
    await game.tapText('申请列表');
    game.server.faults.delay('guild.memberList', 500, Infinity);
    game.server.faults.delayReply('guild.dealAppy', 1500);
    await game.tapNamed('accept', { nth: 0 });
    await game.tapNamed('accept', { nth: 1 });
    // A second answer to the first applicant, given while the reply to the first may still be on
    // its way.
    await game.tapNamed('refuse', { nth: 0 });
    // The count is sampled every tenth of a second for 3 s, because one that is too high could
    // right itself before the end.
    for (let tenth = 0; tenth < 30; tenth++) {
      await game.advance({ seconds: 0.1 });
      counts.push(game.modules.Guild.guild?.memberCnt ?? 0);
    }
    // The president and two new members make three. Counting someone twice would show as a 4 in
    // the maximum even if the last value were right.
    expect([Math.max(...counts), counts.at(-1)]).toEqual([3, 3]);
    // Both rows still say accepted, so the late refusal has changed nothing.
    expect(game.texts('GuildApplyListView').filter((text) => text === '已同意')).toHaveLength(2);
  });
});

test('all who enter the home while its map still loads are seen there', async () => {
  const ann = await start(inGuild());
  const others = [
    await ann.joinedBy({ player: [settledPlayer, inGuild()] }),
    await ann.joinedBy({ player: [settledPlayer, inGuild()] }),
  ];
  for (const game of [ann, ...others]) await openGuild(game);
  await ann.tapNamed('jiayuan');
  // The main screen's button is gone once the first player has set off, and only then do the
  // others follow, while her map is loading.
  await ann.until('the map to go', async () => !(await ann.sees({ name: 'BtnGuild' })));
  for (const game of others) await game.tapNamed('jiayuan');
  for (const game of [ann, ...others]) {
    await waitForGuildHome(game);
    const company = [ann, ...others].filter((other) => other !== game);
    // Each client must know both others, including those who arrived before its own map was ready.
    await game.until('the others', () => company.every(({ userId }) => game.modules.Player.GetPlayer(userId)));
  }
});

test('the president buys furniture, places it and locks the home; an outsider gives the password, and they see each other walk', async () => {
  const ann = await start(withOwnGuild());
  // This player is in a guild of his own, so he comes to the home as an outsider.
  const bob = await ann.joinedBy({ player: [settledPlayer, inGuild()] });
  await openGuild(ann);
  await enterGuildHome(ann);
  await ann.tapNamed('btnShop');
  await ann.tapText(itemName(itemOf(STOOL)));
  await ann.tapText('购买');
  await close(ann, 'ExchangeShopView');
  // A new piece appears anywhere in the hall, where the avatar could hide it from the finger.
  await walk(ann, { x: 84, y: 30 });
  await ann.tapNamed('btnDeco');
  await ann.tapText('家具');
  await placeFromBag(ann, itemName(itemOf(STOOL)), { x: 80, y: 20 });
  // The key joins the item's id and a running number, so the first stool is `31002#1`. The
  // visitor's client looks it up by the same key below.
  await selectUnit(ann, `${STOOL}#1`);
  await ann.tapNamed('btn_search');
  // The guild's one, not those in the president's bag.
  await ann.waitFor({ text: '1', within: 'PropTipView' });
  await close(ann, 'PropTipView');
  // The layout has to be saved, as the visitor gets the piece from the server.
  await saveLayout(ann);
  await ann.tapNamed('btnPassword');
  // Blanks alone and seven characters are both refused by the client, which is why no request has
  // been sent afterwards.
  for (const unfit of ['  ', '1234567']) {
    await ann.type({ name: 'password' }, unfit);
    await ann.tapText('确定');
    await ann.waitFor('密码不符合要求');
  }
  expect(ann.requests('guild.setPassword')).toEqual([]);
  await ann.type({ name: 'password' }, '花开');
  await ann.tapText('确定');
  await ann.waitFor('密码设置成功');

  await openGuild(bob);
  await bob.tapNamed('btn_rank');
  await bob.tapText('牡丹会馆', { nth: 0 });
  await bob.waitFor('10001');
  await close(bob, 'CheckGuildView');
  // The founded guild stands further down in the ranking, so the list is scrolled until its row
  // can be tapped.
  bob.find(GuildRankView).parts.listView.scrollTo(8);
  await bob.tapText('繁花商会');
  await bob.tapText('拜访商会');
  await bob.type({ name: 'password' }, '花落');
  await bob.tapText('确定');
  // A wrong password is refused with the server's error text, and the prompt stays open for
  // another try.
  await bob.waitFor(textOf('error_code_3117'));
  await bob.type({ name: 'password' }, '花开');
  await bob.tapText('确定');
  await waitForGuildHome(bob);
  // A visitor gets no button for decorating, but sees the stool on the cell where it was placed.
  expect(await bob.sees({ name: 'btnDeco' })).toBe(false);
  expect(bob.modules.Deco.GetDecoData(`${STOOL}#1`)?.point).toMatchObject({ x: 80, y: 20 });

  // Each walks once while the other watches, and the position is read from the watcher's client,
  // so it must have travelled over the server.
  for (const [walker, watcher, cell] of [
    [ann, bob, { x: 88, y: 22 }],
    [bob, ann, { x: 90, y: 17 }],
  ] as const) {
    await walk(walker, cell);
    expect(watcher.modules.Player.GetPlayer(walker.userId)?.property.NowPoint).toMatchObject(cell);
  }

  await ann.tapNamed('btnPassword');
  await ann.tapText('使用密码');
  await ann.tapText('确定');
  await ann.waitFor('密码清除成功');
  // Even with the guild gone, there is a way out of its home.
  ann.onServer((_, ctx) => ctx.call('guild.dismiss'));
  for (const game of [ann, bob]) await leaveGuildHome(game);
});

test('pushes before the data do no harm, taps wait for it, and every screen closes when it never comes', async () => {
  const game = await start(inGuild(GuildJobTitle.Chairman));
  // Makes one call fail, opens the view that needs it, and expects that view to appear and to
  // close all the same.
  const expectClosable = async (view: ViewName, api: string, open: () => Promise<void>) => {
    game.server.faults.fail(api);
    await open();
    await game.waitForView(view);
    // The members' button is tapped while the guild's data is missing, which must neither raise an
    // error nor block the closing.
    if (view === 'GuildView') await game.tapNamed('btn_member');
    await close(game, view);
    expect(game.openViews()).not.toContain(view);
  };
  // Nothing has loaded the guild through its panel yet, so these pushes have to cope without its
  // data.
  game.server.push(game.userId, Wss_NotifyType.T8_GuildNameOrFlagUpdate, { guildName: '改名' });
  game.server.push(game.userId, Wss_NotifyType.T9_GuildInfoUpdate, {
    userId: game.userId,
    powerId: GuildJobTitle.Chairman,
  });
  await expectClosable('GuildView', 'guild.guildInfo', () => game.tapNamed('BtnGuild'));
  // A member's guild button leads to the panel, so the view for joining is opened directly. It
  // depends on two calls, and each of them fails once.
  for (const api of ['guild.guildList', 'guild.applyGuildList']) {
    await expectClosable('JoinGuildVIew', api, () => game.open('JoinGuildVIew'));
  }
  const calendar = game.modules.Activity.getAllActiveDatas();
  game.server.faults.fail('activity.times');
  await openGuild(game);
  // An empty calendar would make the next comparison meaningless. With entries in it, the
  // comparison shows that a failed update keeps them.
  expect(calendar).not.toEqual([]);
  expect(game.modules.Activity.getAllActiveDatas()).toEqual(calendar);
  await expectClosable('GuildRankView', 'guild.guildRank', () => game.tapNamed('btn_rank'));
  await expectClosable('GuildMemberView', 'guild.memberList', () => game.tapNamed('btn_member'));
  // The list of applications is reached from the members' view, which has just been closed and has
  // to be opened again.
  await game.tapNamed('btn_member');
  await expectClosable('GuildApplyListView', 'guild.applyList', () => game.tapText('申请列表'));
});

test("joining another guild drops the old one's records and dots, even if the leaving was never heard of", async () => {
  const game = await start(withOwnGuild(), withApplicants(1));
  const { Guild } = game.modules;
  const pushJoined = async (guildId: number) => {
    game.server.push(game.userId, Wss_NotifyType.T5_JoinGuild, { guildId });
    await game.advance({ seconds: 0.5 });
  };
  await openGuild(game);
  // Set by hand, so that there is a count to be kept or dropped.
  Guild.GiftDrawCnt = 2;
  // News of joining the guild one is already in must change nothing: count and dot stay.
  await pushJoined(storedGuild(game).id);
  expect([Guild.HasGuild, Guild.GiftDrawCnt, wears(game, 'btn_member', 'redDot')]).toEqual([true, 2, true]);
  // The id one lower stands for another guild. The old record, the count and the applicant's dot
  // all go, although no push told of the leaving.
  await pushJoined(storedGuild(game).id - 1);
  expect([Guild.HasGuild, Guild.GiftDrawCnt, wears(game, 'btn_member', 'redDot')]).toEqual([false, 0, false]);
});

test('a player who is admitted or removed while their socket is down hears of it once it is back', async () => {
  const ann = await start(withOwnGuild());
  const bob = await ann.joinedBy();
  // The deed happens on the server while the second player's sockets are down, so its push cannot
  // reach him. The 6 s give his client time to connect again and find out.
  const whileCutOff = async (deed: (ctx: Context) => void) => {
    bob.server.dropSockets('msg', bob.userId);
    ann.onServer((_, ctx) => deed(ctx));
    await bob.advance({ seconds: 6 });
  };
  await bob.tapNamed('BtnGuild');
  await searchGuild(bob, '繁花商会');
  await bob.tapText('申请');
  // He is accepted while cut off, and the panel must still open without a tap. The removal below
  // is missed in the same way and must close it.
  await whileCutOff((ctx) => ctx.call('guild.dealAppy', bob.userId, DealType.Approved));
  await waitForGuildPanel(bob);
  await whileCutOff((ctx) => ctx.call('guild.kickOut', bob.userId));
  expect(bob.openViews()).toEqual([]);
});

test('a president who misses the handover, or the half of it about himself, loses the controls all the same', async () => {
  // First the real handover is missed because the socket is down. Then the socket stays up, but
  // only the push that names the heir is sent, and none says that the old president is now a
  // member.
  for (const isCutOff of [true, false]) {
    const ann = await start(withOwnGuild());
    const bob = await ann.joinedBy({ player: [settledPlayer, inGuildOf(ann.userId)] });
    await openGuild(ann);
    await ann.waitFor({ name: 'rename' });
    const heir = { userId: bob.userId, powerId: GuildJobTitle.Chairman };
    if (isCutOff) {
      ann.server.dropSockets('msg', ann.userId);
      ann.onServer((_, ctx) => ctx.call('guild.modifyPower', heir.userId, heir.powerId));
    } else {
      ann.server.push(ann.userId, Wss_NotifyType.T9_GuildInfoUpdate, heir);
    }
    await ann.until('the loss', async () => !(await ann.sees({ name: 'rename' })));
    expect(ann.texts('GuildView')).toContain(bob.modules.User.myselfBaseData.name);
  }
});

test("whoever becomes president in the guild's home has the controls, also if the news was missed", async () => {
  const ann = await start(withOwnGuild());
  const bob = await ann.joinedBy({ player: [settledPlayer, inGuildOf(ann.userId)] });
  await openGuild(bob);
  await enterGuildHome(bob);
  // The sockets of the player in the home are dropped both times, whichever way the office goes.
  // The call is made in the name of whoever is president at that moment, so the two handovers
  // cannot change places.
  const handOver = (from: Game, to: Game) => {
    bob.server.dropSockets('msg', bob.userId);
    from.onServer((_, ctx) => ctx.call('guild.modifyPower', to.userId, GuildJobTitle.Chairman));
  };
  handOver(ann, bob);
  await bob.waitFor({ name: 'btnDeco' });
  handOver(bob, ann);
  await bob.until('the loss', async () => !(await bob.sees({ name: 'btnDeco' })));
});

test('removing a member whose joining the president never heard of leaves the count right', async () => {
  const game = await start(withOwnGuild(), withApplicants(1));
  await openGuild(game);
  // All applicants are accepted on the server directly, not through the president's screen.
  game.onServer((_, ctx) => ctx.call('guild.dealAppy', ALL_APPLICANTS, DealType.Approved));
  await game.tapNamed('btn_member');
  await game.tapText('管理');
  await game.tapText('踢出');
  await confirm(game);
  // The button for managing goes once no one is left to manage, so the removal has reached the
  // list.
  await game.until('the list', async () => !(await game.sees('管理')));
  // Taking one from a count that had missed the joining would give 0/8, as it would still have
  // stood at 1.
  expect(game.texts('GuildView')).toContain('1/8');
});

test("each of the server's flags lights its own entrance and no other", async () => {
  const game = await start(withOwnGuild());
  const { RedPointUtil } = await import('@/core/redpoint/RedPointUtil');
  // Each flag with the entrance that has to show its dot.
  const cases = [
    ['guildPlant', 'zhongzhi'],
    ['guildBargain', 'heishi'],
    ['guildApply', 'btn_member'],
    ['guildGift', 'liwu'],
  ] as const;
  await openGuild(game);
  for (const [flag, entrance] of cases) {
    // All four are put out first, so a dot left from the round before cannot be taken for this
    // one's.
    for (const [each] of cases) RedPointUtil.ChangeRedDotState(RedDotType[each], 0);
    game.onServer((_, ctx) => pushRedDot(ctx, flag));
    await game.advance({ seconds: 0.5 });
    // The filter keeps every entrance that wears a dot, so a second one lit by the same flag would
    // fail the comparison as surely as a missing one.
    expect(cases.filter(([, name]) => wears(game, name, 'redDot'))).toEqual([[flag, entrance]]);
  }
});
