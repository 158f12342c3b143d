import { NetApi } from '@/net/NetApi';
import type { OnFailure } from '@/net/NetRequestBase';
import { SuccessOnlyRequest } from './SuccessOnlyRequest';

/** The calls of the work bench. No screen stores water or assigns work yet. */
export class Request extends SuccessOnlyRequest {
  req_Init(onFailure?: OnFailure) {
    return this.ask(NetApi.EmployeeWork_Init, [], onFailure);
  }

  req_SaveWater(amount: number) {
    return this.ask(NetApi.EmployeeWork_SaveWater, [amount]);
  }

  req_ChooseField(fields: string) {
    return this.ask(NetApi.EmployeeWork_ChooseField, [fields]);
  }

  req_ChooseFlower(employeeId: number, flowerId: number) {
    return this.ask(NetApi.EmployeeWork_ChooseFlower, [employeeId, flowerId]);
  }

  req_DrawReward() {
    return this.ask(NetApi.EmployeeWork_DrawReward, []);
  }
}
