import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type Subject } from '@/net/NetRequestBase';
import type { GiftKind } from './employeesApi';

/** The calls of the roster. */
export class Request extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    // Each reply brings the employee's standing, or changes a part of it.
    {
      alone: [NetApi.EmployeeGift_Give],
      inTurn: [NetApi.Employee_BreakLv, NetApi.Employee_SkillUp, NetApi.Employee_TaleDraw],
    },
  ];

  async req_InitEmployeeInfo(): Promise<ApiReply<'employe.init'> | null> {
    return (await this.sendShared(NetApi.EmployeeInfo_Init)) ?? null;
  }

  req_GiveGift(type: GiftKind, id: number, itemId: number, count: number) {
    return this.succeed(NetApi.EmployeeGift_Give, type, id, itemId, count);
  }

  req_EmployeeBreakUp(id: number) {
    return this.succeed(NetApi.Employee_BreakLv, id);
  }

  req_EmployeeSkillUpgrade(id: number, skillId: number) {
    return this.succeed(NetApi.Employee_SkillUp, id, skillId);
  }

  req_EmployeeTaleDraw(storyRowId: number) {
    return this.succeed(NetApi.Employee_TaleDraw, storyRowId);
  }
}
