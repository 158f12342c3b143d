import type { CJ_shop_lv } from '@/config/CJ_ConfigFile';
import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnReply, type Subject } from '@/net/NetRequestBase';
import type { ShopTaskRecord } from './shopApi';

/** The five places of a level's tasks. */
export enum UpgradeTaskType {
  Flower = 0,
  Lv = 1,
  /** Prosperity. */
  Fight = 2,
  FlowerVase = 3,
  /** Employees. */
  Role = 4,
}

export enum TaskRewardState {
  NotClaimed = 1,
  Claimed = 2,
}

export function isFinished({ curCnt, needCnt }: ShopTaskRecord): boolean {
  return curCnt >= needCnt;
}

/** From 0 to 1. */
export function fractionDone(task: ShopTaskRecord): number {
  return isFinished(task) ? 1 : task.curCnt / task.needCnt;
}

/** The buff that reaching a level raises. A `target` of 0 stands for all. */
export function buffOf(level: CJ_shop_lv | undefined): { id: number; target: number; increment: number } | undefined {
  const entry = level?.buff[0];
  if (!entry) return undefined;
  const [target = 0, increment = 0] = entry.text(1).split('|').map(Number);
  return { id: entry.int(0), target, increment };
}

/** The calls of the shop's level and scene. */
export class Request extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    // A new level ends the tasks of the one before.
    { inTurn: [NetApi.ShopUpgrade_Upgrade, NetApi.ShopUpgrade_TaskReward] },
  ];

  ShopUpgradeInit(): Promise<ApiReply<'shop.shopInit'> | undefined> {
    return this.sendAnew(NetApi.ShopUpgrade_Init);
  }

  ShopUpgrade(complete: OnReply<'shop.upgradeShop'>): void {
    this.sendRequest(NetApi.ShopUpgrade_Upgrade, [], complete);
  }

  ShopUpgradeTaskReward(taskID: number, complete: OnReply<'shop.getTaskReward'>): void {
    this.sendRequest(NetApi.ShopUpgrade_TaskReward, [taskID], complete);
  }

  ShopSceneChange(sceneId: number, complete: () => void): void {
    this.sendRequest(NetApi.ShopScene_ChangeScene, [sceneId], complete);
  }
}
