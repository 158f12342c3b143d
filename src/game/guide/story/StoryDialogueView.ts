import { localize } from '@/base/localization';
import { ZqLocalSave } from '@/core/ZqLocalSave';
import { ZqLocalSaveKey } from '@/core/ZqLocalSaveKey';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import { ActionCtrl } from '../ActionCtrl';
import type { IStoryDialogBox } from './IStoryDialogBox';
import type { StoryDialogue_box4 } from './StoryDialogue_box';
import type { StoryPortraits } from './StoryPortraits';
import type { Action_Dialogue_step } from './storyFile';

export interface StoryDialogueParts {
  readonly dialogueBg: UIView_cdn_res;
  readonly roleContent: StoryPortraits;
  /** The boxes for a character's line, narration, a choice and the player's line. */
  readonly dialogue1: IStoryDialogBox;
  readonly dialogue2: IStoryDialogBox;
  readonly dialogue3: IStoryDialogBox;
  readonly dialogue4: StoryDialogue_box4;
  readonly jumpBtn: SimpleButton;
  readonly autoBtn: SimpleButton;
  readonly skipbtn: SimpleButton;
  readonly bgBtn: SimpleButton;
}

const DEFAULT_BACKGROUND = 'bg';
/** How long a line waits for its pictures. Later ones show when they come. */
const PATIENCE_SECONDS = 5;

/** Plays a story file step by step. A story that follows from it arrives as new parameters. */
export class StoryDialogueView extends UIViewBase<StoryDialogueParts, ViewType.StoryDialogueView> {
  private _currentDialog: IStoryDialogBox | undefined;
  /** Whether a step is on show; taps count only then. */
  private _running = false;
  /** Rises with every move, so that a load which a later move has overtaken shows nothing. */
  private move = 0;

  override OnEnterStart(): void {
    const { skipbtn, jumpBtn, autoBtn, bgBtn } = this.parts;
    skipbtn.RegisterClickFunction(this.finish, this);
    jumpBtn.RegisterClickFunction(this.onJump, this);
    autoBtn.RegisterClickFunction(this.onAuto, this);
    bgBtn.RegisterClickFunction(this.onTap, this);
  }

  override OnEnterDone(): void {
    this.GetParam().onStart?.();
    void this.ready();
    // After the pictures that the first line waits for.
    this.parts.dialogue4.dressFigure();
  }

  override onUpdateData(): void {
    void this.ready();
  }

  private get steps(): readonly Action_Dialogue_step[] {
    return this.GetParam().file?.steps ?? [];
  }

  /** The first background comes along with the portraits, so that the page is not empty until they have arrived. */
  private async ready(): Promise<void> {
    this.parts.jumpBtn.node.active = this.GetParam().file?.skip ?? false;
    this.refreshAuto();
    const first = this.stepAfter(undefined);
    const pictures = [this.parts.roleContent.load(this.steps), first && this.showBackground(first)];
    if (await this.waitFor(Promise.all(pictures))) this.advanceFrom(undefined);
  }

  private stepAfter(previous: Action_Dialogue_step | undefined): Action_Dialogue_step | undefined {
    const number = (previous?.sIndex ?? 0) + 1;
    return number <= this.steps.length ? this.steps.find(({ sIndex }) => sIndex === number) : undefined;
  }

  private showBackground({ bg }: Action_Dialogue_step): Promise<unknown> {
    return this.parts.dialogueBg.SetResURL(`storydialogueview/${bg || DEFAULT_BACKGROUND}`);
  }

  private advanceFrom(previous: Action_Dialogue_step | undefined): void {
    const step = this.stepAfter(previous);
    if (step) void this.show(step);
    else this.endAfter(previous);
  }

  private async show(step: Action_Dialogue_step): Promise<void> {
    if (!(await this.waitFor(this.showBackground(step)))) return;
    this.parts.roleContent.show(step.npcId ?? 0, this.GetParam().pos.getPos(step.posId));
    const box = this.boxFor(step);
    if (box !== this._currentDialog) this._currentDialog?.Hide();
    this._currentDialog = box;
    box.ShowAndSetInfo({
      step,
      autoPlay: isAutoPlay(),
      onPlayDone: () => this._running && this.advanceFrom(step),
      onPlayOther: (storyId) => this._running && this.playOther(storyId),
    });
    this._running = true;
    box.startDesc?.();
  }

  private boxFor({ selectItems, isme, npcId }: Action_Dialogue_step): IStoryDialogBox {
    const { dialogue1, dialogue2, dialogue3, dialogue4 } = this.parts;
    if (selectItems?.length) return dialogue3;
    if (isme) return dialogue4;
    return npcId ? dialogue1 : dialogue2;
  }

  private endAfter(last: Action_Dialogue_step | undefined): void {
    if (last?.nextId) {
      this.GetParam().onNextStep?.();
      this.playOther(last.nextId);
    } else {
      this.finish();
    }
  }

  private playOther(storyId: number): void {
    this.beginMove();
    void ActionCtrl.Instance.doPlayDialogue(storyId);
  }

  private finish(): void {
    this.beginMove();
    this.GetParam().onFinish();
    ActionCtrl.Instance.SetDialogueDone();
  }

  private beginMove(): number {
    this._running = false;
    return ++this.move;
  }

  /** Tells whether the story still stands where it stood when the load began. */
  private async waitFor(load: Promise<unknown>): Promise<boolean> {
    const move = this.beginMove();
    await Promise.race([load, new Promise<void>((goOn) => this.after(PATIENCE_SECONDS, goOn))]);
    return this.isValid && move === this.move;
  }

  private onTap(): void {
    if (this._running) this._currentDialog?.quickTalk?.();
  }

  /** Goes to the end of this file, but never past a choice. */
  private onJump(): void {
    const last = this.steps.at(-1);
    if (last?.selectItems?.length) void this.show(last);
    else this.endAfter(last);
  }

  private onAuto(): void {
    ZqLocalSave.SetBool(ZqLocalSaveKey.STORY_DIALOGUE_AUTO_PLAY, !isAutoPlay());
    this.refreshAuto();
  }

  private refreshAuto(): void {
    const isAuto = isAutoPlay();
    this.parts.autoBtn.SetLabal(localize(isAuto ? '自动' : '手动'));
    this._currentDialog?.refreshAuto?.(isAuto);
  }
}

function isAutoPlay(): boolean {
  return ZqLocalSave.GetBool(ZqLocalSaveKey.STORY_DIALOGUE_AUTO_PLAY);
}
