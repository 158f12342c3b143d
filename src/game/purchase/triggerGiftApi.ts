import type { Wss_NotifyType } from '@/net/socket/WssEnums';

export interface TriggerGift {
  groupId: number;
  giftId: number;
  /** When the offer ends, in Unix seconds. */
  endTime: number;
}

declare module '@/net/ApiMap' {
  interface ApiMap {
    'TriggerGiftPack.info': { args: []; reply: { giftList: TriggerGift[] } };
  }
  interface NotifyMap {
    /** A gift is on offer; the list says which. */
    [Wss_NotifyType.T15_TriggerGift]: object;
  }
}

/** Values of `bundle_trigger_type` and of `bundle_unlock_condition`. */
export enum GiftTrigger {
  FeatureOpened = 1,
  ItemGained = 2,
  PlayerLevel = 3,
  ShopLevel = 4,
  ResourceShort = 5,
  Login = 6,
  MainTask = 7,
}
