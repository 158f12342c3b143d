/*
 * Shows what one order asks for and pays, with a single button whose meaning depends on the
 * order's state. InitOrder fills the whole panel, whereas a change in the bag goes through
 * showState alone and refreshes the stored state, the caption and the count. A press acts on that
 * stored state: it leads off to make the flowers, offers to pay a ticket or hands the order in.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { JumpStartID } from '@/core/jump/Jump';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component, director, type Label, type Node } from '@/engine';
import type { Flower_PropImgSimple } from '@/game/flowers/pictures/Flower_PropImgSimple';
import type { Prop_NumberLabel } from '@/game/items/Prop_NumberLabel';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import { UIManager } from '@/ui/UIManager';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { showEach } from '@/widgets/showEach';
import { type OrderInfo as Order, OrderState } from '../CustomerOrder';
import { ShopGuide } from '../shopGuides';

export interface OrderInfoParts {
  readonly flower: Flower_PropImgSimple;
  readonly txtName: Label;
  readonly txtNum: Prop_NumberLabel;
  readonly rewardList: readonly Prop_TotalItem[];
  /** The ticket that brings the customer at once. */
  readonly consumeNode: Node;
  readonly consumeIcon: Prop_TotalItem;
  readonly btnOk: SimpleButton;
  /** Has no action: an order cannot be refused. */
  readonly btnCanel: SimpleButton;
}

/**
 * The Record type demands an entry for each state, so a state added to OrderState does not compile
 * until it has a caption here.
 */
const CAPTIONS: Readonly<Record<OrderState, string>> = {
  [OrderState.NoOrder]: '',
  [OrderState.OrderNotSubmit]: '前往制作',
  [OrderState.OrderCanSubmit]: '提交',
  [OrderState.OrderSpeedUp]: '立即到达',
};
const SUBMIT_STEP = 3;

/**
 * A function, so that the item id is looked up at each use and not while the module loads.
 */
const oneTicket = () => ({ itemId: GameLogic.Modules.Global.NpcOrder_RestTime_ItemID, count: 1 });

/** What a customer asks for and pays, and the one thing that the player can do about it now. */
export class OrderInfo extends Component<OrderInfoParts> {
  private state = OrderState.NoOrder;
  private order: Order | undefined;

  override onLoad(): void {
    this.parts.btnOk.RegisterClickFunction(this.onAction, this);
    listen(this, EventID.BAG_ITEMS_UPDATE, this.onBagChanged);
  }

  InitOrder(state: OrderState, order: Order): void {
    const { flower, txtName, rewardList, consumeNode, consumeIcon } = this.parts;
    this.showState(state, order);
    flower.SetPropID(order.flowerArtId);
    txtName.text = PropUtil.GetPropName(order.flowerArtId);
    showEach(rewardList, order.RewardList, (cell, reward) => cell.SetPropCount_model(reward));
    // Only a customer who is still on the way can be hurried, so the ticket is hidden in the other
    // states.
    consumeNode.active = state === OrderState.OrderSpeedUp;
    if (consumeNode.active) consumeIcon.SetPropCount_model(oneTicket());
  }

  private showState(state: OrderState, order: Order): void {
    const { btnOk, txtNum } = this.parts;
    // This has to compare before the fields below are overwritten. A bag update that changes
    // neither the order nor the state leaves the button's touches alone.
    if (order.id !== this.order?.id || state !== this.state) director.touches.renew(btnOk.node);
    this.order = order;
    this.state = state;
    btnOk.SetLabal(localize(CAPTIONS[state]));
    txtNum.SetPropIdAndNeedCount(order.flowerArtId, order.count);
  }

  private onBagChanged(): void {
    // The state is worked out again because new items can make an order ready to submit. Before
    // the first InitOrder there is nothing to refresh.
    if (this.isRunning && this.order) this.showState(GameLogic.Modules.CustomerOrder.State(this.order), this.order);
  }

  private onAction(): void {
    if (!this.order) return;
    if (this.state === OrderState.OrderNotSubmit) goMake(this.order);
    else if (this.state === OrderState.OrderSpeedUp) this.offerTicket(this.order);
    else void this.submit(this.order);
  }

  private offerTicket({ position }: Order): void {
    const ticket = oneTicket();
    // A declined confirmation sends nothing.
    const onAnswer = (confirmed: boolean) => confirmed && GameLogic.Modules.CustomerOrder.SendOrderSpeedUp(position);
    if (PropUtil.canPay(ticket)) TipsUtil.ShowCostConfirm('是否消耗;加速时间', ticket, onAnswer, this);
  }

  private async submit({ position }: Order): Promise<void> {
    const { TriggerGift, CustomerOrder, Guide } = GameLogic.Modules;
    // A false answer here ends the submit before any request is sent.
    if (!TriggerGift.ShowMonthCardPropView()) return;
    const from = UIManager.Instance.Convert2UIViewPos(this.parts.btnOk.node);
    // The guide moves on only after a submit that succeeded, so a failed one leaves it at its
    // step.
    if (await CustomerOrder.SendOrderSubmit(position, from)) Guide.checkUINextStep(ShopGuide.Customer, SUBMIT_STEP);
  }
}

function goMake({ flowerArtId, count, IHava }: Order): void {
  // Asks only for what is still missing: a count of 5 with an IHava of 2 passes 3.
  GameLogic.Modules.Jumpto.UIViewJumpTo(JumpStartID.NpcOrder, { Params1: flowerArtId, Params2: count - IHava });
}
