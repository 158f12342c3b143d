/*
 * Opens on a drop's id, looks up its content and adds one block for each grade that dropOdds
 * returns, from grade 6 down to 1. Grades without items get no block.
 */
import type { Node } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import { ItemDropUtil } from '../ItemDropUtil';
import type { DropProbabilityGradeItem } from './DropProbabilityGradeItem';
import { dropOdds } from './dropOdds';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** The drop's id. */
    [ViewType.DropProbabilityView]: number;
  }
}

export interface DropProbabilityParts {
  readonly oriGradeItem: () => DropProbabilityGradeItem;
  readonly gradeItemContent: Node;
}

/** The published odds of a drop; empty for a drop without a row. */
export class DropProbabilityView extends UIViewBase<DropProbabilityParts, ViewType.DropProbabilityView> {
  override OnEnterStart(): void {
    // A drop that is not found becomes an empty list, so the loop adds nothing and the dialog
    // stays blank.
    for (const odds of dropOdds(ItemDropUtil.GetDropCfg(this.GetParam())?.drop_content ?? [])) {
      const block = this.parts.oriGradeItem();
      block.SetDatas(odds);
      this.parts.gradeItemContent.addChild(block.node);
    }
  }
}
