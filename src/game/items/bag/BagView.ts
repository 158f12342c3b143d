/*
 * Runs the bag as one list whose content depends on the current page and the drop-downs. A tab
 * calls showPage, which resets the filters for that page; a changed filter or a bag update goes
 * straight to RefreshItemData. That method reads page and choices afresh each time, so no copy of
 * the filters can fall out of step.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import type { Label, Node, VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { DropDownComponents } from '@/widgets/DropDownComponents';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { BagToggleType, FlowerArtEntryType, SortGardeType } from '../Bag';
import type { BagPropItem } from './BagPropItem';
import { PAGE_OF_BADGE } from './BagTgl_RedPoint';
import { gradeChoices, tagChoices, useChoices } from './bagFilters';

export interface BagParts {
  /** Filters by grade, or on the arrangements' page by tag. */
  readonly sortType_01: DropDownComponents<number>;
  readonly sortCaption: Label;
  /** Filters by use. */
  readonly sortType_02: DropDownComponents<number>;
  readonly tglItem: SimpleToggle;
  readonly tglFlower: SimpleToggle;
  readonly tglFowerArt: SimpleToggle;
  readonly tglFusion: SimpleToggle;
  readonly itemView: VirtualList<BagPropItem>;
  readonly emptyNode: Node;
  /** Stands where the other pages have their filters. */
  readonly fusionHint: Node;
}

const SCROLL_BACK_SECONDS = 0.5;

/** What the player owns, page by page. The drop-downs are the one place where the filters are kept. */
export class BagView extends UIViewBase<BagParts, ViewType.BagView> {
  private packageType = BagToggleType.items;

  override OnEnterStart(): void {
    const { tglItem, tglFlower, tglFowerArt, tglFusion } = this.parts;
    // The first page is drawn directly, without relying on a tab to report itself as on.
    this.showPage(BagToggleType.items);
    this.bindTab(tglItem, BagToggleType.items);
    this.bindTab(tglFlower, BagToggleType.flowers);
    this.bindTab(tglFowerArt, BagToggleType.flowerAirs);
    this.bindTab(tglFusion, BagToggleType.fusion);
    listen(this, EventID.BAG_ITEMS_UPDATE, this.OnUpdateBagItemDataHandler);
  }

  private bindTab(tab: SimpleToggle, page: BagToggleType): void {
    // The toggle may report off as well as on; without the isOn test, leaving a tab would show its
    // page again.
    tab.RegisterToggleFunction((isOn) => isOn && this.showPage(page), this);
  }

  /**
   * The page must be stored before the refresh, which reads it from the field.
   */
  private showPage(page: BagToggleType): void {
    const { sortType_01, sortType_02, sortCaption, fusionHint } = this.parts;
    const byTag = page === BagToggleType.flowerAirs;
    this.packageType = page;
    fusionHint.active = page === BagToggleType.fusion;
    sortCaption.text = localize(byTag ? '风格' : '品质');
    sortType_01.node.active = page !== BagToggleType.fusion;
    sortType_02.node.active = page === BagToggleType.items;
    // Refilled at each page change because the same drop-down holds grades on one page and tags on
    // another; a grade left over would be read as a tag's id.
    sortType_01.InitDropDown(byTag ? tagChoices() : gradeChoices(), this.RefreshItemData, this);
    sortType_02.InitDropDown(useChoices(), this.RefreshItemData, this);
    this.RefreshItemData();
  }

  /**
   * The bag has changed, so the tabs' badges are rechecked along with the visible list.
   */
  private OnUpdateBagItemDataHandler(): void {
    this.RefreshItemData();
    // A pack or a recipe can put something new on any page.
    RedPointUtil.Check([...PAGE_OF_BADGE.keys()]);
  }

  private RefreshItemData(): void {
    const { sortType_01, sortType_02, itemView, emptyNode } = this.parts;
    const { Bag } = GameLogic.Modules;
    const page = this.packageType;
    const choice = sortType_01.CurrentSeleteModel?.modelData;
    // One choice serves two filters, and the one not in use is set to All. With grade A chosen on
    // the flowers' page this gives Grade3 and every tag; on the arrangements' page a tag's id
    // gives every grade and that tag.
    const [grade, tag] =
      page === BagToggleType.flowerAirs ? [SortGardeType.All, choice] : [choice, FlowerArtEntryType.All];
    const use = sortType_02.CurrentSeleteModel?.modelData;
    const shown = Bag.GetSortDataList(Bag.GetItemDataByPackgeType(page), use, grade, tag);
    // Entries are keyed by itemId. The cell gets the page captured above along with its entry, as
    // it needs both to draw and to handle taps.
    itemView.show(shown, (cell, item) => cell.UpdateItem(item, page), 'itemId');
    // Each refresh returns to the top, also one caused by a bag update while the player is
    // scrolling.
    itemView.scrollTo(0, SCROLL_BACK_SECONDS);
    emptyNode.active = shown.length === 0;
  }
}
