import { type Point, Vec2 } from '@/engine';
import { ZqConst } from '@/game/map/ZqConst';
import type { DecoData } from './DecoData';
import { DecoType } from './DecoType';

/** One finger's drag of a decoration, in cells of the decoration's grid. */
export class DecoDrag {
  private start: Point;

  constructor(
    readonly deco: DecoData,
    touchedCell: Point,
  ) {
    this.start = touchedCell;
    deco.StartMoveing(touchedCell);
  }

  moveTo(cell: Point): void {
    this.deco.SetDecoPoint(Vec2.from(cell).minus(this.start));
  }

  endAt(cell: Point): void {
    this.deco.SetDecoEndPoint(Vec2.from(cell).minus(this.start));
  }

  /** Takes a wall decoration round the corner when the finger, a map position, has gone round. Tells whether it did. */
  followRoundCorner(finger: Point): boolean {
    const { deco } = this;
    if (deco.decoAreaType === DecoType.Di) return false;
    const wall = ZqConst.GridQ2.GetGridPoint(finger).x >= 0 ? DecoType.Qiang2 : DecoType.Qiang1;
    if (wall === deco.type) return false;
    deco.switch_Qiang(wall);
    this.start = deco.Grid.GetGridPoint(finger);
    return true;
  }
}
