import { Logger, LogType } from '@/base/Logger';
import { ZqCore } from '@/launcher/ZqCore';
import type { EmployeeWorkRecord } from '../charactersApi';
import type { EmpEngine } from '../EmpEngine';
import type { EmpActionInfo } from './Emp_PlantTimeLine';

/** How far the employee's figure has got with showing an action. */
export enum AiActionState {
  action_Wait = 0,
  action_Running = 1,
  action_Complete = 2,
}

export interface EmpActionData {
  readonly empId: number;
  readonly info: EmpActionInfo;
  /** Its place in the list as that was built, from 1. */
  readonly stepIndex: number;
  aiActionState: AiActionState;
}

/** One working employee and their coming actions. */
export class Emp_Data {
  readonly employeId: number;
  readonly flowerId: number;
  readonly landIds: readonly number[];
  private _actionInfoDataList: EmpActionData[] | undefined;

  constructor(
    record: EmployeeWorkRecord,
    private readonly engine: EmpEngine,
  ) {
    this.employeId = record.employeId;
    this.flowerId = record.flowerId;
    this.landIds = record.landIds ?? [];
  }

  /** Earliest first, built once. The figure's AI reads this very list; only `loopSec` takes from it. */
  get actionInfoDataList(): EmpActionData[] {
    return this._actionInfoDataList ?? this.checkActionInfoDataList();
  }

  /** Sends one due action at most; further ones follow in the next seconds. */
  loopSec(): void {
    const [next] = this.actionInfoDataList;
    if (!next || next.info.time > ZqCore.now) return;
    const { engine } = this;
    const timeLine = engine.getTimeLineByLandid(next.info.plantId);
    const isFieldDone = timeLine?.CompleteAction(next, (empId, info) => void engine.CallActionRequest(empId, info));
    this.actionInfoDataList.shift();
    this.logNextActionInfo();
    if (isFieldDone) void engine.initAll();
  }

  private checkActionInfoDataList(): EmpActionData[] {
    this._actionInfoDataList = this.getActionInfoDataList();
    this.logNextActionInfo();
    return this._actionInfoDataList;
  }

  private getActionInfoDataList(): EmpActionData[] {
    const { employeId: empId } = this;
    return this.engine
      .getTimeLinesByEmpData(this)
      .flatMap((timeLine) => timeLine.getAllActionInfo())
      .sort((a, b) => a.time - b.time)
      .map((info, index) => ({ empId, info, stepIndex: index + 1, aiActionState: AiActionState.action_Wait }));
  }

  private logNextActionInfo(): void {
    const info = this.actionInfoDataList[0]?.info;
    if (!info) return;
    const next = `下个任务,  plantid:${info.plantId},type:${info.pType} 剩余时间:${info.time - ZqCore.now}`;
    Logger.cyan(LogType.INFO, `empId:${this.employeId} ${next}`);
  }
}
