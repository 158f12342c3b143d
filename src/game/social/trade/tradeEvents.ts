import type {} from '@/base/EventID';

declare module '@/base/EventID' {
  interface EventPayloads {
    /** The seller whose stalls have changed. */
    [EventID.TRADE_BUY_RET]: { Params1: number };
  }
}
