/*
 * Sends the roster's requests for EmployeeManager and holds no employee data itself. The four
 * calls that change an employee are declared as one subject. Their failures reach the caller in
 * different ways, so see each method before adding a new use.
 */
import type { ApiArgs, ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnReply, type Subject } from '@/net/NetRequestBase';

/** The calls of the roster. */
export class Request extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    // Each reply brings the employee's standing, or changes a part of it.
    { inTurn: [NetApi.EmployeeGift_Give, NetApi.Employee_BreakLv, NetApi.Employee_SkillUp, NetApi.Employee_TaleDraw] },
  ];

  async req_InitEmployeeInfo(): Promise<ApiReply<'employe.init'> | null> {
    return (await this.sendShared(NetApi.EmployeeInfo_Init)) ?? null;
  }

  /**
   * Resolves to undefined when no reply is to be used, which the caller has to check.
   */
  req_GiveGift(...args: ApiArgs<'employe.giveGift'>): Promise<ApiReply<'employe.giveGift'> | undefined> {
    return this.promiseSend(NetApi.EmployeeGift_Give, args);
  }

  req_EmployeeBreakUp(id: number) {
    return this.succeed(NetApi.Employee_BreakLv, id);
  }

  req_EmployeeSkillUpgrade(
    args: ApiArgs<'employe.upgradeSkill'>,
    complete: OnReply<'employe.upgradeSkill'>,
    isStillWanted: () => boolean,
  ): void {
    // The reply goes to the complete callback instead of a promise, and isStillWanted is handed on
    // with the request.
    this.sendRequest(NetApi.Employee_SkillUp, args, complete, undefined, false, isStillWanted);
  }

  req_EmployeeTaleDraw(storyRowId: number) {
    return this.succeed(NetApi.Employee_TaleDraw, storyRowId);
  }
}
