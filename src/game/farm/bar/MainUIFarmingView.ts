/*
 * Runs the planting bar: it sorts and searches the flowers, fills the shelf and turns touches into
 * planting. The drop-down and the reset button rebuild the list through `refreshList`, while a
 * search goes through `FlowerName`; both end in `show`. A tap goes to the Field module, and a pull
 * upwards starts a drag in `ActionCtrl` and closes the bar. The one-key switch is kept in the
 * Field module, not here, so it outlasts the view.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { EditBox, Node, Point, TouchEvent, VirtualList } from '@/engine';
import { type FarmingFlowerData, FarmingTag, SortType_FarmingList } from '@/game/flowers/Flowers';
import { FlowerUtil } from '@/game/flowers/FlowerUtil';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { ActionID } from '@/game/guide/ActionID';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { DropDownComponents, DropDownModel } from '@/widgets/DropDownComponents';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { DRAG_OUT_DISTANCE } from '../Action_DragPlant';
import { isOpenOrOffered } from '../oneKeyOffer';
import type { PlantData } from '../PlantData';
import { MainUI_Farming_FlowerItem } from './MainUI_Farming_FlowerItem';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** Not read: the bar plants on whichever field is selected. */
    [ViewType.MainUIFarmingView]: PlantData | undefined;
  }
}

export interface MainUIFarmingParts {
  readonly ddscroll: VirtualList<MainUI_Farming_FlowerItem>;
  /** Shown to a player who has cultivated nothing yet. */
  readonly noFlowers: Node;
  readonly dropDown: DropDownComponents<SortType_FarmingList>;
  readonly editBox: EditBox;
  readonly btnRest: SimpleButton;
  readonly tglOneKey: SimpleButton;
  readonly checkNode: Node;
  readonly lockNode: Node;
}

const SORT_CHOICES: readonly DropDownModel<SortType_FarmingList>[] = [
  { showString: '拥有数量', modelData: SortType_FarmingList.Count_12 },
  { showString: '稀有度', modelData: SortType_FarmingList.Grade_21 },
  { showString: '等级', modelData: SortType_FarmingList.Lv_21 },
];

/** The smallest key stands first: what is running out, or what is best. */
const SORT_KEYS: Readonly<Record<SortType_FarmingList, (entry: FarmingFlowerData) => number>> = {
  // Sorting is ascending, so a key where more is better is negated: levels 5 and 2 become -5 and
  // -2, and level 5 stands first.
  [SortType_FarmingList.Count_12]: ({ ownCount }) => ownCount,
  [SortType_FarmingList.Lv_21]: ({ unlockData }) => -unlockData.level,
  [SortType_FarmingList.Grade_21]: ({ cfg }) => -cfg.flower_grade_id,
};

/** The least slope at which a finger that scrolls the shelf takes a flower out of it. */
const PULL_SLOPE = 1 / 3;

/** The cultivated flowers, for planting: a tap plants the selected field, and a drag every field that it crosses. */
export class MainUIFarmingView extends UIViewBase<MainUIFarmingParts, ViewType.MainUIFarmingView> {
  /** In the order shown. A search that finds nothing leaves it as it was. */
  private currentSortList: FarmingFlowerData[] = [];
  /**
   * The latest touch that began on a flower of the shelf; undefined when it began beside the
   * cells.
   */
  private held: { readonly touchId: number; readonly flowerId: number } | undefined;

  override OnEnterStart(): void {
    const { dropDown, editBox, btnRest, tglOneKey, ddscroll } = this.parts;
    listen(this, EventID.MAP_GROUND_TOUCH_END, this.SelfClose);
    editBox.ended.on((text) => {
      this.FlowerName = text;
    });
    btnRest.RegisterClickFunction(this.RestEditBox, this);
    tglOneKey.RegisterClickFunction(this.SelectOneKeyPlant, this);
    // Captured on the list, so that the press is noted although its target lies inside a cell.
    // `onShelfMove` depends on it, since its own events no longer tell which flower was pressed.
    ddscroll.node.onTouch('start', (event) => this.onShelfTouched(event), { capture: true });
    ddscroll.node.onTouch('move', (event) => this.onShelfMove(event));
    ActionCtrl.Instance.showPlantDragView();
    dropDown.InitDropDown(SORT_CHOICES, this.refreshList, this);
  }

  override OnEnterDone(): void {
    this.refreshList();
    this.refreshSwitch();
  }

  override OnRelease(): void {
    const { Flowers, Jumpto } = GameLogic.Modules;
    // Walks the current list, so after a search with matches only those flowers are reported, not
    // the whole shelf.
    for (const { cfg } of this.currentSortList) Flowers.ClickNewFlower(cfg.id);
    Jumpto.RemoveViewParams(ActionID.Open_FlowerPlant);
  }

  private sortedFlowers(): FarmingFlowerData[] {
    const type = this.parts.dropDown.CurrentSeleteModel?.modelData ?? SortType_FarmingList.Count_12;
    const keyOf = SORT_KEYS[type];
    // Flowers with equal keys keep the order in which `GetFarmingSortList` gave them, since the
    // sort is stable.
    return GameLogic.Modules.Flowers.GetFarmingSortList(type).sort((a, b) => keyOf(a) - keyOf(b));
  }

  private refreshList(): void {
    this.currentSortList = this.sortedFlowers();
    // Decided from the full list only. A search without matches empties the shelf but does not
    // bring up this hint, which is about having no flowers at all.
    this.parts.noFlowers.active = this.currentSortList.length === 0;
    this.show(this.currentSortList);
  }

  /** Searches, always within all flowers; an empty text finds every one. */
  set FlowerName(text: string) {
    const matches = this.sortedFlowers().filter(({ cfg }) => FlowerUtil.getFlowerName(cfg.id).includes(text));
    if (matches.length > 0) this.currentSortList = matches;
    this.show(matches);
  }

  private RestEditBox(): void {
    this.parts.editBox.text = '';
    this.refreshList();
  }

  private show(entries: readonly FarmingFlowerData[]): void {
    this.parts.ddscroll.show(entries, (cell, entry) => this.UpdateCell(cell, entry), 'cfg');
    // Back to the start, since the old position means nothing in a list with another order or
    // length.
    this.parts.ddscroll.scrollTo(0);
  }

  private UpdateCell({ parts }: MainUI_Farming_FlowerItem, { unlockData, ownCount, tag }: FarmingFlowerData): void {
    parts.propitem.RegisterClickCallBack(this.cellOnClick, this);
    parts.propitem.RegisterTouchMove(this.cellOnMove, this);
    parts.propitem.SetPropCount_model({ itemId: unlockData.flowerId, count: ownCount });
    // Both tags are set either way, since a cell that showed another entry before would otherwise
    // keep its old tag.
    parts.tag01.active = tag === FarmingTag.New;
    parts.tag02.active = tag === FarmingTag.Wanted;
  }

  private cellOnClick(flowerId: number): void {
    // Comes first, so that a one-key switch that is no longer open is off before the planting
    // starts.
    this.refreshSwitch();
    GameLogic.Modules.Field.ClickFlowerToPlant(flowerId);
  }

  private onShelfTouched({ id, target }: TouchEvent): void {
    const cell = target.closestComponent(MainUI_Farming_FlowerItem);
    this.held = cell && { touchId: id, flowerId: cell.parts.propitem.PropID };
  }

  /** Once a finger scrolls the shelf, the flower under it hears no more of it. */
  private onShelfMove({ id, target, touch }: TouchEvent): void {
    // Handles only moves aimed at the list itself, because those aimed at a cell arrive through
    // `RegisterTouchMove`. A finger other than the one that pressed the held flower is ignored.
    if (target !== this.parts.ddscroll.node || id !== this.held?.touchId) return;
    // The offset runs from where the touch began, not from the last move, so a slow pull adds up
    // to the needed distance.
    this.cellOnMove(touch.location.minus(touch.startLocation), this.held.flowerId);
  }

  private cellOnMove({ x, y }: Point, flowerId: number): void {
    // Tells a sideways scroll from a pull, but only while the shelf is being dragged. At 90
    // across, a rise of 20 is below 30 and counts as a swipe, while a rise of 40 takes the flower
    // out if it also exceeds `DRAG_OUT_DISTANCE`. When the shelf is not moving, the distance alone
    // decides.
    const isSwipe = this.parts.ddscroll.scrollView.isDragging && y < PULL_SLOPE * Math.abs(x);
    if (y <= DRAG_OUT_DISTANCE || isSwipe) return;
    ActionCtrl.Instance.doDragPlant(flowerId);
    this.SelfClose();
  }

  private SelectOneKeyPlant(): void {
    if (!isOpenOrOffered(Function_ID.One_key_plant)) return;
    const { Field } = GameLogic.Modules;
    // The flip is provisional: `refreshSwitch` puts it back to off unless the function is
    // unlocked.
    Field.isOneKeyPlant = !Field.isOneKeyPlant;
    this.refreshSwitch();
  }

  /** It goes off when the card that opens it has run out. */
  private refreshSwitch(): void {
    const { Field, Unlock } = GameLogic.Modules;
    const isOpen = Unlock.checkIsUnlock(Function_ID.One_key_plant);
    // Can only turn the switch off: true becomes false when the function is closed, and false
    // stays false even when it is open.
    Field.isOneKeyPlant &&= isOpen;
    this.parts.checkNode.active = Field.isOneKeyPlant;
    this.parts.lockNode.active = !isOpen;
  }
}
