/*
 * Gives outside code access to the button and price display, which are otherwise reachable only
 * through `parts`.
 */
import { Component } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { SimpleButton } from '@/widgets/SimpleButton';

/** An inspire button with its price. */
export class PkBuffBtn extends Component<{ readonly btn: SimpleButton; readonly prop: Prop_TotalItem }> {
  readonly btn = this.parts.btn;
  readonly prop = this.parts.prop;
}
