/*
 * Plays the story whose id is typed into the box, taking 0 when `typedNumber` yields nothing. The
 * guide maker is switched only if the story reports that it is playing, so an id that starts
 * nothing leaves the overlay as it was.
 */
import { GameLogic } from '@/core/GameLogic';
import type { EditBox } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { typedNumber } from '../typedNumber';
import { GuideMakeInfoViewBase } from './GuideMakeInfoViewBase';

/** Plays a story by its id. */
export class Dialogue_Debug extends GuideMakeInfoViewBase<{
  readonly editId: EditBox;
  readonly btnPlay: SimpleButton;
}> {
  protected initView(): void {
    this.parts.btnPlay.RegisterClickFunction(this.onPlay, this);
  }

  private onPlay(): void {
    const story = ActionCtrl.Instance.PlayDialogue(typedNumber(this.parts.editId.text) ?? 0);
    if (story.IsPlaying) GameLogic.Modules.Guide.switchShow_GuideMaker();
  }
}
