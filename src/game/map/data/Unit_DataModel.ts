import type { CJ_house_item } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import type { Point, Vec2 } from '@/engine';
import type { DBuffer } from '@/game/mapunits/deco/DBuffer';
import { DBufferUtil } from '@/game/mapunits/deco/DBufferUtil';
import { DecoType } from '@/game/mapunits/deco/DecoType';
import { pointKeyOf, unitKeyOf } from '../grid/cells';
import { ZqConst } from '../ZqConst';
import { HouseKind, hasSkins, houseKindOf, isSorted, isTouchable } from './houseKinds';
import type { ItemJsonConfig } from './ItemJsonConfig';
import type { Placement } from './mapFiles';

/** One unit of the map: which house item it is, where it stands, and what can be done with it. */
export class Unit_DataModel {
  readonly id: number;
  /** The number of this copy; a field's number. */
  readonly index: number;
  readonly unitKey: string;
  /** Of the point at which it was built. */
  readonly pointKey: string;
  readonly itemJsonConfig: ItemJsonConfig;
  readonly house_item_config: CJ_house_item;
  readonly res_url: string;
  readonly HouseType: number;
  readonly HouseSubType: number;
  /** Type and sub type together; compare it with `HouseKind`. */
  readonly kind: string;
  readonly Is_Other = false;
  point: Point;
  /** The centre of the floor cell `point`. A movable unit takes its position from its decoration record instead. */
  wordPosition: Vec2;

  /** Whether a house item has the row and the footprint that a unit needs; the constructor throws without them. */
  static isKnown(id: number): boolean {
    return (
      CJTable.Instance.Config_house_item_map.hasKey(id) && GameLogic.Modules.Map.GetItemJsonConfig(id) !== undefined
    );
  }

  constructor({ id, index, pos }: Placement) {
    const row = CJTable.Instance.Config_house_item_map.get(id);
    const footprint = GameLogic.Modules.Map.GetItemJsonConfig(id);
    if (!row || !footprint) throw new Error(`There is no house item ${id}`);
    this.id = id;
    this.index = index;
    this.point = pos;
    this.unitKey = unitKeyOf(id, index);
    this.pointKey = pointKeyOf(pos);
    this.itemJsonConfig = footprint;
    this.house_item_config = row;
    this.res_url = row.url;
    this.HouseType = row.type;
    this.HouseSubType = row.sub_type;
    this.kind = houseKindOf(row.type, row.sub_type);
    this.wordPosition = ZqConst.Grid.Point2WordPoistion(pos);
  }

  get Can_touch(): boolean {
    return isTouchable(this.HouseType, this.kind);
  }

  /** Whether it takes part in the depth order. */
  get Can_Sibiling(): boolean {
    return isSorted(this.kind);
  }

  get Can_ChangeDecoSkin(): boolean {
    return hasSkins(this.HouseType, this.kind);
  }

  get Can_Move(): boolean {
    return this.itemJsonConfig.CanMove;
  }

  get Can_Recycle(): boolean {
    return this.itemJsonConfig.CanRecycle;
  }

  get Is_TableSell(): boolean {
    return this.kind === HouseKind.SalesTable;
  }

  get Is_FlowerHouse(): boolean {
    return this.kind === HouseKind.FlowerHouse;
  }

  /** A wallpaper counts too. */
  get Is_Floor(): boolean {
    return this.kind === HouseKind.Wallpaper || this.kind === HouseKind.Floor;
  }

  get Is_Qiang(): boolean {
    return this.kind === HouseKind.WallDecoration;
  }

  get Is_Field(): boolean {
    return this.kind === HouseKind.Field;
  }

  /** This unit as one record of a layout. */
  get getDBuffer(): DBuffer {
    return DBufferUtil.UnitPack(
      this.index,
      this.id,
      this.point.x,
      this.point.y,
      this.Is_Qiang ? DecoType.Qiang1 : DecoType.Di,
    );
  }

  SetNewPoint(point: Point): void {
    this.point = point;
    this.refreshWorldPosition();
  }

  refreshWorldPosition(): void {
    this.wordPosition = ZqConst.Grid.Point2WordPoistion(this.point);
  }
}
