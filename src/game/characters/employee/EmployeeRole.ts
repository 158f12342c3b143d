/*
 * Carries out one AI step at a time on the employee's figure and reports back when it is over.
 * Idles and field work end by a timer, walks by their arrival. Both go through the same finishing
 * method, which clears the step before telling the AI, and the AI may start the next step from
 * within that callback.
 */
import { MS_PER_SECOND } from '@/base/time';
import type { CJ_customer_profile, CJ_employe } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { platform } from '@/engine';
import { Role } from '../roles/Role';
import { type AIStepInfo, AIStepType } from './aiSteps';
import { Employee_AIHandler } from './Employee_AIHandler';

const START_POINT = { x: 112, y: 44 };
/** How long an employee stays on a field. */
const WORK_SECONDS = 3;

/** The figure of a working employee. It carries out the steps that its AI plans. */
export class EmployeeRole extends Role {
  readonly AI: Employee_AIHandler = new Employee_AIHandler(this);
  private cancelTimer: (() => void) | undefined;
  private runComplete: (() => void) | undefined;

  constructor(readonly employeeId: number) {
    super();
    this.initAll(START_POINT);
  }

  get EmpCfg(): CJ_employe | undefined {
    return CJTable.Instance.Config_employe_map.get(this.employeeId);
  }

  get NpcCfg(): CJ_customer_profile | undefined {
    return CJTable.Instance.Config_customer_profile_map.get(this.EmpCfg?.briefSpineId ?? 0);
  }

  /** `complete` runs once at most, and never inside this call. */
  RunAi({ type, point, speed, durationTime }: AIStepInfo, complete: () => void): void {
    // Drops the previous step's timer and callback, so a replaced step never reports as finished.
    this.StopAi();
    this.runComplete = complete;
    if (type === AIStepType.doIdle) {
      this.finishAfter(durationTime);
    } else if (type === AIStepType.doWalk) {
      // An earlier walk may still arrive while a later step runs. Comparing the callbacks keeps
      // that arrival from ending the wrong step.
      const arrived = () => this.runComplete === complete && this.finish();
      // A result of 0 still finishes through a timer, which keeps the callback out of this call.
      if (this.action.Check_WalkTo(point, speed, arrived) === 0) this.finishAfter(0);
    } else {
      if (type === AIStepType.doPlant) this.action.Check_Plant(point);
      else if (type === AIStepType.doWater) this.action.Check_Water(point);
      else this.action.Check_Harvest(point);
      this.finishAfter(WORK_SECONDS);
    }
  }

  /** A walk goes on to its end, but tells nobody. */
  StopAi(): void {
    this.cancelTimer?.();
    this.runComplete = undefined;
  }

  override __FixedUpdate__(dt: number): void {
    super.__FixedUpdate__(dt);
    this.AI.__FixedUpdate__();
  }

  override OnRelease(): void {
    this.StopAi();
    super.OnRelease();
    this.AI.Release();
  }

  protected wearCloth(): readonly number[] {
    return this.NpcCfg?.npc_clothes ?? [];
  }

  private finishAfter(seconds: number): void {
    const { clock } = platform();
    // An idle before overdue work can have a negative length: work due 2 seconds ago gives -2,
    // which becomes 0.
    const timer = clock.setTimeout(() => this.finish(), Math.max(0, seconds) * MS_PER_SECOND);
    this.cancelTimer = () => clock.clearTimeout(timer);
  }

  private finish(): void {
    // The callback is taken out first because StopAi clears it. Calling it before StopAi would let
    // StopAi wipe the step that the callback has just started.
    const complete = this.runComplete;
    this.StopAi();
    complete?.();
  }
}
