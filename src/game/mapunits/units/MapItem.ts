import { GameLogic } from '@/core/GameLogic';
import { Component, type Vec2 } from '@/engine';
import { MapInfo } from '@/game/map/data/MapInfo';
import type { Unit_DataModel } from '@/game/map/data/Unit_DataModel';
import type { Map_Res_Loader } from '@/game/map/Map_Res_Loader';
import { ZqConst } from '@/game/map/ZqConst';
import type { MapItem_Sorting } from '../sorting/MapItem_Sorting';

export interface MapItemParts {
  /** On a child node, so that the picture can be mirrored without the icons above it. */
  readonly res_loader: Map_Res_Loader;
}

/** Where a floor unit's picture is centred: its cell, less the offset of its anchor. */
export function placeOf({ point, itemJsonConfig: { anchorPoint } }: Unit_DataModel): Vec2 {
  const { Grid } = ZqConst;
  return Grid.Point2WordPoistion2(point.x, point.y).minus(Grid.Point2LocalPoistion(anchorPoint.x, anchorPoint.y));
}

/** The view of one placed unit. It gets its record before its node joins a layer. */
export class MapItem<Parts extends MapItemParts = MapItemParts> extends Component<Parts> {
  readonly res_loader = this.parts.res_loader;
  /** Absent for a unit that lies flat. */
  sortItem: MapItem_Sorting | undefined;
  private record: Unit_DataModel | undefined;

  get unitData(): Unit_DataModel {
    if (!this.record) throw new Error(`The unit "${this.node.name}" has no record yet`);
    return this.record;
  }

  get isAlive(): boolean {
    return this.node.isValid;
  }

  override onLoad(): void {
    this.OnEvent();
  }

  SetUnitData(unitData: Unit_DataModel): void {
    this.record = unitData;
    GameLogic.Modules.Guide.AddCatchInfoByUnityKey(this);
    this.res_loader.set_loadedDone(this.onLoadDone, this);
    this._setLoad_url();
  }

  RefreshGridPosition(): void {
    if (this.isAlive) this.node.position = placeOf(this.unitData);
  }

  /** Loads the picture now. One that fails leaves the old one in place; the loader has logged why. */
  loadPicture(): void {
    void Promise.allSettled([this.res_loader.do_Load_res()]);
  }

  /** Subscribe with `listen`, which ends with the unit. */
  protected OnEvent(): void {}

  protected _setLoad_url(): void {
    this.res_loader.set_loadUrl(MapInfo.getPutRes(this.unitData.res_url));
  }

  /** Turns the picture to the unit's facing. */
  protected refreshDir(): void {}

  private onLoadDone(): void {
    // Touches arrive only inside the node's area.
    const { width, height } = this.res_loader.node;
    this.node.setSize(width, height);
    this.refreshDir();
  }
}
