/*
 * Runs the exchange shops: it picks the shops that form the tabs of a screen and sends the init,
 * refresh and purchase messages. Their replies are written into one shared data object that
 * describes a single shop, so the shop id is compared before a reply touches its goods or counts.
 * Init has to come first, because the other two replies change the shown offer only when its shop
 * is the one already held. Refresh and purchase announce the change with an event, while init
 * reports through its callback alone.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_exchange_store } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { toInt } from '@/config/ConfigObjectParam';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { Function_ID } from '@/core/unlock/Function_ID';
import { ActionID } from '@/game/guide/ActionID';
import { PropUtil } from '@/game/items/PropUtil';
import type { OnReply } from '@/net/NetRequestBase';
import { ViewType } from '@/ui/ViewType';
import { ExchangeShopData, ShopGoodsItem } from './ExchangeShop_Model';
import { ExchangeShopRequest } from './ExchangeShopRequest';
import { type ExchangeOffer, ShopID } from './exchangeApi';

/** The tabs of the shop screen, and the one to start on. */
export interface ShopList {
  ids: number[];
  idx: number;
}

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.ExchangeShopView]: ShopList | undefined;
  }
}

/** The exchange shops. It holds only the one that was asked for last. */
export class ExchangeShopManager extends ModuleManagerBase {
  readonly ExchangeShopData = new ExchangeShopData();
  private readonly request = new ExchangeShopRequest();
  /** A reply about any other shop is late, and must not replace this one's goods. */
  private wantedShopId = 0;

  /** The shops that the last jump asked for. */
  get QuickData(): ShopList | undefined {
    return GameLogic.Modules.Jumpto.GetQuickViewParams(ActionID.Open_ExChangeShopView)?.Params1;
  }

  override __start_async_cb_(): Promise<void> {
    return this.loadTables('exchange_store', 'exchange_item');
  }

  GoodsItem(index: number): ShopGoodsItem | undefined {
    return this.ExchangeShopData.goodsItemList[index];
  }

  GoodsByBuyNum(goodsId: number): number {
    return this.ExchangeShopData.boughtOf(goodsId);
  }

  ExchangeShopCfg(shopId: number): CJ_exchange_store | undefined {
    return CJTable.Instance.Config_exchange_store_map.get(shopId);
  }

  /** The shops of an entrance, or those that share an entrance with the shop of this id. */
  ExchangeShopIDList(id: number, isEntrance = true): ShopList {
    const entrance = isEntrance ? id : toInt(this.ExchangeShopCfg(id)?.entrance ?? -1);
    // The shop of the guild home is left out of the guild entrance while the guild is not the
    // player's own.
    const hidesGuildHome = entrance === ViewType.GuildView && !GameLogic.Modules.Guild.isMyGuild;
    const ids = CJTable.Instance.Config_exchange_store_map.values()
      .filter((shop) => toInt(shop.entrance) === entrance && !(hidesGuildHome && shop.id === ShopID.GuildHome))
      .map((shop) => shop.id)
      .sort((a, b) => b - a);
    // Ids run from high to low, and an entrance starts on the last tab. With shops 3, 5 and 8 the
    // list is 8, 5, 3: the entrance gives index 2, and shop 5 gives index 1. An empty list, or an
    // id that was filtered out, gives -1.
    return { ids, idx: isEntrance ? ids.length - 1 : ids.indexOf(id) };
  }

  SetExchangeShopData(shopId: number, { GoodsIds, buyNum }: ExchangeOffer): void {
    const shop = this.ExchangeShopData;
    // Ids without a config row are dropped, so the list can be shorter than the offer.
    const rows = GoodsIds.flatMap((id) => CJTable.Instance.Config_exchange_item_map.get(id) ?? []);
    shop.shopId = shopId;
    // The counts must be in place before the sort below, because the goods read them back from the
    // shop to tell whether they are sold out.
    shop.shopBuyNum = buyNum;
    shop.goodsItemList = rows.map((row) => new ShopGoodsItem(row, shop));
    shop.SortGoodItem();
  }

  SendExchangeShopInit(shopId: number, done: () => void): void {
    this.wantedShopId = shopId;
    this.request.req_Init(shopId, ({ exchangeShopVoList }) => {
      // If shop 3 and then shop 5 is asked for, a reply about 3 is dropped together with its
      // `done`, so a caller cannot count on being called back.
      if (shopId !== this.wantedShopId) return;
      this.SetExchangeShopData(shopId, exchangeShopVoList);
      this.ExchangeShopData.closeTime = exchangeShopVoList.closeTime;
      done();
    });
  }

  SendExchangeShopRefresh(shopId: number): void {
    const { purchase } = GameLogic.Modules.User;
    // A function, because the price is read twice: now, as the player sees it, and again when the
    // request runs its test.
    const price = () => purchase.GetPurchase(shopId)?.NextPurchaseCfg;
    const shown = price();
    const onReply: OnReply<'exchangeShop.refresh'> = ({ exchangeShopVoList, deltaItems }) => {
      // Goods are replaced only if this shop is still held. The items and the purchase count are
      // booked in either case, since the refresh has taken place.
      if (shopId === this.ExchangeShopData.shopId) this.SetExchangeShopData(shopId, exchangeShopVoList);
      GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
      purchase.AddPurchase(shopId, 1);
      EventMgr.emit(EventID.EXCHANGESHOP_REFRESHGOODS);
    };
    // The test holds while the next price is the very row seen at the tap. A completed refresh
    // adds to the purchase count, which can move the price on for a second tap that is still
    // waiting.
    this.request.req_Refresh(shopId, onReply, () => price() === shown);
  }

  SendBuyExchangeShopItem(shopId: number, goods: string[], done: () => void): void {
    this.request.req_Exchange(shopId, goods, ({ exchangeShopVoList, deltaItems }) => {
      const shop = this.ExchangeShopData;
      // Only the counts are taken from the reply; the goods stay the same objects and see the new
      // counts through the shop.
      if (shopId === shop.shopId) shop.shopBuyNum = exchangeShopVoList.buyNum;
      if (this.ExchangeShopCfg(shopId)?.function_id === Function_ID.Guild_1019) deliverToGuild(deltaItems);
      else PropUtil.ShowRewardPanel_AddBag(deltaItems);
      // Sorted after the counts are updated, so that goods which have just reached their limit
      // move to the end.
      shop.SortGoodItem();
      EventMgr.emit(EventID.EXCHANGESHOP_REFRESHGOODS);
      done();
    });
  }
}

/** The buyer pays, and the guild gets the goods. */
function deliverToGuild(deltaItems: readonly string[]): void {
  // Negative counts are the cost and go to the player's bag, positive ones go to the guild. Deltas
  // of -50 of item 7 and +2 of item 9 take 50 from the bag and add 2 to the stock.
  const deltas = PropUtil.GetPropCount_ByString_Array(deltaItems);
  GameLogic.Modules.Bag.UpdateItems_ByPC_arr(deltas.filter(({ count }) => count < 0));
  // The guild's own list is changed in place. Without guild data the gains land in a temporary
  // array and are not kept.
  const stock = GameLogic.Modules.Guild.guildData?.guildItemList ?? [];
  for (const { itemId, count } of deltas.filter((delta) => delta.count > 0)) {
    const entry = stock.find((each) => each.itemId === itemId);
    if (entry) entry.count += count;
    else stock.push({ itemId, count });
  }
}
