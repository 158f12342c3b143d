import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import type { CJ_guide } from '@/config/CJ_ConfigFile';
import { MapItem } from '@/game/mapunits/units/MapItem';
import { SDK_Think_TraceKey } from '@/net/sdk/SDK_Think';
import { SDKManager } from '@/net/sdk/SDKManager';
import { ActionCtrl } from '../ActionCtrl';
import type { GuideStepWaitType } from '../GuideStepWaitType';
import type { CatchRegistry } from './catch/CatchRegistry';
import type { CatchParam } from './catch/catchIds';
import { type GuideFile, GuideState, type GuideStep } from './GuideFile';
import { isInReach } from './onScreen';

type FinishHandler = (guideId: number) => void;

const FRUITLESS_TAPS = 3;

/** One play of one guide: which step is current, and whether it can be played yet. */
export class GuideInfo {
  readonly GuideID: number;
  /** 0 before the first step. */
  StepIndex = 0;
  CurrentStep: GuideStep | undefined;
  state = GuideState.wait;
  file: GuideFile | undefined;
  /** How often the current step's catch node has been tapped. */
  private taps = 0;
  /** The current step's signal has yet to come. */
  private awaitsSignal = false;
  private readonly finishHandlers = new Map<object, FinishHandler>();

  constructor(
    readonly Cfg: CJ_guide,
    private readonly registry: CatchRegistry,
  ) {
    this.GuideID = Cfg.id;
  }

  get CanSkip(): boolean {
    return this.file?.skip ?? false;
  }

  get catchParam(): CatchParam | undefined {
    return this.registry.getRestrictCatchParam(this.GuideID, this.StepIndex);
  }

  /** Whether the player has no way on: no signal, no catch node within reach, or one whose taps lead nowhere. */
  get isStuck(): boolean {
    if (!this.CurrentStep?.clickRestrict) return this.awaitsSignal;
    return this.taps >= FRUITLESS_TAPS || !isInReach(this.catchParam?.node);
  }

  /** Whether the current step's catch node has been tapped. */
  get isTapped(): boolean {
    return this.taps > 0;
  }

  /** A hit on a map unit always moves on, so a tap that stays fruitless there has only missed its outline. */
  noteTap(): void {
    if (!this.catchParam?.node?.getComponent(MapItem)) this.taps++;
  }

  /** One handler for each target; they run in the order of registration. */
  registerEvent(handler: FinishHandler, target: object): void {
    this.finishHandlers.set(target, handler);
  }

  RunNextStep(): void {
    if (this.state === GuideState.Done) return;
    this.StepIndex++;
    this.state = GuideState.wait;
    EventMgr.emit(EventID.GUIDE_ENABLE_MASKSTEPCALL, { Params1: false });

    const steps = this.file?.steps ?? [];
    const step = this.StepIndex <= steps.length ? steps.find(({ sIndex }) => sIndex === this.StepIndex) : undefined;
    if (!step) {
      this.CallFinish();
    } else if (!step.mask) {
      Logger.Error(`引导步骤缺少mask: ${this.GuideID} ${this.StepIndex}`);
      this.RunNextStep();
    } else {
      this.begin(step);
    }
  }

  /** Shows the current step. A restricted one stays under the block until it has a catch node. */
  ActiveStep(): void {
    const { CurrentStep: step, catchParam } = this;
    if (!step || this.state !== GuideState.wait) return;
    this.awaitsSignal = false;
    const hub = ActionCtrl.Instance;
    // The story's end shows the step again.
    if (hub.IsDialoguePlaying) return;

    if (!step.clickRestrict) {
      void hub.ShowActionMask(step);
      EventMgr.emit(EventID.GUIDE_ENABLE_MASKSTEPCALL, { Params1: true });
    } else if (catchParam) {
      this.state = GuideState.Playing;
      hub.EnableCatch(catchParam);
      void hub.ShowActionMask(step);
    } else {
      void hub.ShowActionMask(step, true);
    }
  }

  /** Gives the step back after something else has had the mask. */
  ReActiveStep(): void {
    if (this.state === GuideState.Playing) this.state = GuideState.wait;
    if (this.CurrentStep) this.ActiveStep();
    else void ActionCtrl.Instance.SetGuideWait();
  }

  CallStepWaitActive(waitType: GuideStepWaitType): void {
    if (this.CurrentStep?.stepWait === waitType) this.ActiveStep();
  }

  OnEvtActiveStep(waitType: GuideStepWaitType): void {
    if (this.state === GuideState.wait) this.CallStepWaitActive(waitType);
  }

  emitRestrict(steps: readonly number[]): void {
    if (steps.includes(this.StepIndex)) this.ActiveStep();
  }

  /** The current step has been given a catch node. */
  AfterCatchActiveStep(): void {
    if (!this.awaitsSignal) this.ActiveStep();
  }

  isLiveStep(index: number): boolean {
    return this.state === GuideState.Playing && this.StepIndex === index;
  }

  checkRunNextStep(index: number): boolean {
    if (!this.isLiveStep(index)) return false;
    this.RunNextStep();
    return true;
  }

  CallFinish(): void {
    const handlers = [...this.finishHandlers];
    this.drop();
    for (const [target, handler] of handlers) handler.call(target, this.GuideID);
  }

  /** Ends the play and tells nobody. */
  drop(): void {
    this.state = GuideState.Done;
    this.finishHandlers.clear();
  }

  private begin(step: GuideStep): void {
    this.CurrentStep = step;
    this.taps = 0;
    void SDKManager.Instance.think.track(SDK_Think_TraceKey.guide, {
      guide_id: this.GuideID,
      guide_step: this.StepIndex,
    });
    this.awaitsSignal = Boolean(step.stepWait);
    if (!this.awaitsSignal) this.ActiveStep();
  }
}
