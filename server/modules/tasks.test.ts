/*
 * Plays the task routes, and the likes and level rewards that follow the same claiming rules,
 * against a test server. Each test gets its own server and one fresh player from `newcomer`.
 * `call` gives the reply of a route that must succeed, `attempt` gives the refusal's name, and
 * `edit` reaches into the server's state to set up what would take long to play. Steps within a
 * test build on one another, so their order matters.
 */
import { STARTER } from '@content/flowers/catalogue';
import { MAIN_STEPS } from '@content/mainui/mainChain';
import { DAILY_POINTS } from '@content/mainui/taskLists';
import { settledPlayer } from '@tests/harness/players';
import { describe, expect, it } from 'vitest';
import { RankType } from '@/game/mainui/rank/rankApi';
import { TaskStatus } from '@/game/mainui/task/taskApi';
import { SECONDS_PER_DAY } from '../rules/calendar';
import { unlockFlower } from '../rules/flowers';
import { taskProgress } from '../rules/taskProgress';
import { TestServer } from '../testing/TestServer';

const [rose] = STARTER.flowers;

/**
 * `plant` only announces the planting, so a test can reach any count without seeds, plots or
 * waiting.
 */
async function newcomer() {
  const server = await TestServer.start();
  const ann = await server.login('ann');
  const plant = (count: number) => ann.edit((_, ctx) => ctx.announce('planted', { flowerId: rose.id, count }));
  return { server, ann, plant };
}

describe('the main chain', () => {
  it('pays a finished step once, and no other', async () => {
    const { ann } = await newcomer();
    expect(await ann.attempt('task.mainTaskReward', 1)).toBe('NotFinished');
    ann.edit((_, ctx) => unlockFlower(ctx, rose.id));
    // Step 1 is finished by now but not yet claimed, and step 2 cannot be claimed ahead of it.
    expect(await ann.attempt('task.mainTaskReward', 2)).toBe('NotFinished');
    const { mainTaskInfo } = await ann.call('task.mainTaskReward', 1);
    expect(mainTaskInfo).toMatchObject({ id: 2, curCnt: 0, status: TaskStatus.Running });
    expect(await ann.attempt('task.mainTaskReward', 1)).toBe('AlreadyClaimed');
  });

  it('stays on its last step when that is claimed', async () => {
    const { ann } = await newcomer();
    // Step ids run from 1 without gaps, so the length is also the last id.
    const id = MAIN_STEPS.length;
    ann.edit((player, ctx) => {
      player.mainTask.id = id;
      ctx.announce('shopLevelUp', { level: 4 });
    });
    expect((await ann.call('task.mainTaskReward', id)).mainTaskInfo).toMatchObject({ id, status: TaskStatus.Claimed });
    expect(await ann.attempt('task.mainTaskReward', id)).toBe('AlreadyClaimed');
  });

  it('counts only the arrangement that a task names', async () => {
    const { ann } = await newcomer();
    // The step is found by its goal holding two numbers. If the content has none, `unreachable`
    // fails the test here instead of passing on an undefined id.
    const { taskId } = MAIN_STEPS.find(({ goal }) => goal.number.length === 2) ?? expect.unreachable();
    const afterMaking = (arrangementId: number) =>
      ann.edit((_, ctx) => {
        ctx.announce('arranged', { arrangementId, count: 1 });
        return taskProgress(ctx, taskId).curCnt;
      });
    // The elements are evaluated from left to right on one running count: another arrangement
    // leaves it at 0, then the named one brings it to 1.
    expect([afterMaking(STARTER.arrangementId + 1), afterMaking(STARTER.arrangementId)]).toEqual([0, 1]);
  });
});

it('starts the daily tasks, their points, boxes and likes afresh each day, and opens another of the seven', async () => {
  const { server, ann, plant } = await newcomer();
  expect(await ann.attempt('task.dailyTaskReward', 1)).toBe('Locked');
  ann.edit(settledPlayer);
  const days = async () => (await ann.call('task.sevenDayTaskInfo')).sevenDayTask?.length;
  plant(10);
  await ann.call('task.dailyTaskReward', 1);
  await ann.call('task.dailyTaskReward', 2);
  await ann.call('game.progress', 101000, 0);
  await ann.call('rank.rankLikes', RankType.Flowers);
  expect(await ann.attempt('task.dailyTaskReward', 2)).toBe('AlreadyClaimed');
  expect(await ann.attempt('rank.rankLikes', RankType.Flowers)).toBe('AlreadyClaimed');
  // Row 3021 belongs to a later day. The route looks only among the days open so far, so the
  // answer is `NotFound` and not `NotFinished`.
  expect(await ann.attempt('task.sevenDayTaskReward', 3021)).toBe('NotFound');
  // Boxes are listed by their target value, not by row id: claiming row 101000 shows up as 20.
  expect((await ann.call('task.dailyTaskInfo')).hasReward).toEqual([20]);
  expect(await days()).toBe(4);

  server.advance(SECONDS_PER_DAY);
  expect(await ann.call('task.dailyTaskInfo')).toMatchObject({ hasReward: [] });
  expect(ann.edit((_, ctx) => ctx.items.count(DAILY_POINTS))).toBe(0);
  // The ten plantings were yesterday's, and a daily task counts only today's deeds. Task 1 can be
  // claimed again below without another planting.
  expect(await ann.attempt('task.dailyTaskReward', 2)).toBe('NotFinished');
  await ann.call('task.dailyTaskReward', 1);
  await ann.call('rank.rankLikes', RankType.Flowers);
  await ann.call('task.sevenDayTaskReward', 3021);
  // One day after registering, the day number is 1 + 1 = 2, so the four tasks of the second day
  // join the first four.
  expect(await days()).toBe(8);
});

it('moves an achievement to its next tier, and leaves the last one claimed', async () => {
  const { ann, plant } = await newcomer();
  ann.edit(settledPlayer);
  plant(2000);
  const slots = [];
  // 2000 plantings reach all four tiers at once, yet each call pays one. The reply shows the slot
  // after the claim, so the first reply already holds the tier of 100, and the fourth has no
  // further tier to move to.
  for (let tier = 0; tier < 4; tier++) slots.push((await ann.call('task.achieveTaskReward', 1)).achieveTask);
  expect(slots.map(({ needCnt, rewardTime }) => [needCnt, Boolean(rewardTime)])).toEqual([
    [100, false],
    [500, false],
    [2000, false],
    [2000, true],
  ]);
  expect(await ann.attempt('task.achieveTaskReward', 1)).toBe('AlreadyClaimed');
});

it('pays a level once, and only when it is reached', async () => {
  const { ann } = await newcomer();
  ann.edit((player) => Object.assign(player, { level: 3 }));
  const claim = (...levels: number[]) => ann.attempt('growthRode.rewardCollection', levels);
  expect(await claim(2)).toBe('Locked');
  ann.edit(({ mainTask }) => Object.assign(mainTask, { id: MAIN_STEPS.length }));
  // At level 3, level 1 counts as claimed from the start, the second 2 of a pair is a repeat, and
  // 4 is too high. The two lists that contain 2 are refused whole, which is why the claim of 2
  // below still succeeds.
  expect([await claim(1), await claim(2, 2), await claim(2, 4)]).toEqual([
    'AlreadyClaimed',
    'AlreadyClaimed',
    'LevelTooLow',
  ]);
  await ann.call('growthRode.rewardCollection', [2]);
  // 2 stands for claimed, 1 for reached but unclaimed, 0 for not reached.
  expect((await ann.call('lvReward_info')).rewardInfo).toMatchObject({ 2: 2, 3: 1, 4: 0 });
});
