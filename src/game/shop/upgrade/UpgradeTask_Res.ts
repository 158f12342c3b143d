/*
 * Shows one shop task as an icon for its type, a bar for its progress and a tick when it is
 * finished. Each call of show sets all three, so the same emblem can be reused for another task.
 */
import { Component, type Node, type ProgressBar } from '@/engine';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import { fractionDone, isFinished, UpgradeTaskType } from '../ShopUpgrade';
import type { ShopTaskRecord } from '../shopApi';

export interface TaskResParts {
  readonly icon: UIView_cdn_res;
  readonly bar: ProgressBar;
  readonly finishNode: Node;
}

/**
 * The Record type demands an icon for each task type, so a new type without one does not compile.
 */
const ICONS: Readonly<Record<UpgradeTaskType, string>> = {
  [UpgradeTaskType.Flower]: 'shopupgradeview/dpsj_iocn_pyxh',
  [UpgradeTaskType.Lv]: 'shopupgradeview/dpsj_iocn_djts',
  [UpgradeTaskType.Fight]: 'shopupgradeview/dpsj_iocn_frd',
  [UpgradeTaskType.FlowerVase]: 'shopupgradeview/dpsj_iocn_jshp',
  [UpgradeTaskType.Role]: 'shopupgradeview/dpsj_iocn_sjgy',
};

/** A task's emblem, with its bar and the tick of a finished one. */
export class UpgradeTask_Res extends Component<TaskResParts> {
  show(type: UpgradeTaskType, task: ShopTaskRecord): void {
    const { icon, bar, finishNode } = this.parts;
    // Loading is not awaited; the bar and tick change at once.
    void icon.SetResURL(ICONS[type]);
    bar.progress = fractionDone(task);
    finishNode.active = isFinished(task);
  }
}
