/*
 * Plays the guild competition through the game's own screens, with a server beside the client that
 * a test can read, change, delay or make fail. Each test arranges a player and a guild, opens the
 * competition, taps by visible text or node name, and then compares the screens with the server's
 * records or the list of requests sent. The steps within a test build on each other: scores,
 * balances and takes left over from one step are the starting numbers of the next. Game time moves
 * only where a test advances, skips or waits.
 */
import { COIN, GEM } from '@content/items/catalogue';
import { ownCompetitor } from '@server/rules/competitionBoard';
import { discharge, guildOf } from '@server/rules/guilds';
import { inGuild, inGuildOf, withOwnGuild } from '@tests/harness/arrange/guild';
import { holdingBoardTask, secondsToEndOf, withBoardTask, withGuildScore } from '@tests/harness/arrange/guildmatch';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import type { ViewName } from '@tests/harness/Probe';
import { SETTLED, settledPlayer } from '@tests/harness/players';
import { taskName, textOf } from '@tests/harness/sample';
import { openGuild } from '@tests/harness/steps/guild';
import { enterCompetition, openBoardTask, openCompetition } from '@tests/harness/steps/guildmatch';
import { tapImpatiently } from '@tests/harness/steps/impatience';
import { closeReward, tapBlank } from '@tests/harness/steps/items';
import { tapInMenu } from '@tests/harness/steps/mainui';
import { wears } from '@tests/harness/steps/marks';
import { expect, test, vi } from 'vitest';
import { GuildMatch_ProgressRewardItem } from '@/game/guildmatch/main/GuildMatch_ProgressRewardItem';
import { BoxStatus } from '@/game/items/milestones/MilestoneBox';
import { Wss_NotifyType } from '@/net/socket/WssEnums';

/** Six stars, 130 points and 900 coins, in three and a half hours. */
const TASK = taskName(1026052);
const EASY_TASK = taskName(1026002);
const DETAILS = 'GuildMatchTaskInfoView';

const close = (game: Game, within: ViewName) => game.tapNamed('close', { within });
/**
 * Gives, for each progress box, the index of its first active look, or -1 if none is active. The
 * tests compare that index with BoxStatus, so the looks of a box must stand in the order of that
 * enum's values.
 */
const boxes = (game: Game) =>
  game.findAll(GuildMatch_ProgressRewardItem).map(({ parts }) => parts.looks.findIndex((look) => look.active));
const water = (game: Game, count: number) => game.onServer((_, ctx) => ctx.announce('watered', { count }));

test('a task is taken, seen by a mate and handed in; score, boxes and rank follow, and the prize comes by mail', async () => {
  const ann = await startGame({ player: [settledPlayer, withOwnGuild(), withBoardTask(TASK), withGuildScore(200)] });
  // The user id puts Bob into the same guild further down, and the guild's name is what the
  // ranking must show near the end.
  const { userId, name } = ann.onServer((_, ctx) => ({ userId: ctx.userId, name: guildOf(ctx).name }));
  await openCompetition(ann);
  await ann.waitFor(/^\d天\d\d:\d\d:\d\d 后结束$/);
  await openBoardTask(ann, 6, TASK);
  await ann.waitFor('03:30:00');
  await ann.tapText('接取');
  await ann.waitFor('进行中...');

  // Bob joins Ann's running game instead of starting one of his own, because he has to see the
  // task that she has just taken.
  const bob = await ann.joinedBy({ player: [settledPlayer, inGuildOf(userId)] });
  await openCompetition(bob);
  await bob.tapNamed('head', { within: 'GuildMatchView' });
  await bob.waitForView('UserInfoView');
  // The head can be tapped by itself: it must open the player's page without also opening the
  // task's details.
  expect(bob.openViews()).not.toContain(DETAILS);
  await close(bob, 'UserInfoView');
  await openBoardTask(bob, 6, TASK);
  // For a mate the task is there to look at only, so neither the button to take it nor the one to
  // swap it may show.
  expect([await bob.sees('接取'), await bob.sees('刷新')]).toEqual([false, false]);
  await bob.tapNamed('head', { within: DETAILS });
  await bob.waitForView('UserInfoView');
  expect(bob.texts('UserInfoView')).toContain(ann.modules.User.myselfBaseData.name);

  await ann.tapText('前往');
  await ann.until('the farm', () => !ann.openViews().includes('GuildView'));
  await ann.advance({ seconds: 2 });
  // 45 waterings overshoot the 36 that the board task asks for, and also the 40 of a task in the
  // own list. The board caps its count at 36/36, while the own list shows the full 45/40.
  water(ann, 45);
  await ann.reload();
  await openGuild(ann);
  // The dots are followed from the outside in: first the entrance in the guild screen, then the
  // finished task on the board. Both must be lit after the reload, before anything is claimed.
  expect(wears(ann, 'jingsai', 'redDot')).toBe(true);
  await enterCompetition(ann);
  expect(wears(ann, 'boardTask', 'redDot')).toBe(true);
  await ann.tapText('36/36');
  await ann.tapText('领取');
  await closeReward(ann);
  // The guild had 200 points and the task adds 130, which makes 330. The filter takes equal scores
  // as well as higher ones, so a record at exactly 330 counts too, and the length itself is the
  // expected rank, with nothing added.
  const rivalsAhead = ann.onServer((_, ctx) => ctx.records('competitor').all()).filter(({ score }) => score >= 330);
  expect(ann.texts('GuildMatchView')).toEqual(expect.arrayContaining(['330', `当前排名：${rivalsAhead.length}`]));
  // Claiming moves the dot: the task has nothing left to give, but the new score has made a
  // milestone box claimable.
  expect([wears(ann, 'boardTask', 'redDot'), wears(ann, 'milestoneBox', 'redDot')]).toEqual([false, true]);
  await ann.waitFor('可完成任务数：9/10');

  await ann.tapNamed('milestoneBox', { nth: 0 });
  await closeReward(ann);
  expect(boxes(ann).slice(0, 2)).toEqual([BoxStatus.Claimed, BoxStatus.Running]);
  // 900 coins come from the task and 300 from the first box, measured against what the settled
  // player starts with. With that box emptied, no box may wear a dot.
  expect([ann.bagCount(COIN) - SETTLED.gold, wears(ann, 'milestoneBox', 'redDot')]).toEqual([900 + 300, false]);
  // A box that is already claimed can still be tapped, and then lists its contents instead of
  // paying again.
  await ann.tapNamed('milestoneBox', { nth: 0 });
  await ann.waitFor({ name: 'rewardRow' });
  await tapBlank(ann);

  await ann.tapText('竞赛任务');
  await ann.waitFor(`${taskName(1026502)}（45/40）`);
  await ann.tapText('领取', { nth: 1 });
  await closeReward(ann);
  // A claimed task leaves the own list, so its caption must be gone as well as the 10 diamonds
  // paid.
  expect([ann.bagCount(GEM) - SETTLED.diamonds, await ann.sees(`${taskName(1026502)}（45/40）`)]).toEqual([10, false]);
  await close(ann, 'GuildMatchOwnTaskView');

  await ann.tapText('积分排行');
  await ann.waitFor(name);
  expect(ann.texts('GuildMatchRankView').filter((text) => text === '我的商会')).toHaveLength(1);
  await ann.tapText('比赛数据');
  // Asking for the match with index 1 makes the wait last until the text stands there at least
  // twice.
  await ann.waitFor({ text: '任务：1', nth: 1 });
  await close(ann, 'GuildMatchRankView');

  // The screen closes with the running phase, and shows the two short phases that follow.
  ann.onServer(withGuildScore(9000));
  // The length of the running phase is read from the server at this moment, since the steps above
  // have already used up some of it.
  await ann.skip({ seconds: ann.onServer((_, ctx) => secondsToEndOf(ctx, 'during')) });
  expect(ann.openViews()).toEqual(['GuildView']);
  await enterCompetition(ann);
  expect(ann.texts('GuildMatchView')).toEqual(expect.arrayContaining(['结算中...', '未开启', '当前排名：0']));
  // The two skips of 310 and 300 seconds carry the game through both short phases. After the
  // first, less than ten minutes are left, which is why the pattern fixes the countdown's first
  // minute digit at 0.
  await ann.skip({ seconds: 310 });
  await close(ann, 'GuildMatchView');
  await enterCompetition(ann);
  await ann.waitFor(/^竞赛将于00:0\d:\d\d\s*后开启$/);
  await ann.tapText('本期鲜花');
  await ann.waitFor('竞赛尚未开启');
  await ann.skip({ seconds: 300 });
  await enterCompetition(ann);
  await ann.waitFor('白银联赛');
  await ann.tapText('积分排行');
  await ann.tapText('历史数据');
  // 9000 points won the round, and three places must agree on it: the guild now plays in 白银联赛, the
  // history counts one result under 青铜联赛, and the mail's text ends in 第1名.
  expect(ann.texts('GuildMatchRankView').slice(4, 8)).toEqual(['青铜联赛', '1次', '0次', '0次']);
  for (const view of ['GuildMatchRankView', 'GuildMatchView', 'GuildView'] as const) await close(ann, view);
  await tapInMenu(ann, '邮件');
  await ann.waitFor(textOf('mail_guild_mvp_title'));
  await ann.tapText(textOf('mail_guild_match_title'));
  await ann.waitFor(/第1名$/);
});

test('a held task is swapped for a price, bars a second one, and is freed when its time is up', async () => {
  const game = await startGame({ player: [settledPlayer, inGuild(), withBoardTask(EASY_TASK), holdingBoardTask(1)] });
  await openCompetition(game);
  await game.tapNamed('boardTask', { nth: 1 });
  await game.tapText('接取');
  await game.waitFor('已领取其它任务');
  const [own, ...others] = game.modules.guildMatchManager.matchData?.taskList ?? [];
  // Turns the sorting rule into one ascending number: higher grades come first, and within a grade
  // the lower position. Grade 5 at position 3 gives -497 and so precedes grade 4 at position 1
  // with -399. This holds while positions differ by less than 100. The own task is taken out
  // beforehand because it leads the list whatever its grade.
  const order = others.map(({ grade, pos }) => pos - 100 * grade);
  expect([own?.isMe, order]).toEqual([true, [...order].sort((a, b) => a - b)]);
  await close(game, DETAILS);

  await game.tapText(EASY_TASK);
  await game.tapText('刷新');
  // The swap's price of 10 stands before the slash, and the balance left after paying it behind.
  await game.waitFor(`10/${SETTLED.diamonds - 10}`);
  // The swap replaces the task but does not give it up: the old name is gone, and the details
  // still say that a task is in progress.
  expect([game.texts(DETAILS).includes(EASY_TASK), await game.sees('进行中...')]).toEqual([false, true]);
  // Four hours are more than the new task may take, so it runs out while its details are open.
  // They must close by themselves, and the mark of the own task must go.
  await game.skip({ seconds: 4 * 3600 });
  await game.until('the details to close', () => !game.openViews().includes(DETAILS));
  expect([game.requests('guild.getTaskByPos').length, await game.sees('我的')]).toEqual([1, false]);

  await game.tapText('本期鲜花');
  await game.waitFor('提交以上鲜花相关任务时,会额外获得20%积分');
  await close(game, 'GuildMatchSpecialFlowerView');
  await game.tapText('排行奖励');
  await game.tapText('MVP奖励');
  await game.tapText('青铜联赛', { within: 'GuildMatchRankRewardView' });
  await game.tapText('钻石联赛');
  // Kept to be compared once more after the tap on 拍卖奖励, which may only bring up a notice and must
  // leave the page as it was.
  const shown = game.texts('GuildMatchRankRewardView');
  expect(shown).toEqual(expect.arrayContaining(['150', '4 - 10']));
  await game.tapText('拍卖奖励');
  await game.waitFor('暂未开启，敬请期待');
  expect(game.texts('GuildMatchRankRewardView')).toEqual(shown);
});

test('a tap that is repeated while its reply is awaited costs, takes and pays once', async () => {
  const game = await startGame({ player: [settledPlayer, withOwnGuild(), holdingBoardTask(1)] });
  game.onServer((_, ctx) => ctx.announce('watered', { count: 40 }));
  await openCompetition(game);
  await game.tapText('我的');
  expect(await tapImpatiently(game, 'guild.refresh', () => game.tapText('刷新'))).toBe(2);
  // A second swap that got through would have cost another 10, so the balance shows that the
  // repeated tap was charged once.
  expect(game.bagCount(GEM)).toBe(SETTLED.diamonds - 10);
  await close(game, DETAILS);
  await game.tapText('竞赛任务');
  expect(await tapImpatiently(game, 'guild.selfTaskReward', () => game.tapText('领取', { nth: 0 }))).toBe(2);
});

test('a task that was taken unheard is shown as the own one once the network is back', async () => {
  const game = await startGame({ player: [settledPlayer, withOwnGuild()] });
  await openCompetition(game);
  await game.tapNamed('boardTask', { nth: 1 });
  // The reply is held back for 9 of the 12 seconds that pass below. The board must then show the
  // task as taken, and 9/10 proves that it used up a single take.
  game.server.faults.delay('guild.receive', 9000);
  await game.tapText('接取');
  await game.advance({ seconds: 12 });
  await game.waitFor('进行中...');
  await close(game, DETAILS);
  await game.waitFor('可完成任务数：9/10');
});

test("a late calendar lights the main screen's dot, and a question asked twice at once is answered twice", async () => {
  const game = await startGame({ player: [settledPlayer, withOwnGuild()] });
  const isLit = () => wears(game, 'BtnGuild', 'redDot');
  // Both faults are set before the reload, because the requests they hit are sent while the game
  // starts. The dot must first be dark and then light up without a tap.
  game.server.faults.fail('redDot.getRedDot');
  game.server.faults.delay('activity.times', 4000);
  await game.reload();
  expect(isLit()).toBe(false);
  await game.until('the dot', isLit);

  const match = game.modules.guildMatchManager;
  const answered = vi.fn();
  // Three promises and one callback make four answers. Two of the questions are identical and
  // asked in the same moment, so neither caller may be dropped in favour of the other.
  for (const question of [match.reqMathInfo(), match.reqMathInfo(), match.req_jingsaiTask()]) question.then(answered);
  match.reqSelfTask(answered);
  await game.advance({ seconds: 1 });
  expect(answered).toHaveBeenCalledTimes(4);
});

test('without takes or diamonds nothing is sent, and the help says why', async () => {
  const spent: Arrangement = ({ competition }, ctx) => {
    // Ten takes are the whole allowance of a round, and 9 diamonds are one short of a swap's price
    // of 10. Each limit is missed by the smallest step.
    competition.takes = 10;
    ctx.items.set(GEM, 9);
  };
  const game = await startGame({ player: [settledPlayer, withOwnGuild(), holdingBoardTask(1), spent] });
  await openCompetition(game);
  await game.tapNamed('help', { within: 'GuildMatchView' });
  await game.waitFor(/每期可以接取10个任务/);
  await close(game, 'UINotesView');
  await game.tapNamed('boardTask', { nth: 1 });
  await game.tapText('接取');
  await game.waitFor('可完成任务次数已达上限');
  await close(game, DETAILS);
  await game.tapText('我的');
  await game.tapText('刷新');
  await game.until('the way to more diamonds', () => game.openViews().at(-1) !== DETAILS);
  // The client has to refuse by itself: neither request may reach the server.
  expect([...game.requests('guild.receive'), ...game.requests('guild.refresh')]).toEqual([]);
});

test('without an overview every screen opens and closes, and tier tasks stay locked', async () => {
  const game = await startGame({ player: [settledPlayer, withOwnGuild()] });
  game.onServer((_, ctx) => ctx.announce('sold', { arrangementId: 1, count: 40 }));
  game.onServer((_, ctx) => void Object.assign(ownCompetitor(ctx), { tier: 2 }));
  game.allowErrors(/guild\./);
  await openGuild(game);
  // The fault is set once the guild screen is open, so it strikes the competition screen's own
  // question. The server has the guild at tier 2, but without the reply the client cannot know
  // that and keeps showing the tier task as locked.
  game.server.faults.fail('guild.competitionInfo');
  await game.tapNamed('jingsai');
  await game.tapNamed('milestoneBox', { nth: 0 });
  await tapBlank(game);
  await game.tapText('本期鲜花');
  await game.waitFor('竞赛尚未开启');
  await game.tapText('竞赛任务');
  await game.waitFor('白银阶段开启');
  await close(game, 'GuildMatchOwnTaskView');
  await game.tapText('排行奖励');
  await game.waitFor('青铜联赛');
  await close(game, 'GuildMatchRankRewardView');
  game.allowErrors(/guildCompetitionRank/);
  game.server.faults.fail('guild.guildCompetitionRank');
  await game.tapText('积分排行');
  await game.tapText('历史数据');
  await game.waitFor('0次');
  await game.tapText('比赛数据');
  await game.waitFor('暂无数据');
  await close(game, 'GuildMatchRankView');
  await close(game, 'GuildMatchView');
  expect(game.openViews()).toEqual(['GuildView']);
});

test('a server may keep a guild or a latecomer out; pushes raise flags, and leaving puts them out', async () => {
  const game = await startGame({ player: [settledPlayer, withOwnGuild(), withGuildScore(400)] });
  const match = game.modules.guildMatchManager;
  const parse = match.parseMatchInfo.bind(match);
  vi.spyOn(match, 'parseMatchInfo')
    .mockImplementationOnce(() => parse({ join: false }))
    .mockImplementationOnce((reply) => parse({ ...reply, memberJoinStatus: 0 }));
  await openCompetition(game);
  await game.waitFor('您的商会未参与本期活动');
  await close(game, 'GuildMatchView');
  await enterCompetition(game);
  await game.waitFor(/无法参与竞赛$/);
  await game.tapNamed('milestoneBox', { nth: 0 });
  await game.waitFor('竞赛开始后再加入的玩家无法获得奖励');
  // 400 points make the first box look claimable, yet the tap on it may only explain the refusal
  // and must not send a claim.
  expect([boxes(game)[0], game.requests('game.commonProgressReward')]).toEqual([BoxStatus.Claimable, []]);

  const flags = game.modules.RedPoint.RedDotData;
  game.onServer((_, ctx) => {
    ctx.push(Wss_NotifyType.T22_GuildMatch_Progress, {});
    ctx.push(Wss_NotifyType.T24_GuildPlant, {});
  });
  await game.until('both flags', () => flags.guildCompetition === 1 && flags.guildGift === 1);
  game.onServer((_, ctx) => discharge(ctx, guildOf(ctx), 0));
  await game.until('the screens to close', () => game.openViews().length === 0);
  // Asked after the player has left the guild: whatever the pushes and the score had raised before
  // must no longer count.
  expect([match.GetTaskProgressDone(), match.GetMatchTaskCanGetReward()]).toEqual([false, false]);
});

test('a ranking that is reopened before its reply has come is filled by that reply', async () => {
  const game = await startGame({ player: [settledPlayer, inGuild(), withGuildScore(200)] });
  await openCompetition(game);
  game.server.faults.delay('guild.guildCompetitionRank', 2000);
  // With the clock held, the second request is the very same as the first.
  const { ZqCore } = await import('@/launcher/ZqCore');
  // The argument is read through the new spy, which still passes on to the real getter, so the
  // clock stays at the present moment. It is released before the wait below, which needs time to
  // go on.
  const clock = vi.spyOn(ZqCore, 'now', 'get').mockReturnValue(ZqCore.now);
  await game.tapText('积分排行');
  await close(game, 'GuildMatchRankView');
  await game.tapText('积分排行');
  clock.mockRestore();
  await game.waitFor({ text: '我的商会', within: 'GuildMatchRankView' });
  // One request for two openings: the reply to the first has to fill the view that was opened
  // second.
  expect(game.requests('guild.guildCompetitionRank')).toHaveLength(1);
});
