import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import type { CJ_guide } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { toInt } from '@/config/ConfigObjectParam';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { director, type Node } from '@/engine';
import { ZqCore } from '@/launcher/ZqCore';
import { LostActions } from '@/net/LostActions';
import { UIManager } from '@/ui/UIManager';
import { ActionCtrl } from './ActionCtrl';
import { mapItemRoot } from './action/currentMap';
import { GuideStepWaitType } from './GuideStepWaitType';
import { loadJsonAsset } from './loadJsonAsset';
import { CatchRegistry, catchRootOf } from './tutorial/catch/CatchRegistry';
import { type ActionPassCatchType, type CatchParam, CatchRoot } from './tutorial/catch/catchIds';
import { type CatchableUnit, GuideCatchFile, type GuideCatchJson } from './tutorial/catch/GuideCatchFile';
import { Guide_Checker } from './tutorial/Guide_Checker';
import { type GuideFile, type GuideingParam, GuideReadyAction, GuideState } from './tutorial/GuideFile';
import { GuideInfo } from './tutorial/GuideInfo';

const BUNDLE = 'ab_guide';
const NO_GUIDE = -1;
/** A step that stays stuck for this long ends its guide, rather than trapping the player. */
const PATIENCE_SECONDS = 15;

/**
 * Plays the forced tutorial, one guide at a time. Screens register the nodes that steps ask for (`addUICatch`, or
 * `guideCatch` in a prefab) and report what the player did (`checkUINextStep`). Both may be done at any time: a report
 * that does not name the live step changes nothing.
 */
export class GuideManager extends ModuleManagerBase {
  private checker: Guide_Checker | undefined;
  private readonly registry = new CatchRegistry();
  private readonly catchFile = new GuideCatchFile();
  private current: GuideInfo | undefined;
  private secondsStuck = 0;
  /** The guides that wait for the player to come home, for as long as the page is open. */
  private readonly waiting: number[] = [];

  static get Instance(): GuideManager {
    return GuideManager.GetInstance();
  }

  get currentGuideInfo(): GuideInfo | undefined {
    return this.current;
  }

  get runingGuideID(): number {
    return this.current?.GuideID ?? NO_GUIDE;
  }

  get isGuideRuning(): boolean {
    return this.runingGuideID > 0;
  }

  get IsGuideWait(): boolean {
    return this.current?.state === GuideState.wait;
  }

  get CanSkip(): boolean {
    return this.current?.CanSkip ?? false;
  }

  override async __start_async_cb_(): Promise<void> {
    const [catches] = await Promise.all([
      loadJsonAsset<GuideCatchJson>(BUNDLE, 'guide__catch_item'),
      this.loadTables('guide', 'action', 'customer_profile'),
    ]);
    this.checker = new Guide_Checker(CJTable.Instance.Config_guide_map.values());
    if (catches) this.catchFile.setGuideCatch(catches);
  }

  /** One guide at each return home; the next has to wait for another. */
  override __OnEnterMap__(): void {
    const { current, waiting } = this;
    if (GameLogic.Modules.Home.is_InMyHome) {
      const next = current ? undefined : waiting.shift();
      if (next) this.Play(next);
    } else if (current && current.CurrentStep?.stepWait !== GuideStepWaitType.Wait_Scene_Open) {
      // It began at home while a visit was on its way. Without its file it is not noted as played.
      waiting.push(current.GuideID);
      current.file = undefined;
      current.CallFinish();
    }
  }

  override __SecondLoop__(): void {
    const guide = this.current;
    const hub = ActionCtrl.Instance;
    // A tap that only brings the word of a lost action is not fruitless.
    if (!hub.isOnline || hub.IsDialoguePlaying || LostActions.isAnyInDoubt) return;
    this.secondsStuck = guide?.isStuck ? this.secondsStuck + 1 : 0;
    if (!guide || this.secondsStuck < PATIENCE_SECONDS) return;
    Logger.Error(`引导无法继续，已结束: ${guide.GuideID} ${guide.StepIndex}`);
    guide.CallFinish();
  }

  // Starting

  /** Tells whether the guide has started; one that was played before does not. */
  Play(guideId: number): boolean {
    return !this.checker?.checkPlayed(guideId) && this.ForcePlay(guideId);
  }

  /** A guide that was running is dropped, and its finish handlers never run. */
  ForcePlay(guideId: number): boolean {
    const row = CJTable.Instance.Config_guide_map.get(guideId);
    if (!row || guideId <= 0) {
      Logger.Error(`引导配置不存在: ${guideId}`);
      return false;
    }
    UIManager.Instance.CloseAllViewsImmedia();
    ActionCtrl.Instance.cutdownDrag();
    ActionCtrl.Instance.DisableCatch();
    EventMgr.on(EventID.GUIDE_ACTIVE_STEP, this.onStepSignal, this);
    this.current?.drop();
    this.current = new GuideInfo(row, this.registry);
    this.current.registerEvent(this.onFinished, this);
    // Every step asks for a tap, and a drag could only carry its target away.
    director.touches.tapsOnly = true;
    void this.prepare(this.current);
    return true;
  }

  /** The reward of a main task has been claimed. */
  CheckTaskDoneCanRun(taskId: number): void {
    const row = this.checker?.GetCanRunGuideByTaskComplete(taskId);
    if (!row) return;
    if (GameLogic.Modules.Home.is_InMyHome && !GameLogic.Instance.SceneHelper.IsSwitching) this.Play(row.id);
    else this.waiting.push(row.id);
  }

  CheckCanRun(): void {
    const row = this.checker?.getCanRunGuide(GameLogic.Modules.User.userInfo.level);
    if (row) this.Play(row.id);
  }

  // Moving on

  IsStepRuning(guideId: number, step: number): boolean {
    return this.current?.GuideID === guideId && this.current.StepIndex === step;
  }

  checkUINextStep(guideId: number, step: number): void {
    void this.checkNextStep([{ GuideID: guideId, StepIndex: step }]);
  }

  checkMainUINextStep(guideId: number, step: number): void {
    this.checkUINextStep(guideId, step);
  }

  /** Moves on when one of the pairs names the live step, and tells whether it did. */
  async checkNextStep(pairs: readonly GuideingParam[]): Promise<boolean> {
    const guide = this.current;
    const live = pairs.find(({ GuideID, StepIndex }) => GuideID === guide?.GuideID && guide.isLiveStep(StepIndex));
    if (!guide || !live) return false;
    // A finger that is on the button already would do the step once more.
    if (guide.catchParam?.node) director.touches.renew(guide.catchParam.node);
    await blockBetweenSteps();
    this.secondsStuck = 0;
    return guide.checkRunNextStep(live.StepIndex);
  }

  /** A catch-up has shown that an action without an answer was done: the live step's, if its node has been tapped. */
  noteDeedFound(): void {
    const guide = this.current;
    if (guide?.isTapped) this.checkUINextStep(guide.GuideID, guide.StepIndex);
  }

  checkNextStepByUnitKey(unitKey: string): Promise<boolean> {
    return this.checkNextStep(this.catchFile.getGuideingParamsByUnityKey(unitKey) ?? []);
  }

  /** Tells whether a tap on a map unit may go on to its action. During a guide only the step's own unit may. */
  async RunStepByCatchMapItem(unitKey: string): Promise<boolean> {
    if (!this.isGuideRuning) return true;
    const unit = mapItemRoot()?.GetMapItem(unitKey);
    return !!unit && this.checkCatch(unit.node.id) && this.checkNextStepByUnitKey(unitKey);
  }

  /** The blocked screen of a tap-anywhere step has been tapped. */
  async checkNormalNextStep(): Promise<void> {
    const guide = this.current;
    if (!guide) return;
    await blockBetweenSteps();
    guide.RunNextStep();
  }

  /** Moves on whatever the step waits for. */
  _gmNextStep(): Promise<void> {
    return this.checkNormalNextStep();
  }

  CallStepWaitActive(waitType: GuideStepWaitType): void {
    this.current?.CallStepWaitActive(waitType);
  }

  CallFinish(): void {
    this.current?.CallFinish();
  }

  // Catch nodes

  addUICatch(guideId: number, steps: readonly number[], node: Node | undefined): void {
    this.register(guideId, steps, node, CatchRoot.UI);
  }

  addMapCatch(guideId: number, steps: readonly number[], node: Node | undefined): void {
    this.register(guideId, steps, node, CatchRoot.Map);
  }

  addCatchItemByComponent(guideId: number, steps: readonly number[], node: Node): void {
    this.register(guideId, steps, node, catchRootOf(node));
  }

  /** Registers nothing without a layer. Unlike the others, it does not wait for the step's signal. */
  addCatch(guideId: number, steps: readonly number[], node: Node | undefined, layer = CatchRoot.None): void {
    if (layer !== CatchRoot.None) this.register(guideId, steps, node, layer);
    if (guideId === this.runingGuideID) this.current?.emitRestrict(steps);
  }

  afterCatchActiveStep(): void {
    this.current?.AfterCatchActiveStep();
  }

  /** Every map unit reports here when it gets its data. */
  AddCatchInfoByUnityKey(unit: CatchableUnit): void {
    this.catchFile.AddCatchInfoByUnityKey(unit);
  }

  addPassCatch(type: ActionPassCatchType, node: Node): void {
    this.registry.addPassCatch(type, node);
  }

  getCurrentRestrictCatchParam(): CatchParam | undefined {
    return this.current?.catchParam;
  }

  /** Whether the node with this id is the catch node of the live step. */
  checkCatch(uuid: number): boolean {
    return this.current?.state === GuideState.Playing && this.current.catchParam?.uuid === uuid;
  }

  IsPassCatch(uuid: number): boolean {
    const { current, registry } = this;
    return current?.state === GuideState.Playing && (registry.checkIsSkip(uuid) || registry.checkIsNextStep(uuid));
  }

  // For developers

  LogAllPlayed(): void {
    Logger.info(this.checker?.played.join(), '已播放的引导');
  }

  switchShow_GuideMaker(): void {
    ZqCore.GM?.guideSwitcher.SwitchShow();
  }

  switchShow_HomeCmd(): void {
    ZqCore.GM?.guideSwitcher.SwitchShowHome();
  }

  private register(guideId: number, steps: readonly number[], node: Node | undefined, root: CatchRoot): void {
    this.registry.OnCatchItemAdd(guideId, steps, node, root);
    if (steps.some((step) => this.IsStepRuning(guideId, step))) this.afterCatchActiveStep();
  }

  /** Without its file a guide has no steps, and so ends at once. */
  private async prepare(guide: GuideInfo): Promise<void> {
    const hub = ActionCtrl.Instance;
    if (!(await hub.SetGuideWait())) return guide.CallFinish();
    const [file] = await Promise.all([
      loadJsonAsset<Partial<GuideFile>>(BUNDLE, `guide_${guide.GuideID}`),
      runReadyAction(guide.Cfg).catch((error) => Logger.Error(error, '引导准备动作失败')),
    ]);
    if (guide !== this.current) return;
    guide.file = file && { id: 0, skip: false, steps: [], ...file };
    // A flight lifts the block when it lands.
    void hub.SetGuideWait();
    guide.RunNextStep();
  }

  private onStepSignal({ Params1 }: EventPayload<EventID.GUIDE_ACTIVE_STEP>): void {
    this.current?.OnEvtActiveStep(Params1);
  }

  private onFinished(guideId: number): void {
    if (this.current?.file) this.checker?.SaveFinishGuide(guideId);
    this.current = undefined;
    director.touches.tapsOnly = false;
    ActionCtrl.Instance.SetGuideDone();
  }
}

function blockBetweenSteps(): Promise<boolean> {
  ActionCtrl.Instance.DisableCatch();
  return ActionCtrl.Instance.SetGuideWait();
}

/** A row that lacks its parameters does nothing. */
async function runReadyAction({ ready_action_type, ready_action_params }: CJ_guide): Promise<void> {
  const [first, y, camOrtho] = ready_action_params[0]?.params.map(toInt) ?? [];
  if (first === undefined) return;
  if (ready_action_type === GuideReadyAction.Action) {
    await ActionCtrl.Instance.DoActionById(first);
  } else if (ready_action_type === GuideReadyAction.MoveCamera && y !== undefined) {
    await ActionCtrl.Instance.DoMoveCam({ point: { x: first, y }, camOrtho, afterHideMask: false });
  }
}
