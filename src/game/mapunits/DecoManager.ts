import { Dictionary } from '@/base/Dictionary';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import type { CJ_house_item } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import type { StartUpData } from '@/core/CatchUp';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { type Point, Vec2 } from '@/engine';
import type { HomeData } from '@/game/characters/home/HomeData';
import { EnumActionStateType } from '@/game/guide/Action_State';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { PropUtil } from '@/game/items/PropUtil';
import { HouseKind, houseKindOf } from '@/game/map/data/houseKinds';
import type { Unit_DataModel } from '@/game/map/data/Unit_DataModel';
import { unitKeyOf } from '@/game/map/grid/cells';
import type { MapDecoAreaGraphic } from '@/game/map/obstacles/MapDecoAreaGraphic';
import { ObsManager, RandomArea } from '@/game/map/obstacles/ObsManager';
import type { NetFailure } from '@/net/http/RequestRecord';
import type { OnFailure } from '@/net/NetRequestBase';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { distinctCells } from './deco/cells';
import type { DBuffer } from './deco/DBuffer';
import { DBufferUtil } from './deco/DBufferUtil';
import { DecoData } from './deco/DecoData';
import { DecoDrag } from './deco/DecoDrag';
import { DecoRequest } from './deco/DecoRequest';
import { DecoType } from './deco/DecoType';
import { isTable, kindOf } from './deco/designs';
import { type HouseDecoSkinData, parseSkins, skinKeyOf, skinTextWith } from './deco/HouseDecoSkinData';
import { readLayout } from './deco/readLayout';
import type { SavedLayout } from './mapunitsApi';

/** The `isbag_show` of a row that the furnishing view lists. */
const LISTED = -1;
const FIRST_WALL_SPOT = { x: 10, y: 1 };

/**
 * The movable units of the shown home, and all that the player does to them. Which one is selected is the action
 * state's to say. Nothing but a change of skin reaches the server before the layout is saved.
 */
export class DecoManager extends ModuleManagerBase {
  /** By unit key, in the order of a saved layout. */
  private readonly _decoMap = new Dictionary<string, DecoData>();
  private readonly _request = new DecoRequest();
  private _decoAreaHUD: MapDecoAreaGraphic | undefined;
  private _mapItemTouched = false;
  private drag: DecoDrag | undefined;
  private latestFlight = 0;
  /** The home that the map shows, though the player may be on the way to another, and its layout on the server. */
  private shown: { readonly home: HomeData; savedLayout?: string } | undefined;

  static get Instance(): DecoManager {
    return DecoManager.GetInstance();
  }

  get IsDeco_ing(): boolean {
    return ActionCtrl.Instance.Action_state.StateType === EnumActionStateType.Deco;
  }

  /** Whether the furnishing view is open. */
  get isOpenView(): boolean {
    return UIManager.Instance.checkIsOpened(ViewType.FitmentView) !== undefined;
  }

  /** Whether the present touch began on the selected decoration. */
  get IsMapItemTouched(): boolean {
    return this._mapItemTouched;
  }

  override __OnEnterGame__(): void {
    // What cancelling goes back to is how the decoration stood when it was selected, whoever selected it.
    EventMgr.on(EventID.Action_State_Changed, () => this.GetCurrentDecoData()?.SetOroginPoint(), this);
    EventMgr.on(EventID.FITMENT_CANCEL_SELECTDECO, () => GameLogic.Modules.Player.leaveFurniture(), this);
  }

  override __CatchUp__({ shopInfo }: StartUpData): void {
    this.wearSkins(shopInfo.shopInit.skin);
  }

  override __OnQuitMap__(): void {
    // One that is still loading would open over the next home.
    UIManager.Instance.CloseView(ViewType.FitmentView);
    this._decoMap.clear();
    this._decoAreaHUD = undefined;
    this.shown = undefined;
    this.dropDrag();
  }

  InitDecoData(layout: string): void {
    this.shown = { home: GameLogic.Modules.Home.HomeData };
    this._decoMap.clear();
    for (const record of readLayout(layout)) {
      const deco = new DecoData(record);
      this._decoMap.add(deco.KeyID, deco);
    }
  }

  // Look-ups

  GetDecoData(unitKey: string): DecoData | undefined {
    return this._decoMap.get(unitKey);
  }

  /** The selected decoration, also while the connection is being restored. */
  GetCurrentDecoData(): DecoData | undefined {
    return this.GetDecoData(ActionCtrl.Instance.Action_state.CurrentSelectUnit);
  }

  GetDecoInfo(houseItemId: number): DecoData | undefined {
    return this.copiesOf(houseItemId)[0];
  }

  getDecoList(): DecoData[] {
    return this._decoMap.values();
  }

  getAllTableSell(): DecoData[] {
    return this.getDecoList().filter(({ unitModel }) => unitModel.Is_TableSell);
  }

  GetDecoDataByItemID(type: number, subType: number): DecoData[] {
    return this.getDecoList().filter(({ unitModel }) => unitModel.kind === houseKindOf(type, subType));
  }

  DeleteDecoData(unitKey: string): void {
    this._decoMap.remove(unitKey);
  }

  /** For a movable unit of the map file that the layout does not hold. */
  CreateTempDeco({ id, index, point, Is_Qiang }: Unit_DataModel): DecoData {
    const deco = new DecoData({
      id,
      no: index,
      point: Vec2.from(point),
      type: Is_Qiang ? DecoType.Qiang1 : DecoType.Di,
    });
    this._decoMap.set(deco.KeyID, deco);
    return deco;
  }

  /** The cells of a surface that decorations block. The selected one does not block itself. */
  GetDecoPointMap(surface: DecoType): Vec2[] {
    const selected = this.GetCurrentDecoData();
    const blocking = this.getDecoList().filter((deco) => deco.decoAreaType === surface && deco !== selected);
    return distinctCells(
      blocking.flatMap((deco) => deco.CurrentObsArea.map((offset) => deco.ShowingPoint.plus(offset))),
    );
  }

  /** A rug may lie under furniture that was put on it, but only where it lies. */
  IsDecoObsCover_cansave(deco: DecoData): boolean {
    return !deco.isUnmoved && ObsManager.Ins.IsDecoObsCover(deco, deco.ShowingPoint);
  }

  // Selecting

  /** Opens or closes the furnishing view, which takes the main screen's place. */
  ChangeMainUIState(open = true): void {
    const views = UIManager.Instance;
    const action = CJTable.Instance.Config_action_map.get(ViewType.FitmentView);
    const isOpen = open && GameLogic.Modules.CanDo.CheckActionFunctionOpen(action, true);
    EventMgr.emit(EventID.CHANGEMAINSTATE, { Params1: !isOpen });
    if (!isOpen) {
      views.CloseView(ViewType.FitmentView);
      return;
    }
    if (this.shown) this.shown.savedLayout ??= this.layout.toBase64();
    const stop = () => this.stopDecorating();
    views.Open(ViewType.FitmentView, {
      openCallBack: (error) => error && stop(),
      closeViewDone: stop,
    });
  }

  /** A tap on a unit while the furnishing view is open: settles the last selection, flies there and selects it. */
  async SelectDeco(unitKey: string): Promise<void> {
    this.settleSelection(unitKey);
    const deco = this.GetDecoData(unitKey);
    if (!deco) return;
    const flight = ++this.latestFlight;
    await flyTo(deco);
    // During the flight the player may have saved, recycled everything or chosen something else.
    if (flight !== this.latestFlight || !this.isOpenView || this.GetDecoData(unitKey) !== deco) return;
    ActionCtrl.Instance.Action_state.SetStateDeco(unitKey);
    EventMgr.emit(EventID.FITMENT_SELECT_DECO);
  }

  SetMapDecoAreaGraphic(overlay: MapDecoAreaGraphic | undefined): void {
    this._decoAreaHUD = overlay;
  }

  ShowItemTip(): void {
    const deco = this.GetCurrentDecoData();
    if (deco) PropUtil.ShowPropInfoTip(Number(deco.unitModel.house_item_config.item));
  }

  // Dragging. The ground gives cells of the selected decoration's grid.

  SetMapItemTouchState(unitKey: string): void {
    this._mapItemTouched = unitKey === this.GetCurrentDecoData()?.KeyID;
  }

  OnDecoStart(cell: Point): void {
    const deco = this.GetCurrentDecoData();
    this.drag = deco && new DecoDrag(deco, cell);
  }

  /** Tells whether the finger, at a map position, took the decoration onto the other wall. */
  checkSwitchDecoType(position: Point): boolean {
    if (!this.drag?.followRoundCorner(position)) return false;
    announceTurn(this.drag.deco);
    return true;
  }

  OnDecoMove(cell: Point): void {
    if (!this.drag) return;
    const { deco } = this.drag;
    this.drag.moveTo(cell);
    refreshNode(deco);
    ObsManager.Ins.UpdateCurrentObs(true, deco.decoAreaType);
    this._decoAreaHUD?.UpdateGraphic();
    this.CheckObsDeco();
  }

  /** A decoration may come to rest on a covered place; it cannot be kept there. */
  OnDecoEnd(cell: Point): void {
    const { drag } = this;
    this.OnDecoMove(cell);
    this.dropDrag();
    drag?.endAt(cell);
  }

  CheckObsDeco(): void {
    const deco = this.GetCurrentDecoData();
    if (!deco) return;
    EventMgr.emit(EventID.CHANGE_DECO_ALPEA, { Params1: deco.KeyID, Params2: this.IsDecoObsCover_cansave(deco) });
  }

  ChangeDecoDirection(): void {
    const deco = this.GetCurrentDecoData();
    if (!deco) return;
    deco.SetDirectionChange();
    announceTurn(deco);
    // A turn takes it to the other wall, which may lie off the screen.
    if (deco.unitModel.Is_Qiang) void flyTo(deco);
  }

  // Ending the work on a decoration. The action state calls these, and ends the selection when they answer true.

  SaveDecoPoint(): boolean {
    const deco = this.GetCurrentDecoData();
    if (!deco) return true;
    if (this.IsDecoObsCover_cansave(deco)) return false;
    deco.RestRecord();
    deco.SetDecoEndPoint(deco.ShowingPoint.minus(deco.point));
    // Hints and the takings of a sale look for the unit there.
    deco.unitModel.SetNewPoint(deco.point);
    deco.IsNewCreateByItem = false;
    this.putDown(deco);
    return true;
  }

  CancelDeco(): boolean {
    const deco = this.GetCurrentDecoData();
    if (!deco) return true;
    const { type } = deco;
    deco.BackOriginPoint();
    if (deco.type !== type) announceTurn(deco);
    this.putDown(deco);
    return true;
  }

  RecycleDeco(): boolean {
    const deco = this.GetCurrentDecoData();
    return deco !== undefined && this.OnDeleteMapDecoItem(deco);
  }

  OnDeleteMapDecoItem(deco: DecoData): boolean {
    if (!deco.unitModel.Can_Recycle) return false;
    this.OnDeleteMapDecoItemBySkin(deco);
    this.dropDrag();
    return true;
  }

  RecycleDecoAll(): void {
    this.settleSelection();
    for (const deco of this.getDecoList()) this.OnDeleteMapDecoItem(deco);
    ObsManager.Ins.UpdateCurrentObs(false);
    EventMgr.emit(EventID.FITMENT_CANCEL_SELECTDECO);
  }

  /**
   * Keeps the selected decoration where it may stay, unless it is the one named. From elsewhere it goes back, and the
   * player is told.
   */
  settleSelection(exceptKey?: string): void {
    const selected = this.GetCurrentDecoData();
    if (!selected || selected.KeyID === exceptKey) return;
    if (!this.IsDecoObsCover_cansave(selected)) {
      ActionCtrl.Instance.SaveDecoState();
      return;
    }
    ActionCtrl.Instance.CancelDecoState();
    TipsUtil.ShowFloat(tlan(selected.IsNewCreateByItem ? '那里放不下，已收回仓库' : '那里放不下，已放回原处'));
  }

  // Counts

  HasItemCount(itemId: number): number {
    const { Home, Guild } = GameLogic.Modules;
    return Home.IsMyGuildHome ? (Guild.guildData?.countOfItem(itemId) ?? 0) : PropUtil.getItemCount_ByItemId(itemId);
  }

  PlacedDecoNum(houseItemId: number): number {
    return this.copiesOf(houseItemId).length;
  }

  CanPlacedCount(row: CJ_house_item): number {
    return this.HasItemCount(Number(row.item)) - this.PlacedDecoNum(row.id);
  }

  /** The owned rows of a house type in table order; sub type 0 stands for all. */
  HouseItemBySortType(type: number, subType = 0): CJ_house_item[] {
    return CJTable.Instance.Config_house_item_map.values()
      .filter((row) => row.isbag_show === LISTED && row.type === type && (subType === 0 || row.sub_type === subType))
      .filter((row) => this.HasItemCount(Number(row.item)) > 0);
  }

  // Placing and saving

  /** The lowest number that no copy of the house item has. */
  freeNumberOf(houseItemId: number): number {
    let no = 1;
    while (GameLogic.Modules.Map.GetUnitDataModel(unitKeyOf(houseItemId, no))) no++;
    return no;
  }

  /** Takes a copy from the bag and selects it. */
  CreateMapItem(id: number, no = this.freeNumberOf(id)): void {
    const row = CJTable.Instance.Config_house_item_map.get(id);
    if (!row) return;
    const isOnWall = kindOf(row) === HouseKind.WallDecoration;
    const point = Vec2.from(isOnWall ? FIRST_WALL_SPOT : ObsManager.Ins.GetRandomPoint(RandomArea.Deco));
    const deco = new DecoData({ id, no, point, type: isOnWall ? DecoType.Qiang1 : DecoType.Di }, true);
    this.latestFlight++;
    if (!fitIn(deco)) TipsUtil.ShowFloat(tlan('没有空位了，先收起一些装饰吧'));
    this.putOnMap(deco);
    ActionCtrl.Instance.Action_state.SetStateDeco(deco.KeyID);
    this.CheckObsDeco();
    // The spot may lie off the screen or behind the furnishing view.
    void flyTo(deco);
  }

  /** The record of every movable unit. One out of range throws, before anything is sent. */
  FormatDecoUnitByBuff(): DBuffer[] {
    return this.getDecoList().map((deco) => deco.getDBuffer);
  }

  /** Whether a save would bring anything new, or may once a drag has ended. */
  get hasUnsavedWork(): boolean {
    return this.GetCurrentDecoData()?.isUnmoved === false || this.layout.toBase64() !== this.shown?.savedLayout;
  }

  /** Nothing changes on a failure, of which the player is told. */
  SaveDecoBuff(done?: () => void): void {
    const { shown, layout } = this;
    const fail = ({ isIgnored }: NetFailure) => {
      if (!isIgnored) TipsUtil.ShowFloat(tlan('保存失败，请重试'));
    };
    const { Home } = GameLogic.Modules;
    // A home that is about to get another map starts there without furniture.
    if (!shown || (shown.home === Home.HomeData && GameLogic.Instance.SceneHelper.IsSwitching)) {
      fail({});
      return;
    }
    const { home } = shown;
    const text = layout.toBase64();
    Logger.info(`发送post：${text}`);
    const onSaved = ({ map = '' }: SavedLayout) => {
      shown.savedLayout = text;
      done?.();
      // The answer belongs to the home that was saved, wherever the player is when it comes.
      home.Deco = map;
      if (home === Home.HomeData) EventMgr.emit(EventID.HOME_DATA_UPDATE, { Params1: 'Decorate', Params2: map });
    };
    if (home.IsMyHome) this._request.Send_Deco(layout, onSaved, fail);
    else this._request.req_SaveGuildDecoData(layout, onSaved, fail);
  }

  /** All of it, as it is saved. */
  private get layout(): DBuffer {
    return DBufferUtil.ConcatBuffer(this.FormatDecoUnitByBuff());
  }

  // Designs

  /** The player's own, whichever home is shown. */
  private get _decoSkinList(): HouseDecoSkinData[] {
    return parseSkins(GameLogic.Modules.ShopUpgrade.ShopUpgrade.skin);
  }

  GetHomeMapDecoSkin(unit: Unit_DataModel): HouseDecoSkinData | undefined {
    return this._decoSkinList.find((skin) => skin.dresses(unit.house_item_config));
  }

  GetDecoSkinUseState(design: CJ_house_item): boolean {
    if (isTable(design)) return this.GetDecoInfo(design.id) !== undefined;
    return this._decoSkinList.some(({ skinKey }) => skinKey === skinKeyOf(design));
  }

  /** `done` runs whatever the outcome. */
  SetDecoSkin(design: CJ_house_item, done: () => void): void {
    const isUsed = this.GetDecoSkinUseState(design);
    if (!isUsed && !isTable(design)) {
      this.req_ChangeDecoSkin(design, done);
      return;
    }
    if (!isUsed) this.replaceTables(design);
    done();
  }

  req_ChangeDecoSkin(design: CJ_house_item, done: () => void): void {
    const skin = this.FormatDecoSkinByStr(design);
    const onWorn = () => {
      this.wearSkins(skin);
      done();
    };
    // A call carries the whole list, so it is made up anew if another design has come into use before its turn.
    const isUpToDate = () => this.FormatDecoSkinByStr(design) === skin;
    const onError: OnFailure = ({ isOutdated }) => (isOutdated ? this.SetDecoSkin(design, done) : done());
    this._request.req_ChangeDecoSkin(skin, onWorn, onError, isUpToDate);
  }

  FormatDecoSkinByStr(design: CJ_house_item): string {
    return skinTextWith(this._decoSkinList, design);
  }

  /** Takes a decoration off the map, whether or not it can be recycled. */
  OnDeleteMapDecoItemBySkin(deco: DecoData): void {
    deco.RestZeroPoint();
    this.DeleteDecoData(deco.KeyID);
    EventMgr.emit(EventID.MAP_DECO_REMOVE, { Params1: deco });
  }

  /** Puts down a table of a design. */
  ChangeDecoDataOrSkin(id: number, no: number, cell: Point, type = DecoType.Di): void {
    this.putOnMap(new DecoData({ id, no, point: Vec2.from(cell), type }));
  }

  private wearSkins(text: string): void {
    const before = this._decoSkinList.map(({ skinKey }) => skinKey);
    GameLogic.Modules.ShopUpgrade.ShopUpgrade.skin = text;
    for (const { skinKey, HouseItemCfg } of this._decoSkinList) {
      if (!HouseItemCfg || before.includes(skinKey)) continue;
      EventMgr.emit(EventID.FITMENT_CHANGE_SKIN, { Params1: HouseItemCfg.type, Params2: HouseItemCfg.sub_type });
    }
  }

  /** The new tables keep their cells and facing, and are numbered afresh; sales follow the numbers. */
  private replaceTables(design: CJ_house_item): void {
    const tables = this.GetDecoDataByItemID(design.type, design.sub_type);
    const places = tables.map(({ point, type }) => ({ point, type }));
    for (const table of tables) this.OnDeleteMapDecoItemBySkin(table);
    for (const [index, { point, type }] of places.entries())
      this.ChangeDecoDataOrSkin(design.id, index + 1, point, type);
    ObsManager.Ins.UpdateCurrentObs(false);
  }

  private copiesOf(houseItemId: number): DecoData[] {
    return this.getDecoList().filter(({ id }) => id === houseItemId);
  }

  private putOnMap(deco: DecoData): void {
    this._decoMap.set(deco.KeyID, deco);
    GameLogic.Modules.Map.mapItemRoot.CreateMapItem(deco.unitModel, true);
    refreshNode(deco);
  }

  private putDown(deco: DecoData): void {
    this.dropDrag();
    refreshNode(deco);
    EventMgr.emit(EventID.REST_DECO_ALPEA);
  }

  /** However the furnishing view has gone (saved, closed by a jump, never loaded), the main screen comes back. */
  private stopDecorating(): void {
    this.settleSelection();
    ObsManager.Ins.UpdateCurrentObs(false);
    EventMgr.emit(EventID.CHANGEMAINSTATE, { Params1: true });
    // What stands on the map must not be gone after a reload.
    if (this.hasUnsavedWork) this.SaveDecoBuff();
  }

  private dropDrag(): void {
    this.drag = undefined;
    this._mapItemTouched = false;
  }
}

/** Moves a new decoration to the nearest place where all of it fits, turned if need be. Tells whether there is one. */
function fitIn(deco: DecoData): boolean {
  for (let turns = 0; turns < 2; turns++) {
    const place = ObsManager.Ins.GetFreePoint(deco);
    if (place) {
      deco.point = place;
      return true;
    }
    deco.SetDirectionChange();
  }
  return false;
}

function flyTo({ point, decoAreaType }: DecoData): Promise<void> {
  return GameLogic.Modules.Map.groundroot.DoCanMoveActionByDeco({ point }, decoAreaType);
}

function refreshNode({ KeyID }: DecoData): void {
  GameLogic.Modules.Map.mapItemRoot.RefreshDecoItemPoint(KeyID);
}

function announceTurn({ KeyID }: DecoData): void {
  EventMgr.emit(EventID.MapItem_Deco_Direction_Changed, { Params1: KeyID });
}
