/*
 * Tests the guild competition from taking a task on the board to the mails at the end of a season.
 * A new server starts before each test, and players log in by name with arrangements that put them
 * in a guild or give it a score. Watering, selling and harvesting are announced as events and not
 * really done, which lets a test set exact counts. Time moves on through server.advance, and the
 * outcome is read from replies, pushes and mails.
 */
import { flower } from '@content/flowers/catalogue';
import { GEM } from '@content/items/catalogue';
import { inGuild, inGuildOf, withOwnGuild } from '@tests/harness/arrange/guild';
import { boardTaskId, secondsToEndOf, withBoardTask, withGuildScore } from '@tests/harness/arrange/guildmatch';
import type { Arrangement } from '@tests/harness/Hands';
import { settledPlayer } from '@tests/harness/players';
import { taskName } from '@tests/harness/sample';
import { beforeEach, expect, test } from 'vitest';
import { EVERY_POSITION, GUILD_MATCH_LV } from '@/game/guildmatch/guildmatchApi';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { SECONDS_PER_DAY } from '../rules/calendar';
import { seasonOf } from '../rules/competition';
import { type TestPlayer, TestServer } from '../testing/TestServer';

/** One star: 30 points, in an hour. */
const TASK = taskName(1026002);
/**
 * The first test finds it shut at a score of 290 and open at 320.
 */
const FIRST_BOX = 1026001;
const OwnTask = { LogIn: 1, Water: 2, SellInSilver: 6 };

let server: TestServer;
beforeEach(async () => {
  server = await TestServer.start();
});

/**
 * The settled state is applied first, so the arrangements of a test build on it and can change it.
 */
async function member(name: string, ...arrangements: Arrangement[]): Promise<TestPlayer> {
  const client = await server.login(name);
  for (const arrange of [settledPlayer, ...arrangements]) client.edit(arrange);
  return client;
}

const overview = (player: TestPlayer) => player.call('guild.competitionInfo');
/**
 * Announces the event alone; no flower is touched.
 */
const water = (player: TestPlayer, count: number) => player.edit((_, ctx) => ctx.announce('watered', { count }));
/**
 * Counts all pushes since the login, so a test that cares about new ones has to compare with an
 * earlier count.
 */
const pushCount = (player: TestPlayer, type: number) => player.pushes.filter((push) => push.notifyType === type).length;

/** Lays the task on position 1, and gives its id. */
function offer(player: TestPlayer, text = TASK): number {
  player.edit(withBoardTask(text));
  return player.edit((_, ctx) => boardTaskId(ctx, text));
}

/**
 * Six waterings are enough for this task. The submit goes out under the id that was taken, since
 * the position gets another task afterwards.
 */
async function finishTask(player: TestPlayer) {
  const id = offer(player);
  await player.call('guild.receive', 1, id);
  water(player, 6);
  return player.call('guild.submitTask', 1, id);
}

function beginNextSeason(anyone: TestPlayer): void {
  // The extra hour carries the clock past the end of the settling phase and into the next season.
  server.advance(anyone.edit((_, ctx) => secondsToEndOf(ctx, 'settle')) + 3600);
}

test('a take counts from its start, belongs to its holder alone, and pays once', async () => {
  // 290 is chosen so that one task of 30 points carries the guild over the first box.
  const ann = await member('ann', withOwnGuild(), withGuildScore(290));
  const bob = await member('bob', inGuildOf(ann.userId));
  const id = offer(ann);
  // Done before the take, so the count of 0 in the next reply shows that earlier waterings are not
  // credited.
  water(ann, 20);
  expect((await ann.call('guild.receive', 1, id)).task).toMatchObject({ curCnt: 0, receiveUserId: ann.userId });
  const { taskList } = await bob.call('guild.getTaskByPos', EVERY_POSITION);
  // Asking for every position has to give twelve different tasks, not one task repeated.
  expect(new Set(taskList.map((task) => task.id)).size).toBe(12);

  const stranger = await member('stranger');
  // All of these run while ann holds the unfinished task. The steps after the loop go on from the
  // same state, so a refusal that changed something would show up there.
  for (const [player, api, args, outcome] of [
    [ann, 'guild.submitTask', [1, id], 'NotFinished'],
    [ann, 'guild.receive', [2, taskList[1]?.id], 'AlreadyOnATask'],
    [bob, 'guild.receive', [1, id], 'BoardTaskTaken'],
    [bob, 'guild.receive', [2, id], 'BoardTaskGone'],
    [bob, 'guild.getTaskByPos', [-2], 'BoardTaskGone'],
    [bob, 'guild.submitTask', [1, id], 'NotYourTask'],
    [bob, 'guild.refresh', [1, id], 'NotYourTask'],
    [bob, 'game.commonProgressReward', [FIRST_BOX], 'NotFinished'],
    [stranger, 'guild.receive', [1, id], 'NotInGuild'],
    [stranger, 'guild.selfTaskReward', [OwnTask.LogIn], 'NotInGuild'],
    [stranger, 'game.commonProgressReward', [FIRST_BOX], 'NotInGuild'],
  ] as const) {
    // The api stands on both sides so that a failure names the row it came from.
    expect([api, await player.attempt(api, ...args)]).toEqual([api, outcome]);
  }

  // Taken after the earlier pushes, so that what follows is measured from here.
  const told = pushCount(ann, Wss_NotifyType.T21_GuildMatch_SelfTask);
  for (const count of [5, 1, 1]) water(ann, count);
  const reply = await ann.call('guild.submitTask', 1, id);
  // 290 and 30 make 320, and one of the ten takes is gone. The task in the reply is new and has no
  // holder.
  expect(reply).toMatchObject({ score: 320, oddTaskCnt: 9, task: { curCnt: 0, limitedTime: 0, receiveUserId: 0 } });
  expect(await ann.attempt('guild.submitTask', 1, id)).toBe('BoardTaskGone');
  // Three waterings lead to one push, not three.
  expect(pushCount(ann, Wss_NotifyType.T21_GuildMatch_SelfTask)).toBe(told + 1);
  expect(pushCount(bob, Wss_NotifyType.T22_GuildMatch_Progress)).toBe(1);
  // ann did the work, but the score is the guild's, so bob may open the box as well, once.
  expect((await bob.call('game.commonProgressReward', FIRST_BOX)).rewardIds).toEqual([FIRST_BOX]);
  expect(await bob.attempt('game.commonProgressReward', FIRST_BOX)).toBe('AlreadyClaimed');
});

test('a special flower scores a fifth more, and no other flower counts for its task', async () => {
  const ann = await member('ann', withOwnGuild());
  const harvest = (flowerId: number) => ann.edit((_, ctx) => ctx.announce('harvested', { flowerId, count: 10 }));
  // Made special by hand, so that the test does not depend on which flowers the season has picked.
  ann.edit((_, ctx) => void seasonOf(ctx).specialFlowers.push(flower('rose').id));
  const id = offer(ann, `收获10朵${flower('rose').name}`);
  await ann.call('guild.receive', 1, id);
  // As many daisies as the task wants roses: the number would do, and the kind must be what fails.
  harvest(flower('daisy').id);
  expect(await ann.attempt('guild.submitTask', 1, id)).toBe('NotFinished');
  harvest(flower('rose').id);
  // 30 points and a fifth more make 36.
  expect((await ann.call('guild.submitTask', 1, id)).score).toBe(36);
});

test('a take ends with its time or its membership, and stays spent', async () => {
  const ann = await member('ann', withOwnGuild());
  const bob = await member('bob', inGuildOf(ann.userId));
  const id = offer(ann);
  await bob.call('guild.receive', 1, id);
  // Quitting must free the task, or the first take in the loop below would be refused.
  await bob.call('guild.quit');
  for (let take = 0; take < 10; take++) {
    await ann.call('guild.receive', 1, id);
    water(ann, 6);
    // The hour runs out with the work done but not handed in, and that still loses the task.
    server.advance(3600);
    expect(await ann.attempt('guild.submitTask', 1, id)).toBe('NotYourTask');
  }
  // Ten expired takes have used up the allowance, though none of them scored.
  expect(await ann.attempt('guild.receive', 1, id)).toBe('LimitReached');
  bob.edit(inGuild());
  // The take that bob lost by quitting is still counted after he joins a guild again.
  expect((await overview(bob)).oddTaskCnt).toBe(9);
});

test('a refresh costs diamonds and no take', async () => {
  // 15 diamonds pay for one refresh at 10 and leave 5, which is too little for the second.
  const ann = await member('ann', withOwnGuild(), (_, ctx) => ctx.items.set(GEM, 15));
  const id = offer(ann);
  await ann.call('guild.receive', 1, id);
  const { task } = await ann.call('guild.refresh', 1, id);
  // The position has another task after the refresh, and ann still holds it.
  expect([task.id === id, task.receiveUserId, ann.count(GEM)]).toEqual([false, ann.userId, 5]);
  expect(await ann.attempt('guild.refresh', 1, task.id)).toBe('NotEnoughDiamonds');
  // The missing one is the take itself; a second would be missing if a refresh used one up.
  expect((await overview(ann)).oddTaskCnt).toBe(9);
});

test('personal tasks open with the tier, pay once, and count afresh each period', async () => {
  const ann = await member('ann', withOwnGuild(), withGuildScore(9000));
  const claim = (id: number) => ann.attempt('guild.selfTaskReward', id);
  const sell = () => ann.edit((_, ctx) => ctx.announce('sold', { arrangementId: 1, count: 40 }));
  // Sold while the task is still locked. The next season has to begin without this count.
  sell();
  water(ann, 40);
  expect([await claim(OwnTask.SellInSilver), await claim(-1)]).toEqual(['Locked', 'NotFound']);
  expect([await claim(OwnTask.Water), await claim(OwnTask.Water)]).toEqual(['ok', 'AlreadyClaimed']);
  // Between the end of play and the next season even a task that was never claimed is closed.
  server.advance(ann.edit((_, ctx) => secondsToEndOf(ctx, 'during')));
  expect(await claim(OwnTask.LogIn)).toBe('ActivityClosed');
  beginNextSeason(ann);
  // The 40 waterings of the last season no longer count, while the task for logging in is met
  // again without any further deed.
  expect([await claim(OwnTask.Water), await claim(OwnTask.LogIn)]).toEqual(['NotFinished', 'ok']);
  // The guild has moved up by now, so the task that was locked before can be finished and claimed.
  sell();
  expect(await claim(OwnTask.SellInSilver)).toBe('ok');
});

test('the end of a season mails those who scored, once, and moves the guild between tiers', async () => {
  const ann = await member('ann', withOwnGuild(), withGuildScore(9000));
  const [bob, idle] = [await member('bob', inGuildOf(ann.userId)), await member('idle', inGuildOf(ann.userId))];
  const prizes = (player: TestPlayer) =>
    player.edit(({ mailbox }) => mailbox.mails.map(({ title }) => title).filter((title) => title.includes('guild')));
  // bob finishes two tasks and ann one, which makes him the best scorer. idle does nothing and
  // serves as the counterexample.
  for (const player of [ann, bob, bob]) await finishTask(player);
  // Leaves a claimed box behind, so that the empty rewardIds later on prove a reset.
  await ann.call('game.commonProgressReward', FIRST_BOX);
  // With his connection closed, bob's mails have to reach him while he is away.
  bob.msg.close();

  beginNextSeason(ann);
  const fresh = { score: 0, rankNum: 0, oddTaskCnt: 10, rewardIds: [], historyInfo: '1,0,0,0,0,0,0,0,0,0,0,0' };
  expect(await overview(ann)).toMatchObject({ ...fresh, matchLv: GUILD_MATCH_LV.SILVER });
  // A whole season without a score takes the guild down again. It must not bring further mails
  // either, which the lists below would show.
  beginNextSeason(ann);
  expect(await overview(ann)).toMatchObject({ ...fresh, matchLv: GUILD_MATCH_LV.COPPER });
  expect([ann, bob, idle].map(prizes)).toEqual([
    ['mail_guild_match_title'],
    ['mail_guild_match_title', 'mail_guild_mvp_title'],
    [],
  ]);
});

test('rivals score as the days pass, and a mate works off a task on the board', async () => {
  const ann = await member('ann', inGuild());
  const total = async () =>
    (await ann.call('guild.guildCompetitionRank')).rankList.reduce((sum, { score }) => sum + score, 0);
  const atFirst = await total();
  // Asking twice at the same moment gives the same total, so it is time and not the asking that
  // makes rivals score.
  expect([atFirst > 0, await total()]).toEqual([true, atFirst]);
  server.advance(2 * SECONDS_PER_DAY);
  expect(await total()).toBeGreaterThan(atFirst);

  // Makes a neighbour act now, where waiting for the habit would leave the moment open.
  expect(server.standIn.neighbours.act('takeBoardTask', ann.userId)).toBe(true);
  const before = await overview(ann);
  expect(before.taskList?.filter(({ playerData }) => playerData.userInfo)).toHaveLength(1);
  // Long enough for the mate to finish and hand in the task, which raises the score and leaves no
  // task with a holder.
  server.advance(240);
  const after = await overview(ann);
  expect(after.score).toBeGreaterThan(before.score ?? 0);
  expect(after.taskList?.filter(({ receiveUserId }) => receiveUserId)).toEqual([]);
});
