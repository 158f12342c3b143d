/*
 * Gathers the game's manager instances into three start groups, hands the groups to one
 * GameModuleManager and then puts each grouped manager on that registry under its key. Code
 * elsewhere reaches a manager through that key, as RedPointUtil does with GameLogic.Modules.Bag.
 * The keys also make up the GameModules type, which is inferred from the return value, so a new
 * entry needs no separate declaration. Every grouped manager has been looked up, group by group
 * and from top to bottom, before the registry is constructed.
 */
import { ActivityManager } from '@/game/activity/ActivityManager';
import { LotteryManager } from '@/game/activity/draws/LotteryManager';
import { ClothManager } from '@/game/characters/ClothManager';
import { EmpEngine } from '@/game/characters/EmpEngine';
import { HomeCtrl } from '@/game/characters/HomeCtrl';
import { NPCManager } from '@/game/characters/NPCManager';
import { PlayerCtrl } from '@/game/characters/PlayerCtrl';
import { RoleManager } from '@/game/characters/RoleManager';
import { ChatCtrl } from '@/game/chat/ChatCtrl';
import { EmployeeManager } from '@/game/employees/EmployeeManager';
import { EmployeeWorkManager } from '@/game/employees/EmployeeWorkManager';
import { CultivateManager } from '@/game/farm/CultivateManager';
import { FieldManager } from '@/game/farm/FieldManager';
import { FlowersManager } from '@/game/flowers/FlowersManager';
import { GuideManager } from '@/game/guide/GuideManager';
import { RookieGuideManager } from '@/game/guide/RookieGuideManager';
import { WeakGuideManager } from '@/game/guide/WeakGuideManager';
import { GuildManager } from '@/game/guild/GuildManager';
import { GuildMatchManager } from '@/game/guildmatch/GuildMatchManager';
import { BagManager } from '@/game/items/BagManager';
import { ProgressRewardManager } from '@/game/items/ProgressRewardManager';
import { GrowPathManager } from '@/game/mainui/level/GrowPathManager';
import { RankManager } from '@/game/mainui/rank/RankManager';
import { TaskManager } from '@/game/mainui/task/TaskManager';
import { EntityManager } from '@/game/map/EntityManager';
import { MapManager } from '@/game/map/MapManager';
import { DecoManager } from '@/game/mapunits/DecoManager';
import { BonusManager } from '@/game/player/BonusManager';
import { SettingManager } from '@/game/player/SettingManager';
import { UserInfoCache } from '@/game/player/UserInfoCache';
import { UserManager } from '@/game/player/UserManager';
import { ADManager } from '@/game/purchase/ADManager';
import { ExchangeShopManager } from '@/game/purchase/ExchangeShopManager';
import { TriggerGiftManager } from '@/game/purchase/TriggerGiftManager';
import { VIPManager } from '@/game/purchase/VIPManager';
import { PveManager } from '@/game/pve/PveManager';
import { CustomerOrderManager } from '@/game/shop/CustomerOrderManager';
import { FlowerOrderManager } from '@/game/shop/FlowerOrderManager';
import { FlowerSellManager } from '@/game/shop/FlowerSellManager';
import { FlowerTableManager } from '@/game/shop/FlowerTableManager';
import { ShopUpgradeManager } from '@/game/shop/ShopUpgradeManager';
import { EmailManager } from '@/game/social/EmailManager';
import { FriendManager } from '@/game/social/FriendManager';
import { P2pManager } from '@/game/social/P2pManager';
import { ShareManager } from '@/game/social/ShareManager';
import { TradeManager } from '@/game/social/TradeManager';
import { WssManager } from '@/net/socket/WssManager';
import { FloatLabelManager } from '@/ui/tips/FloatLabelManager';
import { UIManager } from '@/ui/UIManager';
import { CatchUp } from '../CatchUp';
import { CanDoManager } from '../cando/CanDoManager';
import { Preload } from '../entry/Preload';
import { GlobalManager } from '../GlobalManager';
import { JumpToManager } from '../jump/JumpToManager';
import { RedPointManager } from '../redpoint/RedPointManager';
import { GlobalTipManager } from '../tips/GlobalTipManager';
import { UnlockManager } from '../unlock/UnlockManager';
import { GameModuleManager } from './GameModuleManager';

/** The registry with every module under its key. */
export type GameModules = ReturnType<typeof createModules>;

/** The one place that knows every manager class. Within a start group, hooks run in the order written here. */
export function createModules() {
  // The instances are looked up while this literal is evaluated, so these come before those of the
  // later groups. String keys keep the order they were written in, which lets a plain object carry
  // the order of the hooks. Sorting the entries would change that order, and a key made only of
  // digits would jump to the front.
  const awake = {
    User: UserManager.GetInstance(),
    UI: UIManager.Instance,
    Bag: BagManager.GetInstance(),
    Global: GlobalManager.GetInstance(),
    Guide: GuideManager.GetInstance(),
    FloatLabel: FloatLabelManager.Instance,
    CatchUp: CatchUp.GetInstance(),
  };
  // Callers can't see the group: an entry moved to another one keeps its key and type, but gets
  // its hooks with that group instead. Position counts too, so Employee has its turn before
  // EmployeeWork.
  const beforeMap = {
    Player: PlayerCtrl.GetInstance(),
    Role: RoleManager.GetInstance(),
    Bonus: BonusManager.GetInstance(),
    Home: HomeCtrl.GetInstance(),
    Field: FieldManager.GetInstance(),
    Map: MapManager.GetInstance(),
    ProgressReward: ProgressRewardManager.GetInstance(),
    ShopUpgrade: ShopUpgradeManager.GetInstance(),
    Deco: DecoManager.GetInstance(),
    CanDo: CanDoManager.GetInstance(),
    Entity: EntityManager.Instance,
    Cloth: ClothManager.GetInstance(),
    Employee: EmployeeManager.GetInstance(),
    taskManager: TaskManager.GetInstance(),
    EmployeeWork: EmployeeWorkManager.GetInstance(),
    CustomerOrder: CustomerOrderManager.GetInstance(),
    Rookie: RookieGuideManager.GetInstance(),
  };
  // RedPoint stands after Wss, so Wss has its turn in a hook first; RedPoint's __AfterStart__ adds
  // its listener for red-dot pushes through WssManager.Instance. Keys must differ across all three
  // groups, since they end up side by side on one object, and the compiler reports a repeat only
  // within a single literal.
  const afterMap = {
    Wss: WssManager.GetInstance(),
    Flowers: FlowersManager.GetInstance(),
    FlowerOrder: FlowerOrderManager.GetInstance(),
    Cultivate: CultivateManager.GetInstance(),
    AD: ADManager.GetInstance(),
    GlobalTip: GlobalTipManager.GetInstance(),
    FlowerTable: FlowerTableManager.GetInstance(),
    FlowerSell: FlowerSellManager.GetInstance(),
    Unlock: UnlockManager.GetInstance(),
    Rank: RankManager.GetInstance(),
    friendManager: FriendManager.GetInstance(),
    ExchangeShop: ExchangeShopManager.GetInstance(),
    tradeManager: TradeManager.GetInstance(),
    Guild: GuildManager.GetInstance(),
    Chat: ChatCtrl.GetInstance(),
    P2p: P2pManager.GetInstance(),
    Pve: PveManager.GetInstance(),
    NPC: NPCManager.GetInstance(),
    UserInfoCache: UserInfoCache.GetInstance(),
    guildMatchManager: GuildMatchManager.GetInstance(),
    Activity: ActivityManager.GetInstance(),
    Jumpto: JumpToManager.GetInstance(),
    Preload: Preload.GetInstance(),
    WeakGuide: WeakGuideManager.GetInstance(),
    RedPoint: RedPointManager.GetInstance(),
    Email: EmailManager.GetInstance(),
    TriggerGift: TriggerGiftManager.GetInstance(),
    lottery: LotteryManager.GetInstance(),
    VIP: VIPManager.GetInstance(),
    Setting: SettingManager.GetInstance(),
    GrowPath: GrowPathManager.GetInstance(),
    Share: ShareManager.GetInstance(),
  };
  // The registry gets the groups still separate, because the flat object returned below no longer
  // shows which group a manager came from. EmpEngine is passed beside them and not as an entry, so
  // it gets no key here.
  const registry = new GameModuleManager({ awake, beforeMap, afterMap }, EmpEngine.Instance);
  // Object.assign writes into the registry itself and returns it, so callers hold the
  // GameModuleManager and its managers as one object. Where two groups share a key the later one
  // wins, and a key named like a member of the registry would replace or hide that member.
  return Object.assign(registry, awake, beforeMap, afterMap);
}
