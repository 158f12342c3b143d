/*
 * Runs the start-up sequence of the game behind a progress bar and ends by handing over to
 * EnterGameCtrl. The steps are awaited one after the other because later ones use what earlier
 * ones leave behind: the bundle serves the tables, the start tables must precede the modules, and
 * the user's data names the map file. The map info made by loadMapFile is then passed through the
 * house, unit and scene steps. The current stage is shared state: begin sets it, and report and
 * finishStage turn it into a position on the bar.
 */
import { completed } from '@/base/Completion';
import { Logger } from '@/base/Logger';
import { type BundleAsset, ResLoadUtil, WHOLE_RUN } from '@/base/ResLoadUtil';
import { CJTable } from '@/config/CJTable';
import { ConfigUtil } from '@/config/ConfigUtil';
import { CONFIG_BUNDLE, type TableName } from '@/config/tables';
import { assets } from '@/engine';
import { EnterMapInfo } from '@/game/map/EnterMapInfo';
import { SBLoader } from '@/game/map/SBLoader';
import { GameCtrl, GameState } from '@/launcher/GameCtrl';
import { restartGame } from '@/launcher/restartGame';
import type { GameLoading } from '@/launcher/views/loading/GameLoading';
import { ZqCore } from '@/launcher/ZqCore';
import { isRawReply } from '@/net/http/RequestRecord';
import { FailureText, withRetry } from '@/ui/FailureMessage';
import { GameLogic } from '../GameLogic';
import { loadTables } from '../loadTables';
import { createModules } from '../modules/createModules';
import { EnterGameCtrl } from './EnterGameCtrl';

/** The tables that must be there before any module exists. Modules load the others themselves. */
export const START_TABLES: readonly TableName[] = [
  'items',
  'item_grade_config',
  'item_drop_config',
  'item_type_config',
  'fusion_config',
  'zh_Hans',
  'level_bonuses',
  'globalconfig',
  'purchase_frequency',
  'jumpto',
  'house_item',
  'map_putting_config',
  'player_level',
  'user_look',
  'note',
  'shop_map',
  'task',
  'error_code',
  'Skill',
  'taskmain',
  'flower_table_unlock_config',
  'unlock',
];

interface Stage {
  readonly text: string;
  /** Where the stage begins and ends on the bar. */
  readonly from: number;
  readonly to: number;
}

/**
 * Each range begins where the one before it ends, so the bar does not jump back between stages.
 * Keep it so when adding a stage: a new one between 0.5 and 0.7 has to take its share from
 * unitFiles. The bar starts at 0.01 and is full only at enter.
 */
const STAGES = {
  configBundle: { text: '下载必要配置...{0}', from: 0.01, to: 0.1 },
  tables: { text: '装载配置...{0}', from: 0.1, to: 0.15 },
  user: { text: '请求用户信息...{0}', from: 0.15, to: 0.2 },
  mapFile: { text: '加载地图信息...{0}', from: 0.2, to: 0.3 },
  houseInfo: { text: '加载地图房子信息...{0}', from: 0.3, to: 0.5 },
  unitFiles: { text: '加载地图单位信息...{0}', from: 0.5, to: 0.7 },
  scene: { text: '加载地图...{0}', from: 0.7, to: 0.9 },
  modules: { text: '地图初始化...{0}', from: 0.9, to: 0.99 },
  enter: { text: '进入地图...{0}', from: 1, to: 1 },
} as const satisfies Record<string, Stage>;

/**
 * One try of a step. Calling done or fail settles the promise that attempt wraps around it, and
 * any call after the first has no effect.
 */
type Work = (done: () => void, fail: (reason?: unknown) => void) => void;

/** Brings the player from the launcher's loading view to the first map. A stage that fails offers a retry. */
export class LogicLoading {
  /**
   * Read by report at the moment progress arrives, so begin has to run before the work whose
   * progress is to be shown.
   */
  private stage: Stage = STAGES.configBundle;

  constructor(private readonly loading: GameLoading) {}

  async DoLoad(): Promise<void> {
    GameCtrl.Instance.SetState(GameState.Loading);
    await this.loadConfigBundle();
    await this.loadStartTables();
    await this.requestUser();
    const mapInfo = await this.loadMapFile();
    await this.loadHouseAndUnits(mapInfo);
    await this.preloadScene(mapInfo);
    await this.startModules();
    this.begin(STAGES.enter);
    // Fetched while the curtain closes, instead of behind it. What fails here is asked for again by the ground.
    void assets.preloadRemote(mapInfo.groundPictureUrls);
    ZqCore.watch.Watch('开始进入地图，Loading用时');
    EnterGameCtrl.Instance.Run();
  }

  private async loadConfigBundle(): Promise<void> {
    this.begin(STAGES.configBundle);
    // A function and not a promise, so that a retry starts a new load instead of awaiting the
    // failed one again.
    const load = () =>
      completed<BundleAsset>((done) => this.loading.Loader.LoadBundle(CONFIG_BUNDLE, done, this.report));
    CJTable.Instance.SetBundle(await withRetry(FailureText.Load, load));
    // Needs the bundle that SetBundle has just stored. No progress is passed, so the bar stays put
    // until the next stage begins.
    await loadTables(['globalconfig']);
  }

  private async loadStartTables(): Promise<void> {
    this.begin(STAGES.tables);
    Logger.info(`启动依赖表：${START_TABLES.join(',')}`);
    await loadTables(START_TABLES, this.report);
    ZqCore.watch.Watch('LoadConfigJsons Done');
    this.finishStage();
    // Comes after the await, when the start tables are there, and before requestUser creates the
    // modules.
    ConfigUtil.formatCoreConfigMaps();
  }

  private async requestUser(): Promise<void> {
    // Created outside the retried request, so a second try does not build and wake the modules
    // again. The registry is stored on GameLogic before InitManagers runs their hooks, and
    // InitManagers starts the first group without holding up the request.
    const modules = createModules();
    GameLogic.Instance.ModuleManager = modules;
    modules.InitManagers();
    this.begin(STAGES.user);
    // Kept outside request so that it outlasts a single try: the answer to one try decides what
    // the next one does.
    let isRefused = false;
    const request: Work = (done, fail) => {
      // Another login has taken the place of this one, as when a slow first try arrives after the second.
      if (isRefused) {
        restartGame();
        // Without a network nothing restarts, so the retry is offered again.
        return fail();
      }
      modules.User.RequestUser(done, (reason) => {
        // A raw reply with a code means that the server answered and refused, so the next retry
        // restarts the game. A failure without a code leaves this false, and the next retry sends
        // the request again.
        isRefused = isRawReply(reason) && reason.code !== undefined;
        fail(reason);
      });
    };
    await attempt(request, FailureText.Request);
    this.finishStage();
  }

  private async loadMapFile(): Promise<EnterMapInfo> {
    await SBLoader.Instance.Load();
    this.begin(STAGES.mapFile);
    // Each try builds a fresh EnterMapInfo, so nothing half filled is carried over. An unknown map
    // name throws inside the async function and so takes the same path to the retry as a failed
    // download.
    const mapInfo = await withRetry(FailureText.Load, async () => {
      const info = new EnterMapInfo(shopMapName());
      info.isLoginMap = true;
      info.SetlMap_Info(
        await new Promise((done, fail) => ResLoadUtil.LoadRemoteJson(info.mapJson_Url, done, WHOLE_RUN, fail)),
      );
      return info;
    });
    this.finishStage();
    return mapInfo;
  }

  private async loadHouseAndUnits(mapInfo: EnterMapInfo): Promise<void> {
    this.begin(STAGES.houseInfo);
    await attempt((done, fail) => mapInfo.StartLoadMapHouseJson(done, fail));
    this.finishStage();
    this.begin(STAGES.unitFiles);
    await attempt((done, fail) => mapInfo.StartLoadItemJson(done, this.report, fail));
  }

  private async preloadScene(mapInfo: EnterMapInfo): Promise<void> {
    this.begin(STAGES.scene);
    ZqCore.watch.Watch('load MapScene start');
    // No fail callback is handed over here, so a retry is offered only if the call itself throws.
    await attempt((done) => GameLogic.Instance.SceneHelper.logic_PreLoadMap(mapInfo, done, this.report));
    this.finishStage();
  }

  /**
   * Has no retry: the registry logs a module that fails to start and goes on, so done is called
   * all the same.
   */
  private startModules(): Promise<void> {
    ZqCore.watch.Watch('PreloadMapDone');
    this.begin(STAGES.modules);
    return new Promise((done) => GameLogic.Modules.CallModule_Before_enterMap_callback2(done));
  }

  private begin(stage: Stage): void {
    this.stage = stage;
    this.loading.OnStartProgress(stage.text, stage.from);
  }

  /**
   * An arrow property, because it is passed around as a bare callback and must keep its this. Half
   * of the unit files gives 0.5 + (0.7 - 0.5) * 0.5 = 0.6 on the bar.
   */
  private readonly report = (fraction: number): void => {
    const { from, to } = this.stage;
    this.loading.OnProgress(from + (to - from) * fraction);
  };

  private finishStage(): void {
    this.loading.OnProgressDone(this.stage.to);
  }
}

/** Runs work that reports by callbacks, again and again while it fails and the player retries. */
function attempt(work: Work, message: string = FailureText.Load): Promise<void> {
  // A throw inside work rejects the promise too, so work that fails before its first callback also
  // leads to the retry.
  return withRetry(message, () => new Promise<void>((resolve, reject) => work(() => resolve(), reject)));
}

/**
 * Valid only after requestUser, which brings the user's data. Without a scene id or a matching row
 * it throws, as there is no default map. The name is read from the flower_task column.
 */
function shopMapName(): string {
  const sceneId = GameLogic.Modules.User.initData?.shopInfo.shopInit.sceneId;
  const scene = sceneId === undefined ? undefined : CJTable.Instance.Config_shop_map_map.get(sceneId);
  if (!scene) throw new Error(`shop_map has no row ${sceneId}`);
  return scene.flower_task;
}
