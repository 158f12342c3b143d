import { GameLogic } from '@/core/GameLogic';
import type { Point } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import type { DecoData } from '@/game/mapunits/deco/DecoData';
import { cellsAt, isInArea, pointKeyOf } from '../grid/cells';

export interface ObsInfo {
  readonly point: Point;
  isObs: boolean;
}

const NOWHERE: Point = { x: 0, y: 0 };

/** The cells of a rectangle, by x and then by y. Those that `other` has too are shared with it. */
class CellTable {
  readonly cells: ObsInfo[] = [];

  constructor(
    private readonly start: Point = NOWHERE,
    private readonly size: Point = NOWHERE,
    other?: CellTable,
  ) {
    for (let x = start.x; x < start.x + size.x; x++) {
      for (let y = start.y; y < start.y + size.y; y++)
        this.cells.push(other?.at(x, y) ?? { point: { x, y }, isObs: false });
    }
  }

  at(x: number, y: number): ObsInfo | undefined {
    const { start, size } = this;
    return isInArea({ x, y }, start, size) ? this.cells[(x - start.x) * size.y + y - start.y] : undefined;
  }

  cover(points: Iterable<Point>): void {
    for (const { x, y } of points) {
      const cell = this.at(x, y);
      if (cell) cell.isObs = true;
    }
  }
}

/**
 * Which cells of one surface are covered. Inside the decoration area only decorations cover cells, outside it only
 * the map's fixed obstacles do, and a point outside the area that is asked about counts as covered.
 */
export class ObsSetter {
  private totalObsList = new CellTable();
  private decoObsList = new CellTable();

  constructor(
    readonly decoType: number,
    private readonly mapObsArr: readonly Point[] = [],
  ) {}

  InitObsArea(legalStart: Point, legalSize: Point, decoStart: Point, decoSize: Point): void {
    this.totalObsList = new CellTable(legalStart, legalSize);
    this.decoObsList = new CellTable(decoStart, decoSize, this.totalObsList);
    this.totalObsList.cover(this.mapObsArr);
    this.updateObsInfos();
  }

  /** The selected decoration covers nothing, so it never blocks itself. */
  updateObsInfos(): void {
    for (const cell of this.decoObsList.cells) cell.isObs = false;
    this.decoObsList.cover(GameLogic.Modules.Deco.GetDecoPointMap(this.decoType).values());
  }

  /** All cells of the decoration area. */
  get decoCells(): Point[] {
    return this.decoObsList.cells.map(({ point }) => point);
  }

  IsPointObsCover(x: number, y: number): boolean {
    return this.totalObsList.at(x, y)?.isObs ?? true;
  }

  IsDecoPointObsCover(x: number, y: number): boolean {
    return this.decoObsList.at(x, y)?.isObs ?? true;
  }

  GetTotalObs(): ObsInfo[] {
    return this.totalObsList.cells.filter((cell) => cell.isObs);
  }

  GetTotalDecoObsInfos(): ObsInfo[] {
    return this.decoObsList.cells.filter((cell) => cell.isObs);
  }

  /** Adds the cells that a decoration blocks, by their point key. */
  GetDecoObsPoint(deco: DecoData, points: Map<string, Point>): void {
    for (const cell of cellsAt(deco.ShowingPoint, deco.CurrentObsArea)) points.set(pointKeyOf(cell), cell);
  }

  /** The cells that the decorations of all surfaces block, but for the selected one. */
  GetNowDecoObsPoints(): Point[] {
    const selected = ActionCtrl.Instance.Action_state.CurrentSelectUnit;
    const points = new Map<string, Point>();
    for (const deco of GameLogic.Modules.Deco.getDecoList()) {
      if (deco.KeyID !== selected) this.GetDecoObsPoint(deco, points);
    }
    return [...points.values()];
  }

  /** Whether all that the selected decoration blocks lies in the decoration area. */
  IsPointByLegalArea(): boolean {
    const deco = GameLogic.Modules.Deco.GetCurrentDecoData();
    return !deco || cellsAt(deco.ShowingPoint, deco.CurrentObsArea).every(({ x, y }) => this.decoObsList.at(x, y));
  }

  BuildDecoUpdateObs(): void {
    this.updateObsInfos();
  }
}
