import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Point, Vec2 } from '@/engine';
import { ZqConst } from '@/game/map/ZqConst';

/** Map units per HUD unit. */
export function cameraMovePer(): number {
  return GameLogic.Modules.Map.groundroot.cameraMoveHandler.MovePer;
}

/** A view that floats over a place of the map and keeps its size at any zoom. */
export abstract class HUD_Base<Parts = unknown> extends Component<Parts> {
  /** Puts the view where it belongs now. */
  abstract RefreshPosition(): void;

  override onLoad(): void {
    listen(this, EventID.MAP_CAMERA_ORTHO_CHANGE, this.RefreshPosition);
  }

  override update(_dt: number): void {
    this.RefreshPosition();
  }

  SetHudLocalPosition(position: Point): void {
    this.node.position = position;
  }

  SetHudLocalPositionByPoint(cell: Point): void {
    this.SetHudLocalPositionByWorldPosition(ZqConst.Grid.Point2WordPoistion2(cell.x, cell.y));
  }

  SetHudLocalPositionByWorldPosition(mapPosition: Point): void {
    this.SetHudLocalPosition(Vec2.from(mapPosition).times(1 / this.CamMovePer()));
  }

  CamMovePer(): number {
    return cameraMovePer();
  }
}
