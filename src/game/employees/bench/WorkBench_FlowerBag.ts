/*
 * Shows the idle time and the waiting rewards, and claims them. InitBag draws a record and starts
 * a loop that redraws the time up to a cap. Disabling the component stops the loop, so InitBag
 * must run again for the clock to go on.
 */
import { CDHelper } from '@/base/CDHelper';
import { formatTimespan } from '@/base/functions';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Node, type RichText, type VirtualList } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import { ZqCore } from '@/launcher/ZqCore';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { BenchRecord } from '../employeesApi';

export interface WorkBench_FlowerBagParts {
  readonly txtTime: RichText;
  readonly list: VirtualList<Prop_TotalItem>;
  readonly emptyNode: Node;
  readonly btnDraw: SimpleButton;
  /** Has no action. */
  readonly btnJump: SimpleButton;
}

/**
 * 28,800 seconds, the same unit as startTime and ZqCore.now, which tick subtracts directly.
 */
const IDLE_CAP_SECONDS = 8 * 3600;

/** How long the bench has idled, what has piled up, and the claim. */
export class WorkBench_FlowerBag extends Component<WorkBench_FlowerBagParts> {
  private timeLoopID = 0;
  /** The view's own record, which a claim writes into. */
  private employeeWorkData: BenchRecord | undefined;

  override onLoad(): void {
    this.parts.btnDraw.RegisterClickFunction(this.claim, this);
  }

  override onDisable(): void {
    this.ClearTimeLoop();
  }

  InitBag(record: BenchRecord): void {
    // An entry that gives null or undefined becomes an empty array, which flatMap drops, so the
    // list has no gaps.
    const rewards = record.reward.flatMap((text) => PropUtil.GetPropCount_ByString(text) ?? []);
    this.employeeWorkData = record;
    this.parts.list.show(rewards, (cell, reward) => cell.SetPropCount_model(reward));
    this.parts.emptyNode.active = rewards.length === 0;
    // InitBag can run many times; without this an earlier loop would go on with its old record.
    this.ClearTimeLoop();
    this.showTime(0);
    if (record.startTime <= 0) return;
    this.timeLoopID = CDHelper.Instance.Loop(() => this.tick(record), this);
    // Shows the time without waiting for the loop. It follows the storing of the id, so that a
    // record already at the cap can stop its loop here.
    this.tick(record);
  }

  private tick({ startTime }: BenchRecord): void {
    const elapsed = ZqCore.now - startTime;
    // After 30,000 seconds the clock shows 28,800 and the loop ends.
    this.showTime(Math.min(elapsed, IDLE_CAP_SECONDS));
    if (elapsed >= IDLE_CAP_SECONDS) this.ClearTimeLoop();
  }

  private showTime(seconds: number): void {
    this.parts.txtTime.text = `${localize('已挂机时长：')}<color=#5AFF5F>${formatTimespan(seconds)}</color>`;
  }

  private ClearTimeLoop(): void {
    if (this.timeLoopID > 0) CDHelper.Instance.off(this.timeLoopID);
    this.timeLoopID = 0;
  }

  private claim(): void {
    const record = this.employeeWorkData;
    if (!record) return;
    void GameLogic.Modules.EmployeeWork.Req_DrawReward(({ startTime }) => {
      // Changed in place because the view holds the same object; a new one would leave the claimed
      // rewards there for the next change of tab.
      Object.assign(record, { startTime, reward: [] });
      if (this.isRunning) this.InitBag(record);
    });
  }
}
