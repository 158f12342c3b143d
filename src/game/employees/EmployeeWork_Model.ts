import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnFailure } from '@/net/NetRequestBase';

/** The calls of the work bench. No screen stores water or assigns work. */
export class Request extends NetRequestBase {
  req_Init(onFailure?: OnFailure): Promise<ApiReply<'employe.cashDeskInit'>> {
    return new Promise((resolve) => this.sendRequest(NetApi.EmployeeWork_Init, [], resolve, onFailure));
  }

  req_SaveWater(amount: number) {
    return this.succeed(NetApi.EmployeeWork_SaveWater, amount);
  }

  req_ChooseField(fields: string) {
    return this.succeed(NetApi.EmployeeWork_ChooseField, fields);
  }

  req_ChooseFlower(employeeId: number, flowerId: number) {
    return this.succeed(NetApi.EmployeeWork_ChooseFlower, employeeId, flowerId);
  }

  req_DrawReward() {
    return this.succeed(NetApi.EmployeeWork_DrawReward);
  }
}
