/*
 * Lets the player try clothes on before saving them. The tabs choose which clothes are listed, and
 * a tap on a cloth changes the tried-on set in `GameLogic.Modules.Cloth`, from which the preview
 * figure is then dressed again. Saving goes through that same module, while leaving with unsaved
 * changes asks first and then resets the set. Along the way the screen reports the tutorial's
 * steps as the player completes them.
 */
import { EventID } from '@/base/EventID';
import { EventMgr, listen } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import type { CJ_cloth } from '@/config/CJ_ConfigFile';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { Tip_TodayHintEnum } from '@/core/tips/Tip_TodayHintEnum';
import type { Node, VirtualList } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { ClothType } from '../avatar/ClothType';
import type { RoleAnim } from '../avatar/RoleAnim';
import type { ClothItem } from './ClothItem';
import type { ClothType_Toggle } from './ClothType_Toggle';

export interface ClothViewParts {
  /** The preview figure. */
  readonly role: RoleAnim;
  /** The panel, which look mode hides. */
  readonly clothNode: Node;
  readonly tglGroup: readonly ClothType_Toggle[];
  readonly clothList: VirtualList<ClothItem>;
  readonly btnHelp: SimpleButton;
  readonly btnLook: SimpleButton;
  /** Puts the default clothes on. */
  readonly btnDel: SimpleButton;
  readonly btnSave: SimpleButton;
  readonly btnBack: SimpleButton;
  /** What look mode shows in place of the panel. */
  readonly photograph: Node;
  readonly btnPhotograph: SimpleButton;
}

/** The tutorial has the player choose the headdress tab, put the first one on, and save. */
const GUIDE = { id: 101401, tabStep: 3, clothStep: 4, saveStep: 5, type: ClothType.Type2_Headdress };
const UNSAVED_HINT = Tip_TodayHintEnum.QuitGuild;

/** The dress-up screen. It edits and shows the clothes that `ClothManager` holds as tried on. */
export class ClothView extends UIViewBase<ClothViewParts, ViewType.ClothView> {
  private selectType = ClothType.Type1_Hair;
  private isPhotograph = false;
  /**
   * The clothes now listed. Cells report only an index, which is looked up here, so this must be
   * the same array that the list shows.
   */
  private clothMap: readonly CJ_cloth[] = [];

  override OnEnterStart(): void {
    const { btnHelp, btnDel, btnLook, btnPhotograph, btnBack, btnSave, tglGroup } = this.parts;
    btnHelp.RegisterClickFunction(this.OnShowHelp, this);
    btnDel.RegisterClickFunction(this.OnRestCloth, this);
    btnLook.RegisterClickFunction(this.OnLookCloth, this);
    btnPhotograph.RegisterClickFunction(this.OnPhotograph, this);
    btnBack.RegisterClickFunction(this.OnCloseView, this);
    btnSave.RegisterClickFunction(this.OnSavaCloth, this);
    for (const tab of tglGroup) tab.RegisterClickFunction(this.OnChangeClothType, this);
    // The cells compare against `PlayerCloth` for their worn tag, so they are refreshed when
    // clothes change.
    listen(this, EventID.Player_Change_Cloth, () => this.parts.clothList.refresh());
    listen(this, EventID.CAUGHT_UP, this.onCaughtUp);
  }

  override OnEnterDone(): void {
    // The reset comes first because `dressPreview` reads `ReplaceCloth`.
    GameLogic.Modules.Cloth.resetReplaceCloth();
    this.dressPreview();
    this.RefreshCloth();
  }

  /** The answer to a save may have been lost. */
  private onCaughtUp(): void {
    // With nothing left to save, the save counts as done and its tutorial step is reported from
    // here.
    if (!GameLogic.Modules.Cloth.IsNeedSave()) reportSave();
  }

  private dressPreview(): void {
    // Not awaited: of overlapping dressings the last one wins, so quick taps still end in the
    // latest clothes.
    void this.parts.role.Dress(GameLogic.Modules.Cloth.ReplaceCloth);
  }

  private RefreshCloth(): void {
    const { clothList } = this.parts;
    this.clothMap = GameLogic.Modules.Cloth.GetClothList(this.selectType);
    clothList.show(this.clothMap, (cell, cloth, index) => this.SetCell(cell, cloth, index));
    // Back to the front before the first cell is fetched, as that cell is the tutorial's target.
    // An empty list gives no cell and registers nothing.
    clothList.scrollTo(0);
    const first = this.selectType === GUIDE.type ? clothList.cellAt(0) : undefined;
    if (first) GameLogic.Modules.Guide.addUICatch(GUIDE.id, [GUIDE.clothStep], first.node);
  }

  private SetCell(cell: ClothItem, cloth: CJ_cloth, index: number): void {
    cell.InitData(cloth, index);
    cell.RegisterClickFunction(this.OnSelectCloth, this);
  }

  private OnChangeClothType(type: ClothType): void {
    // `RefreshCloth` reads `selectType`, so it is set first. The refresh also registers the target
    // of step 4 before step 3 is reported as done.
    this.selectType = type;
    this.RefreshCloth();
    if (type === GUIDE.type) GameLogic.Modules.Guide.checkUINextStep(GUIDE.id, GUIDE.tabStep);
    EventMgr.emit(EventID.CLOTH_TOGGLESTATE, { Params1: type });
  }

  /** Puts a cloth on and empties the type that it excludes, or takes it off and brings both defaults back. */
  private OnSelectCloth(index: number): void {
    const cloth = this.clothMap[index];
    if (!cloth) return;
    const { Cloth, Guide } = GameLogic.Modules;
    const { selectType: type } = this;
    RedPointUtil.ClickNewCloth(cloth.id);
    // Read once, before either change, so that both changes below follow the same answer.
    const isOn = Cloth.IsChangeClothByWear(type, cloth.id);
    // A `repel_type` of 0 excludes nothing. For a cloth of type 8 that repels type 3, the first
    // tap sets type 3 to 0 and type 8 to the cloth's id; a second tap gives types 3 and 8 their
    // original clothes.
    if (cloth.repel_type !== 0)
      Cloth.ChangeClothSign(cloth.repel_type, isOn ? Cloth.GetOriginalCloth(cloth.repel_type) : 0);
    Cloth.ChangeClothSign(type, isOn ? Cloth.GetOriginalCloth(type) : cloth.id);
    this.dressPreview();
    EventMgr.emit(EventID.CLOTH_SELECT, { Params1: index });
    if (type === GUIDE.type) Guide.checkUINextStep(GUIDE.id, GUIDE.clothStep);
  }

  private OnRestCloth(): void {
    const { Cloth } = GameLogic.Modules;
    // Keys and values come from the same map, so each type is matched with its own default.
    Cloth.ResetClothAll(Cloth.OriginalCloth.keys(), Cloth.OriginalCloth.values());
    this.dressPreview();
  }

  private OnSavaCloth(): void {
    // The tutorial step is passed as a callback instead of being reported at the tap.
    GameLogic.Modules.Cloth.ClothSave(reportSave);
  }

  private OnShowHelp(): void {
    UIManager.Instance.Open(ViewType.UINotesView, { params: { id: ViewType.ClothView } });
  }

  private OnLookCloth(): void {
    this.setLookMode(true);
  }

  private OnPhotograph(): void {
    Logger.Todo('拍照');
  }

  /**
   * Exactly one of the panel and the strip is visible after this. The flag tells the back button
   * which of the two it is leaving.
   */
  private setLookMode(isLooking: boolean): void {
    this.isPhotograph = isLooking;
    this.parts.clothNode.active = !isLooking;
    this.parts.photograph.active = isLooking;
  }

  /**
   * The back button first leaves look mode, and only another tap can close the screen. With
   * unsaved clothes it asks, unless the hint is already set, in which case they are dropped
   * without a question.
   */
  private OnCloseView(): void {
    const { Cloth, GlobalTip } = GameLogic.Modules;
    if (this.isPhotograph) this.setLookMode(false);
    else if (!Cloth.IsNeedSave()) this.SelfClose();
    else if (GlobalTip.GetTipHintType(UNSAVED_HINT)) this.discard();
    else GlobalTip.ShowTipViewByComTip(tlan('当前换装未保存，确定退出吗？'), this, this.onLeaveAnswered, UNSAVED_HINT);
  }

  private onLeaveAnswered(isConfirmed: boolean): void {
    // Staying clears the hint, or the next tap on the back button could drop the clothes without
    // asking.
    if (isConfirmed) this.discard();
    else GameLogic.Modules.GlobalTip.ResetTipHintType(UNSAVED_HINT);
  }

  /**
   * The tried-on set lives outside this screen, so closing alone would not reset it.
   */
  private discard(): void {
    GameLogic.Modules.Cloth.resetReplaceCloth();
    this.SelfClose();
  }
}

/** To the tutorial. */
function reportSave(): void {
  GameLogic.Modules.Guide.checkUINextStep(GUIDE.id, GUIDE.saveStep);
}
