import type { CJ_task } from '@/config/CJ_ConfigFile';
import { PropUtil } from '@/game/items/PropUtil';
import type { RewardRow } from '@/game/items/RewardRow';
import type { FlySource } from '@/game/items/ShowReward';

/** Fills a row with a task's rewards, and gives back where each flies from when it is claimed. */
export function showTaskRewards(row: RewardRow, task: CJ_task | undefined): FlySource[] {
  const items = PropUtil.GetPropCount_ByConfigObjectParamArr(task?.reward ?? []);
  row.show(items);
  return items.map((item, index) => ({ item, node: row.cells[index]?.node ?? row.node }));
}
