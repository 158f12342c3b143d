import { type Color, type Point, Vec2 } from '@/engine';
import type { DecoData } from '@/game/mapunits/deco/DecoData';
import { cellsAt } from '../grid/cells';
import { MapGraphicBase } from './MapGraphicBase';
import { ObsManager } from './ObsManager';

/** The footprint of the selected decoration: green where it may stand, red where it may not. */
export class MapDecoAreaGraphic extends MapGraphicBase<{ readonly fillGREEN: Color; readonly fillRED: Color }> {
  private _decoItem: DecoData | undefined;
  private _lastItemPoint: Vec2 | undefined;

  SetDecoItem(decoItem: DecoData): void {
    this.reset();
    this.SetLayerConst(decoItem.type);
    this._decoItem = decoItem;
    this._lastItemPoint = undefined;
  }

  /** Draws only when the decoration has moved to another cell, unless `need` is set. */
  UpdateGraphic(need = false): void {
    const deco = this._decoItem;
    if (!deco) return;
    const point = Vec2.from(deco.ShowingPoint);
    this.SetLayerConst(deco.decoAreaType);
    if (!need && this._lastItemPoint?.equals(point)) return;
    this._lastItemPoint = point;

    const cells = cellsAt(point, deco.CurrentLegalArea);
    const covered = cells.filter((cell) => ObsManager.Ins.IsDecoPointObsCover(deco, cell));
    this.reset();
    this.drawCube(cells.filter((cell) => !covered.includes(cell)));
    this.graphic.fillColor = this.parts.fillRED;
    this.drawCube(covered);
  }

  drawCube(points: readonly Point[]): void {
    for (const point of points) this.drawPoint(point);
  }

  reset(): void {
    this.ClearGraphic();
    this.graphic.fillColor = this.parts.fillGREEN;
  }
}
