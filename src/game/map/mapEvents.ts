import type { Point } from '@/engine';

declare module '@/base/EventID' {
  interface EventPayloads {
    /** The floor cell that was tapped. */
    [EventID.MAP_GROUND_TOUCH_END]: { Params1: Point };
    /** The move that a pan or scroll step asked for, in ground units; nothing for a step of a flight. */
    [EventID.MAP_GROUND_POS_CHANGED]: { Params1: Point } | undefined;
    /** The amount of one zoom step; a positive one zooms in. */
    [EventID.MAP_ZOOM]: { Params1: number };
    /** The UI location of a finger that drags a seed or a tool, or false when that drag has ended. */
    [EventID.MAP_PLANT_DRAG_CHECKEDGE]: { Params1: true; Params2: Point } | { Params1: false };
  }
}
