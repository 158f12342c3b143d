import { Singleton } from '@/base/Singleton';
import { GameLogic } from '@/core/GameLogic';
import { isValid, type Point, randomInt, Vec2 } from '@/engine';
import type { DecoData } from '@/game/mapunits/deco/DecoData';
import { cellsAt, pointKeyOf } from '../grid/cells';
import { Surface } from '../grid/GridConst';
import { ZqConst } from '../ZqConst';
import type { MapDecoObsGraphic } from './MapDecoObsGraphic';
import { type ObsInfo, ObsSetter } from './ObsSetter';

/** Where a random point may lie. */
export enum RandomArea {
  Legal = 0,
  OutsideDeco = 1,
  Deco = 2,
}

const MOST_DRAWS = 1000;

function wallSetter(surface: Surface): ObsSetter {
  const setter = new ObsSetter(surface);
  const [start, size] = [new Vec2(), ZqConst.gridOf(surface).DecoSize.clone()];
  setter.InitObsArea(start, size, start, size);
  return setter;
}

function liesIn(area: RandomArea, point: Point): boolean {
  const map = GameLogic.Modules.Map;
  if (area === RandomArea.Deco) return map.IsInDeco(point);
  return map.IsInLegal(point) && (area === RandomArea.Legal || !map.IsInDeco(point));
}

/** Knows where characters can walk and where a decoration may stand. Before the first map every cell is covered. */
export class ObsManager extends Singleton {
  private _bgObsSetter = new ObsSetter(Surface.Floor);
  private _q1ObsSetter = new ObsSetter(Surface.Wall1);
  private _q2ObsSetter = new ObsSetter(Surface.Wall2);
  private _obsHUD: MapDecoObsGraphic | undefined;

  static get Ins(): ObsManager {
    return ObsManager.GetInstance();
  }

  get bgObsSetter(): ObsSetter {
    return this._bgObsSetter;
  }

  EenterMapInit(): void {
    const { put, obs } = GameLogic.Modules.Map.mapInfo;
    this._bgObsSetter = new ObsSetter(Surface.Floor, obs.obsList);
    this._bgObsSetter.InitObsArea(put.area1xy, put.area1wh, put.area2xy, put.area2wh);
    this._q1ObsSetter = wallSetter(Surface.Wall1);
    this._q2ObsSetter = wallSetter(Surface.Wall2);
  }

  /** The obstacle test of path finding. */
  isBgObsCover(x: number, y: number): boolean {
    return this._bgObsSetter.IsPointObsCover(x, y);
  }

  getActiveSetter(decoAreaType: number): ObsSetter {
    if (decoAreaType === Surface.Wall1) return this._q1ObsSetter;
    return decoAreaType === Surface.Wall2 ? this._q2ObsSetter : this._bgObsSetter;
  }

  IsDecoPointObsCover(deco: DecoData, { x, y }: Point): boolean {
    return this.getActiveSetter(deco.decoAreaType).IsDecoPointObsCover(x, y);
  }

  /** Whether the decoration cannot stand with its anchor on `showingPoint`. */
  IsDecoObsCover(deco: DecoData, showingPoint: Point): boolean {
    return this.coveredCells(deco, showingPoint).length > 0;
  }

  /** The last of the other decorations that are in its way there. */
  GetObsDeco(deco: DecoData, showingPoint: Point): DecoData | null {
    const covered = new Set(this.coveredCells(deco, showingPoint).map(pointKeyOf));
    const isInTheWay = (other: DecoData) =>
      other.KeyID !== deco.KeyID &&
      cellsAt(other.ShowingPoint, other.CurrentLegalArea).some((cell) => covered.has(pointKeyOf(cell)));
    return [...GameLogic.Modules.Deco.getDecoList()].reverse().find(isInTheWay) ?? null;
  }

  GetTotalDecoObsInfos(type: number = Surface.Floor): ObsInfo[] {
    return this.getActiveSetter(type).GetTotalDecoObsInfos();
  }

  UpdateCurrentObs(isActive = true, type: number = Surface.Floor): void {
    for (const setter of [this._bgObsSetter, this._q1ObsSetter, this._q2ObsSetter]) setter.updateObsInfos();
    if (isValid(this._obsHUD)) this._obsHUD.UpdateGraphic(isActive, type);
  }

  SetObjHUD(overlay: MapDecoObsGraphic): void {
    this._obsHUD = overlay;
  }

  /** A floor cell of the area from which the rest of the home can be reached; failing that, the last one drawn. */
  GetRandomPoint(area = RandomArea.Legal): Vec2 {
    const { put } = GameLogic.Modules.Map.mapInfo;
    const [start, size] = area === RandomArea.Deco ? [put.area2xy, put.area2wh] : [put.area1xy, put.area1wh];
    for (let draws = 1; ; draws++) {
      const point = new Vec2(randomInt(start.x, start.x + size.x), randomInt(start.y, start.y + size.y));
      if (draws === MOST_DRAWS || (liesIn(area, point) && GameLogic.Modules.Home.isPointAlive(point).isAlive))
        return point;
    }
  }

  /** The place nearest to the decoration's own at which it can stand, on the floor one that can be reached if any. */
  GetFreePoint(deco: DecoData): Vec2 | undefined {
    const { Home } = GameLogic.Modules;
    const places = this.getActiveSetter(deco.decoAreaType)
      .decoCells.filter((cell) => !this.IsDecoObsCover(deco, cell))
      .map(Vec2.from)
      .sort((a, b) => a.distanceTo(deco.point) - b.distanceTo(deco.point));
    return places.find((cell) => deco.unitModel.Is_Qiang || Home.isPointAlive(cell).isAlive) ?? places[0];
  }

  private coveredCells(deco: DecoData, showingPoint: Point): Point[] {
    return cellsAt(showingPoint, deco.CurrentLegalArea).filter((cell) => this.IsDecoPointObsCover(deco, cell));
  }
}
