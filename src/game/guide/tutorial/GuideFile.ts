import type { GuideStepWaitType } from '../GuideStepWaitType';

export enum GuideState {
  /** The step waits for its signal or its catch node, or is a tap-anywhere step. */
  wait = 0,
  /** A restricted step is live: only its catch node can be touched. */
  Playing = 1,
  Done = 2,
}

/** What the `trigger_param` of a `guide` row names. Only `TaskComplete` starts a guide by itself. */
export enum Guide_TriggerType {
  Other = 0,
  Lv = 1,
  TaskIng = 2,
  TaskComplete = 3,
  Task = 4,
  View = 5,
}

/** What a `guide` row does before the first step. */
export enum GuideReadyAction {
  None = 0,
  MoveCamera = 1,
  Action = 2,
}

/** Where a step's highlight stands, in design units. */
export interface GuideMaskRect {
  /** From the middle of the screen. */
  readonly x: number;
  /** From the middle, the top edge or the bottom edge, as `a` says. */
  readonly y: number;
  /** A `HighlightAlign`. */
  readonly a?: number;
  readonly nohand?: boolean;
  /** 1 to 4 show the arrow, turned by quarters; restricted steps only. */
  readonly arrow?: number;
  /** Takes place and size from the node that is registered for the step, so that it fits any layout and screen. */
  readonly follow?: boolean;
  /** Seconds until it grows dark around the highlight, while there is something to see; restricted steps only. */
  readonly delay?: number;
}

export interface GuideTalk {
  /** The bubble's height above the middle of the screen. */
  readonly pos: number;
  /** Rich text, shown as it stands. */
  readonly say: string;
}

export interface GuideStep {
  /** Counted from 1. The guide ends at the first number that no step has. */
  readonly sIndex: number;
  /** True: only the step's catch node can be touched. Otherwise a tap anywhere moves on. */
  readonly clickRestrict?: boolean;
  readonly stepWait?: GuideStepWaitType;
  readonly mask?: GuideMaskRect;
  readonly talk?: GuideTalk;
}

/** The asset "guide_<id>" of the bundle "ab_guide". */
export interface GuideFile {
  readonly id: number;
  readonly skip: boolean;
  readonly steps: readonly GuideStep[];
}

/** One step of one guide. */
export interface GuideingParam {
  readonly GuideID: number;
  readonly StepIndex: number;
}
