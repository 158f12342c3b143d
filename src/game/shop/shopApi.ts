/** One owned display table. */
export interface FlowerSellData {
  /** The table's number, from 1. */
  readonly position: number;
  /** 0 for an empty table. */
  readonly flowerArtId: number;
  readonly count: number;
  /** When the batch is sold out, in server seconds. */
  readonly refreshTime: number;
}

/** How far an order that is paid for by an advert has come. */
export enum AdStatus {
  NotWatched = 0,
  Watched = 1,
}

/** One slot of the order board. `cost` and `reward` are item strings joined by ";"; an advert's order costs nothing. */
export interface FlowerOrderRecord {
  position: number;
  npcId: number;
  cost: string;
  reward: string;
  status: AdStatus;
  /** Until when the slot rests, in server seconds. */
  cooldown: number;
}

export interface CustomerOrderRecord {
  /** Never used twice. */
  id: number;
  position: number;
  /** 0 when nobody orders at this position. */
  flowerArtId: number;
  /** When the customer arrives, in server seconds. */
  refreshTime: number;
  npcId: number;
  count: number;
  /** Item strings joined by ";". */
  reward: string;
}

/** Rows of `buff` that shop levels raise. */
export const ShopBuff = { OrderGold: 101 } as const;

export interface ShopRecord {
  shopLevel: number;
  sceneId: number;
  /** The furniture layout, packed as Base64. */
  decorate: string;
  skin: string;
  /** The tasks of this level whose reward is claimed. */
  taskReward: number[];
}

export interface ShopTaskRecord {
  readonly taskId: number;
  readonly curCnt: number;
  readonly needCnt: number;
}

export interface ShopInfo {
  shopInit: ShopRecord;
  taskList: ShopTaskRecord[];
}

export type TableReply = { ikebanaSellData: FlowerSellData };
type TableCall = { args: [position: number]; reply: TableReply };

declare module '@/net/ApiMap' {
  interface ApiMap {
    'ikebana.make': { args: [flowerArtId: number, count: number]; reply: object };
    'ikebana.unlockTable': TableCall;
    'ikebana.onSell': { args: [position: number, flowerArtId: number, count: number]; reply: TableReply };
    /** `count` is the most that goes on each table. */
    'ikebana.oneKeyOnSell': {
      args: [flowerArtId: number, count: number];
      reply: { ikebanaSellList: FlowerSellData[] };
    };
    'ikebana.offSell': TableCall;
    'ikebana.sellSpeedUp': TableCall;
    'ikebana.getReward': TableCall;

    'order.flowerInfo': {
      args: [];
      reply: {
        times: number;
        /** A list, or an object keyed by position. */
        orderList: FlowerOrderRecord[] | Record<number, FlowerOrderRecord>;
        hasReward: number[];
      };
    };
    'order.flowerComplete': { args: [position: number]; reply: { orderData: FlowerOrderRecord } };
    'order.flowerAdStatus': { args: [position: number]; reply: { position: number } };
    'order.flowerRefresh': { args: [position: number]; reply: { times: number; orderData: FlowerOrderRecord } };

    'order.npcInfo': { args: []; reply: { npcOrderList: CustomerOrderRecord[]; totalTimes: number; useTimes: number } };
    'order.npcComplete': { args: [position: number, id: number]; reply: { npcOrderData: CustomerOrderRecord } };
    'order.npcUseTicket': { args: [position: number]; reply: { npcOrderData: CustomerOrderRecord } };
    'order.npcBuyTimes': { args: []; reply: { npcOrderList: CustomerOrderRecord[] } };

    'shop.shopInit': { args: []; reply: ShopInfo };
    'shop.upgradeShop': { args: []; reply: { taskList: ShopTaskRecord[] } };
    'shop.getTaskReward': { args: [taskId: number]; reply: object };
    'shop.changeScene': { args: [sceneId: number]; reply: object };
  }
}
