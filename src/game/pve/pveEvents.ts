/*
 * Types the payloads of two events, so listeners find a PveTourData or a PkResult in Params1.
 */
import type { EventID } from '@/base/EventID';
import type { PkResult } from './battle/PkRequest';
import type { PveTourData } from './PveTourData';

declare module '@/base/EventID' {
  interface EventPayloads {
    [EventID.Pve_FlushTourData]: { Params1: PveTourData };
    [EventID.PK_END]: { Params1: PkResult };
  }
}
