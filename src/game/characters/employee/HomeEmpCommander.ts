import { GameLogic } from '@/core/GameLogic';

/** Lets the employees think once a second, on the client of the home's host alone. */
export class HomeEmpCommander {
  private _hostId = 0;
  private _isMeHost = false;

  get HostMgrId(): number {
    return this._hostId;
  }

  SetHomeMgr(hostId: number): void {
    this._hostId = hostId;
    this._isMeHost = hostId === GameLogic.Modules.User.UserID;
  }

  loopSec(): void {
    if (this._isMeHost) GameLogic.Modules.NPC.Emp?.CommandLoopCheck();
  }
}
