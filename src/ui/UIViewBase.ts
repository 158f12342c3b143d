import type { Completion } from '@/base/Completion';
import { EventID } from '@/base/EventID';
import { EventMgr, reloadOnNews } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import { ResLoader } from '@/base/ResLoader';
import { Component, InputBlocker } from '@/engine';
import { type GateOutcomes, PromiseGate } from './PromiseGate';
import { UIViewTween_OpenView } from './tweens/UIViewTween_OpenView';
import { UIManager } from './UIManager';
import { type ParamsOf, ViewType } from './ViewType';
import type { ViewConfig } from './viewTable/ViewConfig';

/** A view of any type, as the manager holds it. */
export type AnyView = UIViewBase<unknown, ViewType>;

/** The guide's wait kind for a view that has finished opening. */
const GUIDE_WAIT_VIEW_OPENED = 1;

/**
 * The base of every screen. `Parts` is what its prefab hands over as `this.parts`; `Type` types `GetParam()` by the
 * view's entry in `ViewParams`.
 *
 * The hooks run in this order: `OnEnterStart`, the enter animation if there is one, `OnEnterDone`, `AllSettleDone`,
 * and at the close `OnRelease`. A view cannot close itself until `AllSettleDone` has opened the close gate. One that
 * needs data first holds that hook back with a gate of steps, and passes `FailP` as its request's error callback, so
 * that the player can still leave when the data never comes:
 *
 * ```ts
 * export class FriendView extends UIViewBase<FriendParts, ViewType.FriendView> {
 *   override OnEnterStart(): void {
 *     this.OnP(2);
 *     this.request.list(() => this.ReP(1), this.FailP);
 *     listen(this, EventID.BAG_ITEMS_UPDATE, this.refresh);
 *   }
 *
 *   override OnEnterDone(): void {
 *     this.ReP(2);
 *   }
 *
 *   override AllSettleDone(): void {
 *     super.AllSettleDone();
 *     this.refresh();
 *   }
 * }
 * ```
 *
 * The close takes every bus listener whose target is the view off the bus; timers (`after`, `every`), tweens and
 * what `m_resLoader` holds end with its node. A reply can arrive after the close: test `isValid` before drawing it.
 */
export class UIViewBase<Parts = void, Type extends ViewType = ViewType> extends Component<Parts> {
  /** Override with true to wait for the `UIViewTween_OpenView` below the root before `OnEnterDone`. */
  protected readonly useViewAnim: boolean = false;
  /** For the assets that only this view uses. */
  protected readonly m_resLoader = new ResLoader();

  private m_viewId = -1;
  private m_viewConfig: ViewConfig | undefined;
  private m_uidata: unknown;
  private m_isEntranceOpen = false;
  private m_isstarted = false;
  private _enableClose = true;
  private m_promiseSettleInfo = new PromiseGate();
  private m_opendcallBack: Completion<AnyView> | undefined;
  private m_closeDoneCall: ((type: ViewType) => void) | undefined;
  private m_closeCallback: (() => void) | undefined;
  private openTween: UIViewTween_OpenView | undefined;

  // Hooks

  /** The set-up: read the parameters, wire buttons and events, send requests, register the gate. */
  OnEnterStart(): void {}

  /** The enter animation is over. */
  OnEnterDone(): void {}

  /** The gate's steps are done, or there was no gate. An override must open the close gate: call `super`. */
  AllSettleDone(_outcomes?: GateOutcomes): void {
    this.SetEnableClose(true);
  }

  /** The view was opened again while it is open; `GetParam()` already gives the new parameters. */
  onUpdateData(_params: ParamsOf<Type>): void {}

  /** The view is closing; its nodes are still there. */
  OnRelease(): void {}

  // For the view and its holders

  GetParam(): ParamsOf<Type> {
    // The manager checked the parameters against the view's type when it was opened.
    return this.m_uidata as ParamsOf<Type>;
  }

  GetViewInfo(): ViewConfig {
    if (!this.m_viewConfig) throw new Error(`View "${this.node.name}" was not opened by the UIManager`);
    return this.m_viewConfig;
  }

  GetViewType(): ViewType {
    return this.m_viewConfig?.viewType ?? ViewType.None;
  }

  GetViewPath(): string {
    return this.GetViewInfo().Path;
  }

  /** Closes the view, unless the close gate is shut. */
  SelfClose(): void {
    if (!this._enableClose) Logger.info('界面注册Promise未完成，不可关闭');
    else if (this.m_viewConfig) UIManager.Instance.CloseViewByID(this.m_viewId);
  }

  SetEnableClose(enabled: boolean): void {
    this._enableClose = enabled;
  }

  /** Runs when the view's node is destroyed, at the end of the frame of its close. */
  SetCloseCallback(callback: () => void): void {
    this.m_closeCallback = callback;
  }

  // The gate

  /**
   * Waits for `count` steps, then calls the handler (by default `AllSettleDone`) on the receiver (by default the
   * view). A new gate replaces a pending one, and a closed view's handler never runs.
   */
  RegisterPromise(
    count: number,
    handler: (outcomes: GateOutcomes) => void = this.AllSettleDone,
    receiver: unknown = this,
  ): PromiseGate {
    if (count > 0) {
      this.m_promiseSettleInfo.abandon();
      this.m_promiseSettleInfo = new PromiseGate(count, (outcomes) => this.isValid && handler.call(receiver, outcomes));
    }
    return this.m_promiseSettleInfo;
  }

  /** Marks a step, counted from 1, as done. */
  SetPromiseResolve(step: number): void {
    this.m_promiseSettleInfo.resolve(step);
  }

  /** Short for `RegisterPromise`. */
  OnP(count: number, handler?: (outcomes: GateOutcomes) => void, receiver?: unknown): void {
    this.RegisterPromise(count, handler, receiver);
  }

  /** Short for `SetPromiseResolve`. */
  ReP(step: number): void {
    this.SetPromiseResolve(step);
  }

  /** For a view of one request: sends it now, and again as `reloadOnNews` does, with `AllSettleDone` after each answer. */
  protected keepLoaded(request: (done: () => void, fail: () => void) => unknown, ...redDots: readonly number[]): void {
    const showAnew = () => this.isValid && this.AllSettleDone();
    reloadOnNews(this, () => request(showAnew, () => {}), ...redDots);
    this.OnP(1);
    request(() => this.ReP(1), this.FailP);
  }

  /** A step has failed: the close gate opens and the handler never runs. Bound, so pass it on as it is. */
  readonly FailP = (): void => {
    this.m_promiseSettleInfo.abandon();
    this.SetEnableClose(true);
  };

  // For the manager alone

  __SetWeakGuideOpen__(isEntrance: boolean): void {
    this.m_isEntranceOpen = isEntrance;
  }

  __SetUIData__(params: unknown): void {
    this.m_uidata = params;
    if (this.m_isstarted) this.onUpdateData(this.GetParam());
  }

  __SetViewFunction(openCallBack?: Completion<AnyView>, closeDone?: (type: ViewType) => void): void {
    this.m_opendcallBack = openCallBack;
    this.m_closeDoneCall = closeDone;
  }

  __SetViewInfo__(id: number, config: ViewConfig): void {
    this.m_viewId = id;
    this.m_viewConfig = config;
  }

  __OnEnter__(): void {
    // A cleanup and not `onDestroy`, which stays free for the derived class.
    this.addCleanup(() => {
      this.m_closeCallback?.();
      this.m_resLoader.releaseAll();
    });
    this.SetEnableClose(false);
    this.OnEnterStart();
    this.m_isstarted = true;
    if (this.GetViewInfo().Addblock && !this.getComponent(InputBlocker)) this.node.addComponent(InputBlocker);
    this.openTween = this.useViewAnim ? this.node.findComponent(UIViewTween_OpenView) : undefined;
    if (this.openTween) void this.openTween.PlayOpenAnim().then(() => this.finishEnter());
    else this.finishEnter();
  }

  async __PlayEnterAnim__(): Promise<void> {
    await this.openTween?.PlayOpen();
  }

  async __PlayCloseAnim__(): Promise<void> {
    await this.openTween?.PlayCloseAnim();
  }

  __OnClose__(): void {
    this.OnRelease();
    EventMgr.Instance.offTarget(this);
    this.m_closeDoneCall?.(this.GetViewType());
    EventMgr.emit(EventID.MAINTASK_WEAKGUIDE_CHECK);
  }

  private finishEnter(): void {
    if (!this.isValid) return;
    this.OnEnterDone();
    if (this.m_promiseSettleInfo.isSettled) this.AllSettleDone();
    if (this.m_isEntranceOpen) {
      Logger.violet(`弱引导界面打开:${this.GetViewType()}`);
      EventMgr.emit(EventID.WEAKGUIDE_OPENPANEL, { Params1: this.GetViewType() });
    }
    EventMgr.emit(EventID.GUIDE_ACTIVE_STEP, { Params1: GUIDE_WAIT_VIEW_OPENED });
    this.m_opendcallBack?.(undefined, this);
  }
}
