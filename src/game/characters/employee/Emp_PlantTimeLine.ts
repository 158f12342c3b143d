import { Logger } from '@/base/Logger';
import type { FieldScheduleRecord } from '../charactersApi';
import type { EmpActionData } from './Emp_Data';

export enum EmpPlantType {
  Plant = 0,
  Water = 1,
  Harvest = 2,
}

/** One scheduled piece of work. */
export interface EmpActionInfo {
  readonly pType: EmpPlantType;
  /** When it is due, in server seconds. */
  readonly time: number;
  readonly plantId: number;
  readonly flowerId: number;
}

/** The work that was still to come on one field when its schedule arrived. */
export class Emp_PlantTimeLine {
  readonly plantId: number;
  private readonly timeLins: readonly EmpActionInfo[];
  /** The due times of what has not been sent. */
  private readonly _ActionInfoSet: Set<number>;

  constructor({ plantId, timeSeq = [] }: FieldScheduleRecord, flowerId: number, now: number) {
    const action = (pType: EmpPlantType, time = 0): EmpActionInfo => ({ pType, time, plantId, flowerId });
    this.plantId = plantId;
    this.timeLins = timeSeq
      .flatMap(({ plantTime, waterTime, harvestTime = [] }) => [
        action(EmpPlantType.Plant, plantTime),
        action(EmpPlantType.Water, waterTime),
        ...harvestTime.map((time) => action(EmpPlantType.Harvest, time)),
      ])
      .filter(({ time }) => time > now);
    this._ActionInfoSet = new Set(this.timeLins.map(({ time }) => time));
    Logger.info([...this._ActionInfoSet], `plant time set:${plantId}`);
  }

  getAllActionInfo(): EmpActionInfo[] {
    return [...this.timeLins];
  }

  /** Sends the action unless its second has been served already. Tells whether the field has nothing left. */
  CompleteAction(
    { empId, info, stepIndex }: EmpActionData,
    send: (empId: number, info: EmpActionInfo) => void,
  ): boolean {
    if (this._ActionInfoSet.delete(info.time)) send(empId, info);
    else Logger.Error(`任务不存在!!!!empid:${empId} index:${stepIndex}`);
    return this._ActionInfoSet.size === 0;
  }
}
