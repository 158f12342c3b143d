/*
 * Joins the bench's server calls to the rest of the game. The reply to opening refreshes the
 * employees' assignments, and a claim's item changes go to PropUtil; in both cases the caller's
 * callback comes last.
 */
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { PropUtil } from '@/game/items/PropUtil';
import type { OnReply } from '@/net/NetRequestBase';
import { Request } from './EmployeeWork_Model';

/** The employees' work bench. It keeps nothing: the screen asks the server at every opening. */
export class EmployeeWorkManager extends ModuleManagerBase {
  readonly request = new Request();

  async req_Init(done: OnReply<'employe.cashDeskInit'>, onFailure?: () => void): Promise<void> {
    const reply = await this.request.req_Init();
    // Without a reply only the optional failure callback runs: no employee is refreshed and done
    // is not called.
    if (!reply) return onFailure?.();
    for (const assignment of reply.employChooseList) GameLogic.Modules.Employee.RefreshEmployeeByPlant(assignment);
    done(reply);
  }

  async Req_DrawReward(done: OnReply<'employe.claimRewards'>): Promise<void> {
    const reply = await this.request.req_DrawReward();
    PropUtil.ShowRewardPanel_AddBag(PropUtil.GetPropCount_ByString_Array(reply.deltaItems));
    done(reply);
  }
}
