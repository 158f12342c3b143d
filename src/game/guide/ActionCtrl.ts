import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import { Singleton } from '@/base/Singleton';
import type { CJ_action } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { PopupCtrl } from '@/core/entry/PopupCtrl';
import { GameLogic } from '@/core/GameLogic';
import { Action_DragPlant } from '@/game/farm/Action_DragPlant';
import { PropUtil } from '@/game/items/PropUtil';
import { type ParamsOf, ViewType } from '@/ui/ViewType';
import { Action_State, EnumActionStateType } from './Action_State';
import { Action_CamMove, type CameraMoveActionInfo } from './action/Action_CamMove';
import { Action_Handler, openPopup } from './action/Action_Handler';
import { type UnitPress, UnitPressHandler } from './action/UnitPressHandler';
import { Action_Dialogue } from './story/Action_Dialogue';
import { Action_CatchHandler } from './tutorial/catch/Action_CatchHandler';
import type { ActionCatch } from './tutorial/catch/ActionCatch';
import { type CatchParam, CatchRoot } from './tutorial/catch/catchIds';
import type { GuideStep } from './tutorial/GuideFile';
import { Action_Mask, ActionMaskType, type MaskRequest } from './tutorial/mask/Action_Mask';

const FIELD_DRAG = 1;
/** What the drag event names in place of a flower for the can and the basket. */
const TOOL = 1;

/**
 * The action hub: opens features and flies to map units by the rows of the `action` table, and acts on presses on the
 * map. It also owns what the tutorial, stories and hints share: the screen mask, the touch catchers and the camera.
 */
export class ActionCtrl extends Singleton {
  readonly Action_state = new Action_State();
  private readonly action_cando = new Action_Handler();
  private readonly presses = new UnitPressHandler(this.Action_state, this.action_cando);
  private readonly catch = new Action_CatchHandler();
  private readonly _action_mask = new Action_Mask();
  private readonly _action_Drag = new Action_DragPlant();
  private readonly camMove = new Action_CamMove();
  private readonly dialogue = new Action_Dialogue();
  private _mapItemTouched = false;
  private _catchEnabled = false;
  private isConnectionLost = false;

  static get Instance(): ActionCtrl {
    return ActionCtrl.GetInstance();
  }

  // Actions. A locked feature shows its tip and does nothing.

  /** Runs the row whose id is the view type, and tells whether it did. */
  OpenView_Action<T extends ViewType>(viewType: T, param?: ParamsOf<T> | null, isMapitemWeakEntrance = false): boolean {
    const row = actionRow(viewType);
    if (!row) Logger.Error(`action配置不存在: ${ViewType[viewType]} ${viewType}`);
    return this.OpenViewByAction(row, param, isMapitemWeakEntrance);
  }

  OpenViewByAction(row: CJ_action | undefined, param?: unknown, isMapitemWeakEntrance = false): boolean {
    return this.run(row, param, isMapitemWeakEntrance) !== null;
  }

  /** Null when nothing was started. */
  DoActionById(actionId: number, isMapitemWeakEntrance = false, params: unknown = null): Promise<void> | null {
    return this.run(actionRow(actionId), params, isMapitemWeakEntrance);
  }

  /** Opens a greeting popup. The queue hears of its close, at once when it does not open. */
  PopOpenView(viewType: ViewType, param?: unknown): void {
    const row = actionRow(viewType);
    const onClosed = () => PopupCtrl.Instance.CallPopClose(viewType);
    if (!row) {
      openPopup(viewType, param, onClosed);
      return;
    }
    const isOpen = GameLogic.Modules.CanDo.CheckActionFunctionOpen(row, false);
    if (!isOpen || !this.action_cando.DoActionPop(row, param, onClosed)) onClosed();
  }

  DoMapItemPressAction(press: UnitPress): void {
    this.presses.handle(press);
  }

  /** True when the camera has arrived, with the block still up unless asked otherwise; false when it was busy. */
  DoMoveCam(info: CameraMoveActionInfo): Promise<boolean> {
    return this.camMove.CallCameraMove(info);
  }

  // Stories

  get IsDialoguePlaying(): boolean {
    return this.dialogue.IsPlaying;
  }

  /** Starts nothing while a story plays, or for an id of 0. */
  PlayDialogue(dialogueId: number): Action_Dialogue {
    if (dialogueId > 0 && !this.IsDialoguePlaying) void this.doPlayDialogue(dialogueId);
    return this.dialogue;
  }

  /** Shows items that the player already has at the end of the story, or of the one that is playing. */
  PlayDialogueWithRewards(dialogueId: number, deltaItems: Parameters<typeof PropUtil.ShowRewardPanel>[0]): boolean {
    if (dialogueId <= 0) return false;
    this.PlayDialogue(dialogueId).SetFinishHandler(() => {
      const showRewards = () => PropUtil.ShowRewardPanel(deltaItems);
      const guide = GameLogic.Modules.Guide.currentGuideInfo;
      this.HideActionMask();
      // The next task may have been claimed meanwhile, and the panel would cover what its guide points at.
      if (guide) guide.registerEvent(showRewards, this);
      else showRewards();
    });
    return true;
  }

  /** Without any check: for a story that leads into another. */
  doPlayDialogue(dialogueId: number): Promise<void> {
    return this.dialogue.Play(dialogueId);
  }

  /** A story goes before a tutorial step, whose filter would keep every tap from it. */
  SetDialogueWait(): Promise<boolean> {
    this.DisableCatch();
    return this.SetScreenBlock();
  }

  SetDialogueDone(): void {
    this.dialogue.CallSkip();
    this.releaseMask();
  }

  // The mask. Whoever raises it hides it.

  get IsMasked(): boolean {
    return this._action_mask.isMasked;
  }

  /** True once the screen is blocked; false when the mask cannot be shown. */
  SetScreenBlock(): Promise<boolean> {
    return this.setMask({ maskType: ActionMaskType.BlockAll }, true);
  }

  SetGuideWait(): Promise<boolean> {
    return this.SetScreenBlock();
  }

  ShowActionMask(guideStep: GuideStep, waitBlock = false): Promise<boolean> {
    return this.setMask({ maskType: ActionMaskType.Guide, guideStep }, waitBlock);
  }

  HideActionMask(): void {
    void this.setMask(undefined);
  }

  /** Hands the mask back to the tutorial if one is running, and hides it otherwise. */
  releaseMask(): void {
    const guide = GameLogic.Modules.Guide.currentGuideInfo;
    if (guide) guide.ReActiveStep();
    else this.HideActionMask();
  }

  SetGuideDone(): void {
    this.HideActionMask();
    this.DisableCatch();
  }

  // Touch catchers

  get isCatchEnabled(): boolean {
    return this._catchEnabled;
  }

  RegisterActionCatch(catcher: ActionCatch, type: CatchRoot): void {
    this.catch.register(catcher, type);
  }

  EnableCatch(restrict: CatchParam): boolean {
    this._catchEnabled = restrict.catchRoot !== CatchRoot.None && !this.isConnectionLost;
    this.catch.EnableCatch(restrict);
    return this._catchEnabled;
  }

  DisableCatch(): void {
    this._catchEnabled = false;
    this.catch.DisableCatch();
  }

  Enable_WeakCatch(type: CatchRoot): void {
    this.catch.enableWatch(type);
  }

  disable_WeakCatch(): void {
    this.catch.disableWatch();
  }

  // Touches on the map

  get IsMapItemTouched(): boolean {
    return this._mapItemTouched;
  }

  /** Whether the finger that is down must not pan the map. */
  get IsIgnorTouchMove(): boolean {
    return this._mapItemTouched || this.Action_state.StateType === EnumActionStateType.Deco;
  }

  SetMapItemTouchState(touched: boolean): void {
    this._mapItemTouched = touched;
  }

  // Decorating

  CancelDecoState(): void {
    this.Action_state.CancelStateDeco();
  }

  SaveDecoState(): void {
    this.Action_state.SaveStateDeco();
  }

  RecycleDeco(): void {
    this.Action_state.RecycleDeco();
  }

  ShowDecoTip(): void {
    this.Action_state.ShowDecoTip();
  }

  // Dragging over the fields

  doDragPlant(flowerId: number): void {
    announceDrag(flowerId);
    this.Action_state.SetDragPlant(flowerId);
    void this._action_Drag.SetFlower(flowerId);
  }

  DoDragWater(): void {
    announceDrag(TOOL);
    this.Action_state.SetDragWater();
    void this._action_Drag.SetWater();
  }

  DoDragHavest(): void {
    announceDrag(TOOL);
    this.Action_state.SetDragHarvest();
    void this._action_Drag.SetHavest();
  }

  stopDragPlant(): void {
    this.Action_state.CloseDragPlant();
    this.closePlantDragView();
  }

  showPlantDragView(): void {
    void this._action_Drag.ShowDragView();
  }

  closePlantDragView(): void {
    this._action_Drag.CloseDragView();
  }

  /** Ends a drag while the finger is still down. */
  cutdownDrag(): void {
    this.Action_state.CloseDragPlant();
    this._action_Drag.cutdownDrag();
  }

  // The connection

  get isReconnecting(): boolean {
    return this.Action_state.StateType === EnumActionStateType.ReConnected;
  }

  get isOnline(): boolean {
    return !this.isReconnecting && !this.isConnectionLost;
  }

  /** Runs before every attempt. */
  OnReconnect(): void {
    this.Action_state.OnReconnect(true);
    void this.setReconnectWait();
  }

  setReconnectWait(): Promise<boolean> {
    return this.setMask({ maskType: ActionMaskType.Reconnect }, true);
  }

  ReconnectDone(): void {
    this.Action_state.OnReconnect(false);
    this.releaseMask();
  }

  /** The connection is gone for good. From now on nothing may cover the prompt that says so, or filter its taps. */
  OnConnectionLost(): void {
    this.isConnectionLost = true;
    this.dialogue.CallSkip();
    this.SetGuideDone();
  }

  private run(row: CJ_action | undefined, params: unknown, isWeakEntrance: boolean): Promise<void> | null {
    if (!row || !GameLogic.Modules.CanDo.CheckActionFunctionOpen(row, true)) return null;
    return this.action_cando.DoAction(row, params, isWeakEntrance);
  }

  /** The state of the connection overrules every request. */
  private async setMask(request: MaskRequest | undefined, waitBlock = false): Promise<boolean> {
    const mask = this._action_mask;
    if (!this.isConnectionLost) {
      if (this.isReconnecting) return mask.ShowActionMask({ maskType: ActionMaskType.Reconnect }, true);
      if (request) return mask.ShowActionMask(request, waitBlock);
    }
    await mask.HideActionMask();
    return false;
  }
}

function actionRow(id: number): CJ_action | undefined {
  return CJTable.Instance.Config_action_map.get(id);
}

function announceDrag(item: number): void {
  EventMgr.emit(EventID.MAP_PLANT_DRAG_ITEM, { Params1: FIELD_DRAG, Params2: item });
}
