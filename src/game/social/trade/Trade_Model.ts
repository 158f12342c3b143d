import { GameLogic } from '@/core/GameLogic';
import { ParseSvrData } from '@/core/ParseSvrData';
import { PERMANENT, type PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import type { SaleRecord } from './tradeApi';

export enum StallStatus {
  Locked = 0,
  Empty = 1,
  OnSale = 2,
  Sold = 3,
}

const NOTHING: PropCount_Model = { itemId: 0, count: 0 };

/** One stall. A reply is merged into it: what the reply lacks stays as it was. */
export class TradeGridData extends ParseSvrData {
  itemId = 0;
  num = 0;
  /** Listings made on it so far. */
  times = 0;
  hasReward = 0;
  /** The price of one unit. */
  priceModel = NOTHING;
  /** The server lists only the unlocked stalls; the client adds the others. */
  isUnLock = false;

  constructor(public position: number) {
    super();
  }

  /** A sold stall still names its goods, so that test comes first. */
  get status(): StallStatus {
    if (!this.isUnLock) return StallStatus.Locked;
    if (this.hasReward === 1) return StallStatus.Sold;
    return this.itemId && this.num ? StallStatus.OnSale : StallStatus.Empty;
  }

  /** What a buyer pays and the seller collects. */
  get buyCost(): PropCount_Model {
    return { ...this.priceModel, count: this.priceModel.count * this.num };
  }

  get oddSellTimes(): number {
    return GameLogic.Modules.tradeManager.maxSellCnt - this.times;
  }

  get canSell(): boolean {
    return this.status === StallStatus.Empty && this.oddSellTimes > 0;
  }

  toPC(): PropCount_Model {
    return { itemId: this.itemId, count: this.num, id: PERMANENT, expireTime: PERMANENT };
  }

  isSameOffer({ itemId, num, priceModel }: TradeGridData): boolean {
    const { priceModel: own } = this;
    return (
      itemId === this.itemId && num === this.num && priceModel.itemId === own.itemId && priceModel.count === own.count
    );
  }

  protected override custom(key: string, value: unknown): boolean {
    if (key !== 'price') return false;
    if (value) this.priceModel = PropUtil.GetPropCount_ByString(String(value)) ?? this.priceModel;
    return true;
  }
}

/** One shop. */
export interface TradeItemData {
  /** The seller; absent for the player's own shop. */
  readonly userData?: ShowUserInfo_Data;
  /** In order of position. Another player's stall without goods is null. */
  gridDataArr: (TradeGridData | null)[];
}

/** One sale from the player's stalls. */
export class TradeLogData {
  /** The buyer. */
  readonly userInfo: ShowUserInfo_Data;
  readonly goodsInfo: PropCount_Model;
  readonly rewardInfo: PropCount_Model;
  readonly time: number;

  constructor({ userInfo, transactionsRecord: { itemDetail, price, time } }: SaleRecord) {
    this.userInfo = new ShowUserInfo_Data(userInfo);
    this.goodsInfo = PropUtil.GetPropCount_ByString(itemDetail) ?? NOTHING;
    this.rewardInfo = PropUtil.GetPropCount_ByString(price) ?? NOTHING;
    this.time = time;
  }
}
