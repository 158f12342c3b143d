import type { Action_Dialogue_step } from './storyFile';

export interface StoryBoxInfo {
  readonly step: Action_Dialogue_step;
  /** The line has been read. */
  readonly onPlayDone: () => void;
  /** Another story has been chosen. */
  readonly onPlayOther: (storyId: number) => void;
  readonly autoPlay: boolean;
}

/** One of the boxes in which the story screen shows a step. */
export interface IStoryDialogBox {
  ShowAndSetInfo(info: StoryBoxInfo): void;
  startDesc?(): void;
  /** The screen was tapped. */
  quickTalk?(): void;
  refreshAuto?(isAuto: boolean): void;
  Hide(): void;
}
