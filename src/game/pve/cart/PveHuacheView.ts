/*
 * Shows what the flower cart has earned, what it yields per hour and what its next upgrade costs,
 * and sends the claim and the upgrade to the server through the Pve module. The cart's data stays
 * in that module and is read again at each use; the view itself keeps just the parsed list of
 * earnings. A tour update, a change in the bag and a successful claim all end in refreshAll, which
 * redraws everything. A timer started at the end of the opening rewrites the remaining time
 * between those refreshes.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { CJTable } from '@/config/CJTable';
import { firstAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import type { Label, Node, RichText, VirtualList } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { PropUtil } from '@/game/items/PropUtil';
import type { RewardRow } from '@/game/items/RewardRow';
import { renewIfShort } from '@/game/items/renewIfShort';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { cartTimeText } from '../cartTimeText';
import type { PveHuacheData } from '../PveHuacheData';
import { levelRewardItems } from './levelRewardItems';

export interface PveHuacheParts {
  /** The earnings that wait. */
  readonly list: VirtualList<Prop_TotalItem>;
  readonly nothingYet: Node;
  readonly getRewardBtn: SimpleButton;
  readonly updateBtn: SimpleButton;
  /** Shows the odds of the random output. */
  readonly btn3: SimpleButton;
  readonly lefticon: PropImgSimple;
  readonly leftRewardLab: Label;
  readonly rightRewardLab: Label;
  readonly lvLab: Label;
  readonly lastTimeLab: Label;
  readonly costItem: Prop_TotalItem;
  readonly costLab: RichText;
  readonly carbtn: SimpleButton;
  /** The strip of the next level's reward, and its cells. */
  readonly topcontent: SimpleButton;
  readonly topRewards: RewardRow;
}

const ENOUGH = '#29B62C';
const SHORT = '#DA5A57';

/** The flower cart: its earnings, its output and its upgrade. */
export class PveHuacheView extends UIViewBase<PveHuacheParts, ViewType.PveHuacheView> {
  private readonly manager = GameLogic.Modules.Pve;
  /** As they were at the opening, or after the last claim. */
  private earnings: readonly PropCount_Model[] = [];

  private get cart(): PveHuacheData | undefined {
    return this.manager.HuacheData;
  }

  private get cost(): PropCount_Model | undefined {
    // Undefined at the top level, where there is nothing left to pay for, and also while the cart
    // is absent. showCost and upgradeFlowerCar both take undefined to mean that no upgrade is on
    // offer.
    return this.manager.isHuaCheLvMax ? undefined : firstAmount(this.cart?.CurrentLevelCfg?.upgrade_cost);
  }

  override OnEnterStart(): void {
    const { getRewardBtn, updateBtn, btn3, topcontent, carbtn } = this.parts;
    getRewardBtn.RegisterClickFunction(this.getRewardFunc, this);
    updateBtn.RegisterClickFunction(this.upgradeFlowerCar, this);
    btn3.RegisterClickFunction(this.dropGroupFunc, this);
    topcontent.RegisterClickFunction(this.openNextLevelReward, this);
    carbtn.RegisterClickFunction(this.openNextLevelReward, this);
    listen(this, EventID.Pve_FlushTourData, this.refreshAll);
    // The bag counts too, because showCost compares the price with what the player owns.
    listen(this, EventID.BAG_ITEMS_UPDATE, this.refreshAll);
  }

  override OnEnterDone(): void {
    this.every(1, () => this.loopCount());
    this.refreshAll();
  }

  /**
   * updateData must come before refreshView, which takes the list, the empty hint and the state of
   * the claim button from the parsed earnings.
   */
  private refreshAll(): void {
    this.updateData();
    this.initTopRewards();
    this.refreshView();
    this.loopCount();
  }

  private updateData(): void {
    this.earnings = PropUtil.GetPropCount_ByString_Total(this.cart?.reward);
  }

  private initTopRewards(): void {
    // At level 5 this looks up row 6. At the last level there is no such row, so levelRewardItems
    // gives an empty list and the strip shows no reward.
    const next = this.cart && CJTable.Instance.Config_cruise_car_map.get(this.cart.level + 1);
    this.parts.topRewards.show(levelRewardItems(next));
  }

  private refreshView(): void {
    const { cart } = this;
    // Without a cart the labels and the list stay as they are, while loopCount still writes a
    // remaining time of zero.
    if (!cart) return;
    const { lefticon, leftRewardLab, rightRewardLab, list, nothingYet, lvLab, getRewardBtn } = this.parts;
    lefticon.SetPropID(cart.leftItemId);
    leftRewardLab.text = `${cart.leftRate}/${localize('小时')}`;
    rightRewardLab.text = `${cart.rightRate}/${localize('小时')}`;
    list.show(this.earnings, (cell, item) => cell.SetPropCount_model(item));
    nothingYet.active = this.earnings.length === 0;
    lvLab.text = `LV:${cart.level}`;
    this.showCost();
    getRewardBtn.SetEnableWithGray(this.earnings.length > 0);
  }

  private showCost(): void {
    const { cost } = this;
    const { updateBtn, costItem, costLab } = this.parts;
    // The button, the icon and the price appear and vanish together, so no price is left standing
    // without its button.
    for (const { node } of [updateBtn, costItem, costLab]) node.active = cost !== undefined;
    if (!cost) return;
    const owned = GameLogic.Modules.Bag.getCountByItem(cost.itemId);
    // Just the owned number is coloured: 30 owned for a price of 50 gives 30 in the SHORT colour
    // followed by /50. Owning exactly 50 already counts as enough.
    costLab.text = `<color=${owned >= cost.count ? ENOUGH : SHORT}>${owned}</color>/${cost.count}`;
    costItem.SetPropCount_model(cost);
  }

  private loopCount(): void {
    this.parts.lastTimeLab.text = cartTimeText(this.cart);
  }

  private async getRewardFunc(): Promise<void> {
    const items = await this.manager.req_getHuacheReward();
    // No items means that there is nothing to show, so the view keeps its earnings.
    if (!items) return;
    PropUtil.ShowRewardPanel(items);
    // The view may have been closed during the request. The reward panel opens all the same, but
    // the parts are touched only if they still exist.
    if (this.isValid) this.refreshAll();
  }

  private async upgradeFlowerCar(): Promise<void> {
    if (!this.cost || !PropUtil.canPay(this.cost)) return;
    await this.manager.req_huacheUpLv();
    // The cost is read a second time on purpose: after the request it is worked out from the cart
    // as it stands now, not from the level just paid for. At the top level it is undefined and the
    // list is empty.
    renewIfShort(this.parts.updateBtn.node, this.cost ? [this.cost] : []);
  }

  private openNextLevelReward(): void {
    UIManager.Instance.Open(ViewType.PveHuacheLevelRewardView);
  }

  private dropGroupFunc(): void {
    // The random output belongs to the cart's current level, so the odds shown change with each
    // upgrade that changes this row.
    const row = this.cart?.CurrentLevelCfg;
    if (row) UIManager.Instance.Open(ViewType.DropProbabilityView, { params: row.random_reward });
  }
}
