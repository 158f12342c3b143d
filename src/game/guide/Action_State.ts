import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { StringIsEmpty } from '@/base/functions';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { ObsManager } from '@/game/map/obstacles/ObsManager';

export enum EnumActionStateType {
  Normal = 0,
  /** A decoration is selected. */
  Deco = 1,
  /** A seed, the can or the basket is being dragged over the fields. */
  DragPlant = 2,
  /** The connection is being restored. */
  ReConnected = 3,
}

/** Says what a touch on the map does at present. The tutorial is no state: it only filters touches. */
export class Action_State {
  /** While the connection is down, this is the state to return to. */
  private _actionStateType = EnumActionStateType.Normal;
  private _selectUnitKey = '';
  private isOffline = false;

  get StateType(): EnumActionStateType {
    return this.isOffline ? EnumActionStateType.ReConnected : this._actionStateType;
  }

  /** The unit key of the selected decoration; empty without one. */
  get CurrentSelectUnit(): string {
    return this._selectUnitKey;
  }

  get isDragIng(): boolean {
    return this.StateType === EnumActionStateType.DragPlant;
  }

  SetStateDeco(unitKey: string): void {
    this._selectUnitKey = unitKey;
    this._actionStateType = EnumActionStateType.Deco;
    ObsManager.Ins.UpdateCurrentObs(true, GameLogic.Modules.Deco.GetDecoData(unitKey)?.decoAreaType);
    EventMgr.emit(EventID.Action_State_Changed);
  }

  /** A decoration that came from the bag and was never saved goes back there; any other returns to its old place. */
  CancelStateDeco(): void {
    const { Deco } = GameLogic.Modules;
    const deco = this.hasSelection ? Deco.GetDecoData(this._selectUnitKey) : undefined;
    if (deco && (deco.IsNewCreateByItem ? Deco.RecycleDeco() : Deco.CancelDeco())) this.endSelection(false);
  }

  SaveStateDeco(): void {
    if (!this.hasSelection) return;
    const { Deco } = GameLogic.Modules;
    if (Deco.SaveDecoPoint()) this.endSelection(true, Deco.GetCurrentDecoData()?.decoAreaType);
    else TipsUtil.ShowFloat(tlan('这里放不下，换个地方试试'));
  }

  RecycleDeco(): void {
    if (this.hasSelection && GameLogic.Modules.Deco.RecycleDeco()) this.endSelection(false);
  }

  ShowDecoTip(): void {
    if (this.hasSelection) GameLogic.Modules.Deco.ShowItemTip();
  }

  SetDragPlant(_flowerId: number): void {
    this.enter(EnumActionStateType.DragPlant);
  }

  SetDragWater(): void {
    this.enter(EnumActionStateType.DragPlant);
  }

  SetDragHarvest(): void {
    this.enter(EnumActionStateType.DragPlant);
  }

  /** Ends a drag of any kind. What interrupts one may also come while decorating, and puts the decoration down. */
  CloseDragPlant(): void {
    const { Deco, Field } = GameLogic.Modules;
    if (this._actionStateType === EnumActionStateType.Deco) Deco.settleSelection();
    else this.enter(EnumActionStateType.Normal);
    Field.cancelSelect();
  }

  CloseDragWater(): void {
    this.CloseDragPlant();
  }

  CloseDragHarvest(): void {
    this.CloseDragPlant();
  }

  /** Called before every attempt to reconnect, so it must bear repeating. Nobody is told. */
  OnReconnect(isOn: boolean): void {
    this.isOffline = isOn;
  }

  private get hasSelection(): boolean {
    return !StringIsEmpty(this._selectUnitKey);
  }

  private enter(state: EnumActionStateType): void {
    this._actionStateType = state;
    EventMgr.emit(EventID.Action_State_Changed);
  }

  private endSelection(showObstacles: boolean, surface?: number): void {
    this._selectUnitKey = '';
    ObsManager.Ins.UpdateCurrentObs(showObstacles, surface);
    this.enter(EnumActionStateType.Normal);
    EventMgr.emit(EventID.FITMENT_CANCEL_SELECTDECO);
  }
}
