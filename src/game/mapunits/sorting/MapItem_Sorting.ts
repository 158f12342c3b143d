import { GameLogic } from '@/core/GameLogic';
import type { Unit_DataModel } from '@/game/map/data/Unit_DataModel';
import type { DecoData } from '../deco/DecoData';
import { SortedComponent } from './SortedComponent';

/** A unit's place in the depth order: by its cell, or for a movable unit by where it is drawn. */
export class MapItem_Sorting extends SortedComponent {
  private _unitKey = '';
  private _unitData: Unit_DataModel | undefined;
  private _decoData: DecoData | undefined;

  get ID(): string {
    return this._unitKey;
  }

  SetUnitKey(unitKey: string): void {
    this._unitKey = unitKey;
    this._unitData = GameLogic.Modules.Map.GetUnitDataModel(unitKey);
    if (this._unitData?.Can_Move) this._decoData = GameLogic.Modules.Deco.GetDecoData(unitKey);
    this.UpdateSortingValue();
  }

  UpdateSortingValue(): void {
    const position = this._decoData?.ShowingPosition ?? this._unitData?.wordPosition;
    if (position) this.sortAt(position.y);
    this.node.name = `${this._unitKey}:${this.SibilingIndex}`;
  }
}
