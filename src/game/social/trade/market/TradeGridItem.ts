/*
 * Draws one stall and turns taps on it into calls of the trade manager. `setData` shows the face
 * for the stall's status, and the button handlers act on whatever stall was set last. Unlocking,
 * withdrawing and buying are confirmed first; collecting a reward is not. After a withdrawal or a
 * collection the cell redraws itself, whereas a selection or an unlock is reported to the handler
 * given to `RegisterClickFunction`, since it concerns the whole shop.
 */
import { wlan } from '@/base/functions';
import { Logger } from '@/base/Logger';
import { localize } from '@/base/localization';
import type { ItemAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Function_ID } from '@/core/unlock/Function_ID';
import { Component, type Label, type Node } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { PropUtil } from '@/game/items/PropUtil';
import { PurchaseFrequencyUtil } from '@/game/player/PurchaseFrequencyUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { StallStatus, type TradeGridData } from '../Trade_Model';

export interface TradeGridItemParts {
  readonly selImg: Node;
  readonly unlockNode: Node;
  readonly unlockBtn: SimpleButton;
  readonly unlockCostImg: PropImgSimple;
  /** The whole face of an empty stall is its button. */
  readonly addNode: SimpleButton;
  readonly showNode: Node;
  readonly itemShow: Prop_TotalItem;
  readonly buyBtn: SimpleButton;
  readonly buyCostImg: PropImgSimple;
  /** Takes the goods down. */
  readonly showNodeSp: SimpleButton;
  readonly rewardNode: Node;
  readonly rewardImg: PropImgSimple;
  readonly rewardCntLab: Label;
  readonly getRewardBtn: SimpleButton;
}

/** One stall, of the player's or of another shop. */
export class TradeGridItem extends Component<TradeGridItemParts> {
  data: TradeGridData | null = null;
  private readonly manager = GameLogic.Modules.tradeManager;
  /** The seller; 0 in the player's own shop. */
  private userId = 0;
  private clickFunc: ((cell?: TradeGridItem) => void) | undefined;

  get isMy(): boolean {
    return this.userId === 0;
  }

  get isChecked(): boolean {
    return this.parts.selImg.active;
  }

  /** Only an own stall that can take goods accepts the mark. */
  set isChecked(checked: boolean) {
    // The request to check is dropped for a stall that can't be filled, so reading `isChecked`
    // back may give false after setting true.
    this.parts.selImg.active = checked && this.isMy && this.data?.canSell === true;
  }

  override onLoad(): void {
    const { unlockBtn, addNode, showNodeSp, getRewardBtn, buyBtn } = this.parts;
    // `this.data` is read at the moment of the tap, because the cell can be given another stall
    // after loading. A tap does nothing without a stall or in the wrong kind of shop. `act.call`
    // supplies `this` to the methods, which are passed unbound.
    const onClick = (button: SimpleButton, where: 'own' | 'other', act: (stall: TradeGridData) => void) =>
      button.RegisterClickFunction(
        () => this.data && this.isMy === (where === 'own') && act.call(this, this.data),
        this,
      );
    onClick(unlockBtn, 'own', this.unlockBtnClick);
    onClick(addNode, 'own', this.addBtnClick);
    onClick(showNodeSp, 'own', this.offSellClick);
    onClick(getRewardBtn, 'own', this.getRewardBtnClick);
    onClick(buyBtn, 'other', this.buyBtnClick);
  }

  /** The handler gets the cell that is to be selected, or nothing after an unlock. */
  RegisterClickFunction(handler: (cell?: TradeGridItem) => void, target: object): void {
    // One handler is held at a time; registering another replaces it.
    this.clickFunc = handler.bind(target);
  }

  /**
   * Leaving out `userId` keeps the present seller, which is what `redraw` relies on.
   */
  setData(stall: TradeGridData | null, userId = this.userId): void {
    const { unlockNode, addNode, showNode, rewardNode } = this.parts;
    this.data = stall;
    this.userId = userId;
    // For a null stall the status is undefined and equals none of the four, so every face is
    // hidden and the cell stays blank.
    unlockNode.active = stall?.status === StallStatus.Locked;
    addNode.node.active = stall?.status === StallStatus.Empty;
    showNode.active = stall?.status === StallStatus.OnSale;
    rewardNode.active = stall?.status === StallStatus.Sold;
    switch (stall?.status) {
      case StallStatus.Locked:
        this.drawLocked(stall);
        break;
      case StallStatus.Empty:
        // With a limit of 10 and 3 listings made, the label ends in 7/10.
        addNode.SetLabal(`${localize('售出次数')}${stall.oddSellTimes}/${this.manager.maxSellCnt}`);
        break;
      case StallStatus.OnSale:
        this.drawOnSale(stall);
        break;
      case StallStatus.Sold:
        // `buyCost` covers the whole lot: 5 units at 20 each show 100.
        this.parts.rewardImg.SetPropID(stall.buyCost.itemId);
        this.parts.rewardCntLab.text = stall.buyCost.count;
    }
  }

  private drawLocked({ position }: TradeGridData): void {
    const { unlockBtn, unlockCostImg } = this.parts;
    const cost = unlockCost(position);
    unlockCostImg.node.active = cost !== undefined;
    if (cost) unlockCostImg.SetPropID(cost.itemId);
    unlockBtn.SetLabal(String(cost?.count ?? ''));
    // Stalls are unlocked in order, so the button is grey on all but the next one.
    // `unlockBtnClick` tests the position again.
    unlockBtn.SetGray(position !== this.manager.canUnlockPos);
  }

  private drawOnSale(stall: TradeGridData): void {
    const { itemShow, buyBtn, buyCostImg, showNodeSp } = this.parts;
    itemShow.SetPropCount_model(stall.toPC());
    buyCostImg.SetPropID(stall.buyCost.itemId);
    buyBtn.SetLabal(String(stall.buyCost.count));
    showNodeSp.node.active = this.isMy;
  }

  /**
   * The order is tested before the price, so a stall further on gives the message even if the
   * player could pay. Without a price nothing is asked.
   */
  private unlockBtnClick({ position }: TradeGridData): void {
    const cost = unlockCost(position);
    if (position !== this.manager.canUnlockPos) Logger.info('请先解锁之前的栏位');
    else if (cost && PropUtil.canPay(cost)) {
      this.ask('您是否消耗{0}x{1}解锁一个店铺摊位？', [cost], () =>
        this.manager.reqUnlock(position, () => this.isValid && this.clickFunc?.()),
      );
    }
  }

  /**
   * A tap on the stall already selected is ignored.
   */
  private addBtnClick({ oddSellTimes }: TradeGridData): void {
    if (oddSellTimes < 1) Logger.info('剩余上架次数不足');
    else if (!this.isChecked) this.clickFunc?.(this);
  }

  private offSellClick({ position }: TradeGridData): void {
    this.ask('您是否取消本次上架？', [], () => this.manager.reqOffSell(position, () => this.redraw()));
  }

  /**
   * Nothing is paid or given up here, so no question is asked.
   */
  private getRewardBtnClick({ position }: TradeGridData): void {
    this.manager.reqReward(position, () => this.redraw());
  }

  private buyBtnClick(stall: TradeGridData): void {
    this.askToBuy(stall, this.userId);
  }

  /**
   * `sellerId` is passed along instead of being read from the cell later, as the cell may show
   * another shop by the time the player answers.
   */
  private askToBuy(stall: TradeGridData, sellerId: number): void {
    if (!PropUtil.canPay(stall.buyCost)) return;
    this.ask('您是否消耗{0}x{1}购买{2}x{3}', [stall.buyCost, stall.toPC()], async () => {
      // The stall is looked up again after the player agrees, since it may have changed meanwhile.
      // The same offer is bought; a different one is asked about anew. If 5 units at 20 have
      // become 3, the second question names 60 and not 100. If the goods are gone, nothing is
      // bought.
      const now = await this.manager.findGoods(sellerId, stall.position);
      if (now?.isSameOffer(stall)) this.manager.reqBuy(stall.position, sellerId);
      else if (now) this.askToBuy(now, sellerId);
    });
  }

  /** Each amount fills two placeholders: its name and its count. */
  private ask(question: string, amounts: readonly ItemAmount[], onYes: () => void): void {
    const values = amounts.flatMap(({ itemId, count }) => [PropUtil.GetPropName(itemId), count]);
    TipsUtil.ShowConfirm(wlan(localize(question), ...values), (confirmed) => confirmed && onYes(), this);
  }

  private redraw(): void {
    // The reply may find the cell destroyed. If the cell has been given another stall since, that
    // one is drawn.
    if (this.isValid) this.setData(this.data);
  }
}

/** A stall without a price cannot be unlocked. */
function unlockCost(position: number): ItemAmount | undefined {
  // The stall's position stands in for the purchase count, so the price depends on the position
  // alone.
  return PurchaseFrequencyUtil.getCostByIdAndCount(Function_ID.Trade_1015, position);
}
