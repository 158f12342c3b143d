/*
 * Shows a movable unit from its decoration record instead of its cell. `SetUnitData` finds that
 * record, and the position, the mirroring and the covered look all depend on it afterwards.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { Unit_DataModel } from '@/game/map/data/Unit_DataModel';
import type { DecoData } from '../deco/DecoData';
import { MapItem } from './MapItem';

const SOLID = 255;
const COVERED = 150;

/** A unit that the player can move. It stands and faces as its decoration record says. */
export class MapItem_Deco extends MapItem {
  decoData: DecoData | undefined;

  override SetUnitData(unitData: Unit_DataModel): void {
    super.SetUnitData(unitData);
    const { Deco } = GameLogic.Modules;
    // A unit without a decoration record gets a temporary one.
    this.decoData = Deco.GetDecoData(unitData.unitKey) ?? Deco.CreateTempDeco(unitData);
  }

  override RefreshGridPosition(): void {
    if (!this.isAlive || !this.decoData) return;
    this.node.position = this.decoData.ShowingPosition;
    // This renews the sort value, not the child index. Units with `Is_Qiang` keep the value they
    // have.
    if (!this.unitData.Is_Qiang) this.sortItem?.UpdateSortingValue();
  }

  RefreshItemDir(): void {
    this.refreshDir();
    this.RefreshGridPosition();
  }

  SetItemSibling(index: number): void {
    this.node.setSiblingIndex(index);
  }

  protected override refreshDir(): void {
    // Without a record the picture stays unmirrored.
    this.res_loader.node.setScale(this.decoData?.isMirrored ? -1 : 1, 1);
  }

  protected override OnEvent(): void {
    listen(this, EventID.REST_DECO_ALPEA, () => this.showCovered(false));
    listen(this, EventID.CHANGE_DECO_ALPEA, ({ Params1, Params2 }) => {
      // The event reaches every decoration, so the key picks the one concerned; the reset above
      // applies to all.
      if (Params1 === this.decoData?.KeyID) this.showCovered(Params2);
    });
  }

  private showCovered(isCovered: boolean): void {
    this.node.opacity = isCovered ? COVERED : SOLID;
  }
}
