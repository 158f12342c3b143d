import { AudioCtrl } from '@/base/AudioCtrl';
import { type Completion, completed } from '@/base/Completion';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import { makePersistent } from '@/base/NodeUtil';
import { type ResLoader, withoutExtension } from '@/base/ResLoader';
import {
  Component,
  director,
  HttpFailure,
  isValid,
  type JsonAsset,
  type Node,
  type PointerSample,
  type Prefab,
  patiently,
  platform,
  TAP_REACH,
  Vec2,
} from '@/engine';
import { ZqCore } from '@/launcher/ZqCore';
import { FailureText } from './FailureMessage';
import { FloatLabelManager } from './tips/FloatLabelManager';
import { type UILayer, UILayerEnum } from './UILayer';
import { type AnyView, UIViewBase } from './UIViewBase';
import { type ParamsOf, VIEW_TYPES, ViewType } from './ViewType';
import { type BundleInfo, buildViewTable, type ViewInfo } from './viewTable/buildViewTable';
import { ResLoaderType, type ViewConfig } from './viewTable/ViewConfig';

export interface OpenOptions<Params = unknown> {
  readonly params?: Params;
  /** Called when the view has entered, or with the error that kept it from opening. */
  readonly openCallBack?: Completion<AnyView>;
  /** Whether this open is an entrance of the soft hint. */
  readonly weakGuide?: boolean;
  readonly closeViewDone?: (type: ViewType) => void;
}

/** The options may be left out only for a view that needs no parameters. */
type OpenArguments<T extends ViewType> =
  undefined extends ParamsOf<T>
    ? [options?: OpenOptions<ParamsOf<T>>]
    : [options: OpenOptions<ParamsOf<T>> & { readonly params: ParamsOf<T> }];

interface OpenRequest extends OpenOptions {
  readonly view: ViewConfig;
  /** What the player did to ask for it, unless it comes by itself. */
  readonly touch: PointerSample | undefined;
}

/** How long a player on the map waits for a view. Later it would come over something else. */
const PATIENCE_SECONDS = 5;

const SILENT_VIEWS: ReadonlySet<ViewType> = new Set([
  ViewType.BeginStartView,
  ViewType.ActionMaskView,
  ViewType.LoginView,
  ViewType.SwitchSceneView,
  ViewType.GMLoginVIew,
  ViewType.AnnouncementView,
  ViewType.RookieStep1View,
]);

/** The guide's own overlays, which the player does not take for an open screen. */
const OVERLAY_VIEWS: ReadonlySet<ViewType> = new Set([ViewType.ActionMaskView, ViewType.ActionDragPlantView]);

/** They come and leave by themselves, while the player goes on with something else. */
export const NOTICES: readonly ViewType[] = [ViewType.FightingUpView, ViewType.MainTaskCompleteTipView];

/** Opens and closes the views. At most one view of a type is loading or open at a time. */
export class UIManager extends Component<{ readonly layers: readonly UILayer[] }> {
  private static live: UIManager | undefined;

  static get Instance(): UIManager {
    if (!UIManager.live) throw new Error('UIManager is used before the launcher has added it');
    return UIManager.live;
  }

  private readonly _layerMap = new Map(this.parts.layers.map((layer) => [layer.uiLayer, layer]));
  private _viewConfigMap = new Map<ViewType, ViewConfig>();
  /** By view id: the requests whose prefab is loading, and the open views in the order of showing. */
  private readonly m_openingViews = new Map<number, OpenRequest>();
  private readonly m_openedViews = new Map<number, AnyView>();
  private m_viewIdCount = 0;

  override onLoad(): void {
    if (isValid(UIManager.live)) {
      this.node.destroy();
      Logger.info(`已经拥有一个UIMgr单例，不能再拥有:${this.node.name}`);
      return;
    }
    makePersistent(this.node, 'UIManager');
    UIManager.live = this;
  }

  /** The module registry's start hook; the launcher has started this module long before. */
  async __start_async_cb_(): Promise<void> {}

  /** Rejects when the table's files cannot be loaded. */
  async LoadViewTable(): Promise<string> {
    const read = (name: string) => completed<JsonAsset>((done) => ZqCore.globalLoader.loadJson(name, done));
    const [bundles, views] = await Promise.all([read('bundleInfo'), read('viewInfo')]);
    // Both files ship with this code.
    this._viewConfigMap = buildViewTable(bundles.json as BundleInfo, views.json as ViewInfo);
    return 'ViewConfig初始化成功!!';
  }

  // Opening

  /**
   * Returns the new view's id. A view of this type that is open gets the new parameters and comes to the top instead,
   * and one that is loading is left alone; then no id is returned and no callback runs. A view whose prefab is held
   * opens inside the call.
   */
  Open<T extends ViewType>(type: T, ...[options]: OpenArguments<T>): number | undefined {
    return this.request(type, options ?? {});
  }

  /** `Open` with its options in a row. */
  openView<T extends ViewType>(
    type: T,
    openCallBack?: Completion<AnyView>,
    params?: ParamsOf<T>,
    weakGuide = false,
    closeViewDone?: (type: ViewType) => void,
  ): number | undefined {
    return this.request(type, { openCallBack, params, weakGuide, closeViewDone });
  }

  // Closing. Only a view's own `SelfClose` heeds its close gate.

  CloseView(type: ViewType, immediately = false): void {
    const id = this.openedId(type) ?? this.openingId(type);
    if (id !== undefined) this.CloseViewByID(id, immediately);
  }

  /** A request that is still loading is forgotten: its view never shows, and its callbacks never run. */
  CloseViewByID(id: number, immediately = false): void {
    this.m_openingViews.delete(id);
    const view = this.m_openedViews.get(id);
    if (!view) return;
    this.m_openedViews.delete(id);
    if (immediately) this.kill(view);
    else void view.__PlayCloseAnim__().then(() => this.kill(view));
    EventMgr.emit(EventID.CLOSE_VIEW, { Params1: view.GetViewType() });
  }

  /** Spares the mask layer, the requests that are loading and the view named, and posts no `CLOSE_VIEW`. */
  CloseAllViewsImmedia(spared?: ViewType): void {
    for (const [id, view] of [...this.m_openedViews]) {
      if (view.GetViewType() === spared) continue;
      // One view's release may already have closed another.
      if (view.GetViewInfo().Layer !== UILayerEnum.Mask && this.m_openedViews.delete(id)) this.kill(view);
    }
  }

  CloseViewByBundleName(bundleName: string): void {
    const paths = ZqCore.CurrentLoader.getbundleAllResKey(bundleName);
    Logger.info(`关闭bundle:${bundleName} 包含的所有view:${paths.join(',')}`);
    this.ImmeCloseViewByViewTypes(paths.flatMap((path) => VIEW_TYPES.get(path) ?? []));
  }

  ImmeCloseViewByViewTypes(types: readonly ViewType[]): void {
    for (const type of types) this.CloseView(type, true);
  }

  // What is open

  get HasViewOpend(): boolean {
    return this.HasViewOpendBeside();
  }

  /** `HasViewOpend`, but for views of these types. */
  HasViewOpendBeside(...types: readonly ViewType[]): boolean {
    const open = this.openedViews.map((view) => view.GetViewType());
    return open.some((type) => !OVERLAY_VIEWS.has(type) && !types.includes(type));
  }

  /** In the order of showing. */
  get openedViews(): AnyView[] {
    return [...this.m_openedViews.values()];
  }

  GetOpenViewSize(): number {
    return this.m_openedViews.size;
  }

  checkIsOpened(type: ViewType): AnyView | undefined {
    return this.openedViews.find((view) => view.GetViewType() === type);
  }

  checkIsOpening(type: ViewType): boolean {
    return this.openingId(type) !== undefined;
  }

  // Layers

  getLayer(layer: UILayerEnum): UILayer | undefined {
    return this._layerMap.get(layer);
  }

  Add2Layer(child: Node, layer: UILayerEnum): void {
    this.getLayer(layer)?.AddChild(child);
  }

  setViewTop(view: Pick<AnyView, 'node' | 'GetViewInfo'>): void {
    this.getLayer(view.GetViewInfo().Layer)?.SetViewTop(view);
  }

  /** A node's world position in the space that all layers share. */
  Convert2UIViewPos(target: Node): Vec2 {
    return this.node.worldToLocal(target.worldPosition);
  }

  private request(type: ViewType, options: OpenOptions): number | undefined {
    const view = this._viewConfigMap.get(type);
    if (!view) {
      Logger.Error(`打开界面${type}失败，界面配置不存在`);
      return undefined;
    }
    if (this.checkIsOpening(type)) return undefined;
    const opened = this.checkIsOpened(type);
    if (opened) {
      opened.__SetUIData__(options.params);
      this.setViewTop(opened);
      return undefined;
    }
    const id = this.m_viewIdCount++;
    const { latest: touch } = director.touches;
    if (touch) this.forgetEarlier(touch);
    this.load(id, { ...options, view, touch });
    return id;
  }

  /** Who asks for another view has stopped waiting for the last one, unless an impatient second tap went astray. */
  private forgetEarlier(latest: PointerSample): void {
    for (const [id, { touch, openCallBack }] of [...this.m_openingViews]) {
      if (!touch || Vec2.from(touch).distanceTo(latest) < TAP_REACH) continue;
      this.m_openingViews.delete(id);
      openCallBack?.(new Error('another view was asked for'));
    }
  }

  private load(id: number, request: OpenRequest): void {
    const { bundleName, Path } = request.view;
    const askedAt = platform().clock.elapsed();
    this.m_openingViews.set(id, request);
    EventMgr.emit(EventID.WEAKGUIDE_WAIT, { Params1: request.weakGuide ?? false });
    const load = (done: Completion<Prefab>) => this.loaderOf(request.view).loadView(bundleName, Path, done);
    const isWaiting = () => this.m_openingViews.has(id);
    const finish: Completion<Prefab> = (error, prefab) => {
      if (!this.m_openingViews.delete(id)) {
        Logger.info('the view is closed');
      } else if (prefab) {
        Logger.info(`-->_DoShow() cost:${Math.round(platform().clock.elapsed() - askedAt)}`, Path);
        this.show(id, request, prefab);
      } else {
        Logger.Error(`${bundleName}#${Path}: ${error?.message}`, 'open view failed');
        if (error instanceof HttpFailure) FloatLabelManager.Instance.ShowTip(FailureText.Tap);
        request.openCallBack?.(error);
      }
    };
    load((error, prefab) => {
      if (!(error instanceof HttpFailure && isLed())) return finish(error, prefab);
      patiently(
        () => completed(load),
        () => isWaiting() && isLed(),
      ).then((late) => finish(undefined, late), finish);
    });
    // What is held has opened inside the call.
    if (!isWaiting() || !ZqCore.isGameRunning) return;
    const giveUp = () => {
      if (!isWaiting()) return;
      // The guide may end itself before the view comes.
      if (isLed()) this.after(1, giveUp);
      else finish(new HttpFailure('timeout'));
    };
    this.after(PATIENCE_SECONDS, giveUp);
  }

  private show(id: number, request: OpenRequest, prefab: Prefab): void {
    const config = request.view;
    const root = prefab.create();
    const view = root.getComponent(UIViewBase<unknown, ViewType>);
    const layer = this.getLayer(config.Layer);
    if (!view || !isValid(layer)) {
      const problem = view
        ? 'UIMgr:Open()  not found root!!!!!!!'
        : `can't find UIViewBase component in node: ${config.Path}`;
      root.destroy();
      Logger.Error(problem);
      request.openCallBack?.(new Error(problem));
      return;
    }
    if (!SILENT_VIEWS.has(config.viewType)) AudioCtrl.playSfx('openview');
    view.__SetWeakGuideOpen__(request.weakGuide ?? false);
    view.__SetUIData__(request.params);
    view.__SetViewFunction(request.openCallBack, request.closeViewDone);
    this.m_openedViews.set(id, view);
    view.__SetViewInfo__(id, config);
    layer.AddChild(root);
    view.__OnEnter__();
    EventMgr.emit(EventID.OPEN_VIEW);
  }

  private kill(view: AnyView): void {
    const config = view.GetViewInfo();
    try {
      view.__OnClose__();
    } finally {
      // It has left the tables, so nothing could ever take it off the screen again.
      view.node.destroy();
    }
    if (config.ResLoaderType === ResLoaderType.FromScene)
      ZqCore.CurrentLoader.releaseAsset(withoutExtension(config.Path));
  }

  private loaderOf(config: ViewConfig): ResLoader {
    return config.ResLoaderType === ResLoaderType.FromGlobal ? ZqCore.globalLoader : ZqCore.CurrentLoader;
  }

  private openedId(type: ViewType): number | undefined {
    return [...this.m_openedViews].find(([, view]) => view.GetViewType() === type)?.[0];
  }

  private openingId(type: ViewType): number | undefined {
    return [...this.m_openingViews].find(([, request]) => request.view.viewType === type)?.[0];
  }
}

/** During a guide the player can do nothing but wait for its view. */
function isLed(): boolean {
  return director.touches.tapsOnly;
}
