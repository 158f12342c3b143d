import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { Function_ID } from '@/core/unlock/Function_ID';
import { Component, type Label, type Node, type ProgressBar } from '@/engine';
import type { ProgressRewardRow } from '../ProgressRewardManager';
import type { MilestoneBox } from './MilestoneBox';

export interface MilestoneBarParts {
  readonly bar: ProgressBar;
  readonly progressTotalValue: Label;
  readonly box: () => MilestoneBox;
}

/** The room that a box needs on its track. */
const BOX_PITCH = 80;

/** Makes the track so long that even the boxes of the closest targets stand beside each other. */
export function lengthenTrack(track: Node, rows: readonly ProgressRewardRow[]): void {
  const targets = rows.map(({ target_value }) => target_value).sort((a, b) => a - b);
  const steps = targets.map((target, index) => target - (targets[index - 1] ?? -Infinity)).filter((step) => step > 0);
  track.width = Math.max(track.width, ((targets.at(-1) ?? 0) / Math.min(...steps)) * BOX_PITCH);
}

/** A bar of activity points with its reward boxes. By default the points are an item, so it follows the bag. */
export abstract class MilestoneBar extends Component<MilestoneBarParts> {
  /** The feature whose `progress_reward` rows are the boxes. */
  protected abstract readonly functionId: Function_ID;
  /** The item that is counted, where it is not the one that the rows name. */
  protected readonly pointsItemId: number | undefined;
  /** Follows the number of points. */
  protected readonly pointsUnit: string = '';
  private readonly boxes: MilestoneBox[] = [];
  private maxTargetValue = 0;
  private proResId = 0;

  protected get points(): number {
    return GameLogic.Modules.Bag.getCountByItem(this.proResId);
  }

  override onLoad(): void {
    listen(this, EventID.BAG_ITEMS_UPDATE, this.OnProgressUpdate);
  }

  InitRewards(
    rows: readonly ProgressRewardRow[] = GameLogic.Modules.ProgressReward.getProgressRewardArray(this.functionId) ?? [],
  ): void {
    const { bar } = this.parts;
    const [first] = rows;
    this.proResId = this.pointsItemId ?? (first && 'target_prop' in first ? first.target_prop : 0);
    this.maxTargetValue = Math.max(0, ...rows.map(({ target_value }) => target_value));
    lengthenTrack(bar.node, rows);
    for (const [index, row] of rows.entries()) {
      const box = this.boxes[index] ?? this.addBox();
      box.setPW(row);
      box.node.x = bar.node.bounds.x + (row.target_value / this.maxTargetValue) * bar.node.width;
    }
    this.OnProgressUpdate();
  }

  protected OnProgressUpdate(): void {
    if (this.boxes.length > 0) this.updateProgressBar(this.points);
  }

  private updateProgressBar(points: number): void {
    this.parts.progressTotalValue.text = `${points}${this.pointsUnit}`;
    this.parts.bar.progress = points / this.maxTargetValue;
    for (const box of this.boxes) box.updateStatus(points);
  }

  private addBox(): MilestoneBox {
    const box = this.parts.box();
    this.parts.bar.node.addChild(box.node);
    this.boxes.push(box);
    return box;
  }
}
