/*
 * Checks that TaskSvrData_1 sorts its rows when built and again after a claim.
 */
import { expect, it } from 'vitest';
import { TaskSvrData_1 } from './Task_Model';
import { TaskStatus } from './taskApi';

const { Running, Claimable, Claimed } = TaskStatus;

it('keeps a list of tasks in the order claimable, running, claimed', () => {
  // Ids 1 to 4 get the counts 5, 0, 9 and 5. Id 1 has reached its target too, but taskRewards
  // makes it claimed.
  const taskList = [5, 0, 9, 5].map((curCnt, index) => ({ id: index + 1, curCnt, needCnt: 5 }));
  const tasks = new TaskSvrData_1({ taskRewards: [1], taskList });
  const column = (key: 'id' | 'status') => tasks.taskList.map((row) => row[key]);
  expect(column('id')).toEqual([3, 4, 2, 1]);
  tasks.getItemReward(3);
  expect(column('id')).toEqual([4, 2, 3, 1]);
  expect(column('status')).toEqual([Claimable, Running, Claimed, Claimed]);
  expect(tasks.taskRewards).toEqual([1, 3]);
});
