import type { EventID } from '@/base/EventID';
import type { Node } from '@/engine';

/** Where the detail screen plays an effect. */
export enum EffectPlace {
  Figure = 1,
  GivenNode = 2,
}

declare module '@/base/EventID' {
  interface EventPayloads {
    /** Where to play, the animation's name, and the node for `GivenNode`. */
    [EventID.EMPLOYEE_LEVELUP]: { Params1: EffectPlace; Params2: 'songliwu' | 'shengji'; Params3?: Node };
    /** The employee's id, here and in the next two. */
    [EventID.EMPLOYEE_INFO_UPDATE]: { Params1: number };
    [EventID.EMPLOYEE_INFO_SHOW]: { Params1: number };
    [EventID.EMPLOYEE_GET]: { Params1: number };
    /** The item's id. */
    [EventID.EMPLOYEE_GIFT_SELECT]: { Params1: number };
  }
}
