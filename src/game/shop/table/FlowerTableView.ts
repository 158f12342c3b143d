/*
 * Turns picks into an arrangement and sends the request to make it. Selecting a vase leads to
 * reset, which empties the picks and fills the group slots anew. A picked flower arrives through
 * FLOWERTABLE_FLOWER_MERGE at recordPick, which looks up the arrangement for the picks so far and
 * shows its card and the count chooser. The chooser's button answers with
 * FLOWERTABLE_FLOWERART_MAKE, which runs make. The picks belong to one vase, so reset has to
 * follow each change of vaseId.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { Node, Sprite, VirtualList } from '@/engine';
import { FlowerArt_Cloth } from '@/game/flowers/pictures/FlowerArt_Cloth';
import type { FlowerArt_ClothItem } from '@/game/flowers/pictures/FlowerArt_ClothItem';
import { PropUtil } from '@/game/items/PropUtil';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { CellRow } from '@/widgets/CellRow';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { showEach } from '@/widgets/showEach';
import type { QuickMakeData } from '../FlowerTable';
import type { FlowerPick } from '../shopEvents';
import { ShopGuide } from '../shopGuides';
import type { FlowerGroup_Elment_Table } from './FlowerGroup_Elment_Table';
import { type FlowerGroup_Table, pickFlower } from './FlowerGroup_Table';
import type { FlowerTable_ArtInfo } from './FlowerTable_ArtInfo';
import type { FlowerTable_ChooseNum } from './FlowerTable_ChooseNum';
import type { FlowerTable_VaseItem } from './FlowerTable_VaseItem';

export interface FlowerTableParts {
  readonly btnHelp: SimpleButton;
  readonly artInfo: FlowerTable_ArtInfo;
  readonly clothItem: FlowerArt_ClothItem;
  readonly imgZs: Sprite;
  /** What stands between the first and second group, and between the second and third. */
  readonly flowerLayout: readonly Node[];
  readonly flowerGroup: readonly FlowerGroup_Table[];
  readonly lockNode: Node;
  /** Fills the place of the count chooser until there is something to make. */
  readonly hintNode: Node;
  readonly changeCount: FlowerTable_ChooseNum;
  readonly vaseList: VirtualList<FlowerTable_VaseItem>;
  /** Of each group. The tutorial has the player pick the first of each. */
  readonly flowerLists: readonly CellRow<FlowerGroup_Elment_Table>[];
}

const TUTORIAL_VASE = 11041001;
/**
 * FirstFlower starts a run: the groups use steps 3, 4 and 5 by their index. Make is also written
 * out in the prefab, where the make button is registered with the tutorial.
 */
const Step = { Vase: 2, FirstFlower: 3, Make: 7 } as const;
const NO_ARRANGEMENT = 0;

/** Where the player picks a vase and one flower of each of its groups, and makes the arrangement that they form. */
export class FlowerTableView extends UIViewBase<FlowerTableParts, ViewType.FlowerTableView> {
  private vaseIds: number[] = [];
  private vaseId = 0;
  private artId = NO_ARRANGEMENT;
  /** The picked flower by group number, in the order in which the groups were first picked from. */
  private readonly picks = new Map<number, number>();
  private readonly cloth = new FlowerArt_Cloth();

  override OnEnterStart(): void {
    this.vaseIds = GameLogic.Modules.FlowerTable.GetFlowerVaseDataMap().map(({ flowerVaseID }) => flowerVaseID);
    this.parts.btnHelp.RegisterClickFunction(this.showHelp, this);
    listen(this, EventID.FLOWERTABLE_FLOWERART_MAKE, this.make);
    listen(this, EventID.FLOWERTABLE_FLOWER_MERGE, this.recordPick);
    listen(this, EventID.FLOWERTABLE_FLOWERART_REST, this.reset);
    listen(this, EventID.BAG_ITEMS_UPDATE, () => this.parts.vaseList.refresh());
  }

  override OnEnterDone(): void {
    const { vaseList } = this.parts;
    const { FlowerTable } = GameLogic.Modules;
    // selectVase runs only through this handler, so it is set before an index is chosen below.
    vaseList.onSelect = (_cell, index) => this.selectVase(index);
    vaseList.show(this.vaseIds, (cell, vaseId) => this.drawVase(cell, vaseId));
    if (FlowerTable.QuickData) this.preselect(FlowerTable.QuickData);
    else vaseList.selectedIndex = 0;
  }

  private get isVaseOwned(): boolean {
    return PropUtil.getItemCount_ByItemId(this.vaseId) > 0;
  }

  private preselect({ id, ids, makeNum, isUnLock }: QuickMakeData): void {
    const { vaseList, changeCount } = this.parts;
    vaseList.selectedIndex = this.vaseIds.indexOf(id);
    vaseList.scrollTo(vaseList.selectedIndex);
    // pickFlower does not check that the vase is owned, as SetSelect does, so without the unlock
    // flag no picks are made here.
    if (!isUnLock) return;
    for (const place of ids) {
      // The flower comes before the group: '12#3' picks flower 12 in group 3. A missing part
      // counts as 0.
      const [flowerId = 0, groupId = 0] = place.split('#').map(Number);
      pickFlower(groupId, flowerId);
    }
    // Comes after the picks, because a pick that matches an arrangement sets the count back to 1
    // through InitCount.
    changeCount.ChangeChooseNum(makeNum);
  }

  private drawVase(cell: FlowerTable_VaseItem, vaseId: number): void {
    cell.InitVaseData(vaseId);
    cell.btn.RegisterClickFunction(() => reportStep(Step.Vase), this);
    if (vaseId === TUTORIAL_VASE) GameLogic.Modules.Guide.addUICatch(ShopGuide.Arrange, [Step.Vase], cell.node);
  }

  private selectVase(index: number): void {
    this.vaseId = this.vaseIds[index] ?? 0;
    this.reset();
    this.parts.lockNode.active = !this.isVaseOwned;
    this.parts.imgZs.grayscale = !this.isVaseOwned;
  }

  /**
   * Also answers the cancel button, so it keeps the vase. The picks are cleared first because the
   * picture is drawn from them, and building the groups again takes the marks off their cells.
   */
  private reset(): void {
    this.picks.clear();
    this.parts.clothItem.RestCloth();
    this.drawPicture();
    this.buildGroups();
    this.setArrangement(NO_ARRANGEMENT);
  }

  private buildGroups(): void {
    const { flowerLayout, flowerGroup, flowerLists } = this.parts;
    const groups = GameLogic.Modules.Flowers.GetFlowerGroup(this.vaseId);
    // Divider 0 needs a second group and divider 1 a third: with two groups, 2 > 1 shows the first
    // and 2 > 2 hides the second.
    for (const [index, divider] of flowerLayout.entries()) divider.active = groups.length > index + 1;
    // Lines the groups up with the slots by id. A slot without a group gets undefined, which keeps
    // the slots after it in step.
    const inSlotOrder = flowerGroup.map(({ groupId }) => groups.find(({ id }) => id === groupId));
    showEach(flowerGroup, inSlotOrder, (slot, { flowerIds }) => slot.InitGroup(this.vaseId, flowerIds));
    // Reads the cells after InitGroup has filled the lists. A list with no cells registers no
    // step.
    for (const [index, { cells }] of flowerLists.entries()) {
      const [first] = cells;
      if (!first) continue;
      GameLogic.Modules.Guide.addUICatch(ShopGuide.Arrange, [Step.FirstFlower + index], first.node);
      first.AddGuideCheck(() => reportStep(Step.FirstFlower + index));
    }
  }

  /** Picks that make nothing leave the last arrangement that was matched current. */
  private recordPick({ Params1: groupId, Params2: flowerId }: FlowerPick): void {
    // A second pick in a group replaces the first but keeps its place in the Map: group 2 with 7,
    // group 1 with 5, then group 2 with 9 gives [9, 5].
    const flowerIds = [...this.picks.set(groupId, flowerId).values()];
    const art = GameLogic.Modules.Flowers.GetFlowerArtByFlowerIDGroup(this.vaseId, flowerIds);
    if (art) {
      this.setArrangement(art.id);
      this.parts.changeCount.InitCount(flowerIds);
      this.parts.artInfo.InitVaseData(art.id);
    }
    this.drawPicture();
  }

  private setArrangement(artId: number): void {
    const { artInfo, changeCount, hintNode } = this.parts;
    const isMatched = artId !== NO_ARRANGEMENT;
    this.artId = artId;
    artInfo.node.active = isMatched;
    changeCount.node.active = isMatched;
    // A vase that is not owned gets no hint, since selectVase shows the lock notice in the same
    // band.
    hintNode.active = !isMatched && this.isVaseOwned;
  }

  private drawPicture(): void {
    this.cloth.RefreshAllClothByIds([...this.picks.values()], this.vaseId);
    this.parts.clothItem.SetCloth(this.cloth);
  }

  private make({ Params1: num }: EventPayload<EventID.FLOWERTABLE_FLOWERART_MAKE>): void {
    // The player may have picked something else by the time the reply comes.
    const id = this.artId;
    GameLogic.Modules.FlowerTable.req_MakeFlowerArt(id, num, () => {
      // The view may be gone when the reply comes, so its chooser is touched only while it is
      // valid. The step and the result window do not depend on it.
      if (this.isValid) this.parts.changeCount.RestChooseNum();
      reportStep(Step.Make);
      UIManager.Instance.Open(ViewType.FlowerTableMakeDoneView, { params: { id, num } });
    });
  }

  private showHelp(): void {
    UIManager.Instance.Open(ViewType.UINotesView, { params: { id: ViewType.FlowerTableView } });
  }
}

function reportStep(step: number): void {
  GameLogic.Modules.Guide.checkUINextStep(ShopGuide.Arrange, step);
}
