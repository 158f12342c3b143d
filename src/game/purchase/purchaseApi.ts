/** The purchases of one product in its current limit period. */
export interface PurchaseCount {
  giftPackId: number;
  times: number;
}

export interface FirstChargeRecord {
  payId: number;
  /** The numbers of the days that were claimed. */
  claimed: number[];
  /** Of the purchase, in Unix seconds. */
  time: number;
}

export interface VIPInfoData {
  level: number;
  /** The total since the first day. */
  exp: number;
  /** The levels whose gift was claimed. */
  rewardId: number[];
}

export interface VIPLvRewardData {
  deltaItems: string[];
}

/** Rows of `privilege_card`. */
export enum CardID {
  Welfare = 1,
  Month = 2,
  Lifetime = 3,
}

/** Whether a card's reward of today was claimed. */
export enum CardRewardState {
  Waiting = 0,
  Claimed = 1,
}

declare module '@/net/ApiMap' {
  interface ApiMap {
    'recharge.createOrder': {
      args: [system: number, payType: number, channel: number, payId: number, receiverId?: number];
      reply: { orderId: string };
    };
    'recharge.updateOrder': { args: [orderId: string]; reply: { deltaItems: string[] } };
    'recharge.freeGift': { args: [payId: number]; reply: { deltaItems: string[] } };
    /** The products whose doubled first purchase is used up. */
    'game.firstDouble': { args: []; reply: { firstDouble?: number[] } };
    'recharge.rewardMultipleInit': { args: []; reply: { gift: FirstChargeRecord[] } };
    /** Takes a row of `pay_multiple_collection`. */
    'recharge.rewardMultiple': { args: [dayRowId: number]; reply: { deltaItems: string[] } };
    /** `hasReward` lists the welfare's claimed milestones. */
    'shop.initPrivilegeCard': {
      args: [];
      reply: { privilegeCard: Record<'benefit' | 'mnotch' | 'lifetime', CardRewardState>; hasReward: number[] };
    };
    'shop.privilegeCardReward': { args: [cardId: number]; reply: { deltaItems: string[] } };
    'roleInfo.vipInfo': { args: []; reply: { vipInfo: VIPInfoData } };
    'roleInfo.vipLvReward': { args: [level: number]; reply: VIPLvRewardData };
  }
}
