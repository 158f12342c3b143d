import { formatTimestamp } from '@/base/functions';
import { Logger } from '@/base/Logger';
import { GameLogic } from '@/core/GameLogic';
import { ObsManager } from '@/game/map/obstacles/ObsManager';
import { ZqCore } from '@/launcher/ZqCore';
import { EmpEngine } from '../EmpEngine';
import {
  type AIStepInfo,
  AIStepType,
  AiStepPlanTime,
  idleStep,
  planSteps,
  restStep,
  strollStep,
  type Terrain,
} from './aiSteps';
import { AiActionState, type EmpActionData } from './Emp_Data';
import { EmpPlantType } from './Emp_PlantTimeLine';
import type { EmployeeRole } from './EmployeeRole';

export enum AIState {
  aiWait = 0,
  /** Never entered. */
  aiNeedNextAction = 1,
  aiRunning = 2,
  /** The work is too close to walk to: the employee waits, then appears on the field. */
  aiImmeMove = 3,
  aiNeedRandom = 4,
}

const EmpPlantType2AIStepType: Readonly<Record<EmpPlantType, AIStepType>> = {
  [EmpPlantType.Plant]: AIStepType.doPlant,
  [EmpPlantType.Water]: AIStepType.doWater,
  [EmpPlantType.Harvest]: AIStepType.doHarvest,
};

const WORK_NAMES: Readonly<Record<EmpPlantType, string>> = {
  [EmpPlantType.Plant]: '种',
  [EmpPlantType.Water]: '水',
  [EmpPlantType.Harvest]: '收',
};

const WALK_AREA = 1;
/** What a watering turns into when the water has run out. */
const DRY_SECONDS = 3;

const HOME_TERRAIN: Terrain = {
  findPath: (from, to) => GameLogic.Modules.Home.FindPath(from, to),
  randomPoint: () => ObsManager.Ins.GetRandomPoint(WALK_AREA),
};

/** Has an employee stroll about and be on the right field when its work is due. It only shows the work. */
export class Employee_AIHandler {
  private aiState = AIState.aiWait;
  private targetActionData: EmpActionData | undefined;
  /** The head is the step that runs, or runs next. */
  private aiStepList: AIStepInfo[] = [];
  private isStepRunning = false;
  /** The rest of the plan, while it is still being made. */
  private planner: Generator<AIStepInfo[]> | undefined;

  constructor(private readonly emp: EmployeeRole) {}

  get state(): AIState {
    return this.aiState;
  }

  ReStartAi(): void {
    this.Release();
    this.emp.StopAi();
    this.LoopCheck();
  }

  /** Once a second. */
  LoopCheck(): void {
    if (this.aiState === AIState.aiWait) this.checkAiStart();
    else if (this.aiState === AIState.aiNeedRandom) this.AiRandomWalk();
    else if (this.aiState === AIState.aiRunning) this.checkNewStep();
  }

  /** One path search a frame, so that a long plan stalls none. */
  __FixedUpdate__(): void {
    const planned = this.planner?.next();
    if (planned?.done) this.planner = undefined;
    else if (planned) this.aiStepList.push(...planned.value);
  }

  Release(): void {
    this.aiState = AIState.aiWait;
    this.targetActionData = undefined;
    this.aiStepList = [];
    this.isStepRunning = false;
    this.planner = undefined;
  }

  private checkAiStart(): void {
    const actions = EmpEngine.Instance.getEmpData(this.emp.employeeId)?.actionInfoDataList ?? [];
    const [next] = actions;
    if (!next) this.aiState = AIState.aiNeedRandom;
    if (next?.aiActionState !== AiActionState.action_Wait) return;
    Logger.info(actions.map(describeAction).join('\n'));
    this.checkNextTargetActionData(next);
  }

  private checkNextTargetActionData(target: EmpActionData): void {
    const { pType, time, plantId } = target.info;
    const seconds = time - ZqCore.now;
    this.targetActionData = target;
    this.aiState = AIState.aiRunning;
    target.aiActionState = AiActionState.action_Running;
    const point = GameLogic.Modules.Map.fields_Map.get(plantId)?.point;
    if (!point) return;
    const work = { type: EmpPlantType2AIStepType[pType], durationTime: time, speed: 0, point };
    if (seconds >= AiStepPlanTime.Imme) {
      this.planner = planSteps(HOME_TERRAIN, this.emp.property.NowPoint, seconds, work);
      return;
    }
    this.aiState = AIState.aiImmeMove;
    this.aiStepList = [idleStep(seconds, point), work];
    this.checkNewStep();
  }

  /** When the point that was drawn cannot be reached, the next check draws another. */
  private AiRandomWalk(): void {
    const stroll = strollStep(HOME_TERRAIN, this.emp.property.NowPoint);
    if (!stroll) return;
    this.aiStepList = [stroll, restStep(stroll.point)];
    this.aiState = AIState.aiRunning;
  }

  private checkNewStep(): void {
    if (this.isStepRunning) return;
    const [step] = this.aiStepList;
    if (step) this.RunStep(step);
    else if (!this.planner) this.checkActionComplete();
  }

  private RunStep(step: AIStepInfo): void {
    const isDry = step.type === AIStepType.doWater && (GameLogic.Modules.NPC.Emp?.NowWater ?? 0) <= 0;
    this.isStepRunning = true;
    this.emp.RunAi(isDry ? idleStep(DRY_SECONDS, step.point) : step, () => this.checkStepFinish());
  }

  private checkStepFinish(): void {
    this.isStepRunning = false;
    this.aiStepList.shift();
    this.checkNewStep();
  }

  /** Whether work or a stroll has ended, the list decides what comes next. */
  private checkActionComplete(): void {
    if (this.targetActionData) this.targetActionData.aiActionState = AiActionState.action_Complete;
    this.Release();
    this.checkAiStart();
  }
}

function describeAction({ empId, stepIndex, info }: EmpActionData): string {
  const { plantId, pType, flowerId, time } = info;
  const due = `${formatTimestamp(time)} (${time})`;
  return `empId:${empId} ${stepIndex}, plantid:${plantId} ${WORK_NAMES[pType]} flowerId:${flowerId}, ${due}`;
}
