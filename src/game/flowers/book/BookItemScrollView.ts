/*
 * Fills one page of the flower book and keeps it current while it is enabled. setBookType is the
 * way in: it stores the kind of page, sets the totals and the order menu for flowers, writes the
 * progress and builds the list. Later a choice in the menu, or an event for an upgrade, a harvest
 * or a changed value, rebuilds the list in the stored order. A tap arrives as an event too, and
 * opens the info view that matches the entry, with the current list to page through.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node, type VirtualList } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { DropDownComponents } from '@/widgets/DropDownComponents';
import { formatNumberWithUnits } from '@/widgets/NumUtil';
import { BookGuide } from '../bookGuide';
import { FlowerListSortType, FlowersBookType } from '../Flowers';
import {
  type BookEntry,
  type FlowerBook_Item,
  isArrangementEntry,
  isFlowerEntry,
  isVaseEntry,
} from './FlowerBook_Item';

export interface BookItemScrollViewParts {
  readonly scrollView: VirtualList<FlowerBook_Item>;
  readonly dropDown_1: DropDownComponents<FlowerListSortType>;
  readonly flowerTotalNode: Node;
  readonly totalFlowerLv: Label;
  readonly totalFlowerCharmLab: Label;
  readonly txtProgress: Label;
}

/** The position of each equals its value. */
const sortTypeModelArr = [
  ['等级', FlowerListSortType.lv],
  ['品质', FlowerListSortType.quality],
  ['魅力值', FlowerListSortType.charm],
] as const;

const SCROLL_BACK_SECONDS = 0.5;

/** One page of the book: its list, its count and, for flowers, totals and order. It listens only while it is shown. */
export class BookItemScrollView extends Component<BookItemScrollViewParts> {
  private flowerBookType = FlowersBookType.Flower;
  private FlowerSortType = FlowerListSortType.lv;
  /**
   * The entries as last shown. A tap is looked up here, so the info view pages in the order the
   * player sees.
   */
  private _sortDataList: readonly BookEntry[] = [];

  /**
   * The three info events share one handler, which tells the kinds apart by the entry itself.
   */
  override onEnable(): void {
    EventMgr.on(EventID.FLOWERBOOK_UPGRADEDONE, this.OnUpGradeDone, this);
    EventMgr.on(EventID.CULTIVATE_HARVEST, this.OnUpGradeDone, this);
    EventMgr.on(EventID.FLOWERBOOK_CHANGE_ITEM_VALUE, this.onFlowerChangeItemVal, this);
    EventMgr.on(EventID.FLOWERBOOK_SHOWFLOWERINFO, this.OnShowInfoView, this);
    EventMgr.on(EventID.FLOWERBOOK_SHOWFLOWERVASEINFO, this.OnShowInfoView, this);
    EventMgr.on(EventID.FLOWERBOOK_SHOWFLOWERARTINFO, this.OnShowInfoView, this);
  }

  /**
   * Removes whatever was registered with this as target, so a listener added in onEnable needs the
   * same target.
   */
  override onDisable(): void {
    EventMgr.Instance.offTarget(this);
  }

  /**
   * The type is stored before anything else, since progressText and updateList both read it. The
   * menu is set up for flowers alone; the other pages hide it along with the totals.
   */
  setBookType(type: FlowersBookType): void {
    const { dropDown_1, flowerTotalNode, txtProgress } = this.parts;
    const isFlowers = type === FlowersBookType.Flower;
    this.flowerBookType = type;
    if (isFlowers) {
      const choices = sortTypeModelArr.map(([caption, modelData]) => ({ showString: localize(caption), modelData }));
      // The current order is passed as the position to select, which works because positions and
      // values match.
      dropDown_1.InitDropDown(choices, this.sortTypeModelHandler, this, this.FlowerSortType);
      this.RefreshFlowerTotalLV();
      this.RefreshFlowerTotalCharm();
    }
    txtProgress.text = localize('收集进度：') + this.progressText();
    dropDown_1.node.active = isFlowers;
    flowerTotalNode.active = isFlowers;
    this.updateList(this.FlowerSortType);
  }

  /**
   * Also runs after an upgrade or a change of charm, so those scroll the list back to the top as
   * well.
   */
  updateList(sortType: FlowerListSortType): void {
    const { scrollView } = this.parts;
    this._sortDataList = this.orderedEntries(sortType);
    scrollView.show(this._sortDataList, (cell, entry) => this.SetCell(cell, entry));
    scrollView.scrollTo(0, SCROLL_BACK_SECONDS);
  }

  /**
   * The order applies to flowers only. Vases have a sorting of their own, and arrangements stay as
   * the config table gives them.
   */
  private orderedEntries(sortType: FlowerListSortType): BookEntry[] {
    const { Flowers } = GameLogic.Modules;
    if (this.flowerBookType === FlowersBookType.FlowerArt) return CJTable.Instance.Config_flower_art_map.values();
    if (this.flowerBookType === FlowersBookType.FlowerVase) {
      const vases = CJTable.Instance.Config_flower_vase_map.values();
      Flowers.sortFlowerVaseArr(vases);
      return vases;
    }
    const flowers = Flowers.GetFlowerInfoMap().values();
    Flowers.sortFlowerArr(flowers, sortType);
    return flowers;
  }

  /**
   * Vases count while one is in the bag, arrangements once they are unlocked. With 3 of 8 vases
   * held the text is 3/8.
   */
  private progressText(): string {
    const { Flowers } = GameLogic.Modules;
    const { Config_flower_vase_map, Config_flower_art_map } = CJTable.Instance;
    const share = (ids: number[], isCollected: (id: number) => boolean) =>
      `${ids.filter(isCollected).length}/${ids.length}`;
    switch (this.flowerBookType) {
      case FlowersBookType.Flower:
        return Flowers.GetFlowerUnLockProgress();
      case FlowersBookType.FlowerVase:
        return share(Config_flower_vase_map.keys(), (id) => PropUtil.getItemCount_ByItemId(id) > 0);
      case FlowersBookType.FlowerArt:
        return share(Config_flower_art_map.keys(), (id) => Flowers.IsFlowerArtUnLock(id));
    }
  }

  /**
   * The type is set ahead of InitData, so the cell knows its kind when the entry arrives. While
   * the book's guide runs, the cells of its flower and its vase are registered as the nodes for
   * their steps.
   */
  private SetCell(cell: FlowerBook_Item, entry: BookEntry): void {
    const { Guide } = GameLogic.Modules;
    cell.FlowersBookType = this.flowerBookType;
    cell.InitData(entry);
    if (!Guide.isGuideRuning || Guide.currentGuideInfo?.GuideID !== BookGuide.id) return;
    if (cell.itemID === BookGuide.flowerId) Guide.addUICatch(BookGuide.id, [BookGuide.step.openFlower], cell.node);
    if (cell.itemID === BookGuide.vaseId) Guide.addUICatch(BookGuide.id, [BookGuide.step.openVase], cell.node);
  }

  /**
   * Falls back to ordering by level when nothing is selected.
   */
  private sortTypeModelHandler(): void {
    this.FlowerSortType = this.parts.dropDown_1.CurrentSeleteModel?.modelData ?? FlowerListSortType.lv;
    this.updateList(this.FlowerSortType);
  }

  /** Also for a new flower, which brings a level and charm of its own. */
  private OnUpGradeDone(): void {
    this.RefreshFlowerTotalLV();
    this.onFlowerChangeItemVal();
  }

  /**
   * Rebuilds the list too, because a new charm can move a flower when charm is the order.
   */
  private onFlowerChangeItemVal(): void {
    this.RefreshFlowerTotalCharm();
    this.updateList(this.FlowerSortType);
  }

  private RefreshFlowerTotalLV(): void {
    this.parts.totalFlowerLv.text = GameLogic.Modules.Flowers.flowersTotalLv;
  }

  private RefreshFlowerTotalCharm(): void {
    this.parts.totalFlowerCharmLab.text = formatNumberWithUnits(GameLogic.Modules.Flowers.flowersTotalCharms);
  }

  /**
   * The entry is found by identity, and one that is not in this list is ignored. The index comes
   * from the unfiltered list, yet fits the filtered one: a page holds a single kind, so the filter
   * narrows the type and drops nothing.
   */
  private OnShowInfoView({ Params1: tapped }: { Params1: BookEntry }): void {
    const views = UIManager.Instance;
    const entries = this._sortDataList;
    const index = entries.indexOf(tapped);
    if (index < 0) return;
    if (isFlowerEntry(tapped)) {
      views.Open(ViewType.FlowersBookFlowerInfoView, { params: { dataList: entries.filter(isFlowerEntry), index } });
    } else if (isVaseEntry(tapped)) {
      views.Open(ViewType.FlowerVaseInfoView, {
        params: { dataList: entries.filter(isVaseEntry), index },
        // The guide moves on after the vase view has opened; an error leaves the step uncalled.
        openCallBack: (error) => {
          if (!error) GameLogic.Modules.Guide.checkUINextStep(BookGuide.id, BookGuide.step.openVase);
        },
      });
    } else {
      views.Open(ViewType.FlowerArtInfoView, { params: { dataList: entries.filter(isArrangementEntry), index } });
    }
  }
}
