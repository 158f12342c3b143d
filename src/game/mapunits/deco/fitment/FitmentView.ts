/*
 * Drives the decorating panel. A tab change settles the house type and sub type, the matching rows
 * are then read from the Deco module, and a tap is resolved by its index in those same rows to
 * place furniture or change a design. The highlight comes from the decoration in hand and not from
 * the tap, so the list is redrawn after each tap and after the skin and cancel events. Saving
 * answers through a callback, which closes the panel only if no unsaved work is left.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import type { CJ_house_item } from '@/config/CJ_ConfigFile';
import { ConfigUtil } from '@/config/ConfigUtil';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { director, type Node, type VirtualList } from '@/engine';
import { HouseType } from '@/game/map/data/houseKinds';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { DropDownComponents } from '@/widgets/DropDownComponents';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { isDesign } from '../designs';
import type { FitmentItem } from './FitmentItem';

/**
 * TableOrder keeps the rows as the Deco module gives them, and Quality puts the highest grade
 * first.
 */
export enum FitmentSort {
  TableOrder = 0,
  Quality = 1,
}

/** The tabs of one house type's sub types, "all" first. */
export interface SubTabRow {
  readonly node: Node;
  readonly toggles: readonly SimpleToggle[];
}

export interface FitmentParts {
  /** Both in the order of the house types. */
  readonly bigTypeGroup: readonly SimpleToggle[];
  readonly subTypeGroups: readonly SubTabRow[];
  readonly dropDown: DropDownComponents<FitmentSort>;
  readonly listView: VirtualList<FitmentItem>;
  readonly emptyNote: Node;
  readonly btnSave: SimpleButton;
  /** Recycles everything. */
  readonly btnRelese: SimpleButton;
}

/**
 * The index of the first tab in each row, and also the sub type passed to HouseItemBySortType for
 * that tab.
 */
const ALL_SUB_TYPES = 0;
/**
 * Equal to what findIndex gives for no match, which lets highlightSelected compare its result with
 * it directly.
 */
const NO_SELECTION = -1;

/** The decorating panel: places furniture from the bag and changes designs. The only way out is to save. */
export class FitmentView extends UIViewBase<FitmentParts, ViewType.FitmentView> {
  private bigType: number = HouseType.Facility;
  private subType = ALL_SUB_TYPES;
  /**
   * The rows in the order in which the list shows them. Taps and the highlight are indices into
   * this array, so it must be replaced together with the list's content.
   */
  private houseList: CJ_house_item[] = [];
  /** The design that was chosen last; a second tap on it does nothing. */
  private selectIndex = NO_SELECTION;

  /**
   * The callbacks are wired here, before OnEnterDone checks the first tab, because it is the sub
   * tab's callback that fills the list.
   */
  override OnEnterStart(): void {
    const { dropDown, listView, btnSave, btnRelese } = this.parts;
    this.wireTabs();
    btnSave.RegisterClickFunction(this.OnSaveFiment, this);
    btnRelese.RegisterClickFunction(this.OnReleaseFiment, this);
    const orders = [
      { showString: tlan('全部'), modelData: FitmentSort.TableOrder },
      { showString: tlan('品质'), modelData: FitmentSort.Quality },
    ];
    dropDown.InitDropDown(orders, this.OnSortList, this);
    listView.onSelect = (_cell, index) => this.OnSelectCell(index);
    listen(this, EventID.FITMENT_SELECT_DECO, this.OnSelectDeco_EventCallBack);
    listen(this, EventID.FITMENT_CANCEL_SELECTDECO, this.OnCancelDeco_EventCallBack);
    listen(this, EventID.FITMENT_CHANGE_SKIN, this.redraw);
  }

  /**
   * Starts on the first tab, then moves to the tab of a decoration that is already selected.
   * Without one the first tab stays.
   */
  override OnEnterDone(): void {
    this.ChangeSubTypeState(HouseType.Facility, ALL_SUB_TYPES);
    this.OnSelectDeco_EventCallBack();
  }

  private wireTabs(): void {
    for (const [index, toggle] of this.parts.bigTypeGroup.entries()) {
      // Toggle 0 stands for house type 1, hence the added one. A toggle that goes off is ignored,
      // so that a switch of tabs counts once.
      toggle.RegisterToggleFunction((isOn) => isOn && this.RefreshBigGroupState(index + 1), this);
    }
    for (const { toggles } of this.parts.subTypeGroups) {
      for (const [subType, toggle] of toggles.entries()) {
        toggle.RegisterToggleFunction((isOn) => isOn && this.RefreshSubGroupState(subType), this);
      }
    }
  }

  private RefreshBigGroupState(houseType: number): void {
    if (houseType !== this.bigType) this.ChangeSubTypeState(houseType, ALL_SUB_TYPES);
  }

  private RefreshSubGroupState(subType: number): void {
    this.subType = subType;
    this.RefreshFitmentItem();
  }

  /** A house type without a tab leaves the tabs as they are. */
  private ChangeSubTypeState(houseType: number, subType: number): void {
    const { bigTypeGroup, subTypeGroups } = this.parts;
    const [bigTab, subTabs] = [bigTypeGroup[houseType - 1], subTypeGroups[houseType - 1]];
    // A sub type without a tab falls back to "all": in a row of four tabs, sub type 6 finds no
    // toggle and index 0 is taken.
    const subTab = subTabs?.toggles[subType] ?? subTabs?.toggles[ALL_SUB_TYPES];
    if (!bigTab || !subTab) return;
    // Must be set before the tab is checked. The callback of that tab then finds its type already
    // current and leaves the sub type alone; otherwise it would start over with "all".
    this.bigType = houseType;
    bigTab.isCheck = true;
    for (const row of subTypeGroups) row.node.active = row === subTabs;
    subTab.isCheck = true;
  }

  /** Turns to the tab of the selected decoration. */
  private OnSelectDeco_EventCallBack(): void {
    const unit = GameLogic.Modules.Deco.GetCurrentDecoData()?.unitModel;
    if (unit) this.ChangeSubTypeState(unit.HouseType, unit.HouseSubType);
  }

  private OnCancelDeco_EventCallBack(): void {
    this.selectIndex = NO_SELECTION;
    this.redraw();
  }

  private OnSortList(): void {
    // Without a chosen model the argument is undefined, and the default of table order applies.
    this.RefreshFitmentItem(this.parts.dropDown.CurrentSeleteModel?.modelData);
  }

  private RefreshFitmentItem(sort = FitmentSort.TableOrder): void {
    const { listView, emptyNote } = this.parts;
    this.houseList = GameLogic.Modules.Deco.HouseItemBySortType(this.bigType, this.subType);
    // The sort is stable, so rows of equal grade keep their table order: grades 2, 5, 2 become 5,
    // 2, 2, with the first 2 still ahead of the other.
    if (sort === FitmentSort.Quality) this.houseList.sort((a, b) => gradeOf(b) - gradeOf(a));
    // The old index pointed into the previous rows. Kept, it would make a tap on a different
    // design at the same place do nothing.
    this.selectIndex = NO_SELECTION;
    emptyNote.active = this.houseList.length === 0;
    listView.show(this.houseList, (cell, row) => cell.InitFitment(row));
    // The highlight is set after the new rows are shown, as it is an index into them. No match
    // gives -1, which becomes 0 and scrolls to the start.
    listView.scrollTo(Math.max(0, this.highlightSelected()));
  }

  private redraw(): void {
    // A design change can settle after the panel is gone, and then there is no list to redraw.
    if (!this.isValid) return;
    this.parts.listView.refresh();
    this.highlightSelected();
  }

  /** The list's highlight is the selected decoration's row, never the last tap. Gives that row's index. */
  private highlightSelected(): number {
    const selected = GameLogic.Modules.Deco.GetCurrentDecoData();
    const index = this.houseList.findIndex(({ id }) => id === selected?.id);
    this.parts.listView.selectedIndices = index === NO_SELECTION ? [] : [index];
    return index;
  }

  /**
   * The redraw runs whatever the outcome, even for a refused tap, since a tap can leave the list's
   * own selection on the tapped row.
   */
  private OnSelectCell(index: number): void {
    const row = this.houseList[index];
    if (GameLogic.Modules.Deco.IsDeco_ing) TipsUtil.ShowFloat(tlan('请先放好手上的装饰'));
    else if (row && index !== this.selectIndex) this.choose(row, index);
    this.redraw();
  }

  private choose(row: CJ_house_item, index: number): void {
    const { Deco, Map: map } = GameLogic.Modules;
    // Nothing is started while the lock is held, and selectIndex is untouched, so the same row can
    // be tapped again afterwards.
    if (map.mapItemRoot.decoDelLock) {
      TipsUtil.ShowFloat(tlan('正在操作中请稍后'));
      return;
    }
    if (isDesign(row)) {
      // Set before the request goes out, so that another tap on the design is ignored while it is
      // under way and the callback can still undo it.
      this.selectIndex = index;
      Deco.SetDecoSkin(row, () => this.onDesignSettled(row));
    } else if (Deco.CanPlacedCount(row) > 0) {
      // Takes the id of the house item row, unlike the counts in the cells, which go by the bag
      // item.
      Deco.CreateMapItem(row.id);
      // Another tap brings a word about the piece in hand, for which the second half of a double tap is not meant.
      director.touches.renew(this.parts.listView.node);
    } else TipsUtil.ShowFloat(tlan('对不起您已无可以放下的此道具了哦'));
  }

  private onDesignSettled(row: CJ_house_item): void {
    // A refused design can be tried again.
    if (!GameLogic.Modules.Deco.GetDecoSkinUseState(row)) this.selectIndex = NO_SELECTION;
    // The whole list is redrawn, because the design that was replaced has to lose its mark too.
    this.redraw();
  }

  private OnReleaseFiment(): void {
    GameLogic.Modules.Deco.RecycleDecoAll();
  }

  private OnSaveFiment(): void {
    const { Deco } = GameLogic.Modules;
    // Comes before the save, so that the selection is dealt with first and the save works on its
    // outcome.
    Deco.settleSelection();
    Deco.SaveDecoBuff(() => {
      // The panel may have been closed before the answer came; then neither the message nor the
      // change of the main UI is wanted.
      if (!this.isValid) return;
      // The player has gone on while the save was on its way.
      if (Deco.hasUnsavedWork) TipsUtil.ShowFloat(tlan('已保存，之后的改动请再保存一次'));
      else Deco.ChangeMainUIState(false);
    });
  }
}

function gradeOf(row: CJ_house_item): number {
  // An item without a config or a grade sorts as grade 0.
  return ConfigUtil.getConfigByItemId(Number(row.item))?.item_grade_id ?? 0;
}
