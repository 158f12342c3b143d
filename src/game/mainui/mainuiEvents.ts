import type { EventID } from '@/base/EventID';

declare module '@/base/EventID' {
  interface EventPayloads {
    /** The `taskmain` id of the step just claimed. */
    [EventID.MAIN_TASK_CHANGE]: { Params1: number };
  }
}
