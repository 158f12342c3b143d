import { tlan } from '@/config/tlan';
import { Component, type Label } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { showEach } from '@/widgets/showEach';
import type { IStoryDialogBox, StoryBoxInfo } from './IStoryDialogBox';

/** Asks a question. Each answer leads into another story; taps beside them and auto play do nothing. */
export class StoryDialogue_box3
  extends Component<{ readonly descLabel: Label; readonly buttons: readonly SimpleButton[] }>
  implements IStoryDialogBox
{
  ShowAndSetInfo({ step, onPlayOther }: StoryBoxInfo): void {
    this.node.active = true;
    this.parts.descLabel.text = tlan(step.dialogueKey);
    showEach(this.parts.buttons, step.selectItems ?? [], (button, choice) => {
      button.SetLabal(tlan(choice.desc));
      button.RegisterClickFunction(() => onPlayOther(choice.id), this);
    });
  }

  Hide(): void {
    this.node.active = false;
  }
}
