import type { CJ_flower_vase } from '@/config/CJ_ConfigFile';
import type { Node } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.HasFlowerVaseView]: readonly CJ_flower_vase[];
  }
}

export interface HasFlowerVaseParts {
  readonly content: Node;
  readonly item: () => Prop_TotalItem;
}

/** The vases that a flower can be arranged in, the best first. */
export class HasFlowerVaseView extends UIViewBase<HasFlowerVaseParts, ViewType.HasFlowerVaseView> {
  override OnEnterStart(): void {
    // A copy, because the list belongs to the configuration.
    for (const { id } of [...this.GetParam()].sort((a, b) => b.vase_grade_id - a.vase_grade_id)) {
      const cell = this.parts.item();
      cell.SetPropID(id);
      cell.SetIconGray(PropUtil.getItemCount_ByItemId(id) <= 0);
      this.parts.content.addChild(cell.node);
    }
  }
}
