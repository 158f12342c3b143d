import { tlan } from '@/config/tlan';
import { Component, type Label } from '@/engine';

/** A line spoken on the map. */
export class NpcChatBubble extends Component<{ readonly label: Label }> {
  SetChat(textKey: string): void {
    this.parts.label.text = tlan(textKey);
  }
}
