/*
 * Shows one bonus change as a caption and two values, with the caption looked up by the bonus's
 * ID.
 */
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { Component, type Label } from '@/engine';
import type { BonusChange } from '@/game/player/BonusManager';

/** One entitlement, before and after a level-up. */
export class LvUp_DetailItem extends Component<{
  readonly detailLabel: Label;
  readonly num1: Label;
  readonly num2: Label;
}> {
  SetBonus({ ID, bValue, nValue }: BonusChange): void {
    // A missing config row or description falls back to an empty key instead of throwing.
    this.parts.detailLabel.text = tlan(CJTable.Instance.Config_level_bonuses_map.get(ID)?.des ?? '');
    this.parts.num1.text = bValue;
    this.parts.num2.text = nValue;
  }
}
