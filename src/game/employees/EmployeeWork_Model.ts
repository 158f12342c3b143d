/*
 * Sends the bench's requests through inherited helpers. Opening uses sendShared and may give
 * undefined, so its caller has to test the reply; the other calls go through succeed.
 */
import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type Subject } from '@/net/NetRequestBase';

/** The calls of the work bench. No screen stores water or assigns work. */
export class Request extends NetRequestBase {
  /**
   * The field and flower choices stand together in one inTurn entry; the other three calls are in
   * none.
   */
  protected override readonly subjects: readonly Subject[] = [
    { inTurn: [NetApi.EmployeeWork_ChooseField, NetApi.EmployeeWork_ChooseFlower] },
  ];

  req_Init(): Promise<ApiReply<'employe.cashDeskInit'> | undefined> {
    return this.sendShared(NetApi.EmployeeWork_Init);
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
