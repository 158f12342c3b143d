import { tlan } from '@/config/tlan';
import { Component, type Label } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { IStoryDialogBox, StoryBoxInfo } from './IStoryDialogBox';

/** Asks a question. Each answer leads into another story; taps beside them and auto play do nothing. */
export class StoryDialogue_box3
  extends Component<{ readonly descLabel: Label; readonly buttons: readonly SimpleButton[] }>
  implements IStoryDialogBox
{
  ShowAndSetInfo({ step, onPlayOther }: StoryBoxInfo): void {
    this.node.active = true;
    this.parts.descLabel.text = tlan(step.dialogueKey);
    for (const [index, button] of this.parts.buttons.entries()) {
      const choice = step.selectItems?.[index];
      button.node.active = choice !== undefined;
      if (!choice) continue;
      button.SetLabal(tlan(choice.desc));
      button.RegisterClickFunction(() => onPlayOther(choice.id), this);
    }
  }

  Hide(): void {
    this.node.active = false;
  }
}
