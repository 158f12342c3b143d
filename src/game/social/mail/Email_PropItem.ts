/*
 * Shows one attached item with its count and covers it once claimed. The status is that of the
 * whole mail, so its attachments are covered together.
 */
import { Component, type Node } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { MailStatus } from '../mailApi';

/** One attachment; `draw` marks it as claimed. */
export class Email_PropItem extends Component<{ readonly item: Prop_TotalItem; readonly draw: Node }> {
  InitReward(reward: PropCount_Model, status: MailStatus): void {
    this.parts.item.SetPropCount_model(reward);
    this.parts.draw.active = status === MailStatus.Done;
  }
}
