/*
 * Lists flowers in book cells and rebuilds the list whenever the filter changes. InitScrollView
 * connects the button and the sort page and draws the unfiltered list; after that the sort page
 * calls UpdateScrollView with the chosen ownership and grades. The filtered list is kept, because
 * a tap on a cell comes back as an event and is looked up in it.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component, type ScrollView } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { FlowerBook_Item } from '../book/FlowerBook_Item';
import { type FlowerInfoData, FlowersBookType, SortType_Grade, SortType_Own } from '../Flowers';
import type { FlowerBook_SortPage } from './FlowerBook_SortPage';

export interface FlowerBook_ScrollViewParts {
  readonly scroll: ScrollView;
  /** Builds one cell. */
  readonly oriItem: () => FlowerBook_Item;
  readonly sortPage: FlowerBook_SortPage;
  readonly sortBtn: SimpleButton;
}

/** All flowers in table order, with a filter. No screen hosts it so far. */
export class FlowerBook_ScrollView extends Component<FlowerBook_ScrollViewParts> {
  private _sortDataList: readonly FlowerInfoData[] = [];

  /** For the host to call once. */
  InitScrollView(): void {
    this.parts.sortBtn.RegisterClickFunction(this.ShowSort, this);
    this.parts.sortPage.RegisterUpdateSordCall(this.UpdateScrollView, this);
    this.UpdateScrollView(SortType_Own.All, SortType_Grade.All);
    listen(this, EventID.FLOWERBOOK_SHOWFLOWERINFO, this.OnShowFlowerInfo);
  }

  ShowSort(): void {
    this.parts.sortPage.node.active = true;
  }

  UpdateScrollView(sort_own: number, sort_grades: number): void {
    const { Flowers } = GameLogic.Modules;
    this._sortDataList = Flowers.GetSortGrade(
      Flowers.GetSortOwn(Flowers.GetFlowerInfoMap().values(), sort_own),
      sort_grades,
    );
    // The loop adds a cell for each entry, so without this the former list would stay above the
    // new one.
    this.clearScrollView();
    for (const entry of this._sortDataList) {
      const cell = this.parts.oriItem();
      // The kind comes first because it switches the level footer on. In the other order a flower
      // without a record would show that footer together with its lock text.
      cell.FlowersBookType = FlowersBookType.Flower;
      cell.InitData(entry);
      this.parts.scroll.content.addChild(cell.node);
    }
  }

  clearScrollView(): void {
    this.parts.scroll.content.destroyAllChildren();
  }

  private OnShowFlowerInfo({ Params1 }: EventPayload<EventID.FLOWERBOOK_SHOWFLOWERINFO>): void {
    // indexOf compares by identity and gives -1 for a flower outside the filtered list, in which
    // case nothing opens. Otherwise the index counts within that list, not the whole table.
    const params = { dataList: this._sortDataList, index: this._sortDataList.indexOf(Params1) };
    if (params.index >= 0) UIManager.Instance.Open(ViewType.FlowersBookFlowerInfoView, { params });
  }
}
