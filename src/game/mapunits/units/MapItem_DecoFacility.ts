/*
 * Shows a fixed unit in its chosen skin. The base class sets the ordinary picture address first,
 * then the skin's address replaces it, both at setup and whenever a skin event matches the unit's
 * type and sub type.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { HouseKind } from '@/game/map/data/houseKinds';
import type { Unit_DataModel } from '@/game/map/data/Unit_DataModel';
import { NetConfig } from '@/net/NetConfig';
import { MapItem } from './MapItem';

/** A fixed part of the shop that wears the skin chosen for its kind. */
export class MapItem_DecoFacility extends MapItem {
  override SetUnitData(unitData: Unit_DataModel): void {
    super.SetUnitData(unitData);
    this.RefreshDecoSkin();
  }

  RefreshDecoSkin(isLoadSkin = true): void {
    const design = GameLogic.Modules.Deco.GetHomeMapDecoSkin(this.unitData)?.HouseItemCfg;
    // Without a design the address set before stays in force.
    if (!design) return;
    this.res_loader.set_loadUrl(NetConfig.mapres_full(design.url));
    // With `isLoadSkin` false only the address changes, and loading is left to the caller.
    if (isLoadSkin) this.loadPicture();
  }

  override RefreshGridPosition(): void {
    super.RefreshGridPosition();
    const house = GameLogic.Modules.Map.mapHouseInfo;
    if (!this.unitData.Is_Floor || !house) return;
    // For a floor unit the house's own point overrides the cell position that the base class has
    // just set.
    this.node.position = this.unitData.kind === HouseKind.Wallpaper ? house.qiangPoint : house.diPoint;
  }

  protected override OnEvent(): void {
    listen(this, EventID.FITMENT_CHANGE_SKIN, ({ Params1, Params2 }) => {
      if (Params1 === this.unitData.HouseType && Params2 === this.unitData.HouseSubType) this.RefreshDecoSkin();
    });
  }
}
