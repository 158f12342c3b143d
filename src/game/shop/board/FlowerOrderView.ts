/*
 * Shows the order board and turns the slots' clicks into requests to the `FlowerOrder` module. On
 * entry it draws whatever the module holds and loads the board if there is none; later,
 * `FLOWERORDER_REFRESHORDER` redraws a single slot and `CAUGHT_UP` reloads everything. Slots are
 * created on first need and kept by position, so repeated draws reuse them. Clicks travel from a
 * slot through `submit`, `refresh` or `ad`, and both deliveries and watched adverts end in
 * `serve`.
 */
import { Dictionary } from '@/base/Dictionary';
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { confirmUnlessSilenced } from '@/core/tips/confirmUnlessSilenced';
import { Tip_TodayHintEnum } from '@/core/tips/Tip_TodayHintEnum';
import { Function_ID } from '@/core/unlock/Function_ID';
import { director, type Label, type Node, type RichText } from '@/engine';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { PropUtil } from '@/game/items/PropUtil';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { OrderData } from '../FlowerOrderModel';
import { AdStatus } from '../shopApi';
import { ShopGuide } from '../shopGuides';
import type { FlowerOrder_Item, FlyList } from './FlowerOrder_Item';
import type { FlowerOrder_ProgressReward } from './FlowerOrder_ProgressReward';
import type { FlowerOrder_RewardTips } from './FlowerOrder_RewardTips';

export interface FlowerOrderParts {
  readonly progressReward: FlowerOrder_ProgressReward;
  readonly orderItemContent: Node;
  readonly oriitem: () => FlowerOrder_Item;
  /** Shown in place of the slots when the board could not be loaded. */
  readonly emptyNode: Node;
  /** The line of the free refreshes, and the price that replaces it. */
  readonly refreshInfo1: RichText;
  readonly refreshInfo2: Node;
  readonly refreshIcon: PropImgSimple;
  readonly refreshCost: Label;
  readonly rewardTip: FlowerOrder_RewardTips;
}

const Step = { FirstOrder: 3, SecondOrder: 4 } as const;

/** The board of flower orders, as the module holds it. */
export class FlowerOrderView extends UIViewBase<FlowerOrderParts, ViewType.FlowerOrderView> {
  /**
   * The source of all order data. The view keeps only slots, so every draw reads the module's
   * present state.
   */
  private readonly _manager = GameLogic.Modules.FlowerOrder;
  /** By position. */
  private readonly _itemMap = new Dictionary<number, FlowerOrder_Item>();

  override OnEnterStart(): void {
    listen(this, EventID.FLOWERORDER_REFRESHORDER, this.onOrderChanged);
    listen(this, EventID.FlowerOrder_showProgressRewardOnTip, ({ Params1, Params2 }) =>
      this.parts.rewardTip.Show(Params1, Params2),
    );
  }

  override OnEnterDone(): void {
    // Drawn before loading: a board already held appears at once, and without one the empty hint
    // shows until the load ends.
    this.drawBoard();
    // The page may be closed while the load runs, hence the `isValid` check before drawing.
    const reload = () => void this._manager.load().then(() => this.isValid && this.drawBoard());
    if (!this._manager.totalOrderData) reload();
    listen(this, EventID.CAUGHT_UP, reload);
  }

  private drawBoard(): void {
    const { progressReward, emptyNode } = this.parts;
    const board = this._manager.totalOrderData;
    emptyNode.active = !board;
    progressReward.node.active = board !== undefined;
    // Without a board there is nothing to place, so slots, tutorial marks and the refresh line are
    // left alone.
    if (!board) return;
    const boxes = GameLogic.Modules.ProgressReward.getProgressRewardArray(Function_ID.FlowerOrder_1004) ?? [];
    // Sorted as a copy, since `sort` works in place and would reorder the array that the
    // `ProgressReward` module handed out.
    progressReward.InitRewards([...boxes].sort((a, b) => a.target_value - b.target_value));
    for (const order of board.orderList.values()) this.slotAt(order.position).SetOrderData(order);
    // Has to follow the loop above, because the marks are set on buttons of slots that must exist
    // by then.
    this.markTutorialButtons();
    this.drawRefreshLine();
  }

  private submit({ position }: OrderData, rewards: FlyList): void {
    // The guide moves on in the callback, so a delivery that is stopped before its reply completes
    // no step.
    this.serve(position, rewards, () => {
      // The later step first, or one order would complete both.
      GameLogic.Modules.Guide.checkUINextStep(ShopGuide.Orders, Step.SecondOrder);
      GameLogic.Modules.Guide.checkUINextStep(ShopGuide.Orders, Step.FirstOrder);
    });
  }

  private ad(position: number, status: AdStatus, rewards: FlyList): void {
    // A slot calls this in two cases. With the advert already watched, the order is delivered;
    // otherwise an advert has just been shown, and that is reported first.
    if (status === AdStatus.Watched) this.serve(position, rewards);
    else this._manager.send_adStatus(position);
  }

  /** Without a price in the tables, the server has the last word. */
  private refresh(position: number): void {
    // Read once, so the bag check, the question to the player and the request all use the same
    // price.
    const price = this._manager.refreshPrice;
    // The last argument starts this method over, so another attempt reads the price afresh and
    // checks the bag again.
    const send = () => this._manager.send_refresh(position, price, () => this.isValid && this.refresh(position));
    if (!price) send();
    else if (!GameLogic.Modules.Bag.checkIsEnough(price.itemId, price.count)) PropUtil.ShowPropTip(price);
    else confirmUnlessSilenced(Tip_TodayHintEnum.FlowerOrderRefresh, '确定消耗;刷新订单吗？', price, send);
  }

  private serve(position: number, rewards: FlyList, onServed?: () => void): void {
    // A false result ends the call here: nothing is sent, and neither rewards nor tutorial steps
    // follow.
    if (!GameLogic.Modules.TriggerGift.ShowMonthCardPropView()) return;
    const onReply = () => {
      // Runs even if the page has closed meanwhile, so tutorial progress is not lost. Only the
      // flying rewards need a live page.
      onServed?.();
      if (this.isValid) PropUtil.ShowRewardFly(rewards);
    };
    // Several orders may lack the same, and one tip is enough.
    const mayTell = () => this.isValid && !UIManager.Instance.checkIsOpened(ViewType.PropTipView);
    // `mayTell` is evaluated when the lack is reported, not when the request is sent, so a tip
    // opened in between is taken into account.
    this._manager.send_orderComplete(position, onReply, (lacking) => mayTell() && PropUtil.ShowPropTip(lacking));
  }

  private slotAt(position: number): FlowerOrder_Item {
    return this._itemMap.get(position) ?? this.addSlot(position);
  }

  private addSlot(position: number): FlowerOrder_Item {
    const slot = this.parts.oriitem();
    // The methods are passed unbound; the slot binds them to the last argument.
    slot.RegisterCallBack(this.submit, this.refresh, this.ad, this);
    this.parts.orderItemContent.addChild(slot.node);
    this._itemMap.add(position, slot);
    return slot;
  }

  private markTutorialButtons(): void {
    const [first, second] = this._itemMap.values();
    // With fewer than two slots neither button is marked.
    if (!first || !second) return;
    GameLogic.Modules.Guide.addUICatch(ShopGuide.Orders, [Step.FirstOrder], first.commitBtn.node);
    GameLogic.Modules.Guide.addUICatch(ShopGuide.Orders, [Step.SecondOrder], second.commitBtn.node);
  }

  private onOrderChanged({ Params1: order }: EventPayload<EventID.FLOWERORDER_REFRESHORDER>): void {
    // Comes before the slot lookup, so the refresh line is updated even when the order has no slot
    // yet.
    this.drawRefreshLine();
    const slot = this._itemMap.get(order.position);
    if (!slot) return;
    director.touches.renew(slot.node);
    slot.SetOrderData(order);
  }

  private drawRefreshLine(): void {
    const { refreshInfo1, refreshInfo2, refreshIcon, refreshCost } = this.parts;
    const { freeRefreshes, freeRefreshesLeft: left, refreshPrice: price } = this._manager;
    refreshInfo1.node.active = left > 0;
    // With 2 of 5 free refreshes left the line ends in "2/5".
    refreshInfo1.text = `${localize('免费刷新')} ${left}/${freeRefreshes}`;
    refreshInfo2.active = price !== undefined;
    // The price row is hidden at this point, so its old icon and amount can stay.
    if (!price) return;
    refreshIcon.SetPropID(price.itemId);
    refreshCost.text = price.count;
    refreshCost.color = PropUtil.GetColorFormat_ByItemid(price.itemId, price.count).color;
  }
}
