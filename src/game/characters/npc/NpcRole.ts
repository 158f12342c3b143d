import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_customer_profile } from '@/config/CJ_ConfigFile';
import type { Point } from '@/engine';
import { ZqConst } from '@/game/map/ZqConst';
import { Role } from '../roles/Role';
import { STANDARD_SPEED } from '../roles/Role_ActionHandler';

/** A figure who comes in at the shop's entrance and leaves by it. */
export abstract class NpcRole extends Role {
  constructor(
    readonly NpcCfg: CJ_customer_profile,
    start: Point = ZqConst.Role.NPC_enterPoint,
  ) {
    super();
    this.initAll(start);
  }

  protected wearCloth(): readonly number[] {
    return this.NpcCfg.npc_clothes;
  }

  /** The figure has gone, and its view with it. */
  protected abstract onGone(): void;

  /** A figure whose way is blocked leaves on the spot, rather than stand there for ever. */
  protected walkTo(point: Point, arrived: () => void): void {
    if (this.action.Check_WalkTo(point, STANDARD_SPEED, arrived) === 0) this.vanish();
  }

  protected walkOut(): void {
    this.walkTo(ZqConst.Role.NPC_enterPoint, () => this.vanish());
  }

  private vanish(): void {
    EventMgr.emit(EventID.NPC_ROLE_DELETE, { Params1: this.RoleID });
    this.onGone();
  }
}
