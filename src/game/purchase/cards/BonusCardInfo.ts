/*
 * Draws the panel of one card and answers its buttons. InitBonus does the drawing and keeps the
 * card object, so that later events can draw the panel again from it. A tap on the recharge button
 * while a reward waits comes back as an event that both panels hear; the panel whose payId matches
 * sends the claim. A finished claim and a finished purchase both lead to InitBonus with the same
 * object, so the new state has to be in that object by then.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { CellRow } from '@/widgets/CellRow';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { BonusCardData } from '../ActivityShopData';
import { PayState } from '../PayState';
import { CardID, CardRewardState } from '../purchaseApi';
import type { RechargeButton } from '../RechargeButton';
import { type BonusTip, BonusTipType } from './BonusTip';

/** One item of the daily reward; `get` marks it as claimed. */
export interface DailyRewardCell {
  readonly node: Node;
  readonly item: Prop_TotalItem;
  readonly get: Node;
}

export interface BonusCardInfoParts {
  readonly btnCheck: SimpleButton;
  /** What the purchase gives at once. */
  readonly reward: Prop_TotalItem;
  readonly txtNum: Label;
  readonly rewardList: CellRow<DailyRewardCell>;
  readonly btnRecharge: RechargeButton;
  readonly btnShop?: SimpleButton;
  readonly bonusTip: BonusTip;
}

/** Once today's reward is claimed, the month card can be bought again. */
function payStateOf({ id, hasBuy, isRewardWaiting }: BonusCardData): PayState {
  // Comes first, so that a bought lifetime card gives Claimable while its reward waits and Claimed
  // only afterwards.
  if (isRewardWaiting) return PayState.Claimable;
  return hasBuy && id === CardID.Lifetime ? PayState.Claimed : PayState.Buy;
}

/** The panel of a card that is sold. */
export class BonusCardInfo extends Component<BonusCardInfoParts> {
  private card: BonusCardData | undefined;

  override onLoad(): void {
    this.parts.btnCheck.RegisterClickFunction(this.OnShowTip_ClickCallBack, this);
    this.parts.btnShop?.RegisterClickFunction(this.OnJumpToShop_ClickCallBack, this);
    listen(this, EventID.RECHARGE_DRAWSTATE_CALLBACL, this.OnRechargeState_EventCallBack);
    listen(this, EventID.RECHARGE_DONE_UPDATE, this.OnPayDone_EventCallBack);
  }

  InitBonus(card: BonusCardData): void {
    const { reward, txtNum, btnRecharge } = this.parts;
    // The second entry of the product's reward is the one shown as the instant gain. For a reward
    // of two entries whose second has a count of 300, the text is `X300`. With a single entry or
    // no product `instant` is undefined, and the cell and its count disappear.
    const [, instant] = PropUtil.GetPropCount_ByConfigObjectParamArr(card.product?.reward ?? []);
    this.card = card;
    reward.node.active = instant !== undefined;
    if (instant) reward.SetPropID(instant.itemId);
    txtNum.text = instant ? `X${instant.count}` : '';
    // A card without a product cannot be sold, so its button is hidden, though SetPay still runs
    // for it.
    btnRecharge.node.active = card.product !== undefined;
    btnRecharge.SetPay(card.payId, payStateOf(card));
    this.RefreshReward(card);
  }

  /**
   * The daily reward is claimed as a whole, so one state sets the ticks of all its items alike.
   */
  private RefreshReward({ bonusesCfg, rewardState }: BonusCardData): void {
    this.parts.rewardList.fill(PropUtil.GetPropCount_ByConfigObjectParamArr(bonusesCfg.reward), (cell, item) => {
      cell.item.SetPropCount_model(item);
      cell.get.active = rewardState === CardRewardState.Claimed;
    });
  }

  private OnRechargeState_EventCallBack({ Params1, Params2 }: EventPayload<EventID.RECHARGE_DRAWSTATE_CALLBACL>): void {
    const { card } = this;
    // Stops events from the other card's button and those that come before InitBonus has stored a
    // card. Checking for Claimable matters because RechargeButton also emits its greyed states.
    if (card?.payId !== Params1 || Params2 !== PayState.Claimable) return;
    GameLogic.Modules.Activity.req_ActivityShop_BonusCardReward(card.id, () => this.isValid && this.InitBonus(card));
  }

  private OnPayDone_EventCallBack({ Params1 }: EventPayload<EventID.RECHARGE_DONE_UPDATE>): void {
    if (this.card?.payId === Params1) this.InitBonus(this.card);
  }

  private OnJumpToShop_ClickCallBack(): void {
    const params = GameLogic.Modules.ExchangeShop.ExchangeShopIDList(ViewType.ActivityShopView);
    UIManager.Instance.Open(ViewType.ExchangeShopView, { params });
  }

  private OnShowTip_ClickCallBack(): void {
    if (!this.card) return;
    // Picks the place beside the tapped panel, as the lifetime card is the lower of the two.
    const type = this.card.id === CardID.Lifetime ? BonusTipType.Lower : BonusTipType.Upper;
    this.parts.bonusTip.InitTip(type, this.card.bonusesCfg.des);
  }
}
