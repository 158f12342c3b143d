/*
 * Plays the team event and the solo event from the player's side, against a game server whose
 * state the tests can arrange and read. In the team event, applicants or invited players become
 * partners, spins on a turntable cost bricks and add to a shared score, and the score unlocks
 * rewards and finishes houses. Many cases hold back a reply or switch teams halfway, because
 * request, turning wheel and open view can each belong to a different moment. Expected scores are
 * mostly read from the server, since what a spin yields is not fixed.
 */
import { MOON_TICKET } from '@content/draws/catalogue';
import { BRICK, SOLO_POINTS } from '@content/teams/catalogue';
import { cellsAt } from '@content/teams/wheel';
import { formTeam, teamScore } from '@server/rules/teams';
import { friendOf, withFriends } from '@tests/harness/arrange/friends';
import { inGuild } from '@tests/harness/arrange/guild';
import { florist } from '@tests/harness/arrange/shop';
import { withGiftToPick, withTeamApplicants, withTeams } from '@tests/harness/arrange/teams';
import type { Row } from '@tests/harness/changedTables';
import { type Game, startGame } from '@tests/harness/Game';
import { owning, settledPlayer } from '@tests/harness/players';
import { textOf } from '@tests/harness/sample';
import { openFromActivityList } from '@tests/harness/steps/draws';
import { closeReward, tapBlank } from '@tests/harness/steps/items';
import { wears } from '@tests/harness/steps/marks';
import { openApplicants, openTeams, openTurntable, pickHiddenGift } from '@tests/harness/steps/teams';
import { describe, expect, it, vi } from 'vitest';
import { SECONDS_PER_DAY } from '@/base/time';
import { MultipleTeamView } from '@/game/activity/teams/houses/MultipleTeamView';
import { buildRewardsKey, TeamAnswer } from '@/game/activity/teams/teamsApi';
import { MultipleTeamLotteryView } from '@/game/activity/teams/turntable/MultipleTeamLotteryView';

/**
 * Long enough for the wheel to come to rest and for the scores and counts on show to catch up.
 */
const TURN = { seconds: 4.1 };
const SPIN = 'teamUp.rotateTurntable';

/**
 * Looks the view up at each call, so that it still works after the turntable was closed and opened
 * again.
 */
const turntable = (game: Game) => game.find(MultipleTeamLotteryView).parts;
const leaveTurntable = (game: Game) => game.tapNamed('close', { within: 'MultipleTeamLotteryView' });
/**
 * The player's own share in the first team as the server holds it, or 0 while there is no team.
 */
const ownScore = (game: Game) => game.onServer(({ teamUp }) => teamUp.teams[0]?.score ?? 0);
/**
 * The player's score comes first and the partner's second.
 */
const shownScores = (game: Game) =>
  [turntable(game).myScore, turntable(game).firendScore].map(({ text }) => Number(text));
/** Whether the first slot's claim button is out. */
const isClaimGrey = (game: Game) =>
  game.find(MultipleTeamView).parts.progressList[0]?.parts.btnDraw.node.drawable?.grayscale;

describe('team building', () => {
  it('lets one person accept a neighbour and spin at X5, and the wheel stops on what was paid', async () => {
    const game = await startGame({ player: [settledPlayer, owning({ [BRICK]: 50 })] });
    await openTeams(game);
    await game.until('the applicants’ dot', () => wears(game, 'teamSlot', 'redDot'));
    await openApplicants(game);
    await game.tapText('拒绝', { nth: 0 });
    await game.tapText('同意');
    await game.waitFor('这里暂时没有人');
    expect(wears(game, 'teamSlot', 'redDot')).toBe(false);
    await tapBlank(game);
    await game.waitFor('0/150');

    await openTurntable(game, 1);
    // Each entry is the price on the button, with "!" while freeNode is showing. The prices go
    // round after five, so the seventh tap ends at 50, which is X5, as X1 costs 10.
    const prices = [];
    for (let taps = 0; taps < 7; taps++) {
      await game.tapNamed('multiplier');
      prices.push(`${turntable(game).btnStart.btnLabel?.text}${turntable(game).freeNode.active ? '!' : ''}`);
    }
    expect(prices).toEqual(['20', '50', '100', '200!', '10', '20', '50']);

    // The spy lets the real request through and keeps its answer, to be compared with the cell
    // where the wheel stops.
    const spins = vi.spyOn(game.modules.Activity.teams, 'req_MultipleTeam_Lottery');
    game.server.faults.delay(SPIN, 1500);
    await game.tapNamed('spin');
    await game.advance({ seconds: 1 });
    // The first spin is still unanswered, so this second tap must not send another, as the count
    // of requests shows below.
    await game.tapNamed('spin');
    await game.advance({ seconds: 2 });
    // The answer has come, but the wheel is still turning, and the scores must not give the result
    // away.
    expect(shownScores(game)).toEqual([0, 0]);
    await game.advance({ seconds: 2.5 });
    // The wheel makes four full turns, 1440 degrees, and then 36 for each cell. An angle of -1512
    // would thus be cell 2. If it stopped between two cells, the index would be a fraction, no
    // cell would be found and the comparison would fail.
    const cell = (-turntable(game).turntable.node.angle - 1440) / 36;
    const [itemId, count = 0] = cellsAt(5)[cell] ?? [];
    expect((await spins.mock.results[0]?.value)?.drom).toBe(`${itemId}#${count}`);
    // All 50 bricks were paid, so the bag holds fewer than 50 even if the spin won some back.
    expect([game.requests(SPIN).length, game.bagCount(BRICK) < 50, shownScores(game)[0]]).toEqual([
      1,
      true,
      ownScore(game),
    ]);
    await game.until('the neighbour’s turn', () => (shownScores(game)[1] ?? 0) >= 50);
  });

  it('sends a gift before it claims, and pays the super reward once for four houses', async () => {
    const game = await startGame({ player: [settledPlayer, withTeams(300, 1200, 1200, 1200), withGiftToPick] });
    game.allowErrors(/friendDordSelect|1010/);
    await openTeams(game);
    await game.waitFor('300/500');
    await openTurntable(game, 1);
    // Refuses one request, so it takes a second tap to get the gift on its way.
    game.server.faults.fail('teamUp.friendDordSelect');
    await game.tapText(textOf('神秘礼物'));
    await game.tapText(textOf('神秘礼物'));
    await game.tapNamed('partnerGift', { nth: 0 });
    expect([game.requests('teamUp.friendDordSelect').length, await game.sees(textOf('神秘礼物'))]).toEqual([2, false]);
    // No reward may be claimed before the gift has been dealt with, although 300 points already
    // allow it.
    expect(game.requests('game.batchCommonProgressReward')).toEqual([]);
    await closeReward(game);
    // At 300 points the rewards at 150 and at 300 are both reached and come with one claim, which
    // leaves 500 as the next target.
    await game.waitFor('已领取2/5');
    expect(isClaimGrey(game)).toBe(true);
    const { rewardList, bar, tipNode } = turntable(game);
    expect([rewardList.map(({ parts }) => parts.btnClick.btnLabel?.text), bar.progress]).toEqual([
      ['300', '500', '1200'],
      300 / 800,
    ]);
    await game.tapNamed('buildReward', { nth: 1 });
    expect(tipNode.node.active).toBe(false);
    await game.tapNamed('buildReward', { nth: 2 });
    expect(tipNode.parts.content.cells).toHaveLength(2);
    await tapBlank(game);

    // These three teams have 1200 points already, so changing to each of them claims its rewards
    // and shows the finished house.
    for (const nth of [1, 2, 3]) {
      await game.tapNamed('partnerSlot', { nth });
      await closeReward(game);
      await game.waitFor('小屋建成啦！');
    }
    const { btnDraw } = game.find(MultipleTeamView).parts;
    // Three finished houses are not enough for the super reward.
    expect(btnDraw.node.active).toBe(false);
    await game.tapNamed('partnerSlot', { nth: 0 });
    // Lets the partner build until the server reports that they can do no more, which finishes the
    // fourth house.
    while (game.server.neighbours.act('helpToBuild', game.userId));
    await game.waitFor('小屋建成啦！');
    // More than one reward view can follow, so they are closed until none is left.
    while (game.openViews().includes('GetRewardView')) await closeReward(game);
    await leaveTurntable(game);
    await game.tapNamed('superReward');
    await closeReward(game);
    expect([game.bagCount(MOON_TICKET), btnDraw.node.active]).toEqual([10, false]);

    await game.tapNamed('close', { within: 'MultipleTeamView' });
    await openTeams(game);
    expect([await game.sees({ name: 'superReward' }), await game.sees({ name: 'mask' })]).toEqual([false, true]);
  });

  it('shows one real player what the other scores, and mails them the gift', async () => {
    const ann = await startGame({ player: settledPlayer });
    const bob = await ann.joinedBy({ player: [settledPlayer, friendOf(ann.userId), owning({ [BRICK]: 10 })] });
    // Keeps the other neighbours from acting by themselves, so that the scores below come from the
    // two players alone.
    ann.server.neighbours.mood = 'still';
    await openTeams(ann);
    await ann.tapText('邀请伙伴', { nth: 0 });
    // The button changes its caption with each tap. Ending on an invitation leaves one for the
    // other player to accept.
    for (const caption of ['邀请', '取消邀请', '邀请']) await ann.tapText(caption);
    await tapBlank(ann);
    await openTeams(bob);
    await openApplicants(bob);
    await bob.tapText('同意');
    await tapBlank(bob);

    // The new partner shows once the view is opened again, not in the one that was open when they
    // accepted.
    await ann.tapNamed('close', { within: 'MultipleTeamView' });
    await openTeams(ann);
    await ann.waitFor('0/150');
    bob.onServer(withGiftToPick);
    await openTurntable(bob, 1);
    await pickHiddenGift(bob);
    await bob.tapNamed('spin');
    expect(ownScore(bob)).toBeGreaterThan(0);
    // The first player does nothing here, so the partner's points have to reach the open view by
    // themselves.
    await ann.waitFor(`${ownScore(bob)}/150`);
    expect(ann.onServer(({ mailbox }) => mailbox.mails.at(-1))).toMatchObject({
      title: 'mail_team_gift_title',
      reward: expect.stringMatching(/^\d{8}#\d+$/),
    });
  });

  it('spins for free without bricks, and is ready again after a refusal or an unknown cell', async () => {
    const game = await startGame({ player: [settledPlayer, withTeams(0), withFriends(3), withTeamApplicants(4)] });
    game.allowErrors(/teamUp|TeamUp|1010/);
    game.server.neighbours.mood = 'still';
    await openTeams(game);
    await openTurntable(game, 1);
    await game.tapNamed('spin');
    await game.waitForView('PropTipView');
    await tapBlank(game);
    await leaveTurntable(game);

    // Changed on the server while the turntable is closed, so that opening it again fetches the
    // free spin.
    game.onServer(({ teamUp }) => Object.assign(teamUp.teams[0] ?? {}, { freeRatio: 2 }));
    await openTurntable(game, 1);
    await game.tapNamed('multiplier');
    await game.waitFor(textOf('team_bee'));
    game.server.faults.fail(SPIN);
    await game.tapNamed('spin');
    const live = await import('@/game/activity/ActivityRequest');
    // An answer whose item is not on the wheel. It replaces a single request and does not reach
    // the server, so the free spin remains there for the last step.
    const offTheWheel = { code: 0, deltaItems: [], drom: '1#1', isFree: 1, addScore: 7, friendDord: [] };
    vi.spyOn(live.ActivityRequest.prototype, 'req_MultipleTeam_Lottery').mockResolvedValueOnce(offTheWheel);
    await game.tapNamed('spin');
    // The points are taken over although there is no cell to turn to, and the wheel stays where it
    // was.
    expect([shownScores(game), turntable(game).turntable.node.angle]).toEqual([[7, 0], 0]);

    // An empty slot leads to the applicants, of whom three fit.
    await game.tapNamed('partnerSlot', { nth: 2 });
    await game.waitFor('无法邀请');
    game.server.faults.fail('teamUp.applyList');
    await game.tapText('申请列表');
    expect(await game.sees({ name: 'teamCandidate' })).toBe(false);
    await game.tapText('商会成员');
    // Leaving the tab and coming back asks for the list again, which succeeds now that the one
    // refusal is used up.
    await game.tapText('申请列表');
    // Each accepted applicant leaves the list, so the next one is again the first.
    for (let taps = 0; taps < 3; taps++) await game.tapText('同意', { nth: 0 });
    await game.tapText('拒绝');
    await game.waitFor('队伍已满');
    await game.tapText('好友', { within: 'MultipleTeamJoinView' });
    expect([game.requests('TeamUp.applyHandle').length, await game.sees('邀请')]).toEqual([3, false]);
    await tapBlank(game);
    expect(await game.sees('去邀请')).toBe(false);

    // Works only if neither the refusal nor the unknown cell has left the wheel locked. At X2 the
    // spin brings at least 20 points.
    await game.tapNamed('spin');
    await game.advance(TURN);
    expect(ownScore(game)).toBeGreaterThanOrEqual(20);
  });

  it('invites a member of the guild, who accepts and shows at the next opening', async () => {
    const game = await startGame({ player: [settledPlayer, inGuild()] });
    await openTeams(game);
    await game.tapText('邀请伙伴', { nth: 0 });
    await game.tapText('商会成员');
    await game.tapText('邀请', { nth: 0 });
    await game.waitFor('取消邀请');
    // Gives the invited member time to accept.
    await game.advance({ seconds: 4 });
    await tapBlank(game);
    await game.tapNamed('close', { within: 'MultipleTeamView' });
    await openTeams(game);
    await game.waitFor('0/150');
    await game.tapText('邀请伙伴', { nth: 0 });
    await game.tapText('商会成员');
    await game.waitFor('无法邀请');
  });

  it('changes teams while the wheel turns, and then offers no gift twice', async () => {
    // Thirty bricks pay for just the three spins at X1 that this test makes.
    const player = [settledPlayer, withTeams(0, 0, 1200), withGiftToPick, owning({ [BRICK]: 30 })];
    const game = await startGame({ player });
    game.server.neighbours.mood = 'still';
    await openTeams(game);
    await openTurntable(game, 2);
    await game.tapNamed('spin');
    await game.tapNamed('partnerSlot', { nth: 0 });
    await pickHiddenGift(game);
    // An angle that is no multiple of 36 lies between two cells, so the wheel is still turning
    // after the change of teams.
    expect(turntable(game).turntable.node.angle % 36).not.toBeCloseTo(0);
    await game.advance(TURN);
    // The spin belonged to the second team, so the first team, now on show, stays at zero. The
    // gift that was already sent must not be offered again when the wheel stops.
    expect([game.openViews().at(-1), shownScores(game)]).toEqual(['MultipleTeamLotteryView', [0, 0]]);

    // A finished house hides the wheel, which must still come to rest.
    await game.tapNamed('spin');
    await game.tapNamed('partnerSlot', { nth: 2 });
    await closeReward(game);
    await game.advance(TURN);
    // Without gifts at the server, coming back to this team opens no gift view over the spin
    // button.
    game.onServer(({ teamUp }) => Object.assign(teamUp.teams[0] ?? {}, { gifts: [] }));
    await game.tapNamed('partnerSlot', { nth: 0 });
    await game.tapNamed('spin');
    // The third request proves that the second turn has ended, though its wheel was hidden.
    expect(game.requests(SPIN)).toHaveLength(3);
  });

  it('counts each score once, though the teams are loaded again before a spin is answered or a push heard', async () => {
    const game = await startGame({ player: [settledPlayer, withTeams(0), owning({ [BRICK]: 10 })] });
    const closeTeams = () => game.tapNamed('close', { within: 'MultipleTeamView' });
    game.server.neighbours.mood = 'still';
    await openTeams(game);
    await openTurntable(game, 1);
    // The server counts the spin at once and only its reply is late. The teams loaded meanwhile
    // contain those points already, so the reply must not add them again.
    game.server.faults.delayReply(SPIN, 3000);
    await game.tapNamed('spin');
    await leaveTurntable(game);
    await closeTeams();
    await openTeams(game);
    expect(game.modules.Activity.teams.GetTeamProgressInfo(1)?.info.score).toBe(ownScore(game));
    await closeTeams();

    // The same with a push: the partner scores while the list of teams is on its way, and the
    // total on show must match the server's.
    game.server.faults.delayReply('teamUp.teamInfo', 1000);
    await openFromActivityList(game, textOf('unlock_name_2102'));
    game.server.neighbours.act('helpToBuild', game.userId);
    const [score] = game.onServer(({ teamUp }, ctx) => teamUp.teams.map((team) => teamScore(ctx, team)));
    // Anchored at the start, so that a score of 30 is not found in "130/".
    await game.waitFor(new RegExp(`^${score}/`));
  });

  it('counts the bricks that were won when the wheel stops', async () => {
    const onlyBricks = (row: Row): Row => {
      // Keeps the brick part of a drop and nothing else, as in "1#2;B#5" becoming "B#5" if B were
      // the brick's id. A row without bricks has no match and keeps its content.
      const [bricks = row.drop_content] = String(row.drop_content).match(new RegExp(`${BRICK}#[^;]+`)) ?? [];
      return { ...row, drop_content: bricks };
    };
    const game = await startGame({
      player: [settledPlayer, withTeams(0), owning({ [BRICK]: 30 })],
      tables: (name, rows) => (name === 'item_drop_config' ? rows.map(onlyBricks) : rows),
    });
    await openTeams(game);
    await openTurntable(game, 1);
    const shown = () => Number(turntable(game).propResItem.parts.txtCnt.text);
    await game.tapNamed('spin');
    // The price of 10 goes off at once, from 30 to 20. The 5 bricks won are in the bag already but
    // stay off the display until the wheel stops.
    expect([shown(), game.bagCount(BRICK)]).toEqual([20, 25]);
    await game.advance(TURN);
    expect(shown()).toBe(25);
  });

  it('turns the wheel that was paid for, though the player goes on to another multiplier', async () => {
    const game = await startGame({ player: [settledPlayer, withTeams(0), owning({ [BRICK]: 10 })] });
    await openTeams(game);
    await openTurntable(game, 1);
    game.server.faults.delayReply(SPIN, 1000);
    await game.tapNamed('spin');
    await game.tapNamed('multiplier');
    await game.waitFor('X2');
    await game.advance({ seconds: 1 });
    // The answer to the X1 spin brings the wheel back to X1, although X2 was on show a moment
    // before.
    expect(await game.sees('X1')).toBe(true);
  });

  it('sends the gift that it shows, though the turntable has gone on to another team', async () => {
    const game = await startGame({ player: [settledPlayer, withTeams(0, 0), owning({ [BRICK]: 10 })] });
    game.server.neighbours.mood = 'still';
    await openTeams(game);
    await openTurntable(game, 1);
    // Ten bricks for the first partner, and twenty for the second.
    game.onServer(({ teamUp }) => {
      for (const { slot, gifts } of teamUp.teams) gifts.push(slot);
    });
    await game.tapNamed('spin');
    await game.advance({ seconds: 3.5 });
    // The second team's details arrive only after the wheel has stopped, when the first partner's
    // gift is already on show.
    game.server.faults.delayReply('teamUp.teamDetail', 1500);
    await game.tapNamed('partnerSlot', { nth: 1 });
    await game.waitFor({ text: '10', within: 'MultipleTeamFriendGiftView' });
    await game.advance({ seconds: 1.5 });
    await game.tap({ text: '20', within: 'MultipleTeamFriendGiftView' });
    // The tap on 20 uses up the second partner's gift and leaves the first partner's alone, so the
    // view sends what it shows at that moment.
    expect(game.onServer(({ teamUp }) => teamUp.teams.map(({ gifts }) => gifts.length))).toEqual([1, 0]);
  });

  it('ends with the week, unsaid at an open turntable, and gives a partner the rewards of their new slot', async () => {
    const game = await startGame({ player: [settledPlayer, withTeams(0, 0)] });
    await openTeams(game);
    await game.tapNamed('close', { within: 'MultipleTeamView' });
    await game.skip({ seconds: 7 * SECONDS_PER_DAY });
    // A new week has begun without teams, and the second neighbour now becomes the first partner.
    game.onServer((_, ctx) => void formTeam(ctx, ctx.neighbourIds[1] ?? 0));
    await openTeams(game);
    const [reward] = game.modules.Activity.teams.GetTeamProgressInfo(1)?.rewardList ?? [];
    // The rewards must carry the key of slot 1, whichever place this partner had before.
    expect(reward?.function_id).toBe(buildRewardsKey(1));

    await openTurntable(game, 1);
    await game.skip({ seconds: 7 * SECONDS_PER_DAY });
    expect(await game.sees('你们不在同一支队伍里')).toBe(false);
    await game.idle(10);
    // When the week ends at an open turntable, the details are not asked for again, neither at
    // once nor in the idle time after it.
    expect(game.requests('teamUp.teamDetail')).toHaveLength(1);
  });

  it('answers all applicants at once, and claims from the slot', async () => {
    const game = await startGame({ player: [settledPlayer, withTeams(150), withTeamApplicants(2)] });
    await openTeams(game);
    expect(isClaimGrey(game)).toBe(false);
    await game.tapText('领取', { within: 'MultipleTeamView' });
    await closeReward(game);
    expect(isClaimGrey(game)).toBe(true);
    // The button is grey by now, and this tap must not send a second claim.
    await game.tapText('领取', { within: 'MultipleTeamView' });
    expect([game.requests('game.batchCommonProgressReward').length, game.bagCount(BRICK)]).toEqual([1, 20]);
    await openApplicants(game);
    // Not awaited, because the wait for the empty list below already covers the answer.
    void game.modules.Activity.teams.req_MultipleTeam_ApplyOneKey();
    await game.waitFor('这里暂时没有人');
    expect(game.texts('MultipleTeamView').filter((text) => text === '0/150')).toHaveLength(2);
  });

  it('keeps the other applicants in sight while one is answered and the next is fetched', async () => {
    const game = await startGame({ player: [settledPlayer, withTeamApplicants(2)] });
    await openTeams(game);
    await openApplicants(game);
    await game.waitFor('拒绝');
    game.server.faults.delay('teamUp.applyList', 1500);
    // Acts for the first neighbour at the server, which makes the client fetch the list of
    // applicants again while the old one is still on show.
    game.onServer((_, ctx) => ctx.other(ctx.neighbourIds[0] ?? 0).call('TeamUp.invite', ctx.userId, TeamAnswer.Yes));
    await game.advance({ seconds: 0.2 });
    await game.tapText('拒绝', { nth: 0 });
    // The fetched list is still under way, so the remaining applicant has to come from what the
    // client already holds.
    expect(await game.sees('这里暂时没有人')).toBe(false);
  });

  it('can be left when an opening request is refused, and shows no time below zero', async () => {
    const game = await startGame({ player: settledPlayer });
    game.allowErrors(/teamUp|TeamUp|1010/);
    for (const [view, api] of [
      ['MultipleTeamView', 'teamUp.teamInfo'],
      ['MultipleTeamJoinView', 'TeamUp.friendList'],
      ['SoloTeamView', 'teamUp.info'],
    ] as const) {
      // Refuses the request that the view makes on opening, after which its close button must
      // still work.
      game.server.faults.fail(api);
      await game.open(view);
      await game.tapNamed('close', { within: view });
      expect(game.openViews()).not.toContain(view);
    }
    // One day and one hour make 90,000 seconds. One second short of a day is rounded down to 23
    // hours, and a time that has run out counts as zero.
    for (const [seconds, text] of [
      [90_000, '剩余时间:1天1时'],
      [86_399, '剩余时间:0天23时'],
      [-5000, '剩余时间:0天0时'],
    ] as const) {
      vi.spyOn(game.modules.Activity, 'GetActivityTime').mockReturnValue(seconds);
      await game.open('SoloTeamView');
      // Puts the game's own words for day and hour into the pattern. The hour is replaced at the
      // end only, as the same character also occurs in the label in front.
      await game.waitFor(text.replace('天', textOf('天')).replace(/时$/, textOf('时')));
      await tapBlank(game);
    }
  });
});

describe('the solo event', () => {
  it('earns points by an order, and is claimed into the second cycle', async () => {
    const game = await startGame({ player: [settledPlayer, florist, owning({ [SOLO_POINTS]: 219 })] });
    await game.open('FlowerOrderView');
    // Hands in orders until one has added points. Starting from 219, any gain reaches the 220 that
    // the last claim needs.
    while (game.bagCount(SOLO_POINTS) === 219) await game.tapText('提交', { nth: 0 });
    await game.tapNamed('close', { within: 'FlowerOrderView' });
    const points = game.bagCount(SOLO_POINTS);
    expect(game.bagCount(BRICK)).toBeGreaterThan(0);

    await openFromActivityList(game, textOf('unlock_name_2101'));
    await game.waitFor('45%');
    expect(await game.sees('10%')).toBe(false);
    // The first five targets make up one cycle, which ends at 200. The sixth is the first of the
    // next cycle, at 20 more. Claims do not use up points, so the left number stays the same.
    for (const target of [20, 50, 90, 140, 200, 220]) {
      await game.waitFor(`${points}/${target}`);
      await game.tapNamed('soloReward');
      await closeReward(game);
    }
    // The fifth row of cycle 1 is followed by the first row of cycle 2.
    expect(game.requests('game.progress').slice(-2)).toEqual([
      [2_101_005, 1],
      [2_101_001, 2],
    ]);
  });

  it('shows the tip for a reward that is out of reach, and for the last one once it is claimed', async () => {
    const game = await startGame({ player: [settledPlayer, owning({ [SOLO_POINTS]: 19 })] });
    const tapForTip = async (progress: string) => {
      await openFromActivityList(game, textOf('unlock_name_2101'));
      await game.waitFor(progress);
      await game.tapNamed('soloReward');
      await game.waitForView('PropTipView');
    };
    await tapForTip('19/20');
    game.onServer((_, ctx) => {
      ctx.items.set(SOLO_POINTS, 700);
      // Claims five rows in each of three cycles directly at the server. With 200 points to a
      // cycle the last target is 600, which the 700 points exceed.
      for (const cycle of [1, 2, 3])
        for (const row of [1, 2, 3, 4, 5]) ctx.call('game.progress', 2_101_000 + row, cycle);
    });
    // The client knows nothing of these claims until it loads its data afresh.
    await game.reload();
    await tapForTip('700/600');
    // The tap on the claimed reward must show the tip and send no claim.
    expect([game.requests('game.progress'), await game.sees({ name: 'finish', within: 'SoloTeamView' })]).toEqual([
      [],
      true,
    ]);
  });
});
