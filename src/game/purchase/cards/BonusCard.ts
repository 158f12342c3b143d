/*
 * Runs the page's two tabs. InitBonusCard registers the handlers, after which a toggle that turns
 * on leads to RefreshCardData, which shows that tab's body, fills it from ActivityShopDt and sets
 * the banner. The draw button claims the welfare and goes grey when the claim's callback runs. The
 * page keeps no copy of the card data but reads it again at each refresh.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Node } from '@/engine';
import type { RewardRow } from '@/game/items/RewardRow';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { showEach } from '@/widgets/showEach';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import { CardID, CardRewardState } from '../purchaseApi';
import type { BonusCardInfo } from './BonusCardInfo';
import type { BonusCard_ProgressReward, BonusCard_ProgressRewardTip } from './welfareMilestones';

export interface BonusCardParts {
  readonly cardList: readonly BonusCardInfo[];
  readonly bonusCardNode: Node;
  readonly flowerShopCardNode: Node;
  readonly progressReward: BonusCard_ProgressReward;
  readonly rewardTip: BonusCard_ProgressRewardTip;
  readonly rewardList: RewardRow;
  readonly btnDraw: SimpleButton;
  /**
   * Order counts: onEnable opens the first, and InitBonusCard ties each position to its tab.
   */
  readonly tglGroup: readonly [cards: SimpleToggle, welfare: SimpleToggle];
  readonly bg_res: UIView_cdn_res;
}

enum CardTab {
  Cards = 1,
  Welfare = 2,
}

/** The recharge shop's page of the privilege cards and of the shop's daily welfare. */
export class BonusCard extends Component<BonusCardParts> {
  private readonly activity = GameLogic.Modules.Activity;

  /** The answer may also come anew, and then the open tab stays open. */
  InitBonusCard(): void {
    const { tglGroup, btnDraw } = this.parts;
    const [cards, welfare] = tglGroup;
    cards.RegisterToggleFunction((isOn) => this.RefreshCardData(isOn, CardTab.Cards), this);
    welfare.RegisterToggleFunction((isOn) => this.RefreshCardData(isOn, CardTab.Welfare), this);
    btnDraw.RegisterClickFunction(this.OnBonusCardReward_ClickCallBack, this);
    // Has to follow the registrations above, since the toggle handlers are what fills the open
    // tab. If the welfare tab is on it is checked again; otherwise the cards are chosen.
    (welfare.isCheck ? welfare : cards).isCheck = true;
  }

  /** Whoever comes from another page of the shop starts on the first tab. */
  override onEnable(): void {
    this.parts.tglGroup[0].isCheck = true;
  }

  override onLoad(): void {
    listen(this, EventID.ACTIVITY_BONUSCARD_PROGRESSREWARD_TIP, this.OnShowRewardTip_EventCallBack);
  }

  private RefreshCardData(isOn: boolean, tab: CardTab): void {
    // A toggle that turns off has nothing to do, because the one that turns on sets both bodies.
    // The result is therefore the same whichever of the two reports first.
    if (!isOn) return;
    this.parts.bonusCardNode.active = tab === CardTab.Cards;
    this.parts.flowerShopCardNode.active = tab === CardTab.Welfare;
    if (tab === CardTab.Cards) this.RefreshCardDataList();
    else this.RefreshSmallShop();
  }

  private RefreshCardDataList(): void {
    // The welfare comes in the same list but has a tab of its own, so it must not take up one of
    // the panels.
    const forSale = this.activity.ActivityShopDt.bonusCard.filter(({ id }) => id !== CardID.Welfare);
    showEach(this.parts.cardList, forSale, (panel, card) => panel.InitBonus(card));
    void this.parts.bg_res.SetResURL('activity/activityshopview/bounsCardBG');
  }

  private RefreshSmallShop(): void {
    const { progressReward, rewardList, bg_res } = this.parts;
    const welfare = this.activity.ActivityShopDt.card(CardID.Welfare);
    progressReward.InitRewards();
    // Whatever is not Waiting counts as claimed. That includes a welfare card absent from the
    // data, for which the button is greyed as well.
    this.showClaimed(welfare?.rewardState !== CardRewardState.Waiting);
    // The reward depends on the shop's present level; without a config row for it the list is
    // shown empty.
    rewardList.show(GameLogic.Modules.ShopUpgrade.GetCurrentShopLvCfg()?.privilege_card_reward ?? []);
    void bg_res.SetResURL('activity/activityshopview/flowershopCardBG');
  }

  private OnShowRewardTip_EventCallBack(tip: EventPayload<EventID.ACTIVITY_BONUSCARD_PROGRESSREWARD_TIP>): void {
    this.parts.rewardTip.Show1(tip.Params1, tip.Params2);
  }

  private OnBonusCardReward_ClickCallBack(): void {
    this.activity.req_ActivityShop_BonusCardReward(CardID.Welfare, () => {
      // The answer can come after the page has been destroyed, and its parts must not be touched
      // then.
      if (this.isValid) this.showClaimed(true);
    });
  }

  private showClaimed(isClaimed: boolean): void {
    this.parts.btnDraw.SetEnableWithGray(!isClaimed);
    this.parts.btnDraw.SetLabal(localize(isClaimed ? '已领取' : '领取'));
  }
}
