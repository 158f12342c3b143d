/*
 * Draws a card background through showDecoration and remembers its id; unlike the head icon, it
 * draws again even when the id is unchanged.
 */
import { SimpleButton, type SimpleButtonParts } from '@/widgets/SimpleButton';
import { type DecorationParts, showDecoration } from './showDecoration';

/** The background of a player's card. */
export class UserInfo_BackgroundImg extends SimpleButton<unknown, SimpleButtonParts & DecorationParts> {
  backgroundId = 0;

  SetBackgroundId(backgroundId = 0, scale?: number): void {
    this.backgroundId = backgroundId;
    showDecoration(this.parts.icon, backgroundId, scale);
  }
}
