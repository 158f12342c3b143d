/*
 * Routes a press by the current action state first and by the kind of unit second. In the normal
 * state a click goes to a field, a sell table or the unit's own action row, and a long press
 * enters decorating; in the decorating state a click only moves the selection. Fields and sell
 * tables first ask the CanDo module, whose refusal code picks between a tip, a direct request and
 * an action row run by Action_Handler. The shared Action_State is written only once decorating may
 * begin or its selection moves.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { CJTable } from '@/config/CJTable';
import { toInt } from '@/config/ConfigObjectParam';
import { tlan } from '@/config/tlan';
import { Refuse } from '@/core/cando/tapRules';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { Point } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';
import { MapItem_touchType } from '@/game/mapunits/MapItem_touchType';
import { ViewType } from '@/ui/ViewType';
import { type Action_State, EnumActionStateType } from '../Action_State';
import { ActionCtrl } from '../ActionCtrl';
import { KEEP_ZOOM } from './Action_CamMove';
import type { Action_Handler } from './Action_Handler';
import { groundRoot } from './currentMap';

export interface UnitPress {
  /** The house item id and the unit's index, joined by "#". */
  readonly unitkey: string;
  /**
   * Any value other than click is treated as a long press.
   */
  readonly pressType: MapItem_touchType;
}

const SALE_FINISHED = 2;
/** The takings fly from this far above the table's foot. */
const TABLE_TOP = 60;

/** Decides what a tap or a long press on a map unit does. */
export class UnitPressHandler {
  constructor(
    private readonly state: Action_State,
    private readonly actions: Action_Handler,
  ) {}

  /**
   * In the decorating state a long press does nothing, and in any state besides these two every
   * press is dropped.
   */
  handle({ unitkey, pressType }: UnitPress): void {
    const isClick = pressType === MapItem_touchType.click;
    if (this.state.StateType === EnumActionStateType.Normal) {
      if (isClick) this.click(unitkey);
      else void this.startDecorating(unitkey);
    } else if (this.state.StateType === EnumActionStateType.Deco && isClick) {
      this.moveSelection(unitkey);
    }
  }

  private click(unitKey: string): void {
    const { Map: map, Home, WeakGuide } = GameLogic.Modules;
    const unit = map.GetUnitDataModel(unitKey);
    if (!unit) return;
    // The part after "#" is the field or table number, so "11001#3" gives 3.
    const index = toInt(unitKey.split('#')[1] ?? '');
    const actionId = unit.house_item_config?.action_id ?? 0;
    if (unit.Is_Field) {
      this.clickFieldHandler(index);
    } else if (unit.Is_TableSell) {
      this.ClickSellTabelHandler(index, unit.point);
    } else if (Home.is_InMyHome && actionId > 0) {
      // The key is checked against the running hint here, so that a view opened from the hinted
      // unit carries on the hint.
      void ActionCtrl.Instance.DoActionById(actionId, WeakGuide.isMapitemEntrance(unitKey));
    }
  }

  private clickFieldHandler(index: number): void {
    const canDo = GameLogic.Modules.CanDo.OnClick_Field(index);
    if (canDo.refuse === Refuse.Locked) {
      TipsUtil.ShowFloat(tlan(canDo.params));
    } else if (canDo.refuse === Refuse.NotAtHome) {
      takeFriendsFlower(index);
    } else {
      // Only an unrefused field becomes the selected one. The remaining refusals still run the row
      // that came with the answer.
      if (canDo.refuse === Refuse.None) GameLogic.Modules.Field.setSelectField(index);
      this.actions.DoAction_fieldcando(canDo);
    }
  }

  private ClickSellTabelHandler(index: number, point: Point): void {
    const canDo = GameLogic.Modules.CanDo.OnClick_SellTable(index);
    // A tap away from home matches no branch and is ignored. The sale state is read only when
    // nothing was refused, since a locked table carries tip text in its params instead.
    if (canDo.refuse === Refuse.Locked) TipsUtil.ShowFloat(tlan(canDo.params));
    else if (canDo.refuse === Refuse.None && canDo.params.state === SALE_FINISHED) collectTakings(index, point);
    else if (canDo.refuse !== Refuse.NotAtHome) this.actions.DoAction_cando(canDo);
  }

  private async startDecorating(unitKey: string): Promise<void> {
    const { CanDo, Deco } = GameLogic.Modules;
    if (!CanDo.CheckActionFunctionOpen(CJTable.Instance.Config_action_map.get(ViewType.FitmentView))) return;
    const deco = Deco.GetDecoData(unitKey);
    if (!deco || !mayDecorateHere()) return;
    const ground = groundRoot();
    // The state changes only after this flight, so leaving the map midway never starts decorating.
    // With no ground at all the check below ends it too.
    await ground?.DoCanMoveActionByDeco({ point: deco.point, camOrtho: KEEP_ZOOM }, deco.decoAreaType);
    // A change of map ends the flight, too.
    if (!ground?.isValid) return;
    this.state.SetStateDeco(unitKey);
    Deco.ChangeMainUIState(true);
  }

  private moveSelection(unitKey: string): void {
    const { Deco } = GameLogic.Modules;
    if (!mayDecorateHere() || !Deco.GetDecoData(unitKey)) return;
    // Settling comes before the state takes the new key.
    Deco.settleSelection(unitKey);
    this.state.SetStateDeco(unitKey);
    EventMgr.emit(EventID.CHANGETOGGLEGROUPSTATE);
  }
}

function mayDecorateHere(): boolean {
  const { Home } = GameLogic.Modules;
  return Home.is_InMyHome || Home.IsMyGuildHome;
}

function takeFriendsFlower(index: number): void {
  const { Home } = GameLogic.Modules;
  if (Home.HasFriendPlantStealFlower(index)) {
    Home.req_stealFriendFlower(index);
    return;
  }
  // Ids are compared as numbers. An empty plot, or home data that is absent, gives no tip.
  const hasFlower = Home.HomeData?.Plant.some(({ plantId, flowerId }) => Number(plantId) === index && flowerId > 0);
  const reason = hasFlower && Home.ShowStealTipLabel(index);
  if (reason) TipsUtil.ShowFloat(tlan(reason));
}

function collectTakings(index: number, point: Point): void {
  const { TriggerGift, FlowerSell, Map: map } = GameLogic.Modules;
  if (!TriggerGift.ShowMonthCardPropView()) return;
  // The screen position is worked out when the reply arrives, so it fits wherever the camera is by
  // then.
  FlowerSell.SendSellGetReward(index, ({ deltaItems }) => {
    const { x, y } = map.GetScreenPosByPoint(point);
    PropUtil.ShowRewardFly_ByUIpos(deltaItems, { x, y: y + TABLE_TOP });
  });
}
