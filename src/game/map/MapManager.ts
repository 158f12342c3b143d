import { Dictionary } from '@/base/Dictionary';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import type { TableName } from '@/config/tables';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { guarded, type Point, type Size, type Vec2 } from '@/engine';
import type { FieldManager } from '@/game/farm/FieldManager';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import type { MapItemRoot } from '@/game/mapunits/MapItemRoot';
import type { ItemJsonConfig } from './data/ItemJsonConfig';
import { Map_Initer } from './data/Map_Initer';
import { MapUnitTouchPolyCheck } from './data/MapUnitTouchPolyCheck';
import type { HouseRecord, MapRecord, Placement } from './data/mapFiles';
import { Unit_DataModel } from './data/Unit_DataModel';
import type { EnterMapInfo } from './EnterMapInfo';
import { isInArea } from './grid/cells';
import type { GroundRoot } from './input/GroundRoot';
import { ObsManager } from './obstacles/ObsManager';
import type { MapScene } from './scene/MapScene';
import { ZqConst, type ZqDirection } from './ZqConst';

/** The cells from a field's point on that count as the field while something is dragged over it. */
const FIELD_SIZE: Point = { x: 4, y: 4 };

/** A placement of an unknown house item is left out, so that the rest of the map still shows. */
function buildUnit(placement: Placement): Unit_DataModel | undefined {
  if (Unit_DataModel.isKnown(placement.id)) return new Unit_DataModel(placement);
  Logger.info(`Skipped a unit of the unknown house item ${placement.id}`);
  return undefined;
}

/** The map being shown: its records, the index of its units, and the way to its scene. */
export class MapManager extends ModuleManagerBase {
  static MapName = '';

  static get Instance(): MapManager {
    return MapManager.GetInstance();
  }

  readonly needConfigs: readonly TableName[] = [
    'action',
    'flowers',
    'flower_art',
    'flower_lv',
    'flower_vase',
    'field_unlock_config',
  ];
  /** The map scene that entered last, which may have been left since. */
  mapScene: MapScene | undefined;
  mapLegalSize: Size | undefined;

  private _initer: Map_Initer | undefined;
  private _enterInfo: EnterMapInfo | undefined;
  private touchCheck = new MapUnitTouchPolyCheck();
  private readonly _totalUnitDataMap = new Dictionary<string, Unit_DataModel>();
  private readonly _fields_map = new Dictionary<number, Unit_DataModel>();

  get mapName(): string {
    return MapManager.MapName;
  }

  get mapInfo(): MapRecord {
    const record = this._enterInfo?._mapInfo;
    if (!record) throw new Error('No map has been entered');
    return record;
  }

  get mapHouseInfo(): HouseRecord | undefined {
    return this._enterInfo?._houseInfo;
  }

  get mapUnitTouchPolyCheck(): MapUnitTouchPolyCheck {
    return this.touchCheck;
  }

  get totalUnitDataList(): Unit_DataModel[] {
    return this._totalUnitDataMap.values();
  }

  /** The fields by their number. */
  get fields_Map(): Dictionary<number, Unit_DataModel> {
    return this._fields_map;
  }

  get groundroot(): GroundRoot {
    if (!this.mapScene) throw new Error('No map scene has been entered');
    return this.mapScene.maproot.groundroot;
  }

  get mapItemRoot(): MapItemRoot {
    return this.groundroot.mapGround.mapItemRoot;
  }

  override __OnEnterMap__(): void {
    ObsManager.Ins.EenterMapInit();
    GameLogic.Modules.Player.stepAside();
  }

  override __SecondLoop__(): void {
    EventMgr.emit(EventID.MAP_ROLE_SIBLING_UPDATE);
  }

  override __OnQuitMap__(): void {
    // First, because putting a decoration back still looks its unit up.
    ActionCtrl.Instance.CancelDecoState();
    this._initer = undefined;
    this._totalUnitDataMap.clear();
    this._fields_map.clear();
  }

  /** Builds the units of the entered map. Within one stay, later calls reuse the records of the first. */
  MapInit(enterInfo: EnterMapInfo, complete: () => void): void {
    const finish = () => {
      void ActionCtrl.Instance.SetScreenBlock();
      guarded(() => this.buildUnitIndex());
      complete();
    };
    if (this._initer) {
      finish();
      return;
    }
    this._initer = new Map_Initer(this.needConfigs);
    void this._initer.initBack.then(({ touchCheck }) => {
      this.touchCheck = touchCheck;
      this._enterInfo = enterInfo;
      MapManager.MapName = enterInfo.mapName;
      finish();
    });
  }

  /** Brings in the other players who are in the shown home. */
  EnterInitMap(): void {
    const { Home, Player, User } = GameLogic.Modules;
    if (Home.is_InMyHome) {
      Home.req_homeJoinUsers(User.UserID);
      return;
    }
    Player.initAllOther(Home.HomeData?.JoinUsers ?? []);
    EventMgr.emit(EventID.PLAYER_ROLE_INIT_CREATE);
  }

  GetUnitDataModel(unitKey: string): Unit_DataModel | undefined {
    return this._totalUnitDataMap.get(unitKey);
  }

  GetItemJsonConfig(houseItemId: number): ItemJsonConfig | undefined {
    return this._enterInfo?._itemJsonConfigArr.get(houseItemId);
  }

  /** A unit that already has the key stays. */
  AddDecoUnitData(unit: Unit_DataModel): void {
    if (!this._totalUnitDataMap.hasKey(unit.unitKey)) this._totalUnitDataMap.add(unit.unitKey, unit);
  }

  DeleteUnitData(unitKey: string): void {
    this._totalUnitDataMap.remove(unitKey);
  }

  getFieldByPoint(point: Point): ReturnType<FieldManager['getFieldStateData']> | null {
    const field = this._fields_map.values().find((unit) => isInArea(point, unit.point, FIELD_SIZE));
    return field ? GameLogic.Modules.Field.getFieldStateData(field.index) : null;
  }

  IsInArea(point: Point, start: Point, size: Point): boolean {
    return isInArea(point, start, size);
  }

  IsInLegal(point: Point): boolean {
    const { area1xy, area1wh } = this.mapInfo.put;
    return isInArea(point, area1xy, area1wh);
  }

  IsInDeco(point: Point): boolean {
    const { area2xy, area2wh } = this.mapInfo.put;
    return isInArea(point, area2xy, area2wh);
  }

  /** Where a floor cell's centre shows, in UI units from the middle of the screen. */
  GetScreenPosByPoint(point: Point): Vec2 {
    const { mapGround, cameraMoveHandler } = this.groundroot;
    return ZqConst.Grid.Point2WordPoistion(point)
      .plus(mapGround.LocalPosition)
      .times(1 / cameraMoveHandler.MovePer);
  }

  SetMapLegalSize(size: Size): void {
    this.mapLegalSize = size;
  }

  AutoMoveMap(active: boolean, directions: ZqDirection): void {
    this.groundroot.AutoMoveMap(active, directions);
  }

  private buildUnitIndex(): void {
    const units = this._totalUnitDataMap;
    units.clear();
    this._fields_map.clear();
    for (const placement of this.mapInfo.put.putList) {
      const unit = buildUnit(placement);
      if (unit && units.add(unit.unitKey, unit) && unit.Is_Field) this._fields_map.add(unit.index, unit);
    }

    // A decoration stands in for the default unit of its kind and number, but never for another decoration.
    const defaults = units.values();
    for (const { id, no, point } of GameLogic.Modules.Deco.getDecoList()) {
      const unit = buildUnit({ id, index: no, pos: point });
      if (!unit) continue;
      const displaced = defaults.find(
        (other) => other.kind === unit.kind && other.index === no && units.get(other.unitKey) === other,
      );
      if (displaced) units.remove(displaced.unitKey);
      units.set(unit.unitKey, unit);
    }
  }
}
