/*
 * Shows a flower's fragrance level and value, with the value and cost of the next step. It follows
 * the same path as the bloom panel through updateView and takeStep, but has one kind of step and
 * stores no price: the cost is taken from the track when needed.
 */
import { wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import type { Label } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { FragranceTrack } from '../../FragranceTrack';
import { CharmTrackPanel, type CharmTrackParts } from './CharmTrackPanel';

export interface StarPanelParts extends CharmTrackParts {
  readonly starValLab: Label;
  readonly starNextLab: Label;
  readonly costItem: Prop_TotalItem;
}

/** Raises a flower's fragrance level. */
export class FlowersBookFlowerStarPanel extends CharmTrackPanel<StarPanelParts> {
  /**
   * Worked out at each read, so a check made after a step uses the cost of the record as it then
   * stands. Without a track the list is empty.
   */
  protected get price(): PropCount_Model[] {
    const track = FragranceTrack.of(this.flowerInfoData);
    return track ? [track.cost] : [];
  }

  override onLoad(): void {
    this.parts.upLvBtn.RegisterClickFunction(this.upgradeFlower, this);
  }

  protected upgradeEnd_changeView(): void {
    const track = FragranceTrack.of(this.flowerInfoData);
    if (!track) return;
    this.renewFlowerProperty(track);
    // At the top level there is no next value to write, and showStanding has hidden the area with
    // the cost.
    if (track.isMaxLv) return;
    this.parts.starNextLab.text = track.nextStarValue;
    this.parts.costItem.SetPropCount_model(track.cost);
  }

  private renewFlowerProperty(track: FragranceTrack): void {
    this.showStanding(track.record.starLv, track.isMaxLv);
    this.parts.starValLab.text = wlan(localize('凝香值：{0}'), track.currStarValue);
  }

  private upgradeFlower(): void {
    this.takeStep('req_starUpgreade');
  }
}
