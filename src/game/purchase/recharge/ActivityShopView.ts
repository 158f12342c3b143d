/*
 * Fills the recharge shop and switches its pages. Entering builds the tabs from the running
 * activities and picks one; the tab callback turns the page nodes on or off and starts a load,
 * which chooses its data by the feature of the selected tab. Loads that wait for a reply check
 * afterwards that the view is still valid, since it may have closed in the meantime. The selected
 * index is the one source for what is on show, so no separate field for the current page has to be
 * kept in step.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { Node, VirtualList } from '@/engine';
import type { ActivityData } from '@/game/activity/ActivityData';
import { ActivityShowType } from '@/game/activity/activityApi';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import { ActivityShop_RedPoint } from '../ActivityShop_RedPoint';
import type { BonusCard } from '../cards/BonusCard';
import type { ListTab } from '../ListTab';
import { productsOf } from '../products';
import { type ActivityShop_GiftItem, type GiftBinding, GiftType } from './ActivityShop_GiftItem';
import type { AD_ProgressReward } from './AD_ProgressReward';
import type { RechargeItem } from './RechargeItem';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** The view that sent the player here; not read. */
    [ViewType.ActivityShopView]: { id: ViewType } | undefined;
  }
}

export interface ActivityShopViewParts {
  readonly bg: UIView_cdn_res;
  readonly tglGorup: VirtualList<ListTab>;
  readonly rechargeNode: Node;
  readonly rechargeList: VirtualList<RechargeItem>;
  readonly giftNode: Node;
  readonly giftList: VirtualList<ActivityShop_GiftItem>;
  readonly bonusCard: BonusCard;
  readonly adProgress: AD_ProgressReward;
}

/**
 * The features whose packs share `giftList`. The advert feature is one of them, but its packs come
 * from the AD module after a reply, so `load` has to test for it before its general gift branch.
 */
const GIFT_TABS: readonly number[] = [
  Function_ID.DirectPurchaseGift_1046,
  Function_ID.DrawCardGift_1054,
  Function_ID.ADGift_1049,
];

/** The recharge shop: a tab for each running shop activity. */
export class ActivityShopView extends UIViewBase<ActivityShopViewParts, ViewType.ActivityShopView> {
  private readonly activity = GameLogic.Modules.Activity;
  /**
   * Empty until the activities are known. That emptiness lets the ACTIVITY_TOTAL_INIT listener
   * build the tabs late; once they are there, the same event leaves the player's choice alone.
   */
  private tabs: readonly ActivityData[] = [];
  /** The products whose doubled first purchase is used up. */
  private firstDouble: number[] = [];

  /**
   * Read anew from the selected index on each use, so a load can ask after its reply whether its
   * tab is still on show. Undefined when there is no tab at that index.
   */
  private get shownFeature(): number | undefined {
    return this.tabs[this.parts.tglGorup.selectedIndex]?.unlockId;
  }

  override OnEnterStart(): void {
    this.parts.tglGorup.onSelect = () => this.showTab();
    // The calendar may come later than the tap.
    listen(this, EventID.ACTIVITY_TOTAL_INIT, () => this.tabs.length === 0 && this.OnEnterDone());
    // Only the data of the page on show is fetched again; the tabs and the selection stay as they
    // are.
    listen(this, EventID.CAUGHT_UP, this.load);
    // A cell that is filled again must not bring back the badge of a product bought since.
    listen(this, EventID.RECHARGE_DONE_UPDATE, ({ Params1 }) => this.firstDouble.push(Params1));
  }

  override OnEnterDone(): void {
    const { tglGorup } = this.parts;
    this.tabs = this.activity.getActiveDatasbyShowType(ActivityShowType.RechargeTab);
    // A wish of 0 falls back to the recharge tab just like a missing one, because of `||`.
    const wanted = this.activity.ActivityShopTabID || Function_ID.Recharge_1043;
    // `findIndex` gives -1 when the wanted feature has no running tab, and `Math.max` makes that
    // 0, the first tab. A wanted tab in third place gives 2.
    const index = Math.max(
      0,
      this.tabs.findIndex(({ unlockId }) => unlockId === wanted),
    );
    tglGorup.show(this.tabs, (tab, { name, unlockId }) => {
      tab.SetLabal(name);
      tab.getComponent(ActivityShop_RedPoint)?.SetFunctionID(unlockId);
    });
    tglGorup.scrollTo(index);
    tglGorup.selectedIndex = index;
  }

  private showTab(): void {
    const { bg, rechargeNode, bonusCard, giftNode, adProgress } = this.parts;
    const feature = this.shownFeature;
    if (feature === undefined) return;
    rechargeNode.active = feature === Function_ID.Recharge_1043;
    bonusCard.node.active = feature === Function_ID.BonusCard_FlowerShop_1029;
    giftNode.active = GIFT_TABS.includes(feature);
    // The advert tab shows two parts at once: this progress bar and the gift list, which the line
    // for `giftNode` has already turned on.
    adProgress.node.active = feature === Function_ID.ADGift_1049;
    void bg.SetResURL(`activity/activityshopview/${feature}`);
    // The gift tabs share a list, and the packs of another must not stand here until the reply.
    this.showGifts([]);
    this.load();
  }

  private load(): void {
    const feature = this.shownFeature;
    if (feature === Function_ID.Recharge_1043) void this.loadDiamonds();
    else if (feature === Function_ID.BonusCard_FlowerShop_1029) void this.loadCards();
    else if (feature === Function_ID.ADGift_1049) void this.loadAdGifts();
    else if (feature !== undefined && GIFT_TABS.includes(feature))
      this.showGifts(productsOf(feature).map((gift) => ({ gift, type: GiftType.Pay })));
  }

  private async loadDiamonds(): Promise<void> {
    const firstDouble = await this.activity.req_Game_FirstDoubleInit();
    // Without a reply the earlier list is kept and the cells are not refilled.
    if (!firstDouble || !this.isValid) return;
    this.firstDouble = firstDouble;
    // The callback reads the field and not the local constant, so products added by the purchase
    // listener count when a cell is filled later. With [3, 5] in the field, row 5 gets no badge
    // and row 4 does.
    this.parts.rechargeList.show(productsOf(Function_ID.Recharge_1043), (cell, row) =>
      cell.InitRecharge(row, !this.firstDouble.includes(row.id)),
    );
  }

  private async loadCards(): Promise<void> {
    // The card is filled only after a successful reply, and the red point is checked last.
    if (!(await this.activity.req_ActivityShop_BonusCardInit()) || !this.isValid) return;
    this.parts.bonusCard.InitBonusCard();
    RedPointUtil.Check(RedpointID.RD_BonusesCard);
  }

  private async loadAdGifts(): Promise<void> {
    const { AD } = GameLogic.Modules;
    if (!(await AD.req_ADGiftInit()) || !this.isValid) return;
    this.parts.adProgress.InitRewards();
    // The progress bar has its own node and may be filled on any tab. The gift list is shared, so
    // a late reply must not put advert packs under a tab chosen in the meantime.
    if (this.shownFeature !== Function_ID.ADGift_1049) return;
    this.showGifts(AD.GetADConfigList(Function_ID.ADGift_1049).map((gift) => ({ gift, type: GiftType.Advert })));
  }

  private showGifts(gifts: readonly GiftBinding[]): void {
    this.parts.giftList.show(gifts, (cell, gift) => cell.InitGift(gift));
  }
}
