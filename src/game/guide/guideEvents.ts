import type { EventID } from '@/base/EventID';

declare module '@/base/EventID' {
  interface EventPayloads {
    /** Whether a tap on the blocked screen may move a tap-anywhere step on. */
    [EventID.GUIDE_ENABLE_MASKSTEPCALL]: { Params1: boolean };
    /** Whether the newcomer script holds the screen. */
    [EventID.ROOKIESTEP_STATE]: { Params1: boolean };
    /** The kind of drag, and the dragged flower (1 for the can and the basket). */
    [EventID.MAP_PLANT_DRAG_ITEM]: { Params1: number; Params2: number };
  }
}
