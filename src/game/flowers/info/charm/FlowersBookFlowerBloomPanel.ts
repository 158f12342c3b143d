import { wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import type { Label } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { BloomStatus, BloomTrack } from '../../BloomTrack';
import { CharmTrackPanel, type CharmTrackParts, type TrackStep } from './CharmTrackPanel';

export interface BloomPanelParts extends CharmTrackParts {
  readonly breakBtn: SimpleButton;
  readonly lvLimitLab: Label;
}

/** Raises a flower's bloom level, and breaks through its limit. */
export class FlowersBookFlowerBloomPanel extends CharmTrackPanel<BloomPanelParts> {
  override onLoad(): void {
    this.bindStep(this.parts.upLvBtn, 'req_strengthenUpgrade');
    this.bindStep(this.parts.breakBtn, 'req_strengthenBreak');
  }

  protected upgradeEnd_changeView(): void {
    const track = BloomTrack.of(this.flowerInfoData);
    if (!track) return;
    const { upLvBtn, breakBtn, lvLimitLab } = this.parts;
    const { status, record } = track;
    this.showStanding({
      level: record.strengthenLv,
      valueText: wlan(localize('花绽值：{0}'), track.bloomValue(record.strengthenLv, record.breakLv)),
      next: nextStep(track),
    });
    upLvBtn.node.active = status === BloomStatus.Step;
    breakBtn.node.active = status === BloomStatus.BreakDue;
    lvLimitLab.node.active = status === BloomStatus.BreakLocked;
    lvLimitLab.text = wlan(localize('鲜花等级LV{0}后解锁'), track.breakNeedFlowerLv);
  }
}

function nextStep(track: BloomTrack): TrackStep | undefined {
  const { strengthenLv, breakLv } = track.record;
  if (track.status === BloomStatus.Top) return undefined;
  return track.status === BloomStatus.Step
    ? { value: track.bloomValue(strengthenLv + 1, breakLv), price: track.lvUpCost }
    : { value: track.bloomValue(strengthenLv, breakLv + 1), price: track.breakCost };
}
