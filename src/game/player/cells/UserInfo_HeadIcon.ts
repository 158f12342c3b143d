/*
 * Draws a head picture and passes its id to the click handler.
 */
import { SimpleButton, type SimpleButtonParts } from '@/widgets/SimpleButton';
import { type DecorationParts, showDecoration } from './showDecoration';

/** A player's head picture. Its click handler receives the head's id. */
export class UserInfo_HeadIcon extends SimpleButton<unknown, SimpleButtonParts & DecorationParts> {
  headId = 0;

  SetHeadId(headId = 0, scale?: number): void {
    // The head already shown isn't drawn again. Reset returns the id to 0, so the same head can be
    // set afterwards.
    if (headId === this.headId) return;
    this.headId = headId;
    showDecoration(this.parts.icon, headId, scale);
  }

  Reset(): void {
    this.headId = 0;
    this.parts.icon.frame = undefined;
  }

  protected override doClickHandler(): void {
    // Without a target the click does nothing.
    if (this.tar) this.clickFunc?.call(this.tar, this.headId);
  }
}
