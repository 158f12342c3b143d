import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { Node } from '@/engine';
import { MapInfo } from '@/game/map/data/MapInfo';
import { MapItem, type MapItemParts } from './MapItem';

export interface FieldParts extends MapItemParts {
  /** Darkens the bed once its flower has been watered. */
  readonly dampSoil: Node;
}

/** What follows the house item's path in the name of a field's picture. */
const Suffix = { Owned: '', Locked: '_1', ForSale: '_2' } as const;

/** A bed of soil, whose picture tells whether it is locked, for sale or owned. */
export class MapItem_Field extends MapItem<FieldParts> {
  UpdateFleldStateUrl(): void {
    this.res_loader.set_loadUrl(MapInfo.getPutRes(this.unitData.res_url + this.pictureSuffix()));
    this.loadPicture();
  }

  protected override _setLoad_url(): void {
    this.UpdateFleldStateUrl();
    this.refreshSoil();
  }

  protected override OnEvent(): void {
    listen(this, EventID.MAIN_TASK_CHANGE, this.UpdateFleldStateUrl);
    listen(this, EventID.USER_LV_UPDATE, this.UpdateFleldStateUrl);
    listen(this, EventID.MAP_PLANT_UPDATE, this.refreshSoil);
    listen(this, EventID.MAP_FIELD_UNLOCK, ({ Params1 }) => {
      if (Params1 === this.unitData.index) this.UpdateFleldStateUrl();
    });
  }

  private pictureSuffix(): string {
    const { Field, Home } = GameLogic.Modules;
    const field = Field.getFieldStateData(this.unitData.index);
    if (!Home.is_InMyHome) return field?.isHave ? Suffix.Owned : Suffix.Locked;
    if (!field?.IsUnlock) return Suffix.Locked;
    return field.isHave ? Suffix.Owned : Suffix.ForSale;
  }

  private refreshSoil(): void {
    const plant = GameLogic.Modules.Field.getPlantData(this.unitData.index);
    this.parts.dampSoil.active = plant !== undefined && (plant.WaitHarvest || plant.CanHarvest);
  }
}
