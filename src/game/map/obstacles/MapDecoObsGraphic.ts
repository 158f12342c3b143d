import type { Color } from '@/engine';
import { Surface } from '../grid/GridConst';
import { MapGraphicBase } from './MapGraphicBase';
import type { ObsInfo } from './ObsSetter';

/** The overlay for covered cells. A refresh only makes it ready: the game itself shows none of them. */
export class MapDecoObsGraphic extends MapGraphicBase<{ readonly fillOBS: Color }> {
  UpdateGraphic(isactive: boolean, type: number = Surface.Floor): void {
    this.reset();
    if (isactive) this.SetLayerConst(type);
  }

  drawCube(infos: readonly ObsInfo[]): void {
    for (const { point } of infos) this.drawPoint(point);
  }

  reset(): void {
    this.ClearGraphic();
    this.graphic.fillColor = this.parts.fillOBS;
  }
}
