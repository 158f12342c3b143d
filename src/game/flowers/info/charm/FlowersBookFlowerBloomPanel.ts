/*
 * Shows a flower's bloom level and offers the next move, either a level step or a break-through.
 * Each update takes a fresh BloomTrack from the entry, draws the present standing and, below the
 * top level, the next step with its price. The price is kept in a field, and a tap on either
 * button goes to takeStep, which checks that price before it sends the request.
 */
import { wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import type { Label } from '@/engine';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import type { RewardRow } from '@/game/items/RewardRow';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { BloomStatus, BloomTrack } from '../../BloomTrack';
import { CharmTrackPanel, type CharmTrackParts } from './CharmTrackPanel';

export interface BloomPanelParts extends CharmTrackParts {
  readonly strengthenValLab: Label;
  readonly strengthenNextLab: Label;
  readonly costList: RewardRow;
  readonly breakBtn: SimpleButton;
  readonly lvLimitLab: Label;
}

/** Raises a flower's bloom level, and breaks through its limit. */
export class FlowersBookFlowerBloomPanel extends CharmTrackPanel<BloomPanelParts> {
  /**
   * Set by showNextStep, so it has to be drawn before a tap can be checked against the right cost.
   */
  protected price: readonly PropCount_Model[] = [];

  override onLoad(): void {
    this.parts.upLvBtn.RegisterClickFunction(this.upgradeFlower, this);
    this.parts.breakBtn.RegisterClickFunction(this.breakFlower, this);
  }

  protected upgradeEnd_changeView(): void {
    const track = BloomTrack.of(this.flowerInfoData);
    // Without a track the labels and the price stay as they were.
    if (!track) return;
    this.renewFlowerProperty(track);
    // At the top level showStanding has already hidden the step area, buttons included, so the old
    // price left in the field isn't offered.
    if (!track.isMaxLv) this.showNextStep(track);
  }

  private renewFlowerProperty(track: BloomTrack): void {
    const { strengthenLv, breakLv } = track.record;
    this.showStanding(strengthenLv, track.isMaxLv);
    this.parts.strengthenValLab.text = wlan(localize('花绽值：{0}'), track.bloomValue(strengthenLv, breakLv));
  }

  private showNextStep(track: BloomTrack): void {
    const { strengthenNextLab, costList, upLvBtn, breakBtn, lvLimitLab } = this.parts;
    const { strengthenLv, breakLv } = track.record;
    const isStep = track.status === BloomStatus.Step;
    // A locked break-through shows its cost too, so the player can see it before the flower's
    // level allows it.
    this.price = isStep ? track.lvUpCost : track.breakCost;
    costList.show(this.price);
    // A step raises the level and a break-through the break level, never both. From level 5 and
    // break 1, the preview is bloomValue(6, 1) for a step and bloomValue(5, 2) for a
    // break-through.
    strengthenNextLab.text = isStep
      ? track.bloomValue(strengthenLv + 1, breakLv)
      : track.bloomValue(strengthenLv, breakLv + 1);
    // The status has one value, so at most one of the two buttons and the note is visible.
    upLvBtn.node.active = isStep;
    breakBtn.node.active = track.status === BloomStatus.BreakDue;
    lvLimitLab.node.active = track.status === BloomStatus.BreakLocked;
    lvLimitLab.text = wlan(localize('鲜花等级LV{0}后解锁'), track.breakNeedFlowerLv);
  }

  private upgradeFlower(): void {
    this.takeStep('req_strengthenUpgrade');
  }

  private breakFlower(): void {
    this.takeStep('req_strengthenBreak');
  }
}
