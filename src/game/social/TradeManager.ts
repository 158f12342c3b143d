/*
 * Keeps the client's picture of the trade market and updates it from server replies. The methods
 * that ask pass their arguments to the request object; when a reply comes, the stalls, the bag or
 * the log are updated first and `complete` is called last, so callers read fresh state. The
 * player's own shop is held apart from the sellers last listed, but one parser builds the stalls
 * of both. That parser depends on the stall count which `__Awake__` reads from the configuration.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';
import { PropUtil } from '@/game/items/PropUtil';
import { BonusID } from '@/game/player/BonusID';
import { PurchaseFrequencyUtil } from '@/game/player/PurchaseFrequencyUtil';
import { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import type { ApiReply } from '@/net/ApiMap';
import type { OnReply } from '@/net/NetRequestBase';
import { StallStatus, TradeGridData, type TradeItemData, TradeLogData } from './trade/Trade_Model';
import { type SellerListReply, TradeRequest } from './trade/TradeRequest';
import type { SaleRecord, SellerList, SellerRecord, StallRecord } from './trade/tradeApi';

/** Runs only after a successful reply. */
type Complete = () => void;

/** The trade market: the player's stalls, the sellers last listed, and the log of sales. It fetches only when asked. */
export class TradeManager extends ModuleManagerBase {
  /** Stalls to a shop: each has a rung on the market's price ladder. */
  tradeGridCnt = 0;
  myTradeInfo: TradeItemData | undefined;
  tradeInfoArr: TradeItemData[] = [];
  logDataArr: TradeLogData[] = [];
  private readonly request = new TradeRequest();
  /**
   * The type asked for last; a reply for another type is dropped.
   */
  private lastListType: SellerList | undefined;
  /**
   * The newest list request, kept so that `findGoods` can wait for it.
   */
  private lastList: Promise<SellerListReply> | undefined;

  static get Instance(): TradeManager {
    return TradeManager.GetInstance();
  }

  /** Listings allowed on each stall. */
  get maxSellCnt(): number {
    return GameLogic.Modules.Bonus.GetBonusTotalValue(BonusID.B8_TradeGridNumLimit);
  }

  /** Stalls unlock in order; -1 when all have. */
  get canUnlockPos(): number {
    return this.myStalls.find(({ isUnLock }) => !isUnLock)?.position ?? -1;
  }

  /**
   * The parser gives no null for the player's own stalls, so the filter merely narrows the type.
   * Before the shop has been fetched this is empty, and `canUnlockPos` gives -1 then as well.
   */
  private get myStalls(): TradeGridData[] {
    return this.myTradeInfo?.gridDataArr.filter((stall) => stall !== null) ?? [];
  }

  /**
   * Relies on the numeric order of the status values: whatever ranks above `Empty` counts as in
   * use.
   */
  private get usedStalls(): number[] {
    return this.myStalls.filter(({ status }) => status > StallStatus.Empty).map(({ position }) => position);
  }

  override __Awake__(): void {
    this.tradeGridCnt = PurchaseFrequencyUtil.getCfgArrByFunId(Function_ID.Trade_1015).length;
  }

  findSeller(userId: number): TradeItemData | undefined {
    return this.tradeInfoArr.find(({ userData }) => userData?.userId === userId);
  }

  reqMyStore(complete?: Complete): void {
    void this.request.store(({ my }) => {
      this.parseMyTradeInfo(my);
      RedPointUtil.noteFetched(RedDotType.tradeItem);
      complete?.();
    });
  }

  /** Gives nothing after a failure, or when another list has been asked for since. */
  async reqList(type: SellerList): Promise<SellerListReply> {
    // Set before the wait, because the check after it compares with whatever was asked for last.
    // Two requests for the same type both pass.
    this.lastListType = type;
    this.lastList = this.request.list(type);
    const reply = await this.lastList;
    if (!reply || type !== this.lastListType) return undefined;
    this.parseTradeInfoList(reply.friendList);
    return reply;
  }

  /** What a seller has on a stall, by a list that is on its way: the server sells what it has told last. */
  async findGoods(sellerId: number, position: number): Promise<TradeGridData | undefined> {
    // `reqList` began to wait on this same promise earlier, so it has parsed the sellers by the
    // time this goes on. If no list was ever asked for, there is nothing to wait for and the
    // search finds nobody.
    await this.lastList;
    return this.findSeller(sellerId)?.gridDataArr.find((stall) => stall?.position === position) ?? undefined;
  }

  reqUnlock(position: number, complete?: Complete): void {
    this.request.unlock(position, (reply) => {
      const stall = this.changeMyGridData(position, reply);
      // Set by hand, as in `parseGridInfoArr`, and before `complete`, so that a caller who then
      // reads `canUnlockPos` gets the next locked stall.
      if (stall) stall.isUnLock = true;
      complete?.();
    });
  }

  reqOnSell(position: number, itemId: number, count: number, price: number, complete?: Complete): void {
    const onListed: OnReply<'tradeItem.onSell'> = (reply) => {
      this.changeMyGridData(position, reply);
      this.onListingsChanged(complete);
    };
    // A function and not a value, so that the stalls are looked at as they stand when the request
    // object calls it.
    const isFree = () => !this.usedStalls.includes(position);
    this.request.onSell([position, itemId, count, price], onListed, isFree);
  }

  /** The server chooses the stalls. Goods that are put on one before meet the wish. */
  reqOneKeyOnSell(itemId: number, count: number, price: number, complete?: Complete): void {
    const { length } = this.usedStalls;
    const onListed: OnReply<'tradeItem.oneKeyOnSell'> = ({ tradeItemList, deltaItems }) => {
      // This reply is read as the whole shop, so every stall is rebuilt. The bag is filled here
      // because `changeMyGridData`, which does it for single stalls, is not involved.
      this.parseMyTradeInfo(tradeItemList);
      GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
      this.onListingsChanged(complete);
    };
    // With 2 stalls in use at the time of asking, a count of 3 makes this false whatever `isSure`
    // says; at 2 or fewer `isSure` decides.
    const areFree = (isSure: boolean) => isSure && this.usedStalls.length <= length;
    this.request.oneKeyOnSell([itemId, count, price], onListed, areFree);
  }

  reqOffSell(position: number, complete?: Complete): void {
    this.request.offSell(position, (reply) => {
      this.changeMyGridData(position, reply);
      this.onListingsChanged(complete);
    });
  }

  /** Buys all that the stall holds. */
  reqBuy(position: number, sellerId: number, complete?: Complete): void {
    this.request.buy(position, sellerId, ({ deltaItems, tradeList }) => {
      // The goods are bought by now, so they go into the bag even if the seller has dropped out of
      // the list. Only the stall update and the event need the seller.
      GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
      const seller = this.findSeller(sellerId);
      if (seller) {
        // Without a new stall list in the reply, only the bought stall becomes null; the others
        // keep their places.
        seller.gridDataArr = tradeList
          ? this.parseGridInfoArr(tradeList, false)
          : seller.gridDataArr.map((stall) => (stall?.position === position ? null : stall));
        EventMgr.emit(EventID.TRADE_BUY_RET, { Params1: sellerId });
      }
      complete?.();
    });
  }

  reqReward(position: number, complete?: Complete): void {
    this.request.getReward(position, (reply) => {
      // The stall takes its new state first, since the red dot is then judged by the stalls'
      // status.
      this.changeMyGridData(position, reply);
      this.CheckTradeRedPoint();
      PropUtil.ShowRewardPanel(reply.deltaItems);
      complete?.();
    });
  }

  reqTradeInfoList(complete?: Complete): void {
    void this.request.getTransactions(({ recordList }) => {
      this.parseLogDataArr(recordList);
      complete?.();
    });
  }

  CheckTradeRedPoint(): void {
    const hasSold = this.myStalls.some(({ status }) => status === StallStatus.Sold);
    RedPointUtil.followList(RedDotType.tradeItem, hasSold);
  }

  private onListingsChanged(complete?: Complete): void {
    EventMgr.emit(EventID.TRADE_MY_SELL_CHANGE);
    complete?.();
  }

  private parseMyTradeInfo(records: readonly StallRecord[]): void {
    this.myTradeInfo = { gridDataArr: this.parseGridInfoArr(records, true) };
  }

  /**
   * A reply without sellers empties the list held.
   */
  private parseTradeInfoList(sellers: readonly SellerRecord[] = []): void {
    this.tradeInfoArr = sellers.map(({ userInfo, tradeList }) => ({
      userData: new ShowUserInfo_Data(userInfo),
      gridDataArr: this.parseGridInfoArr(tradeList, false),
    }));
  }

  /**
   * Makes as many entries as there are records or configured stalls, whichever is more. With 2
   * records and 6 stalls, the player's own shop gets stalls 1 and 2 unlocked and 3 to 6 locked. In
   * another seller's shop a stall without an item, or with a count of zero, becomes null but keeps
   * its place.
   */
  private parseGridInfoArr(records: readonly StallRecord[], isMine: boolean): (TradeGridData | null)[] {
    return Array.from({ length: Math.max(records.length, this.tradeGridCnt) }, (_, index) => {
      const record = records[index];
      if (!isMine && !(record?.itemId && record.num)) return null;
      // Positions count from 1, the index from 0.
      const stall = new TradeGridData(index + 1);
      if (record) stall.parse(record);
      stall.isUnLock = record !== undefined;
      return stall;
    });
  }

  private parseLogDataArr(records: readonly SaleRecord[] = []): void {
    this.logDataArr = records.map((record) => new TradeLogData(record));
  }

  /**
   * Serves the replies that concern a single stall. The items go into the bag even when no stall
   * has this position or the reply brings no stall record.
   */
  private changeMyGridData(position: number, reply: ApiReply<'tradeItem.onSell'>): TradeGridData | undefined {
    const stall = this.myStalls.find((each) => each.position === position);
    if (reply.tradeItemData) stall?.parse(reply.tradeItemData);
    GameLogic.Modules.Bag.addToBagByStringArr(reply.deltaItems);
    return stall;
  }
}
