import { wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import { FragranceTrack } from '../../FragranceTrack';
import { CharmTrackPanel } from './CharmTrackPanel';

/** Raises a flower's fragrance level. */
export class FlowersBookFlowerStarPanel extends CharmTrackPanel {
  override onLoad(): void {
    this.bindStep(this.parts.upLvBtn, 'req_starUpgreade');
  }

  protected upgradeEnd_changeView(): void {
    const track = FragranceTrack.of(this.flowerInfoData);
    if (!track) return;
    this.showStanding({
      level: track.record.starLv,
      valueText: wlan(localize('凝香值：{0}'), track.currStarValue),
      next: track.isMaxLv ? undefined : { value: track.nextStarValue, price: [track.cost] },
    });
  }
}
