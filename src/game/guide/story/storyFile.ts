import type { Point } from '@/engine';

export interface StoryChoice {
  /** The story that follows. */
  readonly id: number;
  /** The caption's text key. */
  readonly desc: string;
}

export interface Action_Dialogue_step {
  /** Counted from 1. The lines end at the first number that no step has. */
  readonly sIndex: number;
  /** A picture of the CDN folder "uiview_res/storydialogueview". */
  readonly bg?: string;
  /** Above 0: the portrait on view, and the speaker unless the player speaks. */
  readonly npcId?: number;
  readonly isme?: boolean;
  readonly posId?: number;
  /** The line itself; the question of a choice is a text key. */
  readonly dialogueKey: string;
  /** One to three. */
  readonly selectItems?: readonly StoryChoice[];
  /** On the last step: the story that follows. */
  readonly nextId?: number;
}

/** The asset "dialogue_<id>" of the bundle "ab_dialogue". */
export interface Action_Dialogue_File {
  readonly id: number;
  /** Whether the control that jumps to the end is offered. */
  readonly skip: boolean;
  readonly steps: readonly Action_Dialogue_step[];
}

/** An entry of the asset "dialog_npc_position". */
export interface PortraitPlace {
  readonly posId: number;
  readonly position: Point;
}

/** The places where portraits can stand. */
export class Action_Dialogue_PosInfo {
  constructor(private readonly places: readonly PortraitPlace[]) {}

  /** The first place stands in for an unknown one. */
  getPos(posId: number | undefined): Point {
    return (this.places.find((place) => place.posId === posId) ?? this.places[0])?.position ?? { x: 0, y: 0 };
  }
}
