/*
 * Turns the map's unit models into views and keeps indexes of them by model, by unit key and by
 * plant number. `InitItems` creates everything, positions it and sorts it once; after that, events
 * change single views, and each changed one is put back at its index in the depth order. Picture
 * loaders wait in two queues, one emptied before the entry and one after it. Removed decorations
 * leave the indexes at once, but their nodes are destroyed later, in `update`.
 */
import { Dictionary } from '@/base/Dictionary';
import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr, listen } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Node } from '@/engine';
import { Map_RoleHandler } from '@/game/characters/roles/Map_RoleHandler';
import { PlantData } from '@/game/farm/PlantData';
import { HouseKind } from '@/game/map/data/houseKinds';
import type { Unit_DataModel } from '@/game/map/data/Unit_DataModel';
import type { Map_Res_Loader } from '@/game/map/Map_Res_Loader';
import type { MapOriHolder } from '@/game/map/MapOriHolder';
import { ObjectArr2ClassArr } from '@/widgets/ModelUtil';
import { behaviourOf } from './houses/behaviours';
import { MapItem_TouchHandler } from './MapItem_TouchHandler';
import { DepthOrder, type SortMember } from './sorting/DepthOrder';
import { MapItem_Sorting } from './sorting/MapItem_Sorting';
import type { MapFubiao } from './units/MapFubiao';
import type { MapItem } from './units/MapItem';
import type { MapItem_Deco } from './units/MapItem_Deco';
import type { MapItem_Field } from './units/MapItem_Field';
import type { MapItem_Field_select } from './units/MapItem_Field_select';
import type { MapItem_PlantItem } from './units/MapItem_PlantItem';

/** From the bottom up. */
export interface MapLayers {
  /** Wallpaper, floor and carpets. */
  readonly floorGround: Node;
  /**
   * Takes the units with `Is_FlowerHouse` that no earlier test in `layerOf` has claimed.
   */
  readonly houseGround: Node;
  /** For the drawings of the decorating mode. */
  readonly underGround: Node;
  /**
   * Holds the fields and their selector. The plants go to `normalGround`, where they take part in
   * the depth order.
   */
  readonly fieldGround: Node;
  /** Wall decorations. */
  readonly upGround: Node;
  /** All that stands on the ground, in depth order. */
  readonly normalGround: Node;
  /** For hints, and for the decoration in hand. */
  readonly labelGround: Node;
}

const SECONDS_PER_REMOVAL = 0.1;

/** Builds the views of a map's units, keeps them in their layers and in depth order, and follows the map's events. */
export class MapItemRoot extends Component<MapLayers> {
  readonly underGround = this.parts.underGround;
  readonly normalGround = this.parts.normalGround;
  readonly labelGround = this.parts.labelGround;
  /**
   * Keyed by the model object, not by unit key, so a new unit that takes over a key never meets
   * the old unit's view here.
   */
  readonly units2ItemMap = new Dictionary<Unit_DataModel, MapItem>();
  /** True while recycled decorations wait to be destroyed. */
  decoDelLock = false;
  maproleHandler: Map_RoleHandler | undefined;

  private readonly fieldItemList: MapItem_Field[] = [];
  /**
   * A second index, by unit key, of those views in `units2ItemMap` that can move.
   * `removeDecoration` must clear both.
   */
  private readonly decoItemMap = new Dictionary<string, MapItem_Deco>();
  private readonly plantItem_Map = new Dictionary<number, MapItem_PlantItem>();
  private readonly depthOrder = new DepthOrder();
  /**
   * The two queues hold loaders only until `loadAll` takes them out; a unit added with
   * `isUpdateUrl` enters neither.
   */
  private readonly before_entermap_LoadItems: Map_Res_Loader[] = [];
  private readonly after_entermap_LoadItems: Map_Res_Loader[] = [];
  /** Views, not keys: a removed decoration's key may be in use again before its turn comes. */
  private readonly removalQueue: MapItem_Deco[] = [];
  private removalTime = 0;
  /**
   * The child index for the next floor part, counted up in `AddNodeChild`.
   */
  private floorParts = 0;
  /**
   * The decoration now in `labelGround`, remembered so that it can return to its own layer when
   * the selection changes.
   */
  private lifted: MapItem_Deco | undefined;
  private fubiao: MapFubiao | undefined;
  private field_selecter: MapItem_Field_select | undefined;

  get sortingList(): readonly SortMember[] {
    return this.depthOrder.members;
  }

  private get templates(): MapOriHolder {
    return GameLogic.Modules.Entity.mapOriHolder;
  }

  override start(): void {
    this.RegisterEvents();
  }

  /** The subscriptions end with the root. */
  RegisterEvents(): void {
    listen(this, EventID.MAP_FUBIAO_MOVETO, this.moveWalkMarker);
    listen(this, EventID.MAP_GROUND_TOUCH_END, this.walkToTap);
    listen(this, EventID.MapItem_Deco_Direction_Changed, this.turnDecoration);
    listen(this, EventID.MAP_DECO_REMOVE, this.removeDecoration);
    listen(this, EventID.Action_State_Changed, this.liftSelected);
    this.listenToFields();
  }

  /**
   * Destroys at most one view per interval, to spread the cost of recycling many at once. With
   * frames of 0.04 s the time reaches 0.04, 0.08 and 0.12, so every third frame removes one. The
   * lock is worked out before the removal, so it falls one frame after the last view has gone.
   */
  override update(dt: number): void {
    this.decoDelLock = this.removalQueue.length > 0;
    if (!this.decoDelLock) return;
    this.removalTime += dt;
    if (this.removalTime < SECONDS_PER_REMOVAL) return;
    this.removalTime = 0;
    this.removalQueue.pop()?.node.destroy();
  }

  override onDestroy(): void {
    this.maproleHandler?.Release();
    this.maproleHandler = undefined;
    this.depthOrder.clear();
  }

  // Building

  InitItems(): void {
    // The order matters: units are created without a position, so all of them are positioned
    // before the one full sort. Plants position themselves in `CreatePlantItem`.
    this.maproleHandler = new Map_RoleHandler(this);
    this.CreateMapItemList();
    this.CreateFieldOrFieldSelect();
    this.CreateOtherThings();
    this.refreshAllItemPosition();
    this.doSortAllSorting();
  }

  CreateMapItemList(): void {
    for (const unitData of GameLogic.Modules.Map.totalUnitDataList) this.CreateMapItem(unitData);
  }

  /** A unit that is added to a map on show needs `isUpdateUrl`, which loads its picture at once, and must be placed. */
  CreateMapItem(unitData: Unit_DataModel, isUpdateUrl = false): void {
    const item = this.CreateNormalItem(unitData);
    this.units2ItemMap.add(unitData, item);
    item.node.name = `${unitData.unitKey}_${unitData.pointKey}`;
    // The model must be set before the next three calls, which read `item.unitData` to choose the
    // behaviour, the handlers and the layer.
    item.SetUnitData(unitData);
    this.AddComponentsSimple(item);
    this.AddComponentsHandler(item);
    this.AddNodeChild(item);
    if (isUpdateUrl) item.loadPicture();
    else this.queueLoad(item.res_loader);
  }

  CreateOtherThings(): void {
    this.CreateFubiao();
  }

  refreshAllItemPosition(): void {
    for (const item of this.units2ItemMap.values()) item.RefreshGridPosition();
  }

  /** Settles when the pictures that the entry waits for have arrived or failed. */
  _init_entermap_loadaction(): Promise<void> {
    return loadAll(this.before_entermap_LoadItems);
  }

  do_after_entermap_loadaction(): void {
    // Not awaited: the player is already on the map, and these pictures appear as they arrive.
    void loadAll(this.after_entermap_LoadItems);
  }

  // Look-ups

  GetMapItem(unitKey: string): MapItem | undefined {
    // Goes from key to current model to view, so a key that the map module no longer knows gives
    // undefined even if a view still exists.
    const unitData = GameLogic.Modules.Map.GetUnitDataModel(unitKey);
    return unitData && this.units2ItemMap.get(unitData);
  }

  GetDecoItem(unitKey: string): MapItem_Deco | undefined {
    return this.decoItemMap.get(unitKey);
  }

  GetFieldItem(fieldNumber: number): MapItem_Field | undefined {
    return this.fieldItemList.find(({ unitData }) => unitData.index === fieldNumber);
  }

  GetTouchItem(unitKey: string): MapItem_TouchHandler | undefined {
    // Undefined also for a unit without `Can_touch`, which never got a handler.
    return this.GetMapItem(unitKey)?.getComponent(MapItem_TouchHandler);
  }

  // Depth order

  AddRoleItem(roleItem: SortMember): void {
    this.normalGround.addChild(roleItem.node);
    // The member must join the order before its index is asked for; otherwise the answer would be
    // -1 and the role would go last.
    this.depthOrder.add(roleItem);
    this.placeInOrder(roleItem);
  }

  OnLeaveMap(roleId: string): void {
    // Takes the role out of the order only; its node is left alone here.
    this.RemoveSortting(roleId);
  }

  doSortAllSorting(): void {
    this.depthOrder.sortAll();
  }

  /** The child index at which a member now belongs in its layer; -1, which puts a node last, for no member. */
  GetTargetNowSibling(id: string | number): number {
    return this.depthOrder.indexFor(id);
  }

  RemoveSortting(id: string | number): void {
    this.depthOrder.remove(id);
  }

  RefreshDecoItemPoint(unitKey: string): void {
    const item = this.GetDecoItem(unitKey);
    // The position comes first, because the index asked for next must fit the new place.
    item?.RefreshGridPosition();
    item?.SetItemSibling(this.GetTargetNowSibling(unitKey));
  }

  // Fields, which the guild home does without

  protected CreateFieldOrFieldSelect(): void {
    for (const plant of GameLogic.Modules.Field.plantDatas) this.CreatePlantItem(plant);
    this.field_selecter = this.templates.oriMapItem_field_select();
    this.field_selecter.Init();
    this.queueLoad(this.field_selecter.res_loader);
    this.parts.fieldGround.addChild(this.field_selecter.node);
  }

  protected listenToFields(): void {
    listen(this, EventID.MAP_FIELD_SELECT, this.moveFieldSelector);
    listen(this, EventID.MAP_PLANT_UPDATE, this.updatePlants);
    listen(this, EventID.MAP_STEALACTION_UPDATE, this.refreshAfterTheft);
    listen(this, EventID.MAP_FIELD_UNLOCK, this.addBoughtField);
  }

  /**
   * Leaves the plant as the last child of its layer. The caller must put it in order, by a full
   * sort or by `placeInOrder`.
   */
  private CreatePlantItem(plant: PlantData): MapItem_PlantItem {
    const item = this.templates.oriMapItem_plant();
    item.setPlantData(plant);
    item.RefreshGridPosition();
    this.depthOrder.add(item);
    this.normalGround.addChild(item.node);
    this.plantItem_Map.add(item.ID, item);
    return item;
  }

  private moveFieldSelector({ Params1: isSelected }: EventPayload<EventID.MAP_FIELD_SELECT>): void {
    const field = GameLogic.Modules.Field.CurrentSelectField;
    const item = field?.plant && this.GetFieldItem(field.id);
    // Selecting a field without a plant or a view leaves the selector where it was; only
    // deselecting resets it.
    if (!isSelected) this.field_selecter?.resetPos();
    else if (item) this.field_selecter?.ShowUnitDatat(item.unitData);
  }

  private updatePlants({ Params1: plants }: EventPayload<EventID.MAP_PLANT_UPDATE>): void {
    for (const plant of plants) {
      const item = this.plantItem_Map.get(Number(plant.plantId));
      // A plant without a view gets one and is placed singly, which spares a full sort.
      if (item) item.refreshPlantData(plant);
      else this.placeInOrder(this.CreatePlantItem(plant));
    }
  }

  private refreshAfterTheft(): void {
    // Goes through the home's whole plant record; a plant without a view is skipped, not created.
    for (const plant of ObjectArr2ClassArr(PlantData, GameLogic.Modules.Home.Plant)) {
      this.plantItem_Map.get(Number(plant.plantId))?.refreshPlantData(plant);
    }
  }

  private addBoughtField({ Params1: fieldNumber }: EventPayload<EventID.MAP_FIELD_UNLOCK>): void {
    const plant = GameLogic.Modules.Field.getPlantData(fieldNumber);
    // The check keeps a second view from being made if the plant already has one, for instance
    // through `updatePlants`.
    if (plant && !this.plantItem_Map.hasKey(fieldNumber)) this.CreatePlantItem(plant);
    this.doSortAllSorting();
  }

  // A unit's template, components and layer

  private CreateNormalItem(unitData: Unit_DataModel): MapItem {
    const { templates } = this;
    // The first match wins, so a field that could also move counts as a field. Fields and movable
    // units are entered in their indexes here, before their model is set.
    if (unitData.Is_Field) {
      const field = templates.oriMapItem_field();
      this.fieldItemList.push(field);
      return field;
    }
    if (unitData.Can_Move) {
      const decoration = templates.oriMapItem_deco();
      this.decoItemMap.add(unitData.unitKey, decoration);
      return decoration;
    }
    return unitData.Can_ChangeDecoSkin ? templates.oriMapItem_DecoFacility() : templates.oriMapItem();
  }

  private AddComponentsSimple(item: MapItem): void {
    const behaviour = behaviourOf(item.unitData.kind);
    if (behaviour) item.node.addComponent(behaviour, { mapitem: item });
  }

  private AddComponentsHandler(item: MapItem): void {
    const { node, unitData } = item;
    if (unitData.Can_touch) node.addComponent(MapItem_TouchHandler).SetUnitKey(unitData.unitKey, item);
    // A unit that stops here is not in the depth order, so `GetTargetNowSibling` gives -1 for it.
    if (!unitData.Can_Sibiling) return;
    item.sortItem = node.addComponent(MapItem_Sorting);
    item.sortItem.SetUnitKey(unitData.unitKey);
    this.depthOrder.add(item.sortItem);
  }

  /**
   * Floor parts take the indexes 0, 1, 2 and so on, and everything else is appended. If the map
   * lists a carpet, floor A and floor B, A goes in at 0 and B at 1, which leaves the carpet last
   * and on top.
   */
  private AddNodeChild({ node, unitData }: MapItem): void {
    // Carpets lie on the floor, also where the map lists them first.
    this.layerOf(unitData).addChild(node, unitData.Is_Floor ? this.floorParts++ : -1);
  }

  /**
   * The order of the tests decides: a floor or carpet unit with `Is_Qiang` would land in
   * `upGround`.
   */
  private layerOf(unitData: Unit_DataModel): Node {
    if (unitData.Is_Field) return this.parts.fieldGround;
    if (unitData.Is_Qiang) return this.parts.upGround;
    if (unitData.Is_Floor || unitData.kind === HouseKind.Carpet) return this.parts.floorGround;
    return unitData.Is_FlowerHouse ? this.parts.houseGround : this.normalGround;
  }

  private queueLoad(loader: Map_Res_Loader): void {
    (loader.isLoadBeforeEnterMap ? this.before_entermap_LoadItems : this.after_entermap_LoadItems).push(loader);
  }

  // The walk marker and the decorations

  private CreateFubiao(): void {
    this.fubiao = this.templates.mapfubiao();
    this.fubiao.resetPos();
    // The marker is sorted like any unit, so what stands in front of it can cover it.
    this.depthOrder.add(this.fubiao);
    this.normalGround.addChild(this.fubiao.node);
  }

  /** Follows every change of a member's value: the others find their places by their neighbours. */
  private placeInOrder(member: SortMember): void {
    member.node.setSiblingIndex(this.GetTargetNowSibling(member.ID));
  }

  private moveWalkMarker({ Params1: point, Params2: isShown }: EventPayload<EventID.MAP_FUBIAO_MOVETO>): void {
    if (!this.fubiao) return;
    if (isShown) this.fubiao.SetPosition(point.x, point.y);
    else this.fubiao.resetPos();
    // Needed in both cases, since a reset moves the marker too.
    this.placeInOrder(this.fubiao);
  }

  private walkToTap({ Params1: point }: EventPayload<EventID.MAP_GROUND_TOUCH_END>): void {
    // Only announces the walk, for the player's own role; whoever listens to the event moves it.
    EventMgr.emit(EventID.MAP_MOVE_ROLE, { Params1: GameLogic.Modules.User.UserID, Params2: point, Params3: true });
  }

  private turnDecoration({ Params1: unitKey }: EventPayload<EventID.MapItem_Deco_Direction_Changed>): void {
    const item = this.GetDecoItem(unitKey);
    item?.RefreshItemDir();
    // A turn can change the depth as well as the picture, so the index is asked for again.
    item?.SetItemSibling(this.GetTargetNowSibling(unitKey));
  }

  /** The decoration in hand lies above all else, or it could start or end up out of sight. */
  private liftSelected(): void {
    const { lifted: last } = this;
    this.lifted = this.GetDecoItem(GameLogic.Modules.Deco.GetCurrentDecoData()?.KeyID ?? '');
    // The action state also changes without a change of selection; the decoration then stays where
    // it is.
    if (this.lifted === last) return;
    // The last one may have been recycled and destroyed since, and a dead node must not be put
    // back into a layer.
    if (last?.isAlive) {
      this.AddNodeChild(last);
      last.SetItemSibling(this.GetTargetNowSibling(last.unitData.unitKey));
    }
    if (this.lifted) this.labelGround.addChild(this.lifted.node);
  }

  private removeDecoration({ Params1: { KeyID, id } }: EventPayload<EventID.MAP_DECO_REMOVE>): void {
    const item = this.GetDecoItem(KeyID);
    if (item) {
      // Hidden at once, as its turn to be destroyed may come much later.
      item.node.active = false;
      this.removalQueue.push(item);
      this.decoItemMap.remove(KeyID);
      this.units2ItemMap.remove(item.unitData);
    }
    // Frees the number too: with copies 1 and 2 on the map, recycling 1 lets the next copy become
    // 1, while the old view still waits in the queue. This and the steps below run even if no view
    // was found.
    GameLogic.Modules.Map.DeleteUnitData(KeyID);
    this.RemoveSortting(KeyID);
    EventMgr.emit(EventID.CHANGESIGINDECOITEMSTATE, { Params1: id });
  }
}

/** Empties the list. */
async function loadAll(loaders: Map_Res_Loader[]): Promise<void> {
  // `splice(0)` empties the list before the wait, so loaders queued meanwhile are kept for the
  // next call and none runs twice. One failure does not stop the others; it only lowers the count
  // in the log.
  const results = await Promise.allSettled(loaders.splice(0).map((loader) => loader.do_Load_res()));
  const loaded = results.filter(({ status }) => status === 'fulfilled');
  Logger.info(`Unit pictures loaded: ${loaded.length}/${results.length}`);
}
