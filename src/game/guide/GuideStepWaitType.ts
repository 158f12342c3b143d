/** The signal that a tutorial step waits for before it can be played. */
export enum GuideStepWaitType {
  None = 0,
  /** Any view has finished opening. */
  Wait_Panel_Open = 1,
  /** A map has been entered. */
  Wait_Scene_Open = 2,
}

/** The same signals as guide tools may name them. The tutorial itself goes by `GuideStepWaitType`. */
export enum Guide_StepWaitType {
  RestrictAdded = 0,
  UIView_OpenDone = 1,
}
