import { GameLogic } from '@/core/GameLogic';
import { type Point, Vec2 } from '@/engine';
import { Unit_DataModel } from '@/game/map/data/Unit_DataModel';
import { unitKeyOf } from '@/game/map/grid/cells';
import type { GridConst } from '@/game/map/grid/GridConst';
import { ZqConst } from '@/game/map/ZqConst';
import { cellKey, expandOneRing } from './cells';
import type { DBuffer } from './DBuffer';
import { DBufferUtil, type DecoRecord } from './DBufferUtil';
import { DecoType } from './DecoType';

const TURNED: Readonly<Record<DecoType, DecoType>> = {
  [DecoType.Di]: DecoType.mDi,
  [DecoType.mDi]: DecoType.Di,
  [DecoType.Qiang1]: DecoType.Qiang2,
  [DecoType.Qiang2]: DecoType.Qiang1,
};

/** One movable unit of the shown home: where it stands, how it faces, and the move that is under way. */
export class DecoData implements DecoRecord {
  readonly id: number;
  readonly no: number;
  /** The unit key. */
  readonly KeyID: string;
  /** The anchor cell on its surface, without the drag. */
  point: Vec2;
  type: DecoType;
  /** Taken from the bag and not yet kept: cancelling puts it back there. */
  IsNewCreateByItem: boolean;

  private dragOffset = new Vec2();
  /** How far along x from its anchor the decoration was grabbed. */
  private grabOffset = 0;
  /** What cancelling goes back to. */
  private origin: Pick<DecoRecord, 'point' | 'type'> | undefined;
  private model: Unit_DataModel | undefined;

  constructor({ id, no, point, type }: DecoRecord, isFromBag = false) {
    this.id = id;
    this.no = no;
    this.KeyID = unitKeyOf(id, no);
    this.point = point;
    this.type = type;
    this.IsNewCreateByItem = isFromBag;
  }

  /** The map's record of this unit, which is added there if it is missing. */
  get unitModel(): Unit_DataModel {
    if (this.model) return this.model;
    const map = GameLogic.Modules.Map;
    this.model =
      map.GetUnitDataModel(this.KeyID) ?? new Unit_DataModel({ id: this.id, index: this.no, pos: this.point });
    map.AddDecoUnitData(this.model);
    return this.model;
  }

  get getDBuffer(): DBuffer {
    return DBufferUtil.UnitPack(this.no, this.id, this.point.x, this.point.y, this.type);
  }

  // Geometry

  /** The surface: the type without the floor's facing. */
  get decoAreaType(): DecoType {
    return this.type === DecoType.mDi ? DecoType.Di : this.type;
  }

  get isMirrored(): boolean {
    return this.type === DecoType.mDi || this.type === DecoType.Qiang2;
  }

  get Grid(): GridConst {
    return ZqConst.gridOf(this.type);
  }

  get CurrentAnchorPoint(): Point {
    const file = this.unitModel.itemJsonConfig;
    return this.type === DecoType.mDi ? file.mAnchorPoint : file.anchorPoint;
  }

  /** The cells that it needs, from its anchor. */
  get CurrentLegalArea(): readonly Point[] {
    const file = this.unitModel.itemJsonConfig;
    return this.type === DecoType.mDi ? file.mlegalAreas : file.legalAreas;
  }

  /** The cells that it blocks, from its anchor. */
  get CurrentObsArea(): readonly Point[] {
    const file = this.unitModel.itemJsonConfig;
    return this.type === DecoType.mDi ? file.mobstacleAreas : file.obstacleAreas;
  }

  get ShowingPoint(): Vec2 {
    return this.point.plus(this.dragOffset);
  }

  /** Where its node stands, following the drag. */
  get ShowingPosition(): Vec2 {
    return this.positionAt(this.ShowingPoint);
  }

  getDecoTotalPosition(): Vec2 {
    return this.positionAt(this.point);
  }

  /** Where a visitor may stand at a display table; no cells for any other unit. */
  get getAroundMapItemPoints(): Vec2[] {
    return this.unitModel.Is_TableSell ? expandOneRing(this.point, this.CurrentObsArea) : [];
  }

  /** The blocked cells as "x,y", without the drag. */
  get getAllObsPointSet(): Set<string> {
    return new Set(this.CurrentObsArea.map((offset) => cellKey(this.point.plus(offset))));
  }

  // Moving

  StartMoveing(touchedCell: Point): void {
    this.SetOroginPoint();
    this.grabOffset = touchedCell.x - this.point.x;
  }

  SetDecoPoint(offset: Point): void {
    this.dragOffset = Vec2.from(offset);
  }

  SetDecoEndPoint(offset: Point): void {
    this.point = this.point.plus(offset);
    this.dragOffset = new Vec2();
  }

  /** Only the first call after a release counts, so that cancelling undoes all of the work. */
  SetOroginPoint(): void {
    this.origin ??= { point: this.point, type: this.type };
  }

  get OriginPoint(): Vec2 {
    return this.origin?.point ?? this.point;
  }

  get OriginType(): DecoType {
    return this.origin?.type ?? this.type;
  }

  /** Whether it is where and how it was before this work. What comes from the bag was nowhere. */
  get isUnmoved(): boolean {
    return !this.IsNewCreateByItem && this.type === this.OriginType && this.ShowingPoint.equals(this.OriginPoint);
  }

  RestRecord(): void {
    this.origin = undefined;
  }

  /** Goes back to the recorded cell and facing, and releases them. */
  BackOriginPoint(): void {
    this.point = this.OriginPoint;
    this.type = this.OriginType;
    this.dragOffset = new Vec2();
    this.RestRecord();
  }

  /** For a decoration that leaves the map. */
  RestZeroPoint(): void {
    this.point = new Vec2();
    this.dragOffset = new Vec2();
  }

  SetDirectionChange(): void {
    this.type = TURNED[this.type];
  }

  /** Keeps its height and lands at the corner end of the other wall. */
  switch_Qiang(wall: DecoType.Qiang1 | DecoType.Qiang2): void {
    const lastFit = ZqConst.GridQ1.DecoSize.x - this.unitModel.itemJsonConfig.size.x;
    this.point = new Vec2(wall === DecoType.Qiang1 ? lastFit + this.grabOffset : 0, this.ShowingPoint.y);
    this.type = wall;
    this.dragOffset = new Vec2();
  }

  private positionAt(cell: Vec2): Vec2 {
    const centre = cell.minus(this.CurrentAnchorPoint);
    return this.Grid.Point2WordPoistion2(centre.x, centre.y);
  }
}
