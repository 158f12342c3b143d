import { guarded } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { ActionCtrl } from '../ActionCtrl';
import { loadJsonAsset } from '../loadJsonAsset';
import { type Action_Dialogue_File, Action_Dialogue_PosInfo, type PortraitPlace } from './storyFile';

export interface StoryParams {
  /** Missing when it could not be loaded; the story then ends at once. */
  readonly file: Action_Dialogue_File | undefined;
  readonly pos: Action_Dialogue_PosInfo;
  /** The screen has opened. */
  readonly onStart?: () => void;
  /** The screen is about to follow a `nextId`. */
  readonly onNextStep?: () => void;
  readonly onFinish: () => void;
}

/** How far the player is with a story. Whether a story plays is told by `IsPlaying`. */
export enum Action_Dialogue_State {
  None = 0,
  wait = 1,
  Playing = 2,
  /** The screen has the story. */
  Pause = 3,
}

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.StoryDialogueView]: StoryParams;
  }
}

const BUNDLE = 'ab_dialogue';
const NO_STORY = 0;

/** Loads stories and hands them to the story screen. A story and those that it leads into count as one. */
export class Action_Dialogue {
  state = Action_Dialogue_State.wait;
  private storyId = NO_STORY;
  private finishHandler: (() => void) | undefined;
  /** Settles the latest `Play`, and tells it from those that it has overtaken. */
  private completion: (() => void) | undefined;

  get DialogueID(): number {
    return this.storyId;
  }

  get IsPlaying(): boolean {
    return this.storyId > NO_STORY;
  }

  /** Runs once, at the end of the playing story, while it still counts as playing and its screen is still up. */
  SetFinishHandler(handler: () => void): void {
    this.finishHandler = handler;
  }

  /** Starts the story even while another plays. Only the promise of the latest call settles. */
  Play(id: number): Promise<void> {
    this.storyId = id;
    this.state = Action_Dialogue_State.wait;
    return new Promise((resolve) => {
      this.completion = resolve;
      void this.show(id, resolve);
    });
  }

  async getDialogueFile(id: number): Promise<Action_Dialogue_File | undefined> {
    const file = await loadJsonAsset<Partial<Action_Dialogue_File>>(BUNDLE, `dialogue_${id}`);
    return file && { id: NO_STORY, skip: true, steps: [], ...file };
  }

  /** Takes the story off the screen without its finish handler. */
  CallSkip(): void {
    this.clear();
    UIManager.Instance.CloseView(ViewType.StoryDialogueView);
  }

  private async show(id: number, completion: () => void): Promise<void> {
    const [places, file] = await Promise.all([
      loadJsonAsset<PortraitPlace[]>(BUNDLE, 'dialog_npc_position'),
      this.getDialogueFile(id),
      ActionCtrl.Instance.SetDialogueWait(),
    ]);
    if (completion !== this.completion) return;
    this.state = Action_Dialogue_State.Pause;
    UIManager.Instance.Open(ViewType.StoryDialogueView, {
      params: { file, pos: new Action_Dialogue_PosInfo(places ?? []), onFinish: () => this.onFinish() },
      openCallBack: (error) => {
        if (!error) return;
        this.onFinish();
        ActionCtrl.Instance.SetDialogueDone();
      },
    });
  }

  private onFinish(): void {
    guarded(() => this.finishHandler?.());
    this.completion?.();
    this.clear();
  }

  private clear(): void {
    this.state = Action_Dialogue_State.None;
    this.storyId = NO_STORY;
    this.finishHandler = undefined;
    this.completion = undefined;
  }
}
