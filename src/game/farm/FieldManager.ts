import { Dictionary } from '@/base/Dictionary';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { toInt } from '@/config/ConfigObjectParam';
import type { StartUpData } from '@/core/CatchUp';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { ActionType } from '@/game/characters/roles/RoleAction';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { MoneyType } from '@/game/items/Money';
import { PropID } from '@/game/items/PropID';
import { PropUtil } from '@/game/items/PropUtil';
import { ZqConst } from '@/game/map/ZqConst';
import { ZqCore } from '@/launcher/ZqCore';
import { NOTICES, UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { Object2Class, ObjectArr2ClassArr } from '@/widgets/ModelUtil';
import { FieldRequest } from './FieldRequest';
import { type FieldYield, type PlantingText, SpeedUpType } from './farmApi';
import { Plant_Operation_Type as Operation, PlantData } from './PlantData';
import { StateData } from './StateData';

/** Which owned fields `GetAllFildIDList` lists. */
export enum FieldFilter {
  NeedsWater = 1,
  Ripening = 2,
  Ripe = 3,
  Owned = 4,
}

const FILTERS: Readonly<Record<FieldFilter, (plant: PlantData) => boolean>> = {
  [FieldFilter.NeedsWater]: (plant) => plant.CanWater,
  [FieldFilter.Ripening]: (plant) => plant.WaitHarvest,
  [FieldFilter.Ripe]: (plant) => plant.CanHarvest,
  [FieldFilter.Owned]: () => true,
};

const NO_SELECTION = 0;
const FIELD_VIEWS: readonly ViewType[] = [ViewType.MainUIFarmingView, ViewType.MainUIFarmOperationView];
const FLUSH_SECONDS = 0.1;
const REWARD_FLIGHT_OFFSET = { x: 30, y: 0 };
const BUY_FIELD_GUIDE = 100901;
const BUY_FIELD_STEP = 2;

/**
 * The fields of the shown home, which of them is selected, and all work on them. After each piece of work the
 * selection moves on to the next field that needs the same, so that the player can keep tapping one button.
 */
export class FieldManager extends ModuleManagerBase {
  /** The farming bar's switch; it lasts for the run. */
  isOneKeyPlant = false;

  private readonly request = new FieldRequest();
  private _plantMap = new Dictionary<number, PlantData>();
  private readonly _fieldMap = new Dictionary<number, StateData>();
  /** The plantings that go out with the next flush: field ids by flower. */
  private readonly fildMsgData = new Dictionary<number, number[]>();
  private checkCount = 0;
  /** The records whose ripening has not been announced yet. */
  private _needCDCountPlant: PlantData[] = [];
  private _currentSelectFieldIndex = NO_SELECTION;
  /** Whose records these are. The shown home changes a moment before they do. */
  private holdsOwnFields = true;
  /** Work on the own fields is numbered as it is sent. */
  private lastTurn = 0;
  /** By own field, the work that its record comes from. */
  private readonly turnOf = new Map<number, number>();

  static get Instance(): FieldManager {
    return FieldManager.GetInstance();
  }

  override async __start_async_cb_(): Promise<1> {
    await this.loadTables('field_unlock_config');
    return 1;
  }

  override __FixedUpdate__(dt: number): void {
    this.endSelectionWithView();
    this.checkCount += dt;
    if (this.checkCount <= FLUSH_SECONDS) return;
    this.checkCount = 0;
    this.flushPlantings();
  }

  override __SecondLoop__(): void {
    const ripened = this._needCDCountPlant.filter((plant) => plant.CanHarvest);
    this._needCDCountPlant = this._needCDCountPlant.filter((plant) => !ripened.includes(plant));
    EventMgr.emit(EventID.MAP_PLANT_UPDATE, { Params1: ripened });
  }

  override __CatchUp__({ plant }: StartUpData): void {
    const plants = ObjectArr2ClassArr(PlantData, plant);
    const held = new Map(this.holdsOwnFields ? this._plantMap.keyValues() : []);
    const differs = (each: PlantData) => JSON.stringify(each) !== JSON.stringify(held.get(toInt(each.plantId)));
    this.takingReply()(plants.filter(differs));
    if (!this.holdsOwnFields) return;
    for (const { plantId } of plants) if (!held.has(toInt(plantId))) this.announceBought(toInt(plantId));
  }

  // Records

  InitFieldData(plants: readonly object[]): void {
    this.holdsOwnFields = GameLogic.Modules.Home.is_InMyHome;
    this._currentSelectFieldIndex = NO_SELECTION;
    this._plantMap = new Dictionary();
    for (const plant of ObjectArr2ClassArr(PlantData, plants)) this._plantMap.add(normalizeId(plant), plant);
    this.fildMsgData.clear();
    this.initCountPlantArr();
    this._fieldMap.clear();
    for (let id = 1; id <= ZqCore.ProjectInfo.FieldCount; id++) this._fieldMap.add(id, new StateData(id));
  }

  /** Stores changed records of the shown home, and announces them. */
  _updatePlants(plants: readonly PlantData[]): void {
    for (const plant of plants) this._plantMap.set(normalizeId(plant), plant);
    this.initCountPlantArr();
    EventMgr.emit(EventID.MAP_PLANT_UPDATE, { Params1: plants });
    this.announceOwnPlants();
  }

  get plantDatas(): PlantData[] {
    return this._plantMap.values();
  }

  /** Nothing for a field that is not owned. */
  getPlantData(fieldId: number): PlantData | undefined {
    return this._plantMap.get(fieldId);
  }

  getFieldStateData(fieldId: number): StateData | undefined {
    return this._fieldMap.get(fieldId);
  }

  getEmptyField(): StateData | null {
    return this.firstField((field) => field.IsEmpty);
  }

  getUnbuyField(): StateData | null {
    return this.firstField((field) => field.IsUnbuy);
  }

  getHavestField(): StateData | null {
    return this.firstField((field) => field.isHavest);
  }

  getWaterField(): StateData | null {
    return this.firstField((field) => field.isWater);
  }

  /** In rising order. */
  GetAllFildIDList(type: FieldFilter): number[] {
    const ids = this.plantDatas.filter(FILTERS[type]).map(({ plantId }) => plantId);
    return ids.filter((id) => id >= 1 && id <= ZqConst.map_field_max_count).sort((a, b) => a - b);
  }

  // Selection

  get CurrentSelectField(): StateData | undefined {
    return this.getFieldStateData(this._currentSelectFieldIndex);
  }

  get CurrentSelectPlant(): PlantData | undefined {
    return this.getPlantData(this._currentSelectFieldIndex);
  }

  get isDragAction(): boolean {
    return ActionCtrl.Instance.Action_state.isDragIng;
  }

  setSelectField(fieldId: number): void {
    this._currentSelectFieldIndex = fieldId;
    EventMgr.emit(EventID.MAP_FIELD_SELECT, { Params1: true });
  }

  cancelSelect(): void {
    if (!GameLogic.Modules.Home.is_InMyHome) return;
    this._currentSelectFieldIndex = NO_SELECTION;
    EventMgr.emit(EventID.MAP_FIELD_SELECT, { Params1: false });
    UIManager.Instance.CloseView(ViewType.MainUIFarmOperationView);
    UIManager.Instance.CloseView(ViewType.MainUIFarmingView);
  }

  /** Selects a field and shows the view that fits it, so that the buttons never act on a field that is not shown. */
  openField(plant: PlantData): void {
    const views = UIManager.Instance;
    this.setSelectField(plant.plantId);
    views.CloseView(plant.hasPlant ? ViewType.MainUIFarmingView : ViewType.MainUIFarmOperationView);
    views.Open(plant.hasPlant ? ViewType.MainUIFarmOperationView : ViewType.MainUIFarmingView, { params: plant });
  }

  /**
   * A field stays selected only as long as its view, whatever has closed that, or the main screen would stay bare. The
   * water dialog leads back to a flower's view.
   */
  private endSelectionWithView(): void {
    if (this._currentSelectFieldIndex === NO_SELECTION || this.isDragAction) return;
    const views = UIManager.Instance;
    const types = this.CurrentSelectPlant?.hasPlant ? [...FIELD_VIEWS, ViewType.WaterInfoView] : FIELD_VIEWS;
    if (!types.some((type) => views.checkIsOpened(type) || views.checkIsOpening(type))) this.cancelSelect();
  }

  // Work by tap: on the selected field, or with `onekey` on all that need it

  ClickFlowerToPlant(flowerId: number): void {
    if (this.isOneKeyPlant) {
      this.plantEverywhere(flowerId);
      return;
    }
    const fieldId = this._currentSelectFieldIndex;
    if (fieldId === NO_SELECTION) return;
    this.AddMsgData(flowerId, fieldId);
    this.findNextSelect(Operation.None);
    playAction(ActionType.Plant, fieldId);
  }

  Call_water(onekey = false): void {
    const ids = this.targets(onekey, FieldFilter.NeedsWater, Operation.CanWater);
    if (!ids) return;
    if (GameLogic.Modules.Bag.checkIsEnough(MoneyType.water, ids.length)) this.doWater(ids);
    else PropUtil.ShowPropTip({ itemId: MoneyType.water, count: 0 });
  }

  Call_harvest(onekey = false): void {
    const ids = this.targets(onekey, FieldFilter.Ripe, Operation.CanHarvest);
    if (ids) this.doHarvest(ids);
  }

  Call_speedUp(type = SpeedUpType.Item, onekey = false): void {
    const ids = this.targets(onekey, FieldFilter.Ripening, Operation.WaitHarvest);
    if (!ids) return;
    const { Bag, Global } = GameLogic.Modules;
    const canPay = type !== SpeedUpType.Item || Bag.checkIsEnough(Global.Plant_SpeedUp_ItemID, ids.length);
    if (canPay) this.send_speedUp(ids, type);
    else PropUtil.ShowPropInfoTip(PropID.Home_Plant_SpeedUp);
  }

  /** Uproots. */
  Call_broke(onekey = false): void {
    const ids = this.targets(onekey, FieldFilter.Owned);
    if (ids) this.send_broke(ids, onekey);
  }

  sendUnLockRequest(fieldId: number): void {
    this.request.sendUnLockRequest(fieldId, ({ plantData, deltaItems }) => {
      const { Bag, Home } = GameLogic.Modules;
      const plant = Object2Class(PlantData, { ...plantData, plantId: fieldId });
      if (!this.isAtHome) Home.storeOwnPlants([plant]);
      if (this.holdsOwnFields && !this._plantMap.hasKey(fieldId)) this._plantMap.add(fieldId, plant);
      Bag.addToBagByStringArr(deltaItems);
      this.announceBought(fieldId);
    });
  }

  private announceBought(fieldId: number): void {
    if (this.holdsOwnFields) EventMgr.emit(EventID.MAP_FIELD_UNLOCK, { Params1: fieldId });
    this.announceOwnPlants();
    GameLogic.Modules.Guide.checkUINextStep(BUY_FIELD_GUIDE, BUY_FIELD_STEP);
  }

  // Work by drag: once for each field that the finger reaches

  AddDragPlantMsg(flowerId: number, fieldId: number): void {
    this.AddMsgData(flowerId, fieldId);
    this.dragSelect(fieldId);
    playAction(ActionType.Plant, fieldId);
  }

  AddDragWaterMsg(fieldId: number): void {
    this.doWater([fieldId]);
    this.dragSelect(fieldId);
  }

  AddDragHavestMsg(fieldId: number): void {
    this.doHarvest([fieldId]);
    this.dragSelect(fieldId);
  }

  // The planting buffer

  /** Only an owned, empty field is taken. */
  AddMsgData(flowerId: number, fieldId: number): void {
    if (this.getPlantData(fieldId)?.hasPlant !== false) return;
    const ids = this.fildMsgData.get(flowerId) ?? [];
    if (!ids.includes(fieldId)) this.fildMsgData.set(flowerId, [...ids, fieldId]);
  }

  GetMsgParams(flowerId: number, ids: readonly number[]): PlantingText {
    return `${flowerId}|${ids.join('#')}`;
  }

  private flushPlantings(): void {
    if (this.fildMsgData.isEmpty()) return;
    const plantings = this.fildMsgData.keyValues().map(([flowerId, ids]) => this.GetMsgParams(flowerId, ids));
    this.fildMsgData.clear();
    this.request.send_PlantRequest(plantings, this.takingReply());
  }

  // Requests

  private plantEverywhere(flowerId: number): void {
    const ids = this.GetAllFildIDList(FieldFilter.Owned).reverse();
    this.request.send_OneKeyPlantRequest([this.GetMsgParams(flowerId, ids)], this.takingReply());
    this.cancelSelect();
    playAction(ActionType.Plant, ids[0]);
  }

  private doWater(fieldIds: readonly number[]): void {
    const ids = [...fieldIds].sort((a, b) => b - a);
    const take = this.takingReply(Operation.CanWater);
    this.request.send_water(ids, (deltas, plants) => {
      GameLogic.Modules.Bag.UpdateItems_ByPC_arr(deltas);
      take(plants);
    });
    playAction(ActionType.Water, ids[0]);
  }

  private doHarvest(ids: number[]): void {
    const take = this.takingReply(Operation.CanHarvest);
    this.request.send_harvestFlower(ids, (reward, plants) => {
      for (const crop of reward) this.collect(crop);
      take(plants);
    });
    playAction(ActionType.Harvest, ids[0]);
  }

  private send_broke(ids: number[], oneKey: boolean): void {
    this.request.send_broke(ids, this.takingReply(oneKey ? undefined : Operation.WaitHarvest));
    if (oneKey) this.cancelSelect();
  }

  private send_speedUp(ids: number[], type: SpeedUpType): void {
    if (type === SpeedUpType.Advert) this.speedUpByAdvert();
    else this.speedUpByItem(ids);
  }

  private speedUpByItem(ids: number[]): void {
    const take = this.takingReply(Operation.WaitHarvest);
    this.request.send_speedUp(ids, SpeedUpType.Item, (deltas, plants) => {
      PropUtil.ShowRewardPanel_AddBag(deltas);
      take(plants);
    });
  }

  /** The server chooses the fields, of which employees may water more while the video plays. */
  private speedUpByAdvert(): void {
    const { AD } = GameLogic.Modules;
    const offer = AD.GetADPlantSpeed();
    if (!offer) return;
    let take = this.takingReply(Operation.WaitHarvest);
    const onWatched = () => {
      take = this.takingReply(Operation.WaitHarvest);
    };
    AD.WatchAD(offer.id, ({ plantList }) => take(ObjectArr2ClassArr(PlantData, plantList)), false, onWatched);
  }

  // Replies

  private get isAtHome(): boolean {
    return this.holdsOwnFields && GameLogic.Modules.Home.is_InMyHome && GameLogic.Instance.isEnterMap;
  }

  /**
   * For work on the own fields that is sent now. An answer that later work has overtaken no longer tells how a field is,
   * and the player may by then have turned to another field, which stays selected, or to another view, which stays in
   * front. A drag ends without a selection.
   */
  takingReply(next?: Operation): (plants: readonly PlantData[]) => void {
    const selected = this.isDragAction ? NO_SELECTION : this._currentSelectFieldIndex;
    const turn = ++this.lastTurn;
    return (plants) => {
      const current = plants.filter(({ plantId }) => (this.turnOf.get(toInt(plantId)) ?? 0) < turn);
      for (const { plantId } of current) this.turnOf.set(toInt(plantId), turn);
      this.storeReply(current);
      const isSelectedStill = this.isAtHome && this._currentSelectFieldIndex === selected;
      const isElsewhere = UIManager.Instance.HasViewOpendBeside(...FIELD_VIEWS, ...NOTICES);
      if (isSelectedStill && !isElsewhere && next !== undefined) this.findNextSelect(next);
    };
  }

  /** A reply is about the own home, which the player may have left since asking. */
  private storeReply(plants: readonly PlantData[]): void {
    if (!this.isAtHome) GameLogic.Modules.Home.storeOwnPlants([...plants]);
    if (this.holdsOwnFields) this._updatePlants(plants);
  }

  private collect({ plantId, deltaItems }: FieldYield): void {
    const { Map: map, Bag } = GameLogic.Modules;
    const field = this.isAtHome ? map.mapItemRoot.GetFieldItem(toInt(plantId)) : undefined;
    const from = field && map.GetScreenPosByPoint(field.unitData.point).plus(REWARD_FLIGHT_OFFSET);
    if (from) PropUtil.ShowRewardFly_ByUIpos_AddBag(deltaItems, from);
    else Bag.addToBagByStringArr(deltaItems);
  }

  private announceOwnPlants(): void {
    if (this.holdsOwnFields) EventMgr.emit(EventID.HOME_DATA_UPDATE, { Params1: 'Plant', Params2: this.plantDatas });
  }

  /** A record that ripened since the last tick stays on the list, unless it has been replaced. */
  private initCountPlantArr(): void {
    const waiting = this._needCDCountPlant;
    this._needCDCountPlant = this.plantDatas.filter((plant) => plant.WaitHarvest || waiting.includes(plant));
  }

  // Choosing fields

  private firstField(test: (field: StateData) => boolean): StateData | null {
    return this._fieldMap.values().find(test) ?? null;
  }

  /**
   * Nothing when a single operation comes without a selection, as it can from a view that is closing. While the selected
   * field is being worked on, a tap means the next one that needs the same.
   */
  private targets(onekey: boolean, filter: FieldFilter, type = Operation.None): number[] | undefined {
    if (onekey) return this.GetAllFildIDList(filter);
    if (this._currentSelectFieldIndex === NO_SELECTION) return undefined;
    const isFree = type === Operation.None || !this.isAtWorkOn(this._currentSelectFieldIndex);
    return isFree || this.moveOn(type) ? [this._currentSelectFieldIndex] : undefined;
  }

  private isAtWorkOn(fieldId: number): boolean {
    return this.request.isAtWorkOn(fieldId) || this.fildMsgData.values().some((ids) => ids.includes(fieldId));
  }

  private dragSelect(fieldId: number): void {
    if (this.isDragAction) this.setSelectField(fieldId);
  }

  private findNextSelect(type: Operation): void {
    if (!this.isDragAction && !this.moveOn(type)) this.cancelSelect();
  }

  /** The search runs upwards, and starts over only from the highest owned field. */
  private moveOn(type: Operation): boolean {
    const selected = this._currentSelectFieldIndex;
    const higher = this.GetAllFildIDList(FieldFilter.Owned).filter((id) => id > selected);
    return higher.length > 0 ? higher.some((id) => this.NextSelect(id, type)) : this.startOver(type);
  }

  /** Opens the field if it needs this work, and tells whether it did. */
  private NextSelect(fieldId: number, type: Operation): boolean {
    const plant = this.getPlantData(fieldId);
    if (!plant || !this.needs(plant, type)) return false;
    if (type === Operation.WaitHarvest && PropUtil.getItemCount_ByItemId(PropID.Home_Plant_SpeedUp) === 0) return false;
    this.openField(plant);
    return true;
  }

  private startOver(type: Operation): boolean {
    const first = this.plantDatas.find((plant) => this.needs(plant, type));
    if (!first || first.plantId === this._currentSelectFieldIndex) return false;
    this.openField(first);
    return true;
  }

  /** `None` asks for an empty field. */
  private needs({ plantId, ProgressType }: PlantData, type: Operation): boolean {
    return ProgressType === (type === Operation.None ? Operation.WaitPlant : type) && !this.isAtWorkOn(plantId);
  }
}

/** The id may come as a text. */
function normalizeId(plant: PlantData): number {
  plant.plantId = toInt(plant.plantId);
  return plant.plantId;
}

/** Has the player's avatar do the work, without waiting for the reply. */
function playAction(action: ActionType, fieldId: number | undefined): void {
  if (fieldId) EventMgr.emit(EventID.PLAYER_IMME_PLAY_ANIM, { Params1: action, Params2: fieldId });
}
