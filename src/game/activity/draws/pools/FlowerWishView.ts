/*
 * Shows the pools on offer as tabs, with the scene, prices and guarantee of the selected one.
 * showTabs joins the calendar's activities to the rows of the draw table and selects a tab;
 * selectCell then stores the row in selectDrawCfg, which the refreshes and the handlers for
 * drawing, shop, odds and skipping read. Bag changes refresh the figures, and catching up fetches
 * counts and calendar anew. A draw button only checks the price and opens the result view.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import type { CJ_draw } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { firstAmount } from '@/config/ConfigUtil';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { ZqLocalSave } from '@/core/ZqLocalSave';
import { ZqLocalSaveKey } from '@/core/ZqLocalSaveKey';
import { type Label, type Node, Skeleton, type VirtualList } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropResItem } from '@/game/items/PropResItem';
import { PropUtil } from '@/game/items/PropUtil';
import { FlowerSpineType, SBLoader } from '@/game/map/SBLoader';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import type { ActivityData } from '../../ActivityData';
import { ActivityShowType } from '../../activityApi';
import { drawCost } from '../drawCosts';
import { STANDARD_POOL } from '../drawsApi';
import type { FlowerWishTab } from './FlowerWishTab';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** The pool to begin with. */
    [ViewType.FlowerWishView]: number | undefined;
  }
}

export interface FlowerWishViewParts {
  readonly cdnbg: UIView_cdn_res;
  readonly list: VirtualList<FlowerWishTab>;
  /** Holds all that belongs to the selected pool. */
  readonly poolNode: Node;
  readonly empty: Node;
  readonly spineContent: Node;
  readonly skipAnimTogle: SimpleToggle;
  readonly btnwish1: SimpleButton;
  readonly btnwish10: SimpleButton;
  readonly costprop1: Prop_TotalItem;
  readonly costprop2: Prop_TotalItem;
  readonly hasprop: PropResItem;
  readonly btnShop: SimpleButton;
  readonly btnDesc: SimpleButton;
  readonly helpBtn: SimpleButton;
  /** The banner of the guaranteed reward, which holds the two texts. */
  readonly lotteryTime: UIView_cdn_res;
  readonly guaranteedTxt: Label;
  readonly txtDes: Label;
}

const STANDARD_LOOK = { background: 'flowerwish/hy_bg_xyhl', shopId: 3011 };
const OTHER_LOOK = { background: 'flowerwish/hy_bg_wmn', shopId: 3010 };
const IN_BLOOM = 'C_C_idle';

/**
 * Undefined for an activity whose featureConfig has no row; showTabs leaves such an activity out.
 */
const poolOf = ({ featureConfig }: ActivityData) => CJTable.Instance.Config_draw_map.get(featureConfig);
const lookOf = ({ id }: CJ_draw) => (id === STANDARD_POOL ? STANDARD_LOOK : OTHER_LOOK);
/**
 * The pool's id is part of the key, so the choice to skip is kept for each pool separately.
 */
const skipKeyOf = ({ id }: CJ_draw) => `${ZqLocalSaveKey.DrawCard}${id}`;

/**
 * Missing entries fall back from left to right: [1, 10] gives 1 and 10, [5] gives 5 and 5, and an
 * empty list gives 1 and 1.
 */
function drawTimesOf({ pool_draw_count: [single = 1, multi = single] }: CJ_draw) {
  return { single, multi };
}

/** The draw pools, one to a tab. The result view makes the draws. */
export class FlowerWishView extends UIViewBase<FlowerWishViewParts, ViewType.FlowerWishView> {
  /** Absent while no pool is on offer. */
  private selectDrawCfg: CJ_draw | undefined;
  /**
   * Number of the newest flower request; an older one that finishes late sees that it differs.
   */
  private latestMidSpine = 0;

  override OnEnterStart(): void {
    const { btnwish1, btnwish10, btnShop, btnDesc, helpBtn, skipAnimTogle } = this.parts;
    btnwish1.RegisterClickFunction(this.onWish1, this);
    btnwish10.RegisterClickFunction(this.onWish10, this);
    btnShop.RegisterClickFunction(this.onOpenShop, this);
    btnDesc.RegisterClickFunction(this.onShowDesc, this);
    helpBtn.RegisterClickFunction(this.OnShowPanelDes, this);
    skipAnimTogle.RegisterToggleFunction(this.onSkipToggled, this);
    listen(this, EventID.BAG_ITEMS_UPDATE, this.refreshPool);
    listen(this, EventID.CAUGHT_UP, this.follow);
    // The calendar may come later than the tap.
    listen(this, EventID.ACTIVITY_TOTAL_INIT, this.showTabs);
    this.showTabs();
  }

  /** A pool that is not on offer gives way to the first tab. */
  private showTabs(): void {
    const { list, poolNode, empty } = this.parts;
    // The current selection goes before the parameter, so a rebuild keeps the player's tab. A
    // parameter of 0 counts as none and leads to the standard pool.
    const wanted = this.selectDrawCfg?.id ?? (this.GetParam() || STANDARD_POOL);
    const tabs = GameLogic.Modules.Activity.getActiveDatasbyShowType(ActivityShowType.DrawPool)
      .flatMap((activity) => {
        const pool = poolOf(activity);
        return pool ? [{ activity, pool }] : [];
      })
      .sort((a, b) => a.pool.sort - b.pool.sort);
    poolNode.active = tabs.length > 0;
    empty.active = tabs.length === 0;
    // Replaced before the list is shown, so that an index is looked up in the same array that
    // fills the cells.
    list.onSelect = (_cell, index) => this.selectCell(tabs[index]?.pool);
    list.show(tabs, (cell, { activity }) => cell.SetData(activity));
    const asked = tabs.findIndex(({ pool }) => pool.id === wanted);
    // If the wanted pool is gone, findIndex gives -1 and the maximum makes it 0, the first tab.
    if (tabs.length > 0) list.selectedIndex = Math.max(0, asked);
  }

  private selectCell(pool: CJ_draw | undefined): void {
    // Rows are compared by identity, which works because they come from the one config map.
    // Reselecting the same pool thus neither reloads the scene nor refreshes the figures.
    if (!pool || pool === this.selectDrawCfg) return;
    const { hasprop, cdnbg, skipAnimTogle } = this.parts;
    // Must come before refreshPool, which reads this field, and before the toggle is set, whose
    // handler saves under the selected pool's key.
    this.selectDrawCfg = pool;
    hasprop.SetPropItem(drawCost(pool.id)?.itemId ?? 0);
    void cdnbg.SetResURL(lookOf(pool).background);
    void this.showMidSpine(pool);
    this.refreshPool();
    skipAnimTogle.isCheck = ZqLocalSave.GetBool_byAnykey(skipKeyOf(pool), true);
  }

  /**
   * Only the last request may place a flower. If pool A starts load 1 and pool B load 2, A's late
   * clone finds 2 in latestMidSpine and is destroyed. The number rises before the return for the
   * standard pool, so changing to that one also outdates a pending load.
   */
  private async showMidSpine(pool: CJ_draw): Promise<void> {
    const { spineContent } = this.parts;
    const load = ++this.latestMidSpine;
    spineContent.destroyAllChildren();
    if (pool.id === STANDARD_POOL) return;
    const midSpine = await SBLoader.Instance.loadFlowerClone(pool.mid_spine_url, FlowerSpineType.ui);
    if (!midSpine) return;
    // The clone has no parent yet, so it must be destroyed here or nothing would own it.
    if (!this.isValid || load !== this.latestMidSpine) return midSpine.destroy();
    spineContent.addChild(midSpine);
    midSpine.requireComponent(Skeleton).setAnimation(IN_BLOOM, true);
  }

  private refreshPool(): void {
    const pool = this.selectDrawCfg;
    if (!pool) return;
    const { btnwish1, btnwish10, costprop1, costprop2 } = this.parts;
    const { single, multi } = drawTimesOf(pool);
    for (const [button, costprop, count] of [
      [btnwish1, costprop1, single],
      [btnwish10, costprop2, multi],
    ] as const) {
      // The price grows with the count: at 1 ticket a draw, counts of 1 and 10 cost 1 and 10.
      const cost = drawCost(pool.id, count);
      button.SetLabal(wlan(localize('抽{0}次'), count));
      if (cost) costprop.SetPropCount_model(cost);
    }
    this.refreshGuarantee(pool);
  }

  /** A pool may have ended, or begun anew. */
  private async follow(): Promise<void> {
    const { Activity, lottery } = GameLogic.Modules;
    await Promise.all([lottery.req_info(), Activity.refreshCalendar()]);
    // The view may have been closed while the replies were under way.
    if (!this.isValid) return;
    this.showTabs();
    // Needed although showTabs selects a tab: for an unchanged pool selectCell returns early, and
    // the new guarantee count would not be shown.
    this.refreshPool();
  }

  private refreshGuarantee({ id, pool_guarantee_draw_count, pool_guaranteed_reward_item }: CJ_draw): void {
    const { lotteryTime, guaranteedTxt, txtDes } = this.parts;
    lotteryTime.node.active = pool_guarantee_draw_count > 0;
    if (!lotteryTime.node.active) return;
    // With a guarantee at 60 and 12 draws made, 48 are left; a pool without a record counts as 0
    // made. The manager stores the new count before it passes a draw's items to the bag.
    const drawsLeft = pool_guarantee_draw_count - GameLogic.Modules.lottery.getLotterTime(id);
    const prize = firstAmount(pool_guaranteed_reward_item);
    void lotteryTime.SetResURL(`flowerwish/Tip_${id}`);
    guaranteedTxt.text = `距离下次必得剩余${drawsLeft}次`;
    txtDes.text = prize ? tlan('chouka_tip1', PropUtil.GetPropName(prize.itemId)) : '';
  }

  private onWish1(): void {
    this.wish('single');
  }

  private onWish10(): void {
    this.wish('multi');
  }

  /**
   * Spends nothing itself. Without a row, a price or enough items it ends before the result view
   * opens.
   */
  private wish(kind: 'single' | 'multi'): void {
    const pool = this.selectDrawCfg;
    // Of two fingers on both buttons, one comes too late.
    if (!pool || !this.isValid || UIManager.Instance.checkIsOpened(ViewType.LotteryView)) return;
    const drawCount = drawTimesOf(pool)[kind];
    const cost = drawCost(pool.id, drawCount);
    if (!cost || !PropUtil.canPay(cost)) return;
    // The result view can ask for another draw through these. They pass through wish again, so the
    // price is checked anew, and they do nothing while that view still counts as open. A single
    // draw offers no call10.
    const again = { call1: () => this.onWish1(), call10: kind === 'multi' ? () => this.onWish10() : undefined };
    const params = { drawId: pool.id, drawCount, isauto: this.parts.skipAnimTogle.isCheck, ...again };
    UIManager.Instance.Open(ViewType.LotteryView, { params });
  }

  private onOpenShop(): void {
    if (!this.selectDrawCfg) return;
    // The shop follows the pool's look: 3011 for the standard pool, 3010 for the others.
    const shops = GameLogic.Modules.ExchangeShop.ExchangeShopIDList(lookOf(this.selectDrawCfg).shopId, false);
    ActionCtrl.Instance.OpenView_Action(ViewType.ExchangeShopView, shops);
  }

  private onShowDesc(): void {
    const pool = this.selectDrawCfg;
    if (pool) UIManager.Instance.Open(ViewType.DropProbabilityView, { params: pool.pool_drop_group_id });
  }

  private OnShowPanelDes(): void {
    UIManager.Instance.Open(ViewType.UINotesView, { params: { id: ViewType.FlowerWishView } });
  }

  private onSkipToggled(isCheck: boolean): void {
    if (this.selectDrawCfg) ZqLocalSave.SetBool_byAnykey(skipKeyOf(this.selectDrawCfg), isCheck);
  }
}
