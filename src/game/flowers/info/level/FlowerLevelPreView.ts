/*
 * Fills the table with the levels of the flower whose id is the view's parameter. Old rows are
 * destroyed before new ones are built, so `OnUpdateScrollView` can run again without doubling
 * them.
 */
import type { Node } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import { FlowerUtil } from '../../FlowerUtil';
import type { FlowerLevelInfoItem } from './FlowerLevelInfoItem';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** A flower's id. */
    [ViewType.FlowerLevelPreView]: number;
  }
}

export interface FlowerLevelPreViewParts {
  /** Builds one row. */
  readonly levelInfoItem: () => FlowerLevelInfoItem;
  readonly transContent: Node;
}

/** Every level of one flower in a table. */
export class FlowerLevelPreView extends UIViewBase<FlowerLevelPreViewParts, ViewType.FlowerLevelPreView> {
  override OnEnterStart(): void {
    this.OnUpdateScrollView();
  }

  OnUpdateScrollView(): void {
    // An unknown flower gives an empty table.
    const levels = FlowerUtil.GetFlowerCfgByFlowerID(this.GetParam())?.flowerLevelCfg ?? [];
    this.ClearScrollView();
    for (const [index, level] of levels.entries()) {
      const item = this.parts.levelInfoItem();
      // The first level has none above it (`levels[-1]` is undefined), so it is compared with
      // itself and nothing turns green.
      item.SetFlowerLevelData(level, levels[index - 1] ?? level, index + 1);
      this.parts.transContent.addChild(item.node);
    }
  }

  ClearScrollView(): void {
    this.parts.transContent.destroyAllChildren();
  }
}
