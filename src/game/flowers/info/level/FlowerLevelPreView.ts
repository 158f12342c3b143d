import type { VirtualList } from '@/engine';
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

/** Every level of one flower in a table. */
export class FlowerLevelPreView extends UIViewBase<
  { readonly list: VirtualList<FlowerLevelInfoItem> },
  ViewType.FlowerLevelPreView
> {
  override OnEnterStart(): void {
    const levels = FlowerUtil.GetFlowerCfgByFlowerID(this.GetParam())?.flowerLevelCfg ?? [];
    this.parts.list.show(levels, (item, row, index) =>
      item.SetFlowerLevelData(row, levels[index - 1] ?? row, index + 1),
    );
  }
}
