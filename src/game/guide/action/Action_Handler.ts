import { Logger } from '@/base/Logger';
import type { CJ_action } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { toInt } from '@/config/ConfigObjectParam';
import { tlan } from '@/config/tlan';
import type { CanDo_Field_ClickHandleInfo } from '@/core/cando/tapRules';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { Point } from '@/engine';
import { MapItem_touchType } from '@/game/mapunits/MapItem_touchType';
import { type OpenOptions, UIManager } from '@/ui/UIManager';
import { type ParamsOf, ViewType } from '@/ui/ViewType';
import { ActionCtrl } from '../ActionCtrl';
import { ActionID } from '../ActionID';
import { ActionJumpType, FieldSelector, TableSelector } from './ActionJumpType';
import { mapItemRoot } from './currentMap';

const DEMO_ACTIONS: readonly number[] = [ActionID.ActionID_101006, ActionID.ActionID_101007];
const FIRST = 1;
const SELL_TABLE_ITEM = 11001;
const DEFAULT_ZOOM = 1200;
const FIELD_ZOOM = 1500;
/** The camera aims this many cells past its target, which keeps the target clear of the bar that opens below. */
const FIELD_LEAD = 2;
const TABLE_LEAD = 1;

const NO_FIELD_TIPS: Readonly<Record<number, string>> = {
  [FieldSelector.Empty]: '没有可种植的田',
  [FieldSelector.ForSale]: '没有可购买的田',
  [FieldSelector.NeedsWork]: '没有可收获的田',
};

/** A unit that the camera flies to. */
interface Destination {
  readonly unitKey: string;
  readonly point: Point;
}

/** Runs one row of the `action` table. The caller has checked that its feature is open. */
export class Action_Handler {
  /** A flight settles when the camera has arrived and its unit has been pressed. */
  async DoAction(row: CJ_action, params: unknown = null, isMapitemWeakEntrance = false): Promise<void> {
    const target = toInt(row.jumpParams);
    // On a friend's field the press at the end would pick a flower.
    if (isFlight(row.jumpType, target) && !GameLogic.Modules.Home.is_InMyHome) {
      TipsUtil.ShowFloat(tlan('请先回到自己的花店'));
      return;
    }
    switch (row.jumpType) {
      case ActionJumpType.OpenView:
        return this._doOpenView(target, params, isMapitemWeakEntrance);
      case ActionJumpType.Fly2Field:
        return DEMO_ACTIONS.includes(row.id) ? this._doFlyToPlant_withSpine(target) : this._doFlyToPlant(target);
      case ActionJumpType.Fly2Table:
        return target === TableSelector.Free ? openFreeTable() : this._doFlyToTable(target);
    }
  }

  /** Tells whether the row opens a view; no other kind can be a popup. */
  DoActionPop(row: CJ_action, params: unknown, closeCall: (type: ViewType) => void): boolean {
    if (row.jumpType !== ActionJumpType.OpenView) return false;
    openPopup(toInt(row.jumpParams), params, closeCall);
    return true;
  }

  DoAction_fieldcando(canDo: CanDo_Field_ClickHandleInfo): void {
    const row = rowOf(canDo);
    if (!row) return;
    UIManager.Instance.CloseAllViewsImmedia();
    void this.DoAction(row, canDo.params);
  }

  DoAction_cando(canDo: CanDo_Field_ClickHandleInfo): void {
    const row = rowOf(canDo);
    if (row) void this.DoAction(row, canDo.params);
  }

  private _doOpenView(viewType: ViewType, params: unknown, weakGuide: boolean): void {
    if (viewType === ViewType.PveTourView) void GameLogic.Modules.Pve.OpenPve({ params, weakGuide });
    else openAnyView(viewType, { params, weakGuide });
  }

  /** Without a match the camera still flies, to the first field, and a tip says why nothing happens there. */
  private async _doFlyToPlant(selector: FieldSelector): Promise<void> {
    const field = findField(selector);
    const unit = fieldUnit(field?.id ?? FIRST);
    if (!unit || !(await this._doCamMove(unit, FIELD_LEAD, FIELD_ZOOM))) return;
    land(field ? unit : undefined, NO_FIELD_TIPS[selector]);
  }

  private async _doFlyToPlant_withSpine(selector: FieldSelector): Promise<void> {
    const unit = fieldUnit(findField(selector)?.id ?? FIRST);
    if (!unit || !(await this._doCamMove(unit, FIELD_LEAD))) return;
    UIManager.Instance.Open(ViewType.ActionFieldSpineView, {
      params: [selector, () => press(unit)],
      openCallBack: () => ActionCtrl.Instance.HideActionMask(),
    });
  }

  private async _doFlyToTable(selector: TableSelector): Promise<void> {
    const { FlowerSell, Deco } = GameLogic.Modules;
    const index = selector === TableSelector.ForSale ? FlowerSell.GetUnlockTable()?.sellID : FIRST;
    const unitKey = `${SELL_TABLE_ITEM}#${index ?? FIRST}`;
    const point = Deco.GetDecoData(unitKey)?.point;
    const unit = point && { unitKey, point };
    if (!unit || !(await this._doCamMove(unit, TABLE_LEAD))) return;
    land(index === undefined ? undefined : unit, '没有可解锁的摆台');
  }

  /** The block stays up after the move. False also when a tutorial has begun meanwhile: its own mask is up then. */
  private async _doCamMove({ point }: Destination, lead: number, camOrtho = DEFAULT_ZOOM): Promise<boolean> {
    const { Guide } = GameLogic.Modules;
    const before = Guide.currentGuideInfo;
    const target = { x: point.x + lead, y: point.y };
    const hasArrived = await ActionCtrl.Instance.DoMoveCam({ point: target, camOrtho, afterHideMask: false });
    return hasArrived && [undefined, before].includes(Guide.currentGuideInfo);
  }
}

function isFlight(jumpType: ActionJumpType, target: number): boolean {
  if (jumpType === ActionJumpType.Fly2Table) return target !== TableSelector.Free;
  return jumpType === ActionJumpType.Fly2Field;
}

/** Opens a view whose type only a table knows, and which therefore cannot have its parameters checked. */
function openAnyView(
  viewType: ViewType,
  { params, weakGuide, openCallBack, closeViewDone }: OpenOptions,
): number | undefined {
  const unchecked = (params ?? undefined) as ParamsOf<ViewType>;
  return UIManager.Instance.openView(viewType, openCallBack, unchecked, weakGuide, closeViewDone);
}

/** A popup that fails to open, or is there already, counts as closed, so that the queue moves on. */
export function openPopup(viewType: ViewType, params: unknown, closeViewDone: (type: ViewType) => void): void {
  const openCallBack = (error?: unknown) => error && closeViewDone(viewType);
  if (openAnyView(viewType, { params, closeViewDone, openCallBack }) === undefined) closeViewDone(viewType);
}

function rowOf({ actionId }: CanDo_Field_ClickHandleInfo): CJ_action | undefined {
  const row = CJTable.Instance.Config_action_map.get(actionId);
  if (!row) Logger.Todo(`action配置不存在: ${actionId}`);
  return row;
}

function findField(selector: FieldSelector) {
  const { Field } = GameLogic.Modules;
  switch (selector) {
    case FieldSelector.Empty:
      return Field.getEmptyField();
    case FieldSelector.ForSale:
      return Field.getUnbuyField();
    case FieldSelector.NeedsWork:
      return Field.getHavestField() ?? Field.getWaterField() ?? Field.getEmptyField();
    case FieldSelector.NeedsWater:
      return Field.getWaterField();
  }
}

function fieldUnit(fieldId: number): Destination | undefined {
  return mapItemRoot()?.GetFieldItem(fieldId)?.unitData;
}

function openFreeTable(): void {
  const table = GameLogic.Modules.FlowerSell.HasFlowerByDefult;
  if (table) UIManager.Instance.Open(ViewType.FlowerSellView, { params: { index: table.position - 1 } });
  else TipsUtil.ShowFloat('没有可售卖的摆台');
}

/** The end of a flight: a press on what was looked for, or the tip that there is none. */
function land(found: Destination | undefined, tip: string | undefined): void {
  ActionCtrl.Instance.HideActionMask();
  if (found) press(found);
  else if (tip) TipsUtil.ShowFloat(tip);
}

function press({ unitKey }: Destination): void {
  ActionCtrl.Instance.DoMapItemPressAction({ unitkey: unitKey, pressType: MapItem_touchType.click });
}
