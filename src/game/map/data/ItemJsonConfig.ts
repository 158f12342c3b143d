import { type JsonAsset, Vec2 } from '@/engine';
import type { HouseItemFile } from './mapFiles';

export enum ItemTypeEnum {
  dimian_0 = 0,
  qiang_1 = 1,
  yidong_4 = 4,
  huishou_8 = 8,
}

function parseCell(text: string): Vec2 {
  const [x, y] = text.split('#').map((part) => Number.parseInt(part, 10));
  return new Vec2(x, y);
}

function parseOffsets(text: string, anchor: Vec2): Vec2[] {
  return text
    .split(';')
    .filter((cell) => cell !== '')
    .map((cell) => parseCell(cell).minus(anchor));
}

function mirror(offsets: readonly Vec2[]): Vec2[] {
  return offsets.map(({ x, y }) => new Vec2(y, x));
}

/** A house item's footprint file. Cells are offsets from the anchor; those named with an "m" serve the mirrored facing. */
export class ItemJsonConfig {
  readonly itemTypeValue: number;
  readonly shortUrl: string;
  readonly anchorPoint: Vec2;
  readonly mAnchorPoint: Vec2;
  readonly legalAreas: readonly Vec2[];
  readonly mlegalAreas: readonly Vec2[];
  readonly obstacleAreas: readonly Vec2[];
  readonly mobstacleAreas: readonly Vec2[];
  /** `x` is the number of columns that the footprint spans; `y` stays 0. */
  readonly size: Vec2;

  constructor(
    readonly id: number,
    asset: JsonAsset,
  ) {
    // A file of another shape throws below, which counts as a failed load.
    const file = asset.json as HouseItemFile;
    this.itemTypeValue = file.v;
    this.shortUrl = file.u;
    this.anchorPoint = parseCell(file.sp);
    this.legalAreas = parseOffsets(file.fp, this.anchorPoint);
    this.mlegalAreas = mirror(this.legalAreas);
    this.obstacleAreas = parseOffsets(file.zp, this.anchorPoint);
    this.mobstacleAreas = mirror(this.obstacleAreas);

    const columns = this.legalAreas.map(({ x }) => x);
    const lastColumn = Math.max(0, ...columns);
    const lastRow = Math.max(0, ...this.legalAreas.map(({ y }) => y));
    this.size = new Vec2(lastColumn - Math.min(0, ...columns) + 1, 0);
    this.mAnchorPoint = new Vec2().minus({ x: lastRow + this.anchorPoint.y, y: lastColumn + this.anchorPoint.x });
  }

  get IsQiang(): boolean {
    return this.has(ItemTypeEnum.qiang_1);
  }

  get IsDimian(): boolean {
    return !this.IsQiang;
  }

  get CanMove(): boolean {
    return this.has(ItemTypeEnum.yidong_4);
  }

  get CanRecycle(): boolean {
    return this.has(ItemTypeEnum.huishou_8);
  }

  private has(bit: ItemTypeEnum): boolean {
    return (this.itemTypeValue & bit) > 0;
  }
}
