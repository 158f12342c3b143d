import { Dictionary } from '@/base/Dictionary';
import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import { Singleton } from '@/base/Singleton';
import { GameLogic } from '@/core/GameLogic';
import { ZqCore } from '@/launcher/ZqCore';
import type { EmployeeWorkRecord, FieldScheduleRecord } from './charactersApi';
import { Emp_Data } from './employee/Emp_Data';
import { Emp_PlantTimeLine, type EmpActionInfo, EmpPlantType } from './employee/Emp_PlantTimeLine';
import { Emp_Request } from './employee/Emp_Request';

/**
 * Follows the server's schedule of the employees' field work, and sends each action when it falls due. It is no
 * module, and lies idle until `startEmployees` of `NPCManager` is called.
 */
export class EmpEngine extends Singleton {
  private readonly _req = new Emp_Request();
  private readonly _empDataMap = new Dictionary<number, Emp_Data>();
  private readonly _plantMap = new Dictionary<number, Emp_PlantTimeLine>();
  private _isLoopcheck = false;

  static get Instance(): EmpEngine {
    return EmpEngine.GetInstance();
  }

  awake(): void {
    EventMgr.on(EventID.EMPLOYEE_TIMELINE_START, this.onSwitchTimeLine, this);
  }

  async initAll(): Promise<void> {
    if (await this.req_new_time_line()) GameLogic.Modules.Home.StartHomeMgr();
  }

  removeEmp(employeeIds: readonly number[]): void {
    for (const id of employeeIds) GameLogic.Modules.NPC.Emp?.RemoveEmpRole(id);
  }

  QuipMap(): void {
    this._isLoopcheck = false;
  }

  loopSec(): void {
    if (!this._isLoopcheck) return;
    for (const employee of this._empDataMap.values()) employee.loopSec();
  }

  getEmpData(employeeId: number): Emp_Data | undefined {
    return this._empDataMap.get(employeeId);
  }

  getEmpDataByPlantId(fieldId: number): Emp_Data | undefined {
    return this._empDataMap.values().find(({ landIds }) => landIds.includes(fieldId));
  }

  getTimeLineByLandid(fieldId: number): Emp_PlantTimeLine | undefined {
    return this._plantMap.get(fieldId);
  }

  getTimeLinesByEmpData({ landIds }: Emp_Data): Emp_PlantTimeLine[] {
    return this._plantMap.values().filter(({ plantId }) => landIds.includes(plantId));
  }

  /** An action that fails is not sent again. */
  async CallActionRequest(empId: number, info: EmpActionInfo): Promise<void> {
    const { Home, NPC, Field, User } = GameLogic.Modules;
    const hostId = Home.HostMgrId;
    Logger.info({ hostId, ...info }, EmpPlantType[info.pType]);
    const take = Field.takingReply();
    const plants = await this.send(hostId, empId, info);
    if (plants.length === 0) return;
    // The player may have gone to another home meanwhile.
    const isShown = hostId === Home.HomeData.homeId;
    if (isShown && info.pType === EmpPlantType.Water) NPC.Emp?.DoUseWater();
    if (hostId === User.UserID) take(plants);
    else if (isShown) Field._updatePlants(plants);
  }

  private send(hostId: number, empId: number, { pType, plantId, flowerId }: EmpActionInfo) {
    if (pType === EmpPlantType.Plant) return this._req.req_emp_Plant(hostId, plantId, flowerId, empId);
    if (pType === EmpPlantType.Water) return this._req.req_emp_Water(hostId, plantId, empId);
    return this._req.req_emp_Harvest(hostId, plantId, empId);
  }

  private onSwitchTimeLine({ Params1: isOn }: EventPayload<EventID.EMPLOYEE_TIMELINE_START>): void {
    this._isLoopcheck = Boolean(isOn);
  }

  /** Tells whether a schedule now runs. One that arrives after its map was left is dropped. */
  async req_new_time_line(): Promise<boolean> {
    this._isLoopcheck = false;
    const reply = await this._req.req_emp_plantSeq();
    const figures = GameLogic.Modules.NPC.Emp;
    if (!reply || !figures) return false;
    const gone = this.initReq(reply.employeManager ?? [], reply.plant ?? []);
    // Asked of the figures and not of the last reply, since a change of map takes the figures away.
    const working = this._empDataMap.keys();
    const kept = working.filter((id) => figures.GetEmp(id));
    this.removeEmp(gone);
    figures.initEmpRole(working.filter((id) => !kept.includes(id)));
    figures.ReStartEmpAI(kept, reply.waterTotal ?? 0);
    this._isLoopcheck = true;
    return true;
  }

  /** Takes over a schedule, and gives the ids of the employees who no longer work. */
  private initReq(employees: readonly EmployeeWorkRecord[], fields: readonly FieldScheduleRecord[]): number[] {
    const gone = this._empDataMap.keys().filter((id) => !employees.some(({ employeId }) => employeId === id));
    for (const id of gone) this._empDataMap.remove(id);
    for (const record of employees) this._empDataMap.set(record.employeId, new Emp_Data(record, this));
    this._plantMap.clear();
    for (const field of fields) {
      const worker = this.getEmpDataByPlantId(field.plantId);
      if (worker) this._plantMap.add(field.plantId, new Emp_PlantTimeLine(field, worker.flowerId, ZqCore.now));
    }
    return gone;
  }
}
