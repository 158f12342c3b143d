/*
 * Shows one pool's picture, kind, end date and badge. The list of FlowerWishView calls SetData for
 * each activity, whose featureConfig is the pool's id, and setSelected marks the chosen tab.
 */
import { getFormatTime, TimeFormat, wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import { Component, type Label, type Node } from '@/engine';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import type { ActivityData } from '../../ActivityData';
import type { FlowerWish_RedPoint } from './FlowerWish_RedPoint';

export interface FlowerWishTabParts {
  readonly resbg: UIView_cdn_res;
  readonly txtKind: Label;
  /** Holds the end date. */
  readonly lastTime: Node;
  readonly lastTimeLab: Label;
  readonly selectedMark: Node;
  readonly badge: FlowerWish_RedPoint;
}

/** The tab of one pool. */
export class FlowerWishTab extends Component<FlowerWishTabParts> {
  SetData({ featureConfig, IsAlways, during }: ActivityData): void {
    const { resbg, txtKind, lastTime, lastTimeLab, badge } = this.parts;
    void resbg.SetResURL(`flowerwish/${featureConfig}`);
    txtKind.text = localize(IsAlways ? '常驻祈愿' : '限时祈愿');
    // A permanent pool hides the chip with the date, so the text set next is not seen there.
    lastTime.active = !IsAlways;
    lastTimeLab.text = wlan(localize('{0}结束'), getFormatTime(during[1], TimeFormat.month_day));
    // Setting the id also checks the badge at once.
    badge.SetCardId(featureConfig);
  }

  setSelected(selected: boolean): void {
    this.parts.selectedMark.active = selected;
  }
}
