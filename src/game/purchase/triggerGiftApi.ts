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
}
