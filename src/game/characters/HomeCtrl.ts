import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { tlan } from '@/config/tlan';
import type { StartUpData } from '@/core/CatchUp';
import { PopupCtrl } from '@/core/entry/PopupCtrl';
import { GameLogic } from '@/core/GameLogic';
import { Global_Const } from '@/core/Global_Const';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { Point } from '@/engine';
import { FlowerUtil } from '@/game/flowers/FlowerUtil';
import { HomePathFinder } from '@/game/map/obstacles/HomePathFinder';
import { ObsManager } from '@/game/map/obstacles/ObsManager';
import { PathSmoother } from '@/game/map/obstacles/PathSmoother';
import { ZqConst } from '@/game/map/ZqConst';
import { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import { ZqCore } from '@/launcher/ZqCore';
import type { ApiReply } from '@/net/ApiMap';
import { isRawReply } from '@/net/http/RequestRecord';
import { Wss_NotifyType, Wss_RelayReq, Wss_ServerType } from '@/net/socket/WssEnums';
import { type WssData, WssManager } from '@/net/socket/WssManager';
import { HomeEmpCommander } from './employee/HomeEmpCommander';
import {
  createHomeData,
  GUILD_SCENE,
  type HomeData,
  type HomePlants,
  type HomeSellTables,
  HomeType,
} from './home/HomeData';
import { HomeCmd, HomePresence } from './home/HomePresence';
import { HomeRequest } from './home/HomeRequest';
import { type HomeUserPosition, positionText } from './home/HomeUserPosition';
import { maySteal, type StealCase, StealTip, stealObstacle } from './home/stealRules';
import { VisitInfo } from './home/VisitInfo';

const VISITED_SCENE = 'map1';

const isObstacle = (x: number, y: number) => ObsManager.Ins.isBgObsCover(x, y);

/** The one authority on which home the map shows and who is in it; it also takes the player from home to home. */
export class HomeCtrl extends ModuleManagerBase {
  private _homeData: HomeData | undefined;
  /** Kept current during visits, since the own home is rebuilt from it. */
  private _mehomeData: HomeData | undefined;
  /** The home that the server last said the player is in. It becomes the shown one when all is there for its map. */
  private destination: HomeData | undefined;
  /** The home that the player has just left, while all is fetched for the way to the own one. */
  private homeLeft: HomeData | undefined;
  private mapVisitInfo = new VisitInfo();
  private _homePathFinder: HomePathFinder | undefined;
  private readonly _req = new HomeRequest();
  private readonly _empCmder = new HomeEmpCommander();
  private readonly presence = new HomePresence(() => this.HomeData);

  static get Instance(): HomeCtrl {
    return HomeCtrl.GetInstance();
  }

  override __AfterStart__(): void {
    this.presence.listen();
    EventMgr.on(EventID.WSS_CONNECTED, this.onSocketChanged, this);
  }

  override __OnEnterGame__(): void {
    this._homeData = this.ownHome;
    this.destination = this.ownHome;
    WssManager.Instance.onMsg(Wss_NotifyType.T13_RedDot, this.onRedDotPush, this);
    EventMgr.on(EventID.CAUGHT_UP, this.onCaughtUp, this);
  }

  override __OnEnterMap__(): void {
    this.presence.arrive();
    this._req.turnBack = undefined;
    EventMgr.on(EventID.HOME_DATA_UPDATE, this.OnUpdateMeHomeDataHandler, this);
  }

  override __OnQuitMap__(): void {
    this.presence.leave();
    EventMgr.off(EventID.HOME_DATA_UPDATE, this.OnUpdateMeHomeDataHandler, this);
  }

  override __CatchUp__({ visitLikeReward }: StartUpData): void {
    this.VisitLikeState = visitLikeReward;
  }

  override __SecondLoop__(): void {
    this._empCmder.loopSec();
    if (this.is_InMyHome) PopupCtrl.Instance.CheckPopLoop();
  }

  // The shown home

  /** While the first map is built, that is the own home as the start-up data has it. */
  get HomeData(): HomeData {
    return this._homeData ?? this.ownHome;
  }

  get is_InMyHome(): boolean {
    return this._homeData?.IsMyHome ?? true;
  }

  /** The home's own record of the guild is as old as the visit, and hears of no new president. */
  get IsMyGuildHome(): boolean {
    const { guild } = GameLogic.Modules.Guild;
    const home = this._homeData;
    const isOwnGuild = guild !== undefined && guild.guildId === home?.HostGuildInfo?.guildId;
    return isOwnGuild ? guild.isMyGuild : (home?.IsMyGuildHome ?? false);
  }

  get IsInGuild(): boolean {
    return this._homeData?.HomeType === HomeType.Guild;
  }

  get Plant(): HomePlants {
    return this.HomeData.Plant;
  }

  get SellTable(): HomeSellTables {
    return this.HomeData.SellTable;
  }

  get Deco(): string {
    return this.HomeData.Deco;
  }

  get GroundPrefabUrl(): string {
    return this.IsInGuild ? ZqConst.Ground.guild_groundPrefab_Path : ZqConst.Ground.user_groundPrefab_Path;
  }

  get MainViewPrefabUrl(): string {
    return this.is_InMyHome ? ZqConst.Ground.mainviewPrefab_path : ZqConst.Ground.visitmainviewPrefab_path;
  }

  get HostMgrId(): number {
    return this._empCmder.HostMgrId;
  }

  StartHomeMgr(): void {
    this._empCmder.SetHomeMgr(this.HomeData.homeId);
  }

  OtherCloth(userId: number): readonly number[] {
    return this.HomeData.JoinUser(userId)?.showUserInfo?.clothingInfo ?? [];
  }

  /** Tells the others in the home, once and without an answer. */
  RelayCmd(...[cmd, params]: [HomeCmd.Goto, Point] | [HomeCmd.Emjoy, number]): void {
    const type = this.IsInGuild ? Wss_RelayReq.T4_Guild_Call : Wss_RelayReq.T1_Home_Call;
    this._req.req_Relay(type, cmd, this.HomeData.groupId, cmd === HomeCmd.Goto ? positionText(params) : String(params));
  }

  // Paths

  createHomePathFinder({ area1xy, area1wh }: { readonly area1xy: Point; readonly area1wh: Point }): void {
    this._homePathFinder = new HomePathFinder(area1xy.x + area1wh.x, area1xy.y + area1wh.y);
  }

  /** The way-points from one cell to another, both included; none when there is no way. */
  FindPath(from: Point, to: Point): readonly Point[] {
    return PathSmoother.smooth(this._homePathFinder?.findPath(from, to, isObstacle) ?? [], isObstacle);
  }

  /** A cell is alive when a character on it could walk to the map's reference cell. */
  isPointAlive(point: Point): { isAlive: boolean; path: readonly Point[] } {
    const path = this.FindPath(point, ZqConst.Grid.AliveTargetPoint);
    return { isAlive: path.length > 0, path };
  }

  // From home to home

  /** For a reply about the own fields that comes while the player is away, or on the way. */
  storeOwnPlants(changed: HomePlants): void {
    const host = this.ownHome.HostUserInfo;
    if (!host) return;
    const byField = new Map([...this.ownHome.Plant, ...changed].map((plant) => [Number(plant.plantId), plant]));
    host.plant = [...byField.values()];
  }

  /** Likewise for the layout of the own furniture. */
  storeOwnDeco(layout: string): void {
    this.ownHome.Deco = layout;
  }

  async req_visit(userId: number): Promise<void> {
    if (!this.maySetOut) return;
    const { showUser, joinUsers, mapAction } = await this._req.req_visit(userId);
    if (!(await this.showHome(createHomeData(HomeType.Person, showUser), joinUsers))) return;
    this.mapVisitInfo = mapAction;
    changeScene(VISITED_SCENE);
  }

  async req_leaveVisit(hostId: number): Promise<void> {
    if (!this.maySetOut) return;
    if (!this.isGoingHome) await this._req.req_leavevisit(hostId);
    await this.goHome();
  }

  async req_enterGuildHome(): Promise<void> {
    const { guild } = GameLogic.Modules.Guild;
    if (!guild || !this.maySetOut) return;
    const { joinUsers, guildDeco } = await this._req.req_enterGuildHome(guild.guildId);
    const home = createHomeData(HomeType.Guild, guild);
    home.AddGuildDeco(guildDeco);
    if (await this.showHome(home, joinUsers)) changeScene(GUILD_SCENE);
  }

  /** The caller changes the scene, in `done`. */
  async req_visitGuildHome(guildId: number, done: () => void): Promise<void> {
    if (!this.maySetOut) return;
    const { guild, joinUsers, guildDeco } = await this._req.req_visitGuildHome(guildId);
    const home = createHomeData(HomeType.Guild, guild);
    home.AddGuildDeco(guildDeco);
    if (await this.showHome(home, joinUsers)) done();
  }

  async req_leaveGuildHome(guildId: number): Promise<void> {
    if (!this.maySetOut) return;
    if (!this.isGoingHome) await this._req.req_leaveGuildHome(guildId);
    await this.goHome();
  }

  /** Makes the players of those who stand in the own home. */
  req_homeJoinUsers(homeId: number): Promise<void> {
    return this.presence.after(this.listPlayers(homeId));
  }

  // As a visitor

  get MapActionInfo(): VisitInfo {
    return this.mapVisitInfo;
  }

  get HasFriend(): boolean {
    const { homeId } = this.HomeData;
    return this.mapVisitInfo.friendList.some(({ uId }) => uId === homeId);
  }

  get HasGoodLike(): boolean {
    return this.mapVisitInfo.zanIds.includes(this.HomeData.homeId);
  }

  get HasStep(): boolean {
    return this.mapVisitInfo.caiIds.includes(this.HomeData.homeId);
  }

  get StealFlowerTotalCount(): number {
    return this.mapVisitInfo.getFlowerNum;
  }

  get FriendStealFlowerCount(): number {
    return this.mapVisitInfo.friendGetFlowerNum;
  }

  HasFriendPlantStealFlower(fieldId: number): boolean {
    const stealCase = this.HasFriend ? this.stealCase(fieldId) : undefined;
    return stealCase !== undefined && maySteal(stealCase);
  }

  /** The text key of the reason why the field cannot be stolen from; none for a flower that is not ripe. */
  ShowStealTipLabel(fieldId: number): string | undefined {
    if (!this.HasFriend) return StealTip.NotFriends;
    const stealCase = this.stealCase(fieldId);
    return stealCase && stealObstacle(stealCase);
  }

  async req_stealFriendFlower(fieldId: number): Promise<void> {
    // The answer belongs to this visit, wherever the player is when it comes.
    const { HomeData: home, mapVisitInfo: visit } = this;
    await this._req.req_stealFriendFlower(home.homeId, fieldId).then(
      ({ deltaItems = [] }) => {
        GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
        TipsUtil.ShowFloat(tlan(StealTip.Stolen));
        visit.friendGetFlowerNum++;
        visit.getFlowerNum++;
        const plant = plantOf(home, fieldId);
        // A refusal of another steal may have brought the fields as they are now.
        if (plant) plant.stealInfo = [...new Set([...(plant.stealInfo ?? []), GameLogic.Modules.User.UserID])];
      },
      (failure: unknown) => {
        const host = home.HostUserInfo;
        if (host && isRawReply(failure) && Array.isArray(failure.plant)) host.plant = failure.plant;
      },
    );
    EventMgr.emit(EventID.MAP_STEALACTION_UPDATE);
  }

  async req_GoodLikeByUser(done?: () => void): Promise<void> {
    const { homeId } = this.HomeData;
    const visit = this.mapVisitInfo;
    await this._req.req_goodLikeByUser(homeId);
    visit.zanIds.push(homeId);
    done?.();
  }

  async req_stepByUser(done?: () => void): Promise<void> {
    const { homeId } = this.HomeData;
    const visit = this.mapVisitInfo;
    const { deltaItems = [] } = await this._req.req_stepByUser(homeId);
    GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
    visit.caiIds.push(homeId);
    done?.();
  }

  // As a host

  /** 1 while the day's reward for likes waits. The gift on the map follows it. */
  get VisitLikeState(): number {
    return GameLogic.Modules.User.initData.visitLikeReward;
  }

  set VisitLikeState(state: number) {
    GameLogic.Modules.User.initData.visitLikeReward = state;
    EventMgr.emit(EventID.MAP_ITEMSTATE_UPDATE);
  }

  async req_goodLikeReward(done?: (reply: ApiReply<'friend.rewardInit'>) => void, failed?: () => void): Promise<void> {
    const reply = await this._req.req_GoodLikeReward();
    if (!reply) return failed?.();
    this.VisitLikeState = reply.status;
    done?.(reply);
  }

  /** The ids of those who are in the own home, also while the player is away. */
  async req_ownGuests(): Promise<readonly number[] | undefined> {
    if (this.is_InMyHome) return this.HomeData.JoinUsers.map(({ userid }) => userid);
    const guests = await this._req.req_homeJoinUsers(GameLogic.Modules.User.UserID);
    return guests?.map(({ userId }) => userId);
  }

  async req_homeTotalVisitList(
    done: (reply: ApiReply<'friend.visitorRecordList'>) => void,
    failed?: () => void,
  ): Promise<void> {
    const reply = await this._req.req_homeTotalVisitList();
    if (reply) done(reply);
    else failed?.();
  }

  async req_homeDeleteVisitList(done?: () => void): Promise<void> {
    await this._req.req_homeDeleteVisitList();
    done?.();
  }

  /** 1 switches the visitor badge off and 0 on. */
  async req_homeVisitSwitch(value: number, done?: () => void): Promise<void> {
    const { visitRedDotSwitch } = await this._req.req_homeVisitSwitch(value);
    GameLogic.Modules.User.initData.visitRedDotSwitch = visitRedDotSwitch;
    RedPointUtil.ChangeRedDotState(RedDotType.visit, visitRedDotSwitch === 0 ? 1 : 0);
    done?.();
  }

  /** A visitor's deed may have earned the gift, of which no push tells. */
  private onRedDotPush({ msgData }: WssData<Wss_NotifyType.T13_RedDot>): void {
    if (msgData.redDotType === RedDotType.visit && this.VisitLikeState === 0) void this.req_goodLikeReward();
  }

  /** The server may have let the player into a home without their hearing of it. */
  private onCaughtUp(): void {
    if (this.is_InMyHome && this.maySetOut) this._req.goBack();
  }

  private get ownScene(): string {
    return GameLogic.Modules.ShopUpgrade.GetCurrentShopMapCfg()?.flower_task ?? VISITED_SCENE;
  }

  private get ownHome(): HomeData {
    this._mehomeData ??= this.createMyData();
    return this._mehomeData;
  }

  private createMyData(): HomeData {
    return createHomeData(HomeType.Person, new ShowUserInfo_Data(GameLogic.Modules.User.initData));
  }

  private OnUpdateMeHomeDataHandler(update: EventPayload<EventID.HOME_DATA_UPDATE>): void {
    const host = this.ownHome.HostUserInfo;
    if (!host) return;
    if (update.Params1 === 'Plant') host.plant = update.Params2;
    else if (update.Params1 === 'SellTable') host.ikebanaList = update.Params2;
    else if (update.Params1 === 'Decorate' && (this.is_InMyHome || this.IsInGuild)) this.HomeData.Deco = update.Params2;
  }

  /** False once the player has been let into another home, until its map is up: a tap would only change the map again. */
  private get maySetOut(): boolean {
    return this.destination === this._homeData && !GameLogic.Instance.SceneHelper.IsSwitching;
  }

  /** To leave once more would spoil the answer that is awaited, and who goes on tapping would never get there. */
  private get isGoingHome(): boolean {
    return this.homeLeft !== undefined && this.homeLeft === this.destination;
  }

  private async goHome(): Promise<void> {
    const { destination } = this;
    this.homeLeft = destination;
    const joinUsers = await this._req.req_homeJoinUsers(GameLogic.Modules.User.UserID, true);
    this.homeLeft = undefined;
    // Another tap may have come here first, or have taken the player elsewhere.
    if (!joinUsers || this.destination !== destination) return;
    this.ownHome.clearUsers();
    if (await this.showHome(this.ownHome, joinUsers)) changeScene(this.ownScene);
  }

  /**
   * The home becomes the shown one only when nothing stands between it and its map, or a save could go astray.
   * False when the server has meanwhile taken the player on to another.
   */
  private async showHome(home: HomeData, joinUsers: readonly HomeUserPosition[]): Promise<boolean> {
    this.destination = home;
    home.AddHomeUsers(joinUsers);
    await this.LoadHomeJoinUserInfo(home, joinUsers);
    if (home !== this.destination) return false;
    this._homeData = home;
    return true;
  }

  /** Settles also when the records cannot be had; those players then go without name and clothes. */
  private LoadHomeJoinUserInfo(home: HomeData, joinUsers: readonly HomeUserPosition[]): Promise<void> {
    const userIds = joinUsers.map(({ userId }) => userId);
    return new Promise((resolve) => {
      const store = (records: readonly ShowUserInfo_Data[]) => resolve(home.LoadHomeJoinUserInfoList(records));
      GameLogic.Modules.UserInfoCache.GetUserInfoListByCloth(userIds, store, true);
    });
  }

  private async listPlayers(homeId: number): Promise<void> {
    const home = this.HomeData;
    const joinUsers = await this._req.req_homeJoinUsers(homeId);
    if (!joinUsers) return;
    home.AddHomeUsers(joinUsers);
    await this.LoadHomeJoinUserInfo(home, joinUsers);
    if (home !== this.HomeData) return;
    GameLogic.Modules.Player.initAllOther(home.JoinUsers);
    EventMgr.emit(EventID.PLAYER_ROLE_INIT_CREATE);
    // The map's entry does it when the answer was faster.
    if (!GameLogic.Instance.SceneHelper.IsSwitching) GameLogic.Modules.Player.stepAside();
  }

  private onSocketChanged({ Params1: kind, Params2: isOpen }: EventPayload<EventID.WSS_CONNECTED>): void {
    if (kind !== Wss_ServerType.Chat || !isOpen) return;
    if (!this.IsInGuild) void this.presence.after(this.updatePlayers());
    // To the others, some of whom may be new here, the player has just come in and stands at the entrance.
    if (this.maySetOut) this.RelayCmd(HomeCmd.Goto, GameLogic.Modules.Player.me.action.goal);
  }

  /** Nobody tells who came and left while the chat socket was closed. */
  private async updatePlayers(): Promise<void> {
    const home = this.HomeData;
    const joinUsers = await this._req.req_homeJoinUsers(home.homeId);
    if (joinUsers && home === this.HomeData) this.presence.compare(home, joinUsers);
  }

  /** Nothing for a field without a ripe flower. */
  private stealCase(fieldId: number): StealCase | undefined {
    const plant = plantOf(this.HomeData, fieldId);
    if (!plant?.flowerId || plant.harvestTime <= 0 || ZqCore.now < plant.harvestTime) return undefined;
    const level = FlowerUtil.GetFlowerLvCfgByFlowerId(plant.flowerId, plant.level);
    if (!level) return undefined;
    const { Global, User } = GameLogic.Modules;
    const { isRobot, getFlowerNum, friendGetFlowerNum } = this.mapVisitInfo;
    const thieves = plant.stealInfo ?? [];
    return {
      isRobot,
      spare: (level.flower_reward[0]?.int(1) ?? 0) - thieves.length - level.flower_reward_min,
      leftToday: Global.getNeirong1ByIdKey(Global_Const.StealFlower_Max_Count) - getFlowerNum,
      leftWithHost: Global.getNeirong1ByIdKey(Global_Const.SingleUser_HasStealFlower_Count) - friendGetFlowerNum,
      hasStolenHere: thieves.includes(User.UserID),
    };
  }
}

function plantOf(home: HomeData, fieldId: number): HomePlants[number] | undefined {
  return home.Plant.find(({ plantId }) => Number(plantId) === fieldId);
}

function changeScene(name: string): void {
  EventMgr.emit(EventID.CHANGE_SCENE, { Params1: name });
}
