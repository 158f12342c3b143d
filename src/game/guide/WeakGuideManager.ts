import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_weakguide } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { toInt } from '@/config/ConfigObjectParam';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { isValid, type Node, type Point } from '@/engine';
import { TaskStatus } from '@/game/mainui/task/taskApi';
import { ZqCore } from '@/launcher/ZqCore';
import { UILayerEnum } from '@/ui/UILayer';
import { UIManager } from '@/ui/UIManager';
import { ActionCtrl } from './ActionCtrl';
import { mapItemRoot } from './action/currentMap';
import { RookieStep } from './RookieStep';
import { CatchRoot } from './tutorial/catch/catchIds';
import { WeakGuide_Running } from './weakguide/WeakGuide_Running';
import { ON_TARGET, WeakGuide_Type } from './weakguide/WeakGuide_Type';
import { WeakGuideView } from './weakguide/WeakGuideView';

export enum WeakRuningState {
  None = 0,
  /** The ring points at the entrance. */
  Start = 1,
  /** The entrance has been used, and the hint follows the player through the views. */
  Step = 2,
}

const RING_PREFAB = 'ab_map#MainUI/WeakGuideView';
const IDLE_SECONDS = 10;
/** A unit is in full view from a point up to this many cells away. */
const CELLS_IN_VIEW = 4;

/** Rings the way to the current main task for a player who has been idle. It never takes a touch. */
export class WeakGuideManager extends ModuleManagerBase {
  /** The id of the last hint that was asked for, and its row. */
  startID = 0;
  startCfg: CJ_weakguide | undefined;
  /** The row of the hint that is showing. */
  private hint: CJ_weakguide | undefined;
  private runningGuide: WeakGuide_Running | undefined;
  /** Counts requests and cancellations, so that a hint that was overtaken while it got ready never shows. */
  private ticket = 0;
  private readonly _keyNodeMap = new Map<string, Node>();
  private _view: WeakGuideView | undefined;
  private timeScale = 0;
  private isMainTaskWeakGuide = false;

  static get Instance(): WeakGuideManager {
    return WeakGuideManager.GetInstance();
  }

  get state(): WeakRuningState {
    if (this.runningGuide) return WeakRuningState.Step;
    return this.hint ? WeakRuningState.Start : WeakRuningState.None;
  }

  override __start_async_cb_(): Promise<void> {
    return this.loadTables('weakguide');
  }

  override __OnEnterMap__(): void {
    EventMgr.on(EventID.WEAKGUIDE_WAIT, this.onViewOpening, this);
    EventMgr.on(EventID.WEAKGUIDE_OPENPANEL, this.onEntranceOpened, this);
    EventMgr.on(EventID.MAINTASK_WEAKGUIDE_CHECK, this.CheckMainTask_WeakGuide, this);
  }

  override __OnQuitMap__(): void {
    EventMgr.Instance.offTarget(this);
    this.cancel();
    this._view?.Release();
    this._view = undefined;
  }

  override __SecondLoop__(): void {
    if (++this.timeScale < IDLE_SECONDS || this.isMainTaskWeakGuide || !isPlayerFree()) return;
    this.timeScale = 0;
    this.isMainTaskWeakGuide = true;
    const main = GameLogic.Modules.taskManager.mainTaskInfo;
    // A finished task waits for its claim on the main screen, and its work is nothing to point at.
    const task = main?.status === TaskStatus.Running ? CJTable.Instance.Config_task_map.get(main.taskId) : undefined;
    if (task) this.Play(task.weakGuide);
  }

  /** Starts the idle count again. */
  CheckMainTask_WeakGuide(): void {
    this.timeScale = 0;
    this.isMainTaskWeakGuide = false;
  }

  /** Ends the running hint, and tells whether there is one with this id. */
  Play(id: number): boolean {
    this.cancel();
    if (id <= 0) return false;
    this.startID = id;
    const row = CJTable.Instance.Config_weakguide_map.get(id);
    if (!row) return false;
    this.startCfg = row;
    void this.doPlay(row);
    return true;
  }

  cancel(): void {
    this.hide();
    this.ticket++;
    this.hint = undefined;
    this.runningGuide = undefined;
  }

  /** Takes the ring away and stops watching touches; the hint itself goes on. */
  hide(): void {
    if (!this.hint) return;
    this._view?.Hide();
    ActionCtrl.Instance.disable_WeakCatch();
  }

  isWeakEntrance(key: string | number, node: Node): boolean {
    return this.startsAt(WeakGuide_Type.MainUI, String(key)) && this._keyNodeMap.get(String(key)) === node;
  }

  isMapitemEntrance(unitKey: string): boolean {
    return this.startsAt(WeakGuide_Type.MapItem, unitKey);
  }

  /** Whether the node is what the hint points at. */
  isPassWeakCatch(node: Node | undefined): boolean {
    if (!isValid(node)) return false;
    return this.runningGuide ? this.runningGuide.IsMatch(node) : this.entrances.includes(node);
  }

  addStartNodeUUID(key: string, node: Node): void {
    if (node.isValid) this._keyNodeMap.set(key, node);
  }

  addStepNodeUUID(node: Node): void {
    if (node.isValid) this.runningGuide?.AddCatchNode(node);
  }

  private get entrances(): Node[] {
    const { hint } = this;
    const isOnMap = hint?.start_type === WeakGuide_Type.MapItem;
    const nodeOf = (key: string) => (isOnMap ? mapItemRoot()?.GetMapItem(key)?.node : this._keyNodeMap.get(key));
    return hint?.start_key.flatMap((key) => nodeOf(key) ?? []) ?? [];
  }

  private startsAt(type: WeakGuide_Type, key: string): boolean {
    return !this.runningGuide && this.hint?.start_type === type && this.hint.start_key.includes(key);
  }

  private async doPlay(row: CJ_weakguide): Promise<void> {
    if (row.start_type === WeakGuide_Type.MapItem && !(await flyToEntrance(row))) return;
    const ticket = ++this.ticket;
    const ring = await this.loadRing();
    if (!ring || ticket !== this.ticket || !isPlayerUnoccupied()) return;
    this.hint = row;
    ActionCtrl.Instance.Enable_WeakCatch(CatchRoot.Map);
    ring.Show(row.start_pos[0]?.params, this.entrances[0]);
  }

  /** The loader has logged a failure, and the next hint tries again. */
  private async loadRing(): Promise<WeakGuideView | undefined> {
    if (this._view) return this._view;
    const node = await ZqCore.CurrentLoader.loadPrefabClone_Promise(RING_PREFAB).catch(() => undefined);
    if (node && !this._view) {
      UIManager.Instance.Add2Layer(node, UILayerEnum.Mask);
      this._view = node.requireComponent(WeakGuideView);
    }
    return this._view;
  }

  private onViewOpening({ Params1: isEntrance }: EventPayload<EventID.WEAKGUIDE_WAIT>): void {
    if (!isEntrance) {
      this.cancel();
    } else if (this.runningGuide) {
      if (!this.runningGuide.nextStep()) this.cancel();
    } else if (this.hint) {
      this.runningGuide = new WeakGuide_Running(this.hint);
      this._view?.Hide();
    }
  }

  private onEntranceOpened({ Params1: viewType }: EventPayload<EventID.WEAKGUIDE_OPENPANEL>): void {
    const running = this.runningGuide;
    if (running?.CurrentViewId !== viewType) return;
    ActionCtrl.Instance.Enable_WeakCatch(CatchRoot.UI);
    this._view?.Show(running.CurrentPosParam, running.catchNode);
  }
}

function isPlayerUnoccupied(): boolean {
  return !UIManager.Instance.HasViewOpend && !GameLogic.Modules.Guide.isGuideRuning;
}

/** A hint's flight must not take the mask from a reconnection, nor the map from under a drag. */
function isPlayerFree(): boolean {
  const { Home, Rookie } = GameLogic.Modules;
  const hub = ActionCtrl.Instance;
  const isMapBusy = hub.IsMasked || hub.Action_state.isDragIng;
  return isPlayerUnoccupied() && !isMapBusy && Home.is_InMyHome && Rookie.CurrentRookieStep >= RookieStep.Step3Finish;
}

/** A hint on the map shows only when the camera has brought its unit into view. */
async function flyToEntrance(row: CJ_weakguide): Promise<boolean> {
  const [x, y, camOrtho] = row.ready_action_params[0]?.params.map(toInt) ?? [];
  if (x === undefined || y === undefined) return false;
  const hub = ActionCtrl.Instance;
  const point = viewpointOf(row, { x, y });
  return hub.DoMoveCam({ point, camOrtho, afterHideMask: false, moveDone: () => hub.releaseMask() });
}

/** The row knows only a unit's first place, while a ring that sits on the unit goes wherever it was moved. */
function viewpointOf({ start_key, start_pos }: CJ_weakguide, planned: Point): Point {
  if (start_pos[0]?.int(0) !== ON_TARGET) return planned;
  const [place] = start_key.flatMap((key) => mapItemRoot()?.GetMapItem(key)?.unitData.point ?? []);
  if (!place) return planned;
  const distance = Math.max(Math.abs(place.x - planned.x), Math.abs(place.y - planned.y));
  return distance > CELLS_IN_VIEW ? place : planned;
}
